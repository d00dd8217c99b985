#pragma once
#include <cstdint>
#include <string_view>

// A number for a name, the same on every machine: what stands in for pictures takes its colours from it.
constexpr uint32_t NameHash(std::string_view name) {
  uint32_t hash = 2166136261;
  for (const char letter : name) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619;
  return hash ^ hash >> 15;
}
