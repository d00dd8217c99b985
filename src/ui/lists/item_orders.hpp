#pragma once
#include "base/sort_keys.hpp"
#include "definitions/item_list.hpp"
#include "ui/item_ui_parameter.hpp"

// How lists sort items, for SortBy.
using ItemKeys = SortKeys<Ref<ItemUIParameter>>;

ItemKeys OrderBySortType(Definition::Item::SortType type);  // what the player wears comes first
ItemKeys OrderOfGoods(Definition::Item::SortType type);     // for shops and markets: whatever the player wears
// To pick something of a kind for a palette, or to sell.
ItemKeys OrderOfPicker(Definition::Item::SortType type, Definition::Item::KindID kind, int palette = -1);
ItemKeys OrderToGrind(Definition::Item::SortType type);
ItemKeys OrderToLend(Definition::Item::SortType type, int64_t lentWeapon);  // weapons, for other players

// The figure that lists sorted so show; none: their choice.
Definition::StatusType StatusOf(Definition::Item::SortType type);
