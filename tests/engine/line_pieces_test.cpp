/*
 * Checks where a text may be broken: a tag stays in the piece before it, closing punctuation with
 * its letter.
 */
#include "engine/line_pieces.hpp"

#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(LinePieces, EndWhereReadersExpectIt) {
  EXPECT_THAT(LinePieces("Sell all?"), ElementsAre("Sell ", "all?"));
  EXPECT_THAT(LinePieces("「データ」を、売っ"), ElementsAre("「デー", "タ」", "を、", "売っ"));
  EXPECT_THAT(LinePieces("<b>Sell</b> の<color=\"red\">赤い</color>。a<b>"),
              ElementsAre("<b>Sell</b> ", "の<color=\"red\">", "赤", "い</color>。", "a<b>"));
}
