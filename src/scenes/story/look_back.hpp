#pragma once
#include <string>
#include <vector>

#include "model/story_event.hpp"
#include "net/messages/lobby.hpp"

// The stories that the player has read, by series and chapter.
namespace LookBack {
using Parameter::StoryEvent::StoryType;

struct Chapter {
  int number;
  std::vector<uint32_t> stories;  // their numbers
};
std::vector<StoryType> Categories();
// The server says which chapters of special stories are open.
std::vector<Chapter> ChaptersOf(StoryType type, const std::vector<Tarvex::Common::O::Response::SPStorySet>& special);

std::string ChapterTitle(StoryType type, int chapter);
std::string StoryTitle(StoryType type, int chapter, int place);  // in the chapter
}  // namespace LookBack
