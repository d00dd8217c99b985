#pragma once
#include "net/messages/raid.hpp"
#include "stand_in/account.hpp"

// What fights count for in the events of the month.
namespace StandInEvents {
void CountFight(StandInAccount& account, int64_t score);  // of a raid
// Of a run for the ranking. The answer has this run and the best one before it.
std::vector<Tarvex::Common::O::Quest::RaidDPSInfo> CountDamage(StandInAccount& account, int64_t damage);
// For last month; whether there was a reward. Players can fetch it only between two events, and here the next one
// begins at once.
bool RewardSurvivors(StandInAccount& account);
}  // namespace StandInEvents
