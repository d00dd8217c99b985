#include "framework/app/global.hpp"
#include "lobby_screen.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/lobby.hpp"
#include "state/global_account.hpp"

struct ScratchTest : LobbyScreen {
  void Enter(const char* scene = "LobbyGachanScene") {
    Play([]() -> Task {
      const auto reply = co_await Global::comm->CoCall(Api::GetLobbyInfo(1));
      Global::account->Account =
          AccountSerializer::AccountInformation::SetupParameterAccount(*reply.response, 0);
    });
    driver.Wait(1);
    Open(scene);
  }
};

TEST_F(ScratchTest, Look) {
  server.account.ac = 5000, server.account.fun = 430, server.account.plumkinCoin = 12;
  server.account.rarityTickets = {1, 0, 2};
  server.account.gachaPoints = 600;
  Enter();
  driver.Expect("PayACButton");
  driver.Wait(1);
  driver.Run("picture /tmp/t/scratch.parts/top.png");
  driver.Press("PayACButton");
  driver.Wait(1);
  driver.Run("picture /tmp/t/scratch.parts/ask.png");
  driver.Press("UIDialogYesButton");
  driver.Wait(2);
  driver.Press("ScratchShortcut1");
  driver.Wait(1);
  driver.Run("picture /tmp/t/scratch.parts/fun.png");
  driver.Press("10_ModeFlipButton");
  driver.Wait(1);
  driver.Run("picture /tmp/t/scratch.parts/points.png");
  driver.Press("10_ModeFlipButton");
  driver.Wait(1);
  driver.Press("TicketButton");
  driver.Wait(1);
  driver.Run("picture /tmp/t/scratch.parts/tickets.png");
}
