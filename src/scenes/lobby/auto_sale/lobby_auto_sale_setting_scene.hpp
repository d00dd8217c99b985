#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/auto_sale/auto_sale_setting_window.hpp"

// Where the player decides what is sold by itself.
class LobbyAutoSaleSettingScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<AutoSaleSettingWindow> autoSaleSettingWindow{world2D, "AutoSaleSettingWindow", Hidden};
  Child<UICommonButton> settingSaveButton{layout.Footer, "SaveSettingButton"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("auto_sale_setting_guide_message", CoShow()); }

 private:
  using AutoSellSetting = Tarvex::Common::O::Quest::AutoSellSetting;

  Task CoShow();
  std::vector<Definition::AutoSale::SettingType> Changed() const;  // what can be saved
  Task CoSave();
  TaskOf<bool> CoMayLeave();

  AutoSellSetting currentSetting_, workSetting_;  // as the server has it, and as the player has changed it
};
