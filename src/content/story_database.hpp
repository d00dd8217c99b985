#pragma once
#include "content/lookup.hpp"
#include "content/records/story.hpp"

// Looks up the titles of the stories; none or empty when there is no such one. They come with line breaks where the
// content marks them.
namespace Contents::Story::Database {
using namespace Lookup;

std::string GetInformation_Title_Story(StoryID table, int chapter, int episode);
Ref<const Title::Information> GetInformation_Title_SideStory(int titleID);

}  // namespace Contents::Story::Database
