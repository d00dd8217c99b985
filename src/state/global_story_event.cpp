/*
 * Decides whether a story is due at a point of the game and holds the chosen one. A quest's number
 * gives the type of story, and the type gives both the table of texts and the group of read flags.
 * IsStory and IsStoryOfLookBack end in Choose, which sets the story, its type, its scene and
 * whether it is due together. The search methods read the type, scene and quest number from the
 * members, so these have to be set before the search.
 */
#include "state/global_story_event.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Contents::StoryID;
using EventFlag::GroupID;
using EventFlag::TryCheckEventFlag;
using Stories = Contents::Lookup::Rows<Contents::Story::Text::Format>;

namespace {

// By StoryType. Side stories have no flags.
constexpr struct {
  // The type's value is the index into this table, so a new type needs its row at exactly that
  // place.
  StoryID text;
  GroupID group;
} types[]{{StoryID::Season1_Text, GroupID::Season1},      {StoryID::Season2_Text, GroupID::Season2},
          {StoryID::Side_Text, GroupID::Season1},         {StoryID::Special_Text, GroupID::Special},
          {StoryID::Didev_Text, GroupID::Didev},          {StoryID::Season3_Text, GroupID::Season3},
          {StoryID::Dududod_Text, GroupID::SeriesQuest2}, {StoryID::Orbit_Text, GroupID::SeriesQuest3},
          {StoryID::Tovane_Text, GroupID::SeriesQuest4},  {StoryID::Zavur_Text, GroupID::SeriesQuest5},
          {StoryID::Zazezo_Text, GroupID::SeriesQuest6},  {StoryID::Duvorodozu_Text, GroupID::SeriesQuest7},
          {StoryID::Orbit_Text, GroupID::SeriesQuest8},   {StoryID::Orbit_Text, GroupID::SeriesQuest9},
          {StoryID::Orbit_Text, GroupID::SeriesQuest10},  {StoryID::TutorialQuest_Text, GroupID::TutorialQuest}};

bool IsUnread(const std::vector<int64_t>& flags, uint32_t uniqueNo) {
  // The flag has three states. A number without a flag is neither read nor unread, so its story
  // doesn't become due.
  return TryCheckEventFlag(flags, uniqueNo) == std::optional(false);
}

}  // namespace

GlobalStoryEvent::StoryType GlobalStoryEvent::GetStoryType(uint32_t questNo) {
  using enum Parameter::StoryEvent::StoryType;
  // By the first digits of a quest's number.
  constexpr std::pair<std::string_view, StoryType> quests[]{
      {"61", Season2},        {"62", Season3},         {"7", Side},
      {"45", Special},        {"5021", Didev},         {"5022", SeriesQuest2},
      {"5023", SeriesQuest3}, {"5024", SeriesQuest4},  {"5025", SeriesQuest5},
      {"5026", SeriesQuest6}, {"5027", SeriesQuest7},  {"5028", SeriesQuest8},
      {"5029", SeriesQuest9}, {"5030", SeriesQuest10}, {"499", TutorialQuest}};
  const std::string number = ToText(questNo);
  // No entry is the beginning of another, so their order doesn't matter. 5022604 begins with 5022
  // and belongs to SeriesQuest2; a number that fits none belongs to the first season.
  auto found =
      std::find_if(std::begin(quests), std::end(quests), [&](auto& quest) { return number.starts_with(quest.first); });
  return found == std::end(quests) ? Season1 : found->second;
}

GroupID GlobalStoryEvent::GetGroupID(StoryType type) { return types[static_cast<int>(type)].group; }
StoryID GlobalStoryEvent::GetContensText(StoryType type) { return types[static_cast<int>(type)].text; }
StoryID GlobalStoryEvent::GetContensTitle(StoryType type) {
  // Relies on each title standing directly after its text in StoryID.
  return static_cast<StoryID>(static_cast<int>(GetContensText(type)) + 1);
}

std::vector<int64_t> GlobalStoryEvent::GetAlreadyRead(StoryType type) const {
  // Groups count from 1 and the list from 0, so group 3 is at index 2. A group that hasn't been
  // received gives an empty list.
  auto* flags = Contents::Lookup::ElementAt(storyEventFlags, static_cast<int>(GetGroupID(type)) - 1);
  return flags ? flags->seasonStoryEventFlag : std::vector<int64_t>();
}

