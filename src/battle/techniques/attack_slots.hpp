#pragma once
#include <array>

#include "base/unbuilt.hpp"
#include "battle/techniques/attack.hpp"
#include "battle/techniques/flight.hpp"

// What a character has under way: up to eight attacks and eight flights. Ask for room before the attack is paid for.
class AttackSlots {
 public:
  bool HasRoom() const UNBUILT_RETURN(true);
  bool HasRoomToFly() const UNBUILT_RETURN(true);
  void Start(const Ref<Attack>&) UNBUILT  // nothing without room
  Flight* FreeFlight() UNBUILT_RETURN(nullptr);

  void LateUpdate() UNBUILT
  void Cancel(Definition::SpAttackID) UNBUILT
  void CancelAll() UNBUILT  // flights go with their attacks
  bool IsRunning(Definition::SpAttackID) const UNBUILT_RETURN(false);
  bool IsIdle() const UNBUILT_RETURN(true);

 private:
  std::array<Ref<Attack>, 8> attacks_;
  std::array<Flight, 8> flights_;
};
