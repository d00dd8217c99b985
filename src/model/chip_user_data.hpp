#pragma once
#include <cstdint>

namespace Parameter::Chip {
// The state of an equipped chip in a battle.
struct UserData {
  bool Active = false;  // its effect is running
  int32_t State = 0;
  float CurrentTimer = 0, IntervalTimer = 0, CoolTimer = 0;
  float Timer = 0;
  float Param1 = 0, Param2 = 0, Param3 = 0, Param4 = 0, Param5 = 0, Param6 = 0;  // free for the ability

  void Reset() { *this = {}; }
};
}  // namespace Parameter::Chip
