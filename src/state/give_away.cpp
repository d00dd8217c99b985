#include "state/give_away.hpp"

#include "definitions/global.hpp"
#include "state/global_item.hpp"

bool GiveAway::IsInUse(int64_t itemNO) {
  const GlobalItem& items = *Global::item;
  return items.IsEquipCheck(itemNO) || items.IsEquipChipCheck(itemNO) || items.IsEquipChildChipCheck(itemNO) ||
         items.IsAssistChip(itemNO) || items.IsAssistWeapon(itemNO);
}
