/*
 * Searches the player's inventory by master number for what a grind uses up: how many of an item
 * there are, and which helping items can be offered.
 */
#include "scenes/lobby/item_lab/forge_items.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/stack.hpp"
#include "state/global_player.hpp"

using ItemSerializer::MasterNO::MasterNOToLong;

namespace {
const Parameter::Item::ItemMap& Pack() { return Global::player->Equipment->Inventory->Item; }
}  // namespace

int ForgeItems::CountHeld(int64_t masterNo) {
  int count = 0;
  for (auto& [number, item] : Pack()) {
    if (MasterNOToLong(*item) != masterNo) continue;
    const auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(item.get());
    // Two stacks of 99 and 5 give 104; an item that is no stack counts as one.
    count += stack ? stack->Dynamic.Count : 1;
  }
  return count;
}

std::string ForgeItems::Option::Name() const {
  return item ? item->Name : Contents::Text::Database::GetString_UI("item_grind_not_use");
}

std::vector<ForgeItems::Option> ForgeItems::HeldOf(const OptionList& list) {
  std::vector<Option> held;
  for (auto& [number, item] : Pack()) {
    const auto found = std::ranges::find(list, MasterNOToLong(*item), [](auto& option) { return option.masterNo; });
    // Each matching inventory entry gets its own option, so two stacks of one item appear twice.
    if (found != list.end()) held.push_back({item, found->effectValue});
  }
  // Options with the same SortOrder stay in the order of the inventory.
  std::ranges::stable_sort(held, {}, [](auto& option) { return option.item->SortOrder; });
  return held;
}
