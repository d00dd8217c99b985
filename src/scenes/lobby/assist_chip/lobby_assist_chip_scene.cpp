/*
 * Lets the player choose a chip, a child chip for it and a weapon to lend to friends. CoShow loads
 * the current loan into lent_ and saved_, then loops: it redraws the slots, waits for a press and
 * gives it to CoUse, which opens a picker or a detail view. Picks go through CoLend, which refuses
 * what can't be lent and has DropUnfit clear what no longer goes together. Changes are sent only
 * when the player wants to leave, and CoSave must return true before the loop ends. Slots hold
 * item numbers, with 0 for empty.
 */
#include "scenes/lobby/assist_chip/lobby_assist_chip_scene.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/item_messages.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/child_chips.hpp"
#include "scenes/lobby/palette/equip_picker.hpp"
#include "state/child_chip_rules.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::TypeID;
using Chip = ChipGrid::Chip;

namespace {
// Chips to lend. Those that don't work with the weapon are faded.
class AssistChipWindow : public ChipWindow {
 public:
  void OnBuilt() override {
    ChipWindow::OnBuilt();
    limits_ = ChipPalette::Limits::ForFriends;
    SetupChipSortFilterInfo(Definition::Item::SortFilterScene::Equipment);
    windowTitle->text = GetString_UI("chip_window_assist_chip");
  }
  void Fill(int64_t chip, int64_t childChip, int64_t weapon) {
    // Mark reads these three, so they are stored before the list is set up.
    chip_ = chip;
    childChip_ = childChip;
    weapon_ = weapon;
    numText->text = PossessionText(Global::item->GetRegularChipCount(), Global::item->ChipMax());
    SetupParameters(Global::item->GetRegularChip());
  }

 protected:
  void Mark(ChipPaletteParameter& entry) const override {
    entry.paletteIdx = Global::player->Equipment->PaletteIndex;
    entry.isSelected = entry.chip->ItemNO == chip_;
    // The chip that is already lent as the child can't be the parent too.
    entry.isBan = entry.chip->ItemNO == childChip_;
    entry.isFade =
        entry.isBan || entry.chip->Type == TypeID::Mag || !Global::item->CheckEquipableAssistChip(*entry.chip, weapon_);
  }

 private:
  int64_t chip_ = 0, childChip_ = 0, weapon_ = 0;
};

class AssistChipSettingWindow : public CMotion::Possession {
 public:
  ScrollArea list{this, "List"};
  Child<ChildChipSlot> slot{list.table, "Lent"};
  Child<EquipSlot> weaponPalette{slot, "Weapon"};

  void OnBuilt() override {
    Possession::OnBuilt();
    constexpr float height = 155;
    list.viewport->ScrollRange = {900, height};
    list.table->Add({slot->object, {0, height}});
    // CoUse compares presses with the names given here and to the chip slot below, so they must
    // change together with its table.
    weaponPalette->SetName("ChipWeapon");
    weaponPalette->emptyText->text = GetString_UI("weapon_select");
    slot->SetName("BoostPalettIcon", 0);
    weaponPalette->object->localPosition.x = -1;  // to the left of the chips
    slot->parentChip->emptyText->text = GetString_UI("chip_window_assist_chip");
    slot->parentChip->card->limits = ChipPalette::Limits::ForFriends;
  }
};
}  // namespace

Task LobbyAssistChipScene::CoShow() {
  const Request origin = request;
  Global::quickMenu->uiParameter.isAssistChip = false;  // it has been seen
  const auto reply = co_await Global::comm->CoMust(Api::GetAssistChip(Global::system->CharaNO));
  // Both start out equal, which lets CoSave tell an untouched loan from a changed one.
  lent_ = saved_ = {reply->chipItemNo, reply->childChipItemNo, reply->weaponItemNo};

  const Child<AssistChipSettingWindow> window{world2D, "AssistChipSettingWindow", Hidden};
  bool isLeaving = false;
  for (;;) {
    // Clears numbers of items that are gone before the slots are drawn. A cleared slot makes lent_
    // differ from saved_, so the loan is then sent on leaving even if the player has changed
    // nothing.
    DropLost();
    window->weaponPalette->Show(lent_.weapon, PaletteEdits::InUse().Weapon.ItemNO);
    window->slot->Show(ChipOf(lent_.chip), {ChipOf(lent_.childChip)});
    SetGuideMessage("assist_chip_guide_message");
    co_await CoOpenWindow(window);
    const Press press = co_await presses.CoNext();
    isLeaving = press.IsLeave();
    if (isLeaving || returnButton->Sent(press)) {
      // If the server refuses, the loop goes on and the player sees the slots as CoSave has reset
      // them.
      if (co_await CoSave()) break;
    } else {
      co_await CoUse(press);
      presses.PassLeaveOn();
    }
  }
  const bool isForQuest = origin == Request::ReturnToQuestCounterEquipmentFromAssistChip;
  // Only the return button leads back to the equipment scene, and only if the player came from
  // there or from the quest counter. Everything else leaves through CoLeave.
  if (isLeaving || (!isForQuest && origin != Request::ReturnToEquipmentFromAssistChip)) co_return co_await CoLeave();
  co_await CoCloseWindow();
  GotoNextScene("LobbyEquipmentScene", {.request = isForQuest ? Request::FromQuestCounter : Request::None});
}

void LobbyAssistChipScene::DropLost() {
  for (int64_t* item : {&lent_.chip, &lent_.childChip, &lent_.weapon})
    if (*item != 0 && !Global::item->Item(*item)) *item = 0;
}

