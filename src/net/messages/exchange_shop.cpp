/*
 * Passes the exchange shop's structs to RECORDS in the order the header declares them, with names
 * from the Item and Response namespaces left unqualified.
 */
#include "net/messages/exchange_shop.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(PointExchangeParam, RecycleShopBanner, RecycleShopInfo, GetRecycleShopInfoResponse, RecycleShopItemCondition,
        RecycleShopItem, RecycleConditionGroup, GetRecycleShopItemListResponse, GetRecycleShopItemUrgentTriggerResponse,
        RecycleTradeItem, RecycleTradeAcceptBoxItem, RecycleShopItemExchangeInfo, RecycleTradePoint,
        RecycleItemResponse)
