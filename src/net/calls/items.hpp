/*
 * Declares the requests about a character's equipment, chips, storage, accept box, mags, pets and
 * the like. Each function takes the character number explicitly instead of assuming a current one,
 * and returns an ApiCall typed by its response. Those responses are only forward declared, so a
 * source that reads their fields has to include the matching message header. Inside Api the using
 * directive lets them be written without their long path, and this reaches the sources that
 * include this header.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "model/item/equipment.hpp"
#include "net/api_call.hpp"

namespace EventFlag {
// Without a stated base a scoped enum is an int, so this is a complete type and can be passed by
// value. The full definition must keep that base.
enum class GroupID;
}
namespace Tarvex::Common::O::DarkerBlast {
// An incomplete type is enough for a reference to a vector of it. Whoever builds the list for
// GiveFoodDarkerBlast needs the full type.
struct GiveFood;
}
namespace Tarvex::Common::O::Quest {
struct AutoSellSetting;
}
namespace Tarvex::Common::O::Response {
struct AcceptBoxItemsResponse;
struct AcceptBoxRecycleItemsResponse;
struct AddCharaMagResponse;
struct ChangeAcceptboxItemTradeSettingResponse;
struct ChangeAutoSellSettingResponse;
struct ChangeCharaAttentionInfoResponse;
struct ChangeCharaJobResponse;
struct ChangeEquipResponse;
struct ChangeEventFlagResponse;
struct ChangeItemStateResponse;
struct ChangeMagResponse;
struct ChangeMobilePaletteResponse;
struct GammaGrindItemResponse;
struct GammaPotentialAwakeResponse;
struct GammaPotentialInfoResponse;
struct GetAutoSellSettingResponse;
struct GetChipDepotListResponse;
struct GetDarkerBlastListResponse;
struct GetGrindPossibleItemListResponse;
struct GetPetListResponse;
struct GetWarehouseResponse;
struct GiveFoodCharaMagResponse;
struct GiveFoodCharaPetResponse;
struct GiveFoodDarkerBlastResponse;
struct GiveMagDeviceResponse;
struct GrindItemResponse;
struct LeaveChipDepotResponse;
struct LeaveWarehouseResponse;
struct RecoverDarkerBlastResponse;
struct RecoverPetFoodGaugeResponse;
// The struct has the same name as its namespace, so ChangeCharaMySet below writes the whole path.
struct Response;
struct SaleAcceptBoxItemsResponse;
struct TakeChipDepotResponse;
struct TakeWarehouseResponse;
struct ToAcceptBoxItemsResponse;
}  // namespace Tarvex::Common::O::Response

// Calls about what the player carries, wears, stores and raises.
namespace Api {
using namespace Tarvex::Common::O::Response;

// The argument's place decides the position: item0 goes to ITEMNOPOS0, item5 to ITEMNOPOS5.
ApiCall<ChangeEquipResponse> ChangeEquip(uint32_t charaNO, int64_t item0, int64_t item1, int64_t item2, int64_t item3,
                                         int64_t item4, int64_t item5);
// slots and childrenChip are independent. Either may be empty, in which case it adds nothing to
// the form.
ApiCall<ChangeMobilePaletteResponse> ChangeMobilePalette(
    uint32_t charaNO, int8_t selectNO, int8_t assistNO, const std::vector<Parameter::Item::ChangedSlot>& slots,
    const std::vector<Parameter::Item::ChildrenChip>& childrenChip);
// Make this call while the client still holds the item or has it in the chip depot, since the
// choice of endpoint depends on finding it there.
ApiCall<ChangeItemStateResponse> ChangeItemState(uint32_t charaNO, int64_t itemNO, uint32_t lock, uint32_t ownership);
ApiCall<ChangeCharaJobResponse> ChangeCharaJob(uint32_t charaNO, uint8_t vessaClass);
// The item numbers of each set, and the names of the sets.
ApiCall<Tarvex::Common::O::Response::Response> ChangeCharaMySet(uint32_t charaNO,
                                                                const std::vector<std::vector<int64_t>>& mySets,
                                                                const std::vector<std::string>& mySetNameList);
// Give digits and flags in the same order and length; they are paired by position.
ApiCall<ChangeEventFlagResponse> ChangeEventFlag(uint32_t charaNO, EventFlag::GroupID groupId, uint32_t questNo,
                                                 const std::vector<uint32_t>& digits,
                                                 const std::vector<uint8_t>& flags);
ApiCall<ChangeCharaAttentionInfoResponse> ChangeCharaAttentionInfo(uint32_t charaNO, int32_t attentionKind,
                                                                   int32_t value);

// These item numbers are unsigned, while the other calls here take int64_t. A negative number is
// converted silently: -1 arrives as 18446744073709551615.
ApiCall<GrindItemResponse> GrindItem(uint32_t charaNO, uint64_t grindItem, uint64_t optionItem1, uint64_t optionItem2);
ApiCall<GetGrindPossibleItemListResponse> GetGrindPossibleItemList(uint32_t charaNO);
ApiCall<GammaGrindItemResponse> GammaGrindItem(uint32_t charaNO, int64_t itemNo,
                                               const std::vector<int64_t>& sacrificeNoList,
                                               const std::vector<int64_t>& supportMasterNoList);
ApiCall<GammaPotentialAwakeResponse> GammaPotentialAwake(uint32_t charaNO, int64_t itemNo, int64_t skillID);
ApiCall<GammaPotentialInfoResponse> GammaPotentialInfo(uint32_t charaNO, int64_t itemNo);

ApiCall<GetWarehouseResponse> GetWarehouse(uint32_t charaNO);
// The argument list equals that of TakeWarehouse, so the compiler can't notice if one is called
// for the other.
ApiCall<LeaveWarehouseResponse> LeaveWarehouse(uint32_t charaNO, const std::vector<int64_t>& itemNos,
                                               const std::vector<int32_t>& nums);
ApiCall<TakeWarehouseResponse> TakeWarehouse(uint32_t charaNO, const std::vector<int64_t>& itemNos,
                                             const std::vector<int32_t>& nums);
ApiCall<GetChipDepotListResponse> GetChipDepotList(uint32_t charaNO);
ApiCall<LeaveChipDepotResponse> LeaveChipDepot(uint32_t charaNO, const std::vector<int64_t>& itemNos);
ApiCall<TakeChipDepotResponse> TakeChipDepot(uint32_t charaNO, const std::vector<int64_t>& itemNos);
ApiCall<AcceptBoxItemsResponse> AcceptBoxItems(uint32_t charaNO);
ApiCall<AcceptBoxRecycleItemsResponse> AcceptBoxRecycleItems(uint32_t charaNO, uint32_t shopId);
// isInHalvardItem has no default, so each caller has to decide. When it is false the field is left
// out.
ApiCall<ToAcceptBoxItemsResponse> ToAcceptBoxItems(uint32_t charaNO, int32_t type, const std::vector<int64_t>& ids,
                                                   bool isInHalvardItem);
// Expects ids of accept box entries, which are sent as ACCEPTBOXID_, and not the numbers of the
// items inside.
ApiCall<SaleAcceptBoxItemsResponse> SaleAcceptBoxItems(uint32_t charaNO, const std::vector<int64_t>& ids);
// Only the masks of the setting are used. To store rarity and element limits as well, use
// ChangeAutoSellSetting.
ApiCall<ChangeAcceptboxItemTradeSettingResponse> ChangeAcceptBoxItemTradeSetting(
    uint32_t charaNO, const Tarvex::Common::O::Quest::AutoSellSetting& setting);
ApiCall<GetAutoSellSettingResponse> GetAutoSellSetting(uint32_t charaNO);
ApiCall<ChangeAutoSellSettingResponse> ChangeAutoSellSetting(
    uint32_t charaNO, const Tarvex::Common::O::Quest::AutoSellSetting& autoSellSetting);

ApiCall<GiveFoodCharaMagResponse> GiveFoodCharaMag(uint32_t charaNO, int64_t itemNO, int64_t magNO);
// type matters only for a Corvanth character. For others the value is dropped, so it can't be
// relied on there.
ApiCall<GiveMagDeviceResponse> GiveMagDevice(uint32_t charaNO, int64_t itemNO, int64_t magNO, uint8_t type);
ApiCall<GetPetListResponse> GetPetList(uint32_t charaNO);
ApiCall<GiveFoodCharaPetResponse> GiveFoodCharaPet(uint32_t charaNO, int64_t itemNo, int32_t petID);
ApiCall<RecoverPetFoodGaugeResponse> RecoverPetFoodGauge(uint32_t charaNO, int32_t petID);
ApiCall<GetDarkerBlastListResponse> GetDarkerBlastList(uint32_t charaNO);
// The order of the list sets the index in the field names, counted from 0.
ApiCall<GiveFoodDarkerBlastResponse> GiveFoodDarkerBlast(
    uint32_t charaNO, uint8_t type, const std::vector<Tarvex::Common::O::DarkerBlast::GiveFood>& giveFoodList);
ApiCall<RecoverDarkerBlastResponse> GetRecoverDarkerBlast(uint32_t charaNO, uint8_t type);

// No screen makes these calls: they are for tools that talk to the servers through the client's code.
ApiCall<AddCharaMagResponse> AddCharaMag(uint32_t charaNO);
// Names the mag by its item number, whereas AddCharaMag needs nothing but the character.
ApiCall<ChangeMagResponse> ChangeMag(uint32_t charaNO, int64_t itemNO);

}  // namespace Api
