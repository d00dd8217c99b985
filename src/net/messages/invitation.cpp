/*
 * Lists the invitation rewards and the three responses that carry them for RECORDS.
 */
#include "net/messages/invitation.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(RewardItemCommon, InvRewardItem, GetInvInfoResponse, CheckInvInfoResponse, GetInvRewardInfoResponse)
