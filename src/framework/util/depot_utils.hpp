#pragma once
#include <vector>

#include "ui/item_ui_parameter.hpp"

// Moves items between the pack and the depot that is shared with the sibling game. Each holds a limited number of
// entries, of which a stack is one.
namespace DepotUtils {
inline constexpr int DepotStackMax = 999;

using ItemList = std::vector<Ref<ItemUIParameter>>;
struct Retrieved {
  ItemList items;          // those that fit, with as many picked as fit
  bool isComplete = true;  // everything does
};
Retrieved RetrieveItemsToDepot(const ItemList& picked, const ItemList& depot, int capacity);
Retrieved RetrieveItemsToPack(const ItemList& picked, const ItemList& pack, int capacity);
}  // namespace DepotUtils
