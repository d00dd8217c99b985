#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "net/messages/scratch_ticket.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

enum class ChipType : int32_t { Gearmaid, Character, None = -1 };
enum class BillingStatus : int32_t { Free, Pay, None = -1 };

// Points that a Gearmaid chip gives.
struct PointExchangeParam {
  ChipType chipType{};
  int32_t rarity = 0;
  BillingStatus billingStatus{};
  int32_t Point = 0;  // given per chip
  FIELDS(PointExchangeParam, NoBase, chipType, rarity, billingStatus, Point)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

struct RecycleShopBanner {
  std::string imageUrl;
  int32_t shopID = 0;
  int32_t sortID = 0;
  FIELDS(RecycleShopBanner, NoBase, imageUrl, shopID, sortID)
};

struct RecycleShopInfo {
  int32_t shopID = 0;
  std::string shopName;
  std::string shopExplain;
  int32_t sortID = 0;
  DateTime endDate;      // after 2099: never closes
  uint8_t shopType = 0;  // 0 to 10, decides the currency shown
  FIELDS(RecycleShopInfo, NoBase, shopID, shopName, shopExplain, sortID, endDate, shopType)
};

struct GetRecycleShopInfoResponse : Response {
  std::vector<RecycleShopBanner> recycleShopBanner;
  std::vector<RecycleShopInfo> recycleShops;
  int64_t eternalJewelNum = 0;
  int64_t gearmaidPoint = 0;
  int64_t rareEnemyPoint = 0;
  std::vector<Item::PointExchangeParam> gearmaidPointRate;
  std::vector<Item::ScratchTicketParam> scratchTicketList;
  int64_t bonusPoint = 0;
  int64_t specialTrigger = 0;   // SP triggers held
  int64_t absoluteTrigger = 0;  // absolute triggers held
  int64_t hyperTrigger = 0;
  FIELDS(GetRecycleShopInfoResponse, Response, recycleShopBanner, recycleShops, eternalJewelNum, gearmaidPoint,
         rareEnemyPoint, gearmaidPointRate, scratchTicketList, bonusPoint, specialTrigger, absoluteTrigger,
         hyperTrigger)
};

// What has to be given.
struct RecycleShopItemCondition {
  int32_t kind = 0;  // with the next three: a master number, or a group
  int32_t type = 0;
  int32_t sub = 0;
  int32_t index = 0;
  int32_t requestNum = 0;  // needed for one exchange
  FIELDS(RecycleShopItemCondition, NoBase, kind, type, sub, index, requestNum)
};

struct RecycleShopItem {
  int32_t productID = 0;
  Poly<Item::CharaItemCommon> item;
  int32_t number = 0;  // given per exchange
  bool isPremiumOnly = false;
  bool isPickupItem = false;
  int32_t sortID = 0;
  std::vector<RecycleShopItemCondition> conditions;  // only the first counts
  DateTime timeLimit;                                // after 2099: no limit
  int32_t exchangeableNum = 0;                       // left, negative: unlimited
  int32_t shopId = 0;
  int32_t SearchType = 0;  // first sort key of search results
  FIELDS(RecycleShopItem, NoBase, productID, item, number, isPremiumOnly, isPickupItem, sortID, conditions, timeLimit,
         exchangeableNum, shopId, SearchType)
};

struct RecycleConditionGroup {
  int32_t cKind = 0;  // the first four are the group's key
  int32_t cType = 0;
  int32_t cSub = 0;
  int32_t cIdx = 0;
  uint64_t masterNO = 0;  // an item that the group admits
  FIELDS(RecycleConditionGroup, NoBase, cKind, cType, cSub, cIdx, masterNO)
};

struct GetRecycleShopItemListResponse : Response {
  std::vector<RecycleShopItem> recycleShopItem;
  std::vector<RecycleConditionGroup> recycleConditionGroups;
  FIELDS(GetRecycleShopItemListResponse, Response, recycleShopItem, recycleConditionGroups)
};

struct GetRecycleShopItemUrgentTriggerResponse : Response {
  Ref<RecycleShopItem> triggerShopItem;
  FIELDS(GetRecycleShopItemUrgentTriggerResponse, Response, triggerShopItem)
};

struct RecycleTradeItem {
  int64_t itemNo = 0;
  int32_t number = 0;  // what is left, below 1: gone
  FIELDS(RecycleTradeItem, NoBase, itemNo, number)
};

struct RecycleTradeAcceptBoxItem {
  int64_t id = 0;
  int32_t number = 0;
  FIELDS(RecycleTradeAcceptBoxItem, NoBase, id, number)
};

struct RecycleShopItemExchangeInfo {
  int32_t productID = 0;
  DateTime timeLimit;
  int32_t exchangeableNum = 0;  // left, negative: unlimited
  FIELDS(RecycleShopItemExchangeInfo, NoBase, productID, timeLimit, exchangeableNum)
};

struct RecycleTradePoint {
  int64_t masterNo = 0;
  int64_t number = 0;  // balance after the trade
  FIELDS(RecycleTradePoint, NoBase, masterNo, number)
};

struct RecycleItemResponse : Response {
  std::vector<RecycleTradeItem> tradeItems;
  std::vector<RecycleTradeAcceptBoxItem> tradeAcceptBoxItems;
  std::vector<Item::CharaItemCommon> buyProducts;
  std::vector<RecycleShopItemExchangeInfo> exchangeInfoList;
  bool isGearmaidNewStory = false;
  int64_t updateChargesItem = 0;  // master number of the balance that changed
  int64_t chargesItemNum = 0;     // its new count, for scratch tickets the gain
  Ref<RecycleTradePoint> tradePoint;
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(RecycleItemResponse, Response, tradeItems, tradeAcceptBoxItems, buyProducts, exchangeInfoList,
         isGearmaidNewStory, updateChargesItem, chargesItemNum, tradePoint, dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response
