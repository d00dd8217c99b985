#pragma once
#include "base/unbuilt.hpp"
#include "model/attribute.hpp"

namespace GameCalc {
// What child chips pass on of their own figures.
class LinkSlotBonusParameter {
 public:
  int32_t additionHP = 0, additionCP = 0;
  Parameter::Player::Attribute additionAttribute;
  Parameter::Player::Attribute chipEffectAttribute;  // also raises the maximum

  void CalcAllSlot(int /*palette*/, bool /*addsFriendChip*/) UNBUILT
};
}  // namespace GameCalc
