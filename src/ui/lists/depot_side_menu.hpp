#pragma once
#include "ui/lists/list_window.hpp"

// The two sides between which things are moved. The button of the side that is shown stands out, the other one leads
// there.
struct DepotSideMenu : Group {
  DepotSideMenu(Place owner, std::string_view pack, std::string_view depot)
      : Group(owner, "SideMenu"), itemPackButton(this, pack), depotButton(this, depot) {}
  Child<UICommonButton> itemPackButton, depotButton;

  void Show(bool isDepot) {
    MarkTab(*itemPackButton, !isDepot);
    MarkTab(*depotButton, isDepot);
  }
};
