#include "ui/ui_common_button.hpp"

void UICommonButton::OnWake() {
  SetColor(defaultColor);
  UIButton::OnWake();
  targetColor = ChosenColor;
  activeColor = {0.21568628f, 0.8627451f, 1};
}

void UISelectButton::OnRelease(bool bHit) {
  UICommonButton::OnRelease(bHit);
  if (bHit) return;
  isLocked_ = false;
  SetColor(initColor);
}

void UISelectButton::OnClick() {
  if (!bEnable) return;
  isLocked_ = !isLocked_;
  SetColor(isLocked_ ? activeColor : initColor);
  Send(isLocked_ ? "_@SelectLock" : "_@SelectDecision");
}
