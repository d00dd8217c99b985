#pragma once
#include "scenes/lobby/palette/weapon_window.hpp"
#include "ui/details/chip_details.hpp"
#include "ui/details/item_detail.hpp"
#include "ui/lists/chip_lists.hpp"

class MenuBaseScene;

// Let the player choose something to equip: from the list, which the caller has filled, to the details, where the
// button for it is, and back. equip is told which one, 0 to empty the slot, and answers whether the choice is over.
// Ends with that, when the player presses "UIReturnButton" and when the screen has to be left.
using EquipItem = std::function<TaskOf<bool>(int64_t itemNO)>;
Task CoPickEquipment(MenuBaseScene& screen, WeaponWindow& list, EquipItem equip,
                     ItemDetailView view = {.hasLock = true});
Task CoPickChip(MenuBaseScene& screen, ChipWindow& list, ChipDetailView view, EquipItem equip);

// Whether the character can wear it now; says why not.
TaskOf<bool> CoMayEquip(int64_t itemNO);
