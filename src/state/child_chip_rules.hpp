#pragma once
#include <vector>

#include "model/item/chip.hpp"
#include "model/item/equipment.hpp"

// Which chips can be children of others. Photon arts and techniques come as chips too.
namespace LobbyUtility {
using Chip = Parameter::Item::Chip::BaseData;
using ChipRef = Ref<Chip>;

bool IsEqualsPATEChipRoots(const Chip& a, const Chip& b);  // the same art in another version
bool IsChildChipAttachable(const ChipRef& parent, const Chip& child);
bool IsChildChipEquipable(int palette, const ChipRef& parent, const Chip& child);  // and it is not in use there

int FindChipSlot(const Chip& chip);  // of the palette in use; -1: none
}  // namespace LobbyUtility
