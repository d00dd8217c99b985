/*
 * Times Paint for three kinds of character map sets. Each benchmark fills its maps with noise
 * before the loop and passes them to Run, which paints the same unchanged maps in each iteration,
 * so only painting is measured.
 */
#include <benchmark/benchmark.h>

#include "character/pl_texture.hpp"

using namespace PlTexture;

namespace {
constexpr std::size_t Small = 256 * 256, Wide = 512 * 256;

// The generator starts from 1 in each call, so maps of equal size have equal pixels and runs can
// be compared.
Pixels Map(std::size_t size) {
  Pixels map(size);
  uint32_t number = 1;
  for (auto& pixel : map) {
    number = number * 1664525 + 1013904223;
    // Colours come from the three upper bytes, as the low bits of such a generator repeat after
    // few steps.
    pixel = {static_cast<uint8_t>(number >> 24), static_cast<uint8_t>(number >> 16), static_cast<uint8_t>(number >> 8),
             255};
  }
  return map;
}

template <class Maps>
void Run(benchmark::State& state, const Maps& maps) {
  for (auto _ : state) benchmark::DoNotOptimize(Paint(maps));
}

void PaintCostume(benchmark::State& state) {
  Costume maps;
  for (auto* map : {&maps.fat, &maps.diffuse, &maps.multi, &maps.control1}) *map = Map(Small);
  Run(state, maps);
}
void PaintLayeredWear(benchmark::State& state) {
  LayeredWear maps;
  for (auto* map : {&maps.diffuse, &maps.multi, &maps.control1, &maps.control2}) *map = Map(Wide);
  for (auto* map : {&maps.fat, &maps.innerDiffuse, &maps.innerControl1, &maps.outerDiffuse, &maps.outerMulti,
                    &maps.outerControl1, &maps.outerControl2})
    *map = Map(Small);
  Run(state, maps);
}
void PaintFace(benchmark::State& state) {
  Face maps;
  for (auto* map : {&maps.diffuse, &maps.control1, &maps.paint}) *map = Map(Small);
  maps.eyebrows = Map(128 * 128), maps.eyelashes = Map(128 * 64);
  Run(state, maps);
}
BENCHMARK(PaintCostume)->Unit(benchmark::kMillisecond);
BENCHMARK(PaintLayeredWear)->Unit(benchmark::kMillisecond);
BENCHMARK(PaintFace)->Unit(benchmark::kMillisecond);
}  // namespace
