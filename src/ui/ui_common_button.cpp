#include "ui/ui_common_button.hpp"

void UICommonButton::OnWake() {
  SetColor(initColor);
  UIButton::OnWake();
  targetColor = ChosenColor;
  activeColor = {0.21568628f, 0.8627451f, 1};
}
