/*
 * Places the thumb of a bar and reads back where the player drags it. CalcBar turns the scrolled
 * share into a position and DraggedTo does the reverse; both rest on Travel, so they must change
 * together. IsHit tells the owner to read DraggedTo, from a touch on the bar until its release.
 */
#include "ui/ui_scroll_bar.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "definitions/calc.hpp"
#include "engine/clock.hpp"

void UIScrollBar::OnBuilt() {
  if (!BarSprite) BarSprite = object->GetOrAdd<Sprite>();
  if (float size = Along(BarSprite->object->localScale); size > MinimumLock) length_ = size;
  UIClick2D::OnBuilt();
}

void UIScrollBar::OnWake() {
  UIClick2D::OnWake();
  SetColor(defaultColor);
}

void UIScrollBar::OnFrame() {
  constexpr float appearance = 0.2f;
  if (shown_ >= appearance) return;
  shown_ += Clock::Delta();
  for (auto& part : {BarSprite, ArrowBegin, ArrowEnd})
    if (part) part->color.a = std::min(shown_ / appearance, 1.0f);
}

// Lists go to the right or down.
float UIScrollBar::Travel() const {
  // A thumb of 100 in a bar of 400 can move its middle 150 to each side. Vertically that is -150,
  // so the start of the list is at the top.
  float travel = (length_ - Along(BarSprite->object->localScale)) / 2;
  return arrangement == Arrangement::Vertical ? -travel : travel;
}

void UIScrollBar::CalcBar(float behind, float seen) {
  if (ArrowBegin) ArrowBegin->object->SetActive(behind > 0);
  if (ArrowEnd) ArrowEnd->object->SetActive(behind < 1);
  SceneObject& thumb = *BarSprite->object;
  float size = std::max(length_ * seen, MinimumLock);
  if (ChangeTo(Along(thumb.localScale), size)) BarSprite->ResetUV();
  Along(thumb.localPosition) = Lerp(-Travel(), Travel(), behind);
}

float UIScrollBar::DraggedTo() const {
  Vec3 finger = PositionIn(BarSprite->object->Parent());
  // With a vertical travel of -150, a finger at 75 gives (-0.5 + 1) / 2 = 0.25.
  return (Calc::Ratio(Along(finger), Travel()) + 1) / 2;
}

void UIScrollBar::OnTrg(bool bHit) {
  UIClick2D::OnTrg(bHit);
  IsHit = bHit;
  SetColor(bHit ? targetColor : defaultColor);
}

void UIScrollBar::OnRelease(bool bHit) {
  UIClick2D::OnRelease(bHit);
  IsHit = false;
  SetColor(defaultColor);
}

void UIScrollBar::OnApplicationFocus(bool isFocused) {
  // The finger may have left while the application was in the background, so a drag ends on
  // return.
  if (isFocused) OnRelease(false);
}
