/*
 * Marks the chips of a grid by what the shared GivenGoods holds of them, and picks out those that
 * can be given.
 */
#include "scenes/lobby/shops/giving_windows.hpp"

#include "state/give_away.hpp"

namespace {
bool CanGive(const ChipGrid::Chip& chip) { return GiveAway::IsFree(chip) && !chip.IsProhibitSale; }
}  // namespace

void GivingChipWindow::Setup(SwitchType shown, Definition::Item::SortFilterScene sorting, Ref<const GivenGoods> given) {
  SetupChipSortFilterInfo(sorting);
  UseSwitchButton(shown);
  given_ = std::move(given);
}

void GivingChipWindow::ShowGiven(bool isFull) {
  isFull_ = isFull;
  Redraw();
}

std::vector<Ref<ChipGrid::Chip>> GivingChipWindow::Shown() const {
  std::vector<Ref<Chip>> chips;
  for (auto& entry : shown_)
    if (CanGive(*entry->chip)) chips.push_back(entry->chip);
  return chips;
}

void GivingChipWindow::Mark(ChipPaletteParameter& entry) const {
  const int given = given_ ? given_->CountOf(entry.chip) : 0;
  entry.isSelected = given > 0;
  // Three chosen pieces are passed on as -3.
  entry.materialValue = -given;
  // A full choice bars only chips that aren't chosen yet, so that the player can still take some
  // back.
  entry.isBan = given == 0 && (isFull_ || !CanGive(*entry.chip));
  entry.isFade = entry.isSelected || entry.isBan;
}
