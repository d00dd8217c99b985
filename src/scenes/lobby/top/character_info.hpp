#pragma once
#include "engine/task.hpp"
#include "net/comm_handler.hpp"

// Fetches all that the server knows of the player's character, after something has changed it in ways that no reply
// tells in full.
TaskOf<CommResult> CoReloadCharacter(CallOptions options = {});
// The player goes on with what is known, and the lobby asks again. Only who plays elsewhere meanwhile has to leave.
Task CoTellReloadFailure(CommResult result);
Task CoCatchUp();  // both
