/*
 * Keeps the local copy of the chip storage in step with the server: one full list first, then
 * single additions and changes of capacity.
 */
#include "state/global_chip_depot.hpp"

#include "base/change.hpp"
#include "model/item/common_data_converter.hpp"

void GlobalChipDepot::SetChipDepotInfo(const Tarvex::Common::O::Response::GetChipDepotListResponse& response) {
  // The flag makes a second list have no effect until Initialize resets it.
  if (!Once(isSetting_)) return;
  maxDepotNum = response.maxDepotNum;
  for (auto& chip : response.chipList) AddChipDepot(chip);
}

void GlobalChipDepot::AddChipDepot(const Tarvex::Common::O::Item::CharaItemCommon& common) {
  auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(
      ItemSerializer::CommonData::CommonDataConverter(common));
  if (chip) depotInventory_[chip->ItemNO] = std::move(chip);
}

bool GlobalChipDepot::ExpandChipDepotSize(int slots) {
  constexpr int limit = 700;
  // Reaching 700 exactly is allowed: 690 plus 10 passes, 695 plus 10 is refused and leaves the
  // capacity unchanged.
  if (maxDepotNum + slots > limit) return false;
  maxDepotNum += slots;
  return true;
}
