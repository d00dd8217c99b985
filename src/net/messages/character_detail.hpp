#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/character.hpp"
#include "net/messages/companion.hpp"
#include "net/messages/item.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Character {

enum class ChildChipType : int32_t { Slot0, Slot1, Slot2 };

// Level, experience and parameters in one class.
struct CharaParameter {
  int16_t level = 0;
  int32_t exp = 0;
  int32_t requiredexp = 0;  // to the next level, -1 at the last one
  int32_t startexp = 0;     // total experience at which this level began
  uint16_t hp = 0;
  uint16_t pp = 0;
  uint16_t strike = 0;
  uint16_t firearm = 0;
  uint16_t technic = 0;
  uint16_t skill = 0;
  uint16_t defence = 0;
  uint16_t reflexes = 0;
  uint16_t mental = 0;
  int32_t addable2corvanthexpValue = 0;  // linkage experience that can pass to the sibling game now
  int32_t addable2corvanthexpMaxValue = 0;
  FIELDS(CharaParameter, NoBase, level, exp, requiredexp, startexp, hp, pp, strike, firearm, technic, skill, defence,
         reflexes, mental, addable2corvanthexpValue, addable2corvanthexpMaxValue)
};

// Item numbers of the worn parts, 0 for none.
struct Equip {
  uint64_t equip_part0 = 0, equip_part1 = 0, equip_part2 = 0;
  uint64_t equip_part3 = 0;  // body
  uint64_t equip_part4 = 0;  // arm
  uint64_t equip_part5 = 0;  // leg
  uint64_t equip_part6 = 0, equip_part7 = 0, equip_part8 = 0, equip_part9 = 0;
  FIELDS(Equip, NoBase, equip_part0, equip_part1, equip_part2, equip_part3, equip_part4, equip_part5, equip_part6,
         equip_part7, equip_part8, equip_part9)
};

// The child chips below one chip of a palette.
struct ChildChipSlot {
  int64_t parentItemNo = 0;  // the chip that holds the child chips
  int32_t paletteNo = 0;
  int32_t chipSlotNo = 0;
  std::vector<int64_t> childItemNos{0, 0, 0};  // by child slot, 0 is empty
  FIELDS(ChildChipSlot, NoBase, parentItemNo, paletteNo, chipSlotNo, childItemNos)
};

// A set of weapon, units and chips.
struct Palette {
  uint64_t weapon = 0;  // item number, as all slots; 0 is empty
  uint64_t chipslot0 = 0, chipslot1 = 0, chipslot2 = 0, chipslot3 = 0, chipslot4 = 0;
  uint64_t Unit_RIA = 0;  // rear unit
  uint64_t Unit_ARM = 0;
  uint64_t Unit_LEG = 0;
  std::vector<ChildChipSlot> childrenChip;

  std::array<uint64_t, 5> slots() const { return {chipslot0, chipslot1, chipslot2, chipslot3, chipslot4}; }

  FIELDS(Palette, NoBase, weapon, chipslot0, chipslot1, chipslot2, chipslot3, chipslot4, Unit_RIA, Unit_ARM, Unit_LEG,
         childrenChip)
};

// A palette saved under a name.
struct MySetPalette {
  int32_t paletteNo = 0;
  std::string paletteName;
  std::vector<Palette> palette;
  FIELDS(MySetPalette, NoBase, paletteNo, paletteName, palette)
};

struct BuffParameter {
  int64_t masterno = 0;  // item that gave the buff
  int32_t buffId = 0;
  float buffParam = 0;
  DateTime buffFinishDate;
  int32_t buffTime = 0;        // seconds left when the reply was sent
  int32_t buffLatestFlag = 0;  // after a purchase: 0 untouched, 1 extended, 2 new
  FIELDS(BuffParameter, NoBase, masterno, buffId, buffParam, buffFinishDate, buffTime, buffLatestFlag)
};

// What a character owns and carries.
struct CharaDetailInfo {
  int64_t corran = 0;
  ClassType mainClass{};
  std::vector<CharaParameter> charaParameter;  // indexed by class number
  Equip equip;
  uint8_t selectPaletteNo = 0;
  std::vector<Palette> palettes;
  uint8_t packMax = 0;  // item capacity
  int32_t chipPackMax = 0;
  uint16_t drive = 0;  // drive points now
  uint16_t maxdrive = 0;
  uint16_t extraDrive = 0;  // extra drive points now
  uint16_t maxExtraDrive = 0;
  std::vector<Item::CharaItemCommon> itemsInPack;
  std::vector<Mag::MagParam> mags;
  uint8_t levelUp = 0;
  int32_t chipCost = 0;  // highest total chip cost
  bool paletteChangeByMainControl = false;
  std::vector<BuffParameter> updateBuff;
  int32_t chipDepotMaxNum = 0;
  int32_t materialChipPremiumBonus = 0;  // added to the capacity for material chips
  uint8_t assistPaletteNo = 0;
  int64_t assistChipItemNo = 0;
  int64_t assistChildChipItemNo = 0;
  int64_t assistWeaponItemNo = 0;
  std::vector<MySetPalette> mySetPalette;

  FIELDS(CharaDetailInfo, NoBase, corran, mainClass, charaParameter, equip, selectPaletteNo, palettes, packMax,
         chipPackMax, drive, maxdrive, extraDrive, maxExtraDrive, itemsInPack, mags, levelUp, chipCost,
         paletteChangeByMainControl, updateBuff, chipDepotMaxNum, materialChipPremiumBonus, assistPaletteNo,
         assistChipItemNo, assistChildChipItemNo, assistWeaponItemNo, mySetPalette)
};

}  // namespace Tarvex::Common::O::Character
