/*
 * Moves a value along the curve of constant acceleration, where the way covered grows with half
 * the square of the time. The Lerp functions turn a time into a share of the whole way; the
 * GetCurrentTime functions go back from a value to its time by the square root.
 */
#include "definitions/accelerator_lerp.hpp"

#include <algorithm>
#include <cmath>

#include "definitions/calc.hpp"

namespace Typedefine::AcceleratorLerp {
namespace {
double TimeToAccelerate(double time) { return time * 0.5 * time; }
double AccelerateToTime(double accelerate) { return std::sqrt(2 * accelerate); }
double Progress(double from, double to, double value) {
  return from > to ? (from - to - (value - to)) / (from - to) : (value - from) / (to - from);
}
}  // namespace

double AccelerateLerp(double from, double to, double currentTime, double endTime) {
  // Keeps the division below from having a zero divisor.
  if (endTime <= 0) endTime = 1;
  // At 1 of 2 seconds this is 0.5 / 2, a quarter of the way at half the time.
  double ratio = TimeToAccelerate(std::min(currentTime, endTime)) / TimeToAccelerate(endTime);
  return Calc::Transit(ratio, from, to);
}

double DeaccelerateLerp(double from, double to, double currentTime, double endTime) {
  if (endTime <= 0) endTime = 1;
  // The same curve run backwards from the end: 1 of 2 seconds gives 1 - 0.5 / 2 = 0.75. Without
  // the min, the square of a negative remaining time would make the value turn back after the end.
  double ratio = 1 - TimeToAccelerate(endTime - std::min(currentTime, endTime)) / TimeToAccelerate(endTime);
  return Calc::Transit(ratio, from, to);
}

double GetAccelerateCurrentTime(double from, double to, double currentValue, double endTime) {
  // From 0 to 10 within 2, the value 2.5 gives 0.25 * 2 = 0.5, and the root of 2 * 0.5 is the time
  // 1.
  return AccelerateToTime(Progress(from, to, currentValue) * TimeToAccelerate(endTime));
}

double GetDeaccelerateCurrentTime(double from, double to, double currentValue, double endTime) {
  // The root yields the time still left, so it is taken from the end: with the same range, 7.5
  // gives 2 - 1 = 1.
  return endTime - AccelerateToTime(TimeToAccelerate(endTime) * (1 - Progress(from, to, currentValue)));
}
}  // namespace Typedefine::AcceleratorLerp
