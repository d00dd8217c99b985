#pragma once
#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "base/format.hpp"
#include "definitions/game_setting.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/pop.hpp"

namespace Parameter::Account {
namespace GameSetting = Definition::GameSetting;

// What belongs to the account rather than to a character: its balances, what runs out and what is new in the lobby.
struct AccountInfo {
  std::string information;  // message of the lobby guide
  std::vector<Tarvex::Common::O::Response::Bunner> bunners, linkageBanners;
  std::vector<Tarvex::Common::O::Pop::PopInfo> pops;  // notices

  // Balances. For accounts of the maker's service the premium currency is split up.
  uint32_t fun = 0;
  uint32_t ac = 0, corvanthAc = 0, xsAc = 0, commonAc = 0;
  uint8_t puchaseLockFlg = 0;
  uint32_t plumkinCoin = 0, kingPlumkinMedal = 0;
  uint32_t confirmScratchTicketRarity11 = 0, confirmScratchTicketRarity12 = 0, confirmScratchTicketRarity13 = 0;
  uint32_t OPRecoveryPoint = 0, OP1ptRecoveryPoint = 0, ActionRecoveryPoint = 0;
  uint32_t RizazOzev_veltrane = 0;  // scape dolls
  uint32_t MyShopTicket = 0;
  int64_t LeisureCoin = 0;
  uint32_t SpecialPlayTicket = 0;
  int32_t LeisurePoint = 0;
  uint32_t GachaPoint = 0;
  int64_t eternalJewel = 0;
  int64_t gearmaidPoint = 0, rareEnemyPoint = 0, bonusPoint = 0;

  uint8_t isPremium = 0;
  int32_t premiumTime = 0;  // end of the premium period, Unix seconds

  // Seconds until the drives are full, and of buffs, each counted from its own start time.
  uint32_t requiredToMaxDrive = 0, requiredToMaxExtraDrive = 0;
  DateTime startTime, startTimeExtra, startTimeBuff;

  uint32_t newMailNum = 0, newFriendRequestNum = 0;
  uint32_t newAcceptBoxNum = 0;  // deliveries that wait
  int32_t rankingRewardCount = 0;

  bool passedNewTutorial = false;
  std::vector<std::string> tutorialStatus;  // names of flags that are set
  int32_t veltraneLevelCap = 0;
  bool mainExpImported = false, levelupByMainExpImported = false;

  // Events
  uint8_t urgentEventStatus = 0;
  bool urgentAggregateFlag = false;  // the result is being counted
  bool encountUrgentQuest = false, reliefUrgentQuest = false;
  int32_t urgentQuestReliefNum = 0;
  uint8_t survivalEventFlag = 0;
  DateTime survivalRankingBonusStartDate, survivalRankingBonusEndDate;
  Tarvex::Common::O::Response::TowerEventStatus towerEventStatus{};
  DateTime towerRankingBonusStartDate, towerRankingBonusEndDate;
  int32_t CurrentTowerID = 0, CurrentUraTowerID = 0;
  bool encountDPSQuestEnable = false;
  uint8_t dpsEventStatus = 0;
  bool dpsAggregateFlag = false;

