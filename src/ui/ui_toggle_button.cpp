/*
 * Keeps a check box's state in which of its two marks is active, without a separate flag.
 */
#include "ui/ui_toggle_button.hpp"

#include "framework/scene/scene.hpp"

void UIToggleButton::Reset(bool toggle) {
  ToggleOnObject->SetActive(toggle);
  ToggleOffObject->SetActive(!toggle);
}

void UIToggleButton::OnClick() {
  SoundPressed();
  if (manualMode) return;
  ToggleOn(!IsToggleON());
  Scene::Message(object->name, IsToggleON());
}
