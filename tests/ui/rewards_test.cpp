/*
 * Checks two lists: rewards with their progress and a button to receive them, and rankings whose
 * title can be worn. Rows are found by their texts, and buttons by a name that ends with the row's
 * index. That index needn't be the position in the input, since some entries are left out.
 */
#include <gmock/gmock.h>

#include "base/format.hpp"
#include "dialog_screen.hpp"
#include "model/item/master_no.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/ranking_item.hpp"
#include "ui/lists/reward_list.hpp"

using Definition::Item::KindID;
using Reward = RewardListWindow::Reward;

namespace {
struct RewardsTest : DialogScreen {
  RewardListWindow* window = SceneObject::New("Window", Scene::scene->world2D)->Add<RewardListWindow>();

  // A reward counts as complete from the moment the current value reaches the target. The number
  // of 1500 appears as "×1,500".
  static Reward Make(int64_t id, KindID kind, int64_t current, int64_t target) {
    Reward reward{.rewardId = id, .targetValue = target, .currentValue = current, .itemNum = 1500};
    reward.itemCommon = New<Tarvex::Common::O::Item::CharaItemCommon>();
    reward.itemCommon->masterno = ItemSerializer::MasterNO::MasterNOToLong({.Kind = kind, .Index = 1});
    reward.itemCommon->name = "gift " + std::to_string(id);
    reward.isComplete = current >= target;
    return reward;
  }
};
}  // namespace

TEST_F(RewardsTest, AListHasEachRewardOnce) {
  std::vector<Reward> rewards;
  for (int i = 0; i < 9; ++i) rewards.push_back(Make(i, KindID::Corran, i, 4));
  // Repeats the id 8 with other progress, for the list to show that reward only once.
  rewards.push_back(Make(8, KindID::Corran, 1, 20));
  rewards[4].hasReceived = true;
  // A reward without an item gets no row, so "1 of 4" must be missing.
  rewards[1].itemCommon = nullptr;
  window->Show("Rewards", rewards, "{0} of {1}");
  driver.Expect("0 of 4");
  driver.ExpectGone("1 of 4");
  driver.Expect("×1,500");
  EXPECT_FALSE(window->Received("UIRewardReceiveButton99"));
  window->list.table->Offset(110 * 3);
  driver.Expect("4 of 4");
  driver.Press("UIRewardReceiveButton4");
  ASSERT_THAT(Received(), testing::ElementsAre("UIRewardReceiveButton4"));
  // Without the reward of id 1 the rows hold 0, 2, 3, 4, 5 and so on, so button 4 belongs to id 5.
  // Id 4 keeps its row though it has been received.
  EXPECT_EQ(window->Received("UIRewardReceiveButton4")->rewardId, 5);

  window->Show("Rewards", {Make(1, KindID::Corran, 0, 1)});  // nothing to receive here
  driver.ExpectGone("UIRewardReceiveButton0");
}

TEST_F(RewardsTest, OnlyRankingsThatThePlayerHasARankInCanBeWorn) {
  using enum RankingTitleDefinition::RankingQuestType;
  auto* rankings = SceneObject::New("Rankings", Scene::scene->world2D)->Add<ListWindow<RankingItem>>();
  // Only the first record has a rank, 3; the others have 0 and therefore no button.
  const std::vector<RankingItem::Record> records{{Survival, "Survival", "June", 3, 100, 7},
                                                 {Survival, "Survival", "July", 0, 100, 8},
                                                 {Survival, "Survival", "", 0, 100, 0}};
  auto show = [&](int64_t worn) {
    rankings->rows.Show(records.size(), [&](RankingItem& row, int i) { row.Show(records[i], worn); });
  };
  // Zero means that nothing is worn. It must not match the third record, whose last value is 0
  // too.
  show(0);
  driver.Expect("setting_ranking_not_participating");
  driver.Expect("setting_ranking_not_possessed");
  driver.ExpectGone("✓");
  driver.Press("SelectButton0");
  driver.ExpectGone("SelectButton1");
  // 7 is the last value of the first record, so its row shows the mark in place of the button.
  show(7);
  driver.Expect("✓");
  driver.ExpectGone("SelectButton0");
}
