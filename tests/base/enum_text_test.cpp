/*
 * Checks that enum values turn into their listed names and back, and that flags combine as bits.
 * The macros are used inside a namespace, as other code would do.
 */
#include "base/enum_text.hpp"

#include <gtest/gtest.h>

#include "base/enum_bits.hpp"

namespace Garden {
// First and Sand share the value 0. Peat is left out of the list below, so its text is its number.
enum class Soil { First, Sand = 0, Clay, Peat = -1 };
ENUM_TEXT(Soil, First, Sand, Clay)

enum class Tools { None = 0, Spade = 1, Rake = 2, Hose = 4 };
ENUM_BITS(Tools)

#define TEN(x) x##0, x##1, x##2, x##3, x##4, x##5, x##6, x##7, x##8, x##9
#define EIGHTY(x) TEN(x##0), TEN(x##1), TEN(x##2), TEN(x##3), TEN(x##4), TEN(x##5), TEN(x##6), TEN(x##7)
enum class Flower { EIGHTY(a), EIGHTY(b), EIGHTY(c), EIGHTY(d) };
ENUM_TEXT(Flower, EIGHTY(a), EIGHTY(b), EIGHTY(c), EIGHTY(d))
}  // namespace Garden
using namespace Garden;

TEST(EnumText, TakesEveryNameAndWritesTheFirst) {
  EXPECT_EQ(ToText(Soil::Sand), "First");
  EXPECT_EQ(ToText(Soil::Peat), "-1");
  EXPECT_EQ(FromText<Soil>("Sand"), Soil::First);
  EXPECT_EQ(FromText<Soil>("-1"), Soil::Peat);
  EXPECT_EQ(FromText<Soil>("sand"), std::nullopt);
}

TEST(EnumText, NamesHundredsOfMembers) {
  EXPECT_EQ(ToText(Flower::d79), "d79");
  // Four groups of 80 names count from 0, so d79 is 3 * 80 + 79 = 319.
  EXPECT_EQ(static_cast<int>(*FromText<Flower>("d79")), 319);
}

TEST(EnumBits, CombineAndTest) {
  Tools tools = Tools::Spade | Tools::Hose;
  // None has no bits and is therefore contained in any value; of several flags, all must be set.
  EXPECT_TRUE(Has(tools, Tools::Hose) && Has(tools, Tools::None));
  EXPECT_FALSE(Has(tools, Tools::Hose | Tools::Rake));
  tools &= ~Tools::Spade;
  EXPECT_EQ(tools, Tools::Hose);
}
