/*
 * Keeps the enemies of a battle under a running index and counts their deaths. Add puts an enemy
 * both into all_ and into living_, a sorted list of indices; Death takes it out of the second
 * only, Remove out of both. Init must come before Add, which ignores enemies while the collection
 * is inactive.
 */
#include "enemies/target_collection.hpp"

#include "definitions/global.hpp"
#include "enemies/enemy_manager.hpp"

TargetCollection& TargetCollection::Current() {
  // Shared by callers while there is no manager, so they need no null check.
  static TargetCollection none;
  EnemyManager* manager = Global::enemyManager;
  return manager ? manager->enemyCollection : none;
}

void TargetCollection::Init() {
  *this = {};
  // After the reset, which would overwrite it.
  isActive_ = true;
}
void TargetCollection::Exit() { *this = {}; }

void TargetCollection::Add(EnemyActBase& enemy) {
  if (!isActive_) return;
  enemy.ManagedIndex = total_++;
  all_.push_back(&enemy);
  AddLiving(enemy.ManagedIndex);
}

// Keeps living_ sorted and free of duplicates, as the binary search in Death needs: 3 goes into 0,
// 2, 5 before the 5, while 2 is left alone.
void TargetCollection::AddLiving(int index) {
  auto place = std::lower_bound(living_.begin(), living_.end(), index);
  if (place == living_.end() || *place != index) living_.insert(place, index);
}

void TargetCollection::Death(int index) {
  // Counts a death once, even if Remove follows it. Parts leave living_ too, but add to neither
  // count.
  if (!std::binary_search(living_.begin(), living_.end(), index)) return;
  CalcLastEnemy(index);
  std::erase(living_, index);
  EnemyActBase* enemy = GetEnemy(index);
  if (!enemy || enemy->IsParts()) return;
  ++deaths_;
  if (enemy->IsSubjugationTargetEnemy) ++slain_;
}

// Works only until Remove, and takes nothing back from deaths_ or slain_.
void TargetCollection::Revive(int index) {
  if (GetEnemy(index)) AddLiving(index);
}

void TargetCollection::Remove(int index) {
  // Must come before the erase, since Death looks the enemy up in all_.
  Death(index);
  std::erase_if(all_, [&](auto& enemy) { return !enemy || enemy->ManagedIndex == index; });
}

EnemyActBase* TargetCollection::GetEnemy(int index) const {
  // The index is no position: once 1 of 0, 1, 2 is removed, 2 stands second.
  for (auto& enemy : all_)
    if (enemy && enemy->ManagedIndex == index) return enemy;
  return nullptr;
}
EnemyActBase* TargetCollection::GetEnemyBody(int index) const {
  EnemyActBase* enemy = GetEnemy(index);
  return enemy ? &enemy->GetBody() : nullptr;
}

int TargetCollection::countOfBody() const {
  return static_cast<int>(
      std::count_if(all_.begin(), all_.end(), [](auto& enemy) { return enemy && !enemy->IsParts(); }));
}
int TargetCollection::countOfLivingBody() const {
  int count = 0;
  EachLiving([&](EnemyActBase& enemy) { count += !enemy.IsParts(); });
  return count;
}
bool TargetCollection::IsSolo() const {
  int count = 0;
  EachLiving([&](EnemyActBase& enemy) { count += !enemy.IsParts() && !enemy.IsStealth(); });
  // Also true with nobody left, but not while inactive.
  return isActive_ && count < 2;
}
bool TargetCollection::Contains(uint32_t enemyNumber) const {
  bool isFound = false;
  EachLiving([&](EnemyActBase& enemy) { isFound |= !enemy.IsParts() && enemy.GetEnemyNumber() == enemyNumber; });
  return isFound;
}

void TargetCollection::CalcLastEnemy(int index) {
  if (EnemyActBase* enemy = GetEnemy(index)) lastRadius_ = enemy->GetVolumeRadius();
}
