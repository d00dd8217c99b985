/*
 * Turns a sort choice into the keys by which SortBy compares chips. The chosen key comes from a
 * table, indexed by the sort type, and rises or falls as the player wants; keys for ties follow
 * it, so they matter only among chips that are equal in it. The older lists convert their sort
 * type to the newer one first and then take the same path, with a tie order of their own.
 */
#include "ui/lists/chip_orders.hpp"

#include <algorithm>

using Definition::Item::ChipSortType;
using Definition::Item::NewChipSortType;
using Parameter::Item::ChipSortInfo;
using Entry = Ref<ChipPaletteParameter>;
using Key = int64_t (*)(const Entry&);

namespace {
int64_t Number(const Entry& entry) { return entry->chip->ItemNO; }
int64_t Rarity(const Entry& entry) { return entry->chip->Rarity; }
int64_t Category(const Entry& entry) { return entry->chip->SortOrder; }
int64_t Cost(const Entry& entry) { return entry->CalcCost(); }
int64_t Level(const Entry& entry) { return entry->chip->Dynamic.Level; }
int64_t Element(const Entry& entry) { return static_cast<int>(entry->chip->Spec.Element); }
int64_t Attribute(const Entry& entry) { return entry->AddAttributeValue(); }
int64_t HP(const Entry& entry) { return entry->AddHPValue(); }
int64_t CP(const Entry& entry) { return entry->AddCPValue(); }
int64_t LinkCost(const Entry& entry) { return entry->LinkSkillCost(); }
int64_t IsLock(const Entry& entry) { return entry->chip->Dynamic.IsLock; }
int64_t Action(const Entry& entry) { return entry->chip->Dynamic.AbilityType; }
int64_t Type(const Entry& entry) { return static_cast<int>(entry->chip->Type); }
bool IsMag(const Entry& entry) { return entry->chip->Type == Definition::Item::TypeID::Mag; }
bool HasNoAction(const Entry& entry) { return Action(entry) == 0; }

int64_t SkillCount(const Entry& entry) { return std::ssize(entry->chip->Awakening.Skills); }
int64_t FullSkillCount(const Entry& entry) {
  auto& skills = entry->chip->Awakening.Skills;
  return std::count_if(skills.begin(), skills.end(), [](auto& skill) { return skill.IsMaxLevel(); });
}
// The order of the tests matters: a chip can have isAwake and isAwakeSkillUp at once and then
// ranks 1, not 2.
int64_t AwakeRank(const Entry& entry) {
  return entry->isAwakeMax ? 4 : entry->isAwake ? 1 : entry->isAwakeSkillUp ? 2 : 3;
}

// Among chips that are equal in what the player has chosen.
const ChipKeys Rest{Rising(Element), Rising(Type), Rising(Rarity), Rising(Category), Rising(Number)};
// Rarity and number run against Rest: of tied chips with rarity 5 and 7, Rest puts 5 first, this
// one 7.
const ChipKeys OldRest{Rising(Element), Rising(Type), Falling(Rarity), Rising(Category), Falling(Number)};

// By NewChipSortType.
constexpr Key Keys[] = {Element,   Number, Rarity, Cost,     Level,  Category, Element,
                        Attribute, HP,     CP,     LinkCost, IsLock, Action,   SkillCount};

ChipKeys Chosen(const ChipSortInfo& info) {
  // The index isn't checked, so a new sort type needs its key at the same place in Keys.
  const Key key = Keys[static_cast<int>(info.sortType)];
  ChipKeys keys{info.isAcendingOrder ? Rising(key) : Falling(key)};
  // In front of the cost key, so that mags stay behind the others whether cost rises or falls.
  if (info.sortType == NewChipSortType::Cost) keys.insert(keys.begin(), Last(IsMag));
  if (info.sortType == NewChipSortType::AwakeLevel) keys.push_back(Rising(FullSkillCount));
  return keys;
}
}  // namespace

ChipKeys OrderOf(const ChipSortInfo& info) { return Chosen(info) + Rest; }

ChipKeys AwakeOrderOf(const ChipSortInfo& info) {
  // Here level leads and the ranks fall, 4 first; under any other type both only break ties, with
  // rank 1 first.
  if (info.sortType == NewChipSortType::None)
    return ChipKeys{info.isAcendingOrder ? Rising(Level) : Falling(Level), Falling(AwakeRank)} + Rest;
  return Chosen(info) + ChipKeys{Falling(Level), Rising(AwakeRank)} + Rest;
}

ChipKeys OrderOf(ChipSortType type) {
  ChipSortInfo info;
  info.ConvertNewSortType(type);
  ChipKeys keys = Chosen(info) + OldRest;
  // Without this key in front, a rising order would begin with the chips whose action is 0.
  if (type == ChipSortType::ActionType) keys.insert(keys.begin(), Last(HasNoAction));
  return keys;
}
