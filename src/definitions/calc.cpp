#include "definitions/calc.hpp"

#include <algorithm>
#include <cmath>

#include "base/date_time.hpp"
#include "base/number.hpp"
#include "engine/random.hpp"

namespace Calc {
float GetFRandom() { return Random::Value(); }
float GetFRandom(float min, float max) { return Random::Range(min, max); }
int GetIRandom() { return To<int>(Random::Value() * 8388607.0f); }
int GetIRandom(int min, int max) {
  int64_t low = std::min(min, max), high = std::max(min, max);
  return static_cast<int>(low + GetIRandom() % (high - low + 1));
}
float GetDegreeRandom() { return GetFRandom(-180, 180); }

uint64_t GetUnixEpochTime() { return toUnixEpochTime(DateTime::UtcNow().ticks); }
uint64_t toUnixEpochTime(uint64_t ticks) { return (ticks - DateTime::UnixEpochTicks) / 10000; }
uint64_t UnixEpochTimeToDateTime(uint64_t milliseconds) { return milliseconds * 10000 + DateTime::UnixEpochTicks; }

uint64_t GetBitSumMask(uint64_t num, int bit, int& sum) {
  int shift = sum;
  sum += bit;
  return num >> (shift & 63) & ((uint64_t{1} << (bit & 63)) - 1);
}

double ToHalfAdjust(double src, int digit) {
  double power = std::pow(10.0, digit);
  return src > 0 ? std::floor(power * src + 0.5) / power : std::ceil(power * src - 0.5) / power;
}
float ToHalfAdjust(float src, int digit) { return static_cast<float>(ToHalfAdjust(static_cast<double>(src), digit)); }

float Surplus(float sur, float max) { return sur - std::floor(sur / max) * max; }
double Surplus(double sur, double max) { return sur - std::floor(sur / max) * max; }
int Surplus(int sur, int max) {
  if (max == 0) return sur;
  return (sur < 0 ? sur + max : sur) % max;
}

void ToXY(int num, int xMax, int& x, int& y) {
  x = xMax == 0 ? num : num % xMax;
  y = xMax == 0 ? 0 : num / xMax;
}
int ToNum(int x, int y, int xMax) { return x + y * xMax; }

namespace {
template <class Real>
Real FiniteOrZero(Real value) {
  return std::isfinite(value) ? value : 0;
}
}  // namespace
float Ratio(float molecules, float denominator) { return FiniteOrZero(molecules / denominator); }
double Ratio(double molecules, double denominator) { return FiniteOrZero(molecules / denominator); }
float RatioLimit(float molecules, float denominator) { return std::clamp(Ratio(molecules, denominator), 0.0f, 1.0f); }
double RatioLimit(double molecules, double denominator) { return std::clamp(Ratio(molecules, denominator), 0.0, 1.0); }

int Column(int number) { return static_cast<int>(std::to_string(number).size()); }

float Transit(float ratio, float from, float to) { return (1 - ratio) * from + ratio * to; }
double Transit(double ratio, double from, double to) { return (1 - ratio) * from + ratio * to; }
Vec2 Transit(float ratio, Vec2 from, Vec2 to) { return Lerp(from, to, std::clamp(ratio, 0.0f, 1.0f)); }
Vec3 Transit(float ratio, Vec3 from, Vec3 to) { return Lerp(from, to, std::clamp(ratio, 0.0f, 1.0f)); }

// The angles are found in double precision and turned into degrees in single precision.
float VectorToAngleR(Vec2 vector) { return static_cast<float>(std::atan2(double{vector.y}, double{vector.x})); }
float VectorToAngleR(Vec2 vector1, Vec2 vector2) {
  return VectorToAngleR({Dot(vector1, vector2), Cross(vector1, vector2)});
}
float VectorToAngleR(Vec3 vector1, Vec3 vector2) {
  double x1 = vector1.x, y1 = vector1.y, z1 = vector1.z, x2 = vector2.x, y2 = vector2.y, z2 = vector2.z;
  double lengths = std::sqrt((x1 * x1 + y1 * y1 + z1 * z1) * (x2 * x2 + y2 * y2 + z2 * z2));
  return static_cast<float>(std::acos((x1 * x2 + y1 * y2 + z1 * z2) / lengths));
}
float VectorToAngle(Vec2 vector) { return VectorToAngleR(vector) * RadiansToDegrees; }
float VectorToAngle(Vec2 vector1, Vec2 vector2) { return VectorToAngleR(vector1, vector2) * RadiansToDegrees; }
float VectorToAngle(Vec3 vector1, Vec3 vector2) { return VectorToAngleR(vector1, vector2) * RadiansToDegrees; }

float DiffAngle(float mine, float target) {
  float turn = Surplus(target - mine, 360.0f);
  return turn > 180 ? turn - 360 : turn;
}

Vec2 VectorRotate(Vec2 vector, float degree) { return VectorRotateR(vector, degree * DegreesToRadians); }
Vec2 VectorRotateR(Vec2 vector, float radian) {
  auto c = static_cast<float>(std::cos(double{radian})), s = static_cast<float>(std::sin(double{radian}));
  return {vector.x * c - vector.y * s, vector.x * s + vector.y * c};
}
float Cross(Vec2 vector1, Vec2 vector2) { return vector1.x * vector2.y - vector1.y * vector2.x; }

float AccelerationVelocity(float velocity0, float acceleration, float second) {
  return acceleration * second + velocity0;
}
float AccelerationDistanceT(float velocity0, float acceleration, float second) {
  return velocity0 * second + acceleration * 0.5f * second * second;
}
float AccelerationDistanceV(float velocity0, float velocity, float acceleration) {
  return (velocity * velocity - velocity0 * velocity0) / (acceleration + acceleration);
}
}  // namespace Calc
