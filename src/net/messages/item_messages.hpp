/*
 * Describes the replies to item actions such as selling, locking, fitting assist chips and listing
 * ability numbers. Each reply derives from Response and adds its own result fields, if it has any.
 * The small records that travel in a reply's list name NoBase instead.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct SaleItemResponse : Response {
  int64_t corran = 0;  // total after the sale, not the proceeds
  bool isGearmaidNewStory = false;
  FIELDS(SaleItemResponse, Response, corran, isGearmaidNewStory)
};

// An item was locked or unlocked.
struct ChangeItemStateResponse : Response {
  FIELDS(ChangeItemStateResponse, Response)
};

struct AssistChipResponse : Response {
  int64_t chipItemNo = 0;  // assist chip
  int64_t childChipItemNo = 0;
  int64_t weaponItemNo = 0;
  FIELDS(AssistChipResponse, Response, chipItemNo, childChipItemNo, weaponItemNo)
};

struct AddChipResponse : Response {
  std::vector<Item::CharaItemCommon> itemsInPack;
  FIELDS(AddChipResponse, Response, itemsInPack)
};

// Holds one number, so that the items list of AddItemResponse is made of records, not bare
// integers.
struct ItemWrapper {
  int64_t ItemNo = 0;
  FIELDS(ItemWrapper, NoBase, ItemNo)
};

struct AddItemResponse : Response {
  // Item numbers alone, unlike AddChipResponse, whose list holds CharaItemCommon records.
  std::vector<ItemWrapper> items;
  FIELDS(AddItemResponse, Response, items)
};

struct AbilityIDData {
  int64_t masterNo = 0;
  int32_t kind = 0;
  int32_t type = 0;
  int32_t sub = 0;
  int32_t index = 0;
  int32_t abilityID = 0;
  FIELDS(AbilityIDData, NoBase, masterNo, kind, type, sub, index, abilityID)
};

struct GetAbilityIDListResponse : Response {
  std::vector<AbilityIDData> abilityIDDataList;
  FIELDS(GetAbilityIDListResponse, Response, abilityIDDataList)
};

}  // namespace Tarvex::Common::O::Response
