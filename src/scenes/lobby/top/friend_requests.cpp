/*
 * Sends a friend request to each user number gathered during the quests, with the companion added
 * when he is flagged for one. A request that crosses one from the other side is turned into a yes
 * to his. A result other than 0 goes through CoFail before the next user has his turn.
 */
#include "scenes/lobby/top/friend_requests.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "net/calls/community.hpp"
#include "net/messages/friend.hpp"
#include "net/result_id.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_system.hpp"

namespace {
// Whoever has asked the player before him gets his answer instead.
TaskOf<CommResult> CoBefriend(uint32_t user, CallOptions options) {
  const uint32_t own = Global::system->CharaNO;
  auto request = Api::FriendRequest(own, user, "");
  request.road.hears = {ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO};
  const auto reply = co_await Global::comm->CoCall(std::move(request), options);
  // Any other result, success included, goes back to the caller as it is.
  if (reply.result.ID != ResultID::FAILED_COMMUNITY_FRIENDS_ALREADY_REQUEST_FOR_ME) co_return reply.result;
  constexpr uint32_t yes = 1;
  const auto answer = co_await Global::comm->CoCall(Api::FriendRequestReply(own, user, yes), options);
  co_return answer.result;
}
}  // namespace

Task CoSendFriendRequests(CallOptions options) {
  auto& companion = *Global::friend_;
  // The shared list is emptied before the first request goes out, so a later call doesn't ask the
  // same users again.
  std::vector<int> users = std::exchange(Global::questFriend->RequestFriendList, {});
  if (companion.isFriendRequest && companion.IsGests) {
    companion.isFriendRequest = false;
    if (std::ranges::count(users, companion.Personal.UserNO) == 0)  // the player may have met him on the way, too
      users.push_back(companion.Personal.UserNO);
  }
  for (const int user : users) {
    const CommResult result = co_await CoBefriend(static_cast<uint32_t>(user), options);
    if (result.ID == 0) continue;
    const FailureRoads roads{.stay = {400, 401, 402, 403, 404, 405, 413, 442, 443, 444}};
    co_await CoFail(result, roads);  // the others are asked all the same
  }
}
