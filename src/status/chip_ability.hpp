#pragma once
#include "base/unbuilt.hpp"
#include "model/attribute.hpp"

namespace GameCalc {
// What the abilities of chips add to elements as long as the chip is equipped.
class ChipAbility {
 public:
  Parameter::Player::Attribute BonusAttribute;

  void CalcAllChip(bool /*addsFriendChip*/) UNBUILT
};
}  // namespace GameCalc
