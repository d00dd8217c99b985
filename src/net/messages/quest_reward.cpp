/*
 * Hands the urgent quest bonus, clear reward and relief records to RECORDS, inner records before
 * responses.
 */
#include "net/messages/quest_reward.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(UrgentQuestParticipantInfo, UrgentQuestLobbyInfo, QuestClearRewardInfo, GetUrgentQuestBonusResponse,
        ChangeQuestClearRewardStatusResponse, ReliefRequestResponse)
