/*
 * Keeps the fixed looks of the scenery around a battle, picks one by a map's number or a place's
 * name, and remembers which Landscape is active. Both LookOf overloads return references to
 * constants that live as long as the program, so a caller may keep them. The looks don't depend on
 * the active component: Shown answers from one file-wide pointer, which activation sets and
 * deactivation clears.
 */
#include "battle/placeholders/landscape.hpp"

#include <algorithm>
#include <iterator>
#include <utility>

#include "base/name_hash.hpp"

namespace {
using enum Landscape::Soil;
using enum Landscape::Thing;

// Doesn't own the landscape. It is null until the first activation, and again once the landscape
// activated last is deactivated.
const Landscape* shown = nullptr;

// Each of these serves two looks, one named look and one terrace: ByDay also colours Coast, AtDusk
// City, AtNight Cave and InWoods Woods. A change here shows in both.
constexpr Landscape::Colors ByDay{{0.16f, 0.36f, 0.68f}, {0.78f, 0.87f, 0.93f}, {0.16f, 0.33f, 0.34f}},
    AtDusk{{0.2f, 0.17f, 0.42f}, {0.98f, 0.66f, 0.5f}, {0.23f, 0.16f, 0.33f}},
    AtNight{{0.04f, 0.07f, 0.2f}, {0.27f, 0.4f, 0.62f}, {0.06f, 0.11f, 0.22f}},
    InWoods{{0.12f, 0.37f, 0.56f}, {0.76f, 0.9f, 0.87f}, {0.1f, 0.3f, 0.28f}};

// The initializers must keep the order of Look's fields. A field left out takes its default, so
// Coast gets dust with a last component of 0 and no wind. A list shorter than the 7 things, such
// as the 5 of Ice, is filled up with None at density 0. Colours may exceed 1, as the red of Lava's
// cracks does with 1.4.
constexpr Landscape::Look Coast{
    .colors = ByDay,
    .peaks = 0.2f,
    .soil = Grass,
    .road = {0.86f, 0.77f, 0.58f},
    .ground = {0.5f, 0.62f, 0.32f},
    .patches = {0.36f, 0.53f, 0.3f},
    .cracks = {0.2f, 0.3f, 0.16f},
    .leaf = {0.34f, 0.55f, 0.25f},
    .stone = {0.72f, 0.71f, 0.68f},
    .bloom = {1, 0.93f, 0.75f},
    .things = {{{Oak, 5}, {House, 1.2f}, {Boulder, 4}, {Bush, 8}, {Tuft, 110}, {Flower, 70}, {Pebble, 25}}}},
    Woods{.colors = InWoods,
          .peaks = 0.3f,
          .soil = Grass,
          .road = {0.6f, 0.47f, 0.32f},
          .ground = {0.36f, 0.54f, 0.25f},
          .patches = {0.2f, 0.4f, 0.22f},
          .cracks = {0.1f, 0.2f, 0.1f},
          .leaf = {0.2f, 0.44f, 0.22f},
          .stone = {0.5f, 0.54f, 0.48f},
          .bloom = {0.95f, 0.42f, 0.3f},
          .things = {{{Pine, 13}, {Oak, 8}, {Bush, 8}, {Boulder, 3}, {Tuft, 115}, {Flower, 25}, {Mushroom, 20}}},
          .dust = {1, 1, 0.7f, 0.55f},
          .wind = {0.12f, 0.05f, 0.1f}},
    Ice{.colors = {{0.25f, 0.45f, 0.72f}, {0.88f, 0.94f, 0.99f}, {0.45f, 0.6f, 0.74f}},
        .peaks = 0.9f,
        .soil = Snow,
        .road = {0.62f, 0.76f, 0.88f},
        .ground = {0.93f, 0.96f, 1},
        .patches = {0.8f, 0.89f, 0.97f},
        .cracks = {0.45f, 0.62f, 0.8f},
        .leaf = {0.66f, 0.83f, 0.86f},
        .stone = {0.62f, 0.7f, 0.8f},
        .bloom = {0.5f, 0.85f, 1.1f},
        .things = {{{Pine, 9}, {Crystal, 4}, {Boulder, 5}, {DeadTree, 2}, {Pebble, 45}}},
        .dust = {1, 1, 1, 1},
        .wind = {0.4f, -1.1f, 0.2f}},
    Desert{.colors = {{0.24f, 0.44f, 0.7f}, {0.96f, 0.88f, 0.7f}, {0.6f, 0.42f, 0.25f}},
           .peaks = 0.1f,
           .soil = Sand,
           .road = {0.78f, 0.6f, 0.38f},
           .ground = {0.95f, 0.79f, 0.52f},
           .patches = {0.86f, 0.64f, 0.38f},
           .cracks = {0.5f, 0.32f, 0.18f},
           .leaf = {0.36f, 0.52f, 0.3f},
           .stone = {0.8f, 0.52f, 0.34f},
           .bloom = {0.95f, 0.35f, 0.45f},
           .things = {{{Cactus, 10}, {Boulder, 9}, {Ruin, 6}, {DeadTree, 2}, {Tuft, 22}, {Pebble, 70}}},
           .dust = {1, 0.93f, 0.75f, 0.6f},
           .wind = {2.2f, -0.1f, 0.7f}},
    Cave{.colors = AtNight,
         .peaks = 1,
         .soil = Rock,
         .road = {0.4f, 0.42f, 0.5f},
         .ground = {0.33f, 0.37f, 0.48f},
         .patches = {0.24f, 0.32f, 0.42f},
         .cracks = {0.05f, 0.09f, 0.16f},
         .leaf = {0.2f, 0.45f, 0.5f},
         .stone = {0.36f, 0.4f, 0.54f},
         .bloom = {0.35f, 1.5f, 1.7f},
         .things = {{{Spike, 12}, {Crystal, 9}, {Boulder, 6}, {Lamp, 1}, {Mushroom, 28}, {Pebble, 80}}},
         .dust = {0.5f, 1, 1, 0.8f},
         .wind = {0.05f, 0.12f, 0.05f}},
    Lava{.colors = {{0.17f, 0.06f, 0.1f}, {0.75f, 0.36f, 0.22f}, {0.2f, 0.07f, 0.08f}},
         .peaks = 1,
         .soil = Rock,
         .road = {0.42f, 0.33f, 0.32f},
         .ground = {0.33f, 0.23f, 0.23f},
         .patches = {0.26f, 0.17f, 0.18f},
         .cracks = {1.4f, 0.48f, 0.08f},
         .leaf = {0.4f, 0.2f, 0.15f},
         .stone = {0.32f, 0.22f, 0.23f},
         .bloom = {1.9f, 0.8f, 0.2f},
         .things = {{{Spike, 13}, {DeadTree, 5}, {Boulder, 9}, {Crystal, 2}, {Pebble, 90}}},
         .dust = {1, 0.6f, 0.15f, 1},
         .wind = {0.3f, 0.9f, 0.15f}},
    City{.colors = AtDusk,
         .peaks = 0.2f,
         .soil = Tiles,
         .road = {0.85f, 0.74f, 0.68f},
         .ground = {0.66f, 0.58f, 0.6f},
         .patches = {0.55f, 0.47f, 0.54f},
         .cracks = {0.3f, 0.23f, 0.32f},
         .leaf = {0.45f, 0.45f, 0.3f},
         .stone = {0.8f, 0.7f, 0.68f},
         .bloom = {1.8f, 1.4f, 0.8f},
         .things = {{{House, 11}, {Pillar, 6}, {Lamp, 7}, {Ruin, 3}, {Oak, 3}, {Pebble, 15}}},
         .dust = {1, 0.85f, 0.6f, 0.6f},
         .wind = {0.3f, 0.06f, 0.1f}};

// Only the colours differ between terraces. The patches are mixed from them, 0.32 sky, 0.48 land
// and 0.2 haze, so they follow the time of day: ByDay gives about (0.28, 0.45, 0.57).
constexpr Landscape::Look AboveLake(Landscape::Colors colors) {
  return {.colors = colors,
          .peaks = 0.3f,
          .soil = Tiles,
          .road = {0.62f, 0.6f, 0.66f},
          .ground = {0.86f, 0.83f, 0.82f},
          .patches = Lerp(Lerp(colors.sky, colors.land, 0.6f), colors.haze, 0.2f),
          .cracks = {0.35f, 0.33f, 0.4f},
          .leaf = {0.3f, 0.5f, 0.25f},
          .stone = {0.88f, 0.85f, 0.84f},
          .bloom = {1.8f, 1.5f, 1},
          .things = {{{Terrace, 1}}}};
}
// The first must stay the one by day, since LookOf returns it for OnTerrace. The length is the
// divisor for unknown names, so adding an entry gives many of them another look.
constexpr Landscape::Look Terraces[]{AboveLake(ByDay), AboveLake(AtDusk), AboveLake(AtNight), AboveLake(InWoods)};

// The order is the priority: the first word found wins, wherever it stands in the name. A new word
// that contains an older one must come before it, or the older one hides it.
constexpr std::pair<std::string_view, const Landscape::Look*> Places[]{
    {"forest", &Woods}, {"iceberg", &Ice}, {"snow", &Ice},    {"desert", &Desert},
    {"mine", &Cave},    {"lava", &Lava},   {"coast", &Coast}, {"city", &City}};
}  // namespace

const Landscape* Landscape::Shown() { return shown; }

const Landscape::Look& Landscape::LookOf(int map) {
  // The hundreds don't tell the look: 310, 320 and 330 all differ, and 620 is a Cave while 710 is
  // Lava. A new map needs its own case, or it becomes a Coast.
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
  // The search heeds case and finds a word inside a longer one too, so "velocity" would count as a
  // "city".
  const auto known = std::ranges::find_if(Places, [&](auto& entry) { return place.find(entry.first) != place.npos; });
  // An unknown name, even an empty one, gets the same terrace each time, because only its hash
  // decides. A hash of 1000 gives 1000 / 97 = 10, and 10 % 4 = 2, the terrace at night.
  return known != std::end(Places) ? *known->second : Terraces[NameHash(place) / 97 % std::size(Terraces)];
}

// The latest activation wins, even while another landscape is still active.
void Landscape::OnActivated() { shown = this; }
void Landscape::OnDeactivated() {
  // When a new map is activated before the old one goes, the pointer is already the new one's, and
  // the old one must not clear it.
  if (shown == this) shown = nullptr;
}
