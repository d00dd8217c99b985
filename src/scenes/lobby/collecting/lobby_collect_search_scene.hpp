#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "model/collect_search.hpp"
#include "scenes/lobby/collecting/collect_windows.hpp"
#include "ui/line_text_manager.hpp"

// Where the player has somebody search for the items of his collections.
class LobbyCollectSearchScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<CollectSheetWindow> sheets{world2D, "CollectSheetWindow", Hidden};
  Child<CollectSheetInfoWindow> info{world2D, "CollectSheetInfoWindow", Hidden};
  Child<TextMesh> shipNo{layout.Footer, "ShipText"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<LineTextManager> lineText{world2D, "Notice"};

  void CallStart() override { Begin("collect_search_guide_00", CoShow()); }

 private:
  using Reward = Ref<Parameter::CollectSearch::Reward>;

  Task CoShow();
  TaskOf<bool> CoLearn();  // false: there is nothing to collect
  void Select(int sheet);
  TaskOf<bool> CoChoose();  // false: the player leaves
  TaskOf<bool> CoAgree();   // to a search for the selected sheet
  TaskOf<bool> CoAgreeToPay();
  TaskOf<Reward> CoSearch();
  Task CoShowRewards(Reward reward);
  void TellOrders();
  CollectSheet& Selected() { return search_->collectSheets[static_cast<std::size_t>(selected_)]; }

  Ref<CollectFileListResponse> search_;                         // as it stands after the last search
  Ref<Tarvex::Common::O::DailyOrder::DailyOrderState> orders_;  // that the last search has changed, until it is told
  CounterDay day_;
  int selected_ = 0;
};
