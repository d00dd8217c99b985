#pragma once
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

// A frame around a picture, a list or a panel. Nobody has drawn one, so that it is a line of that colour.
struct Outline : Component {
  Color color{1, 0.88f, 0.6f, 0};  // transparent: there is none
};
