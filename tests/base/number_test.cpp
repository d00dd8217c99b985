/*
 * Checks conversion between number types, from text and to text. To() always yields a value and
 * clamps it to the range, while TryParse() returns nothing unless the whole text is a number that
 * fits.
 */
#include "base/number.hpp"

#include <gtest/gtest.h>

TEST(Number, ConvertsTowardZeroWithinRange) {
  constexpr double infinity = std::numeric_limits<double>::infinity();
  constexpr int min = std::numeric_limits<int>::min(), max = std::numeric_limits<int>::max();
  // Finite values beyond the range stop at the nearer end, but infinity of either sign gives the
  // minimum and NaN gives 0.
  const std::pair<double, int> cases[] = {{2.9, 2},        {-2.9, -2},       {3e9, max}, {-3e9, min},        {NAN, 0},
                                          {infinity, min}, {-infinity, min}, {max, max}, {2147483648.0, max}};
  for (auto [real, expected] : cases) EXPECT_EQ(To<int>(real), expected) << real;
  EXPECT_EQ(To<uint8_t>(-1), 0);
  EXPECT_EQ(To<uint8_t>(255.9), 255);
  // 1e19 is too large for int64_t, yet fits into uint64_t.
  EXPECT_EQ(To<int64_t>(1e19), std::numeric_limits<int64_t>::max());
  EXPECT_EQ(To<uint64_t>(1e19), 10'000'000'000'000'000'000u);
}

TEST(Number, ReadsWholeTextsOnly) {
  // Blanks around the number, also the ideographic space, and one plus sign are allowed.
  const std::pair<const char*, std::optional<int>> cases[] = {
      {"12", 12},         {" \u3000+12\n", 12}, {"-12", -12}, {"2147483647", 2147483647},
      {"2147483648", {}}, {"+-1", {}},          {"", {}},     {"1 2", {}},
      {"12a", {}},        {"1.0", {}},          {"0x1", {}}};
  for (auto& [text, expected] : cases) EXPECT_EQ(TryParse<int>(text), expected) << text;
  EXPECT_EQ(TryParse<uint8_t>("256"), std::nullopt);
  EXPECT_EQ(TryParse<uint8_t>("-1"), std::nullopt);
  EXPECT_EQ(TryParse<float>("-0.5"), -0.5f);
  // Too large for a float: refused instead of becoming infinity.
  EXPECT_EQ(TryParse<float>("1e99"), std::nullopt);
}

TEST(Number, WritesTheShortestDecimalThatReadsBack) {
  const std::pair<float, const char*> cases[] = {{12, "12"},    {12.5f, "12.5"},    {100000, "100000"},
                                                 {0.1f, "0.1"}, {1e-5f, "0.00001"}, {-0.25f, "-0.25"}};
  for (auto [value, expected] : cases) EXPECT_EQ(ToText(value), expected);
  // Above 2^24 floats are two apart, so this is really 16777218.
  EXPECT_EQ(TryParse<float>(ToText(16777217.5f)), 16777217.5f);
  EXPECT_EQ(TryParse<double>(ToText(std::numeric_limits<double>::max())), std::numeric_limits<double>::max());
}
