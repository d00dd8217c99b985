#pragma once
#include "engine/text_mesh.hpp"

// A few large words on a band across the screen.
struct Announcement : TextMesh {
  static constexpr Color Warning{1, 0.3f, 0.2f};
};
