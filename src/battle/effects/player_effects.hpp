#pragma once
#include "definitions/weapon_type.hpp"

// Orders the effects of the player's side before a battle: they show from their first use on.
namespace PlayerEffects {
void LoadCommon();  // of the friend, the ghost and special ailments
void LoadChips();   // of the palette in use
void LoadWeapon(Definition::WeaponType weapon);
}  // namespace PlayerEffects
