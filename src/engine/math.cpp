/*
 * Implements the vector, rotation, matrix, bounds and color arithmetic declared in the header.
 * Directions are normalized first, and lengths too small to divide by lead to a fixed result
 * instead of NaN. Rotations are unit quaternions: AngleAxis builds them, and Euler, FromTo and the
 * turning of vectors rest on it. Blends of quaternions meet in Mix, which restores unit length.
 * The stream operators at the end share one variadic writer.
 */
#include "engine/math.hpp"

#include <algorithm>
#include <ostream>
#include <utility>

#include "base/number.hpp"

Vec2 Normalize(Vec2 v) {
  float length = Magnitude(v);
  return length <= 0.00001f ? Vec2{} : v / length;
}

Vec3 Normalize(Vec3 v) {
  float length = Magnitude(v);
  return length <= 0.00001f ? Vec3{} : v / length;
}

float Angle(Vec3 a, Vec3 b) {
  float lengths = std::sqrt(Dot(a, a) * Dot(b, b));
  // Rounding can bring the quotient just past 1, where acos would give NaN.
  return lengths <= 1e-15f ? 0 : std::acos(std::clamp(Dot(a, b) / lengths, -1.0f, 1.0f)) * RadiansToDegrees;
}

namespace {
// Turns a unit vector toward another; opposite ones turn about any axis across.
Vec3 Turn(Vec3 from, Vec3 to, float degrees) {
  Vec3 axis = Cross(from, to);
  // Parallel vectors have no cross product to turn about. If they are opposite, Up serves to find
  // an axis, or Right when from itself is nearly vertical.
  if (Magnitude(axis) <= 0.00001f) {
    if (Dot(from, to) > 0) return from;
    axis = Cross(from, std::abs(from.y) < 0.9f ? Up : Right);
  }
  return Quat::AngleAxis(degrees, axis) * from;
}
}  // namespace

Vec3 Slerp(Vec3 a, Vec3 b, float t) {
  t = std::clamp(t, 0.0f, 1.0f);
  float lengthA = Magnitude(a), lengthB = Magnitude(b);
  if (lengthA <= 0.00001f || lengthB <= 0.00001f) return Lerp(a, b, t);
  // From (2, 0, 0) to (0, 0, 4) at 0.5, the direction turns 45 of 90 degrees and the length
  // becomes 3: about (2.12, 0, 2.12).
  return Turn(a / lengthA, b / lengthB, Angle(a, b) * t) * Lerp(lengthA, lengthB, t);
}

Vec3 RotateToward(Vec3 from, Vec3 to, float maxDegrees) {
  float length = Magnitude(from);
  if (length <= 0.00001f || Magnitude(to) <= 0.00001f) return from;
  // The smaller angle wins, so the turn ends at the target and doesn't pass it.
  return Turn(from / length, Normalize(to), std::min(Angle(from, to), maxDegrees)) * length;
}

Quat operator*(Quat a, Quat b) {
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

// Gives q * v * q⁻¹ with two cross products. This holds for unit quaternions only.
Vec3 operator*(Quat q, Vec3 v) {
  Vec3 axis{q.x, q.y, q.z};
  Vec3 t = Cross(axis, v) * 2;
  return v + t * q.w + Cross(axis, t);
}

Quat Quat::AngleAxis(float degrees, Vec3 axis) {
  axis = Normalize(axis);
  if (axis == Vec3{}) return {};
  // A quaternion holds half the angle: 90 degrees about Up gives (0, 0.707, 0, 0.707).
  float half = degrees * DegreesToRadians / 2;
  float s = std::sin(half);
  return {axis.x * s, axis.y * s, axis.z * s, std::cos(half)};
}

Quat Quat::Euler(Vec3 degrees) {
  return AngleAxis(degrees.y, Up) * AngleAxis(degrees.x, Right) * AngleAxis(degrees.z, Forward);
}

Vec3 Quat::ToEuler() const {
  // Reads the angles off the rotation matrix of y * x * z.
  float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
  Vec3 radians{std::asin(sinX), 0, 0};
  if (std::abs(sinX) < 0.999999f) {
    radians.y = std::atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y));
    radians.z = std::atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z));
  } else {  // straight up or down: y and z turn about the same axis
    // Only the sum or difference of the two angles can be known here, so z stays 0 and y takes the
    // whole turn.
    radians.y = std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z));
  }
  auto positive = [](float angle) {
    angle *= RadiansToDegrees;
    if (angle < 0) angle += 360;
    // A tiny negative angle plus 360 rounds to 360 itself, which must become 0 to stay in range.
    return angle >= 360 ? 0.0f : angle;
  };
  return {positive(radians.x), positive(radians.y), positive(radians.z)};
}

