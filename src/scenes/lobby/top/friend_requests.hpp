#pragma once
#include "engine/task.hpp"
#include "net/comm_handler.hpp"

// Asks those for friendship whom the player has chosen on his quests: who came along and who was met on the way. Who
// cannot become a friend is told, and no more requests go out.
Task CoSendFriendRequests(CallOptions options = {});
