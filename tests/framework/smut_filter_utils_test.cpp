/*
 * Checks how texts are matched against forbidden words and names, first with a filter built by
 * hand and then with word lists deployed as content. It also covers the folding of kana and letter
 * widths that lets differently written words match, and the character rules for passwords and
 * migration IDs.
 */
#include "framework/util/smut_filter_utils.hpp"

#include <gtest/gtest.h>

#include "content/content_file.hpp"
#include "content/text_database.hpp"

using namespace SmutFilterUtils;

TEST(SmutFilterUtils, MasksForbiddenWords) {
  const WordFilter filter(
      {.words = {"", "ブタ", "たで"}, .englishWords = {"", "Abc"}, .names = {"らすぼす"}, .englishNames = {"gm"}});
  // The mask is as long as the text it covers: ブタ gives two signs, half-width ﾌﾞﾀ three. In ぶたです
  // the matches ぶた and たで overlap, and the later one is written over the earlier, giving @@#す.
  // English words match only as whole words, names are not masked, and empty entries match
  // nothing.
  struct {
    const char *text, *result;
  } cases[] = {
      {"ブタ小屋", "@#小屋"},    {"xぶたx", "x@#x"},    {"ﾌﾞﾀとﾌﾞﾀ", "@#!と@#!"}, {"ﾀﾌﾞﾀﾞ", "ﾀﾌﾞﾀﾞ"},
      {"ガﾌﾞﾀが", "ガ@#!が"},    {"ぶたです", "@@#す"}, {"abc def", "@#! def"},   {"abcd", "abcd"},
      {"x-ＡＢＣ-y", "x-@#!-y"}, {"😀ぶた", "■@#"},      {"らすぼす", "らすぼす"}, {"", ""},
  };
  for (auto& c : cases) EXPECT_EQ(filter.Filter(c.text), c.result);

  EXPECT_TRUE(filter.IsNGName("ラスボスだ"));
  EXPECT_TRUE(filter.IsNGName("the GM"));
  EXPECT_FALSE(filter.IsNGName("gmc ぶた"));
}

TEST(SmutFilterUtils, TakesItsWordsFromTheContent) {
  using namespace Contents;
  // Content is global, so this holds only while no text is deployed; the Release at the end keeps
  // these words from other tests.
  EXPECT_FALSE(IsNGWord("ぶた")) << "nothing is deployed yet";
  Text::Table<Text::NGWord::Information> words, names;
  words.Information.emplace_back().Text = "ブタ";
  names.Information.emplace_back().Text = "boss";
  ContentFile<TextID>().Add(TextID::NGWord_Japanese, words).Add(TextID::NGWord_Name_Alphabet, names).Deploy();
  EXPECT_EQ(Filter("ぶたです"), "@#です");
  EXPECT_TRUE(IsNGWord("ぶた") && IsNGWord("Boss") && IsNGWord("😀"));
  EXPECT_FALSE(IsNGWord("うま"));
  General::Database::Of(ContentsID::Text).Release();
}

TEST(SmutFilterUtils, FoldsKanaAndWidths) {
  struct {
    const char *text, *result;
  } cases[] = {{"カﾊﾟｶﾞｯヴ", "かぱがっヴ"}, {"ｱﾞ", "ｱﾞ"}, {"ｶﾟ", "ｶﾟ"}, {"漢字ABC", "漢字ABC"}};
  for (auto& c : cases) EXPECT_EQ(ToZenkakuHiragana(c.text), c.result);
  EXPECT_EQ(ToHankakuLowerCaseNumAlpha("ＡｚＢ０９！Ⅱ"), "azb09！ⅱ");
}

TEST(SmutFilterUtils, ChecksAccountTexts) {
  struct {
    const char* text;
    // U+212A is the Kelvin sign, whose lower case is a plain k, so a check that folds case by
    // Unicode rules would wrongly let it in.
    bool isPassword, isMigrationID;
  } cases[] = {{"Abc123", true, true}, {"abc.123", false, true}, {"abc 123", false, false}, {"", false, false},
               {"K", true, true},      {"\u212A", false, false}, {"a\\b", false, false}};
  for (auto& c : cases) {
    EXPECT_EQ(CheckKESTROMIDPassword(c.text), c.isPassword) << c.text;
    EXPECT_EQ(CheckMigrationVeltraneID(c.text), c.isMigrationID) << c.text;
  }
}
