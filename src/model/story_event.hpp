#pragma once
#include "base/enum_text.hpp"

namespace Parameter::StoryEvent {

enum class StoryType {
  Season1,
  Season2,
  Side,
  Special,
  Didev,
  Season3,
  SeriesQuest2,
  SeriesQuest3,
  SeriesQuest4,
  SeriesQuest5,
  SeriesQuest6,
  SeriesQuest7,
  SeriesQuest8,
  SeriesQuest9,
  SeriesQuest10,
  TutorialQuest
};

// Where a story is told: before a quest, after it, in the lobby, or once more.
enum class PlayScene { None = -1, Lobby_0, Quest_0, Quest_1, LookBack_0, Max };
ENUM_TEXT(PlayScene, Lobby_0, Quest_0, Quest_1, LookBack_0, None)

}  // namespace Parameter::StoryEvent
