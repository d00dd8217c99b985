#pragma once
#include <cstdint>

#include "definitions/item.hpp"
#include "definitions/item_type_id.hpp"

namespace Parameter::Item {
// What an item is: which sword, which ticket, which chip. It travels as one number, 16 bits for each part.
struct MasterNO {
  Definition::Item::KindID Kind{};
  Definition::Item::TypeID Type{};  // its meaning depends on the kind
  Definition::Item::SubID Sub{};
  uint16_t Index = 0;
  bool operator==(const MasterNO&) const = default;
};
}  // namespace Parameter::Item

namespace ItemSerializer::MasterNO {
Parameter::Item::MasterNO LongToMasterNO(int64_t masterNO);
int64_t MasterNOToLong(const Parameter::Item::MasterNO& masterNO);
}  // namespace ItemSerializer::MasterNO

namespace ItemSerializer::Inventory {
// The category under which lists show the item; none for kinds that no list shows.
Definition::Item::ItemID CalcItemId(const Parameter::Item::MasterNO& masterNO);
}  // namespace ItemSerializer::Inventory

namespace ItemSerializer::CommonData {
bool IsDefined(Definition::Item::KindID kind);  // the server may know more kinds than this client

// Reboot items come from the later sibling game.
bool IsRebootItem(const Parameter::Item::MasterNO& masterNO);
bool IsClassicAvailableItem(const Parameter::Item::MasterNO& masterNO);  // usable in this game
// Whether the icon carries the mark of the later game. The model is the one that shows the item worn.
bool IsRequireVisibleNIcon(const Parameter::Item::MasterNO& masterNO, int modelID);

// The one special weapon and the one special egg have this index.
inline constexpr uint16_t SpecialIndex = 65534;
}  // namespace ItemSerializer::CommonData
