/*
 * Checks which friendship level opens a story or a voice, and which ranges of chip numbers count
 * as gearmaids or characters.
 */
#include "definitions/side_story.hpp"

#include <gtest/gtest.h>

using namespace WPCSideStoryDefinition;

TEST(SideStoryDefinition, FriendshipOpensStoriesAndVoices) {
  // Gearmaids end below 90000 and characters run from 91000 to 91998; the numbers between and
  // 91999 are neither.
  for (auto [id, isGearmaid, isCharacter] : {std::tuple{89999, true, false},
                                             {90000, false, false},
                                             {90999, false, false},
                                             {91000, false, true},
                                             {91998, false, true},
                                             {91999, false, false}}) {
    EXPECT_EQ(IsGearmaidChip(id), isGearmaid) << id;
    EXPECT_EQ(IsCharacterChip(id), isCharacter) << id;
  }
  // Neighbours can share a level, as 1 and 2 do. Numbers outside 1 to 8 give 0.
  for (auto [story, level] : {std::pair{0, 0}, {1, 2}, {2, 2}, {5, 4}, {6, 4}, {8, 5}, {9, 0}, {-1, 0}})
    EXPECT_EQ(GetStoryReleaseCondition(story), level) << story;
  using enum GearmaidVoiceResource::VoiceID;
  // Here too 0 means that no level is set, as for None.
  for (auto [voice, level] : {std::pair{FirstGreeting, 1},
                              {TouchReaction7, 5},
                              {QuestDeparture, 1},
                              {MemorialLevelUp4, 5},
                              {GetPresent, 0},
                              {Interest, 5},
                              {None, 0}})
    EXPECT_EQ(GetVoiceReleaseCondition(voice), level) << static_cast<int>(voice);
}
