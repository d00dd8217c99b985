#pragma once
#include <array>
#include <vector>

#include "model/attribute.hpp"
#include "model/item/chip.hpp"

namespace GameCalc {
// What the awakening skills of chips do.
class ChipAwakeningEffect {
 public:
  struct Output {
    int32_t HPAdditionUp = 0, InitialMaxCPUp = 0;
    Parameter::Player::Attribute AttributeUp, MaxAttributeUp, BonusAttribute;
    // What changes the chip's own ability.
    int32_t CostCPMitigationAmount = 0, IncreaseActivateProbability = 0, TimeExtension = 0;
    std::array<double, 3> FunctionParamUp{};
    std::vector<Definition::FunctionParamTypeID> FunctionParamTypeAdd1, FunctionParamTypeAdd2;
    Definition::PutTimingID ChangePutTiming{};  // Dummy: stays as it is
  };
  std::array<Output, 6> Outputs;  // by chip slot
  // Of all slots.
  int32_t HPAdditionUp = 0, InitialMaxCPUp = 0;
  Parameter::Player::Attribute AttributeUp, MaxAttributeUp;

  void CalcAllChip(bool addsFriendChip);
  static Output CalcSingleChip(const Parameter::Item::Chip::BaseData& chip);
};
}  // namespace GameCalc
