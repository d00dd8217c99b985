/*
 * Lists the survival quests, takes an order for one and pays for its result, all worked out from
 * the table of arenas below. An order leaves the arena's number in account.orderedQuest; the
 * result takes it out, finds the arena by it and computes points, experience, Corran and goods. No
 * quest is stored: MakeQuest builds it for the list and again for the payment, so both come from
 * the same lines.
 */
#include "net/messages/survival.hpp"

#include <algorithm>
#include <array>

#include "net/calls/quests.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/enemies.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using SBattle::SBattleStoreSkill;
using Type = SBattleStoreSkill::eFunctionParamTypeID;
using Skill = SBattleStoreSkill::eSkillID;
using Element = Definition::MagicAttribute;

namespace {
constexpr int Cost = 1;  // extra drive

// The easiest first.
constexpr struct Arena {
  // Comes back from the client as QUESTNO and stays in account.orderedQuest, where 0 means no
  // order, so no arena may have the number 0.
  int number;
  const char *title, *stage;
  int level;                   // of its first enemies
  std::array<int, 3> enemies;  // the last one takes the place of three
  // MakeQuest takes 0 as the sign for blades, so an arena that is to bring material needs at least
  // 1.
  int whetstones = 0;          // that it brings, with dust for awakening; the first one brings blades
} Arenas[]{{70001, "Dark Pillars", "Forest", 1, {101, 1318, 1102}},
           {70002, "White Pillars", "Iceberg", 15, {1103, 1109, 1111}, 4},
           {70003, "Burning Pillars", "LavaCave", 35, {1503, 1511, 1518}, 8}};

// The harder quests are worth more.
int WorthOf(const Arena& arena) { return 1 + static_cast<int>(&arena - Arenas); }
// 100, 200 and 300 points. WorthOf subtracts addresses, so it needs a reference into Arenas; a
// copy of an arena would give a meaningless number.
int ScorePerKill(const Arena& arena) { return 100 * WorthOf(arena); }

SBattle::SBattleQuest MakeQuest(const Arena& arena) {
  SBattle::SBattleQuest quest;
  quest.questId = arena.number;
  quest.questTitle = arena.title;
  quest.stage = arena.stage;
  quest.recommendLv = arena.level;
  quest.consumeOpValue = Cost;
  quest.enemyPop = WorthOf(arena) - 1;
  // The levels run from 1 to 50, 15 to 64 and 35 to 84. scoreMagni goes through ScorePerKill, as
  // the payment does, so a change there reaches both.
  quest.rule = New<SBattle::SBattleRule>();
  *quest.rule = {.initLevel = arena.level,
                 .maxLevel = arena.level + 49,
                 .levelUpKillCount = 4,
                 .levelUpValue = 1,
                 .totalEnemyCost = 4,
                 .damageBase = 10 * WorthOf(arena),
                 .damageIntervalSec = 20,
                 .damageUpSec = 60,
                 .damageUpValue = 10 * WorthOf(arena),
                 .scoreMagni = 100 * ScorePerKill(arena),
                 .storeInitPoint = 200,
                 .storeInitPrice = 200,
                 .storePriceUpRatio = 10};
  // A flag's place tells its element, so all six are sent, set or not. Thunder comes before wind
  // here, the other way round than for towers.
  for (const auto element :
       {Element::Fire, Element::Ice, Element::Thunder, Element::Wind, Element::Light, Element::Dark})
    quest.weaknessAttribute.push_back(std::ranges::count(arena.enemies, element, StandInEnemies::WeaknessOf) > 0);
  for (const int enemy : arena.enemies) quest.enemyList.push_back({enemy, "", 1, 1});
  const auto material = [&](const char* name, int count) { return *MakeGoods(MakeChip(name, 1).masterno, count); };
  const bool isFirst = arena.whetstones == 0;
  // The order counts: the result gives the first of the two from phase 2 on and the second from
  // phase 6.
  for (auto& goods : {isFirst ? MakeWeapon("Oak Blade") : material("Whetstone", arena.whetstones),
                      isFirst ? MakeWeapon("Grey Blade") : material("Dawn Dust", 1)})
    quest.rewardList.emplace_back().charaItemCommon = Ref<Item::CharaItemCommon>(New<Item::CharaItemCommon>(goods));
  return quest;
}

std::vector<SBattle::SBattlePhase> MakePhases(const Arena& arena) {
  std::vector<SBattle::SBattlePhase> phases;
  for (int phase = 1; phase <= 5; ++phase) {
    SBattle::SBattlePhase next;
    next.phase = phase;
    // Over the five phases the third value goes from 3 to 7 for the first enemy, from 0 to 4 for
    // the second and through 0, 0, 1, 1, 1 for the last, as phase / 3 drops the remainder. Entries
    // with 0 are sent too.
    next.enemyList = {{arena.enemies[0], "", 2 + phase, 1},
                      {arena.enemies[1], "", phase - 1, 2},
                      {arena.enemies[2], "", phase / 3, 3}};
    next.ratioHP = 1;
    next.ratioAttack = 90 + 10 * phase;
    next.ratioScale = next.ratioSpeed = 100;
    phases.push_back(next);
  }
  return phases;
}

const Arena* Find(int64_t number) {
  const auto* found = std::ranges::find(Arenas, number, &Arena::number);
  return found == std::end(Arenas) ? nullptr : found;
}

// In the order in which they are offered, three at a time.
std::vector<SBattleStoreSkill> MakeSkills() {
  std::vector<SBattleStoreSkill> skills;
  const auto add = [&](const char* title, const char* detail, Skill id, Type type, int value, int strength = 0) {
    auto& skill = skills.emplace_back();
    // The new skill is counted already, so the numbers run from 1001 to 1015. One put in between
    // moves those that follow.
    skill.commodityId = 1000 + static_cast<int>(skills.size());
    skill.title = title;
    skill.detail = detail;
    skill.skillId = id;
    skill.functionParamTypeId = type;
    skill.value1 = value;
    skill.value2 = strength;
  };
  add("Strength", "5 % more attack", Skill::Skill_Attack, Type::Dummy, 5);
  add("Edge", "A 10 % stronger weapon", Skill::Skill_Weapon, Type::Attack, 10);
  add("Guard", "10 % more defence", Skill::Skill_Defence, Type::Defence, 10);
  add("Focus", "CP recovers 10 % faster", Skill::Skill_RecoverBoost, Type::CP, 10);
  add("Life", "100 more HP", Skill::Skill_IncreaseHP, Type::HP, 100);
  add("Long Life", "200 more HP", Skill::Skill_IncreaseHP, Type::HP, 200);
  add("Potion", "Heals a third of your HP", Skill::Skill_RecoverHP, Type::HP, 33);
  add("Feast", "Heals all your HP", Skill::Skill_RecoverHP, Type::HP, 100);
  add("Insight", "10 more of the element that hurts most", Skill::Skill_ElementUP, Type::WeakPointElement, 10);
  add("Thorns", "Attacks hurt 5 % more", Skill::Skill_AddDamage, Type::Dummy, 5);
  add("Long Thorns", "Attacks hurt 10 % more", Skill::Skill_AddDamage, Type::Dummy, 10);
  // Here the first value is the seconds and the second one the strength: 10 seconds with 1 HP, as
  // Light Hand has 30 seconds with 5 CP.
  add("Frailty", "Enemies have 1 HP for 10 seconds", Skill::Skill_CurseHP, Type::Enemy, 10, 1);
  add("Shelter", "Nothing hurts you for 30 seconds", Skill::Skill_Invincible, Type::Dummy, 30);
  add("Light Hand", "Chips cost 5 CP for 30 seconds", Skill::Skill_ReduceCost, Type::CP, 30, 5);
  add("Applause", "Points count twice for 60 seconds", Skill::Skill_ScoreBoost, Type::SBattleScore, 60);
  return skills;
}
}  // namespace

