/*
 * Works out which clear rank a raid can still reach, whether another player found it, and how many
 * drive points ordering it takes. ConsumeDriveOf picks the number of triggers, and GetConsumeDrive
 * looks up what that number adds.
 */
#include "state/raid_quests.hpp"

#include "definitions/global.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Parameter::Quest::Summary;

// The time since the list was fetched is added to ElapsedTime. With 50 s elapsed, 20 s since the
// fetch and thresholds of 60 and 100, S is missed and the result is {1, 30}. Reaching a threshold
// exactly already misses it.
RaidQuests::RaidRank RaidQuests::GetRaidRank(const Parameter::Quest::RaidBossSummary& raid) {
  const TimeSpan sinceReply = DateTime::Now() - Global::quest->GetRaidQuestListTicks;
  const int elapsed = raid.ElapsedTime + static_cast<int>(sinceReply.ticks / TimeSpan::TicksPerSecond);
  if (elapsed < raid.ClearTimeThresholdS) return {0, raid.ClearTimeThresholdS - elapsed};
  if (elapsed < raid.ClearTimeThresholdA) return {1, raid.ClearTimeThresholdA - elapsed};
  return {2, raid.ClearTimeThresholdB - elapsed};
}

// A finder number of 0 counts as no relief.
bool RaidQuests::IsRelief(const Summary& raid) {
  const auto& boss = raid.RaidQeustSummary;
  return boss && boss->EncountCharaNo != 0 && boss->EncountCharaNo != Global::system->CharaNO;
}

// Triggers make a raid dearer, for whoever has found it.
uint32_t RaidQuests::ConsumeDriveOf(const Summary& quest) const {
  // The last digit of a quest number decides its class, so at most one of the two lines below
  // applies.
  int triggers = 0;
  if (!IsRelief(quest) && IsAbsoluteClassRaidQuest(quest.QuestNO)) triggers = AbsoluteTriggerUsedNum;
  if (!IsRelief(quest) && IsUnderWorldClassRaidQuest(quest.QuestNO)) triggers = UWTriggerUsedNum;
  return GetConsumeDrive(quest, triggers);
}

// Only the first order of a raid costs more for triggers.
uint32_t RaidQuests::GetConsumeDrive(const Summary& quest, int useTriggerNum) {
  if (auto& raid = quest.RaidQeustSummary; raid && raid->ReceivedCount < 1)
    for (auto& addition : raid->addOPConsumptions)
      if (addition.useTrigger == useTriggerNum)
        return quest.ConsumeDriveValue + static_cast<uint32_t>(addition.addOPConsumption);
  // Also reached when no addition is listed for this number of triggers.
  return quest.ConsumeDriveValue;
}
