#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/lists/chip_grid.hpp"

// What the player has done with the list of chips on a menu screen: he has chosen one, wants to see its details or has
// pressed a control of the screen. None of it when he has only moved the list.
struct ChipTouch {
  Ref<ChipGrid::Chip> chosen, viewed;
  Press press;
};
TaskOf<ChipTouch> CoTouchChip(MenuBaseScene& screen, ChipGrid& list);

// How many pieces of a stack are to be among the chips, of which there may be so many in all. Without an answer it
// stays as it is.
Task CoChooseCount(std::vector<Ref<ChipGrid::Chip>>& chips, Ref<ChipGrid::Chip> chip, std::size_t most);
