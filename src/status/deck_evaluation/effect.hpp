#pragma once
#include <variant>

#include "definitions/character.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/magic_attribute.hpp"

namespace DeckEvaluation {

// Factors of damage: what several chips add to the same one is summed up, different ones multiply each other.
enum class CID {
  AttackParamUp = 1,
  PATE,
  SkillA,
  SkillB,
  Base,
  Race,
  AbnormalStateEffective,
  Map,
  TwoName,
  Add,
  AddUp,
  Attack,
  Attack2,
  WeakPoint,
  WeaponAttribute,
  LinkSlot,
  AttrValue,
  AttributePATE,
  ChipUse,
  Attr,
  JustAttackUp,
  Compensation,
  ChipRace,
  Adversity,
  Attack3 = 26,
  Quest,
  JAConsecutive,
  Compensation2,
  EquipmentAttribute,
  AttributeQuantity,
  HPRecovery,
  SpecificDay,
  ClassLevel = 35,
  NumberOfAttribute,
  Randam,
  Quest2,
  ElapsedTime,
  MaxHP,
  AllElement,
  ClassBonus,
  ElapsedTime2,
  ChipActiveDamageRaito,
  MaximumHPDownPowerUp,
  HPMightPowerUp,
  AllElementUp2,
  CPBoostPATE
};

// What helps in a fight besides. The content rates them by these numbers.
enum class ANO {
  RecoverCP = 1,
  AutoRecoverCP,
  MaximumCPUp,
  JARecoverCP,
  CPRecoverySpeedUp,
  MotionSpeedUp,
  ReduceCP,
  AlwaysJA,
  CriticalProbabilityUp,
  ExtraTime,
  CostProbabilityUp,
  AttrParamUp,
  AttrMaximumParamUp,
  AttrConversion,
  AbnormalStateProbabilityUp,
  RecoverHP,
  HPAutoRecovery,
  RecoverAbnormal,
  AbsorbHPInfo,
  JARecoverHP,
  Shield,
  AvoidProbabilityUp,
  AbnormalStateInvalid,
  DamageCut,
  NotDie,
  DownInvalidity,
  ActiveChipUse,
  AbnormalStateGrant,
  CounterAttack,
  CounterAbnormal,
  DecreaseHP,
  NcreaseCP = 38,
  CPRecoveryUp,
  HyperArmor,
  CostProbabilityUpAdd,
  StepDefense = 43,
  IncreaseReduceCP,
  StepAssist,
  Efficiency,
  EquipmentSlotBonusAttribute,
  DefeatRecover = 51,
  MaxHPAssist,
  ShieldAttack,
  LethalDamageRecoverHPCP,
  AllElementAssist,
  DamageRecoverParameter,
  AbilityLevelAssist,
  MultiplyReduceCP,
  Support,
  MaxHPDamageCut,
  AttrMaximumParamUp_LinkChip,
  AttackToCPRecover,
  SBattleDamageCut = 64
};

enum class Other { ParamDown, DamageBom, DamageIncreases, SlipDamage, ConstantTimeDamage, ElementKindAssistance };

// Raises the figures that the type names, or elements together with their limits. HP, CP and defence don't count.
struct ParamUp {
  Definition::FunctionParamTypeID type;
  bool Raises(Definition::MagicAttribute element) const;
  bool Raises(Definition::StatusType attack) const;
};
struct LimitUp {
  Definition::FunctionParamTypeID type;
  bool Raises(Definition::MagicAttribute element) const { return ParamUp{type}.Raises(element); }
};

// One thing that a chip does. A value above its limit counts as the limit; 0 is no limit.
struct Effect {
  using Kind = std::variant<std::monostate, CID, ANO, Other, ParamUp, LimitUp>;
  Effect(Kind kind = {}, double value = 0, double limit = 0);

  Kind kind;
  double value;
  double limit;
  bool isMet = true;
};

Effect When(bool condition, Effect effect);  // besides the conditions that it has already
Effect UpperLimit(Effect effect);            // grows during the fight, and counts as if it were full grown

}  // namespace DeckEvaluation
