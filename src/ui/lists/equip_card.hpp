#pragma once
#include "engine/text_mesh.hpp"
#include "model/item/equipment.hpp"
#include "ui/lists/item_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// A weapon, unit or piece of clothing as a card, which sends the name of its object. The player chooses for all cards
// whether they show figures or names.
class EquipPalette : public Component {
 public:
  Child<UILongPressButton> button{this, ""};
  Child<ItemIcon> icon{this, ""};
  Child<Belt> iconOver{this, "Over", Says("Over")}, iconNew{this, "New", Says("New")};
  Child<AtlasSprite> wepCtgIcon{this, "Category"};
  Child<TextMesh> nameText{this, "Name"};
  Child<AtlasSprite> iconAtk{this, "First/AttackIcon"};  // each stays beside its value
  Child<TextMesh> textAtk{this, "First/Figure"};
  Child<AtlasSprite> iconAttr{this, "Second/AttributeIcon"};
  Child<TextMesh> textAttr{this, "Second/Figure"};
  Child<SceneObject> iconMaskLarge{this, "Mask", Hidden};

  const Parameter::Item::EquipmentPalette* palette = nullptr;  // whose slot, if not the one in use

  // Not in a list: it always has its figures and its name, and what it shows is worn there and not new.
  void StandForSlot() {
    isForSlot_ = true;
    icon->signs.isWorn = icon->signs.isNew = false;
  }
  // Figures are compared with those of what the player wears, if it is given. Faded: it can't be chosen.
  void Setup(const ItemUIParameter& entry, const ItemUIParameter* worn = nullptr, bool isFaded = false);

  static bool IsStatusView();
  static void SwitchView();   // and remembers it; the list then shows its cards again
  static void SuggestView();  // figures, to whoever has never chosen

  void OnBuilt() override { icon->traceTurn = wepCtgIcon; }

 private:
  void ShowFigures(const ItemUIParameter& entry, const ItemUIParameter* worn);

  bool isForSlot_ = false;
};

inline constexpr auto ForSlot = [](EquipPalette& card) { card.StandForSlot(); };  // set-up step
