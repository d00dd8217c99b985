#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Shop {

// One of the player's own listings.
struct OnDisplayMyShopParam {
  int32_t num = 0;
  int64_t value = 0;    // price of one
  int64_t counter = 0;  // number of the listing
  Poly<Item::CharaItemCommon> charaItem;
  FIELDS(OnDisplayMyShopParam, NoBase, num, value, counter, charaItem)
};

// A listing found in the market.
struct SearchMyShopParam {
  int32_t shopUserNo = 0;
  std::string shopPlayerIDName;
  int32_t num = 0;
  int64_t value = 0;    // price of one
  int64_t counter = 0;  // number of the listing
  int16_t elementNum = 0;
  Poly<Item::CharaItemCommon> charaItem;
  FIELDS(SearchMyShopParam, NoBase, shopUserNo, shopPlayerIDName, num, value, counter, elementNum, charaItem)
};

struct UserShopSalesLogParam {
  DateTime salesDate;  // universal time
  int64_t masterNo = 0;
  int32_t num = 0;
  int64_t income = 0;
  int32_t buyerUserNo = 0;
  std::string buyerName;
  std::string itemName;
  bool isCollect = false;  // proceeds collected
  FIELDS(UserShopSalesLogParam, NoBase, salesDate, masterNo, num, income, buyerUserNo, buyerName, itemName, isCollect)
};

}  // namespace Tarvex::Common::O::Shop

namespace Tarvex::Common::O::Response {

struct PassMyShopItemResponse : Response {
  uint8_t status = 0;
  uint8_t inputStatus = 0;
  int32_t num = 0;
  DateTime time;
  FIELDS(PassMyShopItemResponse, Response, status, inputStatus, num, time)
};

struct SearchMyShopItemResponse : Response {
  std::string searchCount;
  std::vector<Shop::SearchMyShopParam> searchMyShopParams;
  FIELDS(SearchMyShopItemResponse, Response, searchCount, searchMyShopParams)
};

struct PurchaseMyShopItemResponse : Response {
  Poly<Item::CharaItemCommon> charaItem;
  uint8_t updateCoin = 0;  // 1: the coin count that follows is new
  uint32_t coin = 0;
  uint8_t updateMyShopTicket = 0;  // 1: the ticket count that follows is new
  uint32_t myShopTicket = 0;
  int64_t corran = 0;
  int64_t updateStarTicketMasterNo = 0;  // ticket whose count changed, 0 for none
  uint32_t starTicket = 0;
  FIELDS(PurchaseMyShopItemResponse, Response, charaItem, updateCoin, coin, updateMyShopTicket, myShopTicket, corran,
         updateStarTicketMasterNo, starTicket)
};

struct DisplayMyShopItemResponse : Response {
  uint8_t updateCoin = 0;  // 1: the coin count that follows is new
  uint32_t coin = 0;
  uint8_t updateMyShopTicket = 0;  // 1: the ticket count that follows is new
  uint32_t MyShopTicket = 0;
  Poly<Item::CharaItemCommon> charaItem;  // what is left; absent when all went on sale
  FIELDS(DisplayMyShopItemResponse, Response, updateCoin, coin, updateMyShopTicket, MyShopTicket, charaItem)
};

struct OnDisplayMyShopItemResponse : Response {
  int32_t totalNum = 0;
  int32_t limitNum = 0;
  std::vector<Shop::OnDisplayMyShopParam> onDisplayMyShopParams;
  FIELDS(OnDisplayMyShopItemResponse, Response, totalNum, limitNum, onDisplayMyShopParams)
};

struct CancelMyShopItemResponse : Response {
  std::vector<Item::CharaItemCommon> charaItem;
  FIELDS(CancelMyShopItemResponse, Response, charaItem)
};

struct GetUserShopSalesLogResponse : Response {
  int32_t salesLogNum = 0;
  std::vector<Shop::UserShopSalesLogParam> salesLogs;
  int64_t totalCorran = 0;
  FIELDS(GetUserShopSalesLogResponse, Response, salesLogNum, salesLogs, totalCorran)
};

struct CollectionMyShopItemResponse : Response {
  int64_t corran = 0;
  FIELDS(CollectionMyShopItemResponse, Response, corran)
};

}  // namespace Tarvex::Common::O::Response
