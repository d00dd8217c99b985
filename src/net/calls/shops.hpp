#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/api_call.hpp"

namespace Parameter::MyShop {
struct DisplayMyShopItemParam;
struct PurchaseMyShopItemParam;
struct SearchMyShopItemParam;
}  // namespace Parameter::MyShop
namespace Tarvex::Common::O::Response {
struct AddACResponse;
struct AddiACResponse;
struct CancelMyShopItemResponse;
struct CheckPurchasedACByMonthResponse;
struct CollectionMyShopItemResponse;
struct DisplayMyShopItemResponse;
struct DoBoxGachaResponse;
struct DoGachaResponse;
struct GetACShopItemListResponse;
struct GetBoxGachaCategoryResponse;
struct GetChargeContentListResponse;
struct GetGachaCategoryResponse;
struct GetGachaItemRateResponse;
struct GetPointGachaCandidateListResponse;
struct GetRecycleShopInfoResponse;
struct GetRecycleShopItemListResponse;
struct GetRecycleShopItemUrgentTriggerResponse;
struct GetSPGachaCandidateListResponse;
struct GetUserShopSalesLogResponse;
struct OnDisplayMyShopItemResponse;
struct PassMyShopItemResponse;
struct PurchaseACShopItemResponse;
struct PurchaseChargedItemResponse;
struct PurchaseMyShopItemResponse;
struct RecycleItemResponse;
struct ResetSPGachaCandidateListResponse;
struct SaleItemResponse;
struct SearchMyShopItemResponse;
struct SetAgeForPurchaseResponse;
struct UsePremiumSetResponse;
}  // namespace Tarvex::Common::O::Response

// Calls of shops, of scratches and of the premium currency.
namespace Api {
using namespace Tarvex::Common::O::Response;

ApiCall<GetGachaCategoryResponse> GetGachaCategory(uint32_t charaNO);
ApiCall<DoGachaResponse> DoGacha(uint32_t charaNO, int32_t scrachNO, int32_t isMainScrachFlg, int32_t isTicket,
                                 int32_t drawCount, int32_t isCampaign, const std::vector<int64_t>& pickupMasterNoList,
                                 int64_t pointGachaChoiceMasterNo, int64_t confirmRarityTicketMasterNo,
                                 int32_t debugFlg);
ApiCall<GetSPGachaCandidateListResponse> GachaCandidateList(uint32_t charaNO, int32_t gachaNo);
ApiCall<ResetSPGachaCandidateListResponse> ResetSPGachaCandidateListAsync(uint32_t charaNO, int32_t gachaNo);
ApiCall<GetPointGachaCandidateListResponse> GetPointGachaCandidateList(uint32_t charaNO);
ApiCall<DoBoxGachaResponse> DoBoxGacha(uint32_t charaNO, int32_t scrachNO, int32_t drawCount, int32_t debugFlg);
// As DoBoxGacha, without a window. A failed attempt goes to the callback.
ApiCall<DoBoxGachaResponse> DoBoxGachaAll(uint32_t charaNO, int32_t scrachNO, int32_t drawCount, int32_t debugFlg);
ApiCall<GetBoxGachaCategoryResponse> GetBoxGachaCategory(uint32_t charaNO);
ApiCall<GetGachaItemRateResponse> GetGachaItemRate(uint32_t charaNO, int32_t isVeltraneScrach, int32_t gachaNo);

ApiCall<GetACShopItemListResponse> GetACShopItemList(uint32_t charaNO);
ApiCall<GetChargeContentListResponse> GetChargeContentList(uint32_t charaNO);
ApiCall<PurchaseChargedItemResponse> PurchaseChargedItem(uint32_t charaNO, uint8_t category, int64_t item,
                                                         uint8_t scene, uint32_t num);
ApiCall<PurchaseACShopItemResponse> PurchaseACShopItem(uint32_t charaNO, uint8_t category, int64_t item, uint32_t num);
ApiCall<UsePremiumSetResponse> UsePremiumSet(uint32_t charaNO, int64_t ticketType);
// Credits a purchase of the store.
ApiCall<AddACResponse> AddAC(uint32_t charaNO, const std::string& signedData, const std::string& signature);
ApiCall<SetAgeForPurchaseResponse> SetAgeForPurchase(uint32_t charaNO, uint32_t birthYear, uint32_t birthMonth);
ApiCall<CheckPurchasedACByMonthResponse> CheckPurchasedACByMonth(const std::string& productId, uint32_t charaNO);

ApiCall<SaleItemResponse> SaleItem(uint32_t charaNO, const std::vector<int64_t>& itemNO,
                                   const std::vector<uint32_t>& num);
ApiCall<GetRecycleShopInfoResponse> GetRecycleShopInfo(uint32_t charaNO);
ApiCall<GetRecycleShopItemListResponse> GetRecycleShopItemListAsync(uint32_t charaNO, uint32_t shopId);
ApiCall<GetRecycleShopItemListResponse> RecycleShopItemSearch(uint32_t charaNO, const std::vector<bool>& flgs);
ApiCall<GetRecycleShopItemUrgentTriggerResponse> GetRecycleShopItemUrgentTrigger(uint32_t charaNO);
ApiCall<RecycleItemResponse> RecycleItem(uint32_t charaNO, int32_t productId, const std::vector<int64_t>& itemNOs,
                                         const std::vector<int32_t>& nums, const std::vector<int64_t>& Ids,
                                         int32_t orderNum);
ApiCall<RecycleItemResponse> RecycleItemByPoint(uint32_t charaNO, int32_t productId, int64_t pointMasterNo, int64_t num,
                                                int32_t orderNum);

ApiCall<SearchMyShopItemResponse> SearchMyShopItem(uint32_t charaNO,
                                                   const Parameter::MyShop::SearchMyShopItemParam& param,
                                                   uint32_t sortType);
ApiCall<PurchaseMyShopItemResponse> PurchaseMyShopItem(uint32_t charaNO,
                                                       const Parameter::MyShop::PurchaseMyShopItemParam& param);
ApiCall<GetUserShopSalesLogResponse> GetUserShopSalesLog(uint32_t charaNO);
ApiCall<DisplayMyShopItemResponse> DisplayMyShopItem(uint32_t charaNO,
                                                     const Parameter::MyShop::DisplayMyShopItemParam& param);
ApiCall<CancelMyShopItemResponse> CancelMyShopItem(uint32_t charaNO, const std::vector<int64_t>& itemNOs,
                                                   const std::vector<uint32_t>& nums,
                                                   const std::vector<int64_t>& masterNOs);
ApiCall<CollectionMyShopItemResponse> CollectionMyShopItem(uint32_t charaNO);
ApiCall<PassMyShopItemResponse> PassMyShopItem(uint32_t charaNO, const std::string& pass);
ApiCall<OnDisplayMyShopItemResponse> GetDisplayMyShopItem(uint32_t charaNO);

// No screen makes these calls: they are for tools that talk to the servers through the client's code.
ApiCall<AddiACResponse> AddiAC(uint32_t charaNO, const std::string& transactionId, const std::string& productId,
                               const std::string& receipt);
// As SaleItem, but for every character at the asynchronous gateway.
ApiCall<SaleItemResponse> SaleItemAsync(uint32_t charaNO, const std::vector<int64_t>& itemNO,
                                        const std::vector<uint32_t>& num);

}  // namespace Api
