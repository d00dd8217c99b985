/*
 * Finds fonts on the machine, turns lines of tagged text into letter pictures and stamps them onto
 * a Canvas. The constructor gathers faces, first by two fixed file names and then, if those bring
 * no Latin letter, by searching the folders. Width and Put both walk a line with NextLetter, which
 * strips tags and yields one code point at a time, and both get pictures and advances from
 * Letters::Get, which keeps what it has drawn. Sharing that path and the same size rounding makes
 * a measured width match the painted one. Write and Shade differ in what they do with tags.
 */
#include "drawing/font.hpp"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <ft2build.h>
#include <map>
#include <tuple>
#include FT_FREETYPE_H

#include "base/log.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "drawing/theme.hpp"
#include "engine/text_mesh.hpp"

namespace {
// Relative to each of the folders. The order counts: the face added first supplies a letter that
// both have.
constexpr const char* Files[] = {"truetype/vlgothic/VL-PGothic-Regular.ttf",
                                 "truetype/droid/DroidSansFallbackFull.ttf"};

// All files in the folders, beginning with those that are likely to be plain letters.
std::vector<std::filesystem::path> AllFonts() {
  std::vector<std::filesystem::path> files;
  for (auto& folder : Font::Folders()) {
    std::error_code error;
    constexpr auto options = std::filesystem::directory_options::skip_permission_denied;
    std::filesystem::recursive_directory_iterator entry(folder, options, error);
    // A folder that is missing or fails midway ends its own loop through the error code instead of
    // throwing, and the files found so far stay.
    for (; !error && entry != end(entry); entry.increment(error))
      if (std::error_code none; entry->is_regular_file(none)) files.push_back(entry->path());
  }
  // False sorts before true, so names with "Sans" come first, then shorter ones: "DejaVuSans.ttf"
  // (14 characters) precedes "DejaVuSans-Bold.ttf" (19). The name itself settles ties, which keeps
  // the choice independent of the directory order.
  std::ranges::sort(files, {}, [](const std::filesystem::path& file) {
    const std::string name = file.filename();
    return std::tuple(name.find("Sans") == name.npos, name.size(), name);
  });
  return files;
}

// They only join or change others.
bool IsUnseen(char32_t code) { return code < ' ' || (code >= 0x200B && code <= 0x200F) || IsMark(code); }

struct Letter {
  // Offsets in pixels from the pen on the base line to the picture's upper left corner, with top
  // counted upwards.
  int left, top, width, height;
  float advance;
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
  // The size check keeps a lone quotation mark, which both starts and ends the text, from being
  // cut to a negative length.
  if (text.size() > 1 && text.starts_with('"') && text.ends_with('"')) text = text.substr(1, text.size() - 2);
  if (auto found = names.find(text); found != names.end()) return found->second;
  if (!text.starts_with('#') || text.size() < 7) return {};
  // Only six digits are read and alpha becomes 255, so "#ff8000" and "#ff800040" both give 255,
  // 128, 0. The copy is there because strtoul needs a terminated string.
  unsigned value = static_cast<unsigned>(std::strtoul(std::string(text.substr(1, 6)).c_str(), nullptr, 16));
  return Color32{uint8_t(value >> 16), uint8_t(value >> 8), uint8_t(value), 255}.ToColor();
}
}  // namespace

// Faces are asked in the order they were added. Pictures in `known` are not redone, so a face has
// to be added before the first Get to count for every letter.
struct Font::Letters {
  FT_Library library = nullptr;
  std::vector<FT_Face> faces;
  std::map<std::pair<char32_t, int>, Letter> known;

  bool Has(char32_t code) const {
    return std::ranges::any_of(faces, [=](FT_Face face) { return FT_Get_Char_Index(face, code) != 0; });
  }
  // A font that can be drawn in any size and has that letter.
  bool Add(const std::filesystem::path& file, char32_t code) {
    FT_Face face;
    if (FT_New_Face(library, file.c_str(), 0, &face)) return false;
    const bool isOfUse = FT_IS_SCALABLE(face) && FT_Get_Char_Index(face, code) != 0;
    if (isOfUse)
      faces.push_back(face);
    else
      FT_Done_Face(face);
    // An accepted face stays open until the library is closed; a rejected one is closed at once.
    return isOfUse;
  }

