/*
 * Hands the replies about premium currency, shop items and store products to RECORDS, together
 * with the structs nested in them.
 */
#include "net/messages/purchase.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(AddACResponse, AddiACResponse, CheckPurchasedACByMonthResponse, ACShopItem, GetACShopItemListResponse,
        PurchaseACShopItemResponse, UpdateItemsInfo, UsePremiumSetResponse, GetExtremePassResponse, ChargeContentBonus,
        ChargeContent, GetChargeContentListResponse, PurchaseChargedItemResponse)
