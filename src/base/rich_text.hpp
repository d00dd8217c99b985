/*
 * Puts a text between tags by filling a fixed pattern. The Color() overloads for a number and for
 * a ColorID end in the one that takes the colour as text. Results can go into further calls, so
 * Bold(Color(text, red)) nests the tags.
 */
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "base/format.hpp"

// Wraps texts in the markup that text meshes understand:
//   RichText::Color("Sold out", RichText::red)
class RichText {
 public:
  // Each value is a place in colorName in Color(): a new colour goes into both lists at the same
  // place.
  enum ColorID {
    aqua,
    black,
    blue,
    brown,
    cyan,
    darkblue,
    fuchsia,
    green,
    grey,
    lightblue,
    lime,
    magenta,
    maroon,
    navy,
    olive,
    orange,
    purple,
    red,
    silver,
    teal,
    white,
    yellow,
  };

  static std::string Bold(std::string_view text) { return Format("<b>{0}</b>", text); }
  static std::string Italic(std::string_view text) { return Format("<i>{0}</i>", text); }
  static std::string Color(std::string_view text, std::string_view color) {
    return Format("<color=\"{0}\">{1}</color>", color, text);
  }
  // A ColorID fits the overload below exactly, so it is not converted to int and written as a
  // number.
  static std::string Color(std::string_view text, int color) { return Color(text, "#" + FormatValue(color, "x")); }
  static std::string Color(std::string_view text, ColorID id) {
    constexpr std::array<std::string_view, 22> colorName{
        "aqua",    "black",  "blue", "brown", "cyan",   "darkblue", "fuchsia", "green",  "grey", "lightblue", "lime",
        "magenta", "maroon", "navy", "olive", "orange", "purple",   "red",     "silver", "teal", "white",     "yellow"};
    return Color(text, colorName.at(id));
  }
  static std::string Size(std::string_view text, int size) { return Format("<size=\"{0}\">{1}</size>", size, text); }
  static std::string Quad(int material, int size, double x, double y, double width, double height) {
    return Format("<quad material=\"{0}\" size=\"{1}\" x=\"{2}\" y=\"{3}\" width=\"{4}\" height=\"{5}\"/>", material,
                  size, x, y, width, height);
  }
};
