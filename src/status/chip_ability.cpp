/*
 * Sums the elements that equipped chips with one of two functions add to the player. CalcAllChip
 * starts from nothing on each call and adds what CalcSingleChip finds for each chip; a chip with
 * another function yields an empty attribute.
 */
#include "status/chip_ability.hpp"

#include "status/chip_awakening_effect.hpp"
#include "status/chip_utility.hpp"
#include "status/gearmaid_release_effect.hpp"

using namespace ChipUtility;
using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Parameter::Player::Attribute;

namespace GameCalc {

Attribute ChipAbility::CalcSingleChip(ChipSlot slot, const Chip& chip) {
  const FunctionID function = chip.Static.Function;
  if (function != FunctionID::AttrPowerUp_EquipmentSlotBonusAttr_AvoidDeath &&
      function != FunctionID::AAttrPowerUp_ESlotBonusAttr_AStageSssistance)
    return {};
  GearmaidReleaseEffect companion;
  // The friend's chip gets nothing from its companion here, so AddElement keeps its initial state.
  if (slot != ChipSlot::SlotFriend) companion.CalcChipData(0, chip);
  const MagicAttribute own = chip.Spec.Element;
  // The amount is read at the chip's own element, but credited to the one that the slot makes of
  // it.
  const float value = (companion.AddElement + ChipAwakeningEffect::CalcSingleChip(chip).AttributeUp)[own] +
                      static_cast<float>(Rule::ClassBonus::GetElementAdd(chip));
  return Attribute::Of(Converter::ToEquipSlotAttribute(own, slot), std::trunc(value));
}

void ChipAbility::CalcAllChip(bool addsFriendChip) {
  BonusAttribute = {};
  for (auto& [slot, chip] : EquippedChips(addsFriendChip)) BonusAttribute += CalcSingleChip(slot, *chip);
}

}  // namespace GameCalc
