#pragma once
#include "base/unbuilt.hpp"
#include "battle/actor/actor.hpp"
#include "battle/battle_utility.hpp"
#include "definitions/battle.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/attribute.hpp"

class EnemyActBase;

// Which element does most against an enemy.
namespace CalcEnemyWeakPoint {
using Definition::MagicAttribute;

// None without an enemy.
inline MagicAttribute GetTargetEnemyWeakPoint(Actor::ID, BattleUtility::AttackerParam&, const EnemyActBase*,
                                              bool /*panel*/ = false) UNBUILT_RETURN(MagicAttribute::None);
inline BattleUtility::eAttackType GetWeaponAttackType(Actor::ID) UNBUILT_RETURN(BattleUtility::eStrike);
inline bool IsEnemyWeakPoint(MagicAttribute element, const BattleUtility::RecieverParam& enemy) {
  return element != MagicAttribute::None && enemy.GetBaseResistAttr(element) <= 0;
}
inline bool IsTargetEnemyWeakPoint(MagicAttribute, const EnemyActBase*) UNBUILT_RETURN(false);
inline MagicAttribute GetEffectiveAttribute(const Parameter::Player::Attribute&) UNBUILT_RETURN(MagicAttribute::None);
inline float GetEffectiveAttributeValue(MagicAttribute, Actor::ID) UNBUILT_RETURN(0);
inline float GetEffectiveAttributeValue(const Parameter::Player::Attribute&, Actor::ID) UNBUILT_RETURN(0);
}  // namespace CalcEnemyWeakPoint

// What the quest makes an enemy resist.
namespace CalcEnemyResist {
inline bool IsTargetEnemyAttribute(Definition::MagicAttribute, const EnemyActBase*) UNBUILT_RETURN(false);
inline bool IsTargetEnemyAttackType(Definition::ResistAttackType, const EnemyActBase*) UNBUILT_RETURN(false);
}  // namespace CalcEnemyResist
