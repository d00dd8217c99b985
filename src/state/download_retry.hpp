#pragma once
#include <string>

#include "engine/task.hpp"
#include "resources/resource_ware_house.hpp"

// The window of a download is open while these run. They ask whether to try a failed one again.

// Orders the file and waits until it has come. Whoever doesn't want to try again goes on with a placeholder: he may
// have paid a quest, and would come back to the same file. He isn't asked a second time in this session, as the server
// may have other files by now than its catalogue told, and then no attempt helps. For what he needs right afterwards he
// is neither asked nor kept waiting long.
TaskOf<ResourceWareHouse::OrderTicket> CoReceiveOrAsk(Asset asset);
TaskOf<bool> CoAskToTryAgain(std::string what);
