/*
 * Keeps the monthly events for raids, the damage ranking and survival quests: goals with rewards,
 * rankings against invented rivals, and a prize for last month's place. CountFight and CountDamage
 * add results to the account, and the replies are computed from those totals on each request. An
 * order isn't stored; MakeOrder builds it again, and just the identity of a claimed one is kept in
 * eventRewards. Last month's totals stay beside the present ones, and isOver chooses between them.
 * A place in last month's ranking is paid through RewardPlace, which uses rankingRewards to pay
 * once for an event.
 */
#include "stand_in/events.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "model/item/master_no.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "resources/url.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Quest::RaidDPSInfo;

namespace {
// This number shares the field Goal::reward with places among a newcomer's items. RewardOf takes
// values under 100 as places, so the number of a money must not be lower than that.
constexpr int64_t Corran = static_cast<int64_t>(Definition::Item::KindID::Corran);

// An event lasts a month. Of the one before this the player can still claim what it brought.
const StandInMonth& MonthOf(const StandInAccount& account, bool isOver) { return isOver ? account.lastMonth : account; }

// As players are told: the last day belongs to the event.
DateTime LastMoment(const StandInMonth& month) { return month.End().AddSeconds(-1); }

// The order matters twice: EventOf compares the values to find the event, and MakeOrder sends them
// as summaryType. A new measure put in the middle would shift those after it.
enum class Measure { Fights, FightsToday, Score, BestDamage, AllDamage, SurvivalRuns, SurvivalScore };
// A goal is met when Reached gives at least the target. The row {Fights, 3, 27, 4} pays four of
// the item at place 27 after three fights. MakeOrders picks rows by their measure, so rows of one
// measure needn't stand together.
const struct Goal {
  Measure measure;
  int64_t target;
  int64_t reward;  // the place among a newcomer's items, or money
  uint32_t count;
} Goals[]{{Measure::FightsToday, 1, 10, 1},
          {Measure::Fights, 1, Corran, 500},
          {Measure::Fights, 3, 27, 4},
          {Measure::Fights, 10, 0, 1},
          {Measure::Score, 100, Wallet::Charge(9), 50},
          {Measure::Score, 1000, 13, 1},
          {Measure::Score, 10'000, 14, 1},
          {Measure::BestDamage, 1000, Corran, 1000},
          {Measure::BestDamage, 100'000, 1, 1},
          {Measure::AllDamage, 5000, 27, 4},
          {Measure::AllDamage, 1'000'000, 15, 1},
          {Measure::SurvivalRuns, 1, Corran, 500},
          {Measure::SurvivalRuns, 5, 27, 4},
          {Measure::SurvivalScore, 1000, 13, 1},
          {Measure::SurvivalScore, 50'000, 14, 1},
          {Measure::Score, 50'000, Wallet::Charge(9), 2000},
          {Measure::BestDamage, 150'000, Wallet::Charge(9), 1000},
          {Measure::BestDamage, 250'000, Wallet::Charge(9), 3000},
          {Measure::AllDamage, 5'000'000, Wallet::Charge(9), 2000},
          {Measure::SurvivalScore, 100'000, Wallet::Charge(9), 2000}};  // accounts know them by their places

// Score gives Raids, AllDamage gives Damage and SurvivalRuns gives Survival.
int EventOf(Measure measure) {
  using namespace StandInEvents;
  return measure < Measure::BestDamage ? Raids : measure < Measure::SurvivalRuns ? Damage : Survival;
}

int64_t Reached(const StandInMonth& month, Measure measure) {
  switch (measure) {
    case Measure::Fights: return month.raidFights;
    // This is a yes or no that becomes 1 or 0, so a daily goal can't have a target above 1. It
    // depends on the clock and falls back to 0 at midnight.
    case Measure::FightsToday: return month.lastRaidFight.Date() == DateTime::Now().Date();
    case Measure::Score: return month.raidScore;
    case Measure::BestDamage: return std::max<int64_t>(month.bestDamage, 0);
    case Measure::AllDamage: return month.damageRun.damage;
    case Measure::SurvivalRuns: return month.survivalRuns;
    case Measure::SurvivalScore: return month.survivalScore;
  }
  return 0;
}

// The dates belong to the identity: they tell this month's goal from last month's and today's
// daily goal from yesterday's, though the numbers are the same.
RewardRequestParam IdentityOf(const AchievementItem& order) {
  return {order.achievementNo, order.unionNo, order.startDate, order.endDate};
}

Item::CharaItemCommon RewardOf(const StandInAccount& account, const Goal& goal) {
  if (goal.reward < 100) {
    const auto item = MakeSample(static_cast<std::size_t>(goal.reward));
    if (goal.measure != Measure::FightsToday) return item;  // it can wait until there is room for it
    // Once today's reward is given, its number is kept here and the order goes on showing that
    // item. Asking OrGrinder again could give another answer, as it is told the account as it is
    // now.
    const int64_t given = account.counterDay.raidReward;
    return given != 0 ? *MakeGoods(given, goal.count)
                      : StandInQuests::OrGrinder(account, item, static_cast<int>(goal.count));
  }
  Item::CharaItemCommon money;
  money.masterno = goal.reward;
  money.name = goal.reward == Corran ? "Corran" : "Bonus points";
  money.icon = "0";
  return money;
}

AchievementItem MakeOrder(const StandInAccount& account, std::size_t place, bool isOver) {
  const StandInMonth& month = MonthOf(account, isOver);
  const Goal& goal = Goals[place];
  AchievementItem order;
  order.achievementNo = static_cast<int32_t>(place + 1);
  order.unionNo = EventOf(goal.measure);
  order.summaryType = static_cast<int32_t>(goal.measure);
  order.targetValue = goal.target;
  order.currentValue = Reached(month, goal.measure);
  order.startDate = month.month;
  order.endDate = month.End();
  // The daily goal runs from midnight to midnight. Its dates must be set before the search below,
  // which compares the end date: yesterday's claim has another one, so the goal can be claimed
  // again today.
  if (goal.measure == Measure::FightsToday) {
    order.startDate = DateTime::Now().Date();
    order.endDate = order.startDate.AddDays(1);
  }
  order.itemCommon = Ref<Item::CharaItemCommon>(New<Item::CharaItemCommon>(RewardOf(account, goal)));
  order.itemNum = goal.count;
  order.isComplete = order.currentValue >= order.targetValue;
  order.hasReceived = std::ranges::any_of(month.eventRewards, [&](auto& taken) {
    return taken.achievementNo == order.achievementNo && taken.endDate == order.endDate;
  });
  order.isTimeOver = isOver;
  return order;
}

std::vector<AchievementItem> MakeOrders(const StandInAccount& account, Measure measure, bool isOver) {
  std::vector<AchievementItem> orders;
  for (std::size_t place = 0; place < std::size(Goals); ++place)
    if (Goals[place].measure == measure) orders.push_back(MakeOrder(account, place, isOver));
  return orders;
}

// Whether there was room for it.
bool Give(StandInAccount& account, const Goal& goal, GetAchievementRewardResponse& reply) {
  if (goal.reward == Corran) {
    account.details.corran += goal.count;
    reply.updateEnableCorran = 1;
    reply.updateCorran = account.details.corran;
    return true;
  }
  if (goal.reward == Wallet::Charge(9)) {
    account.raidPoints += goal.count;
    reply.updateEnableBonusPoint = 1;
    reply.updateBonusPoint = account.raidPoints;
    return true;
  }
  const auto goods = MakeGoods(RewardOf(account, goal).masterno, goal.count);
  if (!goods || !account.HasRoomFor(*goods)) return false;
  // This comes after RewardOf has chosen the item, because RewardOf reads the same counter.
  if (goal.measure == Measure::FightsToday) account.counterDay.raidReward = goods->masterno;
  // The test for room above is what allows this result to be dereferenced; account.Give returns an
  // empty value when it can't take the item.
  reply.rewardItems.push_back(*account.Give(*goods));
  return true;
}

void Claim(StandInCall& call, GetAchievementRewardResponse& reply) {
  StandInAccount& account = call.account;
  const auto numbers = call.List("ACHIEVEMENTNO"), unions = call.List("UNIONNO"), starts = call.List("STARTDATE");
  bool isFull = false;
  for (std::size_t i = 0; i < std::min({numbers.size(), unions.size(), starts.size()}); ++i) {
    // Orders are numbered from 1. The text 7 gives place 6, while 0 or a text that is no number
    // gives -1, which wraps to a huge value and is skipped by the test against the size of Goals.
    const auto place = static_cast<std::size_t>(TryParse<int>(numbers[i]).value_or(0) - 1);
    bool isGiven = false;
    // The request doesn't say which month it means, so both are tried, and for a monthly goal the
    // start date decides.
    for (const bool isOver : {false, true}) {
      if (place >= std::size(Goals)) continue;
      const auto order = MakeOrder(account, place, isOver);
      if (order.startDate.ToText() != starts[i] || ToText(order.unionNo) != unions[i]) continue;
      if (!order.isComplete || order.hasReceived) continue;
      isGiven = Give(account, Goals[place], reply);
      isFull |= !isGiven;
      if (!isGiven) continue;
      // Noted after Give has succeeded, so a reward without room can be claimed again later. As
      // MakeOrder runs anew for each entry, a goal sent twice in one request is found received the
      // second time.
      reply.requestParams.push_back(IdentityOf(order));
      (isOver ? account.lastMonth : account).eventRewards.push_back(IdentityOf(order));
    }
    reply.isAnyFailure |= !isGiven;
  }
  // The call fails when nothing at all was given and room was the reason. If some rewards went
  // through, isAnyFailure alone tells of the rest.
  if (isFull && reply.requestParams.empty()) call.result = ResultID::FAILED_RAIDEVENT_OVER_ITEM;
}

// For a place in the ranking of last month, with the title that it earns. Told when the player looks at it for the
// first time.
bool RewardPlace(StandInAccount& account, Measure ranked, RankingTitle title) {
  // Pays once for each event: NotePaid adds the event to rankingRewards, which is searched here,
  // so later calls return false. A player who reached 0 in last month's measure gets nothing. The
  // number of coins doesn't depend on the place.
  const int event = EventOf(ranked);
  if (!account.IsLastMonthOver() || Reached(account.lastMonth, ranked) == 0 ||
      std::ranges::count(account.rankingRewards, event) > 0)
    return false;
  constexpr int coins = 10;
  account.Deliver(MakeMoney(StandInMoney::PlumkinCoins, coins), coins, "Your place in the ranking");
  StandInEvents::NotePaid(account, event, std::move(title));
  return true;
}

void TellRaids(StandInCall& call, GetRaidEventInfoResponse& reply) {
  StandInAccount& account = call.account;
  // Looking at the history can change the account, since it is what triggers RewardPlace at the
  // end. The title copies the event name and the rank from the reply, so both must be set by then.
  const bool isOver = call.Number("SHOWHISTORY") != 0;
  const StandInMonth& month = MonthOf(account, isOver);
  reply.eventName = month.hadOtherEvents ? "The Lost Fleet" : "The Red Tide";
  reply.endDate = LastMoment(month);
  // The rank further down comes from the same score: 0 gives place 5000, 250'000 gives 2501, as
  // the cube root of an eighth is a half, and 2'000'000 or more gives place 1.
  reply.operationScore = static_cast<uint32_t>(month.raidScore);
  reply.bonusPointNum = static_cast<uint32_t>(account.raidPoints);
  reply.informationBanner = New<Bunner>(Bunner{.toUrl = URL::Address(URL::INFORMATION)});
  reply.osRankingBanner = New<Bunner>(Bunner{.toUrl = URL::Address(URL::RANKING_HELP)});
  reply.campaignBanners = {{.sceneType = 4}};
  if (!isOver) reply.dailyAchievementItems = {{MakeOrders(account, Measure::FightsToday, false)}};
  reply.achievementItems = MakeOrders(account, Measure::Fights, isOver);
  reply.achievementScoreItems = MakeOrders(account, Measure::Score, isOver);
  reply.encountUrgentQuest = !isOver && !account.raids.empty();
  reply.hasPreviousInfo = true;
  reply.openOsRankingFlag = true;
  // Five thousand have scores spread like cubes: half of them less than an eighth of the best.
  reply.osRank =
      5000 - static_cast<int64_t>(4999 * std::cbrt(std::min(static_cast<double>(month.raidScore) / 2e6, 1.)));
  reply.osRankFlag = isOver;
  reply.raidEnemyChip = Ref<Item::CharaItemCommon>(New<Item::CharaItemCommon>(MakeSample(0)));
  if (isOver &&
      RewardPlace(account, Measure::Score,
                  {.rankingTitleType = RankingTitleType::Urgent, .questName = reply.eventName, .rank = reply.osRank}))
    reply.rankingRewardList.emplace_back();
}

// ---- The damage ranking

Ref<Quest::DPSEquipPalette> EquipmentOf(const StandInAccount& account) {
  const auto& details = account.details;
  const auto& palette = details.palettes.at(details.selectPaletteNo);
  auto equipment = New<Quest::DPSEquipPalette>();
  // A number that isn't in the pack, be it an empty slot or an item since gone, gives a blank
  // item. Each chip slot thus keeps its place in the list.
  const auto take = [&](uint64_t number) {
    const auto item =
        std::ranges::find(details.itemsInPack, static_cast<int64_t>(number), &Item::CharaItemCommon::itemno);
    return item == details.itemsInPack.end() ? Item::CharaItemCommon() : *item;
  };
  equipment->equipWeapon = Ref<Item::CharaItemCommon>(New<Item::CharaItemCommon>(take(palette.weapon)));
  for (const uint64_t chip : palette.slots()) equipment->equipChips.push_back(take(chip));
  return equipment;
}

// The names repeat after eight, but the number keeps them apart: 0 is Grace 1 and 8 is Grace 9.
std::string RivalName(int number) {
  constexpr const char* names[]{"Grace", "Charles", "Mary", "Katherine", "Joan", "Alan", "Edsger", "Barbara"};
  return Format("{0} {1}", names[static_cast<std::size_t>(number) % std::size(names)], number + 1);
}

// Everybody, the best first.
std::vector<RaidDPSInfo> Ranking(const StandInAccount& account, bool isOver) {
  constexpr int others = 136, step = 17;
  std::vector<RaidDPSInfo> ranking;
  constexpr const char* weapons[]{"Winter Blade", "River Blade", "Oak Blade"};
  auto items = MakeFirstItems();
  for (auto& item : items) item.itemno = 0;  // none of them is the player's
  for (int i = 0; i < others; ++i) {
    auto& player = ranking.emplace_back();
    // The player's own entry is found by charaNo later, so the rivals' numbers, here 1000 to 1135,
    // must not include the player's.
    player.charaNo = 1000 + i;
    player.charaName = RivalName(i);
    // The damage falls with the square of the place: 17 * 136 * 136 = 314'432 for the first rival,
    // 78'608 for the one at i = 68, and 17 for the last.
    player.maxDamage = step * (others - i) * (others - i);  // the best are for level 75
    player.dpsEquipPalette = New<Quest::DPSEquipPalette>();
    // This splits the rivals into thirds: i from 0 to 45 takes the first weapon, 46 to 90 the
    // second, and 91 to 135 the third.
    const auto weapon = MakeWeapon(weapons[static_cast<std::size_t>(i) * std::size(weapons) / others]);
    player.dpsEquipPalette->equipWeapon = Ref<Item::CharaItemCommon>(New<Item::CharaItemCommon>(weapon));
    for (std::size_t chip = 0; chip < 6; ++chip)
      player.dpsEquipPalette->equipChips.push_back(items[(static_cast<std::size_t>(i) + chip) % 9]);
  }
  // Without damage the player isn't listed at all, which callers see as rank 0. If no equipment
  // was kept with the best run, what is worn now is shown.
  if (const StandInMonth& month = MonthOf(account, isOver); month.bestDamage > 0)
    ranking.push_back({static_cast<int32_t>(account.character.charano), account.character.charaname, month.bestDamage,
                       0, month.bestEquipment ? month.bestEquipment : EquipmentOf(account)});
  // The player was added last and the sort is stable, so a rival with the same damage stays ahead.
  // The ranks can be numbered only after this.
  std::ranges::stable_sort(ranking, std::greater(), &RaidDPSInfo::maxDamage);
  for (std::size_t i = 0; i < ranking.size(); ++i) ranking[i].dpsRank = static_cast<int64_t>(i + 1);
  return ranking;
}

// Blocks begin every fifty places. They are counted in pages, from the first place or from the player's own block.
void TellPlaces(StandInCall& call, GetRaidDPSInfoResponse& reply, const std::vector<RaidDPSInfo>& ranking,
                int64_t ownRank) {
  constexpr int64_t blockSize = 50, pageSize = 10;
  const bool isOwn = call.Number("RANKTYPE") == static_cast<int>(Quest::DPSRankMode::SelfRank);
  reply.getRankingExpectCount = blockSize;
  if (isOwn && ownRank == 0) return;
  // This is an index from 0. An own rank of 73 gives 72 / 50 * 50 = 50, so page 1 begins at place
  // 51. Each further page moves the start by ten, yet up to fifty places are sent: page 2 begins
  // at place 61.
  const int64_t first = (isOwn ? (ownRank - 1) / blockSize * blockSize : 0) + (call.Number("PAGE") - 1) * pageSize;
  const auto count = static_cast<int64_t>(ranking.size());
  for (int64_t i = std::max<int64_t>(first, 0); i < std::min(first + blockSize, count); ++i)
    reply.rankingCharaInfoList.push_back(ranking[static_cast<std::size_t>(i)]);
  // Tells that the list reaches the end. Of 137 places, page 9 from the top has index 80 to 129
  // and leaves some over; page 10 begins at 90 and takes the rest.
  reply.rankingShortageFlag = first + blockSize >= count;
}

void TellDamage(StandInCall& call, GetRaidDPSInfoResponse& reply) {
  StandInAccount& account = call.account;
  const bool isOver = call.Number("SHOWHISTORY") != 0;
  const auto ranking = Ranking(account, isOver);
  const auto own = std::ranges::find(ranking, static_cast<int32_t>(account.character.charano), &RaidDPSInfo::charaNo);
  const int64_t rank = own == ranking.end() ? 0 : own->dpsRank;
  // A list of places ends the call here, so asking for one neither pays a reward nor changes
  // toldRank.
  if (call.Number("MODE") != 0) return TellPlaces(call, reply, ranking, rank);
  reply.eventName = MonthOf(account, isOver).hadOtherEvents ? "The Stone Giant" : "The Iron Trial";
  reply.raidDPSInfo = rank == 0 ? New<RaidDPSInfo>(RaidDPSInfo{.maxDamage = -1}) : New<RaidDPSInfo>(*own);
  reply.informationBanner = New<Bunner>();
  reply.bonusUrl = URL::Address(URL::RANKING_HELP);
  reply.raidDPSBanners.resize(1);  // their places say where they lead: the first to the draws
  reply.hasPreviousInfo = true;
  reply.eventState = isOver;
  reply.isHoldRanking = true;
  reply.consumeOP = 1;
  reply.achievementItems = MakeOrders(account, Measure::BestDamage, isOver);
  reply.achievementTotalScoreItems = MakeOrders(account, Measure::AllDamage, isOver);
  if (isOver && RewardPlace(account, Measure::BestDamage,
                            {.rankingTitleType = RankingTitleType::DPS, .questName = reply.eventName, .rank = rank}))
    reply.rankingRewardList.emplace_back();
  if (isOver) return;
  // A smaller rank is better: after 80 was told, 60 sets the flag, and so does the first rank ever
  // told. The comparison needs the old value, so toldRank is overwritten after it. Last month's
  // rank has returned above and never gets in.
  reply.rankStatus = rank != 0 && (account.toldRank == 0 || rank < account.toldRank);
  account.toldRank = rank;
}

// ---- Survival quests

constexpr const char* SurvivalEvent = "The Pillars";

// The account gives the player's number and name, the month gives the score; callers pass the
// account twice for the present month. The best rival has 100 * 240 = 24'000 for a single run or
// 500 * 240 = 120'000 in total.
std::vector<SBattle::SBattleRank> SurvivalRanking(const StandInAccount& account, const StandInMonth& month,
                                                  bool isBest) {
  constexpr int others = 240;
  std::vector<SBattle::SBattleRank> ranking;
  for (int i = 0; i < others; ++i)
    ranking.push_back({1000 + i, RivalName(i), int64_t{isBest ? 100 : 500} * (others - i)});
  if (const int64_t own = isBest ? month.bestSurvivalScore : month.survivalScore; own > 0)
    ranking.push_back({static_cast<int32_t>(account.character.charano), account.character.charaname, own});
  std::ranges::stable_sort(ranking, std::greater(), &SBattle::SBattleRank::score);
  for (std::size_t i = 0; i < ranking.size(); ++i) ranking[i].rank = static_cast<int64_t>(i + 1);
  return ranking;
}
int64_t OwnRank(const StandInAccount& account, const std::vector<SBattle::SBattleRank>& ranking) {
  const auto own =
      std::ranges::find(ranking, static_cast<int32_t>(account.character.charano), &SBattle::SBattleRank::charaNo);
  return own == ranking.end() ? 0 : own->rank;
}

void TellSurvival(StandInCall& call, SBattleQuestEventInfoResponse& reply) {
  const StandInAccount& account = call.account;
  reply.eventState = SBattleEventStatus::OnEvent;
  reply.eventName = SurvivalEvent;
  reply.endDate = LastMoment(account);
  reply.totalScore = static_cast<uint32_t>(account.survivalScore);
  reply.maxScore = account.bestSurvivalScore;
  reply.ssRank = OwnRank(account, SurvivalRanking(account, account, false));
  reply.maxScoreRanking = OwnRank(account, SurvivalRanking(account, account, true));
  reply.maxExtraDrive = account.details.maxExtraDrive;
  // Runs aren't counted by difficulty, so the three fields get the same total.
  reply.playNumEasy = reply.playNumNormal = reply.playNumHard = static_cast<uint32_t>(account.survivalRuns);
  reply.achievementItems = MakeOrders(account, Measure::SurvivalRuns, false);
  reply.achievementScoreItems = MakeOrders(account, Measure::SurvivalScore, false);
  reply.informationBanner = New<Bunner>(Bunner{.toUrl = URL::Address(URL::INFORMATION)});
  reply.ssRankingBanner = New<Bunner>(Bunner{.toUrl = URL::Address(URL::RANKING_HELP)});
}

// A hundred places from one on, or those around the player's.
void TellSurvivalPlaces(StandInCall& call, SBattleQuestRankingListResponse& reply) {
  constexpr int64_t most = 100;
  const auto ranking = SurvivalRanking(call.account, call.account, call.Number("RANKINGTYPE") == 1);
  const auto count = static_cast<int64_t>(ranking.size()), own = OwnRank(call.account, ranking);
  int64_t first = call.Number("RANKBASE");
  if (first == 0 && own == 0) return;
  // A base of 0 asks for the player's surroundings. Own rank 120 gives places 70 to 169; own rank
  // 20 would give -30 and begins at 1 instead.
  if (first == 0) first = std::max<int64_t>(own - most / 2, 1);
  for (int64_t rank = std::max<int64_t>(first, 1); rank <= std::min(first + most - 1, count); ++rank)
    reply.rankList.push_back(ranking[static_cast<std::size_t>(rank - 1)]);
  // With 241 places, a list from 141 ends at 240 and leaves one over, while a list from 142
  // reaches the end.
  reply.isRankTail = first + most > count;
}
}  // namespace

void StandInEvents::CountFight(StandInAccount& account, int64_t score, int64_t bonus) {
  ++account.raidFights;
  account.raidScore += score;
  account.raidPoints += bonus;
  account.lastRaidFight = DateTime::Now();
}

// It doesn't look whether the event was paid before; RewardPlace does that first. The title's
// dataNo is its place in the account's list, counted from 1, so it has to be set before the title
// is added.
void StandInEvents::NotePaid(StandInAccount& account, int event, RankingTitle title) {
  account.rankingRewards.push_back(event);
  title.dataNo = std::ssize(account.titles) + 1;
  title.endDate = LastMoment(account.lastMonth);
  account.titles.push_back(std::move(title));
  account.hasNewTitles = true;
}

std::vector<RaidDPSInfo> StandInEvents::CountDamage(StandInAccount& account, int64_t damage) {
  // Both are made before the account changes, so the second still holds the former best when this
  // run beats it. An equal run changes nothing. The total behind AllDamage isn't touched here.
  const RaidDPSInfo run{.maxDamage = damage, .dpsEquipPalette = EquipmentOf(account)},
      best{.maxDamage = account.bestDamage, .dpsEquipPalette = account.bestEquipment};
  if (damage > account.bestDamage) {
    account.bestDamage = damage;
    account.bestEquipment = run.dpsEquipPalette;
  }
  return {run, best};
}

// Each survival goal of last month that was completed and not received is noted in eventRewards as
// it is delivered, so a second call skips it. The result speaks of the place alone, not of these
// goals.
bool StandInEvents::RewardSurvivors(StandInAccount& account) {
  for (std::size_t place = 0; place < std::size(Goals); ++place) {
    const auto order = MakeOrder(account, place, true);
    if (order.unionNo != Survival || !order.isComplete || order.hasReceived) continue;
    account.lastMonth.eventRewards.push_back(IdentityOf(order));
    account.Deliver(*order.itemCommon, order.itemNum, "Achieved in survival quests");
  }
  if (account.lastMonth.survivalScore == 0) return false;  // as mostly
  return RewardPlace(account, Measure::SurvivalScore,
                     {.rankingTitleType = RankingTitleType::Survival,
                      .questName = SurvivalEvent,
                      .rank = OwnRank(account, SurvivalRanking(account, account.lastMonth, false))});
}

void AnswerEvents(StandIn& server) {
  server.On([](StandInCall& call, GetRaidEventInfoResponse& reply) { TellRaids(call, reply); });
  server.On([](StandInCall& call, GetRaidDPSInfoResponse& reply) { TellDamage(call, reply); });
  server.On([](StandInCall& call, GetAchievementRewardResponse& reply) { Claim(call, reply); });
  server.On([](StandInCall& call, SBattleQuestEventInfoResponse& reply) { TellSurvival(call, reply); });
  server.On([](StandInCall& call, SBattleQuestRankingListResponse& reply) { TellSurvivalPlaces(call, reply); });
}
