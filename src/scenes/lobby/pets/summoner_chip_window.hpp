#pragma once
#include "ui/lists/chip_grid.hpp"
#include "ui/ui_common_button.hpp"

// For further screens about pets: a list of all chips that can be fed, which knows the pack, its order and its filter
// by itself. Today's screen has lists of its own, see pet_windows.hpp.
//   chips->Initialize([this](int64_t itemNO) { Choose(itemNO); }, [this](int64_t itemNO) { LookAt(itemNO); });
//   if (chips->MessageControl(press.message)) continue;
class SummonerChipWindow : public ChipGrid {
 public:
  using ItemCallback = std::function<void(int64_t itemNO)>;

  Child<UICommonButton> sortButton{front, "UIChipSortButton"};  // to the next order
  Handle<CMotion::Possession> objPetInfoWindow;                 // beside the list; it makes room for the panel

  // For a touch and for a long one.
  void Initialize(ItemCallback select, ItemCallback detail,
                  Definition::Item::SortFilterScene scene = Definition::Item::SortFilterScene::PetChip);
  void SetSelectChip(int64_t itemNO);  // 0: none
  void UseChip(int64_t itemNO);        // it has been eaten
  bool MessageControl(const std::string& message);

  void OnBuilt() override;

 protected:
  Cells::Shape GetShape() const override { return {.columns = 3}; }
  void Mark(ChipPaletteParameter& entry) const override;

 private:
  void ReadInventory();
  Task CoMakeRoom(bool isPanelOpen);

  Handle<ChipSortFilter> panel_;
  int64_t selected_ = 0;
};
