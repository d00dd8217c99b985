#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/item_code.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"

using namespace Tarvex::Common::O::Response;
namespace {
struct LobbyMenusTest : LobbyScreen {
  void OpenMenu(Scene::Request menu) {
    Open("LobbyClassScene");  // logs in
    Scene::request = menu;
    Open("LobbyScene");
  }
};
}  // namespace

TEST_F(LobbyMenusTest, AnItemCodeBringsItsGiftsOnce) {
  int details = 231;  // no room
  // Reads details by reference, so the test turns the refusal into a success by setting it to 0.
  server.On([&](StandInCall& call, InputItemCodeResponse& reply) {
    reply.ResultDetails = std::to_string(details);
    if (details != 0) return;
    call.account.details.corran += 500;
    reply.AddParams->corran = 500;
    reply.AddParams->OPRecoveryPoint = 3;
  });
  OpenMenu(Scene::Request::DirectGotoItemcode);
  const auto send = [&] {
    driver.Press("UIInputItemCodeSendButton");
    driver.Press("UIDialogCloseButton");
  };
  send();
  // Empty fields bring a dialog but no call.
  EXPECT_EQ(Calls("InputItemCode"), 0);
  for (int field = 1; field <= 3; ++field) driver.Type("UIItemCodeEntryTextField_" + std::to_string(field), "ABCDE");
  send();
  details = 0;
  const auto passes = Global::account->Account->OPRecoveryPoint;
  driver.Press("UIInputItemCodeSendButton");
  driver.Expect("Corran：500");
  driver.Expect("Drive passes：3");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  EXPECT_EQ(Global::account->Account->OPRecoveryPoint, passes + 3);
  // One was refused with 231 and one accepted; the attempt with empty fields doesn't count.
  EXPECT_EQ(Calls("InputItemCode"), 2);
  ExpectSame();
  driver.Press("UIReturnButton");
  driver.Expect("UIGotoMailButton");
}

TEST_F(LobbyMenusTest, AnAccountIsDeletedOnlyWhenThePlayerAgreesTwice) {
  OpenMenu(Scene::Request::DirectGotoDeleteAccount);
  driver.Press("UICheckToggleButton");
  driver.Press("UIExecutionButton");
  driver.Press("UIDialogNoButton");
  driver.Press("UICheckToggleButton");
  driver.Press("UIExecutionButton");
  EXPECT_EQ(Calls("DeleteCharaDeviceAttachAsync"), 0);
  // A saved name has to exist here, or its absence below would prove nothing.
  Global::system->AccountData.storage.characterName = "Somebody";
  Global::system->AccountData.Save();
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
  driver.ExpectGone("Somebody");
  EXPECT_EQ(Calls("DeleteCharaDeviceAttachAsync"), 1);
  EXPECT_EQ(server.account.character.charano, 0);
}
