/*
 * Keeps the boxes and the selection as an index into them. Since a new list may be in another
 * order, the selection is carried over by box number.
 */
#include "state/global_raid_scratch.hpp"

#include <algorithm>

#include "content/lookup.hpp"

void GlobalRaidScratch::SetScratches(std::vector<Ref<List>> boxes) {
  const auto number = [](const Ref<List>& box) { return box->boxGachaNo; };
  // Read from the old list, so it has to come before the move.
  const auto selected = GetScratch();
  const auto place = selected ? std::ranges::find(boxes, selected->boxGachaNo, number) : boxes.end();
  // A selected box that is gone gives way to the first one.
  selectScratchNo = place == boxes.end() ? 0 : static_cast<int>(place - boxes.begin());
  ScrachList = std::move(boxes);
  isOutdated = false;
}

Ref<GlobalRaidScratch::List> GlobalRaidScratch::GetScratch() const {
  auto* scratch = Contents::Lookup::ElementAt(ScrachList, selectScratchNo);
  return scratch ? *scratch : nullptr;
}

bool GlobalRaidScratch::IsNowRaidScratch(const List& scratch) const {
  // Boxes of the same event all count as newest, and others without an event are passed over.
  return scratch.ticketType == 0 && std::none_of(ScrachList.begin(), ScrachList.end(), [&](auto& other) {
           return other->eventID != 0 && other->eventID > scratch.eventID;
         });
}
