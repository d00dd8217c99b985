#pragma once
#include "engine/text_mesh.hpp"
#include "ui/item_ui_parameter.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_halvard_item_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// The small pictures beside items: what they are. Empty for what has none.
namespace ConstItem {
std::string MiniIconOf(const Parameter::Item::MasterNO& item);
inline constexpr const char* WeaponTraceIconAtlasID = "trace_icon";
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
  enum class BeltState { None, Over, New, CorvanthEquip };

  Child<UILongPressButton> iconButton{this, "Icon"};
  Child<UIButton> leftButton{this, "ButtonLeft"}, rightButton{this, "ButtonRight"}, itemButton{this, "ButtonItem"};
  Child<ItemPicture> picture{iconButton, "Item"};
  Child<AtlasSprite> itemIconBase{iconButton, "Base"}, baseSprite{this, "Background"};
  Child<SceneObject> pickupBase{iconButton, "PickupBase", Hidden}, pickupIcon{iconButton, "PickupIcon", Hidden};
  Child<SceneObject> GammaFrame{iconButton, "GammaFrame", Hidden}, AwakeningFrame{iconButton, "AwakeningFrame", Hidden};
  Child<SceneObject> equipCheck{iconButton, "Check", Hidden}, itemLock{iconButton, "Lock", Hidden};
  Child<AtlasSprite> iconStage{iconButton, "EquipStage", Hidden};
  Child<AtlasSprite> masterStar{iconButton, "MasterStar", Hidden}, traceIcon{iconButton, "Trace", Hidden};
  Child<SceneObject> specialWeaponMark{iconButton, "Special", Hidden}, iconDepot{iconButton, "Depot", Hidden};
  Child<SceneObject> ringIcon{iconButton, "Ring", Hidden};
  Child<ChipRarityEffect> rarityEffect{iconButton, "RarityEffect"};
  Child<RarityBadge> rarity{iconButton, "Rarity"};
  Child<UIHalvardItemIcon> uiHalvardItemIcon{iconButton, "Halvard"};
  Child<CMotion::Possession> itemOver{iconButton, "Over", Hidden}, itemNew{iconButton, "New", Hidden};
  Child<CMotion::Possession> itemCorvanth{iconButton, "CorvanthEquip", Hidden};

  Child<AtlasSprite> itemTypeIcon{this, "TypeIcon"};
  Child<TextMesh> itemName{this, "Name"};
  Child<AtlasSprite> atkIcon{this, "AttackIcon"}, atrIcon{this, "AttributeIcon"};
  Child<TextMesh> atkValue{this, "Attack"}, atrValue{this, "Attribute"}, abiNum{this, "Abilities"};
  Child<TextMesh> timeLimitText{this, "TimeLimit"};
  Child<AtlasNumber> stackNum{this, "StackNum", [](AtlasNumber& part) { part.prefix = "d_0159_"; }};
  Child<TextMesh> saleNumText{this, "SaleNum"}, saleCorranNumText{this, "SaleCorranNum"};
  Child<SceneObject> GoodItemIcon{this, "GoodItem", Hidden};
  Child<SceneObject> itemMask{this, "Mask", Hidden}, SelectMask{this, "SelectMask", Hidden};

  UIViewType uiType = UIViewType::itemSale;

  void SetNumber(int number);
  void Setup(const ItemUIParameter& entry);

  void OnFrame() override;

 private:
  bool HasCounter(const ItemUIParameter& entry) const;
  void ShowIcon(const ItemUIParameter& entry);
  void ShowBelt(const ItemUIParameter& entry);
  void ShowPower(const ItemUIParameter& entry);
  void ShowAttribute(const ItemUIParameter& entry);
  void ShowNumbers(const ItemUIParameter& entry);

  Handle<CMotion::Possession> belt_;
  bool takesTurns_ = false;  // master star and trace mark
};
