#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "framework/app/global.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "resources/url.hpp"
#include "stand_in/stand_in.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"

using namespace Tarvex::Common::O;

TEST(LobbyLinkageExpTest, SharesAreSavedWithASumOf100AndLeftOnlyWhenAsked) {
  TemporaryFolder folder;
  SystemError::Clear();
  Engine engine{{.dataFolder = folder.path}};
  StandIn server(folder.path / "account.json");
  RegisterScenesAndTemplates();
  ScreenDriver driver;
  driver.waitsForServers = false;
  Global::AnyInitializeSingleton();
  URL::CurrentServiceAPI = server.Url();
  const std::string address = server.Url().substr(0, server.Url().size() - 1);
  URL::UseServers(address, address);
  std::string saved;
  server.On([](StandInCall&, Response::GetLinkageExpSettingsResponse& reply) {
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

  Scenes::Load("LobbyScene");
  driver.Frame();
  Global::comm->Call(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
  driver.Wait(1);
  Scenes::Load("LobbyLinkageExpScene");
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
  EXPECT_EQ(saved, "2: 51 49");

  driver.Press("UICorvanthButton");
  driver.Expect("10%");
  driver.Press("ResetButton");
  driver.Expect("100%");
  driver.Type("Class_1/Percentage", "150");
  driver.Expect("0%");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogYesButton");  // drops the changes, which leaves a sum of 90
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(saved, "1: 33 33");
  URL::CurrentServiceAPI.clear();
}
