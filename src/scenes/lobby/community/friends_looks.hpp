#pragma once
#include "engine/task.hpp"

// Fetches what the player's friends wear, so that they needn't be waited for later.
Task CoDownloadFriendsLooks();
