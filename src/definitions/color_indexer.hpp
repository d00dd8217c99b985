#pragma once
#include <cstdint>

#include "base/number.hpp"
#include "engine/math.hpp"

namespace Parameter::Player {
// A colour, 0 to 255 each, or a body shape, -127 to 127. What a player chooses comes as a place on the colour picker.
struct ColorIndexer {
  int32_t X = 0, Y = 0, Z = 0;
  bool operator==(const ColorIndexer&) const = default;

  static ColorIndexer ColorToIndexer(Color color) {
    return {To<int>(color.r * 255), To<int>(color.g * 255), To<int>(color.b * 255)};
  }
};
}  // namespace Parameter::Player
