#pragma once
#include <array>
#include <functional>

#include "content/story_database.hpp"
#include "engine/task.hpp"
#include "model/event_flag.hpp"
#include "model/story_event.hpp"
#include "net/messages/lobby.hpp"

struct CommResult;
namespace Tarvex::Common::O::Response {
struct ChangeEventFlagResponse;
}

// The scenes in which the game tells its stories: which one is due, and playing it.
//
//   if (Global::storyEvent->IsStory(questNo, PlayScene::Lobby_0)) …   // then, in every frame:
//   Global::storyEvent->PlayStory();
//   if (!Global::storyEvent->isPlay) …                                // it is over
class GlobalStoryEvent {
 public:
  using Story = Contents::Story::Text::Information;
  using StoryType = Parameter::StoryEvent::StoryType;
  using PlayScene = Parameter::StoryEvent::PlayScene;

  // Choose a story. True when there is one to play: the next of a quest's that the player has not read, one of a
  // companion's, or any one to look back at.
  bool IsStory(uint32_t questNo, PlayScene scene);
  bool IsStory(int gearmaidID, uint32_t uniqNo);
  bool IsStoryOfLookBack(StoryType type, uint32_t uniqNo);
  void Reset();  // none is chosen

  // The first call begins to play the chosen story, and what follows it.
  void PlayStory();
  Task CoPlay();  // the same as a step of an operation, which ends with the story
  bool isPlay = false;

  // Tells the server that the chosen story was read.
  void ChangeEventFlag(std::function<void(const CommResult&)> callback);
  // The reply to that: the flags now, and the companions whose stories are released, which the player is told.
  void TakeEventFlags(EventFlag::GroupID group, const Tarvex::Common::O::Response::ChangeEventFlagResponse& reply);

  bool isPlaySideStory = true;  // for the screen of side stories

  // What the player has read, by EventFlag::GroupID without the common flags.
  std::vector<Tarvex::Common::O::Response::StoryEventFlag> storyEventFlags;
  std::vector<int64_t> GetAlreadyRead(StoryType type) const;
  static uint32_t GetStoryAlreadyReadCount(const std::vector<int64_t>& flags, uint32_t start);  // the first unread one
  bool IsStoryAlreadyRead(uint32_t uniqueNo) const;  // of the chosen type; side stories never are

  static StoryType GetStoryType(uint32_t questNo);
  static EventFlag::GroupID GetGroupID(StoryType type);
  static Contents::StoryID GetContensText(StoryType type);
  static Contents::StoryID GetContensTitle(StoryType type);
  static Ref<const Story> GetInformation(uint32_t unique, Contents::StoryID storyID);
  static std::vector<std::string> GetSideStoryName(int gearmaidID);
  static constexpr std::array AlreadyReadSeriesQuests{
      StoryType::Didev,        StoryType::SeriesQuest2, StoryType::SeriesQuest3, StoryType::SeriesQuest4,
      StoryType::SeriesQuest5, StoryType::SeriesQuest6, StoryType::SeriesQuest7, StoryType::SeriesQuest8,
      StoryType::SeriesQuest9, StoryType::SeriesQuest10};
  static constexpr uint32_t DududodApocryphaStoryNo = 48;  // where the extra chapter of SeriesQuest2 begins

 private:
  Ref<const Story> FindSeasonStory() const;
  Ref<const Story> FindQuestStory() const;
  bool IsConditionMet(const Story& story) const;
  bool Choose(Ref<const Story> story, StoryType type, PlayScene scene);
  Ref<const Story> WithEnding(const Ref<const Story>& story) const;

  Task CoPlayStory();
  Task CoLoadResources();
  Task CoShowDialog();
  Task CoReportAsRead(Ref<bool> isNextDue);

  Ref<const Story> story_;  // the chosen one
  StoryType storyType_{};
  PlayScene playScene_ = PlayScene::None;
  uint32_t questNo_ = 0;
  bool isDue_ = false;  // it has yet to begin
  Ticket notices_;
};
