/*
 * Keeps the list of areas current and spreads the server's answer over the shared quest, system,
 * account and session state. CoUpdateAreas drives it: IsListOld judges the stored list,
 * CoFetchAreas asks for another and TakeAreas unpacks the reply. CoCancelOrders comes last, as it
 * uses up flags that TakeAreas sets. A reply may also turn the scene to another season, in which
 * case the update starts over for that category. The result tells whether the category has an area
 * at all.
 */
#include <algorithm>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/quest_result.hpp"
#include "scenes/lobby/quest_counter/area_window.hpp"
#include "scenes/lobby/quest_counter/raids.hpp"
#include "state/global_account.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/touch_pause.hpp"

// Which areas there are: when the client asks anew, and what it takes from the answer.

using Definition::AreaCategory;

namespace {
bool IsRaid(Definition::AreaSelectCategory category) {
  using enum Definition::AreaSelectCategory;
  return category == Emergency || category == DPSEmergency;
}
using Parameter::Quest::Area;
using Parameter::Quest::Summary;

bool IsSame(const Area& one, const Area& other) { return one.AreaNO == other.AreaNO; }
// Several players may ask for help with the same raid.
bool IsSame(const Summary& one, const Summary& other) {
  // Ordinary quests have no raid summary and count as 0 here, so for them the quest number alone
  // decides.
  const auto finder = [](const Summary& quest) {
    return quest.RaidQeustSummary ? quest.RaidQeustSummary->EncountCharaNo : 0;
  };
  return one.QuestNO == other.QuestNO && finder(one) == finder(other);
}
template <class Entry>
int PlaceOf(const std::vector<Ref<Entry>>& list, const Ref<Entry>& wanted) {  // -1: it is gone
  const auto found = std::ranges::find_if(list, [&](auto& entry) { return wanted && IsSame(*entry, *wanted); });
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}
// The player has none when the server counts below 0; developers hear of it.
int TriggerCount(int32_t received, SystemErrorCode::UID code, std::string_view text) {
  SystemError::IsCheck(received >= 0, code, std::string(text) + ToText(received), true);
  return std::max(received, 0);
}
bool IsHourOver() {  // since the last list
  // The clock hour counts, not the time passed: a list from 10:59 is old at 11:00, one from 11:01
  // still good at 11:58. The date catches the same hour of another day.
  const DateTime now = DateTime::Now(), last = Global::quest->GetQuestListTicks;
  return now.Date() != last.Date() || now.Hour() != last.Hour();
}
bool IsNewcomer() { return !Global::system->IsTutorialOver(); }
}  // namespace

TaskOf<bool> LobbyQuestScene::CoUpdateAreas() {
  const TouchPause pause;
  if (Global::system->IsCommunication && IsListOld()) {
    const Category wanted = category_;
    co_await CoFetchAreas();
    // TakeAreas may have turned to another season, whose own list is needed now. It does so on
    // first access only and clears that flag, so this doesn't go round again and again.
    if (category_ != wanted) co_return co_await CoUpdateAreas();
    co_await CoCancelOrders();
  }
  co_await CoShowBackground();
  const QuestCategory& list = QuestCategory::Of(category_);
  co_return std::ranges::any_of(Global::quest->AreaList, [&](auto& area) { return area->Category == list.areas; });
}

// Areas open and close by the hour. What can be played once is asked for every time, and so are raids, which others
// fight too. Each story, and the series together, have a list of their own, fetched once in a visit.
bool LobbyQuestScene::IsListOld() const {
  if (IsRaid(category_) || IsHourOver()) return true;
  const QuestCategory& list = QuestCategory::Of(category_);
  const auto& areas = Global::quest->AreaList;
  const bool isStory = list.HasSeasons() || category_ == Category::Vessa || category_ == Category::SeriesStory;
  // An empty list counts as old too, since none_of holds for an empty range.
  return (isStory && !fetchedStories_.contains(category_)) ||
         std::ranges::any_of(areas, [](auto& area) { return area->specialQuestAreaDistType == 2; }) ||
         std::ranges::none_of(areas, [&](auto& area) { return list.Has(*area); });
}

Task LobbyQuestScene::CoFetchAreas() {
  auto& quest = *Global::quest;
  auto& system = *Global::system;
  // An unset time marks the first fetch; CoLeaveWithoutAreas puts it back to that. It has to be
  // read before the time is renewed below.
  const bool isFirst = Global::quest->GetQuestListTicks == DateTime();  // since the lobby
  const bool hasRaid = Global::account->Account->encountUrgentQuest || Global::account->Account->reliefUrgentQuest;
  // IsHourOver compares with the time of the last list, so this must stay ahead of the line that
  // renews it.
  if (!IsNewcomer() && !hasRaid && (isFirst || (!IsRaid(category_) && IsHourOver()))) {
    co_await Global::comm->CoMust(Api::ReleaseUrgentQuestArea(system.CharaNO));
  }
  // A later raid fetch leaves the time alone. Otherwise the other categories would take their hour
  // for a fresh one and keep their old areas.
  if (isFirst || !IsRaid(category_)) Global::quest->GetQuestListTicks = DateTime::Now();

  QuestCategory::Wanted wanted{.charaNO = system.CharaNO, .isGetCompleteInfo = fetchedStories_.empty()};
  if (IsNewcomer()) {
    system.IsGetQuestList = true;
    wanted.isGetCompleteInfo = false;
  }
  // The order matters: the season flag is used up only on a first fetch that isn't forced anew,
  // and the next area and quest are sent only if it was not set.
  if (isFirst && !system.IsGetQuestList && !std::exchange(quest.releaseSeasonNumStateFlg, false)) {
    wanted.areaNO = static_cast<int32_t>(quest.NextAreaGet);
    wanted.questNO = static_cast<int32_t>(quest.NextQuestGet);
  }
  const auto reply =
      co_await Global::comm->CoMust(QuestCategory::Of(IsNewcomer() ? Category::Vessa : category_).list(wanted));
  // Noted before TakeAreas, which may change category_. The category it turns to must still count
  // as not fetched.
  fetchedStories_.insert(category_);
  TakeAreas(*reply);
}

