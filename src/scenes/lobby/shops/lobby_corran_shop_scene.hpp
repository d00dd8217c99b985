// Where players sell chips and items, and trade goods for other goods. Whatever its name says, nothing is sold for
// Corran.
#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/bar_money_ui.hpp"
#include "ui/line_text_manager.hpp"
#include "ui/ui_common_button.hpp"

// Its pages stand in shop_pages.hpp.
class LobbyCorranShopScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<BarMoneyUI> barMoney{layout.Footer, "BarMoney", Hidden};
  Child<TextMesh> proceeds{layout.Footer, "YouGet", Hidden};  // for what the player has chosen to sell
  Child<UICommonButton> decide{layout.Footer, "UIDecisionButton", Hidden};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<LineTextManager> lineText{world2D, "Notice"};

  Task CoGo();  // leaves the screen: nothing comes after this

  void CallStart() override { Begin("", CoShow()); }

 private:
  Task CoShow();
};
