#pragma once
#include "engine/task.hpp"
#include "engine/text_mesh.hpp"
#include "model/item/common_data.hpp"
#include "scenes/lobby/shops/conditions.hpp"
#include "ui/lists/item_icon.hpp"
#include "ui/ui_long_press_button.hpp"

namespace RecycleShop {

// What an exchange shop gives, as the server describes it. Of its conditions only the first counts.
struct RecycleShopProduct : Tarvex::Common::O::Response::RecycleShopItem {
  Ref<Parameter::Item::CommonData> goods;

  const Condition& Price() const { return conditions.front(); }
  int Requested() const { return std::max(Price().requestNum, 1); }  // for one exchange
  // As often as the player can pay and has room for the pieces, and as the shop allows.
  int Orders(int64_t paid, int64_t room) const;
  bool IsPaidItem() const;      // it takes what has been bought
  int32_t LinkGachaNo() const;  // of the scratch that a ticket is for; 0 for none
  void ShowOn(ItemIcon& icon) const;
};
using Product = RecycleShopProduct;

// Without those that can't be had: what only the sibling game knows, and what has no price.
std::vector<Ref<Product>> ItemSerializeForRecycleShop(
    const std::vector<Tarvex::Common::O::Response::RecycleShopItem>& received);

Task CoTellMembers(Condition condition, Groups groups);  // what the group takes, when the player has none of it

}  // namespace RecycleShop

// A product in a list: what it takes, how often and how long it can be had. Lists add the buttons that they need.
struct TradeItemUI : Component {
  static constexpr const char* Name = "Product";
  static constexpr float Height = 140;

  Child<UILongPressButton> iconButton{this, "Icon"};
  Child<ItemIcon> icon{iconButton, ""};
  Child<AtlasSprite> itemTypeIcon{this, "TypeIcon"};
  Child<TextMesh> itemName{this, "Name"}, conditionText{this, "Condition"}, tradeNumText{this, "TradeNum"};
  Child<TextMesh> timeLimitText{this, "TimeLimit"};

  void Setup(const RecycleShop::Product& product);
};
