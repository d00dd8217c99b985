#pragma once
#include "battle/battle_utility.hpp"

namespace BattleUtility {

// What an ailment paints its enemy with: a pulse of two colours, or a rainbow in panic.
class AilmentTint {
 public:
  void Start(eAttributeState);
  void Step(float seconds, bool isOn);  // it fades in and out within a second
  void Restart() { time_ = 0; }         // of the pulse
  float GetStrength() const { return strength_; }
  Color Calculate() const;

 private:
  eAttributeState state_ = eAttributeState::eInvalid;
  float strength_ = 0, time_ = 0;
};

}  // namespace BattleUtility
