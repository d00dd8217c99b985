#include "definitions/randomize.hpp"

#include <numeric>

#include "base/date_time.hpp"

namespace Typedefine {
randomize::randomize(uint32_t seed) {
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
  uint32_t sum = std::accumulate(numerator.main.begin(), numerator.main.end(), uint32_t{0});
  uint32_t ticket = sum > 0 ? rand.Get() % sum : 0;
  auto& weights = remove ? numerator.main : numerator.backup;
  for (int slot = 0; slot < GetLength(); ++slot) {
    if (ticket >= weights[slot]) {
      ticket -= weights[slot];
      continue;
    }
    if (remove) {
      --numerator.main[slot];
      if (sum == 1) Restore();
    }
    return slot;
  }
  return -1;
}
}  // namespace Typedefine
