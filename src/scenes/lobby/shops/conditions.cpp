/*
 * Tells what sort of payment a shop condition asks for, how to name it and which goods meet it.
 * GetConditionGroupType comes first: None stands for certain goods, named by their master number,
 * while points and groups take their name from a text table. MembersOf and AdmitsRarity search the
 * group rows passed in, one for exact goods and the other for rarities.
 */
#include "scenes/lobby/shops/conditions.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/item.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"

using Definition::Item::KindID;

namespace {
constexpr int GroupKind = 251, Billing = 99, FirstGroup = 93;
bool IsPoints(const RecycleShop::Condition& condition) { return condition.kind == static_cast<int>(KindID::Charges); }
}  // namespace

RecycleShop::ConditionGroupType RecycleShop::GetConditionGroupType(const Condition& condition) {
  using enum ConditionGroupType;
  // The kind alone makes it points, whatever its type number is.
  if (IsPoints(condition)) return Point;
  // Indexed by type less 93, so the order must follow the numbers: type 96 gives groups[3], which
  // is EXCUBE. The range check keeps the index within 0 to 6.
  constexpr ConditionGroupType groups[]{RaritySpecified, Unit,     GearmaidPointExChange,      EXCUBE,
                                        GroupItem,       RaidChip, ConditionGroupType::Billing};
  const bool isGroup = condition.kind == GroupKind && condition.type >= FirstGroup && condition.type <= ::Billing;
  return isGroup ? groups[condition.type - FirstGroup] : None;
}

std::string RecycleShop::GetConditionName(const Condition& condition) {
  using namespace Contents::Text::Database;
  std::string name;
  if (GetConditionGroupType(condition) == ConditionGroupType::None) {
    name = LobbyUtility::GetItemName(ItemSerializer::MasterNO::MasterNOToLong(
        {static_cast<KindID>(condition.kind), static_cast<Definition::Item::TypeID>(condition.type),
         static_cast<Definition::Item::SubID>(condition.sub), static_cast<uint16_t>(condition.index)}));
  } else {
    const bool isReview = condition.type == ::Billing && !IsPoints(condition) && Global::system->isAppleReview;
    const auto row = GetInformation_RecycleConditionGroup(
        isReview ? Contents::TextID::Condition_Group_Apple : Contents::TextID::Condition_Group, condition.kind,
        condition.type, condition.sub, condition.index);
    // Without a row the name stays empty, and the line is still written with the number.
    if (row) name = row->Name;
  }
  // Points of type 26 use the "_pt" text and those of type 24 the "_sheet" one. Other points, such
  // as type 19, share the general text with goods.
  constexpr int points[]{9, 26, 28, 34}, sheets = 24;
  const char* key = !IsPoints(condition)                             ? "recycle_item_trade_info"
                    : std::ranges::count(points, condition.type) > 0 ? "recycle_item_trade_info_pt"
                    : condition.type == sheets                       ? "recycle_item_trade_info_sheet"
                                                                     : "recycle_item_trade_info";
  return Format(GetString_UI(key), name, condition.requestNum);
}

std::vector<int64_t> RecycleShop::MembersOf(const Condition& condition, const Groups& groups) {
  // A RaidChip condition with index 0 takes rows of any index; in other conditions 0 must match
  // like any other number.
  const bool isAnyIndex = condition.index == 0 && GetConditionGroupType(condition) == ConditionGroupType::RaidChip;
  std::vector<int64_t> members;
  for (auto& group : groups)
    if (group.cKind == condition.kind && group.cType == condition.type && group.cSub == condition.sub &&
        (isAnyIndex || group.cIdx == condition.index))
      members.push_back(static_cast<int64_t>(group.masterNO));
  return members;
}

bool RecycleShop::AdmitsRarity(const Condition& condition, const Groups& groups, KindID kind, int rarity) {
  // Units are the second sort where weapons are admitted too.
  const bool isSecond = kind == KindID::Addon && GetConditionGroupType(condition) == ConditionGroupType::EXCUBE;
  return std::ranges::any_of(groups, [&](auto& group) {
    // A row's master number carries the rarity in its Index and the sort in its Sub. For an Addon
    // under EXCUBE, Sub must be 2; otherwise it must be 1.
    const auto admitted = ItemSerializer::MasterNO::LongToMasterNO(static_cast<int64_t>(group.masterNO));
    return group.cKind == condition.kind && group.cType == condition.type &&
           static_cast<int>(admitted.Sub) == (isSecond ? 2 : 1) && admitted.Index == rarity;
  });
}
