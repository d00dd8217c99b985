#pragma once
#include <string>
#include <vector>

#include "framework/definitions/item_list.hpp"
#include "records/fields.hpp"

namespace Parameter::Chip {
// How a chip list is sorted and filtered, as the save file keeps it: the sort type includes the direction.
struct ChipSortFilterInfo {
  Definition::Item::ChipSortType sortType{};
  std::vector<Definition::Item::FilterType> filterType;
  FIELDS(ChipSortFilterInfo, NoBase, sortType, filterType)
};
}  // namespace Parameter::Chip

namespace Parameter::Item {
struct ChipSortInfo {
  Definition::Item::NewChipSortType sortType = Definition::Item::NewChipSortType::GainOrder;
  bool isAcendingOrder = false;
  std::string sortTitleCode = "window_sort_gainorder";
  FIELDS(ChipSortInfo, NoBase, sortType, isAcendingOrder, sortTitleCode)
};

// What one filter button stands for: flags of one property.
struct ChipFilterComplementInfo {
  Definition::Item::NewChipFilterMainType mainType{};
  int subType = 0;
};

// Which chips the awakening lists show. Flags of one property are alternatives; none of them restricts nothing.
struct ChipAwakeFilterInfo {
  Definition::Item::ElementFilterType element{};
  Definition::Item::RareFilterType rare{};
  Definition::Item::ChipFunctionType function{};
  Definition::Item::ChipCategoryType category{};
  Definition::Item::ChipStatusType status{};
  Definition::Item::ChipLevelType level{};
  Definition::Item::ChipAbilityLevelType ability{};
  Definition::Item::GearmaidStatusType gearmaid{};
  Definition::Item::UserFunctionType userfunc{};
  Definition::Item::ChipLinkSkillType linkskill{};
  FIELDS(ChipAwakeFilterInfo, NoBase, element, rare, function, category, status, level, ability, gearmaid, userfunc,
         linkskill)
};
}  // namespace Parameter::Item
