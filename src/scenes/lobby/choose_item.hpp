#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/lists/item_list.hpp"

// The next control of the menu screen that the player touches. The list has dealt with what is its own and has shown
// the details that he wanted, where he can lock items, and those that he has picked if the screen says so.
TaskOf<Press> CoTouchItem(MenuBaseScene& screen, ItemList& list, bool locksPicked = false);
