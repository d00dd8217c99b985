#pragma once
#include <string>

#include "drawing/canvas.hpp"
#include "drawing/font.hpp"
#include "drawing/review.hpp"

// Draws what the cameras see, and what the device shows above it. What has no picture yet is a box in its colour.
class Painter {
 public:
  std::string composition;  // what an input method has not finished, at the cursor of the keyboard
  int behindCursor = 0;     // letters

  void Draw(Canvas& canvas, Review* review = nullptr);  // which is told what there is to read
  static Rect KeyboardArea();                           // pixels

 private:
  void DrawDevice(Canvas& canvas);
  void DrawBox(Canvas& canvas, Rect area, const std::string& text, const std::string& hint);

  Font font_;
};

// The screen as a PNG file, for tests and for whoever has no display. What can't be read on it goes to the log.
bool SavePicture(const std::string& file);
