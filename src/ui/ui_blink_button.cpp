/*
 * Blink buttons take their cosine alpha from one shared start frame, which a pressed one renews as
 * each frame comes, so its own alpha stays at 1.
 */
#include "ui/ui_blink_button.hpp"

#include <cmath>

#include "engine/clock.hpp"

namespace {
uint64_t blinkStart = 0;
}

void UIBlinkButton::ResetBlinkRoop() { blinkStart = Clock::FrameCount(); }

void UIBlinkButton::OnFrame() {
  if (bTrg) ResetBlinkRoop();
  auto frames = static_cast<float>(Clock::FrameCount() - blinkStart);
  SetColor({1, 1, 1, (std::cos(frames * addBilnkTimer) + 1) / 2});
}
