#pragma once
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_grid.hpp"

namespace ReleaseMaterial {
// The player's own stack for each of the pieces, or none for what he lacks.
ChipMaterial::Chips Match(const ChipMaterial::Chips& needed);
bool IsHeld(const ChipMaterial::Chip& chip);  // all that it takes to release the chip
}  // namespace ReleaseMaterial

// A chip, what it is to become and what that takes.
struct ChipRelease {
  Ref<ChipMaterial::Chip> before, after;
  ChipMaterial::Chips material, held;

  bool HasMaterial() const { return std::ranges::count(held, nullptr) == 0; }
  bool IsElementChange() const;  // and no further form
};

// The chips that can be released. Those for which everything is there are marked.
class ReleaseChipWindow : public ChipGrid {
 public:
  void OnBuilt() override;

 protected:
  void Mark(ChipPaletteParameter& entry) const override;
};

// What releasing a chip takes and brings.
class ReleaseChipInfoWindow : public CMotion::Possession {
 public:
  Child<TextMesh> title{this, "Title"};
  ScrollArea area{this, "Chips"};
  Child<CellRow> row{area.table, "Row"};
  Child<ChipPalette> before{row, "Palette0"}, after{row, "Released"};
  Children<ChipPalette> material{row, "Material{}", static_cast<int>(ChipMaterial::Most)};
  Child<TextMesh> status{this, "Status"}, lackingMsg{this, "Missing"};
  Child<UICommonButton> grind{this, "UISwitchingButton"};
  Child<TextMesh> grindText{grind, "Text"};

  void Show(const ChipRelease& release);

  void OnBuilt() override;
};
