#pragma once
#include <string_view>

namespace Definition::ChipLab {
// Keys of what the lab's guide says.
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
}  // namespace Definition::ChipLab
