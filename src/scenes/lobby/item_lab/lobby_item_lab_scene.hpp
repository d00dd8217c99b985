#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/item_lab.hpp"
#include "scenes/lobby/use_corran.hpp"
#include "ui/line_text_manager.hpp"
#include "ui/ui_common_button.hpp"

class ForgeList;
class ItemGrindListWindow;

// Where weapons and units are ground. Gamma weapons are fed with others instead, and their potentials awakened.
class LobbyItemLabScene : public MenuBaseScene {
 public:
  using Item = Parameter::Item::CommonData;
  using OddsList = Tarvex::Common::O::Response::GetGrindPossibleItemListResponse;

  MenuLayout layout{world2D, ""};
  Child<UseCorran> useCorran{layout.Footer, "UseCorran"};
  Child<UICommonButton> decide{layout.Footer, "UIDecisionButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<LineTextManager> lineText{world2D, "Notice"};

  Ref<OddsList> odds;  // of the next grind of every item; asked for when there is none

  // The next control of the screen that the player touches. The list has dealt with what is its own and has shown the
  // details that he wanted.
  TaskOf<Press> CoTouch(ForgeList& list);
  // What the server has made of a weapon takes its place.
  static void TakeWeapon(int64_t itemNO, const Ref<Tarvex::Common::O::Item::CharaItemCommon>& made);
  void TellOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders);

  void CallStart() override { Begin("labo_guide_05", CoShow()); }

 private:
  Task CoShow();
  TaskOf<Ref<Item>> CoChooseItem(ItemGrindListWindow& list);  // none: the player leaves
};
