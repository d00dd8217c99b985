/*
 * Names the orders and conditions that a list can be sorted and filtered by, in two styles. The
 * sort types and FilterType are plain numbers, one choice per value. The types followed by
 * ENUM_BITS give each choice a bit of its own, with None as 0, so that several fit into one value.
 * The ENUM_TEXT lists repeat the members by hand and have to follow each change to their enum.
 */
#pragma once
#include "base/enum_bits.hpp"
#include "base/enum_text.hpp"

// How lists of items and chips are sorted and filtered.
namespace Definition::Item {
enum class SortFilterScene {
  Min,
  Equipment = 0,
  SaleChip,
  CGMainChip,
  CGMaterialChip,
  CRMainChip,
  CRMaterialChip,
  ChipLab,
  PetChip,
  ChipDepot,
  Scratch,
  ChildChip,
  DarkerBlast,
  MaterialChip,
  TradeShop,
  Max,
  None = -1
};

// Says what to sort by but not in which direction; ChipSortType has separate Desc and Asc members
// for that.
enum class SortType {
  Min,
  GainOrder = 0,
  Favorite,
  Strike,
  FireArm,
  Technic,
  AttributeValue,
  Attribute,
  Category,
  HP,
  CP,
  IsEquip,
  MainAttack,
  StrikeDefense,
  FireArmDefense,
  TechnicDefense,
  Standard,
  Rarity,
  ChipID,
  Cost,
  Level,
  Price,
  SlotCost,
  Recommend,
  Grind,
  Max,
  None = -1
};
ENUM_TEXT(SortType, Min, GainOrder, Favorite, Strike, FireArm, Technic, AttributeValue, Attribute, Category, HP, CP,
          IsEquip, MainAttack, StrikeDefense, FireArmDefense, TechnicDefense, Standard, Rarity, ChipID, Cost, Level,
          Price, SlotCost, Recommend, Grind, Max, None)

enum class ChipSortType {
  // Desc is even and Asc odd only up to LevelAsc, 7. SlotCostDesc is 13 and SlotCostAsc 14, so the
  // direction can't be told from the lowest bit.
  Min,
  GainOrderDesc = 0,
  GainOrderAsc,
  RarityDesc,
  RarityAsc,
  CostDesc,
  CostAsc,
  LevelDesc,
  LevelAsc,
  Category,
  Attribute,
  AttributeValue,
  HP,
  CP,
  SlotCostDesc,
  SlotCostAsc,
  Favorite,
  ActionType,
  Max,
  None = -1
};
ENUM_TEXT(ChipSortType, Min, GainOrderDesc, GainOrderAsc, RarityDesc, RarityAsc, CostDesc, CostAsc, LevelDesc, LevelAsc,
          Category, Attribute, AttributeValue, HP, CP, SlotCostDesc, SlotCostAsc, Favorite, ActionType, Max, None)

enum class NewChipSortType {
  // None takes 0 here, not -1, and directions are gone, so these numbers don't match ChipSortType:
  // Rarity is 2, which is RarityDesc there, but Cost is 3, which is RarityAsc.
  None,
  GainOrder,
  Rarity,
  Cost,
  Level,
  Category,
  Attribute,
  AttributeValue,
  HP,
  CP,
  SlotCost,
  Favorite,
  ActionType,
  AwakeLevel
};
ENUM_TEXT(NewChipSortType, None, GainOrder, Rarity, Cost, Level, Category, Attribute, AttributeValue, HP, CP, SlotCost,
          Favorite, ActionType, AwakeLevel)

enum class TradeItemSortType { SortId, Rarity, Element, Attack, Defence, ReinForce, Ability, Category };
ENUM_TEXT(TradeItemSortType, SortId, Rarity, Element, Attack, Defence, ReinForce, Ability, Category)

enum class FilterType {
  // Positions, not bits: rare1 is 6, so rarity n is 5 + n up to rare14 at 19. Max is 42, so a mask
  // with one bit per filter needs more than 32 bits.
  Min,
  Fire = 0,
  Ice,
  Thunder,
  Wind,
  Light,
  Dark,
  rare1,
  rare2,
  rare3,
  rare4,
  rare5,
  rare6,
  rare7,
  rare8,
  rare9,
  rare10,
  rare11,
  rare12,
  rare13,
  rare14,
  Active,
  Support,
  Character,
  Gearmaid,
  PA_TEC,
  Intensification,
  Item,
  Dimension,
  Enemy,
  ReleaseBefore,
  ReleaseAfter,
  WepReleaseBefore,
  WepReleaseAfter,
  Favorite,
  NonFavorite,
  CanLvUp,
  CanAbilityLvUp,
  ExistLinkSkill,
  NoneLinkSkill,
  Mag,
  LvMax,
  AbilityLvMax,
  Max,
  None = -1
};
ENUM_TEXT(FilterType, Min, Fire, Ice, Thunder, Wind, Light, Dark, rare1, rare2, rare3, rare4, rare5, rare6, rare7,
          rare8, rare9, rare10, rare11, rare12, rare13, rare14, Active, Support, Character, Gearmaid, PA_TEC,
          Intensification, Item, Dimension, Enemy, ReleaseBefore, ReleaseAfter, WepReleaseBefore, WepReleaseAfter,
          Favorite, NonFavorite, CanLvUp, CanAbilityLvUp, ExistLinkSkill, NoneLinkSkill, Mag, LvMax, AbilityLvMax, Max,
          None)

enum class NewChipFilterMainType {
  None,
  Element,
  Rarity,
  Function,
  Status,
  Category,
  LinkSkill,
  Gearmaid,
  UserFunc,
  Level,
  Ability
};

enum class MainFilterType { None, Awaking, Category, Element, Rare, Sex, Weapon };

enum class ElementType { None, Booster, Abnormal, Resist, Special, UserSkill, UserSkill2 };

// Light and Dark are numbered the other way round than in MagicAttribute. Adding 4 to a
// MagicAttribute works from Fire (0 to 4) to Wind (3 to 7), but would turn Light, 4, into Dark, 8.
enum class ElementResistType {
  None,
  Strike,
  FireArm,
  Technic,
  Fire,
  Ice,
  Thunder,
  Wind,
  Light = 9,
  Dark = 8,
  All = 10
};

// Flags to be combined: Weapon with Costume is 1 + 8 = 9. They follow neither KindID nor ItemID,
// so an item's kind has to be mapped to its flag.
enum class ItemCategoryFilterType {
  None = 0,
  Weapon = 1,
  WeaponCamouflage = 2,
  Addon = 4,
  Costume = 8,
  Parts = 16,
  Item = 32,
  PetEgg = 64,
  Key = 128,
  Disc = 256,
  Gadget = 512
};
ENUM_TEXT(ItemCategoryFilterType, None, Weapon, WeaponCamouflage, Addon, Costume, Parts, Item, PetEgg, Key, Disc,
          Gadget)
ENUM_BITS(ItemCategoryFilterType)

enum class ElementFilterType { None = 0, Fire = 1, Ice = 2, Thunder = 4, Wind = 8, Light = 16, Dark = 32 };
ENUM_TEXT(ElementFilterType, None, Fire, Ice, Thunder, Wind, Light, Dark)
ENUM_BITS(ElementFilterType)

enum class RareFilterType {
  None = 0,
  R1 = 1,
  R2 = 2,
  R3 = 4,
  R4 = 8,
  R5 = 16,
  R6 = 32,
  R7 = 64,
  R8 = 128,
  R9 = 256,
  R10 = 512,
  R11 = 1024,
  R12 = 2048,
  R13 = 4096,
  R14 = 8192,
  R15 = 16384
};
ENUM_TEXT(RareFilterType, None, R1, R2, R3, R4, R5, R6, R7, R8, R9, R10, R11, R12, R13, R14, R15)
ENUM_BITS(RareFilterType)

enum class ChipStatusType {
  None = 0,
  ReleaseAfter = 1,
  ReleaseBefore = 2,
  CanAwake = 16,
  CanAwakeSkillUp = 32,
  NotEnoughAwake = 64,
  NotEnoughSkillUp = 128
};
ENUM_TEXT(ChipStatusType, None, ReleaseAfter, ReleaseBefore, CanAwake, CanAwakeSkillUp, NotEnoughAwake,
          NotEnoughSkillUp)
ENUM_BITS(ChipStatusType)

enum class ChipLevelType { None = 0, IsLevelUp = 1, IsLevelMax = 2 };
ENUM_TEXT(ChipLevelType, None, IsLevelUp, IsLevelMax)
ENUM_BITS(ChipLevelType)

enum class ChipAbilityLevelType { None = 0, IsLevelUp = 1, IsLevelMax = 2 };
ENUM_TEXT(ChipAbilityLevelType, None, IsLevelUp, IsLevelMax)
ENUM_BITS(ChipAbilityLevelType)

enum class ChipFunctionType { None = 0, Active = 1, Support = 2 };
ENUM_TEXT(ChipFunctionType, None, Active, Support)
ENUM_BITS(ChipFunctionType)

enum class ChipLinkSkillType { None = 0, Have = 1, NotHave = 2 };
ENUM_TEXT(ChipLinkSkillType, None, Have, NotHave)
ENUM_BITS(ChipLinkSkillType)

enum class ChipCategoryType {
  None = 0,
  Character = 1,
  Gearmaid = 2,
  PA_TEC = 4,
  Intensification = 8,
  Item = 16,
  Dimension = 32,
  Enemy = 64,
  Mag = 128
};
ENUM_TEXT(ChipCategoryType, None, Character, Gearmaid, PA_TEC, Intensification, Item, Dimension, Enemy, Mag)
ENUM_BITS(ChipCategoryType)

enum class GearmaidStatusType { None = 0, ReleaseBefore = 1, ReleaseAfter = 2 };
ENUM_TEXT(GearmaidStatusType, None, ReleaseBefore, ReleaseAfter)
ENUM_BITS(GearmaidStatusType)

enum class UserFunctionType { None = 0, Favorite = 1, NonFavorite = 2 };
ENUM_TEXT(UserFunctionType, None, Favorite, NonFavorite)
ENUM_BITS(UserFunctionType)

enum class WeaponType { None = 0, Normal = 1, Gamma = 2 };
ENUM_TEXT(WeaponType, None, Normal, Gamma)
ENUM_BITS(WeaponType)

enum class SexType { None = 0, Male = 1, Female = 2 };
ENUM_TEXT(SexType, None, Male, Female)
ENUM_BITS(SexType)

enum class AwakingType { None = 0, Normal = 1, Awaking = 2 };
ENUM_TEXT(AwakingType, None, Normal, Awaking)
ENUM_BITS(AwakingType)

enum class TradeFilterClearType { All, Chip, Material, Item };
}  // namespace Definition::Item
