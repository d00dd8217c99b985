/*
 * Fills the windows for choosing a chip to grind and the material chips to spend on it.
 * GrindChipWindow greys out chips that can't be ground further. GrindMaterialWindow takes its
 * place from Setup and the picked chips from SetChosen, and its Mark reads both to decide what may
 * still be picked. GrindChipInfoWindow shows the picked chips in their slots and previews the
 * outcome next to the present values.
 */
#include "scenes/lobby/laboratory/grind_windows.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "state/give_away.hpp"
#include "state/global_chip.hpp"

using Contents::Text::Database::GetString_UI;

void GrindChipWindow::Mark(ChipPaletteParameter& entry) const {
  entry.isGrindLimit = entry.isBan = entry.isFade = ChipMaterial::IsFullyGround(*entry.chip);
}

void GrindMaterialWindow::Setup(SwitchType type, Definition::Item::SortFilterScene sorting, int place) {
  // Only the first call sets up the sorting, so later ones don't overwrite what the player has
  // chosen since.
  if (!std::exchange(isSorted_, true)) SetupChipSortFilterInfo(sorting);
  UseSwitchButton(type);
  place_ = place;
  // The name is what tells a release of all chips from that of a single one.
  release->object->name = place == AllPlaces ? "UIAllReleaseButton" : "UIChipReleaseButton";
}

void GrindMaterialWindow::SetChosen(const ChipMaterial::Chips& chips) {
  chosen_ = chips;
  numText->text =
      Format(GetString_UI("chip_grind_material_select_count"), chips.size(), static_cast<int>(ChipMaterial::Most));
  // Chips fill the places from the front without gaps, so place 2 holds one as soon as there are 3
  // chips. For all places, one chip is enough.
  const bool isFilled = place_ == AllPlaces ? !chips.empty() : place_ < std::ssize(chips);
  isFilled ? release->EnableButton() : release->DisableButton();
  Redraw();
}

void GrindMaterialWindow::Mark(ChipPaletteParameter& entry) const {
  const Chip& chip = *entry.chip;
  // The same chip can be among the chosen more than once; taken twice, it gets a materialValue of
  // -2.
  const auto taken = std::ranges::count(chosen_, entry.chip);
  entry.isSelected = entry.isSelectedStar = taken > 0;
  entry.isSameAbility = chip.Dynamic.AbilityGroupID == ground->Dynamic.AbilityGroupID;
  entry.materialValue = -static_cast<int>(taken);
  // Once the ground chip is at its highest level, or if the material is of the liquidation type,
  // raising the ability is the one use left. Such a chip is then banned unless it does that.
  const bool isForAbilityOnly =
      ground->Dynamic.Level >= ground->Spec.MaxLevel || chip.Type == Definition::Item::TypeID::LiquidationMaterial;
  const bool isFull = place_ == AllPlaces && chosen_.size() >= ChipMaterial::Most;
  // A chip already taken is never banned. The limit counts only while all places are being filled,
  // since with a single place chosen a full set must not ban the other chips.
  entry.isBan = taken == 0 && (isFull || chip.ItemNO == ground->ItemNO || !GiveAway::IsFree(chip) ||
                               (isForAbilityOnly && !GlobalChip::IsAbilityUp(*ground, chip)));
  entry.isFade = entry.isSelected || entry.isBan;
}

void GrindChipInfoWindow::OnBuilt() {
  Possession::OnBuilt();
  constexpr float height = 155;
  area.viewport->ScrollRange = {1050, height};
  area.table->Add({row->object, {0, height}});
  for (int column = 0; auto& card : row->object->Children()) card->localPosition.x = static_cast<float>(column++);
  for (int i = 0; auto& slot : material) {
    slot->SetName("MaterialPalette" + std::to_string(i++));
    slot->emptyText->text = "+";
  }
}

void GrindChipInfoWindow::Show(const Ref<ChipMaterial::Chip>& ground, const ChipMaterial::Chips& chips,
                               bool isRecommended) {
  chip->SetUp(ground);
  for (std::size_t i = 0; i < material.size(); ++i) material[i]->Show(i < chips.size() ? chips[i] : nullptr);
  // A recommended set is measured against its own size, so 3 chips show as 3 of 3 rather than
  // against the usual limit.
  count->text = Format(GetString_UI("chip_grind_material_select_count"), chips.size(),
                       isRecommended ? static_cast<int>(chips.size()) : static_cast<int>(ChipMaterial::Most));

  const auto& before = ground->Dynamic;
  const auto after = GlobalChip::AddExp(ground, chips);
  // A value that stays is shown once; 10 and 12 give "10 → 12" with the 12 in yellow.
  const auto change = [](int from, int to) {
    return ToText(from) + (from == to ? "" : " → <color=yellow>" + ToText(to) + "</color>");
  };
  status->text = Format("Level {0} / {1}   Ability {2} / {3}\nElement +{4}   HP +{5}   CP +{6}",
                        change(before.Level, after->Dynamic.Level), ground->Spec.MaxLevel,
                        change(before.AbilityLevel, ChipMaterial::AbilityAfter(*ground, chips)), before.AbilityMaxLevel,
                        change(before.ElementAdd, after->Dynamic.ElementAdd),
                        change(before.HpAdd, after->Dynamic.HpAdd), change(before.CpAdd, after->Dynamic.CpAdd));
  choose->Enable(!isRecommended);
  for (auto& button : {cancel, materials}) button->object->SetActive(isRecommended);
}
