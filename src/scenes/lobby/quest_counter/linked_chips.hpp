#pragma once
#include "model/item/chip.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/lists/signs.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// A chip with those that are linked to it, as they work in the chosen quest.
struct LinkedChips {
  using Chip = Ref<Parameter::Item::Chip::BaseData>;
  using ChipSlot = Definition::Item::ChipSlot;

  Chip parent;  // none in an empty slot
  std::vector<Chip> children;
  ChipSlot slot = ChipSlot::SlotFriend;
  bool isGuest = false;  // who lends the chip alone

  static LinkedChips In(ChipSlot slot);  // of the palette in use, or the friend's
  Task CoShow() const;                   // the details of the chip, and of one that is linked to it
  Task CoShowChild(int place) const;
};

// A chip that is linked to another one, and what it adds there.
struct ChildChip : Component {
  Child<UILongPressButton> button{this, "", AroundReward};
  Child<ItemPicture> picture{this, "Icon"};
  Child<UIChipAwakeningRankIcon> awakeRank{this, "AwakeRank"};
  Child<Signs> link{this, "Link"};

  void Show(const LinkedChips& chips, std::size_t place);
};
