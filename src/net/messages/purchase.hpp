#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct AddACResponse : Response {
  int32_t AC = 0;                  // negative: no balance given
  int32_t getBonusCount = 0;       // bonus items put into the accept box
  bool isGetLimitedLogin = false;  // a limited login bonus can be received now
  FIELDS(AddACResponse, Response, AC, getBonusCount, isGetLimitedLogin)
};

struct AddiACResponse : Response {
  int32_t iAC = 0;                 // negative: no balance given
  int32_t getBonusCount = 0;       // bonus items put into the accept box
  bool isGetLimitedLogin = false;  // a limited login bonus can be received now
  FIELDS(AddiACResponse, Response, iAC, getBonusCount, isGetLimitedLogin)
};

struct CheckPurchasedACByMonthResponse : Response {
  bool isOver = false;  // would exceed the monthly limit
  int32_t price = 0;
  int32_t payThisMonth = 0;
  int32_t maxThisMonth = 0;
  FIELDS(CheckPurchasedACByMonthResponse, Response, isOver, price, payThisMonth, maxThisMonth)
};

struct ACShopItem {
  uint8_t Display = 0;   // 0: hidden
  std::string ItemName;  // may hold <%AC>
  int64_t MasterNo = 0;
  std::string Icon;
  int64_t ACPrice = 0;
  uint8_t PlumkinCoinPurchase = 0;
  int64_t PlumkinCoinPrice = 0;
  int64_t FunPrice = 0;
  uint8_t ImmediateEffect = 0;
  int64_t Param0 = 0;  // points added, for recovery items
  int64_t Param1 = 0, Param2 = 0, Param3 = 0, Param4 = 0;
  uint8_t Recomend = 0;
  uint8_t PremiumIcon = 0;
  FIELDS(ACShopItem, NoBase, Display, ItemName, MasterNo, Icon, ACPrice, PlumkinCoinPurchase, PlumkinCoinPrice,
         FunPrice, ImmediateEffect, Param0, Param1, Param2, Param3, Param4, Recomend, PremiumIcon)
};

struct GetACShopItemListResponse : Response {
  std::vector<ACShopItem> acShopItem;
  bool isMyShopTicket = false;
  bool isMyShopDisplay = false;
  bool isMyShopPurchase = false;
  FIELDS(GetACShopItemListResponse, Response, acShopItem, isMyShopTicket, isMyShopDisplay, isMyShopPurchase)
};

// A balance is new when the flag before it is 1.
struct PurchaseACShopItemResponse : Response {
  int32_t num = 0;
  int32_t purchaseAmount = 0;
  uint8_t updateEnableACPoint = 0;
  int32_t updateACPoint = 0;
  uint8_t updateEnableFUNPoint = 0;
  int32_t updateFUNPoint = 0;
  uint8_t updateEnablePhotonGem = 0;
  int32_t updatePhotonGem = 0;  // Plumkin coins
  Poly<Item::CharaItemCommon> updateItem;
  int32_t updateEnableChargePoint = 0;      // 1: the recovery values that follow are new
  int32_t updateOprationRecoveryPoint = 0;  // operation recovery points
  int32_t updateActionRecoveryPoint = 0;
  int32_t updateRizazOzevPoint = 0;  // scape dolls
  int32_t updateMyshopTicket = 0;
  uint8_t updateEnableCommonACPoint = 0;
  int32_t updateCommonACPoint = 0;
  FIELDS(PurchaseACShopItemResponse, Response, num, purchaseAmount, updateEnableACPoint, updateACPoint,
         updateEnableFUNPoint, updateFUNPoint, updateEnablePhotonGem, updatePhotonGem, updateItem,
         updateEnableChargePoint, updateOprationRecoveryPoint, updateActionRecoveryPoint, updateRizazOzevPoint,
         updateMyshopTicket, updateEnableCommonACPoint, updateCommonACPoint)
};

