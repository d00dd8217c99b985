#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "net/messages/raid.hpp"
#include "ui/ui_common_button.hpp"

struct EventOrders;

// An event in which players compete for the highest damage in a single run: how the player has done, the ranking, and
// the rewards for damage. The event before this one can be looked at too.
class LobbyRaidDPSScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> pastButton{layout.Footer, "UIGotoPastButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("raiddps_guid_top", CoShow()); }

 private:
  using Info = Tarvex::Common::O::Response::GetRaidDPSInfoResponse;
  enum class Page { Top, Ranking, Achievements, Leave };

  Task CoShow();
  TaskOf<Page> CoShowTop();
  TaskOf<Page> CoShowRanking();
  TaskOf<Page> CoShowAchievements();
  TaskOf<Ref<EventOrders>> CoFetch();

  Ref<Info> info_;
  Ref<EventOrders> orders_;
  std::size_t rankingRewards_ = 0;  // that have come and the player hasn't heard of
  bool isPast_ = false;             // the event before is on show
};
