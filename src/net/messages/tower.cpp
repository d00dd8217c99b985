/*
 * Passes the tower replies and the block, floor, ranking and bonus records they hold to RECORDS.
 */
#include "net/messages/tower.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

// Names each struct of the header that has a FIELDS line; the enums have none.
RECORDS(BlockAddCondition, BlockSummary, BlockSummaryGeneral, TowerQuestEnemyPartySummary, TowerQuestEnemyParty,
        TowerQuestPanel, TowerQuestFloor, FriendReport, TowerQuestResultInfo, TowerRankingCharaInfo, TowerRankingReward,
        GetTowerQuestInfoResponse, GetTowerQuestRankingInfoResponse, ReceiveTowerRankingRewardResponse,
        ReceivePanelOrderResponse, CancelTowerQuestOrderResponse, GradeClearBonusInfo, TotalClearBonusInfo,
        CompleteClearBonusInfo, TowerQuestResultResponse)
