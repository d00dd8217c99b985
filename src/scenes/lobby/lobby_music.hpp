#pragma once
#include <string>

#include "definitions/resource_database.hpp"
#include "engine/task.hpp"

// Plays the music of the lobby on its channel, unless it plays already. In place of a file that cannot be had comes the
// usual one, and without that too the lobby stays silent.
Task CoPlayLobbyMusic();
Task CoPlayLobbyMusic(std::string fileName);

// The music of a screen, by its row in the table for menus, plays on the field's channel until the player leaves.
// Without it that of the lobby goes on. The file may take long: Run it beside what the player can do. It doesn't begin
// any more when a story, for example, has silenced the music meanwhile.
constexpr int CompanionMusic = 1;
Task CoPlayScreenMusic(int row);
Task CoPlayScreenMusic(std::string fileName, ResourceDatabase::BGMType type);
