#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::LoginBonus {

// One day's reward.
struct BonusItemList {
  uint64_t iconID = 0;
  int64_t masterNo = 0;
  uint8_t rarity = 0;
  int64_t itemNum = 0;
  uint8_t canPlayFeatureEffect = 0;  // 1: highlighted frame
  std::string name;
  FIELDS(BonusItemList, NoBase, iconID, masterNo, rarity, itemNum, canPlayFeatureEffect, name)
};

struct LoginGetItem {
  std::string itemName;
  int64_t itemNum = 0;
  FIELDS(LoginGetItem, NoBase, itemName, itemNum)
};

struct LimitedLoginBonus {
  std::string title;
  std::string background;
  std::vector<BonusItemList> bonusItemList;  // one per day
  int32_t gearmaidID = 0;
  int32_t gearmaidVoiceID = 0;
  int16_t stepNum = 0;  // day reached, from 1
  DateTime startDate;
  DateTime endDate;  // 1900-01-01 with the start: no period shown
  std::vector<LoginGetItem> loginGetItems;
  FIELDS(LimitedLoginBonus, NoBase, title, background, bonusItemList, gearmaidID, gearmaidVoiceID, stepNum, startDate,
         endDate, loginGetItems)
};

struct LoginBonusInfo {
  uint32_t acceptBoxNum = 0;                        // new entries in the accept box
  std::vector<int32_t> loginBonusListPlumkinMedal;  // amounts by step
  std::vector<int32_t> loginBonusListCorran;        // amounts by step
  std::vector<int32_t> loginBonusListFun;           // amounts by step
  bool loginBonusComplete = false;
  int32_t loginBonusCompletePlumkinMedal = 0;
  uint8_t kestromIdLoginBonusAcceptBox = 0;
  std::vector<Item::CharaItemCommon> kestromIdLoginBonusInfo;
  bool kestromIdLoginBonusComplete = false;
  int32_t kestromIdLoginBonusCompleteExpTicket = 0;
  std::vector<int32_t> kestromIdLoginBonusTicket;  // amounts by step
  int32_t kestromIdLoginBonusCompleteSGTicket = 0;
  std::vector<int32_t> kestromIdLoginBonusSGTicket;  // amounts by step
  int32_t kestromIdLoginBonusCompleteGenePudding = 0;
  std::vector<int32_t> kestromIdLoginBonusGenePudding;  // amounts by step
  uint8_t isLoginBonusAcceptBox = 0;                    // 0: the Corran is paid out at once
  int32_t userLoginDays = 0;
  int32_t charaLoginDaysOld = 0;
  int32_t charaLoginDays = 0;
  int32_t loginFunPoint = 0;  // received now
  int32_t loginPlumkinMedal = 0;
  int32_t loginPhotonGem = 0;  // Plumkin coins received now
  uint64_t loginCorran = 0;    // received now
  uint32_t fun = 0;
  uint32_t plumkinMedal = 0;  // the account's Plumkin coins
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(LoginBonusInfo, NoBase, acceptBoxNum, loginBonusListPlumkinMedal, loginBonusListCorran, loginBonusListFun,
         loginBonusComplete, loginBonusCompletePlumkinMedal, kestromIdLoginBonusAcceptBox, kestromIdLoginBonusInfo,
         kestromIdLoginBonusComplete, kestromIdLoginBonusCompleteExpTicket, kestromIdLoginBonusTicket,
         kestromIdLoginBonusCompleteSGTicket, kestromIdLoginBonusSGTicket, kestromIdLoginBonusCompleteGenePudding,
         kestromIdLoginBonusGenePudding, isLoginBonusAcceptBox, userLoginDays, charaLoginDaysOld, charaLoginDays,
         loginFunPoint, loginPlumkinMedal, loginPhotonGem, loginCorran, fun, plumkinMedal, dailyOrderState)
};

}  // namespace Tarvex::Common::O::LoginBonus

namespace Tarvex::Common::O::Response {

struct GetLoginBonusResponse : Response {
  std::vector<LoginBonus::LimitedLoginBonus> limitedLoginBonus;
  Ref<LoginBonus::LoginBonusInfo> loginBonus;
  FIELDS(GetLoginBonusResponse, Response, limitedLoginBonus, loginBonus)
};

struct GetMainLoginBonusResponse : Response {
  enum class eGiveResult : int32_t {
    GiveResult_OK,
    GiveResult_Time,
    GiveResult_Database,
    GiveResult_Qualify,
    GiveResult_ItemFull,
    GiveResult_Unknown,
    GiveResult_Max
  };

  uint32_t giveResult = 0;  // an eGiveResult value
  uint32_t nextTime = 0;    // Unix seconds of the next try
  FIELDS(GetMainLoginBonusResponse, Response, giveResult, nextTime)
};

}  // namespace Tarvex::Common::O::Response
