#pragma once
#include "ui/ui_button.hpp"

// Its normal colour is activeColor.
class UISpecialButton : public UIButton {
 public:
  void OnWake() override {
    SetColor(activeColor);
    UIButton::OnWake();
  }
};
