#pragma once
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

#include "base/date_time.hpp"

// One value to be put into a text.
class FormatArgument {
 public:
  template <std::integral I>
  requires(!std::same_as<I, bool>) FormatArgument(I value)
      : value_(static_cast<int64_t>(value)), bytes_(sizeof(I)), isSigned_(std::is_signed_v<I>) {}
  FormatArgument(float value) : value_(value) {}
  FormatArgument(double value) : value_(value) {}
  FormatArgument(std::string_view value) : value_(value) {}
  FormatArgument(const std::string& value) : value_(std::string_view(value)) {}
  FormatArgument(const char* value) : value_(std::string_view(value ? value : "")) {}
  FormatArgument(DateTime value) : value_(value) {}

  std::string ToText(std::string_view pattern) const;

 private:
  std::variant<int64_t, float, double, std::string_view, DateTime> value_;
  int bytes_ = 8;
  bool isSigned_ = true;
};

// Fills the places {index[,width][:pattern]} of a text, which may come from the content at run time. The patterns:
//   N0 and #,0     1,234,567             D3, 000        012 (at least that many digits)
//   F1, 0.0        fixed decimals        X2, x4         hexadecimal
//   yyyy MM dd HH mm ss M d H m          parts of a date, everything else stands for itself
// A positive width aligns to the right, a negative one to the left. A place that makes no sense stays as it is.
std::string Format(std::string_view text, std::initializer_list<FormatArgument> arguments);
template <class... Args>
std::string Format(std::string_view text, const Args&... arguments) {
  return Format(text, {FormatArgument(arguments)...});
}

// One value by a pattern alone: FormatValue(7, "00") is "07".
inline std::string FormatValue(FormatArgument value, std::string_view pattern) { return value.ToText(pattern); }
