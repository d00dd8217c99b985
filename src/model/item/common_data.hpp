#pragma once
#include <string>

#include "base/object.hpp"
#include "model/item/master_no.hpp"

namespace Parameter::Item {

// What all items share. The class of an item goes with its Kind: a Weapon::BaseData, a Stack::BaseData and so on. Most
// have a Dynamic, the state of this very item, and a Spec, the rules of its sort; both are copied with the item.
struct CommonData : MasterNO {
  virtual ~CommonData() = default;

  Definition::Item::ItemID ItemID{};
  int64_t ItemNO = 0;  // this very item; 0 when it is in no inventory
  std::string Name;
  int32_t Rarity = 0;
  int32_t SortOrder = 0;
  uint64_t IconID = 0;
  uint64_t Price = 0;
  bool IsProhibitSale = false;
  bool IsProhibitDiscard = false;
  bool IsProhibitDisplay = false;
  bool IsPackOverFlow = false;  // beyond the capacity of the pack
  int64_t SalePrice = 0;        // what the shop pays
  bool IsPCOnly = false;        // the content database has no name for it: it only exists in the sibling game
  bool IsPaidScratch = false;

  bool IsRebootItem() const { return ItemSerializer::CommonData::IsRebootItem(*this); }
  bool IsClassicAvailable() const { return ItemSerializer::CommonData::IsClassicAvailableItem(*this); }
  virtual bool IsRebootedItem() const { return false; }
};

}  // namespace Parameter::Item
