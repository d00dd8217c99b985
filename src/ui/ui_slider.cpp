/*
 * Turns the finger's place along the bar into a value from 0 to 100 while a touch that began on
 * the knob lasts. The value is stored during the drag and sent once, when the finger leaves on the
 * knob.
 */
#include "ui/ui_slider.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "framework/scene/scene.hpp"

namespace {
constexpr float KnobLocalPositionMaxX = 190;
}

void UISlider::PlaceKnob(float knobPosition) {
  // Position 75 lies at (1.5 - 1) * 190 = 95; OnHold reckons the other way round.
  object->localPosition.x = (knobPosition / 50 - 1) * KnobLocalPositionMaxX;
}

void UISlider::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  isDragged_ = bHit;
}

// A quick finger is ahead of the knob.
void UISlider::OnHold(bool bHit) {
  UIButton::OnHold(bHit);
  if (!bEnable || !isDragged_) return;
  float way = std::clamp(PositionIn(object->Parent()).x / KnobLocalPositionMaxX, -1.0f, 1.0f);
  float knobPosition = 50 + 50 * way;
  PlaceKnob(knobPosition);
  OnChangedKnobPositionCallback(To<int>(knobPosition));
}

void UISlider::OnRelease(bool bHit) {
  UIButton::OnRelease(bHit);
  isDragged_ = false;
  if (bEnable) OnReleaseKnobCallback(bHit);
}

void UISlider::OnReleaseKnobCallback(bool bHit) {
  if (bHit) Scene::Message(object->name, currentKnobPosition);
}
