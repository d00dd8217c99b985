#pragma once
#include <array>
#include <cstdint>
#include <functional>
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

// The place of the slot that a random number draws, by the weights of all; -1 when none has any.
template <class Slots, class WeightOf = std::identity>
int DrawSlot(uint32_t number, const Slots& slots, WeightOf weightOf = {}) {
  uint32_t sum = 0;
  for (auto& slot : slots) sum += std::invoke(weightOf, slot);
  if (sum > 0) number %= sum;
  int place = 0;
  for (auto& slot : slots) {
    const uint32_t weight = std::invoke(weightOf, slot);
    if (number < weight) return place;
    number -= weight;
    ++place;
  }
  return -1;
}

// A box with tickets for each of some slots, for draws that use their tickets up. Others need only DrawSlot.
class lots {
 public:
  explicit lots(std::vector<uint32_t> initNumerator) : numerator{initNumerator, initNumerator} {}

  struct Numerator {
    std::vector<uint32_t> main;    // tickets left in the box
    std::vector<uint32_t> backup;  // tickets of a full box
  } numerator;

  int GetLength() const { return static_cast<int>(numerator.main.size()); }
  // The slot drawn from a full box, -1 when no slot has a ticket. With `remove` it is drawn from what is left, and its
  // ticket is gone until the box is empty and refilled.
  int GetLots(randomize& rand, bool remove = false);
  void Restore() { numerator.main = numerator.backup; }
};
}  // namespace Typedefine
