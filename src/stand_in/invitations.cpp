/*
 * Keeps the rewards for inviting friends: one for entering a friend's code, the others for the
 * number of friends. ForCode and ForInviting work out the state of the rewards from the account,
 * Give pays those that are due and notes their numbers in inviteRewards, and the handlers then
 * build the list again so that the reply shows them as received.
 */
#include <algorithm>

#include "base/format.hpp"
#include "net/messages/invitation.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;

namespace {
// The friends of the player have come because he invited them. FUN for entering a code, and for each friend up to the
// fifth.
constexpr int CodeReward = 1, FirstInvitation = 2, Invitations = 5;

// What is shown stops at the target, so 7 friends count as 5 of 5. Whether it was received depends
// on the noted number, so the numbers must stay distinct.
Item::RewardItemCommon Reward(const StandInAccount& account, int id, int reached, int target) {
  constexpr uint32_t fun = 100;
  Item::RewardItemCommon reward{.rewardId = id, .targetValue = target, .currentValue = std::min(reached, target)};
  reward.itemCommon = New<Item::CharaItemCommon>(MakeMoney(StandInMoney::Fun, fun));
  reward.itemNum = fun;
  reward.isComplete = reached >= target;
  reward.hasReceived = std::ranges::count(account.inviteRewards, id) > 0;
  return reward;
}

Ref<Item::InvRewardItem> ForCode(const StandInAccount& account) {
  auto rewards = New<Item::InvRewardItem>();
  rewards->rewardItem = {Reward(account, CodeReward, account.hasEnteredCode, 1)};
  return rewards;
}
Ref<Item::InvRewardItem> ForInviting(const StandInAccount& account) {
  auto rewards = New<Item::InvRewardItem>();
  const int friends = static_cast<int>(account.friends.size());
  // Numbers 2 to 6 stand for 1 to 5 friends: with 3 friends, 2, 3 and 4 are complete.
  for (int i = 0; i < Invitations; ++i)
    rewards->rewardItem.push_back(Reward(account, FirstInvitation + i, friends, i + 1));
  return rewards;
}

// What is reached and wasn't given yet.
template <class Reply>
void Give(StandInAccount& account, const Item::InvRewardItem& rewards, int64_t only, Reply& reply) {
  // With only at 0, everything due is paid. The balance is sent even if nothing was.
  for (auto& reward : rewards.rewardItem) {
    if (!reward.isComplete || reward.hasReceived || (only != 0 && reward.rewardId != only)) continue;
    account.inviteRewards.push_back(reward.rewardId);
    account.fun += reward.itemNum;
  }
  reply.pointCommon = New<InputItemCodeResParamsModel>();
  reply.pointCommon->updateFUN = 1;
  reply.pointCommon->FUN = account.fun;
}
}  // namespace

// The player's code and those of friends are made here, so they can be compared as text.
std::string StandInAccount::InviteCodeOf(int32_t userNo) { return FormatValue(userNo, "0000000000"); }

void AnswerInvitations(StandIn& server) {
  server.On([](StandInCall& call, GetInvInfoResponse& reply) {
    reply.invCode = StandInAccount::InviteCodeOf(call.account.userNo);
    reply.tabReward = ForInviting(call.account);
    reply.codeReward = ForCode(call.account);
    reply.codeStatus = call.account.hasEnteredCode;
    reply.num = static_cast<int32_t>(call.account.friends.size());
  });
  server.On([](StandInCall& call, CheckInvInfoResponse& reply) {
    StandInAccount& account = call.account;
    const auto isTheirs = [&](auto& friend_) {
      return StandInAccount::InviteCodeOf(friend_.userno) == call.fields.at("CODE");
    };
    // A guest's code or the player's own is refused, and so is a second entry.
    if (account.hasEnteredCode || std::ranges::none_of(account.friends, isTheirs)) {
      call.result = ResultID::FAILED_INVITE_ERROR;
      return;
    }
    // Set before ForCode is called, which would otherwise find the reward incomplete.
    account.hasEnteredCode = true;
    Give(account, *ForCode(account), 0, reply);
    reply.codeStatus = 1;
    reply.codeReward = ForCode(account);
  });
  server.On([](StandInCall& call, GetInvRewardInfoResponse& reply) {
    Give(call.account, *ForInviting(call.account), call.Number("REWARDID"), reply);
    reply.tabReward = ForInviting(call.account);
    reply.num = static_cast<int32_t>(call.account.friends.size());
  });
}
