#pragma once
#include "ui/ui_button.hpp"

// Its colour tells only whether it can be pressed.
class UIRaidTabButton : public UIButton {
 public:
  UIRaidTabButton() { isRefusedAtOnce = true; }

  void EnableButton() {
    UIButton::EnableButton();
    SetColor(initColor);
  }
  void OnWake() override {
    UIButton::OnWake();
    targetColor = activeColor = initColor;
  }
};
