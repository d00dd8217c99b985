/*
 * Checks how text written by players is made fit for the screen: tags and control characters lose
 * their effect, and long text is shortened or broken into lines. The last case covers the game's
 * own text, whose tags must survive.
 */
#include "ui/player_text.hpp"

#include <gtest/gtest.h>

#include "base/text.hpp"
#include "engine/engine.hpp"
#include "engine/text_mesh.hpp"

TEST(PlayerText, IsShownAsItStands) {
  const std::pair<const char*, const char*> texts[]{
      {"Ann", "Ann"},
      {"<color=red>Ann</color>", "＜color=red>Ann＜/color>"},
      {"I <3 you > me", "I <3 you > me"},
      {"<b<b>", "<b＜b>"},
      {"<i", "<i"},
      {"a\r\nb\tc\xE2\x80\xAE", "a\nb c "},  // the last one turns the direction
      {"Ωμέγα عربي 名前", "Ωμέγα عربي 名前"},
  };
  for (auto& [written, shown] : texts) EXPECT_EQ(PlayerText::Plain(written), shown);

  std::string tags;
  // A lone "<" stands before each whole tag. The mesh must find no tag left in the result, so its
  // plain text equals its text.
  for (int i = 0; i < 10000; ++i) tags += i % 2 ? "<size=99>" : "<";
  Engine engine;
  TextMesh* mesh = SceneObject::New("Text")->Add<TextMesh>();
  mesh->text = PlayerText::Plain(tags);
  EXPECT_EQ(mesh->PlainText(), mesh->text);
}

TEST(PlayerText, ALineIsNoLongerThanItsPlace) {
  EXPECT_EQ(PlayerText::Line("12345", 5), "12345");
  EXPECT_EQ(PlayerText::Line("123456", 5), "1234…");
  EXPECT_EQ(PlayerText::Line("1\n2", 5), "1 2");
  EXPECT_EQ(PlayerText::Line("123😀456", 5), "123…");  // not half of a letter
  // Without a given length the limit is 24, the "…" included.
  EXPECT_EQ(Length(PlayerText::Line(std::string(10000, 'x'))), 24);
  EXPECT_EQ(PlayerText::NameOf("", "Ann"), "Ann");
}

TEST(PlayerText, LongLinesBreakBetweenWords) {
  // A width of 4 holds eight narrow letters or four wide ones.
  EXPECT_EQ(PlayerText::Wrap("one two three", 4), "one two \nthree");
  EXPECT_EQ(PlayerText::Wrap("123456789", 4), "12345678\n9");
  EXPECT_EQ(PlayerText::Wrap("名前名前名 a\nb", 4), "名前名前\n名 a\nb");
  EXPECT_EQ(PlayerText::Wrap("12345678\n", 4), "12345678\n");  // exactly full
  EXPECT_EQ(PlayerText::Wrap("<b>123456", 4), "＜\nb>123456");
  // "。" may not begin a line, so the letter before it moves down as well.
  EXPECT_EQ(PlayerText::Wrap("名前名前。", 4), "名前名\n前。");
}

TEST(PlayerText, TagsOfTheGameTakeNoRoom) {
  const std::string line = "<color=red>" + std::string(56, 'x') + "</color>";
  EXPECT_EQ(PlayerText::BreakLines(line, 28), line);
  // "a " and 55 letters make 57 and exceed the 56 that fit, so the line breaks before the tag.
  EXPECT_EQ(PlayerText::BreakLines("a <color=red>" + std::string(55, 'x') + "</color> b", 28),
            "a \n<color=red>" + std::string(55, 'x') + "</color> \nb");
}
