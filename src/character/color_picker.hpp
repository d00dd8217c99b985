#pragma once
#include "definitions/character.hpp"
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

// The red, green and blue at a place of the field, 0 to 255, as servers compute them.
ColorIndexer ConvertPickerToColor(ColorIndexer place, eConvertColorType type);

// Kinds of colours as the client shows them. What has no field is white.
enum eHsvKind {
  eBody,
  eSkin,
  eHair,
  eSubSkin,
  eSub3,
  eSkinZodedi,
  eEye,
  eEye2,
  eBodyDark,
  eBodyMid,
  eBodyLight,
  eSkinDark,
  eSkinMid,
  eSkinLight,
  eSkinZodediDark,
  eSkinZodediMid,
  eSkinZodediLight,
  eSub2Dark,
  eSub2Mid,
  eSub2Light,
  eHairColor2Dark,
  eHairColor2Mid,
  eHairColor2Light,
  eBasewear,
  eBasewear2,
  eInnerwear,
  eOuterwear,
  eOuterwear2,
  eSubSkin2,
  eMax
};

// The colour at a place of the fields in the colour table, a file of the app. Without it they are those above.
Color CalcRGB(ColorIndexer place, eHsvKind kind);
void ResetColorTable();  // there is another file
}  // namespace ColorPicker
