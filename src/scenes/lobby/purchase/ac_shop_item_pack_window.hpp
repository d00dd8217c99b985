#pragma once
#include <functional>
#include <vector>

#include "engine/text_mesh.hpp"
#include "framework/scene/presses.hpp"
#include "scenes/lobby/purchase/ac_shop_item_ui_parameter.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_long_press_button.hpp"

// A product of the premium shop.
struct ACShopItemUI : Component {
  Child<AtlasSprite> baseSprite{this, "Background"};
  Child<UIButton> itemButton{this, "ButtonItem"};
  Child<TextMesh> buy{itemButton, "Text", [](TextMesh& part) { part.text = "Buy"; }};
  Child<UILongPressButton> iconButton{this, "Icon"};
  Child<ItemPicture> itemIcon{iconButton, "Item"};
  Child<AtlasSprite> itemTypeIcon{this, "TypeIcon", [](AtlasSprite& part) { part.atlasIdentifier = "item_04"; }};
  Child<TextMesh> itemName{this, "Name"};
  Child<AtlasSprite> PremiumOnlyIcon{this, "PremiumOnly", Hidden}, recommendIcon{this, "Recommended", Hidden};
  Child<SceneObject> CurrentNumArea{this, "Held"};
  Child<TextMesh> CurrentNumText{CurrentNumArea, "HeldNum"};
  Child<AtlasSprite> acIcon{this, "ACIcon"};
  Child<TextMesh> ACNumText{this, "AC"};
  Child<SceneObject> plumkinCoinArea{this, "PlumkinCoin"};
  Child<TextMesh> plumkinCoinNumText{plumkinCoinArea, "PlumkinCoinPrice"};

  void SetNumber(int number);
  void Setup(const ACShopItemUIParameter& parameter);
  void ChangeBackGround(bool isChosen) { baseSprite->SetIdentifier(isChosen ? "d_0062_1" : "d_0062_4"); }
};

// What the premium shop sells. The screen hands over what the player does:
//   if (co_await window->CoAnswer(press)) …
class ACShopItemPackWindow : public CMotion::Possession {
 public:
  ScrollArea list{this, "List"};
  Template<ACShopItemUI> itemUIPrefab{list.table, "Product"};
  CellList<ACShopItemUI> cards{list, itemUIPrefab};
  std::function<void(const ACShopItemUIParameter&)> OpenItemDetailCallback;

  void SetACShopItemList(const std::vector<Tarvex::Common::O::Response::ACShopItem>& items);  // from the top
  // Buys the product that was touched, or shows its details after a long touch. True when something was bought.
  TaskOf<bool> CoAnswer(Press press);

 private:
  std::vector<ACShopItemUIParameter> products_;
};
