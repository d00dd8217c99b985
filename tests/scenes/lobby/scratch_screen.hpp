#pragma once
#include "definitions/global.hpp"
#include "engine/scenes.hpp"
#include "lobby_screen.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/lobby.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "support/run_until.hpp"

// The screens of the scratches, with a player who knows his balances.
struct ScratchScreen : LobbyScreen {
  StandInAccount& account = server.account;

  // As after a visit to the lobby, which tells the balances.
  void Enter(const char* scene = "LobbyGachanScene") {
    Play([]() -> Task {
      const auto reply = co_await Global::comm->CoCall(Api::GetLobbyInfo(1));
      Global::account->Account = AccountSerializer::AccountInformation::SetupParameterAccount(*reply.response, 0);
    });
    driver.Expect("LobbyScene");
    Open(scene);
    driver.Expect("UIReturnButton");
    driver.Wait(1);
  }
  void LogInWithMaker() {
    account.isWithMaker = true;
    Global::system->AccountType = GlobalLoginSequence::IDType::TypeKestromID;
  }
  void Pay(std::string_view button) {
    driver.Press(button);
    driver.Press("UIDialogYesButton");
    driver.Expect("UIButtonSkip");
  }
  // Pays, and comes back to the top.
  void Draw(std::string_view button) {
    Pay(button);
    ReturnToTop();
  }
  // The pages after a draw go, each by its own button.
  void ReturnToTop() {
    const auto& screen = dynamic_cast<ScratchScene&>(*Scene::scene);
    for (int pages = 0; pages < 5 && !screen.topButtons->IsActive(); ++pages) {
      const std::string seen = driver.Run("show");
      for (auto* button : {"UIDialogCloseButton", "UIButtonSkip", "UIReturnButton"}) {
        if (seen.find(button) == std::string::npos) continue;
        driver.Press(button);
        if (button != std::string_view("UIReturnButton")) driver.ExpectGone(button);
        break;
      }
      driver.Wait(1);
    }
    EXPECT_TRUE(screen.topButtons->IsActive());
    Settle();
  }
  void Settle() {
    EXPECT_TRUE(RunUntil(engine, [] {
      const auto* screen = dynamic_cast<MenuBaseScene*>(Scene::scene.Get());
      return screen && screen->presses.IsListening();
    }));
  }
  // Answers the dialogs that come, in the way that leads on, until the scene is there.
  void Reach(std::string_view scene) {
    for (int tries = 0; tries < 200 && Scenes::ActiveName() != scene; ++tries) {
      driver.Wait(0.1f);
      for (auto* button : {"UIDialogNoButton", "UIDialogCloseButton", "UIDialogOkButton"})
        if (driver.Run("show").find(button) != std::string::npos) driver.Press(button);
    }
    driver.Expect(scene);
  }
  void ExpectSameAsServer() {
    const auto& held = *Global::account->Account;
    EXPECT_EQ(held.ac, account.ac);
    EXPECT_EQ(held.fun, account.fun);
    EXPECT_EQ(held.plumkinCoin, account.plumkinCoin);
    EXPECT_EQ(held.GachaPoint, account.gachaPoints);
    EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), account.details.itemsInPack.size());
  }
};
