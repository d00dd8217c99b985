#pragma once
#include <array>

#include "definitions/game_setting.hpp"
#include "scenes/lobby/community/friend_list_window.hpp"
#include "scenes/lobby/community/friend_menu.hpp"
#include "scenes/lobby/community/lobby_community_scene.hpp"

// The player's friends, what he and others have asked of each other, and the search for players.
class FriendPages {
 public:
  explicit FriendPages(LobbyCommunityScene& screen) : screen_(screen) {}
  Task CoShow();

 private:
  using Type = FriendListWindow::WindowType;
  using Player = FriendListWindow::Player;
  using Players = std::vector<Player>;

  Task CoLoad();  // what the server knows
  Task CoLoadFriends();
  void ShowPage();
  TaskOf<bool> CoFollow(Press press);  // false: the player leaves
  TaskOf<bool> CoSearch(int kind, std::string text);
  Task CoMeet(Player player);
  TaskOf<bool> CoRequest(Player player);  // false: the player doesn't do it
  TaskOf<bool> CoRelease(Player player);
  Task CoReply(Player player, bool isAccepted);
  Task CoCancel(Player player);

  Players& Of(Type type) { return players_[static_cast<std::size_t>(type)]; }
  void Drop(Type type, const Player& player);
  bool IsFull() { return Of(Type::Friends).size() >= Definition::GameSetting::MaxFriendNum; }

  LobbyCommunityScene& screen_;
  FriendMenu menu_{screen_.layout.Footer, "FriendMenu"};
  Child<FriendListWindow> list_{screen_.world2D, "FriendListWindow", Hidden};
  Child<FriendSearchWindow> search_{screen_.world2D, "FriendSearchWindow", Hidden};
  std::array<Players, 4> players_;
  Type type_ = Type::Friends;
  bool isSearching_ = false;
};
