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

// Of the palette in use
int FindChipSlot(const Chip& chip);  // -1: none
std::vector<Parameter::Item::ChildrenChip> GetChildChipBySlot(int slot);
}  // namespace LobbyUtility
