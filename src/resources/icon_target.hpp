#pragma once
#include "resources/item_icon_manager.hpp"

// Where the icon manager finds the pictures of items of that kind. Only chips have a large one.
ItemIconManager::TargetID GetTargetID(Definition::Item::KindID kind, bool isLarge = false);
