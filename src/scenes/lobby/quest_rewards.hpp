#pragma once
#include <functional>

#include "engine/task.hpp"

// What quests have left to tell when the player comes to the lobby or to the quest counter: the end of a chapter,
// rewards that the server holds, how raids ended, what was delivered. The screen is asked to reveal itself before
// something is told.
Task CoTellQuestRewards(std::function<Task()> reveal = nullptr);
