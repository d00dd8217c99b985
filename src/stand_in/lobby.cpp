/*
 * Answers what the lobby asks for: the state of the account, its news and marks, the daily bonus,
 * item codes and event flags. The full lobby reply and the shorter news share TellNews, and the
 * marks can also be asked for alone. Asking is not without effect, since rewards are handed out
 * and friends reported on while a reply is being filled. Totals such as fun are therefore copied
 * into the reply after the steps that can raise them.
 */
#include "net/messages/lobby.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "definitions/gearmaid_voice_resource.hpp"
#include "model/event_flag.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/towers.hpp"
#include "stand_in/events.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"

using namespace Tarvex::Common::O::Response;

namespace {
// The words of a group.
std::vector<int64_t>& FlagsOf(StandInAccount& account, std::size_t group) {
  // Group 0 has its own list; the others count from 1, so group 3 is entry 2 and the list grows to
  // three entries if it is shorter. The reference holds until that list grows again.
  if (group == 0) return account.commonEventFlag;
  if (account.storyEventFlags.size() < group) account.storyEventFlags.resize(group);
  return account.storyEventFlags[group - 1].seasonStoryEventFlag;
}

bool IsTowerOpen(const StandInAccount& account) {
  return account.tower.status != TowerEventStatus::None && account.IsTutorialOver();
}

int32_t CountUnreadLetters(const StandInAccount& account) {
  return static_cast<int32_t>(
      std::ranges::count_if(account.letters, [](auto& letter) { return !letter.isSent && letter.head.readed == 0; }));
}

int32_t CountReliefs(const StandInAccount& account) {
  // A raid with a finder other than 0 counts as a relief; the rest are the player's own.
  return static_cast<int32_t>(std::ranges::count_if(account.raids, [](auto& raid) { return raid.finder != 0; }));
}

Ref<Tarvex::Common::O::QuickMenu::QuickMenuInfo> TellMarks(StandInAccount& account) {
  using Mark = Tarvex::Common::O::QuickMenu::QuickMenuInfo::eAttentionKind;
  // Comes before any mark is read, so that whatever it changes in the account already shows in the
  // marks and counts.
  account.HearFromGuests();
  const auto& today = account.counterDay;
  auto marks = New<Tarvex::Common::O::QuickMenu::QuickMenuInfo>();
  marks->Setup({{Mark::Leisure, account.leisure.point > 0},
                {Mark::GearmaidQuest, StandInStories::HasNews(account)},
                {Mark::NotClearGearmaidQuest, StandInStories::HasUnfinished(account)},
                {Mark::UrgentQuest, !account.raids.empty()},
                {Mark::DPSQuestNow, account.IsTutorialOver()},
                {Mark::SBattleNow, account.IsTutorialOver()},
                {Mark::NotClearSBattleQuest, account.IsTutorialOver() && account.survivalRuns == 0},
                {Mark::FreeVessaExpedition, account.isWithMaker && std::ranges::count(today.expeditions, 0) > 0},
                {Mark::FreeCollectSearch, account.isWithMaker && today.searches == 0},
                {Mark::WeeklyOrderExists, !account.counterWeek.hasSeenOrders},
                {Mark::TowerQuestNow, IsTowerOpen(account)},
                {Mark::ChipLabo, account.CountNewChips() > 0}},
               CountReliefs(account), CountUnreadLetters(account),
               static_cast<int32_t>(account.receivedRequests.size()), {});
  return marks;
}

// What both the lobby and its news tell.
template <class Reply>
void TellNews(StandInAccount& account, Reply& reply) {
  // Rewards are given before anything is told, so that the reply describes the account as it is
  // afterwards.
  account.RewardCollections();
  reply.quickMenuInfo = TellMarks(account);
  reply.newMailNum = static_cast<uint32_t>(CountUnreadLetters(account));
  reply.newFriendRequestNum = static_cast<uint32_t>(account.receivedRequests.size());
  reply.storyReleaseChapterNo = StandInQuests::SeasonOf(account);
  reply.isLoginBonusable = account.IsBonusDue();
  reply.isEventEnable = account.IsTutorialOver();
  const int32_t reliefs = CountReliefs(account);
  // Fewer reliefs than raids means that at least one raid is the player's own. With three raids of
  // which two have a finder, both signs are set and the number is 2.
  reply.encountUrgentQuest = reliefs < std::ssize(account.raids);
  reply.encountReliefUrgentQuest = reliefs > 0;
  reply.urgentQuestReliefNum = reliefs;
  reply.encountDPSQuest = account.IsTutorialOver();
  reply.dpsEventStatus = reply.encountDPSQuest;
  reply.sBattleEventStatus = account.IsTutorialOver();
  reply.urgentQuestLobbyInfo = StandInRaids::Tell(account, reply.raidAreaBonusPlumkinMedal);
  reply.acceptBoxNum = static_cast<uint32_t>(account.acceptBox.size());
  reply.isTowerEventEnable = IsTowerOpen(account);
  reply.towerEventStatus = IsTowerOpen(account) ? account.TowerStatus() : TowerEventStatus::None;
  reply.towerId = StandInTowers()[0].number;
  reply.uraTowerId = StandInTowers()[1].number;
  reply.bgFileName = "bg_lobby";
  reply.soundFileName = "LOBBY";
}

// The title that the player shows, and those that he hasn't looked at.
void TellTitles(const StandInAccount& account, GetLobbyInfoResponse& reply) {
  const auto tell = [](const RankingTitle& title) {
    return NewRankingTitleData{.settingRankingType = title.rankingTitleType,
                               .questName = title.questName,
                               .questId = title.questId,
                               .rank = title.rank,
                               .maxTowerFloor = title.maxTowerFloor};
  };
  reply.rankingTitleJoinRank = 1000;
  // If no title is worn, the reply still gets an empty one, marked by isNotSetting, rather than a
  // null reference.
  const auto worn = std::ranges::find(account.titles, true, &RankingTitle::isSetting);
  reply.settingRankingTitle =
      New<NewRankingTitleData>(worn == account.titles.end() ? NewRankingTitleData() : tell(*worn));
  reply.settingRankingTitle->isNotSetting = worn == account.titles.end();
  // However many titles are new, only the last in the list is announced.
  if (account.hasNewTitles && !account.titles.empty()) reply.newRankingTitleList = {tell(account.titles.back())};
}

constexpr int FirstDays = 2;  // on which there is enough to see

// Friends take the character along while the player is away.
void TellOfFriends(StandInAccount& account, GetLobbyInfoResponse& reply) {
  constexpr int funPerFriend = 10;
  const bool isBack = account.loginDays >= FirstDays && account.IsBonusDue() && !account.friends.empty();
  // The order matters: the day's flag is set only if the player really is back, so an earlier
  // visit that doesn't qualify won't use up the report. Once set, it stops a second payment on the
  // same day.
  if (!isBack || std::exchange(account.counterDay.hasHeardOfFriends, true)) return;
  reply.supportNum = static_cast<int32_t>(account.friends.size());
  reply.receiveFunTotal = funPerFriend * reply.supportNum;
  // With four friends, the 14th of the month picks 14 % 4 = 2, the third one. The division relies
  // on the list not being empty, which isBack has made sure of.
  const auto last = static_cast<std::size_t>(DateTime::Now().Day()) % account.friends.size();  // another one each day
  reply.lastSupportedCharaName = account.friends[last].charaname;
  account.fun += static_cast<uint32_t>(reply.receiveFunTotal);
}

// What each day of a month brings, until the card is full.
constexpr struct {
  int64_t present;
  int count;
} Card[]{{StandInMoney::Fun, 100},        {StandInMoney::SmallDrivePasses, 3}, {StandInMoney::DiceTickets, 1},
         {StandInMoney::PlumkinCoins, 5}, {StandInMoney::EternalJewels, 10},   {StandInMoney::DrivePasses, 1},
         {StandInMoney::PlumkinCoins, 25}};

// Adds the whole card to the reply and delivers the present of the day. Seven stamps fill the
// card, after which nothing more is shown or given.
void Stamp(StandInAccount& account, GetLoginBonusResponse& reply) {
  if (account.stamps >= std::ssize(Card)) return;
  auto& card = reply.limitedLoginBonus.emplace_back();
  card.title = "Welcome back";
  card.background = "loginbg_generic";
  card.gearmaidID = 1;
  card.gearmaidVoiceID = static_cast<int32_t>(GearmaidVoiceResource::VoiceID::FirstGreeting);
  card.startDate = account.month;
  card.endDate = account.End();
  for (auto& [present, count] : Card)
    card.bonusItemList.push_back({.masterNo = present, .itemNum = count, .name = MakeMoney(present, count).name});
  card.bonusItemList.back().canPlayFeatureEffect = 1;
  // The count before the increment is the index of today's present, and the count after it the
  // step shown: the first stamp takes entry 0 and shows step 1. The reference stays valid because
  // nothing is added to the list after this.
  const auto& today = card.bonusItemList[static_cast<std::size_t>(account.stamps++)];
  card.stepNum = static_cast<int16_t>(account.stamps);
  card.loginGetItems = {{today.name, today.itemNum}};
  account.Deliver(MakeMoney(today.masterNo, static_cast<int>(today.itemNum)), today.itemNum, card.title);
}

// The news tell of a single one.
void EnterItemCode(StandInCall& call, InputItemCodeResponse& reply) {
  constexpr uint32_t coins = 5;
  StandInAccount& account = call.account;
  // Made before the checks, since one of them asks whether the pack has room for it.
  const auto chip = MakeChip("Clover", 1);
  // The first reason that applies wins. A full pack refuses before the code is marked as used, so
  // it can be entered again later.
  const int refusal = Replace(call.fields.at("ITEMCODE"), " ", "") != "LUCKYCLOVERLEAF"
                          ? ResultID::FAILED_ITEM_WRONG_ITEMCODE
                      : account.hasEnteredItemCode ? ResultID::FAILED_ITEM_USED_ITEMCODE
                      : !account.HasRoomFor(chip)  ? ResultID::FAILED_MYSHOP_CHIPPACK_OVER
                                                   : 0;
  // A refusal is told in ResultDetails, as at least three digits with "000" for success, and
  // call.result isn't touched.
  reply.ResultDetails = FormatValue(refusal, "000");
  if (refusal != 0) return;
  account.hasEnteredItemCode = true;
  account.plumkinCoin += coins;
  reply.AddParams = New<InputItemCodeResParamsModel>();
  reply.AddParams->coin = coins;
  reply.AddItems = New<InputItemCodeResItemsModel>();
  reply.AddItems->CharaItemCommons = {*account.Give(chip)};
  // The name is set only on the copy in the reply, not on the item in the pack.
  reply.AddItems->CharaItemCommons[0].name = LobbyUtility::GetItemName(chip.masterno);
}
}  // namespace

