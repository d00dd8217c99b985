/*
 * Checks the three helpers for reward lists: the state of progress with the next goal, the rewards
 * newly received between two lists, and the text that names them. Reward and Item build entries
 * with only the fields these helpers need.
 */
#include "framework/util/reward_item_util.hpp"

#include <gtest/gtest.h>

#include "net/messages/item.hpp"

using namespace RewardItemUtil;

namespace {
RewardItemCommon Reward(int64_t id, int64_t target, bool isComplete, bool hasReceived = false) {
  RewardItemCommon reward;
  reward.rewardId = id;
  reward.targetValue = target;
  reward.isComplete = isComplete;
  reward.hasReceived = hasReceived;
  return reward;
}
RewardItemCommon Item(int64_t id, int64_t masterNo, const char* name, uint32_t count) {
  RewardItemCommon reward = Reward(id, 0, true);
  reward.itemCommon = New<Tarvex::Common::O::Item::CharaItemCommon>();
  reward.itemCommon->masterno = masterNo;
  reward.itemCommon->name = name;
  reward.itemNum = count;
  return reward;
}
}  // namespace

TEST(RewardItemUtil, FindsTheNextGoal) {
  RewardList rewards{Reward(1, 30, false), Reward(2, 10, false), Reward(3, 20, true), Reward(4, 10, false)};
  auto progress = CheckAllCompleted(rewards);
  EXPECT_FALSE(progress.isAllCompleted);
  EXPECT_TRUE(progress.hasReceivable);
  // Two open rewards share the lowest target of 10, and the first of them wins.
  EXPECT_EQ(progress.nextBonus, &rewards[1]);

  // Both entries have the same id, so receiving one settles the other.
  EXPECT_FALSE(CheckAllCompleted({Reward(1, 5, true, true), Reward(1, 5, true, false)}).hasReceivable);
  EXPECT_TRUE(CheckAllCompleted({Reward(1, 5, true, true)}).isAllCompleted);
}

TEST(RewardItemUtil, TellsWhatWasReceived) {
  RewardList before{Reward(1, 0, true, true), Reward(2, 0, true)};
  auto received =
      CheckReceiveReward(before, {Reward(1, 0, true, true), Reward(2, 0, true, true), Reward(3, 0, true, true)});
  // Reward 1 had been received already and 3 is unknown to the earlier list, which leaves 2.
  ASSERT_EQ(received.size(), 1u);
  EXPECT_EQ(received[0].rewardId, 2);
  EXPECT_FALSE(received[0].hasReceived) << "as it was before";
}

TEST(RewardItemUtil, SumsUpEqualItems) {
  // Items are added up by their master number, under the first name: 2 + 3 = 5. The last entry
  // repeats reward 1, so its 9 do not count.
  EXPECT_EQ(GetRewardListString(
                {Item(1, 7, "Grinder", 2), Item(2, 8, "Ticket", 1), Item(3, 7, "other", 3), Item(1, 7, "Grinder", 9)}),
            "・Grinder × 5\n・Ticket × 1\n");
  EXPECT_EQ(GetRewardListString({}), "");
}
