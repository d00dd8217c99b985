/*
 * Creates enemies from stored settings, prepares them and takes them out again. StartUp has to
 * come before any creation, because without a battle Create gives null. The entity collection
 * destroys the objects of the enemies it made, while the manager also takes them and their parts
 * out of a second collection, which it uses to count bodies.
 */
#include "enemies/enemy_manager.hpp"

#include "battle/battle_manager.hpp"
#include "enemies/enemy_act.hpp"

void EnemyEntityCollection::StartUp(EnemyFactory::CommonSetting common,
                                    std::vector<EnemyFactory::IndividualSetting> settings, BattleManager& battle) {
  common_ = std::move(common);
  settings_ = std::move(settings);
  // The battle is kept by address, so it must live until Shutdown.
  battle_ = &battle;
}
void EnemyEntityCollection::Shutdown() {
  // This leaves the enemies already created alone; ClearAll destroys those.
  settings_.clear();
  battle_ = nullptr;
}

EnemyAct* EnemyEntityCollection::Create(const EnemyFactory::IndividualSetting& setting,
                                        const EnemyUtility::CorrectionParameter* correction) {
  EnemyAct* enemy = battle_ ? EnemyFactory::Create(common_, setting, *battle_, correction) : nullptr;
  if (enemy) enemies_.push_back(enemy);
  return enemy;
}
void EnemyEntityCollection::CreateAll() {
  // These enemies are not prepared yet: PrepareAll does that in a second pass, whereas
  // DynamicCreate prepares its own at once.
  for (auto& setting : settings_) Create(setting, nullptr);
}
void EnemyEntityCollection::CreateAll_Survival(int setting, int count,
                                               const EnemyUtility::CorrectionParameter* correction) {
  if (setting < 0 || setting >= static_cast<int>(settings_.size())) return;
  for (int i = 0; i < count; ++i) Create(settings_[setting], correction);
}
void EnemyEntityCollection::PrepareAll() {
  for (auto& enemy : enemies_)
    if (enemy) enemy->Prepare();
}

EnemyAct* EnemyEntityCollection::DynamicCreate(int setting, Vec3 position, Vec3 degrees,
                                               const EnemyUtility::CorrectionParameter* correction) {
  if (setting < 0 || setting >= static_cast<int>(settings_.size())) return nullptr;
  EnemyAct* enemy = Create(settings_[setting], correction);
  if (!enemy) return nullptr;
  enemy->Prepare();
  enemy->SetStop(false);
  enemy->InitializePosition(position, degrees);
  return enemy;
}

void EnemyEntityCollection::Remove(int managedIndex) {
  std::erase_if(enemies_, [&](auto& enemy) {
    // Null entries are swept out along with the wanted one, whose object is destroyed just before
    // its pointer is dropped.
    if (enemy && enemy->ManagedIndex != managedIndex) return false;
    if (enemy) enemy->object->Destroy();
    return true;
  });
}
void EnemyEntityCollection::ClearAll() {
  for (auto& enemy : enemies_)
    if (enemy) enemy->object->Destroy();
  enemies_.clear();
}

void EnemyManager::Increase(int setting, Vec3 position, Vec3 degrees,
                            const EnemyUtility::CorrectionParameter* correction) {
  // With 14 bodies one more is made, with 15 the call does nothing.
  if (enemyCollection.countOfBody() < 15) entityCollection.DynamicCreate(setting, position, degrees, correction);
}

void EnemyManager::Reduce(int managedIndex) {
  EnemyActBase* body = enemyCollection.GetEnemy(managedIndex);
  std::vector<int> family;  // its parts, and itself at the end
  // The numbers are gathered first, because removing while walking would change the list under the
  // loop.
  for (auto& enemy : enemyCollection.GetEnemies())
    if (enemy && enemy != body && &enemy->GetBody() == body) family.push_back(enemy->ManagedIndex);
  family.push_back(managedIndex);
  for (int index : family) enemyCollection.Remove(index);
  entityCollection.Remove(managedIndex);
}

void EnemyManager::Reduce_DeadEnemy() {
  // Reduce erases from the very list walked here, so the dead are noted first and removed
  // afterwards.
  std::vector<int> gone;
  for (auto& enemy : entityCollection.GetAll())
    if (enemy && !enemy->IsNotDead()) gone.push_back(enemy->ManagedIndex);
  for (int index : gone) Reduce(index);
}
