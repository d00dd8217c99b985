#include "state/global_pet.hpp"

bool GlobalPet::GetLimitBrake(int petNo) const {
  return petNo >= 0 && petNo < std::ssize(petList) && petList[static_cast<std::size_t>(petNo)].flag & 8;
}

void GlobalPet::UpdateRecoveryTime(int petNo, const std::function<void()>& recoveryCall) {
  if (petNo < 0 || petNo >= std::ssize(petList)) return;
  auto& pet = petList[static_cast<std::size_t>(petNo)];
  if (pet.veltraneNextResetTime > DateTime::Now() || pet.veltraneSynthNum >= pet.veltraneGiveFoodMaxNum) return;
  pet.veltraneSynthNum = pet.veltraneGiveFoodMaxNum;
  if (recoveryCall) recoveryCall();
}
