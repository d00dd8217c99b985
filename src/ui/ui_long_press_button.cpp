/*
 * Measures how long a press has lasted, sends one message when it passes HOLD_TIMER, and leaves
 * bSendHold set so that the end of the press is handled differently.
 */
#include "ui/ui_long_press_button.hpp"

#include <utility>

#include "engine/clock.hpp"

void UILongPressButton::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  trgTime_ = Clock::Now();
  bSendHold = false;
}

void UILongPressButton::OnHold(bool bHit) {
  UIButton::OnHold(bHit);
  if (!bEnable || !bTrg || bSendHold || Clock::Now() - trgTime_ <= HOLD_TIMER) return;
  bSendHold = true;
  SoundPressed();
  Send(HoldSuffix());
}

void UILongPressButton::OnClick() {
  if (bSendHold)
    SetColor(initColor);
  else
    UIButton::OnClick();
}

void UILongPressHoldButton::OnRelease(bool bHit) {
  if (!bEnable) return;
  UILongPressButton::OnRelease(bHit);
  // Cleared at once, so a press sends this once.
  if (std::exchange(bSendHold, false)) Send("_@Release");
}
