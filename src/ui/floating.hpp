#pragma once
#include "engine/scene_object.hpp"

// What lies below stands where code puts it, in every frame: damage, cursors, names above heads. The automatic layout of
// the screen leaves their places alone.
class Floating : public Component {};
