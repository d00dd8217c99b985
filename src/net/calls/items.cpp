/*
 * Builds the requests that read or change what a character wears, stores and raises. Each function
 * returns an ApiCall made of a pair of endpoint names, the character number and a lambda that
 * fills in the form. The lambdas capture by value, so lists and settings passed by reference are
 * copied and the form can be filled after the caller's variables are gone. The character number
 * goes in twice, once for the call and once as a form field. Two functions also consult global
 * state: ChangeItemState while the call is being made, GiveMagDevice only while its form is being
 * filled.
 */
#include "net/calls/items.hpp"

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "definitions/item.hpp"
#include "model/event_flag.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/accept_box.hpp"
#include "net/messages/auto_sell.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/companion.hpp"
#include "net/messages/darker_blast.hpp"
#include "net/messages/item_lab.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/response.hpp"
#include "net/messages/storage.hpp"
#include "state/global_chip.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_item.hpp"

namespace Api {

// All six positions go into the form on each call, whatever their values. A caller that changes
// one position still has to supply numbers for the other five.
ApiCall<ChangeEquipResponse> ChangeEquip(uint32_t charaNO, int64_t item0, int64_t item1, int64_t item2, int64_t item3,
                                         int64_t item4, int64_t item5) {
  return {{"ChangeEquip", "ChangeEquipAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNOPOS0", item0, "ITEMNOPOS1", item1, "ITEMNOPOS2", item2, "ITEMNOPOS3", item3,
                           "ITEMNOPOS4", item4, "ITEMNOPOS5", item5);
          }};
}

// Writes the common fields by hand instead of using UserFirst or DeviceFirst, because the token is
// added last, after a number of slot fields that varies from call to call.
ApiCall<ChangeMobilePaletteResponse> ChangeMobilePalette(
    uint32_t charaNO, int8_t selectNO, int8_t assistNO, const std::vector<Parameter::Item::ChangedSlot>& slots,
    const std::vector<Parameter::Item::ChildrenChip>& childrenChip) {
  return {{"", "ChangeMobilePalette"}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, "SELECTNO", selectNO,
                     "ASSISTNO", assistNO);
            // The key holds the palette and the slot, the value holds the item: palette 2, slot 3
            // becomes SLOT2_3. Only the slots in the list are sent, and an empty list adds no
            // field.
            for (auto& slot : slots) form.Add(Format("SLOT{0}_{1}", slot.paletteNo, slot.slotNo), slot.ItemNO);
            // A child chip needs three numbers to be placed: palette 1, parent slot 4, child slot
            // 2 becomes CHILDSLOT1_4_2.
            for (auto& chip : childrenChip)
              form.Add(Format("CHILDSLOT{0}_{1}_{2}", chip.paletteNo, chip.ParentSlotNo, chip.ChildSlotNo),
                       chip.ItemNO);
            // Keep this after both loops, so that the token stays the last field.
            form.Add(ApiForm::Token);
          }};
}

// Chips get a different first endpoint name from other items, so the kind has to be known before
// the call is built. The form is the same for both.
ApiCall<ChangeItemStateResponse> ChangeItemState(uint32_t charaNO, int64_t itemNO, uint32_t lock, uint32_t ownership) {
  // May find nothing, for instance when the item isn't among those the client holds; the test
  // below therefore checks the pointer before it reads Kind.
  const auto item = Global::item->Item(itemNO);
  // The depot is asked first, and a chip found there needs no item record. A number found in
  // neither place counts as not a chip. The answer is fixed here and doesn't change if the item
  // moves before the form is filled.
  const bool isChip =
      Global::chipDepot->ExistChipInDepot(itemNO) || (item && item->Kind == Definition::Item::KindID::Chip);
  return {{isChip ? "" : "ChangeItemState", "ChangeItemStateAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNO", itemNO, "LOCK", lock, "OWNERSHIPREGIST", ownership);
          }};
}

ApiCall<ChangeCharaJobResponse> ChangeCharaJob(uint32_t charaNO, uint8_t vessaClass) {
  return {{"", "ChangeCharaJob"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO, "CLASS", vessaClass); }};
}