struct UpdateItemsInfo {
  uint8_t packOverFlowToItemPack = 0;  // 1: moved from the overflow into the pack
  Poly<Item::CharaItemCommon> updateItem;
  FIELDS(UpdateItemsInfo, NoBase, packOverFlowToItemPack, updateItem)
};

struct UsePremiumSetResponse : Response {
  int32_t premiumTime = 0;  // end of premium status, Unix seconds
  std::vector<UpdateItemsInfo> itemInPack;
  bool isMyShopTicket = false;
  FIELDS(UsePremiumSetResponse, Response, premiumTime, itemInPack, isMyShopTicket)
};

struct GetExtremePassResponse : Response {
  enum class eGiveResult : int32_t {
    GiveResult_OK,
    GiveResult_Time,
    GiveResult_Database,
    GiveResult_Qualify,
    GiveResult_ItemFull,
    GiveResult_Unknown,
    GiveResult_Max
  };

  uint32_t giveResult = 0;    // an eGiveResult value
  uint32_t giveInterval = 0;  // seconds
  uint32_t gaveTime = 0;      // Unix seconds of the last one
  FIELDS(GetExtremePassResponse, Response, giveResult, giveInterval, gaveTime)
};

struct ChargeContentBonus {
  std::string Name;
  int32_t Count = 0;
  FIELDS(ChargeContentBonus, NoBase, Name, Count)
};

// An amount of premium currency that the platform's store sells.
struct ChargeContent {
  std::string ProductID;
  std::string ProductName;
  int64_t AC = 0;  // price as shown
  std::string contentsDetailWebURL;
  std::string contentsLimitedLabel;
  DateTime expireContents;
  uint8_t purchaseType = 0;  // 0 limited, 1 and 2 other marks, 99 none
  bool isSoldOut = false;
  std::vector<ChargeContentBonus> bonusList;
  FIELDS(ChargeContent, NoBase, ProductID, ProductName, AC, contentsDetailWebURL, contentsLimitedLabel, expireContents,
         purchaseType, isSoldOut, bonusList)
};

struct GetChargeContentListResponse : Response {
  std::vector<ChargeContent> chargeContent;
  bool isRegisterAge = false;
  std::string acShopInfomationUrl;  // notice shown first, empty for none
  FIELDS(GetChargeContentListResponse, Response, chargeContent, isRegisterAge, acShopInfomationUrl)
};

// A balance is new when the flag before it is 1.
struct PurchaseChargedItemResponse : Response {
  int32_t successValue = 0;  // result of the service bought
  uint8_t updateEnableACPoint = 0;
  int32_t updateACPoint = 0;
  uint8_t updateEnableFUNPoint = 0;
  int32_t updateFUNPoint = 0;
  uint8_t updateEnablePhotonGem = 0;
  int32_t updatePhotonGem = 0;              // Plumkin coins
  int32_t updateEnableChargePoint = 0;      // 1: the recovery values that follow are new
  int32_t updateOprationRecoveryPoint = 0;  // operation recovery points
  int32_t updateActionRecoveryPoint = 0;
  int32_t updateRizazOzevPoint = 0;  // scape dolls
  std::vector<Character::BuffParameter> updateBuff;
  int32_t updateOP1ptRecoveryPoint = 0;
  uint8_t updateStandByTimerReset = 0;  // 1: companions need not wait
  uint8_t updateEnableCommonACPoint = 0;
  int32_t updateCommonACPoint = 0;
  FIELDS(PurchaseChargedItemResponse, Response, successValue, updateEnableACPoint, updateACPoint, updateEnableFUNPoint,
         updateFUNPoint, updateEnablePhotonGem, updatePhotonGem, updateEnableChargePoint, updateOprationRecoveryPoint,
         updateActionRecoveryPoint, updateRizazOzevPoint, updateBuff, updateOP1ptRecoveryPoint, updateStandByTimerReset,
         updateEnableCommonACPoint, updateCommonACPoint)
};

}  // namespace Tarvex::Common::O::Response
