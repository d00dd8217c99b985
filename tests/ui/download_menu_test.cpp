/*
 * Walks through the download menu as a player would, against a local server. The fixture deploys a
 * small catalogue, points the URLs to that server and starts the menu as a coroutine. The tests
 * then wait for the title of each dialog, press a button on it and look at the requests, the
 * stored flags and hasEnded.
 */
#include "scenes/lobby/top/download_menu.hpp"

#include <gtest/gtest.h>

#include "content/content_file.hpp"
#include "content/records/asset_bundle.hpp"
#include "content/version.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/bundle.hpp"
#include "engine/local_server.hpp"
#include "resources/resource_downloader.hpp"
#include "resources/url.hpp"
#include "state/global_system.hpp"
#include "ui/dialog_screen.hpp"

namespace {
// A catalogue with two icons and a map.
struct DownloadMenuTest : DialogScreen {
  LocalServer server{[this](const ServerRequest& request) {
    // Runs while a request is being answered, so a test can look at the state during a download.
    if (onRequest) onRequest();
    // While isBroken is set, paths with "map" in them get status 500 and the icons still load.
    return ServerAnswer{.status = isBroken && request.path.find("map") != std::string::npos ? 500 : 200,
                        .body = bundle};
  }};
  // The body of each answer, whichever file is asked for.
  std::string bundle;
  bool isBroken = false, hasEnded = false;
  std::function<void()> onRequest;

  DownloadMenuTest() {
    Texture picture("picture", 1, 1);
    bundle = MakeBundle({{"picture", &picture}});
    std::string address = server.Url();
    address.pop_back();
    URL::UseServers(address, address);
    Contents::AssetBundle::Icon_Addon::Format icons;
    Contents::AssetBundle::Map::Format maps;
    icons.RootPath = "icon/";
    maps.RootPath = "map/";
    icons.Information.resize(2);
    maps.Information.resize(1);
    icons.Information[0].Filename = "a";
    icons.Information[1].Filename = "b";
    maps.Information[0].Filename = "c";
    ContentFile<Contents::AssetBundleID>()
        .Add(Contents::AssetBundleID::Icon_Addon, icons)
        .Add(Contents::AssetBundleID::Map, maps)
        .Deploy();
    // Comes last, because the menu works with the servers and the catalogue set up above.
    Scene::scene->Run(CoRun());
  }
  Task CoRun() {
    co_await CoDownloadMenu();
    hasEnded = true;
  }
  void Press(const char* title, const char* button) {
    driver.Expect(title);
    // Gives the dialog time to open fully, as its text may be found before it takes touches.
    driver.Wait(1);
    driver.Press(button);
  }
};
}  // namespace

TEST_F(DownloadMenuTest, FetchesTheIconsAndThenTheRest) {
  auto& stored = Global::system->SystemData.storage;
  Application::CurrentSettings().sleepTimeout = 60;
  int awake = 0;
  // Counts the requests made while the sleep timeout is -1. Both icon requests must see that
  // value, and the 60 from before must be back afterwards.
  onRequest = [&] { awake += Application::CurrentSettings().sleepTimeout == -1; };
  Press("menu_fulldownload_t_01", "UIDialogYesButton");
  Press("menu_fulldownload_t_02", "UIDialogDLItemIconButton");
  Press("menu_fulldownload_t_03", "UIDialogNoButton");
  // Declining the question leads back to the menu without a single request.
  EXPECT_TRUE(server.requests.empty());
  Press("menu_fulldownload_t_02", "UIDialogDLItemIconButton");
  Press("menu_fulldownload_t_03", "UIDialogYesButton");
  Press("menu_fulldownload_t_04", "UIDialogCloseButton");
  EXPECT_EQ(server.requests.size(), 2u);
  driver.Expect("menu_fulldownload_t_02");
  EXPECT_TRUE(stored.AlreadyIconDL && !stored.AlreadyFullDL);
  EXPECT_TRUE(awake == 2 && Application::CurrentSettings().sleepTimeout == 60);

  isBroken = true;
  Press("menu_fulldownload_t_02", "UIDialogDLAllButton");
  Press("menu_fulldownload_t_03", "UIDialogYesButton");
  driver.Expect("menu_fulldownload_t_06");
  isBroken = false;
  // Yes tries again, and since the server answers properly now, this attempt succeeds.
  Press("menu_fulldownload_t_06", "UIDialogYesButton");
  Press("menu_fulldownload_t_04", "UIDialogCloseButton");
  driver.Expect("menu_fulldownload_t_02");
  EXPECT_TRUE(stored.AlreadyFullDL);
  driver.ExpectGone("[UIDialogDLAllButton]");
  EXPECT_FALSE(hasEnded);
  Press("menu_fulldownload_t_02", "UIDialogCloseButton");
  driver.Wait(1);
  EXPECT_TRUE(hasEnded);
}

TEST_F(DownloadMenuTest, ThePlayerMayStopIt) {
  // A silent answer holds the download at 0%, which leaves time to press cancel.
  server.answer = [](auto&) { return ServerAnswer{.isSilent = true}; };
  Press("menu_fulldownload_t_01", "UIDialogYesButton");
  Press("menu_fulldownload_t_02", "UIDialogDLAllButton");
  Press("menu_fulldownload_t_03", "UIDialogYesButton");
  Press("Loading files 0%", "UIDLCancelButton");
  server.answer = [this](auto&) { return ServerAnswer{.body = bundle}; };
  Press("menu_fulldownload_t_07", "UIDialogCloseButton");
  driver.Expect("menu_fulldownload_t_02");
  EXPECT_FALSE(Global::system->SystemData.storage.AlreadyFullDL);
}

TEST_F(DownloadMenuTest, ItEndsWhenThePlayerDeclines) {
  Press("menu_fulldownload_t_01", "UIDialogNoButton");
  driver.Wait(1);
  EXPECT_TRUE(hasEnded);
}
