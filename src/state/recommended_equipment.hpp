#pragma once
#include <set>

#include "definitions/magic_attribute.hpp"
#include "definitions/weapon_type.hpp"
#include "state/palette_edits.hpp"

// What the player wishes for. Without any wish the best is proposed that he has.
struct EquipmentWishes {
  std::set<Definition::MagicAttribute> elements = {};  // such as those that an enemy is weak against
  std::set<Definition::WeaponType> weapons = {};
  int friendAbilityGroup = 0;  // of the chip that a friend brings along: others are more use beside it
};

// What suits the player best out of what he has: a weapon, chips that work with it and that he can afford, and units.
//   const auto best = RecommendEquipment({.elements = {MagicAttribute::Fire}});
//   if (best.misfit == RecommendedEquipment::Misfit::None) PaletteEdits::InUse() = best.palette;
struct RecommendedEquipment {
  enum class Misfit { None, NoWeapon, NoTechnique };  // why the wishes for weapons can't be met
  Misfit misfit = Misfit::None;
  PaletteEdits::Palette palette;  // for the place of the one in use; without child chips
};
RecommendedEquipment RecommendEquipment(const EquipmentWishes& wishes = {});
