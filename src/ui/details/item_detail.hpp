#pragma once
#include <optional>

#include "definitions/item.hpp"
#include "ui/details/detail_column.hpp"
#include "ui/details/favorite_button.hpp"
#include "ui/item_ui_parameter.hpp"

class ItemIcon;

// What a screen says about the details that it shows.
struct ItemDetailView {
  bool hasLock = false;           // with the button that marks the item as a favourite
  bool isImpossibleLock = false;  // the button for favourites refuses now
  bool isCompare = true;          // weapons: what they give the player now, not what they can give
  std::optional<Definition::Item::UnitSlot> slot = {};  // that a unit for any slot is to go into
  int count = 0;                                        // of what is counted; 0 isn't shown
};

// The details of any item: what it is, what it does for the player and what is special about it. Figures are compared
// with what the player wears in the palette in use.
//   details->Show(item);
//   if (details->MessageControl(message)) return;
class ItemDetail : public Component {
 public:
  void Show(Ref<Parameter::Item::CommonData> item, const ItemDetailView& view = {});  // of anybody
  // A product of the premium shop. False when there is nothing to tell about it.
  bool ShowProduct(int64_t masterNo, const std::string& name, uint64_t icon);

  // Explains what is special and changes the mark for favourites. False: the message is for somebody else.
  bool MessageControl(const std::string& message);
  const Ref<Parameter::Item::CommonData>& Item() const { return entry_.item; }

  void OnBuilt() override {
    favorite_->onChanged = [this] { Refresh(); };
  }

 private:
  void Refresh();
  ItemIcon& ShowSummary(const std::string& explain, const std::string& category = {});
  void ShowClothes();
  void ShowCamouflage();
  void ShowStack();
  void ShowEgg();
  void ShowRing();
  void ShowDisc();

  Child<FavoriteButton> favorite_{this, "UIFavoriteButton", Hidden};
  ScrollArea area_{this, "Detail"};
  DetailColumn blocks_{area_};
  ItemUIParameter entry_;
  ItemDetailView view_;
};
