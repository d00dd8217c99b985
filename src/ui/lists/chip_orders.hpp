#pragma once
#include "base/sort_keys.hpp"
#include "model/item/chip_sort_filter.hpp"
#include "ui/lists/chip_palette_parameter.hpp"

// How lists sort chips, for SortBy.
using ChipKeys = SortKeys<Ref<ChipPaletteParameter>>;

ChipKeys OrderOf(const Parameter::Item::ChipSortInfo& info);       // the newer lists
ChipKeys AwakeOrderOf(const Parameter::Item::ChipSortInfo& info);  // the lists of chips to awaken
ChipKeys OrderOf(Definition::Item::ChipSortType type);             // the older lists
