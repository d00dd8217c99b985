#pragma once
#include "engine/task.hpp"

class LobbyPaletteEquipmentScene;

// The ways to change the palette in use, each a part of the equipment screen. The player starts one with its control on
// the top, which comes back when the editor ends. To add one, write it in a source of its own, declare it here and give
// it its row in lobby_palette_equipment_scene.cpp:
//
//   Task CoEditSets(LobbyPaletteEquipmentScene& screen, int) {
//     const Child<SetsWindow> window{screen.world2D, "SetsWindow", Hidden};  // the same one every time
//     window->Show();
//     screen.SetGuideMessage("equip_favorite_guide_01");
//     co_await screen.CoOpenWindow(window);
//     for (;;) {
//       const Press press = co_await screen.presses.CoNext();
//       if (press.IsLeave() || screen.returnButton->Sent(press)) co_return;  // the top hears of the order to leave too
//       if (window->callButton->Sent(press)) PaletteEdits::InUse() = window->Chosen();
//     }
//   }
//
// PaletteEdits (state/palette_edits.hpp) changes palettes, and the screen saves what has changed when it is left.
// equip_picker.hpp lets the player choose from a list and equip.
using PaletteEditor = Task (*)(LobbyPaletteEquipmentScene& screen, int slot);

Task CoEditWeapon(LobbyPaletteEquipmentScene& screen, int slot);
Task CoEditUnit(LobbyPaletteEquipmentScene& screen, int slot);  // rear, arm and leg
Task CoEditChip(LobbyPaletteEquipmentScene& screen, int slot);
Task CoEditChildChips(LobbyPaletteEquipmentScene& screen, int);
Task CoEditSets(LobbyPaletteEquipmentScene& screen, int);
Task CoRecommend(LobbyPaletteEquipmentScene& screen, int);
