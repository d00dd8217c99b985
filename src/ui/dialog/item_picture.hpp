#pragma once
#include <cstdint>

#include "model/item/master_no.hpp"
#include "resources/item_icon_manager.hpp"
#include "ui/atlas_sprite.hpp"

// Asks for the picture of an item, frame by frame, and shows it. When it doesn't come the sprite appears as it is.
Task CoShowItemPicture(Handle<AtlasSprite> sprite, ItemIconManager::TargetID target, uint64_t icon,
                       Parameter::Item::MasterNO item, int asks = 100);
