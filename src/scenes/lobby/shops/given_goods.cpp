/*
 * Keeps the chosen items with their counts, sorted as regular chips, material chips and the rest.
 * Put changes this list, and the sums, names and warnings are worked out from it at each call, so
 * no total has to be kept in step. LeavePack reads the list too, so it has to run before Clear.
 */
#include "scenes/lobby/shops/given_goods.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "model/item/costume.hpp"
#include "net/messages/item.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/give_away.hpp"
#include "state/global_system.hpp"
#include "ui/item_ui_parameter.hpp"

namespace {
int OrderInPack(const GivenGoods::Entry& entry) {
  const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(entry.item.get());
  return !chip ? 2 : chip->IsMaterialChip() ? 1 : 0;
}
}  // namespace

int GivenGoods::HeldOf(const Ref<Item>& item) {
  const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(item.get());
  if (chip && chip->IsMaterialChip()) return chip->Dynamic.Num;  // more kinds than the laboratory uses
  ItemUIParameter entry;
  entry.item = item;
  return entry.GetStackCount();
}

int GivenGoods::CountOf(const Ref<Item>& item) const {
  const auto found = std::ranges::find(entries_, item, &Entry::item);
  return found == entries_.end() ? 0 : found->count;
}

// Entries are found by reference, so the same object must be passed again to change one. The count
// replaces the old one: 3 and then 5 leaves 5, and zero or less removes the entry or adds none.
void GivenGoods::Put(const Ref<Item>& item, int count) {
  const auto found = std::ranges::find(entries_, item, &Entry::item);
  if (found == entries_.end()) {
    const Entry added{item, count};
    // upper_bound goes behind all entries of the same rank, which keeps the order of choice: with
    // ranks 0, 0, 1, 2 another 1 lands before the 2. It relies on the list being sorted already.
    if (count > 0) entries_.insert(std::ranges::upper_bound(entries_, OrderInPack(added), {}, OrderInPack), added);
  } else if (count > 0) {
    found->count = count;
  } else {
    entries_.erase(found);
  }
}

int GivenGoods::Sum() const {
  int sum = 0;
  for (auto& entry : entries_) sum += entry.count;
  return sum;
}

int64_t GivenGoods::SalePrice() const {
  int64_t sum = 0;
  for (auto& entry : entries_) sum += entry.item->SalePrice * entry.count;
  return sum;
}

std::vector<std::string> GivenGoods::Names(const std::string& count) const {
  std::vector<std::string> names;
  for (auto& entry : entries_) names.push_back(GiveAway::NameOf(*entry.item) + Format(count, entry.count));
  return names;
}

bool GivenGoods::HasRare() const {
  constexpr int rare = 7;
  return std::ranges::any_of(entries_, [](auto& entry) { return entry.item->Rarity >= rare; });
}

bool GivenGoods::HasStarGems() const {
  // The cast gives null for items of another type, which have no gems; a FondnessVal of 0 counts
  // as having them.
  const auto hasGems = [](auto* clothes) {
    return clothes && clothes->Dynamic.IsFondness && clothes->Dynamic.FondnessVal >= 0;
  };
  return Global::system->IsAccountKestromID() && std::ranges::any_of(entries_, [&](auto& entry) {
           return hasGems(dynamic_cast<const Parameter::Item::Costume::BaseData*>(entry.item.get())) ||
                  hasGems(dynamic_cast<const Parameter::Item::Parts::BaseData*>(entry.item.get()));
         });
}

// Each notice holds what remains and what goes: of 12 held pieces, 5 given make 7 and 5. No count
// may exceed HeldOf.
void GivenGoods::LeavePack() const {
  std::vector<Tarvex::Common::O::Item::RemovedNotice> notices;
  for (auto& [item, count] : entries_)
    notices.push_back({item->ItemNO, static_cast<int16_t>(HeldOf(item) - count), static_cast<int16_t>(count)});
  ReplyNews::TakeUsed(notices);
}
