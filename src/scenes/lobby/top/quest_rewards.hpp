#pragma once
#include <functional>
#include <vector>

#include "engine/task.hpp"

namespace Tarvex::Common::O::Response {
struct UrgentQuestLobbyInfo;
}

// How raids have ended, and what they gave. The player gets it now and is told later.
void TakeUrgentResults(const std::vector<Tarvex::Common::O::Response::UrgentQuestLobbyInfo>& results);

// What quests have left to tell when the player comes to the lobby or to the quest counter: the end of a chapter,
// rewards that the server holds, how raids ended, what was delivered. The screen is asked to reveal itself before
// something is told.
Task CoTellQuestRewards(std::function<Task()> reveal = nullptr);
