#pragma once
#include "definitions/game_setting.hpp"
#include "definitions/item.hpp"
#include "model/item/equipment.hpp"
#include "state/global_chip.hpp"

// How a palette changes, be it one that the player uses, a favourite or one that the game proposes. Items go by their
// numbers in the player's inventory; 0 empties the slot. What does not go with a change comes out of the palette.
// Nobody has to mark what has changed: see PaletteChanges.
namespace PaletteEdits {
using Palette = Parameter::Item::EquipmentPalette;
using Definition::Item::ChipSlot;
using Definition::Item::UnitSlot;

constexpr int ChipSlots = Definition::GameSetting::MaxChip, ChildSlots = Definition::GameSetting::MaxChildChip,
              UnitSlots = 3, LinkCostMax = Definition::GameSetting::MaxTotalChildChipCost;

Palette& InUse();  // by the player

void Put(Parameter::Item::Equipment& slot, int64_t itemNO);  // whatever else there is
void PutWeapon(Palette& palette, int64_t itemNO);
void PutUnit(Palette& palette, UnitSlot slot, int64_t itemNO);
// Changes places with a chip of the palette that is put into another slot. Child chips stay with the slot.
void PutChip(Palette& palette, ChipSlot slot, int64_t itemNO);
void PutChild(Palette& palette, ChipSlot parent, int child, int64_t itemNO);
void TakeOutChips(Palette& palette);

// Takes out what the player doesn't have any more, chips that don't work with the weapon, the last ones as long as all
// cost too much, and child chips that can't be linked.
void DropUnfit(Palette& palette);

int64_t ChildAt(const Palette& palette, ChipSlot parent, int child);  // 0: none
int TotalCost(const Palette& palette);                                // may not exceed Amass.ChipCostMax
GlobalChip::LinkCost TotalLinkCost(const Palette& palette);           // may not exceed LinkCostMax
}  // namespace PaletteEdits
