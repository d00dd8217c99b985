#pragma once
#include <cstdint>
#include <string>

#include "definitions/character.hpp"
#include "definitions/item.hpp"
#include "definitions/item_list.hpp"
#include "definitions/item_type_id.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/item/common_data.hpp"

// How screens name items, and by what they order them.
namespace LobbyUtility {
// Names. Of money with the amount before it, of stacks with their number if it is given.
std::string GetItemName(int64_t masterNo, int64_t corranValue = 0, int64_t stackNum = 0);
std::string GetItemNamePlusGrindNum(const Parameter::Item::CommonData& item);
std::string GetMultiLineName(const std::string& name, int letters);  // no line longer than that

// Lists
Definition::Item::SortType ChipSortTypeToSortType(Definition::Item::ChipSortType type);
std::string getSorttypeText(Definition::Item::SortType type);
int GetSortCategory(Definition::Item::TypeID weapon);    // strikes, then fire arms, then techniques
bool IsEquipableClass(Definition::Item::TypeID weapon);  // for the player's class
bool IsEquipableClass(Definition::Item::TypeID weapon, Definition::VessaClass vessaClass);

// Pictures
Definition::Item::RarityType GetRarityType(int rarity);
std::string GetRarityStarAssign(int rarity);  // a star in its colour
std::string GetWeekAttributeIconAssign(Definition::MagicAttribute attribute);
}  // namespace LobbyUtility
