#include "state/global_pet.hpp"

#include <cmath>

bool GlobalPet::GetLimitBrake(const Tarvex::Common::O::Pet::PetParam& pet) {
  constexpr int limitBreak = 8;
  return pet.flag & limitBreak;
}

bool GlobalPet::IsMealDue(int petNo) {
  constexpr double pause = 10;  // until the server is asked again
  if (petNo < 0 || petNo >= std::ssize(petList)) return false;
  const auto& pet = petList[static_cast<std::size_t>(petNo)];
  const DateTime now = DateTime::Now();
  const bool isFull = pet.veltraneSynthNum >= pet.veltraneGiveFoodMaxNum;
  if (isFull || pet.veltraneNextResetTime > now || std::abs((now - asked_).TotalSeconds()) < pause) return false;
  asked_ = now;
  return true;
}
