#pragma once
#include "engine/math.hpp"

// A doll of boxes for the models of characters that nobody serves: with the bones that a battle needs, in the colours
// that the player has chosen.
void RegisterFigurePlaceholders();

// Weapons lie along -z of a hand. The doll holds them ahead, raised a little.
constexpr float WeaponRise = 35;
Quat HeldWeapon();
