#pragma once
#include "engine/task.hpp"

// Asks whether to try a failed download again, in place of the window of the download. It ends when the player wants
// to; otherwise the game goes back to the title.
Task CoAskForDownloadRetry();
