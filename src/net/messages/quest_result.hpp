#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/character_detail.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/item.hpp"
#include "net/messages/pop.hpp"
#include "net/messages/quest_rank.hpp"
#include "net/messages/raid.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

enum class MedalBonusReceipt : int32_t { None, Receipt };

// What decides whether the same quest can start again at once.
struct RematchInfo {
  uint32_t requiredToMaxDrive = 0;       // seconds until the drive is full
  uint32_t requiredToMaxExtraDrive = 0;  // seconds until the extra drive is full
  int32_t extraDrive = 0;                // extra drive points now
  std::vector<Pop::PopInfo> pops;        // unread notices rule out a rematch
  int32_t acceptBoxNum = 0;              // all entries; 301 and more rule out a rematch
  bool isLoginBonus = false;             // a login bonus waits, which rules out a rematch
  int32_t towerConsumeExtraDrive = 0;    // cost of the chosen tower block
  uint8_t towerBlockClearStatus = 0;     // a BlockStatus value
  FIELDS(RematchInfo, NoBase, requiredToMaxDrive, requiredToMaxExtraDrive, extraDrive, pops, acceptBoxNum, isLoginBonus,
         towerConsumeExtraDrive, towerBlockClearStatus)
};

struct QuestResultInfo {
  ResultRank resultRank{};
  uint32_t addExp1 = 0;    // general amount
  int64_t addCorran1 = 0;  // general amount
  uint32_t addExp2 = 0;    // amount by ratio
  int64_t addCorran2 = 0;  // amount by ratio
  uint32_t areaMedalTotal = 0;
  uint32_t areaMedalMax = 0;
  MedalBonusReceipt receiptMedalBonus{};
  uint32_t nextAreaOpened = 0;   // area opened by this clear, 0 for none
  uint32_t nextQuestOpened = 0;  // quest opened by this clear, 0 for none
  FIELDS(QuestResultInfo, NoBase, resultRank, addExp1, addCorran1, addExp2, addCorran2, areaMedalTotal, areaMedalMax,
         receiptMedalBonus, nextAreaOpened, nextQuestOpened)
};

