#pragma once
#include <optional>
#include <string>

#include "engine/state_animator.hpp"
#include "engine/task.hpp"
#include "model/item/equipment.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/lists/equip_card.hpp"

// The slots of a palette, with a card of what is in them. An empty slot can be touched too: both send its name.
template <class Card>
class PaletteSlot : public Component {
 public:
  Child<AtlasSprite> frame{this, "Frame", Hidden};
  Child<Card> card{this, "Card/Slot", Hidden};
  Child<UILongPressButton> empty{this, "Empty/Slot"};
  Child<TextMesh> emptyText{empty, "Text"};

  PaletteSlot() { card->StandForSlot(); }
  void SetName(const std::string& name) { card->object->name = empty->object->name = name; }

 protected:
  void SetFilled(bool isFilled) {
    card->object->SetActive(isFilled);
    empty->object->SetActive(!isFilled);
  }
};

class EquipSlot : public PaletteSlot<EquipPalette> {
 public:
  // 0: it is empty. Its figures can be compared with those of another item, or of none.
  void Show(int64_t itemNO, std::optional<int64_t> worn = {});
};

std::string SlotNumber(int slot);  // before the name of its chip; the first one, whose chip is boosted, stands out

// With the chips that are linked to the chip.
class ChipSlotCard : public PaletteSlot<ChipPalette> {
 public:
  Child<StateAnimator> companion{this, "Companion", Hidden};  // speaks
  Children<ItemPicture> children{this, "Child{}", 3, [](ItemPicture& part) {
                                   part.placeholder = "d_0079";
                                   part.object->SetActive(false);
                                 }};

  using Palette = Parameter::Item::EquipmentPalette;
  void Show(const Palette& palette, int slot, const Palette& wanted);  // marks child chips that are missing
};

// The card above lights up once. It does so again and again while its companion speaks.
Task CoBlink(Handle<StateAnimator> companion);

// What a palette is called, between the buttons for the one before and the next.
struct PalettePages : Component {
  Child<TextMesh> text{this, "Palette"};
  Child<UIButton> left{this, "Left"}, right{this, "Right"};
  Child<TextMesh> previous{left, "Text"}, next{right, "Text"};
};

// All that is in a palette, as rows of a list. The slots send "EquipPaletteIcon0" to 2, "Palette0" to 4 and the name of
// the weapon's. Where a screen has two palettes, the names of one have its side before their number.
class PaletteRows {
 public:
  using Palette = Parameter::Item::EquipmentPalette;
  struct Names {
    std::string weapon = "ChipWeapon", side = {};
    std::string left = {}, right = {};  // of the buttons that turn the pages; without them there is no row for them
  };
  enum class Kind { Palette, Favorite, Proposal };  // which is compared with the palette in use

  PaletteRows(ScrollArea& list, float cardHeight, const Names& names, Kind kind = Kind::Palette);

  Handle<PalettePages> pages;
  Handle<EquipSlot> weapon;
  std::vector<Handle<EquipSlot>> units;
  std::vector<Handle<ChipSlotCard>> chips;
  ChipPalette::Limits limits = ChipPalette::Limits::All;  // which of the chips' effects for a limited time show

  void Show(const Palette& palette) { Show(palette, palette); }
  bool Show(const Palette& palette, const Palette& wanted);  // marks what is missing; false when something is
  const Palette& Shown() const { return shown_; }
  int64_t ItemOf(std::string_view message) const;  // in the slot that has sent it; 0 when there is none
  bool IsProposal() const { return kind_ == Kind::Proposal; }

 private:
  Names names_;
  Kind kind_;
  Palette shown_;
};

// The details of what is in the slot that the player has pressed for long, as it works in that palette. For a proposal
// any touch does.
Task CoLookAt(const PaletteRows& rows, std::string message, bool isForQuest);
