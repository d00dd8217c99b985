/*
 * Returns dead enemies to the battle one at a time. Update queues the index of those whose
 * disappearance is complete, then tries the first in the queue at two points on the map's edge,
 * beyond the left and right borders of the view. It stays first until a point is free or it can no
 * longer return.
 */
#include "enemies/enemy_spawner.hpp"

#include <algorithm>
#include <cmath>

#include "battle/actor/entity_player.hpp"
#include "battle/battle_cam.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/navigation.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "engine/camera.hpp"

namespace {
using Battle::CollisionDetection::Circle;

template <class Visit>
void Each(Visit visit) {
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (auto* act = dynamic_cast<EnemyAct*>(enemy.Get())) visit(*act);
}
}  // namespace

void EnemySpawner::Init() {
  Exit();
  // Looks just once, so the enemies must already be in the TargetCollection.
  Each([&](EnemyAct& enemy) { isEnabled_ |= enemy.IsEnableRespawn(); });
}
void EnemySpawner::Exit() {
  isEnabled_ = false;
  waiting_.clear();
}

void EnemySpawner::Update() {
  BattleCam* camera = GameSystem::battleCam;
  if (!isEnabled_ || !camera) return;
  Each([&](EnemyAct& enemy) {
    const bool isGone = enemy.IsPossibleRespawn() && enemy.disappearState.isCompleted;
    if (isGone && std::find(waiting_.begin(), waiting_.end(), enemy.ManagedIndex) == waiting_.end())
      waiting_.push_back(enemy.ManagedIndex);
  });
  if (waiting_.empty() || camera->IsZoomOut(0.05f) || !camera->Get<Camera>()) return;
  auto* enemy = dynamic_cast<EnemyAct*>(TargetCollection::Current().GetEnemy(waiting_.front()));
  // It may have changed since it was queued. The next one gets its turn in a later Update.
  if (!enemy || !enemy->IsPossibleRespawn()) return waiting_.pop_front();

  Place places[]{Beside(true), Beside(false)};
  // The smaller depth lies further out of sight: at radius 20, depth 5 is 15 beyond the border of
  // the view, depth -5 is 25.
  if (places[0].depth > places[1].depth) std::swap(places[0], places[1]);
  for (auto& place : places) {
    // Leaves room for the body: radius 30 and arc 2 give 28.
    const Vec3 position = place.way * (Battle::Navigation::MapRadius() - enemy->GetMaxArcDistance());
    if (!IsFree(*enemy, position)) continue;
    waiting_.pop_front();
    return enemy->Respawn(position, Quat::Look(-place.way).ToEuler());
  }
}

EnemySpawner::Place EnemySpawner::Beside(bool isLeft) {
  const SceneObject& camera = *GameSystem::battleCam->object;
  const Camera& lens = *camera.Get<Camera>();
  // Half the horizontal angle, from the vertical one: 60 degrees at 16:9 give about 45.7.
  const float half = std::atan(std::tan(lens.fieldOfView / 2 * DegreesToRadians) * lens.Aspect()) * RadiansToDegrees;
  const float side = isLeft ? -1.0f : 1.0f;
  const Vec3 edge = Normalize(Ground::Turned(Ground::Flat(camera.Rotation() * Forward), side * half));
  const Vec3 outwards = Ground::Turned(edge, side * 90);
  return {outwards, Dot(camera.Position(), outwards)};
}

bool EnemySpawner::IsFree(EnemyAct& enemy, Vec3 position) {
  EntityPlayer* player = enemy.GetTarget();
  if (player && Ground::Distance(player->object->Position(), position) <= 15) return false;
  const Circle area{{position.x, position.z}, enemy.GetMaxArcDistance()};
  bool isFree = true;
  Each([&](EnemyAct& other) {
    // The dead don't block a place, nor does the enemy itself.
    if (&other != &enemy && !other.IsDeadHP())
      isFree &= !IsCollide(area, other.collider.GetCircles(other.object->Rotation()));
  });
  return isFree;
}
