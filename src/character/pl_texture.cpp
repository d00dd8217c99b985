/*
 * Does the arithmetic of painting on plain arrays of pixels. ShadesOf and SkinShades derive a
 * dark, a middle and a light tone from a chosen colour; each Paint walks over the diffuse map and
 * blends these tones in by the channels of its control maps. Tint is the simpler way, with one
 * colour and one mask. Colours are kept as floats from 0 to 255 and weights from 0 to 1. Nothing
 * is shared between calls, so they can run on a worker.
 */
#include "character/pl_texture.hpp"

#include <algorithm>
#include <cmath>

using namespace PlTexture;

namespace {
constexpr std::size_t SkinWidth = 256;  // of the maps that skin, inner and outer wear have

Vec3 ToVec(Color32 color) {
  return {static_cast<float>(color.r), static_cast<float>(color.g), static_cast<float>(color.b)};
}
// The channels are ints and may lie outside a byte: 300 becomes 255 and -5 becomes 0. ToPixel
// relies on this, as it casts without a check.
Vec3 ToVec(const ColorIndexer& color) {
  const auto channel = [](int value) { return static_cast<float>(std::clamp(value, 0, 255)); };
  return {channel(color.X), channel(color.Y), channel(color.Z)};
}
// Cuts off the fraction, so 100.4 becomes 100. The channels must already lie between 0 and 255.
Color32 ToPixel(Vec3 color, uint8_t alpha) {
  return {static_cast<uint8_t>(color.x), static_cast<uint8_t>(color.y), static_cast<uint8_t>(color.z), alpha};
}
float Part(uint8_t channel) { return static_cast<float>(channel) / 255; }

// A place of a map that may be missing or smaller.
const Color32* At(const Pixels& map, std::size_t place) { return place < map.size() ? &map[place] : nullptr; }

// Blue brings in the dark tone, green the middle and red the light one, in this order, so the
// lighter tone wins: with all three at 255 only light is left. Without a control map the colour
// stays.
void Shade(Vec3& color, const Color32* control, const Shades& shades) {
  if (!control) return;
  color = Lerp(color, shades.dark, Part(control->b));
  color = Lerp(color, shades.mid, Part(control->g));
  color = Lerp(color, shades.light, Part(control->r));
}
void Cover(Vec3& color, const Color32* over, float strength = 1) {
  if (over) color = Lerp(color, ToVec(*over), strength * Part(over->a));
}
Shades Mix(const Shades& a, const Shades& b, float weight) {
  return {Lerp(a.dark, b.dark, weight), Lerp(a.mid, b.mid, weight), Lerp(a.light, b.light, weight)};
}

// Bare skin is as light as the fat map says.
Vec3 Skin(const Shades& skin, const Color32* fat) {
  // Green leads from dark to middle, then red on to light. Both at 0 give the dark tone; without
  // the map it is the middle one.
  return fat ? Lerp(Lerp(skin.dark, skin.mid, Part(fat->g)), skin.light, Part(fat->r)) : skin.mid;
}

// How much skin the cloth leaves. Without the map it covers everything.
float Bare(const Color32* mask) { return mask ? Part(mask->g) : 0; }

// Cloth in two colours over what is there.
void Wear(Vec3& color, const Color32* diffuse, const Color32* control1, const Color32* control2, const Color32* mask,
          const Shades& first, const Shades& second) {
  if (!diffuse) return;
  Vec3 cloth = ToVec(*diffuse);
  // The red of control2 moves each pixel from the first colour to the second; without that map all
  // the cloth has the first.
  Shade(cloth, control1, control2 ? Mix(first, second, Part(control2->r)) : first);
  color = Lerp(cloth, color, Bare(mask));
}
}  // namespace

