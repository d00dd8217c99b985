#pragma once
#include "ui/ui_button.hpp"

// Fades in and out while it isn't pressed, in step with all others of its kind.
class UIBlinkButton : public UIButton {
 public:
  float addBilnkTimer = 0.05f;  // radians of the fade in a frame

  static void ResetBlinkRoop();  // all begin again at their brightest

  void OnFrame() override;
};
