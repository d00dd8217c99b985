/*
 * Grows what stands in a landscape and builds it from simple bodies. Gardener draws places by
 * chance, the same ones for the same look, seed and isRoad. HasRoom checks them against the road
 * and the shadows of what already stands, Place finds the Shape, and Add turns its parts into
 * corners and triangles. Meshes are gathered in groups by cells of 15 metres, and Grow moves them
 * out at the end, so a Gardener serves for a single call.
 */
#include "drawing/things.hpp"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>
#include <utility>

#include "drawing/noise.hpp"

namespace {
using Thing = Landscape::Thing;

constexpr float Reach = 60;       // from the middle: what is farther away lies in the haze
constexpr float Arena = 25;       // where one fights, and from where one looks at it
constexpr float Roadside = 5.5f;  // no camera gets so far away from the road
constexpr float Undergrowth = 27;

// Outlines of bodies that are turned around their axis: radius and height.
struct Ring {
  // In parts of the radius and height of the Part that uses the outline.
  float radius, height;
};
// Listed from foot to tip, which makes the triangles face outwards; a radius of 0 closes the body.
// Kerb goes down again on its outside, so that its wall reaches below the ground.
const std::vector<Ring> Cone{{1, 0}, {0, 1}}, Stem{{1, 0}, {0.7f, 1}},
    Ball{{0.55f, 0}, {1, 0.35f}, {0.75f, 0.78f}, {0, 1}}, Gem{{0.6f, 0}, {1, 0.7f}, {0, 1}},
    Block{{1, 0}, {1, 1}, {0, 1}}, Cup{{0.15f, 0}, {1, 0.9f}, {0.3f, 1}},
    Cap{{0.3f, 0}, {1, 0.1f}, {0.7f, 0.7f}, {0, 1}}, Kerb{{1, 0}, {1, 1}, {1.04f, 1}, {1.04f, -2}};

enum class Tint { Wood, Leaf, Grass, Stone, Bloom, White, Roof };

struct Part {
  const std::vector<Ring>& outline;
  int sides;
  Tint tint;
  float radius, height, up = 0;  // from the ground to its foot
  int copies = 1;                // around the axis of the thing
  float aside = 0, lean = 0;     // from the axis, in metres and degrees
};

struct Shape {
  Thing thing;
  // Also tells how much room the thing needs; with 0 it casts none.
  float shadow;     // its radius
  float roughness;  // how far corners are out of place
  std::vector<Part> parts;
};

// Each thing that is placed needs an entry here, as the search counts on finding one. The table is
// built once, at the first call.
const Shape& ShapeOf(Thing thing) {
  using enum Landscape::Thing;
  using enum Tint;
  static const std::vector<Shape> shapes{
      {Pine,
       2,
       0.1f,
       {{Stem, 6, Wood, 0.3f, 1.8f},
        {Cone, 9, Leaf, 2.2f, 3.1f, 1.3f},
        {Cone, 8, Leaf, 1.75f, 2.8f, 2.9f},
        {Cone, 7, Leaf, 1.2f, 2.6f, 4.5f}}},
      {Oak,
       2.6f,
       0.16f,
       {{Stem, 6, Wood, 0.4f, 3},
        {Ball, 9, Leaf, 2.3f, 2.9f, 2.5f},
        {Ball, 8, Leaf, 1.5f, 2.1f, 2.7f, 3, 1.5f},
        {Ball, 7, Leaf, 1.5f, 2, 4.3f}}},
      {DeadTree,
       0.7f,
       0.1f,
       {{Stem, 5, Wood, 0.2f, 2},
        {Cone, 4, Wood, 0.13f, 1.5f, 1.5f, 3, 0, 38},
        {Cone, 4, Wood, 0.08f, 0.9f, 0.9f, 2, 0, 60}}},
      {Bush, 0.9f, 0.2f, {{Ball, 7, Leaf, 0.75f, 0.8f}, {Ball, 6, Leaf, 0.5f, 0.55f, 0, 2, 0.6f}}},
      {Boulder, 1.2f, 0.25f, {{Ball, 7, Stone, 1, 1.15f, -0.15f}, {Ball, 6, Stone, 0.55f, 0.6f, -0.1f, 2, 1}}},
      {Pillar,
       0.8f,
       0,
       {{Block, 4, Stone, 0.62f, 0.3f}, {Stem, 10, Stone, 0.36f, 3.1f, 0.3f}, {Block, 4, Stone, 0.55f, 0.3f, 3.3f}}},
      {Ruin,
       0.9f,
       0.07f,
       {{Block, 4, Stone, 0.62f, 0.3f},
        {Block, 10, Stone, 0.34f, 1.3f, 0.3f},
        {Block, 9, Stone, 0.32f, 1.2f, 0.32f, 1, 1, 86}}},
      {Crystal, 0.8f, 0.05f, {{Gem, 5, Bloom, 0.32f, 1.9f, -0.1f}, {Gem, 5, Bloom, 0.2f, 1.2f, -0.1f, 3, 0.15f, 28}}},
      {Spike, 0.9f, 0.16f, {{Cone, 7, Stone, 0.75f, 3.2f, -0.1f}, {Cone, 6, Stone, 0.5f, 1.5f, -0.1f, 2, 0.6f, 8}}},
      {Cactus,
       0.6f,
       0.03f,
       {{Ball, 8, Leaf, 0.3f, 2.5f},
        {Ball, 6, Leaf, 0.17f, 1, 1, 2, 0.45f, -6},
        {Ball, 5, Leaf, 0.14f, 0.5f, 0.9f, 2, 0.2f, 70},
        {Cup, 5, Bloom, 0.12f, 0.14f, 2.45f}}},
      {Lamp,
       0.4f,
       0,
       {{Block, 6, Stone, 0.22f, 0.25f},
        {Stem, 5, Stone, 0.07f, 2.5f, 0.2f},
        {Ball, 7, Bloom, 0.24f, 0.42f, 2.6f},
        {Cone, 7, Stone, 0.3f, 0.2f, 2.98f}}},
      {House,
       3,
       0,
       {{Block, 4, White, 2.5f, 2.6f},
        {Cone, 4, Roof, 3, 1.9f, 2.5f},
        {Block, 4, Stone, 0.3f, 1.1f, 3.2f, 1, 1},
        {Block, 4, Bloom, 0.35f, 0.7f, 1.2f, 4, 1.56f},
        {Block, 4, Wood, 0.5f, 1.95f, 0, 1, 1.5f}}},
      {Terrace,
       0,
       0,
       {{Kerb, 48, Stone, 5.9f, 0.14f},
        {Block, 4, Stone, 0.34f, 0.75f, 0, 12, 5.9f},
        {Ball, 8, Bloom, 0.2f, 0.42f, 0.7f, 12, 5.9f},
        {Cone, 8, Stone, 0.28f, 0.18f, 1.08f, 12, 5.9f}}},
      {Tuft, 0, 0.2f, {{Cone, 3, Grass, 0.035f, 0.25f, 0, 4, 0.03f, 24}}},
      {Flower,
       0,
       0,
       {{Cone, 3, Grass, 0.015f, 0.26f},
        {Gem, 4, Bloom, 0.06f, 0.07f, 0.21f},
        {Cone, 3, Grass, 0.03f, 0.16f, 0, 2, 0.02f, 38}}},
      {Pebble, 0, 0.25f, {{Ball, 5, Stone, 0.11f, 0.1f, -0.02f}}},
      {Mushroom,
       0,
       0.03f,
       {{Stem, 5, White, 0.045f, 0.16f},
        {Cap, 7, Bloom, 0.13f, 0.11f, 0.14f},
        {Cap, 6, Bloom, 0.08f, 0.07f, 0.06f, 1, 0.13f}}}};
  return *std::ranges::find(shapes, thing, &Shape::thing);
}

class Gardener {
 public:
  // minstd_rand treats a seed of 0 like 1; adding 1 keeps the landscapes of 0 and 1 apart.
  Gardener(const Landscape::Look& look, unsigned seed, bool isRoad) : look_(look), chance_(seed + 1), isRoad_(isRoad) {}

