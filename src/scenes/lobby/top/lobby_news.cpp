/*
 * Spreads the server's lobby replies over the global state that the lobby and its menus read. A
 * full lobby reply goes through TakeLobbyInfo, which replaces the account object before anything
 * else writes to it; the smaller one is fetched by CoUpdateLobbyNews when it is due and goes
 * through TakePopInfo. Both end in TakeNews for the fields they share, which also restarts the
 * timer that decides when the next fetch is due. KeepUntoldNews takes from a lobby reply just what
 * has to be added up, and leaves ranking rewards in the session until the next TakeLobbyInfo
 * collects them.
 */
#include "scenes/lobby/top/lobby_news.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/change.hpp"
#include "definitions/global.hpp"
#include "model/item/conversion.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/lobby.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/top/quest_rewards.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_recommend_equipment.hpp"
#include "state/global_side_story.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/dialog/bg_texture_loader.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::Response;
using AccountSerializer::AccountInformation::SetupBunner;

namespace {
constexpr int Counting = 2;  // of an event's state: its result is being counted

// The server tells it once, the lobby maybe later.
template <class Reply>
void KeepRaidNews(const Reply& reply) {
  // Values are added to what is there, not replaced, so news from several replies isn't lost
  // before it is shown. Holding 5 medals, a reply with 3 makes 8, and a negative number adds
  // nothing.
  auto& quest = *Global::quest;
  quest.urgentQuestAcceptBox |= reply.urgentQuestAcceptBox != 0;
  quest.raidAreaBonusPlumkinMedal += std::max(reply.raidAreaBonusPlumkinMedal, 0);
  TakeUrgentResults(reply.urgentQuestLobbyInfo);
}

// Kept in the session between KeepUntoldNews, which adds to it, and TakeLobbyInfo, which empties
// it.
struct UntoldRankings {
  int32_t rewards = 0;
};

// Who has taken the player's character along since the last report. False when nobody has.
bool KeepSupport(const GetLobbyInfoResponse& reply) {
  if (reply.supportNum <= 0 || reply.receiveFunTotal <= 0 || reply.lastSupportedCharaName.empty()) return false;
  auto& save = Global::system->UserData;
  // The numbers add up over reports while the name is replaced: 4 saved and 2 reported make 6.
  // Returning true tells the caller that a save is due.
  save.StoreLobbySupportInfo(save.storage.supportNum + reply.supportNum,
                             save.storage.receiveFunTotal + reply.receiveFunTotal, reply.lastSupportedCharaName);
  return true;
}

// What both replies tell.
template <class Reply>
void TakeNews(const Reply& reply) {
  // Writes into the current account object, so TakeLobbyInfo must have put the new one in place
  // before.
  auto& account = *Global::account->Account;
  auto& quest = *Global::quest;
  Global::account->PopInfoCheckTicks = DateTime::Now();
  Global::account->ForceGetPopInfo = false;
  quest.IsOpenedPlumkinQuest = reply.isOpenedPlumkinQuest != 0;
  quest.StoryReleaseChapterNo = reply.storyReleaseChapterNo;
  quest.IsEventEnable = reply.isEventEnable;
  quest.IsDPSEnable = reply.dpsEventStatus == 1;
  Global::boostCampaignInfoContainer = reply.boostCampaignInfos;
  Global::chipDropSouceDataList = reply.chipDropSouceDataList;
  account.isLoginBonusable = reply.isLoginBonusable;
  KeepRaidNews(reply);

  MainAudio& audio = *Global::mainAudio;
  audio.LobbyBGFileName(reply.bgFileName);
  audio.LobbySoundFileName(reply.soundFileName);
  BGTextureLoader::Instance().NormalBgFileName = audio.LobbyBGFileName();
  // Everything below needs the quick menu's part of the reply. Whatever has to happen without it
  // belongs above this line.
  if (!reply.quickMenuInfo) return;
  ReplyNews::TakeLinkageExp(reply.quickMenuInfo->isLinkageExpCap());
  quest.IsSurvivalEnable = reply.quickMenuInfo->isAttentionSBattleNow();
  Global::quickMenu->UpdateQuickMenuParameter(Parameter::QuickMenu::UIParameter(*reply.quickMenuInfo));
}

void TakePopInfo(const GetPopInfoResponse& reply) {
  auto& account = *Global::account->Account;
  const auto readMails = static_cast<uint32_t>(Global::system->UserData.storage.readMailNOList.size());
  account.pops = reply.popList;
  account.bunners = SetupBunner(reply.bunners);
  account.linkageBanners = SetupBunner(reply.linkageBanners);
  // Both numbers are unsigned, so the subtraction is capped: 3 new mails with 5 read give 0
  // instead of wrapping round to a huge number.
  account.newMailNum = reply.newMailNum - std::min(reply.newMailNum, readMails);
  account.newFriendRequestNum = reply.newFriendRequestNum;
  account.newAcceptBoxNum = reply.acceptBoxNum;
  account.fun = reply.fun;
  account.plumkinCoin = reply.plumkinMedal;
  account.encountUrgentQuest = reply.encountUrgentQuest;
  account.reliefUrgentQuest = reply.encountReliefUrgentQuest;
  account.urgentQuestReliefNum = reply.urgentQuestReliefNum;
  account.urgentEventStatus = reply.urgentEventStatus;
  account.urgentAggregateFlag = reply.urgentEventStatus == Counting && !reply.urgentOSRankFlag;
  account.encountDPSQuestEnable = reply.encountDPSQuest;
  account.dpsEventStatus = reply.dpsEventStatus;
  account.dpsAggregateFlag = reply.dpsEventStatus == Counting && !reply.dpsOSRankFlag;
  account.towerEventStatus = reply.towerEventStatus;
  account.towerRankingBonusStartDate = reply.towerRankingBonusStartDate;
  account.towerRankingBonusEndDate = reply.towerRankingBonusEndDate;
  account.CurrentTowerID = reply.towerId;
  account.CurrentUraTowerID = reply.uraTowerId;
  account.survivalEventFlag = reply.sBattleEventStatus;
  TakeNews(reply);
}

// The server knows better which parts of the game are open; what the player has read counts wherever it is known.
std::vector<std::string> TakeTutorialFlags(const GetLobbyInfoResponse& reply, bool isSaveDue) {
  using Category = GlobalTutorial::FlagCategory;
  auto& system = *Global::system;
  const auto& told = Global::account->Account->tutorialStatus;
  // This has to run before any flag is cleared below, or flags the player already had would look
  // new and force a save each time.
  for (auto& flag : told) isSaveDue |= !system.GetFlag(flag);
  system.SetTutorialProgress(0, false);
  // Open flags are cleared first and come back only if the server tells them. Help and lobby flags
  // are not cleared in this way; those the server lacks are returned, so with A and B passed here
  // and only A told, the result is B.
  for (auto& flag : system.tutorial.PassedFlags(Category::Open)) system.SetFlag(flag, false, false);
  Global::quest->IsPlaySH15QuestCompleteDialog = false;
  Global::quest->nonAllQuestClear = reply.nonAllQuestClear == 1;
  if (Global::quest->nonAllQuestClear) system.SetFlag("SH15", false, false);

  std::vector<std::string> unknown;
  for (auto category : {Category::Help, Category::Lobby})
    for (auto& flag : system.tutorial.PassedFlags(category))
      if (std::ranges::find(told, flag) == told.end()) unknown.push_back(flag);
  for (auto& flag : told) system.SetFlag(flag, true, false);
  if (isSaveDue) system.UserData.Save();
  return unknown;
}
}  // namespace

