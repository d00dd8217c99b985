/*
 * Declares the parts of a row in an item list and the lookup for the small type icons. A list sets
 * uiType, numbers the row once with SetNumber and then calls Setup for each entry that the row is
 * to show. Setup passes the entry on to the private methods, which turn parts on and off by
 * uiType.
 */
#pragma once
#include "ui/lists/item_figures.hpp"
#include "ui/lists/item_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// The small pictures beside items: what they are. Empty for what has none.
namespace ConstItem {
std::string MiniIconOf(const Parameter::Item::MasterNO& item);
inline constexpr const char* ChipMiniIconAtlasID = "chip_sicon";
}  // namespace ConstItem

// A row of an item list.
class ItemUI : public Component {
 public:
  // What the list is for.
  enum class UIViewType {
    itemSale,
    grind,
    recycleProduct,
    recycleMyItem,
    myshopSearch,
    myshopDisplay,
    myshopWithdraw,
    depot,
    ntMaterialItem
  };

  Child<AtlasSprite> baseSprite{this, "Background"};
  Child<UILongPressButton> iconButton{this, "Icon"};
  // Members are built in the order in which they are declared, so a button must stand above the
  // texts that name it as their parent. The same holds for iconButton and SelectMask.
  Child<UIButton> leftButton{this, "ButtonLeft"}, rightButton{this, "ButtonRight"}, itemButton{this, "ButtonItem"};
  Child<TextMesh> less{leftButton, "Text", [](TextMesh& part) { part.text = "-"; }};
  Child<TextMesh> more{rightButton, "Text", [](TextMesh& part) { part.text = "+"; }};
  Child<TextMesh> picked{itemButton, "Text"};
  Child<ItemIcon> icon{iconButton, ""};
  // Says leaves a belt hidden, so none is seen before ShowBelt has chosen one.
  Child<Belt> itemOver{iconButton, "Over", Says("Over")}, itemNew{iconButton, "New", Says("New")};
  Child<Belt> itemCorvanth{iconButton, "CorvanthEquip", Says("Corvanth")};

  Child<AtlasSprite> itemTypeIcon{this, "TypeIcon"};
  Child<TextMesh> itemName{this, "Name"};
  Child<ItemFigures> figures{this, ""};
  Child<AtlasNumber> stackNum{this, "StackNum", [](AtlasNumber& part) { part.prefix = "d_0159_"; }};
  Child<TextMesh> saleNumText{this, "Picked"}, saleCorranNumText{this, "Price"};
  Child<Badge> GoodItemIcon{this, "GoodItem", [](Badge& part) { part.text = "Good"; }};
  Child<SceneObject> itemMask{this, "Mask", Hidden}, SelectMask{this, "SelectMask", Hidden};
  Child<TextMesh> selected{SelectMask, "Text", [](TextMesh& part) { part.text = "✓"; }};

  // Read by Setup and the methods it calls. A change shows only after the next Setup.
  UIViewType uiType = UIViewType::itemSale;

  void SetNumber(int number);
  void Setup(const ItemUIParameter& entry);

 private:
  bool HasCounter(const ItemUIParameter& entry) const;
  void ShowBelt(const ItemUIParameter& entry);
  void ShowNumbers(const ItemUIParameter& entry);
};
