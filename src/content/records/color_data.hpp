#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// The colours behind the colour picker as a file of the app. Without it the picker has its own.

struct ColorData {
  float a = 0, b = 0, g = 0, r = 0;
  FIELDS(ColorData, NoBase, a, b, g, r)
};

struct ColorDataRoot {
  std::vector<ColorData> BodyColor;  // 6 rows of 7 colours, as all tables here
  std::vector<ColorData> SkinColor, HairColor, Sub2Color, Sub3Color, SkinZodediColor, EyeColor;
  std::vector<ColorData> SkinColorDark, SkinColorMid, SkinColorLight, BodyColorDark, BodyColorMid, BodyColorLight;
  std::vector<ColorData> SkinZodediColorDark, SkinZodediColorMid, SkinZodediColorLight;
  std::vector<ColorData> Sub2ColorDark, Sub2ColorMid, Sub2ColorLight, HairColor2Dark, HairColor2Mid, HairColor2Light;
  FIELDS(ColorDataRoot, NoBase, BodyColor, SkinColor, HairColor, Sub2Color, Sub3Color, SkinZodediColor, EyeColor,
         SkinColorDark, SkinColorMid, SkinColorLight, BodyColorDark, BodyColorMid, BodyColorLight, SkinZodediColorDark,
         SkinZodediColorMid, SkinZodediColorLight, Sub2ColorDark, Sub2ColorMid, Sub2ColorLight, HairColor2Dark,
         HairColor2Mid, HairColor2Light)
};
