#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

// Forbidden words in what players write for others, and what may be typed as an account's ID and password.
namespace SmutFilterUtils {
// The filter over given lists. Japanese words are found anywhere, English ones as whole words only.
class WordFilter {
 public:
  struct Lists {
    std::vector<std::string> words, englishWords, names, englishNames;
  };
  explicit WordFilter(const Lists& lists);

  std::string Filter(std::string_view text) const;
  bool IsNGName(std::string_view text) const;

 private:
  // As they are searched.
  std::vector<std::u16string> words_, names_;
  std::set<std::u16string> englishWords_, englishNames_;
};

// With the content's lists:
std::string Filter(std::string_view text);  // masks forbidden words; a character outside the basic plane becomes "■"
bool IsNGWord(std::string_view text);       // Filter would change it, or it holds a forbidden name
bool IsNGName(std::string_view text);
std::string FilterName(std::string_view name);  // as it is: forbidden names are refused where they are entered

// The forms in which texts are searched: kana as hiragana, letters and digits of any width as small ASCII ones.
std::string ToZenkakuHiragana(std::string_view text);
std::string ToHankakuLowerCaseNumAlpha(std::string_view text);
std::string ReplaceSurrogateChar(std::string_view text);

bool CheckKESTROMIDPassword(std::string_view text);
bool CheckMigrationVeltraneID(std::string_view text);
}  // namespace SmutFilterUtils
