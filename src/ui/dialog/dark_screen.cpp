#include "ui/dialog/dark_screen.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"

namespace {
constexpr int Screen = 0;
constexpr Color Black{0, 0, 0};
}  // namespace

DarkScreen::DarkScreen(double secondsToCome, double secondsToGo) : secondsToGo_(secondsToGo) {
  Global::fade->Fadeout(Screen, Black, secondsToCome);
}

DarkScreen::~DarkScreen() {
  if (Global::fade) Global::fade->Fadein(Screen, Black, secondsToGo_);
}

Task DarkScreen::CoSettle() {
  while (!Global::fade->IsFadeEnded(Screen)) co_await NextFrame();
}
