#include "scenes/lobby/top/friend_requests.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "net/calls/community.hpp"
#include "net/messages/friend.hpp"
#include "net/result_id.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_system.hpp"

Task CoSendFriendRequests(CallOptions options) {
  auto& companion = *Global::friend_;
  std::vector<int> users = std::exchange(Global::questFriend->RequestFriendList, {});
  if (companion.isFriendRequest && companion.IsGests) {
    companion.isFriendRequest = false;
    if (std::ranges::count(users, companion.Personal.UserNO) == 0)  // the player may have met him on the way, too
      users.push_back(companion.Personal.UserNO);
  }
  for (const int user : users) {
    auto request = Api::FriendRequest(Global::system->CharaNO, static_cast<uint32_t>(user), "");
    request.road.hears = {ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO};
    const auto reply = co_await Global::comm->CoCall(std::move(request), options);
    if (reply.result.ID == 0) continue;
    const FailureRoads roads{.stay = {400, 401, 402, 403, 404, 405, 412, 413}};
    co_await CoFail(reply.result, roads);  // the others are asked all the same
  }
}
