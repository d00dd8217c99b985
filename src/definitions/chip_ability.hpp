/*
 * Numbered lists for a chip's start, end, target and effect, with further lists for link skills,
 * awakening and store skills. Most values come from position, so new entries belong after the
 * existing ones if the old numbers are to hold. Dummy, where a list has it, is 0 and shares that
 * value with Min. The lists are numbered independently, so a value of one means nothing in
 * another.
 */
#pragma once

// When, on whom and how a chip works.
namespace Definition {
enum class PutTimingID {
  Min,
  Dummy = 0,
  BattleStart,
  BattleStart_Pse,
  BattleStart_Cross,
  Hit,
  Hit_HP30,
  Hit_HPMax,
  Hit_Circumference,
  Hit_WeakPoint,
  Hit_JustAttack,
  Hit_Abnormal,
  Damage,
  Damage_HP,
  Damage_HPMax,
  Damage_Race,
  PhotonArts,
  Technic,
  Mag,
  QTE_Success,
  QTE_Failure,
  Down,
  Die,
  Die_HP,
  Defeat,
  BattleEnd,
  Active,
  // The hits by race come in two runs, 26 to 31 and 36 to 38, and not in the order of EnemyRace:
  // Dragon comes before Darker here. One can't be reckoned from the other by adding an offset.
  Hit_Dragon,
  Hit_Darker,
  Hit_Native,
  Hit_Mecha,
  Hit_Dimensions,
  Hit_SpecialVessa,
  Avoid,
  NormalHit_JustAttack,
  PhotonArtsAndTechnic,
  AvoidOrJustAttack,
  Hit_Chimera,
  Hit_ReconMachine,
  Hit_TitanBlack,
  BattleStartOrJustAttack,
  ConstantTime,
  Max
};

enum class EndTimingID { Min, Dummy = 0, Instancy, TimeProgress, Damage, Move, CpEmpty, Slide, EndOfBattle, Max };

enum class TergetID {
  Min,
  Dummy = 0,
  Action,
  Player,
  Terget,
  AllEnemy,
  PlayerCircumference,
  AllChip,
  Random1,
  Random2,
  Max
};

enum class AbilityEffectID { Min, Dummy = 0, Target, Field, PlumkinCannon, MeteorFist, Max };

// This list has no Max; its last value is 17, and a loop or range check must name
// AutoRecoverParam.
enum class WPCAbilityReleaseFunctionID {
  Min,
  Dummy = 0,
  InvocationProbabilityUp,
  ConsumeCPDown,
  CoolTimeSupportTypeUp,
  ChipEquipCostDown,
  DriveValueRateRecovery,
  FunctionParam1Overwrite,
  FunctionParam1Extend,
  AttributeValueAdding,
  ParamUpValueAdding,
  ParamUpValueMultiply,
  FunctionParam2Overwrite,
  FunctionParam2Extend,
  FunctionParamBothExtend,
  ChangePutTiming,
  GrantAbnormal,
  MaximumParamUp,
  AutoRecoverParam
};

enum class LinkSlotID { LinkSlot1, LinkSlot2, LinkSlot3, Min = 0, Max };

// The values form three runs, 0 to 13, 17 to 23 and 1001 to 1017. Max is therefore 1018 and not a
// count, and a value below it may still have no name.
enum class LinkSkillFunctionID {
  Min,
  Dummy = 0,
  PlayerParamUp1,
  PlayerParamUp2,
  OriginalChipParamUp1,
  OriginalChipParamUp2,
  ReduceActivationCP,
  ActivationProbabilityUp,
  TimeExtension,
  WeakPointAttrDamageUp1,
  WeakPointAttrDamageUp2,
  MaximumAttrParamUp1,
  MaximumAttrParamUp2,
  RecoverCP,
  RecoverHP,
  AbilityLvPlayerParamUp1 = 17,
  AbilityLvAutoRecoverHP,
  AbilityLvDamageCut,
  AbilityLvShield,
  AbilityLvAvoid,
  AbilityLvGuts,
  AbilityLvRecoverAbnormal,
  SpAtkDamageUp = 1001,
  SpAtkDamageUp_RemainHP,
  SpAtkGrant_AddDamage,
  SpAtkExpansion_AttackRange,
  SpAtkGrant_InvincibleFrame,
  SpAtkGrant_CancelToAvoidFrame,
  SpAtkGrant_DamageCut,
  SpAtkGrant_HyperArmor,
  SpAtkDamageUp_EffectiveAbnormal,
  SpAtkGrant_ReduceCP,
  GhostAtkDamageUp,
  GhostAtkExpansion_AttackRange,
  GhostAtkGrant_Hostility,
  SpAtkGrantAfter_RecoveryHP,
  SpAtkGrantAfter_RecoveryCP,
  SpAtkGrantAfter_ParameterUp,
  SpAtkGrantAfter_ResistAbnormal,
  Max
};

// Shares names with PutTimingID but not numbers: Hit is 2 here and 4 there, so convert by name and
// never by cast.
enum class LinkSkillPutTimingID {
  Min,
  Dummy = 0,
  BattleStart,
  Hit,
  Hit_WeakPoint,
  Hit_JustAttack,
  Damage,
  Damage_HP,
  PhotonArts,
  Technic,
  Down,
  Defeat,
  BattleEnd,
  Avoid,
  PhotonArtsAndTechnic,
  AvoidOrJustAttack,
  FinishPhotonArtsAndTechnic,
  Max
};

// Without a Max, the end of the list is BonusAttribute, 13.
enum class ChipAwakeningID {
  Min,
  Dummy = 0,
  AttributeUp,
  HPAdditionUp,
  MaxAttributeUp,
  InitialMaxCPUp,
  CostCPMitigationAmount,
  IncreaseActivateProbability,
  TimeExtension,
  FunctionParamUp,
  ChipCostDown,
  FunctionParamTypeAdd1,
  FunctionParamTypeAdd2,
  ChangePutTiming,
  BonusAttribute
};

enum class StoreSkillID {
  Min,
  Dummy = 0,
  AttackUp,
  WeaponAttackUp,
  DefenceUp,
  RecoverCPBoost,
  MaximumHPUp,
  RecoverHP,
  ElementUp,
  AddDamage,
  CurseHP,
  Invincible,
  ReduceCP,
  ScoreBoost
};
}  // namespace Definition
