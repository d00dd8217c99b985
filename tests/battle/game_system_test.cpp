/*
 * Checks who can stop the battle and how fast it runs. Pauses belong to an owner and a kind, and
 * last until the owners have let go, a limit is over or PauseOff clears them.
 */
#include "battle/game_system.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "engine/scene_object.hpp"

namespace {
using Pause = GameSystem::Pause;

struct GameSystemTest : testing::Test {
  // The state of GameSystem is static and is shared by all tests, so each one starts it anew.
  GameSystemTest() { GameSystem::GameInit(); }
  void Pass(int frames) {  // of 1/50 s
    for (int i = 0; i < frames; ++i) {
      engine.Frame(0.02f);
      GameSystem::LateUpdate();
    }
  }
  Engine engine;
  SceneObject* menu = SceneObject::New("Menu");
  SceneObject* film = SceneObject::New("Film");
};
}  // namespace

TEST_F(GameSystemTest, PausesUntilNobodyWantsIt) {
  GameSystem::PauseOn(Pause::World, *menu);
  // Asking twice counts once: a single PauseOff of this owner is enough.
  GameSystem::PauseOn(Pause::World, *menu);
  GameSystem::PauseOn(Pause::World, *film);
  EXPECT_TRUE(GameSystem::IsPaused(Pause::ENEMY));
  GameSystem::PauseOff(Pause::World, *menu);
  EXPECT_TRUE(GameSystem::IsWorldPaused());
  film->DestroyNow();
  Pass(1);
  EXPECT_FALSE(GameSystem::IsWorldPaused()) << "a pause lapses with its owner";

  GameSystem::PauseOn(Pause::ENEMY, *menu);
  EXPECT_TRUE(GameSystem::IsPaused(Pause::ENEMY));
  EXPECT_FALSE(GameSystem::IsPaused(Pause::PLAYER));
  GameSystem::PauseOff();
  EXPECT_FALSE(GameSystem::IsPaused(Pause::ENEMY));
}

TEST_F(GameSystemTest, EndsALimitedPause) {
  // Stops the world for five frames, but not the ENEMY kind.
  GameSystem::PauseOn(Pause::WorldWithTimeLimit, *menu, 5);
  EXPECT_FALSE(GameSystem::IsPaused(Pause::ENEMY));
  Pass(4);
  EXPECT_TRUE(GameSystem::IsWorldPaused());
  Pass(1);
  EXPECT_FALSE(GameSystem::IsWorldPaused());
}

TEST_F(GameSystemTest, TheSlowerSpeedCounts) {
  // A frame of 1/50 second counts as exactly 1.
  engine.Frame(0.02f);
  EXPECT_FLOAT_EQ(GameSystem::GetGameDeltaFrame(), 1);
  // The hit slows the game to 0.1 for five frames. Of 0.1 and 0.5 the lower applies, and the 0.5
  // returns when the five unpaused frames are over.
  GameSystem::SlowDownForHit(5);
  GameSystem::SetGameSpeed(0.5f);
  EXPECT_FLOAT_EQ(GameSystem::GetGameDeltaFrame(), 0.1f);
  GameSystem::PauseOn(Pause::World, *menu);
  Pass(10);
  GameSystem::PauseOff();
  EXPECT_FLOAT_EQ(GameSystem::GetGameSpeed(), 0.1f) << "it does not run down in a pause";
  Pass(5);
  EXPECT_FLOAT_EQ(GameSystem::GetGameSpeed(), 0.5f) << "without a limit it stays";
}
