#pragma once
#include "engine/task.hpp"
#include "framework/app/global.hpp"
#include "framework/scene/fade_manager.hpp"

// Darkens the screen, for as long as it exists. An operation that ends early leaves no dark screen behind:
//   DarkScreen dark(0.2, 0.5);
//   co_await dark.CoSettle();
class DarkScreen {
 public:
  DarkScreen(double secondsToCome, double secondsToGo) : secondsToGo_(secondsToGo) {
    Global::fade->Fadeout(Screen, Black, secondsToCome);
  }
  ~DarkScreen() {
    if (Global::fade) Global::fade->Fadein(Screen, Black, secondsToGo_);
  }
  DarkScreen(const DarkScreen&) = delete;
  DarkScreen& operator=(const DarkScreen&) = delete;

  static Task CoSettle() {  // until the screen is quite dark, or bright again
    while (!Global::fade->IsFadeEnded(Screen)) co_await NextFrame();
  }

 private:
  static constexpr int Screen = 0;
  static constexpr Color Black{0, 0, 0};

  double secondsToGo_;
};
