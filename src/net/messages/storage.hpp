#pragma once
#include <cstdint>
#include <vector>

#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct GetWarehouseResponse : Response {
  std::vector<Item::CharaItemCommon> warehouseItemList;
  int32_t warehouseCapacity = 0;
  int32_t operationMax = 0;  // most items one move may hold
  FIELDS(GetWarehouseResponse, Response, warehouseItemList, warehouseCapacity, operationMax)
};

// A stack's new count.
struct LeaveItemParam {
  int64_t itemNo = 0;
  int32_t num = 0;
  FIELDS(LeaveItemParam, NoBase, itemNo, num)
};

// From the item pack into the warehouse.
struct LeaveWarehouseResponse : Response {
  std::vector<int64_t> deleteFromPackItemNos;   // left the pack completely
  std::vector<LeaveItemParam> updatePackItems;  // stacks that remain, with new counts
  std::vector<Item::CharaItemCommon> addDepotItems;
  std::vector<LeaveItemParam> updateDepotItems;  // stacks that grew, with new counts
  FIELDS(LeaveWarehouseResponse, Response, deleteFromPackItemNos, updatePackItems, addDepotItems, updateDepotItems)
};

// A stack's new count.
struct TakeItemParam {
  int64_t itemNo = 0;
  int32_t num = 0;
  FIELDS(TakeItemParam, NoBase, itemNo, num)
};

// From the warehouse into the item pack.
struct TakeWarehouseResponse : Response {
  std::vector<int64_t> deleteFromDepotItemNos;  // left the warehouse completely
  std::vector<TakeItemParam> updateDepotItems;  // stacks that remain, with new counts
  std::vector<Item::CharaItemCommon> addItemPackItems;
  std::vector<TakeItemParam> updatePackItems;  // stacks that grew, with new counts
  FIELDS(TakeWarehouseResponse, Response, deleteFromDepotItemNos, updateDepotItems, addItemPackItems, updatePackItems)
};

struct GetChipDepotListResponse : Response {
  std::vector<Item::CharaItemCommon> chipList;
  int32_t maxDepotNum = 0;
  FIELDS(GetChipDepotListResponse, Response, chipList, maxDepotNum)
};

// From the chip pack into the depot.
struct LeaveChipDepotResponse : Response {
  std::vector<int64_t> deleteFromPackChipNos;
  std::vector<Item::CharaItemCommon> addDepotChips;
  FIELDS(LeaveChipDepotResponse, Response, deleteFromPackChipNos, addDepotChips)
};

// From the depot into the chip pack.
struct TakeChipDepotResponse : Response {
  std::vector<int64_t> deleteFromDepotChipNos;
  std::vector<Item::CharaItemCommon> addPackChips;
  FIELDS(TakeChipDepotResponse, Response, deleteFromDepotChipNos, addPackChips)
};

}  // namespace Tarvex::Common::O::Response
