#pragma once
#include "engine/task.hpp"
#include "model/item/trade_item_sort_filter.hpp"
#include "ui/lists/item_orders.hpp"

// How the player's items are sorted and filtered that he can trade. The choice is kept for the character.
ItemKeys OrderOf(const Parameter::Item::TradeItemSortInfo& info);
bool Passes(const Parameter::Item::TradeItemFilterInfo& filter, const ItemUIParameter& entry);
std::string TitleOf(const Parameter::Item::TradeItemSortInfo& info);
Task CoChooseTradeOrder();
