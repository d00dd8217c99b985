#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "net/messages/quest_rank.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

enum class AreaCategory : uint8_t { None, Vessa, Maint, Raid, Daily, ClassLimitation, Story, Gearmaid, Tutorial };
enum class AreaStatus : uint8_t { None, New, NotClear, Cleared, Prologue, OneTimeClearedReset };
enum class AreaAttributeOpenPattern : uint8_t { NoOpen, OpenAlways, OpenByQuestPlayed };

enum class PeriodBonusType : uint8_t {
  None,
  ExpBoost,
  CorranBoost,
  DropBoost,
  IncidentBossBoost,
  IncidentDropBoost,
  DriveValueReduct
};

enum class QuestStatus : uint8_t { None, New, NotClear, Cleared, Prologue };
enum class EffectiveAttr : uint8_t { Unnable, Enable };
enum class Secrecy : uint8_t { Off, On };

struct BonusItems {
  int32_t resultBonusNo = 0;
  uint64_t bonusItemMasterNo = 0;
  bool isAcquired = false;
  uint32_t bonusItemMedalNum = 0;  // area medals at which the bonus is given
  std::string icon;
  uint8_t rarity = 0;
  Poly<Item::CharaItemCommon> itemCommon;
  FIELDS(BonusItems, NoBase, resultBonusNo, bonusItemMasterNo, isAcquired, bonusItemMedalNum, icon, rarity, itemCommon)
};

struct AreaClearState {
  virtual ~AreaClearState() = default;
  std::vector<BonusItems> bonusItems;
  uint32_t incidentBossEnemyId = 0;
  FIELDS(AreaClearState, NoBase, bonusItems, incidentBossEnemyId)
};

struct VessaAreaClearState : AreaClearState {
  uint32_t areaMedalTotal = 0;        // medals earned
  uint32_t areaCompleteMedalNum = 0;  // medals of a completed area
  FIELDS(VessaAreaClearState, AreaClearState, areaMedalTotal, areaCompleteMedalNum)
};

struct DairyAreaClearState : AreaClearState {
  FIELDS(DairyAreaClearState, AreaClearState)
};

struct AddOPConsumption {
  int32_t useTrigger = 0;        // triggers spent
  int32_t addOPConsumption = 0;  // drive points on top of the quest's cost
  FIELDS(AddOPConsumption, NoBase, useTrigger, addOPConsumption)
};

struct RewardItemSummary {
  int64_t MasterNo = 0;
  uint32_t SubjugationPointThreathold = 0;  // raid points needed
  uint32_t Probability = 0;
  int32_t GiveNumber = 0;
  int64_t Param0 = 0, Param1 = 0;
  std::string Icon;  // number as decimal text
  uint8_t IsDropRateUp = 0;
  uint8_t IsInflationDrop = 0;
  uint8_t IsAppendDrop = 0;
  FIELDS(RewardItemSummary, NoBase, MasterNo, SubjugationPointThreathold, Probability, GiveNumber, Param0, Param1, Icon,
         IsDropRateUp, IsInflationDrop, IsAppendDrop)
};

struct RaidBossSummary {
  uint32_t EncountCharaNo = 0;  // discoverer, 0 for nobody
  std::string EncountCharaName;
  DateTime EncountDateTime;
  int32_t ElapsedTime = 0;               // seconds since the discovery, as of the reply
  int32_t ClearTimeThresholdS = 0;       // seconds after the discovery
  int32_t ClearTimeThresholdSBonus = 0;  // factor when a battle ends within it
  int32_t ClearTimeThresholdA = 0;
  int32_t ClearTimeThresholdABonus = 0;
  int32_t ClearTimeThresholdB = 0;
  int32_t ClearTimeThresholdBBonus = 0;
  int32_t PlayerAttackNum = 0;
  int64_t RaidBossMaxHp = 0;
  int64_t RaidBossCurrentHp = 0;  // -1: untouched
  int32_t EnemyId = 0;
  int32_t EnemyLevel = 0;
  int32_t EnemyTriggerNum = 0;
  uint32_t SubjugationPoint = 0;
  int64_t DamageToRaidBoss = 0;
  uint32_t ReliefRequestMax = 0;
  int32_t ReceivedCount = 0;  // times this raid was ordered before
  std::vector<RewardItemSummary> inflationRewardItems;
  std::vector<RewardItemSummary> rareRewardItems;
  std::vector<RewardItemSummary> otherRewardItems;
  std::vector<AddOPConsumption> addOPConsumptions;  // extra drive cost by triggers spent
  FIELDS(RaidBossSummary, NoBase, EncountCharaNo, EncountCharaName, EncountDateTime, ElapsedTime, ClearTimeThresholdS,
         ClearTimeThresholdSBonus, ClearTimeThresholdA, ClearTimeThresholdABonus, ClearTimeThresholdB,
         ClearTimeThresholdBBonus, PlayerAttackNum, RaidBossMaxHp, RaidBossCurrentHp, EnemyId, EnemyLevel,
         EnemyTriggerNum, SubjugationPoint, DamageToRaidBoss, ReliefRequestMax, ReceivedCount, inflationRewardItems,
         rareRewardItems, otherRewardItems, addOPConsumptions)
};