// Walks over the stories read without a gap from start on and returns the first unread number:
// read, read, unread gives 2. If all are read it runs past the last flag and returns 0. Story 0 is
// then found to be read, so FindSeasonStory tells nothing.
uint32_t GlobalStoryEvent::GetStoryAlreadyReadCount(const std::vector<int64_t>& flags, uint32_t start) {
  while (TryCheckEventFlag(flags, start) == std::optional(true)) ++start;
  return TryCheckEventFlag(flags, start) ? start : 0;
}

bool GlobalStoryEvent::IsStoryAlreadyRead(uint32_t uniqueNo) const {
  // Side stories have to be ruled out first, since their row in the table names the flags of the
  // first season.
  return storyType_ != StoryType::Side && TryCheckEventFlag(GetAlreadyRead(storyType_), uniqueNo).value_or(false);
}

// Most stories stand at the place of their number.
Ref<const GlobalStoryEvent::Story> GlobalStoryEvent::GetInformation(uint32_t unique, StoryID storyID) {
  Stories stories(storyID);
  // A number at or above the count gives null without a search.
  if (unique >= stories.size()) return nullptr;
  auto story = stories.At(unique);
  // The place is only a first guess; if another story stands there, the whole table is searched.
  return story->UniqueNo == unique ? story : stories.First([=](auto& other) { return other.UniqueNo == unique; });
}

std::vector<std::string> GlobalStoryEvent::GetSideStoryName(int gearmaidID) {
  auto titles = Contents::Story::Database::GetInformation_Title_SideStory(gearmaidID);
  SystemError::IsCheck(titles != nullptr, SystemErrorCode::CODE_0652, "StoryEventTitleがNULL", true);
  // Without titles the caller gets an empty list.
  return titles ? titles->TitleList : std::vector<std::string>();
}

void GlobalStoryEvent::Reset() {
  playScene_ = PlayScene::None;
  questNo_ = 0;
  isPlay = isDue_ = false;
  storyType_ = StoryType::Season1;
}

bool GlobalStoryEvent::Choose(Ref<const Story> story, StoryType type, PlayScene scene) {
  story_ = std::move(story);
  storyType_ = type;
  playScene_ = scene;
  // Assigns and returns in one step. Type and scene are set even when there is no story.
  return isDue_ = story_ != nullptr;
}

bool GlobalStoryEvent::IsStory(uint32_t questNo, PlayScene scene) {
  questNo_ = questNo;
  // Sets the type and scene that the search below reads, and clears the former story. A side story
  // stays at that, so it is never due here.
  Choose(nullptr, GetStoryType(questNo), scene);
  const bool isOfQuest = storyType_ == StoryType::Special || storyType_ == StoryType::TutorialQuest;
  if (storyType_ != StoryType::Side) Choose(isOfQuest ? FindQuestStory() : FindSeasonStory(), storyType_, scene);
  if (!isDue_) Reset();
  // Cleared only after the search, because FindQuestStory reads it. It therefore counts for one
  // call.
  Global::quest->IsTutorialStoryPlay = false;
  return isDue_;
}

bool GlobalStoryEvent::IsStory(int gearmaidID, uint32_t uniqNo) {
  Ref<const Story> found;
  Stories stories(StoryID::Side_Text);
  // Companion and number both have to fit, and the last match wins. Whether the story has been
  // read isn't asked.
  for (const Story& story : stories)
    if (story.FileID == gearmaidID && story.UniqueNo == uniqNo) found = stories.Share(story);
  return Choose(std::move(found), StoryType::Side, playScene_);
}

bool GlobalStoryEvent::IsStoryOfLookBack(StoryType type, uint32_t uniqNo) {
  // Neither flags nor conditions are checked, so a story can be told again.
  return Choose(GetInformation(uniqNo, GetContensText(type)), type, PlayScene::LookBack_0);
}

