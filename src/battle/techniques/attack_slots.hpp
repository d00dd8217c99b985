#pragma once
#include <array>

#include "battle/techniques/attack.hpp"
#include "battle/techniques/flight.hpp"

// What a character has under way: up to eight attacks and eight flights. Ask for room before the attack is paid for.
class AttackSlots {
 public:
  bool HasRoomFor(const Attack& attack) const;
  bool Start(const Ref<Attack>& attack, PlayerActBattle& by);  // false without room
  void Update(float frames);
  void Cancel(const Definition::AttackInfo& info);
  void CancelAll();                            // flights go with their attacks
  void Interrupt();                            // an enemy has caught the character
  void Limit(const Attack& newest, int most);  // of its kind: the oldest one is gone
  bool IsIdle() const { return attacks_ == decltype(attacks_)(); }

 private:
  bool IsFlying(const Attack& attack) const;
  void Empty(Ref<Attack>& slot);

  std::array<Ref<Attack>, 8> attacks_;
  std::array<Flight, 8> flights_;
  uint32_t started_ = 0;
};
