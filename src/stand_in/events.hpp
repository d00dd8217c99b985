#pragma once
#include "net/messages/raid.hpp"
#include "stand_in/account.hpp"

// What fights count for in the events of the month.
namespace StandInEvents {
void CountFight(StandInAccount& account, int64_t score, int64_t bonus);  // of a raid
// Of a run for the ranking. The answer has this run and the best one before it.
std::vector<Tarvex::Common::O::Quest::RaidDPSInfo> CountDamage(StandInAccount& account, int64_t damage);
// Notes that the ranking of last month has paid for the player's place, which he may show from now on.
void NotePaid(StandInAccount& account, int event, Tarvex::Common::O::Response::RankingTitle title);
constexpr int Raids = 1, Damage = 2, Survival = 3, Towers = 10;  // events by number; a tower's own is added

// For last month; whether there was a reward for the place. Players can fetch it only between two events, and here the
// next one begins at once. What they have achieved and not fetched comes too, as no page shows it any more.
bool RewardSurvivors(StandInAccount& account);
}  // namespace StandInEvents
