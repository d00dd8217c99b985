// What each ability of chips is worth in the evaluation of a palette, with a row for each. What it does in a fight
// stands in battle/chips/scripts/. Conditions that only the fight can tell are left out: they count as met, and the
// target is near.
#include <algorithm>
#include <array>
#include <cmath>

#include "definitions/calc.hpp"
#include "status/deck_evaluation/composite_function.hpp"

using Definition::FunctionID;
using Definition::StatusType;

namespace DeckEvaluation {

// Each row is a function of its own, in the words of CompositeFunction.
template <FunctionID>
constexpr bool hasWorth = false;
// Each use writes two specializations from one name: it sets hasWorth to true for the ability and
// then opens the definition of its Worth, whose body is the braces after the macro. Keeping both
// in one place means a row can't exist without its mark; a Worth written by hand would compile,
// yet Table::Find would go on giving nullptr for it. Rows have to stand above Table, because Make
// reads hasWorth there and a specialization must be declared before it is first used. A second row
// for the same ability is a redefinition and doesn't compile.
#define WORTH(Ability)                                 \
  template <>                                          \
  constexpr bool hasWorth<FunctionID::Ability> = true; \
  template <>                                          \
  std::vector<Effect> CompositeFunction::Worth<FunctionID::Ability>() const

WORTH(ParamUp) { return {ES_ParamUp(T1, P1)}; }
// The amount grows with the effect time measured in units of P3: a time equal to P3 gives P1 in
// full, and twice P3 gives double. P3 is a divisor here, so it must not be zero.
WORTH(TimeParamUp) { return {ES_ParamUp(T1, P1 * (EffectTimeFrame() / P3))}; }
// The gain and its price are two effects, not one difference. P2 is passed as it stands, without a
// minus sign, since the kind ParamDown already tells that it is a loss.
WORTH(CompensationStrengthen) { return {ES_ParamUp(T1, P1), {Other::ParamDown, P2}}; }
WORTH(AttrStrengthen) { return {ES_ParamUp(ElementsOf(T1), P1)}; }
// AttrStrengthen passes P1 as a flat amount, while this row passes a share of the value that the
// same elements already have. ElementsOf(T1) names both the target and the base of the share, so
// the two must be changed together.
WORTH(AttrDoubling) { return {ES_ParamUp(ElementsOf(T1), Percentage(ElementValue(ElementsOf(T1)), P1))}; }
WORTH(RecoverHP) { return {{ANO::RecoverHP, P1}}; }
WORTH(RecoverCP) { return {{ANO::RecoverCP, P1}}; }
// RecoverAbnormal is given by its kind alone, with no amount. Such effects say that the palette
// has something, and the row has no number to offer for how much.
WORTH(RecoverAbnormal) { return {{ANO::RecoverHP, P1}, {ANO::RecoverAbnormal}}; }
WORTH(AutoRecoverHP) { return {{ANO::HPAutoRecovery, P1}}; }
WORTH(ReduceCP) { return {{ANO::ReduceCP, P1}}; }
WORTH(DamageBom) { return {{Other::DamageBom}}; }
WORTH(AttrDamageBom) { return {{Other::DamageBom}}; }
WORTH(AbnormalDamageBom) { return {{Other::DamageBom}}; }
// One effect for each kind of attack, each with its share taken from its own BasisAttack. A single
// effect on Type::Attack could carry one amount only, which would be wrong for a palette whose
// three basis values differ.
WORTH(WeaknessHitDamageUp) {
  return {ES_ParamUp(Type::AttackStrike, Percentage(BasisAttack(StatusType::Strike), P1)),
          ES_ParamUp(Type::AttackFireArm, Percentage(BasisAttack(StatusType::FireArm), P1)),
          ES_ParamUp(Type::AttackTech, Percentage(BasisAttack(StatusType::Technic), P1))};
}
WORTH(GrantAbnormal) { return {{ANO::AbnormalStateGrant}}; }
WORTH(GrantAbnormal_AttrStrengthen) { return {ES_ParamUp(T2, P2), {ANO::AbnormalStateGrant}}; }
WORTH(CriticalUp) { return {{ANO::CriticalProbabilityUp, P1}}; }
WORTH(AddDamage) { return {{CID::Add, P1}}; }
WORTH(DamageCut) { return {{ANO::DamageCut, P1}}; }
// This condition is tested and not taken as met, because the HP is known outside a fight. The
// bound is inclusive: with a MaxHP of 1000 and P1 at 50 the line is 500, so a CurrentHP of 500
// passes and 499 doesn't.
WORTH(AvoidDeath) { return {When(CurrentHP >= Percentage(MaxHP, P1), {ANO::NotDie})}; }
// A fixed part plus a part for each step of L, a shape that many rows below share. With P1 = 10,
// P2 = 0.5 and L = 20 the amount is 20; with L = 0 it is P1 alone.
WORTH(EffectiveRace) { return {{CID::Race, P1 + P2 * L}}; }
WORTH(AttrDamageBom_ParamUp) { return {ES_ParamUp(Type::Attack, P3), {Other::DamageBom}}; }
WORTH(AttrDamageBom_ReductHP) { return {{Other::DamageBom}, {ANO::DecreaseHP, Percentage(MaxHP, P3)}}; }
WORTH(ParamUp_AttrStrengthen) { return {ES_ParamUp(T1, P1), ES_ParamUp(ElementsOf(T2), P2)}; }
WORTH(ParamUp_MotionUp) { return {ES_ParamUp(T1, P1), {ANO::MotionSpeedUp, P2}}; }
WORTH(TimeExtension) { return {{ANO::ExtraTime, P1}}; }
// N2() is a plain factor here, so a result of 0 takes the whole amount away. Rows that write P3 +
// P1 * N1() keep P3 even then; the difference matters when a row is copied for a new ability.
WORTH(NumberOfAttrParamUp) { return {ES_ParamUp(T1, P1 * N2())}; }
WORTH(ParamUp_DisableDown) { return {ES_ParamUp(T1, P1), {ANO::DownInvalidity}}; }
// The first amount is for the CP at hand, the second is the same formula at full CP and serves as
// the limit. Both are rounded up, so they meet when CurrentCP equals MaxCP. With P1 = 15,
// CurrentCP = 130 and MaxCP = 200 they are 20 (from 19.5) and 30. A change of the rounding has to
// be made in both.
WORTH(RemainingCPParamUp) {
  return {UpperLimit(ES_ParamUp(T1, std::ceil(P1 * CurrentCP / 100), std::ceil(P1 * MaxCP / 100)))};
}
WORTH(EffectiveAbnormal) { return {{CID::AbnormalStateEffective, P1}}; }
// Both amounts come from the same Transit between P3 and 0 and differ in the share of HP alone:
// CurrentHP for the present worth, MinHP for the limit. MaxHP divides in both and must not be
// zero. The bomb stands outside UpperLimit, as it has no amount to limit.
WORTH(AttrDamageBom_DamageParamUp) {
  return {UpperLimit(
              ES_ParamUp(Type::Attack, Calc::Transit(CurrentHP / MaxHP, P3, 0), Calc::Transit(MinHP / MaxHP, P3, 0))),
          {Other::DamageBom}};
}
WORTH(RecoverHP_RecoverCP) { return {{ANO::RecoverHP, P1}, {ANO::RecoverCP, P2}}; }
WORTH(AutoRecoverHP_PTStrengthen) { return {{ANO::HPAutoRecovery, P1}, EC_SkillStrengthening(T2, P2)}; }
WORTH(DamageCut_PTStrengthen_RecoverHP) {
  return {{ANO::RecoverHP, P3}, {ANO::DamageCut, P1}, EC_SkillStrengthening(T2, P2)};
}
WORTH(AutoRecoverHP_DisableDown) { return {{ANO::HPAutoRecovery, P1}, {ANO::DownInvalidity}}; }
WORTH(ParamUp_WeakPointAttrUp) { return {ES_ParamUp(T1, P1), ES_ParamUp(Type::WeakPointElement, P2)}; }
WORTH(AttrKindParamUp) { return {ES_ParamUp(T1, P1 * NumberOfElement({Type::ElementKind}))}; }
WORTH(ParamUp_RecoverCPSpeedUp) { return {ES_ParamUp(T1, P1), {ANO::CPRecoverySpeedUp, P2}}; }
// The number is multiplied before it is divided, and the floor comes last, so only full steps
// count: with P1 = 1, P2 = 100 and 250 discoveries the amount is 2. P3 follows as the second
// amount of the same effect. P2 must not be zero.
WORTH(DiscoverAddDamage) { return {{CID::Add, std::floor(P1 * NumberOfDiscover(T1) / P2), P3}}; }
WORTH(MaximumCPUp_RecoverCPSpeedUp) { return {{ANO::CPRecoverySpeedUp, P2}, {ANO::MaximumCPUp, P1}}; }
// The loss is a share of CurrentHP, whereas AttrDamageBom_ReductHP above takes its share from
// MaxHP. With a MaxHP of 1000, a CurrentHP of 400 and P3 = 10 this row loses 40 and that one 100.
WORTH(ParamUp_AutoRecoverHP_ReductHP) {
  return {ES_ParamUp(T1, P1), {ANO::HPAutoRecovery, P2}, {ANO::DecreaseHP, CurrentHP * (P3 / 100)}};
}
WORTH(AbnormalRateChange_ReduceCP) { return {{ANO::ReduceCP, P1}, {ANO::AbnormalStateProbabilityUp, P2}}; }
// The weapon decides about the attack alone. The shield stands outside When, so it counts with a
// weapon of another type too.
WORTH(WeaponAtkUp_Shield) {
  return {When(MatchWeapon({T1, T2}), ES_ParamUp(Type::Attack, P1)), {ANO::Shield, Percentage(MaxHP, P3)}};
}
WORTH(DamageCut_ParamUp) { return {ES_ParamUp(T2, P2), {ANO::DamageCut, P1}}; }
WORTH(ExceptionEffectiveRace) { return {{CID::Race, P1}}; }
WORTH(ParamUp_ContinuousParamUp) { return {ES_ParamUp(T1, P1), UpperLimit(ES_ParamUp(T2, P2, P3))}; }
WORTH(DistanceParamUp) { return {ES_ParamUp(T1, P1)}; }
WORTH(GrantAbnormal_EffectiveAbnormal) { return {{ANO::AbnormalStateGrant}, {CID::AbnormalStateEffective, P1}}; }
WORTH(AtkPowerUp_ReductHp) { return {{CID::Attack, P1}}; }
WORTH(AttrConversion) { return {ES_AttrConversion(T1)}; }
WORTH(EffectiveRaceOffense_Defense) { return {{ANO::DamageCut, P2}, {CID::Race, P1 + P3 * L}}; }
// The bonus changes by a constant factor for each element counted. With P1 = 100 and P2 = 90, a
// count of 0 leaves 100, since a power of 0 is 1, and a count of 2 gives 100 * 0.9 * 0.9 = 81. A
// P2 below 100 therefore makes the bonus shrink as the count rises.
WORTH(NumberOfAttrPowerUp) { return {{CID::Attack, P1 * std::pow(P2 * 0.01, NumberOfElement_NoMine({T2}))}}; }
WORTH(EffectiveAbnormal_AutoRecoverHP) { return {{ANO::HPAutoRecovery, P2}, {CID::AbnormalStateEffective, P1}}; }
WORTH(WeaponPowerUp_AutoRecoverHP) { return {{ANO::HPAutoRecovery, P2}, When(MatchWeapon({T1}), {CID::Attack, P1})}; }
WORTH(AtkPowerUp_DisableAbnormal) { return {{CID::Attack, P1}, {ANO::AbnormalStateInvalid}}; }
WORTH(WeakPointAttrPowerUp_ReduceCP) { return {{ANO::ReduceCP, P1}, {CID::WeakPoint, P2}}; }
// The element value adds to the fixed part at the rate P2 / P3. With P1 = 10, P2 = 5, P3 = 100 and
// a value of 200 the amount is 10 + 200 * 0.05 = 20. P3 must not be zero.
WORTH(AttrAtkPowerUp) { return {{CID::Attack, P1 + ElementValue(T1) * (P2 / P3)}}; }
// The bonus that depends on a parameter in the fight is listed next to the other one without When,
// so both count. They stay two effects of one kind instead of a sum.
WORTH(AtkPowerUp_BelowParamAtkPowerUp) { return {{CID::Attack, P3}, {CID::Attack, P1}}; }
WORTH(AtkPowerUp_WeaponPowerUp) { return {{CID::Attack, P1}, When(MatchWeapon({T1, T2}), {CID::Attack, P2})}; }
WORTH(AtkPowerUp_AbsorbHP) { return {{CID::Attack, P1}, {ANO::AbsorbHPInfo, P2}}; }
WORTH(AtkPowerUp_MaximumCPUp) { return {{CID::Attack, P1}, {ANO::MaximumCPUp, P2}}; }
WORTH(AtkPowerUp_ReduceCP) { return {{ANO::ReduceCP, P1}, {CID::Attack, P2 + P3 * N2()}}; }
WORTH(AtkPowerUp_Avoid) { return {{CID::Attack, P1}, {ANO::AvoidProbabilityUp, P2}}; }
WORTH(AtkPowerUp_AddDamage) { return {{CID::Add, P2 * N2()}, {CID::Attack, P3 + P1 * N1()}}; }
WORTH(AtkPowerUp_Shield_MotionUp) {
  return {{CID::Attack, P1 * N1()}, {ANO::MotionSpeedUp, P3}, {ANO::Shield, Percentage(MaxHP, P2 * N2())}};
}
WORTH(AtkPowerUp_AutoRecoverHP) { return {{ANO::HPAutoRecovery, P1}, {CID::Attack, P1 * N1()}}; }
// The rounding comes after the product: P2 = 150 and N2() = 3 give 4.5 and so 5. Rounding the
// quotient first would give 2 * 3 = 6. A small amount above zero still counts as one full point.
WORTH(AtkPowerUp_AutoRecoverCP) {
  return {{ANO::AutoRecoverCP, std::ceil((P2 / 100) * N2())}, {CID::Attack, P1 * N1()}};
}
WORTH(AtkGrantAbnormal_EffectiveAbnormal) {
  return {{ANO::AbnormalStateGrant}, {ANO::DamageCut, P2}, {CID::AbnormalStateEffective, P1}};
}
WORTH(AbilityLevelPowerUp) { return {{CID::Attack, P1 + P2 * L}}; }
WORTH(ConstantTimeDamage) { return {{Other::ConstantTimeDamage}}; }
WORTH(AtkPowerUp_ParamUp) { return {ES_ParamUp(T1, P1), ES_ParamUp(T2, P2), {CID::Attack, P3}}; }
WORTH(AutoRecoverHP_BaseStrengthen) {
  return {When(MatchWeapon({T1}), {ANO::HPAutoRecovery, P1}), When(MatchWeapon({T1}), {CID::Base, P2})};
}
WORTH(AtkPowerUp_DamageCut) { return {{ANO::DamageCut, P2 * N2()}, {CID::Attack, P1 * N1()}}; }
// The bonus rises in a straight line up to 1000 discoveries and stays at P1 from there on; 250
// give a quarter of P1. The explicit double lets std::min take a count and a literal of different
// types, and keeps the division by 1000 from dropping the fraction.
WORTH(DiscoverPowerUp_AutoRecoverHP) {
  return {{ANO::HPAutoRecovery, P2},
          {CID::Attack, P1 * (std::min<double>(NumberOfDiscover(Type::DiscoverAllChip), 1000) / 1000)}};
}
WORTH(AtkPowerUp_MotionUp) { return {{CID::Attack, P1 * N1()}, {ANO::MotionSpeedUp, P2}}; }
WORTH(ActiveChipUse_AtkPowerUp) { return {{CID::Attack, P1}, {ANO::ActiveChipUse}}; }
WORTH(ParamUp_AddDamage) { return {ES_ParamUp(T1, P1), {CID::Add, P2 * N2()}}; }
// The first effect already uses up P1 of a total of 300, so the limit of the second is what is
// left. With P1 = 120 the second may reach 180, and both together 300. Passing 300 itself would
// count P1 twice.
WORTH(StrengthenAtkPowerUp) {
  return {{CID::Attack, P1}, {ANO::ExtraTime, P3}, UpperLimit({CID::Attack, P2 * N2(), 300 - P1})};
}
// The bound is inclusive: with P2 = 3, three matches still avoid death and four don't. The attack
// bonus stays in either case.
WORTH(LimitAtkPowerUp_AvoidDeath) { return {{CID::Attack, P1}, When(NumberOfMatch(T2) <= P2, {ANO::NotDie})}; }
WORTH(TimeAtkPowerUp_ReduceCP) { return {{ANO::ReduceCP, P3}, UpperLimit({CID::Attack2, P1, P2})}; }
WORTH(TwoStageAtkPowerUp) { return {{CID::Attack, P1}, {CID::Attack, P2}}; }
// P3 is the limit for both bonuses together, so the second gets what the first leaves of it. With
// P1 = 10, N1() = 5 and P3 = 80 the first is 50 and the second is limited to 30. If the first
// amount changes, the subtraction has to change with it. AtkPowerUp_NormalAtkPowerUp below works
// alike.
WORTH(AtkPowerUp_JAAtkPowerUp) {
  return {{CID::Attack, P1 * N1()}, UpperLimit({CID::Attack, P2 * N2(), P3 - P1 * N1()})};
}
WORTH(AtkPowerUp_AtkGrantAbnormal) { return {{ANO::AbnormalStateGrant}, {CID::Attack, P1 * N1()}}; }
WORTH(AtkPowerUp_NormalAtkPowerUp) {
  return {{CID::Attack, P1 * N1()}, UpperLimit({CID::Attack, P2 * N2(), P3 - P1 * N1()})};
}
WORTH(AtkPowerUp_PTStrengthen) { return {{CID::Attack, P1 * N1()}, EC_SkillStrengthening(T2, P2)}; }
WORTH(AtkPowerUp_DisableDown_DamageCut) {
  return {{ANO::DamageCut, P2 * N2()}, {CID::Attack, P1 * N1()}, {ANO::DownInvalidity}};
}
WORTH(DistanceAtkPowerUp) { return {{CID::Attack, P1 * N1()}}; }
WORTH(ContinuousParamUp_AddDamage) { return {{CID::Add, P3}, UpperLimit(ES_ParamUp(T1, P1, P2))}; }
WORTH(AtkPowerUp_TimeExtension) { return {{CID::Attack, P1 * N1()}, {ANO::ExtraTime, P2}}; }
WORTH(PTStrengthen_RecoverHP) { return {{ANO::RecoverHP, P3}, EC_SkillStrengthening(T1, P1 + P2 * L)}; }
WORTH(PTStrengthen_ReduceCP) { return {{ANO::ReduceCP, P3}, EC_SkillStrengthening(T1, P1 + P2 * L)}; }
WORTH(AtkPowerUp_AboveParamAtkPowerUp) { return {{CID::Attack, P3}, {CID::Attack, P1}}; }
// P2 is not a rate but the number of element points that one point of added damage costs: a value
// of 400 with P2 = 20 adds 20. It must not be zero.
WORTH(AtkPowerUp_AttrAddDamage) { return {{CID::Add, ElementValue(T2) / P2}, {CID::Attack, P3 + P1 * N1()}}; }
WORTH(AtkPowerUp_AddDamageUp) { return {{CID::AddUp, P2}, {CID::Attack, P1 * N1()}}; }
WORTH(AtkPowerUp_ReduceCPPowerUp) { return {{ANO::NcreaseCP, P2}, {CID::Attack, P3}, EC_SkillStrengthening(T1, P1)}; }
WORTH(PTStrengthen_MotionUp) { return {{ANO::MotionSpeedUp, P2}, EC_SkillStrengthening(T1, P1)}; }
WORTH(AtkPowerUp_CounterAttack) { return {{CID::Attack, P1}, {ANO::CounterAttack, P2}}; }
WORTH(AtkPowerUp_ContinuousParamUp) { return {{CID::Attack, P1 * N1()}, UpperLimit(ES_ParamUp(T2, P2, P3))}; }
WORTH(ContinuousParamUp_MotionUp) { return {{ANO::MotionSpeedUp, P3}, UpperLimit(ES_ParamUp(T1, P1, P2))}; }
WORTH(EffectiveRace_ParamUp) { return {ES_ParamUp(T2, P2), {CID::Race, P1}}; }
WORTH(AddDamage_RecoverHP_RecoverCP) { return {{ANO::RecoverHP, P1}, {ANO::RecoverCP, P2}, {CID::Add, P3}}; }
WORTH(PTStrengthen_Avoid) { return {EC_SkillStrengthening(T2, P1 + P2 * L), {ANO::AvoidProbabilityUp, P3}}; }
WORTH(AtkPowerUp_DamageRecoverHP) {
  return {{CID::Attack, P3}, ES_RecoveryAfterDamage(T1, P1), ES_RecoveryAfterDamage(T2, P2)};
}
WORTH(AtkPowerUp_EffectiveTerrain) { return {{CID::Attack, P3}, {CID::Attack, P2}, {CID::Map, P1}}; }
WORTH(AtkPowerUp_WeaponAttrPowerUp) {
  return {{CID::Attack, P3}, When(MatchWeaponElement({T1, T2}), {CID::WeaponAttribute, P1})};
}
WORTH(AtkPowerUp_BossPowerUp_DamageCut) {
  return {{ANO::DamageCut, P2 * N2()}, {CID::Attack, P3}, {CID::Attack, P1 * N1()}};
}
WORTH(AbilityLevelPowerUp_AutoRecoverCP) {
  return {{ANO::AutoRecoverCP, std::ceil(P2 / 100 * N2())}, {CID::Attack, P3}, {CID::Attack, P1 * L}};
}
WORTH(AbilityLevelPowerUp_RecoverCPSpeedUp) {
  return {{CID::Attack, P3}, {CID::Attack, P1 * L}, {ANO::CPRecoverySpeedUp, P2}};
}
WORTH(AtkPowerUp_TriProbabilityUp_ReduceCP) {
  return {{ANO::ReduceCP, P3}, {CID::Attack, P1 * N1()}, {ANO::CostProbabilityUp, P2}};
}
WORTH(AbilityLevelParamUp_MaximumCPUp) { return {ES_ParamUp(T1, P1), {ANO::MaximumCPUp, P3}, ES_ParamUp(T2, P2 * L)}; }
WORTH(AtkPowerUp_AddDamage_MotionUp) {
  return {{CID::Add, P2 * N2()}, {CID::Attack, P1 * N1()}, {ANO::MotionSpeedUp, P3}};
}
WORTH(AtkPowerUp_MotionUp_BossPowerUp) {
  return {{CID::Attack, P1 * N1()}, {CID::Attack, P2 * N2()}, {ANO::MotionSpeedUp, P3}};
}
WORTH(AddDamage_CounterAttack) { return {{CID::Add, P1 * N1()}, {ANO::CounterAttack, P2}}; }
WORTH(WeakPointAttrPowerUp_AddDamage) { return {{CID::Add, P2 * N2()}, {CID::WeakPoint, P1}}; }
WORTH(WeakPointAttrPowerUp_DamageCut) { return {{ANO::DamageCut, P2 * N2()}, {CID::WeakPoint, P1}}; }
WORTH(AtkPowerUp_EffectiveTwoName) { return {{CID::Attack, P1 * N1()}, {CID::TwoName, P2}}; }
WORTH(WeakPointAttrPowerUp_MaximumParamUp) { return {ES_MaximumParamUp(T2, P2), {CID::WeakPoint, P1}}; }
// The attack bonus stands by itself; what depends on the match of T1 and T2 is the PATE part,
// including its fixed share P2.
WORTH(AtkPowerUp_AttrPTPowerUp) {
  return {{CID::Attack, P1}, When(PATEActivation({T1, T2}), {CID::AttributePATE, P2 + P3 * N2()})};
}
// The 100 belongs to the row and doesn't move with P1 to P3. The other rows with AlwaysJA pass the
// same number.
WORTH(AtkPowerUp_AlwaysJA) { return {{CID::Attack, P3 + P1 * N1()}, {ANO::AlwaysJA, 100}}; }
WORTH(AtkPowerUp_RecoverHP) { return {{ANO::RecoverHP, P3}, {CID::Attack, P2 + P1 * N1()}}; }
WORTH(AtkPowerUp_ChipUsePowerUp) { return {{CID::Attack, P1}, UpperLimit({CID::ChipUse, P2, P3})}; }
WORTH(ParamUp_AddDamageUp) { return {ES_ParamUp(T1, P1), {CID::AddUp, P3 + P2 * N2()}}; }
WORTH(EffectiveRace_ReduceCP) { return {{ANO::ReduceCP, P2}, {CID::Race, P1}}; }
WORTH(AtkPowerUp_ReduceCP_DisableAbnormal) {
  return {{ANO::ReduceCP, P2}, {CID::Attack, P1}, When(MatchWeapon({T1, T2}), {ANO::AbnormalStateInvalid})};
}
WORTH(AtkPowerUp_DamageCut_PTStrengthen) {
  return {{ANO::DamageCut, P2}, {CID::Attack, P1}, EC_SkillStrengthening2(T1, T2, P3)};
}
WORTH(TimeAtkPowerUp_DamageCut) { return {{ANO::DamageCut, P3 * N1()}, UpperLimit({CID::Attack2, P1, P2})}; }
WORTH(AtkPowerUp_AutoRecoverHP_DisableDown) {
  return {{ANO::HPAutoRecovery, P2}, {CID::Attack, P1 * N1()}, {ANO::DownInvalidity}};
}
// T1 and T2 are tested apart, so a chip that matches one of them raises that maximum alone, and
// matches for both raise each by P3. One test over both types couldn't tell which maximum to
// raise.
WORTH(AtkPowerUp_DamageCut_MaximumParamUp) {
  return {When(MatchChildChip({T1}), ES_MaximumParamUp(T1, P3)),
          When(MatchChildChip({T2}), ES_MaximumParamUp(T2, P3)),
          {ANO::DamageCut, P2},
          {CID::Attack, P1}};
}
WORTH(GekikaA_GekikaB_AutoRecoverHP) {
  return {{ANO::HPAutoRecovery, P3}, EC_SkillStrengthening_SkillA(P1), EC_SkillStrengthening_SkillB(P2)};
}
WORTH(WeakPointAttrPowerUp_PTStrengthen) { return {{CID::WeakPoint, P1}, EC_SkillStrengthening(T2, P2)}; }
WORTH(AtkPowerUp_DamageCut_ReduceCP) {
  return {{ANO::ReduceCP, P3}, {ANO::DamageCut, P2 * N2()}, {CID::Attack, P1 * N1()}};
}
WORTH(AtkPowerUp_ReduceCP_AddDamage) {
  return {{ANO::ReduceCP, P2}, When(MatchClassBonus({T1, T2}), {CID::Add, P1}), {CID::Attack, P3}};
}
WORTH(AlwaysJA_AddDamage_MotionUp) {
  return {{CID::Add, P3 + P1 * N1()}, {ANO::MotionSpeedUp, P2}, {ANO::AlwaysJA, 100}};
}
WORTH(PAGrantAbnormal_EffectiveAbnormal) { return {{ANO::AbnormalStateGrant}, {CID::AbnormalStateEffective, P1}}; }
// Adversity gets the same number for its two amounts, so the HP at hand has no influence in this
// row. StrengthenAdversity below derives the two from the HP instead.
WORTH(AtkPowerUp_StrengthenAdversity) { return {{CID::Attack, P3 + P1 * N1()}, {CID::Adversity, P2, P2}}; }
// The condition covers the CP part alone. Attack and skill strengthening count whether or not a
// child chip matches T2.
WORTH(AtkPowerUp_SpecialReduceCPPowerUp) {
  return {When(MatchChildChip({T2}), {ANO::NcreaseCP, P2}), {CID::Attack, P3}, EC_SkillStrengthening(T1, P1)};
}
WORTH(AttrPTPowerUp_AddDamage_ReduceCP) {
  return {{ANO::ReduceCP, P3}, {CID::Add, P2}, When(PATEActivation({T1, T2}), {CID::AttributePATE, P1})};
}
WORTH(AtkPowerUp_AutoRecoverHP_TimeExtension) {
  return {{ANO::HPAutoRecovery, P2}, {CID::Attack, P1}, When(MatchChildChip({T1}), {ANO::ExtraTime, P3})};
}
WORTH(WeaponAttrPowerUp_EffectiveRace) {
  return {{CID::Race, P2}, When(MatchWeaponElement({T1}, ChipElement), {CID::WeaponAttribute, P1})};
}
WORTH(AtkPowerUp_DamageCut_LinkSlotPowerUp) {
  return {{ANO::DamageCut, P2 * N2()}, {CID::Attack, P3}, {CID::LinkSlot, P1 * NumberOfElement_LinkSlot(T1)}};
}
WORTH(AtkPowerUp_RecoverHP_RecoverCP) { return {{ANO::RecoverHP, P2}, {ANO::RecoverCP, P3}, {CID::Attack, P1 * N1()}}; }
WORTH(AddDamage_AddDamageUp) { return {{CID::Add, P1}, {CID::AddUp, P3 + P2 * N2()}}; }
WORTH(AddDamage_Shield_EffectiveRace) {
  return {{CID::Add, P2}, {CID::Race, P1}, {ANO::Shield, Percentage(MaxHP, P3)}};
}
WORTH(AddDamage_ReduceCP) { return {{ANO::ReduceCP, P3}, {CID::Add, P1 + P2 * L}}; }
WORTH(AtkPowerUp_AutoRecoverCP_RacePowerUp) {
  return {
      {ANO::AutoRecoverCP, std::ceil(P2 / 100)}, {CID::Attack, P3}, {CID::ChipRace, P1 * NumberOfRace_LinkSlot(T1)}};
}
WORTH(RaceAndPTStrengthen_Shield) {
  return {EC_SkillStrengthening(T1, P1), EC_SkillStrengthening_Race(T1, P2), {ANO::Shield, Percentage(MaxHP, P3)}};
}
// The element value is cut to P3 before the root is taken, so anything above P3 is worth nothing
// more. With P1 = 900, N1() = 2, P2 = 500, P3 = 400 and a value of 450 the root is 20, divided by
// 0.5 it is 40, times 0.81 it is 32.4, and the row gives 32. The inner floor rounds the root and
// the outer one the product; leaving out either changes the result. P2 must not be zero.
WORTH(AttrPowerUp) {
  return {
      {CID::AttrValue, std::floor(std::pow(P1 / 1000, N1()) *
                                  ((std::floor(std::sqrt(std::min<double>(ElementValue(T2), P3)))) / (P2 / 1000)))}};
}
WORTH(GAbnormal_EAbnormal_AttrDamagePowerUp) {
  return {
      {ANO::AbnormalStateGrant}, {CID::AbnormalStateEffective, P1}, {CID::Attr, P2 * NumberOfElement_LinkSlot(E())}};
}
// The element looked for among the child chips comes from the weapon of the palette, not from T1
// or T2. A change of weapon can therefore turn this bonus on or off with the chips left as they
// are.
WORTH(AtkPowerUp_RecoverCPUp_WAttrPowerUp) {
  return {{CID::Attack, P1 * N1()},
          When(MatchChildChip(palette.WeaponElement()), {CID::WeaponAttribute, P3}),
          {ANO::CPRecoveryUp, P2}};
}
WORTH(JAStrengthen_JAParamUp) { return {{CID::JustAttackUp, P1 * N1()}, UpperLimit(ES_ParamUp(T2, P2, P3))}; }
// T1 chooses what P1 is multiplied by: L if it is AbilityLevel, otherwise the number of elements.
// The two conditions exclude each other, so one bonus at most is met. With P3 = 10 and P1 = 2, an
// L of 30 gives 70, and four elements give 18. A new case must keep the conditions exclusive, or
// P3 counts twice.
WORTH(WeaponAttrPowerUp_MaximumParamUp) {
  return {ES_MaximumParamUp(T2, P2),
          When(T1 == Type::AbilityLevel && MatchWeaponElement({ElementsOf(T1)}, ChipElement),
               {CID::WeaponAttribute, P3 + P1 * L}),
          When(T1 != Type::AbilityLevel && MatchWeaponElement({ElementsOf(T1)}, ChipElement),
               {CID::WeaponAttribute, P3 + P1 * NumberOfElement({ElementsOf(T1)})})};
}
WORTH(AttrDamagePowerUp_Shield_Avoid) {
  return {{ANO::Shield, Percentage(MaxHP, P3)}, {ANO::AvoidProbabilityUp, P2}, {CID::Attr, P1 * N1()}};
}
WORTH(TimeAtkPowerUp_AddDamage) { return {{CID::Add, P1 * N1()}, UpperLimit({CID::Attack2, P2, P3})}; }
WORTH(BaseStrengthen_SpPowerUp_AutoRecoverCP) {
  return {{ANO::AutoRecoverCP, std::ceil(P3 / 100)}, {CID::Base, P1}, EC_SpAttackDamageUp(P2)};
}
WORTH(SacrificeStrengthen) { return {{Other::DamageIncreases, P2}, {CID::Compensation, P1 * N1()}, Resistance(T2)}; }
WORTH(AtkPowerUp_Shield_WeakPointAttrPowerUp) {
  return {
      {CID::Attack, P3}, {CID::WeakPoint, P1 * NumberOfElement_AllLinkChip(T1)}, {ANO::Shield, Percentage(MaxHP, P2)}};
}
WORTH(ParamUp_EffectiveRace) { return {ES_ParamUp(Type::Attack, P3 + P1 * N1()), {CID::Race, P2}}; }
// The choice by T1 is the same as in WeaponAttrPowerUp_MaximumParamUp. The filter keeps just
// element types and kinds of elements, so other parts of T1 don't enter the count. With P3 = 20,
// P1 = 5 and a count of 3 the amount is 35.
WORTH(StateSacrificeStrengthen) {
  return {{ANO::AbnormalStateGrant},
          When(T1 == Type::AbilityLevel, {CID::Compensation, P3 + L * P1}),
          When(T1 != Type::AbilityLevel,
               {CID::Compensation, P3 + NumberOfElement({T1.Filter({Tag::VariousElement, Tag::ElementKind})}) * P1})};
}
// PATEActivation gets Dummy in the place where other rows give T2. PATE and shield have no fixed
// part: both are pure multiples of L and vanish at L = 0, while the counter keeps P3.
WORTH(AttrPTPowerUp_Shield_AbnormalCounter) {
  return {When(PATEActivation({T1, Type::Dummy}), {CID::AttributePATE, P1 * L}),
          {ANO::Shield, Percentage(MaxHP, P2 * L)},
          {ANO::CounterAbnormal, P3}};
}
// T2 selects which of HP and CP gets P2. If it is neither, none of the two recoveries is met and
// the strengthening is all that remains.
WORTH(JAStrengthen_RecoverParam) {
  return {{CID::JustAttackUp, P1 * N1()},
          When(T2 == Type::HP, {ANO::JARecoverHP, P2}),
          When(T2 == Type::CP, {ANO::JARecoverCP, P2})};
}
WORTH(BaseStrengthen_SpPowerUp_AutoRecoverHP) {
  return {{ANO::HPAutoRecovery, P3}, {CID::Base, P1}, EC_SpAttackDamageUp(P2)};
}
WORTH(AtkPowerUp3_SpPowerUp_AutoRecoverHP) {
  return {{ANO::HPAutoRecovery, P3}, EC_SpAttackDamageUp(P2), {CID::Attack3, P1}};
}
WORTH(AtkPowerUp3_SpPowerUp_AutoRecoverCP) {
  return {{ANO::AutoRecoverCP, std::ceil(P3 / 100)}, EC_SpAttackDamageUp(P2), {CID::Attack3, P1}};
}
WORTH(WAttrPowerUp_PTStrengthen_MotionUp) {
  return {When(MatchWeaponElement({T1}), {CID::WeaponAttribute, P1}),
          {ANO::MotionSpeedUp, P3},
          EC_SkillStrengthening(T2, P2)};
}
WORTH(AtkPowerUp_QuestPowerUp_ReduceCP) {
  return {
      When(NumberOfElement_LinkChip(ChipElement) != 0, {ANO::ReduceCP, P3}), {CID::Attack, P1}, {CID::Quest, P2 * L}};
}
// RecoverHP gets the number 100, but RecoverCP gets MaxCP itself, so the amounts can't be
// exchanged between the two. The slip damage is the price and is listed whatever T1 is.
WORTH(ParameterSacrificeStrengthen) {
  return {When(T1 == Type::HP, {ANO::RecoverHP, 100}),
          When(T1 == Type::CP, {ANO::RecoverCP, MaxCP}),
          {CID::Compensation, P3 * N2()},
          {Other::SlipDamage, P2}};
}
WORTH(AttrDamagePowerUp_MaximumAttrUp) { return {ES_MaximumParamUp(T1, P1 * N1()), {CID::Attr, P2 + P3 * N2()}}; }
WORTH(AttrPTPowerUp_TimeExtension) {
  return {When(PATEActivation({T1, Type::Dummy}), {CID::AttributePATE, P1 + P2 * L}), {ANO::ExtraTime, P3 * N2()}};
}
WORTH(AttrDPowerUp_Shield_AbnormalCounter) {
  return {{ANO::Shield, Percentage(MaxHP, P3)}, {ANO::CounterAbnormal, 100}, {CID::Attr, P1 + P2 * N1()}};
}
WORTH(BaseStrengthen_SpPowerUp_MaximumParamUp) {
  return {ES_MaximumParamUp(E(), P3), {CID::Base, P1}, EC_SpAttackDamageUp(P2)};
}
// EvaluationMagnification applies to the part with P2 and not to the part with P1. With P1 = 5,
// N1() = 4, P2 = 2, N2() = 3 and a magnification of 10 the amount is 60 + 20 = 80, beside the
// fixed second amount of 400. The other rows with JAConsecutive follow the same split.
WORTH(ConsecutivePowerUp_MotionUp) {
  return {{ANO::MotionSpeedUp, P3}, {CID::JAConsecutive, P2 * N2() * EvaluationMagnification + P1 * N1(), 400}};
}
WORTH(ParamDec_CPowerUp_RecoverCPSpeedUp) {
  return {{ANO::CPRecoverySpeedUp, 100}, {CID::Compensation2, P3}, {Other::SlipDamage, P2}};
}
WORTH(EffectiveTerrain_ParamUp) { return {ES_ParamUp(T1, P1), {CID::Map, P2 + P3 * NumberOfElement_LinkSlot(E())}}; }
WORTH(ChipUsePowerUp_MaximumParamUp) { return {ES_MaximumParamUp(T1, P1), UpperLimit({CID::ChipUse, P2, P3})}; }
WORTH(RacePowerUp_Shield) {
  return {{ANO::Shield, Percentage(MaxHP, P3)}, {CID::ChipRace, P1 + P2 * NumberOfKind({T1})}};
}
WORTH(AtkPowerUp3_EAttrPowerUp_RCPSpeedUp) {
  return {{CID::Attack3, P1},
          When(MatchSlot({T1, T2}), {CID::EquipmentAttribute, P2}),
          When(MatchSlot({T1, T2}), {ANO::CPRecoverySpeedUp, P3})};
}
// The inner trunc turns the ratio of the summed values to P3 into whole hundredths, and the outer
// one rounds the result. With P1 = 20, P2 = 1, L = 10, values that add up to 200 and P3 = 300, the
// ratio is cut to 66 and 30 * 66 / 100 gives 19; without the inner trunc it would be 20. P3 must
// not be zero. The 5 is fixed in the row.
WORTH(AttrPowerUp_AutoRecoverHP) {
  return {{CID::AttrValue,
           std::trunc((P1 + P2 * L) * std::trunc((ElementValue(E()) + ElementValue(T1) + ElementValue(T2)) / P3 * 100) /
                      100)},
          {ANO::HPAutoRecovery, 5}};
}
WORTH(PTStrengthen_TriProbabilityUp) {
  return {EC_SkillStrengthening(Type::PATE, P1 + P2 * L), {ANO::CostProbabilityUpAdd, P3 * N1()}};
}
WORTH(ParamUp_StrengthenAdversity_AvoidDeath) { return {ES_ParamUp(T1, P1), {ANO::NotDie}, {CID::Adversity, P3, P3}}; }
// AbilityType decides where P3 goes: 1 leads to the CP cost, 2 to the probability, and any other
// value to neither. Both also need a linked chip that counts for ChipElement. The two WeakPoint
// bonuses don't depend on any of this.
WORTH(WPAttrPowerUp_BossPowerUp_SpParamUp) {
  return {{CID::WeakPoint, P1},
          {CID::WeakPoint, P2 * N2()},
          When(NumberOfElement_LinkChip(ChipElement) != 0 && AbilityType == 1, {ANO::ReduceCP, P3}),
          When(NumberOfElement_LinkChip(ChipElement) != 0 && AbilityType == 2, {ANO::CostProbabilityUp, P3})};
}
WORTH(AttrQuantityPowerUp_Shield_StepDefense) {
  return {
      {CID::AttributeQuantity, P1 + P2 * N1()}, {ANO::Shield, Percentage(MaxHP, P3 * N2())}, {ANO::StepDefense, N1()}};
}
// The formula is that of AttrPowerUp_AutoRecoverHP, rounding included; the rows differ in what
// they recover. A change to the formula concerns both.
WORTH(AttrPowerUp_AutoRecoverCP) {
  return {{CID::AttrValue,
           std::trunc((P1 + P2 * L) * std::trunc((ElementValue(E()) + ElementValue(T1) + ElementValue(T2)) / P3 * 100) /
                      100)},
          {ANO::AutoRecoverCP, 5}};
}
WORTH(EAttrPowerUp_MaxAttrUp_AutoRecoverHP) {
  return {ES_MaximumParamUp(T1, P1 * N1()),
          When(MatchSlot({T2}), {CID::EquipmentAttribute, P2}),
          {ANO::HPAutoRecovery, P3}};
}
WORTH(ConsecutivePowerUp_Avoid) {
  return {{CID::JAConsecutive, P2 * N2() * EvaluationMagnification + P1 * N1(), 400}, {ANO::AvoidProbabilityUp, P3}};
}
WORTH(AttrPowerUp_ReduceCP) {
  return {{CID::AttrValue, P1 + P2 * NumberOfElement({ElementsAndKindsOf(T1)})},
          {ANO::IncreaseReduceCP, P3 * NumberOfElement({ElementsAndKindsOf(T2)})}};
}
// The extra time depends on two counts: linked chips for ChipElement must not be zero, and the
// amount is P3 for each element or kind counted for T2. A zero in either leaves no extra time.
WORTH(BStrengthen_BossPowerUp_TimeExtension) {
  return {{CID::Base, P1},
          {CID::Base, P2 * NumberOfElement({ElementsOf(T1)})},
          When(NumberOfElement_LinkChip(ChipElement) != 0,
               {ANO::ExtraTime, P3 * NumberOfElement({ElementsAndKindsOf(T2)})})};
}
WORTH(RacePowerUp_AlwaysJA) {
  return {{CID::ChipRace, P1 + P2 * NumberOfKind({T1.Filter({Tag::ChipRace})})}, {ANO::AlwaysJA, 100}};
}
WORTH(AtkGrantAb_EffectiveAb_AbCounter) {
  return {
      {ANO::AbnormalStateGrant}, {CID::AbnormalStateEffective, P1}, {ANO::DamageCut, P2}, {ANO::CounterAbnormal, P3}};
}
WORTH(RecoverHPAtkPowerUp_AvoidDeath) { return {{CID::HPRecovery, P1}, {ANO::NotDie}}; }
// The first amount is for the HP at hand, the second for a single HP left, which is the limit. P1
// is added to both, so it counts at full HP too. MaxHP divides in both and must not be zero.
WORTH(StrengthenAdversity) {
  return {{CID::Adversity, P1 + Calc::Transit(CurrentHP / MaxHP, P2, 0), P1 + Calc::Transit(1 / MaxHP, P2, 0)},
          Resistance(T1)};
}
WORTH(PTStrengthen_MaxAttrUp) {
  return {EC_SkillStrengthening(T1.Filter({Tag::GeneralPATE}), P1),
          ES_MaximumParamUp(ElementsOf(T2), P2 + P3 * NumberOfElement({ElementsOf(T2)}))};
}
// P3 is no amount here but the group that NumberOfGroupID counts. With P1 = 5, three chips
// counted, P2 = 0.5 and L = 20 the amount is 25. Without an element counted for T2 the whole
// effect is unmet, the part with L included.
WORTH(GroupID_SpPowerUp2) {
  return {When(NumberOfElement({ElementsOf(T2)}) != 0, EC_SpAttack2DamageUp(T1, P1 * NumberOfGroupID(P3) + P2 * L))};
}
WORTH(AttrDamagePowerUp_ParamUp) {
  return {{CID::Attr, P1 + P2 * NumberOfElement({ElementsOf(T1)})},
          ES_ParamUp(T2.Filter({Tag::VariousElement, Tag::WeakPointElement, Tag::AttackDefense}), P3)};
}
WORTH(SpPowerUp2_AbsorbHP) { return {EC_SpAttack2DamageUp(T1, P1), {ANO::AbsorbHPInfo, P2}}; }
WORTH(SpecificDayPowerUp) { return {{CID::SpecificDay, P1}, {CID::SpecificDay, P2}}; }
WORTH(SpPowerUp2_DamageBom) { return {EC_SpAttack2DamageUp(T1, P1), {Other::DamageBom}}; }
WORTH(EAttrPowerUp_ActiveChipUse) {
  return {When(MatchSlot({E(), T1, T2}),
               {CID::EquipmentAttribute, P1 + P2 * NumberOfElement({E(), ElementsOf(T1), ElementsOf(T2)})}),
          {ANO::ActiveChipUse}};
}
WORTH(SpPowerUp2_StrengthenAdversity) {
  return {EC_SpAttack2DamageUp(T1, P1),
          {CID::Adversity, P2 + Calc::Transit(CurrentHP / MaxHP, P3, 0), P2 + Calc::Transit(1 / MaxHP, P3, 0)}};
}
WORTH(EquipmentSlotPowerUp) { return {EC_EquipmentSlotDamageUp(P1)}; }
WORTH(AbilityLevelWeakPointAttrPowerUp_MaximumParamUp) {
  return {{CID::WeakPoint, P1 + P2 * L}, ES_MaximumParamUp(T2.Filter({Tag::Element, Tag::CP}), P3)};
}
WORTH(SpPowerUp2_RecoverHPAtkPowerUp_AutoRecoverHP) {
  return {EC_SpAttack2DamageUp(T1, P1), {CID::HPRecovery, P2}, {ANO::HPAutoRecovery, P3}};
}
WORTH(AddDamage_MotionUp_AutoRecoverCP) {
  return {{CID::Add, P1 * N1()}, {ANO::MotionSpeedUp, P2}, {ANO::AutoRecoverCP, std::ceil(P3 / 100)}};
}
WORTH(AttrPowerUp_TriProbabilityUp) {
  return {{CID::AttrValue, P1 + P2 * N1()}, {ANO::CostProbabilityUpAdd, P3 * N1()}};
}
// The damage cut grows by P3 hundredths for each class level: P3 = 50 at level 40 gives 20. The CP
// recovery is a step and starts at level 30 itself.
WORTH(CLPowerUp_CLDamageCut_CLStageSssistance) {
  return {{CID::ClassLevel, P1 + P2 * VessaClassLevel},
          {ANO::DamageCut, (P3 / 100) * VessaClassLevel},
          {ANO::StepAssist},
          When(VessaClassLevel >= 30, {ANO::AutoRecoverCP, 5})};
}
WORTH(NumberOfAttrPowerUp_TriggerEfficiency) {
  return {{CID::NumberOfAttribute, P1 + P2 * NumberOfElement({E()})},
          {ANO::Efficiency},
          {ANO::ReduceCP, P3 * NumberOfElement({E()})}};
}
// P2 is paid for each hundred of FixedMaximumElementValue. With P1 = 20, P2 = 3 and a value of 300
// the amount is 29.
WORTH(AttrPowerUp_EquipmentSlotBonusAttr_AvoidDeath) {
  return {{CID::AttrValue, P1 + P2 * (FixedMaximumElementValue() / 100)},
          {ANO::EquipmentSlotBonusAttribute},
          {ANO::NotDie}};
}
WORTH(AbilityLevelConsecutivePowerUp_MotionUp) {
  return {{CID::JAConsecutive, P3 * EvaluationMagnification + P1 + P2 * L, 400}, {ANO::MotionSpeedUp, 30}};
}
WORTH(SpPowerUp2_AutoRecoverHP_AutoRecoverCP) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::HPAutoRecovery, P2}, {ANO::AutoRecoverCP, P3}};
}
WORTH(SpPowerUp2_ActiveChipUse) { return {EC_SpAttack2DamageUp(T1, P1), {ANO::ActiveChipUse}}; }
WORTH(SpPowerUp3_BossCoeffUp_Disable) {
  // The second bonus gets a name so that its isMet can be overwritten before the list is made. The
  // braces below copy it, so setting the flag afterwards would change nothing in the result. The
  // first bonus keeps the condition that EC_SpAttack2DamageUp gave it.
  Effect more = EC_SpAttack2DamageUp(T1, P2 * NumberOfElement({E()}));
  more.isMet = true;  // against a boss, whom the assessment takes for granted, whatever it needs otherwise
  return {EC_SpAttack2DamageUp(T1, P1), more, Resistance(T2)};
}
WORTH(SpPowerUp2_Shield) { return {EC_SpAttack2DamageUp(T1, P1 + P2 * L), {ANO::Shield, Percentage(MaxHP, P3)}}; }
WORTH(RandomPowerUp) { return {UpperLimit({CID::Randam, P1 + P2})}; }
// L is added straight to the percentage, one point for each step. With P1 = 50 and L = 30 the weak
// point gains 80 percent of MaximumElementValue, so the strongest element decides and not the one
// named by T1.
WORTH(AttrConversion_MaximumParamUp_EffectiveQuest) {
  return {ES_ParamUp(Type::WeakPointElement, Percentage(MaximumElementValue(), P1 + L)),
          ES_MaximumParamUp(T1, P2 + L),
          {CID::Quest2, P3}};
}
WORTH(SpPowerUp3_EffectiveTerrain_AutoRecoverCP) {
  return {EC_SpAttack2DamageUp(T1, P1), {CID::Map, P2}, {ANO::AutoRecoverCP, std::ceil(P3 / 100)}};
}
WORTH(SpPowerUp3_EffectiveRace_MaxAttrUp) {
  return {EC_SpAttack2DamageUp(T1, P1), {CID::Race, P2}, ES_MaximumParamUp(E(), P3)};
}
WORTH(SpPowerUp2_ReduceCP_AutoRecoverCP) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::ReduceCP, P2}, {ANO::AutoRecoverCP, std::ceil(P3 / 100)}};
}
WORTH(SpPowerUp3_CriticalUp) {
  return {EC_SpAttack2DamageUp(T1, P1),
          {ANO::CriticalProbabilityUp, P2 + P3 * NumberOfElement({ElementsAndKindsOf(T2)})}};
}
// The three races are tested one by one, so child chips of different races can bring several of
// these effects at once, and no match leaves the first bonus alone.
WORTH(SpPowerUp2_LinkSlotSpecialEffects) {
  return {EC_SpAttack2DamageUp(T1, P1), When(MatchChildChip({Type::Character}), {ANO::AlwaysJA, 100}),
          When(MatchChildChip({Type::Gearmaid}), {ANO::MotionSpeedUp, P2}),
          When(MatchChildChip({Type::Mag}), {ANO::AvoidProbabilityUp, P3})};
}
WORTH(ConsecutivePowerUp_RecoverHPCP) {
  return {{CID::JAConsecutive, P2 * NumberOfElement({ElementsAndKindsOf(T1)}) * EvaluationMagnification + P1, 400}};
}
WORTH(SpPowerUp3_AvoidCounter) { return {EC_SpAttack2DamageUp(T1, P1)}; }
WORTH(CompensationStrengthen_RecoverParam) {
  return {{CID::Compensation, P2},
          {Other::SlipDamage, P1},
          When(T2 == Type::HP, {ANO::RecoverHP, P3}),
          When(T2 == Type::CP, {ANO::RecoverCP, P3})};
}
WORTH(PTStrengthen_TimeExtension_Disable) {
  return {When(PATEActivation({ElementsAndKindsOf(T1), E()}), {CID::AttributePATE, P1 + L * P2}),
          {ANO::ExtraTime, P3},
          Resistance(T2)};
}
WORTH(SpPowerUp2_Shield_RecoverCP) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::Shield, Percentage(MaxHP, P1)}, {ANO::RecoverCP, P3}};
}
WORTH(SpPowerUp3_ShieldCounter) {
  return {EC_SpAttack2DamageUp(T1, P1 + P2 * NumberOfElement({ElementsAndKindsOf(T2)})),
          {ANO::Shield, Percentage(MaxHP, P3)}};
}
// P3 is the growth over time, not the final amount, so it is added to P1 for the limit: P1 = 20
// and P3 = 30 go from 20 to 50. TimeAtkPowerUp_ReduceCP above passes its limit P2 as it stands.
WORTH(OverTimePowerUp_Disable) { return {UpperLimit({CID::ElapsedTime, P1, P1 + P3}), Resistance(T1)}; }
WORTH(SpPowerUp2_DamageCut_AvoidDeath) { return {EC_SpAttack2DamageUp(T1, P1), {ANO::DamageCut, P2}, {ANO::NotDie}}; }
WORTH(RacePowerUp_TriProbabilityUp_ReduceCP) {
  return {{CID::ChipRace, P1 + P2 * NumberOfKind_AddChip({T1.Filter({Tag::ChipRace}), T2.Filter({Tag::ChipRace})})},
          {ANO::CostProbabilityUp, P3},
          {ANO::ReduceCP, P3}};
}
WORTH(PTStrengthen_SpParamUp_MotionUp) {
  return {When(PATEActivation({E(), ElementsOf(T1)}),
               {CID::AttributePATE, P1 + P2 * NumberOfElement({E(), ElementsOf(T2)})}),
          {ANO::ReduceCP, P3},
          {ANO::MotionSpeedUp, 30}};
}
WORTH(RacePowerUp_Avoid) {
  return {{CID::ChipRace, P1 + P2 * NumberOfKind({T1.Filter({Tag::ChipRace})})}, {ANO::AvoidProbabilityUp, P2}};
}
WORTH(NumberOfAttrPowerUp_DisableAbnormal_MaximumParamUp) {
  return {{CID::NumberOfAttribute, P1 + P2 * NumberOfElement({E()})},
          {ANO::AbnormalStateInvalid},
          ES_MaximumParamUp(T2.Filter({Tag::HP, Tag::CP}), P3 * NumberOfElement({E()}))};
}
// The first weapon bonus needs a weapon of the element, while the second doesn't and depends on
// the count for E() instead. The damage cut is 10 for each one counted, a rate fixed in the row.
WORTH(WAttrPowerUp_EventPowerUp_DamageCut_DefeatRecover) {
  return {When(MatchWeaponElement({ElementsOf(T1)}), {CID::WeaponAttribute, P1}),
          {CID::WeaponAttribute, P2 * NumberOfElement({E()})},
          {ANO::DamageCut, 10 * NumberOfElement({E()})},
          {ANO::DefeatRecover}};
}
// P2 is paid for each 50 of MaxHP. With P1 = 10, P2 = 2 and a MaxHP of 2000 the amount is 10 + 2 *
// 40 = 90; the 5000 goes along as the second amount.
WORTH(EnergyPowerUp_Avoid_HPStageSssistance) {
  return {{CID::MaxHP, P1 + P2 * (MaxHP / 50), 5000}, {ANO::AvoidProbabilityUp, P3}, {ANO::MaxHPAssist}};
}
WORTH(CurrentReductHP_StrengthenAdversity_Shield) {
  return {{ANO::DecreaseHP, Percentage(CurrentHP, P1)}, {CID::Adversity, P2, P2}, {ANO::Shield, Percentage(MaxHP, P3)}};
}
WORTH(QuestPowerUp_AvoidDeath) { return {{CID::Quest, P1 + P2 * L}, {ANO::NotDie}}; }
WORTH(EAttrPowerUp_AddDamage_MotionUp) {
  return {When(MatchSlot({E(), ElementsOf(T1), ElementsOf(T2)}),
               {CID::EquipmentAttribute, P1 + P2 * NumberOfElement({E(), ElementsOf(T1), ElementsOf(T2)})}),
          {CID::Add, P3},
          {ANO::MotionSpeedUp, 30}};
}
WORTH(CLPowerUp_ShieldAttack_RecoverHPCP) {
  return {{CID::ClassLevel, P1 + P2 * VessaClassLevel}, {ANO::ShieldAttack}, {ANO::LethalDamageRecoverHPCP}};
}
// The steps are inclusive and add up: a total of 750 brings those at 250, 500 and 750 together.
// The row reads the total anew for each step, so one can be moved without touching the others.
WORTH(AAttrPowerUp_ESlotBonusAttr_AStageSssistance) {
  // The total counts up to 1000 and in tens, so P2 is multiplied by 100 at most. With P1 = 50 and
  // P2 = 1 a total of 640 gives 114, and anything from 1000 on gives 150.
  return {{CID::AllElement, P1 + P2 * (std::min<double>(TotalElementValue(), 1000) / 10)},
          {ANO::EquipmentSlotBonusAttribute},
          {ANO::AllElementAssist},
          When(TotalElementValue() >= 250, {ANO::CPRecoverySpeedUp, 100}),
          When(TotalElementValue() >= 500, ES_MaximumParamUp(Type::CPPlus, P3)),
          When(TotalElementValue() >= 750, {Other::ElementKindAssistance}),
          When(TotalElementValue() >= 1000, ES_MaximumParamUp(Type::AllElement, P3))};
}
WORTH(SpPowerUp3_DamageCut_DamageRecover) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::DamageCut, P2}, {ANO::DamageRecoverParameter}};
}
WORTH(SpPowerUp3_ConstantTimeDamage) { return {EC_SpAttack2DamageUp(T1, P1), {Other::ConstantTimeDamage}}; }
WORTH(SpPowerUp2_DamageCut_ReduceCP) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::DamageCut, P2}, {ANO::ReduceCP, P3}};
}
WORTH(ExceptionEffectiveRace_Avoid_MotionUp) {
  return {{CID::Race, P1}, {ANO::AvoidProbabilityUp, P2}, {ANO::MotionSpeedUp, P3}};
}
WORTH(WeakPointAttrPowerUp_MaxAttrUp_ParamUp) {
  return {
      {CID::WeakPoint, P1}, ES_MaximumParamUp(E(), P2), ES_ParamUp(T2.Filter({Tag::Element, Tag::AttackDefense}), P3)};
}
WORTH(SpPowerUp2_HPCPMaximumParamUp) {
  return {EC_SpAttack2DamageUp(T1, P1), ES_MaximumParamUp(Type::HP, P2), ES_MaximumParamUp(Type::CPPlus, P3)};
}
WORTH(RecoverHPAtkPowerUp_AbsorbHP) { return {{CID::HPRecovery, P1}, {ANO::AbsorbHPInfo, P2}}; }
WORTH(ClassBonusPowerUp_Shield_Disable) {
  return {{CID::ClassBonus, P1 + P2 * NumberOfClassBonus({T1.Filter({Tag::VessaClass})})},
          {ANO::Shield, Percentage(MaxHP, P3)},
          Resistance(T2)};
}
WORTH(SpPowerUp3_AlwaysJA_ParamUp) {
  return {EC_SpAttack2DamageUp(T1, P1),
          {ANO::AlwaysJA, 100},
          ES_ParamUp(T2.Filter({Tag::Element, Tag::AttackDefense}), P2)};
}
// The steps add up and none replaces an earlier one. P2 * L comes in at 5, 20 and 40, so with P1 =
// 100, P2 = 1 and L = 45 the quest effects are 100 and three times 45. The steps at 10, 30 and 50
// bring other kinds of effects.
WORTH(QuestPowerUp_ALStageSssistance) {
  return {{CID::Quest, P1},
          {ANO::AbilityLevelAssist},
          When(L >= 5, {CID::Quest, P2 * L}),
          When(L >= 10, {ANO::MotionSpeedUp, 30}),
          When(L >= 20, {CID::Quest, P2 * L}),
          When(L >= 30, {ANO::AlwaysJA, 100}),
          When(L >= 40, {CID::Quest, P2 * L}),
          When(L >= 50, ES_ParamUp(Type::WeakPointElement, P3))};
}
WORTH(SpPowerUp2_RecoverCPSpeedUp_LinkSlotReduceCP) {
  return {EC_SpAttack2DamageUp(T1, P1),
          {ANO::CPRecoverySpeedUp, 100},
          When(MatchClassBonus(ChipClassBonus()), {ANO::MultiplyReduceCP, P2})};
}
WORTH(SpPowerUp3_ReduceCP_TStageSssistance) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::ReduceCP, P2}, {ANO::Support}};
}
WORTH(SpPowerUp2_Shield_DamageCut) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::Shield, Percentage(MaxHP, P2)}, {ANO::MaxHPDamageCut, P3}};
}
// P2 is the growth of one step, and the limit allows for ten of them: P1 = 30 and P2 = 5 lead to a
// limit of 80. Each resistance is looked for in T1 and in T2, so it doesn't matter in which place
// a chip has it, and two different ones both count.
WORTH(OverTimePowerUp2_Disable_MaxAttrUp) {
  return {UpperLimit({CID::ElapsedTime2, P1, P1 + P2 * 10}),
          When(T1 == Type::ResistDown || T2 == Type::ResistDown, {ANO::DownInvalidity}),
          When(T1 == Type::ResistHitStopAndDown || T2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
          When(T1 == Type::ResistAbnormal || T2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid}),
          {ANO::AttrMaximumParamUp_LinkChip}};
}
// The fixed part and the counted part carry the same condition, so they have to be met or unmet
// together. With a count of 0 the second is worth nothing even when the condition holds, and so is
// the shield.
WORTH(PTStrengthen_EventPowerUp_Shield_Avoid) {
  return {When(PATEActivation({ElementsOf(T1), E()}), {CID::AttributePATE, P1}),
          When(PATEActivation({ElementsOf(T1), E()}), {CID::AttributePATE, P2 * NumberOfElement({E()})}),
          {ANO::Shield, Percentage(MaxHP, 10 * NumberOfElement({E()}))},
          {ANO::AvoidProbabilityUp, P3}};
}
// Here fewer is better, as the bounds are upper ones. A count of 1 or 0 meets all five, a count of
// 3 meets the last three, and from 6 on nothing but the first bonus remains. Turning a comparison
// round would reward the opposite palette.
WORTH(SpPowerUp2_NumberOfSheetsSpecialEffects) {
  return {EC_SpAttack2DamageUp(T1, P1),
          When(NumberOfElement({E()}) <= 1, EC_SpAttack2DamageUp(T1, P2)),
          When(NumberOfElement({E()}) <= 2, ES_MaximumParamUp(Type::CPPlus, P3)),
          When(NumberOfElement({E()}) <= 3, {ANO::ReduceCP, P3}),
          When(NumberOfElement({E()}) <= 4, {ANO::CostProbabilityUp, P3}),
          When(NumberOfElement({E()}) <= 5, {ANO::CPRecoverySpeedUp, 100})};
}
// The bounds are those of the row above, and what they bring is HP and defence after the first
// step. HyperArmor and AbnormalStateInvalid have no amount, so P3 plays no part in them.
WORTH(SpPowerUp2_NumberOfSheetsSpecialEffects2) {
  return {EC_SpAttack2DamageUp(T1, P1),
          When(NumberOfElement({E()}) <= 1, EC_SpAttack2DamageUp(T1, P2)),
          When(NumberOfElement({E()}) <= 2, ES_MaximumParamUp(Type::HP, P3)),
          When(NumberOfElement({E()}) <= 3, {ANO::DamageCut, P3}),
          When(NumberOfElement({E()}) <= 4, {ANO::HyperArmor}),
          When(NumberOfElement({E()}) <= 5, {ANO::AbnormalStateInvalid})};
}
WORTH(SpPowerUp2_TriProbabilityUp_TimeExtension) {
  return {EC_SpAttack2DamageUp(T1, P1), {ANO::CostProbabilityUp, P2}, {ANO::ExtraTime, P3}};
}
// Each element of the child chips is tested by itself, so mixed chips bring several effects.
// Thunder has two lines because it gives two effects, and one When holds one. Ice and Light both
// raise the maximum HP, so with both present it is raised twice by P3. For Dark, P3 is a
// percentage of the highest element value.
WORTH(OverTimePowerUp2_LinkSlotElementSpAttach) {
  return {
      UpperLimit({CID::ElapsedTime2, P1, P1 + P2 * 10}),
      When(MatchChildChip({Type::Fire}), {ANO::CostProbabilityUp, P3}),
      When(MatchChildChip({Type::Ice}), ES_MaximumParamUp(Type::HP, P3)),
      When(MatchChildChip({Type::Thunder}), {ANO::CriticalProbabilityUp, P3}),
      When(MatchChildChip({Type::Thunder}), {ANO::CPRecoverySpeedUp, 100}),
      When(MatchChildChip({Type::Wind}), {ANO::AvoidProbabilityUp, P3}),
      When(MatchChildChip({Type::Light}), ES_MaximumParamUp(Type::HP, P3)),
      When(MatchChildChip({Type::Dark}), ES_ParamUp(Type::WeakPointElement, Percentage(MaximumElementValue(), P3)))};
}
WORTH(SpPowerUp3_CoeffUp_AvoidDeath_DamageRecover) {
  return {EC_SpAttack2DamageUp(T1, P1),
          EC_SpAttack2DamageUp(T1, P2 * NumberOfElement({E()})),
          {ANO::NotDie},
          {ANO::DamageRecoverParameter}};
}
// Active chips pay for the CP cost and support chips for the probability, both at the rate P3.
// With P3 = 4, four active and three support chips the amounts are 16 and 12, and both bounds of
// three are reached, so the two extra effects count as well.
WORTH(ClassBonusPowerUp_ReduceCP_TriProbabilityUp_ChipDivision1) {
  return {{CID::ClassBonus, P1 + P2 * NumberOfClassBonus({T1.Filter({Tag::VessaClass})})},
          {ANO::ReduceCP, P3 * NumberOfActiveChip()},
          {ANO::CostProbabilityUp, P3 * NumberOfSupportChip()},
          When(NumberOfActiveChip() >= 3, {ANO::ActiveChipUse}),
          When(NumberOfSupportChip() >= 3, {ANO::AlwaysJA, 100})};
}
WORTH(RacePowerUp_AbilityLvRandomEffect) {
  return {{CID::ChipRace, P1 + P2 * NumberOfKind_AddChip({T1.Filter({Tag::ChipRace})})}};
}
WORTH(ActiveChipPowerUp_MaxAttrUp_LinkSlotRaceEffects) {
  return {{CID::ChipActiveDamageRaito, P1},
          When(MatchChildChip({Type::Character}), {ANO::AbsorbHPInfo, 2}),
          When(MatchChildChip({Type::Gearmaid}), {ANO::AttackToCPRecover, P2}),
          When(MatchChildChip({Type::Mag}), {ANO::HPAutoRecovery, P3})};
}
WORTH(AttrPowerUp_OverTimeAttrMaxUp_MyTimeExtension_Disable) {
  return {{CID::AttrValue, P1 + P2 * (ElementValue(E()) / 100)},
          {ANO::ExtraTime, 3},
          Resistance(T2),
          ES_MaximumParamUp(E(), P3 * 5)};
}
WORTH(MaximumHPDownPowerUp_MaximumCPUp_DamageCut_MotionUp) {
  return {{CID::Compensation, P1}, {ANO::MaximumCPUp, P2}, {ANO::DamageCut, P3}, {ANO::MotionSpeedUp, 30}};
}
WORTH(SpPowerUp2_RecoverCPSpeedUp_LinkSlotRaceEffects2) {
  return {EC_SpAttack2DamageUp(T1, P1),
          {ANO::CPRecoverySpeedUp, 100},
          When(MatchChildChip({Type::Character}), {CID::AddUp, P2}),
          When(MatchChildChip({Type::Gearmaid}), {ANO::AlwaysJA, 100}),
          When(MatchChildChip({Type::Mag}), {ANO::CostProbabilityUp, P3})};
}
// The amount holds its base of 100, where the attack rows pass the increase alone. With P1 = 50 it
// is 150 at full HP and 125 at half. MaxHP must not be zero.
WORTH(HPMightPowerUp_RecoverHP_Shield_DamageCut) {
  return {{ANO::RecoverHP, 100},
          {ANO::Shield, Percentage(MaxHP, P2)},
          {ANO::DamageCut, P3},
          {CID::HPMightPowerUp, CurrentHP / MaxHP * P1 + 100}};
}
// Each of the six elements pays for a different effect, at one point for ten of its value: 120 of
// Fire give 12 for avoiding. The effects have no threshold, so an element without any value simply
// adds nothing.
WORTH(AllAttrPowerUp_AttrSssistance_MaxAttrUp) {
  return {EC_AllElementUp2(P1, P2),
          {ANO::AvoidProbabilityUp, ElementValue(Type::Fire) / 10},
          {ANO::CostProbabilityUp, ElementValue(Type::Ice) / 10},
          {ANO::ReduceCP, ElementValue(Type::Thunder) / 10},
          {ANO::MaximumCPUp, ElementValue(Type::Wind) / 10},
          ES_MaximumParamUp(Type::HP, ElementValue(Type::Light) / 10),
          {ANO::DamageCut, ElementValue(Type::Dark) / 10},
          ES_AllAttrConversion(),
          {ANO::AttrMaximumParamUp_LinkChip}};
}
// One count of matching sheets drives all the amounts. With P3 = 5 and two sheets each maximum
// rises by 10 + 10 = 20; without a match the 10 and P1 still remain. The three maxima use the same
// expression and should stay alike.
WORTH(SpPowerUp3_HPCPMaximumParamUp_LinkSlotClassBonus) {
  return {EC_SpAttack2DamageUp(T1, P1 + P2 * MatchLinkSlotClassBonusNumberOfSheet()),
          ES_MaximumParamUp(E(), 10 + P3 * MatchLinkSlotClassBonusNumberOfSheet()),
          ES_MaximumParamUp(Type::HP, 10 + P3 * MatchLinkSlotClassBonusNumberOfSheet()),
          {ANO::MaximumCPUp, 10 + P3 * MatchLinkSlotClassBonusNumberOfSheet()}};
}
WORTH(ParamDec_CPowerUp_AbsorbHP_Disable) {
  return {{CID::Compensation2, P1},
          {Other::SlipDamage, P3},
          {ANO::AbsorbHPInfo, 11},
          When(T1 == Type::ResistDown || T2 == Type::ResistDown, {ANO::DownInvalidity}),
          When(T1 == Type::ResistHitStopAndDown || T2 == Type::ResistHitStopAndDown, {ANO::HyperArmor}),
          When(T1 == Type::ResistAbnormal || T2 == Type::ResistAbnormal, {ANO::AbnormalStateInvalid})};
}
WORTH(OverTimePowerUp_DamageBom_LinkSlotReduceCP2) {
  return {UpperLimit({CID::ElapsedTime, P1, P1 + P3}),
          {Other::ConstantTimeDamage},
          When(L >= 11, {ANO::HyperArmor}),
          When(L >= 33, {ANO::MotionSpeedUp, 30}),
          When(L >= 66, {ANO::CPRecoverySpeedUp, 100})};
}
WORTH(SpPowerUp3_SpPowerUp3_LinkSlotAbilityType) {
  return {EC_SpAttack2DamageUp(T1, P1 + P2 * MatchLinkSlotAbilityTypeNumberOfSheet()),
          {ANO::CostProbabilityUp, 10 + P3 * MatchLinkSlotAbilityTypeNumberOfSheet()},
          {ANO::ReduceCP, 10 + P3 * MatchLinkSlotAbilityTypeNumberOfSheet()}};
}
WORTH(SpPowerUp2_SBDamageCut_HPMaximumParamUp_LinkSlotRaceEffects2) {
  return {EC_SpAttack2DamageUp(T1, P1),
          {ANO::SBattleDamageCut, P2 + MatchLinkSlotGearmaid(5)},
          ES_MaximumParamUp(Type::HP, 10 + MatchLinkSlotMag(20)),
          When(MatchChildChip({Type::Character}), {ANO::AbsorbHPInfo, 3})};
}
// The higher damage taken stands under the same condition as the avoiding and the critical hits,
// so the price disappears along with these gains when the class doesn't match. The effects for the
// child chip depend on T2 alone.
WORTH(CompensationStrengthen_ClassConditionEffect_LinkSlotConditionRaceEffect) {
  return {{CID::Compensation, P1},
          When(MatchClass(T1), {Other::DamageIncreases, 60}),
          When(MatchClass(T1), {ANO::AvoidProbabilityUp, 40}),
          When(MatchClass(T1), {ANO::CriticalProbabilityUp, 60}),
          When(MatchChildChip({T2}), {ANO::MotionSpeedUp, 30}),
          When(MatchChildChip({T2}), {ANO::DamageCut, 30})};
}
WORTH(AtkPowerUp_TriProbabilityUp_DefeatEffect_HitNumPowerUp) {
  return {{CID::Attack, P1}, {ANO::CostProbabilityUp, 40}, {ANO::ExtraTime, P2}};
}
// P1 and P2 are added up before the call, so the whole boost is one effect and counts in full.
// Apart from that sum and the resistance by T2, all numbers are fixed in the row.
WORTH(CPMaximumParamUp_CPBoostPATE_RecoverCPUp_ConsumCPEffect) {
  return {{ANO::MaximumCPUp, 100},
          EC_CPBoostSkillStrengthening(Type::PATE, P1 + P2),
          Resistance(T2),
          {ANO::AlwaysJA, 100},
          {ANO::DamageCut, 50},
          ES_ParamUp(Type::AllElement, 100),
          ES_MaximumParamUp(Type::WeakPointElement, 60),
          {ANO::AutoRecoverCP, 3}};
}

