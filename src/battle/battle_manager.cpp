/*
 * Keeps the grip of an enemy in a flag beside the one running mode, so that a menu can open over
 * the grip and close back into it. Battle has to be run first; the other modes go through
 * IsPossible and fall back to Battle at their end, while RunFinish skips the test. The keys of a
 * QTE are accepted only while that mode runs.
 */
#include "battle/battle_manager.hpp"

#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"

bool BattleManager::IsPossible(Mode mode) const {
  if (mode == Mode::Battle) return !hasBegun_;
  // A new grip waits until EndQTEInput has set the last result back to Judge.
  const bool isGrip = mode == Mode::QTE || mode == Mode::LopsidedFromEnemy;
  return hasBegun_ && running_ == Mode::Battle && (!isHeld_ || mode == Mode::Menu) &&
         (!isGrip || qteResult_ == QTEParameter::QTEResult::Judge);
}

bool BattleManager::IsRunning(Mode mode) const {
  if (mode == Mode::Battle) return hasBegun_;
  return mode == Mode::LopsidedFromEnemy ? isHeld_ : running_ == mode;
}

void BattleManager::Run(Mode mode, EnemyActBase* holder) {
  if (!IsPossible(mode)) return;
  if (mode == Mode::LopsidedFromEnemy) {
    isHeld_ = true;
    holder_ = holder;
  } else {
    running_ = mode;
  }
  hasBegun_ = true;
}

void BattleManager::End(Mode mode) {
  if (mode == Mode::Battle || !IsRunning(mode)) return;
  if (mode == Mode::LopsidedFromEnemy)
    isHeld_ = false;
  else
    running_ = Mode::Battle;
}

void BattleManager::RunFinish(Definition::BattleEndID end) {
  BattleEndID = end;
  isHeld_ = false;
  running_ = Mode::Finish;
}

void BattleManager::BeginQTEInput(const QTEParameter& keys) {
  if (!IsRunning(Mode::QTE)) return;
  qte_ = keys;
  qteResult_ = QTEParameter::QTEResult::Judge;
}
void BattleManager::SetQTEResult(QTEParameter::QTEResult result) {
  if (qte_) qteResult_ = result;
}
void BattleManager::EndQTEInput() {
  qte_.reset();
  qteResult_ = QTEParameter::QTEResult::Judge;
}
const BattleManager::QTEParameter* BattleManager::GetQTEInput() const {
  return qte_ && IsRunning(Mode::QTE) ? &*qte_ : nullptr;
}

void BattleManager::WatchBattle() {
  // Without targets the score would reach the quantity of 0 at once and every escort would fall.
  if (Condition.SlayTargetQuantity == 0 || !Condition.IsSlayedAllTarget()) return;
  for (auto& enemy : TargetCollection::Current().GetEnemies()) {  // also those who wait to come back
    auto* escort = dynamic_cast<EnemyAct*>(enemy.Get());
    if (!escort) continue;
    escort->DisableRespawn();
    if (!escort->IsDeadHP() && !escort->IsStealth()) escort->Kill();
  }
}

void BattleManager::OnLateFrame() {
  // A grip run without a holder also ends here, in the next late frame.
  if (isHeld_ && (!holder_ || holder_->IsDeadHP())) End(Mode::LopsidedFromEnemy);
}
