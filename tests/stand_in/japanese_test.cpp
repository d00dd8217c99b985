// What scripts and players rely on in the texts of a busy server.
#include "stand_in/japanese.hpp"

#include <gtest/gtest.h>

#include "base/text.hpp"

TEST(StandInJapaneseTest, KeepsWhatTheGameFillsIn) {
  // Markers, tags, numbers and names of files have to come out unchanged, because scripts and the
  // client look for them in the finished text.
  for (auto* kept : {"<%name>", "{0:N0}", "<color=#ff0000>", "100", "HP", "wh_44_01"}) {
    const std::string text = StandInJapanese::Text("You have lost " + std::string(kept) + " of them.");
    EXPECT_TRUE(Contains(text, kept)) << text;
    // Shows that the words around them were really replaced and not passed through.
    EXPECT_FALSE(Contains(text, "lost")) << text;
  }
}

TEST(StandInJapaneseTest, ATextIsFoundByItsWords) {
  const std::string text = StandInJapanese::Text("Well done! Your gauge is full, Ada. Boss Distance: 100");
  // Each part is put through Text() alone and must occur in the whole.
  for (auto* part : {"Well done!", "Your gauge", "is full", "Boss Distance: 100"})
    EXPECT_TRUE(Contains(text, StandInJapanese::Text(part))) << part << " in " << text;
}
