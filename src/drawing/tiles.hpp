#pragma once
#include <cstdint>
#include <span>

#include "engine/math.hpp"

class SceneObject;

// Frames, plates, doors and the like that nobody has drawn: a form and its colours, which that of the sprite tints.
struct Tile {
  std::span<const Vec2> outline;  // in a square from -0.5 to 0.5, around its middle; none: a plate with round corners
  Color inner, outer;             // from the middle to the outline, or from the top of a plate to its bottom
  Color edge{0, 0, 0, 0};

  // By the name of the picture that the object asks for or, where it asks for none, by its own one. None: it is
  // something else.
  static const Tile* Of(const SceneObject& object);

  // Behind a picture of what the player gets, by its Definition::DropIconID: the colour tells the kind, the edge how
  // rare it is.
  static const Tile& OfDrop(uint64_t frame);
};
