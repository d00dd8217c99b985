#pragma once
#include "engine/text_mesh.hpp"
#include "framework/scene/presses.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"

// The servers of the sibling game, to choose the one where the player's characters live.
struct ShipWindow : CMotion::Possession {
  struct ShipButton : Component {
    Child<UICommonButton> button{this, ""};
    Child<TextMesh> ButtonTitle{this, "ButtonTitle"};
  };
  Child<TextMesh> title{this, "WindowTitle"};
  ScrollArea list{this, "List"};
  Template<ShipButton> ship{list.table, "UIShipButton_"};
  CellList<ShipButton> ships{list, ship};

  void ShowShips();
  int ShipOf(const Press& press) const;  // its number; 0 when it is none of them
};
