#pragma once
#include <cmath>
#include <concepts>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

// Converts toward zero. NaN gives 0, an infinity the smallest value, a finite value out of range the nearest one.
template <std::integral I>
I To(double value) {
  using Limits = std::numeric_limits<I>;
  if (std::isnan(value)) return 0;
  if (std::isinf(value)) return Limits::min();
  if (value >= std::ldexp(1.0, Limits::digits)) return Limits::max();
  return value <= static_cast<double>(Limits::min()) ? Limits::min() : static_cast<I>(value);
}

// The number that the whole text spells, white space around it aside; none for anything else and for a number that T
// cannot hold. Defined for the integer types, float and double.
template <class T>
std::optional<T> TryParse(std::string_view text);

// The shortest decimal text that reads back as the same number, never with an exponent: 12, 12.5, 100000.
std::string ToText(float value);
std::string ToText(double value);
template <std::integral I>
std::string ToText(I value) {
  return std::to_string(value);
}
std::string ToText(bool) = delete;  // a 0 or a 1 is hardly what was meant
inline const char* LowerTrueFalse(bool value) { return value ? "true" : "false"; }
