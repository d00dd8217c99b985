#include "engine/text_mesh.hpp"

#include <algorithm>
#include <regex>

#include "base/text.hpp"

std::string TextMesh::PlainText() const {
  if (text.find('<') == text.npos) return text;
  static const std::regex tag("</?(b|i|color|size|material|quad)([= ][^>]*)?>");
  return std::regex_replace(text, tag, "");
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
}

// The wide characters of the languages in use take a square, all others half of it.
float AdvanceWidth(char32_t character) {
  bool isHalfKatakana = character >= 0xFF61 && character <= 0xFF9F;
  return character < 0x2000 || isHalfKatakana ? 0.5f : 1;
}
