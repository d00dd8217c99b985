#pragma once
#include "model/attribute.hpp"
#include "model/item/chip.hpp"

namespace GameCalc {
// What the abilities of chips add to elements as long as the chip is equipped: some strengthen another element than
// their own, which depends on their slot.
class ChipAbility {
 public:
  Parameter::Player::Attribute BonusAttribute;

  void CalcAllChip(bool addsFriendChip);
  static Parameter::Player::Attribute CalcSingleChip(Definition::Item::ChipSlot slot,
                                                     const Parameter::Item::Chip::BaseData& chip);
};
}  // namespace GameCalc
