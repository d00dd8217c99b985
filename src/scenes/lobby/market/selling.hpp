#pragma once
#include <array>

#include "definitions/item_list.hpp"
#include "engine/task.hpp"

// The seller's pages of the market.
namespace Market {
using GoodsOrders = std::array<Definition::Item::SortType, 4>;  // in which the player has left what he can sell, by tab
Task CoSell(GoodsOrders& orders);                               // puts items on sale
Task CoTakeBack();                                              // those that nobody has bought
Task CoShowSales();                                             // and collects the money
}  // namespace Market
