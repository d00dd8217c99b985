#pragma once
#include "content/records/regulation.hpp"

// Battle chips. Levels, rarities and tables that pick a value from a list count from 1.
namespace Contents::Regulation {

namespace Chip_AbilityParameter {
struct Information : Row {
  int32_t ID = 0, AbilityID = 0;
  uint8_t MaxLV = 0, Type = 0;
  bool RepeatForbid = false;
  int32_t CostCP = 0;
  float CostProb = 0;
  uint8_t PutTiming = 0;
  int32_t PutTimingDmHp = 0;
  uint8_t PutTimingDmVar = 0;
  int32_t PutTimingDeadHp = 0, CoolTime = 0;
  uint8_t EndTiming = 0;
  int32_t EndTimingValue = 0;
  uint8_t Terget = 0;
  int32_t Func = 0;
  uint8_t FuncParamType1 = 0, FuncParamType2 = 0;
  float FuncParam1 = 0, FuncParam2 = 0, FuncParam3 = 0;
  uint8_t FuncBoostParamType1 = 0, FuncBoostParamType2 = 0;
  int32_t FuncBoostParam1 = 0, FuncBoostParam2 = 0, FuncBoostParam3 = 0;
  std::vector<bool> LimitWeapons, BonusClasses;
  int32_t AbilityEffectId = 0;
  FIELDS(Information, Row, ID, AbilityID, MaxLV, Type, RepeatForbid, CostCP, CostProb, PutTiming, PutTimingDmHp,
         PutTimingDmVar, PutTimingDeadHp, CoolTime, EndTiming, EndTimingValue, Terget, Func, FuncParamType1,
         FuncParamType2, FuncParam1, FuncParam2, FuncParam3, FuncBoostParamType1, FuncBoostParamType2, FuncBoostParam1,
         FuncBoostParam2, FuncBoostParam3, LimitWeapons, BonusClasses, AbilityEffectId)
};
using Format = Table<Information>;
}  // namespace Chip_AbilityParameter

// Ability levels that a material adds, by the material's ability level.
namespace Chip_AbilityStrengthParameter {
struct Information : Row {
  uint8_t Lv = 0;
  Bytes Values;  // one value per byte
  FIELDS(Information, Row, Lv, Values)
};
using Format = Table<Information>;
}  // namespace Chip_AbilityStrengthParameter

namespace Chip_EvolutionBonusParameter {
struct Information : Row {
  uint8_t BeforeLv = 0, AfterLv = 0;
  FIELDS(Information, Row, BeforeLv, AfterLv)
};
using Format = Table<Information>;
}  // namespace Chip_EvolutionBonusParameter

// Experience that reaches a level, in all and from the level before; one value per level-up table.
namespace Chip_ExpBonusParameter {
struct Information : Row {
  uint8_t LV = 0;
  std::vector<int32_t> SumExps, NextExps;
  FIELDS(Information, Row, LV, SumExps, NextExps)
};
using Format = Table<Information>;
}  // namespace Chip_ExpBonusParameter

// Experience that a material of this level gives, as a factor.
namespace Chip_ExperienceMagnificationParameter {
struct Information : Row {
  uint8_t LV = 0;
  float Ratio = 0;
  FIELDS(Information, Row, LV, Ratio)
};
using Format = Table<Information>;
}  // namespace Chip_ExperienceMagnificationParameter

// What a grind costs, by rarity.
namespace Chip_GrindPaymentParameter {
struct Information : Row {
  uint8_t LV = 0;
  std::vector<int32_t> Values;
  FIELDS(Information, Row, LV, Values)
};
using Format = Table<Information>;
}  // namespace Chip_GrindPaymentParameter

// What a level adds, by growth table. The rows stand in the order of the levels.
namespace Chip_GrowthParameter {
struct Information : Row {
  uint8_t LV = 0;
  std::vector<int32_t> Attributes, HPs, CPs;
  FIELDS(Information, Row, LV, Attributes, HPs, CPs)
};
using Format = Table<Information>;
}  // namespace Chip_GrowthParameter

// Added for every ability level above the first.
namespace Chip_AbilityLevelBonusParameter {
struct Information : Row {
  int32_t CostCPBonus = 0;
  float CostProbabilityBonus = 0;
  FIELDS(Information, Row, CostCPBonus, CostProbabilityBonus)
};
using Format = SingleRow<Information>;
}  // namespace Chip_AbilityLevelBonusParameter

// Weapons that make chips cheaper.
namespace Chip_CostDownItem {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0, CostDownLv = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index, CostDownLv)
};
using Format = Table<Information>;
}  // namespace Chip_CostDownItem

// By how much, for each cost-down level.
namespace Chip_CostDownParam {
struct Information : Row {
  int32_t GrindNum = 0;
  std::vector<int32_t> DownCosts;
  FIELDS(Information, Row, GrindNum, DownCosts)
};
using Format = Table<Information>;
}  // namespace Chip_CostDownParam

// Whether a material of another ability group raises the ability level.
namespace Chip_AbilityLevelParameter {
struct Information : Row {
  int32_t Element = 0, Rarity = 0, AbilityGroup = 0;
  bool IsLevelUp = false;
  FIELDS(Information, Row, Element, Rarity, AbilityGroup, IsLevelUp)
};
using Format = Table<Information>;
}  // namespace Chip_AbilityLevelParameter

namespace Chip_BaseData {
struct Information : Row {
  int32_t Index = 0;
  bool IsElementEvolution = false;
  FIELDS(Information, Row, Index, IsElementEvolution)
};
using Format = Table<Information>;
}  // namespace Chip_BaseData

// The materials that the dictionary lists for a chip.
namespace EvolutionMaterial {
struct Information : Row {
  int32_t Idx = 0, Material1 = 0, Material2 = 0, Material3 = 0, Material4 = 0, Material5 = 0;
  FIELDS(Information, Row, Idx, Material1, Material2, Material3, Material4, Material5)
};
using Format = Table<Information>;
}  // namespace EvolutionMaterial

// Link skills that do not work together with a chip ability.
namespace InvalidCombination_LinkSkillSetting {
struct Information : Row {
  int32_t ChipAbilityID = 0;
  std::vector<int32_t> LinkSkillIDs;
  FIELDS(Information, Row, ChipAbilityID, LinkSkillIDs)
};
using Format = Table<Information>;
}  // namespace InvalidCombination_LinkSkillSetting

}  // namespace Contents::Regulation
