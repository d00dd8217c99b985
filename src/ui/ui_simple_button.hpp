#pragma once
#include "ui/ui_long_press_button.hpp"

// A touch area without colours that reports each step of a press: the name of the object with "_@Trg", "_@Long" when
// it lasts, the plain name for a click and "_@Release" at the end.
class UISimpleButton : public UILongPressButton {
 public:
  bool useLong = true;

  void SetColor(Color) override {}
  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
};
