#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// The form in which the market compares names: neither width and case of letters nor the sort of kana matter, nor do
// punctuation and small Roman numerals.
std::string FoldMarketName(std::string_view name);

// Names that players search for by a part of them. What the market doesn't list is found only by its whole name.
class MarketNames {
 public:
  struct Entry {
    int64_t number;
    std::string name;
    bool isListed;
  };
  MarketNames() = default;
  explicit MarketNames(const std::vector<Entry>& entries);

  static constexpr std::size_t Most = 100;
  struct Found {
    std::vector<std::string> names;  // each once, in the order of the player's language
    bool isOver = false;             // it gave up after more than Most, and none is named
  };
  Found Find(std::string_view part) const;
  int64_t NumberOf(std::string_view name) const;  // 0 when nothing has it

 private:
  struct Name {
    std::string folded, name;
  };
  std::vector<Name> listed_;
  std::unordered_map<std::string, int64_t> numbers_;  // by folded name
};
