#include "framework/scene/fps.hpp"

#include <algorithm>
#include <cmath>

#include "engine/clock.hpp"

namespace {
constexpr float interval = 0.05f, referenceRate = 60;

// Blue, cyan, green, yellow, red, with three steps from one to the next.
Color ColorOf(float ratio) {
  constexpr Color stations[] = {{0, 0, 1}, {0, 1, 1}, {0, 1, 0}, {1, 1, 0}, {1, 0, 0}};
  int step = std::clamp(static_cast<int>(std::floor((0.95f - ratio) / 0.05f)) + 1, 0, 16);
  return step == 16 ? stations[4] : Lerp(stations[step / 4], stations[step / 4 + 1], static_cast<float>(step % 4) / 4);
}
}  // namespace

void FPS::OnFirstFrame() { Run(CoShow()); }

Task FPS::CoShow() {
  for (;;) {
    double start = Clock::RealNow();
    frame_ = 0;
    co_await Seconds(interval);
    auto rate = static_cast<float>(frame_ / (Clock::RealNow() - start));
    float ratio = std::min(rate, referenceRate) / referenceRate;
    fpsCurrent->ChangeColor(ColorOf(ratio));
    fpsCurrent->object->localScale = {2 * ratio, 0.01f, 1};
  }
}
