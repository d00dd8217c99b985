/*
 * Checks that letters get a width even where the usual font has none.
 */
#include "drawing/font.hpp"

#include <gtest/gtest.h>

// Or the names of some players would be empty.
TEST(Font, ShowsThatThereIsALetterWhichItDoesNotHave) {
  Font font;
  EXPECT_GT(font.Width("\uE123", 20), 0);
  EXPECT_EQ(font.Width("\u200B\uFE0F", 20), 0) << "they only change others";
}

TEST(Font, AnyServesWhereTheUsualOneIsMissing) {
  // The folders are shared by all fonts, so they are put back at the end.
  const auto folders = std::exchange(Font::Folders(), {"/usr/share/fonts/truetype/vlgothic"});
  EXPECT_GT(Font().Width("aあ", 20), 0);
  Font::Folders().clear();
  EXPECT_FALSE(Font().HasLetters());
  Font::Folders() = folders;
}
