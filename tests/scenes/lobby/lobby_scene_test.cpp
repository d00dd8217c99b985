#include <fstream>
#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "framework/app/global.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/lobby.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/quick_menu.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"

using namespace Tarvex::Common::O::Response;

namespace {
// A player who has logged in and stands in the lobby.
struct LobbyTest : testing::Test {
  TemporaryFolder folder;
  std::unique_ptr<Engine> engine = std::make_unique<Engine>(EngineOptions{.dataFolder = folder.path});
  std::unique_ptr<StandIn> server = std::make_unique<StandIn>(folder.path / "account.json");
  ScreenDriver driver;

  LobbyTest() {
    SystemError::Clear();
    URL::CurrentServiceAPI = server->Url();
    RegisterScenesAndTemplates();
    Scenes::Load(0);
    driver.waitsForServers = false;
  }
  ~LobbyTest() override {
    if (HasFailure()) puts(driver.Run("show").c_str());
    EXPECT_FALSE(SystemError::IsSystemError());
    SystemError::Clear();
    server = nullptr;
    engine = nullptr;
    URL::CurrentServiceAPI.clear();
  }
};
}  // namespace

// The same walk as with the client itself.
TEST_F(LobbyTest, APlayerOpensTheMenusComesBackAndLeaves) {
  std::ifstream steps("tests/play/lobby.txt");
  ASSERT_TRUE(steps);
  driver.Frame();
  for (std::string step; std::getline(steps, step);) {
    SCOPED_TRACE(step);
    ASSERT_NO_THROW(driver.Run(step));
  }
}
