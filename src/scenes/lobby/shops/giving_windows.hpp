#pragma once
#include "scenes/lobby/shops/given_goods.hpp"
#include "ui/lists/chip_grid.hpp"

// Chips to give away: regular ones, or stacks of material. The lists of a page share what is chosen.
class GivingChipWindow : public ChipGrid {
 public:
  void Setup(SwitchType shown, Definition::Item::SortFilterScene sorting, Ref<const GivenGoods> given);
  void ShowGiven(bool isFull);           // then no other chip can be chosen
  std::vector<Ref<Chip>> Shown() const;  // that pass the filter and can be given, in order

 protected:
  void Mark(ChipPaletteParameter& entry) const override;

 private:
  Ref<const GivenGoods> given_;
  bool isFull_ = false;
};

// Chips to sell. The button in the first place takes back what is chosen.
class ChipSaleWindow : public GivingChipWindow {
 public:
  Child<UIButton> release{list.table, "UIAllReleaseButton"};

 protected:
  Cells::Shape GetShape() const override { return {.columns = 5, .first = release->object}; }
};
