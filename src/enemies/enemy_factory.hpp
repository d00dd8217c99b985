#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "definitions/quest.hpp"
#include "enemies/work_action_parameter.hpp"
#include "engine/scene_object.hpp"
#include "model/quest/encount.hpp"
#include "resources/resource_ware_house.hpp"

class BattleManager;
class EnemyAct;

// Makes the enemies of a battle.
namespace EnemyFactory {

struct CommonSetting {
  Definition::MapStageType mapStageType = Definition::MapStageType::Normal;
  bool IsTutorial = false, IsTower = false, IsUraTower = false, IsRaid = false;
  bool IsNormalBoss = false, IsStoryBoss = false, IsSurvival = false;
  EnemyUtility::QuestParameter enemyQuestParameter;
  int level = 1;
  bool IsEncountMovie_RaidBoss = false;
  int64_t TowerQuestBossBattleHP = 0;  // 0: the enemy's own
  bool IsImmortal = false;             // damage is only counted
};

struct IndividualSetting {
  ResourceWareHouse::OrderTicket orderTicket;  // its model
  Parameter::Enemy::Information setting;
  std::string name;
  Vec3 StartPosition;
  std::optional<float> StartDistance;
  bool isSubjugation = false, isRespawn = false;
};

// Of the quest under way; in the tutorial it does not count.
CommonSetting MakeCommonSetting(bool isTutorial);
IndividualSetting MakeIndividualSetting(const CommonSetting&, int place, ResourceWareHouse::OrderTicket,
                                        const Parameter::Enemy::Information&);
// Where the enemies of a battle begin, by their places in the encounter.
Vec3 GetStartPosition(int place);
// None when the enemy has no model, no script or no figures.
EnemyAct* Create(const CommonSetting&, const IndividualSetting&, BattleManager&,
                 const EnemyUtility::CorrectionParameter* = nullptr);

}  // namespace EnemyFactory
