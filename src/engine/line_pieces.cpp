/*
 * Splits text for line wrapping by running ICU's line breaker over a copy in which the tags are
 * overwritten with combining marks. The copy has the same length, so the breaks found in it cut
 * the original letters, tags included, at the same offsets.
 */
#include "engine/line_pieces.hpp"

#include <algorithm>
#include <memory>
#include <unicode/brkiter.h>

#include "base/text.hpp"
#include "engine/text_mesh.hpp"

namespace {
// With marks in place of tags: they belong to the letter before them.
std::u16string WithMarkedTags(std::u16string text) {
  constexpr char16_t mark = 0x300;
  constexpr std::size_t longestName = 10;
  for (std::size_t open = 0, close = 0; (open = text.find(u'<', open)) != text.npos; ++open) {
    // One '>' serves several '<' before it: in "a<b<i>" the search isn't repeated for the second
    // '<'.
    if (close <= open) close = text.find(u'>', open);
    if (close == text.npos) break;
    if (IsTextTag(FromUtf16(text.substr(open + 1, std::min(close - open - 1, longestName)))))
      std::fill_n(&text[open], close + 1 - open, mark);
  }
  return text;
}
}  // namespace

std::vector<std::string> LinePieces(std::string_view text) {
  static const std::unique_ptr<icu::BreakIterator> breaks = [] {
    UErrorCode status = U_ZERO_ERROR;
    return std::unique_ptr<icu::BreakIterator>(
        icu::BreakIterator::createLineInstance(icu::Locale("ja@lb=strict"), status));
  }();
  if (!breaks) return {std::string(text)};
  const std::u16string letters = ToUtf16(text), seen = WithMarkedTags(letters);
  const icu::UnicodeString shown(false, seen.data(), static_cast<int32_t>(seen.size()));  // without a copy
  // Setting the text also rewinds the shared iterator, so the first next() ends the first piece.
  breaks->setText(shown);
  std::vector<std::string> pieces;
  for (int32_t start = 0, end; (end = breaks->next()) != icu::BreakIterator::DONE; start = end)
    pieces.push_back(FromUtf16(letters.substr(static_cast<std::size_t>(start), static_cast<std::size_t>(end - start))));
  return pieces;
}
