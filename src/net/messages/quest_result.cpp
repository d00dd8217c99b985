/*
 * Hands the quest result records to RECORDS, the inner records ahead of the responses that hold
 * them.
 */
#include "net/messages/quest_result.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(RematchInfo, QuestResultInfo, UrgentQuestResultInfo, GearmaidQuestResult, QuestResultResponse,
        UrgentQuestResultResponse, CancelQuestOrderResponse, CancelUrgentQuestOrderResponse)
