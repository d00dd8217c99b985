#pragma once
#include <functional>
#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "engine/task.hpp"
#include "stand_in/stand_in.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"

// A screen of the lobby as its player sees it. The account can be changed before the first screen opens.
//   server.account.details.chipPackMax = 10;
//   Open("LobbyChipDepotScene");
//   driver.Press("ChipPaletteIcon0");
struct LobbyScreen : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  StandIn server{folder.path / "account.json"};
  ScreenDriver driver;
  std::vector<std::string> refusals;  // that the test leads to, as {"SaleItemAsync 210"}

  LobbyScreen();
  ~LobbyScreen() override;

  void WithoutPracticeGear();  // for tests that count what there is
  void LogIn();                // again, after the title
  void Open(const char* scene);
  void Play(std::function<Task()> flow);             // on a menu screen that has nothing else; then the lobby is there
  static void OrderToLeave(std::string_view scene);  // from the quick menu
  std::ptrdiff_t Calls(const char* name) const;      // that the server has got
  void ExpectSame() const;                           // client and server hold the same money and goods
  // What comes by itself is seen before it reacts: the player may still tap.
  void ExpectSeenFirst(const char* text, const std::string& button);

 private:
  bool isLoggedIn_ = false;
};
