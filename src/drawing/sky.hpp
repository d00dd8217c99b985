#pragma once
#include <vector>

#include "battle/placeholders/landscape.hpp"
#include "drawing/solid.hpp"

// Clouds, the sun and mountains in the fog, all around the viewer.
class Sky {
 public:
  Sky(const Landscape::Look& look, unsigned seed) : look_(look), seed_(seed) {}
  void Draw(Canvas& canvas, const Eye& eye);  // above the horizon

 private:
  void Paint(int width);

  const Landscape::Look& look_;
  unsigned seed_;
  int width_ = 0, height_ = 0;
  std::vector<Color32> pixels_;  // from the horizon up, once around
  std::vector<int> columns_;     // for each column of the screen, that of pixels_
};
