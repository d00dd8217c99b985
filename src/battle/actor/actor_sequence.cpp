/*
 * Brings the companion into the battle for an assist and takes it out again. RunFriendAssist()
 * places and starts it, the two queries tell how far it is, and KillFriendAssist() ends it. No
 * state is kept here: each call looks the companion up anew and copes with there being none.
 */
#include "battle/actor/actor_sequence.hpp"

#include "battle/actor/player_manager.hpp"
#include "battle/navigation.hpp"
#include "definitions/global.hpp"
#include "enemies/target_collection.hpp"
#include "engine/layers.hpp"

namespace {
EntityPlayer* Friend() { return Global::playerManager ? Global::playerManager->supportUser.Get() : nullptr; }
}  // namespace

namespace ActorSequence {

bool IsSoloQuest() { return !Friend(); }

void RunFriendAssist() {
  EntityPlayer* companion = Friend();
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!companion || !player) return;
  const auto& enemies = TargetCollection::Current();
  // The companion helps against the enemy the player has in focus; without one the call does
  // nothing.
  const EnemyActBase* target = enemies.GetEnemyBody(player->selector.GetFocus().TargetEnemyIndex);
  if (!target) return;
  // One who lies gets help beside him.
  const bool isFallen = player->IsThrownDown();
  // isFallen is read before GetUp(), so the place is chosen by how the player was when the call
  // came.
  player->CallFriend();
  player->GetUp();
  const float radius = companion->ActBattle.entityAdapter.GetRadius();
  const SceneObject& place = player->entityAdapter.Transform();
  const auto [position, degrees] = isFallen ? Battle::Navigation::FriendAssistLayout_NearPlayer(place, target, radius)
                                            : Battle::Navigation::FriendAssistLayout_NearEnemy(place, target, radius);
  companion->ChangeLayer(Layers::Number("Companion"));
  // The companion is enabled and put in its place before the assist starts.
  companion->ActBattle.Enable(true);
  companion->object->Rotation(Quat::Euler(degrees));
  companion->object->Position(position);
  companion->ActBattle.StartAssist(target->ManagedIndex);
}

bool IsRunningFriendAssist() { return Friend() && Friend()->ActBattle.IsAssisting(); }
bool IsEndFriendAssist() { return Friend() && Friend()->ActBattle.HasAssisted(); }

void KillFriendAssist() {
  EntityPlayer* companion = Friend();
  if (!companion) return;
  // Undoes the start: the assist ends, then the companion is disabled and leaves its layer.
  companion->ActBattle.StopAssist();
  companion->ActBattle.Enable(false);
  companion->ChangeLayer(Layers::Number("Default"));
}

void RunBattleFinishReversal() {
  if (PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player)) player->GetUp();
}

}  // namespace ActorSequence
