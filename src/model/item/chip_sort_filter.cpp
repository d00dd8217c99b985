/*
 * Converts sort and filter settings between older single types and newer flags grouped by
 * property, and tests chips against the flags. Two tables drive the filters: properties gives
 * access to members of different enum types as plain ints, and oldFilterTypes ties older types to
 * those flags. To test a chip, FlagsOf describes it as a filter of its own, which is then compared
 * with the wanted one property by property. The awakening filter swaps the status test for its
 * own, which also reads decisionList, so that list must be filled in before materials can count.
 */
#include "model/item/chip_sort_filter.hpp"

#include <algorithm>

#include "model/item/chip.hpp"
#include "records/tables.hpp"

using namespace Parameter;
using namespace Definition::Item;

RECORDS(Chip::ChipSortFilterInfo, Item::ChipSortInfo, Item::ChipDefaultFilterInfo, Item::ChipAwakeFilterInfo)

namespace Parameter::Item {
namespace {

// By ChipSortType.
constexpr struct {
  // The position of an entry is the value of the older type, so entries must not be moved: entry 2
  // is Rarity descending, entry 3 Rarity ascending.
  NewChipSortType type;
  bool isAscending;
} oldSortTypes[] = {
    {NewChipSortType::GainOrder, false}, {NewChipSortType::GainOrder, true},       {NewChipSortType::Rarity, false},
    {NewChipSortType::Rarity, true},     {NewChipSortType::Cost, false},           {NewChipSortType::Cost, true},
    {NewChipSortType::Level, false},     {NewChipSortType::Level, true},           {NewChipSortType::Category, true},
    {NewChipSortType::Attribute, true},  {NewChipSortType::AttributeValue, false}, {NewChipSortType::HP, false},
    {NewChipSortType::CP, false},        {NewChipSortType::SlotCost, false},       {NewChipSortType::SlotCost, true},
    {NewChipSortType::Favorite, false},  {NewChipSortType::ActionType, true}};

using Filter = ChipDefaultFilterInfo;

// Plain function pointers suffice because the lambdas in Make capture nothing; the member is part
// of the template argument.
struct Property {
  NewChipFilterMainType type;
  int (*flags)(const Filter& filter);
  void (*set)(Filter& filter, int flags);
};
template <auto member>
constexpr Property Make(NewChipFilterMainType type) {
  return {type, [](const Filter& filter) { return static_cast<int>(filter.*member); },
          [](Filter& filter, int flags) {
            // The type of filter.*member is a reference here, and an int cannot be cast to a
            // reference to an enum, so the reference is removed first.
            filter.*member = static_cast<std::remove_reference_t<decltype(filter.*member)>>(flags);
          }};
}
// A filter member without an entry here would be ignored by IsSetFlg, ChangeStatus and
// FilterCheck.
constexpr Property properties[] = {
    Make<&Filter::element>(NewChipFilterMainType::Element),
    Make<&Filter::rare>(NewChipFilterMainType::Rarity),
    Make<&Filter::function>(NewChipFilterMainType::Function),
    Make<&Filter::category>(NewChipFilterMainType::Category),
    Make<&Filter::status>(NewChipFilterMainType::Status),
    Make<&Filter::linkskill>(NewChipFilterMainType::LinkSkill),
    Make<&Filter::gearmaid>(NewChipFilterMainType::Gearmaid),
    Make<&Filter::userfunc>(NewChipFilterMainType::UserFunc),
    Make<&Filter::level>(NewChipFilterMainType::Level),
    Make<&Filter::ability>(NewChipFilterMainType::Ability),
};
const Property* Find(NewChipFilterMainType type) {
  auto found =
      std::find_if(std::begin(properties), std::end(properties), [=](auto& each) { return each.type == type; });
  return found == std::end(properties) ? nullptr : found;
}

// Runs of older types that stand for consecutive flags, by property and flag.
constexpr struct {
  NewChipFilterMainType property;
  // The flag of the first type in the run; each further type takes the next higher bit. In a run
  // that starts with 1, the third type gets 4.
  int flag;
  FilterType first, last;
} oldFilterTypes[] = {
    {NewChipFilterMainType::Element, 1, FilterType::Fire, FilterType::Dark},
    {NewChipFilterMainType::Rarity, 1, FilterType::rare1, FilterType::rare14},
    {NewChipFilterMainType::Function, 1, FilterType::Active, FilterType::Support},
    {NewChipFilterMainType::Category, 1, FilterType::Character, FilterType::Enemy},
    {NewChipFilterMainType::Category, 128, FilterType::Mag, FilterType::Mag},
    {NewChipFilterMainType::Status, 1, FilterType::ReleaseAfter, FilterType::ReleaseAfter},
    {NewChipFilterMainType::Status, 2, FilterType::ReleaseBefore, FilterType::ReleaseBefore},
    {NewChipFilterMainType::LinkSkill, 1, FilterType::ExistLinkSkill, FilterType::NoneLinkSkill},
    {NewChipFilterMainType::Gearmaid, 1, FilterType::WepReleaseBefore, FilterType::WepReleaseAfter},
    {NewChipFilterMainType::UserFunc, 1, FilterType::Favorite, FilterType::NonFavorite},
    {NewChipFilterMainType::Level, 1, FilterType::CanLvUp, FilterType::CanLvUp},
    {NewChipFilterMainType::Level, 2, FilterType::LvMax, FilterType::LvMax},
    {NewChipFilterMainType::Ability, 1, FilterType::CanAbilityLvUp, FilterType::CanAbilityLvUp},
    {NewChipFilterMainType::Ability, 2, FilterType::AbilityLvMax, FilterType::AbilityLvMax},
};
// Calls visit with each older type, its property and its flag.
template <class Visit>
void EachOldType(Visit visit) {
  // The result of Find is used without a check, so each property named in oldFilterTypes needs an
  // entry in properties. Types are visited in the order of the table.
  for (auto& [type, flag, first, last] : oldFilterTypes)
    for (int i = 0; i <= static_cast<int>(last) - static_cast<int>(first); ++i)
      visit(static_cast<FilterType>(static_cast<int>(first) + i), *Find(type), flag << i);
}

ChipCategoryType CategoryOf(const Chip::BaseData& chip) {
  const int gearmaid = chip.Spec.GearmaidID;
  switch (chip.Type) {
    case TypeID::SpecialVessa:
      // Only numbers from 1 to 89999 count as Gearmaid; 0 and those from 90000 on fall under
      // Character.
      return gearmaid > 0 && gearmaid < 90000 ? ChipCategoryType::Gearmaid : ChipCategoryType::Character;
    case TypeID::Extra:
      return chip.Index >= 1101 && chip.Index <= 4700 ? ChipCategoryType::PA_TEC : ChipCategoryType::Intensification;
    case TypeID::Item:
    case TypeID::EvolutionMaterial:
    case TypeID::AwakeningMaterial:
    case TypeID::AwakeningSkillMaterial: return ChipCategoryType::Item;
    case TypeID::StrengthMaterial:
    case TypeID::LiquidationMaterial: return ChipCategoryType::Dimension;
    case TypeID::Mag: return ChipCategoryType::Mag;
    default:
      return ChipCategoryFilterMethod::IsEqualEnemyType(chip.Type) ? ChipCategoryType::Enemy : ChipCategoryType::None;
  }
}

// The flags that are true of a chip.
Filter FlagsOf(const Chip::BaseData& chip) {
  // Numbers outside 0 to 30 give no flag, which keeps the shift within a positive int. Rarity 3
  // becomes bit 2, so 4, while rarity 0 becomes -1 and gives 0.
  auto bit = [](int number) { return number >= 0 && number < 31 ? 1 << number : 0; };
  const auto& state = chip.Dynamic;
  Filter is;
  is.element = static_cast<ElementFilterType>(bit(static_cast<int>(chip.Spec.Element)));
  is.rare = static_cast<RareFilterType>(bit(chip.Rarity - 1));
  is.function = state.AbilityType == 1   ? ChipFunctionType::Active
                : state.AbilityType == 2 ? ChipFunctionType::Support
                                         : ChipFunctionType::None;
  is.category = CategoryOf(chip);
  // A chip that can still evolve is ReleaseBefore. A Mag is put there whatever its EvolutionID.
  is.status = chip.Spec.EvolutionID != 0 || chip.Type == TypeID::Mag ? ChipStatusType::ReleaseBefore
                                                                     : ChipStatusType::ReleaseAfter;
  is.linkskill = chip.ChildSkillEffect ? ChipLinkSkillType::Have : ChipLinkSkillType::NotHave;
  // Other chips keep 0 here, so they fail as soon as a filter asks for either gearmaid status. A
  // missing release effect counts as not released.
  if (chip.Type == TypeID::SpecialVessa && chip.Spec.GearmaidID > 0)
    is.gearmaid = chip.WPCAbiReleaseEffect && chip.WPCAbiReleaseEffect->isRelease ? GearmaidStatusType::ReleaseAfter
                                                                                  : GearmaidStatusType::ReleaseBefore;
  is.userfunc = state.IsLock ? UserFunctionType::Favorite : UserFunctionType::NonFavorite;
  is.level = state.Level < chip.Spec.MaxLevel ? ChipLevelType::IsLevelUp : ChipLevelType::IsLevelMax;
  is.ability =
      state.AbilityLevel < state.AbilityMaxLevel ? ChipAbilityLevelType::IsLevelUp : ChipAbilityLevelType::IsLevelMax;
  return is;
}

}  // namespace

// Looks for the exact direction first and then settles for the same type in the other one. HP
// ascending has no entry, for example, and becomes HP descending, so converting there and back can
// turn the direction. A type without an entry gives GainOrderAsc.
ChipSortType ChipSortInfo::GetOldSortType() const {
  auto find = [this](bool isAnyDirection) {
    return std::find_if(std::begin(oldSortTypes), std::end(oldSortTypes), [&](auto& old) {
      return old.type == sortType && (isAnyDirection || old.isAscending == isAcendingOrder);
    });
  };
  auto found = find(false);
  if (found == std::end(oldSortTypes)) found = find(true);
  return found == std::end(oldSortTypes) ? ChipSortType::GainOrderAsc
                                         : static_cast<ChipSortType>(found - std::begin(oldSortTypes));
}

ChipSortInfo& ChipSortInfo::ConvertNewSortType(ChipSortType oldType) {
  // Guards the index into the table, which therefore needs an entry for each value from Min up to,
  // but not including, Max. sortTitleCode is not changed here.
  if (oldType >= ChipSortType::Min && oldType < ChipSortType::Max) {
    const auto& old = oldSortTypes[static_cast<int>(oldType)];
    sortType = old.type;
    isAcendingOrder = old.isAscending;
  }
  return *this;
}

ChipFilterComplementInfo ChipFilterComplementInfo::Of(FilterType oldType) {
  // Stays without flags when the older type is not in the table. ChangeStatus then changes
  // nothing.
  ChipFilterComplementInfo info;
  EachOldType([&](FilterType type, const Property& property, int flag) {
    if (type == oldType) info = {property.type, flag};
  });
  return info;
}

ChipDefaultFilterInfo::ChipDefaultFilterInfo(const std::vector<FilterType>& oldTypes) {
  EachOldType([&](FilterType type, const Property& property, int flag) {
    // Adds to the flags already there, so several older types of one property combine: the first
    // two elements give 1 | 2 = 3.
    if (std::find(oldTypes.begin(), oldTypes.end(), type) != oldTypes.end())
      property.set(*this, property.flags(*this) | flag);
  });
}

std::vector<FilterType> ChipDefaultFilterInfo::GetConvertOldFilterTypeList() const {
  std::vector<FilterType> types;
  EachOldType([&](FilterType type, const Property& property, int flag) {
    // Flags without an older type are dropped. The list follows the table, not the order of the
    // list that the filter was made from.
    if (property.flags(*this) & flag) types.push_back(type);
  });
  return types;
}

bool ChipDefaultFilterInfo::IsSetFlg() const {
  return std::any_of(std::begin(properties), std::end(properties), [&](auto& each) { return each.flags(*this) != 0; });
}

bool ChipDefaultFilterInfo::IsHitFlg(const ChipFilterComplementInfo& info) const {
  auto* property = Find(info.mainType);
  // What remains are flags of the button that are not set. With flags 5, a button of 4 is hit, but
  // one of 6 leaves 2 and is not.
  return property && (info.subType & ~property->flags(*this)) == 0;
}

void ChipDefaultFilterInfo::ChangeStatus(const ChipFilterComplementInfo& info) {
  auto* property = Find(info.mainType);
  if (!property) return;
  const int flags = property->flags(*this);
  // A button that is partly set is first completed: flags 5 with a button of 6 give 7, and a
  // second press clears both bits and gives 1, not 5.
  property->set(*this, IsHitFlg(info) ? flags & ~info.subType : flags | info.subType);
}

// On a ChipAwakeFilterInfo this assigns only the base part, so decisionList stays.
void ChipDefaultFilterInfo::FlagReset() { *this = {}; }

bool ChipDefaultFilterInfo::FilterCheck(const Chip::BaseData& chip) const {
  const Filter is = FlagsOf(chip);
  // One common flag is enough within a property, but each restricted property must match. A chip
  // with element flag 2 and rarity flag 4 passes element 6 with rarity 0, but fails with rarity 1.
  return std::all_of(std::begin(properties), std::end(properties), [&](auto& each) {
    const int flags = each.flags(*this);
    return flags == 0 || (flags & each.flags(is)) != 0;
  });
}

bool ChipAwakeFilterInfo::FilterCheck(const Chip::BaseData& chip) const {
  // A copy with the status cleared lets the base test handle the other properties, as 0 restricts
  // nothing. The method is not virtual: a call through a ChipDefaultFilterInfo reference runs the
  // base test alone.
  ChipDefaultFilterInfo others = *this;
  others.status = {};
  return others.FilterCheck(chip) && IsStatus(chip);
}

bool ChipAwakeFilterInfo::IsStatus(const Chip::BaseData& chip) const {
  using enum ChipStatusType;
  // Flags are alternatives, so a match with the ordinary status settles it. Past this point only
  // the statuses about materials can still let the chip through.
  if (status == None || (status & FlagsOf(chip).status) != None) return true;
  auto found =
      std::find_if(decisionList.begin(), decisionList.end(), [&](auto& decision) { return decision.masterID == chip; });
  // Without an entry nothing is known about the materials. With CanAwake set, a chip that can
  // still evolve is rejected here, even if other material flags are set too.
  if (found == decisionList.end() || (Has(status, CanAwake) && chip.Spec.EvolutionID != 0)) return false;

  // The next slot to awaken.
  const auto& awakening = chip.Awakening;
  // The number of acquired skills serves as the index: with two acquired, slot 2 is next. This
  // relies on slots being acquired in order.
  const std::size_t next = awakening.Skills.size();
  if (next < awakening.AllSkills.size() && next < found->skillAwake.size()) {
    if (!found->skillAwake[next] && Has(status, NotEnoughAwake)) return true;
    // Having the materials is not enough: the chip must also have reached its highest level. The
    // check for missing materials above does not ask for that.
    if (found->skillAwake[next] && Has(status, CanAwake) && chip.Dynamic.Level >= chip.Spec.MaxLevel) return true;
  }
  for (std::size_t slot = 0; slot < std::min(next, found->skillUp.size()); ++slot) {
    const auto& skill = awakening.Skills[slot];
    const auto& levels = found->skillUp[slot];
    // Entry 0 of levels belongs to level 1, so a skill at level 2 reads levels[1] and needs at
    // least two entries. Skills holds no skill at level 0 when NewChipAwakening fills it, which
    // keeps the index from wrapping below zero.
    if (!skill.IsMaxLevel() && skill.Level <= levels.size() &&
        Has(status, levels[skill.Level - 1u] ? CanAwakeSkillUp : NotEnoughSkillUp))
      return true;
  }
  return false;
}

// CategoryOf asks this for types it does not name itself, so an enemy type left out here would end
// up in category None.
bool ChipCategoryFilterMethod::IsEqualEnemyType(TypeID type) {
  switch (type) {
    case TypeID::Darker:
    case TypeID::Native:
    case TypeID::Dragon:
    case TypeID::Mecha:
    case TypeID::Chimera:
    case TypeID::Legend:
    case TypeID::ReconMachine:
    case TypeID::TitanBlack: return true;
    default: return false;
  }
}

}  // namespace Parameter::Item
