#include "definitions/randomize.hpp"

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
}  // namespace Typedefine
