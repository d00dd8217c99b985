/*
 * Checks the player's figure in the lobby: the light that its bonuses give it, how a flick turns
 * it, and the text that lists the bonuses. The fixture swaps the bonuses in the global player
 * directly, without the server, and reads the colour from the aura in the running scene. The tests
 * change the bonuses first and then let the driver wait, because the light takes its turns with
 * time.
 */
#include "scenes/lobby/top/lobby_figure.hpp"

#include <gmock/gmock.h>

#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/master_no.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "state/global_player.hpp"

using Definition::BuffID;

struct LobbyFigureTest : LobbyScreen {
  void Run(std::vector<BuffID> bonuses) {
    const int64_t pass = ItemSerializer::MasterNO::MasterNOToLong(
        {Definition::Item::KindID::Charges, Definition::Item::TypeID::VeltraneBillingOPRecovery, {}, 1});
    Global::player->BuffList.clear();
    for (const BuffID id : bonuses)
      Global::player->BuffList.push_back(
          {.masterno = pass, .buffId = id, .buffParam = 1.5f, .buffFinishDate = DateTime::Now().AddDays(1)});
  }
  // The colour of the inner light: red, green, blue or yellow; nothing when it can't be seen.
  std::string Colour() {
    const auto* aura = Scene::scene->world3D->GetBelow<LobbyAura>(true);
    const Color color = aura->layers[2]->startColor;
    if (color.a == 0) return "";
    // The order of these checks matters: 1, 0.9, 0.2 is not blue, has too much red for green, and
    // so comes out as yellow.
    return color.b > 0.9f ? "blue" : color.r < 0.1f ? "green" : color.g > 0.8f ? "yellow" : "red";
  }
};

TEST_F(LobbyFigureTest, BonusesShineInTurn) {
  Open("LobbyScene");
  driver.Wait(4);
  EXPECT_EQ(Colour(), "");
  Run({BuffID::PowerUP, BuffID::CPRecoveryUP});
  driver.Wait(0.1f);
  EXPECT_EQ(Colour(), "red");
  driver.Wait(3);
  EXPECT_EQ(Colour(), "blue");
  driver.Wait(3);
  EXPECT_EQ(Colour(), "red");
  Run({BuffID::FriendPowerUP});
  driver.Wait(3);
  // Red was on when the list was replaced; the new colour is looked for one turn of three seconds
  // later.
  EXPECT_EQ(Colour(), "yellow");
  driver.Wait(3);
  EXPECT_EQ(Colour(), "yellow") << "it is the only one";
  Run({});
  driver.Wait(3);
  EXPECT_EQ(Colour(), "");
}

TEST_F(LobbyFigureTest, TurnsWithAFinger) {
  Open("LobbyScene");
  driver.Wait(4);
  const SceneObject& figure = *Global::playerManager->playerCharacter->object;
  const float before = figure.Rotation().ToEuler().y;
  driver.Run("flick FigureTouch left");
  EXPECT_GT(std::abs(figure.Rotation().ToEuler().y - before), 10);
}

TEST_F(LobbyFigureTest, BonusesAreListedWithTheirEnd) {
  Open("LobbyScene");
  Run({BuffID::PowerUP});
  const std::string end = Global::player->BuffList[0].buffFinishDate.ToText("yyyy/MM/dd HH:mm:ss");
  EXPECT_EQ(ACShopDialog::OPRecoveryPassBuffList()->Message, "Attack ×1.5 until " + end + "\n");
}
