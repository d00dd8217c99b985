/*
 * Draws the windows of the survival event: the choice of a quest, the event's status, a quest's
 * details and the paged ranking. The first three copy values from the info, the orders and the
 * quest data into their controls. The ranking works in blocks: CoFetch replaces places_ only with
 * a block that has rows, Enter passes its size and ends to pages_ and redraws, and ShowPlace fills
 * each row. When a fetch brings no rows, the block on show stays.
 */
#include "scenes/lobby/events/survival_quest_windows.hpp"

#include "base/rich_text.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/quest/encount.hpp"
#include "model/quest/survival_area.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/events/event_orders.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/player_text.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::SBattleEventStatus;
using Tarvex::Common::O::SBattle::SBattleQuest;
using Tarvex::Common::O::SBattle::SBattleRank;

// Ranks count from 1; anything below means that there is no place to show.
std::string RankText(int64_t rank) {
  return rank < 1 ? GetString_UI("survival_quest_ranking_no_entry")
                  : Format(GetString_UI("lobby_survival_ranking_num"), rank);
}

void SurvivalQuestButtonBehavior::Show(const SBattleQuest& quest, bool isNew, bool isSelected) {
  button_->ShowChosen(isSelected);
  questTitle_->text = quest.questTitle;
  enemyLevel_->text = Format(GetString_UI("quest_emeny_level"), quest.recommendLv);
  consumeDrive_->text =
      GetString_UI("quest_counter_quest_drive_ex", {{"<%drive>", quest.isFreeOnce ? 0 : quest.consumeOpValue}}) +
      (quest.isFreeOnce ? "  Free" : "");
  mark_->text = isNew ? "New" : "✓";
}

void SurvivalQuestSelect::Setup(const Info& info) {
  windowTitle->text = GetString_UI("survival_quest_name_not_type") + "  " + info.eventName;
  const auto& area = *Global::quest->SurvivalQuestArea;
  const bool isOpen = area.eventStatus == SBattleEventStatus::OnEvent;
  const std::vector<uint32_t> played{info.playNumEasy, info.playNumNormal, info.playNumHard};
  // played is copied because rows are drawn again after this call has ended. selected_ is read
  // through this, so Select needs only a Refresh.
  rows.Show(isOpen ? area.questList.size() : 0, [this, played](SurvivalQuestButtonBehavior& row, int i) {
    const auto place = static_cast<std::size_t>(i);
    // There are counts for the first three places only, so a quest further down is never marked as
    // new.
    row.Show(Global::quest->SurvivalQuestArea->questList[place], place < played.size() && played[place] == 0,
             i == selected_);
  });
}

void SurvivalQuestSelect::Select(int quest) {
  selected_ = quest;
  rows.Refresh();
}

void SurvivalQuestStatus::Setup(const SurvivalQuestSelect::Info& info, const EventOrders& orders) {
  using State = EventOrders::State;
  const SBattleEventStatus state = Global::quest->SurvivalQuestArea->eventStatus;
  questPeriod->text = Format(GetString_UI("survival_end_time"), info.endDate.ToText("yyyy/MM/dd"));
  status->Show({}, state == SBattleEventStatus::OnEvent ? "Open" : "Over");
  figures->SetActive(Global::quest->SurvivalQuestArea->isRankingEnable);
  ranking->Write("Ranking");
  // Only PreComplete orders count. With none left the all-clear text appears, even while Completed
  // ones wait, for which the mark is added below.
  const int open = orders.Count(State::PreComplete);
  missions->Write(
      (open < 1 ? GetString_UI("raid_mission_all_clear")
                : "Missions: " + Format(GetString_UI("lobby_survival_mission_num"), open)) +
      (orders.Count(State::Completed) > 0 || Global::quickMenu->uiParameter.isSurvivalQuestOrderExists ? " !" : ""));
  banner->Show(info.informationBanner, "Information", "img/banner/");
}

