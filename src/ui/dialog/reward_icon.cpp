/*
 * Fills a reward's icon from the known item data or, where that is missing, from defaults.
 */
#include "ui/dialog/reward_icon.hpp"

void RewardIcon::Show(int place, int64_t masterNo, const Parameter::Item::CommonData* known, const std::string& name) {
  // Names count from 1: place 0 becomes ItemIcon_01.
  object->name = "ItemIcon_0" + std::to_string(place + 1);
  itemName->text = name;
  Parameter::Item::CommonData item = known ? *known : Parameter::Item::CommonData();
  // Replaces just the number part; the other known data stays.
  static_cast<Parameter::Item::MasterNO&>(item) = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  item.Name = name;
  reward->Show(item);
}
