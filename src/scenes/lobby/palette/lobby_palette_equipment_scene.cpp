/*
 * Runs the equipment screen as a loop over presses. Leaving, going back and the assist button save
 * first, and a failed save keeps the player here; other presses go to CoUse, which turns pages,
 * takes out chips, opens details or starts an editor from the table of controls. Editors change
 * the palette in use directly, so the top is filled again after each of them. Whether the player
 * came from the quest counter decides the text of the return button, the limits of effects and the
 * scene that follows.
 */
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "scenes/lobby/palette/palette_top.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// The controls of the top that start an editor. Slots are numbered after their name.
constexpr struct {
  std::string_view name;
  PaletteEditor edit;
  // With 0 the control sends just its name and the editor gets slot 0. Otherwise the number after
  // the name is the slot, if it is below this count: "Palette3" starts CoEditChip with 3.
  int slots = 0;
} Controls[]{{"EquipPaletteIcon", CoEditUnit, PaletteEdits::UnitSlots},
             {"Palette", CoEditChip, PaletteEdits::ChipSlots},
             {"ChipWeapon", CoEditWeapon},
             {"UIRecommendEquipmentButton", CoRecommend},
             {"UIMySetMenuButton", CoEditSets},
             {"UIChildEquipmentButton", CoEditChildChips}};

// Her chip blinks meanwhile. She goes on when the player leaves.
Task CoHearCompanion(Ref<Parameter::Item::Chip::BaseData> chip, Handle<StateAnimator> effect) {
  using namespace GearmaidVoicePlayUtility;
  PlayEquipReactionVoice(chip->Spec.GearmaidID, chip->Dynamic.FriendShipLv);
  co_await Within(10, IsLoaded);
  // The voice can outlast the card, so the handle is tested again before each use.
  if (effect) effect->object->SetActive(true);
  while (IsPlaying()) co_await CoBlink(effect);
  if (effect) effect->object->SetActive(false);
  Release();
}
}  // namespace

Task LobbyPaletteEquipmentScene::CoShow() {
  EquipPalette::SuggestView();
  co_await CoWindowHelp({"LM24", "LM28"});
  const Child<WindowTop> top{world2D, "WindowTop", Hidden};
  // The window belongs to this coroutine; the handle lets CoShowTop and CoUse reach it meanwhile.
  top_ = top;
  // Has to be set before the top is shown, as the rows pass it on to each chip card.
  top->palette.limits = Limits();
  co_await CoShowTop();
  if (std::exchange(Global::player->isPaletteChangeByMainControl, false))
    co_await Tell("equip_dialog_t_06", "equip_dialog_b_06");

  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) {
      if (co_await CoSave(true)) co_return co_await CoLeave();
    } else if (returnButton->Sent(press)) {
      if (co_await CoSave(false)) break;
    } else if (top->assist->Sent(press)) {
      if (!co_await CoSave(true)) continue;
      co_await CoCloseWindow();
      co_return GotoNextScene("LobbyAssistChipScene",
                              {.request = IsFromQuestCounter() ? Request::ReturnToQuestCounterEquipmentFromAssistChip
                                                               : Request::ReturnToEquipmentFromAssistChip});
    } else {
      co_await CoUse(press);
    }
  }
  // Only the return button gets here; the other ways out have returned from within the loop.
  if (!IsFromQuestCounter()) co_return co_await CoLeave();
  co_await CoCloseWindow();
  GotoNextScene("LobbyQuestScene", {.request = Request::ReturnToQuestCounterEquip});
}

Task LobbyPaletteEquipmentScene::CoShowTop() {
  top_->Show();
  returnText->text = GetString_UI(IsFromQuestCounter() ? "equip_return" : "equip_apply_lobby");
  SetGuideMessage("equip_guide_01");
  co_await CoOpenWindow(top_);
  if (!greeting_) co_return;
  // Emptied as it is read, so that she speaks once and not each time an editor ends.
  const auto slot = *std::exchange(greeting_, std::nullopt);
  const auto chip = Global::item->Chip(Global::player->Equipment->PaletteIndex, slot);
  if (chip && chip->Spec.GearmaidID > 0)
    Global::gearmaidVoiceManager->Run(
        CoHearCompanion(chip, top_->palette.chips[static_cast<std::size_t>(slot)]->companion));
}

Task LobbyPaletteEquipmentScene::CoUse(const Press& press) {
  auto& worn = *Global::player->Equipment;
  const int palettes = static_cast<int>(worn.Palette.size());
  // One page back is counted as palettes - 1 forward, which keeps the remainder from going
  // negative: of 5 palettes, index 0 goes to (0 + 4) % 5 = 4.
  const int step = top_->palette.pages->right->Sent(press)  ? 1
                   : top_->palette.pages->left->Sent(press) ? palettes - 1
                                                            : 0;
  if (step > 0) {
    worn.PaletteIndex = (worn.PaletteIndex + step) % palettes;
    top_->Show();
  } else if (top_->releaseAll->Sent(press)) {
    if (co_await Confirm("equip_dialog_t_00", "equip_dialog_b_00")) PaletteEdits::TakeOutChips(PaletteEdits::InUse());
    top_->Show();
  }
  // Comes before the controls, so that a long press on a slot shows details instead of starting
  // its editor.
  if (press.message.ends_with("_@Long"))
    co_return co_await CoLookAt(top_->palette, press.message, IsFromQuestCounter());
  for (auto& [name, edit, slots] : Controls) {
    const auto touch = slots > 0 ? TouchOf(press, name) : std::nullopt;
    const int slot = touch && touch->number < slots ? touch->number : press.message == name ? 0 : -1;
    if (slot < 0) continue;
    // Within an editor the button leads back to the top. CoShowTop puts the other text back.
    returnText->text = GetString_UI("equip_return");
    co_await edit(*this, slot);
    // An order to leave has ended the editor only; handed on, it reaches the loop in CoShow, which
    // saves and leaves.
    presses.PassLeaveOn();
    co_return co_await CoShowTop();
  }
}

TaskOf<bool> LobbyPaletteEquipmentScene::CoSave(bool isNotified) {
  if (!co_await changes_.CoSave()) co_return false;
  constexpr float readingTime = 0.6f;  // the next screen would cover it
  if (changes_.WereTaken() && isNotified) co_await LineText::CoShow({GetString_UI("編成を保存しました")}, readingTime);
  co_return true;
}
