#include "state/give_away.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"
#include "state/global_item.hpp"
#include "state/item_names.hpp"

using Contents::Text::Database::GetString_UI;

bool GiveAway::IsInUse(int64_t itemNO) {
  const GlobalItem& items = *Global::item;
  return items.IsEquipCheck(itemNO) || items.IsEquipChipCheck(itemNO) || items.IsEquipChildChipCheck(itemNO) ||
         items.IsAssistChip(itemNO) || items.IsAssistWeapon(itemNO);
}

int GiveAway::GrindOf(const Parameter::Item::CommonData& item) {
  if (const auto* weapon = dynamic_cast<const Parameter::Item::Weapon::BaseData*>(&item)) return weapon->Dynamic.Grind;
  const auto* unit = dynamic_cast<const Parameter::Item::Addon::BaseData*>(&item);
  return unit ? unit->Dynamic.Grind : 0;
}

bool GiveAway::IsStrengthened(const Parameter::Item::CommonData& item) {
  constexpr int highest = 5;  // that they are found with
  const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(&item);
  if (!chip) return GrindOf(item) > 0;
  return chip->Dynamic.Level > highest || (chip->Dynamic.AbilityLevel > 1 && !chip->IsMaterialChip());
}

std::string GiveAway::NameOf(const Parameter::Item::CommonData& item) {
  const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(&item);
  if (!chip || !IsStrengthened(item)) return LobbyUtility::GetItemNamePlusGrindNum(item);
  const std::string name = Format("{0} Lv.{1}", item.Name, chip->Dynamic.Level);
  if (chip->Dynamic.AbilityLevel <= 1) return name;
  const std::string ability = Format(GetString_UI("chipequip_ability_lv"), chip->Dynamic.AbilityLevel);
  return name + ", " + Format(GetString_UI("chipequip_ability"), ability);
}
