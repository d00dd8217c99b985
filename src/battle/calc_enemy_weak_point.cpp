/*
 * Finds the element that gains an attacker most against one enemy, and tells what an enemy is weak
 * to or resists. GetTargetEnemyWeakPoint weighs the elements in the sequence of Order, with the
 * capped values of GetEffectiveAttributeValue and the enemy's base resistance. Nothing is kept
 * between calls: the figures come from the global quest state, which has to be set up first, and
 * SetAttributeValue writes its result into the attacker it is given.
 */
#include "battle/calc_enemy_weak_point.hpp"

#include <algorithm>
#include <array>

#include "battle/actor/tower_quest.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "model/item/weapon.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"

using Definition::WeaponType;

namespace CalcEnemyWeakPoint {
namespace {
// Of two that are as good, the first.
constexpr std::array Order{MagicAttribute::Fire,  MagicAttribute::Ice,  MagicAttribute::Thunder,
                           MagicAttribute::Light, MagicAttribute::Dark, MagicAttribute::Wind};
}  // namespace

// The result picks the entry of m_WepMax that a hit is reckoned with, so an actor without a weapon
// still needs one and counts as striking.
BattleUtility::eAttackType GetWeaponAttackType(Actor::ID id) {
  auto weapon = Actor::Weapon(id);
  switch (weapon ? weapon->Static.WeaponType : WeaponType::None) {
    case WeaponType::AssaultRifle:
    case WeaponType::Launcher:
    case WeaponType::TwinMachineGun:
    case WeaponType::BulletBow: return BattleUtility::eFireArm;
    case WeaponType::Talis: return BattleUtility::eTech;
    default: return BattleUtility::eStrike;
  }
}

MagicAttribute GetTargetEnemyWeakPoint(Actor::ID id, const BattleUtility::AttackerParam& attacker,
                                       const EnemyActBase* enemy, bool isPanel) {
  if (!enemy) return MagicAttribute::None;
  const bool isTower = Global::quest->IsEternalTower();
  const auto isResisted = [&](MagicAttribute element) { return isTower && TowerQuest::IsResistAttribute(element); };
  const float weapon = attacker.m_WepMax[GetWeaponAttackType(id)] * attacker.m_WepSupportRatio;

  // What each element adds to a hit.
  std::array<float, Order.size()> values{};
  bool hasAny = false;
  MagicAttribute best = MagicAttribute::None;
  float most = 0;
  for (std::size_t i = 0; i < Order.size(); ++i) {
    const float own = GetEffectiveAttributeValue(Order[i], id);
    // An element the attacker lacks keeps the value 0 and can't become the best in this loop.
    if (own <= 0) continue;
    hasAny = true;
    // With a ratio of 1, a weapon of 100, 50 of the element and a resistance of -0.2 this is 100 *
    // 1.5 * 1.2 = 180.
    values[i] =
        attacker.m_AttributeRatio * weapon * (own / 100 + 1) * (1 - enemy->m_RcvParam.GetBaseResistAttr(Order[i]));
    // A resistance of 1 or more leaves nothing above 0, so best may stay None although hasAny is
    // set.
    if (values[i] > most) {
      most = values[i];
      best = Order[i];
    }
  }
  // In a tower another one may get through better.
  if (isTower && best == MagicAttribute::None) {
    most = 0;
    for (MagicAttribute element : Order) {
      if (!IsTargetEnemyWeakPoint(element, enemy)) continue;
      const float own = GetEffectiveAttributeValue(element, id);
      // A tie goes to the later element only if the tower resists the one held and not this one.
      if (own > most || (own == most && isResisted(best) && !isResisted(element))) {
        most = own;
        best = element;
      }
    }
  } else if (best != MagicAttribute::None && isResisted(best)) {
    // Here most is still the highest value, so only an equal one can take over: with Fire and Ice
    // both at 180 and Fire resisted, Ice is chosen, but with Ice at 170 Fire stays.
    const MagicAttribute resisted = best;
    for (std::size_t i = 0; i < Order.size(); ++i)
      if (Order[i] != resisted && IsTargetEnemyWeakPoint(Order[i], enemy) && !isResisted(Order[i]) &&
          values[i] >= most) {
        most = values[i];
        best = Order[i];
      }
  }
  // This may name an element that the attacker doesn't have, so it is kept to the panel.
  if (isPanel && hasAny && best == MagicAttribute::None)
    for (MagicAttribute element : Order)
      if (best == MagicAttribute::None && IsTargetEnemyWeakPoint(element, enemy)) best = element;
  return best;
}

bool IsTargetEnemyWeakPoint(MagicAttribute element, const EnemyActBase* enemy) {
  return enemy && IsEnemyWeakPoint(element, enemy->m_RcvParam);
}

MagicAttribute GetEffectiveAttribute(const Parameter::Player::Attribute& attribute) {
  MagicAttribute best = MagicAttribute::None;
  // What lies above 250 doesn't count, so 300 and 260 are a tie and the earlier in Order stays.
  for (MagicAttribute element : Order)
    if (std::min(attribute[element], 250.0f) > std::min(best == MagicAttribute::None ? 0 : attribute[best], 250.0f))
      best = element;
  return best;
}

// The player's limits hold for the friend too. What chips have lowered below 0 makes hits no weaker than without it.
float GetEffectiveAttributeValue(MagicAttribute element, Actor::ID id) {
  if (element == MagicAttribute::None) return 0;
  const auto& own = id == Actor::ID::Friend ? Global::questFriend->Attribute : Global::questPlayer->Attribute;
  return std::max(std::min(own[element], static_cast<float>(Global::questPlayer->GetAttributeMaxValue(element))), 0.0f);
}
void SetAttributeValue(BattleUtility::AttackerParam& attacker, Actor::ID id) {
  const MagicAttribute element = attacker.m_AttackAttr;
  // The friend's hits get no addition to the maximum, nor do those without an element.
  const bool mayBeRaised = element != MagicAttribute::None && id != Actor::ID::Friend;
  attacker.m_Attribute = GetEffectiveAttributeValue(element, id);
  attacker.m_AttributeMaxValueAdd = mayBeRaised ? Global::questPlayer->GetAttributeMaxValueAdd(element) : 0;
}

}  // namespace CalcEnemyWeakPoint

namespace CalcEnemyResist {

bool IsTargetEnemyAttribute(Definition::MagicAttribute element, const EnemyActBase* enemy) {
  // Without an enemy or resist parameters the answer is false.
  const auto* resist = enemy ? enemy->GetBody().GetResistParameter() : nullptr;
  return resist && element != Definition::MagicAttribute::None && resist->Attribute[static_cast<std::size_t>(element)];
}
bool IsTargetEnemyAttackType(Definition::ResistAttackType type, const EnemyActBase* enemy) {
  const auto* resist = enemy ? enemy->GetBody().GetResistParameter() : nullptr;
  return resist && resist->AttackType.at(static_cast<std::size_t>(type));
}

}  // namespace CalcEnemyResist
