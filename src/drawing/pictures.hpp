#pragma once
#include <string_view>

#include "engine/texture.hpp"

// Coloured pictures for what nobody has drawn, chosen by the words in a name: "UIGotoShopButton" is a shopping cart.
namespace Pictures {
bool Has(std::string_view name);  // whether a word in it has a picture

bool AreSame(std::string_view one, std::string_view other);
bool IsFrame(std::string_view name);  // it belongs to something else and shows nothing by itself
bool IsPerson(std::string_view name);
bool IsShape(std::string_view name);  // plain, in the colour of its sprite

// In a square of that many pixels. Without a fitting word: an emblem in the name's own colours.
const Texture& Get(std::string_view name, int size);
}  // namespace Pictures
