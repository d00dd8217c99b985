#pragma once
#include "model/item/equipment.hpp"
#include "status/attribute_max_value.hpp"
#include "status/chip_ability.hpp"
#include "status/chip_awakening_effect.hpp"
#include "status/equipment.hpp"
#include "status/gearmaid_release_effect.hpp"
#include "status/link_skill_effect.hpp"
#include "status/link_slot_bonus_parameter.hpp"

namespace GameCalc {

// What the companion of a weapon adds while its chip is in the palette: the one in use, if no other is given.
struct WeaponBoost {
  explicit WeaponBoost(const Ref<Parameter::Item::Weapon::BaseData>& weapon,
                       const Parameter::Item::EquipmentPalette* palette = nullptr);
  bool isActive = false;
  Parameter::Player::Point Point;
  Parameter::Player::Status Status;
  Parameter::Player::Attribute Attribute;
};

// All that adds to the figures of the player's character: the palette in use and the chip of the friend who comes
// along.
struct PaletteEffects {
  explicit PaletteEffects(bool addsFriendChip);
  PaletteEffects(const Ref<Parameter::Item::Weapon::BaseData>& weapon, bool addsFriendChip);  // with another weapon

  WeaponBoost boost;
  ::GameCalc::Equipment equipment;
  GearmaidReleaseEffect companions;
  LinkSlotBonusParameter childChips;
  LinkSkillEffect linkSkills;
  ChipAwakeningEffect awakening;
  ChipAbility abilities;

  int HP() const;
  int CP() const;  // at the start of a battle, without that of companions
  Parameter::Player::Status Status() const { return equipment.Status + boost.Status + linkSkills.PlayerStatus; }
  Parameter::Player::Attribute Attribute() const;  // before the limits
  Parameter::Player::Attribute MaxAttribute() const;
  Parameter::Player::Attribute LinkAttribute() const;  // the part of link skills
  // What all chips have besides their own element; of a chip and its companion the better one counts.
  Parameter::Player::Attribute BonusAttribute() const;
};

}  // namespace GameCalc
