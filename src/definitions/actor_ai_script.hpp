/*
 * Numbered words for an action, for the condition to test and for the comparison to apply. The
 * values come from position alone, so a word put in the middle renumbers all that follow it in its
 * list.
 */
#pragma once

// The words of the scripts by which characters fight on their own. The scripts themselves are content.
namespace Data::ActorAIScript {
enum class ActionID {
  None,
  GoToNextAction,
  ActorAction_Wait,
  ActorAction_BootSpAttackChip,
  ActorAction_BootActiveChip,
  ActorAction_NormalAttack,
  ActorAction_AvoidForward,
  ActorAction_AvoidBack,
  ActorAction_AvoidLeft,
  ActorAction_AvoidRight,
  // The pair split by Ct stands at the end, as 10 and 11, away from the plain form at 4.
  ActorAction_BootActiveChip_Ct,
  ActorAction_BootActiveChip_NonCt
};

enum class ConditionID {
  None,
  ActivatedALL_Active,
  ActivatedALL_Support,
  ThrowDice,
  RemainRatio_CurrentCP,
  RemainRatio_CurrentHP,
  Bootable_Condition_Active,
  Bootable_Timing_SpAttack,
  RemainTime_Battle,
  NumOfBootable_Times_SpAttack,
  ActorDirection_FromTarget,
  ActorDistance_ToTarget,
  IsInRange_NormalAttack,
  IsSnapInto_Enemy,
  SingOf_Enemy_StartingAttack,
  ActiveChipCount,
  SupportChipCount,
  CheckPutTiming,
  IsAbnormalStatus_Enemy,
  TestAbnormalStatus_Enemy,
  CheckFunction_Effective_Abnormal,
  AttackComboCount,
  WeaponMode,
  Bootable_Condition_SpAttack,
  IsAbnormalStatus_Player,
  TestAbnormalStatus_Player,
  Bootable_Condition_Active_Ct,
  Bootable_Condition_Active_NonCt,
  ActivatedALL_Active_Ct,
  ActivatedALL_Active_NonCt
};

// OrMore and OrLess stand apart from GreaterThan and LessThan, so the bound itself can be counted
// in or out.
enum class InequalitySign { None, OrMore, OrLess, Equal, NotEqual, LessThan, GreaterThan };

enum class ScriptType { Other, NFire, GunSlash, MiddleFire };
}  // namespace Data::ActorAIScript