void AnswerLobby(StandIn& server) {
  server.On([](StandInCall& call, GetPopInfoResponse& reply) {
    TellNews(call.account, reply);
    // Read after TellNews, which may have given rewards.
    reply.fun = call.account.fun;
    reply.plumkinMedal = call.account.plumkinCoin;
  });
  server.On([](StandInCall& call, InputItemCodeResponse& reply) { EnterItemCode(call, reply); });
  server.On([](StandInCall& call, GetQuickMenuInfoResponse& reply) { reply.quickMenuInfo = TellMarks(call.account); });
  server.On([](StandInCall& call, GetLoginBonusResponse& reply) {
    constexpr int gift = 100, coins = 3;
    StandInAccount& account = call.account;
    auto& bonus = *(reply.loginBonus = New<Tarvex::Common::O::LoginBonus::LoginBonusInfo>());
    // Without a bonus due, the reply still shows the card and the totals, but nothing is given and
    // no day is counted.
    if (account.IsBonusDue()) {
      account.lastBonus = DateTime::Now();
      // The day is counted first, so with FirstDays at 2 the first stamp comes on the third login
      // day.
      if (++account.loginDays > FirstDays) Stamp(account, reply);
      account.fun += gift;
      bonus.loginFunPoint = gift;
      account.plumkinCoin += bonus.loginPhotonGem = coins;  // areas bring them only once
    }
    constexpr std::size_t days = 6;  // of the card, and the first one of the next
    bonus.loginBonusListFun.assign(days, gift);
    bonus.loginBonusListPlumkinMedal.assign(days, coins);
    bonus.userLoginDays = bonus.charaLoginDays = account.loginDays;
    bonus.fun = account.fun;
    bonus.plumkinMedal = account.plumkinCoin;
  });
  server.On([&server](StandInCall& call, GetLobbyInfoResponse& reply) {
    constexpr uint8_t recommendation = 1;
    StandInAccount& account = call.account;
    // Survivors are rewarded and friends reported on before fun and the other totals are copied
    // below; moved further down, these would leave the lobby showing old numbers.
    reply.rankingRewardCount = StandInEvents::RewardSurvivors(account);
    TellNews(account, reply);
    TellOfFriends(account, reply);
    reply.requiredToMaxDrive = account.RecoverDrive();
    reply.requiredToMaxExtraDrive = account.RecoverExtraDrive();
    reply.veltraneLevelCap = StandInAccount::HighestLevel;
    reply.passedNewTutorial = account.Progress() != 0;
    // True as long as the last quest of at least one Vessa area hasn't been won.
    reply.nonAllQuestClear = std::ranges::any_of(StandInAreas(), [&](auto& area) {
      return area.list == GetQuestType::Vessa && !account.HasWon(area.quests.back().number);
    });
    for (auto& flag : account.tutorialFlags) reply.tutorialStatus.emplace_back().category = flag;
    reply.fun = account.fun;
    reply.ac = account.ac;
    reply.photongem = account.plumkinCoin;
    reply.commonac = account.SharedAC();
    reply.oprationRecoveryPoint = account.recoveryPasses;
    reply.OP1ptRecoveryPoint = account.pointPasses;
    reply.actionRecoveryPoint = account.actionPasses;
    reply.rizazOzevPoint = account.scapeDolls;
    reply.myshopTicket = account.shopTickets;
    reply.gachaPoint = account.gachaPoints;
    reply.confirmScratchTicketList = account.TellRarityTickets();
    reply.newChipCount = account.CountNewChips();
    reply.chipDiscoverNum = static_cast<uint32_t>(account.CountDiscoveries(reply.chipDiscovers));
    reply.commonEventFlag = account.commonEventFlag;
    reply.storyEventFlags = account.storyEventFlags;
    reply.questClearRewardInfos = StandInQuests::TellRewards(account);
    reply.latestClearedQuestNo = static_cast<int32_t>(account.lastStoryQuest);
    reply.charaParameter = account.details.charaParameter;
    reply.leisureInfo = New<Tarvex::Common::O::Leisure::LeisureInfo>(account.leisure);
    TellTitles(account, reply);
    reply.urlInfos = {{recommendation, server.Url() + "pages/help/recommendation"}};
    // As a signed number, -1 has every bit set, so all menus are on.
    reply.menuEnableBit = -1;
    reply.premiumTime = account.premiumTime;
    reply.ispremium = account.IsPremium();
  });
  server.On([](StandInCall& call, ChangeTutorialStatusResponse&) {
    auto& flags = call.account.tutorialFlags;
    // Categories already known are skipped, so sending one twice doesn't lengthen the list.
    for (auto& flag : call.List("CATEGORY"))
      if (std::find(flags.begin(), flags.end(), flag) == flags.end()) flags.push_back(flag);
  });
  server.On([](StandInCall&, GetLobbyLookBackResponse& reply) {
    reply.SPStorySetList = {{.num = 1, .isStart = true}, {.num = 2, .isStart = false}};
  });
  server.On([](StandInCall& call, ChangeEventFlagResponse& reply) {
    constexpr uint32_t MostFlags = 16384;
    // A negative number becomes a huge one in this cast and is turned away by the check below.
    const auto group = static_cast<std::size_t>(call.Number("GROUPID"));
    if (group > static_cast<std::size_t>(EventFlag::GroupID::TutorialQuest)) return;
    std::vector<int64_t>& words = FlagsOf(call.account, group);
    const auto digits = call.List("DIGITS"), flags = call.List("FLAGS");
    for (std::size_t i = 0; i < std::min(digits.size(), flags.size()); ++i) {
      // A digit that can't be read becomes MostFlags and is skipped like one out of range, which
      // limits a group to 16384 / 64 = 256 words.
      const uint32_t digit = TryParse<uint32_t>(digits[i]).value_or(MostFlags);
      if (digit >= MostFlags) continue;
      // Words are added only as far as needed, filled with zeros. Digit 70 lies in word 1 as bit
      // 6, so two words must exist.
      if (words.size() <= digit / 64) words.resize(digit / 64 + 1);
      const int64_t bit = int64_t{1} << digit % 64;
      // Only "0" clears a flag; any other value sets it.
      words[digit / 64] = flags[i] == "0" ? words[digit / 64] & ~bit : words[digit / 64] | bit;
    }
    reply.flags = words;
    const auto [area, quest] = StandInQuests::Find(static_cast<uint32_t>(call.Number("QUESTNO")));
    // A quest that is merely told has no battle to win, so a change of flags that names it counts
    // as its victory, entered once at most.
    if (quest && quest->kind == StandInQuest::Kind::Told && !call.account.HasWon(quest->number))
      call.account.victories.push_back({quest->number});
  });
}
