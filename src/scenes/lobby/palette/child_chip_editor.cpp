// Where chips are linked to those of the palette.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/service.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/child_chips.hpp"
#include "scenes/lobby/palette/equip_picker.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/web_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::ChipSlot;
using Chip = ChipGrid::Chip;

namespace {
// A number outside the slots gives none, just as an empty slot does, so callers can pass on what a
// touch sent and test the result.
Ref<Chip> ParentIn(int slot) {
  const auto& chips = PaletteEdits::InUse().Chip;
  return slot >= 0 && slot < PaletteEdits::ChipSlots ? ChipOf(chips[static_cast<std::size_t>(slot)].ItemNO) : nullptr;
}
// The slot isn't checked here: callers either loop over the slots or have found a parent in it
// first.
Ref<Chip> ChildIn(int slot, int place) {
  return ChipOf(PaletteEdits::ChildAt(PaletteEdits::InUse(), static_cast<ChipSlot>(slot), place));
}

// The chips of the palette in use, with those that are linked to them.
class ChildChipEquipmentWindow : public CMotion::Possession {
 public:
  Child<TextMesh> textPalletTotalCost{this, "Title"};
  Child<Signs> totalLinkCostIcon{this, "LinkCost"};
  Child<UICommonButton> help{this, "OpenWebViewButton"};
  ScrollArea list{this, "List"};
  Children<ChildChipSlot> slots{list.table, "Slot", PaletteEdits::ChipSlots};
  std::string linkSkillURL;  // of the page behind the button, once it is known

  void OnBuilt() override {
    Possession::OnBuilt();
    constexpr float height = 105;
    list.viewport->ScrollRange = {900, height * static_cast<float>(slots.size())};
    for (int number = 0; auto& slot : slots) {
      // The names carry the numbers that CoEditChildChips reads back from a press, so they must
      // keep the form that TouchOf is asked for there.
      slot->SetName("ParentChip" + std::to_string(number), number);
      list.table->Add({slot->object, {0, height}});
      ++number;
    }
  }
  // Reads everything afresh from the palette in use and keeps no copy, so it has to run again
  // after each change.
  void Show() {
    textPalletTotalCost->text =
        Format(GetString_UI("equip_pallet_children_chip_total_cost"), Global::player->Equipment->PaletteIndex + 1);
    ShowTotalLinkCost(*totalLinkCostIcon);
    for (int slot = 0; slot < PaletteEdits::ChipSlots; ++slot) {
      std::vector<Ref<Chip>> children;
      // An empty place adds a null, so that the index in children stays the number of the place.
      for (int place = 0; place < PaletteEdits::ChildSlots; ++place) children.push_back(ChildIn(slot, place));
      slots[static_cast<std::size_t>(slot)]->Show(ParentIn(slot), children);
    }
  }
};

Task CoExplain(Handle<ChildChipEquipmentWindow> window) {
  // The address is asked for once per window. After a failure it stays empty, and the next press
  // asks again.
  if (window->linkSkillURL.empty()) {
    const auto reply =
        co_await Global::comm->CoCall(Api::GetWebPageURL(Global::player->Personal.CharacterNO, HelpMenuType::LinkSlot));
    // The player keeps what he has changed.
    if (reply.result.ID != 0) co_return co_await CoTellFailure(reply.result);
    window->linkSkillURL = reply.response->url;
  }
  co_await CoShowPage(window->linkSkillURL);
}

// A number of 0 skips the question and the sound but still goes to PutChild, which empties the
// place. On false, the palette is as it was.
TaskOf<bool> CoLink(int slot, int place, int64_t itemNO) {
  if (itemNO > 0 && !co_await CoMayEquip(itemNO)) co_return false;
  PaletteEdits::PutChild(PaletteEdits::InUse(), static_cast<ChipSlot>(slot), place, itemNO);
  if (itemNO > 0) Global::mainAudio->System_InterfaceEquipWeapon();
  co_return true;
}

Task CoChoose(LobbyPaletteEquipmentScene& screen, int slot, int place) {
  const auto parent = ParentIn(slot);
  // The number of places depends on the parent: with ChildrenChipNum 2, places 0 and 1 can be
  // chosen and 2 can't. An empty slot has nothing to link to.
  if (!parent || place >= parent->Spec.ChildrenChipNum) co_return;
  screen.SetGuideMessage("equip_guide_17");
  const Child<ChildChipWindow> list{screen.world2D, "ChildChipWindow", Hidden};
  list->Fill(parent, ChildIn(slot, place));
  // While the panel is open, the return button is hidden, so the editor can't be left from under
  // it.
  list->onPanel = [&screen](bool isOpen) { screen.returnButton->object->SetActive(!isOpen); };
  co_await CoPickChip(
      screen, *list,
      {.isChild = true, .isLinked = true, .parentRarity = parent->Rarity, .isForQuest = screen.IsFromQuestCounter()},
      [=](int64_t itemNO) { return CoLink(slot, place, itemNO); });
}
}  // namespace

// Shows the window and handles one press per turn until the player leaves. Changes go straight
// into the palette in use, so there is nothing to hand over at the end.
Task CoEditChildChips(LobbyPaletteEquipmentScene& screen, int) {
  const Child<ChildChipEquipmentWindow> window{screen.world2D, "ChildChipEquipmentWindow", Hidden};
  for (auto& slot : window->slots) slot->Limits(screen.Limits());
  for (;;) {
    // Needed on each turn, since CoChoose may have changed chips and costs, and CoPickChip runs
    // with another guide message.
    window->Show();
    screen.SetGuideMessage("equip_guide_16");
    co_await screen.CoOpenWindow(window);
    const Press press = co_await screen.presses.CoNext();
    if (press.IsLeave()) break;
    const auto parent = TouchOf(press, "ParentChip"), child = TouchOf(press, "Chip");
    // What passes here is the return button, the help button, any touch of a child place, or a
    // long touch of a parent. A short touch of a parent does nothing.
    if (!screen.returnButton->Sent(press) && !window->help->Sent(press) && !child && !(parent && parent->isLong))
      continue;
    if (screen.returnButton->Sent(press)) break;
    if (window->help->Sent(press)) {
      co_await CoExplain(window);
    } else if (parent) {
      co_await CoShowChip(ParentIn(parent->number),
                          {.slot = static_cast<ChipSlot>(parent->number), .isForQuest = screen.IsFromQuestCounter()});
    } else if (const int slot = child->number / 10, place = child->number % 10; child->isLong) {
      // The number is ten times the slot plus the place: "Chip21" gives slot 2 and place 1. This
      // works while there are at most ten places in a slot. A place under an empty slot has no
      // parent whose rarity could be used, so nothing opens.
      if (const auto above = ParentIn(slot))
        co_await CoShowChip(ChildIn(slot, place), {.isChild = true,
                                                   .isLinked = true,
                                                   .parentRarity = above->Rarity,
                                                   .isForQuest = screen.IsFromQuestCounter()});
    } else {
      co_await CoChoose(screen, slot, place);
      screen.presses.PassLeaveOn();
    }
  }
}