Quat Quat::Look(Vec3 forward, Vec3 up) {
  Vec3 f = Normalize(forward);
  if (f == Vec3{}) return {};
  Vec3 r = Normalize(Cross(up, f));
  // Looking along up leaves no sideways direction, so the roll is whatever the shortest arc gives.
  if (r == Vec3{}) return FromTo(Forward, f);
  Vec3 u = Cross(f, r);
  // The rotation whose columns are right, up, forward.
  float trace = r.x + u.y + f.z;
  // In each branch s is four times the component that it is taken from. The choice of branch keeps
  // s at about 2 or more, so the divisions stay exact enough. Facing +x: trace 1, s 2.83, and y
  // and w are both 0.707.
  if (trace > 0) {
    float s = std::sqrt(trace + 1) * 2;
    return {(u.z - f.y) / s, (f.x - r.z) / s, (r.y - u.x) / s, s / 4};
  }
  if (r.x > u.y && r.x > f.z) {
    float s = std::sqrt(1 + r.x - u.y - f.z) * 2;
    return {s / 4, (u.x + r.y) / s, (f.x + r.z) / s, (u.z - f.y) / s};
  }
  if (u.y > f.z) {
    float s = std::sqrt(1 + u.y - r.x - f.z) * 2;
    return {(u.x + r.y) / s, s / 4, (f.y + u.z) / s, (f.x - r.z) / s};
  }
  float s = std::sqrt(1 + f.z - r.x - u.y) * 2;
  return {(f.x + r.z) / s, (f.y + u.z) / s, s / 4, (r.y - u.x) / s};
}

Quat Quat::FromTo(Vec3 from, Vec3 to) {
  from = Normalize(from);
  to = Normalize(to);
  if (from == Vec3{} || to == Vec3{}) return {};
  Vec3 axis = Cross(from, to);
  if (Magnitude(axis) <= 0.00001f) {
    if (Dot(from, to) > 0) return {};
    // A half turn about any axis across from ends at the opposite direction.
    return AngleAxis(180, Cross(from, std::abs(from.y) < 0.9f ? Up : Right));
  }
  return AngleAxis(Angle(from, to), axis);
}

namespace {
float Dot(Quat a, Quat b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }

// The weights needn't add up to 1, as the result is scaled to unit length. If the two cancel out,
// a is returned.
Quat Mix(Quat a, float weightA, Quat b, float weightB) {
  Quat q{a.x * weightA + b.x * weightB, a.y * weightA + b.y * weightB, a.z * weightA + b.z * weightB,
         a.w * weightA + b.w * weightB};
  float length = std::sqrt(Dot(q, q));
  return length > 0 ? Quat{q.x / length, q.y / length, q.z / length, q.w / length} : a;
}
}  // namespace

Quat Lerp(Quat a, Quat b, float t) {
  t = std::clamp(t, 0.0f, 1.0f);
  // A quaternion and its negative are the same turn; with a negative dot product, flipping b takes
  // the shorter way.
  return Mix(a, 1 - t, b, Dot(a, b) < 0 ? -t : t);
}

Quat Slerp(Quat a, Quat b, float t) {
  t = std::clamp(t, 0.0f, 1.0f);
  float cosine = std::abs(Dot(a, b));
  // For nearly equal turns both sines below come close to 0, and the straight blend is as good.
  if (cosine > 0.9995f) return Lerp(a, b, t);
  float angle = std::acos(cosine);
  float toB = std::sin(angle * t);
  // The usual division by sin(angle) is left out because Mix normalizes.
  return Mix(a, std::sin(angle * (1 - t)), b, Dot(a, b) < 0 ? -toB : toB);
}

float Angle(Quat a, Quat b) {
  float cosine = std::abs(Dot(a, b));
  // The cosine belongs to half the angle, hence the 2. Its absolute value makes q and -q equal.
  return cosine > 0.999999f ? 0 : 2 * std::acos(cosine) * RadiansToDegrees;
}

Mat4 Mat4::Place(Vec3 position, Quat rotation, Vec3 scale) {
  Mat4 result;
  // Each column is where an axis lands, so points are scaled first, then turned, then moved. The
  // last row stays as in the identity.
  Vec3 columns[] = {rotation * Right * scale.x, rotation * Up * scale.y, rotation * Forward * scale.z, position};
  for (int column = 0; column < 4; ++column) {
    result.m[0][column] = columns[column].x;
    result.m[1][column] = columns[column].y;
    result.m[2][column] = columns[column].z;
  }
  return result;
}

Vec3 Mat4::Point(Vec3 p) const {
  auto row = [&](int i) { return m[i][0] * p.x + m[i][1] * p.y + m[i][2] * p.z + m[i][3]; };
  float w = row(3);
  Vec3 result{row(0), row(1), row(2)};
  // An affine matrix gives 1 and needs no division; with 0 the point would be infinitely far, and
  // it is returned undivided.
  return w == 1 || w == 0 ? result : result / w;
}

Vec3 Mat4::Direction(Vec3 d) const {
  auto row = [&](int i) { return m[i][0] * d.x + m[i][1] * d.y + m[i][2] * d.z; };
  return {row(0), row(1), row(2)};
}

