#pragma once
#include <array>
#include <cstdint>

#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"

namespace GameCalc {

// Figures of a weapon by Definition::StatusType: with strikes, fire arms and techniques.
struct WeaponRange {
  std::array<int32_t, 3> Min{}, Max{};
};

// The same before grinding, and what that multiplies them by.
struct WeaponFigures {
  explicit WeaponFigures(const Parameter::Item::Weapon::Spec& spec);
  std::array<float, 3> Min, Max, GrindMin, GrindMax;
};

// Characters handle equipment that is made for higher levels worse, the less they reach its own level.
struct MasteryLevelWeapon : WeaponRange {
  // Boosted weapons and those of friends always have their full figures.
  MasteryLevelWeapon(const Parameter::Item::Weapon::BaseData& weapon, int level, bool hasFullFigures);
  int MasteryLevel;
};

struct MasteryLevelAddon {
  MasteryLevelAddon(const Parameter::Item::Addon::BaseData& unit, int level);
  int Defense = 0, Reflexes = 0, Mental = 0;
  int MasteryLevel = 0;
};

}  // namespace GameCalc
