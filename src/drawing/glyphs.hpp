#pragma once
#include <string_view>

class Texture;

// The small coloured pictures of a font.
namespace Glyphs {
bool Draw(std::string_view letter, Texture& into);  // false: it has none
}
