/*
 * Times whole engine frames of two interfaces, a menu full of moving windows and a long list that
 * scrolls, and counts their allocations through a replaced operator new. Each benchmark builds its
 * objects under a new world and hands a step to a common loop, which runs it before every timed
 * frame.
 */
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <new>

#include "definitions/timer.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "ui/motion/possession.hpp"
#include "ui/sprite.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_manager_2d.hpp"
#include "ui/ui_scroll.hpp"

namespace {
long allocations = 0;
}
void* operator new(std::size_t size) {
  ++allocations;
  return std::malloc(size);
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {
SceneObject* NewWorld() {
  SceneObject* world = SceneObject::New("World2D");
  world->Add<UIManager2D>();
  world->Add<Camera>()->isOrthographic = true;
  return world;
}

template <class Step>
void RunFrames(benchmark::State& state, Engine& engine, Step step) {
  Typedefine::timerFix::deltaTime = 1 / 60.0f;
  // Nine frames go by uncounted, so that what is set up only once isn't measured.
  for (int i = 0; i < 9; ++i) engine.Frame(1 / 60.0f);
  long before = allocations;
  for (auto _ : state) {
    step();
    engine.Frame(1 / 60.0f);
  }
  // The sum over all passes, not an average, so even one allocation in a long run shows.
  state.counters["allocations"] = static_cast<double>(allocations - before);
}

// 20 moving windows with 500 sprites and 60 buttons, and a finger that rests on a button.
void FrameOfAMenu(benchmark::State& state) {
  Engine engine;
  SceneObject* world = NewWorld();
  // The world stays inactive while it is built, and its parts become active together.
  world->SetActive(false);
  for (int i = 0; i < 20; ++i) {
    SceneObject* window = SceneObject::New("window", world);
    window->Add<CMotion::Possession>()->registGhost = {{CMotion::GhostID::Rotate, 0, true}};
    SceneObject* panel = SceneObject::New("panel", window);
    for (int j = 0; j < 25; ++j) {
      SceneObject* part = SceneObject::New("part", panel);
      part->Add<Sprite>();
      // True for parts 0, 9 and 18, which makes three buttons in each of the 20 windows.
      if (j % 9 == 0) part->Add<UIButton>();
    }
  }
  world->SetActive(true);
  // The finger is never lifted, so it rests there in every frame.
  InputFeed::FingerDown(0, {640, 360});
  RunFrames(state, engine, [] {});
}

void FrameOfAScrollingList(benchmark::State& state) {
  constexpr int items = 10'000, height = 90;
  Engine engine;
  UIScroll* scroll = SceneObject::New("Scroll", NewWorld())->Add<UIScroll>();
  ScrollTable* table = scroll->scrollTable;
  table->IsLightScroll = true;
  // Only these eight rows exist for the 10,000 items. The callback below is told which item a row
  // has to show.
  for (int i = 0; i < 8; ++i) table->Add({SceneObject::New("row", table->object), {}});
  int shown = 0;
  table->SetupLightScroll(height, items, [&](SceneObject*, int item) { shown = item; });
  float place = 0;
  RunFrames(state, engine, [&] {
    // A step of 200 passes two or three rows of height 90. After 4,500 steps the place is 900,000,
    // the end, and it returns to 0.
    place = place < items * height ? place + 200 : 0;
    scroll->ApplyScrollPos({place});
  });
  benchmark::DoNotOptimize(shown);
}
}  // namespace

BENCHMARK(FrameOfAMenu)->Unit(benchmark::kMillisecond);
BENCHMARK(FrameOfAScrollingList)->Unit(benchmark::kMillisecond);
