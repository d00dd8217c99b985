/*
 * Counts the allocations of 100 frames in a scene with a camera, an animator, sound, a looping
 * clip and a component that uses the frame callbacks and a coroutine, and expects none.
 */
#include <gtest/gtest.h>

#include "engine/audio.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/state_animator.hpp"
#include "support/allocations.hpp"

namespace {
struct Busy : Component {
  Task CoWork() {
    while (true) {
      co_await NextFrame();
      co_await EndOfFrame();
    }
  }
  void OnFirstFrame() override { Run(CoWork()); }
  void OnFixedStep() override {}
  void OnFrame() override {
    for (const Camera* camera : Camera::All()) object->localPosition = camera->ScreenToWorld({1, 2, 3});
  }
  void OnLateFrame() override {}
};
}  // namespace

TEST(Allocation, AFrameInWhichNothingIsMadeNeedsNone) {
  Engine engine;
  SceneObject* object = SceneObject::New("object");
  object->Add<Busy>();
  object->Add<Camera>();
  object->Add<StateAnimator>();
  object->Add<AudioSource>()->Play();
  auto* player = object->Add<ClipPlayer>();
  player->wrapMode = WrapMode::Loop;
  player->Add("idle");
  player->Play("idle");
  // Starting the coroutine and filling lists for the first time may allocate, so two frames pass
  // before the counting begins.
  engine.Frame(0.02f);
  engine.Frame(0.02f);

  Allocations allocations;
  for (int i = 0; i < 100; ++i) engine.Frame(0.02f);
  EXPECT_EQ(allocations.Stop(), 0);
}