struct CharaDamageToRaidBoss {
  std::string charaName;
  int64_t damageToRaidBoss = 0;
  FIELDS(CharaDamageToRaidBoss, NoBase, charaName, damageToRaidBoss)
};

struct QuestSummary {
  uint32_t questNo = 0;
  uint32_t areaNo = 0;
  std::string stage;  // names the field map
  QuestStatus questStatus{};
  uint32_t consumeDriveValue = 0;
  uint8_t caution = 0;  // non-zero: warn on the button
  uint32_t possibleToReceiveLevel = 0;
  uint32_t questMedalTotal = 0;        // medals earned
  uint32_t questCompleteMedalNum = 0;  // medals of a completed quest
  ResultRank highestResultRank{};
  uint32_t normalButtleEnemyLevel = 0;
  uint32_t bossButtleenemyLevel = 0;
  int32_t subjugationTargetEnemyId = 0;
  Secrecy subjugationTargetSecrecy{};  // the target stays hidden
  EffectiveAttr effectiveAttrFire{};
  EffectiveAttr effectiveAttrIce{};
  EffectiveAttr effectiveAttrThunder{};
  EffectiveAttr effectiveAttrWind{};
  EffectiveAttr effectiveAttrLight{};
  EffectiveAttr effectiveAttrDark{};
  Secrecy effectiveAttrSecrecy{};  // the effective elements stay hidden
  Ref<RaidBossSummary> raidBossSummary;
  std::vector<uint8_t> questResultRankThreshold;  // medals for ranks C, B, A, S
  int32_t classlimit = 0;                         // 0 to 7 restrict to that class, 247 to 254 name another
  int64_t pickUpItemMasterNo = 0;
  std::string pickUpItemIcon;
  uint8_t pickUpItemRarity = 0;
  Poly<Item::CharaItemCommon> pickUpItemCommon;
  int32_t battleClearOptionType = 0;       // 1 one target, 2 also: the others respawn
  int32_t battleClearOptionParameter = 0;  // enemy that the option speaks of
  uint8_t isStoryEventOnly = 0;            // non-zero: no quest information is shown
  uint32_t startEpochTime = 0;             // non-zero while the quest is out of its time
  uint8_t canReceived = 0;
  std::vector<uint32_t> eventBattleCharaList;
  std::vector<CharaDamageToRaidBoss> charaDamageToRaidBoss;
  FIELDS(QuestSummary, NoBase, questNo, areaNo, stage, questStatus, consumeDriveValue, caution, possibleToReceiveLevel,
         questMedalTotal, questCompleteMedalNum, highestResultRank, normalButtleEnemyLevel, bossButtleenemyLevel,
         subjugationTargetEnemyId, subjugationTargetSecrecy, effectiveAttrFire, effectiveAttrIce, effectiveAttrThunder,
         effectiveAttrWind, effectiveAttrLight, effectiveAttrDark, effectiveAttrSecrecy, raidBossSummary,
         questResultRankThreshold, classlimit, pickUpItemMasterNo, pickUpItemIcon, pickUpItemRarity, pickUpItemCommon,
         battleClearOptionType, battleClearOptionParameter, isStoryEventOnly, startEpochTime, canReceived,
         eventBattleCharaList, charaDamageToRaidBoss)
};

