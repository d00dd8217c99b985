#include <gtest/gtest.h>

#include "engine/audio.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/state_animator.hpp"

// Of the address sanitizer, with which the tests run.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*onMalloc)(const volatile void*, size_t),
                                                         void (*onFree)(const volatile void*));

namespace {
int allocations = 0;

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
  engine.Frame(0.02f);
  engine.Frame(0.02f);

  __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                            [](const volatile void*) {});
  allocations = 0;
  for (int i = 0; i < 100; ++i) engine.Frame(0.02f);
  EXPECT_EQ(std::exchange(allocations, 0), 0);
  delete new int;
  EXPECT_GT(allocations, 0);
}
