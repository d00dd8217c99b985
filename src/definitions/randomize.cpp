/*
 * Holds a four-word xorshift generator and a ticket box whose draws come from it.
 */
#include "definitions/randomize.hpp"

#include <algorithm>

#include "base/date_time.hpp"

namespace Typedefine {
randomize::randomize(uint32_t seed) {
  // The index keeps the state from being all zero: seed 0 starts with 0, then 1.
  for (uint32_t i = 0; i < seed_.size(); ++i) seed_[i] = seed = i + (seed ^ (seed >> 30)) * 1812433253;
}

uint32_t randomize::Get() {
  auto& [x, y, z, w] = seed_;
  uint32_t t = x ^ (x << 11);
  x = y;
  y = z;
  z = w;
  return w = w ^ (w >> 19) ^ t ^ (t >> 8);
}

randomize& randomize::systemrand() {
  static randomize shared(static_cast<uint32_t>(DateTime::Now().ticks));
  return shared;
}

int lots::GetLots(randomize& rand, bool remove) {
  auto& [main, backup] = numerator;
  const int slot = DrawSlot(rand.Get(), remove ? main : backup);
  if (!remove || slot < 0) return slot;
  --main[static_cast<std::size_t>(slot)];
  // Tickets {2, 1} refill right after the third removing draw.
  if (std::ranges::count(main, 0u) == GetLength()) Restore();
  return slot;
}
}  // namespace Typedefine
