#pragma once
#include "definitions/calc.hpp"
#include "engine/math.hpp"

// Ways and distances on the ground: a battle's map is flat, and heights count for little.
namespace Ground {
constexpr Vec3 Flat(Vec3 v) { return {v.x, 0, v.z}; }
inline Vec3 Way(Vec3 from, Vec3 to) { return Normalize(Flat(to - from)); }  // none between points above each other
inline float Distance(Vec3 a, Vec3 b) { return Magnitude(Flat(a - b)); }
inline Vec3 Turned(Vec3 way, float degrees) { return Quat::AngleAxis(degrees, Up) * way; }  // to the right
// The turn from one way to the other, to the right; -180 to 180.
inline float Turn(Vec3 from, Vec3 to) { return Calc::VectorToAngle(Vec2{to.x, to.z}, Vec2{from.x, from.z}); }
}  // namespace Ground
