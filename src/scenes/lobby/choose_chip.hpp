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

// How many pieces of a stack the player wants, up to so many. Without an answer it stays at what he has chosen. The
// texts go by the use: "grind", "sale" or "trade".
TaskOf<int> CoAskCount(std::string use, Ref<ChipGrid::Chip> chip, int chosen, int most);

// The same for a list that has an entry for each piece, of which there may be so many in all.
Task CoChooseCount(std::vector<Ref<ChipGrid::Chip>>& chips, Ref<ChipGrid::Chip> chip, std::size_t most);
