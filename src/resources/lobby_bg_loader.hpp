#pragma once
#include <functional>
#include <string>

#include "engine/task.hpp"

// Loads the picture behind a screen of the lobby into the BGTextureLoader. When it cannot be fetched the player is
// asked whether to try again; false means that the player has given up.
TaskOf<bool> CoLoadLobbyBg(std::string assign, std::function<void()> onAsk = nullptr);

// The lobby's own picture where it can't be fetched. Nobody is asked.
Task CoLoadLobbyBgOrUsual(std::string assign);

// The picture of a scene, if it has one. The wait also ends, with false, when isAborted becomes true.
TaskOf<bool> CoLoadLobbyBgOfScene(std::string sceneName, const bool* isAborted);

// Tells a player who has given up that the game goes back to the title, with the number that the support asks for.
Task CoTellLostData();
