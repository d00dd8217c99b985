#pragma once
#include "engine/task.hpp"

namespace LobbyUtility {
// Experience for the sibling game is lost when its shares are full, which the player hears once. True when he wants to
// change that: then the screen has to be left, and the quick menu leads him there.
TaskOf<bool> CoWarnOfLinkageExp(bool isContinue = false);  // he is about to do something else
}  // namespace LobbyUtility
