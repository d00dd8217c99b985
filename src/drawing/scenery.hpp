#pragma once
#include <string_view>

#include "engine/math.hpp"
#include "engine/texture.hpp"

// Places that nobody has painted: a sky with clouds over hills in the fog, in the colours that the name gives them. It
// repeats itself from left to right.
namespace Scenery {
constexpr Color Haze{0.78f, 0.87f, 0.93f};  // where land and sky meet by day

const Texture& Get(std::string_view name, int width, int height, float horizon);  // at that part of the height
}  // namespace Scenery
