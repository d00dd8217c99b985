/*
 * Fills the picture, awakening rank, name and level from one chip, and opens the details of a chip
 * on request.
 */
#include "scenes/lobby/community/boost_chip.hpp"

#include "base/number.hpp"
#include "ui/details/show_item.hpp"

void BoostChip::Show(const Chip& chip, bool isLarge) {
  // Stored even when null, so that Touched cannot return the chip of a player shown earlier in the
  // same row.
  chip_ = chip;
  object->SetActive(chip != nullptr);
  if (!chip) return;
  picture_->Show(*chip, isLarge);
  awakeRank_->iconSize = isLarge ? UIChipAwakeningRankIcon::IconSize::Large : UIChipAwakeningRankIcon::IconSize::Small;
  awakeRank_->Init(chip->Awakening, chip->IconID, *picture_->object);
  chipName_->text = chip->Name;
  // At level 60 of 60 this reads "Lv.60 MAX".
  level_->text = "Lv." + ToText(chip->Dynamic.Level) + (chip->Dynamic.Level >= chip->Spec.MaxLevel ? " MAX" : "");
}

// Nobody knows what lies under it, and only its owner may lock it.
Task CoShowBoostChip(Ref<Parameter::Item::Chip::BaseData> chip) {
  return CoShowChip(std::move(chip), {.slot = Definition::Item::ChipSlot::SlotFriend,
                                      .children = std::vector<Ref<ChipDetailView::Chip>>(),
                                      .hasLock = false});
}
