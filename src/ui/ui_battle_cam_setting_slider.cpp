/*
 * Translates between camera distances and places of the knob, in both directions.
 */
#include "ui/ui_battle_cam_setting_slider.hpp"

#include <algorithm>

using View = Definition::BattleCameraView;

void UIBattleCamSettingSlider::Show(View setting) {
  currentBattleCamSetting = std::clamp(setting, View::Near, View::Far);
  // A setting with the value 1 puts the knob at about 33.
  PlaceKnob(static_cast<float>(currentBattleCamSetting) * 100 / 3);
}

void UIBattleCamSettingSlider::OnChangedKnobPositionCallback(int knobPosition) {
  // A knob at 40 counts as LittleNear. It stays where the finger has it until the release, when
  // Choose moves it to the place of that setting.
  currentBattleCamSetting = knobPosition < 16   ? View::Near
                            : knobPosition < 50 ? View::LittleNear
                            : knobPosition < 82 ? View::LittleFar
                                                : View::Far;
}

void UIBattleCamSettingSlider::Choose(View setting) {
  Show(setting);
  if (onChangedBattleCamSettingCallback) onChangedBattleCamSettingCallback(currentBattleCamSetting);
}
