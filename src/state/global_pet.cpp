/*
 * Tests the limit break bit of a pet's flags, and consults the overdue check only for pets still
 * below their meal maximum.
 */
#include "state/global_pet.hpp"

bool GlobalPet::GetLimitBrake(const Tarvex::Common::O::Pet::PetParam& pet) {
  constexpr int limitBreak = 8;
  return pet.flag & limitBreak;
}

bool GlobalPet::IsMealDue(int petNo) {
  if (petNo < 0 || petNo >= std::ssize(petList)) return false;
  const auto& pet = petList[static_cast<std::size_t>(petNo)];
  return pet.veltraneSynthNum < pet.veltraneGiveFoodMaxNum && overdue_.IsToAsk(pet.veltraneNextResetTime);
}
