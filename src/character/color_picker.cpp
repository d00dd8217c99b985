/*
 * Turns a place on a colour field into a colour: Mix blends the four cells around it, then
 * Saturate pulls the result towards grey. ConvertPickerToColor works from the built-in fields and
 * gives whole numbers up to 255. CalcRGB prefers the colour table from the resources, falls back
 * on the built-in fields without it, and gives fractions. The table is read once and kept in
 * colorTable, shared by later calls, until ResetColorTable drops it.
 */
#include "character/color_picker.hpp"

#include <algorithm>
#include <vector>

#include "content/records/color_data.hpp"
#include "content/serializer.hpp"
#include "engine/scenes.hpp"

using Parameter::Player::ColorIndexer;

namespace {
// Neighbouring cells are 10000 apart, so column 6 lies at X 60000 and row 5 at Y 50000. The same
// 10000 stands for full saturation on Z.
constexpr int Columns = 7, Rows = 6;
constexpr float Block = 10000;

// What lies between is mixed. The hue of the last column is that of the first.
constexpr uint32_t fields[][Columns * Rows]{
    {
        // Eye
        0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0xF2F8FF, 0xF2F8FF, 0xF2F8FF, 0xF2F8FF,
        0xF2F8FF, 0xF2F8FF, 0xF2F8FF, 0xB27979, 0xB2A879, 0x7AB279, 0x79B2B2, 0x7778AF, 0xB279B2, 0xB27979, 0xFF0000,
        0xFFD000, 0x04FF00, 0x00FFFF, 0x0004FF, 0xFA00FF, 0xFF0000, 0x7F0000, 0x7F6800, 0x027F00, 0x007F7F, 0x00027F,
        0x7F007F, 0x7F0000, 0x190000, 0x191400, 0x001900, 0x001919, 0x000019, 0x190019, 0x190000,
    },
    {
        // Hair
        0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0xF2F8FF, 0xF2F8FF, 0xF2F8FF, 0xF2F8FF,
        0xF2F8FF, 0xF2F8FF, 0xF2F8FF, 0xB27979, 0xB2A879, 0x7AB279, 0x79B2B2, 0x7778AF, 0xB279B2, 0xB27979, 0xB21313,
        0xCCB13D, 0x3FCC3D, 0x13B2B2, 0x1316B2, 0xAF13B2, 0xB21313, 0x7F0E0E, 0x7F6F26, 0x277F26, 0x0E7F7F, 0x0E0F7F,
        0x7F0E7F, 0x7F0E0E, 0x190202, 0x191607, 0x071907, 0x021919, 0x020319, 0x190219, 0x190A0A,
    },
    {
        // Default
        0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0x191919, 0xF2F8FF, 0xF2F8FF, 0xF2F8FF, 0xF2F8FF,
        0xF2F8FF, 0xF2F8FF, 0xF2F8FF, 0xFFADAD, 0xFFF0AD, 0xAEFFAD, 0xADFFFF, 0xADAEFF, 0xFFADFF, 0xFFADAD, 0xFF0000,
        0xFFD000, 0x04FF00, 0x00FFFF, 0x0004FF, 0xFA00FF, 0xFF0000, 0x7F0000, 0x7F6800, 0x027F00, 0x007F7F, 0x00027F,
        0x7F007F, 0x7F0000, 0x190000, 0x191400, 0x001900, 0x001919, 0x000019, 0x190019, 0x190000,
    },
    {
        // Skin
        0x3F3622, 0x3D3523, 0x3D3626, 0x3A3427, 0x383328, 0x353128, 0x33302B, 0xB2977C, 0xAD957E, 0xA8947F, 0xA39280,
        0x9E8F80, 0x998C80, 0x8E8780, 0xFFE9D3, 0xF7E4D2, 0xEFDECE, 0xE8DACC, 0xE2D6C9, 0xDBD1C7, 0xCCC5BF, 0xFFE2D3,
        0xF7DED2, 0xEFD9CE, 0xE8D5CC, 0xE2D2C9, 0xDBCEC7, 0xCCC3BF, 0xB28E7C, 0xAD8E7E, 0xA88D7F, 0xA38C80, 0x9E8A80,
        0x998880, 0x8E8580, 0x3F3222, 0x3D3123, 0x3D3226, 0x3A3127, 0x383028, 0x352F28, 0x332F2B,
    },
    {
        // SkinZodedi
        0x31314C, 0x35354F, 0x38384F, 0x3D3D51, 0x3F3F51, 0x444454, 0x4C4C56, 0x5F6A7F, 0x656E82, 0x6A7282, 0x707784,
        0x767C87, 0x7D8189, 0x898A8C, 0xD6D7D8, 0xD9DADB, 0xD9DADB, 0xDBDCDD, 0xDEDFE0, 0xE0E1E2, 0xE3E4E5, 0xD8BCB8,
        0xD8C0BC, 0xD8C2BE, 0xD8C5C3, 0xD8C9C7, 0xD8CDCB, 0xD8D3D2, 0xAD7E7B, 0xAD8482, 0xAD8987, 0xAD908E, 0xAD9695,
        0xAD9D9C, 0xADA8A8, 0x562D2B, 0x56312F, 0x563634, 0x563A39, 0x563F3E, 0x564342, 0x564C4C,
    },
};

constexpr float Full = 255;

Color BuiltIn(ColorPicker::eConvertColorType type, std::size_t cell) {
  // The type is the index, so the fields must keep the order of eConvertColorType. Cells run row
  // by row: cell 22 of the eye field is row 3, column 1, 0xFFD000, which gives 255, 208, 0.
  const uint32_t color = fields[type][cell];
  return {static_cast<float>(color >> 16), static_cast<float>(color >> 8 & 0xFF), static_cast<float>(color & 0xFF)};
}

template <class Cell>
Color Mix(ColorIndexer place, Cell cell) {
  // Places outside the field count as its edge. X 25000 and Y 30000 give column 2, half way to
  // column 3, and exactly row 3: an even mix of cells 23 and 24, which in the eye field makes 2,
  // 255, 127.5.
  const float x = std::clamp(static_cast<float>(place.X) / Block, 0.0f, Columns - 1.0f);
  const float y = std::clamp(static_cast<float>(place.Y) / Block, 0.0f, Rows - 1.0f);
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  const float right = x - static_cast<float>(column), down = y - static_cast<float>(row);
  // On the last column or row the neighbour would lie outside the field. It is replaced by the
  // edge cell, and its weight there is zero anyway.
  const auto at = [&](int i, int j) {
    return cell(static_cast<std::size_t>(std::min(j, Rows - 1) * Columns + std::min(i, Columns - 1)));
  };
  return Lerp(Lerp(at(column, row), at(column + 1, row), right),
              Lerp(at(column, row + 1), at(column + 1, row + 1), right), down);
}

// Grey is the plain mean of the three channels, and alpha is kept. At 0.5, a red of 255, 0, 0 with
// its grey of 85 becomes 170, 42.5, 42.5.
Color Saturate(Color color, float saturation) {
  const float grey = (color.r + color.g + color.b) / 3;
  return Lerp(color, {grey, grey, grey, color.a}, 1 - saturation);
}

// A field of the colour table, and what stands in for it.
constexpr struct {
  // Null where a kind has no field, as in the empty entry for eEye2. The entries are looked up by
  // eHsvKind and must keep its order; kinds past the end of the list are treated like the empty
  // one.
  std::vector<ColorData> ColorDataRoot::*field;
  ColorPicker::eConvertColorType builtIn;
} Kinds[]{{&ColorDataRoot::BodyColor, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::SkinColor, ColorPicker::ConvertColor_Skin},
          {&ColorDataRoot::HairColor, ColorPicker::ConvertColor_Hair},
          {&ColorDataRoot::Sub2Color, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::Sub3Color, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::SkinZodediColor, ColorPicker::ConvertColor_SkinZodedi},
          {&ColorDataRoot::EyeColor, ColorPicker::ConvertColor_Eye},
          {},
          {&ColorDataRoot::BodyColorDark, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::BodyColorMid, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::BodyColorLight, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::SkinColorDark, ColorPicker::ConvertColor_Skin},
          {&ColorDataRoot::SkinColorMid, ColorPicker::ConvertColor_Skin},
          {&ColorDataRoot::SkinColorLight, ColorPicker::ConvertColor_Skin},
          {&ColorDataRoot::SkinZodediColorDark, ColorPicker::ConvertColor_SkinZodedi},
          {&ColorDataRoot::SkinZodediColorMid, ColorPicker::ConvertColor_SkinZodedi},
          {&ColorDataRoot::SkinZodediColorLight, ColorPicker::ConvertColor_SkinZodedi},
          {&ColorDataRoot::Sub2ColorDark, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::Sub2ColorMid, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::Sub2ColorLight, ColorPicker::ConvertColor_Default},
          {&ColorDataRoot::HairColor2Dark, ColorPicker::ConvertColor_Hair},
          {&ColorDataRoot::HairColor2Mid, ColorPicker::ConvertColor_Hair},
          {&ColorDataRoot::HairColor2Light, ColorPicker::ConvertColor_Hair}};

Ref<ColorDataRoot> colorTable;

const ColorDataRoot* ColorTable() {
  // Asked for at each call, so an empty file leads to the built-in fields even while an older
  // table is kept. A changed file goes unnoticed until ResetColorTable, because the table is read
  // just when there is none.
  const std::string_view file = Resources::Text("PROTO/COLOR_TABLE");
  if (file.empty()) return nullptr;
  if (!colorTable) colorTable = Contents::Serializer::DeserializeMemory<ColorDataRoot>(file);
  return colorTable.get();
}
}  // namespace

