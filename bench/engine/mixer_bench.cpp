#include <benchmark/benchmark.h>

#include "engine/audio.hpp"
#include "engine/engine.hpp"
#include "engine/mixer.hpp"

namespace {
// What a frame costs in a fight: music, and so many blows and calls at once.
void MixFrame(benchmark::State& state) {
  Engine engine;
  AudioClip clip("hum", 10);
  clip.recording = New<Recording>(Recording{2, 22050, std::vector<int16_t>(441000, 1000)});
  for (int64_t i = 0; i < state.range(0); ++i) {
    auto* source = SceneObject::New("source")->Add<AudioSource>();
    source->clip = &clip;
    source->Loop(true);
    source->Play();
  }
  std::vector<float> stereo(2 * AudioClip::SamplesPerSecond / 60);
  for (auto _ : state) MixSound(stereo);
}
}  // namespace

BENCHMARK(MixFrame)->Arg(4)->Arg(32)->Unit(benchmark::kMicrosecond);
