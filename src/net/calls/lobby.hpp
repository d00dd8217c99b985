/*
 * Declares the requests that the lobby needs, each typed by the response it brings back. The
 * response types are only forward declared, so code that reads their fields includes the message
 * headers itself. DateTime comes with its full header, which lets callers fill the date lists
 * directly.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/api_call.hpp"

namespace Tarvex::Common::O::Response {
struct GetAchievementRewardResponse;
struct GetDailyOrderListResponse;
struct GetExtremePassResponse;
struct GetLobbyInfoResponse;
struct GetLobbyLookBackResponse;
struct GetLoginBonusResponse;
struct GetMainLoginBonusResponse;
struct GetPopInfoResponse;
struct GetQuickMenuInfoResponse;
struct InputItemCodeResponse;
}  // namespace Tarvex::Common::O::Response

// Calls of the lobby and what it announces.
namespace Api {
using namespace Tarvex::Common::O::Response;

ApiCall<GetLobbyInfoResponse> GetLobbyInfo(uint32_t charaNO);
ApiCall<GetLoginBonusResponse> GetLoginBonus(uint32_t charaNO);
ApiCall<GetMainLoginBonusResponse> GetMainLoginBonus(uint32_t charaNO);
ApiCall<GetExtremePassResponse> GetExtremePass(uint32_t charaNO);
ApiCall<GetPopInfoResponse> GetPopInfo(uint32_t charaNO);
ApiCall<GetQuickMenuInfoResponse> GetQuickMenuInfo(uint32_t charaNO);
ApiCall<GetLobbyLookBackResponse> GetLobbyLookBack(uint32_t charaNO);
// The code is sent as it is given; trimming or changing case is up to the caller.
ApiCall<InputItemCodeResponse> InputItemCode(uint32_t charaNO, const std::string& itemCode);
// Keep the four lists equally long and in the same order. The two number lists share a type, as do
// the two date lists, so swapping either pair compiles.
ApiCall<GetAchievementRewardResponse> GetAchievementReward(uint32_t charaNO, const std::vector<int32_t>& achievementNos,
                                                           const std::vector<int32_t>& unionNos,
                                                           const std::vector<DateTime>& startDates,
                                                           const std::vector<DateTime>& endDates);
ApiCall<GetDailyOrderListResponse> GetDailyOrderList(uint32_t charaNO);

}  // namespace Api
