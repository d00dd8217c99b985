/*
 * Builds the setting of a survival quest from the quest, its score rules and the answer to the
 * order. The rule, store skills and phases are converted one by one, while enemies are spread over
 * three lists that refer to each other by place: pops name a label, and a label names an entry in
 * EnemyIDOriginList. These lists may therefore only grow at the end while the setting is built.
 */
#include "model/survival.hpp"

#include "net/messages/survival.hpp"
#include "records/tables.hpp"

using namespace Parameter::Quest;
using namespace Tarvex::Common::O::SBattle;

RECORDS(Survival, Survival::Score, Survival::BattleRule, Survival::Phase, Survival::StoreSkill, Survival::EnemyLabel,
        Survival::EnemyPop, SurvivalResult)

namespace {

Survival::BattleRule SetupRule(const SBattleRule& rule, const std::vector<SBattleScore>& scores, int opBuffCount) {
  // The values are matched by position, so their order has to follow the fields of BattleRule. The
  // scores start empty and are added below.
  Survival::BattleRule set{rule.initLevel,         rule.maxLevel,
                           rule.levelUpKillCount,  rule.levelUpValue,
                           rule.totalEnemyCost,    rule.damageBase,
                           rule.damageIntervalSec, rule.damageUpSec,
                           rule.damageUpValue,     rule.scoreMagni,
                           rule.storeInitPoint,    rule.storeInitPrice,
                           rule.storePriceUpRatio, {}};
  // Each bonus is worth 200 points: three of them raise a start of 1000 to 1600.
  set.storeInitPoint += opBuffCount * 200;
  for (auto& score : scores)
    set.scores.push_back({static_cast<Survival::Score::ActionID>(score.actionId), score.border, score.value});
  return set;
}

Survival::Phase SetupPhase(const SBattlePhase& phase) {
  // Matched by position as well. ratioHP remains a percentage, while the other three ratios become
  // factors, so 150 turns into 1.5.
  return {static_cast<float>(phase.ratioHP),
          static_cast<float>(phase.ratioAttack) * 0.01f,
          static_cast<float>(phase.ratioScale) * 0.01f,
          static_cast<float>(phase.ratioSpeed) * 0.01f,
          phase.isOverrideElement,
          phase.elementFire,
          phase.elementIce,
          phase.elementWind,
          phase.elementThunder,
          phase.elementLight,
          phase.elementDark};
}

Survival::StoreSkill SetupSkill(const SBattleStoreSkill& skill) {
  return {skill.commodityId,
          skill.title,
          skill.detail,
          static_cast<int>(skill.skillId),
          static_cast<int>(skill.functionParamTypeId),
          static_cast<int>(skill.targetId),
          static_cast<float>(skill.value1),
          static_cast<float>(skill.value2),
          static_cast<float>(skill.value3)};
}

// The place of the first that fits; what is made is added when none does.
template <class T, class Test, class Make>
int FindOrAdd(std::vector<T>& list, Test test, Make make) {
  auto found = std::find_if(list.begin(), list.end(), test);
  // Taken before push_back, which may invalidate the iterator. When nothing was found it equals
  // the old size, which is just where the new element goes.
  const auto place = static_cast<int>(found - list.begin());
  if (found == list.end()) list.push_back(make(place));
  return place;
}

// An enemy is loaded once, and has a label for each name under which it appears.
void AddEnemy(Survival& survival, const SBattleEnemy& enemy, int phase) {
  const auto id = static_cast<uint32_t>(enemy.enemyId);
  // An ID that is already known only yields its place, so the list holds no duplicates.
  const int loadIndex = FindOrAdd(
      survival.EnemyIDOriginList, [=](uint32_t known) { return known == id; }, [=](int) { return id; });
  // A label is set by enemy and name together. One enemy sent with an empty name and with another
  // name gets one ID and two labels. The cost is not compared, so that of the first entry stays.
  const int label = FindOrAdd(
      survival.enemyLabels,
      [&](auto& label) { return label.enemyLoadIndex == loadIndex && label.overrideName == enemy.overrideName; },
      [&](int place) {
        // labelID is the label's own place in enemyLabels.
        return Survival::EnemyLabel{place, loadIndex, enemy.overrideName, enemy.cost};
      });
  // Added for every entry, even when ID and label were known.
  survival.enemyPops.push_back({phase, label, enemy.popCount});
}

}  // namespace

Ref<Survival> SBattleSerializer::SBattle::SetupParameter(
    int opBuffCount, const SBattleQuest& quest, const std::vector<SBattleScore>& scores,
    const Tarvex::Common::O::Response::SBattleQuestOrderResponse& response) {
  auto survival = New<Survival>();
  survival->questID = quest.questId;
  survival->carvalLayoutPattern = quest.enemyPop;
  // A quest without a rule gets the default one, to which scores and bonuses are still added.
  survival->battleRule = SetupRule(quest.rule ? *quest.rule : SBattleRule(), scores, opBuffCount);
  survival->lineupList = response.lineupList;
  survival->questEndDate = response.questEndDate;
  for (auto& skill : response.storeSkillList) survival->storeSkillList.push_back(SetupSkill(skill));
  for (auto& phase : response.phaseList) {
    // The phase is added only after its enemies, so NumberOfPhase() still gives its own place: 0
    // for the first one.
    for (auto& enemy : phase.enemyList) AddEnemy(*survival, enemy, survival->NumberOfPhase());
    survival->phaseList.push_back(SetupPhase(phase));
  }
  return survival;
}
