/*
 * Measures and strips rich text. Width builds on PlainText, which leaves out what IsTextTag knows,
 * and adds up AdvanceWidth for each UTF-16 unit of a line.
 */
#include "engine/text_mesh.hpp"

#include <algorithm>
#include <iterator>

#include "base/text.hpp"

bool IsTextTag(std::string_view tag) {
  constexpr std::string_view tags[] = {"b", "i", "color", "size", "material", "quad"};
  // Both "/b" and "color=#ff0000" are known by their bare names, "b" and "color".
  if (tag.starts_with('/')) tag.remove_prefix(1);
  return std::count(std::begin(tags), std::end(tags), tag.substr(0, tag.find_first_of("= /"))) > 0;
}

std::string TextMesh::PlainText() const {
  std::string plain;
  std::string_view rest = text;
  for (std::size_t close; (close = rest.find('>')) != rest.npos;) {
    // Looks back from each > to the nearest <, so that in "1<2 <b>x" only <b> goes and "1<2 x" is
    // left. Without a < the > stays as text.
    std::size_t open = rest.rfind('<', close);
    std::string_view tag = open == rest.npos ? "" : rest.substr(open + 1, close - open - 1);
    plain += rest.substr(0, IsTextTag(tag) ? open : close + 1);
    rest.remove_prefix(close + 1);
  }
  return plain.append(rest);
}

float TextMesh::Width() const {
  float widest = 0;
  for (auto& line : Split(PlainText(), "\n")) {
    float width = 0;
    for (char16_t unit : ToUtf16(line)) width += AdvanceWidth(unit);
    widest = std::max(widest, width);
  }
  return widest;
}

void TextMesh::CopyFrom(const Component& other) {
  auto& from = static_cast<const TextMesh&>(other);
  text = from.text;
  color = from.color;
  lineSpacing = from.lineSpacing;
  fontSize = from.fontSize;
  characterSize = from.characterSize;
  isCheer = from.isCheer;
}

// The wide characters of the languages in use take a square, all others half of it, as does each half of a character
// beyond 16 bits.
float AdvanceWidth(char16_t unit) {
  // Two surrogates of a half each make a whole square.
  bool isHalf = unit < 0x2000 || (unit >= 0xD800 && unit <= 0xDFFF) || (unit >= 0xFF61 && unit <= 0xFF9F);
  return IsMark(unit) ? 0 : isHalf ? 0.5f : 1;
}
