#pragma once
#include <string_view>

#include "battle/placeholders/landscape.hpp"
#include "engine/texture.hpp"

// Places that nobody has painted: a sky with clouds over hills in the fog. They repeat themselves from left to right.
// The horizon is at that part of the height.
namespace Scenery {
const Texture& Get(std::string_view name, int width, int height, float horizon);  // in the colours that it gives them

// What lies around the 3D world: the country of its map, or else a lake by day.
const Texture& GetAround(int width, int height, float horizon);
const Landscape::Colors& ColorsAround();
}  // namespace Scenery
