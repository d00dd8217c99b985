#pragma once
#include "engine/task.hpp"

// Plays the music of the quest's encounter, unless that of a battle is there already: it goes on. Without a file the
// battle stays silent.
Task CoPlayBattleMusic();
