/*
 * Computes the colour of an ailment over time from its state, a strength and a clock. Start sets
 * all three, Step moves strength and clock on, and Calculate reads them without changing anything.
 * Once the strength has fallen to 0, Step does nothing until the next Start.
 */
#include "battle/ailment_tint.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace BattleUtility {
namespace {
constexpr float Pi = std::numbers::pi_v<float>;

constexpr Color Of255(float r, float g, float b) { return {r / 255, g / 255, b / 255}; }

// Indexed by eAttributeState, so the order must match. Panic comes after these five and is handled
// by the rainbow.
constexpr std::array<std::array<Color, 2>, 5> Pulses{{
    {Of255(255, 168.5f, 53), Of255(255, 51, 51)},          // burn
    {Of255(134, 243, 247), Of255(102, 102, 255)},          // freeze
    {Of255(255, 235, 4), Of255(127.5f, 117.5f, 2)},        // shock
    {Of255(90, 255, 90), Of255(60, 150, 60)},              // mirage: pure green would turn red bodies black
    {Of255(240, 177.5f, 246.5f), Of255(112.5f, 50, 119)},  // poison
}};
constexpr std::array<Color, 3> Rainbow{Of255(255, 100, 39), Of255(255, 235, 4), Of255(127.5f, 127.5f, 255)};
}  // namespace

void AilmentTint::Start(eAttributeState state) {
  state_ = state;
  // Step returns at once at strength 0, so a start from 0 would never fade in.
  strength_ = 0.01f;
  time_ = 0;
}

void AilmentTint::Step(float seconds, bool isOn) {
  if (strength_ <= 0) return;
  strength_ = std::clamp(strength_ + (isOn ? seconds : -seconds), 0.0f, 1.0f);
  time_ += seconds;
}

Color AilmentTint::Calculate() const {
  const auto state = static_cast<std::size_t>(state_);
  if (state < Pulses.size()) {
    // This brings the sine from -1..1 to 0..1, so the pulse runs between the second colour and the
    // first.
    const float part = (std::sin(3.5f * time_) + 1) / 2;
    return Lerp({}, Lerp(Pulses[state][1], Pulses[state][0], part), strength_);
  }
  if (state_ != eAttributeState::ePanic) return {};
  // Two colours take turns: each changes while the other one shines.
  const float angle = time_ * 5;
  const auto turn = [](float at) { return static_cast<std::size_t>(at / (2 * Pi)) % 3; };
  // Colour a changes at full turns of the angle, when its weight is 0, and b at the half turns
  // between, when a has it all. So no jump is seen, and the colours shine in the order 2, 0, 1
  // again and again.
  const Color a = Rainbow[std::array{0, 2, 1}[turn(angle)]], b = Rainbow[2 - turn(angle + Pi)];
  const Color both = Lerp(b, a, (1 - std::cos(angle)) / 2);
  // The brightness swings between 0.4 and 1.
  const float light = 0.4f + 0.3f * (std::sin(1.3f * angle) + 1);
  return {both.r * light, both.g * light, both.b * light};
}

}  // namespace BattleUtility
