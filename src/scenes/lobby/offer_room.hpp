#pragma once
#include <string>

#include "engine/task.hpp"
#include "state/room_for_goods.hpp"

// Dialogs about full packs, which offer the player what helps: a larger pack, the laboratory, the shop, the box for
// deliveries. When he leaves a menu screen for that, nothing comes after this.

// Tells him that something has no room, and by how much the pack is too full.
Task CoOfferRoom(RoomForGoods::Limit limit, std::string message, std::string over = "");

// Before something that brings chips or items. False when there was no room for them, or in the box.
enum class Incoming { Chips, Items, Both };
TaskOf<bool> CoMakeRoom(Incoming incoming);
TaskOf<bool> CoCheckAcceptBox();  // only there
