#pragma once
#include "scenes/lobby/palette/palette_slots.hpp"
#include "state/global_chip.hpp"
#include "ui/lists/chip_lists.hpp"
#include "ui/lists/signs.hpp"

Ref<ChipGrid::Chip> ChipOf(int64_t itemNO);  // of the player; none for 0

void ShowTotalLinkCost(Signs& signs);  // of the palette in use, and what is left

// The place of a child chip.
class ChildChipPlace : public PaletteSlot<ChipPalette> {
 public:
  Child<Signs> cost{this, "LinkCost"};

  void Show(const ChipGrid::Chip& parent, const Ref<ChipGrid::Chip>& child);
};

class ParentChipPlace : public PaletteSlot<ChipPalette> {
 public:
  std::string number;  // of its slot

  void Show(const Ref<ChipGrid::Chip>& chip);
};

// A chip with the places of its children, as the row of a list. Touches of a place send "Chip21" for the second one
// under the third chip.
class ChildChipSlot : public CellRow {
 public:
  using Chip = ChipGrid::Chip;

  Child<ParentChipPlace> parentChip{this, "ParentChip"};
  Children<ChildChipPlace> places{this, "Place", 3};
  Child<TextMesh> noPlaces{this, "NoPlaces/Text"};  // instead, where there are none

  void SetName(const std::string& parentName, int slot);
  void Show(const Ref<Chip>& parent, const std::vector<Ref<Chip>>& children);  // by place, as many as can be used
  void Limits(ChipPalette::Limits limits) {
    parentChip->card->limits = limits;
  }  // which effects show for a limited time
};

// Chips that can be linked to a chip. The button in the first place takes off the one that is there.
class ChildChipWindow : public ChipWindow {
 public:
  Child<TextMesh> paletteName{front, "PaletteName"};
  Child<Signs> totalLinkCost{front, "TotalLinkCost"};

  void Fill(const Ref<Chip>& parent, const Ref<Chip>& present);        // in the palette in use
  void FillToLend(const Ref<Chip>& parent, const Ref<Chip>& present);  // where nothing else counts

  void OnBuilt() override;

 protected:
  void Mark(ChipPaletteParameter& entry) const override;

 private:
  void Offer(const Ref<Chip>& parent, const Ref<Chip>& present, bool isToLend);

  Handle<ChipSortFilter> panel_;
  Ref<Chip> parent_, present_;
  bool isToLend_ = false;
};
