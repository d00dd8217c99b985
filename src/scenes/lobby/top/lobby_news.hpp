#pragma once
#include <string>
#include <vector>

#include "engine/task.hpp"

namespace Tarvex::Common::O::Response {
struct GetLobbyInfoResponse;
}

// What the server tells whoever enters the lobby: balances, events, notices, the marks of the quick menu. The answer
// names the tutorial flags that only this device has.
std::vector<std::string> TakeLobbyInfo(const Tarvex::Common::O::Response::GetLobbyInfoResponse& reply);

// Of a reply that somebody else has asked for: what the server tells only once waits for the lobby.
void KeepUntoldNews(const Tarvex::Common::O::Response::GetLobbyInfoResponse& reply);

// Asks for what has changed since then, if that was some minutes ago or on another day, or if the player comes back
// from the quests. False when there are no news; nothing stops when it fails.
TaskOf<bool> CoUpdateLobbyNews(bool isComingBack);
