#pragma once
#include "model/attribute.hpp"
#include "model/item/chip.hpp"

namespace GameCalc {
// What child chips pass on of their own figures.
class LinkSlotBonusParameter {
 public:
  int32_t additionHP = 0, additionCP = 0;
  Parameter::Player::Attribute additionAttribute;
  Parameter::Player::Attribute chipEffectAttribute;  // also raises the maximum

  void CalcAllSlot(bool addsFriendChip);
  // Without what the companion on the chip adds, which friends' chips don't have.
  void AddChip(const Parameter::Item::Chip::BaseData& child, bool hasCompanion);
};
}  // namespace GameCalc
