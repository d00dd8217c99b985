#pragma once
#include <vector>

#include "battle/placeholders/landscape.hpp"
#include "engine/render.hpp"

// What stands in a landscape: trees, rocks, pillars and grass, always the same for the same seed.
struct Things {
  struct Group {
    Vec3 middle;
    Mesh mesh;
  };
  struct Shadow {
    Vec3 place;
    float radius;
  };
  std::vector<Group> groups;  // of neighbours: most of them are out of sight together
  std::vector<Shadow> shadows;
};
Things Grow(const Landscape::Look& look, unsigned seed, bool isRoad);

// The road leads along z through every landscape, in bends.
float RoadAt(float z);
