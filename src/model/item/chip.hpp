#pragma once
#include <optional>

#include "definitions/function_id.hpp"
#include "definitions/magic_attribute.hpp"
#include "definitions/quest.hpp"
#include "definitions/weapon_type.hpp"
#include "model/item/chip_awakening.hpp"
#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"

// Chips: cards with an ability that works in battle. Material chips only serve to improve others.
namespace Parameter::Item::Chip {

// The rules of the ability.
struct Static {
  bool RepeatForbid = false;
  int32_t CostCP = 0;         // at the level of the ability
  float CostProbability = 0;  // percent, at the level of the ability
  Definition::PutTimingID PutTiming{};
  int32_t PutTimingDamageHp = 0, PutTimingDamageVariation = 0, PutTimingDeadHp = 0;
  int32_t CoolTime = 0;
  Definition::EndTimingID EndTiming{};
  int32_t CoolTimeSupportType = 0;
  Definition::TergetID Terget{};
  Definition::FunctionID Function{};
  Definition::FunctionParamTypeID FunctionParamType1{}, FunctionParamType2{};
  float FunctionParam1 = 0, FunctionParam2 = 0, FunctionParam3 = 0;
  Definition::FunctionParamTypeID FunctionBoostParamType1{}, FunctionBoostParamType2{};
  float FunctionBoostParam1 = 0, FunctionBoostParam2 = 0, FunctionBoostParam3 = 0;
  Definition::AbilityEffectID AbilityEffectId{};
};

struct Dynamic {
  bool IsLock = false;  // also the player's mark for favourites
  int32_t Level = 0;
  int32_t LevelExp = 0;
  int32_t LevelNext = 0;  // experience up to the next level; what shows it fills it in
  int32_t AbilityLevel = 0;
  bool GetEventFlag = false;
  int32_t FriendShipLv = 0;
  int32_t StageLv = 0;
  int32_t ReleaseExp = 0, ReleaseExpMax = 0;
  int32_t Num = 0;  // how many material chips there are

  int32_t ElementAdd = 0, HpAdd = 0, CpAdd = 0;  // what the chip adds to its bearer at its level
  int32_t AbilityID = 0, AbilityGroupID = 0;
  std::string AbilityName;
  int32_t AbilityMaxLevel = 0;
  int32_t AbilityType = 0;             // 1 active, 2 support
  std::array<bool, 17> LimitWeapon{};  // works with these, by Definition::WeaponType
  bool LimitWeaponUnarmed = false;     // works with bare hands
  std::array<bool, 8> BonusClass{};    // by Definition::VessaClass

  template <class Words>
  void Layout(Words& words) {
    words.param0(IsLock, 1)(Level, 8)(LevelExp, 32)(AbilityLevel, 8).Skip(1)(GetEventFlag, 1)(FriendShipLv, 4);
    words.param3(StageLv, 4)(ReleaseExp, 16)(ReleaseExpMax, 16)(Num, 16);
  }
};

struct Spec {
  int32_t Cost = 0;  // before reductions
  int32_t MaxLevel = 0;
  Definition::MagicAttribute Element = Definition::MagicAttribute::None;
  int32_t ElementBaseParam = 0, HpBaseParam = 0, CpBaseParam = 0;
  int32_t LevelUpTable = 0;  // column of the experience table, from 1
  float ElementGrowth = 0, HpGrowth = 0, CpGrowth = 0;
  int32_t ParamUpTable = 0;                     // column of the growth table, from 1
  int32_t SynthesisParam = 0;                   // experience that it gives as a material
  std::array<uint16_t, 5> ReleaseMaterialID{};  // 0 for none
  uint16_t EvolutionID = 0;                     // 0: does not evolve
  bool IsAlreadyHave = false;                   // the player had one of this sort before
  int32_t GearmaidID = 0;                       // the companion on the chip
  int32_t ChildrenChipNum = 0;                  // slots for child chips
};

// Effects in a span of time, in a range of quests.
struct LimitedEffects {
  DateTime startTime, endTime;
  int32_t startQuestNO = 0, endQuestNO = 0;
  std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam> functionParams;
};

// What the companion on the chip adds to the ability.
struct WPCAbilityReleaseEffect {
  Definition::WPCAbilityReleaseFunctionID Function{};
  Definition::FunctionParamTypeID FunctionParamType1{}, FunctionParamType2{};
  float FunctionParam1 = 0, FunctionParam2 = 0, FunctionParam3 = 0;
  int32_t Trigger = 0;
  bool isRelease = false;
  bool isForceRelease = false;
};

// The link skill: what the chip adds to another one that it is a child of.
struct ChildSkillEffect {
  int32_t SkillCost = 0;
  int32_t SkillID = 0;
  Definition::LinkSkillPutTimingID PutTiming{};
  Definition::FunctionParamTypeID FunctionParamType1{}, FunctionParamType2{};
  float FunctionParam1 = 0, FunctionParam2 = 0, FunctionParam3 = 0;
  int32_t Abilityid = 0;
};

// What makes the chip cheaper, by its reason. Palettes fill in all but the first.
struct DownCost {
  int32_t GearmaidEffect = 0;
  int32_t AttributeResonance = 0;
  int32_t Rarity13ChipEffect = 0;
  int32_t AwakeChipSkillEffect = 0;

  int TotalDownCostCalc() const { return AttributeResonance + Rarity13ChipEffect + AwakeChipSkillEffect; }
  int TotalDownCostShow() const { return GearmaidEffect + TotalDownCostCalc(); }
};

struct BaseData : CommonData {
  Chip::Static Static;
  Chip::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Chip::Spec Spec;
  std::optional<Chip::LimitedEffects> LimitedEffects;
  std::optional<WPCAbilityReleaseEffect> WPCAbiReleaseEffect;
  std::optional<Chip::ChildSkillEffect> ChildSkillEffect;
  Ref<Chip::DownCost> DownCost = New<Chip::DownCost>();  // copies of the chip share it
  ChipAwakening Awakening;

  bool IsMaterialChip() const;  // material is counted
};

bool SetupDetails(BaseData& chip, const Tarvex::Common::O::Item::CharaItemCommon& common);
bool SetupDetails(BaseData& chip, const Tarvex::Common::O::Item::FriendItemCommon& common);  // lent by a friend

}  // namespace Parameter::Item::Chip

namespace ItemSerializer::Chip::BaseData {

// None when the record is not one of a chip that makes sense.
Ref<Parameter::Item::Chip::BaseData> SetupParameter(const Tarvex::Common::O::Item::CharaItemCommon& common);
Ref<Parameter::Item::Chip::BaseData> FriendSetupParameter(const Tarvex::Common::O::Item::FriendItemCommon& common);

// For a chip that has changed: the cost and chance of its ability at the ability's level, and what the chip adds at its
// own level.
void UpdateAbilityInfo(Parameter::Item::Chip::BaseData& chip);
void UpdateParam(Parameter::Item::Chip::BaseData& chip);

}  // namespace ItemSerializer::Chip::BaseData