void SurvivalQuestStatus::Show(const SurvivalQuestSelect::Info& info, SurvivalRanking type) {
  const bool isBest = type == SurvivalRanking::MaxScore;
  rankingTypeName->text = GetString_UI(isBest ? "lobby_survival_score_max" : "lobby_survival_score");
  score->text = Format(GetString_UI("lobby_survival_score_num"), isBest ? info.maxScore : int64_t{info.totalScore});
  rank->text = RankText(isBest ? info.maxScoreRanking : info.ssRank);
  // The button names the score that isn't on show.
  change->Write(GetString_UI(isBest ? "lobby_survival_score" : "lobby_survival_score_max"));
}

void SurvivalQuestSummary::Setup(const SBattleQuest& quest) {
  for (WordPicture* icon : weak_) icon->object->SetActive(false);
  // Moves on only when a weakness is found, so the icons are used from the first without gaps:
  // values 0, 1, 0, 1 put element 1 on the first icon and element 3 on the second.
  auto free = weak_.begin();
  for (std::size_t i = 0; i < std::min<std::size_t>(quest.weaknessAttribute.size(), Elements); ++i) {
    const auto element = static_cast<Definition::MagicAttribute>(i);
    if (quest.weaknessAttribute[i] == 1)
      (*free++)->Show({LobbyUtility::GetWeekAttributeIconAssign(element)}, ToText(element));
  }
  for (std::size_t i = 0; i < enemies_.size(); ++i) {
    const bool isThere = i < quest.enemyList.size();
    enemies_[i]->object->SetActive(isThere);
    if (!isThere) continue;
    const auto& enemy = quest.enemyList[i];
    const auto number = static_cast<uint32_t>(enemy.enemyId);
    // A name that comes with the quest wins over the one looked up by number.
    enemies_[i]->name->text =
        enemy.overrideName.empty() ? EnemySerializer::Encount::GetEnemyName(number) : enemy.overrideName;
    // The name is looked up by the server's number, the icon by the converted one.
    enemies_[i]->icon->Show(
        {ItemIconManager::TargetID::Enemy, EnemySerializer::Encount::ServerEnemyIDToEnemyID(number)});
  }
  for (std::size_t i = 0; i < rewards_.size(); ++i) {
    const bool isThere = i < quest.rewardList.size();
    rewards_[i]->object->SetActive(isThere);
    if (!isThere) continue;
    const auto item = ItemSerializer::CommonData::CommonDataConverter(quest.rewardList[i].charaItemCommon);
    rewards_[i]->icon->Show(*item);
    rewards_[i]->name->text = item->Name + (quest.rewardList[i].isDropUp() ? " ↑" : "");
    // Kept for Touched, which returns it when this reward is tapped or held.
    rewards_[i]->item = item;
    rewards_[i]->Enable(CanOpenDetailWindow(*item));
  }
  // Another quest keeps the tab that was open.
  Open(hasRewards_);
}

void SurvivalQuestSummary::Open(bool hasRewards) {
  hasRewards_ = hasRewards;
  info_->SetActive(!hasRewards);
  goods_->SetActive(hasRewards);
  MarkTab(*details_, !hasRewards);
  MarkTab(*rewardTab_, hasRewards);
}

bool SurvivalQuestSummary::Turn(std::string_view message) {
  const bool hasRewards = rewardTab_->Sent(message);
  if (!hasRewards && !details_->Sent(message)) return false;
  Open(hasRewards);
  return true;
}

SurvivalQuestSummary::Item SurvivalQuestSummary::Touched(std::string_view message) const {
  for (const Reward* reward : rewards_)
    if (reward->Sent(message) || UILongPressButton::IsLongTap(message, reward->object->name)) return reward->item;
  return nullptr;
}

