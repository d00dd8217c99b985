#pragma once
#include "framework/scene/menu_base_scene.hpp"

// Tells the story that has been chosen on the way to another screen:
//   if (Global::storyEvent->IsStory(questNo, PlayScene::Quest_0))
//     LobbyStoryEventPlayScene::TellBefore(*this, "FieldScene");
class LobbyStoryEventPlayScene : public MenuBaseScene {
 public:
  static void TellBefore(MenuBaseScene& screen, std::string next, Change change);

  void CallStart() override { RunFlow(CoShow()); }

 private:
  Task CoShow();
};
