/*
 * Finds forbidden words in a folded copy of a text and masks them in the text itself. ToHiragana
 * and ToSearched bring kana, width and case to one form, and the list of positions made on the way
 * leads from a place in the copy back to its place in the text. The words of the lists are folded
 * when a WordFilter is built, so a change to one folding has to be matched in the other. The free
 * functions share one filter, which is filled from the content on first use.
 */
#include "framework/util/smut_filter_utils.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"

namespace SmutFilterUtils {
namespace {
// Tables are matched by place: the character at one index here has its hiragana at the same index
// of that table. halfKatakana ends after the small kana, as half-width voiced kana are written
// with a separate mark, so it fits the front part of hiragana. A character added to one table must
// be added at the same place in its partner.
constexpr std::u16string_view katakana =
    u"アイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホマミムメモヤユヨラリルレロワヲンァィゥェォャュョッ"
    u"ガギグゲゴザジズゼゾダヂヅデドバビブベボパピプペポ";
constexpr std::u16string_view halfKatakana = u"ｱｲｳｴｵｶｷｸｹｺｻｼｽｾｿﾀﾁﾂﾃﾄﾅﾆﾇﾈﾉﾊﾋﾌﾍﾎﾏﾐﾑﾒﾓﾔﾕﾖﾗﾘﾙﾚﾛﾜｦﾝｧｨｩｪｫｬｭｮｯ";
constexpr std::u16string_view hiragana =
    u"あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわをんぁぃぅぇぉゃゅょっ"
    u"がぎぐげござじずぜぞだぢづでどばびぶべぼぱぴぷぺぽ";

// Half-width kana write their sound marks as a character of their own.
constexpr char16_t voicedMark = u'\uFF9E', semiVoicedMark = u'\uFF9F';
// Each list of bases runs parallel to the list of joined kana below it: ｶ is first here and が
// first there.
constexpr std::u16string_view voicedBases = u"ｶｷｸｹｺｻｼｽｾｿﾀﾁﾂﾃﾄﾊﾋﾌﾍﾎ";
constexpr std::u16string_view voiced = u"がぎぐげござじずぜぞだぢづでどばびぶべぼ";
constexpr std::u16string_view semiVoicedBases = u"ﾊﾋﾌﾍﾎ";
constexpr std::u16string_view semiVoiced = u"ぱぴぷぺぽ";

// The character at the same place of the other table, or the character itself.
char16_t Counterpart(char16_t character, std::u16string_view from, std::u16string_view to) {
  // `to` has to be at least as long as `from`, since the place found is used in it without a
  // check.
  auto place = from.find(character);
  return place == from.npos ? character : to[place];
}

// Sound marks join their character, so the result may be shorter: `positions` gets the place in the text of each of its
// characters, and of its end.
std::u16string ToHiragana(std::u16string_view text, std::vector<std::size_t>* positions = nullptr) {
  std::u16string result;
  std::size_t at = 0;
  for (; at < text.size(); ++at) {
    if (positions) positions->push_back(at);
    // The zero stands for "no next character" at the end, so the last character is not read past
    // and takes the branch without a mark.
    char16_t character = text[at], next = at + 1 < text.size() ? text[at + 1] : u'\0';
    if (next != voicedMark && next != semiVoicedMark) {
      // The two look-ups can be nested because what the first one yields, hiragana, does not occur
      // in the half-width table.
      character = Counterpart(Counterpart(character, katakana, hiragana), halfKatakana, hiragana);
    } else {
      char16_t joined = next == voicedMark ? Counterpart(character, voicedBases, voiced)
                                           : Counterpart(character, semiVoicedBases, semiVoiced);
      // Skips the mark only when it was joined. "ｶﾞｷ" becomes "がき" with the positions 0, 2 and 3:
      // the second kana began at 2, and 3 is the end.
      if (joined != character) ++at;
      character = joined;
    }
    result += character;
  }
  // The end gets an entry too, so that a hit reaching the last character can look up where it
  // stops.
  if (positions) positions->push_back(at);
  return result;
}

// Goes through UTF-8 because the folding of letters and digits takes and returns it.
std::u16string ToSearched(std::u16string_view hiraganaText) {
  return ToUtf16(ToHankakuLowerCaseNumAlpha(FromUtf16(hiraganaText)));
}

// Counted in units of the folded text, not of the text that was passed in.
struct Hit {
  std::size_t start, length;
};

// Goes on behind each hit, so hits of one word do not overlap: "ああ" in "あああああ" is found at 0 and
// 2. An empty word would be found at the same place forever, which is why the constructor leaves
// empty ones out.
void FindAnywhere(std::u16string_view text, const std::vector<std::u16string>& words, std::vector<Hit>& hits) {
  for (auto& word : words)
    for (auto at = text.find(word); at != text.npos; at = text.find(word, at + word.size()))
      hits.push_back({at, word.size()});
}

// Takes the widest character type so that both UTF-16 units and single bytes can be passed. Bytes
// of a longer UTF-8 sequence fall outside the three ranges.
bool IsLetterOrDigit(char32_t character) {
  return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') ||
         (character >= '0' && character <= '9');
}

// Cuts the text into runs of ASCII letters and digits and looks up each run as a whole. With "abc"
// in the list, "あabcい" has a hit and "xabc" has none. Behind the last run an empty one may follow,
// which is in no list.
void FindWholeWords(std::u16string_view text, const std::set<std::u16string>& words, std::vector<Hit>& hits) {
  for (auto end = text.begin(); end != text.end();) {
    auto start = std::find_if(end, text.end(), IsLetterOrDigit);
    end = std::find_if_not(start, text.end(), IsLetterOrDigit);
    std::u16string run(start, end);
    if (words.contains(run)) hits.push_back({static_cast<std::size_t>(start - text.begin()), run.size()});
  }
}
}  // namespace

WordFilter::WordFilter(const Lists& lists) {
  auto addJapanese = [](const std::vector<std::string>& list, std::vector<std::u16string>& words) {
    for (auto& word : list)
      if (!word.empty()) words.push_back(ToHiragana(ToUtf16(Lower(word))));
  };
  auto addEnglish = [](const std::vector<std::string>& list, std::set<std::u16string>& words) {
    for (auto& word : list)
      if (!word.empty()) words.insert(ToUtf16(Lower(word)));
  };
  addJapanese(lists.words, words_);
  addJapanese(lists.names, names_);
  addEnglish(lists.englishWords, englishWords_);
  addEnglish(lists.englishNames, englishNames_);
}

std::string WordFilter::Filter(std::string_view text) const {
  // Done before the search, so that from here on one unit is one character and masking cannot cut
  // a pair in half.
  std::u16string masked = ToUtf16(ReplaceSurrogateChar(text));
  std::vector<std::size_t> positions;
  // The positions belong to the result of ToHiragana, so they fit `searched` only as long as
  // ToSearched keeps the number of units.
  std::u16string searched = ToSearched(ToHiragana(masked, &positions));
  std::vector<Hit> hits;
  FindAnywhere(searched, words_, hits);
  FindWholeWords(searched, englishWords_, hits);
  for (auto& hit : hits) {
    std::size_t start = positions[hit.start], end = positions[hit.start + hit.length];
    // The pattern starts anew with each hit: five units become "@#!@#". A half-width kana with its
    // sound mark is one character in the search but two units here, and both are masked.
    for (std::size_t i = start; i < end; ++i) masked[i] = u"@#!"[(i - start) % 3];
  }
  return FromUtf16(masked);
}

// Only asks whether there is a hit, so it needs neither the positions nor the replacement of
// surrogates.
bool WordFilter::IsNGName(std::string_view text) const {
  std::u16string searched = ToSearched(ToHiragana(ToUtf16(text)));
  std::vector<Hit> hits;
  FindAnywhere(searched, names_, hits);
  FindWholeWords(searched, englishNames_, hits);
  return !hits.empty();
}

namespace {
// Reads the lists again on each call until the Japanese words have arrived, then keeps what it
// has. The object stays the same and is assigned anew, so a reference to it remains valid.
const WordFilter& ContentFilter() {
  static WordFilter filter({});
  static bool isRead = false;
  if (!isRead) {
    using Contents::TextID;
    using Contents::Text::Database::GetTextList_NGWord;
    WordFilter::Lists lists{GetTextList_NGWord(TextID::NGWord_Japanese), GetTextList_NGWord(TextID::NGWord_Alphabet),
                            GetTextList_NGWord(TextID::NGWord_Name_Japanese),
                            GetTextList_NGWord(TextID::NGWord_Name_Alphabet)};
    isRead = !lists.words.empty();  // not before the content is there
    filter = WordFilter(lists);
  }
  return filter;
}
}  // namespace

std::string Filter(std::string_view text) { return ContentFilter().Filter(text); }
bool IsNGName(std::string_view text) { return ContentFilter().IsNGName(text); }
// A text with an emoji from outside the basic plane counts as well, because Filter returns it with
// "■".
bool IsNGWord(std::string_view text) { return Filter(text) != text || IsNGName(text); }

std::string FilterName(std::string_view name) { return std::string(name); }

std::string ToZenkakuHiragana(std::string_view text) { return FromUtf16(ToHiragana(ToUtf16(text))); }

std::string ToHankakuLowerCaseNumAlpha(std::string_view text) {
  std::u16string units = ToUtf16(Lower(text));
  // Full-width letters and digits lie in the order of ASCII at one distance, 0xFEE0, so the same
  // subtraction serves both: ａ, 0xFF41, becomes 0x61. Capitals are left to Lower, which has run
  // before.
  for (char16_t& unit : units)
    if ((unit >= u'ａ' && unit <= u'ｚ') || (unit >= u'０' && unit <= u'９')) unit -= u'０' - u'0';
  return FromUtf16(units);
}

std::string ReplaceSurrogateChar(std::string_view text) {
  std::u16string result;
  for (char16_t unit : ToUtf16(text)) {
    bool isFirstOfTwo = unit >= 0xD800 && unit < 0xDC00, isSecondOfTwo = unit >= 0xDC00 && unit < 0xE000;
    // The first half of a pair becomes the square and the second is dropped, so two units leave
    // one.
    if (!isSecondOfTwo) result += isFirstOfTwo ? u'■' : unit;
  }
  return FromUtf16(result);
}

bool CheckKESTROMIDPassword(std::string_view text) {
  return !text.empty() && std::all_of(text.begin(), text.end(), IsLetterOrDigit);
}

bool CheckMigrationVeltraneID(std::string_view text) {
  // all_of is true for an empty text, hence the separate test.
  return !text.empty() && std::all_of(text.begin(), text.end(), [](char character) {
    // Contains gets a text of one character, made from its address and the length 1. Spaces,
    // commas, quotes and backslashes are not among the signs and are refused.
    return IsLetterOrDigit(character) || Contains("!@#$%^&*()_-+=[{]};:<>|./?", {&character, 1});
  });
}
}  // namespace SmutFilterUtils
