/*
 * Turns the awakening skills of chips into figures. CalcSingleChip goes through the skills of one
 * chip, and CalcAllChip stores each result by slot and totals HP, CP, elements and element limits.
 * BonusAttribute and the changes to a chip's own ability are not totalled and have to be read from
 * Outputs.
 */
#include "status/chip_awakening_effect.hpp"

#include "base/number.hpp"
#include "status/chip_utility.hpp"

using namespace ChipUtility;
using Parameter::Player::Attribute;

namespace GameCalc {

ChipAwakeningEffect::Output ChipAwakeningEffect::CalcSingleChip(const Chip& chip) {
  Output output;
  const MagicAttribute own = chip.Spec.Element;
  // Raises wait here until all skills are read, since a later BonusAttribute skill can still add
  // an element that they apply to.
  std::vector<float> raised;
  for (auto& skill : chip.Awakening.Skills) {
    // A base and a gain per level: values of 10 and 2 at level 5 give 20.
    const int value = skill.Values[0] + skill.Values[1] * skill.Level;
    switch (skill.SkillId) {
      using enum Definition::ChipAwakeningID;
      case Definition::ChipAwakeningID::AttributeUp:
        // For a class that the chip favours, 20 becomes 24.
        raised.push_back(static_cast<float>(value) * Rule::ClassBonus::Ratio(chip));
        break;
      case Definition::ChipAwakeningID::HPAdditionUp:
        output.HPAdditionUp += To<int>(static_cast<float>(value) * Rule::ClassBonus::Ratio(chip));
        break;
      case Definition::ChipAwakeningID::MaxAttributeUp: output.MaxAttributeUp[own] += static_cast<float>(value); break;
      case Definition::ChipAwakeningID::InitialMaxCPUp: output.InitialMaxCPUp += value; break;
      case CostCPMitigationAmount: output.CostCPMitigationAmount += value; break;
      case IncreaseActivateProbability: output.IncreaseActivateProbability += value; break;
      case TimeExtension: output.TimeExtension += value; break;
      // Here no entry serves as a base: each is multiplied by the level and goes to the parameter
      // at the same index.
      case FunctionParamUp:
        for (std::size_t i = 0; i < skill.Values.size(); ++i)
          output.FunctionParamUp[i] += skill.Values[i] * skill.Level;
        break;
      case FunctionParamTypeAdd1: output.FunctionParamTypeAdd1.push_back(skill.FunctionType); break;
      case FunctionParamTypeAdd2: output.FunctionParamTypeAdd2.push_back(skill.FunctionType); break;
      // If several skills change the timing, the last one holds.
      case ChangePutTiming: output.ChangePutTiming = skill.PutTiming; break;
      case BonusAttribute:
        output.BonusAttribute += Attribute::Of(Converter::TypeToAttribute(skill.FunctionType),
                                               static_cast<float>(Rule::ClassBonus::GetElementAdd(chip)));
        break;
      default: break;
    }
  }

  // What raises the chip's element also raises those that it has besides.
  Attribute besides = output.BonusAttribute;
  const auto& companion = chip.WPCAbiReleaseEffect;
  // The 1 only marks the element as present for the loop below. It goes into the local copy, so
  // BonusAttribute in the output doesn't grow.
  if (companion && companion->isRelease &&
      companion->Function == Definition::WPCAbilityReleaseFunctionID::AttributeValueAdding)
    besides[Converter::TypeToAttribute(companion->FunctionParamType1)] += 1;
  // The own element loses the fraction of each raise, the others keep it: 13 with the class bonus
  // is 15.6, which adds 15 to the own element and 15.6 to one besides. The own element is tested
  // first, so it isn't raised twice when it is also among those besides.
  for (float value : raised)
    for (auto element : elements)
      if (element == own)
        output.AttributeUp[element] += std::trunc(value);
      else if (besides[element] > 0)
        output.AttributeUp[element] += value;
  return output;
}

void ChipAwakeningEffect::CalcAllChip(bool addsFriendChip) {
  *this = {};
  // Slots without a chip aren't visited and keep the empty Output from the reset.
  for (auto& [slot, chip] : EquippedChips(addsFriendChip)) {
    auto& output = Outputs[static_cast<std::size_t>(slot)] = CalcSingleChip(*chip);
    HPAdditionUp += output.HPAdditionUp;
    InitialMaxCPUp += output.InitialMaxCPUp;
    AttributeUp += output.AttributeUp;
    MaxAttributeUp += output.MaxAttributeUp;
  }
}

}  // namespace GameCalc
