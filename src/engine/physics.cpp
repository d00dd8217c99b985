/*
 * A body is measured as an upright line with a radius around it, and spheres are tested against
 * that. Each kind of body supplies its own Measure; Touches and Meet ask for it at each call, so
 * they follow the object as it moves. Bodies enter all_ when constructed and leave it when
 * destroyed.
 */
#include "engine/physics.hpp"

#include <algorithm>

namespace {
// Takes x and z from low, so the line must be upright, with low.y not above high.y.
Vec3 Nearest(Vec3 low, Vec3 high, Vec3 point) { return {low.x, std::clamp(point.y, low.y, high.y), low.z}; }

// How far a point travels until it is that near to the center. None when it never is.
template <class Vec>
std::optional<float> Reach(Vec from, Vec way, float radius) {
  const float a = Dot(way, way), b = Dot(from, way), c = Dot(from, from) - radius * radius;
  const float root = b * b - a * c;
  if (a <= 0 || root < 0) return {};
  // The smaller root is where the point enters: from -5 towards 0 with radius 1, b is -5 and c is
  // 24, which gives 4. It is negative when the circle lies behind.
  return (-b - std::sqrt(root)) / a;
}
}  // namespace

Body::Body() { all_.push_back(this); }
Body::~Body() { std::erase(all_, this); }

void Body::CopyFrom(const Component& other) {
  center = static_cast<const Body&>(other).center;
  radius = static_cast<const Body&>(other).radius;
}

bool Body::Touches(Vec3 sphere, float sphereRadius) const {
  const Core core = Measure();
  return Distance(sphere, Nearest(core.low, core.high, sphere)) <= core.radius + sphereRadius;
}

std::optional<Body::Contact> Body::Meet(Vec3 from, float sphereRadius, Vec3 direction, float distance) const {
  const Core core = Measure();
  const float near = core.radius + sphereRadius;
  const Vec3 way = Normalize(direction);
  // What overlaps at the start has no contact.
  if (Distance(from, Nearest(core.low, core.high, from)) <= near) return {};

  std::optional<float> first;
  auto take = [&](std::optional<float> reach) {
    if (reach && *reach >= 0 && *reach <= distance && (!first || *reach < *first)) first = reach;
  };
  // Seen from above the side is a circle. The flat part of way isn't normalized again, so the
  // result still counts along the whole way. A vertical way finds no side, only the ends.
  auto side = Reach(Vec2{from.x - core.low.x, from.z - core.low.z}, Vec2{way.x, way.z}, near);
  if (side) {
    const float y = from.y + way.y * *side;
    if (y >= core.low.y && y <= core.high.y) take(side);
  }
  take(Reach(from - core.low, way, near));
  take(Reach(from - core.high, way, near));
  if (!first) return {};

  const Vec3 sphere = from + way * *first;
  const Vec3 axis = Nearest(core.low, core.high, sphere);
  return Contact{axis + Normalize(sphere - axis) * core.radius, *first};
}

Body::Core SphereCollider::Measure() const {
  const Mat4 place = object->LocalToWorld();
  // A sphere can't be stretched, so the largest scale counts.
  const float scale = std::max(
      {Magnitude(place.Direction(Right)), Magnitude(place.Direction(Up)), Magnitude(place.Direction(Forward))});
  const Vec3 middle = place.Point(center);
  return {middle, middle, radius * scale};
}

Body::Core CharacterController::Measure() const {
  const Vec3 middle = object->Position() + object->Rotation() * center;
  // Never negative, which keeps low below high: a height under twice the radius leaves a sphere.
  // Height 2 and radius 0.5 reach 0.5 up and down.
  const Vec3 half = Up * std::max(height / 2 - radius, 0.0f);
  return {middle - half, middle + half, radius};
}

void CharacterController::CopyFrom(const Component& other) {
  Body::CopyFrom(other);
  height = static_cast<const CharacterController&>(other).height;
}