struct AreaSummary {
  int32_t areaNo = 0;
  AreaCategory category{};
  AreaStatus areaStatus{};
  uint8_t areaAttribute = 0;
  int32_t difficulty = 0;  // in some categories the kind of area
  int32_t questNum = 0;
  AreaAttributeOpenPattern areaAttributeOpen{};
  PeriodBonusType periodBonusType{};
  float periodBonusApplyValue = 0;
  int32_t periodBonusTerm = 0;  // hours, counted from the reply
  Poly<AreaClearState> areaClearState;
  std::vector<QuestSummary> questList;
  DateTime endEncountTime;
  int32_t releaseQuestNo = 0;
  bool isReleaseQuestNoCleared = false;  // the quest that opens this area is cleared
  int32_t gearmaidStoryNo = 0;           // side story that the area belongs to
  int64_t eventNo = 0;
  int32_t lockedQuestNum = 0;
  DateTime lastAreaProgressUpdateDate;
  uint8_t specialQuestAreaDistType = 0;  // 2: an area that can be used up
  uint8_t oneTimeQuestUpdateType = 0;    // 0 playable once, 1 once a day, 2 once a week
  FIELDS(AreaSummary, NoBase, areaNo, category, areaStatus, areaAttribute, difficulty, questNum, areaAttributeOpen,
         periodBonusType, periodBonusApplyValue, periodBonusTerm, areaClearState, questList, endEncountTime,
         releaseQuestNo, isReleaseQuestNoCleared, gearmaidStoryNo, eventNo, lockedQuestNum, lastAreaProgressUpdateDate,
         specialQuestAreaDistType, oneTimeQuestUpdateType)
};

struct QuestCounterInfo {
  bool hasReceivedVessaQuest = false;  // an order is still open and gets cancelled first
  std::vector<AreaSummary> areaList;

  // For servers and their tools: the highest quest of the category's highest area that has quests. Of equal numbers the
  // later entry counts.
  const QuestSummary* getLastQuestOrNull(AreaCategory category) const;

  FIELDS(QuestCounterInfo, NoBase, hasReceivedVessaQuest, areaList)
};

struct UrgentQuestCounterInfo {
  bool hasReceivedUrgentQuest = false;  // an order is still open and gets cancelled first
  bool hasUnreceivedUrgentQuestBonus = false;
  Ref<AreaSummary> urgentAreaSummary;
  Ref<AreaSummary> reliefUrgentAreaSummary;  // merged into the urgent area when both have one number
  std::vector<Item::CharaItemCommon> raidCharaItemCommon;
  int32_t raidTriggerCount = 0;  // SP triggers
  int32_t AbsoluteraidTriggerCount = 0;
  int32_t HyperTriggerCount = 0;  // UW triggers
  FIELDS(UrgentQuestCounterInfo, NoBase, hasReceivedUrgentQuest, hasUnreceivedUrgentQuestBonus, urgentAreaSummary,
         reliefUrgentAreaSummary, raidCharaItemCommon, raidTriggerCount, AbsoluteraidTriggerCount, HyperTriggerCount)
};

struct QuestCompleteInfo {
  std::vector<uint8_t> clearStates;  // 0 main story, 1 to 3 the episodes

  bool isCleared(std::size_t story) const { return story < clearStates.size() && clearStates[story] != 0; }

  FIELDS(QuestCompleteInfo, NoBase, clearStates)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct GetQuestListResponse : Response {
  Ref<Quest::QuestCounterInfo> questCounterInfo;
  Ref<Quest::UrgentQuestCounterInfo> urgentQuestCounterInfo;
  int64_t storyCompleteFlag = 0;     // bits, one per story
  uint8_t isOpenedPlumkinQuest = 0;  // non-zero: open
  Ref<Quest::QuestCompleteInfo> questCompleteInfo;
  DateTime serverTimeNow;
  FIELDS(GetQuestListResponse, Response, questCounterInfo, urgentQuestCounterInfo, storyCompleteFlag,
         isOpenedPlumkinQuest, questCompleteInfo, serverTimeNow)
};

struct ReleaseUrgentQuestAreaResponse : Response {
  int32_t result = 0;
  bool encountUrgentQuest = false;
  bool encountReliefUrgentQuest = false;
  FIELDS(ReleaseUrgentQuestAreaResponse, Response, result, encountUrgentQuest, encountReliefUrgentQuest)
};

struct GetAbsoluteAttributeQuestResponse : Response {
  int32_t Code = 0;
  std::string Message;
  FIELDS(GetAbsoluteAttributeQuestResponse, Response, Code, Message)
};

}  // namespace Tarvex::Common::O::Response
