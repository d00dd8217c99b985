/*
 * Tells which blocks of a tower are open, takes an order for one, pays for its result and ranks
 * the player among those he knows. Progress is kept as the best time of a won block, in the
 * month's tower.times; what is open, the bonuses and the player's place are computed from these
 * times when needed. An order puts the block's number into account.orderedBlock, and a result or a
 * cancellation has to take it out before the next order. The account serves as the current month,
 * so helpers that take a month work for it and for lastMonth.
 */
#include "stand_in/content/towers.hpp"

#include <algorithm>
#include <numeric>

#include "base/text.hpp"
#include "net/messages/tower.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/enemies.hpp"
#include "stand_in/events.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Quest::ResultType;

namespace {
constexpr int Cost = 1;  // extra drive
// Stands for a block that hasn't been won. Finish stores at least 1 ms, so no win can look like
// it.
constexpr int64_t NoTime = 0;

const StandInTower& TowerOf(const StandInCall& call) {
  return StandInTowers()[static_cast<std::size_t>(call.Number("ISURATOWER") != 0)];
}
// Both point into StandInTowers(), or both are null. IsOpen and Finish do arithmetic with the
// block's address, so it must be the one in the tower's own list, not a copy.
struct Place {
  const StandInTower* tower = nullptr;
  const StandInBlock* block = nullptr;
};
// Looks through all towers, since an order names only the block: a number may not occur twice
// among them.
Place Find(int64_t number) {
  for (auto& tower : StandInTowers())
    for (auto& block : tower.blocks)
      if (block.number == number) return {&tower, &block};
  return {};
}

int64_t TimeIn(const StandInMonth& month, const StandInBlock& block) {
  const auto found = std::ranges::find(month.tower.times, block.number, &StandInAccount::Tower::Time::block);
  return found == month.tower.times.end() ? NoTime : found->milliseconds;
}
// Won blocks open the next one. Who was higher up last month may win his last block there first: it opens all below.
bool IsOpen(const StandInMonth& month, const Place& place) {
  if (!place.block) return false;
  const auto& blocks = place.tower->blocks;
  const auto isWon = [&](const StandInBlock& block) { return TimeIn(month, block) != NoTime; };
  // The test for the first block also keeps place.block - 1 inside the list. The rest looks at the
  // block below, this one and those above: if only the third has been won, the second is open
  // because of it, and so is the fourth, but the fifth sees nothing won.
  return place.block == &blocks.front() || std::any_of(place.block - 1, blocks.data() + blocks.size(), isWon);
}
// Makes milliseconds of seconds. The limit for gold comes first; the one for silver is twice as
// long.
std::vector<int64_t> TimesFor(const StandInBlock& block) { return {1000 * block.gold, 2000 * block.gold}; }
// Counts the limits that are kept: with a gold of 300, 300000 ms give 2, 450000 give 1 and 600001
// give 0. NoTime would pass as gold, so ask first whether the block has been won.
int RankFor(const StandInBlock& block, int64_t time) {  // 0 normal, 1 silver, 2 gold
  return static_cast<int>(std::ranges::count_if(TimesFor(block), [=](int64_t limit) { return time <= limit; }));
}
int FloorsOf(const StandInBlock& block) { return static_cast<int>(Split(std::string(block.floors), " ").size()); }
int FloorsOf(const StandInTower& tower) {
  int floors = 0;
  for (auto& block : tower.blocks) floors += FloorsOf(block);
  return floors;
}
// Asks for all blocks, not just the highest, since a high one may have been won before those below
// it.
bool HasBeenAtTheTop(const StandInMonth& month, const StandInTower& tower) {
  return std::ranges::none_of(tower.blocks, [&](auto& block) { return TimeIn(month, block) == NoTime; });
}
// The first test is needed: RankFor would take a block without a time for gold.
bool HasGoldEverywhere(const StandInMonth& month, const StandInTower& tower) {
  return HasBeenAtTheTop(month, tower) &&
         std::ranges::all_of(tower.blocks, [&](auto& block) { return RankFor(block, TimeIn(month, block)) == 2; });
}
int64_t TotalTime(const StandInMonth& month, const StandInTower& tower) {  // of what has been won so far
  int64_t sum = 0;
  for (auto& block : tower.blocks) sum += TimeIn(month, block);
  return sum;
}
TotalResultRank RankOfAll(const StandInMonth& month, const StandInTower& tower) {
  // A block made up for RankFor, which reads nothing but gold. With golds of 100 and 200 the
  // limits for the sum are 300000 and 600000 ms, so a fast block can make up for a slow one.
  StandInBlock all{};
  for (auto& block : tower.blocks) all.gold += block.gold;
  return static_cast<TotalResultRank>(RankFor(all, TotalTime(month, tower)));
}

// Everybody whom the player knows has been at the top.
std::vector<TowerRankingCharaInfo> MakeRanking(const StandInAccount& account, const StandInMonth& month,
                                               const StandInTower& tower) {
  std::vector<TowerRankingCharaInfo> ranking;
  const auto add = [&](int64_t number, const std::string& name, Character::ClassType type, int level, int64_t time) {
    auto& entry = ranking.emplace_back();
    entry.charaNo = static_cast<int32_t>(number);
    entry.charaName = name;
    entry.job = static_cast<uint8_t>(type);
    entry.jobLevel = level;
    entry.totalClearTime = time;
  };
  int64_t time = 0;  // well below the gold ones
  // Starts at six tenths of the gold limit; the loop below adds 25 seconds per person, friends
  // first. If the golds sum to 1000, the first has 625 seconds and the second 650.
  for (auto& block : tower.blocks) time += 600 * block.gold;
  for (auto* people : {&account.friends, &account.guests})
    for (auto& person : *people)
      add(1'000'000 + person.userno, person.charaname, person.classType, person.level, time += 25'000);
  if (HasBeenAtTheTop(month, tower))
    add(account.character.charano, account.character.charaname, account.character.classType, account.character.level,
        TotalTime(month, tower));
  // The player was added last, so with equal times he stays behind the others. Ranks go by place
  // in the list, so nobody shares one.
  std::ranges::stable_sort(ranking, {}, &TowerRankingCharaInfo::totalClearTime);
  for (std::size_t i = 0; i < ranking.size(); ++i) ranking[i].rank = static_cast<int32_t>(i + 1);
  return ranking;
}

// Whether the ranking of last month still has something for the player.
bool HasReward(const StandInAccount& account, const StandInTower& tower) {
  return account.IsLastMonthOver() && account.lastMonth.tower.status == TowerEventStatus::OnRankingEvent &&
         HasBeenAtTheTop(account.lastMonth, tower) &&
         std::ranges::count(account.rankingRewards, StandInEvents::Towers + tower.number) == 0;
}
// Whose ranking counts now.
const StandInMonth& RankedMonth(const StandInAccount& account) {
  // A reward that waits in one tower switches the others to last month too, since TowerStatus
  // looks at all of them. The reference points into the account.
  return account.TowerStatus() == TowerEventStatus::AcceptReward ? account.lastMonth : account;
}

// The player's place, once he has been at the top.
template <class Reply>
void TellPlace(const StandInAccount& account, const StandInMonth& month, const StandInTower& tower, Reply& reply) {
  reply.rankingGrade = AreaGrade::None;
  for (auto& entry : MakeRanking(account, month, tower))
    if (entry.charaNo == static_cast<int32_t>(account.character.charano)) {
      reply.rankingGrade = static_cast<AreaGrade>(tower.blocks.size() - 1);
      reply.currentRank = entry.rank;
    }
}

// battles counts the ordinary fights over all floors of an order, so the enemies go on changing
// from one floor to the next. The caller starts it at 0.
Quest::TowerQuestFloor MakeFloor(const StandInBlock& block, const std::string& places, int number, int& battles) {
  using enum Quest::PanelEventTypeID;
  // The place of a letter is its bonus as a number: a is 0, d is 1, g is 8. The order must
  // therefore follow BonusPanelTypeID.
  constexpr std::string_view bonuses = "adhco+*rg";
  Quest::TowerQuestFloor floor;
  floor.floorNo = number;
  for (std::size_t place = 0; place < places.size(); ++place) {
    const char what = places[place];
    auto& panel = floor.floorPanel.emplace_back();
    panel.panelID = static_cast<Quest::PanelID>(place);
    panel.panelEventTypeID = what == '-' ? NoEvent : what == 't' ? TeleportPanel : EncountEnemyPanel;
    const auto bonus = bonuses.find(what);
    if (bonus != bonuses.npos) {
      panel.panelEventTypeID = BonusPanel;
      panel.bonusPanelTypeID = static_cast<Quest::BonusPanelTypeID>(bonus);
    }
    if (panel.panelEventTypeID != EncountEnemyPanel) continue;
    const bool isBoss = what == 'b', hasKey = isBoss || what == 'k';
    // Place 4 on floor 3 gets 34, and the summary and the party below carry it too. Floors can't
    // share a number as long as none has more than ten panels.
    panel.encountEnemyPartyID = 10 * number + static_cast<int>(place);
    floor.needKeyNum += hasKey;
    floor.enemyPartySummarys.push_back({panel.encountEnemyPartyID, isBoss, hasKey, 0});
    // The last enemy is the boss and the others take turns: with three in all, ordinary fights
    // meet the first, the second and the first again. A boss doesn't raise the counter. A block
    // needs at least two enemies, or the remainder would be taken by 0.
    const uint32_t enemy =
        isBoss ? block.enemies.back() : block.enemies[static_cast<std::size_t>(battles++) % (block.enemies.size() - 1)];
    floor.enemyPartys.push_back({panel.encountEnemyPartyID, {{enemy, isBoss ? 1u : 2u}}});
  }
  return floor;
}

// As towers name them.
std::vector<uint8_t> FlagsOf(const std::vector<Definition::MagicAttribute>& elements) {
  using enum Definition::MagicAttribute;
  std::vector<uint8_t> flags;
  for (const auto element : {Fire, Ice, Wind, Thunder, Light, Dark})
    flags.push_back(std::ranges::count(elements, element) > 0);
  return flags;
}
std::vector<uint8_t> WeaknessesIn(const StandInBlock& block) {
  std::vector<Definition::MagicAttribute> weak;
  for (const uint32_t enemy : block.enemies) weak.push_back(StandInEnemies::WeaknessOf(enemy));
  return FlagsOf(weak);
}

Quest::BlockSummary Summarize(const StandInAccount& account, const StandInBlock& block, int lastFloor) {
  const int64_t time = TimeIn(account, block);
  Quest::BlockSummary summary;
  summary.blockId = block.number;
  summary.stage = block.stage;
  summary.weaknessAttribute = WeaknessesIn(block);
  summary.attributeResistance = FlagsOf({block.resisted});
  summary.attributeResistRate = 50;
  summary.attackResistance = {0, 0, 1, 0, 0};
  summary.attackResistRate = 80;
  summary.weaknessWeapon.assign(17, 0);
  summary.weaknessWeapon[static_cast<std::size_t>(block.good)] = 1;
  summary.weaknessWeaponRate = 20;
  summary.blockConditions = block.rules;
  summary.clearTimeThreshold = TimesFor(block);
  summary.consumeOpValue = Cost;
  summary.maxFloor = static_cast<uint32_t>(lastFloor);
  summary.clearMilliSeconds = time;
  summary.blockStatus = time == NoTime ? Quest::BlockStatus::New : Quest::BlockStatus::Cleared;
  summary.enemyHpCoefficient = 1;
  for (auto& item : MakeBlockRewards(block))
    static_cast<Item::CharaItemCommon&>(summary.rewardItemList.emplace_back()) = item;
  summary.pickupItemList = {StandInQuests::MakeFind(account, static_cast<std::size_t>(block.number))};
  return summary;
}

void Tell(StandInCall& call, GetTowerQuestInfoResponse& reply) {
  StandInAccount& account = call.account;
  const StandInTower& tower = TowerOf(call);
  const auto& own = account.tower;
  reply.towerEventID = tower.number;
  reply.towerEventStatus = account.TowerStatus();
  reply.isTowerEventEnable = own.status != TowerEventStatus::None;
  reply.isRankingEvent = own.status != TowerEventStatus::OnNormalEvent;
  reply.eternalJewel = account.eternalJewels;
  reply.requiredToMaxDrive = account.RecoverDrive();
  reply.requiredToMaxExtraDrive = account.RecoverExtraDrive();
  reply.acceptBoxNum = static_cast<uint32_t>(account.acceptBox.size());
  reply.hasReceivedTowerQuest = account.orderedBlock != 0;
  reply.totalClearTime = TotalTime(account, tower);
  TellPlace(account, RankedMonth(account), tower, reply);
  // Shrinks by a third per block, rounded down: 100, 66, 44, 29.
  int crowd = 100;
  for (auto& block : tower.blocks) {
    // maxFloor holds the floors below this block until it is raised, so the sum is the block's
    // last floor. Closed blocks are left out of this list, but still count for the floors and the
    // lists after it.
    if (IsOpen(RankedMonth(account), {&tower, &block}))
      reply.blockList.push_back(Summarize(account, block, reply.maxFloor + FloorsOf(block)));
    reply.maxFloor += FloorsOf(block);
    reply.minFloorByRank.push_back(reply.maxFloor + 1);
    // With blocks of 5 and 6 floors minFloorByRank gets 6 and 12, where the next block begins, and
    // this list gets 2 and 3.
    reply.minBlockByRank.push_back(static_cast<int>(reply.minBlockByRank.size()) + 2);
    reply.blockGeneralList.push_back({block.number, crowd});
    crowd = crowd * 2 / 3;
  }
  reply.friendReport = nullptr;
  if (account.friends.empty()) return;
  reply.friendIconBlockId = {tower.blocks[1].number};
  reply.friendReport = New<Quest::FriendReport>();
  reply.friendReport->reportKind = Quest::ReportKind::Arrival;
  reply.friendReport->friendName = account.friends[0].charaname;
  reply.friendReport->value = reply.minFloorByRank[1] - 1;  // the last floor of that block
}

void Order(StandInCall& call, ReceivePanelOrderResponse& reply) {
  StandInAccount& account = call.account;
  account.RecoverExtraDrive();
  // A number that no block has gives a Place of nulls, which IsOpen refuses, so the block may only
  // be used after the return below.
  const Place place = Find(call.Number("BLOCKID"));
  if (account.tower.status == TowerEventStatus::None)
    call.result = ResultID::FAILED_TOWER_EVENT_DISENABLE;
  else if (account.orderedBlock != 0)
    call.result = ResultID::FAILED_QUEST_RECEIVED;
  else if (!IsOpen(account, place))
    call.result = ResultID::FAILED_QUEST_NOT_FOUND;
  else if (account.details.extraDrive < Cost)
    call.result = ResultID::FAILED_DRIVE_NOT_ENOUGH;
  call.Depart();
  if (call.result != 0) return;
  account.details.extraDrive -= Cost;
  account.orderedBlock = place.block->number;
  // Floors are numbered through the tower: with blocks of 5 and 6 floors below it, the third one
  // begins at 12.
  int number = 0, battles = 0;
  for (auto& block : place.tower->blocks) {
    if (&block == place.block) break;
    number += FloorsOf(block);
  }
  int level = place.block->level;
  for (auto& places : Split(std::string(place.block->floors), " "))
    reply.floorList.emplace_back(MakeFloor(*place.block, places, ++number, battles)).enemyLevel = level++;
  reply.friendBonusPanelTypeID = Quest::BonusPanelTypeID::None;
  if (!account.friends.empty()) {
    reply.friendBonusPanelTypeID = Quest::BonusPanelTypeID::AttackUp;
    reply.bonusFriendsName = {account.friends[0].charaname};
  }
  reply.buff = account.details.updateBuff;
  reply.questEndDate = StandInQuests::End();
}

// Better times earn more of a block's rewards, each of them once.
void Finish(StandInCall& call, TowerQuestResultResponse& reply) {
  // By place in the block's rewards: two for any win, a third for silver and a fourth for gold.
  // MakeBlockRewards has to give at least these four.
  constexpr ResultType reasons[]{ResultType::ClearTimeBonusNormal, ResultType::ClearTimeBonusNormal,
                                 ResultType::ClearTimeBonusSilver, ResultType::ClearTimeBonusGold};
  StandInAccount& account = call.account;
  reply.gradeClearBonus = nullptr;
  reply.completeClearBonus = nullptr;
  // A result refused here keeps its order, which is taken out only afterwards.
  call.Return();
  if (call.result != 0) return;
  const auto [tower, block] = Find(std::exchange(account.orderedBlock, 0));
  if (!block) {
    call.result = ResultID::FAILED_QUEST_NOT_RECEIVED;
    return;
  }
  const int64_t time = std::max<int64_t>(call.Number("CLEARTIME"), 1), before = TimeIn(account, *block);
  // These and the time before have to be read while tower.times is unchanged; the bonuses below go
  // by what this win has altered.
  const bool wasAtTop = HasBeenAtTheTop(account, *tower), hadGold = HasGoldEverywhere(account, *tower);
  const int rank = RankFor(*block, time), earned = before == NoTime ? 0 : 2 + RankFor(*block, before);
  StandInQuests::Reward(account, reply.resultItems,
                        StandInQuests::MakeFind(account, static_cast<std::size_t>(block->number)),
                        ResultType::TowerResultDrop);
  const auto rewards = MakeBlockRewards(*block);
  // A first win in silver gives the rewards 0 to 2; a later one in gold starts at 2 + 1 = 3 and
  // gives just the last. After a slower win the start is at or past the end, and the loop does
  // nothing.
  for (int i = earned; i < 2 + rank; ++i)
    StandInQuests::Reward(account, reply.resultItems, rewards[static_cast<std::size_t>(i)], reasons[i]);
  if (before == NoTime)
    account.tower.times.push_back({block->number, time});
  else if (time < before)
    std::ranges::find(account.tower.times, block->number, &StandInAccount::Tower::Time::block)->milliseconds = time;

  const auto addJewels = [&](int32_t& told, int number) {
    told += number;
    account.eternalJewels += number;
  };
  if (before == NoTime) {
    // The block's place in its tower, from 0. It also picks the reason, so the grade bonuses in
    // ResultType must follow each other from GradeBonusEasy on, in the order of the blocks.
    const auto grade = block - tower->blocks.data();
    auto& bonus = *(reply.gradeClearBonus = New<GradeClearBonusInfo>());
    bonus.areaGrade = static_cast<AreaGrade>(grade);
    addJewels(bonus.addEternalJewel, 10);
    StandInQuests::Reward(account, bonus.bonusItems, MakeRewardItem(static_cast<uint32_t>(block->number)),
                          static_cast<ResultType>(static_cast<int>(ResultType::GradeBonusEasy) + grade));
  }
  // True just for the win that fills the last gap, whichever block that is. Rank and total already
  // hold the new time.
  if (!wasAtTop && HasBeenAtTheTop(account, *tower)) {
    auto& bonus = reply.totalClearBonus.emplace_back();
    bonus.resultRank = RankOfAll(account, *tower);
    bonus.clearMilliSeconds = TotalTime(account, *tower);
    StandInQuests::Reward(account, bonus.bonusItems, MakeRewardItem(7), ResultType::TotalClearBonusSilver);
  }
  if (!hadGold && HasGoldEverywhere(account, *tower)) {
    auto& complete = *(reply.completeClearBonus = New<CompleteClearBonusInfo>());
    complete.blockResultRank = BlockResultRank::Gold;
    addJewels(complete.addEternalJewel, 50);
    StandInQuests::Reward(account, complete.bonusItems, MakeRewardItem(9), ResultType::CompleteGoldClear);
  }
  // 1 to 3 jewels for a win, repeated ones too. Those of the bonuses are told in the bonuses' own
  // fields, not in this one.
  addJewels(reply.addEternalJewel, 1 + rank);

  auto& result = *(reply.questResultInfo = New<Quest::TowerQuestResultInfo>());
  result.resultRank = static_cast<BlockResultRank>(rank);
  // Goes by the block's level and not by the time: level 20 brings 300 experience and 800 Corran.
  result.addExp = static_cast<uint32_t>(15 * block->level);
  result.addCorran = 40 * block->level;
  account.details.corran += result.addCorran;
  ++account.counterWeek.victories;
  if (account.Learn(result.addExp)) reply.levelUp = LevelUp::LevelUp;
  StandInQuests::TellPlayer(account, reply);
  reply.rematchInfo->towerConsumeExtraDrive = Cost;
  reply.rematchInfo->towerBlockClearStatus = static_cast<uint8_t>(Quest::BlockStatus::Cleared);
}

std::vector<TowerRankingReward> MakeRankingRewards() {
  const auto reward = [](int first, int last, const Item::CharaItemCommon& item, int number) {
    return TowerRankingReward{first, last, Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(item)), number};
  };
  // A rank may match more than one: 1 to 3 get the item and 30 jewels, 4 to 100 get 10 jewels, and
  // later ranks nothing.
  return {reward(1, 3, MakeRewardItem(8), 1), reward(1, 3, MakeMoney(StandInMoney::EternalJewels, 1), 30),
          reward(4, 100, MakeMoney(StandInMoney::EternalJewels, 1), 10)};
}
}  // namespace

