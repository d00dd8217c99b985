/*
 * Adds messages for the beginning and end of a press; clearing bTrg on release keeps one press
 * from sending "_@Release" twice.
 */
#include "ui/ui_simple_button.hpp"

#include <utility>

void UISimpleButton::OnTrg(bool bHit) {
  if (!bEnable) return;
  UILongPressButton::OnTrg(bHit);
  if (bHit) Send("_@Trg");
}

void UISimpleButton::OnHold(bool bHit) {
  if (useLong)
    UILongPressButton::OnHold(bHit);
  else
    UIClick2D::OnHold(bHit);
}

void UISimpleButton::OnRelease(bool bHit) {
  if (!bEnable) return;
  UIClick2D::OnRelease(bHit);
  if (std::exchange(bTrg, false)) Send("_@Release");
}
