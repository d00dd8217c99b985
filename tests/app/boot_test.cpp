/*
 * Walks the first scenes of the game on a temporary data folder, through a driver that waits for
 * names or texts on the screen and presses controls. The fixture loads scene 0 and runs one frame,
 * so each test begins at the same early moment. Two tests go on from the notice, to the title or
 * to the end of the game. The third changes the character directly in the global state.
 */
#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/boot_scene.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"

namespace {
struct BootTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  ScreenDriver driver;

  BootTest() {
    RegisterScenesAndTemplates();
    Scenes::Load(0);
    // One frame and no more: the first test expects Global::system to exist by then, but
    // Global::fade not yet.
    driver.Frame();
  }
};
}  // namespace

TEST_F(BootTest, ATouchOnTheNoticeLeadsToTheTitle) {
  EXPECT_TRUE(Global::system);
  EXPECT_FALSE(Global::fade);
  driver.Expect("LogoView");
  EXPECT_TRUE(Global::fade);
  EXPECT_TRUE(Global::quickMenu);
  driver.Expect("NoticeView");
  driver.Wait(5);
  driver.Expect("NoticeView");  // no time limit
  driver.Back();                // does nothing here
  driver.Press("Notice");
  driver.Expect("TitleScene");
  EXPECT_EQ(Scene::previouseScene, "BootScene");
  EXPECT_FALSE(Scene::isSceneLock);
  EXPECT_TRUE(Global::fade);
}

TEST_F(BootTest, ASystemErrorShowsItsCodeAndEndsTheGame) {
  driver.Expect("NoticeView");
  // The false condition raises the error. CODE_0129 has to appear on the screen as 10129.
  SystemError::IsCheck(false, SystemErrorCode::CODE_0129, "something is missing");
  driver.Expect("[ErrorCode:10129]");
  driver.Press("UISystemErrorDialogCloseButton");
  driver.Wait(1.5f);
  EXPECT_TRUE(Application::IsQuitting());
  SystemError::Clear();
}

TEST_F(BootTest, AnotherCharacterStartsAnew) {
  driver.Expect("NoticeView");
  auto& characters = Global::loginSequence->recvCharaList;
  characters.resize(2);
  // Only the second entry bears the current number, 12, so level 40 and the class must land there
  // while entry 0 stays at level 0.
  characters[1].charano = Global::system->CharaNO = 12;
  Global::player->Avatar.VessaClass = Definition::VessaClass::Braver;
  Global::player->Amass.Level = 40;
  Global::chipDepot->maxDepotNum = 300;
  Global::system->IsHeaderInfoEnable = true;
  Global::InitializeChangeCharacter();
  EXPECT_EQ(characters[0].level, 0);
  EXPECT_EQ(characters[1].level, 40);
  EXPECT_EQ(characters[1].classType, Tarvex::Common::O::Character::ClassType::Braver);
  EXPECT_EQ(Global::chipDepot->maxDepotNum, 0);
  EXPECT_FALSE(Global::system->IsHeaderInfoEnable);
}