  const Letter& Get(char32_t code, int size) {
    // The entry is made before drawing, so a letter that can't be drawn is remembered too, as an
    // empty one without advance. References to entries stay valid because a map doesn't move them.
    auto [entry, isNew] = known.try_emplace({code, size});
    Letter& letter = entry->second;
    if (!isNew) return letter;
    letter = {};
    const bool isKnown = Has(code);
    for (FT_Face face : faces) {
      FT_UInt index = FT_Get_Char_Index(face, code);
      // With the letter in some face, those without it are passed over. With it in none, index 0
      // draws the box of the first face that manages it, unless the code is an unseen one, which
      // then takes no room.
      if (!index && (isKnown || IsUnseen(code))) continue;  // a letter that no font has leaves an empty box
      FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size));
      if (FT_Load_Glyph(face, index, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT)) continue;
      const FT_Bitmap& bitmap = face->glyph->bitmap;
      letter = {face->glyph->bitmap_left,
                face->glyph->bitmap_top,
                int(bitmap.width),
                int(bitmap.rows),
                static_cast<float>(face->glyph->linearHoriAdvance) / 65536,
                {}};
      // The glyph slot is overwritten by the next load, so the picture is copied. Rows may be
      // padded up to the pitch; they are packed here because Stamp is told only width and height.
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
  for (auto& folder : Folders())
    for (const char* file : Files) letters_->Add(folder / file, U'あ');
  if (HasLetters()) return;
  // Any other is better than none. Most have Latin letters or Japanese ones.
  const auto others = AllFonts();
  // Each search stops at the first file that helps, and the second is skipped if the face found
  // for the Latin letter has the Japanese one as well.
  for (const char32_t code : {U'a', U'あ'})
    if (!letters_->Has(code)) std::ranges::any_of(others, [&](auto& file) { return letters_->Add(file, code); });
  if (!HasLetters()) LogError("there is no font to draw texts with");
}
bool Font::HasLetters() const { return letters_->Has(U'a'); }
std::vector<std::filesystem::path>& Font::Folders() {
  // Built on the first call and handed out by reference, so changes to the list affect fonts
  // constructed afterwards.
  static std::vector<std::filesystem::path> folders = [] {
    std::vector<std::filesystem::path> found{"/usr/share/fonts", "/usr/local/share/fonts"};
    if (const char* home = std::getenv("HOME")) found.push_back(std::filesystem::path(home) / ".local/share/fonts");
    return found;
  }();
  return folders;
}
// Closing the library also closes its faces, so they need no call of their own.
Font::~Font() { FT_Done_FreeType(letters_->library); }

namespace {
// Takes the next letter off a line. Tags go to the callback.
template <class OnTag>
char32_t NextLetter(std::string_view& line, OnTag onTag) {
  // Several tags may follow each other. A '<' that opens no known tag is left in place and comes
  // out as an ordinary letter. Tags at the end of the line are still reported before the 0 that
  // ends the callers' loops.
  while (line.starts_with('<')) {
    const auto end = line.find('>');
    if (end == line.npos || !IsTextTag(line.substr(1, end - 1))) break;
    onTag(line.substr(1, end - 1));
    line.remove_prefix(end + 1);
  }
  if (line.empty()) return 0;
  // Bytes of the form 10xxxxxx continue a UTF-8 sequence and belong to the letter before them.
  std::size_t length = 1;
  while (length < line.size() && (line[length] & 0xC0) == 0x80) ++length;
  const std::u16string units = ToUtf16(line.substr(0, length));
  line.remove_prefix(length);
  // Two units are a surrogate pair: D83D and DE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
  return units.size() == 2 ? 0x10000 + ((units[0] & 0x3FF) << 10) + (units[1] & 0x3FF) : units[0];
}
int SizeOf(float height) { return static_cast<int>(std::lround(height)); }
}  // namespace

float Font::Width(std::string_view line, float height) {
  const int size = SizeOf(height);
  if (size < 4 || size > 400) return 0;
  float width = 0;
  while (char32_t code = NextLetter(line, [](std::string_view) {})) width += letters_->Get(code, size).advance;
  // Letters are drawn in whole sizes, so the sum is scaled back to the height asked for: at 12.4
  // the size is 12, and an advance of 6 counts as 6.2.
  return width * height / static_cast<float>(size);
}

template <class OnTag>
void Font::Put(Canvas& canvas, std::string_view line, Vec2 place, float height, Color& color, Rect clip, OnTag onTag) {
  const int size = SizeOf(height);
  if (size < 4 || size > 400) return;
  const float exact = height / static_cast<float>(size);  // lines take the room that the layout gives them
  // The callback may change `color` through the caller's reference, and the next Stamp already
  // uses it; a copy here would make colour tags do nothing.
  while (char32_t code = NextLetter(line, onTag)) {
    const Letter& letter = letters_->Get(code, size);
    canvas.Stamp(static_cast<int>(std::lround(place.x)) + letter.left,
                 static_cast<int>(std::lround(place.y)) + letter.top, letter.width, letter.height,
                 letter.coverage.data(), color, clip);
    // The place stays unrounded so that errors don't add up: steps of 6.4 from 0 put letters at 0,
    // 6, 13 and 19.
    place.x += letter.advance * exact;
  }
}

void Font::Write(Canvas& canvas, std::string_view line, Vec2 place, float height, Color& color, Color normal,
                 Rect clip) {
  // Colours don't nest: any closing tag returns to `normal`. A colour that can't be read falls
  // back to `normal` too, and alpha is taken from there in each case, so a faded text stays evenly
  // faded.
  Put(canvas, line, place, height, color, clip, [&](std::string_view tag) {
    if (tag == "/color") color = normal;
    if (!tag.starts_with("color=")) return;
    const Color chosen = Theme::Softened(ToColor(tag.substr(6)).value_or(normal));
    color = {chosen.r, chosen.g, chosen.b, normal.a};
  });
}

// Tags are skipped without effect, so the letters land where Write puts them for the same line,
// place and height.
void Font::Shade(Canvas& canvas, std::string_view line, Vec2 place, float height, float alpha, Rect clip) {
  Color black{0, 0, 0, alpha};
  Put(canvas, line, place, height, black, clip, [](std::string_view) {});
}
