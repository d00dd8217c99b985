#pragma once
#include <functional>

#include "engine/task.hpp"
#include "ui/details/chip_details.hpp"
#include "ui/details/item_detail.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// The details of an item in the place of the screen's windows, until the player closes them. For menu screens:
//   if (press.message == "BookMark") co_await CoShowItem(item);
Task CoShowItem(Ref<Parameter::Item::CommonData> item);  // chips too
Task CoShowItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view);
Task CoShowChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view = {});

// A dialog with the icons of items. The player can look at them; then the dialog is there again.
using ItemOfIcon = std::function<Ref<Parameter::Item::CommonData>(int icon)>;
Task CoAskWithItems(Ref<DialogManager::BasePattern> dialog, ItemOfIcon itemOf);

// With a button to equip it, or for something else. What the button does answers whether the choice is over; otherwise
// the details stay.
// False: the player has gone back without.
using TakeItem = std::function<TaskOf<bool>()>;
TaskOf<bool> CoOfferItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view, TakeItem take);
TaskOf<bool> CoOfferChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view, TakeItem take,
                         std::string button = {});
