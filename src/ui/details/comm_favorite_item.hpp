#pragma once
#include "definitions/game_setting.hpp"
#include "engine/task.hpp"
#include "model/item/common_data.hpp"

// The player's mark for favourites. It also locks an item or chip: it can't be sold, nor used up as material.
namespace CommFavoriteItem {
using Parameter::Item::CommonData;

// Others are only shown to the player: those of friends, prizes, entries of the dictionary.
inline bool IsOwn(const CommonData& item) { return item.ItemNO > Definition::GameSetting::LowestItemNo; }
bool IsFavorite(const Ref<CommonData>& item);
bool CanBeFavorite(const Ref<CommonData>& item);  // the player's own, and of a kind that has the mark

// Turns the mark over, on the server and here. Nothing reacts to touch meanwhile. Without effect when the item can't
// have the mark, another one is about to change or the server refuses, which a dialog tells.
Task CoChangeFavoriteState(Ref<CommonData> item);
}  // namespace CommFavoriteItem
