/*
 * Numbers the shared item pictures and the drop pictures, each from 0 without gaps, so that Max is
 * the count and None, -1, lies outside.
 */
#pragma once
#include "definitions/item_type_id.hpp"

namespace Definition {
// Pictures of items that have none of their own.
enum class CommonIconID {
  // The weapon pictures are 5, 6 and 11 to 13, so no single offset leads here from
  // WeaponIconIDCheckSum, which runs from 101 to 105.
  Min,
  Costume = 0,
  PartsBody,
  PartsArm,
  PartsLeg,
  WeaponHand,
  WeaponSword,
  FIRST_WEAPONS,
  AddonRear,
  AddonArm,
  AddonLeg,
  AddonSub,
  WeaponJetBoots,
  WeaponDualBlade,
  WeaponTact,
  PetCandy,
  PetEgg,
  RingL,
  RingR,
  StackRecovery,
  StackBoost,
  StackOrder,
  StackRoomGoods,
  StackTool,
  StackTicket,
  StackMagDevice,
  StackMusicDisc,
  StackPass,
  Disc,
  ACShopProduct,
  VeltraneScCoin,
  SuperTriggerKey,
  UltraTriggerKey,
  HyperTriggerKey,
  EternalJewel,
  PlumkinMedal,
  Corran,
  GearmaidPoint,
  ConfirmScratchTicket,
  RebootOnlyItem,
  Max,
  None = -1
};

// Pictures of what enemies drop.
enum class DropIconID {
  Min,
  Corran = 0,
  Chip,
  ItemGreen,
  ItemRed,
  ChipRare,
  SwordNormal,
  SwordRare,
  SwordSuper,
  AddonBodyNormal,
  AddonBodyRare,
  AddonBodySuper,
  Max,
  None = -1
};
}  // namespace Definition
