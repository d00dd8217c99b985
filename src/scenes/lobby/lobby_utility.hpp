#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "definitions/character.hpp"
#include "definitions/item.hpp"
#include "definitions/item_list.hpp"
#include "definitions/item_type_id.hpp"
#include "definitions/magic_attribute.hpp"
#include "engine/task.hpp"
#include "model/item/chip.hpp"
#include "model/item/equipment.hpp"
#include "net/messages/item.hpp"

// What lobby screens say and ask about items and chips.
namespace LobbyUtility {
using Chip = Parameter::Item::Chip::BaseData;
using ChipRef = Ref<Chip>;

// Names. Of money with the amount before it, of stacks with their number if it is given.
std::string GetItemName(int64_t masterNo, int64_t corranValue = 0, int64_t stackNum = 0);
std::string GetItemNamePlusGrindNum(const Parameter::Item::CommonData& item);
std::string GetMultiLineName(const std::string& name, int letters);  // no line longer than that

// Lists
Definition::Item::SortType ChipSortTypeToSortType(Definition::Item::ChipSortType type);
std::string getSorttypeText(Definition::Item::SortType type);
int GetSortCategory(Definition::Item::TypeID weapon);    // strikes, then fire arms, then techniques
bool IsEquipableClass(Definition::Item::TypeID weapon);  // for the player's class

Definition::Item::RarityType GetRarityType(int rarity);
std::string GetRarityStarAssign(int rarity);  // the picture of the stars
std::string GetWeekAttributeIconAssign(Definition::MagicAttribute attribute);
std::string ConvShowCorran(int64_t amount);

// Chips and their children. Photon arts and techniques come as chips too.
bool IsEqualsPATEChipRoots(const Chip& a, const Chip& b);  // the same art in another version
bool IsChildChipAttachable(const ChipRef& parent, const Chip& child);
bool IsChildChipEquipable(int palette, const ChipRef& parent, const Chip& child);  // and it is not in use there
int FindChipSlot(const Chip& chip);                                                // of the palette in use; -1: none
std::vector<Parameter::Item::ChildrenChip> GetChildChipBySlot(int slot);           // of the palette in use

// How many of the received items are chips that the player never had.
int CountNewChipFromCharaItemCommon(const std::vector<Tarvex::Common::O::Item::CharaItemCommon>& items);

bool IsDispOpView();  // there is an event that takes the extra drive points

// Experience for the sibling game is lost when its shares are full, which the player hears once. True when he wants to
// change that: then the screen has to be left, and the quick menu leads him there.
TaskOf<bool> CoWarnOfLinkageExp(bool isContinue = false);  // he is about to do something else
}  // namespace LobbyUtility
