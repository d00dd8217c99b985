#include "scenes/quest/field/board_cell.hpp"

#include <cmath>

#include "engine/clock.hpp"
#include "ui/floating.hpp"

void BoardCell::OnBuilt() {
  object->GetOrAdd<Floating>();
  frame->object->localPosition.z = 1;
  face->object->localScale = {size.x, size.y, 1};
  button->ButtonSprite = {face};
}

void BoardCell::OnFrame() {
  constexpr float halfWave = 0.4f;
  if (!frame->object->IsActiveSelf()) return;
  const float wave = std::fmod(static_cast<float>(Clock::Now()), 2 * halfWave) / halfWave,
              rate = wave < 1 ? wave : 2 - wave, margin = Lerp(10.0f, 20.0f, rate);
  frame->color = {frameColor.r, frameColor.g, frameColor.b, Lerp(0.5f, 1.0f, rate)};
  frame->object->localScale = {size.x + margin, size.y + margin, 1};
}
