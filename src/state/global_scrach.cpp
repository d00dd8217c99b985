/*
 * Sorts scratches by their flags and finds how many draws are left until a pickup.
 */
#include "state/global_scrach.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "state/global_system.hpp"

using ItemSerializer::ScratchSerializer::Scratch::CalcBonusCount;

bool GlobalScrach::IsVeltraneTutorialScratch(const List& scratch) {
  return scratch.gachaFlag == 0 && scratch.ticketType == 3 && !Global::system->IsTutorialOver();
}

bool GlobalScrach::HasPickupScratch() const {
  return std::ranges::any_of(ScrachList, [](auto& scratch) { return IsPickupScratch(*scratch); });
}

int GlobalScrach::GetPickupCount(const List& scratch) {
  const auto isPickup = [](const Ref<Parameter::Item::CommonData>& item) {
    return item->Kind == Definition::Item::KindID::Charges && static_cast<int>(item->Type) == 22 && item->Index == 1;
  };
  // Keeps the smallest count among the bonuses that contain a pickup: 30 and 10 give 10. Zero
  // means that none has been found so far.
  int next = 0;
  for (auto& bonus : scratch.spBonus.bonusList) {
    int count = CalcBonusCount(scratch.ac11GachaCount, bonus.gachaCount, bonus.loopCount);
    // A full round lies ahead again, so a loop of 50 gives 50 rather than 0.
    if (count == 0) count = bonus.loopCount;  // it has just been given
    if (count > 0 && (next == 0 || count < next) &&
        std::any_of(bonus.itemParam.begin(), bonus.itemParam.end(), isPickup))
      next = count;
  }
  return next;
}
