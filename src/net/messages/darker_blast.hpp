#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::DarkerBlast {

// One darker blast.
struct DarkerBlastList {
  uint32_t type = 0;
  std::string name;
  uint32_t point = 0;
  uint32_t pointMax = 0;
  DateTime nextResetTime;
  int32_t synthNum = 0;
  int32_t synthMaxNum = 0;
  FIELDS(DarkerBlastList, NoBase, type, name, point, pointMax, nextResetTime, synthNum, synthMaxNum)
};

// Experience that feeding a chip gives.
struct ChipExperiencePointList {
  int64_t key = 0;  // rarity, chip type or master number, by list
  int32_t value = 0;
  FIELDS(ChipExperiencePointList, NoBase, key, value)
};

struct GiveFood {
  int64_t itemNo = 0;
  int32_t wishExp = 0;  // experience it is meant to give
  FIELDS(GiveFood, NoBase, itemNo, wishExp)
};

}  // namespace Tarvex::Common::O::DarkerBlast

namespace Tarvex::Common::O::Response {

struct GetDarkerBlastListResponse : Response {
  std::vector<DarkerBlast::DarkerBlastList> darkerBlastList;
  std::vector<DarkerBlast::ChipExperiencePointList> rarityExpList;    // keyed by rarity
  std::vector<DarkerBlast::ChipExperiencePointList> categoryExpList;  // keyed by chip type
  std::vector<DarkerBlast::ChipExperiencePointList> indexExpList;     // keyed by master number
  std::vector<DarkerBlast::ChipExperiencePointList> bonusExpList;     // keyed by master number
  FIELDS(GetDarkerBlastListResponse, Response, darkerBlastList, rarityExpList, categoryExpList, indexExpList,
         bonusExpList)
};

struct GiveFoodDarkerBlastResponse : Response {
  std::vector<DarkerBlast::DarkerBlastList> darkerBlastList;
  uint32_t getPoint = 0;
  uint32_t totalPoint = 0;
  uint32_t successType = 0;  // selects the result text
  bool isGearmaidNewStory = false;
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(GiveFoodDarkerBlastResponse, Response, darkerBlastList, getPoint, totalPoint, successType, isGearmaidNewStory,
         dailyOrderState)
};

// A balance is new when the flag before it is 1.
struct RecoverDarkerBlastResponse : Response {
  uint8_t UpdateEnableACPoint = 0;
  int32_t UpdateACPoint = 0;
  uint8_t UpdateEnableFUNPoint = 0;
  int32_t UpdateFUNPoint = 0;
  uint8_t UpdateEnableCommonACPoint = 0;
  int32_t UpdateCommonACPoint = 0;
  FIELDS(RecoverDarkerBlastResponse, Response, UpdateEnableACPoint, UpdateACPoint, UpdateEnableFUNPoint, UpdateFUNPoint,
         UpdateEnableCommonACPoint, UpdateCommonACPoint)
};

}  // namespace Tarvex::Common::O::Response
