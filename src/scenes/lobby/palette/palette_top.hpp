#pragma once
#include "scenes/lobby/palette/palette_slots.hpp"
#include "ui/details/guard_window_status.hpp"
#include "ui/details/window_status.hpp"
#include "ui/ui_common_button.hpp"

// The palette in use: what is in its slots, and what the character can do with it.
class WindowTop : public CMotion::Possession {
 public:
  struct Paging : Group {
    using Group::Group;
    Child<UIButton> left{this, "PagingButtonL"};
    Child<TextMesh> text{this, "Page"};
    Child<UIButton> right{this, "PagingButtonR"};
  } page{this, "Paging"};
  struct Equipment : Group {
    using Group::Group;
    Child<EquipSlot> weapon{this, "Weapon"};
    Children<EquipSlot> units{this, "Unit", 3};
  } equipment{this, "Equipment"};
  struct Chips : Group {
    using Group::Group;
    Children<ChipSlotCard> slots{this, "Chip", 5};
  } chips{this, "Chips"};
  Child<TextMesh> AbilityExplainText{this, "BoostAbility"};  // of the chip in the first slot
  Child<WindowStatus> status{this, "Status"};
  Child<GuardWindowStatus> GuardWindowStatus{this, "Guard"};
  struct Buttons : Group {
    using Group::Group;
    Child<UICommonButton> recommend{this, "UIRecommendEquipmentButton"}, sets{this, "UIMySetMenuButton"};
    Child<UICommonButton> childChips{this, "UIChildEquipmentButton"}, releaseAll{this, "UIChipAllReleaseButton"};
    Child<UICommonButton> assist{this, "Button_AssistOff"};
    Child<TextMesh> assistTitle{assist, "Text"};
  } buttons{this, "Buttons"};

  void OnBuilt() override;
  void Show();
};
