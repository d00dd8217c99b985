#pragma once
#include <utility>

#include "engine/application.hpp"

// The device's screen stays on for as long as one of these exists: while files come, or while the game plays itself.
class AwakeScreen {
 public:
  AwakeScreen() : before_(std::exchange(Application::CurrentSettings().sleepTimeout, -1)) {}
  ~AwakeScreen() { Application::CurrentSettings().sleepTimeout = before_; }
  AwakeScreen(const AwakeScreen&) = delete;
  AwakeScreen& operator=(const AwakeScreen&) = delete;

 private:
  int before_;
};
