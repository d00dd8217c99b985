/*
 * Lists the gearmaid quest summary and its list response for RECORDS.
 */
#include "net/messages/gearmaid_quest.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(GearmaidQuestSummary, GetGearmaidQuestListResponse)
