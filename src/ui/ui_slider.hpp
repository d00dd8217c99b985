#pragma once
#include "ui/ui_button.hpp"

// A knob that the player drags along a bar, around the middle of which its parent lies.
class UISlider : public UIButton {
 public:
  int currentKnobPosition = 0;  // 0 to 100

  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;

 protected:
  void PlaceKnob(float knobPosition);
  virtual void OnChangedKnobPositionCallback(int knobPosition) { currentKnobPosition = knobPosition; }
  virtual void OnReleaseKnobCallback(bool bHit);
  void SoundPressed() const override {}  // what it has set may be heard

 private:
  bool isDragged_ = false;  // by a touch that began on it
};
