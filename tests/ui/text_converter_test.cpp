/*
 * Checks how a text is filled with values when its object is shown and how it can become an entry
 * of a scroll table instead.
 */
#include "ui/text_converter.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "ui/scroll_table.hpp"

namespace {
struct TextConverterTest : testing::Test {
  Engine engine;
  TextConverter* converter = SceneObject::New("Text")->Add<TextConverter>();
  std::string Text() { return converter->Get<TextMesh>()->text; }
};
}  // namespace

TEST_F(TextConverterTest, FillsPlaceholdersWheneverItIsShown) {
  converter->assign = "<%level> of <%level> for <%AC>";  // a missing text shows its key
  converter->Replace("<%level>", "7");
  engine.Frame(0);
  EXPECT_EQ(Text(), "7 of 7 for AC");
  converter->assign = "next";
  // Switching the object off and on fills the text again at once, without a frame in between.
  converter->object->SetActive(false);
  converter->object->SetActive(true);
  EXPECT_EQ(Text(), "next");
}

TEST_F(TextConverterTest, BecomesAnEntryOfAList) {
  converter->assign = "one\ntwo\nthree";
  converter->scrollTarget = SceneObject::New("List")->Add<ScrollTable>();
  engine.Frame(0);
  ASSERT_EQ(converter->scrollTarget->GetCount(), 1);
  // Three lines of 24 units make the height of 72.
  EXPECT_EQ(converter->scrollTarget->GetObject()[0].ObjectSize, (Vec2{0, 72}));
}
