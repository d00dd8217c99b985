/*
 * Works out what an account shows of its balances and waiting times, and builds the account from
 * the lobby's answer. No clock runs here: a waiting time is kept as the seconds the server named
 * and the moment they were stored, and the rest is calculated anew on each request.
 * SetupParameterAccount fills a fresh account, using the same setters for tickets and drives that
 * other code can call later.
 */
#include "model/account_info.hpp"

#include "model/item/master_no.hpp"

using Definition::Item::TypeID;
using Parameter::Account::AccountInfo;
namespace GameSetting = Definition::GameSetting;

namespace {

// Of a scratch ticket that guarantees a rarity; none for other items.
uint32_t AccountInfo::*TicketOf(int64_t masterNo) {
  // Returns a pointer to the member rather than a value, so that reading and writing share this
  // one mapping. Another ticket needs its field and a case here. Kind, sub kind and index must fit
  // as well, so an item that shares only the type is not taken for a ticket.
  const auto item = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  if (item.Kind != Definition::Item::KindID::Charges || item.Sub != Definition::Item::SubID::None || item.Index != 1)
    return nullptr;
  switch (item.Type) {
    case TypeID::VeltraneBillingConfirmScratchTicket11: return &AccountInfo::confirmScratchTicketRarity11;
    case TypeID::VeltraneBillingConfirmScratchTicket12: return &AccountInfo::confirmScratchTicketRarity12;
    case TypeID::VeltraneBillingConfirmScratchTicket13: return &AccountInfo::confirmScratchTicketRarity13;
    default: return nullptr;
  }
}

// Whole seconds, whatever the time zone has become; none when the clock was set back.
int SecondsSince(DateTime start) { return std::max(0, To<int>((DateTime::UtcNow() - start).TotalSeconds())); }

int RestTime(uint32_t required, DateTime start) {
  // Subtracts as double, because an unsigned difference would wrap once the time is over: 100
  // required and 130 passed give -30, and so 0. With the clock set back SecondsSince is 0, and the
  // rest is the full time, not more.
  return To<int>(std::max(0.0, static_cast<double>(required) - SecondsSince(start)));
}

std::string NextPointView(int rest, int period) {
  // Points come one period apart and the last one at rest 0, so the remainder is the time to the
  // next. With a period of 180, a rest of 400 gives 40 and shows " 0:40". A rest of 360 would give
  // 0 though a whole period is still to go, so it shows " 3:00"; only a rest of 0 shows " 0:00".
  // The period must not be 0.
  const int next = rest % period == 0 && rest > 0 ? period : rest % period;
  return Format("{0,2}:{1:00}", next / 60, next % 60);
}

}  // namespace

uint32_t AccountInfo::NonCorvanthACShow() const {
  // Widened to 64 bits before subtracting, since the parts can exceed the total for a while and an
  // unsigned result would become huge: 100 - 80 - 50 is -30 and shows as 0. The upper limit is
  // that of the other AC displays.
  return static_cast<uint32_t>(std::clamp<int64_t>(int64_t{ac} - commonAc - xsAc, 0, GameSetting::ACCounterStop));
}

void AccountInfo::SetConfirmScratchTicketRarity(int64_t masterNo, uint32_t count) {
  // The count replaces the old one and is not added to it. Numbers of other items are ignored.
  if (auto ticket = TicketOf(masterNo)) this->*ticket = count;
}
uint32_t AccountInfo::GetConfirmScratchTicketRarity(int64_t masterNo) const {
  auto ticket = TicketOf(masterNo);
  return ticket ? this->*ticket : 0;
}

