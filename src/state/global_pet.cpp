#include "state/global_pet.hpp"

bool GlobalPet::GetLimitBrake(const Tarvex::Common::O::Pet::PetParam& pet) {
  constexpr int limitBreak = 8;
  return pet.flag & limitBreak;
}

void GlobalPet::UpdateRecoveryTime(int petNo, const std::function<void()>& recoveryCall) {
  if (petNo < 0 || petNo >= std::ssize(petList)) return;
  auto& pet = petList[static_cast<std::size_t>(petNo)];
  if (pet.veltraneNextResetTime > DateTime::Now() || pet.veltraneSynthNum >= pet.veltraneGiveFoodMaxNum) return;
  pet.veltraneSynthNum = pet.veltraneGiveFoodMaxNum;
  if (recoveryCall) recoveryCall();
}
