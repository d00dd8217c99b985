/*
 * Applies RECORDS to the three types that hold chip list sort and filter choices.
 */
#include "model/chip_sort_filter.hpp"

#include "records/tables.hpp"

using namespace Parameter;

RECORDS(Chip::ChipSortFilterInfo, Item::ChipSortInfo, Item::ChipAwakeFilterInfo)
