/*
 * Hands the player shop's listings, sales log and replies to RECORDS; the members of each struct
 * are named by FIELDS in the header.
 */
#include "net/messages/player_shop.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;
using namespace Tarvex::Common::O::Shop;

RECORDS(OnDisplayMyShopParam, SearchMyShopParam, UserShopSalesLogParam, PassMyShopItemResponse,
        SearchMyShopItemResponse, PurchaseMyShopItemResponse, DisplayMyShopItemResponse, OnDisplayMyShopItemResponse,
        CancelMyShopItemResponse, GetUserShopSalesLogResponse, CollectionMyShopItemResponse)
