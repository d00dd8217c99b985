/*
 * Fills the last window before a quest from global state, either with the player's own palette and
 * figures or with what an event battle's character brings. PreparationWindow::Show() chooses
 * between the two by whether it is handed a character, and keeps that choice in lent_. CoLookAt()
 * and ChipAt() read lent_ later, so a touch is answered for what was last shown. OnBuilt() settles
 * the layout beforehand, with the friend's card as one more column behind the palette's chips.
 */
#include "scenes/lobby/quest_counter/preparation_window.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"
#include "ui/details/show_item.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::Quest::EventBattleCharaInfo;

namespace {
// The player's figures count what the friend lends, who is in the quest himself only after the departure.
void CountOnFriend() {
  const auto& quest = *Global::quest;
  auto& companion = *Global::friend_;
  companion.IsGests = quest.isGuest;
  // Replaced before the early return, so that without a friend nothing is left of what an earlier
  // one lent.
  companion.Equipment = New<Parameter::Player::Equipment>();
  if (!quest.friendSummary) return;
  // The call below needs it as an argument, but only the equipment that it returns is kept.
  Tarvex::Common::O::Character::CharaBasicInfo looks;
  auto children = quest.friendSummary->childrenChips;
  companion.Equipment = FriendGuestSerializer::FriendGuestInformation::SetupParameterEquipment(
      looks, quest.friendSummary->weapon, quest.friendSummary->boostedChip, children);
}
}  // namespace

void FriendChipCard::Show(const LinkedChips& lent) {
  object->SetActive(lent.parent != nullptr);
  if (!lent.parent) return;
  SetFilled(true);
  card->limits = ChipPalette::Limits::OfQuest;
  card->SetUp(lent.parent);
  // A guest's chip shows no places for children. Otherwise, with a ChildrenChipNum of 2, the
  // pictures 0 and 1 are visible and the rest are hidden.
  const std::size_t places = lent.isGuest ? 0 : static_cast<std::size_t>(lent.parent->Spec.ChildrenChipNum);
  for (std::size_t i = 0; i < children.size(); ++i) {
    ItemPicture& picture = *children[i];
    picture.object->SetActive(i < places);
    // A visible place may be unfilled: with 3 places and 1 lent child, the first picture shows it
    // and the other two are cleared, which also removes the chips of a friend shown before.
    i < lent.children.size() ? picture.Show(*lent.children[i]) : picture.Clear();
  }
}

void LentCards::OnBuilt() {
  area_.viewport->ScrollRange = {Width, Height};
  area_.table->Add({row_->object, {0, Height}});
  // Each child's column is its position among the row's children, so their order of construction
  // decides the layout: the weapon is declared before the chips.
  for (int column = 0; auto& card : row_->object->Children()) card->localPosition.x = static_cast<float>(column++);
}

void LentCards::Show(const EventBattleCharaInfo& character) {
  weapon_->object->SetActive(character.weapon != nullptr);
  if (character.weapon) {
    ItemUIParameter entry;
    entry.Setup(character.weapon);
    weapon_->Setup(entry);
  }
  for (std::size_t i = 0; i < chips_.size(); ++i) {
    // A character may have fewer chips than there are cards. With 3 chips the cards 3 and 4 get
    // null and are hidden, instead of keeping the chips of the character shown before.
    const auto chip = i < character.chips.size() ? character.chips[i] : nullptr;
    chips_[i]->object->SetActive(chip != nullptr);
    if (chip) chips_[i]->SetUp(chip);
  }
}

void PreparationWindow::OnBuilt() {
  Possession::OnBuilt();
  constexpr float height = 64;
  top.viewport->ScrollRange = {LentCards::Width, height};
  top.table->Add({pages->object, {0, height}});
  cards.viewport->ScrollRange = {LentCards::Width, 2 * LentCards::Height};
  const SceneObject& chips = *friendChip->object->Parent();  // where each has a column
  // The count of siblings already includes this card, so it moves along if the palette gets more
  // chips.
  friendChip->object->localPosition.x = static_cast<float>(chips.ChildCount());
  // CoLookAt() reads the number behind "Palette" as the chip's slot, so this name lets a touch on
  // the friend's card take the same way as one on the player's chips.
  friendChip->SetName("Palette5");
  palette.limits = ChipPalette::Limits::OfQuest;
  palette.weapon->empty->Enable(false);  // equipment is changed elsewhere
  for (auto& unit : palette.units) unit->empty->Enable(false);
  for (auto& chip : palette.chips) chip->empty->Enable(false);
}