// What doesn't go with the player's last choice.
void LobbyAssistChipScene::DropUnfit() {
  const auto chip = ChipOf(lent_.chip), child = ChipOf(lent_.childChip);
  if (chip && !Global::item->CheckEquipableAssistChip(*chip, lent_.weapon)) lent_.chip = 0;
  // The parent is looked up again because the line above may just have cleared it; the local chip
  // would still be the old one.
  if (child && !LobbyUtility::IsChildChipAttachable(ChipOf(lent_.chip), *child)) lent_.childChip = 0;
}

Task LobbyAssistChipScene::CoUse(Press press) {
  // Pointers to members let one loop serve all three slots: the matching row says which field of
  // lent_ to show or change.
  constexpr struct {
    std::string_view control;
    int64_t Lent::*slot;
  } controls[]{{"BoostPalettIcon", &Lent::chip}, {"Chip00", &Lent::childChip}, {"ChipWeapon", &Lent::weapon}};
  for (auto& [control, slot] : controls) {
    if (press.message == control) co_return co_await CoChoose(slot);
    const auto item = lent_.*slot > 0 ? Global::item->Item(lent_.*slot) : nullptr;
    // A long press on an empty slot does nothing, as there is no item to show.
    if (!UILongPressButton::IsLongTap(press, control) || !item) continue;
    if (slot == &Lent::weapon) co_return co_await CoShowItem(item);
    co_return co_await CoShowChip(ChipOf(item->ItemNO), ViewOf(slot));
  }
}

// How friends will see the chip.
ChipDetailView LobbyAssistChipScene::ViewOf(int64_t Lent::*slot) const {
  const auto chip = ChipOf(lent_.chip), child = ChipOf(lent_.childChip);
  // The parent's rarity is read here, so this branch needs lent_.chip to name a chip that exists.
  if (slot == &Lent::childChip) return {.isChild = true, .isLinked = true, .parentRarity = chip->Rarity};
  ChipDetailView view{.isForFriends = true};
  // Set even if no child is lent, so the view then holds an empty list instead of none.
  view.children.emplace();
  if (child) view.children->push_back(child);
  return view;
}

Task LobbyAssistChipScene::CoChoose(int64_t Lent::*slot) {
  // Shared by all three pickers, so that each choice passes the same checks.
  const auto lend = [this, slot](int64_t itemNO) { return CoLend(slot, itemNO); };
  if (slot == &Lent::weapon) {
    const Child<WeaponWindow> list{world2D, "WeaponWindow", Hidden};
    list->ShowToLend(lent_.weapon);
    co_return co_await CoPickEquipment(*this, *list, lend);
  }
  const auto showReturn = [this](bool isPanelOpen) { returnButton->object->SetActive(!isPanelOpen); };
  if (slot == &Lent::chip) {
    const Child<AssistChipWindow> list{world2D, "ChipWindow", Hidden};
    list->onPanel = showReturn;
    list->Fill(lent_.chip, lent_.childChip, lent_.weapon);
    co_await CoPickChip(*this, *list, ViewOf(slot), lend);
  } else if (const auto parent = ChipOf(lent_.chip)) {
    // Without a parent chip this is not reached, and a tap on the child slot opens nothing.
    const Child<ChildChipWindow> list{world2D, "ChildChipWindow", Hidden};
    list->onPanel = showReturn;
    list->FillToLend(parent, ChipOf(lent_.childChip));
    co_await CoPickChip(*this, *list, ViewOf(slot), lend);
  }
}

TaskOf<bool> LobbyAssistChipScene::CoLend(int64_t Lent::*slot, int64_t itemNO) {
  // A number of 0 or below finds no item. It skips the checks and the sound and goes straight into
  // the slot, which is how a slot is emptied.
  const auto item = itemNO > 0 ? Global::item->Item(itemNO) : nullptr;
  // The ending of both text keys: "05" gives equip_dialog_t_05 as the title and equip_dialog_b_05
  // as the message. Empty means that the item may be lent.
  std::string refusal;
  if (item && slot == &Lent::weapon && item->Type == TypeID::WeaponTact) refusal = "11";
  if (item && slot == &Lent::chip) {
    if (item->Type == TypeID::Mag)
      refusal = "16";
    else if (!Global::item->CheckEquipableAssistChip(*ChipOf(itemNO), lent_.weapon))
      refusal = "05";
  }
  if (!refusal.empty()) {
    co_await Tell("equip_dialog_t_" + refusal, "equip_dialog_b_" + refusal);
    co_return false;
  }
  if (item) Global::mainAudio->System_InterfaceEquipWeapon();
  lent_.*slot = itemNO;
  // A new weapon can rule out the chip, and losing the chip can rule out the child, so the other
  // slots are checked after every change.
  DropUnfit();
  co_return true;
}

TaskOf<bool> LobbyAssistChipScene::CoSave() {
  if (lent_ == saved_) co_return true;
  const auto reply = co_await Global::comm->CoCall(
      Api::UpdateAssistChip(Global::system->CharaNO, lent_.chip, lent_.childChip, lent_.weapon));
  if (reply.result.ID != 0) {
    co_await CoTellFailure(reply.result);
    // Goes back to the loan the server last confirmed, less what the player no longer has.
    lent_ = saved_;
    DropLost();
    saved_ = lent_;  // or the player could never leave
    co_return false;
  }
  auto& worn = *Global::player->Equipment;
  // The numbers come from the answer and not from lent_, so that the local equipment agrees with
  // what the server stored.
  worn.AssistChipItemNo = reply.response->chipItemNo;
  worn.AssistChildChipItemNo = reply.response->childChipItemNo;
  worn.AssistWeaponItemNo = reply.response->weaponItemNo;
  co_return true;
}
