#pragma once
#include <unordered_set>
#include <vector>

#include "model/item/common_data.hpp"

namespace Parameter::Item {
struct Inventory;
}
namespace Tarvex::Common::O::Response {
struct DoBoxGachaResponse;
struct DoGachaResponse;
}  // namespace Tarvex::Common::O::Response
namespace Tarvex::Common::O::Item {
struct CharaItemCommon;
}

// Prizes and rewards. What the server has given enters the inventory, and its number the list of new items; currencies
// and what went to the accept box are only shown. What cannot be taken in is left out.
namespace ItemSerializer::ScratchSerializer::Scratch {

// A drawn prize, as the scratch shows it.
struct GachaItemData {
  Ref<Parameter::Item::CommonData> commonData;
  bool isPopular = false, isHighlight = false;
};

std::vector<GachaItemData> DoGachaSerializer(const Tarvex::Common::O::Response::DoGachaResponse& response,
                                             Parameter::Item::Inventory& inventory,
                                             std::unordered_set<int64_t>& newItemList);

}  // namespace ItemSerializer::ScratchSerializer::Scratch

namespace ItemSerializer::RaidScratchSerializer {
// Appends how many of each stack were drawn, 0 for other items.
std::vector<Ref<Parameter::Item::CommonData>> DoGachaSerializer(
    const Tarvex::Common::O::Response::DoBoxGachaResponse& response, Parameter::Item::Inventory& inventory,
    std::vector<int32_t>& stackCountList, std::unordered_set<int64_t>& newItemList);
}  // namespace ItemSerializer::RaidScratchSerializer

namespace ItemSerializer::RaidInfoSerializer {
std::vector<Ref<Parameter::Item::CommonData>> GetItem(
    const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& rewards, Parameter::Item::Inventory& inventory,
    std::unordered_set<int64_t>& newItemList);
}  // namespace ItemSerializer::RaidInfoSerializer
