#pragma once
#include "scenes/lobby/scratch/scratch_draw.hpp"

namespace Parameter::Item::Stack {
struct BaseData;
}

// What the server offers to draw from. The list is kept until it is old: then it is empty.
Task CoFetchScratches(bool isTutorial);  // without any, the game goes to the lobby

// Bonuses of later stages are counted from the end of the first, those that come back from the last time.
void CountDownBonuses(ScratchDraw::Scratch& scratch);
const Parameter::Scrach::BonusParam* NextBonus(const ScratchDraw::Scratch& scratch);  // none: all were received

// Tickets in the pack, with which premium scratches are paid. None when there are none.
enum class ScratchTicket { Normal = 6, Gold = 7 };
Ref<Parameter::Item::Stack::BaseData> FindTickets(ScratchTicket ticket);
int CountTickets(ScratchTicket ticket);

// Tickets for chips of one rarity: they are a balance, by their master number.
std::string RarityTicketName(int64_t masterNo);
