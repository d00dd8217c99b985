#include "net/messages/quest_counter.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(BonusItems, VessaAreaClearState, DairyAreaClearState, AddOPConsumption, RewardItemSummary, RaidBossSummary,
        CharaDamageToRaidBoss, QuestSummary, AreaSummary, QuestCounterInfo, UrgentQuestCounterInfo, QuestCompleteInfo,
        GetQuestListResponse, ReleaseUrgentQuestAreaResponse, GetAbsoluteAttributeQuestResponse)
KINDS(AreaClearState, VessaAreaClearState, DairyAreaClearState)
