#include "ui/quick_menu.hpp"

#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "framework/scene/scene.hpp"
#include "net/messages/quick_menu.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/lobby_screen.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/message_dialogs.hpp"

struct QuickMenuTest : LobbyScreen {
  QuickMenuTest() {
    for (int screen = 100; screen < 140; ++screen)
      server.account.tutorialFlags.push_back("LM" + std::to_string(screen).substr(1));
    Open("LobbyClassScene");
    Global::quickMenu->SetVisible(true);  // as the lobby does
    Global::system->SetTutorialProgress(5, false);
  }
};

// The order to leave locks the menu, and the next screen has to let go of it.
TEST_F(QuickMenuTest, LeadsFromScreenToScreen) {
  using enum Definition::Scene::Name;
  for (const auto screen : {LobbyEquipmentScene, LobbyGuardEquipmentScene, LobbyClassScene, LobbyACShopScene,
                            LobbyCorranShopScene, LobbyRaidDPSScene, LobbyAcceptBoxScene}) {
    const std::string name = ToText(screen);
    SCOPED_TRACE(name);
    Global::quickMenu->SetGotoScene(screen, Scene::Request::None);
    driver.Expect(name.c_str());
    driver.Wait(1);  // until it has fetched what it shows
    for (auto* button : {"UIQuickMenuButton", "UIGotoOtherButton", "UICloseListButton"}) driver.Press(button);
  }
}

TEST_F(QuickMenuTest, TellsWhyItLeadsToTheTitle) {
  server.On([](StandInCall& call, Tarvex::Common::O::Response::GetQuickMenuInfoResponse&) {
    call.result = ResultID::FAILED_CORVANTH_LOGIN_NOW;
  });
  Global::account->Account->passedNewTutorial = 1;
  Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyEquipmentScene, Scene::Request::None);
  driver.Expect("in use elsewhere");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(QuickMenuTest, GoesWhereThePlayerWantsWithoutNews) {
  server.On([](StandInCall& call, Tarvex::Common::O::Response::GetQuickMenuInfoResponse&) {
    call.result = ResultID::FAILED_DB_ERROR;
  });
  Global::account->Account->passedNewTutorial = 1;
  Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyEquipmentScene, Scene::Request::None);
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyEquipmentScene");
}

// The list lies below the question, with a button under each of its answers.
TEST_F(QuickMenuTest, AnOpenListWaitsBehindTheQuestionWhetherToQuit) {
  for (auto* button : {"UIQuickMenuButton", "UIGotoQuestButton"}) driver.Press(button);
  driver.Run("back");
  driver.Press("UIBackButtonDialogNoButton");
  driver.Wait(1);
  EXPECT_FALSE(Global::quickMenu->sceneParameter.IsOrderSceneName());
  driver.Press("UIGotoStoryButton");
  driver.Expect("LobbyQuestScene");
}

// What reacts to touch afterwards is the screen, not the list that was open.
TEST_F(QuickMenuTest, AnOpenListGivesWayToADialogThatComesByItself) {
  Global::account->Account->passedNewTutorial = 1;
  for (auto* button : {"UIQuickMenuButton", "UIGotoQuestButton"}) driver.Press(button);
  Scene::scene->Run(Tell("title", "message"));
  driver.Press("UIDialogCloseButton");
  driver.Press("ClassButton5");
}

// The dialog that held the menu when the question came has gone since.
TEST_F(QuickMenuTest, IsThereAgainAfterAQuestionDuringTheEndOfADialog) {
  auto dialog = New<DialogManager::Normal>();
  dialog->OnYesCallback = [] {};
  Scene::dialogManager->Open(dialog);
  driver.Press("UIDialogYesButton");
  driver.Run("back");
  driver.Press("UIBackButtonDialogNoButton");
  for (auto* button : {"UIQuickMenuButton", "UIGotoOtherButton"}) driver.Press(button);
}