// During a ranking AcceptReward lasts until no tower has a reward left to fetch, and then gives
// way to the stored status.
TowerEventStatus StandInAccount::TowerStatus() const {
  const bool isDue = std::ranges::any_of(StandInTowers(), [this](auto& each) { return HasReward(*this, each); });
  return tower.status == TowerEventStatus::OnRankingEvent && isDue ? TowerEventStatus::AcceptReward : tower.status;
}

// Two towers are always open, and begin anew with each month. Whoever has been at the top has a place in the ranking.
void AnswerTowers(StandIn& server) {
  server.On([](StandInCall& call, GetTowerQuestInfoResponse& reply) { Tell(call, reply); });
  server.On([](StandInCall& call, ReceivePanelOrderResponse& reply) { Order(call, reply); });
  server.On([](StandInCall& call, TowerQuestResultResponse& reply) { Finish(call, reply); });
  // Only the order goes: the drive it cost isn't given back here.
  server.On([](StandInCall& call, CancelTowerQuestOrderResponse&) { call.Cancel(call.account.orderedBlock); });
  server.On([](StandInCall& call, GetTowerQuestRankingInfoResponse& reply) {
    const StandInAccount& account = call.account;
    const StandInTower& tower = TowerOf(call);
    const StandInMonth& month = RankedMonth(account);
    reply.towerId = tower.number;
    reply.towerEventStatus = account.TowerStatus();
    reply.totalClearTime = TotalTime(month, tower);
    TellPlace(account, month, tower, reply);
    reply.rankingCharaInfoList = MakeRanking(account, month, tower);
    reply.rankingRewardList = MakeRankingRewards();
    reply.maxFloorByRank = FloorsOf(tower);
  });
  // By mail, and once.
  server.On([](StandInCall& call, ReceiveTowerRankingRewardResponse& reply) {
    StandInAccount& account = call.account;
    const StandInTower& tower = TowerOf(call);
    reply.towerId = tower.number;
    // Not an error: the reply then names just the tower.
    if (!HasReward(account, tower)) return;
    // Sets currentRank, by which the note and the rewards below go. HasReward has made sure that
    // the player is in last month's ranking.
    TellPlace(account, account.lastMonth, tower, reply);
    StandInEvents::NotePaid(
        account, StandInEvents::Towers + tower.number,
        {.rankingTitleType = &tower == &StandInTowers()[0] ? RankingTitleType::Eternal : RankingTitleType::Nightmare,
         .questName = tower.name,
         .questId = tower.number,
         .rank = reply.currentRank,
         .maxTowerFloor = FloorsOf(tower)});
    // Asked after the payment has been noted, since it depends on what is still due: another
    // tower's reward keeps it at AcceptReward.
    reply.towerEventStatus = account.TowerStatus();
    for (auto& reward : MakeRankingRewards()) {
      if (reply.currentRank < reward.startRank || reply.currentRank > reward.endRank) continue;
      account.Deliver(*reward.itemCommon, reward.itemNum, "Ranking of the tower");
      if (reward.itemCommon->masterno == StandInMoney::EternalJewels)
        reply.eternalJewel += reward.itemNum;
      else
        reply.rankingRewardList.push_back(reward);
    }
  });
}
