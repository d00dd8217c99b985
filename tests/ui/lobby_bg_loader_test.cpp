/*
 * Loads lobby backgrounds as coroutines run by the scene and collects in one log the questions
 * asked and the result. A failing load asks whether to try again, and the driver answers through
 * the dialog's buttons.
 */
#include "resources/lobby_bg_loader.hpp"

#include <gtest/gtest.h>

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "support/illustrations.hpp"
#include "ui/dialog/bg_texture_loader.hpp"
#include "ui/dialog_screen.hpp"

namespace {
struct LobbyBgLoaderTest : DialogScreen {
  std::string log;

  // Takes the load by value, so that the coroutine owns it while it waits across frames.
  Task Store(TaskOf<bool> load) {
    const bool isLoaded = co_await std::move(load);
    log += isLoaded ? "loaded" : "given up";
  }
  void Load(TaskOf<bool> load) { Scene::scene->Run(Store(std::move(load))); }
};
}  // namespace

TEST_F(LobbyBgLoaderTest, AsksWhetherToTryAgain) {
  Illustrations known{"bg_event"};  // there is no server
  Global::fade->MaskOn(0, {0, 0, 0, 1});
  Load(CoLoadLobbyBg("bg_event", [this] { log += "asks "; }));
  driver.Wait(1);
  EXPECT_FALSE(Global::fade->IsMaskActived(0)) << "the question can be seen";
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  // The first failure asks, Yes tries again, and that failure asks a second time. No then ends the
  // load with false and brings the mask back.
  EXPECT_EQ(log, "asks asks ");
  driver.Press("UIDialogNoButton");
  driver.Wait(1);
  EXPECT_EQ(log, "asks asks given up");
  EXPECT_TRUE(Global::fade->IsMaskActived(0));
  Scene::scene->Run(CoTellLostData());
  driver.Expect("Error code: 2");
  driver.Press("UIDialogCloseButton");
}

TEST_F(LobbyBgLoaderTest, ScreensWithoutAPictureWaitForNothing) {
  Load(CoLoadLobbyBgOfScene("TitleScene", nullptr));
  // Nothing to load: the task ends inside Run, before a frame has passed.
  EXPECT_EQ(log, "loaded");
  log.clear();
  Load(CoLoadLobbyBgOfScene("LobbyTowerQuestScene", nullptr));
  driver.Frame();
  driver.Frame();
  EXPECT_EQ(log, "loaded");
  EXPECT_EQ(BGTextureLoader::Instance().GetBGTexture()->name, "IllustTutorial_bg_towerquest");
}