Shades PlTexture::ShadesOf(const ColorIndexer& color) {
  const Vec3 mid = ToVec(color);
  float hue, saturation, value;
  Color{mid.x / 255, mid.y / 255, mid.z / 255}.ToHsv(hue, saturation, value);
  // Light has half the saturation and a value raised close to 1: 0.5 becomes about 0.93. Black
  // stays black, as 0 remains 0.
  const Color light = Color::FromHsv(hue, saturation * 0.5f, std::pow(value, 0.1f));
  return {mid * 0.1f, mid, ToVec(Color32::From(light))};
}

Shades PlTexture::SkinShades(const ColorIndexer& skin, const ColorIndexer& blood) {
  const auto channel = [](int a, int b) { return (static_cast<float>(a) * 0.9f + static_cast<float>(b) * 0.1f) / 255; };
  float hue, saturation, value;
  Color{channel(skin.X, blood.X), channel(skin.Y, blood.Y), channel(skin.Z, blood.Z)}.ToHsv(hue, saturation, value);
  // The value is nearly doubled but capped at 1, so 0.4 becomes 0.78 and 0.6 becomes 1. This
  // brighter colour is then the middle tone.
  const Color32 bright = Color32::From(Color::FromHsv(hue, saturation, std::min(value * 1.95f, 1.0f)));
  return ShadesOf({bright.r, bright.g, bright.b});
}

Pixels PlTexture::Paint(const Costume& maps) {
  Pixels painted = maps.diffuse;
  for (std::size_t i = 0; i < painted.size(); ++i) {
    // Skin replaces the cloth where the multi map is green. The body shades come afterwards and so
    // also reach those pixels.
    Vec3 color = Lerp(ToVec(painted[i]), Skin(maps.skin, At(maps.fat, i)), Bare(At(maps.multi, i)));
    Shade(color, At(maps.control1, i), maps.body);
    painted[i] = ToPixel(color, painted[i].a);
  }
  return painted;
}

Pixels PlTexture::Paint(const LayeredWear& maps) {
  // The diffuse map is taken to be 512 wide, the skin, inner and outer maps 256. Skin and
  // innerwear fill the left half; outerwear belongs to the right half but is drawn only from
  // column 352.
  constexpr std::size_t width = 512, outerColumn = 352;
  const bool hasOuter = !maps.outerDiffuse.empty();
  const Pixels& skinMask = maps.midLmapG && hasOuter ? maps.control2 : maps.multi;
  Pixels painted = maps.diffuse;
  for (std::size_t i = 0; i < painted.size(); ++i) {
    const std::size_t column = i % width, line = i / width * SkinWidth;
    Vec3 color = maps.skin.dark;
    if (column < SkinWidth) {
      const std::size_t place = line + column;
      color = Skin(maps.skin, At(maps.fat, place));
      Cover(color, At(maps.innerDiffuse, place));
      Shade(color, At(maps.innerControl1, place), maps.inner);
    }
    uint8_t alpha = painted[i].a;
    if (hasOuter && column >= outerColumn) {
      // Moves from the right half into the narrower map. Pixel 1000 is row 1, column 488; its
      // place is 256 + 488 - 256 = 488, which is row 1, column 232 there.
      const std::size_t place = line + column - SkinWidth;
      const Color32* diffuse = At(maps.outerDiffuse, place);
      Wear(color, diffuse, At(maps.outerControl1, place), At(maps.outerControl2, place), At(maps.outerMulti, place),
           maps.outer, maps.outer2);
      if (diffuse) alpha = diffuse->a;
    } else {
      const Color32* control2 = At(maps.control2, i);
      // The pixel still holds the diffuse colour, because the result is written only at the end of
      // the round.
      Wear(color, &painted[i], At(maps.control1, i), control2, At(skinMask, i), maps.base, maps.base2);
      if (maps.midLmapG && hasOuter && control2 && control2->g != 0) alpha = 255;
    }
    painted[i] = ToPixel(color, alpha);
  }
  return painted;
}

