/*
 * Counts frames in OnFrame while CoShow waits, then divides them by the real time that passed and
 * sets the bar's colour and width from the result.
 */
#include "framework/scene/fps.hpp"

#include <algorithm>
#include <cmath>

#include "engine/clock.hpp"

// Blue, cyan, green, yellow, red, with three steps from one to the next.
Color FPS::ColorOf(float frameRate) {
  constexpr Color stations[] = {{0, 0, 1}, {0, 1, 1}, {0, 1, 0}, {1, 1, 0}, {1, 0, 0}};
  // Above 57 the step is 0, blue. 50 gives floor(7 / 3) + 1 = 3, three quarters of the way to
  // cyan; 12 gives 16, red.
  const int step = static_cast<int>(std::clamp(std::floor((57 - frameRate) / 3) + 1, 0.0f, 16.0f));
  return step == 16 ? stations[4] : Lerp(stations[step / 4], stations[step / 4 + 1], static_cast<float>(step % 4) / 4);
}

void FPS::OnFirstFrame() { Run(CoShow()); }

Task FPS::CoShow() {
  for (;;) {
    constexpr float interval = 0.05f, referenceRate = 60;
    double start = Clock::RealNow();
    frame_ = 0;
    co_await Seconds(interval);
    auto rate = static_cast<float>(frame_ / (Clock::RealNow() - start));
    fpsCurrent->ChangeColor(ColorOf(rate));
    fpsCurrent->object->localScale = {2 * std::min(rate / referenceRate, 1.0f), 0.01f, 1};
  }
}
