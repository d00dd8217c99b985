#pragma once
#include <cstdint>
#include <string>

#include "model/item/common_data.hpp"

// What the player may give away for good: as material, as food, to a shop.
namespace GiveAway {

// In any palette, under a chip there, or lent to friends.
bool IsInUse(int64_t itemNO);

int GrindOf(const Parameter::Item::CommonData& item);  // of weapons and units

// Weapons and units that were ground, and chips of levels, their own or their ability's, that they only reach that way.
bool IsStrengthened(const Parameter::Item::CommonData& item);

// For questions, with what the player has put into it: "Grey Blade+10", "Thorn Lv.4, Ability Lv.6".
std::string NameOf(const Parameter::Item::CommonData& item);

// Not in use, not locked, not worn in the sibling game, and not the one item that nobody parts with.
template <class Item>
bool IsFree(const Item& item) {
  if constexpr (requires { item.Dynamic.IsCorvanthEquip; })
    if (item.Dynamic.IsCorvanthEquip) return false;
  return !item.Dynamic.IsLock && item.Index != ItemSerializer::CommonData::SpecialIndex && !IsInUse(item.ItemNO);
}

}  // namespace GiveAway
