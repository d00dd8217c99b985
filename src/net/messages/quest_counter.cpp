#include "net/messages/quest_counter.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(BonusItems, VessaAreaClearState, DairyAreaClearState, AddOPConsumption, RewardItemSummary, RaidBossSummary,
        CharaDamageToRaidBoss, QuestSummary, AreaSummary, QuestCounterInfo, UrgentQuestCounterInfo, UrgentQuestAreaInfo,
        QuestCompleteInfo, GetQuestListResponse, ReleaseUrgentQuestAreaResponse, GetAbsoluteAttributeQuestResponse)
KINDS(AreaClearState, VessaAreaClearState, DairyAreaClearState)

namespace Tarvex::Common::O::Quest {

const QuestSummary* QuestCounterInfo::getLastQuestOrNull(AreaCategory category) const {
  // Of equal numbers the later entry counts.
  const AreaSummary* lastArea = nullptr;
  for (auto& area : areaList)
    if (area.category == category && !area.questList.empty() && (!lastArea || area.areaNo >= lastArea->areaNo))
      lastArea = &area;
  if (!lastArea) return nullptr;

  const QuestSummary* lastQuest = nullptr;
  for (auto& quest : lastArea->questList)
    if (!lastQuest || quest.questNo >= lastQuest->questNo) lastQuest = &quest;
  return lastQuest;
}

}  // namespace Tarvex::Common::O::Quest
