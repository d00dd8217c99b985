#pragma once
#include <cmath>
#include <cstdint>
#include <iosfwd>

// Left-handed, y up. Yaw 0 faces +z, yaw 90 faces +x. Angles are degrees unless a name says otherwise. In products the
// right operand applies first.

inline constexpr float DegreesToRadians = 0.017453292f;
inline constexpr float RadiansToDegrees = 57.29578f;

struct Vec2 {
  float x = 0, y = 0;
  constexpr bool operator==(const Vec2&) const = default;
  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float b) { return {a.x * b, a.y * b}; }
  friend constexpr Vec2 operator/(Vec2 a, float b) { return {a.x / b, a.y / b}; }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;
  constexpr bool operator==(const Vec3&) const = default;
  constexpr Vec3 operator-() const { return {-x, -y, -z}; }
  friend constexpr Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend constexpr Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend constexpr Vec3 operator*(Vec3 a, float b) { return {a.x * b, a.y * b, a.z * b}; }
  friend constexpr Vec3 operator*(float a, Vec3 b) { return b * a; }
  friend constexpr Vec3 operator/(Vec3 a, float b) { return {a.x / b, a.y / b, a.z / b}; }
  Vec3& operator+=(Vec3 b) { return *this = *this + b; }
  Vec3& operator-=(Vec3 b) { return *this = *this - b; }
  Vec3& operator*=(float b) { return *this = *this * b; }
};

struct Vec4 {
  float x = 0, y = 0, z = 0, w = 0;
  constexpr bool operator==(const Vec4&) const = default;
};

inline constexpr Vec3 Up{0, 1, 0};
inline constexpr Vec3 Right{1, 0, 0};
inline constexpr Vec3 Forward{0, 0, 1};

constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float Magnitude(Vec2 v) { return std::sqrt(Dot(v, v)); }
inline float Magnitude(Vec3 v) { return std::sqrt(Dot(v, v)); }
inline float Distance(Vec3 a, Vec3 b) { return Magnitude(a - b); }
Vec2 Normalize(Vec2 v);  // the zero vector when the length is 0.00001 or less
Vec3 Normalize(Vec3 v);
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
Vec3 Slerp(Vec3 a, Vec3 b, float t);                      // turns the direction, interpolates the length
Vec3 RotateToward(Vec3 from, Vec3 to, float maxDegrees);  // keeps the length of from
float Angle(Vec3 a, Vec3 b);                              // 0 to 180

struct Quat {
  float x = 0, y = 0, z = 0, w = 1;
  constexpr bool operator==(const Quat&) const = default;

  static Quat Euler(Vec3 degrees);  // turns about z, then x, then y
  static Quat AngleAxis(float degrees, Vec3 axis);
  static Quat Look(Vec3 forward, Vec3 up = Up);  // no turn for a zero direction
  static Quat FromTo(Vec3 from, Vec3 to);        // the shortest arc
  Vec3 ToEuler() const;                          // each angle in [0, 360)
  Quat Inverse() const { return {-x, -y, -z, w}; }

  friend Quat operator*(Quat a, Quat b);
  friend Vec3 operator*(Quat q, Vec3 v);
};
Quat Slerp(Quat a, Quat b, float t);
Quat Lerp(Quat a, Quat b, float t);  // normalised, by the shorter way
float Angle(Quat a, Quat b);         // 0 for turns that differ by less than about a tenth of a degree

// Column vectors: Row(3) of an affine matrix is (0, 0, 0, 1) and Column(3) its position.
struct Mat4 {
  float m[4][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};  // m[row][column]
  bool operator==(const Mat4&) const = default;

  static Mat4 Place(Vec3 position, Quat rotation, Vec3 scale);
  Vec4 Row(int row) const { return {m[row][0], m[row][1], m[row][2], m[row][3]}; }
  Vec4 Column(int column) const { return {m[0][column], m[1][column], m[2][column], m[3][column]}; }
  Vec3 Point(Vec3 point) const;          // divides by w where the matrix projects
  Vec3 Direction(Vec3 direction) const;  // without the position
  Mat4 Inverse() const;                  // of a matrix that flattens space: the identity

  friend Mat4 operator*(const Mat4& a, const Mat4& b);
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  constexpr bool operator==(const Rect&) const = default;
  constexpr float XMax() const { return x + width; }
  constexpr float YMax() const { return y + height; }
  constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < XMax() && p.y >= y && p.y < YMax(); }
};

struct Bounds {
  Vec3 center, extents;  // extents are half the size
  constexpr Vec3 Min() const { return center - extents; }
  constexpr Vec3 Max() const { return center + extents; }
  void Include(const Bounds& other);
};

struct Color32;
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  constexpr bool operator==(const Color&) const = default;
  friend constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
  static Color FromHsv(float hue, float saturation, float value);  // each from 0 to 1
  void ToHsv(float& hue, float& saturation, float& value) const;
};
constexpr Color Lerp(Color a, Color b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

struct Color32 {
  uint8_t r = 255, g = 255, b = 255, a = 255;
  constexpr bool operator==(const Color32&) const = default;
  static Color32 From(Color color);  // clamped, then the nearest step
  constexpr Color ToColor() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
};

// How tests show them: (1, 0.5, 0).
std::ostream& operator<<(std::ostream& out, Vec2 v);
std::ostream& operator<<(std::ostream& out, Vec3 v);
std::ostream& operator<<(std::ostream& out, Quat q);
std::ostream& operator<<(std::ostream& out, Rect rect);
std::ostream& operator<<(std::ostream& out, Color color);
std::ostream& operator<<(std::ostream& out, Color32 color);
