/*
 * Steps a pair of texts through time and checks that exactly one of them is opaque at each sample,
 * and both before Setup and after Shutdown.
 */
#include "ui/cross_fade_text.hpp"

#include "engine/engine.hpp"

TEST(CrossFadeTextTest, LetsTextsTakeTurns) {
  Engine engine;
  auto* first = SceneObject::New("First")->Add<TextMesh>();
  auto* second = SceneObject::New("Second")->Add<TextMesh>();
  auto* turns = SceneObject::New("Turns")->Add<CrossFadeText>();
  turns->AGroups = {first};
  turns->BGroups = {second};
  engine.Frame(1);
  EXPECT_EQ(second->color.a, 1);

  turns->Setup();
  // The samples are 1.5 seconds apart, so each text is seen for 3 seconds and the cycle repeats
  // after 6.
  for (const float seen : {1, 1, 0, 0, 1, 1, 0, 0}) {
    EXPECT_FLOAT_EQ(first->color.a, seen);
    EXPECT_FLOAT_EQ(second->color.a, 1 - seen);
    engine.Frame(1.5f);
  }
  turns->Shutdown();
  engine.Frame(1);
  EXPECT_EQ(first->color.a + second->color.a, 2);
}
