/*
 * Fills the tower's block list and the score panel beside it from Global::quest.
 * TowerQuestBlockSelect keeps its own sorted list and the selected block; its rows are drawn from
 * both through a callback, so a new selection just needs a refresh. The scene hands each press to
 * Touched, gets a block or null back, and decides itself what to select. Setup has to run first,
 * as the rows and the touches use the same positions in the sorted list.
 */
#include "scenes/lobby/tower/tower_blocks.hpp"

#include <algorithm>

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/tower.hpp"
#include "state/global_quest.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::TowerQuest::BlockStatus;
using Tarvex::Common::O::Response::AreaGrade;
using Tarvex::Common::O::Response::BlockResultRank;

void TowerQuestBlockSelectListItem::Show(const Block& block, bool isSelected) {
  const GlobalQuest& quest = *Global::quest;
  button_->ShowChosen(isSelected);
  // Indexed by the grade's numeric value, so the order of the words must follow the enum, from 0
  // to 3.
  constexpr const char* grades[]{"Easy", "Normal", "Hard", "Very hard"};
  rank_->text = GlobalQuest::GetTowerQuestFloorRankTitle(block);
  floor_->text = grades[static_cast<std::size_t>(quest.GetTowerQuestAreaGradeByBlockSummary(block))] +
                 ("  " + GlobalQuest::GetTowerQuestLowerFloorToText(block));
  const std::string drive = ToText(block.ConsumeDriveValue);
  // A block that costs nothing shows both, as in "0  Free".
  op_->text = GetString_UI("towerquest_top_block_info_op") + " " +
              (isSelected ? drive : RichText::Color(drive, RichText::red)) +  // red can't be read on a golden row
              (block.ConsumeDriveValue == 0 ? "  Free" : "");
  status_->text = block.BlockStatus == BlockStatus::New         ? "New"
                  : block.BlockStatus == BlockStatus::Cleared   ? "✓"
                  : block.BlockStatus == BlockStatus::NewRecord ? "✓ Record"
                                                                : "";
  friend_->text = quest.GetTowerBlockFriendExistence(static_cast<int>(block.QuestNO)) ? "Friend" : "";
  const BlockResultRank rank = quest.GetTowerQuestClearRank(block.QuestNO);
  const std::string time = GetTowerQuestTimeString(block.ClearMilliSeconds);
  // A block not yet cleared shows no time at all. Ranks other than gold and silver show just the
  // time, in grey.
  recordTime_->text = rank == BlockResultRank::NotClear ? ""
                      : rank == BlockResultRank::Gold   ? RichText::Color("Gold " + time, "#ffe060")
                      : rank == BlockResultRank::Silver ? "Silver " + time
                                                        : RichText::Color(time, "#a0a0a0");
}

void TowerQuestBlockSelect::Setup() {
  const GlobalQuest& quest = *Global::quest;
  windowTitle->text = quest.GetCurrentTowerName() + "  " + quest.GetCurrentTowerQuestName();
  // Cleared first, so that without a tower area the list is empty and not left from an earlier
  // call.
  blocks_.clear();
  if (quest.TowerQuestArea) blocks_ = quest.TowerQuestArea->BlockList;
  // The highest blocks come first: start floors 1, 11, 21 are listed as 21, 11, 1. Being stable,
  // the sort keeps the given order for equal floors.
  std::ranges::stable_sort(blocks_, std::greater(), [](auto& block) { return block->StartFloorNo; });
  // Looks at selected_ when a row is drawn, not when it is set up. That is why Select gets by with
  // a refresh.
  rows.Show(blocks_.size(), [this](TowerQuestBlockSelectListItem& row, int i) {
    const auto& block = blocks_[static_cast<std::size_t>(i)];
    row.Show(*block, block == selected_);
  });
  // Has to follow rows.Show, since a position means something only once the list has its rows.
  if (quest.DefaultTowerQuestBlockListScrollPos)
    list.viewport->ApplyScrollPos({*quest.DefaultTowerQuestBlockListScrollPos});
}

// Null is allowed and leaves no row highlighted.
void TowerQuestBlockSelect::Select(const Block& block) {
  selected_ = block;
  rows.Refresh();
}

TowerQuestBlockSelect::Block TowerQuestBlockSelect::Touched(std::string_view message) const {
  const int touched = rows.Touched(message, TowerQuestBlockSelectListItem::Button);
  // A negative number means that no row was touched. Others are positions in blocks_, which must
  // keep the order in which the rows were shown.
  return touched < 0 ? nullptr : blocks_[static_cast<std::size_t>(touched)];
}

void TowerQuestBlockScore::Setup(bool isPlayAnimetion) {
  GlobalQuest& quest = *Global::quest;
  bestFloor->text = "Best floor: " +
                    RichText::Color(ToText(quest.GetTowerQuestMyMaxFloor()) + GetString_UI("towerquest_top_floor_unit"),
                                    RichText::yellow);
  // Turned into a float before dividing, which keeps the fraction: 90500 becomes 90.5.
  totalTime->text =
      GetString_UI("towerquest_top_totaltime_title") + ": " +
      RichText::Color(GetTowerQuestTimeString(static_cast<float>(quest.GetTotalTowerTime()) / 1000), RichText::orange);
  const bool isRanked = quest.GetTowerQuestRankinEnable();
  // With no status to tell, both texts are empty.
  const auto [saved, rest] =
      quest.towerQuestTotalTimeStatus.TryCalcStatusTextsAndClearLastTime().value_or(std::array<std::string, 2>());
  // A ranked player sees neither text, as the ranking takes their place. If both say the same, it
  // appears once.
  balloon->text = isRanked ? "" : saved;
  target->text = isRanked || rest == saved ? "" : rest;
  news->AGroups = {balloon};
  news->BGroups = {target};
  // Has to come after the texts are set. With just one text there is nothing to take turns with.
  target->text.empty() ? news->Shutdown() : news->Setup();

  const AreaGrade grade = quest.GetTowerQuestNowRankingGrade();
  ranking->object->SetActive(isRanked);
  ranking->Write("Ranking");
  rankingInfo->object->SetActive(isRanked);
  // A rank below 1 counts as being outside, even with a grade. Grades count from 0 but are shown
  // from 1, so a value of 2 reads as 3.
  rankingInfo->text =
      grade == AreaGrade::None || quest.GetCurrentRank() < 1
          ? GetString_UI("towerquest_top_ranking_outside")
          : GetString_UI("towerquest_top_grande_ranking", {{"<%value1>", static_cast<int>(grade) + 1}}) + "  " +
                GetString_UI("towerquest_top_ranking", {{"<%value2>", quest.GetCurrentRank()}});

  // Stays null without an address to open, and the banner is then shown with no page.
  Ref<EventBanner::Record> page;
  if (quest.TowerQuestArea && !quest.TowerQuestArea->RewardInformationUrl.empty()) {
    page = New<EventBanner::Record>();
    page->imageUrl = quest.TowerQuestArea->RewardInformationBannerUrl;
    page->toUrl = quest.TowerQuestArea->RewardInformationUrl;
  }
  banner->Show(page, "About the rewards", "img/banner/");
  graph->Setup(isPlayAnimetion);
}
