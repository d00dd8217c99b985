/*
 * Paints flat ground row by row from tables that are made beforehand. The constructor paints the
 * structure, a tile of heights with ever smaller copies, and then covers_, a map of what lies
 * where and how bright it is, with the shadows of things in it. Draw has MixColors bring the
 * colour table up to the light and the fog, then looks up the pixels by haze, cover and tone. It
 * overwrites colour and depth without a test, so the ground has to be drawn before what stands on
 * it.
 */
#include "drawing/terrain.hpp"

#include <algorithm>
#include <cmath>
#include <random>

#include "drawing/noise.hpp"

namespace {
// Brightness from the map goes up to 2 * 85 = 170 and the grain adds up to 85, so half the sum is
// at most 127, the last of the 128 Tones. A larger value would read past them.
constexpr int Highest = 85;              // grain of the structure
constexpr float Road = 4, Patches = 26;  // where they are in the table; the ground lies in between
constexpr float StructureSize = 8;       // metres, until it begins again
constexpr Vec3 AlongSun{0.6f, 0, 0.8f};  // the way from a shadow to the sun
constexpr int Span = 32;                 // pixels in a row for which the cover is looked up once

float Between(float low, float high, float value) {
  const float t = std::clamp((value - low) / (high - low), 0.0f, 1.0f);
  return t * t * (3 - 2 * t);
}

// Grass hangs over the edge of a road, sand hardly does.
int RoughnessOf(Landscape::Soil soil) {
  const bool isFine = soil == Landscape::Soil::Sand || soil == Landscape::Soil::Snow;
  // In 4096ths of a cover for one step of grain: 8 * 4096 / 85 gives 385, so the highest grain
  // reaches 385 * 85 / 4096, almost 8 covers.
  return (isFine ? 2 : 8) * 4096 / Highest;
}
}  // namespace

Terrain::Terrain(const Landscape::Look& look, const std::vector<Things::Shadow>& shadows)
    : look_(look),
      isTerrace_(look.things[0].thing == Landscape::Thing::Terrace),
      cellSize_(isTerrace_ ? 0.0625f : 0.5f),
      roughness_(isTerrace_ ? 0 : RoughnessOf(look.soil)) {
  PaintStructure(look.soil);
  PaintCovers(shadows);
}

