#pragma once
#include <string>
#include <vector>

#include "definitions/item_list.hpp"
#include "model/item/master_no.hpp"
#include "records/fields.hpp"

namespace Parameter::Chip {
// How a chip list is sorted and filtered, as the save file keeps it: in older types.
struct ChipSortFilterInfo {
  Definition::Item::ChipSortType sortType{};
  std::vector<Definition::Item::FilterType> filterType;
  FIELDS(ChipSortFilterInfo, NoBase, sortType, filterType)
};
}  // namespace Parameter::Chip

namespace Parameter::Item {
namespace Chip {
struct BaseData;
}

struct ChipSortInfo {
  Definition::Item::NewChipSortType sortType = Definition::Item::NewChipSortType::GainOrder;
  bool isAcendingOrder = false;
  std::string sortTitleCode = "window_sort_gainorder";
  FIELDS(ChipSortInfo, NoBase, sortType, isAcendingOrder, sortTitleCode)

  // An older type includes the direction. What is none leaves the setting as it is.
  Definition::Item::ChipSortType GetOldSortType() const;
  ChipSortInfo& ConvertNewSortType(Definition::Item::ChipSortType oldType);
};

// What one filter button stands for: flags of one property.
struct ChipFilterComplementInfo {
  Definition::Item::NewChipFilterMainType mainType{};
  int subType = 0;
  static ChipFilterComplementInfo Of(Definition::Item::FilterType oldType);
};

// Which chips a list shows. Flags of one property are alternatives; none of them restricts nothing.
struct ChipDefaultFilterInfo {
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
  FIELDS(ChipDefaultFilterInfo, NoBase, element, rare, function, category, status, level, ability, gearmaid, userfunc,
         linkskill)

  ChipDefaultFilterInfo() = default;
  // Older types stand for one flag each. They know no rarity above 14 and nothing of awakening.
  explicit ChipDefaultFilterInfo(const std::vector<Definition::Item::FilterType>& oldTypes);
  std::vector<Definition::Item::FilterType> GetConvertOldFilterTypeList() const;

  bool IsSetFlg() const;                                      // restricts anything
  bool IsHitFlg(const ChipFilterComplementInfo& info) const;  // all flags of the button are set
  void ChangeStatus(const ChipFilterComplementInfo& info);    // sets them, or clears them when all of them are set
  void FlagReset();
  bool FilterCheck(const Chip::BaseData& chip) const;
};

// For a sort of chip: whether the player has the materials for awakening.
struct ChipAwakeFilterDecisionMethod {
  MasterNO masterID;
  std::vector<bool> skillAwake;            // by slot: to acquire its skill
  std::vector<std::vector<bool>> skillUp;  // by slot and by its level from 1: to raise the skill
};

// The same for the lists of chips to awaken, which can also be filtered by what the materials allow.
struct ChipAwakeFilterInfo : ChipDefaultFilterInfo {
  std::vector<ChipAwakeFilterDecisionMethod> decisionList;
  static constexpr int LocalMembers = 1;  // the list does not travel
  FIELDS(ChipAwakeFilterInfo, ChipDefaultFilterInfo)

  bool FilterCheck(const Chip::BaseData& chip) const;

 private:
  bool IsStatus(const Chip::BaseData& chip) const;
};

namespace ChipCategoryFilterMethod {
bool IsEqualEnemyType(Definition::Item::TypeID type);  // the chip shows an enemy
}

}  // namespace Parameter::Item
