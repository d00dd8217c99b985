#include "scenes/lobby/palette/tutorial_palette_scene.hpp"

#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "state/global_tutorial.hpp"
#include "state/lessons.hpp"
#include "state/palette_edits.hpp"
#include "state/window_help.hpp"
#include "ui/quick_menu.hpp"

using Definition::Item::ChipSlot;

void TutorialLobbyPaletteEquipmentScene::CallStart() {
  Global::player->Equipment->PaletteIndex = 0;
  // Whoever has been free before keeps what there is still room for.
  auto& palette = PaletteEdits::InUse();
  if (const auto chip = GlobalTutorial::GetTutorialChip())
    PaletteEdits::PutChip(palette, ChipSlot::Slot1, chip->ItemNO);
  PaletteEdits::PutChip(palette, ChipSlot::Slot1, 0);
  LobbyPaletteEquipmentScene::CallStart();
  Global::quickMenu->SetVisible(false);
  Run(CoLead());
}

Task TutorialLobbyPaletteEquipmentScene::CoLead() {
  const std::pair<std::string, std::vector<std::string>> steps[]{{"Palette0", {"tu_0001_s00_b", "tu_0001_s01_b"}},
                                                                 {"ChipPaletteIcon1", {"tu_0001_s02_b"}},
                                                                 {"UIEquipButton", {"tu_0001_s03_b"}}};
  for (auto& [control, keys] : steps) {
    while (!presses.IsListening()) co_await NextFrame();
    awaited_ = control;
    co_await CoLeadTo(control, keys);
    while (presses.IsListening()) co_await NextFrame();  // its message is on the way
    awaited_.clear();
  }
  while (!presses.IsListening()) co_await NextFrame();
  co_await CoLeadToLobby({"tu_0001_n04_b", "tu_0001_n05_b", "tu_0001_n06_b"});
  awaited_ = returnButton->object->name;      // in case that the server refuses the palette
  presses.Take("UIReturnToLobbyButton", {});  // the menu itself is still locked
}

void TutorialLobbyPaletteEquipmentScene::CallMessage(const std::string& message, const Any& parameter) {
  if (message == awaited_ || QuickMenu::IsSceneChangeMessage(message))
    LobbyPaletteEquipmentScene::CallMessage(message, parameter);
  else if (returnButton->Sent(message))
    Lessons::Leave();
}

Task TutorialLobbyPaletteEquipmentScene::CoSceneChanging(std::string sceneName, Request request) {
  Lessons::GoOnWith(Lessons::Grinding);  // even if the chip didn't go in: the same would happen again and again
  return LobbyPaletteEquipmentScene::CoSceneChanging(std::move(sceneName), request);
}
