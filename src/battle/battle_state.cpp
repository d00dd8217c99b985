/*
 * Tells from a few flags and the current enemies whether play or the whole battle is over. The
 * enemies are looked through anew at each call, so nothing has to be kept up to date.
 */
#include "battle/battle_state.hpp"

#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"

namespace {
// Nobody fights any more, or comes back.
template <class Test>
bool IsNone(Test takesPart) {
  // With no enemies at all this is true, so outside survival mode an empty collection counts as
  // the end.
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (auto* act = dynamic_cast<const EnemyAct*>(enemy.Get()); act && takesPart(*act)) return false;
  return true;
}
}  // namespace

bool BattleState::IsPlayableEnd() const {
  if (IsSurvivalMode) return IsSurvivalEnd;
  return IsTimeUp || IsTutorialEnd || IsNone([](const EnemyAct& enemy) { return enemy.IsAlive(); });
}
bool BattleState::IsBattleEnd() const {
  if (IsSurvivalMode) return IsSurvivalEnd;
  return IsTimeUp || IsTutorialEnd || IsNone([](const EnemyAct& enemy) { return enemy.IsNotDead(); });
}
bool BattleState::IsNotPlayable() const {
  // In survival mode a moment without living enemies stops play but ends nothing; only the flag
  // does that.
  return IsPlayableEnd() || (IsSurvivalMode && IsNone([](const EnemyAct& enemy) { return enemy.IsAlive(); }));
}

bool BattleState::IsSlayedAllTarget() const {
  return TargetCollection::Current().slayTargetScore() >= SlayTargetQuantity;
}

void BattleState::SetTutorialEnd() {
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (enemy) enemy->EndFight();
  IsTutorialEnd = true;
}

void BattleState::CountSlayTargetQuantity() {
  // Counts those living now, so it has to run before the first target falls.
  SlayTargetQuantity = 0;
  TargetCollection::Current().EachLiving(
      [this](const EnemyActBase& enemy) { SlayTargetQuantity += enemy.IsSubjugationTargetEnemy; });
}
