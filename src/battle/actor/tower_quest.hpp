#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"
#include "battle/battle_utility.hpp"
#include "definitions/battle.hpp"

class EnemyActBase;

// What the block of a tower changes about hits. Only battles in a tower ask.
namespace TowerQuest {
inline void CalcTowerQuestBlockSummary(const BattleUtility::AttackerParam&, Definition::AttackType, int64_t& /*damage*/,
                                       EnemyActBase&, bool /*isFriendAssist*/) UNBUILT
inline void CalcTowerQuestBlockSummaryAddDamage(int64_t& /*damage*/) UNBUILT
inline int64_t CalcTowerQuestDamageBombLargeDamage(int64_t /*enemyHP*/, bool /*onTarget*/, bool /*onAll*/)
    UNBUILT_RETURN(0);
inline void CalcTowerQuestResistAbnormalPercentage(BattleUtility::eAttributeState, float& /*percentage*/) UNBUILT
inline bool IsResistAttribute(Definition::MagicAttribute) UNBUILT_RETURN(false);
}  // namespace TowerQuest
