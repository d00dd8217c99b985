#pragma once
#include "battle/actor/actor.hpp"
#include "battle/battle_utility.hpp"
#include "definitions/battle.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/attribute.hpp"

class EnemyActBase;

// Which element does most against an enemy.
namespace CalcEnemyWeakPoint {
using Definition::MagicAttribute;

// None without an enemy. For the player's panel it is a weak point of the enemy, if the attacker has any element.
MagicAttribute GetTargetEnemyWeakPoint(Actor::ID, const BattleUtility::AttackerParam&, const EnemyActBase*,
                                       bool isPanel = false);
BattleUtility::eAttackType GetWeaponAttackType(Actor::ID);
inline bool IsEnemyWeakPoint(MagicAttribute element, const BattleUtility::RecieverParam& enemy) {
  return element != MagicAttribute::None && enemy.GetBaseResistAttr(element) <= 0;
}
bool IsTargetEnemyWeakPoint(MagicAttribute, const EnemyActBase*);
MagicAttribute GetEffectiveAttribute(const Parameter::Player::Attribute&);  // the strongest one
float GetEffectiveAttributeValue(MagicAttribute, Actor::ID);                // how much of it counts
void SetAttributeValue(BattleUtility::AttackerParam&, Actor::ID);           // of the element that the hit has
}  // namespace CalcEnemyWeakPoint

// What the quest makes an enemy resist.
namespace CalcEnemyResist {
bool IsTargetEnemyAttribute(Definition::MagicAttribute, const EnemyActBase*);
bool IsTargetEnemyAttackType(Definition::ResistAttackType, const EnemyActBase*);
}  // namespace CalcEnemyResist
