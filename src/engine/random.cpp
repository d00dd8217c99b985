/*
 * One generator, seeded by chance until Seed is called, feeds all draws.
 */
#include "engine/random.hpp"

#include <random>

namespace {
std::mt19937& Generator() {
  static std::mt19937 generator{std::random_device()()};
  return generator;
}
}  // namespace

// The upper 24 bits fit a float exactly; their highest value, 16777215, gives 1.
float Random::Value() { return static_cast<float>(Generator()() >> 8) / 16777215.0f; }

float Random::Range(float min, float max) { return min + (max - min) * Value(); }

int Random::Range(int min, int max) {
  return min < max ? std::uniform_int_distribution(min, max - 1)(Generator()) : min;
}

void Random::Seed(uint32_t seed) { Generator().seed(seed); }
