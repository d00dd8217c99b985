/*
 * Walks a table of names from the front in both directions, with plain numbers as the fallback, so
 * a nameless value survives being written and read back.
 */
#include "base/enum_text.hpp"

#include "base/number.hpp"

std::string EnumToText(std::span<const EnumName> names, long long value) {
  for (auto& name : names)
    if (name.value == value) return std::string(name.name);
  return std::to_string(value);
}

std::optional<long long> EnumFromText(std::span<const EnumName> names, std::string_view text) {
  for (auto& name : names)
    if (name.name == text) return name.value;
  return TryParse<int64_t>(text);
}
