#include "net/calls/shops.hpp"

#include "definitions/global.hpp"
#include "model/my_shop.hpp"
#include "net/messages/account.hpp"
#include "net/messages/exchange_shop.hpp"
#include "net/messages/gacha.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/player_shop.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "state/global_system.hpp"

namespace Api {
static std::vector<Word> Words(const std::vector<bool>& flags) {
  std::vector<Word> words;
  for (bool flag : flags) words.push_back({flag});
  return words;
}

ApiCall<GetGachaCategoryResponse> GetGachaCategory(uint32_t charaNO) {
  return {{"GetGachaCategorySync", ""}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<DoGachaResponse> DoGacha(uint32_t charaNO, int32_t scrachNO, int32_t isMainScrachFlg, int32_t isTicket,
                                 int32_t drawCount, int32_t isCampaign, const std::vector<int64_t>& pickupMasterNoList,
                                 int64_t pointGachaChoiceMasterNo, int64_t confirmRarityTicketMasterNo,
                                 int32_t debugFlg) {
  return {{"DoGacha", ""},
          charaNO,
          [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "GACHANO", scrachNO, "GACHAFLAG", isMainScrachFlg, "ISTICKET", isTicket,
                             "DRAWCOUNT", drawCount, "ISCAMPAIGN", isCampaign, "GACHADEBUGTYPE", debugFlg,
                             "MASTERNO_[0]", pickupMasterNoList, "CHOICE_MASTERNO", pointGachaChoiceMasterNo,
                             "CONFIRM_RARITY_TICKET_MASTERNO", confirmRarityTicketMasterNo);
          },
          {.timeout = debugFlg ? 300.0f : 0}};
}

ApiCall<GetSPGachaCandidateListResponse> GachaCandidateList(uint32_t charaNO, int32_t gachaNo) {
  return {
      {"", "GetSPGachaCandidateList"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO, "SPGACHANO", gachaNo); }};
}

ApiCall<ResetSPGachaCandidateListResponse> ResetSPGachaCandidateListAsync(uint32_t charaNO, int32_t gachaNo) {
  return {{"", "ResetSPGachaCandidateListAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "SPGACHANO", gachaNo);
          }};
}

ApiCall<GetPointGachaCandidateListResponse> GetPointGachaCandidateList(uint32_t charaNO) {
  return {{"", "GetPointGachaCandidateList"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<DoBoxGachaResponse> DoBoxGacha(uint32_t charaNO, int32_t scrachNO, int32_t drawCount, int32_t debugFlg) {
  return {{"DoBoxGacha", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "BOXGACHANO", scrachNO, "DRAWCOUNT", drawCount, "GACHADEBUGTYPE", debugFlg);
          }};
}

ApiCall<DoBoxGachaResponse> DoBoxGachaAll(uint32_t charaNO, int32_t scrachNO, int32_t drawCount, int32_t debugFlg) {
  auto call = DoBoxGacha(charaNO, scrachNO, drawCount, debugFlg);
  call.road = {.hasWindow = false, .hears = {ResultID::FAILED_RETRYOVER}};
  return call;
}

ApiCall<GetBoxGachaCategoryResponse> GetBoxGachaCategory(uint32_t charaNO) {
  return {{"", "GetBoxGachaCategory"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GetGachaItemRateResponse> GetGachaItemRate(uint32_t charaNO, int32_t isVeltraneScrach, int32_t gachaNo) {
  return {{"", "GetGachaItemRateSync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "GACHAFLAG", isVeltraneScrach, "GACHANO", gachaNo);
          }};
}

ApiCall<GetACShopItemListResponse> GetACShopItemList(uint32_t charaNO) {
  return {{"", "GetACShopItemList"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetChargeContentListResponse> GetChargeContentList(uint32_t charaNO) {
  return {{"", "GetChargeContentList"},
          charaNO,
          [=](ApiForm& form) {
            form.Add(ApiForm::User, "CHARANO", charaNO, ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token);
          },
          {.isOptional = true}};
}

ApiCall<PurchaseChargedItemResponse> PurchaseChargedItem(uint32_t charaNO, uint8_t category, int64_t item,
                                                         uint8_t scene, uint32_t num) {
  return {{"PurchaseChargedItem", "PurchaseChargedItemAsync"}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, "CATEGORY", category,
                     "ITEM", item, ApiForm::Token, "SCENE", scene, "NUM", num);
          }};
}

ApiCall<PurchaseACShopItemResponse> PurchaseACShopItem(uint32_t charaNO, uint8_t category, int64_t item, uint32_t num) {
  return {{"PurchaseACShopItem", "PurchaseACShopItemAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "CATEGORY", category, "ITEM", item, "NUM", num);
          }};
}

ApiCall<UsePremiumSetResponse> UsePremiumSet(uint32_t charaNO, int64_t ticketType) {
  return {{"UsePremiumSet", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "TICKETTYPE", ticketType); }};
}

ApiCall<AddACResponse> AddAC(uint32_t charaNO, const std::string& signedData, const std::string& signature) {
  return {{"AddAC", "AddACAsync"},
          charaNO,
          [=](ApiForm& form) { form.DeviceFirst(charaNO, "SIGNEDDATA", signedData, "SIGNATURE", signature); },
          {.isOptional = true, .hearsTrouble = true}};
}

ApiCall<AddiACResponse> AddiAC(uint32_t charaNO, const std::string& transactionId, const std::string& productId,
                               const std::string& receipt) {
  return {{Global::system->IsiACDetach ? "AddiACSync" : "", "AddiAC"},
          charaNO,
          [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "TRANSACTIONID", transactionId, "PRODUCTID", productId, "RECEIPT", receipt);
          },
          {.isOptional = true, .hearsTrouble = true}};
}

ApiCall<SetAgeForPurchaseResponse> SetAgeForPurchase(uint32_t charaNO, uint32_t birthYear, uint32_t birthMonth) {
  return {{"", "SetAgeForPurchase"},
          charaNO,
          [=](ApiForm& form) { form.DeviceFirst(charaNO, "BIRTHYEAR", birthYear, "BIRTHMONTH", birthMonth); },
          {.isOptional = true}};
}

ApiCall<CheckPurchasedACByMonthResponse> CheckPurchasedACByMonth(const std::string& productId, uint32_t charaNO) {
  return {{"", "CheckPurchasedACByMonth"},
          charaNO,
          [=](ApiForm& form) { form.DeviceFirst(charaNO, "PRODUCTID", productId); },
          {.isOptional = true}};
}

ApiCall<SaleItemResponse> SaleItem(uint32_t charaNO, const std::vector<int64_t>& itemNO,
                                   const std::vector<uint32_t>& num) {
  return {{"SaleItem", "SaleItemAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNO_[1]", itemNO, "NUM_[1]", num);
          }};
}

ApiCall<SaleItemResponse> SaleItemAsync(uint32_t charaNO, const std::vector<int64_t>& itemNO,
                                        const std::vector<uint32_t>& num) {
  auto call = SaleItem(charaNO, itemNO, num);
  call.names.sync = "";
  return call;
}

ApiCall<GetRecycleShopInfoResponse> GetRecycleShopInfo(uint32_t charaNO) {
  return {{"", "GetRecycleShopInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GetRecycleShopItemListResponse> GetRecycleShopItemListAsync(uint32_t charaNO, uint32_t shopId) {
  return {{"", "GetRecycleShopItemList"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "SHOPID", shopId); }};
}

ApiCall<GetRecycleShopItemListResponse> RecycleShopItemSearch(uint32_t charaNO, const std::vector<bool>& flgs) {
  return {{"", "RecycleShopItemSearchAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "SEARCHFLG_[1]", Words(flgs));
          }};
}

ApiCall<GetRecycleShopItemUrgentTriggerResponse> GetRecycleShopItemUrgentTrigger(uint32_t charaNO) {
  return {{"", "GetRecycleShopItemUrgentTriggerAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<RecycleItemResponse> RecycleItem(uint32_t charaNO, int32_t productId, const std::vector<int64_t>& itemNOs,
                                         const std::vector<int32_t>& nums, const std::vector<int64_t>& Ids,
                                         int32_t orderNum) {
  return {{"RecycleItem", "RecycleItemAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "PRODUCTID", productId, "ITEMNO_[1]", itemNOs, "NUM_[1]", nums, "ID_[1]", Ids,
                             "ORDERNUM", orderNum);
          }};
}

ApiCall<RecycleItemResponse> RecycleItemByPoint(uint32_t charaNO, int32_t productId, int64_t pointMasterNo, int64_t num,
                                                int32_t orderNum) {
  return {{"RecycleItem", "RecycleItemAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "PRODUCTID", productId, "POINTMASTERNO", pointMasterNo, "NUM", num, "ORDERNUM",
                             orderNum);
          }};
}

ApiCall<SearchMyShopItemResponse> SearchMyShopItem(uint32_t charaNO,
                                                   const Parameter::MyShop::SearchMyShopItemParam& param,
                                                   uint32_t sortType) {
  return {{"", "SearchMyShopItem"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMMASTERNO", param.itemMasterNO, "ELEMENTMASTERNO1", param.elementMasterNO1,
                           "ELEMENTMASTERNO2", param.elementMasterNO2, "ELEMENTMASTERNO3", param.elementMasterNO3,
                           "ELEMENTMASTERNO4", param.elementMasterNO4, "ITEMKIND", param.itemKindServer, "ITEMKIND2",
                           param.itemKindServer2nd, "ITEMTYPE", param.itemTypeServer, "DETAILITEMTYPE",
                           param.itemTypeDetail, "ATTRIBUTE", param.attribute, "ATTRIBUTEVALUE", param.attributeValue,
                           "GRINDVALUE", param.grindValue, "ELEMENTNUM", param.elementNum, "POTENTIAL", param.potential,
                           "RARITY", param.rarity, "RARITYCONDITION", param.rarityCondition, "MINVALUE", param.minValue,
                           "MAXVALUE", param.maxValue, "SORTTYPE", sortType);
          }};
}

ApiCall<PurchaseMyShopItemResponse> PurchaseMyShopItem(uint32_t charaNO,
                                                       const Parameter::MyShop::PurchaseMyShopItemParam& param) {
  return {{"PurchaseMyShopItem", ""}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "CONSITEM", param.consumeItem, "CONSRARE", 0, "OWNERUSERNO", param.ownerUserNo,
                           "EXHIBITID", param.exhibitId, "MASTERNO", param.masterNo, "ITEMNO", param.itemNo, "PRICE",
                           param.price, "NUM", param.num);
          }};
}

ApiCall<GetUserShopSalesLogResponse> GetUserShopSalesLog(uint32_t charaNO) {
  return {{"", "GetUserShopSalesLog"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<DisplayMyShopItemResponse> DisplayMyShopItem(uint32_t charaNO,
                                                     const Parameter::MyShop::DisplayMyShopItemParam& param) {
  return {{"DisplayMyShopItem", ""}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, ApiForm::Token,
                     "MASTERNO", param.masterNo, "ITEMNO", param.itemNo, "PRICE", param.price, "NUM", param.num,
                     "CONSITEM", param.consumeItem);
          }};
}

ApiCall<CancelMyShopItemResponse> CancelMyShopItem(uint32_t charaNO, const std::vector<int64_t>& itemNOs,
                                                   const std::vector<uint32_t>& nums,
                                                   const std::vector<int64_t>& masterNOs) {
  return {{"CancelMyShopItem", ""}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, ApiForm::Token,
                     "ITEMNO_[1]", itemNOs, "NUM_[1]", nums, "MASTERNO_[1]", masterNOs);
          }};
}

ApiCall<CollectionMyShopItemResponse> CollectionMyShopItem(uint32_t charaNO) {
  return {{"CollectionMyShopItem", ""}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<PassMyShopItemResponse> PassMyShopItem(uint32_t charaNO, const std::string& pass) {
  return {{"PassMyShopItem", ""}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, ApiForm::Token, "PASS",
                     pass);
          }};
}

ApiCall<OnDisplayMyShopItemResponse> GetDisplayMyShopItem(uint32_t charaNO) {
  return {{"", "OnDisplayMyShopItemProcessor"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

}  // namespace Api
