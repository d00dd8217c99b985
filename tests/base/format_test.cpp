/*
 * Checks how single values follow their patterns and how Format() puts them into the places of a
 * text. Patterns may come from outside, so senseless or huge ones must neither fail nor produce
 * endless output.
 */
#include "base/format.hpp"

#include <gtest/gtest.h>

TEST(Format, WritesOneValueByItsPattern) {
  struct {
    FormatArgument value;
    const char* pattern;
    const char* expected;
  } const cases[] = {
      {1234567, "N0", "1,234,567"},
      {-123456, "#,0", "-123,456"},
      {123, "N0", "123"},
      {1234567.5, "N0", "1,234,568"},
      {7, "D3", "007"},
      {-7, "000", "-007"},
      {12345, "D3", "12345"},
      {7, "0.0", "7.0"},
      {3.14159f, "F2", "3.14"},
      {-0.04, "0.0", "0.0"},
      {9.96, "00.0", "10.0"},
      {255, "X4", "00FF"},
      {-1, "x2", "ffffffff"},
      {uint64_t{18446744073709551615u}, "", "18446744073709551615"},
      {0.1f, "", "0.1"},
      {"text", "N0", "text"},
      {DateTime::FromCalendar(2024, 2, 9, 5, 4, 3), "M/d HH:mm", "2/9 05:04"},
  };
  // Rounding may add a digit (9.96 becomes 10.0) or remove the sign (-0.04 becomes 0.0). Negative
  // numbers in hex show all 32 bits.
  for (auto& each : cases) EXPECT_EQ(FormatValue(each.value, each.pattern), each.expected) << each.pattern;
}

TEST(Format, FillsThePlacesOfAText) {
  EXPECT_EQ(Format("{1}: {0:N0} / {0,6}|{0,-6}|", 1234, "score"), "score: 1,234 /   1234|1234  |");
  // The width counts characters, not bytes, so two characters get one space.
  EXPECT_EQ(Format("{0,3}|", "日本"), " 日本|");
}

TEST(Format, LeavesPlacesThatMakeNoSense) {
  // The last one cannot be negated within an int.
  for (auto* text : {"{1}", "{}", "{x}", "{0", "0}", "{-1}", "{0,}", "{0,2000}", "{0,-2147483648}"})
    EXPECT_EQ(Format(text, 5), text);
  EXPECT_EQ(Format("{a {0} b}", 5), "{a 5 b}");
}

TEST(Format, TextsFromOutsideCannotAskForAnyLength) {
  EXPECT_LT(Format("{0:D2000000000}{0:F2000000000}{0:N999}", -1.5).size(), 1000u);
  EXPECT_LT(Format("{0:0." + std::string(1000, '0') + "}", -std::numeric_limits<double>::max()).size(), 1000u);
}
