/*
 * Checks that an engine's seed settles the draws and that they keep to their range. Whole numbers
 * leave out the upper end.
 */
#include "engine/random.hpp"

#include <gmock/gmock.h>
#include <set>

#include "engine/engine.hpp"

TEST(Random, ASeedRepeatsTheDraws) {
  auto draws = [](uint64_t seed) {
    Engine engine({.randomSeed = seed});
    return std::tuple(Random::Value(), Random::Range(0, 1000), Random::Range(-1.0f, 1.0f));
  };
  EXPECT_EQ(draws(7), draws(7));
  EXPECT_NE(draws(7), draws(8));
}

TEST(Random, StaysBetweenItsEnds) {
  std::set<int> seen;
  for (int i = 0; i < 1000; ++i) {
    seen.insert(Random::Range(-1, 3));
    float value = Random::Range(2.0f, 5.0f);
    EXPECT_TRUE(value >= 2 && value <= 5) << value;
  }
  EXPECT_THAT(seen, testing::ElementsAre(-1, 0, 1, 2));
  EXPECT_EQ(Random::Range(3, 3), 3);
  // An empty or reversed range gives its first end.
  EXPECT_EQ(Random::Range(3, -3), 3);
}