  Things Grow() {
    for (auto [thing, density] : look_.things) {
      if (thing == Thing::None) break;
      if (thing == Thing::Terrace) {
        Place(thing, {}, 1, 15);
        continue;
      }
      const bool isLow = thing >= Thing::Tuft;
      const float reach = isLow ? Undergrowth : Reach;
      // density counts tries on 1000 square metres, not things: with a reach of 60 the square has
      // 14400, so a density of 5 makes 72 tries.
      for (auto left = static_cast<int>(4 * reach * reach / 1000 * density); left > 0; --left) {
        // Numbers are drawn in a fixed order, and the braces keep x before z. One more draw in
        // between would change all that follows.
        const Vec3 at{Between(-reach, reach), 0, Between(-reach, reach)};
        const float size = isLow ? Between(0.75f, 1.35f) : Between(0.9f, 1.6f), turn = Between(0, 360);
        const float crowd = Noise(at.x / 14 + static_cast<float>(thing), at.z / 14);  // they like company
        const bool isThere = crowd > 0.48f || Between(0, 1) < 0.25f;
        if (isThere && HasRoom(at, isLow ? 0 : ShapeOf(thing).shadow * size)) Place(thing, at, size, turn);
      }
    }
    for (auto& [cell, group] : groups_) things_.groups.push_back(std::move(group));
    return std::move(things_);
  }

 private:
  float Between(float low, float high) {
    return low + (high - low) * static_cast<float>(chance_() - chance_.min()) / static_cast<float>(chance_.max());
  }

