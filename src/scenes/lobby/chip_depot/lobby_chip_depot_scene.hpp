#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/lists/chip_lists.hpp"
#include "ui/lists/depot_side_menu.hpp"

// Where the player moves chips between the pack and the depot.
class LobbyChipDepotScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<ChipDepotWindow> pack{world2D, "ChipPack", Hidden}, depot{world2D, "ChipDepot", Hidden};
  DepotSideMenu sideMenu{layout.Footer, "UIChipPackButton", "UIChipDepotButton"};
  Child<TextMesh> selectNum{layout.Footer, "SelectNum"};
  Child<UICommonButton> decide{layout.Footer, "UIDecideButton"};
  Child<TextMesh> decideText{decide, "Text"};
  Child<UICommonButton> expand{layout.Footer, "UIDepotUpgradeButton"};
  Child<TextMesh> expandText{expand, "Text"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("chip_depot_guide_00", CoShow()); }

 private:
  Task CoShow();
  Task CoLoad();
  void Setup(ChipDepotWindow& side, const std::string& title);
  void Fill();
  void Refresh();
  Task CoTurnTo(Handle<ChipDepotWindow> side);
  // False: the player has left for another screen.
  TaskOf<bool> CoMove();
  TaskOf<bool> CoMakeRoom();  // on the other side

  Task CoExpand(const ChipDepotWindow& side);
  ChipDepotWindow& Other() const { return shown_->isDepot ? *pack : *depot; }

  Handle<ChipDepotWindow> shown_;
  Ref<ChipGrid::Chip> viewed_;  // the player wants to see its details
};
