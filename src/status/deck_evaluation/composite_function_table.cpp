// What each function of a chip is worth in the evaluation of a palette.
#include <algorithm>
#include <cmath>

#include "definitions/calc.hpp"
#include "status/deck_evaluation/composite_function.hpp"

using Definition::FunctionID;
using Definition::StatusType;

namespace DeckEvaluation {

// What a chip does, by its function. Conditions that only the fight can tell are left out: they count as met.
std::vector<Effect> CompositeFunction::Build() const {
  const double CurrentHP = palette.HP, MaxHP = palette.HP, MinHP = 1, CurrentCP = palette.CP, MaxCP = palette.MaxCP;
  const double VessaClassLevel = palette.ClassLevel, Distance = 0;
  const MagicAttribute WeaponElement = palette.WeaponElement();
  switch (function) {
    case FunctionID::ParamUp: return {ES_ParamUp(Type1, Value1)};
    case FunctionID::TimeParamUp: return {ES_ParamUp(Type1, Value1 * (EffectTimeFrame() / Value3))};
    case FunctionID::CompensationStrengthen: return {ES_ParamUp(Type1, Value1), {Other::ParamDown, Value2}};
    case FunctionID::AttrStrengthen: return {ES_ParamUp(Type1.Filter({Tag::Element}), Value1)};
    case FunctionID::AttrDoubling:
      return {ES_ParamUp(Type1.Filter({Tag::Element}), Percentage(ElementValue(Type1.Filter({Tag::Element})), Value1))};
    case FunctionID::RecoverHP: return {{ANO::RecoverHP, Value1}};
    case FunctionID::RecoverCP: return {{ANO::RecoverCP, Value1}};
    case FunctionID::RecoverAbnormal: return {{ANO::RecoverHP, Value1}, {ANO::RecoverAbnormal}};
    case FunctionID::AutoRecoverHP: return {{ANO::HPAutoRecovery, Value1}};
    case FunctionID::ReduceCP: return {{ANO::ReduceCP, Value1}};
    case FunctionID::DamageBom: return {{Other::DamageBom}};
    case FunctionID::AttrDamageBom: return {{Other::DamageBom}};
    case FunctionID::AbnormalDamageBom: return {{Other::DamageBom}};
    case FunctionID::WeaknessHitDamageUp:
      return {ES_ParamUp(Type::AttackStrike, Percentage(BasisAttack(StatusType::Strike), Value1)),
              ES_ParamUp(Type::AttackFireArm, Percentage(BasisAttack(StatusType::FireArm), Value1)),
              ES_ParamUp(Type::AttackTech, Percentage(BasisAttack(StatusType::Technic), Value1))};
    case FunctionID::GrantAbnormal: return {{ANO::AbnormalStateGrant}};
    case FunctionID::GrantAbnormal_AttrStrengthen: return {ES_ParamUp(Type2, Value2), {ANO::AbnormalStateGrant}};
    case FunctionID::CriticalUp: return {{ANO::CriticalProbabilityUp, Value1}};
    case FunctionID::AddDamage: return {{CID::Add, Value1}};
    case FunctionID::DamageCut: return {{ANO::DamageCut, Value1}};
    case FunctionID::AvoidDeath: return {When(CurrentHP >= Percentage(MaxHP, Value1), {ANO::NotDie})};
    case FunctionID::EffectiveRace: return {{CID::Race, Value1 + Value2 * AbilityLevel}};
    case FunctionID::AttrDamageBom_ParamUp: return {ES_ParamUp(Type::Attack, Value3), {Other::DamageBom}};
    case FunctionID::AttrDamageBom_ReductHP: return {{Other::DamageBom}, {ANO::DecreaseHP, Percentage(MaxHP, Value3)}};
    case FunctionID::ParamUp_AttrStrengthen:
      return {ES_ParamUp(Type1, Value1), ES_ParamUp(Type2.Filter({Tag::Element}), Value2)};
    case FunctionID::ParamUp_MotionUp: return {ES_ParamUp(Type1, Value1), {ANO::MotionSpeedUp, Value2}};
    case FunctionID::TimeExtension: return {{ANO::ExtraTime, Value1}};
    case FunctionID::NumberOfAttrParamUp: return {ES_ParamUp(Type1, Value1 * NumberOfElement({Type2}))};
    case FunctionID::ParamUp_DisableDown: return {ES_ParamUp(Type1, Value1), {ANO::DownInvalidity}};
    case FunctionID::RemainingCPParamUp:
      return {UpperLimit(ES_ParamUp(Type1, std::ceil(Value1 * CurrentCP / 100), std::ceil(Value1 * MaxCP / 100)))};
    case FunctionID::EffectiveAbnormal: return {{CID::AbnormalStateEffective, Value1}};
    case FunctionID::AttrDamageBom_DamageParamUp:
      return {UpperLimit(ES_ParamUp(Type::Attack, Calc::Transit(CurrentHP / MaxHP, Value3, 0),
                                    Calc::Transit(MinHP / MaxHP, Value3, 0))),
              {Other::DamageBom}};
    case FunctionID::RecoverHP_RecoverCP: return {{ANO::RecoverHP, Value1}, {ANO::RecoverCP, Value2}};
    case FunctionID::AutoRecoverHP_PTStrengthen:
      return {{ANO::HPAutoRecovery, Value1}, EC_SkillStrengthening(Type2, Value2)};
    case FunctionID::DamageCut_PTStrengthen_RecoverHP:
      return {{ANO::RecoverHP, Value3}, {ANO::DamageCut, Value1}, EC_SkillStrengthening(Type2, Value2)};
    case FunctionID::AutoRecoverHP_DisableDown: return {{ANO::HPAutoRecovery, Value1}, {ANO::DownInvalidity}};
    case FunctionID::ParamUp_WeakPointAttrUp:
      return {ES_ParamUp(Type1, Value1), ES_ParamUp(Type::WeakPointElement, Value2)};
    case FunctionID::AttrKindParamUp: return {ES_ParamUp(Type1, Value1 * NumberOfElement({Type::ElementKind}))};
    case FunctionID::ParamUp_RecoverCPSpeedUp: return {ES_ParamUp(Type1, Value1), {ANO::CPRecoverySpeedUp, Value2}};
    case FunctionID::DiscoverAddDamage:
      return {{CID::Add, std::floor(Value1 * NumberOfDiscover(Type1) / Value2), Value3}};
    case FunctionID::MaximumCPUp_RecoverCPSpeedUp:
      return {{ANO::CPRecoverySpeedUp, Value2}, {ANO::MaximumCPUp, Value1}};
    case FunctionID::ParamUp_AutoRecoverHP_ReductHP:
      return {ES_ParamUp(Type1, Value1), {ANO::HPAutoRecovery, Value2}, {ANO::DecreaseHP, CurrentHP * (Value3 / 100)}};
    case FunctionID::AbnormalRateChange_ReduceCP:
      return {{ANO::ReduceCP, Value1}, {ANO::AbnormalStateProbabilityUp, Value2}};
    case FunctionID::WeaponAtkUp_Shield:
      return {When(MatchWeapon({Type1, Type2}), ES_ParamUp(Type::Attack, Value1)),
              {ANO::Shield, Percentage(MaxHP, Value3)}};
    case FunctionID::DamageCut_ParamUp: return {ES_ParamUp(Type2, Value2), {ANO::DamageCut, Value1}};
    case FunctionID::ExceptionEffectiveRace: return {{CID::Race, Value1}};
    case FunctionID::ParamUp_ContinuousParamUp:
      return {ES_ParamUp(Type1, Value1), UpperLimit(ES_ParamUp(Type2, Value2, Value3))};
    case FunctionID::DistanceParamUp:
      return {ES_ParamUp(
          Type1, Value1 * std::pow(Value3 * 0.01f, std::floor(Distance / std::max<double>(Value2 * 0.01f, 0.1f))))};
    case FunctionID::GrantAbnormal_EffectiveAbnormal:
      return {{ANO::AbnormalStateGrant}, {CID::AbnormalStateEffective, Value1}};
    case FunctionID::AtkPowerUp_ReductHp: return {{CID::Attack, Value1}};
    case FunctionID::AttrConversion: return {ES_AttrConversion(Type1)};
    case FunctionID::EffectiveRaceOffense_Defense:
      return {{ANO::DamageCut, Value2}, {CID::Race, Value1 + Value3 * AbilityLevel}};
    case FunctionID::NumberOfAttrPowerUp:
      return {{CID::Attack, Value1 * std::pow(Value2 * 0.01, NumberOfElement_NoMine({Type2}))}};
    case FunctionID::EffectiveAbnormal_AutoRecoverHP:
      return {{ANO::HPAutoRecovery, Value2}, {CID::AbnormalStateEffective, Value1}};
    case FunctionID::WeaponPowerUp_AutoRecoverHP:
      return {{ANO::HPAutoRecovery, Value2}, When(MatchWeapon({Type1}), {CID::Attack, Value1})};
    case FunctionID::AtkPowerUp_DisableAbnormal: return {{CID::Attack, Value1}, {ANO::AbnormalStateInvalid}};
    case FunctionID::WeakPointAttrPowerUp_ReduceCP: return {{ANO::ReduceCP, Value1}, {CID::WeakPoint, Value2}};
    case FunctionID::AttrAtkPowerUp: return {{CID::Attack, Value1 + ElementValue(Type1) * (Value2 / Value3)}};
    case FunctionID::AtkPowerUp_BelowParamAtkPowerUp: return {{CID::Attack, Value3}, {CID::Attack, Value1}};
    case FunctionID::AtkPowerUp_WeaponPowerUp:
      return {{CID::Attack, Value1}, When(MatchWeapon({Type1, Type2}), {CID::Attack, Value2})};
    case FunctionID::AtkPowerUp_AbsorbHP: return {{CID::Attack, Value1}, {ANO::AbsorbHPInfo, Value2}};
    case FunctionID::AtkPowerUp_MaximumCPUp: return {{CID::Attack, Value1}, {ANO::MaximumCPUp, Value2}};
    case FunctionID::AtkPowerUp_ReduceCP:
      return {{ANO::ReduceCP, Value1}, {CID::Attack, Value2 + Value3 * NumberOfElement({Type2})}};
    case FunctionID::AtkPowerUp_Avoid: return {{CID::Attack, Value1}, {ANO::AvoidProbabilityUp, Value2}};
    case FunctionID::AtkPowerUp_AddDamage:
      return {{CID::Add, Value2 * NumberOfElement({Type2})}, {CID::Attack, Value3 + Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_Shield_MotionUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})},
              {ANO::MotionSpeedUp, Value3},
              {ANO::Shield, Percentage(MaxHP, Value2 * NumberOfElement({Type2}))}};
    case FunctionID::AtkPowerUp_AutoRecoverHP:
      return {{ANO::HPAutoRecovery, Value1}, {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_AutoRecoverCP:
      return {{ANO::AutoRecoverCP, std::ceil((Value2 / 100) * NumberOfElement({Type2}))},
              {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkGrantAbnormal_EffectiveAbnormal:
      return {{ANO::AbnormalStateGrant}, {ANO::DamageCut, Value2}, {CID::AbnormalStateEffective, Value1}};
    case FunctionID::AbilityLevelPowerUp: return {{CID::Attack, Value1 + Value2 * AbilityLevel}};
    case FunctionID::ConstantTimeDamage: return {{Other::ConstantTimeDamage}};
    case FunctionID::AtkPowerUp_ParamUp:
      return {ES_ParamUp(Type1, Value1), ES_ParamUp(Type2, Value2), {CID::Attack, Value3}};
    case FunctionID::AutoRecoverHP_BaseStrengthen:
      return {When(MatchWeapon({Type1}), {ANO::HPAutoRecovery, Value1}),
              When(MatchWeapon({Type1}), {CID::Base, Value2})};
    case FunctionID::AtkPowerUp_DamageCut:
      return {{ANO::DamageCut, Value2 * NumberOfElement({Type2})}, {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::DiscoverPowerUp_AutoRecoverHP:
      return {{ANO::HPAutoRecovery, Value2},
              {CID::Attack, Value1 * (std::min<double>(NumberOfDiscover(Type::DiscoverAllChip), 1000) / 1000)}};
    case FunctionID::AtkPowerUp_MotionUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})}, {ANO::MotionSpeedUp, Value2}};
    case FunctionID::ActiveChipUse_AtkPowerUp: return {{CID::Attack, Value1}, {ANO::ActiveChipUse}};
    case FunctionID::ParamUp_AddDamage:
      return {ES_ParamUp(Type1, Value1), {CID::Add, Value2 * NumberOfElement({Type2})}};
    case FunctionID::StrengthenAtkPowerUp:
      return {{CID::Attack, Value1},
              {ANO::ExtraTime, Value3},
              UpperLimit({CID::Attack, Value2 * NumberOfElement({Type2}), 300 - Value1})};
    case FunctionID::LimitAtkPowerUp_AvoidDeath:
      return {{CID::Attack, Value1}, When(NumberOfMatch(Type2) <= Value2, {ANO::NotDie})};
    case FunctionID::TimeAtkPowerUp_ReduceCP:
      return {{ANO::ReduceCP, Value3}, UpperLimit({CID::Attack2, Value1, Value2})};
    case FunctionID::TwoStageAtkPowerUp: return {{CID::Attack, Value1}, {CID::Attack, Value2}};
    case FunctionID::AtkPowerUp_JAAtkPowerUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})},
              UpperLimit({CID::Attack, Value2 * NumberOfElement({Type2}), Value3 - Value1 * NumberOfElement({Type1})})};
    case FunctionID::AtkPowerUp_AtkGrantAbnormal:
      return {{ANO::AbnormalStateGrant}, {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_NormalAtkPowerUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})},
              UpperLimit({CID::Attack, Value2 * NumberOfElement({Type2}), Value3 - Value1 * NumberOfElement({Type1})})};
    case FunctionID::AtkPowerUp_PTStrengthen:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})}, EC_SkillStrengthening(Type2, Value2)};
    case FunctionID::AtkPowerUp_DisableDown_DamageCut:
      return {{ANO::DamageCut, Value2 * NumberOfElement({Type2})},
              {CID::Attack, Value1 * NumberOfElement({Type1})},
              {ANO::DownInvalidity}};
    case FunctionID::DistanceAtkPowerUp:
      return {
          {CID::Attack, Value1 * NumberOfElement({Type1}) *
                            std::pow(Value3 * 0.01f, std::floor(Distance / std::max<double>(Value2 * 0.01f, 0.1f)))}};
    case FunctionID::ContinuousParamUp_AddDamage:
      return {{CID::Add, Value3}, UpperLimit(ES_ParamUp(Type1, Value1, Value2))};
    case FunctionID::AtkPowerUp_TimeExtension:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})}, {ANO::ExtraTime, Value2}};
    case FunctionID::PTStrengthen_RecoverHP:
      return {{ANO::RecoverHP, Value3}, EC_SkillStrengthening(Type1, Value1 + Value2 * AbilityLevel)};
    case FunctionID::PTStrengthen_ReduceCP:
      return {{ANO::ReduceCP, Value3}, EC_SkillStrengthening(Type1, Value1 + Value2 * AbilityLevel)};
    case FunctionID::AtkPowerUp_AboveParamAtkPowerUp: return {{CID::Attack, Value3}, {CID::Attack, Value1}};
    case FunctionID::AtkPowerUp_AttrAddDamage:
      return {{CID::Add, ElementValue(Type2) / Value2}, {CID::Attack, Value3 + Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_AddDamageUp:
      return {{CID::AddUp, Value2}, {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_ReduceCPPowerUp:
      return {{ANO::NcreaseCP, Value2}, {CID::Attack, Value3}, EC_SkillStrengthening(Type1, Value1)};
    case FunctionID::PTStrengthen_MotionUp: return {{ANO::MotionSpeedUp, Value2}, EC_SkillStrengthening(Type1, Value1)};
    case FunctionID::AtkPowerUp_CounterAttack: return {{CID::Attack, Value1}, {ANO::CounterAttack, Value2}};
    case FunctionID::AtkPowerUp_ContinuousParamUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})}, UpperLimit(ES_ParamUp(Type2, Value2, Value3))};
    case FunctionID::ContinuousParamUp_MotionUp:
      return {{ANO::MotionSpeedUp, Value3}, UpperLimit(ES_ParamUp(Type1, Value1, Value2))};
    case FunctionID::EffectiveRace_ParamUp: return {ES_ParamUp(Type2, Value2), {CID::Race, Value1}};
    case FunctionID::AddDamage_RecoverHP_RecoverCP:
      return {{ANO::RecoverHP, Value1}, {ANO::RecoverCP, Value2}, {CID::Add, Value3}};
    case FunctionID::PTStrengthen_Avoid:
      return {EC_SkillStrengthening(Type2, Value1 + Value2 * AbilityLevel), {ANO::AvoidProbabilityUp, Value3}};
    case FunctionID::AtkPowerUp_DamageRecoverHP:
      return {{CID::Attack, Value3}, ES_RecoveryAfterDamage(Type1, Value1), ES_RecoveryAfterDamage(Type2, Value2)};
    case FunctionID::AtkPowerUp_EffectiveTerrain:
      return {{CID::Attack, Value3}, {CID::Attack, Value2}, {CID::Map, Value1}};
    case FunctionID::AtkPowerUp_WeaponAttrPowerUp:
      return {{CID::Attack, Value3}, When(MatchWeaponElement({Type1, Type2}), {CID::WeaponAttribute, Value1})};
    case FunctionID::AtkPowerUp_BossPowerUp_DamageCut:
      return {{ANO::DamageCut, Value2 * NumberOfElement({Type2})},
              {CID::Attack, Value3},
              {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AbilityLevelPowerUp_AutoRecoverCP:
      return {{ANO::AutoRecoverCP, std::ceil(Value2 / 100 * NumberOfElement({Type2}))},
              {CID::Attack, Value3},
              {CID::Attack, Value1 * AbilityLevel}};
    case FunctionID::AbilityLevelPowerUp_RecoverCPSpeedUp:
      return {{CID::Attack, Value3}, {CID::Attack, Value1 * AbilityLevel}, {ANO::CPRecoverySpeedUp, Value2}};
    case FunctionID::AtkPowerUp_TriProbabilityUp_ReduceCP:
      return {
          {ANO::ReduceCP, Value3}, {CID::Attack, Value1 * NumberOfElement({Type1})}, {ANO::CostProbabilityUp, Value2}};
    case FunctionID::AbilityLevelParamUp_MaximumCPUp:
      return {ES_ParamUp(Type1, Value1), {ANO::MaximumCPUp, Value3}, ES_ParamUp(Type2, Value2 * AbilityLevel)};
    case FunctionID::AtkPowerUp_AddDamage_MotionUp:
      return {{CID::Add, Value2 * NumberOfElement({Type2})},
              {CID::Attack, Value1 * NumberOfElement({Type1})},
              {ANO::MotionSpeedUp, Value3}};
    case FunctionID::AtkPowerUp_MotionUp_BossPowerUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})},
              {CID::Attack, Value2 * NumberOfElement({Type2})},
              {ANO::MotionSpeedUp, Value3}};
    case FunctionID::AddDamage_CounterAttack:
      return {{CID::Add, Value1 * NumberOfElement({Type1})}, {ANO::CounterAttack, Value2}};
    case FunctionID::WeakPointAttrPowerUp_AddDamage:
      return {{CID::Add, Value2 * NumberOfElement({Type2})}, {CID::WeakPoint, Value1}};
    case FunctionID::WeakPointAttrPowerUp_DamageCut:
      return {{ANO::DamageCut, Value2 * NumberOfElement({Type2})}, {CID::WeakPoint, Value1}};
    case FunctionID::AtkPowerUp_EffectiveTwoName:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})}, {CID::TwoName, Value2}};
    case FunctionID::WeakPointAttrPowerUp_MaximumParamUp:
      return {ES_MaximumParamUp(Type2, Value2), {CID::WeakPoint, Value1}};
    case FunctionID::AtkPowerUp_AttrPTPowerUp:
      return {{CID::Attack, Value1},
              When(PATEActivation({Type1, Type2}), {CID::AttributePATE, Value2 + Value3 * NumberOfElement({Type2})})};
    case FunctionID::AtkPowerUp_AlwaysJA:
      return {{CID::Attack, Value3 + Value1 * NumberOfElement({Type1})}, {ANO::AlwaysJA, 100}};
    case FunctionID::AtkPowerUp_RecoverHP:
      return {{ANO::RecoverHP, Value3}, {CID::Attack, Value2 + Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_ChipUsePowerUp:
      return {{CID::Attack, Value1}, UpperLimit({CID::ChipUse, Value2, Value3})};
    case FunctionID::ParamUp_AddDamageUp:
      return {ES_ParamUp(Type1, Value1), {CID::AddUp, Value3 + Value2 * NumberOfElement({Type2})}};
    case FunctionID::EffectiveRace_ReduceCP: return {{ANO::ReduceCP, Value2}, {CID::Race, Value1}};
    case FunctionID::AtkPowerUp_ReduceCP_DisableAbnormal:
      return {{ANO::ReduceCP, Value2},
              {CID::Attack, Value1},
              When(MatchWeapon({Type1, Type2}), {ANO::AbnormalStateInvalid})};
    case FunctionID::AtkPowerUp_DamageCut_PTStrengthen:
      return {{ANO::DamageCut, Value2}, {CID::Attack, Value1}, EC_SkillStrengthening2(Type1, Type2, Value3)};
    case FunctionID::TimeAtkPowerUp_DamageCut:
      return {{ANO::DamageCut, Value3 * NumberOfElement({Type1})}, UpperLimit({CID::Attack2, Value1, Value2})};
    case FunctionID::AtkPowerUp_AutoRecoverHP_DisableDown:
      return {{ANO::HPAutoRecovery, Value2}, {CID::Attack, Value1 * NumberOfElement({Type1})}, {ANO::DownInvalidity}};
    case FunctionID::AtkPowerUp_DamageCut_MaximumParamUp:
      return {When(MatchChildChip({Type1}), ES_MaximumParamUp(Type1, Value3)),
              When(MatchChildChip({Type2}), ES_MaximumParamUp(Type2, Value3)),
              {ANO::DamageCut, Value2},
              {CID::Attack, Value1}};
    case FunctionID::GekikaA_GekikaB_AutoRecoverHP:
      return {
          {ANO::HPAutoRecovery, Value3}, EC_SkillStrengthening_SkillA(Value1), EC_SkillStrengthening_SkillB(Value2)};
    case FunctionID::WeakPointAttrPowerUp_PTStrengthen:
      return {{CID::WeakPoint, Value1}, EC_SkillStrengthening(Type2, Value2)};
    case FunctionID::AtkPowerUp_DamageCut_ReduceCP:
      return {{ANO::ReduceCP, Value3},
              {ANO::DamageCut, Value2 * NumberOfElement({Type2})},
              {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AtkPowerUp_ReduceCP_AddDamage:
      return {
          {ANO::ReduceCP, Value2}, When(MatchClassBonus({Type1, Type2}), {CID::Add, Value1}), {CID::Attack, Value3}};
    case FunctionID::AlwaysJA_AddDamage_MotionUp:
      return {
          {CID::Add, Value3 + Value1 * NumberOfElement({Type1})}, {ANO::MotionSpeedUp, Value2}, {ANO::AlwaysJA, 100}};
    case FunctionID::PAGrantAbnormal_EffectiveAbnormal:
      return {{ANO::AbnormalStateGrant}, {CID::AbnormalStateEffective, Value1}};
    case FunctionID::AtkPowerUp_StrengthenAdversity:
      return {{CID::Attack, Value3 + Value1 * NumberOfElement({Type1})}, {CID::Adversity, Value2, Value2}};
    case FunctionID::AtkPowerUp_SpecialReduceCPPowerUp:
      return {When(MatchChildChip({Type2}), {ANO::NcreaseCP, Value2}),
              {CID::Attack, Value3},
              EC_SkillStrengthening(Type1, Value1)};
    case FunctionID::AttrPTPowerUp_AddDamage_ReduceCP:
      return {{ANO::ReduceCP, Value3},
              {CID::Add, Value2},
              When(PATEActivation({Type1, Type2}), {CID::AttributePATE, Value1})};
    case FunctionID::AtkPowerUp_AutoRecoverHP_TimeExtension:
      return {{ANO::HPAutoRecovery, Value2},
              {CID::Attack, Value1},
              When(MatchChildChip({Type1}), {ANO::ExtraTime, Value3})};
    case FunctionID::WeaponAttrPowerUp_EffectiveRace:
      return {{CID::Race, Value2}, When(MatchWeaponElement({Type1}, ChipElement), {CID::WeaponAttribute, Value1})};
    case FunctionID::AtkPowerUp_DamageCut_LinkSlotPowerUp:
      return {{ANO::DamageCut, Value2 * NumberOfElement({Type2})},
              {CID::Attack, Value3},
              {CID::LinkSlot, Value1 * NumberOfElement_LinkSlot(Type1)}};
    case FunctionID::AtkPowerUp_RecoverHP_RecoverCP:
      return {{ANO::RecoverHP, Value2}, {ANO::RecoverCP, Value3}, {CID::Attack, Value1 * NumberOfElement({Type1})}};
    case FunctionID::AddDamage_AddDamageUp:
      return {{CID::Add, Value1}, {CID::AddUp, Value3 + Value2 * NumberOfElement({Type2})}};
    case FunctionID::AddDamage_Shield_EffectiveRace:
      return {{CID::Add, Value2}, {CID::Race, Value1}, {ANO::Shield, Percentage(MaxHP, Value3)}};
    case FunctionID::AddDamage_ReduceCP: return {{ANO::ReduceCP, Value3}, {CID::Add, Value1 + Value2 * AbilityLevel}};
    case FunctionID::AtkPowerUp_AutoRecoverCP_RacePowerUp:
      return {{ANO::AutoRecoverCP, std::ceil(Value2 / 100)},
              {CID::Attack, Value3},
              {CID::ChipRace, Value1 * NumberOfRace_LinkSlot(Type1)}};
    case FunctionID::RaceAndPTStrengthen_Shield:
      return {EC_SkillStrengthening(Type1, Value1),
              EC_SkillStrengthening_Race(Type1, Value2),
              {ANO::Shield, Percentage(MaxHP, Value3)}};
    case FunctionID::AttrPowerUp:
      return {{CID::AttrValue,
               std::floor(std::pow(Value1 / 1000, NumberOfElement({Type1})) *
                          ((std::floor(std::sqrt(std::min<double>(ElementValue(Type2), Value3)))) / (Value2 / 1000)))}};
    case FunctionID::GAbnormal_EAbnormal_AttrDamagePowerUp:
      return {{ANO::AbnormalStateGrant},
              {CID::AbnormalStateEffective, Value1},
              {CID::Attr, Value2 * NumberOfElement_LinkSlot(GetType(ChipElement))}};
    case FunctionID::AtkPowerUp_RecoverCPUp_WAttrPowerUp:
      return {{CID::Attack, Value1 * NumberOfElement({Type1})},
              When(MatchChildChip(WeaponElement), {CID::WeaponAttribute, Value3}),
              {ANO::CPRecoveryUp, Value2}};
    case FunctionID::JAStrengthen_JAParamUp:
      return {{CID::JustAttackUp, Value1 * NumberOfElement({Type1})}, UpperLimit(ES_ParamUp(Type2, Value2, Value3))};
    case FunctionID::WeaponAttrPowerUp_MaximumParamUp:
      return {ES_MaximumParamUp(Type2, Value2),
              When(Type1 == Type::AbilityLevel && MatchWeaponElement({Type1.Filter({Tag::Element})}, ChipElement),
                   {CID::WeaponAttribute, Value3 + Value1 * AbilityLevel}),
              When(Type1 != Type::AbilityLevel && MatchWeaponElement({Type1.Filter({Tag::Element})}, ChipElement),
                   {CID::WeaponAttribute, Value3 + Value1 * NumberOfElement({Type1.Filter({Tag::Element})})})};
    case FunctionID::AttrDamagePowerUp_Shield_Avoid:
      return {{ANO::Shield, Percentage(MaxHP, Value3)},
              {ANO::AvoidProbabilityUp, Value2},
              {CID::Attr, Value1 * NumberOfElement({Type1})}};
    case FunctionID::TimeAtkPowerUp_AddDamage:
      return {{CID::Add, Value1 * NumberOfElement({Type1})}, UpperLimit({CID::Attack2, Value2, Value3})};
    case FunctionID::BaseStrengthen_SpPowerUp_AutoRecoverCP:
      return {{ANO::AutoRecoverCP, std::ceil(Value3 / 100)}, {CID::Base, Value1}, EC_SpAttackDamageUp(Value2)};
    case FunctionID::SacrificeStrengthen:
      return {{Other::DamageIncreases, Value2},
              {CID::Compensation, Value1 * NumberOfElement({Type1})},
              When(Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::AtkPowerUp_Shield_WeakPointAttrPowerUp:
      return {{CID::Attack, Value3},
              {CID::WeakPoint, Value1 * NumberOfElement_AllLinkChip(Type1)},
              {ANO::Shield, Percentage(MaxHP, Value2)}};
    case FunctionID::ParamUp_EffectiveRace:
      return {ES_ParamUp(Type::Attack, Value3 + Value1 * NumberOfElement({Type1})), {CID::Race, Value2}};
    case FunctionID::StateSacrificeStrengthen:
      return {{ANO::AbnormalStateGrant},
              When(Type1 == Type::AbilityLevel, {CID::Compensation, Value3 + AbilityLevel * Value1}),
              When(Type1 != Type::AbilityLevel,
                   {CID::Compensation,
                    Value3 + NumberOfElement({Type1.Filter({Tag::VariousElement, Tag::ElementKind})}) * Value1})};
    case FunctionID::AttrPTPowerUp_Shield_AbnormalCounter:
      return {When(PATEActivation({Type1, Type::Dummy}), {CID::AttributePATE, Value1 * AbilityLevel}),
              {ANO::Shield, Percentage(MaxHP, Value2 * AbilityLevel)},
              {ANO::CounterAbnormal, Value3}};
    case FunctionID::JAStrengthen_RecoverParam:
      return {{CID::JustAttackUp, Value1 * NumberOfElement({Type1})},
              When(Type2 == Type::HP, {ANO::JARecoverHP, Value2}),
              When(Type2 == Type::CP, {ANO::JARecoverCP, Value2})};
    case FunctionID::BaseStrengthen_SpPowerUp_AutoRecoverHP:
      return {{ANO::HPAutoRecovery, Value3}, {CID::Base, Value1}, EC_SpAttackDamageUp(Value2)};
    case FunctionID::AtkPowerUp3_SpPowerUp_AutoRecoverHP:
      return {{ANO::HPAutoRecovery, Value3}, EC_SpAttackDamageUp(Value2), {CID::Attack3, Value1}};
    case FunctionID::AtkPowerUp3_SpPowerUp_AutoRecoverCP:
      return {{ANO::AutoRecoverCP, std::ceil(Value3 / 100)}, EC_SpAttackDamageUp(Value2), {CID::Attack3, Value1}};
    case FunctionID::WAttrPowerUp_PTStrengthen_MotionUp:
      return {When(MatchWeaponElement({Type1}), {CID::WeaponAttribute, Value1}),
              {ANO::MotionSpeedUp, Value3},
              EC_SkillStrengthening(Type2, Value2)};
    case FunctionID::AtkPowerUp_QuestPowerUp_ReduceCP:
      return {When(NumberOfElement_LinkChip(ChipElement) != 0, {ANO::ReduceCP, Value3}),
              {CID::Attack, Value1},
              {CID::Quest, Value2 * AbilityLevel}};
    case FunctionID::ParameterSacrificeStrengthen:
      return {When(Type1 == Type::HP, {ANO::RecoverHP, 100}),
              When(Type1 == Type::CP, {ANO::RecoverCP, MaxCP}),
              {CID::Compensation, Value3 * NumberOfElement({Type2})},
              {Other::SlipDamage, Value2}};
    case FunctionID::AttrDamagePowerUp_MaximumAttrUp:
      return {ES_MaximumParamUp(Type1, Value1 * NumberOfElement({Type1})),
              {CID::Attr, Value2 + Value3 * NumberOfElement({Type2})}};
    case FunctionID::AttrPTPowerUp_TimeExtension:
      return {When(PATEActivation({Type1, Type::Dummy}), {CID::AttributePATE, Value1 + Value2 * AbilityLevel}),
              {ANO::ExtraTime, Value3 * NumberOfElement({Type2})}};
    case FunctionID::AttrDPowerUp_Shield_AbnormalCounter:
      return {{ANO::Shield, Percentage(MaxHP, Value3)},
              {ANO::CounterAbnormal, 100},
              {CID::Attr, Value1 + Value2 * NumberOfElement({Type1})}};
    case FunctionID::BaseStrengthen_SpPowerUp_MaximumParamUp:
      return {ES_MaximumParamUp(GetType(ChipElement), Value3), {CID::Base, Value1}, EC_SpAttackDamageUp(Value2)};
    case FunctionID::ConsecutivePowerUp_MotionUp:
      return {{ANO::MotionSpeedUp, Value3},
              {CID::JAConsecutive,
               Value2 * NumberOfElement({Type2}) * EvaluationMagnification + Value1 * NumberOfElement({Type1}), 400}};
    case FunctionID::ParamDec_CPowerUp_RecoverCPSpeedUp:
      return {{ANO::CPRecoverySpeedUp, 100}, {CID::Compensation2, Value3}, {Other::SlipDamage, Value2}};
    case FunctionID::EffectiveTerrain_ParamUp:
      return {ES_ParamUp(Type1, Value1), {CID::Map, Value2 + Value3 * NumberOfElement_LinkSlot(GetType(ChipElement))}};
    case FunctionID::ChipUsePowerUp_MaximumParamUp:
      return {ES_MaximumParamUp(Type1, Value1), UpperLimit({CID::ChipUse, Value2, Value3})};
    case FunctionID::RacePowerUp_Shield:
      return {{ANO::Shield, Percentage(MaxHP, Value3)}, {CID::ChipRace, Value1 + Value2 * NumberOfKind({Type1})}};
    case FunctionID::AtkPowerUp3_EAttrPowerUp_RCPSpeedUp:
      return {{CID::Attack3, Value1},
              When(MatchSlot({Type1, Type2}), {CID::EquipmentAttribute, Value2}),
              When(MatchSlot({Type1, Type2}), {ANO::CPRecoverySpeedUp, Value3})};
    case FunctionID::AttrPowerUp_AutoRecoverHP:
      return {{CID::AttrValue,
               std::trunc((Value1 + Value2 * AbilityLevel) *
                          std::trunc((ElementValue(GetType(ChipElement)) + ElementValue(Type1) + ElementValue(Type2)) /
                                     Value3 * 100) /
                          100)},
              {ANO::HPAutoRecovery, 5}};
    case FunctionID::PTStrengthen_TriProbabilityUp:
      return {EC_SkillStrengthening(Type::PATE, Value1 + Value2 * AbilityLevel),
              {ANO::CostProbabilityUpAdd, Value3 * NumberOfElement({Type1})}};
    case FunctionID::ParamUp_StrengthenAdversity_AvoidDeath:
      return {ES_ParamUp(Type1, Value1), {ANO::NotDie}, {CID::Adversity, Value3, Value3}};
    case FunctionID::WPAttrPowerUp_BossPowerUp_SpParamUp:
      return {{CID::WeakPoint, Value1},
              {CID::WeakPoint, Value2 * NumberOfElement({Type2})},
              When(NumberOfElement_LinkChip(ChipElement) != 0 && AbilityType == 1, {ANO::ReduceCP, Value3}),
              When(NumberOfElement_LinkChip(ChipElement) != 0 && AbilityType == 2, {ANO::CostProbabilityUp, Value3})};
    case FunctionID::AttrQuantityPowerUp_Shield_StepDefense:
      return {{CID::AttributeQuantity, Value1 + Value2 * NumberOfElement({Type1})},
              {ANO::Shield, Percentage(MaxHP, Value3 * NumberOfElement({Type2}))},
              {ANO::StepDefense, NumberOfElement({Type1})}};
    case FunctionID::AttrPowerUp_AutoRecoverCP:
      return {{CID::AttrValue,
               std::trunc((Value1 + Value2 * AbilityLevel) *
                          std::trunc((ElementValue(GetType(ChipElement)) + ElementValue(Type1) + ElementValue(Type2)) /
                                     Value3 * 100) /
                          100)},
              {ANO::AutoRecoverCP, 5}};
    case FunctionID::EAttrPowerUp_MaxAttrUp_AutoRecoverHP:
      return {ES_MaximumParamUp(Type1, Value1 * NumberOfElement({Type1})),
              When(MatchSlot({Type2}), {CID::EquipmentAttribute, Value2}),
              {ANO::HPAutoRecovery, Value3}};
    case FunctionID::ConsecutivePowerUp_Avoid:
      return {{CID::JAConsecutive,
               Value2 * NumberOfElement({Type2}) * EvaluationMagnification + Value1 * NumberOfElement({Type1}), 400},
              {ANO::AvoidProbabilityUp, Value3}};
    case FunctionID::AttrPowerUp_ReduceCP:
      return {
          {CID::AttrValue, Value1 + Value2 * NumberOfElement({Type1.Filter(
                                                 {Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind})})},
          {ANO::IncreaseReduceCP,
           Value3 * NumberOfElement({Type2.Filter({Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind})})}};
    case FunctionID::BStrengthen_BossPowerUp_TimeExtension:
      return {{CID::Base, Value1},
              {CID::Base, Value2 * NumberOfElement({Type1.Filter({Tag::VariousElement, Tag::WeakPointElement})})},
              When(NumberOfElement_LinkChip(ChipElement) != 0,
                   {ANO::ExtraTime, Value3 * NumberOfElement({Type2.Filter(
                                                 {Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind})})})};
    case FunctionID::RacePowerUp_AlwaysJA:
      return {{CID::ChipRace, Value1 + Value2 * NumberOfKind({Type1.Filter({Tag::ChipRace})})}, {ANO::AlwaysJA, 100}};
    case FunctionID::AtkGrantAb_EffectiveAb_AbCounter:
      return {{ANO::AbnormalStateGrant},
              {CID::AbnormalStateEffective, Value1},
              {ANO::DamageCut, Value2},
              {ANO::CounterAbnormal, Value3}};
    case FunctionID::RecoverHPAtkPowerUp_AvoidDeath: return {{CID::HPRecovery, Value1}, {ANO::NotDie}};
    case FunctionID::StrengthenAdversity:
      return {{CID::Adversity, Value1 + Calc::Transit(CurrentHP / MaxHP, Value2, 0),
               Value1 + Calc::Transit(1 / MaxHP, Value2, 0)},
              When(Type1 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type1 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type1 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::PTStrengthen_MaxAttrUp:
      return {EC_SkillStrengthening(Type1.Filter({Tag::GeneralPATE}), Value1),
              ES_MaximumParamUp(
                  Type2.Filter({Tag::VariousElement, Tag::WeakPointElement}),
                  Value2 + Value3 * NumberOfElement({Type2.Filter({Tag::VariousElement, Tag::WeakPointElement})}))};
    case FunctionID::GroupID_SpPowerUp2:
      return {When(NumberOfElement({Type2.Filter({Tag::VariousElement, Tag::WeakPointElement})}) != 0,
                   EC_SpAttack2DamageUp(Type1, Value1 * NumberOfGroupID(Value3) + Value2 * AbilityLevel))};
    case FunctionID::AttrDamagePowerUp_ParamUp:
      return {
          {CID::Attr, Value1 + Value2 * NumberOfElement({Type1.Filter({Tag::VariousElement, Tag::WeakPointElement})})},
          ES_ParamUp(Type2.Filter({Tag::VariousElement, Tag::WeakPointElement, Tag::AttackDefense}), Value3)};
    case FunctionID::SpPowerUp2_AbsorbHP: return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::AbsorbHPInfo, Value2}};
    case FunctionID::SpecificDayPowerUp: return {{CID::SpecificDay, Value1}, {CID::SpecificDay, Value2}};
    case FunctionID::SpPowerUp2_DamageBom: return {EC_SpAttack2DamageUp(Type1, Value1), {Other::DamageBom}};
    case FunctionID::EAttrPowerUp_ActiveChipUse:
      return {When(MatchSlot({GetType(ChipElement), Type1, Type2}),
                   {CID::EquipmentAttribute,
                    Value1 + Value2 * NumberOfElement({GetType(ChipElement), Type1.Filter({Tag::Element}),
                                                       Type2.Filter({Tag::Element})})}),
              {ANO::ActiveChipUse}};
    case FunctionID::SpPowerUp2_StrengthenAdversity:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              {CID::Adversity, Value2 + Calc::Transit(CurrentHP / MaxHP, Value3, 0),
               Value2 + Calc::Transit(1 / MaxHP, Value3, 0)}};
    case FunctionID::EquipmentSlotPowerUp: return {EC_EquipmentSlotDamageUp(Value1)};
    case FunctionID::AbilityLevelWeakPointAttrPowerUp_MaximumParamUp:
      return {{CID::WeakPoint, Value1 + Value2 * AbilityLevel},
              ES_MaximumParamUp(Type2.Filter({Tag::Element, Tag::CP}), Value3)};
    case FunctionID::SpPowerUp2_RecoverHPAtkPowerUp_AutoRecoverHP:
      return {EC_SpAttack2DamageUp(Type1, Value1), {CID::HPRecovery, Value2}, {ANO::HPAutoRecovery, Value3}};
    case FunctionID::AddDamage_MotionUp_AutoRecoverCP:
      return {{CID::Add, Value1 * NumberOfElement({Type1})},
              {ANO::MotionSpeedUp, Value2},
              {ANO::AutoRecoverCP, std::ceil(Value3 / 100)}};
    case FunctionID::AttrPowerUp_TriProbabilityUp:
      return {{CID::AttrValue, Value1 + Value2 * NumberOfElement({Type1})},
              {ANO::CostProbabilityUpAdd, Value3 * NumberOfElement({Type1})}};
    case FunctionID::CLPowerUp_CLDamageCut_CLStageSssistance:
      return {{CID::ClassLevel, Value1 + Value2 * VessaClassLevel},
              {ANO::DamageCut, (Value3 / 100) * VessaClassLevel},
              {ANO::StepAssist},
              When(VessaClassLevel >= 30, {ANO::AutoRecoverCP, 5})};
    case FunctionID::NumberOfAttrPowerUp_TriggerEfficiency:
      return {{CID::NumberOfAttribute, Value1 + Value2 * NumberOfElement({GetType(ChipElement)})},
              {ANO::Efficiency},
              {ANO::ReduceCP, Value3 * NumberOfElement({GetType(ChipElement)})}};
    case FunctionID::AttrPowerUp_EquipmentSlotBonusAttr_AvoidDeath:
      return {{CID::AttrValue, Value1 + Value2 * (FixedMaximumElementValue() / 100)},
              {ANO::EquipmentSlotBonusAttribute},
              {ANO::NotDie}};
    case FunctionID::AbilityLevelConsecutivePowerUp_MotionUp:
      return {{CID::JAConsecutive, Value3 * EvaluationMagnification + Value1 + Value2 * AbilityLevel, 400},
              {ANO::MotionSpeedUp, 30}};
    case FunctionID::SpPowerUp2_AutoRecoverHP_AutoRecoverCP:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::HPAutoRecovery, Value2}, {ANO::AutoRecoverCP, Value3}};
    case FunctionID::SpPowerUp2_ActiveChipUse: return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::ActiveChipUse}};
    case FunctionID::SpPowerUp3_BossCoeffUp_Disable:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              EC_SpAttack2DamageUp(Type1, Value2 * NumberOfElement({GetType(ChipElement)})),
              When(Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::SpPowerUp2_Shield:
      return {EC_SpAttack2DamageUp(Type1, Value1 + Value2 * AbilityLevel), {ANO::Shield, Percentage(MaxHP, Value3)}};
    case FunctionID::RandomPowerUp: return {UpperLimit({CID::Randam, Value1 + Value2})};
    case FunctionID::AttrConversion_MaximumParamUp_EffectiveQuest:
      return {ES_ParamUp(Type::WeakPointElement, Percentage(MaximumElementValue(), Value1 + AbilityLevel)),
              ES_MaximumParamUp(Type1, Value2 + AbilityLevel),
              {CID::Quest2, Value3}};
    case FunctionID::SpPowerUp3_EffectiveTerrain_AutoRecoverCP:
      return {EC_SpAttack2DamageUp(Type1, Value1), {CID::Map, Value2}, {ANO::AutoRecoverCP, std::ceil(Value3 / 100)}};
    case FunctionID::SpPowerUp3_EffectiveRace_MaxAttrUp:
      return {
          EC_SpAttack2DamageUp(Type1, Value1), {CID::Race, Value2}, ES_MaximumParamUp(GetType(ChipElement), Value3)};
    case FunctionID::SpPowerUp2_ReduceCP_AutoRecoverCP:
      return {
          EC_SpAttack2DamageUp(Type1, Value1), {ANO::ReduceCP, Value2}, {ANO::AutoRecoverCP, std::ceil(Value3 / 100)}};
    case FunctionID::SpPowerUp3_CriticalUp:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              {ANO::CriticalProbabilityUp,
               Value2 + Value3 * NumberOfElement(
                                     {Type2.Filter({Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind})})}};
    case FunctionID::SpPowerUp2_LinkSlotSpecialEffects:
      return {EC_SpAttack2DamageUp(Type1, Value1), When(MatchChildChip({Type::Character}), {ANO::AlwaysJA, 100}),
              When(MatchChildChip({Type::Gearmaid}), {ANO::MotionSpeedUp, Value2}),
              When(MatchChildChip({Type::Mag}), {ANO::AvoidProbabilityUp, Value3})};
    case FunctionID::ConsecutivePowerUp_RecoverHPCP:
      return {
          {CID::JAConsecutive,
           Value2 * NumberOfElement({Type1.Filter({Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind})}) *
                   EvaluationMagnification +
               Value1,
           400}};
    case FunctionID::SpPowerUp3_AvoidCounter: return {EC_SpAttack2DamageUp(Type1, Value1)};
    case FunctionID::CompensationStrengthen_RecoverParam:
      return {{CID::Compensation, Value2},
              {Other::SlipDamage, Value1},
              When(Type2 == Type::HP, {ANO::RecoverHP, Value3}),
              When(Type2 == Type::CP, {ANO::RecoverCP, Value3})};
    case FunctionID::PTStrengthen_TimeExtension_Disable:
      return {When(PATEActivation({Type1.Filter({Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind}),
                                   GetType(ChipElement)}),
                   {CID::AttributePATE, Value1 + AbilityLevel * Value2}),
              {ANO::ExtraTime, Value3},
              When(Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::SpPowerUp2_Shield_RecoverCP:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::Shield, Percentage(MaxHP, Value1)}, {ANO::RecoverCP, Value3}};
    case FunctionID::SpPowerUp3_ShieldCounter:
      return {EC_SpAttack2DamageUp(
                  Type1, Value1 + Value2 * NumberOfElement({Type2.Filter(
                                               {Tag::VariousElement, Tag::WeakPointElement, Tag::ElementKind})})),
              {ANO::Shield, Percentage(MaxHP, Value3)}};
    case FunctionID::OverTimePowerUp_Disable:
      return {UpperLimit({CID::ElapsedTime, Value1, Value1 + Value3}),
              When(Type1 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type1 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type1 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::SpPowerUp2_DamageCut_AvoidDeath:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::DamageCut, Value2}, {ANO::NotDie}};
    case FunctionID::RacePowerUp_TriProbabilityUp_ReduceCP:
      return {{CID::ChipRace,
               Value1 + Value2 * NumberOfKind_AddChip({Type1.Filter({Tag::ChipRace}), Type2.Filter({Tag::ChipRace})})},
              {ANO::CostProbabilityUp, Value3},
              {ANO::ReduceCP, Value3}};
    case FunctionID::PTStrengthen_SpParamUp_MotionUp:
      return {When(PATEActivation({GetType(ChipElement), Type1.Filter({Tag::Element})}),
                   {CID::AttributePATE,
                    Value1 + Value2 * NumberOfElement({GetType(ChipElement), Type2.Filter({Tag::Element})})}),
              {ANO::ReduceCP, Value3},
              {ANO::MotionSpeedUp, 30}};
    case FunctionID::RacePowerUp_Avoid:
      return {{CID::ChipRace, Value1 + Value2 * NumberOfKind({Type1.Filter({Tag::ChipRace})})},
              {ANO::AvoidProbabilityUp, Value2}};
    case FunctionID::NumberOfAttrPowerUp_DisableAbnormal_MaximumParamUp:
      return {{CID::NumberOfAttribute, Value1 + Value2 * NumberOfElement({GetType(ChipElement)})},
              {ANO::AbnormalStateInvalid},
              ES_MaximumParamUp(Type2.Filter({Tag::HP, Tag::CP}), Value3 * NumberOfElement({GetType(ChipElement)}))};
    case FunctionID::WAttrPowerUp_EventPowerUp_DamageCut_DefeatRecover:
      return {When(MatchWeaponElement({Type1.Filter({Tag::Element})}), {CID::WeaponAttribute, Value1}),
              {CID::WeaponAttribute, Value2 * NumberOfElement({GetType(ChipElement)})},
              {ANO::DamageCut, 10 * NumberOfElement({GetType(ChipElement)})},
              {ANO::DefeatRecover}};
    case FunctionID::EnergyPowerUp_Avoid_HPStageSssistance:
      return {
          {CID::MaxHP, Value1 + Value2 * (MaxHP / 50), 5000}, {ANO::AvoidProbabilityUp, Value3}, {ANO::MaxHPAssist}};
    case FunctionID::CurrentReductHP_StrengthenAdversity_Shield:
      return {{ANO::DecreaseHP, Percentage(CurrentHP, Value1)},
              {CID::Adversity, Value2, Value2},
              {ANO::Shield, Percentage(MaxHP, Value3)}};
    case FunctionID::QuestPowerUp_AvoidDeath: return {{CID::Quest, Value1 + Value2 * AbilityLevel}, {ANO::NotDie}};
    case FunctionID::EAttrPowerUp_AddDamage_MotionUp:
      return {When(MatchSlot({GetType(ChipElement), Type1.Filter({Tag::Element}), Type2.Filter({Tag::Element})}),
                   {CID::EquipmentAttribute,
                    Value1 + Value2 * NumberOfElement({GetType(ChipElement), Type1.Filter({Tag::Element}),
                                                       Type2.Filter({Tag::Element})})}),
              {CID::Add, Value3},
              {ANO::MotionSpeedUp, 30}};
    case FunctionID::CLPowerUp_ShieldAttack_RecoverHPCP:
      return {
          {CID::ClassLevel, Value1 + Value2 * VessaClassLevel}, {ANO::ShieldAttack}, {ANO::LethalDamageRecoverHPCP}};
    case FunctionID::AAttrPowerUp_ESlotBonusAttr_AStageSssistance:
      return {{CID::AllElement, Value1 + Value2 * (std::min<double>(TotalElementValue(), 1000) / 10)},
              {ANO::EquipmentSlotBonusAttribute},
              {ANO::AllElementAssist},
              When(TotalElementValue() >= 250, {ANO::CPRecoverySpeedUp, 100}),
              When(TotalElementValue() >= 500, ES_MaximumParamUp(Type::CPPlus, Value3)),
              When(TotalElementValue() >= 750, {Other::ElementKindAssistance}),
              When(TotalElementValue() >= 1000, ES_MaximumParamUp(Type::AllElement, Value3))};
    case FunctionID::SpPowerUp3_DamageCut_DamageRecover:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::DamageCut, Value2}, {ANO::DamageRecoverParameter}};
    case FunctionID::SpPowerUp3_ConstantTimeDamage:
      return {EC_SpAttack2DamageUp(Type1, Value1), {Other::ConstantTimeDamage}};
    case FunctionID::SpPowerUp2_DamageCut_ReduceCP:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::DamageCut, Value2}, {ANO::ReduceCP, Value3}};
    case FunctionID::ExceptionEffectiveRace_Avoid_MotionUp:
      return {{CID::Race, Value1}, {ANO::AvoidProbabilityUp, Value2}, {ANO::MotionSpeedUp, Value3}};
    case FunctionID::WeakPointAttrPowerUp_MaxAttrUp_ParamUp:
      return {{CID::WeakPoint, Value1},
              ES_MaximumParamUp(GetType(ChipElement), Value2),
              ES_ParamUp(Type2.Filter({Tag::Element, Tag::AttackDefense}), Value3)};
    case FunctionID::SpPowerUp2_HPCPMaximumParamUp:
      return {EC_SpAttack2DamageUp(Type1, Value1), ES_MaximumParamUp(Type::HP, Value2),
              ES_MaximumParamUp(Type::CPPlus, Value3)};
    case FunctionID::RecoverHPAtkPowerUp_AbsorbHP: return {{CID::HPRecovery, Value1}, {ANO::AbsorbHPInfo, Value2}};
    case FunctionID::ClassBonusPowerUp_Shield_Disable:
      return {{CID::ClassBonus, Value1 + Value2 * NumberOfClassBonus({Type1.Filter({Tag::VessaClass})})},
              {ANO::Shield, Percentage(MaxHP, Value3)},
              When(Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::SpPowerUp3_AlwaysJA_ParamUp:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              {ANO::AlwaysJA, 100},
              ES_ParamUp(Type2.Filter({Tag::Element, Tag::AttackDefense}), Value2)};
    case FunctionID::QuestPowerUp_ALStageSssistance:
      return {{CID::Quest, Value1},
              {ANO::AbilityLevelAssist},
              When(AbilityLevel >= 5, {CID::Quest, Value2 * AbilityLevel}),
              When(AbilityLevel >= 10, {ANO::MotionSpeedUp, 30}),
              When(AbilityLevel >= 20, {CID::Quest, Value2 * AbilityLevel}),
              When(AbilityLevel >= 30, {ANO::AlwaysJA, 100}),
              When(AbilityLevel >= 40, {CID::Quest, Value2 * AbilityLevel}),
              When(AbilityLevel >= 50, ES_ParamUp(Type::WeakPointElement, Value3))};
    case FunctionID::SpPowerUp2_RecoverCPSpeedUp_LinkSlotReduceCP:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              {ANO::CPRecoverySpeedUp, 100},
              When(MatchClassBonus(ChipClassBonus()), {ANO::MultiplyReduceCP, Value2})};
    case FunctionID::SpPowerUp3_ReduceCP_TStageSssistance:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::ReduceCP, Value2}, {ANO::Support}};
    case FunctionID::SpPowerUp2_Shield_DamageCut:
      return {
          EC_SpAttack2DamageUp(Type1, Value1), {ANO::Shield, Percentage(MaxHP, Value2)}, {ANO::MaxHPDamageCut, Value3}};
    case FunctionID::OverTimePowerUp2_Disable_MaxAttrUp:
      return {UpperLimit({CID::ElapsedTime2, Value1, Value1 + Value2 * 10}),
              When(Type1 == Type::ResistDown || Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type1 == Type::ResistHitStopAndDown || Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type1 == Type::ResistAbnormal || Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid}),
              {ANO::AttrMaximumParamUp_LinkChip}};
    case FunctionID::PTStrengthen_EventPowerUp_Shield_Avoid:
      return {When(PATEActivation({Type1.Filter({Tag::VariousElement, Tag::WeakPointElement}), GetType(ChipElement)}),
                   {CID::AttributePATE, Value1}),
              When(PATEActivation({Type1.Filter({Tag::VariousElement, Tag::WeakPointElement}), GetType(ChipElement)}),
                   {CID::AttributePATE, Value2 * NumberOfElement({GetType(ChipElement)})}),
              {ANO::Shield, Percentage(MaxHP, 10 * NumberOfElement({GetType(ChipElement)}))},
              {ANO::AvoidProbabilityUp, Value3}};
    case FunctionID::SpPowerUp2_NumberOfSheetsSpecialEffects:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              When(NumberOfElement({GetType(ChipElement)}) <= 1, EC_SpAttack2DamageUp(Type1, Value2)),
              When(NumberOfElement({GetType(ChipElement)}) <= 2, ES_MaximumParamUp(Type::CPPlus, Value3)),
              When(NumberOfElement({GetType(ChipElement)}) <= 3, {ANO::ReduceCP, Value3}),
              When(NumberOfElement({GetType(ChipElement)}) <= 4, {ANO::CostProbabilityUp, Value3}),
              When(NumberOfElement({GetType(ChipElement)}) <= 5, {ANO::CPRecoverySpeedUp, 100})};
    case FunctionID::SpPowerUp2_NumberOfSheetsSpecialEffects2:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              When(NumberOfElement({GetType(ChipElement)}) <= 1, EC_SpAttack2DamageUp(Type1, Value2)),
              When(NumberOfElement({GetType(ChipElement)}) <= 2, ES_MaximumParamUp(Type::HP, Value3)),
              When(NumberOfElement({GetType(ChipElement)}) <= 3, {ANO::DamageCut, Value3}),
              When(NumberOfElement({GetType(ChipElement)}) <= 4, {ANO::HyperArmor}),
              When(NumberOfElement({GetType(ChipElement)}) <= 5, {ANO::AbnormalStateInvalid})};
    case FunctionID::SpPowerUp2_TriProbabilityUp_TimeExtension:
      return {EC_SpAttack2DamageUp(Type1, Value1), {ANO::CostProbabilityUp, Value2}, {ANO::ExtraTime, Value3}};
    case FunctionID::OverTimePowerUp2_LinkSlotElementSpAttach:
      return {UpperLimit({CID::ElapsedTime2, Value1, Value1 + Value2 * 10}),
              When(MatchChildChip({Type::Fire}), {ANO::CostProbabilityUp, Value3}),
              When(MatchChildChip({Type::Ice}), ES_MaximumParamUp(Type::HP, Value3)),
              When(MatchChildChip({Type::Thunder}), {ANO::CriticalProbabilityUp, Value3}),
              When(MatchChildChip({Type::Thunder}), {ANO::CPRecoverySpeedUp, 100}),
              When(MatchChildChip({Type::Wind}), {ANO::AvoidProbabilityUp, Value3}),
              When(MatchChildChip({Type::Light}), ES_MaximumParamUp(Type::HP, Value3)),
              When(MatchChildChip({Type::Dark}),
                   ES_ParamUp(Type::WeakPointElement, Percentage(MaximumElementValue(), Value3)))};
    case FunctionID::SpPowerUp3_CoeffUp_AvoidDeath_DamageRecover:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              EC_SpAttack2DamageUp(Type1, Value2 * NumberOfElement({GetType(ChipElement)})),
              {ANO::NotDie},
              {ANO::DamageRecoverParameter}};
    case FunctionID::ClassBonusPowerUp_ReduceCP_TriProbabilityUp_ChipDivision1:
      return {{CID::ClassBonus, Value1 + Value2 * NumberOfClassBonus({Type1.Filter({Tag::VessaClass})})},
              {ANO::ReduceCP, Value3 * NumberOfActiveChip()},
              {ANO::CostProbabilityUp, Value3 * NumberOfSupportChip()},
              When(NumberOfActiveChip() >= 3, {ANO::ActiveChipUse}),
              When(NumberOfSupportChip() >= 3, {ANO::AlwaysJA, 100})};
    case FunctionID::RacePowerUp_AbilityLvRandomEffect:
      return {{CID::ChipRace, Value1 + Value2 * NumberOfKind_AddChip({Type1.Filter({Tag::ChipRace})})}};
    case FunctionID::ActiveChipPowerUp_MaxAttrUp_LinkSlotRaceEffects:
      return {{CID::ChipActiveDamageRaito, Value1},
              When(MatchChildChip({Type::Character}), {ANO::AbsorbHPInfo, 2}),
              When(MatchChildChip({Type::Gearmaid}), {ANO::AttackToCPRecover, Value2}),
              When(MatchChildChip({Type::Mag}), {ANO::HPAutoRecovery, Value3})};
    case FunctionID::AttrPowerUp_OverTimeAttrMaxUp_MyTimeExtension_Disable:
      return {{CID::AttrValue, Value1 + Value2 * (ElementValue(GetType(ChipElement)) / 100)},
              {ANO::ExtraTime, 3},
              When(Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid}),
              ES_MaximumParamUp(GetType(ChipElement), Value3 * 5)};
    case FunctionID::MaximumHPDownPowerUp_MaximumCPUp_DamageCut_MotionUp:
      return {
          {CID::Compensation, Value1}, {ANO::MaximumCPUp, Value2}, {ANO::DamageCut, Value3}, {ANO::MotionSpeedUp, 30}};
    case FunctionID::SpPowerUp2_RecoverCPSpeedUp_LinkSlotRaceEffects2:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              {ANO::CPRecoverySpeedUp, 100},
              When(MatchChildChip({Type::Character}), {CID::AddUp, Value2}),
              When(MatchChildChip({Type::Gearmaid}), {ANO::AlwaysJA, 100}),
              When(MatchChildChip({Type::Mag}), {ANO::CostProbabilityUp, Value3})};
    case FunctionID::HPMightPowerUp_RecoverHP_Shield_DamageCut:
      return {{ANO::RecoverHP, 100},
              {ANO::Shield, Percentage(MaxHP, Value2)},
              {ANO::DamageCut, Value3},
              {CID::HPMightPowerUp, CurrentHP / MaxHP * Value1 + 100}};
    case FunctionID::AllAttrPowerUp_AttrSssistance_MaxAttrUp:
      return {EC_AllElementUp2(Value1, Value2),
              {ANO::AvoidProbabilityUp, ElementValue(Type::Fire) / 10},
              {ANO::CostProbabilityUp, ElementValue(Type::Ice) / 10},
              {ANO::ReduceCP, ElementValue(Type::Thunder) / 10},
              {ANO::MaximumCPUp, ElementValue(Type::Wind) / 10},
              ES_MaximumParamUp(Type::HP, ElementValue(Type::Light) / 10),
              {ANO::DamageCut, ElementValue(Type::Dark) / 10},
              ES_AllAttrConversion(),
              {ANO::AttrMaximumParamUp_LinkChip}};
    case FunctionID::SpPowerUp3_HPCPMaximumParamUp_LinkSlotClassBonus:
      return {EC_SpAttack2DamageUp(Type1, Value1 + Value2 * MatchLinkSlotClassBonusNumberOfSheet()),
              ES_MaximumParamUp(GetType(ChipElement), 10 + Value3 * MatchLinkSlotClassBonusNumberOfSheet()),
              ES_MaximumParamUp(Type::HP, 10 + Value3 * MatchLinkSlotClassBonusNumberOfSheet()),
              {ANO::MaximumCPUp, 10 + Value3 * MatchLinkSlotClassBonusNumberOfSheet()}};
    case FunctionID::ParamDec_CPowerUp_AbsorbHP_Disable:
      return {{CID::Compensation2, Value1},
              {Other::SlipDamage, Value3},
              {ANO::AbsorbHPInfo, 11},
              When(Type1 == Type::ResistDown || Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type1 == Type::ResistHitStopAndDown || Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type1 == Type::ResistAbnormal || Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
    case FunctionID::OverTimePowerUp_DamageBom_LinkSlotReduceCP2:
      return {UpperLimit({CID::ElapsedTime, Value1, Value1 + Value3}),
              {Other::ConstantTimeDamage},
              When(AbilityLevel >= 11, {ANO::HyperArmor}),
              When(AbilityLevel >= 33, {ANO::MotionSpeedUp, 30}),
              When(AbilityLevel >= 66, {ANO::CPRecoverySpeedUp, 100})};
    case FunctionID::SpPowerUp3_SpPowerUp3_LinkSlotAbilityType:
      return {EC_SpAttack2DamageUp(Type1, Value1 + Value2 * MatchLinkSlotAbilityTypeNumberOfSheet()),
              {ANO::CostProbabilityUp, 10 + Value3 * MatchLinkSlotAbilityTypeNumberOfSheet()},
              {ANO::ReduceCP, 10 + Value3 * MatchLinkSlotAbilityTypeNumberOfSheet()}};
    case FunctionID::SpPowerUp2_SBDamageCut_HPMaximumParamUp_LinkSlotRaceEffects2:
      return {EC_SpAttack2DamageUp(Type1, Value1),
              {ANO::SBattleDamageCut, Value2 + MatchLinkSlotGearmaid(5)},
              ES_MaximumParamUp(Type::HP, 10 + MatchLinkSlotMag(20)),
              When(MatchChildChip({Type::Character}), {ANO::AbsorbHPInfo, 3})};
    case FunctionID::CompensationStrengthen_ClassConditionEffect_LinkSlotConditionRaceEffect:
      return {{CID::Compensation, Value1},
              When(MatchClass(Type1), {Other::DamageIncreases, 60}),
              When(MatchClass(Type1), {ANO::AvoidProbabilityUp, 40}),
              When(MatchClass(Type1), {ANO::CriticalProbabilityUp, 60}),
              When(MatchChildChip({Type2}), {ANO::MotionSpeedUp, 30}),
              When(MatchChildChip({Type2}), {ANO::DamageCut, 30})};
    case FunctionID::AtkPowerUp_TriProbabilityUp_DefeatEffect_HitNumPowerUp:
      return {{CID::Attack, Value1}, {ANO::CostProbabilityUp, 40}, {ANO::ExtraTime, Value2}};
    case FunctionID::CPMaximumParamUp_CPBoostPATE_RecoverCPUp_ConsumCPEffect:
      return {{ANO::MaximumCPUp, 100},
              EC_CPBoostSkillStrengthening(Type::PATE, Value1 + Value2),
              When(Type2 == Type::ResistDown, {ANO::DownInvalidity}),
              When(Type2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
              When(Type2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid}),
              {ANO::AlwaysJA, 100},
              {ANO::DamageCut, 50},
              ES_ParamUp(Type::AllElement, 100),
              ES_MaximumParamUp(Type::WeakPointElement, 60),
              {ANO::AutoRecoverCP, 3}};
    default: return {};
  }
}

}  // namespace DeckEvaluation
