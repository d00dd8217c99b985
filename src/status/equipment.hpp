#pragma once
#include <array>

#include "base/unbuilt.hpp"
#include "definitions/character.hpp"
#include "model/attribute.hpp"
#include "model/player/equipment.hpp"
#include "model/player/status_values.hpp"

namespace GameCalc {

// What a weapon adds to an attack, by Definition::StatusType: with strikes, fire arms and techniques.
struct WeaponRange {
  std::array<int32_t, 3> Min{}, Max{};
};

// What a palette of the player adds.
class Equipment {
 public:
  Parameter::Player::Point Point;
  Parameter::Player::Status Status;
  Parameter::Player::Resist Resist;
  Parameter::Player::Attribute Attribute;
  int32_t AddCP = 0;  // to the maximum
  WeaponRange Weapon;

  void CalcEquipment(const Parameter::Player::Equipment& /*equipment*/, int /*palette*/, int /*level*/,
                     Definition::VessaClass /*vessaClass*/, bool /*addsFriendChip*/, bool /*isGearmaidBoosted*/) UNBUILT
  void CalcEquipmentWeapon(const Parameter::Player::Equipment& /*equipment*/, int /*palette*/, int /*level*/,
                           Definition::VessaClass /*vessaClass*/, bool /*isGearmaidBoosted*/) UNBUILT
};

// What the palette of the friend who comes along adds.
class EquipmentFriend {
 public:
  Parameter::Player::Status Status;
  Parameter::Player::Attribute Attribute;
  WeaponRange Weapon;

  void CalcEquipmentFriend(const Parameter::Player::Equipment& /*equipment*/, int /*palette*/, int /*level*/,
                           Definition::VessaClass /*vessaClass*/) UNBUILT
};

}  // namespace GameCalc
