/*
 * Draws a single emoji into a texture, shrinking or enlarging the font's fixed-size colour picture
 * to fit. The font is opened once, on the first call, and kept. Draw returns false and leaves the
 * texture untouched when the font, the letter or its colour picture can't be had.
 */
#include "drawing/glyphs.hpp"

#include <algorithm>
#include <cmath>
#include <ft2build.h>
#include FT_FREETYPE_H

#include "base/text.hpp"
#include "engine/texture.hpp"

namespace {
constexpr const char* File = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";

// Its pictures are in one size and have their colours multiplied by alpha.
struct PictureFont {
  FT_Library library = nullptr;
  FT_Face face = nullptr;
  PictureFont() {
    FT_Init_FreeType(&library);
    if (!FT_New_Face(library, File, 0, &face) && face->num_fixed_sizes > 0) FT_Select_Size(face, 0);
  }
  ~PictureFont() { FT_Done_FreeType(library); }

  bool Draw(std::string_view letter, Texture& into) const {
    const std::u16string units = ToUtf16(letter);
    if (!face || units.empty()) return false;
    const char32_t code = units.size() > 1 ? 0x10000 + ((units[0] & 0x3FF) << 10) + (units[1] & 0x3FF) : units[0];
    if (FT_Load_Char(face, code, FT_LOAD_COLOR | FT_LOAD_RENDER)) return false;
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    // The loop below reads four bytes per pixel, which holds for this format alone.
    if (bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) return false;
    const int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    // Font pixels per texture pixel, chosen so that the longer side fills the texture's width.
    const float step = static_cast<float>(std::max(width, height)) / static_cast<float>(into.width);
    for (int i = 0; i < into.width * into.height; ++i) {  // the mean of what lies below the pixel
      // Row 0 is the lowest in the texture but the highest in the bitmap.
      const int x = i % into.width, y = into.height - 1 - i / into.width;
      // Centres a narrow picture: 64 by 128 into a width of 64 gives step 2 and left -32, so the
      // outer 16 columns on either side stay empty.
      const float left = (static_cast<float>(width) - step * static_cast<float>(into.width)) / 2;
      unsigned sum[4]{}, count = 0;
      auto at = [](float place) { return static_cast<int>(std::floor(place)); };
      // At least one row and column is read, even when enlarging makes the step less than 1.
      for (int row = at(static_cast<float>(y) * step);
           row < std::max(at(static_cast<float>(y + 1) * step), at(static_cast<float>(y) * step) + 1); ++row)
        for (int column = at(left + static_cast<float>(x) * step);
             column <
             std::max(at(left + static_cast<float>(x + 1) * step), at(left + static_cast<float>(x) * step) + 1);
             ++column) {
          // Places outside the picture count as transparent, which softens its edges.
          ++count;
          if (row >= height || column < 0 || column >= width) continue;
          const uint8_t* pixel = bitmap.buffer + std::ptrdiff_t(row) * bitmap.pitch + 4 * column;
          for (int part = 0; part < 4; ++part) sum[part] += pixel[part];
        }
      // Nothing visible lies here, and the division by alpha below would fail.
      if (sum[3] == 0) continue;
      // Undoes the multiplication by alpha: sums of 300 for a colour and 600 for alpha give 127.
      auto color = [&](int part) { return static_cast<uint8_t>(std::min(sum[part] * 255 / sum[3], 255u)); };
      into.pixels[static_cast<std::size_t>(i)] = {color(2), color(1), color(0), static_cast<uint8_t>(sum[3] / count)};
    }
    return true;
  }
};
}  // namespace

bool Glyphs::Draw(std::string_view letter, Texture& into) {
  static const PictureFont font;
  return font.Draw(letter, into);
}
