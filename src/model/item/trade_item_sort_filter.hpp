/*
 * Keeps the chosen sort order and filters of the trading screens as plain records, with their
 * members listed for the record macros.
 */
#pragma once
#include "definitions/item_list.hpp"
#include "records/fields.hpp"

// How the trading screens sort and filter items.
namespace Parameter::Item {
struct TradeItemSortInfo {
  Definition::Item::TradeItemSortType sortType = Definition::Item::TradeItemSortType::Category;
  bool isAcendingOrder = true;
  FIELDS(TradeItemSortInfo, NoBase, sortType, isAcendingOrder)
};

struct TradeItemFilterInfo {
  Definition::Item::ItemCategoryFilterType category{};
  Definition::Item::ElementFilterType element{};
  Definition::Item::RareFilterType rare{};
  Definition::Item::WeaponType weapon{};
  Definition::Item::SexType sex{};
  Definition::Item::AwakingType awaking{};
  // Assigns a fresh value, so members added later are reset as well.
  void FlagReset() { *this = {}; }
  bool operator==(const TradeItemFilterInfo&) const = default;
  // Unlike the comparison, this list does not pick up new members by itself.
  FIELDS(TradeItemFilterInfo, NoBase, category, element, rare, weapon, sex, awaking)
};
}  // namespace Parameter::Item
