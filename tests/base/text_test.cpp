/*
 * Checks text helpers that take UTF-8 but count in UTF-16 units, so positions can fall inside a
 * character.
 */
#include "base/text.hpp"

#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(Text, CountsAndCutsInUtf16Units) {
  const std::string text = "aé日😀b";  // 1, 1, 1, 2 and 1 units
  EXPECT_EQ(Length(text), 6);
  EXPECT_EQ(Substring(text, 1, 2), "é日");
  EXPECT_EQ(Substring(text, 3), "😀b");
  EXPECT_EQ(Substring(text, 4, 1), "\uFFFD");  // half a character
  EXPECT_EQ(Substring(text, 5, 9), "b");
  EXPECT_EQ(Substring(text, 1, 0), "");
  EXPECT_EQ(Substring(text, 9, 1), "");
  // A negative start counts as 0 and the length stays 1.
  EXPECT_EQ(Substring(text, -2, 1), "a");
}

TEST(Text, MalformedBytesAndUnitsAreReplaced) {
  // FF is one error; E3 81 is the beginning of a longer character and counts as one more.
  EXPECT_EQ(ToUtf16("a\xFF\xE3\x81"), u"a\uFFFD\uFFFD");
  EXPECT_EQ(FromUtf16({u"\xD83D", 1}), "\uFFFD");
  EXPECT_EQ(FromUtf16(ToUtf16("😀")), "😀");
}

TEST(Text, TrimsAndChangesCase) {
  EXPECT_EQ(Trim(" \t\u3000 a b \u3000\n"), "a b");
  EXPECT_EQ(Trim("\u3000"), "");
  EXPECT_EQ(Lower("ÀＢⅠb"), "àｂⅰb");
  // The capital of ß would be two letters, so it stays.
  EXPECT_EQ(Upper("àｂß"), "ÀＢß");
}

TEST(Text, SplitsJoinsAndReplaces) {
  EXPECT_THAT(Split("a,,b,", ","), ElementsAre("a", "", "b", ""));
  EXPECT_THAT(Split("", ","), ElementsAre(""));
  EXPECT_EQ(Join(Split("a\\nb", "\\n"), "\n"), "a\nb");
  // Inserted text is not searched again, or this would never end.
  EXPECT_EQ(Replace("aaa", "a", "aa"), "aaaaaa");
}

TEST(Text, SortsNamesAsTheirReadersDo) {
  EXPECT_LT(CompareInLanguage("あ", "い"), 0);
  EXPECT_LT(CompareInLanguage("アイ", "あう"), 0);  // by sound, whichever script
  EXPECT_GT(CompareInLanguage("b", "A"), 0);
  EXPECT_EQ(CompareInLanguage("a", "a"), 0);
}
