#pragma once
#include <functional>

#include "net/messages/companion.hpp"

// The character's pets, by their place in the list.
class GlobalPet {
 public:
  std::vector<Tarvex::Common::O::Pet::PetParam> petList;

  static bool GetLimitBrake(const Tarvex::Common::O::Pet::PetParam& pet);  // its limit is broken
  // In every frame that shows the pet. The feedings of a day come back at its reset time, which it tells then.
  void UpdateRecoveryTime(int petNo, const std::function<void()>& recoveryCall);
};
