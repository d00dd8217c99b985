/*
 * Turns the server's accept box records into entries with a name, a kind and a sale flag, then
 * filters and sorts them for display. The container keeps the whole box in server order in one
 * list and rebuilds a second, shown list from it whenever the filter, the order or the contents
 * change. Both lists refer to the same entry objects. The functions for dialog lines work apart
 * from the container, on whatever entries they are given.
 */
#include "scenes/lobby/accept_box/accept_box_entries.hpp"

#include <algorithm>

#include "base/dictionary.hpp"
#include "base/number.hpp"
#include "content/text_database.hpp"
#include "state/item_names.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;

// In here, record means the parameter, not the member. The kind checks below read masterNO, which
// is set before the body runs.
AcceptBoxEntry::AcceptBoxEntry(const AcceptBoxParams& record)
    : record(record), masterNO(ItemSerializer::MasterNO::LongToMasterNO(record.masterNo)), itemName(record.itemName) {
  // The server names what can be ground, with its grinding.
  const std::string name = LobbyUtility::GetItemName(record.masterNo);
  // The client's own name wins, except for weapons and addons, which keep the server's unless it
  // is empty. An item without a local name keeps what was sent.
  if (!name.empty() && (itemName.empty() || (!Is(KindID::Weapon) && !Is(KindID::Addon)))) itemName = name;
  const bool isCharaMake =
      Is(KindID::Stack) && ItemSerializer::Inventory::CalcItemId(masterNO) == Definition::Item::ItemID::StackCharaMake;
  // For other kinds modelID stays 0.
  if (Is(KindID::Costume) || Is(KindID::Parts) || isCharaMake) modelID = record.modelId;
  const bool isHalvard = ItemSerializer::CommonData::IsRebootItem(masterNO);
  // A price of 0 means that it can't be sold, as does either reboot mark.
  canSale = record.salePrice >= 1 && record.isRebooted == 0 && !isHalvard;
}

bool AcceptBoxEntry::IsVisibleHalvardTradableIcon() const {
  using namespace ItemSerializer::CommonData;
  if (!IsClassicAvailableItem(masterNO) || IsRebootItem(masterNO)) return true;
  return record.isRebooted != 0 &&
         (Is(KindID::Costume) || Is(KindID::Stack) || Is(KindID::Parts) || Is(KindID::WeaponCamouflage));
}

// Other kinds answer false even where they count as points, as Corran does.
bool AcceptBoxEntry::HasOwnPicture() const {
  const int type = static_cast<int>(masterNO.Type);
  return Is(KindID::Charges) && type != 9 && type != 98 && type != 99;
}

Parameter::Item::CommonData AcceptBoxEntry::ToItem() const {
  Parameter::Item::CommonData item;
  // Assigns only the MasterNO part of the item; the cast picks that base.
  static_cast<Parameter::Item::MasterNO&>(item) = masterNO;
  // An icon text that is no number gives 0.
  item.IconID = TryParse<uint64_t>(record.icon).value_or(0);
  item.Rarity = record.rarity;
  item.Name = itemName;
  return item;
}

// Goods that aren't counted get their line at once, the sums follow after the loop. Two records of
// the same chip, 3 pieces for 30 and 4 for 40, become one line of 7 for 70, while two equal
// weapons stay two lines.
std::vector<AcceptBoxLine> LinesOf(const AcceptBoxEntries& entries) {
  struct Sum {
    std::string name;
    int64_t num = 0, price = 0;
  };
  Dictionary<int64_t, Sum> sums;
  std::vector<AcceptBoxLine> lines;
  const auto add = [&](const Sum& sum) {
    lines.push_back(
        {GetString_UI("acceptbox_dialog_items", {{"<%item_name>", sum.name}, {"<%item_num>", sum.num}}), sum.price});
  };
  for (auto& entry : entries) {
    const auto& record = entry->record;
    if (!entry->IsCounted()) {
      add({entry->itemName, record.num, record.salePrice});
      continue;
    }
    Sum& sum = sums[record.masterNo];
    // The right side is worked out before it is assigned, so it still reads the old sums, which
    // start at 0.
    sum = {entry->itemName, sum.num + record.num, sum.price + record.salePrice};
  }
  for (auto& [masterNo, sum] : sums) add(sum);
  return lines;
}

