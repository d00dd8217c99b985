/*
 * Works out where a shape lies in the world and whether a point hits it. Contains builds on
 * GetCollisionRect, so both follow the object's arrangement.
 */
#include "ui/collision_2d.hpp"

#include <algorithm>

Rect Common(Rect a, Rect b) {
  // Spans of 0 to 10 and 6 to 20 share 6 to 10, a width of 4. Where they lie apart, the width is 0
  // and not negative.
  float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::max(std::min(a.XMax(), b.XMax()) - x, 0.0f), std::max(std::min(a.YMax(), b.YMax()) - y, 0.0f)};
}

Rect Collision2D::GetCollisionRect() const {
  // A copy: the modes adapt these values without touching collision.
  auto [mode, center, size, r] = collision;
  if (mode == UICollision::Mode::Default) {
    center = {};
    size = {1, 1};
  } else if (mode == UICollision::Mode::Circle) {
    size = {r, 0};
  }
  Mat4 toWorld = object->Parent() ? object->Parent()->LocalToWorld() : Mat4();
  const SceneObject::Arrangement& arranged = object->Arranged();
  Vec3 middle = toWorld.Point(object->localPosition + arranged.offset + Vec3{center.x, center.y, 0});
  Vec3 whole = toWorld.Direction(
      Vec3{object->localScale.x * arranged.size.x * size.x, object->localScale.y * arranged.size.y * size.y, 0} *
      arranged.scale);
  // Set after the transformation, so that the circle stays round even where the height is scaled
  // differently.
  if (mode == UICollision::Mode::Circle) whole.y = whole.x;
  return {middle.x - whole.x / 2, middle.y - whole.y / 2, whole.x, whole.y};
}

bool Collision2D::Contains(Vec2 world) const {
  const Rect &rect = GetCollisionRect(), &clip = object->Arranged().clip;
  // A clip without width sets no limit.
  if (clip.width > 0 && !clip.Contains(world)) return false;
  if (collision.mode == UICollision::Mode::Circle)
    return Magnitude(world - Vec2{rect.x, rect.y} - Vec2{rect.width, rect.height} / 2) < rect.width / 2;
  return world.x >= rect.x && world.x <= rect.XMax() && world.y >= rect.y && world.y <= rect.YMax();
}
