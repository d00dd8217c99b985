#include <benchmark/benchmark.h>

#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "framework/util/timer.hpp"
#include "ui/motion/possession.hpp"
#include "ui/sprite.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_manager_2d.hpp"

namespace {
// A menu screen: 20 moving windows with 500 sprites and 60 buttons, and a finger that rests on a button.
void FrameOfAMenu(benchmark::State& state) {
  Engine engine;
  SceneObject* world = SceneObject::New("World2D");
  world->SetActive(false);
  world->Add<UIManager2D>();
  world->Add<Camera>()->isOrthographic = true;
  for (int i = 0; i < 20; ++i) {
    SceneObject* window = SceneObject::New("window", world);
    window->Add<CMotion::Possession>()->registGhost = {{CMotion::GhostID::Rotate, 0, true}};
    SceneObject* panel = SceneObject::New("panel", window);
    for (int j = 0; j < 25; ++j) {
      SceneObject* part = SceneObject::New("part", panel);
      part->Add<Sprite>();
      if (j % 9 == 0) part->Add<UIButton>();
    }
  }
  world->SetActive(true);
  Typedefine::timerFix::deltaTime = 1 / 60.0f;
  InputFeed::FingerDown(0, {640, 360});
  for (auto _ : state) engine.Frame(1 / 60.0f);
}
}  // namespace

BENCHMARK(FrameOfAMenu)->Unit(benchmark::kMillisecond);
