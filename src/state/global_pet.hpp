#pragma once
#include "net/messages/companion.hpp"
#include "state/overdue.hpp"

// The character's pets, by their place in the list.
class GlobalPet {
 public:
  std::vector<Tarvex::Common::O::Pet::PetParam> petList;

  static bool GetLimitBrake(const Tarvex::Common::O::Pet::PetParam& pet);  // its limit is broken
  // In every frame that shows the pet: whether its meals should have come back. The server knows, whose clock may be
  // late, so the pets have to be fetched then.
  bool IsMealDue(int petNo);

 private:
  Overdue overdue_;
};
