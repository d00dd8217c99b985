#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/achievement.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/item.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::SBattle {

struct SBattleEnemy {
  int32_t enemyId = 0;       // the server's numbering
  std::string overrideName;  // empty: the enemy's own name
  int32_t popCount = 0;
  int32_t cost = 0;  // counts against the rule's total
  FIELDS(SBattleEnemy, NoBase, enemyId, overrideName, popCount, cost)
};

struct SBattlePhase {
  int32_t phase = 0;  // not used, the position counts
  std::vector<SBattleEnemy> enemyList;
  int32_t ratioHP = 0;
  int32_t ratioAttack = 0;         // percent
  int32_t ratioScale = 0;          // percent
  int32_t ratioSpeed = 0;          // percent
  bool isOverrideElement = false;  // the six resistances that follow replace the enemies' own
  float elementFire = 0;
  float elementIce = 0;
  float elementWind = 0;
  float elementThunder = 0;
  float elementLight = 0;
  float elementDark = 0;
  FIELDS(SBattlePhase, NoBase, phase, enemyList, ratioHP, ratioAttack, ratioScale, ratioSpeed, isOverrideElement,
         elementFire, elementIce, elementWind, elementThunder, elementLight, elementDark)
};

struct SBattleRule {
  int32_t initLevel = 0;
  int32_t maxLevel = 0;
  int32_t levelUpKillCount = 0;
  int32_t levelUpValue = 0;       // levels added per step
  int32_t totalEnemyCost = 0;     // most enemy cost on the field at once
  int32_t damageBase = 0;         // damage of the regular shock wave
  int32_t damageIntervalSec = 0;  // between two shock waves
  int32_t damageUpSec = 0;        // between two increases of its damage
  int32_t damageUpValue = 0;
  int32_t scoreMagni = 0;  // percent
  int32_t storeInitPoint = 0;
  int32_t storeInitPrice = 0;
  int32_t storePriceUpRatio = 0;
  FIELDS(SBattleRule, NoBase, initLevel, maxLevel, levelUpKillCount, levelUpValue, totalEnemyCost, damageBase,
         damageIntervalSec, damageUpSec, damageUpValue, scoreMagni, storeInitPoint, storeInitPrice, storePriceUpRatio)
};

}  // namespace Tarvex::Common::O::SBattle

namespace Tarvex::Common::O::Item {

// A reward that is pointed out.
struct PickupItemCommon {
  Poly<CharaItemCommon> charaItemCommon;
  int32_t ctrlMask = 0;

  bool isRare() const { return ctrlMask & 1; }
  bool isOther() const { return ctrlMask & 2; }
  bool isDropUp() const { return ctrlMask & 4; }
  bool isRareEnemy() const { return ctrlMask & 8; }

