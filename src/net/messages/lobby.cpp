/*
 * Passes the lobby records and replies, which come from two namespaces, to RECORDS.
 */
#include "net/messages/lobby.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::BoostCampaigns;
using namespace Tarvex::Common::O::Response;

RECORDS(Category, StoryEventFlag, UrlInfo, BoostCampaignInfo, GetLobbyInfoResponse, GetPopInfoResponse, SPStorySet,
        GetLobbyLookBackResponse)
