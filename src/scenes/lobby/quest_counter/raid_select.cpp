// The quest counter's page of raids.
#include <algorithm>
#include <array>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "net/calls/quests.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/quest_reward.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/quest_counter/quest_category.hpp"
#include "scenes/lobby/quest_counter/raid_window.hpp"
#include "scenes/lobby/quest_counter/raids.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/top/quest_rewards.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"

namespace {
// Stores the index of the first area of the Emergency category, then returns what GetCurrentArea
// gives for it. If there is none, the index equals the size of the list, for example 4 in a list
// of 4.
Ref<Parameter::Quest::Area> ChooseRaidArea() {
  auto& quest = *Global::quest;
  const auto found =
      std::ranges::find(quest.AreaList, Definition::AreaCategory::Emergency, [](auto& area) { return area->Category; });
  quest.SelectAreaIdx = static_cast<int>(found - quest.AreaList.begin());
  return quest.GetCurrentArea();
}

Task CoFetchTriggerOffer() {
  const auto reply = co_await Global::comm->CoMust(Api::GetRecycleShopItemUrgentTrigger(Global::system->CharaNO));
  Global::quest->TradeTrigger = reply->triggerShopItem;
}

// A raid that has been opened shows its element, which is heard after the sound of its triggers.
Task CoSoundElement() {
  co_await Seconds(1.2f);
  Global::mainAudio->System_InterfaceAppraisedItem();
}
}  // namespace

// There is one area of raids at a time, and of a damage ranking one quest.
TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoEnterRaids() {
  auto& quest = *Global::quest;
  if (!co_await CoUpdateAreas()) co_return co_await CoLeaveWithoutAreas();
  const bool isRanking = category_ == Category::DPSEmergency;
  auto& saved = Global::system->UserData.Chara();
  // The exchange clears the mark of the category being entered and hands back its old value, so
  // the save is written only when a mark was really set.
  if (std::exchange(isRanking ? saved.isDPSNewMark : saved.isEmergencyNewMark, false)) Global::system->UserData.Save();
  ChooseRaidArea();
  // With -1 nothing is selected yet, and CoSelectRaid then takes the first raid of its page. A
  // ranking has its quest at 0 and skips that page.
  quest.SelectQuestIdx = isRanking ? 0 : -1;
  if (isRanking) {
    co_await CoWindowHelp({"LM34"});
    const auto ranked = quest.GetCurrentQuestSummary();
    if (co_await LobbyUtility::CoWarnOfLinkageExp()) co_return StateID::None;
    co_return ranked ? Take(*ranked) : co_await CoLeaveWithoutAreas();
  }
  // This has to come before the list is shown, as RaidListWindow::Show decides by TradeTrigger
  // whether the trade button appears.
  co_await CoFetchTriggerOffer();
  co_await CoWindowHelp({"LM47"});
  co_return co_await CoTellNews() ? StateID::None : StateID::QuestSelect;
}

// False: there are no raids any more.
TaskOf<bool> LobbyQuestScene::CoUpdateRaids() {
  Global::system->IsGetQuestList = true;
  if (!co_await CoUpdateAreas()) co_return false;
  co_await CoFetchTriggerOffer();
  const auto reply = co_await Global::comm->CoMust(Api::GetUrgentQuestBonus(Global::system->CharaNO));
  ReplyNews::TakeSideStory(reply->isGearmaidNewStory);
  // A negative count is taken as none; otherwise the cast below would make 4294967295 out of -1.
  const int medals = std::max(reply->raidAreaBonusPlumkinMedal, 0);
  Global::account->Account->plumkinCoin += static_cast<uint32_t>(medals);
  Global::quest->raidAreaBonusPlumkinMedal += medals;  // the lobby may have left some to tell
  TakeUrgentResults(reply->urgentQuestLobbyInfo);
  // The list of areas has just been renewed, so the raid area is looked up again and the counts of
  // used triggers are taken from its raids.
  RaidClass::TakeUsed(*ChooseRaidArea());
  co_await CoTellQuestRewards();
  co_return true;
}

