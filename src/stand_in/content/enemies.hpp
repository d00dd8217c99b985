#pragma once
#include <cstdint>

#include "definitions/magic_attribute.hpp"

// Who waits in the quests of this world.
namespace StandInEnemies {
constexpr uint32_t Warden = 901534;  // a guard with a companion's chip
Definition::MagicAttribute WeaknessOf(uint32_t enemy);
}  // namespace StandInEnemies
