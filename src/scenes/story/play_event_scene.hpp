#pragma once
#include "framework/scene/menu_base_scene.hpp"

// What has happened with the player's companions since he was in the lobby: their stories, closer friendships, and
// chips that are as strong as they get.
class PlayEventScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};

  void CallStart() override { RunFlow(CoShow()); }
  void OnSceneDestroying() override;

 private:
  Task CoShow();
  Task CoCelebrateFriendship(int companion, int level);
};