// Response is the struct of that name, reached through the using directive in the header, and so
// the same type that the declaration spells out in full.
ApiCall<Response> ChangeCharaMySet(uint32_t charaNO, const std::vector<std::vector<int64_t>>& mySets,
                                   const std::vector<std::string>& mySetNameList) {
  return {{"", "ChangeCharaMySet"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO);
            // Both indices count from 0: the sets {10, 20} and {30} become MYSET0_0=10,
            // MYSET0_1=20 and MYSET1_0=30. Sets may differ in length. An empty set adds no field,
            // but the sets after it keep their own index.
            for (std::size_t set = 0; set < mySets.size(); ++set)
              for (std::size_t place = 0; place < mySets[set].size(); ++place)
                form.Add(Format("MYSET{0}_{1}", set, place), mySets[set][place]);
            // The names go in as one list after all the item numbers. Their count isn't compared
            // with the count of sets, so the caller has to keep the two in step.
            form.Add("MYSETNAME[0]", mySetNameList);
          }};
}

// digits and flags are separate lists: the flag at a position belongs to the digit at the same
// position, so both need the same length and order.
ApiCall<ChangeEventFlagResponse> ChangeEventFlag(uint32_t charaNO, EventFlag::GroupID groupId, uint32_t questNo,
                                                 const std::vector<uint32_t>& digits,
                                                 const std::vector<uint8_t>& flags) {
  return {{"", "ChangeEventFlag"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "GROUPID", groupId, "QUESTNO", questNo, "DIGITS_[1]", digits, "FLAGS_[1]", flags);
          }};
}

ApiCall<ChangeCharaAttentionInfoResponse> ChangeCharaAttentionInfo(uint32_t charaNO, int32_t attentionKind,
                                                                   int32_t value) {
  return {{"", "ChangeCharaAttentionInfo"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "KIND", attentionKind, "VALUE", value);
          }};
}

// Both assist numbers are always put into the form, even when the caller has no second item to
// offer; no value is filtered out here.
ApiCall<GrindItemResponse> GrindItem(uint32_t charaNO, uint64_t grindItem, uint64_t optionItem1, uint64_t optionItem2) {
  return {{"GrindItem", "GrindItemAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNO", grindItem, "ASSISTITEMNO1", optionItem1, "ASSISTITEMNO2", optionItem2);
          }};
}

