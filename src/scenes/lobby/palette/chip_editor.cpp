// Where a chip is put into the palette.
#include <algorithm>
#include <map>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/equip_picker.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_tutorial.hpp"
#include "state/palette_edits.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"

using Definition::Item::ChipSlot;

namespace {
// Chips for a slot of the palette in use. Those that don't go into it are faded.
class SlotChipWindow : public ChipWindow {
 public:
  Child<TextMesh> viewTotalChipCost{front, "ChipCost"};

  void OnBuilt() override {
    ChipWindow::OnBuilt();
    SetupChipSortFilterInfo(Definition::Item::SortFilterScene::Equipment);
    windowTitle->text = Contents::Text::Database::GetString_UI("chip_window_select");
  }
  void Fill(ChipSlot slot, const LobbyPaletteEquipmentScene& screen) {
    // Set before the list is filled, since Mark judges the entries by this slot.
    slot_ = slot;
    limits_ = screen.Limits();
    const auto first = std::dynamic_pointer_cast<Chip>(GlobalTutorial::GetTutorialChip());
    // In the tutorial, its chip is the only one offered; if there is none, the whole list appears
    // as usual.
    SetupParameters(screen.IsTutorial() && first ? std::vector{first} : Global::item->GetRegularChip());
    numText->text = PossessionText(Global::item->GetRegularChipCount(), Global::item->ChipMax());
    viewTotalChipCost->text = Format("{0}<color=\"#688ca7\">/</color>{1}",
                                     Global::chip->GetPalletTotalCost(Global::player->Equipment->PaletteIndex),
                                     Global::player->Amass.ChipCostMax);
  }

 protected:
  // Two grades: a chip that can't go into the slot is only faded, and CoMayEquipChip gives the
  // reason when it is chosen. The ban is for chips that are linked as children.
  void Mark(ChipPaletteParameter& entry) const override {
    entry.paletteIdx = Global::player->Equipment->PaletteIndex;
    entry.target = slot_;
    // IsEquipable takes no arguments, so the palette and the slot have to be in the entry before
    // it is asked.
    entry.isFade = !entry.IsEquipable();
    entry.isBan = entry.IsChildChip();
  }

 private:
  ChipSlot slot_ = ChipSlot::Slot1;
};

// Says why the chip can't go there.
TaskOf<bool> CoMayEquipChip(int64_t itemNO, ChipSlot slot) {
  using enum GlobalChip::BanReason;
  // The endings of the text names: CostOver leads to "equip_dialog_t_08" and "equip_dialog_b_08".
  // A reason that isn't in the map makes at() throw, so a new one needs its entry here.
  static const std::map<GlobalChip::BanReason, std::string> texts{
      {PackOverFlow, "04"}, {Weapon, "05"}, {CostOver, "08"}, {AlreadyEquipped, "09"}, {Material, "10"}, {Mag, "16"}};
  const auto reason = Global::chip->IsBanCheckChip(itemNO, slot);
  if (reason == None) co_return true;
  co_await Tell("equip_dialog_t_" + texts.at(reason), "equip_dialog_b_" + texts.at(reason));
  co_return false;
}

// Without a chip that makes others cheaper, the last ones may cost too much.
TaskOf<bool> CoMayTakeOut(ChipSlot slot) {
  const auto count = [](auto& palette) {
    return std::ranges::count_if(palette.Chip, &Parameter::Item::Equipment::Enable);
  };
  // A copy, on which the removal is tried out; the palette in use stays as it is until the player
  // has agreed.
  PaletteEdits::Palette rest = PaletteEdits::InUse();
  PaletteEdits::PutChip(rest, slot, 0);
  // Taking out one chip may lower the count by one. If 5 working chips become 4, nothing is asked;
  // if they become 3, another one has dropped out and the player must confirm. An empty slot
  // lowers nothing and asks nothing.
  co_return count(rest) >= count(PaletteEdits::InUse()) - 1 ||
      co_await ConfirmText("equip_dialog_t_00", BuiltinText::GetTextString("dearer_chips"));
}

// A refused chip ends the choice too: the player is back at the palette, which tells what it costs.
TaskOf<bool> CoEquipChip(LobbyPaletteEquipmentScene& screen, int64_t itemNO, ChipSlot slot) {
  // Putting in and taking out have different checks, and 0 means taking out. Both come before
  // PutChip, so a refusal leaves the palette unchanged.
  if (!co_await (itemNO > 0 ? CoMayEquipChip(itemNO, slot) : CoMayTakeOut(slot))) co_return true;
  PaletteEdits::PutChip(PaletteEdits::InUse(), slot, itemNO);
  // Taking a chip out is silent: there is no new chip to greet.
  if (itemNO > 0) {
    Global::mainAudio->System_InterfaceEquipWeapon();
    screen.Greet(slot);
  }
  co_return true;
}
}  // namespace

// The list belongs to this coroutine and is gone when it ends. The callbacks hold the screen by
// reference, so the screen must outlive the choice.
Task CoEditChip(LobbyPaletteEquipmentScene& screen, int slotNo) {
  const auto slot = static_cast<ChipSlot>(slotNo);
  screen.SetGuideMessage("equip_guide_02");
  const Child<SlotChipWindow> list{screen.world2D, "ChipWindow", Hidden};
  list->Fill(slot, screen);
  list->onPanel = [&screen](bool isOpen) { screen.returnButton->object->SetActive(!isOpen); };
  co_await CoPickChip(screen, *list, {.slot = slot, .isForQuest = screen.IsFromQuestCounter()},
                      [&screen, slot](int64_t itemNO) { return CoEquipChip(screen, itemNO, slot); });
}
