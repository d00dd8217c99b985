#include "state/global_raid_scratch.hpp"

#include <algorithm>

#include "content/lookup.hpp"

Ref<GlobalRaidScratch::List> GlobalRaidScratch::GetScratch() const {
  auto* scratch = Contents::Lookup::ElementAt(ScrachList, selectScratchNo);
  return scratch ? *scratch : nullptr;
}

int GlobalRaidScratch::GetPlayCount() const { return std::min(GetPlayAllCount(), 10); }

int GlobalRaidScratch::GetPlayAllCount() const {
  auto scratch = GetScratch();
  if (!scratch || scratch->ticketNum == 0) return 0;
  return static_cast<int>(std::min<int64_t>(scratch->bonusPoint / scratch->ticketNum, scratch->stockNum));
}

bool GlobalRaidScratch::IsNowRaidScratch(const List& scratch) const {
  return scratch.ticketType == 0 && std::none_of(ScrachList.begin(), ScrachList.end(), [&](auto& other) {
           return other->eventID != 0 && other->eventID > scratch.eventID;
         });
}
bool GlobalRaidScratch::IsBeforeRaidScratch(const List& scratch) const {
  return scratch.ticketType == 0 && std::none_of(ScrachList.begin(), ScrachList.end(), [&](auto& other) {
           return other->eventID != 0 && other->eventID < scratch.eventID;
         });
}
