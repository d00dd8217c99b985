#pragma once
#include <functional>
#include <vector>

#include "engine/task.hpp"

namespace Tarvex::Common::O::Response {
struct UrgentQuestLobbyInfo;
}

// How raids have ended, and what they gave. The player gets it now and is told later.
void TakeUrgentResults(const std::vector<Tarvex::Common::O::Response::UrgentQuestLobbyInfo>& results);

// What quests have left to tell when the player comes to the lobby or to the quest counter. The screen is asked to
// reveal itself before something is told.
Task CoTellClearedQuests(std::function<Task()> reveal);  // the end of the story or of a chapter, and their rewards
Task CoTellRaidResults(std::function<Task()> reveal);    // how raids ended, and what was delivered
Task CoTellQuestRewards();                               // both, but for the end of the story
