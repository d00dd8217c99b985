/*
 * Arithmetic that keeps no state of its own: chance comes from the engine's generator, and the bit
 * reader moves a counter that the caller holds. Many forms rest on others, as float rounding does
 * on double, limited ratios on Ratio, degrees on radians and DiffAngle on Surplus. A change to one
 * of these therefore reaches those built on it.
 */
#include "definitions/calc.hpp"

#include <algorithm>
#include <cmath>

#include "base/number.hpp"
#include "engine/random.hpp"

namespace Calc {
float GetFRandom() { return Random::Value(); }
float GetFRandom(float min, float max) { return Random::Range(min, max); }
int GetIRandom() { return To<int>(Random::Value() * 8388607.0f); }
int GetIRandom(int min, int max) {
  // The 64-bit ends keep the span from overflowing. Equal ends give a span of 1, so the remainder
  // never divides by 0; 6 and 1 give 1 to 6.
  int64_t low = std::min(min, max), high = std::max(min, max);
  return static_cast<int>(low + GetIRandom() % (high - low + 1));
}

uint64_t GetBitSumMask(uint64_t num, int bit, int& sum) {
  int shift = sum;
  sum += bit;
  // From 0xAB5, reading 4 bits gives 5, then reading 8 gives 0xAB and leaves sum at 12. The masks
  // with 63 keep both shifts within the word.
  return num >> (shift & 63) & ((uint64_t{1} << (bit & 63)) - 1);
}

double ToHalfAdjust(double src, int digit) {
  double power = std::pow(10.0, digit);
  // The two branches mirror each other: to one place, 0.25 gives 0.3 and -0.25 gives -0.3.
  return src > 0 ? std::floor(power * src + 0.5) / power : std::ceil(power * src - 0.5) / power;
}
// The cast picks the double form; without it this would call itself.
float ToHalfAdjust(float src, int digit) { return static_cast<float>(ToHalfAdjust(static_cast<double>(src), digit)); }

// Rounding down, not towards zero, brings negatives into range: -30 with a max of 360 gives 330. A
// max of 0 gives no number.
float Surplus(float sur, float max) { return sur - std::floor(sur / max) * max; }

namespace {
template <class Real>
Real FiniteOrZero(Real value) {
  return std::isfinite(value) ? value : 0;
}
}  // namespace
float Ratio(float molecules, float denominator) { return FiniteOrZero(molecules / denominator); }
double Ratio(double molecules, double denominator) { return FiniteOrZero(molecules / denominator); }
// Ratio has already turned 0 / 0 into 0; clamp alone would let a NaN through.
float RatioLimit(float molecules, float denominator) { return std::clamp(Ratio(molecules, denominator), 0.0f, 1.0f); }
double RatioLimit(double molecules, double denominator) { return std::clamp(Ratio(molecules, denominator), 0.0, 1.0); }

double Transit(double ratio, double from, double to) { return (1 - ratio) * from + ratio * to; }

// The angles are found in double precision and turned into degrees in single precision.
float VectorToAngleR(Vec2 vector) { return static_cast<float>(std::atan2(double{vector.y}, double{vector.x})); }
float VectorToAngleR(Vec2 vector1, Vec2 vector2) {
  // Both products carry the same lengths, which cancel out in the angle, so the vectors needn't be
  // normalised.
  return VectorToAngleR({Dot(vector1, vector2), Cross(vector1, vector2)});
}
float VectorToAngle(Vec2 vector) { return VectorToAngleR(vector) * RadiansToDegrees; }
float VectorToAngle(Vec2 vector1, Vec2 vector2) { return VectorToAngleR(vector1, vector2) * RadiansToDegrees; }

float DiffAngle(float mine, float target) {
  // From 350 to 10 the turn is 20; from 10 to 350 it is 340, which becomes -20. A half turn stays
  // 180.
  float turn = Surplus(target - mine, 360.0f);
  return turn > 180 ? turn - 360 : turn;
}

float Cross(Vec2 vector1, Vec2 vector2) { return vector1.x * vector2.y - vector1.y * vector2.x; }

float AccelerationDistanceT(float velocity0, float acceleration, float second) {
  return velocity0 * second + acceleration * 0.5f * second * second;
}
}  // namespace Calc
