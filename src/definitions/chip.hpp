#pragma once

namespace Definition {
enum class ChipDictionaryState { NonDiscover, Discover, Miravel, ViewInfo };

enum class GrindChip {
  None = -1,
  MaterialNone,
  MaterialMax = 5,
  MaterialSelectAbilityLevel = 5,
  RecommendedLevelLimit = 5
};
}  // namespace Definition
