#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/mag/mag_windows.hpp"

// Where the player feeds his mags.
class LobbyMagScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<MagWindow> magWindow{world2D, "MagWindow", Hidden};
  Child<MagInfoWindow> magInfo{world2D, "MagInfoWindow", Hidden};
  Child<MagFoodWindow> food{world2D, "MagFoodWindow", Hidden};
  Child<MagDeviceWindow> devices{world2D, "MagDeviceWindow", Hidden};
  Child<UICommonButton> give{layout.Footer, "UIGiveButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("mag_guide_00", CoShow()); }

 private:
  Task CoShow();
  TaskOf<bool> CoChooseMag();  // false, here and below: the player leaves
  TaskOf<bool> CoCare();       // for the mag that he has chosen
  TaskOf<bool> CoChooseItem(ItemList& list, bool isDevice);
  TaskOf<bool> CoGive(Ref<Parameter::Item::CommonData> item, bool isDevice);  // false: he keeps it
  TaskOf<bool> CoMayGive(Ref<Parameter::Item::CommonData> item, bool isDevice);
  TaskOf<bool> CoChooseSkill();  // that a device is to lower
  const GlobalMag::Mag& Mag() const;

  int magID_ = -1;
  ItemList::Entry viewed_;  // the player wants to see its details
};
