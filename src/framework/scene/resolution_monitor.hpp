#pragma once
#include <functional>

#include "engine/task.hpp"

// Tells when the screen's size has changed.
class ResolutionMonitor {
 public:
  bool IsMonitor = false;  // clearing it ends the watch

  // Calls back in its first step and after every change. The monitor must outlive the operation.
  Task CoResolutionMonitor(std::function<void()> callback);

 private:
  int width_ = -1, height_ = -1;
};
