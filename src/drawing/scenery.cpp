#include "drawing/scenery.hpp"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>
#include <utility>

#include "base/name_hash.hpp"

namespace {
constexpr float Turn = 6.2831853f;

// A word in the name of a place tells its colours, and the name itself when there is none.
constexpr std::pair<std::string_view, const Landscape::Colors*> Places[]{
    {"forest", &Landscape::Forest}, {"iceberg", &Landscape::Ice}, {"desert", &Landscape::Desert},
    {"mine", &Landscape::Night},    {"lava", &Landscape::Embers}, {"coast", &Landscape::Day}};
constexpr const Landscape::Colors* Moods[]{&Landscape::Day, &Landscape::Evening, &Landscape::Night, &Landscape::Forest};

// Waves of which each is half as high as the one before, from -1 to 1. Whole turns make the ends meet.
float Waves(float x, float seed, int first) {
  float sum = 0, height = 0.55f;
  for (int i = 0, turns = first; i < 5; ++i, turns = turns * 2 + 1, height /= 2)
    sum += height * std::sin(Turn * static_cast<float>(turns) * x + seed * static_cast<float>(i + 1));
  return sum;
}

void PaintPlace(Texture& into, const Landscape::Colors& mood, float seed, float horizon, bool hasLake) {
  constexpr int Hills = 4;
  const float wide = static_cast<float>(into.width) / static_cast<float>(into.height);
  for (int x = 0; x < into.width; ++x) {
    const float across = static_cast<float>(x) / static_cast<float>(into.width);
    float tops[Hills];
    for (int i = 0; i < Hills; ++i)  // the farthest first
      tops[i] = horizon + 0.13f - 0.045f * static_cast<float>(i) +
                (0.055f - 0.008f * static_cast<float>(i)) * Waves(across, seed + static_cast<float>(i), 2 + i);
    for (int y = 0; y < into.height; ++y) {
      const float up = static_cast<float>(y) / static_cast<float>(into.height), high = (up - horizon) / (1 - horizon);
      Color color = Lerp(mood.haze, mood.sky, std::sqrt(std::clamp(high, 0.0f, 1.0f)));
      const float sun = std::hypot((across - 0.62f) * wide, up - horizon - 0.32f);
      color =
          Lerp(color, {1, 0.97f, 0.86f}, std::clamp(1.1f - sun * 3.2f, 0.0f, 1.0f) * 0.5f + (sun < 0.05f ? 0.35f : 0));
      const float cloud = Waves(across, seed + up * 9, 1) + 0.5f * Waves(across, up * 31 + seed, 5) - 0.25f;
      color = Lerp(color, {1, 1, 1}, std::clamp(cloud, 0.0f, 0.6f) * std::clamp(high * 3, 0.0f, 1.0f) * 0.55f);
      for (int i = 0; i < Hills; ++i) {
        const float below = (tops[i] - up) * static_cast<float>(into.height);
        if (below <= 0) continue;
        const float fog = std::clamp(0.78f - 0.2f * static_cast<float>(i) + (tops[i] - up) * 1.6f, 0.0f, 0.92f);
        color = Lerp(color, Lerp(mood.land, mood.haze, fog), std::min(below, 1.0f));
      }
      color = Lerp(color, mood.haze, std::clamp(1 - std::abs(high) * 14, 0.0f, 1.0f) * 0.8f);
      if (up < horizon && !hasLake) color = mood.haze;
      if (up < horizon && hasLake) {  // in the light of the sky
        const float near = 1 - up / horizon, wave = std::sin(near * 60 + 3 * Waves(across, seed, 2)) * 0.04f * near;
        color = Lerp(mood.haze, Lerp(mood.sky, mood.land, 0.6f), std::clamp(std::sqrt(near) + wave, 0.2f, 1.0f));
      }
      into.pixels[static_cast<std::size_t>(y) * into.width + x] = Color32::From(color);
    }
  }
}

const Texture& Painted(std::tuple<std::string, int, int> key, const Landscape::Colors& mood, uint32_t seed,
                       float horizon, bool hasLake) {
  static std::map<std::tuple<std::string, int, int>, Texture> painted;
  const auto [name, width, height] = key;
  auto [entry, isNew] = painted.try_emplace(std::move(key), "", width, height);
  Texture& texture = entry->second;
  if (!isNew) return texture;
  texture.pixels.resize(static_cast<std::size_t>(width) * height);
  PaintPlace(texture, mood, static_cast<float>(seed), horizon, hasLake);
  return texture;
}
}  // namespace

const Texture& Scenery::Get(std::string_view name, int width, int height, float horizon) {
  const uint32_t hash = NameHash(name);
  const auto place = std::ranges::find_if(Places, [&](auto& entry) { return name.find(entry.first) != name.npos; });
  const auto& colors = place != std::end(Places) ? *place->second : *Moods[hash / 97 % std::size(Moods)];
  return Painted({std::string(name), width, height}, colors, hash % 97, horizon, true);
}

const Texture& Scenery::GetAround(int width, int height, float horizon) {
  const Landscape* map = Landscape::Shown();
  return Painted({map ? "Map " + std::to_string(map->map) : "", width, height}, ColorsAround(),
                 map ? static_cast<uint32_t>(map->map) % 97 : 0, horizon, !map);  // a map has its own ground before it
}

const Landscape::Colors& Scenery::ColorsAround() {
  const Landscape* map = Landscape::Shown();
  return map ? Landscape::ColorsOf(map->map) : Landscape::Day;
}
