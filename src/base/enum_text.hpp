#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "base/for_each.hpp"

// Names of the few enumerations whose members appear as texts: in scene and object names, save files, messages.
// One line beside the enumeration, in its namespace, names the members:
//   enum class Soil : int { Sand, Clay };
//   ENUM_TEXT(Soil, Sand, Clay)
// Then ToText(Soil::Clay) is "Clay" and FromText<Soil>("Clay") the member. Of equal values the first name is written;
// a value without a name is written as its number.
struct EnumName {
  std::string_view name;
  long long value;
};

std::string EnumToText(std::span<const EnumName> names, long long value);
std::optional<long long> EnumFromText(std::span<const EnumName> names, std::string_view text);

template <class E>
requires requires(E value) { EnumNames(value); }
std::string ToText(E value) { return EnumToText(EnumNames(value), static_cast<long long>(value)); }
template <class E>
std::optional<E> FromText(std::string_view text) {
  auto value = EnumFromText(EnumNames(E()), text);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

#define ENUM_TEXT(E, ...)                                                        \
  inline std::span<const EnumName> EnumNames(E) {                                \
    using enum E;                                                                \
    static constexpr EnumName names[] = {FOR_EACH(ENUM_TEXT_NAME, __VA_ARGS__)}; \
    return names;                                                                \
  }                                                                              \
  constexpr std::string_view EnumTypeName(E) { return #E; }
#define ENUM_TEXT_NAME(member) {#member, static_cast<long long>(member)},
