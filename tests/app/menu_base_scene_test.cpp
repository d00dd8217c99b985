/*
 * Runs the base class of the menu screens with a small scene of two windows in place of the real
 * ones. The tests start its operations by hand, let a few frames pass, and look at what is active
 * and which layer takes input. They cover opening and closing windows, the change to another
 * screen, messages and dialogs, and the header. Most waits are counted in frames, so a longer
 * window movement can make them fail.
 */
#include "framework/scene/menu_base_scene.hpp"

#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "model/quick_menu.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"
#include "ui/dialog/bg_save.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_manager_2d.hpp"

using testing::ElementsAre;

namespace {
// Messages go to the base class first. Only those that it does not handle are noted in received,
// which shows what a real screen would get.
struct Menu : MenuBaseScene {
  MenuLayout layout{world2D, ""};
  Child<CMotion::Possession> list{world2D, "List", Hidden}, details{world2D, "Details", Hidden};
  std::vector<std::string> received;

  void CallMessage(const std::string& message, const Any& parameter) override {
    if (!MessageControlMenuBase(message, parameter, false)) received.push_back(message);
  }
};

// Adds its word only when the step has ended, so the string gives the order of the endings. A step
// that needs no frame has left its word by the time Run returns, and the tests rely on that.
Task CoNote(Task step, std::string& events, std::string event) {
  co_await std::move(step);
  events += event;
}

struct MenuBaseSceneTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  ScreenDriver driver;
  Texture picture{"picture", 1024, 1024};

  MenuBaseSceneTest() {
    SystemError::Clear();
    // Both names lead to Menu, because Current() must find one before and after a change of scene.
    for (auto name : {"LobbyScene", "LobbyClassScene"}) Scenes::Register(Shape<Menu>(name));
    RegisterScenesAndTemplates();
    Scenes::Load("LobbyScene");
    driver.Frame();
    Global::AnyInitializeSingleton();
    Global::system->IsHeaderInfoEnable = false;
  }
  // The cast throws std::bad_cast if another kind of scene is shown. Ask again after each change,
  // since a reference that was kept belongs to the former scene.
  Menu& Current() { return dynamic_cast<Menu&>(*Scene::scene); }
  void Frames(int count) {
    while (count-- > 0) driver.Frame();
  }
};
}  // namespace

TEST_F(MenuBaseSceneTest, ShowsItsWindowsAndNoOther) {
  Menu& menu = Current();
  menu.DisableLayer = 2;
  std::string events;
  const auto run = [&](Task step, const char* event) { menu.Run(CoNote(std::move(step), events, event)); };
  // With no window open there is nothing to wait for, so this ends without a frame.
  run(menu.CoCloseWindow(), "nothing ");
  EXPECT_EQ(events, "nothing ");
  run(menu.CoOpenWindow(menu.list), "list ");
  EXPECT_TRUE(menu.list->object->IsActive());
  // While a window moves, the layer is DisableLayer, set to 2 above. EnableLayer comes back when
  // the movement has ended.
  EXPECT_EQ(Scene::uiManager->enableLayer, 2u);
  Frames(15);
  EXPECT_EQ(events, "nothing list ");
  EXPECT_EQ(Scene::uiManager->enableLayer, menu.EnableLayer);
  run(menu.CoOpenWindow(menu.list), "again ");  // nothing has to move
  EXPECT_EQ(events, "nothing list again ");
  run(menu.CoOpenWindow(menu.details), "details ");
  // The former window stays active while the new one comes, and is switched off only at the end.
  EXPECT_TRUE(menu.list->object->IsActive());
  Frames(15);
  EXPECT_EQ(events, "nothing list again details ");
  EXPECT_FALSE(menu.list->object->IsActive());
  EXPECT_THAT(menu.ManageWindowList, ElementsAre(menu.details));
  run(menu.CoOpenWindow(menu.details, menu.list), "both ");  // one of them has arrived already
  EXPECT_EQ(events, "nothing list again details both ");
  menu.Run(menu.CoOpenWindow(menu.details));
  // One that is wanted again while it closes stays.
  menu.Run(menu.CoCloseWindow());
  Frames(3);
  menu.Run(menu.CoOpenWindow(menu.details));
  Frames(15);
  EXPECT_TRUE(menu.details->object->IsActive());
}

