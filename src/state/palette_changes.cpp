/*
 * Finds what differs between the palettes in Global::player and the copy that Remember took, and
 * marks it for the server. CoSave asks IsAny, has Mark set the marks and then makes the call. If
 * the server agrees, Remember makes the new state the base of the next comparison; if not, the
 * player either keeps his edits or Undo puts the copy back.
 */
#include "state/palette_changes.hpp"

#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/lessons.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"

namespace {
using Slot = Parameter::Item::Equipment;

// Visits every slot of the player's palettes with what it held before.
template <class Palettes, class Visit>
void EachSlot(Palettes& now, const Parameter::Player::Equipment::Palettes& before, Visit visit) {
  static const Slot none;
  for (std::size_t i = 0; i < now.size(); ++i) {
    auto visitAll = [&](auto& slots, const auto& old) {
      // A list may have grown since the copy, as PutChild adds slots for child chips; the new ones
      // are compared with a default slot.
      for (std::size_t k = 0; k < slots.size(); ++k) visit(slots[k], k < old.size() ? old[k] : none);
    };
    visit(now[i].Weapon, before[i].Weapon);
    visitAll(now[i].Unit, before[i].Unit);
    visitAll(now[i].Chip, before[i].Chip);
    visitAll(now[i].ChildrenChip, before[i].ChildrenChip);
  }
}

Parameter::Player::Equipment& Equipment() { return *Global::player->Equipment; }

TaskOf<bool> CoAskToGiveUp() {
  auto question = New<DialogManager::FlexHeight>();
  question->Title = BuiltinText::GetTextString("unsaved_dialog_title");
  question->Message = BuiltinText::GetTextString("unsaved_dialog_message");
  question->ButtonID = DialogManager::ButtonID::YesNo;
  co_return co_await Ask(question) == "UIDialogYesButton";
}
}  // namespace

void PaletteChanges::Remember() {
  // Cleared before the copy is taken, so that Undo doesn't bring old marks back. The other slots
  // need no clearing, as Mark sets theirs anew.
  for (auto& palette : Equipment().Palette)
    for (auto& unit : palette.Unit) unit.isChanged = false;
  palettes_ = Equipment().Palette;
  paletteIndex_ = Equipment().PaletteIndex;
  assistNo_ = Equipment().AssistNo;
}

void PaletteChanges::Undo() {
  Equipment().Palette = palettes_;
  Equipment().PaletteIndex = paletteIndex_;
  Equipment().AssistNo = assistNo_;
}

bool PaletteChanges::IsAny() const {
  bool isAny = Equipment().PaletteIndex != paletteIndex_ || Equipment().AssistNo != assistNo_;
  EachSlot(Equipment().Palette, palettes_, [&](auto& slot, auto& old) { isAny |= slot.ItemNO != old.ItemNO; });
  return isAny;
}

void PaletteChanges::Mark() const {
  std::vector<Slot*> put;  // units that the player has changed go to the server, whatever has become of them
  for (auto& palette : Equipment().Palette)
    for (auto& unit : palette.Unit)
      if (unit.isChanged) put.push_back(&unit);
  // This overwrites the marks of units too, hence the list taken before. A unit changed from 7 to
  // 9 and back to 7 compares as equal and is marked just by the loop below.
  EachSlot(Equipment().Palette, palettes_, [](auto& slot, auto& old) { slot.isChanged = slot.ItemNO != old.ItemNO; });
  for (Slot* unit : put) unit->isChanged = true;
}

TaskOf<bool> PaletteChanges::CoSave() {
  wereTaken_ = false;
  const bool isLesson = Lessons::Next() == Lessons::Equipping;
  if (!IsAny() && !isLesson) co_return true;
  Mark();
  if (isLesson) Equipment().Palette.front().Chip.front().isChanged = true;  // the server waits for the first chip
  auto call =
      Api::ChangeMobilePalette(Global::player->Personal.CharacterNO, static_cast<int8_t>(Equipment().PaletteIndex),
                               static_cast<int8_t>(Equipment().AssistNo), GlobalChip::PaletteInfoToComm(),
                               GlobalChip::PaletteChildChipInfoToComm());
  call.road.hearsTrouble = isLesson;
  const auto reply = co_await Global::comm->CoCall(call);
  if (reply.result.ID != 0) {
    co_await CoTellFailure(reply.result);
    // On No the edits and the old copy both stay, so the next CoSave compares with the same base.
    // On Yes the screen may be left, though WereTaken is false.
    if (!co_await CoAskToGiveUp()) co_return false;
    Undo();
    co_return true;
  }
  wereTaken_ = true;
  Remember();
  Global::playerManager->RenewPlayer();
  co_return true;
}