// Seasons and series are told in the order of their numbers.
Ref<const GlobalStoryEvent::Story> GlobalStoryEvent::FindSeasonStory() const {
  const auto flags = GetAlreadyRead(storyType_);
  uint32_t next = GetStoryAlreadyReadCount(flags, 0);
  // Each quest of this chapter has two stories, one for Quest_0 and one for any other scene. The
  // last digit picks the pair: 5022601 gives the chapter's first number and the one after it,
  // 5022603 the numbers 4 and 5 further on.
  if (storyType_ == StoryType::SeriesQuest2 && ToText(questNo_).starts_with("50226"))  // the extra chapter
    next = DududodApocryphaStoryNo - 2 + questNo_ % 10 * 2 + (playScene_ != PlayScene::Quest_0);
  auto story = GetInformation(next, GetContensText(storyType_));
  // The next story in order is told only if its own scene and condition fit too. Otherwise nothing
  // is told, and no later story is tried.
  const bool isDue =
      story && story->PlaySceneNo == ToText(playScene_) && IsConditionMet(*story) && IsUnread(flags, story->UniqueNo);
  return isDue ? WithEnding(story) : nullptr;
}

// A condition is either the exact number of the quest, another story that must have been read, or
// the end of the tutorial together with story 1. A story number that can't be parsed counts as 0,
// and an unknown condition is never met.
bool GlobalStoryEvent::IsConditionMet(const Story& story) const {
  const auto isRead = [this](uint32_t number) {
    return TryCheckEventFlag(GetAlreadyRead(storyType_), number).value_or(false);
  };
  if (story.PlayConditions == "quest_no") return story.PlayConditionsValue == ToText(questNo_);
  if (story.PlayConditions == "story_no") return isRead(TryParse<uint32_t>(story.PlayConditionsValue).value_or(0));
  return story.PlayConditions == "unique_2" && Global::system->IsTutorialOver() && isRead(1);
}

// Other quests have stories of their own. Those of tutorial quests are told before the quest every time.
Ref<const GlobalStoryEvent::Story> GlobalStoryEvent::FindQuestStory() const {
  // The value needs to match only the beginning of the quest's number, so one story can serve a
  // group of quests. The first fitting row wins.
  auto story = Stories(GetContensText(storyType_)).First([this](const Story& story) {
    return story.PlaySceneNo == ToText(playScene_) && ToText(questNo_).starts_with(story.PlayConditionsValue);
  });
  if (!story) return nullptr;
  const auto isRead = TryCheckEventFlag(GetAlreadyRead(storyType_), story->UniqueNo);
  bool isDue = isRead == std::optional(false);
  // Replaces the usual rule, but still needs an existing flag. Before the quest the story is
  // always due. In the lobby a default quest needs it unread, while a tutorial quest needs
  // IsTutorialStoryPlay. In other scenes it isn't due.
  if (storyType_ == StoryType::TutorialQuest && isRead) {
    using enum GlobalQuest::QuestStartType;
    const auto& quest = *Global::quest;
    isDue = playScene_ == PlayScene::Quest_0 ||
            (playScene_ == PlayScene::Lobby_0 &&
             ((quest.QuestType == Default && !*isRead) || (quest.QuestType == Tutorial && quest.IsTutorialStoryPlay)));
  }
  return isDue ? story : nullptr;
}

// After the last story of some series, two lines tell that it will go on.
Ref<const GlobalStoryEvent::Story> GlobalStoryEvent::WithEnding(const Ref<const Story>& story) const {
  const StoryID id = GetContensText(storyType_);
  const bool hasEnding = id == StoryID::Orbit_Text || id == StoryID::Tovane_Text || id == StoryID::Zazezo_Text ||
                         (id == StoryID::Dududod_Text && questNo_ == 5022604);
  // Numbers start at 0, so among 20 stories the last one is 19. Any other story is returned
  // unchanged.
  if (!hasEnding || story->UniqueNo + 1 != Stories(id).size()) return story;
  // Works on a copy, as the two lines would otherwise be added to the table's own story and pile
  // up with each call.
  auto extended = New<Story>(*story);
  for (const char* text : {"story_event_end_text_1", "story_event_end_text_2"}) {
    Contents::Story::Text::Parameter line;
    // Continues the numbering: after 12 lines these two get 12 and 13.
    line.EventNo = ToText(extended->Parameter.size());
    line.Text = Contents::Text::Database::GetString_UI(text);
    line.Character.resize(3);
    line.SelectButton.resize(2);
    extended->Parameter.push_back(std::move(line));
  }
  return extended;
}
