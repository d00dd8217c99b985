#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// What the player can pay with.
struct MarketPurse : Component {
  Child<TextMesh> text{this, "Text"};
  void OnFrame() override;
};

struct MarketMenu : CMotion::Possession {
  Child<UICommonButton> buy{this, "UIPurchaseButton"}, sell{this, "UIDisplayButton"};
  Child<UICommonButton> sales{this, "UISalesConfirmButton"}, takeBack{this, "UIWithdrawButton"};
  Child<TextMesh> premium{this, "Premium", Hidden};

  void OnBuilt() override;
};

// The market on which players sell to each other. A second password of the account guards it.
class LobbyMyShopScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<MarketPurse> purse{world2D, "Purse"};
  Child<MarketMenu> menu{world2D, "Market", Hidden};

  void CallStart() override { Begin("myshop_guide_00", CoShow()); }

 private:
  Task CoShow();
  TaskOf<bool> CoUnlock();
};
