/*
 * Converts between numbers and text with from_chars and to_chars, which ignore the locale, so the
 * decimal sign is a point everywhere.
 */
#include "base/number.hpp"

#include <charconv>

#include "base/text.hpp"

template <class T>
std::optional<T> TryParse(std::string_view text) {
  std::string trimmed = Trim(text);
  std::string_view digits = trimmed;
  if (digits.starts_with('+')) {
    digits.remove_prefix(1);
    // from_chars reads a minus itself but no plus; without this check +-5 would pass as -5.
    if (digits.starts_with('-')) return std::nullopt;
  }
  T value{};
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
  // The whole text must be used up: 12a is refused, as are an empty text and 300 for a uint8_t.
  if (error != std::errc() || end != digits.data() + digits.size()) return std::nullopt;
  return value;
}
// The template's body stands only here, so a type missing from this list fails to link elsewhere.
template std::optional<int8_t> TryParse(std::string_view);
template std::optional<uint8_t> TryParse(std::string_view);
template std::optional<int16_t> TryParse(std::string_view);
template std::optional<uint16_t> TryParse(std::string_view);
template std::optional<int32_t> TryParse(std::string_view);
template std::optional<uint32_t> TryParse(std::string_view);
template std::optional<int64_t> TryParse(std::string_view);
template std::optional<uint64_t> TryParse(std::string_view);
template std::optional<float> TryParse(std::string_view);
template std::optional<double> TryParse(std::string_view);

namespace {
template <class T>
std::string Shortest(T value) {
  char digits[400];  // the largest double has 309 of them
  // Without a precision this writes the fewest digits that read back as the same value, and no
  // exponent: 0.1f gives 0.1.
  auto end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed).ptr;
  return std::string(digits, end);
}
}  // namespace

std::string ToText(float value) { return Shortest(value); }
std::string ToText(double value) { return Shortest(value); }
