/*
 * Works out from the flags of what has been read which stories can be seen again, and looks up
 * their titles. Categories gives the series that have something to offer; ChaptersOf then walks
 * the rows of one series and groups those it lets through by FileID. The titles are found by the
 * same type and chapter number. Online the read flags decide, offline a chapter outside the
 * special stories is cut to its first row.
 */
#include "scenes/story/look_back.hpp"

#include <algorithm>

#include "content/story_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"

using enum Parameter::StoryEvent::StoryType;
using Stories = Contents::Lookup::Rows<Contents::Story::Text::Format>;

namespace {
bool HasRead(LookBack::StoryType type, uint32_t story) {
  return EventFlag::TryCheckEventFlag(Global::storyEvent->GetAlreadyRead(type), story).value_or(false);
}

// Stories are read in the order of their numbers. The extra chapter has an order of its own.
bool IsBehind(LookBack::StoryType type, uint32_t story) {
  // The count is compared with the story's number itself, not with its distance from start: a
  // count of 3 lets 0, 1 and 2 through.
  constexpr uint32_t extra = GlobalStoryEvent::DududodApocryphaStoryNo;
  const auto flags = Global::storyEvent->GetAlreadyRead(type);
  const uint32_t start = type == SeriesQuest2 && story >= extra ? extra : 0;
  return story < GlobalStoryEvent::GetStoryAlreadyReadCount(flags, start);
}

std::string KeyOf(LookBack::StoryType type) {
  switch (type) {
    case Season1: return "season1";
    case Season2: return "season2";
    case Season3: return "season3";
    case Special: return "special";
    case Didev: return "didev";
    case TutorialQuest: return "tutorial";
    // The number in the key is the type's value less 4, so a value of 5 gives "series1".
    default: return "series" + ToText(static_cast<int>(type) - 4);
  }
}
}  // namespace

std::vector<LookBack::StoryType> LookBack::Categories() {
  const auto& event = *Global::storyEvent;
  // Season1 is listed without a check, so the result is never empty.
  std::vector<StoryType> types{Season1};
  for (StoryType season : {Season2, Season3})
    if (HasRead(season, 0)) types.push_back(season);
  if (Contents::Lookup::Contains(Contents::StoryID::Special_Text)) types.push_back(Special);
  if (!event.GetAlreadyRead(TutorialQuest).empty() && Contents::Lookup::Contains(Contents::StoryID::TutorialQuest_Text))
    types.push_back(TutorialQuest);
  for (StoryType series : GlobalStoryEvent::AlreadyReadSeriesQuests)
    if (HasRead(series, 0) || (series == SeriesQuest2 && HasRead(series, GlobalStoryEvent::DududodApocryphaStoryNo)))
      types.push_back(series);
  return types;
}

std::vector<LookBack::Chapter> LookBack::ChaptersOf(
    StoryType type, const std::vector<Tarvex::Common::O::Response::SPStorySet>& special) {
  const bool isOnline = Global::system->IsCommunication;
  std::vector<Chapter> chapters;
  for (auto& story : Stories(GlobalStoryEvent::GetContensText(type))) {
    const auto set = std::ranges::find(special, story.FileID, &Tarvex::Common::O::Response::SPStorySet::num);
    const bool isNamed = type == Special && set != special.end();
    // For a special story that the server names, isStart alone decides. The "*" mark hides other
    // rows, and it counts online only.
    if (isNamed ? !set->isStart : isOnline && story.LookBack == "*") continue;
    auto chapter = std::ranges::find(chapters, story.FileID, &Chapter::number);
    // Without the server's flags each chapter has its first story.
    const bool isListed = type == Special || (isOnline ? IsBehind(type, story.UniqueNo) : chapter == chapters.end());
    if (!isListed) continue;
    // A chapter is made when its first story is let through, so none is ever empty. The insertion
    // may move the vector, hence the new iterator.
    if (chapter == chapters.end()) chapter = chapters.insert(chapter, {story.FileID, {}});
    chapter->stories.push_back(story.UniqueNo);
  }
  return chapters;
}

std::string LookBack::ChapterTitle(StoryType type, int chapter) {
  return Contents::Text::Database::GetString_UI("lookback_" + KeyOf(type) + "_chapter_" + ToText(chapter));
}

std::string LookBack::StoryTitle(StoryType type, int chapter, int place) {
  // Season1 hands its chapter number on as it is, the others one less: chapter 1 becomes 0.
  return Contents::Story::Database::GetInformation_Title_Story(GlobalStoryEvent::GetContensTitle(type),
                                                               type == Season1 ? chapter : chapter - 1, place);
}
