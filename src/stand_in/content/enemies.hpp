#pragma once
#include <cstdint>

#include "definitions/magic_attribute.hpp"

// Who waits in the quests of this world.
namespace StandInEnemies {
constexpr uint32_t Warden = 901534;   // a guard with a companion's chip
constexpr uint32_t Colossus = 29126;  // fought in phases
constexpr uint32_t Filmed = 1719;     // comes with a film when it is the boss of a story
// The first of seven digits makes an enemy small, large and so on: see Kinds.
constexpr uint32_t OfKind = 1'000'000;
// Who comes with others, and leads them or calls them when it needs them.
struct Leader {
  uint32_t number, follower, followers;
};
constexpr Leader Leaders[]{{107, 103, 1}, {108, 113, 3}, {109, 114, 3}, {31708, 9121, 3}, {Colossus, 20314, 4}};
Definition::MagicAttribute WeaknessOf(uint32_t enemy);
}  // namespace StandInEnemies
