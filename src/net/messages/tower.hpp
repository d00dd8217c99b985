#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/item.hpp"
#include "net/messages/quest_field.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

enum class BlockStatus : uint8_t { None, New, NotClear, Cleared, NewRecord };

enum class PanelID : int32_t {
  Panel01,
  Panel02,
  Panel03,
  Panel04,
  Panel05,
  Panel06,
  Panel07,
  Panel08,
  Panel09,
  Panel10,
  Max,
  Invalid = -1
};

enum class PanelEventTypeID : int32_t {
  BonusPanel,
  TeleportPanel,
  LockedTeleportPanel,
  EncountEnemyPanel,
  Max,
  NoEvent = -1
};

enum class BonusPanelTypeID : int32_t {
  AttackUp,
  DefenseUp,
  HPMaxUp,
  CPMaxUp,
  AllPanelOpen,
  HPHalfRecover,
  HPFullRecover,
  CPRecoveryUP,
  AllAttributeUp,
  Max,
  None = -1
};

enum class AddCondition : uint8_t {
  None,
  DecreaseHP,
  NormalAttackInvalid,
  DamageLimit,
  DamageValueOne,
  DamageBombOnly,
  HPHealInvalid,
  DecreaseAttribute,
  ActiveProhibit,
  SupportProhibit,
  AddAbnormalState,
  EnemyEffectiveAbnormal,
  PlayerReduceCP,
  DamageBombEnhancement
};

enum class ReportKind : uint8_t { None, Arrival, NewRecord, LocalRanking };

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

enum class AreaGrade : int32_t { Easy, Normal, Hard, VeryHard, None = 99 };
enum class BlockResultRank : int32_t { Normal, Silver, Gold, NotClear };
enum class TotalResultRank : int32_t { Normal, Silver, Gold };

}  // namespace Tarvex::Common::O::Response

