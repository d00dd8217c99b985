#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/bar_money_ui.hpp"
#include "ui/ui_common_button.hpp"

// The premium counter. It sells what AC and coins can buy, and on request turns tickets into premium status.
class LobbyACShopScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<BarMoneyUI> barMoney{layout.Footer, "BarMoney"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("acshop_guide_01", CoShow()); }

 private:
  Task CoShow();
  Task CoSell();
  Task CoTakeTickets();
  Task CoUse(int ticket);
};
