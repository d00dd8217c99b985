#pragma once
#include "engine/task.hpp"
#include "ui/details/chip_details.hpp"
#include "ui/details/item_detail.hpp"

// The details of an item in the place of the screen's windows, until the player closes them. For menu screens:
//   if (press.message == "BookMark") co_await CoShowItem(item);
Task CoShowItem(Ref<Parameter::Item::CommonData> item);  // chips too
Task CoShowItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view);
Task CoShowChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view = {});
