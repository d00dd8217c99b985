/*
 * Turns market names into a common folded form and looks them up by it. The constructor folds the
 * entries into a list to search by part and a map to look up by whole name. Find and NumberOf fold
 * what they are given in the same way, so both sides meet in one form.
 */
#include "scenes/lobby/market/names.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "framework/util/smut_filter_utils.hpp"

std::string FoldMarketName(std::string_view name) {
  constexpr std::u16string_view symbols =
      u"！？“”‘’：；＃＄％＆（）＝－～＾｜￥＠＋｛｝「」‐［］＜＞。、・＿／＼　"
      u"!?\"':;#$%&()=-~^|\\@+{}[]<>.,_/ ";
  constexpr char16_t firstNumeral = u'ⅰ', lastNumeral = u'ⅴ';
  std::u16string folded;
  for (char16_t letter :
       ToUtf16(SmutFilterUtils::ToZenkakuHiragana(SmutFilterUtils::ToHankakuLowerCaseNumAlpha(name)))) {
    if (symbols.find(letter) != symbols.npos) continue;
    const bool isNumeral = letter >= firstNumeral && letter <= lastNumeral;
    // The small numerals stand in a row in Unicode, so the distance from the first gives the
    // digit: for ⅲ it is 2, and '1' + 2 is '3'.
    folded += isNumeral ? static_cast<char16_t>(u'1' + letter - firstNumeral) : letter;
  }
  return FromUtf16(folded);
}

MarketNames::MarketNames(const std::vector<Entry>& entries) {
  for (const bool isListed : {true, false})  // of two equal names the listed one counts
    for (auto& entry : entries) {
      if (entry.isListed != isListed) continue;
      std::string folded = FoldMarketName(entry.name);
      // emplace keeps a number that is there already, so the pass for listed entries has to come
      // first.
      numbers_.emplace(folded, entry.number);
      if (isListed) listed_.push_back({std::move(folded), entry.name});
    }
}

MarketNames::Found MarketNames::Find(std::string_view part) const {
  Found found;
  const std::string folded = FoldMarketName(part);
  // An empty text would be contained in every name, so a search for punctuation alone finds
  // nothing.
  if (folded.empty()) return found;
  for (auto& entry : listed_) {
    if (found.names.size() > Most) return {{}, true};
    if (Contains(entry.folded, folded) && std::ranges::count(found.names, entry.name) == 0)
      found.names.push_back(entry.name);
  }
  std::ranges::sort(found.names, [](auto& a, auto& b) { return CompareInLanguage(a, b) < 0; });
  return found;
}

int64_t MarketNames::NumberOf(std::string_view name) const {
  const auto found = numbers_.find(FoldMarketName(name));
  return found == numbers_.end() ? 0 : found->second;
}
