#pragma once
#include "state/tutorial_player.hpp"

// Short scenes with the game's characters, each of which the lobby shows once when the server has made it due. They are
// registered in the order in which they play when several are.
void RegistStoryEvents(GlobalTutorial::PlayerList& players);
