#pragma once
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/math.hpp"

// What battles and effects compute with beyond engine/math.hpp.
namespace MathFunc {
template <class Vec>
float SqMagnitude(Vec v) {
  return Dot(v, v);
}
template <class Vec>
float SqDistance(Vec a, Vec b) {
  return SqMagnitude(a - b);
}

// In radians; 0 for a direction without length.
template <class Vec>
float Angle(Vec dir0, Vec dir1) {
  float angle = std::acos(std::clamp(Dot(dir0, dir1) / (Magnitude(dir0) * Magnitude(dir1)), -1.0f, 1.0f));
  return std::isnan(angle) ? 0 : angle;
}
template <class Vec>
float AngleDeg(Vec dir0, Vec dir1) {
  return Angle(dir0, dir1) * RadiansToDegrees;
}
inline float AngleY(Vec3 dir) { return std::atan2(dir.x, dir.z); }  // the heading; 0 along +z

// The curve through four points, of which it runs from the second (rate 0) to the third (rate 1).
template <class T>
T CatmullRom(const std::array<T, 4>& source, float rate) {
  float t = rate, t2 = t * t, t3 = t2 * t;
  return (source[0] * (2 * t2 - t3 - t) + source[1] * (3 * t3 - 5 * t2 + 2) + source[2] * (4 * t2 - 3 * t3 + t) +
          source[3] * (t3 - t2)) *
         0.5f;
}

inline Quat QuaternionFromMatrix(const Mat4& mat) {
  Vec4 forward = mat.Column(2), up = mat.Column(1);
  return Quat::Look({forward.x, forward.y, forward.z}, {up.x, up.y, up.z});
}
}  // namespace MathFunc
