#pragma once
#include "content/lookup.hpp"
#include "content/records/story.hpp"

// Looks up the scenes of the stories and their titles; none or empty when there is no such one. Titles come with line
// breaks where the content marks them.
namespace Contents::Story::Database {
using namespace Lookup;

// The first of that name, for tools that look into stories: the game follows their conditions.
Ref<const Text::Information> GetInformation_Text_SeasonStory(StoryID table, const std::string& sceneName);
Ref<const Text::Information> GetInformation_Text_SideStory(const std::string& sceneName);

std::string GetInformation_Title_Story(StoryID table, int chapter, int episode);
Ref<const Title::Information> GetInformation_Title_SideStory(int titleID);

}  // namespace Contents::Story::Database