ApiCall<GetGrindPossibleItemListResponse> GetGrindPossibleItemList(uint32_t charaNO) {
  return {{"", "GetGrindPossibleItemList"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

// Both lists are copied into the lambda and sent under their own keys, independent of each other
// in length. The form starts with DeviceFirst where GrindItem uses UserFirst, so one can't be
// pasted over the other.
ApiCall<GammaGrindItemResponse> GammaGrindItem(uint32_t charaNO, int64_t itemNo,
                                               const std::vector<int64_t>& sacrificeNoList,
                                               const std::vector<int64_t>& supportMasterNoList) {
  return {{"GammaGrindItem", "GammaGrindItemAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ITEMNO", itemNo, "SACRIFICENO_[1]", sacrificeNoList, "SUPPORTMASTERNO_[1]",
                             supportMasterNoList);
          }};
}

ApiCall<GammaPotentialAwakeResponse> GammaPotentialAwake(uint32_t charaNO, int64_t itemNo, int64_t skillID) {
  return {{"GammaPotentialAwake", "GammaPotentialAwakeAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ITEMNO", itemNo, "SKILLID", skillID);
          }};
}

ApiCall<GammaPotentialInfoResponse> GammaPotentialInfo(uint32_t charaNO, int64_t itemNo) {
  return {
      {"", "GammaPotentialInfoAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "ITEMNO", itemNo); }};
}

ApiCall<GetWarehouseResponse> GetWarehouse(uint32_t charaNO) {
  return {{"GetWarehouse", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// itemNos and nums are matched by position: items {7, 9} with nums {1, 5} mean one of item 7 and
// five of item 9. The lengths aren't compared before sending.
ApiCall<LeaveWarehouseResponse> LeaveWarehouse(uint32_t charaNO, const std::vector<int64_t>& itemNos,
                                               const std::vector<int32_t>& nums) {
  return {{"LeaveWarehouse", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ITEMNO_[1]", itemNos, "NUM_[1]", nums);
          }};
}

// The same form as LeaveWarehouse, so only the endpoint name sets the two apart.
ApiCall<TakeWarehouseResponse> TakeWarehouse(uint32_t charaNO, const std::vector<int64_t>& itemNos,
                                             const std::vector<int32_t>& nums) {
  return {{"TakeWarehouse", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ITEMNO_[1]", itemNos, "NUM_[1]", nums);
          }};
}

ApiCall<GetChipDepotListResponse> GetChipDepotList(uint32_t charaNO) {
  return {{"", "GetChipDepotList"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// Chips are listed by number alone. There is no list of amounts as there is for the warehouse.
ApiCall<LeaveChipDepotResponse> LeaveChipDepot(uint32_t charaNO, const std::vector<int64_t>& itemNos) {
  return {{"", "LeaveChipDepot"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "ITEMNO_[1]", itemNos); }};
}

ApiCall<TakeChipDepotResponse> TakeChipDepot(uint32_t charaNO, const std::vector<int64_t>& itemNos) {
  return {{"", "TakeChipDepot"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "ITEMNO_[1]", itemNos); }};
}

ApiCall<AcceptBoxItemsResponse> AcceptBoxItems(uint32_t charaNO) {
  return {{"", "AcceptBoxItems"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// Takes the shop number besides the character; AcceptBoxItems sends nothing beyond the common
// fields.
ApiCall<AcceptBoxRecycleItemsResponse> AcceptBoxRecycleItems(uint32_t charaNO, uint32_t shopId) {
  return {{"", "AcceptBoxRecycleItems"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "SHOPID", shopId); }};
}

ApiCall<ToAcceptBoxItemsResponse> ToAcceptBoxItems(uint32_t charaNO, int32_t type, const std::vector<int64_t>& ids,
                                                   bool isInHalvardItem) {
  return {{"ToAcceptBoxItems", "ToAcceptBoxItemsAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "TYPE", type, "ID_[1]", ids);
            // The field is present with 1 or absent altogether. It is never sent as 0.
            if (isInHalvardItem) form.Add("HALVARDITEM", 1);
          }};
}

// The key is ACCEPTBOXID_, so the list has to hold the ids of box entries and not item numbers.
ApiCall<SaleAcceptBoxItemsResponse> SaleAcceptBoxItems(uint32_t charaNO, const std::vector<int64_t>& ids) {
  return {{"SaleAcceptBoxItems", "SaleAcceptBoxItemsAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ACCEPTBOXID_[1]", ids);
          }};
}

// Takes the whole auto-sell setting but reads only the three masks. The rarity and element members
// have no effect here.
ApiCall<ChangeAcceptboxItemTradeSettingResponse> ChangeAcceptBoxItemTradeSetting(
    uint32_t charaNO, const Tarvex::Common::O::Quest::AutoSellSetting& setting) {
  return {{"", "ChangeAcceptBoxItemTradeSettingAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "WEAPONMASK", setting.weapon.mask, "UNITMASK", setting.unit.mask, "CHIPMASK",
                             setting.chip.mask);
          }};
}

ApiCall<GetAutoSellSettingResponse> GetAutoSellSetting(uint32_t charaNO) {
  return {{"", "GetAutoSellSetting"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

// Sends mask, highest rarity and element for weapons and units, but only mask and rarity for
// chips. The setting is copied when the call is made, so later edits to the caller's object don't
// reach the form.
ApiCall<ChangeAutoSellSettingResponse> ChangeAutoSellSetting(
    uint32_t charaNO, const Tarvex::Common::O::Quest::AutoSellSetting& autoSellSetting) {
  return {{"", "ChangeAutoSellSetting"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "WEAPON", autoSellSetting.weapon.mask, "W_RARE", autoSellSetting.weaponMaxRare,
                           "W_ELE", autoSellSetting.weaponElementNum, "UNIT", autoSellSetting.unit.mask, "U_RARE",
                           autoSellSetting.unitMaxRare, "U_ELE", autoSellSetting.unitElementNum, "CHIP",
                           autoSellSetting.chip.mask, "C_RARE", autoSellSetting.chipMaxRare);
          }};
}

ApiCall<AddCharaMagResponse> AddCharaMag(uint32_t charaNO) {
  return {{"", "AddCharaMag"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<ChangeMagResponse> ChangeMag(uint32_t charaNO, int64_t itemNO) {
  return {{"ChangeMag", "ChangeMagAsync"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO, "ITEMNO", itemNO); }};
}

// The item that is fed comes first, the mag that receives it second. Both are int64_t, so a swap
// compiles.
ApiCall<GiveFoodCharaMagResponse> GiveFoodCharaMag(uint32_t charaNO, int64_t itemNO, int64_t magNO) {
  return {{"GiveFoodCharaMag", "GiveFoodCharaMagAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ITEMNO", itemNO, "MAGNO", magNO);
          }};
}

ApiCall<GiveMagDeviceResponse> GiveMagDevice(uint32_t charaNO, int64_t itemNO, int64_t magNO, uint8_t type) {
  return {{"GiveMagDevice", "GiveMagDeviceAsync"}, charaNO, [=](ApiForm& form) {
            // Asked while the form is being filled, not when the call is made, so Global::comm
            // must still be there at that point.
            const bool isSync = Global::comm->IsCorvanthCharacter(charaNO);  // only this one asks for the kind of value
            // Wrapping the number in an optional gives both branches one type. For other
            // characters an empty optional takes the place of type, whatever the caller passed.
            form.UserFirst(charaNO, "ITEMNO", itemNO, "MAGNO", magNO, "MAGPARAMTYPE",
                           isSync ? std::optional(type) : std::nullopt);
          }};
}

ApiCall<GetPetListResponse> GetPetList(uint32_t charaNO) {
  return {{"GetPetList", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GiveFoodCharaPetResponse> GiveFoodCharaPet(uint32_t charaNO, int64_t itemNo, int32_t petID) {
  return {{"GiveFoodCharaPet", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ITEMNO", itemNo, "PETID", petID);
          }};
}

ApiCall<RecoverPetFoodGaugeResponse> RecoverPetFoodGauge(uint32_t charaNO, int32_t petID) {
  return {{"RecoverPetFoodGauge", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "PETID", petID); }};
}

ApiCall<GetDarkerBlastListResponse> GetDarkerBlastList(uint32_t charaNO) {
  return {{"GetDarkerBlastList", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// Each entry supplies two fields, an item and the experience wished for from it.
ApiCall<GiveFoodDarkerBlastResponse> GiveFoodDarkerBlast(
    uint32_t charaNO, uint8_t type, const std::vector<Tarvex::Common::O::DarkerBlast::GiveFood>& giveFoodList) {
  return {{"GiveFoodDarkerBlast", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "TYPE", type);
            // Keys count from 0 here, and each item stands next to its wish: the first entry gives
            // ITEMNO_[0] and WISHEXP_[0], the second ITEMNO_[1] and WISHEXP_[1]. The lists sent by
            // other calls in this file under keys such as ITEMNO_[1] are handed to the form whole
            // instead.
            for (std::size_t i = 0; i < giveFoodList.size(); ++i)
              form.Add(Format("ITEMNO_[{0}]", i), giveFoodList[i].itemNo, Format("WISHEXP_[{0}]", i),
                       giveFoodList[i].wishExp);
          }};
}

// The function's name begins with Get, but the endpoint is RecoverDarkerBlast; search for that
// name when following the request.
ApiCall<RecoverDarkerBlastResponse> GetRecoverDarkerBlast(uint32_t charaNO, uint8_t type) {
  return {{"RecoverDarkerBlast", ""}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "TYPE", type); }};
}

}  // namespace Api
