#pragma once
#include <cstdint>

#include "base/number.hpp"
#include "engine/math.hpp"

namespace Parameter::Player {
// A colour as a position in the colour picker, or a body shape.
struct ColorIndexer {
  int32_t X = 0, Y = 0, Z = 0;
  bool operator==(const ColorIndexer&) const = default;

  static ColorIndexer ColorToIndexer(Color color) {
    return {To<int>(color.r * 255), To<int>(color.g * 255), To<int>(color.b * 255)};
  }
};
}  // namespace Parameter::Player
