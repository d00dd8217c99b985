#pragma once
#include <string_view>

#include "engine/task.hpp"

class UIButton;

namespace LobbyUtility {
// Experience for the sibling game is lost when its shares are full, which the player hears once. True when he wants to
// change that: then the screen has to be left, and the quick menu leads him there.
TaskOf<bool> CoWarnOfLinkageExp(bool isContinue = false);  // he is about to do something else

// The player goes back with this button. One hears it, and the window that closes.
bool GoesBack(std::string_view message, const UIButton& button);
}  // namespace LobbyUtility
