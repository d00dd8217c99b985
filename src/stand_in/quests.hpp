#pragma once
#include "net/messages/quest_counter.hpp"
#include "net/messages/quest_field.hpp"
#include "net/messages/quest_reward.hpp"
#include "stand_in/account.hpp"
#include "stand_in/content/quests.hpp"

class StandIn;
namespace Tarvex::Common::O::Response {
struct QuestResultResponse;
}

// What the answers about quests share with those about raids.
namespace StandInQuests {
struct Place {
  const StandInArea* area = nullptr;
  const StandInQuest* quest = nullptr;
};
Place Find(uint32_t number);
int32_t SeasonOf(const StandInAccount& account);  // the newest one that he has reached
// For victories of which the lobby hasn't told yet.
std::vector<Tarvex::Common::O::Quest::QuestClearRewardInfo> TellRewards(const StandInAccount& account);
Tarvex::Common::O::Quest::QuestSummary Summarize(const StandInAccount& account, const StandInArea& area,
                                                 const StandInQuest& quest);
Tarvex::Common::O::Quest::AreaSummary Summarize(const StandInAccount& account, const StandInArea& area);
// The way to the boss. What lies there is the player's once he is back: see RewardFinds.
std::vector<Tarvex::Common::O::Quest::FieldRow> MakeRoute(StandInAccount& account, const StandInQuest& quest);

// That, or a grinder if the player can't carry as many more of it.
Tarvex::Common::O::Item::CharaItemCommon OrGrinder(const StandInAccount& account,
                                                   const Tarvex::Common::O::Item::CharaItemCommon& item, int count = 1);
// What is found in a tower's block: medicine, or a grinder.
Tarvex::Common::O::Item::CharaItemCommon MakeFind(const StandInAccount& account, std::size_t place);

// Until when a quest that is ordered now can be gone on with or played again. None of them ever closes.
inline DateTime End() { return DateTime::Now().AddDays(365); }

// Gives the player an item and adds it to those of the result. What he has no room for waits in the delivery box, and
// is shown too. Only medicine that he has found stays where it is.
void Reward(StandInAccount& account, std::vector<Tarvex::Common::O::Quest::QuestResultItem>& items,
            const Tarvex::Common::O::Item::CharaItemCommon& item, Tarvex::Common::O::Quest::ResultType type);

// What the player has found on the way. Answers how much money was there.
int64_t RewardFinds(StandInAccount& account, std::vector<Tarvex::Common::O::Quest::QuestResultItem>& items);

// What all results tell of the player, who has got the money already.
template <class Reply>
void TellPlayer(StandInAccount& account, Reply& reply) {
  const auto& details = account.details;
  reply.corran = details.corran;
  reply.charaParameter = details.charaParameter;
  account.TellRematch(*reply.rematchInfo);
  reply.drive = details.drive;
  reply.maxdrive = details.maxdrive;
  if constexpr (requires { reply.chipCost; }) reply.chipCost = details.chipCost;
}
}  // namespace StandInQuests

// The companions on the player's chips, and their stories. Quests together fill a gauge that opens one story after the
// other; each story that has been lived through brings the two closer.
namespace StandInStories {
void Answer(StandIn& server);
bool IsOpen(const StandInAccount& account, const StandInArea& story);
bool HasNews(const StandInAccount& account);  // somebody whom the player hasn't greeted yet
bool HasUnfinished(const StandInAccount& account);
// After a victory: of all companions on the chips in use, and of the one whose story this was.
void Befriend(StandInAccount& account, const StandInArea& area, bool isFirstVictory,
              Tarvex::Common::O::Response::QuestResultResponse& reply);
// On a chip that the player gets: who lives in it may know him.
void Remember(const StandInAccount& account, Tarvex::Common::O::Item::CharaItemCommon& chip);
}  // namespace StandInStories

namespace StandInRaids {
void Find(StandInAccount& account);  // unless there are some
// Those that were found, or the one for the damage ranking.
Ref<Tarvex::Common::O::Quest::UrgentQuestCounterInfo> List(const StandInAccount& account, bool isRanked = false);
// What those that have ended bring. Told once, and given then, with a coin after the last one.
std::vector<Tarvex::Common::O::Response::UrgentQuestLobbyInfo> Tell(StandInAccount& account, int32_t& coins);
}  // namespace StandInRaids
