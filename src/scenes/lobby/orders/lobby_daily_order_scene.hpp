#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/orders/order_window.hpp"

// What there is to do today, this week and at other times, with a way to each screen where it is done.
class LobbyDailyOrderScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<OrderWindow> orderWindow{world2D, "OrderWindow", Hidden};
  Child<UICommonButton> raidOrders{layout.Footer, "UIEmergencyMissionButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<TextMesh> returnText{returnButton, "Text"};

  void CallStart() override { Begin("dailyorder_guide_00", CoShow()); }

 private:
  Task CoShow();
  Task CoNoteWeekly();
};
