/*
 * Holds level thresholds for five potentials; the values aren't consecutive step numbers.
 */
#pragma once

namespace Definition::Pet {
enum class PetPotentialLevel {
  PET_POTENTIAL_LEVEL_1 = 1,
  PET_POTENTIAL_LEVEL_2 = 30,
  PET_POTENTIAL_LEVEL_3 = 50,
  PET_POTENTIAL_LEVEL_4 = 70,
  PET_POTENTIAL_LEVEL_5 = 100
};
}  // namespace Definition::Pet
