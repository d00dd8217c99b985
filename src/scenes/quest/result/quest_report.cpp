/*
 * Tells the server how a quest has ended and books the answer into the global state, leaving one
 * report for the result's steps to show. CoReportQuest fills in what is known locally and then
 * goes through CoTellVictory or CoTellDefeat, which choose the call by the kind of quest and send
 * it with CoReport. After a victory Take books what the replies have in common, and the function
 * for the kind adds the rest. The order counts: the old figures are read before Take overwrites
 * them, and the items are sorted last, because sorting drops those that aren't shown.
 */
#include "scenes/quest/result/quest_report.hpp"

#include <algorithm>
#include <cmath>

#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/inventory.hpp"
#include "model/quest/up_to.hpp"
#include "net/calls/events.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "state/global_chip.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Quest::ResultType;
using Report = QuestResultUiParameter;
using Kind = Report::ResultSceneType;

namespace {
// Gives copies: `before` has to keep the old figures while TakePlayer overwrites the global ones.
Report::Player PlayerNow() {
  const GlobalPlayer& player = *Global::player;
  return {.amass = player.Amass,
          .status = player.Status,
          .maxpoint = player.PointMaximum,
          .dp = player.CurrentDP(),
          .isLevelCap = player.Amass.Level >= Global::account->Account->veltraneLevelCap};
}

Report::FriendRequestType RequestTo(const GlobalFriend& companion) {
  constexpr int mostFriends = Definition::GameSetting::MaxFriendNum, mostRequests = 100;
  using enum Report::FriendRequestType;
  // The first limit that is reached wins, and the player's own come before the companion's. With
  // 100 requests sent and a companion whose list of friends is full, the answer is
  // MyFriendRequestOver. Reaching a limit is enough, it needn't be exceeded.
  if (std::ssize(companion.Friends) >= mostFriends) return MyFriendCountOver;
  if (companion.SentFriendRequestCount >= mostRequests) return MyFriendRequestOver;
  if (companion.FriendCount >= mostFriends) return GuestFriendCountOver;
  if (companion.FriendReceivedFriendRequestCount >= mostRequests) return GuestFriendReceivedRequestOver;
  return Default;
}

// What is known before the server has answered.
Report Begin() {
  const GlobalQuest& quest = *Global::quest;
  const GlobalFriend& companion = *Global::friend_;
  Report report;
  report.resultType = quest.IsEternalTower() ? Kind::Block : quest.IsSurvivalBattle() ? Kind::Survival : Kind::Quest;
  // A raid also counts as won when the boss has been killed without IsQuestClear being set. This
  // flag decides later which of the two ways the report takes.
  report.isQuestClear = quest.IsQuestClear || (quest.IsRaidBossBattle && quest.IsKilledRaidBoss);
  // Both start out equal, so a defeat, or a quest without communication, shows no change in the
  // player.
  report.before = report.after = PlayerNow();
  report.medalRecord = static_cast<int>(quest.GetCurrentAfterAreaMedalTotal());
  report.medalNum = quest.KeepMedal;
  report.companion = companion.Companion;
  report.isGuest = companion.IsGests && companion.userno < User::AccountDef::DUMMY_USERNO;
  report.friendRequestType = RequestTo(companion);
  if (report.resultType == Kind::Block) {
    // Rounded to hundredths of a second, 83.456 to 83.46. The same rounded value is shown, sent to
    // the server and compared with the record, so the three can't disagree.
    report.tower.lapsedTime = std::nearbyint(quest.TowerQuestLapsedTime * 100) / 100;
    report.tower.recordTime = quest.GetCurrentTowerQuestBlockRecordTime();
  }
  return report;
}

// Into the inventory or the purse, and as the result shows it. Money is told as a total elsewhere.
QuestResultUiItem TakeItem(const Quest::QuestResultItem& item, bool isInAcceptBox) {
  const KindID kind = ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind;
  const bool isMoney = kind == KindID::Corran || kind == KindID::Charges;
  // Charges are added as a difference. Corran is left alone here: the reply brings its new total,
  // which TakePlayer sets, and adding it here as well would be undone or counted twice.
  if (kind == KindID::Charges) Wallet::Add(item.masterno, item.param0);
  // An item without a number has no entry to make, and a stack that waits in the accept box isn't
  // the player's yet. Numbered items of other kinds are added even when the box flag is set.
  if (!isMoney && item.itemno != 0 && !(isInAcceptBox && kind == KindID::Stack)) {
    ItemSerializer::Inventory::AddParameter(*Global::player->Equipment->Inventory, item);
    Global::player->NewItemNO.insert(item.itemno);
  }
  QuestResultUiItem shown{.resultType = item.resultType,
                          .val = isMoney ? static_cast<int32_t>(item.param0) : 0,
                          .masterNo = item.masterno,
                          .rarity = item.rarity,
                          .stackNum = static_cast<int32_t>(item.param0),
                          .newItem = item.newItem != 0,
                          .commonData = ItemSerializer::CommonData::CommonDataConverter(item)};
  // For chips the count doesn't come from param0: a material chip tells its own number, and
  // another chip counts as one. Items that aren't chips keep param0 from above.
  if (auto chip = dynamic_cast<const Parameter::Item::Chip::BaseData*>(shown.commonData.get()))
    shown.stackNum = chip->IsMaterialChip() ? chip->Dynamic.Num : 1;
  return shown;
}

// The order in which they are shown; none for what isn't.
std::optional<int> PlaceOf(const QuestResultUiItem& item) {
  using enum ResultType;
  // The index is the sorting key, from 0 for OnField to 17 for TotalClearBonusGold. Moving a line
  // changes the order on the screen, and SortItems erases items whose type isn't listed.
  constexpr ResultType order[]{OnField,
                               QuestClearResult,
                               AreaMedalBonus,
                               AreaClearBonus,
                               TowerResultDrop,
                               ClearTimeBonusNormal,
                               ClearTimeBonusSilver,
                               ClearTimeBonusGold,
                               GradeBonusEasy,
                               GradeBonusNormal,
                               GradeBonusHard,
                               GradeBonusVeryHard,
                               CompleteGoldClear,
                               SBattleResultDrop,
                               SBattleResultDropElement,
                               SBattleResultDropPhase,
                               TotalClearBonusSilver,
                               TotalClearBonusGold};
  ResultType type = item.resultType;
  // The tower's drops share place 4 whatever their colour or element, and keep the server's order
  // among themselves because the sort is stable.
  if (type == TowerResultDropSilver || type == TowerResultDropGold || type == TowerResultDropElement)
    type = TowerResultDrop;
  const bool isMoney = ItemSerializer::MasterNO::LongToMasterNO(item.masterNo).Kind == KindID::Corran;
  // Money from the medal bonus goes behind everything else, at place 18, while other items of that
  // bonus stay at place 2.
  if (type == AreaMedalBonus && isMoney) return static_cast<int>(std::size(order));
  const auto found = std::ranges::find(order, type);
  if (found == std::end(order)) return {};
  return static_cast<int>(found - order);
}

void SortItems(std::vector<QuestResultUiItem>& items) {
  // Erasing must come first: the sort below dereferences PlaceOf for each item that is left, which
  // needs a value there.
  std::erase_if(items, [](auto& item) { return !PlaceOf(item); });
  std::ranges::stable_sort(items, {}, [](auto& item) { return *PlaceOf(item); });
}

// The player as he is now.
void TakePlayer(const std::vector<Character::CharaParameter>& classes, int64_t corran, int chipCost, int drive,
                int maxDrive) {
  GlobalPlayer& player = *Global::player;
  // The reply carries totals, so these lines replace the old values and must not add to them.
  player.Amass.Corran = corran;
  player.Amass.ChipCostMax = chipCost;
  player.PointMaximum.DP = maxDrive;
  player.PointCurrent.DP = drive;
  ReplyNews::TakeFigures(classes);
  // Each class has its own copy of the money, and all copies have to show the one total.
  for (auto& amass : player.AmassForClass) amass.Corran = corran;
}

// What the answers of all kinds of quests have in common.
template <class Reply>
void Take(Report& report, const Reply& reply) {
  int chipCost = report.before.amass.ChipCostMax;
  // Not every kind of reply has a chipCost. Without one the value from before the quest is written
  // back, so TakePlayer changes nothing there.
  if constexpr (requires { reply.chipCost; }) chipCost = reply.chipCost;
  TakePlayer(reply.charaParameter, reply.corran, chipCost, reply.drive, reply.maxdrive);
  Global::quest->UpdateRematchInfoByResultResponse(reply);
  // Has to follow TakePlayer, whose new figures it copies.
  report.after = PlayerNow();
  report.after.dp = reply.drive;
  report.isPlayerLevelUp = reply.levelUp == LevelUp::LevelUp;
  report.funValue = reply.goodJogFunPoint;
  Wallet::Add(Wallet::Charge(98), report.funValue);
  report.acceptBox = reply.acceptBox != 0;
  report.gqrList = reply.gearmaidQuestResultList;
  report.gearmaidGaugeUpValue = reply.gearmaidGaugeUpValue;
  report.dailyOrderState = reply.dailyOrderState;
  if (report.dailyOrderState && report.dailyOrderState->getCount > 0)
    Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(report.dailyOrderState->getCount);
  // Emptied before TakeItem fills it again, so that only this quest's items are marked as new. The
  // tower's bonus items are marked later, which is why Take must run before TakeTower.
  Global::player->NewItemNO.clear();
  for (auto& item : reply.resultItems) report.uiItems.push_back(TakeItem(item, report.acceptBox));
  // Widened only after the loop. TakeItem goes by the reply's own flag; if the wider one were set
  // earlier, a single stack without a number would keep the numbered stacks of the same reply out
  // of the inventory.
  report.acceptBox |= std::ranges::any_of(reply.resultItems, [](auto& item) {  // only some of them
    return item.itemno == 0 && ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == KindID::Stack;
  });
}

// Serves ordinary quests and raids, whose replies tell the gains without and with bonuses apart.
// The tower and survival battles know one sum only and put it into both fields themselves.
template <class Info>
void TakeGains(Report& report, const Info& info) {
  report.addExp1 = info.addExp1;
  report.addExp2 = info.addExp2;
  report.addCorran1 = info.addCorran1;
  report.addCorran2 = info.addCorran2;
  report.resultRank = UpTo(Definition::Quest::Rank::S, info.resultRank, Definition::Quest::Rank::C);
}

// What an earlier victory has opened is no news any more. Companions' areas and the tower say nothing about that.
void ForgetNextQuest() {
  GlobalQuest& quest = *Global::quest;
  const auto area = quest.GetCurrentArea();
  // Leaving here keeps the numbers of the earlier victory. A quest whose area isn't found doesn't
  // count as an exception, and they are cleared.
  if (quest.IsEternalTower() || (area && area->Category == Definition::AreaCategory::Gearmaid)) return;
  quest.NextAreaGet = quest.NextQuestGet = 0;
}

// Which areas and quests the counter should ask for.
void TakeNextQuest(const Quest::QuestResultInfo& info) {
  GlobalQuest& quest = *Global::quest;
  const auto area = quest.GetCurrentArea();
  // Kept as the server sent it, before the exit below, so companions' areas set it too.
  quest.nextAreaOpenedNaked = info.nextAreaOpened;
  if (!area || area->Category == Definition::AreaCategory::Gearmaid) return;
  const bool isOfStory = area->AreaNO >= 60000 && area->AreaNO <= 69999;
  if (info.nextQuestOpened != 0) {
    quest.NextQuestGet = info.nextQuestOpened;
    // An opened quest without an opened area lies in the area that was just played.
    quest.NextAreaGet = info.nextAreaOpened != 0 ? info.nextAreaOpened : area->AreaNO;
  } else if (isOfStory) {
    // When the server names no quest, a story area points to the first one of the area after it:
    // from 60003 to area 60004 and quest 6000401. Outside the story both numbers stay 0, as
    // ForgetNextQuest has left them.
    quest.NextAreaGet = area->AreaNO + 1;
    quest.NextQuestGet = quest.NextAreaGet * 100 + 1;
  }
}

void TakeRaid(Report& report, const Quest::UrgentQuestResultInfo& info, const std::vector<Quest::RaidDPSInfo>& scores) {
  const auto quest = Global::quest->GetCurrentQuestSummary();
  // Without a raid summary the raid part keeps its defaults, and the scores are left out as well.
  if (!quest || !quest->RaidQeustSummary) return;
  const auto [rank, rest] = GlobalQuest::GetRaidRank(*quest->RaidQeustSummary);
  report.raid.rank = info.isDownRaidBoss ? -1 : rank;
  report.raid.limitTime = rest;
  report.raid.raidDPSScoreResults = scores;
}

Report::Tower::Clear TakeClear(Report& report, int rank, int jewels, float time,
                               const std::vector<Quest::QuestResultItem>& items) {
  Report::Tower::Clear clear{.rank = rank, .eternalJewel = jewels, .time = time};
  // Each item is booked once here but listed twice: with its own bonus and, by the copy below,
  // among all items. Calling TakeItem again for the second list would add it to the inventory
  // twice.
  for (auto& item : items) clear.items.push_back(TakeItem(item, report.tower.clearBonusAcceptBox));
  report.uiItems.insert(report.uiItems.end(), clear.items.begin(), clear.items.end());
  return clear;
}

void TakeTower(Report& report, const TowerQuestResultResponse& reply) {
  auto& tower = report.tower;
  // If this is missing, the gains stay 0 and the block's rank keeps its default, but the bonuses
  // below are still taken.
  if (reply.questResultInfo) {
    report.addExp1 = report.addExp2 = reply.questResultInfo->addExp;
    report.addCorran1 = report.addCorran2 = reply.questResultInfo->addCorran;
    tower.blockResultRank = reply.questResultInfo->resultRank;
  }
  // A fixed value: the rank that was really reached in the tower is in blockResultRank.
  report.resultRank = Definition::Quest::Rank::S;
  tower.eternalJewelNum = reply.addEternalJewel;
  // Must be set ahead of the bonuses, because TakeClear reads it to decide whether stacks go into
  // the inventory.
  tower.clearBonusAcceptBox = reply.clearBonusAcceptBox == 1;
  tower.isDropRateUp = reply.isTowerDropRateUp == 1;
  if (const auto& bonus = reply.gradeClearBonus)
    tower.areaClear.push_back(
        TakeClear(report, static_cast<int>(bonus->areaGrade), bonus->addEternalJewel, 0, bonus->bonusItems));
  if (const auto& bonus = reply.completeClearBonus)
    tower.completeClear.push_back(
        TakeClear(report, static_cast<int>(bonus->blockResultRank), bonus->addEternalJewel, 0, bonus->bonusItems));
  for (auto& bonus : reply.totalClearBonus)
    tower.allClear.push_back(TakeClear(report, static_cast<int>(bonus.resultRank), 0,
                                       static_cast<float>(bonus.clearMilliSeconds) / 1000, bonus.bonusItems));
  std::ranges::stable_sort(tower.allClear, {}, &Report::Tower::Clear::rank);
}

void TakeSurvival(Report& report, const SBattleQuestResultResponse& reply) {
  auto& survival = report.survival;
  report.addExp1 = report.addExp2 = reply.addExp;
  report.addCorran1 = report.addCorran2 = reply.addCorran;
  report.resultRank = Definition::Quest::Rank::S;
  survival.phaseMultiple = reply.phaseMultiple;
  survival.isEncountRare = reply.isEncountRare != 0;
  survival.isDropRateUp = reply.isDropRateUp == 1;
  survival.appendDropInterval = reply.appendDropInterval;
  survival.appendDropNum = reply.appendDropNum;
  // These have no place in PlaceOf's order, so SortItems will erase them from uiItems. They have
  // to be copied before that.
  std::ranges::copy_if(report.uiItems, std::back_inserter(survival.appendResultItem),
                       [](auto& item) { return item.resultType == ResultType::SBattleAppendItem; });
}

// The player cannot go back to the quest: what has failed for good leads home.
Task CoFailReport(CommResult result) {
  Global::chip->CheckChipEquip = true;
  if (result.ID == ResultID::FAILED_SURVIVAL_EVENT_DISENABLE) {
    co_await Tell("quest_rematch_end_time_t", "quest_rematch_end_time_b");
    Global::comm->GotoLobbyTopScene();
    // Waits for good while the lobby is being opened. If it returned, CoReport would hand its
    // caller a failed reply to be booked.
    for (;;) co_await NextFrame();
  }
  co_await CoFail(result, {.lobby = {ResultID::FAILED_QUEST_NOT_RECEIVED}});
}

// The server knows how the battle has ended, or will never hear of it any more: the lobby doesn't offer to go on.
void ForgetSurvival(int result) {
  // After any other error the saved battle stays, so that it can still be taken up again.
  if (result != 0 && result != ResultID::FAILED_QUEST_NOT_RECEIVED &&
      result != ResultID::FAILED_SURVIVAL_EVENT_DISENABLE)
    return;
  Global::system->UserData.ForgetSurvival();
}

// Tells the server how the quest has ended. If an earlier answer was lost, before a restart even for survival battles,
// the server may know of no order any more, as it has booked the end already. Then nobody hears what a victory has
// brought, but the lobby asks for everything anew.
template <class Reply>
TaskOf<Ref<Reply>> CoReport(const Report& report, ApiCall<Reply> call) {
  // Shared with the callback, which moves away with the call, while the count is read here once
  // the call is over. It grows whenever the form is written, so 2 or more means that the request
  // was repeated.
  const auto attempts = New<int>();
  call.write = [write = std::move(call.write), attempts](ApiForm& form) {
    ++*attempts;
    write(form);
  };
  // isBooked below depends on seeing this very result.
  call.road.hears = {ResultID::FAILED_QUEST_NOT_RECEIVED};
  auto reply = co_await Global::comm->CoCall(std::move(call));
  const int result = reply.result.ID;
  const bool isSurvival = report.resultType == Kind::Survival;
  if (isSurvival) ForgetSurvival(result);
  // For an ordinary quest this error is a real one on the first attempt and goes to CoFailReport.
  // On the second it means that the first one got through and only its answer was lost. A survival
  // battle may have been reported before a restart, so there one attempt is enough.
  const bool isBooked = result == ResultID::FAILED_QUEST_NOT_RECEIVED && (*attempts > 1 || isSurvival);
  if (isBooked && report.isQuestClear) {
    Global::chip->CheckChipEquip = Global::system->IsGetQuestList = true;
    co_await Tell("quest_result_booked_t", "quest_result_booked_b");
    Global::comm->GotoLobbyTopScene();
    for (;;) co_await NextFrame();
  }
  // A defeat that is booked already passes this too and goes back to the caller like a success, so
  // the quest is still marked or cancelled locally.
  if (result != 0 && !isBooked) co_await CoFailReport(reply.result);
  co_return std::move(reply.response);
}

// Empty if nobody came along. All four calls that report a victory pass this on.
std::optional<uint32_t> Companion() {
  if (Global::friend_->Companion < 1) return {};
  return Global::friend_->userno;
}

int64_t CountTouches() { return SystemMeasure::QuestOrder - Global::quest->TouchesBefore; }  // that the quest took

// A quest that was won.
Task CoTellVictory(Report& report) {
  GlobalQuest& quest = *Global::quest;
  const uint32_t character = Global::system->CharaNO;
  QuestResultResponse won;  // what the lists of quests take over
  // Raids put only their rank in here, the tower and survival battles leave it as it is. The
  // update at the end thus finds an info object whatever the kind of quest.
  won.questResultInfo = New<Quest::QuestResultInfo>();
  if (quest.IsRaidBossBattle) {
    const auto& boss = quest.RaidBossInformation;
    // For a killed boss the CurrentHp of its information is sent instead of the sum of the blows:
    // with 500 there and 800 dealt, the server hears 500. If that information is missing, the
    // damage dealt is sent.
    const int64_t damage = quest.IsKilledRaidBoss && boss ? boss->CurrentHp : quest.RaidGivenDamage;
    const auto reply = co_await CoReport(
        report, Api::UrgentQuestResult(character, damage, Global::questPlayer->GetCurrentHP(), CountTouches(),
                                       Companion(), DateTime::Now(), MakePlayReport(), MakeFormData()));
    Take(report, *reply);
    if (const auto& info = reply->questResultInfo) {
      TakeGains(report, *info);
      TakeRaid(report, *info, reply->raidDPSInfoList);
      won.questResultInfo->resultRank = info->resultRank;
    }
  } else if (report.resultType == Kind::Block) {
    const auto reply = co_await CoReport(
        report, Api::TowerQuestResult(character, To<int64_t>(report.tower.lapsedTime * 1000), CountTouches(),
                                      Companion(), DateTime::Now(), MakePlayReport(), MakeFormData()));
    // Keeps the best time. A block that wasn't cleared before takes any time, a cleared one only a
    // shorter one: 83.46 replaces 90 but not 80. The record to compare with was read in Begin.
    if (const auto block = quest.GetCurrentTowerQuestBlockSummary();
        block && (!GlobalQuest::IsTowerQuestBlockClearedByBlockStatus(block->BlockStatus) ||
                  report.tower.lapsedTime < report.tower.recordTime))
      block->ClearMilliSeconds = report.tower.lapsedTime;
    Take(report, *reply);
    TakeTower(report, *reply);
  } else if (report.resultType == Kind::Survival) {
    // If no result was stored, one with default values is sent, so that the battle is closed on
    // the server all the same.
    const auto fight = quest.SurvivalResult ? *quest.SurvivalResult : Parameter::Quest::SurvivalResult();
    const auto reply = co_await CoReport(
        report, Api::SBattleQuestResult(character, fight.Phase, fight.Score, fight.ActionPoint, Companion(),
                                        DateTime::Now(), MakePlayReport(), MakeFormData()));
    Take(report, *reply);
    TakeSurvival(report, *reply);
  } else {
    // The medals are signed, but the call takes an unsigned number. Without the limit a count of
    // -1 would be sent as 4294967295.
    const auto reply =
        co_await CoReport(report, Api::QuestResult(character, static_cast<uint32_t>(std::max(report.medalNum, 0)),
                                                   Global::questFriend->RequestFriendList, CountTouches(), Companion(),
                                                   MakePlayReport()));
    won = *reply;
    // The lines below dereference it, and so may the update at the end, so an empty one stands in
    // for a missing one.
    if (!won.questResultInfo) won.questResultInfo = New<Quest::QuestResultInfo>();
    const auto& info = *won.questResultInfo;
    Take(report, won);
    TakeGains(report, info);
    // An area number alone isn't enough: the server must also set nonAllQuestClear for the new
    // area to be announced and the saved area to be reset.
    report.isNewAreaOpen = info.nextAreaOpened != 0 && won.nonAllQuestClear != 0;
    report.addOperationPoint = won.addOperationPoint;
    report.gearmaidDriveValue = won.gearmaidDriveValue;
    TakeNextQuest(info);
  }
  // Only now are all items together, the tower's bonuses included, and the survival battle's extra
  // ones copied.
  SortItems(report.uiItems);
  Global::item->UpdateItemPackOverFlow();
  Global::item->UpdateChipPackOverFlow();
  // Reached only when the answer was booked. The ways out through errors set this to true instead.
  Global::chip->CheckChipEquip = false;
  // Asking for the bonus after sorting is fine, as AreaClearBonus is one of the types that
  // SortItems keeps.
  quest.UpdateQuestFromCommunicationResult(report.Has(ResultType::AreaClearBonus), won);
}

// One that was lost or given up.
Task CoTellDefeat(Report& report) {
  // A survival battle that wasn't won matches none of the branches: no call is made, and the
  // report stays as Begin has filled it.
  GlobalQuest& quest = *Global::quest;
  const uint32_t character = Global::system->CharaNO;
  if (quest.IsRaidBossBattle) {
    const auto reply = co_await CoReport(report, Api::CancelUrgentQuestOrder(character));
    // Rank and scores of a raid are shown after a defeat too, so they are taken from the reply to
    // the cancellation.
    if (const auto& info = reply->urgentQuestResultInfo) TakeRaid(report, *info, reply->raidDPSInfoList);
  } else if (report.resultType == Kind::Block) {
    co_await CoReport(report, Api::CancelTowerQuestOrder(character));
    quest.CancelTowerQuestFromCommunicationResult();
  } else if (report.resultType == Kind::Quest) {
    co_await CoReport(report, Api::CancelQuestOrder(character, Global::questFriend->RequestFriendList));
    // Once tried, an area or quest isn't new any more. One that has been cleared before has
    // another status and keeps it.
    if (const auto area = quest.GetCurrentArea(); area && area->Status == Definition::AreaStatus::New)
      area->Status = Definition::AreaStatus::NotClear;
    if (const auto lost = quest.GetCurrentQuestSummary(); lost && lost->Status == Definition::SummaryStatus::New)
      lost->Status = Definition::SummaryStatus::NotClear;
  }
}

// The companions whose friendship has grown tell a story next.
void KeepStories(const Report& report) {
  auto& save = Global::system->UserData;
  bool isChanged = false;
  for (auto& result : report.gqrList) {
    const int level = result.friendshipLevelAfter;
    // Without a new level there is no event to keep.
    if (result.friendshipLevelBefore == level) continue;
    SaveData::PlayEventParameter event{.eventGearmaidID = result.gearmaidID, .friendshipLevel = level};
    event.isBondsUP = true;
    event.isEnforceMax = level == 5 && result.isGrindFriendshipMax == 1;
    // Levels 2, 3, 4 and 5 lead to stories 1, 3, 5 and 7. Only the level reached counts: a rise
    // from 2 to 4 keeps story 5 and passes over 3.
    if (HasStory(result) && level >= 2 && level <= 5) {
      event.eventStoryNo = level * 2 - 3;
      event.isSideStory = true;
    }
    save.SetPlayEventParameter(event, result.gearmaidID == Global::quest->SelectQuestGearmaidID);
    isChanged = true;
  }
  if (report.isNewAreaOpen) {
    save.storage.areaNo = 0;
    isChanged = true;
  }
  // Written once, after all companions, and only if something has changed.
  if (isChanged) save.Save();
}
}  // namespace

