#include "state/child_chip_rules.hpp"

#include <algorithm>
#include <cmath>

#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/chip_utility.hpp"

using Definition::Item::TypeID;

bool LobbyUtility::IsEqualsPATEChipRoots(const Chip& a, const Chip& b) {
  constexpr float Versions = 100000;
  return a.Static.Function == b.Static.Function && ChipUtility::Checker::IsPATESPActionChip(a) &&
         std::fmod(a.Static.FunctionBoostParam1, Versions) == std::fmod(b.Static.FunctionBoostParam1, Versions);
}

bool LobbyUtility::IsChildChipAttachable(const ChipRef& parent, const Chip& child) {
  if (!parent || parent->ItemNO <= 0 || parent->ItemNO == child.ItemNO || !child.ChildSkillEffect ||
      parent->Dynamic.AbilityGroupID == child.Dynamic.AbilityGroupID || parent->Spec.ChildrenChipNum <= 0 ||
      (child.Type != parent->Type && child.Type != TypeID::Mag))
    return false;
  return !ChipUtility::Checker::IsPATESPActionChip(*parent) ||
         (GlobalChip::IsEqualsChipAttackType(*parent, child) && !IsEqualsPATEChipRoots(*parent, child));
}

bool LobbyUtility::IsChildChipEquipable(int palette, const ChipRef& parent, const Chip& child) {
  return IsChildChipAttachable(parent, child) && !Global::item->IsEquipChipCheck(palette, child.ItemNO) &&
         !Global::item->IsEquipChildChipCheck(palette, child.ItemNO);
}

int LobbyUtility::FindChipSlot(const Chip& chip) {
  auto& slots = Global::player->Equipment->PaletteAt(Global::player->Equipment->PaletteIndex).Chip;
  auto found = std::find_if(slots.begin(), slots.end(), [&](auto& slot) { return slot.ItemNO == chip.ItemNO; });
  return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

