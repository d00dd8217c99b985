#include "framework/app/global.hpp"
#include "lobby_screen.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"

using Definition::Scene::Name;

struct PaletteTest : LobbyScreen {};

TEST_F(PaletteTest, ChipsAreEquippedAndSavedWhenThePlayerLeaves) {
  Open("LobbyEquipmentScene");
  driver.Press("Palette0");
  driver.Press("Ember");
  driver.Press("UIEquipButton");
  driver.Expect("Ember");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Calls("ChangeMobilePalette"), 1);
}
