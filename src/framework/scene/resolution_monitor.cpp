/*
 * Compares the screen's size with the last one seen in each frame, and stores it before calling
 * back.
 */
#include "framework/scene/resolution_monitor.hpp"

#include "engine/application.hpp"

Task ResolutionMonitor::CoResolutionMonitor(std::function<void()> callback) {
  for (IsMonitor = true; IsMonitor; co_await NextFrame()) {
    if (width_ == Screen::Width() && height_ == Screen::Height()) continue;
    width_ = Screen::Width();
    height_ = Screen::Height();
    callback();
  }
}
