/*
 * Checks the arithmetic helpers at the places where a plain formula goes astray: swapped bounds,
 * halves, negative remainders, division by zero and angles across 180 degrees.
 */
#include "definitions/calc.hpp"

#include <gtest/gtest.h>

#include "engine/random.hpp"

TEST(Calc, DrawsWithinItsBounds) {
  Random::Seed(1);
  // Both bounds can be drawn and may come in either order, so 5, 3 means 3 to 5.
  bool isDrawn[6] = {};
  for (int i = 0; i < 200; ++i) isDrawn[Calc::GetIRandom(5, 3)] = true;
  EXPECT_TRUE(isDrawn[3] && isDrawn[4] && isDrawn[5]);
  EXPECT_EQ(Calc::GetIRandom(7, 7), 7);
  // This range holds 2^32 values, one more than 32 bits can count to.
  EXPECT_GE(Calc::GetIRandom(INT32_MIN, INT32_MAX), INT32_MIN);
}

TEST(Calc, ReadsPackedBits) {
  // The sum is the offset of the next bits; each call moves it on by the bits it read.
  int sum = 0;
  EXPECT_EQ(Calc::GetBitSumMask(0x1234, 8, sum), 0x34u);
  EXPECT_EQ(Calc::GetBitSumMask(0x1234, 8, sum), 0x12u);
  EXPECT_EQ(sum, 16);
  sum = 63;
  EXPECT_EQ(Calc::GetBitSumMask(uint64_t{1} << 63, 1, sum), 1u);
}

TEST(Calc, RoundsHalvesAwayFromZero) {
  struct {
    double src;
    int digit;
    double result;
  } cases[] = {{2.345, 2, 2.35}, {-2.345, 2, -2.35}, {0.5, 0, 1}, {-0.5, 0, -1}, {1234, -2, 1200}, {2.5, 0, 3}};
  for (auto& c : cases) EXPECT_EQ(Calc::ToHalfAdjust(c.src, c.digit), c.result) << c.src;
  EXPECT_EQ(Calc::ToHalfAdjust(1.005f, 2), 1.0f) << "the float is a little less than 1.005";
}

// A plain fmod would keep the sign and give -30.
TEST(Calc, TakesWholeMultiplesAway) { EXPECT_EQ(Calc::Surplus(-30.0f, 360.0f), 330); }

TEST(Calc, DividesByZero) {
  EXPECT_EQ(Calc::Ratio(1.0, 0.0), 0);
  EXPECT_EQ(Calc::Ratio(0.0f, 0.0f), 0);
  EXPECT_EQ(Calc::RatioLimit(3.0f, 2.0f), 1);
  EXPECT_EQ(Calc::RatioLimit(-1.0, 2.0), 0);
}

TEST(Calc, Interpolates) {
  // The ratio is not limited to 1.
  EXPECT_EQ(Calc::Transit(2, 0, 10), 20);
  EXPECT_EQ(Calc::Transit(1, 1e17, 0.7), 0.7);  // from + ratio * (to - from) would give 0
}

TEST(Calc, MeasuresAngles) {
  EXPECT_EQ(Calc::VectorToAngle(Vec2{1, 0}, Vec2{0, 1}), 90);
  EXPECT_EQ(Calc::VectorToAngle(Vec2{0, 1}, Vec2{1, 0}), -90);
  // The short way across 180 counts, not the difference of -340.
  EXPECT_EQ(Calc::DiffAngle(170, -170), 20);
  EXPECT_EQ(Calc::DiffAngle(-170, 170), -20);
  EXPECT_EQ(Calc::DiffAngle(0, 180), 180);
}

// 2 * 4 + 3 * 4 * 4 / 2 = 32.
TEST(Calc, Accelerates) { EXPECT_EQ(Calc::AccelerationDistanceT(2, 3, 4), 32); }
