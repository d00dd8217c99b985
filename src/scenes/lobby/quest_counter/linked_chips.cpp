/*
 * Gathers the chip in a slot with those linked to it, opens their details, and draws one linked
 * place on a button. The slot decides the source: the quest holds the friend's chips, the player's
 * items hold those of the palette in use.
 */
#include "scenes/lobby/quest_counter/linked_chips.hpp"

#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "ui/details/show_item.hpp"

LinkedChips LinkedChips::In(ChipSlot slot) {
  const auto& quest = *Global::quest;
  const int palette = Global::player->Equipment->PaletteIndex;
  if (slot == ChipSlot::SlotFriend)
    return {quest.GetFriendChip(), quest.isGuest ? std::vector<Chip>() : quest.GetFriendChildChip(), slot,
            quest.isGuest};
  return {Global::item->Chip(palette, slot), Global::item->GetChildChipList(palette, slot), slot};
}

Task LinkedChips::CoShow() const {
  return CoShowChip(parent,
                    {.slot = slot, .children = children, .isForQuest = true, .hasLock = slot != ChipSlot::SlotFriend});
}

Task LinkedChips::CoShowChild(int place) const {
  // A place past the end of the list throws, and parent has to be there, since its rarity is read
  // below.
  const Chip& child = children.at(static_cast<std::size_t>(place));
  return CoShowChip(
      child,
      {.isChild = true, .isLinked = true, .parentRarity = parent->Rarity, .hasLock = slot != ChipSlot::SlotFriend});
}

void ChildChip::Show(const LinkedChips& chips, std::size_t place) {
  // A free place is drawn only if the parent has room and no guest lends it. With room for 2 and
  // one child, place 0 shows the chip, place 1 an empty frame and place 2 nothing.
  const bool isThere = chips.parent && place < chips.children.size(),
             isSlot = chips.parent && !chips.isGuest && static_cast<int>(place) < chips.parent->Spec.ChildrenChipNum;
  object->SetActive(isThere || isSlot);
  button->Enable(isThere);
  picture->placeholder = isThere ? "d_0135" : "d_0079";
  // Clears what the button showed before, ahead of the early return for free places.
  link->Show({});
  awakeRank->Exit();
  if (!isThere) return picture->Clear();
  const auto &parent = *chips.parent, &child = *chips.children[place];
  picture->Show(child);
  awakeRank->Init(child.Awakening, child.IconID, *picture->object);
  // There is one sign for both, so the ghost wins where both would apply.
  if (GlobalPlayer::IsPossibleMaterializeGhost(parent, child))
    link->Show({"d_0076_9"}, "Ghost");
  else if (GlobalChip::IsLinkSkill(parent, child))
    link->Show({"d_0076_7"}, "Link");
}
