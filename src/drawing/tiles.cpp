/*
 * Finds a stand-alone form and colours for a sprite by the beginning of a name, and for a drop by
 * its number. Of scans one constant table from the top and takes the first entry that fits, so the
 * order of entries is part of the logic; OfDrop indexes a second table directly. Both hand out
 * constants with static life, which the caller may keep but doesn't own. Nothing is drawn or
 * stored here.
 */
#include "drawing/tiles.hpp"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "definitions/item_icon.hpp"
#include "drawing/theme.hpp"
#include "ui/atlas_sprite.hpp"

namespace {
// The corners of this and the following outlines run anticlockwise with y pointing up. A Tile
// holds a mere span of them, so the arrays have to outlive it.
constexpr Vec2 Hexagon[]{{0, 0.5f}, {-0.5f, 0.25f}, {-0.5f, -0.25f}, {0, -0.5f}, {0.5f, -0.25f}, {0.5f, 0.25f}};
// Each half fills a square of its own: x = 0.5 here and x = -0.5 in RightHalf are the straight cut
// through the middle. They join into a hexagon when each is drawn at half its width.
constexpr Vec2 LeftHalf[]{{0.5f, 0.5f}, {-0.5f, 0.25f}, {-0.5f, -0.25f}, {0.5f, -0.5f}};  // of a hexagon
constexpr Vec2 RightHalf[]{{-0.5f, 0.5f}, {-0.5f, -0.5f}, {0.5f, -0.25f}, {0.5f, 0.25f}};
constexpr Vec2 Arrow[]{{0, 0.5f}, {-0.5f, 0}, {-0.2f, 0}, {-0.2f, -0.5f}, {0.2f, -0.5f}, {0.2f, 0}, {0.5f, 0}};
constexpr Vec2 Lane[]{{-0.12f, 0.5f}, {-0.5f, -0.5f}, {0.5f, -0.5f}, {0.12f, 0.5f}};
constexpr Vec2 Star[]{{0, 0.5f},  {-0.06f, 0.06f}, {-0.5f, 0}, {-0.06f, -0.06f},
                      {0, -0.5f}, {0.06f, -0.06f}, {0.5f, 0},  {0.06f, 0.06f}};

constexpr Color Grey(float light) { return {light, light, light}; }
constexpr Color Dark = Theme::Over, Blue = Theme::Edge, Red{0.35f, 0.03f, 0.06f, 0.5f}, RedEdge{0.9f, 0.25f, 0.25f},
                Purple{0.13f, 0.04f, 0.12f, 0.55f}, PurpleEdge{0.7f, 0.4f, 0.64f};
constexpr Color Gate{0.36f, 0.43f, 0.57f}, GateRim{0.26f, 0.31f, 0.42f}, GateEdge{0.5f, 0.58f, 0.75f};

constexpr struct {
  // A name that continues another one must stand before it: trade_itemwaku_ura comes first, as
  // trade_itemwaku would catch it too and turn it blue.
  std::string_view name;  // or its beginning
  Tile tile;
} Tiles[]{
    // The way through a field, and what others do there. Red when the boss is next
    {"qf_0008_1_1", {{}, {0.03f, 0.06f, 0.13f, 0.15f}, {0.03f, 0.06f, 0.13f, 0.35f}, Blue}},
    {"qf_0008_1_2", {{}, {0.3f, 0.03f, 0.06f, 0.15f}, {0.3f, 0.03f, 0.06f, 0.35f}, RedEdge}},
    {"qf_0008_2_1", {Lane, {0.5f, 0.7f, 1, 0.16f}, {0.5f, 0.7f, 1, 0.1f}}},
    {"qf_0008_2_2", {Lane, {1, 0.3f, 0.3f, 0.2f}, {1, 0.3f, 0.3f, 0.12f}}},
    {"qf_0007_1_1", {{}, Dark, Dark}},
    {"qf_0007_1_2", {{}, Red, Red}},
    {"qf_logwin1", {{}, Dark, Dark, Blue}},
    {"qf_logwin2", {{}, Red, Red, RedEdge}},
    {"GridArrow", {Arrow, {1, 0.75f, 0.2f}, {1, 0.5f, 0}, {1, 0.9f, 0.6f}}},
    {"GridFrame", {{}, Grey(1), Grey(1)}},
    {"GridDoor", {{}, Gate, GateRim, GateEdge}},
    {"PSEGetEffect", {Star, Grey(1), {1, 1, 1, 0.3f}}},
    {"ItemDropFrame", {{}, {1, 0.9f, 0.5f}, {1, 0.7f, 0.2f}}},
    {"ItemDropLight", {Star, {1, 0.95f, 0.7f, 0.9f}, {1, 0.85f, 0.4f, 0}}},
    // The floors of the tower, and of its reverse side
    {"hex_off", {Hexagon, {0.18f, 0.22f, 0.31f}, {0.14f, 0.17f, 0.25f}, {0.24f, 0.3f, 0.42f}}},
    {"hex_on", {Hexagon, {0.29f, 0.39f, 0.57f}, {0.22f, 0.31f, 0.47f}, {0.42f, 0.56f, 0.8f}}},
    {"ura_hex_off", {Hexagon, {0.27f, 0.17f, 0.28f}, {0.2f, 0.13f, 0.22f}, {0.36f, 0.23f, 0.38f}}},
    {"ura_hex_on", {Hexagon, {0.5f, 0.26f, 0.45f}, {0.4f, 0.2f, 0.37f}, PurpleEdge}},
    {"trade_itemwaku_ura", {{}, Purple, Purple, PurpleEdge}},
    {"trade_itemwaku", {{}, Dark, Dark, Blue}},
    {"PanelFace", {Hexagon, Grey(1), Grey(0.72f), Grey(1)}},
    {"PanelFrame", {Hexagon, Grey(1), Grey(1)}},
    {"PanelMask", {Hexagon, {0.03f, 0.04f, 0.08f, 0.5f}, {0.03f, 0.04f, 0.08f, 0.5f}}},
    {"PanelTapGuideCursor", {Arrow, {1, 0.95f, 0.6f}, {1, 0.7f, 0.1f}, Grey(1)}},
    {"TeleportUnlockEffect", {Star, {1, 0.95f, 0.7f, 0.9f}, {1, 0.85f, 0.4f, 0}}},
    {"PanelDoorLeft", {LeftHalf, Gate, GateRim, GateEdge}},
    {"PanelDoorRight", {RightHalf, Gate, GateRim, GateEdge}},
};
}  // namespace