namespace Tarvex::Common::O::Quest {

struct BlockAddCondition {
  AddCondition conditionType{};
  int32_t conditionValue = 0;  // meaning depends on the type
  int32_t conditionRate = 0;   // meaning depends on the type
  FIELDS(BlockAddCondition, NoBase, conditionType, conditionValue, conditionRate)
};

// A block: floors that are climbed in one go. Elements stand in the order fire, ice, wind, thunder, light, dark.
struct BlockSummary {
  int32_t blockId = 0;
  std::string stage;
  std::vector<uint8_t> weaknessAttribute;
  std::vector<uint8_t> attributeResistance;
  std::vector<uint8_t> attackResistance;         // strike, firearm, technic, chip art, chip technic
  std::vector<uint8_t> abnormalStateResistance;  // burn, freeze, shock, mirage, poison, panic
  std::vector<BlockAddCondition> blockConditions;
  std::vector<int64_t> clearTimeThreshold;  // gold, silver, in milliseconds
  uint32_t consumeOpValue = 0;              // drive points
  uint32_t maxFloor = 0;                    // last floor, counted over the whole tower
  int64_t clearMilliSeconds = 0;
  BlockStatus blockStatus{};
  int32_t attributeResistRate = 0;  // percent of damage that gets through
  int32_t attackResistRate = 0;     // percent of damage that gets through
  float enemyHpCoefficient = 0;
  std::vector<uint8_t> weaknessWeapon;  // by weapon type
  int32_t weaknessWeaponRate = 0;       // extra damage in percent
  std::vector<QuestResultItem> rewardItemList;
  std::vector<Item::CharaItemCommon> pickupItemList;
  FIELDS(BlockSummary, NoBase, blockId, stage, weaknessAttribute, attributeResistance, attackResistance,
         abnormalStateResistance, blockConditions, clearTimeThreshold, consumeOpValue, maxFloor, clearMilliSeconds,
         blockStatus, attributeResistRate, attackResistRate, enemyHpCoefficient, weaknessWeapon, weaknessWeaponRate,
         rewardItemList, pickupItemList)
};

struct BlockSummaryGeneral {
  int32_t blockId = 0;
  int32_t charaNum = 0;  // height of the block's bar, out of 100
  FIELDS(BlockSummaryGeneral, NoBase, blockId, charaNum)
};

struct TowerQuestEnemyPartySummary {
  int32_t enemyPartyID = 0;
  uint8_t isBgm = 0;   // 1: a boss battle
  uint8_t isKey = 0;   // 1: defeating it earns a floor key
  int32_t hpConv = 0;  // boss HP, 0 or less: none given
  FIELDS(TowerQuestEnemyPartySummary, NoBase, enemyPartyID, isBgm, isKey, hpConv)
};

struct TowerQuestEnemyParty {
  int32_t enemyPartyID = 0;
  std::vector<Enemy> enemys;
  FIELDS(TowerQuestEnemyParty, NoBase, enemyPartyID, enemys)
};

struct TowerQuestPanel {
  PanelID panelID{};
  PanelEventTypeID panelEventTypeID{};
  BonusPanelTypeID bonusPanelTypeID{};
  int32_t encountEnemyPartyID = 0;
  FIELDS(TowerQuestPanel, NoBase, panelID, panelEventTypeID, bonusPanelTypeID, encountEnemyPartyID)
};

struct TowerQuestFloor {
  int32_t floorNo = 0;
  int32_t needKeyNum = 0;
  std::vector<TowerQuestPanel> floorPanel;
  std::vector<TowerQuestEnemyPartySummary> enemyPartySummarys;
  std::vector<TowerQuestEnemyParty> enemyPartys;
  int32_t enemyLevel = 0;
  FIELDS(TowerQuestFloor, NoBase, floorNo, needKeyNum, floorPanel, enemyPartySummarys, enemyPartys, enemyLevel)
};

// What a friend achieved in the tower.
struct FriendReport {
  ReportKind reportKind{};
  std::optional<std::string> friendName;  // absent: nothing to report
  int32_t value = 0;                      // the figure reported with the name
  FIELDS(FriendReport, NoBase, reportKind, friendName, value)
};

struct TowerQuestResultInfo {
  Response::BlockResultRank resultRank{};
  uint32_t addExp = 0;
  int64_t addCorran = 0;
  FIELDS(TowerQuestResultInfo, NoBase, resultRank, addExp, addCorran)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct TowerRankingCharaInfo {
  int32_t charaNo = 0;
  int32_t userNo = 0;
  std::string playerIdName;
  std::string charaName;
  uint8_t job = 0;  // class, the server's numbering
  int32_t jobLevel = 0;
  int64_t totalClearTime = 0;  // milliseconds
  int64_t eternalJewel = 0;
  int32_t rank = 0;
  FIELDS(TowerRankingCharaInfo, NoBase, charaNo, userNo, playerIdName, charaName, job, jobLevel, totalClearTime,
         eternalJewel, rank)
};

// What the ranks from startRank to endRank receive.
struct TowerRankingReward {
  int32_t startRank = 0;
  int32_t endRank = 0;
  Poly<Item::CharaItemCommon> itemCommon;
  int32_t itemNum = 0;
  FIELDS(TowerRankingReward, NoBase, startRank, endRank, itemCommon, itemNum)
};

struct GetTowerQuestInfoResponse : Response {
  uint32_t requiredToMaxExtraDrive = 0;  // seconds until the extra drive is full
  int32_t maxFloor = 0;
  int64_t eternalJewel = 0;
  std::string bonusUrl;
  bool isTowerEventEnable = false;
  std::vector<int32_t> minFloorByRank;  // first floor above each grade
  std::vector<Quest::BlockSummary> blockList;
  int64_t towerEventID = 0;
  bool isRankingEvent = false;
  std::string bonusBannerUrl;
  bool hasReceivedTowerQuest = false;  // an order is still open
  uint32_t requiredToMaxDrive = 0;     // seconds until the drive is full
  uint32_t acceptBoxNum = 0;           // new entries in the accept box
  std::vector<Quest::BlockSummaryGeneral> blockGeneralList;
  std::vector<int32_t> friendIconBlockId;  // blocks on which a friend is
  Ref<Quest::FriendReport> friendReport;
  AreaGrade rankingGrade{};
  int32_t currentRank = 0;              // below 1: not ranked
  std::vector<int32_t> minBlockByRank;  // first block above each grade
  TowerEventStatus towerEventStatus{};
  int64_t totalClearTime = 0;  // milliseconds
  int32_t dropNumUp = 0;
  uint32_t dropRateUp = 0;
  FIELDS(GetTowerQuestInfoResponse, Response, requiredToMaxExtraDrive, maxFloor, eternalJewel, bonusUrl,
         isTowerEventEnable, minFloorByRank, blockList, towerEventID, isRankingEvent, bonusBannerUrl,
         hasReceivedTowerQuest, requiredToMaxDrive, acceptBoxNum, blockGeneralList, friendIconBlockId, friendReport,
         rankingGrade, currentRank, minBlockByRank, towerEventStatus, totalClearTime, dropNumUp, dropRateUp)
};

struct GetTowerQuestRankingInfoResponse : Response {
  int32_t towerId = 0;
  int64_t totalClearTime = 0;  // milliseconds
  int64_t eternalJewel = 0;
  AreaGrade rankingGrade{};
  int32_t currentRank = 0;  // below 1: not ranked
  std::vector<TowerRankingCharaInfo> rankingCharaInfoList;
  std::vector<TowerRankingReward> rankingRewardList;
  TowerEventStatus towerEventStatus{};
  int32_t maxFloorByRank = 0;
  FIELDS(GetTowerQuestRankingInfoResponse, Response, towerId, totalClearTime, eternalJewel, rankingGrade, currentRank,
         rankingCharaInfoList, rankingRewardList, towerEventStatus, maxFloorByRank)
};

struct ReceiveTowerRankingRewardResponse : Response {
  int32_t towerId = 0;
  int64_t eternalJewel = 0;
  AreaGrade rankingGrade{};
  int32_t currentRank = 0;
  std::vector<TowerRankingReward> rankingRewardList;
  TowerEventStatus towerEventStatus{};
  FIELDS(ReceiveTowerRankingRewardResponse, Response, towerId, eternalJewel, rankingGrade, currentRank,
         rankingRewardList, towerEventStatus)
};

struct ReceivePanelOrderResponse : Response {
  std::vector<Quest::TowerQuestFloor> floorList;
  std::vector<Character::BuffParameter> buff;  // timed buffs now in force
  Quest::BonusPanelTypeID friendBonusPanelTypeID{};
  std::vector<std::string> bonusFriendsName;  // friends behind the friend bonus
  DateTime questEndDate;
  FIELDS(ReceivePanelOrderResponse, Response, floorList, buff, friendBonusPanelTypeID, bonusFriendsName, questEndDate)
};

struct CancelTowerQuestOrderResponse : Response {
  Ref<Quest::TowerQuestResultInfo> towerQuestResultInfo;
  FIELDS(CancelTowerQuestOrderResponse, Response, towerQuestResultInfo)
};

struct GradeClearBonusInfo {
  AreaGrade areaGrade{};
  std::vector<Quest::QuestResultItem> bonusItems;
  int32_t addEternalJewel = 0;
  FIELDS(GradeClearBonusInfo, NoBase, areaGrade, bonusItems, addEternalJewel)
};

struct TotalClearBonusInfo {
  TotalResultRank resultRank{};
  std::vector<Quest::QuestResultItem> bonusItems;
  int64_t clearMilliSeconds = 0;
  FIELDS(TotalClearBonusInfo, NoBase, resultRank, bonusItems, clearMilliSeconds)
};

struct CompleteClearBonusInfo {
  BlockResultRank blockResultRank{};
  std::vector<Quest::QuestResultItem> bonusItems;
  int32_t addEternalJewel = 0;
  FIELDS(CompleteClearBonusInfo, NoBase, blockResultRank, bonusItems, addEternalJewel)
};

struct TowerQuestResultResponse : Response {
  Ref<Quest::TowerQuestResultInfo> questResultInfo;
  int64_t corran = 0;
  LevelUp levelUp{};
  std::vector<Character::CharaParameter> charaParameter;
  uint16_t drive = 0;
  uint16_t maxdrive = 0;
  uint16_t healedDriveValue = 0;
  std::vector<Quest::QuestResultItem> resultItems;
  int32_t goodJogFunPoint = 0;      // fun points gained
  uint8_t acceptBox = 0;            // non-zero: items went to the accept box
  uint16_t gearmaidDriveValue = 0;  // drive points restored by an ability
  std::vector<GearmaidQuestResult> gearmaidQuestResultList;
  int32_t gearmaidGaugeUpValue = 0;  // above 0: the gauge rose by a limited effect
  int32_t addEternalJewel = 0;
  Ref<GradeClearBonusInfo> gradeClearBonus;          // present when a grade was completed
  std::vector<TotalClearBonusInfo> totalClearBonus;  // one per time rank, when the whole tower is cleared
  uint8_t clearBonusAcceptBox = 0;                   // 1: the bonus went to the accept box
  uint8_t isTowerDropRateUp = 0;
  Ref<CompleteClearBonusInfo> completeClearBonus;  // present when every block was cleared in gold time
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  Ref<Quest::RematchInfo> rematchInfo;
  FIELDS(TowerQuestResultResponse, Response, questResultInfo, corran, levelUp, charaParameter, drive, maxdrive,
         healedDriveValue, resultItems, goodJogFunPoint, acceptBox, gearmaidDriveValue, gearmaidQuestResultList,
         gearmaidGaugeUpValue, addEternalJewel, gradeClearBonus, totalClearBonus, clearBonusAcceptBox,
         isTowerDropRateUp, completeClearBonus, dailyOrderState, rematchInfo)
};

}  // namespace Tarvex::Common::O::Response
