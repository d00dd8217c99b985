/*
 * Builds the requests for lobby information, bonuses, item codes, achievement rewards and daily
 * orders. Each function returns an ApiCall with its endpoint names, the character number and a
 * lambda that fills in the form from captured copies of the arguments. Three calls add a fourth
 * part with options, set by member name so that the rest keep their defaults.
 */
#include "net/calls/lobby.hpp"

#include "net/messages/achievement.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/purchase.hpp"
#include "net/messages/quick_menu.hpp"
#include "net/result_id.hpp"

namespace Api {

ApiCall<GetLobbyInfoResponse> GetLobbyInfo(uint32_t charaNO) {
  return {{"GetLobbyInfo", "GetLobbyInfoAsync"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetLoginBonusResponse> GetLoginBonus(uint32_t charaNO) {
  return {{"GetLoginBonus", "GetLoginBonusAsync"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

// Marked isForCorvanth, as GetExtremePass is. The other calls here leave that option at its
// default.
ApiCall<GetMainLoginBonusResponse> GetMainLoginBonus(uint32_t charaNO) {
  return {{"GetMainLoginBonus", ""}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }, {.isForCorvanth = true}};
}

ApiCall<GetExtremePassResponse> GetExtremePass(uint32_t charaNO) {
  return {{"GetExtremePass", ""}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }, {.isForCorvanth = true}};
}

// The endpoints are named GetPopByUserNo, unlike the function and its response.
ApiCall<GetPopInfoResponse> GetPopInfo(uint32_t charaNO) {
  return {{"GetPopByUserNo", "GetPopByUserNoAsync"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetQuickMenuInfoResponse> GetQuickMenuInfo(uint32_t charaNO) {
  return {{"", "GetQuickMenuInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GetLobbyLookBackResponse> GetLobbyLookBack(uint32_t charaNO) {
  return {{"", "GetLobbyLookBack"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// The only call here that lists a result under hears. Without that entry it would be set up like
// the others, which name no result of their own.
ApiCall<InputItemCodeResponse> InputItemCode(uint32_t charaNO, const std::string& itemCode) {
  return {{"InputItemCode", ""},
          charaNO,
          [=](ApiForm& form) { form.DeviceFirst(charaNO, "ITEMCODE", itemCode); },
          {.hears = {ResultID::FAILED_ILLEGAL_PARAMETER}}};
}

// Four lists describe the rewards column by column: position 0 of each belongs to the first
// reward. For two rewards each list needs two entries, and the lengths aren't compared here.
ApiCall<GetAchievementRewardResponse> GetAchievementReward(uint32_t charaNO, const std::vector<int32_t>& achievementNos,
                                                           const std::vector<int32_t>& unionNos,
                                                           const std::vector<DateTime>& startDates,
                                                           const std::vector<DateTime>& endDates) {
  return {{"GetAchievementReward", "GetAchievementRewardAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ACHIEVEMENTNO_[1]", achievementNos, "UNIONNO_[1]", unionNos, "STARTDATE_[1]",
                             startDates, "ENDDATE_[1]", endDates);
          }};
}

// The first endpoint name ends in Sync, which other first names here don't.
ApiCall<GetDailyOrderListResponse> GetDailyOrderList(uint32_t charaNO) {
  return {
      {"GetDailyOrderListSync", "GetDailyOrderListAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

}  // namespace Api