  FIELDS(PickupItemCommon, NoBase, charaItemCommon, ctrlMask)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::SBattle {

struct SBattleQuest {
  int32_t questId = 0;
  std::string questTitle;
  int32_t recommendLv = 0;
  std::string stage;
  int32_t consumeOpValue = 0;  // extra drive points
  Ref<SBattleRule> rule;
  int32_t enemyPop = 0;                    // layout of the field
  std::vector<uint8_t> weaknessAttribute;  // 1 weak: fire, ice, thunder, wind, light, dark
  bool isFreeOnce = false;                 // the next start costs nothing
  std::vector<SBattleEnemy> enemyList;
  std::vector<Item::PickupItemCommon> rewardList;
  FIELDS(SBattleQuest, NoBase, questId, questTitle, recommendLv, stage, consumeOpValue, rule, enemyPop,
         weaknessAttribute, isFreeOnce, enemyList, rewardList)
};

// How one kind of action earns support points.
struct SBattleScore {
  enum class eActionId : int32_t {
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

  int32_t actionId = 0;
  int32_t border = 0;  // amount of the action for one award
  int32_t value = 0;   // points per award
  FIELDS(SBattleScore, NoBase, actionId, border, value)
};

// A skill sold between the phases.
struct SBattleStoreSkill {
  enum class eTargetID : int32_t {
    Min,
    Dummy = 0,
    Action,
    Player,
    Terget,
    AllEnemy,
    PlayerCircumference,
    AllChip,
    Random1,
    Random2,
    Max,
    SBattleScore = 9,
    SBattleMax
  };
  enum class eFunctionParamTypeID : int32_t {
    Min,
    Dummy = 0,
    Fire,
    Ice,
    Thunder,
    Wind,
    Light,
    Dark,
    HP,
    CP,
    Attack,
    Defence = 13,
    WeakPointElement = 81,
    Active = 85,
    Support,
    AllElement,
    Enemy = 162,
    Max,
    SBattleEndTiming = 996,
    SBattleEnemy,
    SBattlePlayer,
    SBattleScore,
    SBattleMax
  };
  enum class eSkillID : int32_t {
    Skill_None,
    Skill_Attack,
    Skill_Weapon,
    Skill_Defence,
    Skill_RecoverBoost,
    Skill_IncreaseHP,
    Skill_RecoverHP,
    Skill_ElementUP,
    Skill_AddDamage,
    Skill_CurseHP,
    Skill_Invincible,
    Skill_ReduceCost,
    Skill_ScoreBoost,
    Skill_Num
  };

  int32_t commodityId = 0;
  std::string title;
  std::string detail;
  eSkillID skillId{};
  eFunctionParamTypeID functionParamTypeId{};
  eTargetID targetId{};
  int32_t value1 = 0;  // percent, points or seconds, by skill
  int32_t value2 = 0;  // strength of the timed skills
  int32_t value3 = 0;
  FIELDS(SBattleStoreSkill, NoBase, commodityId, title, detail, skillId, functionParamTypeId, targetId, value1, value2,
         value3)
};

struct SBattleRank {
  int32_t charaNo = 0;
  std::string charaName;
  int64_t score = 0;
  int64_t rank = 0;
  FIELDS(SBattleRank, NoBase, charaNo, charaName, score, rank)
};

}  // namespace Tarvex::Common::O::SBattle

namespace Tarvex::Common::O::Response {

// What the ranks from startRank to endRank receive.
struct SBattleRankingReward {
  int32_t startRank = 0;
  int32_t endRank = 0;
  Poly<Item::CharaItemCommon> itemCommon;
  int32_t itemNum = 0;
  FIELDS(SBattleRankingReward, NoBase, startRank, endRank, itemCommon, itemNum)
};

struct SBattleQuestListResponse : Response {
  SBattleEventStatus eventStatus{};
  std::vector<SBattle::SBattleQuest> questList;  // easy, normal, hard
  std::vector<SBattle::SBattleScore> scoreList;  // by action
  int32_t dropNumUp = 0;
  int32_t dropRateUp = 0;
  uint8_t isRankingEnable = 0;  // 1: shown
  FIELDS(SBattleQuestListResponse, Response, eventStatus, questList, scoreList, dropNumUp, dropRateUp, isRankingEnable)
};

struct SBattleQuestEventInfoResponse : Response {
  SBattleEventStatus eventState{};
  std::string eventName;
  DateTime endDate;
  uint32_t totalScore = 0;
  int32_t maxExtraDrive = 0;
  uint32_t requiredToMaxExtraDrive = 0;  // seconds until the extra drive is full
  std::vector<Bunner> campaignBanners;
  Ref<Bunner> informationBanner;
  std::vector<AchievementItem> achievementItems;
  std::vector<AchievementItem> achievementScoreItems;
  std::vector<DailyAchievementItem> dailyAchievementItems;
  int32_t operationScoreCategoryId = 0;
  Ref<Bunner> ssRankingBanner;
  int64_t ssRank = 0;  // rank by total score, below 1: none
  bool ssRankFlag = false;
  bool openSsRankingFlag = false;
  uint32_t playNumEasy = 0;     // 0: marked as new
  uint32_t playNumNormal = 0;   // 0: marked as new
  uint32_t playNumHard = 0;     // 0: marked as new
  uint8_t isRankingEnable = 0;  // 1: enabled
  int64_t maxScoreRanking = 0;  // rank by best score, below 1: none
  int64_t maxScore = 0;
  FIELDS(SBattleQuestEventInfoResponse, Response, eventState, eventName, endDate, totalScore, maxExtraDrive,
         requiredToMaxExtraDrive, campaignBanners, informationBanner, achievementItems, achievementScoreItems,
         dailyAchievementItems, operationScoreCategoryId, ssRankingBanner, ssRank, ssRankFlag, openSsRankingFlag,
         playNumEasy, playNumNormal, playNumHard, isRankingEnable, maxScoreRanking, maxScore)
};

struct SBattleQuestOrderResponse : Response {
  std::vector<SBattle::SBattlePhase> phaseList;
  std::vector<int32_t> lineupList;  // groups of three skills, one per visit
  std::vector<SBattle::SBattleStoreSkill> storeSkillList;
  DateTime questEndDate;
  FIELDS(SBattleQuestOrderResponse, Response, phaseList, lineupList, storeSkillList, questEndDate)
};

struct SBattleQuestRankingListResponse : Response {
  std::vector<SBattle::SBattleRank> rankList;
  bool isRankTail = false;  // no more rows
  FIELDS(SBattleQuestRankingListResponse, Response, rankList, isRankTail)
};

struct SBattleQuestResultResponse : Response {
  int32_t addExp = 0;
  int32_t addCorran = 0;
  uint32_t totalScore = 0;
  int64_t corran = 0;
  LevelUp levelUp{};
  std::vector<Character::CharaParameter> charaParameter;
  uint16_t drive = 0;
  uint16_t maxdrive = 0;
  uint16_t healedDriveValue = 0;
  std::vector<Quest::QuestResultItem> resultItems;
  uint8_t phaseMultiple = 0;    // phase-drop items per phase
  int32_t goodJogFunPoint = 0;  // fun points gained
  uint8_t acceptBox = 0;        // non-zero: items went to the accept box
  uint8_t isDropRateUp = 0;
  uint8_t isEncountRare = 0;
  uint16_t gearmaidDriveValue = 0;
  std::vector<GearmaidQuestResult> gearmaidQuestResultList;
  int32_t gearmaidGaugeUpValue = 0;  // above 0: the gauge rose by a limited effect
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  Ref<Quest::RematchInfo> rematchInfo;
  int32_t appendDropInterval = 0;  // phases between two groups
  int32_t appendDropNum = 0;       // additional items per group
  FIELDS(SBattleQuestResultResponse, Response, addExp, addCorran, totalScore, corran, levelUp, charaParameter, drive,
         maxdrive, healedDriveValue, resultItems, phaseMultiple, goodJogFunPoint, acceptBox, isDropRateUp,
         isEncountRare, gearmaidDriveValue, gearmaidQuestResultList, gearmaidGaugeUpValue, dailyOrderState, rematchInfo,
         appendDropInterval, appendDropNum)
};

// Also answers saving a character's named palettes.
struct ReceiveSBattleRankingRewardResponse : Response {
  int32_t areaId = 0;
  int32_t currentRank = 0;
  std::vector<SBattleRankingReward> rankingRewardList;
  int32_t currentMaxScoreRank = 0;
  std::vector<SBattleRankingReward> maxScoreRewardList;
  FIELDS(ReceiveSBattleRankingRewardResponse, Response, areaId, currentRank, rankingRewardList, currentMaxScoreRank,
         maxScoreRewardList)
};

}  // namespace Tarvex::Common::O::Response
