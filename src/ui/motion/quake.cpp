/*
 * Swings its object sideways in four waves that fade out within 0.4 seconds of Start.
 */
#include "ui/motion/quake.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/clock.hpp"

using CMotion::Quake;

namespace {
constexpr float Length = 0.4f;  // seconds
}

void Quake::Start() { left_ = Length; }

void Quake::OnFrame() {
  Possession::OnFrame();
  if (left_ <= 0) return;
  constexpr float width = 8, swings = 4;
  left_ = std::max(left_ - Clock::Delta(), 0.0f);
  const float part = left_ / Length;
  Shift(width * part * std::sin((1 - part) * swings * 2 * std::numbers::pi_v<float>));
}

void Quake::OnDeactivated() {
  Possession::OnDeactivated();
  left_ = 0;
  Shift(0);
}

// Moves by the difference to the last shift, so Shift(0) takes back just what is still added.
void Quake::Shift(float way) { object->localPosition.x += way - std::exchange(way_, way); }