// Each turn of the loop settles page and selection, redraws the windows from them and waits for
// one press. The branches mostly change that state and let the next turn show it.
TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoSelectRaid() {
  auto& quest = *Global::quest;
  MainAudio& audio = *Global::mainAudio;
  Show("questcounter_guide_01");
  // A count picked in the dialog gives way to the one in the raid itself: 3 chosen with an
  // EnemyTriggerNum of 0 becomes 0, and the raid is closed again.
  if (const auto area = quest.GetCurrentArea()) RaidClass::TakeUsed(*area);  // those that were chosen, but not used
  const Child<RaidListWindow> window{world2D, "RaidSelectWindow", Hidden};
  const Child<RaidInfoWindow> info{world2D, "RaidInfoWindow", Hidden};
  auto selected = quest.GetCurrentQuestSummary();
  bool isReliefPage = selected && GlobalQuest::IsRelief(*selected);
  std::array<int, 2> chosen{-1, -1};  // on each page
  bool isRevealed = false;            // the weak point of the selected raid
  for (;;) {
    const auto area = quest.GetCurrentArea();
    // The page is captured by reference, so the same call gives the other page's places after the
    // flip below.
    const auto places = [&] { return RaidListWindow::Places(*area, isReliefPage); };
    // An empty page gives way to the other one. If both are empty, the selection becomes -1 and
    // the info window stays out.
    if (places().empty()) isReliefPage = !isReliefPage;
    const auto shown = places();
    // SelectQuestIdx counts in the area's QuestList and not in rows. If the page holds 2 and 5
    // while 3 is selected, it becomes 2.
    if (std::ranges::count(shown, quest.SelectQuestIdx) == 0) quest.SelectQuestIdx = shown.empty() ? -1 : shown.front();
    selected = quest.GetCurrentQuestSummary();
    window->Show(*area, isReliefPage, nextRaidUpdate_);
    // Show scrolls by itself, so the kept position is applied after it, and only once because the
    // exchange empties it.
    if (questPlace_) window->list.viewport->ApplyScrollPos(*std::exchange(questPlace_, {}));
    if (selected) info->Setup(*area, selected, isRewardPage_);
    if (std::exchange(isRevealed, false)) info->RevealWeakPoint();
    if (selected)
      co_await CoOpenWindow(window, info);
    else
      co_await CoOpenWindow(window);

    const Press press = co_await CoNext();
    if (press.IsLeave()) co_return StateID::None;
    if (returnButton->Sent(press)) co_return GoToRaidEvent();
    if (const auto thumbnail = TouchOf(press, "Thumbnail")) {
      if (const auto item = info->ItemAt(thumbnail->number)) co_await CoLookAtItem(item);
    } else if (window->own->Sent(press) || window->relief->Sent(press)) {
      audio.System_InterfaceClick();
      // The selection is kept under the old page before the switch. Going from raid 4 to the other
      // page and back gives 4 again, while a page not visited yet gives -1 and so its first raid.
      chosen[isReliefPage] = quest.SelectQuestIdx;
      isReliefPage = window->relief->Sent(press);
      quest.SelectQuestIdx = chosen[isReliefPage];
    } else if (info->details->Sent(press) || info->rewards->Sent(press)) {
      audio.System_InterfaceClick();
      isRewardPage_ = info->rewards->Sent(press);
    } else if (window->update->Sent(press)) {
      if (!co_await CoUpdateRaids()) co_return co_await CoLeaveWithoutAreas();
      // The wait starts after the reply. RaidListWindow::OnFrame enables the button again when the
      // clock gets there.
      nextRaidUpdate_ = Clock::Now() + 10;
      chosen = {-1, -1};  // the places are others now
    } else if (window->trade->Sent(press)) {
      co_await CoTradeTriggers();
    } else if (const auto touch = TouchOf(press, "UIQuestButton2_")) {
      // The first touch only selects a raid; touching the selected one opens or takes it. The
      // number is the index that RaidButton::Show put in the button's name.
      if (touch->number != quest.SelectQuestIdx) {
        audio.System_InterfaceClick();
        quest.SelectQuestIdx = touch->number;
        continue;
      }
      const auto* raidClass = RaidClass::Of(*selected);
      if (raidClass && raidClass->IsClosed(*selected)) {
        if (!co_await raidClass->CoOpen()) continue;
        // A class that doesn't count its triggers has nothing to reveal and goes straight on to
        // the check.
        if (raidClass->used) {  // the player sees first what has become of it
          audio.System_InterfaceChipExp();
          isRewardPage_ = false;
          isRevealed = selected->IsEffectiveAttrSecrecy;
          // This runs beside the loop, so the opened raid is drawn while the sound is still
          // waiting.
          Run(CoSoundElement());
          continue;
        }
      }
      if (!co_await CoCheckQuest(selected)) continue;
      // The window ends with this coroutine, so its position is kept for the next visit.
      questPlace_ = window->list.viewport->CaptureScrollPos();
      co_return Take(*selected);
    }
  }
}
