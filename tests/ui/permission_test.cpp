/*
 * Follows the question for the device's permissions from the start of the game to the player's
 * answer. The platform's side is played by messages sent through PlatformFeed, and the result is
 * read from the clock's scale and from whether the application quits.
 */
#include <gtest/gtest.h>

#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "engine/engine.hpp"
#include "engine/platform.hpp"
#include "terminal/driver.hpp"
#include "ui/dialog/android_dialog_manager.hpp"
#include "ui/dialog/android_permission_manager.hpp"

namespace {
struct PermissionTest : testing::Test {
  Engine engine;
  Driver driver;
  // Refers to the state of the device itself, so it has to be set before Start() creates the
  // managers.
  bool& hasPermissions = PlatformFeed::Device().hasPermissions;

  void Start() {
    SceneObject::New("AndroidDialogManager")->Add<AndroidDialogManager>();
    SceneObject::New("AndroidPermissionManager")->Add<AndroidPermissionManager>();
    driver.Frame();
  }
};
}  // namespace

TEST_F(PermissionTest, GameTimeStandsStillUntilThePlayerHasAnswered) {
  hasPermissions = false;
  Start();
  EXPECT_EQ(Clock::Scale(), 0);
  PlatformFeed::Send(PlatformMessage::OnPermissionGranted);
  driver.Frame();
  EXPECT_EQ(Clock::Scale(), 1);

  // They are asked for again when the player comes back, unless the question is still open.
  engine.ApplicationPause(true);
  EXPECT_EQ(Clock::Scale(), 1);
  engine.ApplicationPause(false);
  EXPECT_EQ(Clock::Scale(), 0);
  // Holding the permissions isn't enough here: the question is still open, so the clock waits for
  // its answer.
  hasPermissions = true;
  engine.ApplicationPause(false);
  EXPECT_EQ(Clock::Scale(), 0);
}

TEST_F(PermissionTest, WithoutThemTheGameEnds) {
  hasPermissions = false;
  Start();
  PlatformFeed::Send(PlatformMessage::OnPermissionDenied);
  driver.Frame();
  driver.Expect("(alert)");
  EXPECT_FALSE(Application::IsQuitting());
  PlatformFeed::Send(PlatformMessage::OnClickDialogPositiveButton);
  driver.Frame();
  EXPECT_TRUE(Application::IsQuitting());
}
