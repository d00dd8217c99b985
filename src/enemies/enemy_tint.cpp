/*
 * Works out the colour of an enemy for each frame, from its lasting state and a short flash on
 * top.
 */
#include "enemies/enemy_tint.hpp"

#include <algorithm>

#include "definitions/calc.hpp"

Color EnemyUtility::EnemyTint::Step(float seconds) {
  time_ = Calc::Surplus(time_ + seconds, 2.0f);
  fading_ = isFading ? fading_ + seconds : 0;
  constexpr Color bright{2.6f, 2.4f, 2.1f};
  const Color color = Lerp(Lasting(), bright, light_);
  // Fades after the blend, so a LightUp shows in full for one Step.
  light_ = std::max(light_ - seconds / 0.16f, 0.0f);
  return color;
}

Color EnemyUtility::EnemyTint::Lasting() const {
  if (ailment) return *ailment;
  Color color;
  // There and back in two seconds: 0.5 and 1.5 give the same colour.
  if (isBoosted) color = color * Lerp(Color{1, 0.5f, 0.5f}, Color{0.5f, 0.5f, 0.5f}, time_ <= 1 ? time_ : 2 - time_);
  if (isAngry && reddens) color = color * Color{1, 0.85f, 0.85f};
  if (isFading) color = color * Lerp(Color(), Color{0.3f, 0.3f, 0.3f}, Calc::RatioLimit(fading_, 2));
  return color * Color{left, left, left};
}
