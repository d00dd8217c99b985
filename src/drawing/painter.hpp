#pragma once
#include <string>

#include "drawing/canvas.hpp"
#include "drawing/font.hpp"

// Draws what the cameras see. What has no picture yet is a box in its colour.
class Painter {
 public:
  void Draw(Canvas& canvas);

 private:
  void DrawDevice(Canvas& canvas);

  Font font_;
};

// The screen as a PNG file, for tests and for whoever has no display.
bool SavePicture(const std::string& file);
