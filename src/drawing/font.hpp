#pragma once
#include <filesystem>
#include <memory>
#include <string_view>
#include <vector>

#include "drawing/canvas.hpp"

// The letters of the system's font, each as wide as it is.
class Font {
 public:
  Font();
  ~Font();

  bool HasLetters() const;                               // false when the system has no font at all
  static std::vector<std::filesystem::path>& Folders();  // where fonts lie

  // One line with its rich-text tags; the place is the left end of the base line. `color` lasts for the following line.
  float Width(std::string_view line, float height);  // pixels, as Write takes them
  void Write(Canvas& canvas, std::string_view line, Vec2 place, float height, Color& color, Color normal, Rect clip);

  void Shade(Canvas& canvas, std::string_view line, Vec2 place, float height, float alpha, Rect clip);  // in black

 private:
  struct Letters;
  template <class OnTag>
  void Put(Canvas& canvas, std::string_view line, Vec2 place, float height, Color& color, Rect clip, OnTag onTag);

  std::unique_ptr<Letters> letters_;
};
