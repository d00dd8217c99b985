#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"

#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "scenes/lobby/palette/palette_top.hpp"
#include "scenes/lobby/quick_menu.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/line_text.hpp"
#include "ui/lists/cell_list.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::Item::EquipmentPalette;

namespace {
// The controls of the top that start an editor. Slots are numbered after their name.
constexpr struct {
  std::string_view name;
  PaletteEditor edit;
  int slots = 0;
  int64_t (*itemIn)(const EquipmentPalette& palette, std::size_t slot) = nullptr;
} Controls[]{{"ChipWeapon", CoEditWeapon, 1, [](auto& palette, std::size_t) { return palette.Weapon.ItemNO; }},
             {"EquipPaletteIcon", CoEditUnit, PaletteEdits::UnitSlots,
              [](auto& palette, std::size_t slot) { return palette.Unit[slot].ItemNO; }},
             {"Palette", CoEditChip, PaletteEdits::ChipSlots,
              [](auto& palette, std::size_t slot) { return palette.Chip[slot].ItemNO; }},
             {"UIRecommendEquipmentButton", CoRecommend},
             {"UIMySetMenuButton", CoEditSets},
             {"UIChildEquipmentButton", CoEditChildChips}};

std::optional<CellTouch> TouchOfControl(std::string_view message, std::string_view name) {
  if (message == name) return CellTouch{0, false};
  if (UILongPressButton::IsLongTap(message, name)) return CellTouch{0, true};
  return TouchOf(message, name);
}

Task CoTellSaved(Handle<LineText> notice) {
  co_await notice->CoOpen({"編成を保存しました"});
  co_await notice->CoClose();
  notice->object->Destroy();
}
}  // namespace

Task LobbyPaletteEquipmentScene::CoShow() {
  returnText->text = GetString_UI(IsFromQuestCounter() ? "equip_return" : "equip_apply_lobby");
  co_await CoWindowHelp({"LM24", "LM28"});
  const Child<WindowTop> top{world2D, "WindowTop", Hidden};
  top_ = top;
  co_await CoShowTop();
  if (std::exchange(Global::isPaletteChangeByMainControl, false))
    co_await Tell("equip_dialog_t_06", "equip_dialog_b_06");

  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) {
      if (co_await CoSave(true)) co_return co_await CoLeave();
    } else if (returnButton->Sent(press)) {
      Global::mainAudio->System_InterfaceDecision();
      if (co_await CoSave(false)) break;
    } else if (top->buttons.assist->Sent(press)) {
      Global::mainAudio->System_InterfaceDecision();
      if (!co_await CoSave(true)) continue;
      co_await CoCloseWindow();
      co_return GotoNextScene("LobbyAssistChipScene",
                              {.request = IsFromQuestCounter() ? Request::ReturnToQuestCounterEquipmentFromAssistChip
                                                               : Request::ReturnToEquipmentFromAssistChip,
                               .checkpoint = true});
    } else {
      co_await CoUse(press);
    }
  }
  if (!IsFromQuestCounter()) co_return co_await CoLeave();
  co_await CoCloseWindow();
  GotoNextScene("LobbyQuestScene", {.request = Request::ReturnToQuestCounterEquip, .checkpoint = true});
}

Task LobbyPaletteEquipmentScene::CoShowTop() {
  top_->Show();
  SetGuideMessage("equip_guide_01");
  co_await CoOpenWindow(top_);
}

Task LobbyPaletteEquipmentScene::CoUse(const Press& press) {
  auto& worn = *Global::player->Equipment;
  const int palettes = static_cast<int>(worn.Palette.size());
  const int step = top_->page.right->Sent(press) ? 1 : top_->page.left->Sent(press) ? palettes - 1 : 0;
  if (step > 0) {
    Global::mainAudio->System_InterfaceDecision();
    worn.PaletteIndex = (worn.PaletteIndex + step) % palettes;
    top_->Show();
  } else if (top_->buttons.releaseAll->Sent(press)) {
    Global::mainAudio->System_InterfaceDecision();
    if (co_await Confirm("equip_dialog_t_00", "equip_dialog_b_00")) PaletteEdits::TakeOutChips(PaletteEdits::InUse());
    top_->Show();
  }
  for (auto& control : Controls) {
    const auto touch = TouchOfControl(press, control.name);
    if (!touch || (touch->isLong && !control.itemIn) || touch->number < 0 ||
        touch->number >= std::max(control.slots, 1))
      continue;
    Global::mainAudio->System_InterfaceDecision();
    if (!touch->isLong) {
      co_await control.edit(*this, touch->number);
      presses.PassLeaveOn();
      co_return co_await CoShowTop();
    }
    const int64_t itemNO = control.itemIn(PaletteEdits::InUse(), static_cast<std::size_t>(touch->number));
    if (itemNO > 0) co_await CoShowItem(Global::item->Item(itemNO));
    co_return;
  }
}

TaskOf<bool> LobbyPaletteEquipmentScene::CoSave(bool isNotified) {
  const bool isChanged = changes_.IsAny();
  if (!co_await changes_.CoSave()) co_return false;
  if (isChanged && isNotified) Run(CoTellSaved(LineText::CreateLineText(world2D)));
  co_return true;
}
