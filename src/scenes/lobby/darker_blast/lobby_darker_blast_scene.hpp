#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "model/darker_blast.hpp"
#include "ui/ui_common_button.hpp"

// Where darker blasts are fed chips.
class LobbyDarkerBlastScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> uiGrindButton{layout.Footer, "UIGrindButton", Hidden};
  Child<UICommonButton> uiReturnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("darkerblast_guid_0", CoShow()); }

 private:
  Task CoShow();
  Task CoLearn();
  TaskOf<bool> CoChoose();  // which darker blast; false: the player leaves
  TaskOf<bool> CoFeed();    // the chosen one; false: the player leaves
  TaskOf<bool> CoMayGive();
  Task CoGive();
  Task CoRecover();

  Parameter::DarkerBlast::DarkerBlasParameter blasts_;
  bool usesMaterial_ = false;  // the list of chips that was open last
};