Mat4 operator*(const Mat4& a, const Mat4& b) {
  Mat4 result;
  for (int row = 0; row < 4; ++row)
    for (int column = 0; column < 4; ++column) {
      float sum = 0;
      for (int i = 0; i < 4; ++i) sum += a.m[row][i] * b.m[i][column];
      result.m[row][column] = sum;
    }
  return result;
}

Mat4 Mat4::Inverse() const {
  // Gauss-Jordan elimination with the largest pivot.
  double rows[4][8];
  // The left half is the matrix and the right half the identity. The steps that turn the left into
  // the identity turn the right into the inverse.
  for (int i = 0; i < 4; ++i)
    for (int j = 0; j < 8; ++j) rows[i][j] = j < 4 ? m[i][j] : j - 4 == i;
  for (int column = 0; column < 4; ++column) {
    int pivot = column;
    for (int i = column + 1; i < 4; ++i)
      if (std::abs(rows[i][column]) > std::abs(rows[pivot][column])) pivot = i;
    if (std::abs(rows[pivot][column]) < 1e-30) return {};
    std::swap(rows[pivot], rows[column]);
    double scale = rows[column][column];
    for (double& value : rows[column]) value /= scale;
    for (int i = 0; i < 4; ++i) {
      // The pivot row is spared, or it would subtract itself away.
      double factor = i == column ? 0 : rows[i][column];
      for (int j = 0; j < 8; ++j) rows[i][j] -= factor * rows[column][j];
    }
  }
  Mat4 result;
  for (int i = 0; i < 4; ++i)
    for (int j = 0; j < 4; ++j) result.m[i][j] = static_cast<float>(rows[i][j + 4]);
  return result;
}

// Both corners are worked out before center and extents change, since Min and Max read them. Spans
// -1 to 1 and 2 to 4 give center 1.5, extents 2.5. Default bounds count as a point at the origin.
void Bounds::Include(const Bounds& other) {
  Vec3 low{std::min(Min().x, other.Min().x), std::min(Min().y, other.Min().y), std::min(Min().z, other.Min().z)};
  Vec3 high{std::max(Max().x, other.Max().x), std::max(Max().y, other.Max().y), std::max(Max().z, other.Max().z)};
  center = (low + high) * 0.5f;
  extents = (high - low) * 0.5f;
}

Color Color::FromHsv(float hue, float saturation, float value) {
  // Hue wraps around: 1.25 and 0.25 are the same, and -0.25 is 0.75.
  float sector = (hue - std::floor(hue)) * 6;
  float chroma = value * saturation;
  auto channel = [&](float offset) {
    float k = std::fmod(offset + sector, 6.0f);
    // For hue 1/3 the sector is 2: k is 1 for red, 5 for green and 3 for blue, so green keeps the
    // full value and the others lose the chroma.
    return value - chroma * std::clamp(std::min(k, 4 - k), 0.0f, 1.0f);
  };
  return {channel(5), channel(3), channel(1), 1};
}

void Color::ToHsv(float& hue, float& saturation, float& value) const {
  value = std::max({r, g, b});
  float chroma = value - std::min({r, g, b});
  saturation = value > 0 ? chroma / value : 0;
  if (chroma <= 0) {
    hue = 0;
    return;
  }
  // Counted in sixths of the circle from the strongest channel. For (1, 0, 0.5) it is -0.5, then
  // -0.083, and the wrap below makes it 0.917.
  hue = value == r ? (g - b) / chroma : value == g ? 2 + (b - r) / chroma : 4 + (r - g) / chroma;
  hue /= 6;
  if (hue < 0) hue += 1;
}

Color32 Color32::From(Color color) {
  auto byte = [](float channel) {
    // NaN would pass through the clamp and has no integer value, so it becomes 0 first.
    return static_cast<uint8_t>(std::nearbyint(std::clamp(std::isnan(channel) ? 0 : channel, 0.0f, 1.0f) * 255));
  };
  return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

namespace {
template <class... Number>
std::ostream& Write(std::ostream& out, Number... numbers) {
  // The exchange hands out the bracket once and the comma from then on.
  const char* before = "(";
  ((out << std::exchange(before, ", ") << ToText(numbers)), ...);
  return out << ")";
}
}  // namespace

std::ostream& operator<<(std::ostream& out, Vec2 v) { return Write(out, v.x, v.y); }
std::ostream& operator<<(std::ostream& out, Vec3 v) { return Write(out, v.x, v.y, v.z); }
std::ostream& operator<<(std::ostream& out, Quat q) { return Write(out, q.x, q.y, q.z, q.w); }
std::ostream& operator<<(std::ostream& out, Rect rect) { return Write(out, rect.x, rect.y, rect.width, rect.height); }
std::ostream& operator<<(std::ostream& out, Color color) { return Write(out, color.r, color.g, color.b, color.a); }
std::ostream& operator<<(std::ostream& out, Color32 color) { return Write(out, color.r, color.g, color.b, color.a); }