  // Low things, with radius 0, only keep off the road. Others keep their whole shadow 5.5 metres
  // from its middle and, if isRoad_ is false, out of the arena. Shadows may overlap a little: two
  // of radius 2 need 0.8 * 4 = 3.2 metres between them.
  bool HasRoom(Vec3 at, float radius) const {
    const float fromRoad = std::abs(at.x - RoadAt(at.z)), fromMiddle = std::hypot(at.x, at.z);
    if (radius == 0) return fromRoad > 1.1f;
    if (fromRoad < Roadside + radius || fromMiddle > Reach) return false;
    if (!isRoad_ && fromMiddle < Arena + radius) return false;
    return std::ranges::none_of(things_.shadows, [&](const Things::Shadow& other) {
      return std::hypot(at.x - other.place.x, at.z - other.place.z) < 0.8f * (radius + other.radius);
    });
  }

  void Place(Thing thing, Vec3 at, float size, float turn) {
    constexpr float cellSize = 15;
    const auto& [kind, shadow, roughness, parts] = ShapeOf(thing);
    // Rounding down, not towards 0, keeps the cells on both sides of 0 apart: x = -4 falls into
    // cell -1, whose middle is -7.5.
    Things::Group& group =
        groups_[{static_cast<int>(std::floor(at.x / cellSize)), static_cast<int>(std::floor(at.z / cellSize))}];
    group.middle = {(std::floor(at.x / cellSize) + 0.5f) * cellSize, 0,
                    (std::floor(at.z / cellSize) + 0.5f) * cellSize};
    for (const Part& part : parts)
      for (int copy = 0; copy < part.copies; ++copy) {
        const Quat around =
            Quat::AngleAxis(turn + 360 * static_cast<float>(copy) / static_cast<float>(part.copies), Up);
        Add(group.mesh, part, at, size, around, roughness);
      }
    // HasRoom reads these, so what is placed first takes the room from what comes later.
    if (shadow > 0) things_.shadows.push_back({at, shadow * size});
  }

  void Add(Mesh& mesh, const Part& part, Vec3 at, float size, Quat around, float roughness) {
    // The mesh may already hold other parts of its group, so indices count from here.
    const int first = static_cast<int>(mesh.vertices.size()), sides = part.sides;
    const Quat lean = Quat::AngleAxis(-part.lean, Forward);
    const Color tint = ColorOf(part.tint), dark = Lerp(tint, {0.1f, 0.12f, 0.2f}, 0.35f);
    const float shade = Between(0.9f, 1.1f);
    for (std::size_t ring = 0; ring < part.outline.size(); ++ring) {
      const auto [radius, height] = part.outline[ring];
      for (int side = 0; side < sides; ++side) {
        // Half a step on, so that a body with 4 sides has them flat along its axes. The radius
        // reaches to the corners: a Block of 2.5 is about 3.5 wide.
        const float angle = (static_cast<float>(side) + 0.5f) / static_cast<float>(sides) * 6.2831853f;
        const float away = radius * part.radius * (1 + Between(-roughness, roughness));
        const Vec3 corner{away * std::cos(angle), height * part.height, away * std::sin(angle)};
        // The part leans around its own foot first, then moves aside and up, then turns around the
        // axis of the thing; size scales all of this but not at.
        mesh.vertices.push_back(at + around * (lean * corner + Vec3{part.aside, part.up, 0}) * size);
        // Darker at the foot; clamped because Kerb has a height of -2.
        const Color color = Lerp(dark, tint, std::clamp(height, 0.0f, 1.0f));
        mesh.colors.push_back({color.r * shade, color.g * shade, color.b * shade});
        if (ring == 0) continue;
        const int row = first + static_cast<int>(ring) * sides, here = row + side, next = row + (side + 1) % sides;
        // Joins this ring to the one before, and the last side to the first. At a tip all corners
        // of the ring share one place, so the second triangle would have no area: a Cone with 9
        // sides gets 9 triangles.
        mesh.triangles.insert(mesh.triangles.end(), {here - sides, here, next - sides});
        if (radius > 0) mesh.triangles.insert(mesh.triangles.end(), {here, next, next - sides});
      }
    }
  }

  Color ColorOf(Tint tint) const {
    switch (tint) {
      case Tint::Leaf: return look_.leaf;
      case Tint::Grass: return Lerp(look_.ground, {1, 1, 0.6f}, 0.25f);
      case Tint::Stone: return look_.stone;
      case Tint::Bloom: return look_.bloom;
      case Tint::White: return {0.93f, 0.89f, 0.82f};
      case Tint::Roof: return {0.72f, 0.35f, 0.28f};
      default: return Lerp(look_.colors.land, {0.5f, 0.34f, 0.22f}, 0.75f);
    }
  }

  const Landscape::Look& look_;
  std::minstd_rand chance_;
  bool isRoad_;
  std::map<std::pair<int, int>, Things::Group> groups_;
  Things things_;
};
}  // namespace

Things Grow(const Landscape::Look& look, unsigned seed, bool isRoad) { return Gardener(look, seed, isRoad).Grow(); }

// The x of the road's middle, at most 1.4 to either side. Terrain and HasRoom both ask here, so
// the painted road and the strip kept free stay together.
float RoadAt(float z) { return 0.9f * std::sin(z * 0.13f) + 0.5f * std::sin(z * 0.31f + 1); }
