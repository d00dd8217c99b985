/*
 * Compares the drawn line with the formulas of a throw, then lets the ball fly into a goal and
 * takes it back with Shift.
 */
#include "framework/scene/push.hpp"

#include <gtest/gtest.h>

#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "support/game_engine.hpp"

TEST(PushTest, TheBallFliesAlongTheLineAndSticksToTheGoal) {
  GameEngine engine;
  Scenes::Register(Shape<Scene>("Meadow"));
  Scenes::Load("Meadow");
  engine.Frame(0.02f);
  auto* push = SceneObject::New("Push", Scene::scene->world3D)->Add<Push>();
  engine.Frame(0.02f);
  const Bounds line = push->trajectory->mesh.LocalBounds();
  const float farthest = line.Max().z, highest = line.Max().y;
  EXPECT_NEAR(farthest, 5 * 3, 0.3f) << "5 m a second, for 3 seconds";
  // A rise at 5 m a second ends at 25 / 19.62, about 1.27 m.
  EXPECT_NEAR(highest, 5 * 5 / (2 * 9.81f), 0.1f);
  EXPECT_EQ(push->ball->object->Position(), Vec3());

  auto* goal = SceneObject::New("Goal 1", Scene::scene->world3D)->Add<SphereCollider>();
  // Up and down take 2 * 5 / 9.81 = 1.02 seconds, in which the ball gets 5.1 m far.
  goal->object->localPosition = {0, 0, 5.1f};  // where it comes down
  InputFeed::Type(" ");
  // These 2 seconds outlast the flight, so a ball that did not stick would be elsewhere by now.
  for (int i = 0; i < 100; ++i) engine.Frame(0.02f);
  EXPECT_EQ(push->ball->object->Parent(), goal->object);
  EXPECT_NEAR(Distance(push->ball->object->Position(), goal->object->Position()), 1, 0.01f);
  EXPECT_FALSE(push->power->object->IsActive());

  InputFeed::Press(Key::Shift);
  engine.Frame(0.02f);
  EXPECT_EQ(push->ball->object->Position(), Vec3());
  EXPECT_TRUE(push->power->object->IsActive());
}
