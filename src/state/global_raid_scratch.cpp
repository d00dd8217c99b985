#include "state/global_raid_scratch.hpp"

#include <algorithm>

#include "content/lookup.hpp"

Ref<GlobalRaidScratch::List> GlobalRaidScratch::GetScratch() const {
  auto* scratch = Contents::Lookup::ElementAt(ScrachList, selectScratchNo);
  return scratch ? *scratch : nullptr;
}

bool GlobalRaidScratch::IsNowRaidScratch(const List& scratch) const {
  return scratch.ticketType == 0 && std::none_of(ScrachList.begin(), ScrachList.end(), [&](auto& other) {
           return other->eventID != 0 && other->eventID > scratch.eventID;
         });
}
