#pragma once
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

struct UICollision {
  enum class Mode : int { Default, Rect, Circle };

  Mode mode = Mode::Default;  // a rectangle of the object's own size
  Vec2 center;                // for the other modes: from the object's place, in units of its parent
  Vec2 size{1, 1};            // of a Rect, in parts of the object's size
  float r = 1;                // of a Circle: its diameter in parts of the object's width
};

Rect Common(Rect a, Rect b);  // what lies in both

// Where a control can be touched. Every sprite is such a shape too.
class Collision2D : public Component {
 public:
  UICollision collision;

  Rect GetCollisionRect() const;    // around the shape, in world units
  bool Contains(Vec2 world) const;  // the edges of a rectangle count, that of a circle doesn't
};
