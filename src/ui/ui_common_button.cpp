/*
 * Puts initColor on the sprites first, because UIButton::OnWake reads it back from there.
 */
#include "ui/ui_common_button.hpp"

void UICommonButton::OnWake() {
  SetColor(initColor);
  UIButton::OnWake();
}
