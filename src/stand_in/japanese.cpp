/*
 * Turns English texts into meaningless Japanese-looking ones, singly or throughout a record in
 * place. Write walks a record by its description, going down through references, optionals and
 * lists, and passes on to Text those strings that look like prose and sit in a member with a
 * fitting name. Text then makes one pass from left to right, in which tags are copied, words
 * replaced, and marks and spaces adapted. Nothing is kept between calls, as a word's replacement
 * depends on its letters alone.
 */
#include "stand_in/japanese.hpp"

#include <algorithm>
#include <cctype>

#include "base/name_hash.hpp"
#include "base/text.hpp"

namespace {
constexpr std::u16string_view Hiragana = u"のをにがではとへもかられたいします",
                              Katakana = u"アイエオカクコスストトナノフマミムラリルレロンンッャーー",
                              Kanji =
                                  u"強化素材期間限定獲得上昇必要確認対象変更能力特殊消費所持注意最大守護極光蒼焔記念報"
                                  u"酬龍零聖夜銀騎士黄昏緊急警試練森探索";

bool IsLetter(char c) { return std::isalpha(static_cast<unsigned char>(c)) || c == '\''; }
bool IsOfName(char c) { return IsLetter(c) || std::isdigit(static_cast<unsigned char>(c)) || c == '_'; }

// The hash of the lower-case word decides everything, so "Sword" and "sword" come out alike. As
// hash % 3 has already chosen the script, the letters are drawn from hash / 3. A three-letter word
// gives two hiragana; one of eight letters gives five katakana if it counts as foreign, otherwise
// two kanji.
std::string InJapanese(std::string_view word) {
  // Abbreviations and keys stay as they are.
  const bool isName = !std::ranges::all_of(word, IsLetter) || (word.size() > 1 && Upper(word) == word);
  if (isName) return std::string(word);
  uint32_t hash = NameHash(Lower(word));
  const bool isShort = word.size() < 4, isForeign = !isShort && hash % 3 == 0;
  const auto letters = isShort ? Hiragana : isForeign ? Katakana : Kanji;
  std::u16string text;
  for (std::size_t i = isForeign ? word.size() / 2 + 1 : word.size() < 3 ? 1 : 2; i > 0; --i) {
    text += letters[hash / 3 % letters.size()];
    hash = hash * 1103515245 + 12345;
  }
  return FromUtf16(text);
}

std::string_view Mark(char c) {
  switch (c) {
    case '.': return "。";
    case ',': return "、";
    case '!': return "！";
    case '?': return "？";
    case '(': return "（";
    case ')': return "）";
    default: return "";
  }
}

// Where tags and places to fill in end that begin here.
std::size_t EndOfTag(std::string_view text, std::size_t start) {
  const char close = text[start] == '<' ? '>' : text[start] == '{' ? '}' : '\0';
  const std::size_t end = close ? text.find(close, start) : text.npos;
  // Returning start means that no tag begins here, so an opening bracket without its partner is
  // handled like any other character.
  return end == text.npos ? start : end + 1;
}

bool IsForPlayers(std::string_view member, std::string_view text) {
  constexpr std::string_view Endings[]{"name",    "text",      "explain", "explainshort", "explainlong",
                                       "title",   "titlelist", "comment", "body",         "subject",
                                       "message", "note",      "detail",  "attention",    "itemlist"};
  // A capital letter is the sign of prose: a key such as "bg_lobby" stays as it is even in a
  // member whose name ends in "name".
  const bool isProse = std::ranges::any_of(text, [](char c) { return std::isupper(static_cast<unsigned char>(c)); }) &&
                       !Contains(text, "/pages") && !Contains(text, "://") && !Contains(text, "yyyy");
  const std::string name = Lower(member);
  return isProse && std::ranges::any_of(Endings, [&](auto ending) { return name.ends_with(ending); });
}

void WriteMember(const Records::Type& type, std::string_view name, void* at) {
  using enum Records::Kind;
  if (type.kind == String) {
    auto& text = *static_cast<std::string*>(at);
    if (IsForPlayers(name, text)) text = StandInJapanese::Text(text);
  } else if (type.kind == Record) {
    StandInJapanese::Write(type.record(), at);
  } else if (type.kind == Ref && type.ref->get(at)) {
    void* object = type.ref->get(at);
    StandInJapanese::Write(type.ref->classOf(object), object);
  } else if (type.kind == Optional && type.optional->get(at)) {
    WriteMember(*type.element, name, type.optional->get(at));
  } else if (type.kind == List && type.list->data) {
    // Elements have no names of their own, so they are judged by the name of the list.
    auto* element = static_cast<char*>(const_cast<void*>(type.list->data(at)));
    for (std::size_t i = type.list->size(at); i > 0; --i, element += type.element->size)
      WriteMember(*type.element, name, element);
  }
}
}  // namespace

std::string StandInJapanese::Text(std::string_view english) {
  std::string text;
  for (std::size_t i = 0; i < english.size();) {
    std::size_t end = EndOfTag(english, i);
    if (end > i) {
      text += english.substr(i, end - i);
    } else if (IsOfName(english[i])) {
      end = static_cast<std::size_t>(std::ranges::find_if_not(english.substr(i), IsOfName) - english.begin());
      text += InJapanese(english.substr(i, end - i));
    } else {
      end = i + 1;
      const bool isLast = end == english.size(), isBeforeSpace = isLast || std::isspace(english[end]);
      const bool isBetweenWords = i > 0 && !isLast && !std::isdigit(english[i - 1]) && !std::isdigit(english[end]);
      const bool isAfterWord = i > 0 && IsOfName(english[i - 1]);
      // Stops and commas turn wide only between a word and a space or the end: "Done." changes,
      // while "3.5" and the dots of "Wait..." stay.
      const std::string_view mark =
          (isBeforeSpace && isAfterWord) || english[i] == '(' || english[i] == ')' ? Mark(english[i]) : "";
      // A space between words vanishes, but one next to a digit stays, as in "Lv 10".
      if (!mark.empty())
        text += mark;
      else if (english[i] != ' ' || !isBetweenWords)
        text += english[i];
    }
    i = end;
  }
  return text;
}

void StandInJapanese::Write(const Records::RecordInfo& info, void* record) {
  for (auto* member : info.places)
    WriteMember(*member->type, member->name, static_cast<char*>(record) + member->offset);
}
