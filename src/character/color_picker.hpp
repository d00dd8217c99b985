#pragma once
#include "definitions/color_indexer.hpp"
#include "engine/math.hpp"

// Players choose colours on a field: X runs over the hues up to 60000, Y from dark over bright to dark up to 50000. Z
// is the saturation, up to 10000. There is a field for each kind of colour.
namespace ColorPicker {
using Parameter::Player::ColorIndexer;

enum eConvertColorType {
  ConvertColor_Eye,
  ConvertColor_Hair,
  ConvertColor_Default,
  ConvertColor_Skin,
  ConvertColor_SkinZodedi
};

// The red, green and blue at a place of the field, 0 to 255.
ColorIndexer ConvertPickerToColor(ColorIndexer place, eConvertColorType type);
Color MagCalcRGB(int x, int y, int saturation);
}  // namespace ColorPicker
