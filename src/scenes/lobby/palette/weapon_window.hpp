#pragma once
#include <array>
#include <functional>
#include <optional>

#include "ui/lists/cell_list.hpp"
#include "ui/lists/equip_card.hpp"
#include "ui/ui_common_button.hpp"

// The player's weapons, units, costumes or parts as cards, to choose one for a slot. The button in the first place
// empties the slot.
class WeaponWindow : public CMotion::Possession {
 public:
  enum class WindowType { Weapon, Costume, PartsBody, PartsArm, PartsLeg, UnitRear, UnitArm, UnitLeg, MAX };

  Child<TextMesh> windowTitleText{this, "Title"}, numText{this, "Num"};
  Child<UICommonButton> sortButton{this, "UIWeaponSortButton"}, viewButton{this, "ViewNameButton"};
  Child<TextMesh> sortTypeText{sortButton, "Text"}, viewText{viewButton, "Text"};
  ScrollArea list{this, "List"};
  Child<UICommonButton> release{list.table, "UIWeaponReleaseButton"};
  Template<EquipPalette> card{list.table, "EquipPaletteIcon"};

  std::function<void(const Ref<Parameter::Item::CommonData>&)> onSelect, onDetail;
  std::function<void()> onRelease;

  // What it lists, from the top.
  void Show(WindowType type);
  void ShowToLend(int64_t lentWeapon);              // weapons for other players, who have this one now
  bool MessageControl(const std::string& message);  // false: it is for somebody else

  void OnBuilt() override;
  void OnActivated() override { cells_.Refresh(); }

 private:
  using Entry = Ref<ItemUIParameter>;

  void Show(WindowType type, std::optional<int64_t> lentWeapon);
  void Sort();
  void ShowView();
  void Draw(EquipPalette& card, const ItemUIParameter& entry) const;
  bool IsWearable(const ItemUIParameter& entry) const;

  CellList<EquipPalette> cells_{list, card};
  std::vector<Entry> shown_;
  ItemUIParameter worn_;  // in the slot
  WindowType type_ = WindowType::MAX;
  std::optional<int64_t> lent_;
  std::array<std::size_t, static_cast<std::size_t>(WindowType::MAX)> sorts_{};  // which of its orders each list has
};
