/*
 * OnClick doesn't call the base's version, so it checks bEnable, sounds and colours the button
 * itself.
 */
#include "ui/ui_system_button.hpp"

#include "framework/scene/scene.hpp"

void UISystemButton::OnWake() {
  if (useDefaultColor)
    UICommonButton::OnWake();
  else
    UIButton::OnWake();
}

void UISystemButton::OnClick() {
  if (!bEnable) return;
  SoundPressed();
  SetColor(activeColor);
  Scene::SystemMessage(object->name);
}
