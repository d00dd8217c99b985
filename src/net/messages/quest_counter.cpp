/*
 * Hands the quest list structs to RECORDS, names both clear states beside their base in KINDS, and
 * finds a category's last quest.
 */
#include "net/messages/quest_counter.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(BonusItems, VessaAreaClearState, DairyAreaClearState, AddOPConsumption, RewardItemSummary, RaidBossSummary,
        CharaDamageToRaidBoss, QuestSummary, AreaSummary, QuestCounterInfo, UrgentQuestCounterInfo, QuestCompleteInfo,
        GetQuestListResponse, ReleaseUrgentQuestAreaResponse, GetAbsoluteAttributeQuestResponse)
KINDS(AreaClearState, VessaAreaClearState, DairyAreaClearState)

namespace Tarvex::Common::O::Quest {

// The result points into areaList, so changing that list can invalidate it; null when no area of
// the category has quests.
const QuestSummary* QuestCounterInfo::getLastQuestOrNull(AreaCategory category) const {
  const AreaSummary* lastArea = nullptr;
  for (auto& area : areaList) {
    // With quests in area 3 and none in area 5, area 3 is kept.
    if (area.category != category || area.questList.empty()) continue;
    if (!lastArea || area.areaNo >= lastArea->areaNo) lastArea = &area;
  }
  const QuestSummary* lastQuest = nullptr;
  if (lastArea)
    for (auto& quest : lastArea->questList)
      if (!lastQuest || quest.questNo >= lastQuest->questNo) lastQuest = &quest;
  return lastQuest;
}

}  // namespace Tarvex::Common::O::Quest