std::vector<std::string> TextsOf(const std::vector<AcceptBoxLine>& lines) {
  std::vector<std::string> texts;
  for (auto& line : lines) texts.push_back(line.text);
  return texts;
}

std::string AcceptBoxInfoContainer::TitleOf(SortType type) {
  // Indexed by SortType, so the keys must stand in the order of its values.
  constexpr const char* keys[]{"acceptbox_sort_standard",       "acceptbox_sort_expiration",
                               "acceptbox_sort_chip",           "acceptbox_sort_item",
                               "acceptbox_sort_point",          "acceptbox_sort_all_sale",
                               "acceptbox_rare_asc_sort_title", "acceptbox_rare_dsc_sort_title"};
  return GetString_UI(keys[static_cast<int>(type)]);
}

// The last filter and order survive new records.
void AcceptBoxInfoContainer::Setup(const std::vector<AcceptBoxEntry::AcceptBoxParams>& records) {
  source_.clear();
  for (auto& record : records) source_.push_back(New<AcceptBoxEntry>(record));
  SelectList(lastSelect_, lastSort_);
}

void AcceptBoxInfoContainer::RemoveList(const std::vector<int64_t>& ids) {
  std::erase_if(source_, [&](auto& entry) { return std::ranges::count(ids, entry->record.id) > 0; });
  SelectList(lastSelect_, lastSort_);
}

// Looks only through what is shown, so an ID that is filtered out or already removed is silently
// left out.
AcceptBoxEntries AcceptBoxInfoContainer::Find(const std::vector<int64_t>& ids) const {
  AcceptBoxEntries found;
  std::ranges::copy_if(current_, std::back_inserter(found),
                       [&](auto& entry) { return std::ranges::count(ids, entry->record.id) > 0; });
  return found;
}

namespace {
using SortType = AcceptBoxInfoContainer::SortType;

// What comes first has the smallest key. What is equal stays as the server has sent it.
std::array<int64_t, 5> KeyOf(const AcceptBoxEntry& entry, SortType type) {
  // Keys compare from left to right and false comes before true, so a negated flag puts its group
  // first. Places not filled are 0.
  const auto& record = entry.record;
  const bool isChip = entry.IsChip(), isItem = entry.IsItem(), isPoints = entry.IsPoints();
  switch (type) {
    case SortType::GainOrder: return {-record.sendDate.ticks};
    // Entries without an end go last: an end at 500 ticks gives {0, 500}, an unset one starts with
    // 1.
    case SortType::Expiration: return {record.endDate.ticks <= DateTime::UnsetTicks, record.endDate.ticks};
    // Chips give {0, 1}, items {1, 0} and points {1, 1}, so they come in that order, each group by
    // master number.
    case SortType::Chip: return {!isChip, !isItem, record.masterNo};
    case SortType::Item: return {!isItem, !isPoints, record.masterNo};
    case SortType::Point: return {!isPoints, !isChip, record.masterNo};
    case SortType::AllSale: return {!entry.IsAllSale(), -record.sendDate.ticks};
    // The group counts before the rarity: an item of rarity 3 still precedes a chip of rarity 1.
    // What shows no rarity goes last.
    case SortType::RareAscending: return {!entry.IsShowRarity(), !isItem, !isChip, !isPoints, record.rarity};
    case SortType::RareDescending: return {!entry.IsShowRarity(), !isItem, !isChip, !isPoints, -record.rarity};
  }
  return {};
}
}  // namespace

void AcceptBoxInfoContainer::SelectList(FilterType filter, SortType sort) {
  lastSelect_ = filter;
  lastSort_ = sort;
  current_.clear();
  std::ranges::copy_if(source_, std::back_inserter(current_), [filter](auto& entry) {
    // For Saleable this lets through the unmarked entries; the next step drops those that can't be
    // sold.
    return filter == FilterType::ALL || entry->IsAllSale() == (filter == FilterType::AllSale);
  });
  if (filter == FilterType::Saleable) std::erase_if(current_, [](auto& entry) { return !entry->canSale; });
  // The full list puts marked entries at its end, unless the chosen order is the one that wants
  // them first.
  const bool isMarkedLast = filter == FilterType::ALL && sort != SortType::AllSale;
  std::ranges::stable_sort(
      current_, {}, [=](auto& entry) { return std::pair(isMarkedLast && entry->IsAllSale(), KeyOf(*entry, sort)); });
}
