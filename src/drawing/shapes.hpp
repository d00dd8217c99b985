#pragma once
#include <string_view>

class Texture;

// Square pictures that a formula draws.
namespace Shapes {
bool IsSign(std::string_view shape);  // lies over the world, takes the colour of its sprite and turns with it
bool Draw(std::string_view shape, Texture& into);  // false: it is none

// A cut gem in the colours of the name, with as many facets as it says.
void DrawEmblem(std::string_view name, Texture& into);
}  // namespace Shapes