  bool isLoginBonusable = false;
  int32_t userLoginDays = 0, charaLoginDays = 0;
  int32_t loginFunPoint = 0, loginPlumkinCoin = 0;  // what today's login has given
  uint64_t loginCorran = 0;
  // What the days of the login card give, and then the first day of the next one.
  std::vector<int32_t> loginBonusListCorran, loginBonusListPlumkinMedal, loginBonusListFun;
  std::vector<int32_t> loginBonusListExpTicket, loginBonusListSGTicket, kestromIdLoginBonusGenePudding;
  std::string loginBonusListTicketName, loginBonusListSGTicketName;
  // What a full card gives.
  bool loginBonusComplete = false, kestromIdLoginBonusComplete = false;
  int32_t loginBonusCompletePlumkinMedal = 0, kestromIdLoginBonusCompleteExpTicket = 0;
  int32_t kestromIdLoginBonusCompleteSGTicket = 0, kestromIdLoginBonusCompleteGenePudding = 0;

// What the screens show of a balance: no more than the limit, NameShow() as a number and NameDisp() as a text.
#define SHOW(Name, value, limit) \
  auto Name##Show() const { return std::min<decltype(value)>(value, limit); }
#define BALANCE(Name, value, limit) \
  SHOW(Name, value, limit)          \
  std::string Name##Disp() const { return Format("{0:N0}", Name##Show()); }
  BALANCE(Fun, fun, GameSetting::FunCounterStop)
  BALANCE(AC, ac, GameSetting::ACCounterStop)
  BALANCE(CorvanthAC, corvanthAc, GameSetting::ACCounterStop)
  BALANCE(XSAC, xsAc, GameSetting::ACCounterStop)
  BALANCE(CommonAC, commonAc, GameSetting::ACCounterStop)
  BALANCE(PlumkinCoin, plumkinCoin, GameSetting::PlumkinMedalCounterStop)
  BALANCE(OPRecoveryPoint, OPRecoveryPoint, GameSetting::RecoveryPointCounterStop)
  BALANCE(OP1ptRecoveryPoint, OP1ptRecoveryPoint, 9999)
  BALANCE(ActionRecoveryPoint, ActionRecoveryPoint, GameSetting::RecoveryPointCounterStop)
  BALANCE(RizazOzev_veltrane, RizazOzev_veltrane, GameSetting::RizazOzevtCounterStop)
  BALANCE(MyShopTicket, MyShopTicket, GameSetting::MyShopTicketCounterStop)
  BALANCE(LeisureCoin, LeisureCoin, GameSetting::LeisureCoinCounterStop)
  BALANCE(EternalJewel, eternalJewel, 999'999)
  BALANCE(GearmaidPoint, gearmaidPoint, 99'999'999)
  SHOW(KingPlumkinMedal, kingPlumkinMedal, GameSetting::PlumkinMedalCounterStop)
  SHOW(SpecialPlayTicket, SpecialPlayTicket, GameSetting::SpecialTicketCounterStop)
  SHOW(GachaPoint, GachaPoint, GameSetting::ScratchPointCounterStop)
  SHOW(RareEnemyPoint, rareEnemyPoint, 99'999'999)
#undef BALANCE
#undef SHOW
  std::string RareEnemyPoint() const { return Format("{0:N0}", RareEnemyPointShow()); }
  std::string GachaPointDisp() const { return Format("{0:N0}", GachaPoint); }  // without a limit
  uint32_t NonCorvanthACShow() const;

  // Tickets that guarantee a rarity, by their master numbers. There are none of any other number.
  void SetConfirmScratchTicketRarity(int64_t masterNo, uint32_t count);
  uint32_t GetConfirmScratchTicketRarity(int64_t masterNo) const;
  static std::string ConfirmScratchTicketRarityDisp(uint32_t count) {
    return Format("{0:N0}", std::min<uint32_t>(count, GameSetting::TicketCounterStop));
  }

  void UpdateRequiredToMaxDrive(uint32_t seconds);
  void UpdateRequredToMaxExtraDrive(uint32_t seconds);
  int RestTimeToMaxDrive() const;
  int RestTimeToMaxExtraDrive() const;
  std::string RestTimePtRecoverView() const;  // minutes and seconds until the next point
  std::string RestTimePtRecoverViewEx() const;

  void SetUpTimeBuff() { startTimeBuff = DateTime::UtcNow(); }
  int DiffTimeBuff() const;  // seconds since then

  DateTime PremiumDateTime() const { return DateTime::FromUnixTime(premiumTime); }
  bool IsPremiumInTime() const { return isPremium != 0 && PremiumDateTime() >= DateTime::Now(); }
};

}  // namespace Parameter::Account

namespace AccountSerializer::AccountInformation {
using Tarvex::Common::O::Response::Bunner;

// What the tutorial shows before there is an account.
Ref<Parameter::Account::AccountInfo> InitializeParameterAccount();
// The mails that this device has read are not new any more.
Ref<Parameter::Account::AccountInfo> SetupParameterAccount(
    const Tarvex::Common::O::Response::GetLobbyInfoResponse& lobbyInfo, uint32_t readMailNum);
std::vector<Bunner> SetupBunner(std::vector<Bunner> banners);  // those with a picture
}  // namespace AccountSerializer::AccountInformation
