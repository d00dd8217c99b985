#pragma once
#include "engine/scene_object.hpp"

// The outline of a flat object, such as the row of a list. Touch has its own hit tests.
class BoxCollider2D : public Component {
 public:
  Vec2 size{1, 1};
  void CopyFrom(const Component& other) override { size = static_cast<const BoxCollider2D&>(other).size; }
};
