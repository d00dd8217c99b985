/*
 * Finds story scenes by name and titles by chapter or title ID, and turns the break marks in
 * titles into line feeds.
 */
#include "content/story_database.hpp"

#include "base/text.hpp"

namespace Contents::Story::Database {
namespace {
std::string WithBreaks(const std::string& title) { return Replace(title, "<%br>", "\n"); }
}  // namespace

Ref<const Text::Information> GetInformation_Text_SeasonStory(StoryID table, const std::string& sceneName) {
  return FirstBy<Text::Format, &Text::Information::PlaySceneNo>(table, sceneName);
}
Ref<const Text::Information> GetInformation_Text_SideStory(const std::string& sceneName) {
  return GetInformation_Text_SeasonStory(StoryID::Side_Text, sceneName);
}

std::string GetInformation_Title_Story(StoryID table, int chapter, int episode) {
  // The chapter is the row's place in the table, whereas side stories are searched by their
  // TitleID column.
  auto row = Rows<Title::Format>(table).At(chapter);
  // The sign is tested first because a negative episode would become a huge index in the cast
  // below.
  const bool isListed = row && episode >= 0 && episode < std::ssize(row->TitleList);
  return isListed ? WithBreaks(row->TitleList[static_cast<std::size_t>(episode)]) : "";
}
Ref<const Title::Information> GetInformation_Title_SideStory(int titleID) {
  auto row = FirstBy<Title::Format, &Title::Information::TitleID>(StoryID::Side_Title, titleID);
  if (!row) return nullptr;
  // The row found is shared and const, so the breaks go into a copy.
  auto titles = New<Title::Information>(*row);
  for (std::string& title : titles->TitleList) title = WithBreaks(title);
  return titles;
}

}  // namespace Contents::Story::Database
