#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/bar_money_ui.hpp"
#include "ui/ui_common_button.hpp"

// Where a player whose character also exists in the sibling game gets what belongs to it.
class LobbyReceiveCounterScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<BarMoneyUI> barMoney{layout.Footer, "BarMoney"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("receive_guide_00", CoShow()); }

 private:
  Task CoShow();
};
