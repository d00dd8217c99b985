/*
 * Answers what a list asks about one chip: where it is worn, whether it can be put on, what it
 * adds and costs, and how it could awaken. Most answers are worked out at each call from the chip
 * and the global state; the three awakening flags are stored by CheckAwakening and stay until it
 * runs again. Some questions go by paletteIdx, while IsEquipable and the costs go by the palette
 * that the player has in use.
 */
#include "ui/lists/chip_palette_parameter.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/chip_utility.hpp"

using Definition::Item::TypeID;
namespace ClassBonus = ChipUtility::Rule::ClassBonus;

bool ChipPaletteParameter::IsMaterial() const {
  return chip->Type == TypeID::LiquidationMaterial || chip->Type == TypeID::EvolutionMaterial;
}

bool ChipPaletteParameter::IsEquip() const {
  return Global::item->IsEquipChipCheck(chip->ItemNO) || Global::item->IsEquipChildChipCheck(chip->ItemNO) ||
         IsAssistChip();
}
bool ChipPaletteParameter::IsCurrentPaletteEquip() const {
  return Global::item->IsEquipChipCheck(paletteIdx, chip->ItemNO);
}
bool ChipPaletteParameter::IsChildChip() const { return Global::item->IsEquipChildChipCheck(paletteIdx, chip->ItemNO); }
bool ChipPaletteParameter::IsAssistChip() const { return Global::item->IsAssistChip(chip->ItemNO); }

bool ChipPaletteParameter::IsEquipable() const {
  const int current = Global::player->Equipment->PaletteIndex;
  if (chip->Type == TypeID::Mag || chip->IsPackOverFlow || Global::item->IsEquipChipCheck(current, chip->ItemNO) ||
      Global::item->IsEquipChildChipCheck(current, chip->ItemNO) || !Global::item->CheckEquipableChip(*chip))
    return false;
  // Cost counts only with a target: without one, a chip passes here whatever it costs.
  return !target || !Global::chip->IsCostOverChangeEquip(current, *target, chip->ItemNO);
}

int ChipPaletteParameter::AddAttributeValue() const {
  return ClassBonus::GetElementAdd(*chip) + chip->Awakening.GetTotalAttribute();
}
int ChipPaletteParameter::AddHPValue() const { return ClassBonus::GetHPAdd(*chip) + chip->Awakening.GetTotalHP(); }
int ChipPaletteParameter::AddCPValue() const { return ClassBonus::GetCPAdd(*chip); }

int ChipPaletteParameter::CalcCost() const {
  // Reductions can't push it below 0: cost 5 with 7 taken off gives 0.
  return IsMaterial() ? 0 : std::max(chip->Spec.Cost - DownCostOf(*chip).TotalDownCostCalc(), 0);
}

Parameter::Item::Chip::DownCost DownCostOf(const ChipPaletteParameter::Chip& chip,
                                           const Parameter::Item::CostDownAbility& ability,
                                           const std::array<Ref<ChipPaletteParameter::Chip>, 5>& others) {
  // The reductions build on each other through the record that copies share, so they are made on one of its own.
  ChipPaletteParameter::Chip judged = chip;
  // Has to happen before the names below are bound, or the writes would reach the player's chip.
  // The chip must have a DownCost, as it is copied unchecked.
  judged.DownCost = New<Parameter::Item::Chip::DownCost>(*chip.DownCost);
  // Bound by position: the names follow the order of the members in DownCost.
  auto& [companion, resonance, rarity, awakening] = *judged.DownCost;
  resonance = ability.Attribute == chip.Spec.Element ? ability.CostDownNum : 0;
  // Resonance has to be in the record before this call, which is given judged. What the result
  // lacks beyond resonance counts as rarity: cost 20, resonance 3 and a result of 12 give 5.
  rarity = chip.Spec.Cost - resonance - GlobalChip::CalcChipCostWith13ChipByChipBase(others, judged);
  awakening = chip.Awakening.GetTotalCostCut();
  return *judged.DownCost;
}
Parameter::Item::Chip::DownCost DownCostOf(const ChipPaletteParameter::Chip& chip) {
  const int current = Global::player->Equipment->PaletteIndex;
  return DownCostOf(chip, Global::player->Equipment->PaletteAt(current).CostDownAbility,
                    Global::item->GetEquipmentParentChipList(current));
}

void ChipPaletteParameter::CheckAwakening(
    const std::vector<Parameter::Item::ChipAwakeFilterDecisionMethod>& decisions) {
  const auto& skills = chip->Awakening.Skills;
  isAwakeMax = std::ssize(chip->Awakening.AllSkills) ==
               std::count_if(skills.begin(), skills.end(), [](auto& skill) { return skill.IsMaxLevel(); });
  // Cleared before the early return, so that a second check keeps nothing from the first.
  isAwake = isAwakeSkillUp = false;
  if (chip->Spec.EvolutionID != 0) return;  // it has to be released first

  std::vector<bool> canAcquire;
  std::vector<std::vector<bool>> canRaise;
  for (auto& decision : decisions) {
    if (decision.masterID != static_cast<const Parameter::Item::MasterNO&>(*chip)) continue;
    // Several decisions for the same chip are strung together in their order, as if they were one.
    canAcquire.insert(canAcquire.end(), decision.skillAwake.begin(), decision.skillAwake.end());
    canRaise.insert(canRaise.end(), decision.skillUp.begin(), decision.skillUp.end());
  }
  // The next skill has the index of the current count: with 2 skills it is canAcquire[2]. The size
  // is compared first to keep that in range.
  isAwake =
      chip->Dynamic.Level == chip->Spec.MaxLevel && skills.size() < canAcquire.size() && canAcquire[skills.size()];
  for (std::size_t i = 0; i < std::min(skills.size(), canRaise.size()); ++i) {
    const std::size_t level = skills[i].Level;
    // Raising from level 3 is entry 2. Level 0 is ruled out first, since 0 - 1 would wrap round in
    // an unsigned type. One skill that can be raised is enough.
    isAwakeSkillUp |= level > 0 && !skills[i].IsMaxLevel() && level <= canRaise[i].size() && canRaise[i][level - 1];
  }
}