// Three survival quests, always open. Each phase earns more than the one before it.
void AnswerSurvival(StandIn& server) {
  server.On([](StandInCall&, SBattleQuestListResponse& reply) {
    reply.eventStatus = SBattleEventStatus::OnEvent;
    for (auto& arena : Arenas) reply.questList.push_back(MakeQuest(arena));
    reply.isRankingEnable = 1;
    for (int action = 0; action < static_cast<int>(SBattle::SBattleScore::eActionId::Action_Num); ++action)
      reply.scoreList.push_back({action, action == 1 ? 10 : 1, 10});  // ten metres count as one blow
  });
  server.On([](StandInCall& call, SBattleQuestOrderResponse& reply) {
    auto& details = call.account.details;
    const Arena* arena = Find(call.Number("QUESTNO"));
    call.account.RecoverExtraDrive();
    // An order without a result is forgotten: clients that give up such a quest don't say so.
    if (!arena)
      call.result = ResultID::FAILED_QUEST_NOT_FOUND;
    else if (details.extraDrive < Cost)
      call.result = ResultID::FAILED_DRIVE_NOT_ENOUGH;
    // Comes after the checks, since it remembers nobody for a refused order. The drive is taken
    // and an older order replaced only after the return below.
    call.Depart();
    if (call.result != 0) return;
    details.extraDrive -= Cost;
    call.account.orderedQuest = static_cast<uint32_t>(arena->number);
    reply.phaseList = MakePhases(*arena);
    reply.storeSkillList = MakeSkills();
    for (auto& skill : reply.storeSkillList) reply.lineupList.push_back(skill.commodityId);
    reply.questEndDate = StandInQuests::End();
  });
  server.On([](StandInCall& call, SBattleQuestResultResponse& reply) {
    StandInAccount& account = call.account;
    // Before the order is taken out, so a result that is refused for its companion leaves the
    // order in place.
    call.Return();
    if (call.result != 0) return;
    // Reads the order and clears it in one step: a second result finds 0, for which there is no
    // arena, and isn't paid.
    const Arena* arena = Find(std::exchange(account.orderedQuest, 0u));
    if (!arena) {
      call.result = ResultID::FAILED_QUEST_NOT_RECEIVED;
      return;
    }
    // The limits keep the products below within an int: 100000 kills in the last arena make
    // 30,000,000 points and, with 1000 phases, 3,060,000 Corran.
    const auto phases = static_cast<int>(std::clamp<int64_t>(call.Number("PHASE"), 0, 1000));
    const auto kills = static_cast<int>(std::clamp<int64_t>(call.Number("SCORE"), 0, 100000));
    reply.totalScore = static_cast<uint32_t>(ScorePerKill(*arena) * kills);
    reply.addExp = 5 * WorthOf(*arena) * kills;
    // In the second arena 6 phases and 40 kills bring 2 * (120 + 400) = 1040 Corran, besides 8000
    // points and 400 experience.
    reply.addCorran = WorthOf(*arena) * (20 * phases + 10 * kills);
    account.survivalScore += reply.totalScore;
    account.bestSurvivalScore = std::max<int64_t>(account.bestSurvivalScore, reply.totalScore);
    ++account.survivalRuns;
    ++account.counterWeek.victories;
    account.details.corran += reply.addCorran;
    if (account.Learn(static_cast<uint32_t>(reply.addExp))) reply.levelUp = LevelUp::LevelUp;
    int needed = 2;  // whoever gets further finds more
    for (auto& reward : MakeQuest(*arena).rewardList) {
      if (phases >= needed)
        StandInQuests::Reward(account, reply.resultItems, *reward.charaItemCommon,
                              Quest::ResultType::SBattleResultDrop);
      needed += 4;
    }
    StandInQuests::TellPlayer(account, reply);
  });
}
