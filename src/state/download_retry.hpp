#pragma once
#include "engine/task.hpp"
#include "resources/resource_ware_house.hpp"

// Asks whether to try a failed download again, in place of the window of the download. It ends when the player wants
// to; otherwise the game goes back to the title.
Task CoAskForDownloadRetry();

// Orders the file and waits until it has come, however often the player wants to try. The window of the download is
// open meanwhile.
TaskOf<ResourceWareHouse::OrderTicket> CoReceiveOrAsk(Asset asset);
