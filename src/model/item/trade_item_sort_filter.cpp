/*
 * Names the sort and filter settings to the RECORDS macro.
 */
#include "model/item/trade_item_sort_filter.hpp"

#include "records/tables.hpp"

using namespace Parameter::Item;

RECORDS(TradeItemSortInfo, TradeItemFilterInfo)
