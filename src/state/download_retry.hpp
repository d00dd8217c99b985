#pragma once
#include <string>

#include "engine/task.hpp"
#include "resources/resource_ware_house.hpp"

// The window of a download is open while these run. They ask whether to try a failed one again.

// Orders the file and waits until it has come, however often the player wants to try. Otherwise the game goes back to
// the title.
TaskOf<ResourceWareHouse::OrderTicket> CoReceiveOrAsk(Asset asset);

// A quest is paid: whoever doesn't want to try again plays it with a placeholder. He isn't asked a second time in this
// session: the server may have other files by now than its catalogue told, and then no attempt helps.
TaskOf<ResourceWareHouse::OrderTicket> CoReceiveForQuest(Asset asset);
TaskOf<bool> CoAskForQuest(std::string what);  // whether to try again
