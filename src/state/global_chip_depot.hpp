#pragma once
#include "base/dictionary.hpp"
#include "model/item/chip.hpp"
#include "net/messages/storage.hpp"

// The chips that the player has put into storage.
class GlobalChipDepot {
 public:
  int maxDepotNum = 0;  // also the most that there may be of a material chip

  void Initialize() { *this = GlobalChipDepot(); }  // another character

  // Fetched once for a character; from then on only the next operations change the depot.
  bool IsSetting() const { return isSetting_; }
  void SetChipDepotInfo(const Tarvex::Common::O::Response::GetChipDepotListResponse& response);
  void AddChipDepot(const Tarvex::Common::O::Item::CharaItemCommon& chip);
  bool RemoveChipDepot(int64_t itemNO) { return depotInventory_.Remove(itemNO); }
  bool ExpandChipDepotSize(int slots);  // false when that would be too many

  const Dictionary<int64_t, Ref<Parameter::Item::Chip::BaseData>>& DepotInventory() const { return depotInventory_; }
  bool ExistChipInDepot(int64_t itemNO) const { return depotInventory_.contains(itemNO); }

 private:
  Dictionary<int64_t, Ref<Parameter::Item::Chip::BaseData>> depotInventory_;  // by ItemNO
  bool isSetting_ = false;
};