struct UrgentQuestResultInfo {
  ResultRank resultRank{};
  uint32_t addExp1 = 0;               // general amount
  int64_t addCorran1 = 0;             // general amount
  uint32_t addExp2 = 0;               // amount by ratio
  int64_t addCorran2 = 0;             // amount by ratio
  int32_t subjugationPoint = 0;       // raid points of this battle
  int32_t totalSubjugationPoint = 0;  // raid points after it
  bool isDownRaidBoss = false;        // the boss was defeated
  FIELDS(UrgentQuestResultInfo, NoBase, resultRank, addExp1, addCorran1, addExp2, addCorran2, subjugationPoint,
         totalSubjugationPoint, isDownRaidBoss)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

enum class LevelUp : uint8_t { None, LevelUp };

// How a Gearmaid's friendship and story gauge grew in a quest.
struct GearmaidQuestResult {
  int32_t gearmaidID = 0;
  int64_t masterNoBeforeEvolution = 0;
  std::string iconBeforeEvolution;  // number as decimal text
  int32_t friendshipLevelBefore = 0;
  int32_t friendshipLevelAfter = 0;
  int32_t questReleaseLevelBefore = 0;
  int32_t questReleaseLevelAfter = 0;
  int32_t questReleaseExp = 0;     // gauge before the gain
  int32_t questReleaseMaxExp = 0;  // gauge maximum
  int32_t addExp = 0;              // gauge gain
  int64_t presentMasterNo = 0;
  int32_t presentNum = 0;
  uint8_t isQuestStarted = 0;
  int32_t nextQuestReleaseMaxExp = 0;  // gauge maximum once it has filled
  int32_t releaseStoryNo = 0;          // side story released now, 0 for none
  uint8_t isGrindFriendshipMax = 0;    // 1 at friendship level 5: the bond is complete
  bool isForceRelease = false;         // released without a side story
  FIELDS(GearmaidQuestResult, NoBase, gearmaidID, masterNoBeforeEvolution, iconBeforeEvolution, friendshipLevelBefore,
         friendshipLevelAfter, questReleaseLevelBefore, questReleaseLevelAfter, questReleaseExp, questReleaseMaxExp,
         addExp, presentMasterNo, presentNum, isQuestStarted, nextQuestReleaseMaxExp, releaseStoryNo,
         isGrindFriendshipMax, isForceRelease)
};

struct QuestResultResponse : Response {
  Ref<Quest::QuestResultInfo> questResultInfo;
  int64_t corran = 0;
  LevelUp levelUp{};
  std::vector<Character::CharaParameter> charaParameter;  // indexed by class number
  uint16_t drive = 0;
  uint16_t maxdrive = 0;
  uint16_t healedDriveValue = 0;  // not used
  int32_t addOperationPoint = 0;
  int32_t chipCost = 0;
  uint16_t befMaxDrive = 0;  // not used
  int32_t befChipCost = 0;   // not used
  std::vector<Quest::QuestResultItem> resultItems;
  int32_t goodJogFunPoint = 0;      // fun points gained
  uint8_t acceptBox = 0;            // non-zero: stack items stay out of the inventory
  uint8_t nonAllQuestClear = 0;     // non-zero: a newly opened area is announced
  uint16_t gearmaidDriveValue = 0;  // drive points restored by an ability
  std::vector<GearmaidQuestResult> gearmaidQuestResultList;
  int32_t gearmaidGaugeUpValue = 0;  // above 0: the gauge rose by a limited effect
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  Ref<Quest::RematchInfo> rematchInfo;
  FIELDS(QuestResultResponse, Response, questResultInfo, corran, levelUp, charaParameter, drive, maxdrive,
         healedDriveValue, addOperationPoint, chipCost, befMaxDrive, befChipCost, resultItems, goodJogFunPoint,
         acceptBox, nonAllQuestClear, gearmaidDriveValue, gearmaidQuestResultList, gearmaidGaugeUpValue,
         dailyOrderState, rematchInfo)
};

struct UrgentQuestResultResponse : Response {
  Ref<Quest::UrgentQuestResultInfo> questResultInfo;
  int64_t corran = 0;
  LevelUp levelUp{};
  std::vector<Character::CharaParameter> charaParameter;  // indexed by class number
  uint16_t drive = 0;
  uint16_t maxdrive = 0;
  uint16_t healedDriveValue = 0;  // not used
  int32_t chipCost = 0;
  uint16_t befMaxDrive = 0;  // not used
  int32_t befChipCost = 0;   // not used
  std::vector<Quest::QuestResultItem> resultItems;
  int32_t goodJogFunPoint = 0;  // fun points gained
  uint8_t acceptBox = 0;        // non-zero: stack items stay out of the inventory
  uint8_t isReliefRequest = 0;  // help can be called
  std::vector<Friend::FriendSummary> reliefFriends;
  std::vector<GearmaidQuestResult> gearmaidQuestResultList;
  int32_t gearmaidGaugeUpValue = 0;  // above 0: the gauge rose by a limited effect
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  std::vector<Quest::RaidDPSInfo> raidDPSInfoList;
  Ref<Quest::RematchInfo> rematchInfo;
  FIELDS(UrgentQuestResultResponse, Response, questResultInfo, corran, levelUp, charaParameter, drive, maxdrive,
         healedDriveValue, chipCost, befMaxDrive, befChipCost, resultItems, goodJogFunPoint, acceptBox, isReliefRequest,
         reliefFriends, gearmaidQuestResultList, gearmaidGaugeUpValue, dailyOrderState, raidDPSInfoList, rematchInfo)
};

struct CancelQuestOrderResponse : Response {
  Ref<Quest::QuestResultInfo> questResultInfo;
  FIELDS(CancelQuestOrderResponse, Response, questResultInfo)
};

struct CancelUrgentQuestOrderResponse : Response {
  uint8_t isReliefRequest = 0;
  Ref<Quest::UrgentQuestResultInfo> urgentQuestResultInfo;
  std::vector<Quest::RaidDPSInfo> raidDPSInfoList;
  FIELDS(CancelUrgentQuestOrderResponse, Response, isReliefRequest, urgentQuestResultInfo, raidDPSInfoList)
};

}  // namespace Tarvex::Common::O::Response
