#pragma once
#include <string_view>

class Texture;

// Plain signs over the world, which take the colour of their sprite and turn with it.
namespace Shapes {
bool Has(std::string_view shape);
void Draw(std::string_view shape, Texture& into);
}  // namespace Shapes