void SurvivalQuestRankingContent::Show(const SBattleRank& place) {
  constexpr int medals = 3;
  const bool isOwn = static_cast<uint32_t>(place.charaNo) == Global::system->CharaNO;
  const std::string name = PlayerText::Line(place.charaName);
  // Ranks 1 to 3 get a star, a rank of 0 gets none.
  playerName_->text = (place.rank >= 1 && place.rank <= medals ? "★ " : "") +
                      Format(GetString_UI("raid_dps_ranking_unit"), place.rank) + "  " +
                      (isOwn ? RichText::Color(name, RichText::orange) : name);
  score_->text = Format("{0:#,0}", place.score);
}

Task SurvivalQuestRankingWindow::CoStart(SurvivalRanking type) {
  // Set before the fetch, because CoFetch sends it.
  type_ = type;
  places_.clear();
  // Empty pages disable both turning buttons, and the Show after this clears the old rows while
  // the first block is on its way.
  pages_ = {};
  Show();
  windowTitle->text = GetString_UI("raid_dps_title_ranking_top");
  co_await CoFetchFirst();
}

TaskOf<bool> SurvivalQuestRankingWindow::CoFetchFirst() {
  if (!co_await CoFetch(1)) co_return false;
  Enter(0);
  co_return true;
}

TaskOf<bool> SurvivalQuestRankingWindow::CoFetchOwn() {
  constexpr int aroundPlayer = 0;
  // If the fetch around the player brings no rows, the top of the ranking is shown instead.
  if (!co_await CoFetch(aroundPlayer)) co_return co_await CoFetchFirst();
  // When the player isn't in the block, the view starts at its first row.
  Enter(std::max(OwnRow(), 0), true);
  co_return true;
}

int SurvivalQuestRankingWindow::OwnRow() const {
  const auto own = std::ranges::find(places_, static_cast<int32_t>(Global::system->CharaNO), &SBattleRank::charaNo);
  return own == places_.end() ? -1 : static_cast<int>(own - places_.begin());
}

TaskOf<bool> SurvivalQuestRankingWindow::CoFetchBeside(int direction) {
  constexpr int64_t block = 100;
  // places_ mustn't be empty here. The rank is saved now because CoFetch replaces the block.
  const int64_t first = places_.front().rank;
  // Forward starts right after the last rank, backward a block earlier but never below 1: from 151
  // it asks for 51, from 41 for 1.
  if (!co_await CoFetch(direction > 0 ? places_.back().rank + 1 : std::max<int64_t>(first - block, 1))) co_return false;
  // Near the top the block before reaches into the one that the player comes from.
  const auto before = std::ranges::count_if(places_, [=](auto& place) { return place.rank < first; });
  // Going back opens the page with the last row before the old block. Coming from rank 41 with
  // ranks 1 to 100 received, 40 rows lie before it, so row 39 is chosen and its page shows ranks
  // 31 to 40.
  Enter(direction > 0 ? 0 : std::max<std::ptrdiff_t>(before - 1, 0));
  co_return true;
}

TaskOf<bool> SurvivalQuestRankingWindow::CoFetch(int64_t from) {
  const auto [result, reply] = co_await Global::comm->CoCall(
      Api::SBattleQuestRankingList(Global::system->CharaNO, static_cast<int32_t>(from), static_cast<int32_t>(type_)));
  if (result.ID != 0) co_await CoFail(result);
  // Returning before the assignments keeps places_ and isTail_ in step with the block on show.
  if (reply->rankList.empty()) co_return false;
  places_ = std::move(reply->rankList);
  isTail_ = reply->isRankTail;
  co_return true;
}

void SurvivalQuestRankingWindow::Enter(std::ptrdiff_t place, bool isScrolledTo) {
  const auto row = static_cast<int>(place);
  pages_.Enter(static_cast<int>(places_.size()), places_.front().rank == 1, isTail_, row);
  // Scrolling counts within the page: row 57 is on the page that begins at 50, so the list moves
  // to 7.
  Show(isScrolledTo ? row - pages_.Begin() : 0);
}

void SurvivalQuestRankingWindow::ShowPlace(SurvivalQuestRankingContent& row, int place) {
  row.Show(places_[static_cast<std::size_t>(place)]);
}
