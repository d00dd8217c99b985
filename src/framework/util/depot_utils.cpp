/*
 * Works out how much of each picked entry fits on the other side and cuts the pick down to that.
 * Both functions go through the picks in order and keep running totals, so earlier picks use up
 * room that later ones then lack. Take records the outcome.
 */
#include "framework/util/depot_utils.hpp"

#include <algorithm>
#include <map>

#include "definitions/global.hpp"
#include "state/global_item.hpp"

namespace DepotUtils {
namespace {
using Counts = std::map<int64_t, int>;  // by master number

bool IsStack(const ItemUIParameter& entry) { return entry.item->Kind == Definition::Item::KindID::Stack; }
int64_t GetMasterNo(const ItemUIParameter& entry) { return ItemSerializer::MasterNO::MasterNOToLong(*entry.item); }

// Writes the cut count into the picked entry itself, which the caller's list shares. A count of 0
// leaves the entry out.
void Take(Retrieved& retrieved, const Ref<ItemUIParameter>& entry, int count) {
  if (count < entry->saleNum) retrieved.isComplete = false;
  if (count <= 0) return;
  entry->saleNum = count;
  retrieved.items.push_back(entry);
}
}  // namespace

Retrieved RetrieveItemsToDepot(const ItemList& picked, const ItemList& depot, int capacity) {
  Counts rooms;  // in the stacks that are there
  for (auto& entry : depot)
    if (IsStack(*entry)) rooms[GetMasterNo(*entry)] += DepotStackMax - entry->maxSaleNum;
  int free = std::max(capacity - static_cast<int>(depot.size()), 0);

  Retrieved retrieved;
  for (auto& entry : picked) {
    const int stackMax = IsStack(*entry) ? DepotStackMax : 1;
    int& room = rooms[GetMasterNo(*entry)];
    const int count = std::min(entry->saleNum, room + free * stackMax);
    // Rounds up to whole stacks. With room 9 and 2 free entries, a pick of 1500 needs (1491 + 998)
    // / 999 = 2 new stacks and leaves room 507.
    const int newStacks = count > room ? (count - room + stackMax - 1) / stackMax : 0;
    room += newStacks * stackMax - count;
    free -= newStacks;
    Take(retrieved, entry, count);
  }
  return retrieved;
}

Retrieved RetrieveItemsToPack(const ItemList& picked, const ItemList& pack, int capacity) {
  Counts held;  // in stacks
  int entries = 0;
  for (auto& entry : pack) {
    if (Global::item->IsIgnoreCount(*entry->item)) continue;
    ++entries;
    if (IsStack(*entry)) held.emplace(GetMasterNo(*entry), entry->maxSaleNum);
  }

  Retrieved retrieved;
  for (auto& entry : picked) {
    int count = entry->saleNum;
    bool needsEntry = true;
    if (IsStack(*entry)) {
      auto [stack, isNew] = held.emplace(GetMasterNo(*entry), 0);
      // With 95 held and 99 carryable, a pick of 10 gives 4; if more than 99 are held already, it
      // gives 0 instead of a negative count.
      count = std::clamp(entry->carryableNum - stack->second, 0, count);
      stack->second += count;
      needsEntry = isNew;
    }
    if (count > 0 && needsEntry) ++entries;
    if (entries > capacity) {
      retrieved.isComplete = false;
      break;
    }
    Take(retrieved, entry, count);
  }
  return retrieved;
}
}  // namespace DepotUtils
