#pragma once
#include <cstdint>

#include "battle/battle_utility.hpp"
#include "definitions/battle.hpp"
#include "definitions/tower.hpp"

class EnemyActBase;
class PlayerActBattle;

// What the block of a tower changes about a battle. Elsewhere nothing happens.
namespace TowerQuest {
bool Has(Definition::BlockSpecialEfefectID effect);
void StartBattle();                                     // lowers the player's elements
void ReduceHP(PlayerActBattle& player, float seconds);  // now and then
void GetTowerQuestCPReduction(float& cp);               // what a chip costs

// The damage of the player's side.
void CalcTowerQuestBlockSummary(const BattleUtility::AttackerParam& attacker, Definition::AttackType type,
                                int64_t& damage, EnemyActBase& enemy, bool isFriendAssist);
void CalcTowerQuestBlockSummaryAddDamage(int64_t& damage);
int64_t CalcTowerQuestDamageBombLargeDamage(int64_t enemyHP, bool onTarget, bool onAll);
void CalcTowerQuestResistAbnormalPercentage(BattleUtility::eAttributeState state, float& percentage);
bool IsResistAttribute(Definition::MagicAttribute element);
}  // namespace TowerQuest
