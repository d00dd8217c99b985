#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/character_detail.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

struct ExpeditionCounterInfo {
  std::string questName;
  int32_t questNo = 0;
  Poly<Item::CharaItemCommon> pickupItem;
  int64_t exp = 0;
  int64_t corran = 0;
  int32_t itemCount = 0;
  int32_t bonus = 0;       // rare bonus
  int32_t ac = 0;          // price of one paid run
  int32_t acAll = 0;       // price of all runs left
  int32_t questCount = 0;  // runs made by the all-at-once choice
  uint8_t acIcon = 0;      // 0 free, 1 paid, 2 finished for today, 3 bonus run
  FIELDS(ExpeditionCounterInfo, NoBase, questName, questNo, pickupItem, exp, corran, itemCount, bonus, ac, acAll,
         questCount, acIcon)
};

struct ExpeditionResultInfo {
  int32_t round = 0;
  int32_t dailyCount = 0;
  int32_t bonus = 0;  // rare bonus
  int64_t exp = 0;
  int64_t corran = 0;
  std::vector<Item::CharaItemCommon> items;
  bool isLevelUp = false;
  FIELDS(ExpeditionResultInfo, NoBase, round, dailyCount, bonus, exp, corran, items, isLevelUp)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct ExpeditionListResponse : Response {
  std::vector<Quest::ExpeditionCounterInfo> expeditionCounterInfo;
  int32_t enableTime = 0;  // seconds left in the expedition day
  int32_t roundMax = 0;
  int32_t round = 0;  // current lap
  uint8_t restBonusCount = 0;
  FIELDS(ExpeditionListResponse, Response, expeditionCounterInfo, enableTime, roundMax, round, restBonusCount)
};

// A balance is new when the flag before it is 1.
struct ExpeditionResultResponse : Response {
  std::vector<Quest::ExpeditionResultInfo> expeditionResultInfoList;
  std::vector<Character::CharaParameter> charaParameter;  // indexed by class number
  uint16_t healedDriveValue = 0;                          // non-zero: the drive is full again
  int32_t count = 0;
  int32_t questCountMax = 0;
  int32_t countMax = 0;
  uint8_t UpdateEnableACPoint = 0;
  int32_t UpdateACPoint = 0;
  uint8_t UpdateEnableFUNPoint = 0;
  int32_t UpdateFUNPoint = 0;
  uint8_t isAcceptBox = 0;  // 1: items went to the accept box
  int32_t newAcceptBoxNum = 0;
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  bool isLinkageExpCap = false;  // the linkage experience is full
  uint8_t UpdateEnableCommonACPoint = 0;
  int32_t UpdateCommonACPoint = 0;
  FIELDS(ExpeditionResultResponse, Response, expeditionResultInfoList, charaParameter, healedDriveValue, count,
         questCountMax, countMax, UpdateEnableACPoint, UpdateACPoint, UpdateEnableFUNPoint, UpdateFUNPoint, isAcceptBox,
         newAcceptBoxNum, dailyOrderState, isLinkageExpCap, UpdateEnableCommonACPoint, UpdateCommonACPoint)
};

}  // namespace Tarvex::Common::O::Response
