#include "state/give_away.hpp"

#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "state/global_item.hpp"
#include "state/item_names.hpp"

bool GiveAway::IsInUse(int64_t itemNO) {
  const GlobalItem& items = *Global::item;
  return items.IsEquipCheck(itemNO) || items.IsEquipChipCheck(itemNO) || items.IsEquipChildChipCheck(itemNO) ||
         items.IsAssistChip(itemNO) || items.IsAssistWeapon(itemNO);
}

bool GiveAway::IsStrengthened(const Parameter::Item::CommonData& item) {
  constexpr int highest = 5;  // that they are found with
  const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(&item);
  return chip && chip->Dynamic.Level > highest;
}

std::string GiveAway::NameOf(const Parameter::Item::CommonData& item) {
  if (!IsStrengthened(item)) return LobbyUtility::GetItemNamePlusGrindNum(item);
  return item.Name + " Lv." + std::to_string(static_cast<const Parameter::Item::Chip::BaseData&>(item).Dynamic.Level);
}
