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
float GetDegreeRandom();                 // -180 to 180

// Time: milliseconds since 1970 and DateTime ticks
uint64_t GetUnixEpochTime();
uint64_t toUnixEpochTime(uint64_t ticks);
uint64_t UnixEpochTimeToDateTime(uint64_t milliseconds);

// Reads the next field of packed bits, the lowest ones first. `sum` counts the bits read so far:
//   int sum = 0; auto kind = GetBitSumMask(word, 4, sum), level = GetBitSumMask(word, 8, sum);
uint64_t GetBitSumMask(uint64_t num, int bit, int& sum);

// Rounds halves away from zero, to that many decimal places; -2 rounds to hundreds.
double ToHalfAdjust(double src, int digit);
float ToHalfAdjust(float src, int digit);

// What is left after taking away whole multiples of max, from 0 up to max.
float Surplus(float sur, float max);
double Surplus(double sur, double max);
int Surplus(int sur, int max);  // adds max to a negative number just once: -7 of 5 is -2

// Positions in a grid of xMax columns, counted row by row.
void ToXY(int num, int xMax, int& x, int& y);
int ToNum(int x, int y, int xMax);

// 0 when the denominator is 0. RatioLimit keeps within 0 to 1.
float Ratio(float molecules, float denominator);
double Ratio(double molecules, double denominator);
float RatioLimit(float molecules, float denominator);
double RatioLimit(double molecules, double denominator);

int Column(int number);  // decimal digits of a number that is not negative

// From one value to another; numbers go beyond both ends, vectors don't.
float Transit(float ratio, float from, float to);
double Transit(double ratio, double from, double to);
Vec2 Transit(float ratio, Vec2 from, Vec2 to);
Vec3 Transit(float ratio, Vec3 from, Vec3 to);

// Angles in degrees, the forms ending in R in radians. In the plane they count counter-clockwise.
float VectorToAngle(Vec2 vector);                 // from the x axis
float VectorToAngle(Vec2 vector1, Vec2 vector2);  // the turn from the first to the second, -180 to 180
float VectorToAngle(Vec3 vector1, Vec3 vector2);  // 0 to 180
float VectorToAngleR(Vec2 vector);
float VectorToAngleR(Vec2 vector1, Vec2 vector2);
float VectorToAngleR(Vec3 vector1, Vec3 vector2);
float DiffAngle(float mine, float target);  // the shorter turn from the first to the second, -180 to 180
Vec2 VectorRotate(Vec2 vector, float degree);
Vec2 VectorRotateR(Vec2 vector, float radian);
float Cross(Vec2 vector1, Vec2 vector2);

// Uniform acceleration
float AccelerationVelocity(float velocity0, float acceleration, float second);
float AccelerationDistanceT(float velocity0, float acceleration, float second);
float AccelerationDistanceV(float velocity0, float velocity, float acceleration);  // until that velocity is reached
}  // namespace Calc
