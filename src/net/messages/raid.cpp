/*
 * Hands the damage ranking and raid event records to RECORDS, responses last.
 */
#include "net/messages/raid.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(DPSEquipPalette, RaidDPSInfo, DPSRankingReward, RankingReward, GetRaidDPSInfoResponse, GetRaidEventInfoResponse)