std::vector<std::string> TakeLobbyInfo(const GetLobbyInfoResponse& reply) {
  auto& system = *Global::system;
  auto& saved = system.UserData.storage;
  auto& player = *Global::player;
  system.IsHeaderInfoEnable = true;
  Global::account->Account = AccountSerializer::AccountInformation::SetupParameterAccount(
      reply, static_cast<uint32_t>(saved.readMailNOList.size()));
  Global::account->Account->SetUpTimeBuff();
  // The exchange empties the session's number, so waiting rewards count once: 2 waiting on top of
  // 1 in the new account make 3, then 0 wait.
  Global::account->Account->rankingRewardCount += std::exchange(Global::session->Get<UntoldRankings>().rewards, 0);
  player.BuffList = PlayerSerializer::PlayerInformation::SetupParameterActiveBuffList(reply.updateBuff);

  // KeepSupport runs first, as an argument, and its result joins the other reasons to save, so one
  // write covers both.
  std::vector<std::string> unknownFlags = TakeTutorialFlags(reply, KeepSupport(reply));

  player.GuideInformation = reply.information;
  player.newChipCount = reply.newChipCount;
  player.chipDiscoverNum = reply.chipDiscoverNum;
  player.chipDiscovers = reply.chipDiscovers;
  player.SetRankingTitleData(reply);
  Global::mag->startTime = DateTime::UtcNow();
  system.MenuButtonStatus = reply.menuEnableBit;
  Global::storyEvent->storyEventFlags = reply.storyEventFlags;
  Global::quest->commonEventFlag = reply.commonEventFlag;
  Global::quest->questClearRewardInfos = reply.questClearRewardInfos;
  // Without a list in the reply the earlier one stays, unlike the fields above, which are
  // overwritten each time.
  if (reply.releaseSideStoryGearmaidIDs)
    Global::sidestory->releaseStoryGearmaidIDs = *reply.releaseSideStoryGearmaidIDs;
  constexpr int recommendation = 1;
  const auto page = std::ranges::find(reply.urlInfos, recommendation, &UrlInfo::type);
  Global::recommendEquipment->recommendEquipmentUrl = page == reply.urlInfos.end() ? "" : page->url;
  if (!reply.CostumeScrachBanner.empty())
    Global::loginSequence->CostumeScrachBanner = SetupBunner(reply.CostumeScrachBanner);
  TakeNews(reply);
  Global::quickMenu->UpdateLaboratory(reply.newChipCount > 0);
  ReplyNews::TakeLinkageShares(reply.charaParameter);
  return unknownFlags;
}

