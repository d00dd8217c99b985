#pragma once
#include <string>
#include <string_view>

#include "engine/scene_object.hpp"

// A text on the screen. It may hold rich-text tags such as <color=#ff0000>.
class TextMesh : public Component {
 public:
  std::string text;
  Color color;
  float lineSpacing = 1;
  int fontSize = 0;
  float characterSize = 1;  // factor for the size on the screen
  bool isCheer = false;     // golden, whatever its colour

  std::string PlainText() const;  // without the tags
  float Width() const;            // of the widest line, in units of the font's height
  void CopyFrom(const Component& other) override;
};

// Advance width of a UTF-16 unit in units of the font's height.
float AdvanceWidth(char16_t unit);

// Whether what stands between < and > is a tag rather than text.
bool IsTextTag(std::string_view tag);