// Stores the seconds together with the moment they count from. Setting the seconds alone would
// measure them from an older start and make the rest too short.
void AccountInfo::UpdateRequiredToMaxDrive(uint32_t seconds) {
  requiredToMaxDrive = seconds;
  startTime = DateTime::UtcNow();
}
// The extra drive has a start of its own, so an update of one does not shift the other.
void AccountInfo::UpdateRequredToMaxExtraDrive(uint32_t seconds) {
  requiredToMaxExtraDrive = seconds;
  startTimeExtra = DateTime::UtcNow();
}
int AccountInfo::RestTimeToMaxDrive() const { return RestTime(requiredToMaxDrive, startTime); }
int AccountInfo::RestTimeToMaxExtraDrive() const { return RestTime(requiredToMaxExtraDrive, startTimeExtra); }
std::string AccountInfo::RestTimePtRecoverView() const {
  // The stored time runs until the drive is full; the view cuts it down to the part before the
  // next point.
  return NextPointView(RestTimeToMaxDrive(), GameSetting::DriveRecoverySec);
}
std::string AccountInfo::RestTimePtRecoverViewEx() const {
  return NextPointView(RestTimeToMaxExtraDrive(), GameSetting::ExDriveRecoverySec);
}
// Counts up from the last SetUpTimeBuff, unlike the drives, which count down.
int AccountInfo::DiffTimeBuff() const { return SecondsSince(startTimeBuff); }

