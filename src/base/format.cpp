/*
 * Fills numbered places in a text with values, each written by its own pattern. Format cuts a
 * place into index, width and pattern and asks FormatArgument::ToText for the value. That sends
 * dates to DateTime and builds numbers as plain digits first, which are then padded or grouped.
 * Arguments hold views of strings, so those must outlive the call.
 */
#include "base/format.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "base/number.hpp"
#include "base/text.hpp"

namespace {
constexpr int MaxDigits = 99, MaxWidth = 1000;  // patterns may come from outside

std::string Grouped(std::string digits) {
  std::size_t first = digits.starts_with('-') ? 1 : 0;
  std::size_t end = std::min(digits.find('.'), digits.size());
  // Works from the right so that the places still to come stay true: 1234567 becomes 1234,567 and
  // then 1,234,567. The bound keeps a comma from following the sign, as in -123.
  for (std::size_t place = end; place > first + 3; place -= 3) digits.insert(place - 3, ",");
  return digits;
}

// Zeros go after the sign, and only digits before the point count: -7 with count 3 gives -007.
std::string Padded(std::string digits, std::size_t count) {
  std::size_t first = digits.starts_with('-') ? 1 : 0;
  std::size_t size = std::min(digits.find('.'), digits.size()) - first;
  if (size < count) digits.insert(first, count - size, '0');
  return digits;
}

std::string Fixed(double value, int decimals) {
  char digits[310 + MaxDigits + 2];  // the largest number has 309 of them before the point
  auto end = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed, decimals).ptr;
  std::string_view text(digits, end);
  // A value that rounds to zero loses its minus: -0.04 with one decimal is 0.0.
  bool isZero = text.find_first_not_of("-0.") == text.npos;
  return std::string(text.substr(isZero && text.starts_with('-') ? 1 : 0));
}

std::string Hexadecimal(uint64_t value, char letter) {
  char digits[16];
  std::string text(digits, std::to_chars(digits, digits + sizeof digits, value, 16).ptr);
  return letter == 'X' ? Upper(text) : text;
}

// "0000", "0.0", "#,0": the digits that must be there, before and after the point.
bool IsPicture(std::string_view pattern) {
  return !pattern.empty() && pattern.find_first_not_of("0#,.") == pattern.npos;
}
}  // namespace

std::string FormatArgument::ToText(std::string_view pattern) const {
  if (auto* text = std::get_if<std::string_view>(&value_)) return std::string(*text);
  if (auto* date = std::get_if<DateTime>(&value_)) return pattern.empty() ? date->ToText() : date->ToText(pattern);

  auto* integer = std::get_if<int64_t>(&value_);
  auto* single = std::get_if<float>(&value_);
  double real = integer ? 0 : single ? *single : std::get<double>(value_);
  // An unsigned value above the int64_t range is held as a negative one; the cast gives it back.
  std::string whole = !integer    ? ""
                      : isSigned_ ? std::to_string(*integer)
                                  : std::to_string(static_cast<uint64_t>(*integer));
  // Integers do not pass through a double here, which would lose digits beyond 2^53.
  auto fixed = [&](int decimals) {
    if (!integer) return Fixed(real, decimals);
    return decimals == 0 ? whole : whole + "." + std::string(decimals, '0');
  };

  if (pattern.empty()) return integer ? whole : single ? ::ToText(*single) : ::ToText(real);
  if (IsPicture(pattern)) {
    std::size_t point = std::min(pattern.find('.'), pattern.size());
    // The limit keeps Fixed within its buffer. "#,0" asks for one digit, no decimals and, by its
    // comma, groups.
    auto decimals = std::min<int>(std::count(pattern.begin() + point, pattern.end(), '0'), MaxDigits);
    auto digits = std::count(pattern.begin(), pattern.begin() + point, '0');
    std::string text = Padded(fixed(decimals), digits);
    return Contains(pattern, ",") ? Grouped(text) : text;
  }
  int count = std::clamp(TryParse<int>(pattern.substr(1)).value_or(0), 0, MaxDigits);
  switch (pattern.front()) {
    case 'N': return Grouped(fixed(count));
    case 'F': return fixed(count);
    case 'D': return Padded(integer ? whole : fixed(0), count);
    case 'X':
    case 'x': {
      uint64_t bits = static_cast<uint64_t>(integer ? *integer : To<int64_t>(real));
      // Keeps the bits of the original type: -1 as a 4-byte int is FFFFFFFF, not sixteen Fs. Eight
      // bytes are left out, since shifting by 64 is undefined.
      if (bytes_ < 8) bits &= (uint64_t{1} << (8 * bytes_)) - 1;
      return Padded(Hexadecimal(bits, pattern.front()), count);
    }
    default: return integer ? whole : fixed(0);
  }
}

std::string Format(std::string_view text, std::initializer_list<FormatArgument> arguments) {
  std::string result;
  while (!text.empty()) {
    std::size_t open = std::min(text.find('{'), text.size());
    result += text.substr(0, open);
    text.remove_prefix(open);
    std::size_t close = text.find('}');
    if (text.empty() || close == text.npos) break;

    std::string_view place = text.substr(1, close - 1);
    std::string_view pattern;
    // The colon is sought first, so that the comma in {0:#,0} belongs to the pattern and is not
    // read as a width.
    if (auto colon = place.find(':'); colon != place.npos) {
      pattern = place.substr(colon + 1);
      place = place.substr(0, colon);
    }
    std::optional<int> width = 0;
    if (auto comma = place.find(','); comma != place.npos) {
      width = TryParse<int>(place.substr(comma + 1));
      place = place.substr(0, comma);
    }
    auto index = TryParse<unsigned>(place);
    if (!index || *index >= arguments.size() || !width || *width < -MaxWidth || *width > MaxWidth) {
      // Only the brace is copied and the search goes on right behind it, so {{0}} with 5 gives
      // {5}.
      result += text.front();
      text.remove_prefix(1);
      continue;
    }
    std::string value = arguments.begin()[*index].ToText(pattern);
    int missing = std::abs(*width) - Length(value);
    if (missing > 0) value.insert(*width > 0 ? 0 : value.size(), missing, ' ');
    result += value;
    text.remove_prefix(close + 1);
  }
  return result + std::string(text);
}
