#pragma once
#include "model/attribute.hpp"
#include "model/player/status_values.hpp"
#include "status/mastery_level.hpp"

namespace GameCalc {

// What the palette in use adds.
class Equipment {
 public:
  Parameter::Player::Point Point;
  Parameter::Player::Status Status;
  Parameter::Player::Resist Resist;
  Parameter::Player::Attribute Attribute;
  int32_t AddCP = 0;  // to the maximum
  WeaponRange Weapon;

  // With this weapon; none for bare hands.
  void CalcEquipment(const Ref<Parameter::Item::Weapon::BaseData>& weapon, bool addsFriendChip, bool isGearmaidBoosted);
};

// What the palette of the friend who comes along adds.
class EquipmentFriend {
 public:
  Parameter::Player::Status Status;
  Parameter::Player::Attribute Attribute;
  WeaponRange Weapon;

  void CalcEquipmentFriend(int level);
};

// The share of the first damage in a battle that each unit of the player takes off, by Definition::Item::UnitSlot.
std::array<float, 3> CalcDamageCut();

}  // namespace GameCalc
