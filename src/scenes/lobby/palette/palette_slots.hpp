#pragma once
#include "model/item/equipment.hpp"
#include "ui/lists/cell_list.hpp"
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
  Child<StateAnimator> companion{this, "Companion", Hidden};  // speaks
  Children<ItemPicture> children{this, "Child{}", 3, [](ItemPicture& part) {
                                   part.placeholder = "d_0079";
                                   part.object->SetActive(false);
                                 }};

  void Show(const Parameter::Item::EquipmentPalette& palette, int slot);
};

// All that is in a palette. Its slots send "ChipWeapon", "EquipPaletteIcon0" to 2 and "Palette0" to 4.
class PaletteCards : public Component {
 public:
  ScrollArea area{this, "Slots"};
  Child<CellRow> equipment{area.table, "Equipment"}, chips{area.table, "Chips"};
  Child<EquipSlot> weapon{equipment, "Weapon"};
  Children<EquipSlot> units{equipment, "Unit", 3};
  Children<ChipSlotCard> chipSlots{chips, "Chip", 5};

  PaletteCards();
  void Show(const Parameter::Item::EquipmentPalette& palette);
  int64_t ItemOf(std::string_view message) const;  // in the slot that has sent it; 0 when there is none

 private:
  Parameter::Item::EquipmentPalette shown_;
};
