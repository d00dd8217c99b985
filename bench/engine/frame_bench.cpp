/*
 * Times a frame of an engine with 10,000 objects, each with one component that works either in
 * OnFrame or in a coroutine resumed through NextFrame. RunFrames builds them and then repeats
 * frames of the same length.
 */
#include <benchmark/benchmark.h>

#include "engine/clock.hpp"
#include "engine/engine.hpp"
#include "engine/scene_object.hpp"

namespace {
constexpr int Count = 10'000;

struct Mover : Component {
  void OnFrame() override { object->localPosition.x += Clock::Delta(); }
};
struct Waiter : Component {
  int steps = 0;
  Task CoWait() {
    while (true) {
      co_await NextFrame();
      ++steps;
    }
  }
};

template <class T, class Start>
void RunFrames(benchmark::State& state, Start start) {
  Engine engine;
  for (int i = 0; i < Count; ++i) start(SceneObject::New("object")->template Add<T>());
  // Keeps the work done only in a first frame out of the measure.
  engine.Frame(0.016f);
  for (auto _ : state) engine.Frame(0.016f);
}

void FrameOfComponents(benchmark::State& state) {
  RunFrames<Mover>(state, [](Mover*) {});
}
void FrameOfOperations(benchmark::State& state) {
  RunFrames<Waiter>(state, [](Waiter* waiter) { waiter->Run(waiter->CoWait()); });
}
}  // namespace

BENCHMARK(FrameOfComponents)->Unit(benchmark::kMillisecond);
BENCHMARK(FrameOfOperations)->Unit(benchmark::kMillisecond);
