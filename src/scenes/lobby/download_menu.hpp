#pragma once
#include "engine/task.hpp"

// The menu in which the player fetches the game's data ahead of time: the icons of items or everything. It ends when
// the player leaves it.
Task CoDownloadMenu();