void PreparationWindow::Show(Ref<EventBattleCharaInfo> lent) {
  const auto& quest = *Global::quest;
  const auto& worn = *Global::player->Equipment;
  lent_ = lent;
  textQuestName->text = quest.GetCurrentQuestName();
  const bool isTower = quest.IsNeedsLobbyTowerQuest;
  weakPoint->Show(isTower ? "towerquest_fp_weakpoint_title" : "quest_counter_label_weakpoint");
  pages->whose->text = GetString_UI(lent ? "quest_final_check_equip_2" : "quest_final_check_equip");
  // The parts for the player's own equipment and the lent cards exclude each other, so each call
  // sets both sides.
  for (auto* part : {cards.Root(), status->object, recommend->object, linkSkill->object, equipment->object})
    part->SetActive(!lent);
  // Has to follow the loop, which has just switched the button on for the player's own equipment.
  if (isTower) recommend->object->SetActive(false);
  lentCards->object->SetActive(lent != nullptr);
  pages->portrait->object->SetActive(lent && lent->eventCharaIcon != 0);
  friendType->text = QuestTexts::Companion();

  const auto& option = Global::system->UserData.Chara().optionReOrderParameter;
  // The tower has an option of its own. Where a rematch isn't possible, the saved option is passed
  // over and the button reads as off.
  const bool repeats = quest.IsPossibleAutoRematch() && (isTower ? option.isTowerReOrder : option.isReOrder);
  block->object->SetActive(isTower);
  rematch->object->SetActive(quest.IsCanAutoRematch());
  rematch->ShowChosen(repeats);
  if (!quest.IsPossibleAutoRematch()) rematch->Paint(rematch->disableColor);  // a touch says why
  rematchText->text = GetString_UI(repeats ? "auto_rematch_setting_button_on" : "auto_rematch_setting_button_off");

  if (lent) {
    // Indices count from 0 but pages from 1, so index 0 of 3 characters reads "1 / 3".
    const auto summary = quest.GetCurrentQuestSummary();
    pages->page->text = Format("{0}  {1} / {2}", lent->eventCharaName, summary->selectEventCharaIdx + 1,
                               summary->eventBattleCharaInfo.size());
    pages->portrait->Show({ItemIconManager::TargetID::ChipSmall, lent->eventCharaIcon});
    lentCards->Show(*lent);
    return;
  }
  pages->page->text = Format("{0} / {1}", worn.PaletteIndex + 1, worn.Palette.size());
  palette.Show(PaletteEdits::InUse());
  friendChip->Show(LinkedChips::In(LinkedChips::ChipSlot::SlotFriend));
  // Has to come before the status is shown, whose figures take in the friend's equipment.
  CountOnFriend();
  status->Show(!quest.isGuest);
}

// The message is taken by value, so the coroutine keeps its own copy even if the caller's string
// is gone when it runs.
Task PreparationWindow::CoLookAt(std::string message) const {
  const auto chip = TouchOf(message, "Palette");
  if (!lent_ && chip) {
    co_await LinkedChips::In(static_cast<LinkedChips::ChipSlot>(chip->number)).CoShow();
  } else if (!lent_) {
    // A touch on anything but a filled slot yields no positive number and is passed over.
    if (const int64_t itemNO = palette.ItemOf(message); itemNO > 0) co_await CoShowItem(Global::item->Item(itemNO));
  } else if (chip) {
    // LentCards::Show() hides the cards that have no chip, so a touched number lies within the
    // list; at() would throw for one beyond it.
    co_await CoShowChip(lent_->chips.at(static_cast<std::size_t>(chip->number)),
                        {.slot = LinkedChips::ChipSlot::SlotFriend, .isForQuest = true, .hasLock = false});
  } else if (message.starts_with("ChipWeapon")) {
    co_await CoLookAtItem(lent_->weapon);
  }
}

SceneObject* PreparationWindow::ChipAt(std::size_t slot) const {
  // A lent character has no friend's card behind his chips: a slot above 4 makes at() throw here,
  // while any slot past the player's own chips gives the friend's card.
  if (lent_) return lentCards->ChipAt(slot);
  return slot < palette.chips.size() ? palette.chips[slot]->object : friendChip->object;
}