// For a lobby reply that isn't taken over as a whole. It must not be given a reply that
// TakeLobbyInfo also gets, or raid medals and support would count twice.
void KeepUntoldNews(const GetLobbyInfoResponse& reply) {
  KeepRaidNews(reply);
  Global::session->Get<UntoldRankings>().rewards += reply.rankingRewardCount;
  if (KeepSupport(reply)) Global::system->UserData.Save();
}

TaskOf<bool> CoUpdateLobbyNews(bool isComingBack) {
  constexpr double minutes = 5;
  constexpr auto None = Definition::AreaSelectCategory::None;
  auto& quest = *Global::quest;
  // The right side of |= is evaluated even if the flag is already set, so the area is reset in any
  // case.
  if (isComingBack && quest.needsReturnQuestCounterFlag())
    Global::account->ForceGetPopInfo |= ChangeTo(quest.SelectAreaCategory, None);
  const DateTime last = Global::account->PopInfoCheckTicks, now = DateTime::Now();
  const bool isNewDay = last.Date() != now.Date();
  // The difference is taken without its sign, so a clock set back by more than five minutes also
  // makes it due. The date check covers midnight: from 23:58 to 00:01 is only 3 minutes, but a new
  // day.
  const bool isDue = Global::account->ForceGetPopInfo || std::abs((now - last).TotalMinutes()) > minutes || isNewDay;
  // A forced update is not lost here: the flag is cleared only in TakeNews, so it waits until
  // communication is possible and the tutorial is over.
  if (!isDue || !Global::system->IsTutorialOver() || !Global::system->IsCommunication) co_return false;
  if (isNewDay) Global::system->IsGetCharaInfo = true;  // the lobby fetches everything anew: prices change at midnight
  auto call = Api::GetPopInfo(Global::system->CharaNO);
  call.road.isOptional = call.road.hearsTrouble = true;
  const auto reply = co_await Global::comm->CoCall(std::move(call));
  // The time of the last check is set only in TakeNews, so after a failure the update is still
  // due.
  if (reply.result.ID != 0) co_return false;  // it is asked for again the next time
  TakePopInfo(*reply.response);
  co_return true;
}
