/*
 * Numbers the slots from 0 to 11 and sorts them by range. The tests rely on the order of the enum,
 * so a new slot must go in beside its own kind.
 */
#pragma once

// The slots of an equipment palette.
namespace Definition::ChipSetting {
enum Slot {
  CHIP_SLOT_TYPE_COSTUME,
  CHIP_SLOT_TYPE_COSTUME_ARM,
  CHIP_SLOT_TYPE_COSTUME_LEG,
  CHIP_SLOT_TYPE_RIA,
  CHIP_SLOT_TYPE_ARM,
  CHIP_SLOT_TYPE_LEG,
  CHIP_SLOT_TYPE_WEP,
  CHIP_SLOT_TYPE_CHIP0,
  CHIP_SLOT_TYPE_CHIP1,
  CHIP_SLOT_TYPE_CHIP2,
  CHIP_SLOT_TYPE_CHIP3,
  CHIP_SLOT_TYPE_CHIP4,
  MAX_SLOT
};

// True for 7 to 11, five slots like GameSetting::MaxChip.
constexpr bool isChip(int slotNo) { return slotNo >= CHIP_SLOT_TYPE_CHIP0 && slotNo < MAX_SLOT; }
// True for 3 to 5; the costume slots before and the weapon at 6 are neither unit nor chip.
constexpr bool isUnit(int slotNo) { return slotNo >= CHIP_SLOT_TYPE_RIA && slotNo < CHIP_SLOT_TYPE_WEP; }
}  // namespace Definition::ChipSetting
