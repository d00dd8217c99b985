/*
 * Cuts one picture into the cells of the effects and hands them to the particle system. The table
 * counts from the upper edge, while the particle system gets cells that count from the lower one,
 * so ShowSheet turns them over first. From those it then derives a cell for each thing the game
 * otherwise draws itself. A sheet that can't be read changes nothing.
 */
#include "battle/effects/effect_data.hpp"

#include <array>
#include <iterator>
#include <memory>

#include "base/file.hpp"
#include "engine/particle_system.hpp"
#include "engine/texture.hpp"

namespace {
using L = ParticleLayer;

// clang-format off
constexpr Rect Cells[]{  // in lines like their names
    {0, 0, 0.125f, 0.125f}, {0.125f, 0, 0.125f, 0.125f}, {0.5f, 0, 0.125f, 0.123f},
    {0.625f, 0, 0.125f, 0.125f}, {0.75f, 0, 0.125f, 0.125f}, {0.875f, 0, 0.125f, 0.125f},
    {0, 0.125f, 0.125f, 0.125f}, {0.125f, 0.125f, 0.125f, 0.125f}, {0.25f, 0.125f, 0.125f, 0.125f},
    {0.375f, 0.125f, 0.125f, 0.125f}, {0.5f, 0.125f, 0.125f, 0.125f}, {0.625f, 0.125f, 0.125f, 0.125f},
    {0.75f, 0.125f, 0.125f, 0.125f}, {0.875f, 0.125f, 0.125f, 0.125f}, {0, 0.25f, 1, 0.125f},
    {0, 0.375f, 1, 0.125f}, {0, 0.503f, 0.125f, 0.122f}, {0.126f, 0.503f, 0.124f, 0.122f},
    {0.25f, 0.503f, 0.125f, 0.122f}, {0.375f, 0.503f, 0.125f, 0.122f}, {0.5f, 0.503f, 0.125f, 0.122f},
    {0.625f, 0.503f, 0.125f, 0.122f}, {0.75f, 0.504f, 0.125f, 0.12f}, {0.875f, 0.503f, 0.125f, 0.122f},
    {0, 0.626f, 0.125f, 0.124f}, {0.125f, 0.625f, 0.125f, 0.125f}, {0.25f, 0.625f, 0.125f, 0.125f},
    {0.375f, 0.625f, 0.125f, 0.125f}, {0, 0.75f, 0.125f, 0.125f}, {0.25f, 0, 0.03125f, 0.125f},
    {0.28125f, 0, 0.03125f, 0.125f}, {0.3125f, 0, 0.03125f, 0.125f}, {0.34375f, 0, 0.03125f, 0.125f},
    {0.375f, 0, 0.125f, 0.125f}, {0.875f, 0.625f, 0.125f, 0.125f}, {0.5f, 0.625f, 0.25f, 0.25f},
    {0.125f, 0.75f, 0.125f, 0.125f}, {0.1875f, 0.75f, 0.0625f, 0.125f}, {0.25f, 0.75f, 0.0625f, 0.0625f},
    {0.25f, 0.8125f, 0.0625f, 0.0625f}, {0.3125f, 0.75f, 0.0625f, 0.0625f}, {0.3125f, 0.8125f, 0.0625f, 0.0625f},
    {0.375f, 0.75f, 0.125f, 0.125f}, {0.75f, 0.625f, 0.125f, 0.125f}, {0.875f, 0.75f, 0.125f, 0.125f},
    {0, 0.875f, 0.5f, 0.125f}, {0.5f, 0.875f, 0.5f, 0.125f}, {0.75f, 0.75f, 0.125f, 0.125f},
};
// clang-format on
static_assert(std::size(Cells) == EffectData::MAX);

// Which of them stands for what the game draws, where a layer names none. Of some it takes the middle only, which a
// ribbon stretches.
struct Look {
  L::Cell drawn;
  EffectData::TEXTURE_ID id;
  // Mirrored runs from the right edge to the left, Column is a line of no width down the middle,
  // and Point is one spot.
  enum { Whole, Mirrored, Column, Point } part = Whole;
};
constexpr Look Looks[]{{L::Glow, EffectData::DIMLIGHT_0},
                       {L::Core, EffectData::EMISSION_0},
                       {L::Star, EffectData::BRIGHT_2},
                       {L::Smoke, EffectData::SMOKE_0},
                       {L::Rim, EffectData::SHOCKWAVE_2},
                       {L::Edge, EffectData::TRACER},
                       {L::Band, EffectData::TRACER, Look::Mirrored},
                       {L::Flame, EffectData::MUZZLEFLASH_0, Look::Mirrored},
                       {L::Beam, EffectData::DIMLIGHT_0, Look::Column},
                       {L::Ray, EffectData::BEAM_0, Look::Mirrored},
                       {L::Wind, EffectData::ROT_WIND_0},
                       {L::Shield, EffectData::HONEYCOMB_0},
                       {L::Plain, EffectData::ORB_0, Look::Point}};
// Counts the entries but not which they are: a cell named twice would leave another unset.
static_assert(std::size(Looks) == L::Cells);
}  // namespace

// Ids from outside are checked, so a wrong one gives an empty cell and no read past the table.
Rect EffectData::GetUVRect(int id) { return id >= 0 && id < MAX ? Cells[id] : Rect(); }

bool EffectData::ShowSheet(const std::filesystem::path& file) {
  // The particle system gets a bare pointer, so the texture has to live on here until the next
  // sheet takes its place.
  static std::unique_ptr<Texture> sheet;
  std::error_code ignored;
  // With an error code, a path that can't be examined counts as absent and doesn't throw.
  const auto bytes = std::filesystem::exists(file, ignored) ? ReadFile(file) : std::nullopt;
  auto picture = bytes ? DecodePicture(*bytes) : nullptr;
  if (!picture) return false;
  sheet = std::move(picture);
  ParticleSheet& shown = ParticleSystem::Sheet();
  shown.texture = sheet.get();
  static std::array<Rect, MAX> painted;  // from below
  for (int id = 0; id < MAX; ++id) {
    Rect& cell = painted[static_cast<std::size_t>(id)] = GetUVRect(id);
    // A cell at the upper left, 0.125 high, starts at 1 - 0.125 = 0.875 from below.
    cell.y = 1 - cell.YMax();
  }
  shown.painted = painted;
  for (const auto& [drawn, id, part] : Looks) {
    Rect cell = painted[id];
    if (part == Look::Mirrored) cell = {cell.XMax(), cell.y, -cell.width, cell.height};
    // ORB_0 has x 0.125 and width 0.125, so its middle is 0.1875. Point then does the same with
    // the height, from y 0.75 to 0.8125.
    if (part == Look::Column || part == Look::Point) cell = {cell.x + cell.width / 2, cell.y, 0, cell.height};
    if (part == Look::Point) cell = {cell.x, cell.y + cell.height / 2, 0, 0};
    shown.cells[drawn] = cell;
  }
  return true;
}
