#pragma once
#include <array>
#include <cstdint>
#include <vector>

namespace Typedefine {
// A generator of whole numbers that gives the same sequence for the same seed everywhere.
class randomize {
 public:
  explicit randomize(uint32_t seed);

  uint32_t Get();
  uint32_t Range(uint32_t max) { return max == 0 ? 0 : Get() % max; }  // max excluded
  uint32_t Range(uint32_t min, uint32_t max) { return min >= max ? 0 : min + Get() % (max - min); }

  static randomize& systemrand();  // the one that the game shares

 private:
  std::array<uint32_t, 4> seed_;
};

// A lottery over weighted slots.
class lots {
 public:
  explicit lots(std::vector<uint32_t> initNumerator) : numerator{initNumerator, initNumerator} {}

  struct Numerator {
    std::vector<uint32_t> main;    // tickets left in the box
    std::vector<uint32_t> backup;  // tickets of a full box
  } numerator;

  int GetLength() const { return static_cast<int>(numerator.main.size()); }
  // The slot drawn, -1 when no slot has a weight. With `remove` its ticket is gone until the box is empty and refilled.
  int GetLots(randomize& rand, bool remove = false);
  void Restore() { numerator.main = numerator.backup; }
};
}  // namespace Typedefine
