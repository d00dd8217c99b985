#pragma once
#include <cstdint>

#include "engine/math.hpp"

// The small arithmetic that the whole game shares. Lengths, dot products and normalising are in engine/math.hpp.
namespace Calc {
// Chance
float GetFRandom();                      // 0 to 1, both included
float GetFRandom(float min, float max);  // both included
int GetIRandom();                        // 0 to 8388607
int GetIRandom(int min, int max);        // both included, in any order

// Reads the next field of packed bits, the lowest ones first. `sum` counts the bits read so far:
//   int sum = 0; auto kind = GetBitSumMask(word, 4, sum), level = GetBitSumMask(word, 8, sum);
uint64_t GetBitSumMask(uint64_t num, int bit, int& sum);

// Rounds halves away from zero, to that many decimal places; -2 rounds to hundreds.
double ToHalfAdjust(double src, int digit);
float ToHalfAdjust(float src, int digit);

// What is left after taking away whole multiples of max, from 0 up to max.
float Surplus(float sur, float max);

// 0 when the denominator is 0. RatioLimit keeps within 0 to 1.
float Ratio(float molecules, float denominator);
double Ratio(double molecules, double denominator);
float RatioLimit(float molecules, float denominator);
double RatioLimit(double molecules, double denominator);

double Transit(double ratio, double from, double to);  // from one value to another and beyond both ends

// Angles in degrees, counted counter-clockwise; the forms ending in R in radians.
float VectorToAngle(Vec2 vector);                 // from the x axis
float VectorToAngle(Vec2 vector1, Vec2 vector2);  // the turn from the first to the second, -180 to 180
float VectorToAngleR(Vec2 vector);
float VectorToAngleR(Vec2 vector1, Vec2 vector2);
float DiffAngle(float mine, float target);  // the shorter turn from the first to the second, -180 to 180
float Cross(Vec2 vector1, Vec2 vector2);

float AccelerationDistanceT(float velocity0, float acceleration, float second);  // gone in that time
}  // namespace Calc
