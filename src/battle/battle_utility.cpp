/*
 * Works out the damage of a hit, changes it by further factors and shows the mark where it lands.
 * CalcDamage joins the attacker's own, added and weapon strength, takes off the defence, applies
 * resistance and the element, and scales the sum by timing and power. The functions after it each
 * change that whole number in place and round it again, so the order in which they are called can
 * change the result.
 */
#include "battle/battle_utility.hpp"

#include <algorithm>
#include <cmath>

#include "base/number.hpp"
#include "battle/effects/effect_instance.hpp"
#include "definitions/calc.hpp"

// Single precision and the order of the factors decide the rounding.
namespace BattleUtility {
namespace {

// Support that came later replaces one that does nothing and adds to any other.
void Support(float& ratio, float later) {
  // 1 followed by 1.2 gives 1.2, but 1.1 followed by 1.2 gives 2.3. Each step tests the sum so
  // far, so the order of the calls matters.
  if (later != 0) ratio = ratio == 1 ? later : ratio + later;
}

float SupportOf(const AttackerParam& a) {
  float ratio = a.m_SupportRatio + a.m_ChipSupportRatio;
  Support(ratio, a.m_ExtendSupportRatio);
  Support(ratio, a.m_GhostAssistSupportRatio);
  Support(ratio, a.m_GhostAssistExtendSupportRatio);
  ratio += a.m_EnemyGearmaidParam.SupportRatio;
  Support(ratio, a.m_PATELinkSkillBaseParamUpRatio);
  return ratio;
}

float SupportOf(const RecieverParam& r) {
  float ratio = r.m_SupportRatio + r.m_ChipSupportRatio;
  Support(ratio, r.m_GhostAssistSupportRatio);
  Support(ratio, r.m_PATELinkSkillBaseParamUpRatio);
  return ratio;
}

// A weapon without a figure for this type of attack gains nothing from elements.
float WeaponMax(const AttackerParam& a) {
  const auto type = a.m_AttackType;
  float value = a.m_WepMax[type] + a.AdditiveWepMax[type];
  if (value != 0) {
    value += a.AttributeResonanceneMax[type];
    value += a.AllAttributeResonanceneMax[type];
  }
  return value;
}

float WeaponPart(const AttackerParam& a, float receiverSkill, bool isCritical) {
  const auto type = a.m_AttackType;
  const float high = WeaponMax(a);
  // For a critical hit both ends are the same, so the roll below always gives the highest value.
  // It is still drawn, which keeps the number of draws equal.
  float low = high != 0 ? high : a.m_WepMax[type] + a.AdditiveWepMin[type];
  if (!isCritical) {
    low = a.m_WepMin[type];
    if (low != 0) {
      low += a.AttributeResonanceneMin[type];
      low += a.AllAttributeResonanceneMin[type];
    }
    // A skill of 120 against 100 lifts the low end by 40; a lower skill than the receiver's costs
    // nothing.
    low += std::max(a.m_Skill - receiverSkill, 0.0f) * 2;
  }
  return a.m_ClassSkillWepSupportRatio * (a.m_WepSupportRatio * Lerp(low, high, Calc::GetFRandom()));
}

float ElementPart(const AttackerParam& a) {
  const float cap = static_cast<float>(a.m_AttributeMaxValue.GetValue(a.m_AttackAttr) + a.m_AttributeMaxValueAdd);
  const bool isBomb =
      a.m_HitmarkType == eHitmarkType::eDamageBomTarget || a.m_HitmarkType == eHitmarkType::eDamageBomAll;
  const float value = isBomb ? a.m_DamageBomAttribute : a.m_Attribute;
  // With a value of 60 and a cap of 50 the weapon's maximum counts one and a half times. It takes
  // the maximum even when the weapon itself rolled low.
  return a.m_AttributeRatio * (WeaponMax(a) * a.m_WepSupportRatio * (std::min(value, cap) / 100 + 1));
}

float Resisted(const RecieverParam& r, eAttackType type) {
  // Resistances of 0.2 and 0.1 let 0.7 through. The clamp keeps a resistance above 1 from turning
  // damage round, and a negative one from raising it.
  return std::clamp(1 - (r.m_BaseResist[type] + r.m_AddonResist[type] * r.m_AddonResistRatio), 0.0f, 1.0f);
}
float Resisted(const RecieverParam& r, Definition::MagicAttribute element) {
  // Zero takes the whole element part out of the sum for attacks without an element.
  if (element == Definition::MagicAttribute::None) return 0;
  return 1 - (r.m_BaseResistAttr[static_cast<int>(element)] + r.m_AddonResistAttr[static_cast<int>(element)]);
}

// Above 1 it protects.
void Protect(int64_t& damage, float ratio) {
  // A ratio of 1.2 leaves 0.8 of the damage, so 101 becomes 81. Zero or less means that there is
  // no protection, and the damage stays.
  const float factor = ratio > 0 ? 1 - (ratio - 1) : 1;
  damage = To<int64_t>(Calc::ToHalfAdjust(static_cast<double>(factor) * static_cast<double>(damage), 0));
}

}  // namespace

int64_t CalcDamage(const AttackerParam& attacker, const RecieverParam* receiver, DamageResult& result) {
  // Left before any draw, with the result untouched.
  if (attacker.m_Type == eDamageType::eHoldOnly || attacker.m_Type == eDamageType::eHoldCancel) return 0;
  const auto type = attacker.m_AttackType;
  result.m_bCritical = Calc::GetFRandom() <= attacker.GetCriticalRetio();

  const float own = (attacker.m_Base[type] + attacker.m_LimitedEffectBase[type]) * SupportOf(attacker);
  const float added = attacker.AdditiveAttack[type] + attacker.AdditiveWeakPoint[type];
  const float weapon = WeaponPart(attacker, receiver ? receiver->m_Skill : 0, result.m_bCritical);
  // A pure bomb leaves out the weapon, but its roll has already been drawn above.
  const float attack = attacker.m_bPureDamageBom ? added : own + added + weapon;

  float defence = 0, typePart = 1, elementPart = 1;
  if (receiver) {
    const float flat = receiver->m_AdditiveRcv[type] + receiver->m_StoreAdditiveRcv[type];
    // Kept from going below zero, where subtracting it would strengthen the attack.
    defence = std::max(receiver->m_Base[type] * SupportOf(*receiver) + flat, 0.0f);
    typePart = Resisted(*receiver, type);
    elementPart = Resisted(*receiver, attacker.m_AttackAttr);
  }
  // A just attack with a ratio of 1 counts 0.26 in place of 0.2.
  const float timing = attacker.m_bJustAttack ? 1.3f * attacker.m_JustAttackUpRatio * 0.2f : 0.2f;
  const float power = attacker.m_BasePowerCoeff * attacker.m_SpAtkPowerCoeff * attacker.m_DecrementRateByDistance;
  // An attack of 500 against a defence of 100 with 0.9 let through gives 360; an element part of
  // 200 at 0.5 adds 100, and a timing of 0.2 with a power of 1 leaves 92. A defence above the
  // attack can make this negative, which the minimum of 1 below catches.
  const float damage = (typePart * (attack - defence) + ElementPart(attacker) * elementPart) * timing * power;
  return To<int64_t>(std::max(static_cast<double>(damage), 1.0));
}

template <class Real>
void Multiply(int64_t& damage, Real factor) {
  // A factor of 1.256 becomes 1.26, and 101 becomes 127.26 and then 127.
  damage = To<int64_t>(std::floor(static_cast<double>(Calc::ToHalfAdjust(factor, 2)) * static_cast<double>(damage)));
}
// The body is only in this source file, so callers elsewhere can link just these two types.
template void Multiply(int64_t&, float);
template void Multiply(int64_t&, double);

void CalcDamagePSEAttackRatio(const AttackerParam& attacker, int64_t& damage) {
  // Rounded as Multiply will round it: a panel ratio of 0.004 would become 0 and wipe out the
  // damage, so the other ratio is taken.
  const bool hasPanel = m_bIsEnableTowerQuest && Calc::ToHalfAdjust(attacker.m_BonusPanelEffectAttackUpRatio, 2) != 0;
  Multiply(damage, hasPanel ? attacker.m_BonusPanelEffectAttackUpRatio : attacker.m_PSEAttackRatio);
}
void CalcDamagePSEFriendRatio(const AttackerParam& attacker, int64_t& damage) {
  Multiply(damage, attacker.m_PSEFriendRatio);
}
void CalcDamageOPRecoveryBonusAttackRatio(const AttackerParam& attacker, int64_t& damage) {
  Multiply(damage, attacker.m_OPRecoveryBonusAttackRatio);
}
void CalcDamageOPRecoveryBonusFriendRatio(const AttackerParam& attacker, int64_t& damage) {
  Multiply(damage, attacker.m_OPRecoveryBonusFriendRatio);
}
void CalcStoreSkillAttackUp(const AttackerParam& attacker, int64_t& damage) {
  Multiply(damage, attacker.m_StoreSkillAttackRatio);
}

void CalcDamagePSEDamageRatio(const RecieverParam& receiver, int64_t& damage) {
  const bool hasPanel = m_bIsEnableTowerQuest && receiver.m_BonusPanelEffectDefenseUpRatio != 0;
  Protect(damage, hasPanel ? receiver.m_BonusPanelEffectDefenseUpRatio : receiver.m_PSEDamageRatio);
}
void CalcDamageOPRecoveryBonusDamageRatio(const RecieverParam& receiver, int64_t& damage) {
  Protect(damage, receiver.m_OPRecoveryBonusDamageRatio);
}
void CalcGuardDamageCutRatio(const RecieverParam& receiver, int64_t& damage) {
  const float ratio = receiver.m_DamageGuardRatio;
  // The ratio is the share that remains, so 0.3 leaves 30 of 100. Anything outside 0 to 1 means no
  // guard and changes nothing.
  if (ratio <= 0 || ratio >= 1) return;
  damage = To<int64_t>(Calc::ToHalfAdjust(static_cast<double>(ratio) * static_cast<double>(damage), 0));
}

void RequestHitmark(eHitmarkType type, float size, Vec3 position) {
  static constexpr struct {
    const char* effect;
    float size;
  } marks[]{{"SlashHitmark", 1.6f}, {"StrikeHitmark", 1.6f}, {"BulletHitmark", 0.6f},
            {"FoieHitmark", 1.5f},  {"BartaHitmark", 1.5f},  {"ZondeHitmark", 1.5f},
            {"ZanHitmark", 1.5f},   {"GranzHitmark", 1.5f},  {"MegidoHitmark", 1.5f}};
  if (type == eHitmarkType::eExplodion) EffectInstance::Request("LauncherBurst", position, 2);
  if (type < eHitmarkType::eSlash || type > eHitmarkType::eMegido) return;
  // The table is read by the mark's own number, so its rows have to keep the order of the enum up
  // to eMegido.
  const auto& mark = marks[static_cast<int>(type)];
  EffectInstance::Request(mark.effect, position, size < 0 ? mark.size : size);
}

}  // namespace BattleUtility