// Cracks are 0.
void Terrain::PaintStructure(Landscape::Soil soil) {
  using enum Landscape::Soil;
  constexpr float unit = 8.0f / Size;  // the noise begins again after 8
  std::vector<uint8_t>& largest = structure_.emplace_back(Size * Size);
  const auto set = [&](auto height) {
    for (int y = 0; y < Size; ++y)
      for (int x = 0; x < Size; ++x)
        largest[y * Size + x] = static_cast<uint8_t>(
            std::clamp(height(static_cast<float>(x) * unit, static_cast<float>(y) * unit), 0.0f, 1.0f) * Highest);
  };
  std::minstd_rand chance;
  const auto draw = [&chance](float low, float high) {
    return low + (high - low) * static_cast<float>(chance()) / static_cast<float>(std::minstd_rand::max());
  };
  switch (soil) {
    case Grass:  // blades over each other
      set([](float x, float y) { return 0.4f + 0.3f * Noise(x * 2, y * 2); });
      for (int blade = 0; blade < 42000; ++blade) {
        float x = draw(0, Size), y = draw(0, Size);
        const float angle = draw(0, 6.2831853f), across = std::cos(angle), along = std::sin(angle);
        const float bright = draw(-12, 16);
        for (auto length = static_cast<int>(draw(5, 15)); length > 0; --length, x += across, y += along) {
          // A blade may run below 0, where % would give a negative index. With Size added first,
          // it goes on at the opposite edge instead.
          uint8_t& pixel = largest[(static_cast<int>(y + Size) % Size) * Size + static_cast<int>(x + Size) % Size];
          pixel = static_cast<uint8_t>(std::clamp(static_cast<float>(pixel) + bright, 22.0f, 1.0f * Highest));
        }
      }
      break;
    case Sand:
    case Snow: {  // ripples
      const float ripples = soil == Sand ? 0.16f : 0.05f, grains = soil == Sand ? 0.5f : 0.25f;
      set([=](float x, float y) {
        // Whole waves per metre, 3 along y and 1 along x, so that the ripples fit together where
        // the structure repeats.
        const float wave = std::sin(6.2831853f * (3 * y + 1 * x) + 9 * Noise(x, y));
        return 0.5f + ripples * wave + grains * (Noise(x * 8, y * 8) - 0.5f) + 0.35f * (Noise(x * 2, y * 2) - 0.5f);
      });
      break;
    }
    case Rock: {  // slabs between cracks
      constexpr int side = 9;
      Vec2 middles[side][side];
      for (auto& row : middles)
        for (Vec2& middle : row) middle = {draw(0.1f, 0.9f), draw(0.1f, 0.9f)};
      set([&](float x, float y) {
        const float bend = 0.5f * Noise(x * 2, y * 2), across = x * side / 8 + bend, along = y * side / 8 + bend;
        const int column = static_cast<int>(std::floor(across)), row = static_cast<int>(std::floor(along));
        float nearest = 9, next = 9, slab = 0;
        for (int j = row - 1; j <= row + 1; ++j)
          for (int i = column - 1; i <= column + 1; ++i) {
            // The remainder makes slabs at one edge neighbours of those at the other, so no seam
            // shows.
            const Vec2 middle = middles[(j + side) % side][(i + side) % side];
            const float distance =
                std::hypot(static_cast<float>(i) + middle.x - across, static_cast<float>(j) + middle.y - along);
            // Has to come before nearest changes, as a nearer middle pushes the old nearest into
            // next: distances of 0.5 and then 0.3 leave 0.3 and 0.5. Their difference is 0 halfway
            // between two slabs, where the crack runs.
            next = std::min(next, std::max(distance, nearest));
            if (distance < nearest) {
              nearest = distance;
              slab = middle.x;
            }
          }
        const float edge = next - nearest;
        return Between(0.02f, 0.1f, edge) * (0.62f + 0.2f * slab + 0.45f * (Noise(x * 4, y * 4) - 0.5f));
      });
      break;
    }
    case Tiles:
      set([](float x, float y) {
        const float row = std::floor(y);
        // Every other row is shifted by half a tile. The remainder gives a tile that is cut by the
        // edge the same number on both sides, and with it the same brightness.
        const float across = std::fmod(x + 0.5f * static_cast<float>(static_cast<int>(row) % 2), StructureSize);
        const float u = across - std::floor(across), v = y - row;
        const float edge = std::min({u, 1 - u, v, 1 - v}), tile = Noise(std::floor(across) * 1.7f, row * 2.3f);
        return Between(0.005f, 0.03f, edge) * (0.45f + 0.5f * tile + 0.35f * (Noise(x * 6, y * 6) - 0.5f));
      });
  }
  for (int size = Size / 2; size >= 8; size /= 2) {
    std::vector<uint8_t> smaller(size * size);
    const std::vector<uint8_t>& from = structure_.back();
    for (int y = 0; y < size; ++y)
      for (int x = 0; x < size; ++x) {
        const uint8_t* four = &from[4 * y * size + 2 * x];
        smaller[y * size + x] = static_cast<uint8_t>((four[0] + four[1] + four[2 * size] + four[2 * size + 1] + 2) / 4);
      }
    structure_.push_back(std::move(smaller));
  }
}

