#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// Where the player spends his leisure: at a game of dice, and at the shop that takes what he wins.
class LeisureSceneManager : public MenuBaseScene {
 public:
  static constexpr int Music = 0;  // that of the games too

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("leisure_guid_msg", CoShow()); }

 private:
  Task CoShow();
};
