/*
 * Shows a weapon and its chips as seven numbered icons and finds the item that a touch means.
 * Places in items_ match those of the icons, and SetNumber and Touched have to count alike.
 */
#include "scenes/quest/result/damage_equipment.hpp"

#include "model/item/chip.hpp"
#include "model/item/common_data_converter.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"

void DamageEquipment::Show(const Tarvex::Common::O::Quest::RaidDPSInfo& info) {
  const auto take = [this](const Tarvex::Common::O::Item::CharaItemCommon& item) {
    // An empty place is kept as null, so the items after it stay under their icons.
    items_.push_back(item.masterno > 0 ? ItemSerializer::CommonData::CommonDataConverter(item) : nullptr);
  };
  items_.clear();
  if (const auto& palette = info.dpsEquipPalette) {
    // A missing weapon still takes the first place, or the chips would move up into it.
    take(palette->equipWeapon ? *palette->equipWeapon : Tarvex::Common::O::Item::CharaItemCommon());
    for (auto& chip : palette->equipChips) take(chip);
  }
  // Fills up or cuts to seven, as the loop reads one item for each icon.
  items_.resize(Places);
  for (std::size_t i = 0; i < icons_.size(); ++i) {
    icons_[i]->object->localPosition.x = static_cast<float>(i);
    icons_[i]->Show(items_[i]);
    icons_[i]->itemName->object->SetActive(!isSmall);
    if (isSmall) {
      icons_[i]->icon->picture->icon->pixelRatio = 1;
    }
    const auto* chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(items_[i].get());
    SceneObject& picture = *icons_[i]->icon->picture->object;
    auto* rank = picture.Parent()->Demand<UIChipAwakeningRankIcon>("AwakeRank");
    // Weapons and empty places clear the rank that an earlier chip may have left.
    chip ? rank->Init(chip->Awakening, chip->IconID, picture) : rank->Exit();
  }
}

void DamageEquipment::SetNumber(int number) {
  number_ = number;
  for (int i = 0; i < Places; ++i) icons_[static_cast<std::size_t>(i)]->SetNumber(number * Places + i);
}

DamageEquipment::Item DamageEquipment::Touched(std::string_view message) const {
  const auto touch = TouchOf(message, ItemResultThumbnail::ButtonName);
  // In row 1 the icons have the numbers 7 to 13, so 9 means place 2 there and is out of range for
  // row 0.
  const int place = touch ? touch->number - number_ * Places : -1;
  return place >= 0 && place < std::ssize(items_) ? items_[static_cast<std::size_t>(place)] : nullptr;
}
