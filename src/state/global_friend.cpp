/*
 * Supplies the companion's default look, clears the chosen companion and lifts the waiting times
 * of the friend list.
 */
#include "state/global_friend.hpp"

#include "definitions/global.hpp"
#include "state/global_item.hpp"

Parameter::Player::Avatar GlobalFriend::InitializeParameterAvatar() {
  Parameter::Player::Avatar avatar;
  avatar.Gender = Definition::Gender::Female;
  avatar.Race = Definition::Race::Riviru;
  avatar.HeightScale = 1;
  avatar.HairAssign = 10150;
  avatar.FaceAssign = avatar.FacepaintAssign = 15000;
  avatar.SubColor2 = {255, 90, 90};
  return avatar;
}

void GlobalFriend::Initialize() {
  // Starting from a fresh object resets every field not copied here, including both lists and the
  // Equipment; the card's texts and the friend counters survive.
  GlobalFriend nobody;
  nobody.friendAttackComment = std::move(friendAttackComment);
  nobody.friendAttackBallonType = friendAttackBallonType;
  nobody.FriendCount = FriendCount;
  nobody.FriendReceivedFriendRequestCount = FriendReceivedFriendRequestCount;
  nobody.SentFriendRequestCount = SentFriendRequestCount;
  *this = std::move(nobody);
}

void GlobalFriend::ResetFriendsWaitTime() {
  // Guests keep their waiting times; only Friends is walked.
  for (auto& entry : Friends) {
    entry.useable = 1;
    entry.waittime = 0;
  }
}
