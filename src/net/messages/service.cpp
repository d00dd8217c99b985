/*
 * Lists the service replies and their entry types for RECORDS, and holds the same-day posting
 * test.
 */
#include "net/messages/service.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(HelpInfoParam, GetHelpInfoResponse, GetWebPageURLResponse, GetSnsStateResponse, SnsResponse,
        AddCostumeDownloadLogResponse, GetClientErrorResponse, CheckVersionResponse, GetUUIDResponse,
        FreeCommandResponse, MSPipeCommandResponse, Ship, GetShipListResponse)

namespace Tarvex::Common::O::Response {

// Compares calendar days, not elapsed time: a post at 23:50 no longer counts at 00:10.
bool SnsResponse::TwAlreadyPosted() const { return GetTwLastPostDateTime().Date() == DateTime::Now().Date(); }

}  // namespace Tarvex::Common::O::Response
