#include "battle/placeholders/landscape.hpp"

#include <algorithm>
#include <iterator>
#include <utility>

#include "base/name_hash.hpp"

namespace {
using enum Landscape::Soil;
using enum Landscape::Thing;

const Landscape* shown = nullptr;

constexpr Landscape::Colors ByDay{{0.16f, 0.36f, 0.68f}, {0.78f, 0.87f, 0.93f}, {0.16f, 0.33f, 0.34f}},
    AtDusk{{0.2f, 0.17f, 0.42f}, {0.98f, 0.66f, 0.5f}, {0.23f, 0.16f, 0.33f}},
    AtNight{{0.04f, 0.07f, 0.2f}, {0.27f, 0.4f, 0.62f}, {0.06f, 0.11f, 0.22f}},
    InWoods{{0.12f, 0.37f, 0.56f}, {0.76f, 0.9f, 0.87f}, {0.1f, 0.3f, 0.28f}};

constexpr Landscape::Look Coast{
    ByDay,
    0.2f,
    Grass,
    {0.86f, 0.77f, 0.58f},
    {0.5f, 0.62f, 0.32f},
    {0.36f, 0.53f, 0.3f},
    {0.2f, 0.3f, 0.16f},
    {0.34f, 0.55f, 0.25f},
    {0.72f, 0.71f, 0.68f},
    {1, 0.93f, 0.75f},
    {{{Oak, 5}, {House, 1.2f}, {Boulder, 4}, {Bush, 8}, {Tuft, 110}, {Flower, 70}, {Pebble, 25}}}},
    Woods{InWoods,
          0.3f,
          Grass,
          {0.6f, 0.47f, 0.32f},
          {0.36f, 0.54f, 0.25f},
          {0.2f, 0.4f, 0.22f},
          {0.1f, 0.2f, 0.1f},
          {0.2f, 0.44f, 0.22f},
          {0.5f, 0.54f, 0.48f},
          {0.95f, 0.42f, 0.3f},
          {{{Pine, 13}, {Oak, 8}, {Bush, 8}, {Boulder, 3}, {Tuft, 115}, {Flower, 25}, {Mushroom, 20}}},
          {1, 1, 0.7f, 0.55f},
          {0.12f, 0.05f, 0.1f}},
    Ice{{{0.25f, 0.45f, 0.72f}, {0.88f, 0.94f, 0.99f}, {0.45f, 0.6f, 0.74f}},
        0.9f,
        Snow,
        {0.62f, 0.76f, 0.88f},
        {0.93f, 0.96f, 1},
        {0.8f, 0.89f, 0.97f},
        {0.45f, 0.62f, 0.8f},
        {0.66f, 0.83f, 0.86f},
        {0.62f, 0.7f, 0.8f},
        {0.5f, 0.85f, 1.1f},
        {{{Pine, 9}, {Crystal, 4}, {Boulder, 5}, {DeadTree, 2}, {Pebble, 45}}},
        {1, 1, 1, 1},
        {0.4f, -1.1f, 0.2f}},
    Desert{{{0.24f, 0.44f, 0.7f}, {0.96f, 0.88f, 0.7f}, {0.6f, 0.42f, 0.25f}},
           0.1f,
           Sand,
           {0.78f, 0.6f, 0.38f},
           {0.95f, 0.79f, 0.52f},
           {0.86f, 0.64f, 0.38f},
           {0.5f, 0.32f, 0.18f},
           {0.36f, 0.52f, 0.3f},
           {0.8f, 0.52f, 0.34f},
           {0.95f, 0.35f, 0.45f},
           {{{Cactus, 10}, {Boulder, 9}, {Ruin, 6}, {DeadTree, 2}, {Tuft, 22}, {Pebble, 70}}},
           {1, 0.93f, 0.75f, 0.6f},
           {2.2f, -0.1f, 0.7f}},
    Cave{AtNight,
         1,
         Rock,
         {0.4f, 0.42f, 0.5f},
         {0.33f, 0.37f, 0.48f},
         {0.24f, 0.32f, 0.42f},
         {0.05f, 0.09f, 0.16f},
         {0.2f, 0.45f, 0.5f},
         {0.36f, 0.4f, 0.54f},
         {0.35f, 1.5f, 1.7f},
         {{{Spike, 12}, {Crystal, 9}, {Boulder, 6}, {Lamp, 1}, {Mushroom, 28}, {Pebble, 80}}},
         {0.5f, 1, 1, 0.8f},
         {0.05f, 0.12f, 0.05f}},
    Lava{{{0.17f, 0.06f, 0.1f}, {0.75f, 0.36f, 0.22f}, {0.2f, 0.07f, 0.08f}},
         1,
         Rock,
         {0.42f, 0.33f, 0.32f},
         {0.33f, 0.23f, 0.23f},
         {0.26f, 0.17f, 0.18f},
         {1.4f, 0.48f, 0.08f},
         {0.4f, 0.2f, 0.15f},
         {0.32f, 0.22f, 0.23f},
         {1.9f, 0.8f, 0.2f},
         {{{Spike, 13}, {DeadTree, 5}, {Boulder, 9}, {Crystal, 2}, {Pebble, 90}}},
         {1, 0.6f, 0.15f, 1},
         {0.3f, 0.9f, 0.15f}},
    City{AtDusk,
         0.2f,
         Tiles,
         {0.85f, 0.74f, 0.68f},
         {0.66f, 0.58f, 0.6f},
         {0.55f, 0.47f, 0.54f},
         {0.3f, 0.23f, 0.32f},
         {0.45f, 0.45f, 0.3f},
         {0.8f, 0.7f, 0.68f},
         {1.8f, 1.4f, 0.8f},
         {{{House, 11}, {Pillar, 6}, {Lamp, 7}, {Ruin, 3}, {Oak, 3}, {Pebble, 15}}},
         {1, 0.85f, 0.6f, 0.6f},
         {0.3f, 0.06f, 0.1f}};

constexpr Landscape::Look AboveLake(Landscape::Colors colors) {
  return {colors,
          0.3f,
          Tiles,
          {0.62f, 0.6f, 0.66f},
          {0.86f, 0.83f, 0.82f},
          Lerp(Lerp(colors.sky, colors.land, 0.6f), colors.haze, 0.2f),
          {0.35f, 0.33f, 0.4f},
          {0.3f, 0.5f, 0.25f},
          {0.88f, 0.85f, 0.84f},
          {1.8f, 1.5f, 1},
          {{{Terrace, 1}}}};
}
constexpr Landscape::Look Terraces[]{AboveLake(ByDay), AboveLake(AtDusk), AboveLake(AtNight), AboveLake(InWoods)};

constexpr std::pair<std::string_view, const Landscape::Look*> Places[]{
    {"forest", &Woods}, {"iceberg", &Ice}, {"snow", &Ice},    {"desert", &Desert},
    {"mine", &Cave},    {"lava", &Lava},   {"coast", &Coast}, {"city", &City}};
}  // namespace

const Landscape* Landscape::Shown() { return shown; }

const Landscape::Look& Landscape::LookOf(int map) {
  switch (map) {
    case OnTerrace: return Terraces[0];
    case 310: return Woods;
    case 320: return Ice;
    case 210:
    case 330: return City;
    case 410:
    case 430: return Desert;
    case 420:
    case 620: return Cave;
    case 510:
    case 520:
    case 530:
    case 710: return Lava;
    default: return Coast;
  }
}

const Landscape::Look& Landscape::LookOf(std::string_view place) {
  const auto known = std::ranges::find_if(Places, [&](auto& entry) { return place.find(entry.first) != place.npos; });
  return known != std::end(Places) ? *known->second : Terraces[NameHash(place) / 97 % std::size(Terraces)];
}

void Landscape::OnActivated() { shown = this; }
void Landscape::OnDeactivated() {
  if (shown == this) shown = nullptr;
}
