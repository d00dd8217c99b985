#pragma once
#include "model/item/master_no.hpp"
#include "net/messages/item.hpp"

// What goods are, to the server's rules.
namespace StandInGoods {
using Tarvex::Common::O::Item::CharaItemCommon;

Parameter::Item::MasterNO SortOf(const CharaItemCommon& item);
bool IsChip(const CharaItemCommon& item);
bool IsStack(const CharaItemCommon& item);
bool IsMaterialChip(const CharaItemCommon& item);  // of which there are several in one place
bool IsRegularChip(const CharaItemCommon& item);
bool IsCompanion(const CharaItemCommon& item);  // who lives on a chip
bool IsClothes(const CharaItemCommon& item);

int CountOf(const CharaItemCommon& item);  // of stacks and material chips; 1 for all others
void SetCount(CharaItemCommon& item, int count);
int CarryableOf(const CharaItemCommon& item);  // the most in a stack

bool IsLocked(const CharaItemCommon& item);
void Lock(CharaItemCommon& item, bool isLocked);
}  // namespace StandInGoods
