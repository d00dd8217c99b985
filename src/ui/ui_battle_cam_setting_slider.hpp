#pragma once
#include <functional>

#include "definitions/battle.hpp"
#include "ui/ui_slider.hpp"

// Chooses one of the distances of the battle's camera. The knob goes to the chosen one when it is released.
class UIBattleCamSettingSlider : public UISlider {
 public:
  Definition::BattleCameraView currentBattleCamSetting = Definition::BattleCameraView::Default;
  std::function<void(Definition::BattleCameraView)> onChangedBattleCamSettingCallback;

  void Show(Definition::BattleCameraView setting);
  void Choose(Definition::BattleCameraView setting);  // shows it and reports it

 protected:
  void OnChangedKnobPositionCallback(int knobPosition) override;
  void OnReleaseKnobCallback(bool) override { Choose(currentBattleCamSetting); }
};
