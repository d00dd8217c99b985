#pragma once
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/palette/palette_slots.hpp"
#include "ui/lists/chip_grid.hpp"

// The chips that can be ground.
class GrindChipWindow : public ChipGrid {
 public:
  void OnBuilt() override {
    ChipGrid::OnBuilt();
    SetupChipSortFilterInfo(Definition::Item::SortFilterScene::CGMainChip);
  }

 protected:
  void Mark(ChipPaletteParameter& entry) const override;
};

// Chips to grind another one with: regular ones, or stacks of material. The button in the first place takes them back.
class GrindMaterialWindow : public ChipGrid {
 public:
  Child<UIButton> release{list.table, "UIAllReleaseButton"};
  static constexpr int AllPlaces = -1;

  Ref<Chip> ground;

  void Setup(SwitchType type, Definition::Item::SortFilterScene sorting, int place, const ChipMaterial::Chips& chips);
  void SetChosen(const ChipMaterial::Chips& chips);

 protected:
  Cells::Shape GetShape() const override { return {.columns = 5, .first = release->object}; }
  void Mark(ChipPaletteParameter& entry) const override;

 private:
  ChipMaterial::Chips chosen_;
  int place_ = AllPlaces;  // that is filled
};

// A place for material, which can be touched when it is empty too.
struct MaterialSlot : PaletteSlot<ChipPalette> {
  void Show(const Ref<ChipMaterial::Chip>& chip) {
    SetFilled(chip != nullptr);
    if (chip) card->SetUp(chip);
  }
};

// What is ground, with what, and what will come of it.
class GrindChipInfoWindow : public CMotion::Possession {
 public:
  ScrollArea area{this, "Chips"};
  Child<CellRow> row{area.table, "Row"};
  Child<ChipPalette> chip{row, "GrindChip"};
  Children<MaterialSlot> material{row, "Material", static_cast<int>(ChipMaterial::Most)};
  Child<TextMesh> count{this, "Chosen"}, status{this, "Status"};
  Child<UICommonButton> choose{this, "UIMultipleSelectionButton"}, ability{this, "UIAbilityButton"};
  Child<UICommonButton> recommended{this, "UIRecommendedButton"}, cancel{this, "UICancelRecommendedButton", Hidden};
  Child<UICommonButton> materials{this, "UIMaterialButton", Hidden};  // all that a recommendation takes
  Child<UICommonButton> next{this, "UISwitchingButton"};              // to another page
  Child<TextMesh> nextText{next, "Text"};

  void Show(const Ref<ChipMaterial::Chip>& ground, const ChipMaterial::Chips& chips, bool isRecommended);

  void OnBuilt() override;
};
