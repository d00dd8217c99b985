#pragma once
#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "base/enum_text.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {
struct SBattleQuestOrderResponse;
}
namespace Tarvex::Common::O::SBattle {
struct SBattleQuest;
struct SBattleScore;
}  // namespace Tarvex::Common::O::SBattle

namespace Parameter::Quest {
// The setting of a survival quest: enemies come in phases and grow stronger with every kill.
struct Survival {
  struct Score {
    enum class ActionID {
      Action_NormalAttack,
      Action_MovingDistance,
      Action_Avoid,
      Action_JastAttack,
      Action_StartUp_SupportChip,
      Action_StartUp_ActiveChip_Ct,
      Action_StartUp_ActiveChip_NonCt,
      Action_StartUp_SpAttackChip,
      Action_Num
    };

    ActionID actionID{};
    int32_t border = 0;
    int32_t value = 0;
    FIELDS(Score, NoBase, actionID, border, value)
  };

  struct BattleRule {
    int32_t initLevel = 0;
    int32_t maxLevel = 0;
    int32_t levelUpKillCount = 0;
    int32_t levelUpValue = 0;
    int32_t totalEnemyCost = 0;
    int32_t damageBase = 0;
    int32_t damageIntervalSec = 0;
    int32_t damageUpSec = 0;
    int32_t damageUpValue = 0;
    int32_t scoreMagni = 0;
    int32_t storeInitPoint = 0;
    int32_t storeInitPrice = 0;
    int32_t storePriceUpRatio = 0;
    std::vector<Score> scores;
    FIELDS(BattleRule, NoBase, initLevel, maxLevel, levelUpKillCount, levelUpValue, totalEnemyCost, damageBase,
           damageIntervalSec, damageUpSec, damageUpValue, scoreMagni, storeInitPoint, storeInitPrice, storePriceUpRatio,
           scores)
  };

  struct Phase {
    float ratioHP = 0;  // percent; the next three are factors
    float ratioAttack = 0;
    float ratioScale = 0;
    float ratioSpeed = 0;
    bool isOverrideElement = false;
    float elementFire = 0;
    float elementIce = 0;
    float elementWind = 0;
    float elementThunder = 0;
    float elementLight = 0;
    float elementDark = 0;
    FIELDS(Phase, NoBase, ratioHP, ratioAttack, ratioScale, ratioSpeed, isOverrideElement, elementFire, elementIce,
           elementWind, elementThunder, elementLight, elementDark)
  };

  struct StoreSkill {
    int32_t commodityID = 0;
    std::string title;
    std::string detail;
    int32_t skillID = 0;
    int32_t functionParamType = 0;
    int32_t eTargetID = 0;
    float functionParam1 = 0;
    float functionParam2 = 0;
    float functionParam3 = 0;
    FIELDS(StoreSkill, NoBase, commodityID, title, detail, skillID, functionParamType, eTargetID, functionParam1,
           functionParam2, functionParam3)
  };

  struct EnemyLabel {
    int32_t labelID = 0;
    int32_t enemyLoadIndex = 0;  // place in EnemyIDOriginList
    std::string overrideName;    // empty: the enemy's own name
    int32_t cost = 0;
    FIELDS(EnemyLabel, NoBase, labelID, enemyLoadIndex, overrideName, cost)
  };

  struct EnemyPop {
    int32_t phase = 0;  // from 0
    int32_t labelID = 0;
    int32_t popCount = 0;
    FIELDS(EnemyPop, NoBase, phase, labelID, popCount)
  };

  int32_t beginPhase = 0;  // from 1, 0 at the start
  int32_t questID = 0;
  int32_t carvalLayoutPattern = 0;  // layout of the field
  BattleRule battleRule;
  std::vector<Phase> phaseList;
  std::vector<StoreSkill> storeSkillList;
  std::vector<uint32_t> EnemyIDOriginList;  // the server's numbering, each once
  std::vector<EnemyLabel> enemyLabels;
  std::vector<EnemyPop> enemyPops;
  std::vector<int32_t> lineupList;
  DateTime questEndDate;

  int NumberOfPhase() const { return static_cast<int>(phaseList.size()); }
  // The place of a phase that is counted from 1. After the last one, the last one goes on.
  static int PhaseIndex(int phase, int numberOfPhase) { return std::min(std::max(phase - 1, 0), numberOfPhase - 1); }

  FIELDS(Survival, NoBase, beginPhase, questID, carvalLayoutPattern, battleRule, phaseList, storeSkillList,
         EnemyIDOriginList, enemyLabels, enemyPops, lineupList, questEndDate)
};
ENUM_TEXT(Survival::Score::ActionID, Action_NormalAttack, Action_MovingDistance, Action_Avoid, Action_JastAttack,
          Action_StartUp_SupportChip, Action_StartUp_ActiveChip_Ct, Action_StartUp_ActiveChip_NonCt,
          Action_StartUp_SpAttackChip, Action_Num)

// How the battle ended: the phase that was reached, the enemies killed, and the points for actions.
struct SurvivalResult {
  int32_t Phase = 0, Score = 0, ActionPoint = 0;
  FIELDS(SurvivalResult, NoBase, Phase, Score, ActionPoint)
};
}  // namespace Parameter::Quest

namespace SBattleSerializer::SBattle {
// Of the quest that was ordered. Each recovery bonus in force adds to the points with which the store opens.
Ref<Parameter::Quest::Survival> SetupParameter(int opBuffCount, const Tarvex::Common::O::SBattle::SBattleQuest& quest,
                                               const std::vector<Tarvex::Common::O::SBattle::SBattleScore>& scores,
                                               const Tarvex::Common::O::Response::SBattleQuestOrderResponse& response);
}  // namespace SBattleSerializer::SBattle
