/*
 * Declares the functions that describe server requests for ranked quests, expeditions and a
 * ticketed game. Each one takes the character number first and returns an ApiCall typed by the
 * response it expects. The response types are only forward declared: that is enough to name them
 * in a declaration, and it keeps the message headers out of the sources that include this one. A
 * source that reads a response's fields needs the full type. For towers and survival battles, a
 * result call carries the clear date, a play report and form data.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "base/date_time.hpp"
#include "base/object.hpp"
#include "net/api_call.hpp"

namespace Tarvex::Common::O::Leisure {
// The stated base makes this a complete type, so PlayVidedoDuda can take it by value without
// seeing the enumerators. The full definition must name int32_t as well, or the two declarations
// clash.
enum class TicketTypes : int32_t;
}
namespace Tarvex::Common::O::Quest {
// The result calls take FormData by const reference, so there has to be one, while PlayReport
// travels as a Ref, which can be empty.
struct FormData;
struct PlayReport;
}  // namespace Tarvex::Common::O::Quest
namespace Tarvex::Common::O::Response {
struct CancelTowerQuestOrderResponse;
struct EnterVidedoDudaResponse;
struct ExpeditionListResponse;
struct ExpeditionResultResponse;
struct FinishVidedoDudaResponse;
struct GetGearmaidQuestListResponse;
struct GetLeisureInfoResponse;
struct GetRankingTitleResponse;
struct GetTowerQuestInfoResponse;
struct GetTowerQuestRankingInfoResponse;
struct PlayVidedoDudaResponse;
struct ReceivePanelOrderResponse;
struct ReceiveSBattleRankingRewardResponse;
struct ReceiveTowerRankingRewardResponse;
// Shares its name with the namespace around it; ResetRankingTitleNewFlg spells out the whole path
// to the struct.
struct Response;
struct SBattleQuestEventInfoResponse;
struct SBattleQuestListResponse;
struct SBattleQuestOrderResponse;
struct SBattleQuestRankingListResponse;
struct SBattleQuestResultResponse;
struct SetGearmaidEventFlagResponse;
struct TowerQuestResultResponse;
}  // namespace Tarvex::Common::O::Response

// Calls of towers, survival battles, rankings, expeditions and games.
namespace Api {
using namespace Tarvex::Common::O::Response;

// An empty supportUserNo is distinct from 0, which is a number like any other.
ApiCall<ReceivePanelOrderResponse> ReceivePanelOrder(uint32_t charaNO, uint32_t blockId,
                                                     std::optional<uint32_t> supportUserNo, bool isRematch);
// clearTime and questOrder stand side by side with the same type, so a swap compiles silently.
ApiCall<TowerQuestResultResponse> TowerQuestResult(uint32_t charaNO, int64_t clearTime, int64_t questOrder,
                                                   std::optional<uint32_t> supportUserNO, DateTime clearDate,
                                                   Ref<Tarvex::Common::O::Quest::PlayReport> playReport,
                                                   const Tarvex::Common::O::Quest::FormData& formData);
ApiCall<CancelTowerQuestOrderResponse> CancelTowerQuestOrder(uint32_t charaNO);
ApiCall<GetTowerQuestInfoResponse> GetTowerQuestInfo(uint32_t charaNO, bool isUraTower);
// isUraTower must match the value given to GetTowerQuestInfo and ReceiveTowerRankingReward when
// the calls are about the same tower, because no other argument tells the two kinds apart.
ApiCall<GetTowerQuestRankingInfoResponse> GetTowerQuestRankingInfo(uint32_t charaNO, bool isUraTower,
                                                                   uint8_t towerRankingMode);
ApiCall<ReceiveTowerRankingRewardResponse> ReceiveTowerRankingReward(uint32_t charaNO, bool isUraTower);
ApiCall<SBattleQuestEventInfoResponse> SBattleQuestEventInfo(uint32_t charaNO);
ApiCall<SBattleQuestListResponse> SBattleQuestList(uint32_t charaNO);
ApiCall<SBattleQuestOrderResponse> SBattleQuestOrder(uint32_t charaNO, uint32_t questNo,
                                                     std::optional<uint32_t> supportUserNo, DateTime startDateTime,
                                                     bool isRematch);
// Unlike SBattleQuestOrder it takes no quest number, and unlike TowerQuestResult no order number.
// The phase and the score are both int32_t, so mind their order.
ApiCall<SBattleQuestResultResponse> SBattleQuestResult(uint32_t charaNO, int32_t currentPhase, int32_t currentScore,
                                                       int64_t actionPoint, std::optional<uint32_t> supportUserNO,
                                                       DateTime clearDate,
                                                       Ref<Tarvex::Common::O::Quest::PlayReport> playReport,
                                                       const Tarvex::Common::O::Quest::FormData& formData);
ApiCall<SBattleQuestRankingListResponse> SBattleQuestRankingList(uint32_t charaNO, int32_t rankBase,
                                                                 int32_t rankingType);
ApiCall<ReceiveSBattleRankingRewardResponse> ReceiveSBattleRankingReward(uint32_t charaNO);
ApiCall<GetRankingTitleResponse> GetRankingTitle(uint32_t charaNO, int32_t rankingTitleBase);
// Answers with the same type as GetRankingTitle, so one handler can serve both. It picks by a
// 64-bit dataNo, not by the rankingTitleBase used there.
ApiCall<GetRankingTitleResponse> UpdateCharaRankingTitleBySettingRankingTitle(uint32_t charaNO, int64_t dataNo);
ApiCall<Tarvex::Common::O::Response::Response> ResetRankingTitleNewFlg(uint32_t charaNO);

ApiCall<ExpeditionListResponse> ExpeditionList(uint32_t charaNO);
ApiCall<ExpeditionResultResponse> ExpeditionResult(uint32_t charaNO, uint8_t type, int32_t questNo);
// Three neighbouring uint32_t arguments: area, quest, mode. The compiler can't notice a wrong
// order.
ApiCall<GetGearmaidQuestListResponse> GetGearmaidQuestList(uint32_t charaNO, uint32_t areaNo, uint32_t questNo,
                                                           uint32_t mode);
ApiCall<SetGearmaidEventFlagResponse> SetGearmaidEventFlag(uint32_t charaNO, const std::vector<int32_t>& gearmaidIDs);
ApiCall<GetLeisureInfoResponse> GetLeisureInfo(uint32_t charaNO);
ApiCall<EnterVidedoDudaResponse> EnterVidedoDuda(uint32_t charaNO);
ApiCall<PlayVidedoDudaResponse> PlayVidedoDuda(uint32_t charaNO, Tarvex::Common::O::Leisure::TicketTypes ticketType);
// isContinue is a uint8_t where the other switches in this header are bool, so it can carry values
// besides 0 and 1.
ApiCall<FinishVidedoDudaResponse> FinishVidedoDuda(uint32_t charaNO, uint8_t isContinue);

}  // namespace Api
