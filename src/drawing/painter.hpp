#pragma once
#include <string>

#include "drawing/canvas.hpp"
#include "drawing/font.hpp"

// Draws what the cameras see, and what the device shows above it. What has no picture yet is a box in its colour.
class Painter {
 public:
  std::string composition;  // what an input method has not finished, behind the text of the keyboard

  void Draw(Canvas& canvas);
  static Rect KeyboardArea();  // pixels

 private:
  void DrawDevice(Canvas& canvas);
  void DrawBox(Canvas& canvas, Rect area, const std::string& text, const std::string& hint);

  Font font_;
};

// The screen as a PNG file, for tests and for whoever has no display.
bool SavePicture(const std::string& file);
