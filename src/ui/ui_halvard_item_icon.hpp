#pragma once
#include "engine/declared.hpp"
#include "ui/atlas_sprite.hpp"

// Marks on the picture of an item: that it comes from the sibling game, and that it can be traded there.
class UIHalvardItemIcon : public Component {
 public:
  Child<AtlasSprite> halvardIconSprite{this, "HalvardItemIcon", Hidden}, dealingIconSprite{this, "DealingIcon", Hidden};

  void Setup(bool isVisibleNIcon, bool isVisibleDealingIcon) {
    halvardIconSprite->object->SetActive(isVisibleNIcon);
    dealingIconSprite->object->SetActive(isVisibleDealingIcon);
  }
};
