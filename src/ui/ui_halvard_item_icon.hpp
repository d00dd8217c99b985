#pragma once
#include "engine/declared.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/item_ui_parameter.hpp"
#include "ui/lists/marks.hpp"

// Marks on the picture of an item: that it comes from the sibling game, and that it can be traded there.
class UIHalvardItemIcon : public Component {
 public:
  Child<AtlasSprite> halvardIconSprite{this, "HalvardItemIcon", Hidden}, dealingIconSprite{this, "DealingIcon", Hidden};

  void Setup(bool isVisibleNIcon, bool isVisibleDealingIcon) {
    ShowMark(*halvardIconSprite, isVisibleNIcon ? "halvard_mark" : "");
    ShowMark(*dealingIconSprite, isVisibleDealingIcon ? "dealing_mark" : "");
  }
  void Setup(const ItemUIParameter& entry) { Setup(entry.IsVisibleNIcon(), entry.IsVisibleHalvardTradableIcon()); }
  void Setup(const Ref<Parameter::Item::CommonData>& item) {
    ItemUIParameter entry;
    entry.Setup(item);
    Setup(entry);
  }
};
