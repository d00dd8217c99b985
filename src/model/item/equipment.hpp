#pragma once
#include <cstdint>
#include <vector>

#include "definitions/magic_attribute.hpp"
#include "records/fields.hpp"

// What a character wears. Slots name items by their number in the inventory.
namespace Parameter::Item {
struct Equipment {
  bool Enable = false;
  int64_t ItemNO = 0;
  bool isChanged = false;
  FIELDS(Equipment, NoBase, Enable, ItemNO, isChanged)
};

struct ChildrenChip : Equipment {
  int32_t paletteNo = 0;
  int32_t ParentSlotNo = 0;
  int32_t ChildSlotNo = 0;
  FIELDS(ChildrenChip, Equipment, paletteNo, ParentSlotNo, ChildSlotNo)
};

// A slot of a palette that the player has changed, for the server.
struct ChangedSlot {
  int paletteNo;
  int slotNo;  // a Definition::ChipSetting::Slot, as the parents of the child chips
  int64_t ItemNO;
};

struct CostDownAbility {
  int32_t CostDownNum = 0;
  Definition::MagicAttribute Attribute = Definition::MagicAttribute::None;
  FIELDS(CostDownAbility, NoBase, CostDownNum, Attribute)
};

struct EquipmentPalette {
  Equipment Weapon;
  std::vector<Equipment> Chip;
  std::vector<::Parameter::Item::ChildrenChip> ChildrenChip;
  ::Parameter::Item::CostDownAbility CostDownAbility;
  std::vector<Equipment> Unit;
  FIELDS(EquipmentPalette, NoBase, Weapon, Chip, ChildrenChip, CostDownAbility, Unit)
};
}  // namespace Parameter::Item
