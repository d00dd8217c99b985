/*
 * Fills the windows for grinding: the list of chips to grind, the list of material and the page
 * that shows what grinding would bring. The Mark methods decide which entries look chosen, barred
 * or faded. The material list needs its ground chip and Setup before SetChosen, because marking
 * reads both the chip and the place. The page computes its preview locally from the ground chip
 * and the material, before anything is sent.
 */
#include "scenes/lobby/chip_lab/grind_windows.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/give_away.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"

using Contents::Text::Database::GetString_UI;

void GrindChipWindow::Mark(ChipPaletteParameter& entry) const {
  entry.isGrindLimit = entry.isBan = entry.isFade = ChipMaterial::IsFullyGround(*entry.chip);
}

// The place settles how the list behaves later: SetChosen and Mark treat AllPlaces differently
// from a single one. The release button is named after it too.
void GrindMaterialWindow::Setup(SwitchType type, Definition::Item::SortFilterScene sorting, int place,
                                const ChipMaterial::Chips& chips) {
  SetupChipSortFilterInfo<ChipSortFilter>(sorting);
  UseSwitchButton(type);
  place_ = place;
  release->object->name = place == AllPlaces ? "UIAllReleaseButton" : "UIChipReleaseButton";
  // Counts pieces, not entries, and a Num of 0 as one: stacks of 3, 0 and 12 give 16.
  int held = 0;
  for (auto& chip : chips) held += std::max(chip->Dynamic.Num, 1);
  windowTitle->text = type == SwitchType::Regular ? PossessionText(held, Global::item->ChipMax())
                                                  : GetString_UI("possess_num") + Format(" {0}", held);
  SetupParameters(chips);
}

void GrindMaterialWindow::SetChosen(const ChipMaterial::Chips& chips) {
  chosen_ = chips;
  numText->text =
      Format(GetString_UI("chip_grind_material_select_count"), chips.size(), static_cast<int>(ChipMaterial::Most));
  // AllPlaces is -1 and would pass the comparison even with an empty list, so it has a case of its
  // own. With two chips, place 1 can be released, but place 2 can't, as 2 < 2 is false.
  const bool isFilled = place_ == AllPlaces ? !chips.empty() : place_ < std::ssize(chips);
  release->Enable(isFilled);
  // Comes last, since the marks depend on chosen_.
  Redraw();
}

void GrindMaterialWindow::Mark(ChipPaletteParameter& entry) const {
  const Chip& chip = *entry.chip;
  const auto taken = std::ranges::count(chosen_, entry.chip);
  entry.isSelected = taken > 0;
  entry.isSameAbility = chip.Dynamic.AbilityGroupID == ground->Dynamic.AbilityGroupID;
  // The pieces taken are shown as a loss: three of a stack give -3.
  entry.materialValue = -static_cast<int>(taken);
  // A ground chip at its highest level gains nothing from experience. For it, and for liquidation
  // material, just chips that raise the ability are let through.
  const bool isForAbilityOnly =
      ground->Dynamic.Level >= ground->Spec.MaxLevel || chip.Type == Definition::Item::TypeID::LiquidationMaterial;
  // A single place can't overfill the choice, as Put replaces what lies there. So the limit
  // matters for AllPlaces alone.
  const bool isFull = place_ == AllPlaces && chosen_.size() >= ChipMaterial::Most;
  // Chosen chips are exempt from the ban, so that they can be taken back. With five pieces chosen,
  // a sixth chip is barred while those five are not. The ground chip itself is barred as well.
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
    // CoGrind finds the touched place by this name and uses its number as the index into the
    // chosen chips, so prefix and numbering must fit there. The tutorial points at the first one
    // by name.
    slot->SetName("MaterialPalette" + std::to_string(i++));
    slot->emptyText->text = "+";
  }
}

void GrindChipInfoWindow::Show(const Ref<ChipMaterial::Chip>& ground, const ChipMaterial::Chips& chips,
                               bool isRecommended) {
  chip->SetUp(ground);
  // Places beyond the chosen chips are emptied. A recommendation may be longer than the row: of 12
  // pieces the first five are seen here, and the materials button lists the rest.
  for (std::size_t i = 0; i < material.size(); ++i) material[i]->Show(i < chips.size() ? chips[i] : nullptr);
  // A recommendation isn't bound to the usual limit, so its own size stands as the most: 12 of 12,
  // not 12 of 5.
  count->text = Format(GetString_UI("chip_grind_material_select_count"), chips.size(),
                       isRecommended ? static_cast<int>(chips.size()) : static_cast<int>(ChipMaterial::Most));

  const auto after = GlobalChip::AddExp(ground, chips);
  // Writes the arrow just for a value that changes: 12 and 15 give "12 → 15" with the 15 in
  // yellow, 12 and 12 give "12". Texts are compared likewise, so a chip that is at its highest
  // before and after shows that word once.
  const auto change = [](const char* key, const auto& from, const auto& to) {
    return Format(GetString_UI(key), Format(from == to ? "{0}" : "{0} → <color=yellow>{1}</color>", from, to));
  };
  // How far it is to the next level, or that there is none.
  const auto next = [](const ChipMaterial::Chip& chip) {
    return chip.Dynamic.Level < chip.Spec.MaxLevel ? ToText(GlobalChip::GetLevelNext(chip))
                                                   : GetString_UI("chip_details_max");
  };
  const auto ability = [&](int level) {
    return level < ground->Dynamic.AbilityMaxLevel ? ToText(level) : GetString_UI("chip_details_max");
  };
  using Chip = ChipMaterial::Chip;
  // What awakening gives is added, so the numbers are totals and not the ground part alone.
  const auto element = [](const Chip& chip) { return chip.Dynamic.ElementAdd + chip.Awakening.GetTotalAttribute(); };
  const auto hp = [](const Chip& chip) { return chip.Dynamic.HpAdd + chip.Awakening.GetTotalHP(); };
  const auto &was = ground->Dynamic, &is = after->Dynamic;
  status->text =
      Format("{0}   {1}   {2}\nElement {3} {4}   HP {5}   CP {6}", change("chip_grind_level", was.Level, is.Level),
             change("chip_grind_next_point", next(*ground), next(*after)),
             change("chip_grind_ability_level_up", ability(was.AbilityLevel),
                    ability(ChipMaterial::AbilityAfter(*ground, chips))),
             ToText(ground->Spec.Element), change("chip_grind_plus", element(*ground), element(*after)),
             change("chip_grind_plus", hp(*ground), hp(*after)), change("chip_grind_plus", was.CpAdd, is.CpAdd));
  // The material of a recommendation is fixed until it is cancelled. CoGrind ignores touches on
  // the places for the same reason.
  choose->Enable(!isRecommended);
  for (auto& button : {cancel, materials}) button->object->SetActive(isRecommended);
}
