#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// What the player has to do with others: friends, mail, his card, posts. And the topics on which there is help.
class LobbyCommunityScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> takeAll{layout.Footer, "GetAttachItemAllButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  bool IsOver(const Press& press) const;  // a page: the player goes back or to another screen

  void CallStart() override { Begin("", CoShow()); }

 private:
  Task CoShow();
  Task CoShowHelp();
  Task CoShowOwnCard();
};
