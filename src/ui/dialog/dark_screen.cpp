/*
 * Fades the screen out in the constructor and back in in the destructor, both with the same
 * colour, while CoSettle checks once a frame whether the fade has ended.
 */
#include "ui/dialog/dark_screen.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"

namespace {
constexpr int Screen = 0;
constexpr float BehindWindows = 90;
}  // namespace

DarkScreen::DarkScreen(double secondsToCome, double secondsToGo, float darkness)
    : secondsToGo_(secondsToGo), color_{0, 0, 0, darkness} {
  if (darkness < 1) Global::fade->SetPosition(Screen, {0, 0, BehindWindows});
  Global::fade->Fadeout(Screen, color_, secondsToCome);
}

DarkScreen::~DarkScreen() {
  // The fade service may be gone before this object is.
  if (!Global::fade) return;
  Global::fade->SetPosition(Screen, {});
  Global::fade->Fadein(Screen, color_, secondsToGo_);
}

Task DarkScreen::CoSettle() {
  while (!Global::fade->IsFadeEnded(Screen)) co_await NextFrame();
}
