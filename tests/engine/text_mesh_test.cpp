/*
 * Checks that known tags vanish from the text while other angle brackets stay, and how wide the
 * result is.
 */
#include "engine/text_mesh.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"

TEST(TextMesh, TellsWhatIsReadAndItsWidth) {
  Engine engine;
  auto* mesh = SceneObject::New("text")->Add<TextMesh>();
  // Full-width letters count 1 and narrow ones 0.5, and the widest line decides: 赤いa is 2.5.
  struct {
    const char* text;
    const char* plain;
    float width;
  } const cases[] = {
      {"", "", 0},
      {"<color=\"#ff0000\">赤</color>い<b>a</b>", "赤いa", 2.5f},
      {"<quad material=\"1\" size=\"2\"/>x", "x", 0.5f},
      {"1 < 2 > <i>0", "1 < 2 > 0", 4.5f},
      {"<%month>月", "<%month>月", 5},
      {"ab\nカナ\nｶﾅ", "ab\nカナ\nｶﾅ", 2},
      {"😀", "😀", 1},
      {"か\u3099", "か\u3099", 1},  // a mark above the letter
  };
  for (auto& [text, plain, width] : cases) {
    mesh->text = text;
    EXPECT_EQ(mesh->PlainText(), plain);
    EXPECT_EQ(mesh->Width(), width) << text;
  }
}
