/*
 * Numbers the kinds, slots and rarities of items and sets a few limits for weapons, discs and
 * chips. KindID and ItemID number much the same kinds in different ways: Weapon is 1 in the first
 * and 0 in the second. A value therefore has to be translated between them, not cast.
 */
#pragma once
#include <cstdint>

#include "definitions/item_type_id.hpp"

namespace Definition::Item {
enum class KindID {
  Weapon = 1,
  Costume,
  Stack,
  Addon = 5,
  Parts,
  CraftItem,
  Disc = 9,
  WeaponCamouflage,
  PetEgg = 12,
  LimitQuestKey = 14,
  Gadget,
  Chip = 51,
  Charges = 60,
  Corran = 254
};

// Holds two numberings that overlap: DiskTechnicFire repeats the 1 of DiskPASword. A value names a
// disc only together with its group, and one switch can't have both as cases.
enum class SubID {
  None,
  DiskPASword,
  DiskPAWiredLance,
  DiskPAPartizan,
  DiskPATwinDagger,
  DiskPADoubleSaber,
  DiskPAKnuckle,
  DiskPAGunSlash,
  DiskPAAssaultRifle,
  DiskPALauncher,
  DiskPATwinMachineGun,
  DiskPAKatana = 14,
  DiskPACompoundBow,
  DiskPAJetBoots,
  DiskPADualBlade,
  DiskTechnicFire = 1,
  DiskTechnicIce,
  DiskTechnicThunder,
  DiskTechnicWind,
  DiskTechnicLight,
  DiskTechnicDark,
  DiskTechnicMultiple
};

enum class ItemID {
  Min,
  Weapon = 0,
  Costume,
  StackRecovery,
  StackBoost,
  StackTool,
  StackToolMobile,
  StackMagPB,
  StackMagAA,
  StackMagTA,
  StackMagHT,
  StackMagCL,
  StackMagFD,
  StackTicket,
  StackPass,
  StackAddMagSupport,
  StackRoomGoods,
  StackMusicDisc,
  StackCharaMake,
  StackOther,
  Addon,
  Parts,
  Disc,
  WeaponCamouflage,
  Chip,
  CraftItem,
  PetEgg,
  PetCandy,
  LimitQuestKey,
  Gadget,
  Corran,
  Charges,
  Max,
  None = -1
};

enum class Rarity {
  Rarity01 = 1,
  Rarity02,
  Rarity03,
  Rarity04,
  Rarity05,
  Rarity06,
  Rarity07,
  Rarity08,
  Rarity09,
  Rarity10,
  Rarity11,
  Rarity12,
  Rarity13,
  Rarity14,
  Rarity15
};

enum class RarityType { N, R, SR, SSR, UR, Rare13 };

// PlayerMax and SlotFriend are both 5: the player's own slots are 0 to 4, and the friend's follows
// them.
enum class ChipSlot { Min, Slot1 = 0, Slot2, Slot3, Slot4, Slot5, PlayerMax, SlotFriend = 5, Max, None = -1 };

enum class UnitSlot { Min, Slot1 = 0, Slot2, Slot3, Max, None = -1 };

// Each range starts right after the one before: PATEMin is 1101 and BakukaMin 4701.
enum class ExtraChipIndex { GekikaMin = 801, GekikaMax = 1100, PATEMin, PATEMax = 4700, BakukaMin, BakukaMax = 5000 };

enum class WeaponIconIDCheckSum { WeaponSword = 101, FIRST_WEAPONS, WeaponJetBoots, WeaponDualBlade, WeaponTact };

enum class RingParameter { MaxRingGrindSetting, Invalid = -1 };
}  // namespace Definition::Item

namespace Definition::Item::GammaWeapon {
inline constexpr int GrindBase = 30, GrindMax = 35;
}

// From where the score of a custom disc has another colour.
namespace Definition::Item::CustomizeDisc {
inline constexpr float ScoreLineWhite = 74, ScoreLineYellow = 99, ScoreLineOrange = 100;
// Exclusive ends for scores with a fraction: 74.5 is above ScoreLineWhite but still under 75.
inline constexpr float ScoreLineWhite_Under = 75, ScoreLineYellow_Under = 100;
}  // namespace Definition::Item::CustomizeDisc

namespace Definition::Item::WeaponCamouflage {
inline constexpr int MaxTypeCount = 18;
}

// The chips that enhance abilities.
namespace Definition::Item::AvilityEnhanceChip {
inline constexpr int16_t ChipIndex[] = {6507, 6508};
}
