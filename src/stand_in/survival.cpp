#include "net/messages/survival.hpp"

#include "net/calls/quests.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using SBattle::SBattleStoreSkill;
using Type = SBattleStoreSkill::eFunctionParamTypeID;
using Skill = SBattleStoreSkill::eSkillID;

namespace {
constexpr int Cost = 1;  // extra drive
constexpr int ScorePerKill = 100;

SBattle::SBattleQuest MakeQuest() {
  SBattle::SBattleQuest quest;
  quest.questId = 70001;
  quest.questTitle = "Dark Pillars";
  quest.stage = "Woods";
  quest.recommendLv = 1;
  quest.consumeOpValue = Cost;
  quest.rule = New<SBattle::SBattleRule>();
  *quest.rule = {.initLevel = 1,
                 .maxLevel = 50,
                 .levelUpKillCount = 4,
                 .levelUpValue = 1,
                 .totalEnemyCost = 4,
                 .damageBase = 10,
                 .damageIntervalSec = 20,
                 .damageUpSec = 60,
                 .damageUpValue = 10,
                 .scoreMagni = 100 * ScorePerKill,
                 .storeInitPoint = 200,
                 .storeInitPrice = 200,
                 .storePriceUpRatio = 10};
  quest.weaknessAttribute = {1, 0, 0, 0, 0, 0};
  quest.enemyList = {{101, "", 1, 1}, {1318, "", 1, 2}};
  for (const std::size_t item : {13u, 14u}) {
    auto& reward = quest.rewardList.emplace_back();
    reward.charaItemCommon = Ref<Item::CharaItemCommon>(New<Item::CharaItemCommon>(MakeSample(item)));
  }
  return quest;
}

std::vector<SBattle::SBattlePhase> MakePhases() {
  std::vector<SBattle::SBattlePhase> phases;
  for (int phase = 1; phase <= 5; ++phase) {
    SBattle::SBattlePhase next;
    next.phase = phase;
    next.enemyList = {{101, "", 2 + phase, 1}, {1318, "", phase - 1, 2}};
    next.ratioHP = 1;
    next.ratioAttack = 90 + 10 * phase;
    next.ratioScale = next.ratioSpeed = 100;
    phases.push_back(next);
  }
  return phases;
}

std::vector<SBattleStoreSkill> MakeSkills() {
  const auto skill = [](int number, const char* title, const char* detail, Skill id, Type type, int value) {
    SBattleStoreSkill skill;
    skill.commodityId = number;
    skill.title = title;
    skill.detail = detail;
    skill.skillId = id;
    skill.functionParamTypeId = type;
    skill.value1 = value;
    return skill;
  };
  return {skill(1001, "Strength", "5 % more attack", Skill::Skill_Attack, Type::Dummy, 5),
          skill(1003, "Guard", "10 % more defence", Skill::Skill_Defence, Type::Defence, 10),
          skill(1004, "Focus", "CP recovers 10 % faster", Skill::Skill_RecoverBoost, Type::CP, 10),
          skill(1005, "Life", "100 more HP", Skill::Skill_IncreaseHP, Type::HP, 100),
          skill(1007, "Potion", "Heals a third of your HP", Skill::Skill_RecoverHP, Type::HP, 33),
          skill(1010, "Thorns", "Attacks hurt 5 % more", Skill::Skill_AddDamage, Type::Dummy, 5)};
}
}  // namespace

// One survival quest, always open. Each phase earns more than the one before it.
void AnswerSurvival(StandIn& server) {
  server.On([](StandInCall&, SBattleQuestListResponse& reply) {
    reply.eventStatus = SBattleEventStatus::OnEvent;
    reply.questList = {MakeQuest()};
    reply.isRankingEnable = 1;
    for (int action = 0; action < static_cast<int>(SBattle::SBattleScore::eActionId::Action_Num); ++action)
      reply.scoreList.push_back({action, action == 1 ? 10 : 1, 10});  // ten metres count as one blow
  });
  server.On([](StandInCall& call, SBattleQuestOrderResponse& reply) {
    auto& details = call.account.details;
    const auto quest = MakeQuest();
    call.account.RecoverExtraDrive();
    // An order without a result is forgotten: clients that give up such a quest don't say so.
    if (call.Number("QUESTNO") != quest.questId)
      call.result = ResultID::FAILED_QUEST_NOT_FOUND;
    else if (details.extraDrive < Cost)
      call.result = ResultID::FAILED_DRIVE_NOT_ENOUGH;
    call.Depart();
    if (call.result != 0) return;
    details.extraDrive -= Cost;
    call.account.orderedQuest = static_cast<uint32_t>(quest.questId);
    reply.phaseList = MakePhases();
    reply.storeSkillList = MakeSkills();
    for (auto& skill : reply.storeSkillList) reply.lineupList.push_back(skill.commodityId);
    reply.questEndDate = StandInQuests::End();
  });
  server.On([](StandInCall& call, SBattleQuestResultResponse& reply) {
    StandInAccount& account = call.account;
    call.Return();
    if (call.result != 0) return;
    if (std::exchange(account.orderedQuest, 0u) != static_cast<uint32_t>(MakeQuest().questId)) {
      call.result = ResultID::FAILED_QUEST_NOT_RECEIVED;
      return;
    }
    const auto phases = static_cast<int>(std::clamp<int64_t>(call.Number("PHASE"), 0, 1000));
    const auto kills = static_cast<int>(std::clamp<int64_t>(call.Number("SCORE"), 0, 100000));
    reply.totalScore = static_cast<uint32_t>(ScorePerKill * kills);
    reply.addExp = 5 * kills;
    reply.addCorran = 20 * phases + 10 * kills;
    account.survivalScore += reply.totalScore;
    account.bestSurvivalScore = std::max<int64_t>(account.bestSurvivalScore, reply.totalScore);
    ++account.survivalRuns;
    ++account.counterWeek.victories;
    account.details.corran += reply.addCorran;
    if (account.Learn(static_cast<uint32_t>(reply.addExp))) reply.levelUp = LevelUp::LevelUp;
    int needed = 2;  // whoever gets further finds more
    for (auto& reward : MakeQuest().rewardList) {
      if (phases >= needed)
        StandInQuests::Reward(account, reply.resultItems, *reward.charaItemCommon,
                              Quest::ResultType::SBattleResultDrop);
      needed += 4;
    }
    StandInQuests::TellPlayer(account, reply);
  });
}
