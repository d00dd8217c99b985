#pragma once
#include <array>
#include <cstdint>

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
}  // namespace Typedefine