void LobbyQuestScene::TakeAreas(const Tarvex::Common::O::Response::GetQuestListResponse& reply) {
  auto& quest = *Global::quest;
  auto& system = *Global::system;
  const auto* raids = reply.urgentQuestCounterInfo.get();
  // The exchange stands first so that the flag is cleared even when isFirstAccess alone would do.
  const bool isAnew = std::exchange(system.IsGetQuestList, false) || quest.isFirstAccess;
  // The selection is kept as places in AreaList, which mean nothing once the list is replaced. So
  // the entries themselves are held and looked up again by number: an area that moves from place 3
  // to 1 gets index 1, one that is gone gets -1, and its quest with it.
  const auto area = quest.GetCurrentArea();
  const auto selected = quest.GetCurrentQuestSummary();
  quest.AreaList = QuestSerializer::AreaList::SetupParameter(
      reply.questCounterInfo ? *reply.questCounterInfo : Tarvex::Common::O::Quest::QuestCounterInfo(), raids,
      isAnew ? nullptr : &quest.AreaList, IsRaid(category_), static_cast<int>(category_));
  quest.SelectAreaIdx = PlaceOf(quest.AreaList, area);
  const auto same = quest.GetCurrentArea();
  quest.SelectQuestIdx = same ? PlaceOf(same->QuestList, selected) : -1;
  // How far the server's clock is ahead: 12:05 there and 12:00 here give five minutes, which
  // RestText adds to the local time. A reply without a time keeps the former lead.
  if (reply.serverTimeNow != DateTime())
    Global::session->Get<ServerClock>().lead = reply.serverTimeNow - DateTime::Now();
  if (reply.questCompleteInfo) {
    quest.QuestCompleteIcon = *reply.questCompleteInfo;
    // One bit for each story, the first lowest: with the first and third cleared it is 1 + 4 = 5.
    quest.storyCompleteFlag = 0;
    for (std::size_t story = 0; story < 4; ++story)
      quest.storyCompleteFlag |= int64_t{quest.QuestCompleteIcon.isCleared(story)} << story;
  }
  if (category_ == Category::Special) Global::quest->IsOpenedPlumkinQuest = reply.isOpenedPlumkinQuest != 0;

  system.NeedQuestCancel = reply.questCounterInfo && reply.questCounterInfo->hasReceivedVessaQuest;
  system.NeedRaidQuestCancel = raids && raids->hasReceivedUrgentQuest;
  // Emptied in any case, so that a reply without raids leaves no items of an earlier one.
  quest.RaidCharaItemCommon.clear();
  if (raids) {
    quest.RaidCharaItemCommon = raids->raidCharaItemCommon;
    using enum SystemErrorCode::UID;
    quest.SPTriggerNum = TriggerCount(raids->raidTriggerCount, CODE_0669, "超級トリガーで不正な値を取得");
    quest.AbsoluteTriggerNum = TriggerCount(raids->AbsoluteraidTriggerCount, CODE_0670, "覇級トリガーで不正な値を取得");
    quest.UWTriggerNum = TriggerCount(raids->HyperTriggerCount, CODE_0670, "冥級トリガーで不正な値を取得");
    Global::quest->GetRaidQuestListTicks = DateTime::Now();
  }
  // In a raid category a reply without raids counts as none and resets the account's marks.
  // Elsewhere it says nothing about raids, and the marks stay.
  if (raids || IsRaid(category_)) {
    int own = 0, relief = 0;
    for (auto& area : quest.AreaList)
      for (auto& each : area->QuestList)
        if (each->RaidQeustSummary) ++(GlobalQuest::IsRelief(*each) ? relief : own);
    auto& account = *Global::account->Account;
    account.encountUrgentQuest = own > 0;
    account.reliefUrgentQuest = relief > 0;
    account.urgentQuestReliefNum = relief;
  }

  // Whoever comes to the stories for the first time goes on where he is, as far as the seasons have begun.
  if (!std::exchange(quest.isFirstAccess, false) || !QuestCategory::Of(category_).HasSeasons()) return;
  const Request newest = quest.GetQuestRequest();
  if (quest.GetStoryCompleteFlag(Category::Season2) && newest == Request::OrderSeason3)
    TurnTo(Category::Season3);
  else if (quest.GetStoryCompleteFlag(Category::NewStory) && newest != Request::OrderNewStory)
    TurnTo(Category::Season2);
}

// Quests that were left without a result.
Task LobbyQuestScene::CoCancelOrders() {
  auto& system = *Global::system;
  // The flag is cleared before the call is awaited, so a second pass doesn't cancel the same order
  // twice.
  if (std::exchange(system.NeedQuestCancel, false)) {
    co_await Global::comm->CoMust(Api::CancelQuestOrder(system.CharaNO, std::nullopt));
  }
  if (std::exchange(system.NeedRaidQuestCancel, false)) {
    co_await Global::comm->CoMust(Api::CancelUrgentQuestOrder(system.CharaNO));
  }
}
