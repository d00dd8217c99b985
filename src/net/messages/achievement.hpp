/*
 * Holds the data of achievements and of the claim for their rewards, without any logic. An
 * AchievementItem describes one entry with its progress and reward, and RewardRequestParam repeats
 * the four fields that pick out such an entry. The response carries a list of these together with
 * the rewards and the changed balances.
 */
#pragma once
#include <cstdint>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct AchievementItem {
  int32_t achievementNo = 0;
  int32_t unionNo = 0;  // identifies it together with number and period
  int32_t cycleType = 0;
  int32_t summaryType = 0;
  int32_t category = 0;
  int64_t targetValue = 0;
  int64_t currentValue = 0;
  DateTime startDate;
  DateTime endDate;  // 1970 or over a year ahead: no limit shown
  Poly<Item::CharaItemCommon> itemCommon;
  uint32_t itemNum = 0;
  bool isComplete = false;
  bool hasReceived = false;
  bool isTimeOver = false;
  // NoBase because the struct derives from nothing; the response below names Response in this
  // place.
  FIELDS(AchievementItem, NoBase, achievementNo, unionNo, cycleType, summaryType, category, targetValue, currentValue,
         startDate, endDate, itemCommon, itemNum, isComplete, hasReceived, isTimeOver)
};

struct DailyAchievementItem {
  std::vector<AchievementItem> daily;
  FIELDS(DailyAchievementItem, NoBase, daily)
};

// The values have the same names and types as in AchievementItem, so they can be taken over from
// there unchanged.
struct RewardRequestParam {
  int32_t achievementNo = 0;
  int32_t unionNo = 0;
  DateTime startDate;
  DateTime endDate;
  FIELDS(RewardRequestParam, NoBase, achievementNo, unionNo, startDate, endDate)
};

// A balance is new when the flag before it is 1.
struct GetAchievementRewardResponse : Response {
  std::vector<RewardRequestParam> requestParams;
  std::vector<Item::CharaItemCommon> rewardItems;
  // One flag for the whole reply; it doesn't tell which request failed.
  bool isAnyFailure = false;
  // The flag keeps a real zero apart from no news: 1 with an updateCorran of 0 means an empty
  // balance, 0 means that the amount is to be ignored.
  uint8_t updateEnableCorran = 0;
  int64_t updateCorran = 0;
  uint8_t updateEnablePhotonGem = 0;
  int64_t updatePhotonGem = 0;  // Plumkin coins
  uint8_t updateEnableBonusPoint = 0;
  int64_t updateBonusPoint = 0;
  uint8_t updateEnableOPRecoveryPoint = 0;
  int64_t updateOPRecoveryPoint = 0;
  uint8_t updateEnableRizazOzev_veltrane = 0;
  int64_t updateRizazOzev_veltrane = 0;  // scape dolls
  uint8_t updateEnableOP1ptRecoveryPoint = 0;
  int64_t updateOP1ptRecoveryPoint = 0;
  bool isGearmaidNewStory = false;
  int32_t addAcceptBoxNum = 0;
  uint8_t updateEnableUrgentHyperTrigger = 0;
  int64_t updateUrgentHyperTrigger = 0;
  FIELDS(GetAchievementRewardResponse, Response, requestParams, rewardItems, isAnyFailure, updateEnableCorran,
         updateCorran, updateEnablePhotonGem, updatePhotonGem, updateEnableBonusPoint, updateBonusPoint,
         updateEnableOPRecoveryPoint, updateOPRecoveryPoint, updateEnableRizazOzev_veltrane, updateRizazOzev_veltrane,
         updateEnableOP1ptRecoveryPoint, updateOP1ptRecoveryPoint, isGearmaidNewStory, addAcceptBoxNum,
         updateEnableUrgentHyperTrigger, updateUrgentHyperTrigger)
};

}  // namespace Tarvex::Common::O::Response
