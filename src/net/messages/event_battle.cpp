/*
 * Passes the structs for event battle characters and aggregate categories to RECORDS.
 */
#include "net/messages/event_battle.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::EventBattle;
using namespace Tarvex::Common::O::Response;

RECORDS(EventBattleCharaDetail, GetEventBattleCharaDetailListResponse, AggregateCategoryParam,
        GetAggregateCategoryResponse)
