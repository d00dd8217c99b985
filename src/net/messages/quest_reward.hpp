/*
 * Carries rewards and outcomes that are reported after a quest is over: ended urgent quests with
 * their participants, cleared quests with their items, and the answer to a relief request. The
 * namespaces alternate because a record has to stand before the response whose vector holds it.
 * The responses take their common part from Response and name it as the base in FIELDS.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct UrgentQuestParticipantInfo {
  std::string charaName;
  int64_t damageToRaidBoss = 0;
  FIELDS(UrgentQuestParticipantInfo, NoBase, charaName, damageToRaidBoss)
};

// How an urgent quest ended that the lobby still has to report.
struct UrgentQuestLobbyInfo {
  std::string encountCharaName;
  int32_t questNo = 0;
  int32_t clearTime = 0;
  DateTime finishTime;
  // A plain int32_t here, while the records in quest_result.hpp use the ResultRank enum, so
  // comparing the two needs a cast.
  int32_t resultRank = 0;
  int32_t clearTimeBonus = 0;
  int32_t ReliefBonus1 = 0, ReliefBonus2 = 0, ReliefBonus3 = 0, ReliefBonus4 = 0, ReliefBonus5 = 0;
  int32_t subjugationPoint = 0;
  int32_t finalSubjugationPoint = 0;
  int32_t operationScore = 0;
  int32_t dropRateUp = 0;
  int32_t enemyId = 0;
  int32_t enemyLevel = 0;
  std::vector<UrgentQuestParticipantInfo> urgentQuestParticipantInfos;
  int32_t OpBonusValue = 0;
  float OpBonusRate = 0;
  // Stands apart from ReliefBonus1 to ReliefBonus5, and FIELDS has it in this same place after
  // OpBonusRate; a loop over the bonuses has to fetch it separately.
  int32_t ReliefBonus6 = 0;
  // A list that is present but empty differs from an absent one, so test the optional before
  // asking for the size.
  std::optional<std::vector<Item::CharaItemCommon>> urgentQuestRewards;  // absent: no reward notice
  int32_t bonusPoint = 0;
  uint8_t isDropNumUp = 0;
  FIELDS(UrgentQuestLobbyInfo, NoBase, encountCharaName, questNo, clearTime, finishTime, resultRank, clearTimeBonus,
         ReliefBonus1, ReliefBonus2, ReliefBonus3, ReliefBonus4, ReliefBonus5, subjugationPoint, finalSubjugationPoint,
         operationScore, dropRateUp, enemyId, enemyLevel, urgentQuestParticipantInfos, OpBonusValue, OpBonusRate,
         ReliefBonus6, urgentQuestRewards, bonusPoint, isDropNumUp)
};

}  // namespace Tarvex::Common::O::Response

namespace Tarvex::Common::O::Quest {

// A cleared quest whose reward was not shown yet.
struct QuestClearRewardInfo {
  int32_t questNo = 0;
  std::optional<std::vector<std::string>> itemList;  // display names; absent: no reward dialog
  FIELDS(QuestClearRewardInfo, NoBase, questNo, itemList)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct GetUrgentQuestBonusResponse : Response {
  std::vector<UrgentQuestLobbyInfo> urgentQuestLobbyInfo;
  int32_t raidAreaBonusPlumkinMedal = 0;
  bool isGearmaidNewStory = false;
  FIELDS(GetUrgentQuestBonusResponse, Response, urgentQuestLobbyInfo, raidAreaBonusPlumkinMedal, isGearmaidNewStory)
};

struct ChangeQuestClearRewardStatusResponse : Response {
  std::vector<Quest::QuestClearRewardInfo> questClearRewardInfos;  // what is still to be shown
  FIELDS(ChangeQuestClearRewardStatusResponse, Response, questClearRewardInfos)
};

struct ReliefRequestResponse : Response {
  int32_t result = 0;
  // A Ref can be null, so test it before use.
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(ReliefRequestResponse, Response, result, dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response