void Terrain::PaintCovers(const std::vector<Things::Shadow>& shadows) {
  for (int row = 0; row < Cells; ++row)
    for (int column = 0; column < Cells; ++column) {
      const float x = (static_cast<float>(column) - Cells / 2) * cellSize_,
                  z = (static_cast<float>(row) - Cells / 2) * cellSize_;
      float kind = 0, shade = 0.5f;
      if (isTerrace_) {  // rings of stone
        const float away = std::hypot(x, z);
        // Negative on the rings and within 0.55 of the middle. At 1.25 it is -0.08, which makes
        // kind 0.09, the colour of a road. Well between the rings kind is 0.5, the ground, and
        // from 6.22 on it is 1, the patches.
        const float ring = std::min({away - 0.55f, std::abs(away - 1.25f) - 0.08f, std::abs(away - 3.2f) - 0.1f});
        kind = std::max(std::clamp(0.25f + 2 * ring, 0.0f, 0.5f), std::min(away - 5.22f, 1.0f));
        shade -= 0.2f * (1 - Between(0.1f, 0.5f, away));  // whoever stands there
      } else {
        const float spots = Noise(x / 8, z / 8), fine = Noise(x / 3 + 5, z / 3);
        // Half comes from the distance to the road and half from the spots: a plain road is 0,
        // ground 0.5 and a spot beside the road 1. A spot on the road makes 0.5, so ground breaks
        // through.
        kind = 0.5f * Between(0.7f, 1.7f, std::abs(x - RoadAt(z)) + 1.6f * (fine - 0.5f)) +
               0.5f * Between(0.4f, 0.7f, spots);
        shade += 0.35f * (Noise(x / 20 + 3, z / 20 + 3) - 0.5f);
      }
      // Grain can only add to kind in Draw, so half of the most it can add is taken off here. For
      // grass that is about 4, which leaves the road just above 0.
      covers_.push_back({Lerp(Road, Patches, kind) - static_cast<float>(roughness_) * Highest / 2 / 4096, shade});
    }
  const float depth = look_.cracks.r > 1 ? 0.2f : 0.65f;  // less where the ground itself gives light
  for (auto& [place, radius] : shadows) {
    const Vec3 end = place - AlongSun * (1.2f * radius);  // they are longer than wide
    const auto cell = [this](float at) {
      return std::clamp(static_cast<int>(std::lround(at / cellSize_)) + Cells / 2, 0, Cells - 1);
    };
    const float reach = 1.5f * radius;
    for (int row = cell(std::min(place.z, end.z) - reach); row <= cell(std::max(place.z, end.z) + reach); ++row)
      for (int column = cell(std::min(place.x, end.x) - reach); column <= cell(std::max(place.x, end.x) + reach);
           ++column) {
        const Vec3 here{static_cast<float>(column - Cells / 2) * cellSize_, 0,
                        static_cast<float>(row - Cells / 2) * cellSize_};
        // How far along the line from the thing to the end of its shadow the nearest point lies.
        // The shadow is full within 0.3 radii of that line and gone at 1.5. Shadows multiply, so
        // where they overlap it gets darker but not negative.
        const float part = std::clamp(Dot(place - here, AlongSun) / (1.2f * radius), 0.0f, 1.0f);
        const float away = Distance(here, Lerp(place, end, part));
        covers_[row * Cells + column].shade *= 1 - depth * (1 - Between(0.3f * radius, reach, away));
      }
  }
  // From here on in units of the table times 4096, for the whole numbers in Draw: a shade of 0.5
  // becomes 85 * 4096.
  for (Cover& cover : covers_) cover = {cover.kind * 4096, std::clamp(cover.shade, 0.0f, 1.0f) * 2 * Highest * 4096};
}

void Terrain::MixColors(Color light, Color haze) {
  const auto round = [](float part) { return std::round(part * 64) / 64; };  // some lights move with the camera
  light = {round(light.r), round(light.g), round(light.b)};
  if (light_ == light && haze_ == haze) return;
  light_ = light;
  haze_ = haze;
  colors_.resize(Hazes * Covers * Tones);
  for (int cover = 0; cover < Covers; ++cover)
    for (int tone = 0; tone < Tones; ++tone) {
      const float kind = (static_cast<float>(cover) - Road) / (Patches - Road),
                  high = static_cast<float>(tone) / (Tones - 1);
      const float onGround = Between(0.22f, 0.36f, kind), onPatches = Between(0.68f, 0.82f, kind);
      const Color base = Lerp(Lerp(look_.road, look_.ground, onGround), look_.patches, onPatches);
      const Color cracks = Lerp(look_.road * Color{0.6f, 0.6f, 0.6f}, look_.cracks, onGround);
      const float bright = 0.35f + 1.2f * high;
      // Low tones take the colour of the cracks. At a shade of 85, grain 0 gives tone 42, or 0.33,
      // which is crack, and grain 25 gives 55, or 0.43, which is ground. Shadows lower the tone
      // and so bring out the cracks' colour too.
      const Color color =
          Lerp(cracks, {base.r * bright, base.g * bright, base.b * bright}, Between(0.33f, 0.43f, high)) * light;
      for (int step = 0; step < Hazes; ++step)
        colors_[(step * Covers + cover) * Tones + tone] =
            Color32::From(Lerp(color, haze, static_cast<float>(step) / (Hazes - 1)));
    }
}

Terrain::Cover Terrain::CoverAt(float x, float z) const {
  const auto place = [this](float at) {
    // Stays below 255 so that the next column and row exist for mixing; outside the map its edge
    // goes on.
    return std::clamp(at / cellSize_ + Cells / 2, 0.0f, static_cast<float>(Cells) - 1.001f);
  };
  const float across = place(x), along = place(z);
  const int column = static_cast<int>(across), row = static_cast<int>(along);
  const float u = across - static_cast<float>(column), v = along - static_cast<float>(row);
  const Cover* low = &covers_[row * Cells + column];
  const Cover* high = low + Cells;
  const auto mix = [u, v](float a, float b, float c, float d) {
    return (a * (1 - u) + b * u) * (1 - v) + (c * (1 - u) + d * u) * v;
  };
  return {mix(low[0].kind, low[1].kind, high[0].kind, high[1].kind),
          mix(low[0].shade, low[1].shade, high[0].shade, high[1].shade)};
}

