/*
 * Numbers the weapon types and gives them texts.
 */
#pragma once
#include "base/enum_text.hpp"

namespace Definition {
// Sword to DualBlade are 0 to 16, so Max, 17, is also their count; None lies outside that range.
enum class WeaponType {
  Min,
  Sword = 0,
  WiredLance,
  Partizan,
  TwinDagger,
  DoubleSaber,
  Knuckle,
  GunSlash,
  AssaultRifle,
  Launcher,
  TwinMachineGun,
  Rod,
  Talis,
  Wand,
  Katana,
  BulletBow,
  JetBoots,
  DualBlade,
  Max,
  None = -1
};
ENUM_TEXT(WeaponType, Sword, WiredLance, Partizan, TwinDagger, DoubleSaber, Knuckle, GunSlash, AssaultRifle, Launcher,
          TwinMachineGun, Rod, Talis, Wand, Katana, BulletBow, JetBoots, DualBlade, None)
}  // namespace Definition
