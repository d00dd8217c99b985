/*
 * Passes the SBattle replies and the records nested in them to RECORDS.
 */
#include "net/messages/survival.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;
using namespace Tarvex::Common::O::SBattle;

// The names come from three namespaces, so they stand unqualified only through the using
// directives above.
RECORDS(SBattleEnemy, SBattlePhase, SBattleRule, PickupItemCommon, SBattleQuest, SBattleScore, SBattleStoreSkill,
        SBattleRank, SBattleRankingReward, SBattleQuestListResponse, SBattleQuestEventInfoResponse,
        SBattleQuestOrderResponse, SBattleQuestRankingListResponse, SBattleQuestResultResponse,
        ReceiveSBattleRankingRewardResponse)
