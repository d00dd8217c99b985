#pragma once
#include <array>

#include "base/unbuilt.hpp"
#include "model/attribute.hpp"

namespace GameCalc {
// What the awakening skills of chips do.
class ChipAwakeningEffect {
 public:
  struct Output {
    Parameter::Player::Attribute BonusAttribute;
  };
  std::array<Output, 6> Outputs;  // by chip slot
  int32_t HPAdditionUp = 0, InitialMaxCPUp = 0;
  Parameter::Player::Attribute AttributeUp, MaxAttributeUp;

  void CalcAllChip(bool /*addsFriendChip*/) UNBUILT
};
}  // namespace GameCalc
