#pragma once

namespace Typedefine {
// A rectangle of a texture in pixels, counted from its upper left corner.
struct UV {
  int left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const UV&) const = default;
};
}  // namespace Typedefine
