/*
 * States of a chip in the dictionary, numbers for grinding chips, and the message keys of the
 * laboratory's guide.
 */
#pragma once
#include <string_view>

namespace Definition {
enum class ChipDictionaryState { NonDiscover, Discover, Miravel, ViewInfo };

// Used as numbers, not as a list of cases: three names share the value 5, so they can't be
// separate cases of one switch.
enum class GrindChip {
  None = -1,
  MaterialNone,
  MaterialMax = 5,
  MaterialSelectAbilityLevel = 5,
  RecommendedLevelLimit = 5
};
}  // namespace Definition

// What the guide of the laboratory says.
namespace Definition::ChipLab {
// A key's place doesn't follow the number in its name: labo_guide_14 is at 5 and labo_guide_15 at
// 8.
inline constexpr std::string_view MessageIDs[] = {"",
                                                  "labo_guide_01",
                                                  "labo_guide_02",
                                                  "labo_guide_03",
                                                  "labo_guide_04",
                                                  "labo_guide_14",
                                                  "labo_menu_01",
                                                  "labo_menu_02",
                                                  "labo_guide_15",
                                                  "labo_guide_16",
                                                  "labo_guide_17"};
}
