#pragma once
#include "base/dictionary.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "ui/lists/depot_side_menu.hpp"
#include "ui/lists/item_lists.hpp"

// Where the player moves items between the pack and the depot that the account shares with the sibling game.
class LobbyLinkageDepotScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<DepotListWindow> pack{world2D, "ItemPack", Hidden}, depot{world2D, "Depot", Hidden};
  DepotSideMenu sideMenu{layout.Footer, "UIItemPackButton", "UIDepotButton"};
  Child<UICommonButton> decide{layout.Footer, "UIDecideButton"};
  Child<TextMesh> decideText{decide, "Text"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<TextMesh> shipNoText{layout.Footer, "ShipNo"};

  void CallStart() override { Begin("depot_guide_00", CoShow()); }

 private:
  using Item = Ref<Parameter::Item::CommonData>;

  Task CoShow();
  Task CoLoad();
  void Setup(DepotListWindow& side, const std::string& title);
  void Fill();
  void Refresh();
  Task CoTurnTo(Handle<DepotListWindow> side);
  Task CoMove();
  // Whether the server has told what has become of both sides. It refuses items that can't be stored.
  TaskOf<bool> CoLeaveItems(std::vector<int64_t> items, std::vector<int32_t> counts);
  TaskOf<bool> CoTakeItems(std::vector<int64_t> items, std::vector<int32_t> counts);
  bool IsDepot() const { return shown_ == depot; }

  Handle<DepotListWindow> shown_;
  Item viewed_;  // the player wants to see its details
  Dictionary<int64_t, Item> stored_;
  int capacity_ = 0, operationMax_ = 0;
};
