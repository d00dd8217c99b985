/*
 * Prepares texts for display. The work is done in UTF-16, so that single letters can be looked at,
 * and the result is converted back. Plain, Line and Wrap share ToPlain, which blanks control
 * characters and puts a wide bracket in place of one that would open a tag. BreakLines leaves tags
 * as they are, which is why Wrap has to make its text plain first.
 */
#include "ui/player_text.hpp"

#include "base/text.hpp"
#include "engine/line_pieces.hpp"
#include "engine/text_mesh.hpp"

namespace {
// They would turn the direction of what follows, or break the line.
bool IsControl(char16_t letter) {
  return (letter < u' ' && letter != u'\n') || (letter >= 0x7F && letter < 0xA0) || letter == 0x2028 ||
         letter == 0x2029 || (letter >= 0x202A && letter <= 0x202E) || (letter >= 0x2066 && letter <= 0x2069);
}

// Whether the text, from a bracket on that another one closes somewhere, would be taken for a tag.
bool IsTag(std::u16string_view text) {
  // Looking at so few letters keeps the test short for a text full of opening brackets.
  constexpr std::size_t longestName = 10;
  text = text.substr(1, longestName);
  return IsTextTag(FromUtf16(text.substr(0, text.find(u'>'))));
}

// Of the tag with which the text begins; 0: it begins with a letter.
std::size_t TagLength(std::u16string_view text) {
  const std::size_t end = text.starts_with(u'<') ? text.find(u'>') : text.npos;
  return end != text.npos && IsTag(text) ? end + 1 : 0;
}

std::u16string ToPlain(std::u16string text) {
  // Removed instead of blanked, so that a carriage return with a line feed leaves one line break
  // and no blank before it.
  std::erase(text, u'\r');
  // No tag can begin behind the last closing bracket. The index stays right during the loop, as
  // letters are replaced one for one.
  const std::size_t end = text.rfind(u'>');
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (IsControl(text[i])) text[i] = u' ';
    if (text[i] == u'<' && end != text.npos && i < end && IsTag(std::u16string_view(text).substr(i))) text[i] = u'＜';
  }
  return text;
}
}  // namespace

std::string PlayerText::Plain(std::string_view text) { return FromUtf16(ToPlain(ToUtf16(text))); }

std::string PlayerText::Line(std::string_view text, int maxLength) {
  std::u16string line = ToPlain(ToUtf16(text));
  for (char16_t& letter : line)
    if (letter == u'\n') letter = u' ';
  auto length = static_cast<std::size_t>(maxLength);
  if (line.size() <= length) return FromUtf16(line);
  // The ellipsis takes one of the maxLength units, which must be at least 2 here. If the last unit
  // to keep is the first half of a surrogate pair, it goes too: of 24, units 0 to 22 stay, or only
  // 0 to 21.
  const bool isInPair = (line[length - 2] & 0xFC00) == 0xD800;
  return FromUtf16(line.substr(0, length - 1 - isInPair)) + "…";
}

std::string PlayerText::Wrap(std::string_view text, int width) { return BreakLines(Plain(text), width); }

std::string PlayerText::BreakLines(std::string_view text, int width) {
  const std::u16string whole = ToUtf16(text);
  // One entry more than there are letters, because the last piece ends behind them.
  std::vector<bool> mayBreak(whole.size() + 1);
  std::size_t end = 0;
  for (auto& piece : LinePieces(text)) mayBreak[end += static_cast<std::size_t>(Length(piece))] = true;
  std::u16string broken;
  std::size_t start = 0, place = 0;  // of the line, and where it may be broken
  float length = 0, untilPlace = 0;
  for (std::size_t i = 0; i < whole.size(); ++i) {
    if (mayBreak[i]) {
      place = broken.size();
      untilPlace = length;
    }
    // A tag is copied whole and adds no width, so no break falls inside it.
    if (const std::size_t tag = TagLength(std::u16string_view(whole).substr(i))) {
      broken += whole.substr(i, tag);
      i += tag - 1;
      continue;
    }
    const char16_t letter = whole[i];
    length += AdvanceWidth(letter);
    if (letter != u'\n' && length > static_cast<float>(width)) {
      // The break goes to the last place noted in this line, and what stands behind it counts for
      // the new one. If letters are 1 wide, the width is 5 and a piece ends behind the blank, "ab
      // cdef" overflows at the e: 6 - 3 leaves 3 for "cde". Without such a place, the word is
      // broken before this letter.
      const bool isBetweenWords = place > start;
      length = isBetweenWords ? length - untilPlace : AdvanceWidth(letter);
      if (!isBetweenWords) place = broken.size();
      broken.insert(place, 1, u'\n');
      start = ++place;
      untilPlace = 0;
    }
    broken += letter;
    if (letter == u'\n') {
      start = place = broken.size();
      length = untilPlace = 0;
    }
  }
  return FromUtf16(broken);
}

std::string PlayerText::NameOf(std::string_view character, std::string_view player) {
  return Line(character.empty() ? player : character);
}
