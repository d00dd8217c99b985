/*
 * Translates the released ability of a chip's companion into points, elements, probability or CP
 * savings. CalcChipData handles one chip and adds to what is already there; CalcAllSlot calls it
 * for the equipped chips and doesn't clear anything first, so a fresh object is needed for each
 * total.
 */
#include "status/gearmaid_release_effect.hpp"

#include "base/number.hpp"
#include "status/chip_utility.hpp"

using namespace ChipUtility;
using Definition::FunctionParamTypeID;
using Parameter::Player::Attribute;
using Parameter::Player::Point;

namespace GameCalc {

namespace {

Point ToAddPoint(FunctionParamTypeID type, int value) {
  return type == FunctionParamTypeID::HP ? Point{.HP = value} : Point{.CP = value};
}
Attribute ToAddElement(FunctionParamTypeID type, int value) {
  return Attribute::Of(Converter::TypeToAttribute(type), static_cast<float>(value));
}

}  // namespace

void GearmaidReleaseEffect::CalcChipData(int position, const Chip& chip) {
  // A chip without a companion ability, or with one not yet released, adds nothing.
  if (!chip.WPCAbiReleaseEffect || !chip.WPCAbiReleaseEffect->isRelease) return;
  const auto& effect = *chip.WPCAbiReleaseEffect;
  const FunctionParamTypeID type = effect.FunctionParamType1;
  const int value = To<int>(effect.FunctionParam1);
  switch (effect.Function) {
    using enum Definition::WPCAbilityReleaseFunctionID;
    // Uses the parameter as it is, not the integer made from it, so fractions of a percent point
    // count.
    case InvocationProbabilityUp: IncreaseActivateProbability += effect.FunctionParam1; break;
    case ConsumeCPDown: CostCPMitigationAmount += value; break;
    // The amount is the chip's own element figure, not the parameter. It is kept by slot so that
    // it can be compared with the awakening bonus of the same chip; at() throws for a position
    // outside 0 to 5.
    case AttributeValueAdding:
      Outputs.at(static_cast<std::size_t>(position)).BonusElement +=
          ToAddElement(type, Rule::ClassBonus::GetElementAdd(chip));
      break;
    case ParamUpValueAdding:
      if (Checker::IsPoint(type))
        AddPoint += ToAddPoint(type, value);
      else
        AddElement += ToAddElement(type, value);
      break;
    case MaximumParamUp:
      if (Checker::IsPoint(type))
        AddMaxPoint += ToAddPoint(type, value);
      else
        AddMaxElement += Converter::ToAttribute(type, static_cast<float>(value));
      break;
    default: break;
  }
}

void GearmaidReleaseEffect::CalcAllSlot() {
  for (auto& [slot, chip] : EquippedChips(false)) CalcChipData(static_cast<int>(slot), *chip);
}

}  // namespace GameCalc
