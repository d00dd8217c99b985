/*
 * Cuts, joins, compares and recases UTF-8 texts. Work that counts or classifies characters goes
 * through UTF-16: ToUtf16() decodes, the step runs on the units and FromUtf16() encodes the
 * result. Replace(), Split() and Contains() stay on the bytes, as one valid UTF-8 character is
 * never found in the middle of another.
 */
#include "base/text.hpp"

#include <algorithm>
#include <memory>
#include <unicode/coll.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>
#include <unicode/utf16.h>
#include <unicode/utf8.h>

std::u16string ToUtf16(std::string_view text) {
  std::u16string units;
  // Enough for the whole result, since no byte gives more than one unit: three bytes make one
  // unit, four make two.
  units.reserve(text.size());
  for (int i = 0, size = static_cast<int>(text.size()); i < size;) {
    UChar32 character;
    U8_NEXT_OR_FFFD(text.data(), i, size, character);
    if (character > 0xFFFF) {
      units += U16_LEAD(character);
      units += U16_TRAIL(character);
    } else {
      units += static_cast<char16_t>(character);
    }
  }
  return units;
}

std::string FromUtf16(std::u16string_view units) {
  std::string text;
  text.reserve(units.size());
  for (std::size_t i = 0; i < units.size();) {
    UChar32 character;
    U16_NEXT_OR_FFFD(units.data(), i, units.size(), character);
    char bytes[4];
    int size = 0;
    // The macro checks no bounds. Four bytes hold any code point.
    U8_APPEND_UNSAFE(bytes, size, character);
    text.append(bytes, size);
  }
  return text;
}

int Length(std::string_view text) { return static_cast<int>(ToUtf16(text).size()); }

std::string Substring(std::string_view text, int start, int count) {
  std::u16string units = ToUtf16(text);
  // A start behind the end gives an empty text instead of an exception from substr(). A cut
  // through a surrogate pair leaves a half, which becomes U+FFFD.
  std::size_t from = std::min<std::size_t>(std::max(start, 0), units.size());
  return FromUtf16(std::u16string_view(units).substr(from, count < 0 ? units.npos : count));
}

std::string Replace(std::string text, std::string_view from, std::string_view to) {
  if (from.empty()) return text;
  // The search goes on behind what was put in, so replacing "a" by "aa" in "aa" gives "aaaa" and
  // comes to an end.
  for (std::size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size()) text.replace(at, from.size(), to);
  return text;
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
  std::vector<std::string> parts;
  // An empty separator would be found at 0 forever; the text then stays one part.
  while (!separator.empty()) {
    auto end = text.find(separator);
    if (end == text.npos) break;
    parts.emplace_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  parts.emplace_back(text);
  return parts;
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator) {
  std::string text;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    if (i > 0) text += separator;
    text += parts[i];
  }
  return text;
}

std::string Trim(std::string_view text) {
  std::u16string units = ToUtf16(text);
  auto isBlank = [](char16_t unit) { return u_isUWhiteSpace(unit); };
  auto begin = std::find_if_not(units.begin(), units.end(), isBlank);
  // The backward search stops at begin, so a text of blanks gives an empty range.
  auto end = std::find_if_not(units.rbegin(), std::make_reverse_iterator(begin), isBlank).base();
  return FromUtf16(std::u16string(begin, end));
}

namespace {
template <class Map>
std::string MapCharacters(std::string_view text, Map map) {
  std::u16string units = ToUtf16(text);
  // One unit gives one unit, so the length stays. Halves of surrogate pairs are left alone, as
  // neither is a character.
  for (char16_t& unit : units)
    if (!U16_IS_SURROGATE(unit)) unit = static_cast<char16_t>(map(unit));
  return FromUtf16(units);
}
}  // namespace

std::string Lower(std::string_view text) { return MapCharacters(text, u_tolower); }
std::string Upper(std::string_view text) { return MapCharacters(text, u_toupper); }

bool Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

int LineCount(std::string_view text) { return 1 + static_cast<int>(std::count(text.begin(), text.end(), '\n')); }

int CompareInLanguage(std::string_view a, std::string_view b) {
  static const std::unique_ptr<icu::Collator> collator = [] {
    UErrorCode status = U_ZERO_ERROR;
    return std::unique_ptr<icu::Collator>(icu::Collator::createInstance(icu::Locale("ja"), status));
  }();
  // Without a collator the bytes decide.
  if (!collator) return a.compare(b);
  UErrorCode status = U_ZERO_ERROR;
  return collator->compareUTF8({a.data(), static_cast<int>(a.size())}, {b.data(), static_cast<int>(b.size())}, status);
}

bool IsMark(char32_t character) {
  return (U_MASK(u_charType(static_cast<UChar32>(character))) & (U_GC_MN_MASK | U_GC_MC_MASK | U_GC_ME_MASK)) != 0;
}
