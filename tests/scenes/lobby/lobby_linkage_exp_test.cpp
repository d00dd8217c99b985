/*
 * Plays through the screen that shares experience between two games, with scripted answers for
 * loading and saving, and then checks how the warning about a full share moves between its states.
 * The first test captures the fields of the latest save request, and its steps build on each
 * other, so they must keep their order.
 */
#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "net/messages/account.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_system.hpp"

using namespace Tarvex::Common::O;

TEST_F(LobbyScreen, SharesAreSavedWithASumOf100AndLeftOnlyWhenAsked) {
  std::string saved;
  server.On([](StandInCall&, Response::GetLinkageExpSettingsResponse& reply) {
    // Each share is 30. Type 99 goes in one direction only, so that side leaves 100 - 90 = 10 and
    // the other 100 - 60 = 40.
    for (uint8_t type : {0, 1, 99}) {
      const LinkageExp::LinkageExpSetting setting{
          .classType = type, .classLevel = 10, .levelCap = 75, .expCap = 100, .percentage = 30, .levelLimit = -1};
      reply.fromMainToVeltrane.push_back(setting);
      if (type != 99) reply.fromVeltraneToMain.push_back(setting);
    }
  });
  server.On([&](StandInCall& call, Response::SaveLinkageExpSettingsResponse&) {
    saved = call.fields.at("TYPE") + ": " + call.fields.at("PERCENT_0") + " " + call.fields.at("PERCENT_1");
  });

  Open("LobbyLinkageExpScene");
  driver.Expect("40%");  // is left
  driver.Press("Class_0/ButtonRight1");
  driver.Expect("39%");
  driver.Press("UICorvanthButton");
  driver.Press("UIDialogNoButton");  // the changes stay
  driver.Expect("39%");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("0%");
  // The 39 left over are split between the two classes: 31 + 20 and 30 + 19.
  EXPECT_EQ(saved, "2: 51 49");

  driver.Press("UICorvanthButton");
  driver.Expect("10%");
  driver.Press("ResetButton");
  driver.Expect("100%");
  // A share above 100 is cut down, so 0 is left and not -50.
  driver.Type("Class_1/Percentage", "150");
  driver.Expect("0%");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogYesButton");  // drops the changes, which leaves a sum of 90
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(saved, "1: 33 33");
}

// Until there has been room again.
TEST_F(LobbyScreen, AFullShareIsWarnedOfOnce) {
  using enum Definition::LinkageExpWarningStatus;
  Open("LobbyClassScene");
  auto& save = Global::system->UserData;
  for (auto [isFull, status] : {std::pair{true, Warning}, {true, Confirmed}, {false, None}, {true, Warning}}) {
    ReplyNews::TakeLinkageExp(isFull);
    EXPECT_EQ(save.storage.LinkageExpWarningStatus, status);
    if (status == Warning) save.SetLinkageExpWarningStatus(Confirmed);  // he has read it
  }
}
