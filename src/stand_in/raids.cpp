/*
 * Answers the calls about raids: a player orders a boss, fights it, may ask friends for help, and
 * gets the prizes later. StandInRaids::Find fills account.raids, and List shows them. Order takes
 * drive and triggers and notes the quest in account.orderedRaid, which Finish clears again when
 * the result of the fight comes in. A boss without HP moves from account.raids to
 * account.endedRaids, and Tell hands out its prizes from there. The run for the damage ranking
 * lies apart in account.damageRun and goes through the same functions, with branches of its own
 * where IsRanked tells it from the others.
 */
#include <algorithm>

#include "base/number.hpp"
#include "model/quest/area.hpp"
#include "net/messages/quest_result.hpp"
#include "net/result_id.hpp"
#include "stand_in/events.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Raid = StandInAccount::Raid;
using StandInQuests::Place;

namespace {
constexpr int MostTriggers = 10;

// The division drops the last five digits, so every number from 3,100,000 to 3,199,999 counts.
bool IsRanked(uint32_t number) { return number / 100'000 == 31; }  // for the damage ranking

// The result is dereferenced at once, so StandInAreas must hold an area with this list.
const StandInArea& Area() {
  return *std::ranges::find(StandInAreas(), std::optional(GetQuestType::Urgnet), &StandInArea::list);
}
// Bosses are as strong as their quests say for beginners, and grow with players who are above all of those. Raids keep
// the level at which they were found.
int LevelOf(const StandInAccount& account, const Raid& raid) {
  // With a character of level 20, a quest of level 10 gives a boss of level 16. A raid whose level
  // is still 0 is worked out anew at each call, and StandInRaids::Find stores the first answer to
  // fix it.
  constexpr int highest = 14;  // of the quests
  const int grown = std::max(account.character.level - highest, 0);
  return raid.level > 0 ? raid.level : StandInQuests::Find(raid.quest).quest->level + grown;
}
// They are shown before the player chooses his triggers, which make the boss harder to shake and worth more points. The
// highest classes take several fights, by the player and by friends.
int64_t MostHp(const StandInAccount& account, const Raid& raid) {
  constexpr int64_t endless = 999'999'999;
  // The last digit also multiplies the HP: 4 gives one share, 5 two and 6 three, while lower
  // digits count as one. An underworld boss of level 20 has 1000 * 20 * 3 = 60,000 HP.
  const int raidClass = static_cast<int>(raid.quest % 10);  // 4 super, 5 absolute, 6 underworld
  return IsRanked(raid.quest) ? endless : int64_t{1000} * LevelOf(account, raid) * std::max(raidClass - 3, 1);
}
// The division comes first, so the last digit of the damage is lost before triggers multiply it:
// 1,239 with 3 triggers gives 123 * 3 = 369. A raid without triggers counts as one with a single
// trigger.
int64_t PointsFor(const Raid& raid, int64_t damage) { return damage / 10 * std::max(raid.triggers, 1); }
// For prizes, which cost the same at every level: they don't grow with the boss.
int64_t BonusFor(const StandInAccount& account, const Raid& raid, int64_t score) {
  // HP rise in proportion to the level, and so does the score for a whole boss. Dividing by the
  // raid's level and multiplying by the quest's takes that out again: a score of 1,000 at level
  // 20, for a quest of level 10, gives 100 * 10 / 20 = 50.
  return score / 10 * StandInQuests::Find(raid.quest).quest->level / LevelOf(account, raid);
}

// They are held by class, which the number's last digit tells.
int64_t* TriggersFor(StandInAccount& account, uint32_t number) {
  // The place in this text is the index into account.triggers, so 4, 5 and 6 lead to 0, 1 and 2.
  // List reads the array in the same order. Numbers with another last digit need no triggers and
  // get null.
  const auto place = std::string_view("456").find(ToText(number).back());
  return place == std::string_view::npos ? nullptr : &account.triggers.at(place);
}
int Surcharge(int triggers) { return triggers / 4; }

// Everybody who has hurt the boss, the player first.
template <class Fighter>
std::vector<Fighter> FightersOf(const StandInAccount& account, const Raid& raid) {
  // Fighter can be any type that is made from a name and an amount of damage, as different replies
  // want different ones. Helpers who were asked but haven't struck yet are left out.
  std::vector<Fighter> fighters;
  if (raid.damage > 0) fighters.push_back({account.character.charaname, raid.damage});
  for (auto& [name, damage] : raid.helpers)
    if (damage > 0) fighters.push_back({name, damage});
  return fighters;
}

Ref<Quest::RaidBossSummary> Summarize(const StandInAccount& account, const Raid& raid, const StandInQuest& quest) {
  auto boss = New<Quest::RaidBossSummary>();
  boss->EncountCharaName = account.character.charaname;
  // A finder of 0, or one who is no longer among the friends, isn't found here, and the player's
  // own name stays.
  const auto finder = std::ranges::find(account.friends, raid.finder, [](auto& each) { return each.userno; });
  if (finder != account.friends.end()) {
    boss->EncountCharaNo = static_cast<uint32_t>(finder->userno);
    boss->EncountCharaName = finder->charaname;
  }
  boss->EncountDateTime = raid.found;
  boss->ElapsedTime = To<int>((DateTime::Now() - raid.found).TotalSeconds());
  // Limits are in seconds since the boss was found: one hour, four hours and a day. Finish works
  // out the rank from these same fields.
  boss->ClearTimeThresholdS = 3600;
  boss->ClearTimeThresholdA = 4 * 3600;
  boss->ClearTimeThresholdB = 24 * 3600;
  boss->ClearTimeThresholdSBonus = 3;
  boss->ClearTimeThresholdABonus = 2;
  boss->ClearTimeThresholdBBonus = 1;
  boss->PlayerAttackNum = boss->ReceivedCount = raid.orders;
  boss->RaidBossMaxHp = MostHp(account, raid);
  boss->RaidBossCurrentHp = raid.hp;
  boss->EnemyId = static_cast<int32_t>(quest.enemies.back());
  boss->EnemyLevel = LevelOf(account, raid);
  boss->EnemyTriggerNum = raid.triggers;
  boss->DamageToRaidBoss = raid.damage;
  boss->ReliefRequestMax = 5;
  // Made with the raid's own level, as Finish does for the real prize, so that what is announced
  // fits what is given.
  const auto reward = MakeRewardItem(quest.number, boss->EnemyLevel);
  boss->otherRewardItems = {{.MasterNo = reward.masterno, .GiveNumber = 1, .Icon = reward.icon}};
  for (int triggers = 1; triggers <= MostTriggers; ++triggers)
    boss->addOPConsumptions.push_back({triggers, Surcharge(triggers)});
  return boss;
}

// The pointer leads into the account itself, so that callers can change the raid. It holds until
// account.raids grows or shrinks.
Raid* Find(StandInAccount& account, uint32_t number) {
  if (account.damageRun.quest == number) return &account.damageRun;
  const auto found = std::ranges::find(account.raids, number, &Raid::quest);
  return found == account.raids.end() ? nullptr : &*found;
}

void Order(StandInCall& call, ReceiveUrgentQuestOrderResponse& reply) {
  StandInAccount& account = call.account;
  const auto number = static_cast<uint32_t>(call.Number("QUESTNO"));
  Raid* raid = Find(account, number);
  if (!raid) {
    call.result = ResultID::FAILED_TARGET_IS_ALREADY_DIED;
    return;
  }
  const StandInQuest& quest = *StandInQuests::Find(number).quest;
  account.RecoverExtraDrive();
  // The ranked run is timed from its order. Other bosses keep the time at which they were found,
  // which decides their rank.
  if (IsRanked(number)) raid->found = DateTime::Now();
  // Triggers are paid once, with the first order of a boss that the player found himself. For
  // later orders, and for a friend's boss, held stays null: nothing is taken, there is no
  // surcharge, and raid->triggers keeps its value.
  const bool isFirst = raid->orders == 0 && raid->finder == 0;
  int64_t* held = isFirst ? TriggersFor(account, number) : nullptr;
  const int used = held ? std::clamp<int>(static_cast<int>(call.Number("TRIGGERUSEDNUM")), 1, MostTriggers) : 0;
  // Up to 3 triggers cost no extra drive, 4 to 7 cost one more and 8 to 10 two more. The client
  // gets the same sums from Summarize.
  const int cost = quest.cost + Surcharge(used);
  if (account.orderedRaid != 0)
    call.result = ResultID::FAILED_QUEST_RECEIVED;
  else if (account.details.extraDrive < cost)
    call.result = ResultID::FAILED_DRIVE_NOT_ENOUGH;
  else if (held && *held < used)
    call.result = ResultID::FAILED_QUEST_NOT_FOUND;
  // The result is tested after this call, and drive and triggers are taken after the test, so a
  // refused order costs neither.
  call.Depart();
  if (call.result != 0) return;
  account.details.extraDrive = static_cast<uint16_t>(account.details.extraDrive - cost);
  account.orderedRaid = number;
  if (held) {
    *held -= used;
    // Must be set before Summarize and the reply below read it.
    raid->triggers = used;
  }

  auto& received = *reply.receivedUrgentQuest;
  const auto summary = Summarize(account, *raid, quest);
  received.fieldRows = StandInQuests::MakeRoute(account, quest);
  // It comes alone: whoever it leads would have as many HP.
  for (auto& row : received.fieldRows) row.enemys.resize(std::min<std::size_t>(row.enemys.size(), 1));
  auto& boss = *(received.raidBoss = New<Quest::RaidBoss>());
  boss.questNo = static_cast<int32_t>(number);
  boss.encountDateTime = raid->found;
  boss.encountCharaNo = static_cast<int32_t>(summary->EncountCharaNo);
  boss.encountCharaName = summary->EncountCharaName;
  boss.maxHp = summary->RaidBossMaxHp;
  boss.currentHp = raid->hp;
  boss.buttleTimeLimit = 180;
  boss.repulseThreathold = 100 * summary->EnemyLevel;  // ailments take shares of it, also from an endless boss
  boss.reliefRequestMax = summary->ReliefRequestMax;
  boss.rankSExpMagnification = 3;
  boss.rankAExpMagnification = 2;
  boss.rankBExpMagnification = 1;
  boss.enemyId = summary->EnemyId;
  boss.enemyLevel = summary->EnemyLevel;
  boss.enemyTriggerNum = raid->triggers;
  auto& strength = received.raidBossInflationInfo;
  // One trigger stands for 100 percent, and 3 for 300. Without any, the boss counts as having one.
  strength.triggerNum = std::max(raid->triggers, 1);
  strength.hpMultiple = strength.pointMultiple = 100 * strength.triggerNum;
  received.questStartDate = DateTime::Now();
  received.questEndDate = StandInQuests::End();
  // Counted last, as isFirst and the summary above need the number of earlier orders.
  ++raid->orders;
}

void AskForHelp(StandInCall& call) {
  StandInAccount& account = call.account;
  const auto number = static_cast<uint32_t>(call.Number("QUESTNO"));
  Raid* raid = Find(account, number);
  // The refusal isn't returned here but by the test in the loop, which comes before raid is used
  // and so also covers a null one.
  if (!raid || account.orderedRaid != number) call.result = ResultID::FAILED_QUEST_NOT_RECEIVED;
  for (auto& user : call.List("TOFRIENDNOS")) {
    const auto* person = account.FindPerson(TryParse<int64_t>(user).value_or(0));
    if (!person) call.result = ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO;
    if (call.result != 0) return;
    const auto& name = person->charaname;
    // Each entry in helpers strikes once per fight, so a friend who is asked twice must not be
    // entered twice. New ones begin with no damage.
    if (std::ranges::count(raid->helpers, name, &UrgentQuestParticipantInfo::charaName) == 0)
      raid->helpers.push_back({name, 0});
  }
}

// They fight whenever the player has fought, and leave him the last blow.
void Help(Raid& raid, int64_t mostHp) {
  for (auto& helper : raid.helpers) {
    // Each takes a twentieth of the full HP, but leaves at least 1. With 60,000 at most that is
    // 3,000; if 2,000 are left, the first helper takes 1,999 and the next nothing. A boss that is
    // already at 0 stays there.
    const int64_t damage = std::min(mostHp / 20, std::max<int64_t>(raid.hp - 1, 0));
    helper.damageToRaidBoss += damage;
    raid.hp -= damage;
  }
}

void Finish(StandInCall& call, UrgentQuestResultResponse& reply) {
  StandInAccount& account = call.account;
  call.Return();
  if (call.result != 0) return;
  // The order is cleared as it is read, so the same order can't be counted for a second result.
  Raid* raid = Find(account, std::exchange(account.orderedRaid, 0));
  if (!raid) {
    call.result = ResultID::FAILED_QUEST_NOT_RECEIVED;
    return;
  }
  const StandInQuest& quest = *StandInQuests::Find(raid->quest).quest;
  // Read before Learn below, which may raise the character's level and with it that of a raid
  // without a fixed one.
  const int level = LevelOf(account, *raid);
  // Negative HP mean that nobody has fought the boss yet, and it starts with all of them. The
  // damage is held between 0 and what is left, so HP can't fall below 0 and a last blow earns no
  // more than the rest.
  const int64_t mostHp = MostHp(account, *raid), hp = raid->hp < 0 ? mostHp : raid->hp,
                damage = std::clamp<int64_t>(call.Number("DAMAGE"), 0, hp);
  raid->damage += damage;
  if (IsRanked(raid->quest))
    reply.raidDPSInfoList = StandInEvents::CountDamage(account, damage);
  else {
    raid->hp = hp - damage;
    const int64_t score = PointsFor(*raid, damage);
    StandInEvents::CountFight(account, score, BonusFor(account, *raid, score));
    // Comes after the player's own damage, so that a boss he has beaten stays beaten, and helpers
    // weaken one that still stands for his next fight.
    Help(*raid, mostHp);
  }
  auto& result = *reply.questResultInfo;
  result.isDownRaidBoss = raid->hp == 0;
  result.subjugationPoint = static_cast<int32_t>(PointsFor(*raid, damage));
  // Worked out from the sum of the damage and not by adding up fights, so it is rounded once: two
  // fights of 15 give 1 point each, but 3 in total.
  result.totalSubjugationPoint = static_cast<int32_t>(PointsFor(*raid, raid->damage));
  result.addExp1 = result.addExp2 = static_cast<uint32_t>(20 * level);
  result.addCorran1 = result.addCorran2 = 50 * level + StandInQuests::RewardFinds(account, reply.resultItems);
  auto& details = account.details;
  details.corran += result.addCorran2;
  if (account.Learn(result.addExp2)) reply.levelUp = LevelUp::LevelUp;
  if (raid->hp == 0) {
    ++account.counterWeek.victories;
    auto& ended = account.endedRaids.emplace_back();
    // Taken while the raid still exists, as it is erased at the end of this block.
    const auto summary = Summarize(account, *raid, quest);
    ended.questNo = static_cast<int32_t>(quest.number);
    ended.encountCharaName = summary->EncountCharaName;
    // Each limit that was kept adds one to the rank: a boss beaten after two hours gets 2, one
    // beaten within the hour 3, and one that took longer than a day 0.
    for (const int limit : {summary->ClearTimeThresholdS, summary->ClearTimeThresholdA, summary->ClearTimeThresholdB})
      ended.resultRank += summary->ElapsedTime < limit;
    ended.clearTime = summary->ElapsedTime;
    ended.finishTime = DateTime::Now();
    ended.enemyId = summary->EnemyId;
    // Noted here at the boss's level, but put into the player's hands by StandInRaids::Tell.
    ended.urgentQuestRewards = {MakeRewardItem(quest.number, level)};
    ended.subjugationPoint = ended.finalSubjugationPoint = ended.operationScore = result.totalSubjugationPoint;
    ended.bonusPoint = BonusFor(account, *raid, ended.operationScore);  // as every fight gives them
    ended.urgentQuestParticipantInfos = FightersOf<UrgentQuestParticipantInfo>(account, *raid);
    // The index is the distance from the start of the vector, so raid must point into
    // account.raids. It is erased last, as raid no longer leads to this boss afterwards.
    account.raids.erase(account.raids.begin() + (raid - account.raids.data()));
  }
  StandInQuests::TellPlayer(account, reply);
}
}  // namespace

void StandInRaids::Find(StandInAccount& account) {
  if (account.raids.empty()) {
    // A new set comes when the last boss of the old one is gone, with one raid for each quest of
    // the area.
    for (auto& quest : Area().quests) {
      auto& raid = account.raids.emplace_back(Raid{.quest = quest.number, .found = DateTime::Now()});
      // The level is 0 up to here, so LevelOf works it out from the character, and storing it
      // keeps the boss from growing later.
      raid.level = LevelOf(account, raid);
    }
    // The first friend counts as finder of the last raid. List then shows it among the requests
    // for relief, and Order takes no triggers for it.
    if (!account.friends.empty()) account.raids.back().finder = account.friends[0].userno;
  }
  // A boss whom the player had no trigger for would stay for ever, and keep others from being found.
  for (auto& raid : account.raids)
    if (int64_t* held = raid.orders == 0 ? TriggersFor(account, raid.quest) : nullptr)
      *held = std::max<int64_t>(*held, 1);
}

Ref<Quest::UrgentQuestCounterInfo> StandInRaids::List(const StandInAccount& account, bool isRanked) {
  auto list = New<Quest::UrgentQuestCounterInfo>();
  list->hasReceivedUrgentQuest = account.orderedRaid != 0;
  list->raidTriggerCount = static_cast<int32_t>(account.triggers[0]);
  list->AbsoluteraidTriggerCount = static_cast<int32_t>(account.triggers[1]);
  list->HyperTriggerCount = static_cast<int32_t>(account.triggers[2]);
  for (auto& raid : isRanked ? std::vector{account.damageRun} : account.raids) {
    const auto [area, quest] = StandInQuests::Find(raid.quest);
    auto& part = raid.finder == 0 ? list->urgentAreaSummary : list->reliefUrgentAreaSummary;
    // Made with the first raid that belongs in it, so a summary without raids stays null. Its own
    // quests are cleared, as those that are raids now are added one by one.
    if (!part) {
      part = New<Quest::AreaSummary>(StandInQuests::Summarize(account, *area));
      part->questList.clear();
      part->endEncountTime = account.End();
    }
    auto& shown = part->questList.emplace_back(StandInQuests::Summarize(account, *area, *quest));
    shown.raidBossSummary = ::Summarize(account, raid, *quest);
    const int level = shown.raidBossSummary->EnemyLevel;
    shown.normalButtleEnemyLevel = shown.bossButtleenemyLevel = static_cast<uint32_t>(level);
    shown.charaDamageToRaidBoss = FightersOf<Quest::CharaDamageToRaidBoss>(account, raid);
    list->raidCharaItemCommon.push_back(MakeRewardItem(quest->number, level));
  }
  // Past this line there is at least one raid, so one of the two summaries exists and can be
  // dereferenced.
  if (isRanked || account.raids.empty()) return list;

  // Those that are over stand there without a boss, so that the player sees how many are left until he gets the coin.
  auto& part = *(list->urgentAreaSummary ? list->urgentAreaSummary : list->reliefUrgentAreaSummary);
  for (auto& quest : Area().quests)
    if (std::ranges::count(account.raids, quest.number, &Raid::quest) == 0)
      part.questList.emplace_back(StandInQuests::Summarize(account, Area(), quest)).questStatus =
          Quest::QuestStatus::Cleared;
  return list;
}

std::vector<UrgentQuestLobbyInfo> StandInRaids::Tell(StandInAccount& account, int32_t& coins) {
  // Taking the list out of the account means that prizes are given once, however often the client
  // asks.
  auto ended = std::exchange(account.endedRaids, {});
  for (auto& raid : ended) {
    const auto earned =
        raid.urgentQuestRewards.value_or(std::vector{MakeRewardItem(static_cast<uint32_t>(raid.questNo))});
    // The list is emptied and filled again with what Give really handed over, so the client isn't
    // told of a prize that was not given.
    raid.urgentQuestRewards.emplace();
    for (auto& reward : earned)
      if (const auto given = account.Give(reward)) raid.urgentQuestRewards->push_back(*given);
  }
  // One coin if something has ended and no raid is left, otherwise 0. StandInRaids::Find must not
  // fill the list again before this, or the coin would be missed.
  coins = !ended.empty() && account.raids.empty();
  account.plumkinCoin += static_cast<uint32_t>(coins);
  return ended;
}

// Raids are found after victories.
void AnswerRaids(StandIn& server) {
  server.On([](StandInCall& call, ReceiveUrgentQuestOrderResponse& reply) { Order(call, reply); });
  server.On([](StandInCall& call, UrgentQuestResultResponse& reply) { Finish(call, reply); });
  server.On([](StandInCall& call, ReliefRequestResponse&) { AskForHelp(call); });
  server.On([](StandInCall& call, CancelUrgentQuestOrderResponse&) { call.Cancel(call.account.orderedRaid); });
  // Tell returns the ended raids and writes the coins straight into the reply through its second
  // parameter.
  server.On([](StandInCall& call, GetUrgentQuestBonusResponse& reply) {
    reply.urgentQuestLobbyInfo = StandInRaids::Tell(call.account, reply.raidAreaBonusPlumkinMedal);
  });
}