// They help in fights only.
WORTH(AbsorbHP) { return {}; }
// An empty row isn't the same as none. WORTH still marks the ability, so Rates says true and Build
// gives an empty list; without the row Build would give the same list, but Rates would say false.
WORTH(ParamUp_AbsorbHP) { return {}; }
WORTH(EffectiveAbnormal_PTStrengthen) { return {}; }

#undef WORTH

// The rows by the numbers of their abilities, with gaps.
struct CompositeFunction::Table {
  using Row = std::vector<Effect> (CompositeFunction::*)() const;

  // The numbers run from 0 without a break, so the place in the array is the number of the
  // ability. This is what lets Find index it directly instead of searching.
  template <std::size_t... numbers>
  static constexpr std::array<Row, sizeof...(numbers)> Make(std::index_sequence<numbers...>) {
    // The expansion makes one entry for each number. Where no WORTH has marked the ability,
    // hasWorth keeps its general value of false and the entry is nullptr, which fills the gaps.
    return {hasWorth<FunctionID(numbers)> ? &CompositeFunction::Worth<FunctionID(numbers)> : nullptr...};
  }
  static Row Find(FunctionID ability) {
    // The table is built at compile time and shared by all calls. It ends just before
    // SpecialAction, so an ability numbered from there on isn't found even if it has a row; a new
    // one needs a lower number, or the bound must move.
    static constexpr auto rows = Make(std::make_index_sequence<static_cast<std::size_t>(FunctionID::SpecialAction)>());
    // As an unsigned number, a negative value would become a very large one, so the single
    // comparison below covers both ends of the range.
    const auto number = static_cast<std::size_t>(ability);
    // The comparison has to come first, because the array does not check its index. A number
    // beyond the table and a gap within it give the same nullptr.
    return number < rows.size() ? rows[number] : nullptr;
  }
};

// True means that there is a row, not that it is worth something: the rows that return an empty
// list count too.
bool CompositeFunction::Rates(FunctionID ability) { return Table::Find(ability) != nullptr; }

// An ability without a row gives an empty list and no error. Whoever has to tell that from a row
// without effects must ask Rates.
std::vector<Effect> CompositeFunction::Build() const {
  const auto row = Table::Find(function);
  // The parentheses around this->*row are needed, since a call binds more tightly than ->* does. A
  // null row must not be called, so the test comes before it.
  return row ? (this->*row)() : std::vector<Effect>();
}

}  // namespace DeckEvaluation
