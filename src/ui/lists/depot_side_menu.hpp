#pragma once
#include "engine/declared.hpp"
#include "ui/ui_common_button.hpp"

// The two sides between which things are moved. The button of the side that is shown stands out, the other one leads
// there.
struct DepotSideMenu : Group {
  DepotSideMenu(Place owner, std::string_view pack, std::string_view depot)
      : Group(owner, "SideMenu"), itemPackButton(this, pack), depotButton(this, depot) {
    depotButton->defaultColor = {1, 45 / 255.0f, 119 / 255.0f};
  }
  Child<UICommonButton> itemPackButton, depotButton;

  void Show(bool isDepot) {
    constexpr Color focus{1, 152 / 255.0f, 0};
    UICommonButton &shown = isDepot ? *depotButton : *itemPackButton, &other = isDepot ? *itemPackButton : *depotButton;
    other.Enable(true);
    shown.Enable(false);
    shown.SetColor(focus);
  }
};