ColorIndexer ColorPicker::ConvertPickerToColor(ColorIndexer place, eConvertColorType type) {
  const Color color =
      Saturate(Mix(place, [=](std::size_t cell) { return BuiltIn(type, cell); }), static_cast<float>(place.Z) / Block);
  // Fractions are cut off, not rounded: 127.5 becomes 127.
  const auto channel = [](float value) { return static_cast<int>(std::clamp(value, 0.0f, Full)); };
  return {channel(color.r), channel(color.g), channel(color.b)};
}

Color ColorPicker::CalcRGB(ColorIndexer place, eHsvKind kind) {
  if (kind < 0 || kind >= std::ssize(Kinds) || !Kinds[kind].field) return {};
  const auto& [field, builtIn] = Kinds[kind];
  Color color;
  if (const ColorDataRoot* table = ColorTable()) {
    const std::vector<ColorData>& cells = table->*field;
    // A field with fewer than 42 cells would be read past its end, so it gives the default colour
    // instead.
    if (cells.size() < Columns * Rows) return {};
    color = Mix(place, [&](std::size_t cell) {
      return Color{cells[cell].r, cells[cell].g, cells[cell].b, cells[cell].a};
    });
  } else {
    color = Mix(place, [type = builtIn](std::size_t cell) { return BuiltIn(type, cell); });
    // Brings the built-in 0 to 255 down to 0 to 1, the scale in which this method answers.
    color = {color.r / Full, color.g / Full, color.b / Full};
  }
  const bool isSkin = kind == eSkin || kind == eSkinZodedi;  // is always as saturated as its field
  // The mixed alpha is a factor of the saturation, which is why it is left out of the result. An
  // alpha of 0.8 with Z 5000 gives 0.4; for skin it stays 0.8.
  const float saturation = color.a * (isSkin ? 1 : static_cast<float>(place.Z) / Block);
  color = Saturate(color, std::clamp(saturation, 0.0f, 1.0f));
  return {color.r, color.g, color.b};
}

void ColorPicker::ResetColorTable() { colorTable = nullptr; }
