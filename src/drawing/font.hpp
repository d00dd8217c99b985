#pragma once
#include <memory>
#include <string_view>

#include "drawing/canvas.hpp"

// The letters of the system's font with half- and full-width letters, whose widths are those of AdvanceWidth.
class Font {
 public:
  Font();
  ~Font();

  // One line with its rich-text tags; the place is the left end of the base line. `color` lasts for the following line.
  void Write(Canvas& canvas, std::string_view line, Vec2 place, float height, Color& color, Color normal, Rect clip);

 private:
  struct Letters;
  std::unique_ptr<Letters> letters_;
};
