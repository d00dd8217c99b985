#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::CollectFile {

struct RequiredItem {
  int32_t indexNo = 0;
  int64_t masterNo = 0;
  std::string name;
  bool isDropped = false;
  int32_t subjugationRate = 0;  // hundredths of a percent
  FIELDS(RequiredItem, NoBase, indexNo, masterNo, name, isDropped, subjugationRate)
};

// An item and what has to be collected for it.
struct CollectSheet {
  int32_t categoryId = 0;
  int32_t sheetId = 0;
  bool isComplete = false;
  DateTime expireDate;
  Poly<Item::CharaItemCommon> rewardItem;
  std::vector<RequiredItem> requiredItems;
  FIELDS(CollectSheet, NoBase, categoryId, sheetId, isComplete, expireDate, rewardItem, requiredItems)
};

}  // namespace Tarvex::Common::O::CollectFile

namespace Tarvex::Common::O::Response {

struct CollectFileListResponse : Response {
  std::vector<CollectFile::CollectSheet> collectSheets;
  int32_t enableTime = 0;  // seconds left
  int32_t maxTimes = 0;
  int32_t remainTimes = 0;
  int64_t exp = 0;
  int64_t corran = 0;
  int32_t ac = 0;  // price of a search, 0 for none
  int32_t rate = 0;
  std::string magnification;  // drop rate as text
  FIELDS(CollectFileListResponse, Response, collectSheets, enableTime, maxTimes, remainTimes, exp, corran, ac, rate,
         magnification)
};

// A balance is new when the flag before it is 1.
struct CollectFileResultResponse : Response {
  std::vector<CollectFile::RequiredItem> requiredItems;
  int32_t maxTimes = 0;
  int32_t remainTimes = 0;
  std::vector<Character::CharaParameter> charaParameter;  // indexed by class number
  uint16_t healedDriveValue = 0;
  uint8_t updateEnableACPoint = 0;
  int32_t updateACPoint = 0;
  uint8_t updateEnableFUNPoint = 0;
  int32_t updateFUNPoint = 0;
  uint8_t updateEnableCorranPoint = 0;
  int64_t updateCorranPoint = 0;
  bool isGreatSuccess = false;
  int32_t dispExp = 0;
  int32_t dispCorran = 0;
  bool isRetryable = false;
  int32_t retryAC = 0;  // price of the next search
  int32_t rate = 0;
  std::string magnification;  // drop rate as text
  bool isLevelUp = false;
  bool isLinkageExpCap = false;  // the linkage experience is full
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(CollectFileResultResponse, Response, requiredItems, maxTimes, remainTimes, charaParameter, healedDriveValue,
         updateEnableACPoint, updateACPoint, updateEnableFUNPoint, updateFUNPoint, updateEnableCorranPoint,
         updateCorranPoint, isGreatSuccess, dispExp, dispCorran, isRetryable, retryAC, rate, magnification, isLevelUp,
         isLinkageExpCap, dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response
