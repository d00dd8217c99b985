#include "drawing/font.hpp"

#include <algorithm>
#include <cmath>
#include <ft2build.h>
#include <map>
#include FT_FREETYPE_H

#include "base/log.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/text_mesh.hpp"

namespace {
constexpr const char* Files[] = {"/usr/share/fonts/truetype/vlgothic/VL-Gothic-Regular.ttf",
                                 "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf"};

struct Letter {
  int left, top, width, height;
  std::vector<uint8_t> coverage;
};

// "#rrggbb" with or without alpha, or a name.
std::optional<Color> ToColor(std::string_view text) {
  // Some are lighter than their name says: they have to be read on a dark ground.
  static const std::map<std::string_view, Color> names{{"red", {1, 0.2f, 0.2f}},
                                                       {"yellow", {1, 0.92f, 0.2f}},
                                                       {"white", {}},
                                                       {"blue", {0.4f, 0.6f, 1}},
                                                       {"green", {0.3f, 1, 0.3f}},
                                                       {"orange", {1, 0.65f, 0}},
                                                       {"black", {0, 0, 0}},
                                                       {"grey", {0.5f, 0.5f, 0.5f}},
                                                       {"aqua", {0, 1, 1}},
                                                       {"lightblue", {0.68f, 0.85f, 1}},
                                                       {"fuchsia", {1, 0.3f, 1}}};
  if (text.size() > 1 && text.starts_with('"') && text.ends_with('"')) text = text.substr(1, text.size() - 2);
  if (auto found = names.find(text); found != names.end()) return found->second;
  if (!text.starts_with('#') || text.size() < 7) return {};
  unsigned value = static_cast<unsigned>(std::strtoul(std::string(text.substr(1, 6)).c_str(), nullptr, 16));
  return Color32{uint8_t(value >> 16), uint8_t(value >> 8), uint8_t(value), 255}.ToColor();
}
}  // namespace

struct Font::Letters {
  FT_Library library = nullptr;
  std::vector<FT_Face> faces;
  std::map<std::pair<char32_t, int>, Letter> known;

  const Letter& Get(char32_t code, int size) {
    auto [entry, isNew] = known.try_emplace({code, size});
    Letter& letter = entry->second;
    if (!isNew) return letter;
    letter = {};
    for (FT_Face face : faces) {
      FT_UInt index = FT_Get_Char_Index(face, code);
      if (!index) continue;
      FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size));
      if (FT_Load_Glyph(face, index, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT)) continue;
      const FT_Bitmap& bitmap = face->glyph->bitmap;
      letter = {face->glyph->bitmap_left, face->glyph->bitmap_top, int(bitmap.width), int(bitmap.rows), {}};
      for (unsigned row = 0; row < bitmap.rows; ++row) {
        const uint8_t* bytes = bitmap.buffer + std::ptrdiff_t(row) * bitmap.pitch;
        letter.coverage.insert(letter.coverage.end(), bytes, bytes + bitmap.width);
      }
      break;
    }
    return letter;
  }
};

Font::Font() : letters_(std::make_unique<Letters>()) {
  FT_Init_FreeType(&letters_->library);
  for (const char* file : Files) {
    FT_Face face;
    if (!FT_New_Face(letters_->library, file, 0, &face)) letters_->faces.push_back(face);
  }
  if (letters_->faces.empty()) LogError("there is no font to draw texts with");
}
Font::~Font() { FT_Done_FreeType(letters_->library); }

void Font::Write(Canvas& canvas, std::string_view line, Vec2 place, float height, Color& color, Color normal,
                 Rect clip) {
  int size = static_cast<int>(std::lround(height));
  if (size < 4 || size > 400) return;
  while (!line.empty()) {
    if (line[0] == '<')
      if (auto end = line.find('>'); end != line.npos) {
        std::string_view tag = line.substr(1, end - 1);
        if (tag.starts_with("color=")) {
          Color chosen = ToColor(tag.substr(6)).value_or(normal);
          color = {chosen.r, chosen.g, chosen.b, normal.a};
        }
        if (tag == "/color") color = normal;
        if (IsTextTag(tag)) {
          line.remove_prefix(end + 1);
          continue;
        }
      }
    std::size_t length = 1;
    while (length < line.size() && (line[length] & 0xC0) == 0x80) ++length;
    std::u16string units = ToUtf16(line.substr(0, length));
    line.remove_prefix(length);
    char32_t code = units.size() == 2 ? 0x10000 + ((units[0] & 0x3FF) << 10) + (units[1] & 0x3FF) : units[0];
    const Letter& letter = letters_->Get(code, size);
    canvas.Stamp(static_cast<int>(std::lround(place.x)) + letter.left,
                 static_cast<int>(std::lround(place.y)) + letter.top, letter.width, letter.height,
                 letter.coverage.data(), color, clip);
    for (char16_t unit : units) place.x += AdvanceWidth(unit) * height;
  }
}