// Cameras stand upright: all that is seen in a row is equally far ahead.
void Terrain::Draw(Canvas& canvas, const Eye& eye, const Air& air) {
  MixColors(air.On(Up), air.fog.color);
  const float focus = eye.Focus(), height = std::max(eye.place.y, 0.1f);
  const Vec3 right = eye.turn * Right, up = eye.turn * Up, ahead = eye.turn * Forward;
  const Rect area = canvas.Area();
  const int left = static_cast<int>(std::max(eye.view.x, 0.0f)), low = static_cast<int>(std::max(eye.view.y, 0.0f)),
            end = static_cast<int>(std::min(eye.view.XMax(), area.width)),
            top = static_cast<int>(std::min(eye.view.YMax(), area.height));
  for (int y = low; y < top; ++y) {
    // Its part along ahead is 1, so a multiple of it is also the distance ahead. From 2 metres up,
    // a middle.y of -0.1 meets the ground at 20.
    const Vec3 middle = ahead + up * ((static_cast<float>(y) + 0.5f - eye.view.y - eye.view.height / 2) / focus);
    if (middle.y >= 0) break;
    const float distance = std::min(height / -middle.y, 1e4f);
    const float behind = distance * 1.002f + 0.01f;  // so that what lies on the ground doesn't flicker
    // The same formula for depth as in SolidPainter, so that things and ground can be compared.
    std::fill(canvas.DepthRow(y) + left, canvas.DepthRow(y) + end,
              -eye.projection.m[2][2] + eye.projection.m[2][3] / behind);
    const float haze = air.Thickness(distance);
    Color32* pixels = canvas.Row(y);
    if (haze >= 1) {
      std::fill(pixels + left, pixels + end, Color32::From(air.fog.color));
      continue;
    }
    const Color32* colors = &colors_[static_cast<int>(haze * (Hazes - 1) + 0.5f) * Covers * Tones];

    const Vec3 step = right * (distance / focus);
    const Vec3 first =
        eye.place + middle * distance + step * (static_cast<float>(left) + 0.5f - eye.view.x - eye.view.width / 2);
    // Rows lie farther apart on the ground than pixels in a row.
    const float grain = distance / focus * std::max(1.0f, 0.8f * distance / height) * Size / StructureSize;
    // At 20 metres, with a focus of 800 and from 2 metres up, a pixel spans 0.025 * 8 * 128 = 25.6
    // grains. The logarithm, 4.7, rounds to level 5, which is 32 wide.
    const int level = std::clamp(static_cast<int>(std::log2(std::max(grain, 1.0f)) + 0.5f), 0,
                                 static_cast<int>(structure_.size()) - 1);
    const uint8_t* structure = structure_[level].data();
    const int bits = 10 - level, shift = 32 - bits;
    const auto turns = [](float metres) {  // 2^32 for once around the structure
      // Through int64_t negative places wrap around: -1 metre becomes 7/8 of a turn. When u and v
      // overflow in the loop, the structure simply begins again.
      return static_cast<uint32_t>(static_cast<int64_t>(static_cast<double>(metres) / StructureSize * 4294967296.0));
    };
    uint32_t u = turns(first.x), v = turns(first.z);
    const uint32_t stepU = turns(step.x), stepV = turns(step.z);
    Cover cover = CoverAt(first.x, first.z);
    for (int x = left; x < end; x += Span) {
      const Vec3 then = first + step * static_cast<float>(x + Span - left);
      const Cover next = CoverAt(then.x, then.z);
      auto kind = static_cast<int>(cover.kind), shade = static_cast<int>(cover.shade);
      const auto kindStep = static_cast<int>((next.kind - cover.kind) / Span),
                 shadeStep = static_cast<int>((next.shade - cover.shade) / Span);
      for (int i = x; i < std::min(x + Span, end); ++i) {
        // The upper bits are row and column: 3 metres are 3/8 of a turn, column 384 of 1024.
        const int high = structure[(v >> shift << bits) + (u >> shift)];
        // High grains push the index on towards the next cover, which makes a ragged border
        // instead of a soft one.
        pixels[i] = colors[((kind + high * roughness_) >> 12) * Tones + (((shade >> 12) + high) >> 1)];
        u += stepU;
        v += stepV;
        kind += kindStep;
        shade += shadeStep;
      }
      cover = next;
    }
  }
}
