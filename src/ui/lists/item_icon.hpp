#pragma once
#include "ui/item_ui_parameter.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_halvard_item_icon.hpp"

// The picture of an item with what there is to say about it: whether the player wears it or has locked it, how rare it
// is, what it can do.
class ItemIcon : public Component {
 public:
  Child<ItemPicture> picture{this, "Item"};
  Child<AtlasSprite> itemIconBase{this, "Base"};
  Child<SceneObject> pickupBase{this, "PickupBase", Hidden};
  Child<AtlasSprite> pickupIcon{this, "PickupIcon", Hidden};
  Child<GradeFrame> frame{picture, ""};
  Child<AtlasSprite> iconStage{this, "EquipStage", Hidden}, itemLock{this, "Lock", Hidden};
  Child<AtlasSprite> masterStar{this, "MasterStar", Hidden}, traceIcon{this, "Trace", Hidden};
  Child<AtlasSprite> specialWeaponMark{this, "Special", Hidden}, iconDepot{this, "Depot", Hidden};
  Child<AtlasSprite> ringIcon{this, "Ring", Hidden};
  Child<ChipRarityEffect> rarityEffect{this, "RarityEffect"};
  Child<RarityBadge> rarity{this, "Rarity"};
  Child<UIHalvardItemIcon> uiHalvardItemIcon{this, "Halvard"};

  CardSigns signs;
  Handle<AtlasSprite> traceTurn = masterStar;  // with which the mark of a changed look takes turns

  void Show(const ItemUIParameter& entry);
  // The marks of what is worn: in the place that the list is for, or anywhere. Show sets them for the palette in use.
  void ShowUse(bool isHere, bool isAnywhere);
  void ShowMastery(bool isMastered);

  void OnFrame() override;

 private:
  float turn_ = 0;  // of the other mark up to 1, of the changed look up to 2
};
