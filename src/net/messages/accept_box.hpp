#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/auto_sell.hpp"
#include "net/messages/exchange_shop.hpp"
#include "net/messages/item.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/response.hpp"
#include "net/messages/scratch_ticket.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::AcceptBox {

// A present, reward or purchase that waits to be taken.
struct AcceptBoxParams {
  int64_t id = 0;
  int64_t masterNo = 0;
  std::string itemName;
  std::string icon;
  uint8_t rarity = 0;
  int64_t num = 0;
  std::string body;
  DateTime sendDate;
  DateTime endDate;
  DateTime expirationDate;
  int64_t salePrice = 0;
  uint8_t isFondness = 0;
  uint8_t isAutoSell = 0;
  uint8_t elementNum = 0;  // length of the two lists that follow
  int32_t modelId = 0;
  uint8_t isRebooted = 0;
  std::vector<int32_t> elementCategoryList;
  std::vector<int32_t> elementIdList;

  // The special abilities of the item. The lists may be shorter than announced.
  std::vector<Quest::SellElement> Elements() const;

  FIELDS(AcceptBoxParams, NoBase, id, masterNo, itemName, icon, rarity, num, body, sendDate, endDate, expirationDate,
         salePrice, isFondness, isAutoSell, elementNum, modelId, isRebooted, elementCategoryList, elementIdList)
};

}  // namespace Tarvex::Common::O::AcceptBox

namespace Tarvex::Common::O::Response {

struct AcceptBoxItemsResponse : Response {
  int32_t receptionNumberMax = 0;
  int32_t receptionPage = 0;
  bool dayFlag = false;
  std::vector<AcceptBox::AcceptBoxParams> acceptBoxList;
  int64_t eternalJewelNum = 0;
  std::vector<Item::ScratchTicketParam> scratchTicketList;
  std::vector<Item::LinkGachaNoParam> acceptScratchTicketList;
  std::vector<ConfirmScratchTicketParam> confirmScratchTicketList;
  std::vector<RecycleShopItem> recycleShopItemList;
  std::vector<RecycleConditionGroup> recycleConditionGroups;
  Ref<Quest::AutoSellSetting> itemTradeSetting;
  int64_t rareEnemyPoint = 0;
  FIELDS(AcceptBoxItemsResponse, Response, receptionNumberMax, receptionPage, dayFlag, acceptBoxList, eternalJewelNum,
         scratchTicketList, acceptScratchTicketList, confirmScratchTicketList, recycleShopItemList,
         recycleConditionGroups, itemTradeSetting, rareEnemyPoint)
};

struct AcceptBoxRecycleItemsResponse : Response {
  std::vector<AcceptBox::AcceptBoxParams> acceptBoxList;
  FIELDS(AcceptBoxRecycleItemsResponse, Response, acceptBoxList)
};

struct ChangeAcceptboxItemTradeSettingResponse : Response {
  Ref<Quest::AutoSellSetting> setting;
  FIELDS(ChangeAcceptboxItemTradeSettingResponse, Response, setting)
};

struct SaleAcceptBoxItemsResponse : Response {
  std::vector<int64_t> acceptBoxIds;
  std::vector<int64_t> failedAcceptBoxIds;
  uint8_t isCorranLimitOver = 0;  // non-zero: the player can hold no more
  Ref<InputItemCodeResParamsModel> pointCommon;
  FIELDS(SaleAcceptBoxItemsResponse, Response, acceptBoxIds, failedAcceptBoxIds, isCorranLimitOver, pointCommon)
};

// Numbers of the entries by what became of them.
struct ToAcceptBoxItemsResponse : Response {
  std::vector<int64_t> acceptBoxIds;
  std::vector<int64_t> warehouseIds;
  std::vector<Item::CharaItemCommon> chipPackItems;
  std::vector<Item::CharaItemCommon> itemPackItems;
  Ref<InputItemCodeResParamsModel> pointCommon;
  bool isGearmaidNewStory = false;
  std::vector<int64_t> failedIds;         // expired
  std::vector<int64_t> overChipPackIds;   // no room for chips
  std::vector<int64_t> overItemPackIds;   // no room for items
  std::vector<int64_t> overPointItemIds;  // a balance is at its limit
  std::vector<int64_t> overWarehouseIds;  // no room in the warehouse
  FIELDS(ToAcceptBoxItemsResponse, Response, acceptBoxIds, warehouseIds, chipPackItems, itemPackItems, pointCommon,
         isGearmaidNewStory, failedIds, overChipPackIds, overItemPackIds, overPointItemIds, overWarehouseIds)
};

}  // namespace Tarvex::Common::O::Response
