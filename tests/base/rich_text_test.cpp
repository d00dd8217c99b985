/*
 * Checks the exact markup that the RichText helpers build around a text.
 */
#include "base/rich_text.hpp"

#include <gtest/gtest.h>

TEST(RichText, WrapsTextsInMarkup) {
  // Known colours are written by name, others as hex without leading zeros, so 0xff gives "#ff".
  // The cast makes a negative int, whose bits still give eight digits.
  std::pair<std::string, std::string> cases[] = {
      {RichText::Bold(""), "<b></b>"},
      {RichText::Color("a", RichText::darkblue), "<color=\"darkblue\">a</color>"},
      {RichText::Color("a", RichText::yellow), "<color=\"yellow\">a</color>"},
      {RichText::Color("a", static_cast<int>(0xff0000ff)), "<color=\"#ff0000ff\">a</color>"},
      {RichText::Color("a", 0xff), "<color=\"#ff\">a</color>"},
      {RichText::Size("{0}", 12), "<size=\"12\">{0}</size>"},
      {RichText::Quad(1, 20, 0.5, 12, 1, 0.25),
       "<quad material=\"1\" size=\"20\" x=\"0.5\" y=\"12\" width=\"1\" height=\"0.25\"/>"},
  };
  for (auto& [made, expected] : cases) EXPECT_EQ(made, expected);
}