Pixels PlTexture::Paint(const CastPart& maps) {
  Pixels painted = maps.diffuse;
  const auto zone = [](Vec3& color, uint8_t weight, const Shades& shades, const Color32& shade) {
    const Vec3 shaded = Lerp(Lerp(shades.dark, shades.mid, Part(shade.g)), shades.light, Part(shade.r));
    color = Lerp(color, shaded, Part(weight));
  };
  for (std::size_t i = 0; i < painted.size(); ++i) {
    const Color32 *control1 = At(maps.control1, i), *control2 = At(maps.control2, i);
    // The map has ended, so no later pixel has an entry either, and the rest keeps its diffuse
    // colour.
    if (!control2) break;
    Vec3 color = ToVec(painted[i]);
    // Zones are laid over each other from the fourth colour to the main one, so the main colour
    // wins where they overlap.
    zone(color, control2->b, maps.fourth, *control2);
    if (control1) {
      zone(color, control1->b, maps.third, *control2);
      zone(color, control1->g, maps.second, *control2);
      zone(color, control1->r, maps.main, *control2);
    }
    painted[i] = ToPixel(color, painted[i].a);
  }
  return painted;
}

Pixels PlTexture::Paint(const Face& maps) {
  constexpr std::size_t width = 256, browX = 64, browY = 82, browSize = 128, lashY = 224, lashWidth = 128,
                        lashRows = 32;
  // At 0 the eyebrows are half as strong as their map.
  const float rate = static_cast<float>(maps.eyebrowRate) / 100;
  // The eyebrows are laid on in two passes of at most half strength. A rate of -100 gives 0 and 0,
  // 0 gives 0.5 and 0, 100 gives 0.5 twice, which covers three quarters where the map is opaque.
  const float once = std::clamp(rate + 1, 0.0f, 1.0f) / 2, again = std::clamp(rate, 0.0f, 1.0f) / 2;
  Pixels painted = maps.diffuse;
  for (std::size_t i = 0; i < painted.size(); ++i) {
    const std::size_t x = i % width, y = i / width;
    Vec3 color = Skin(maps.skin, At(maps.control1, i));
    if (auto* control = At(maps.control1, i); control && maps.isBeast) {
      const float fur = Part(control->b);
      color = Lerp(color, maps.hair.dark, fur);
      color = Lerp(color, maps.hair.mid, fur * Part(control->g));
      color = Lerp(color, maps.hair.light, fur * Part(control->r));
    }
    // The alpha of the diffuse map says how far it hides the skin, so it isn't passed on; the
    // painted face is opaque.
    Cover(color, &painted[i]);
    if (x >= browX && x < browX + browSize && y >= browY && y < browY + browSize) {
      const Color32* brow = At(maps.eyebrows, (y - browY) * browSize + x - browX);
      Cover(color, brow, once);
      Cover(color, brow, again);
    }
    Cover(color, At(maps.paint, i));
    painted[i] = ToPixel(color, 255);
    if (y < lashY) continue;
    // The lower half of the eyelashes is that of the left eye.
    const std::size_t row = y - lashY + (x < lashWidth ? lashRows : 0);
    if (auto* lash = At(maps.eyelashes, row * lashWidth + x % lashWidth)) painted[i] = *lash;
  }
  return painted;
}

// Multiplies the diffuse colour by the tint, so white keeps it and black blackens it, then blends
// by the alpha of the mask. Pixels match by index, so the maps need the same layout; anything
// beyond the shortest stays untouched. Alpha under 26 counts as empty.
void PlTexture::Tint(Pixels& pixels, const Pixels& diffuse, const Pixels& mask, const ColorIndexer& color) {
  constexpr uint8_t threshold = 26;
  const Vec3 tint = ToVec(color) / 255;
  const std::size_t size = std::min({pixels.size(), diffuse.size(), mask.size()});
  for (std::size_t i = 0; i < size; ++i) {
    if (mask[i].a < threshold) continue;
    const Vec3 tinted{tint.x * static_cast<float>(diffuse[i].r), tint.y * static_cast<float>(diffuse[i].g),
                      tint.z * static_cast<float>(diffuse[i].b)};
    pixels[i] = ToPixel(Lerp(ToVec(pixels[i]), tinted, Part(mask[i].a)), pixels[i].a);
  }
}
