#pragma once
#include <array>

#include "model/attribute.hpp"
#include "model/item/chip.hpp"
#include "model/player/status_values.hpp"

namespace GameCalc {
// What the companions on chips add once they are released.
class GearmaidReleaseEffect {
 public:
  struct Output {
    Parameter::Player::Attribute BonusElement;
  };
  std::array<Output, 6> Outputs;  // by chip slot
  Parameter::Player::Point AddPoint, AddMaxPoint;
  Parameter::Player::Attribute AddElement, AddMaxElement;
  float IncreaseActivateProbability = 0;  // percent points
  int CostCPMitigationAmount = 0;

  void CalcChipData(int position, const Parameter::Item::Chip::BaseData& chip);
  void CalcAllSlot();  // of the palette in use
};
}  // namespace GameCalc