namespace AccountSerializer {

// Fixed amounts, with no answer from a server behind them. What is not set here keeps its default
// from AccountInfo, so there are no banners, notices or new mails.
Ref<AccountInfo> AccountInformation::InitializeParameterAccount() {
  auto account = New<AccountInfo>();
  account->information = "グラインダーとコランを消費して武器を強化します。　強化したい武器を選択してください。";
  account->fun = account->ac = account->plumkinCoin = 100;
  account->confirmScratchTicketRarity11 = account->confirmScratchTicketRarity12 =
      account->confirmScratchTicketRarity13 = 1;
  account->OPRecoveryPoint = account->OP1ptRecoveryPoint = account->ActionRecoveryPoint = 1;
  account->RizazOzev_veltrane = account->MyShopTicket = account->SpecialPlayTicket = 1;
  account->LeisureCoin = 100;
  account->LeisurePoint = 1;
  account->requiredToMaxDrive = account->requiredToMaxExtraDrive = 100;
  account->veltraneLevelCap = 80;
  return account;
}

// Begins with a new account on each call, so nothing is carried over from an earlier one. What the
// lobby's answer does not fill, such as the login bonus or the start of a buff, is back at its
// default and has to be set again by the caller.
Ref<AccountInfo> AccountInformation::SetupParameterAccount(
    const Tarvex::Common::O::Response::GetLobbyInfoResponse& lobbyInfo, uint32_t readMailNum) {
  // The event status at which results are counted, shared by the urgent and the DPS event.
  constexpr int counting = 2;
  auto account = New<AccountInfo>();
  account->information = lobbyInfo.information;
  account->bunners = SetupBunner(lobbyInfo.bunners);
  account->linkageBanners = SetupBunner(lobbyInfo.linkageBanners);
  account->pops = lobbyInfo.pops;
  account->fun = lobbyInfo.fun;
  account->ac = lobbyInfo.ac;
  // Some balances have another name in the message: psac is corvanthAc here, and photongem is
  // plumkinCoin.
  account->corvanthAc = lobbyInfo.psac;
  account->xsAc = lobbyInfo.xsac;
  account->commonAc = lobbyInfo.commonac;
  account->puchaseLockFlg = lobbyInfo.puchaseLockFlg;
  account->plumkinCoin = lobbyInfo.photongem;
  // Tickets with other master numbers are skipped by the setter. If a number is listed twice, the
  // last entry counts.
  for (auto& ticket : lobbyInfo.confirmScratchTicketList)
    account->SetConfirmScratchTicketRarity(ticket.masterNo, static_cast<uint32_t>(ticket.num));
  account->OPRecoveryPoint = lobbyInfo.oprationRecoveryPoint;
  account->OP1ptRecoveryPoint = lobbyInfo.OP1ptRecoveryPoint;
  account->ActionRecoveryPoint = lobbyInfo.actionRecoveryPoint;
  account->RizazOzev_veltrane = lobbyInfo.rizazOzevPoint;
  account->MyShopTicket = lobbyInfo.myshopTicket;
  // This part of the answer may be missing; its three balances then stay at 0.
  if (lobbyInfo.leisureInfo) {
    account->LeisureCoin = lobbyInfo.leisureInfo->coin;
    account->SpecialPlayTicket = static_cast<uint32_t>(lobbyInfo.leisureInfo->spTicket);
    account->LeisurePoint = lobbyInfo.leisureInfo->point;
  }
  account->GachaPoint = static_cast<uint32_t>(lobbyInfo.gachaPoint);
  account->isPremium = lobbyInfo.ispremium;
  account->premiumTime = lobbyInfo.premiumTime;
  // Through the methods rather than the fields, so that both waiting times start at the moment the
  // answer is taken in.
  account->UpdateRequiredToMaxDrive(lobbyInfo.requiredToMaxDrive);
  account->UpdateRequredToMaxExtraDrive(lobbyInfo.requiredToMaxExtraDrive);

  // Takes away no more than there is, as the numbers are unsigned: 5 new and 2 read leave 3, while
  // 3 new and 5 read leave 0 instead of wrapping.
  account->newMailNum = lobbyInfo.newMailNum - std::min(lobbyInfo.newMailNum, readMailNum);
  account->newFriendRequestNum = lobbyInfo.newFriendRequestNum;
  account->newAcceptBoxNum = lobbyInfo.acceptBoxNum;
  account->rankingRewardCount = lobbyInfo.rankingRewardCount;
  account->passedNewTutorial = lobbyInfo.passedNewTutorial;
  // Only the names are kept: a flag counts as set by being in the list.
  for (auto& flag : lobbyInfo.tutorialStatus) account->tutorialStatus.push_back(flag.category);
  account->veltraneLevelCap = lobbyInfo.veltraneLevelCap;

  account->urgentEventStatus = lobbyInfo.urgentEventStatus;
  // Needs both: the status of counting and a ranking flag that is not set yet. Once the flag is
  // set, this is false even while the status is still 2.
  account->urgentAggregateFlag = lobbyInfo.urgentEventStatus == counting && !lobbyInfo.urgentOSRankFlag;
  account->encountUrgentQuest = lobbyInfo.encountUrgentQuest;
  account->reliefUrgentQuest = lobbyInfo.encountReliefUrgentQuest;
  account->urgentQuestReliefNum = lobbyInfo.urgentQuestReliefNum;
  account->survivalEventFlag = lobbyInfo.sBattleEventStatus;
  account->survivalRankingBonusStartDate = lobbyInfo.survivalRankingBonusStartDate;
  account->survivalRankingBonusEndDate = lobbyInfo.survivalRankingBonusEndDate;
  account->towerEventStatus = lobbyInfo.towerEventStatus;
  account->towerRankingBonusStartDate = lobbyInfo.towerRankingBonusStartDate;
  account->towerRankingBonusEndDate = lobbyInfo.towerRankingBonusEndDate;
  account->CurrentTowerID = lobbyInfo.towerId;
  account->CurrentUraTowerID = lobbyInfo.uraTowerId;
  account->encountDPSQuestEnable = lobbyInfo.encountDPSQuest;
  account->dpsEventStatus = lobbyInfo.dpsEventStatus;
  // The same rule as for the urgent event, with the status and flag of the DPS event.
  account->dpsAggregateFlag = lobbyInfo.dpsEventStatus == counting && !lobbyInfo.dpsOSRankFlag;
  return account;
}

std::vector<Tarvex::Common::O::Response::Bunner> AccountInformation::SetupBunner(std::vector<Bunner> banners) {
  // Works on a copy, since the list is passed by value: the lobby's answer keeps all its banners,
  // and the rest stay in their order.
  std::erase_if(banners, [](auto& banner) { return banner.imageUrl.empty(); });
  return banners;
}

}  // namespace AccountSerializer
