#pragma once
#include <cstdint>
#include <vector>

#include "battle/placeholders/landscape.hpp"
#include "drawing/solid.hpp"
#include "drawing/things.hpp"

// The flat ground of a landscape. Each pixel is painted once: its colour comes from a table, by what covers the ground
// there (a road, grass, water …) and by its structure, which repeats itself.
class Terrain {
 public:
  Terrain(const Landscape::Look& look, const std::vector<Things::Shadow>& shadows);
  void Draw(Canvas& canvas, const Eye& eye, const Air& air);

 private:
  static constexpr int Covers = 32, Tones = 128, Hazes = 48;
  static constexpr int Size = 1024;  // of the structure, in pixels
  static constexpr int Cells = 256;  // of the map that tells what covers the ground

  struct Cover {
    float kind = 0, shade = 0;  // in the units of the table, times 4096
  };

  void PaintStructure(Landscape::Soil soil);
  void PaintCovers(const std::vector<Things::Shadow>& shadows);
  void MixColors(Color light, Color haze);
  Cover CoverAt(float x, float z) const;

  const Landscape::Look& look_;
  const bool isTerrace_;
  const float cellSize_;                         // of the map
  const int roughness_;                          // how far high grains reach into the next cover, in the same units
  std::vector<std::vector<uint8_t>> structure_;  // and the same ever smaller, for what is farther away
  std::vector<Cover> covers_;
  std::vector<Color32> colors_;  // by haze, cover and tone
  Color light_{-1, 0, 0}, haze_;
};
