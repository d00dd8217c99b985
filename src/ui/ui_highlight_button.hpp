#pragma once
#include <functional>
#include <string>

#include "ui/ui_button.hpp"

// Lights up when it is touched and stays lit until its owner sets it back, mostly because another one of its group has
// been chosen.
class UIHighlightButton : public UIButton {
 public:
  Color resetColor;                                           // unlit
  std::function<void(const std::string&)> OnTriggerCallback;  // with the name of the object, when it is touched

  UIHighlightButton() { isRefusedAtOnce = true; }

  void SetTargetColor() { SetColor(targetColor); }

  void OnTrg(bool bHit) override {
    if (bEnable && bHit) UIButton::SoundPressed();
    if (bEnable && bHit && OnTriggerCallback) OnTriggerCallback(object->name);
    UIButton::OnTrg(bHit);
  }
  void Reset() override {
    const Color shown = GetColor();
    UIButton::Reset();
    if (shown == targetColor) SetColor(shown);
  }
  void OnClick() override {
    activeColor = targetColor;
    UIButton::OnClick();
  }

 protected:
  void ShowHeld() override { SetTargetColor(); }
  void ShowLeft() override {}
  void SoundPressed() const override {}  // it has sounded as it lit up
};
