#pragma once
#include "engine/clock.hpp"

namespace Typedefine {
// Seconds. Its owner counts a frame with ++ or --; the kinds differ in what a frame counts.
template <float (*Step)()>
struct FrameTimer {
  double time;

  FrameTimer(double time = 0) : time(time) {}
  void Zero() { time = 0; }
  void Set(double newTime) { time = newTime; }
  FrameTimer& operator++() {
    time += Step();
    return *this;
  }
  FrameTimer& operator--() {
    time -= Step();
    return *this;
  }
};

using timer = FrameTimer<Clock::Delta>;
using timerSmooth = FrameTimer<Clock::SmoothDelta>;

// Whole 60ths of a second, so that frame-counted logic advances by whole frames.
float FixedStep();
struct timerFix : FrameTimer<FixedStep> {
  using FrameTimer::FrameTimer;
  static inline float deltaTime = 0;  // the scene sets it every frame
};
inline float FixedStep() { return timerFix::deltaTime; }
}  // namespace Typedefine
