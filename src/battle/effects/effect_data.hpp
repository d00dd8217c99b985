#pragma once
#include <filesystem>

#include "engine/math.hpp"

// Painters deliver the pictures of the game's own effects on one sheet. Until then the game draws them.
namespace EffectData {
// clang-format off
enum TEXTURE_ID {
  DIMLIGHT_0, RIPPLE_0, EMISSION_0,
  EMISSION_1, DUST_0, SMOKE_0,
  CIRCLE_0, ORB_0, FIRE_ANIME_0,
  FIRE_ANIME_1, FIRE_ANIME_2, FIRE_ANIME_3,
  MUZZLEFLASH_0, ONPU_0, LIGHTNING_0,
  SHOCKWAVE_0, HONEYCOMB_0, ICEBLOCK_0,
  ICEBLOCK_1, ICICLE_0, ICICLE_1,
  EMISSION_2, BEAM_0, SWORD_EDGE_0,
  ROT_WIND_0, EMISSION_3, DUST_1,
  BRIGHT_2, HALO_0, LIGHTNING_ANIME_0,
  LIGHTNING_ANIME_1, LIGHTNING_ANIME_2, LIGHTNING_ANIME_3,
  LIGHTNING_1, ROT_WIND_1, ROT_WIND_2,
  DARKER_SLASH_0, DARKER_SLASH_0_HALF, BUG_0,
  BUG_1, BUG_2, BUG_3,
  SHOCKWAVE_2, CIRCLE_1, STONE_0,
  TRACER, SHOCKWAVE_1, FIRE_WHITE_0,
  MAX
};
// clang-format on
Rect GetUVRect(int id);  // its cell, in parts of the sheet from its upper left corner; empty for one that it lacks

// Cuts all effects from the sheet, a PNG file, from now on. False if there is none, or no picture.
bool ShowSheet(const std::filesystem::path& file);
}  // namespace EffectData