bool Report::Has(ResultType type) const {
  // Looks at the items as they are at that moment: once SortItems has run, types without a place
  // aren't found, even if the server sent them.
  return std::ranges::any_of(uiItems, [=](auto& item) { return item.resultType == type; });
}

bool IsFirstQuest() {
  constexpr int stage = 2;  // of the tutorial
  return Global::system->GetTutorialProgress() == stage;
}

bool HasStory(const GearmaidQuestResult& result) {
  constexpr int firstWithout = 91000, lastWithout = 91998;
  // Both ends belong to the range: 91000 and 91998 have no story, 90999 and 91999 have one unless
  // the release was forced.
  return !result.isForceRelease && (result.gearmaidID < firstWithout || result.gearmaidID > lastWithout);
}

TaskOf<Report> CoReportQuest() {
  Report report = Begin();
  ForgetNextQuest();
  // Without communication the report keeps only local values, with no gains and no items. The next
  // quest has been forgotten by then all the same.
  if (!Global::system->IsCommunication) co_return report;
  // The screen is still black.
  Global::comm->fadeControl = CommHandler::FadeControl();
  Global::quest->IsQuest = report.isQuestClear;  // a defeat can't be lost
  if (report.isQuestClear)
    co_await CoTellVictory(report);
  else
    co_await CoTellDefeat(report);
  Global::quest->IsQuest = false;
  Global::comm->fadeControl.reset();
  // After a defeat this changes nothing, since the companions' list and the new area come from a
  // victory's reply.
  KeepStories(report);
  co_return report;
}