const Tile* Tile::Of(const SceneObject& object) {
  const auto* atlas = object.Get<AtlasSprite>();
  // An empty identifier counts as none, and the object's own name decides.
  const std::string_view name = atlas && !atlas->atlasIdentifier.empty() ? atlas->atlasIdentifier : object.name;
  const auto* found = std::ranges::find_if(Tiles, [name](auto& each) { return name.starts_with(each.name); });
  // Null is an ordinary answer here, so callers have to test for it.
  return found == std::end(Tiles) ? nullptr : &found->tile;
}

const Tile& Tile::OfDrop(uint64_t frame) {
  constexpr Color money{0.75f, 0.55f, 0.15f}, chip{0.2f, 0.42f, 0.75f}, item{0.22f, 0.55f, 0.32f},
      weapon{0.62f, 0.26f, 0.22f}, unit{0.45f, 0.3f, 0.66f};
  constexpr Color usual{0.6f, 0.66f, 0.75f}, rare{1, 0.84f, 0.35f}, highest{1, 0.55f, 0.9f};
  // The outer colour is the inner one taken 45% of the way to black: a red of 0.75 becomes about
  // 0.41.
  constexpr auto of = [](Color kind, Color edge) { return Tile{{}, kind, Lerp(kind, {0, 0, 0}, 0.45f), edge}; };
  static constexpr Tile frames[]{of(money, usual), of(chip, usual),   of(item, usual),  of(item, rare),
                                 of(chip, rare),   of(weapon, usual), of(weapon, rare), of(weapon, highest),
                                 of(unit, usual),  of(unit, rare),    of(unit, highest)};
  // This checks the count but not the order: the place in the list is the number of the icon, so 3
  // is a rare item and 4 a rare chip.
  static_assert(std::size(frames) == static_cast<std::size_t>(Definition::DropIconID::Max));
  // A number past the end gets the first frame, that of usual money.
  return frames[frame < std::size(frames) ? frame : 0];
}
