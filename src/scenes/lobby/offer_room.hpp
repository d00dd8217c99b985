#pragma once
#include <string>

#include "engine/task.hpp"
#include "state/room_for_goods.hpp"

// Tells the player of a menu screen that chips or items have no room, and offers what helps: a larger pack, the
// laboratory, the shop. When he goes there, nothing comes after this.
Task CoOfferRoom(RoomForGoods::Limit limit, std::string message, std::string over = "");
