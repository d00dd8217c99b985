#pragma once
#include "model/item/equipment.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/lists/equip_card.hpp"

// The slots of a palette, with a card of what is in them. An empty slot can be touched too: both send its name.
template <class Card>
class PaletteSlot : public Component {
 public:
  Child<Card> card{this, "Card/Slot", Hidden};
  Child<UILongPressButton> empty{this, "Empty/Slot"};
  Child<TextMesh> emptyText{empty, "Text"};

  void SetName(const std::string& name) { card->object->name = empty->object->name = name; }

 protected:
  void SetFilled(bool isFilled) {
    card->object->SetActive(isFilled);
    empty->object->SetActive(!isFilled);
  }
};

class EquipSlot : public PaletteSlot<EquipPalette> {
 public:
  void Show(int64_t itemNO);  // 0: it is empty
};

// With the chips that are linked to the chip.
class ChipSlotCard : public PaletteSlot<ChipPalette> {
 public:
  Child<TextMesh> number{this, "Number"};
  Children<ItemPicture> children{this, "Child{}", 3, [](ItemPicture& part) {
                                   part.placeholder = "d_0079";
                                   part.object->SetActive(false);
                                 }};

  void Show(const Parameter::Item::EquipmentPalette& palette, int slot);
};
