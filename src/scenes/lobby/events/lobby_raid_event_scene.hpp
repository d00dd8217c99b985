#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

struct EventOrders;

// What the raids of this event have brought the player, what there is to achieve in them, and the ways to what they
// offer. The event before this one can be looked at too.
class LobbyRaidEventScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> otherButton{layout.Footer, "UIEndEventButton", Hidden};  // the other event, or daily orders
  Child<UICommonButton> returnButton{layout.Footer, "UILobbyReturnButton"};

  void CallStart() override { Begin("raid_event_guide_00", CoShow()); }

 private:
  enum class Page { Top, Orders, Leave };

  Task CoShow();
  TaskOf<Page> CoShowTop();
  TaskOf<Page> CoShowOrders();
  TaskOf<Ref<EventOrders>> CoFetch();

  Ref<EventOrders> orders_;
  bool isPrevious_ = false;  // the event before is on show
};