TEST_F(MenuBaseSceneTest, TheNextScreenFadesInOverThePictureOfThisOne) {
  Current().BG->renderer->material.mainTexture = &picture;
  Current().SetBGExpand();
  // The picture is square, 1024 by 1024, yet the background takes 1280 by 800: the size does not
  // follow the picture.
  EXPECT_EQ(Current().BG->object->localScale, (Vec3{1280, 800, 1}));
  Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyClassScene, Scene::Request::OrderVessa);
  Current().Run(Current().CoLeave());
  driver.Expect("LobbyClassScene");
  EXPECT_EQ(Scene::request, Scene::Request::OrderVessa);
  Current().BGFade();
  Frames(3);
  // The new screen now shows the saved picture of the one before, over which it fades in.
  EXPECT_TRUE(Global::bgSave->SaveBG->object->IsActive());
  Current().GotoNextScene("LobbyScene");
  Frames(3);
  EXPECT_FALSE(Scene::isSceneLock);  // it waits for the picture
  driver.Expect("LobbyScene");
  EXPECT_FALSE(Global::bgSave->IsSave());
}

TEST_F(MenuBaseSceneTest, TheQuickMenuOrdersScreens) {
  Parameter::QuickMenu::SceneParameter order;
  Current().GotoNextScene(order);  // none
  driver.Wait(0.5f);
  // An order without a scene name must change neither the screen nor the request.
  EXPECT_EQ(Scene::request, Scene::Request::ReturnToTop);
  order.orderSceneName = Definition::Scene::Name::LobbyClassScene;
  Current().GotoNextScene(order);
  driver.Expect("LobbyClassScene");
}

TEST_F(MenuBaseSceneTest, ADialogDoesNotKeepTheScreenLocked) {
  Menu& menu = Current();
  menu.Run(menu.CoOpenWindow(menu.list));
  auto dialog = New<DialogManager::Normal>();
  dialog->OnYesCallback = [] {};
  Scene::dialogManager->Open(dialog);
  Frames(15);  // the window has opened below the dialog
  // The end of the opening must not give the input back while the dialog lies above. Once the
  // dialog has closed, the layer must be EnableLayer again and not stay at the value from the
  // movement.
  EXPECT_NE(Scene::uiManager->enableLayer, menu.EnableLayer);
  driver.Press("UIDialogYesButton");
  Frames(15);
  EXPECT_EQ(Scene::uiManager->enableLayer, menu.EnableLayer);
}

TEST_F(MenuBaseSceneTest, ThePurchaseOfPointsTakesTheMessages) {
  // This message opens a dialog that takes the ones after it, so "first" never reaches received.
  // "second" comes after the dialog has gone and does.
  Scene::Message("EXAction_Info");
  Scene::Message("first");
  driver.Press("UIDialogBackButton");
  Frames(30);
  Scene::Message("second");
  Frames(2);
  EXPECT_THAT(Current().received, ElementsAre("second"));
}

TEST_F(MenuBaseSceneTest, TheHeaderTellsAboutThePlayer) {
  GlobalPlayer& player = *Global::player;
  player.Personal.CharacterName = "Aika";
  player.Amass.StartExp = 100;
  player.Amass.EXP = 130;
  player.Amass.RequiredExp = 90;
  Current().ShowHeader(false);
  driver.ExpectGone("Aika");
  Current().ShowHeader(true);
  Current().UpdateHeader();
  Current().SetGuideMessage("Choose a class.");
  driver.Expect("Aika");
  driver.Expect("Choose a class.");
  auto& level = *Current().uiHeader->object->Find("Player_Info/LevelMeter")->Get<UIMeter>();
  // The meter counts within the level: 130 - 100 = 30 are gained, and with the 90 still required
  // the level takes 30 + 90 = 120.
  EXPECT_EQ(level.GetCurrentMeter(), 30);
  EXPECT_EQ(level.GetMeterMax(), 120);
  // -1 means that no further level follows. The meter then becomes 0 of 1, without text, and is
  // hidden.
  player.Amass.RequiredExp = -1;
  Current().uiHeader->UpdatePlayerInfo();
  EXPECT_EQ(level.GetMeterMax(), 1);
  EXPECT_EQ(level.GetCurrentMeter(), 0) << "empty at the highest level";
  EXPECT_EQ(level.ShownText(), "");
  EXPECT_FALSE(level.object->IsActive());
}
