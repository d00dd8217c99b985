#pragma once
#include "engine/math.hpp"
#include "engine/task.hpp"

// Darkens the screen, for as long as it exists; only partly, it leaves the screen's windows bright. An operation that
// ends early leaves no dark screen behind:
//   DarkScreen dark(0.2, 0.5);
//   co_await dark.CoSettle();
class DarkScreen {
 public:
  DarkScreen(double secondsToCome, double secondsToGo, float darkness = 1);
  ~DarkScreen();
  DarkScreen(const DarkScreen&) = delete;
  DarkScreen& operator=(const DarkScreen&) = delete;

  static Task CoSettle();  // until the screen is quite dark, or bright again

 private:
  double secondsToGo_;
  Color color_;
};
