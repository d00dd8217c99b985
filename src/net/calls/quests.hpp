#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "base/date_time.hpp"
#include "base/object.hpp"
#include "net/api_call.hpp"

namespace Tarvex::Common::O::Quest {
enum class DPSRankMode : uint8_t;
struct FormData;
struct PlayReport;
}  // namespace Tarvex::Common::O::Quest
namespace Tarvex::Common::O::Response {
struct CancelQuestOrderResponse;
struct CancelUrgentQuestOrderResponse;
struct ChangeQuestClearRewardStatusResponse;
struct GetEventBattleCharaDetailListResponse;
struct GetQuestListResponse;
struct GetRaidDPSInfoResponse;
struct GetRaidEventInfoResponse;
struct GetUrgentQuestBonusResponse;
struct QuestResultResponse;
struct ReceiveQuestOrderResponse;
struct ReceiveUrgentQuestOrderResponse;
struct ReleaseUrgentQuestAreaResponse;
struct ReliefRequestResponse;
struct Response;
struct UrgentQuestResultResponse;
}  // namespace Tarvex::Common::O::Response

// Calls of quests: lists, orders, results, raids.
enum class GetQuestType : int32_t { Special, Urgnet, Vessa, StoryEp1, StoryEp2, StoryEp3, TutorialQuest };

namespace Api {
using namespace Tarvex::Common::O::Response;

ApiCall<GetQuestListResponse> GetQuestList(uint32_t charaNO, int32_t areaNO, int32_t questNO, GetQuestType type,
                                           bool isGetCompleteInfo, uint8_t eventType);
// The quest list by category.
ApiCall<GetQuestListResponse> GetVessaQuestList(uint32_t charaNO, int32_t areaNO, int32_t questNO,
                                                bool isGetCompleteInfo);
ApiCall<GetQuestListResponse> GetStoryQuestList(uint32_t charaNO, int32_t episode, int32_t areaNO, int32_t questNO,
                                                bool isGetCompleteInfo);
ApiCall<GetQuestListResponse> GetSpecialQuestList(uint32_t charaNO);
ApiCall<GetQuestListResponse> GetUrgnetQuestList(uint32_t charaNO);
ApiCall<GetQuestListResponse> GetDPSQuestList(uint32_t charaNO);
ApiCall<GetQuestListResponse> GetTutorialQuestList(uint32_t charaNO);
ApiCall<GetQuestListResponse> GetSeriesQuestList(uint32_t charaNO);
ApiCall<ReceiveQuestOrderResponse> ReceiveQuestOrder(uint32_t charaNO, uint32_t questNO,
                                                     std::optional<uint32_t> supportUserNO, bool isRematch);
ApiCall<CancelQuestOrderResponse> CancelQuestOrder(uint32_t charaNO,
                                                   const std::optional<std::vector<int32_t>>& encountUser);
ApiCall<QuestResultResponse> QuestResult(uint32_t charaNO, uint32_t medalNum, const std::vector<int32_t>& encountUser,
                                         int64_t questOrder, std::optional<uint32_t> supportUserNO,
                                         Ref<Tarvex::Common::O::Quest::PlayReport> playReport);
ApiCall<ChangeQuestClearRewardStatusResponse> ChangeQuestClearRewardStatus(uint32_t charaNO, int32_t questNo);

ApiCall<ReceiveUrgentQuestOrderResponse> ReceiveUrgentQuestOrder(uint32_t charaNO, uint32_t questNO,
                                                                 std::optional<uint32_t> supportUserNO,
                                                                 int32_t encountCharaNo, DateTime encountDateTime,
                                                                 DateTime startDateTime, int32_t triggerUsedNum,
                                                                 bool isRematch, int64_t receiveToHP);
ApiCall<CancelUrgentQuestOrderResponse> CancelUrgentQuestOrder(uint32_t charaNO);
ApiCall<UrgentQuestResultResponse> UrgentQuestResult(uint32_t charaNO, int64_t damage, int32_t charaHp,
                                                     int64_t questOrder, std::optional<uint32_t> supportUserNO,
                                                     DateTime clearDateTime,
                                                     Ref<Tarvex::Common::O::Quest::PlayReport> playReport,
                                                     const Tarvex::Common::O::Quest::FormData& formData);
ApiCall<ReliefRequestResponse> ReliefRequest(uint32_t charaNO, int32_t questNo,
                                             const std::optional<std::vector<int32_t>>& friendNo);
ApiCall<ReleaseUrgentQuestAreaResponse> ReleaseUrgentQuestArea(uint32_t charaNO);
ApiCall<GetUrgentQuestBonusResponse> GetUrgentQuestBonus(uint32_t charaNO);
ApiCall<GetRaidEventInfoResponse> GetRaidEventInfo(uint32_t charaNO, int32_t showHistory);
ApiCall<GetRaidDPSInfoResponse> GetRaidDPSInfo(uint32_t charaNO, Tarvex::Common::O::Quest::DPSRankMode rankMode,
                                               int32_t page, int32_t mode, int32_t showHistroy);
ApiCall<GetEventBattleCharaDetailListResponse> GetEventBattleCharaDetail(
    const std::vector<uint32_t>& eventBattleCharaIDList);

// No screen makes this call: it is for tools that talk to the servers through the client's code.
ApiCall<Tarvex::Common::O::Response::Response> CheckMainUrgencyQuestMail(uint32_t charaNO);

}  // namespace Api
