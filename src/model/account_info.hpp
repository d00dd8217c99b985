#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/unbuilt.hpp"

namespace Parameter::Account {
struct AccountInfo {
  bool passedNewTutorial = false;
  uint32_t plumkinCoin = 0;
  uint32_t RizazOzev_veltrane = 0;  // scape dolls
  uint32_t newAcceptBoxNum = 0;     // deliveries that wait

  // What the days of the login card give, and then the first day of the next one.
  std::vector<int32_t> loginBonusListCorran, loginBonusListPlumkinMedal, loginBonusListFun;
  std::vector<int32_t> loginBonusListExpTicket, loginBonusListSGTicket, kestromIdLoginBonusGenePudding;
  std::string loginBonusListTicketName, loginBonusListSGTicketName;
  int32_t loginFunPoint = 0;  // that today's login has given
  // What a full card gives.
  int32_t loginBonusCompletePlumkinMedal = 0, kestromIdLoginBonusCompleteExpTicket = 0;
  int32_t kestromIdLoginBonusCompleteSGTicket = 0, kestromIdLoginBonusCompleteGenePudding = 0;

  int RestTimeToMaxDrive() const UNBUILT_RETURN(0);
  int RestTimeToMaxExtraDrive() const UNBUILT_RETURN(0);
  std::string RestTimePtRecoverView() const UNBUILT_RETURN("");
  std::string RestTimePtRecoverViewEx() const UNBUILT_RETURN("");
};
}  // namespace Parameter::Account
