/*
 * Passes orders to the enemies in the current TargetCollection and gathers figures from them. Each
 * skips empty slots; EachBody goes through it and keeps only those that are an EnemyAct, so
 * choosing between the two decides whether parts are included. Nothing is stored here: the answers
 * are worked out from the collection on each call. SimulateRepulsion does more, moving copies of
 * the enemies' circles before it places the enemies.
 */
#include "enemies/enemy_batch.hpp"

#include <algorithm>

#include "battle/navigation.hpp"
#include "enemies/target_collection.hpp"

namespace {
using Circle = Battle::CollisionDetection::Circle;

template <class Visit>
void Each(Visit visit) {
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (enemy) visit(*enemy);
}
// Without their parts.
template <class Visit>
void EachBody(Visit visit) {
  Each([&](EnemyActBase& enemy) {
    if (auto* act = dynamic_cast<EnemyAct*>(&enemy)) visit(*act);
  });
}

// From the other point; two that are the same stay.
Vec2 MovedFrom(Vec2 point, Vec2 other, float distance) { return point + Normalize(point - other) * distance; }

// The map is a circle around the origin. With the centre at (9, 0), radius 2 and a map of 10, over
// is 1, and the negative distance pulls the centre inwards to (8, 0).
void BackIntoMap(Circle& circle, float mapRadius) {
  const float over = Magnitude(circle.center) + circle.radius - mapRadius;
  if (over > 0) circle.center = MovedFrom(circle.center, {}, -over);
}
}  // namespace

namespace EnemyBatch {

void SetInactiveAll() {
  Each([](EnemyActBase& enemy) { enemy.SetActive(false); });
}
void SetStopAll(bool isStopped) {
  Each([&](EnemyActBase& enemy) { enemy.SetStop(isStopped); });
}
void SetForceIdleActionAll() {
  EachBody([](EnemyAct& enemy) { enemy.SetForceIdleAction(); });
}
void SetAIPose(EnemyAct::AIPoseCondition condition, bool isPosed) {
  EachBody([&](EnemyAct& enemy) { enemy.PoseAI(condition, isPosed); });
}
void SetupStartPosition() {
  EachBody([](EnemyAct& enemy) { enemy.SetupStartPosition(); });
}
void SetupStartPosition_Survival(const std::vector<Vec3>& positions) {
  // Also keeps size() - 1 below from wrapping around.
  if (positions.empty()) return;
  std::size_t next = 0;
  EachBody([&](EnemyAct& enemy) {
    // Enemies beyond the list share its last position: two positions for four enemies are used as
    // 0, 1, 1, 1. The rotation is kept.
    enemy.InitializePosition(positions[std::min(next++, positions.size() - 1)], enemy.object->Rotation().ToEuler());
  });
}
void ChangeDebutPosition(bool isOver) {
  EachBody([&](EnemyAct& enemy) { enemy.ChangeDebutPosition(isOver); });
}
void ProcessTimeUpAll() {
  Each([](EnemyActBase& enemy) { enemy.ProcessTimeUp(); });
}

// Respawning ends only when each body is dead or able to respawn; a single living one that can't
// respawn leaves it on for the others. The decision needs a full pass before the second one
// changes anything.
void CoordinateRespawn() {
  bool areAllEndless = true;
  EachBody([&](EnemyAct& enemy) { areAllEndless &= enemy.IsDeadHP() || enemy.IsEnableRespawn(); });
  if (areAllEndless) EachBody([](EnemyAct& enemy) { enemy.DisableRespawn(); });
}

// Pushes overlapping bodies apart for at most 50 rounds and stops early after a round without
// overlap. The cap matters when a crowd doesn't fit into the map, as the edge keeps pushing bodies
// back into each other.
void SimulateRepulsion() {
  struct Body {
    EnemyAct* enemy;
    Circle circle;
  };
  std::vector<Body> bodies;
  EachBody([&](EnemyAct& enemy) {
    auto& circles = enemy.collider.GetCircles(enemy.object->Rotation());
    // Only the first circle counts, and it is copied, so the rounds below don't touch the
    // collider.
    if (enemy.individualAbility.Repulsion && !circles.empty()) bodies.push_back({&enemy, circles[0]});
  });
  bool isMoving = true;
  for (int round = 0; round < 50 && isMoving; ++round) {
    isMoving = false;
    for (Body& a : bodies)
      for (Body& b : bodies) {
        if (&a == &b) continue;
        // A negative distance means that the circles overlap. Both move by three quarters of it,
        // so an overlap of 2 shifts each by 1.5 and leaves a gap of 1 instead of bare contact.
        if (const float overlap = -GetDistance(a.circle, b.circle); overlap > 0) {
          const Vec2 from = a.circle.center;
          a.circle.center = MovedFrom(from, b.circle.center, overlap * 0.75f);
          b.circle.center = MovedFrom(b.circle.center, from, overlap * 0.75f);
          isMoving = true;
        }
        // Done for pairs that don't overlap too, so bodies that began outside come in as well. A
        // push over the edge is undone here, and the next round deals with any new overlap.
        BackIntoMap(a.circle, Battle::Navigation::MapRadius());
        BackIntoMap(b.circle, Battle::Navigation::MapRadius());
      }
  }
  // Only now are the enemies themselves placed, at height 0 and with their rotation kept.
  for (Body& body : bodies)
    body.enemy->InitializePosition({body.circle.center.x, 0, body.circle.center.y},
                                   body.enemy->object->Rotation().ToEuler());
}

// Of the enemy that needs the most room.
float GetAllEnemyTargetStartZ() {
  // Enemies without a value are passed over: 8, none and 5 give 5. If none has one, the result is
  // 0.
  std::optional<float> least;
  EachBody([&](EnemyAct& enemy) {
    const auto z = enemy.GetTargetStartZ();
    if (z && (!least || *z < *least)) least = z;
  });
  return least.value_or(0);
}

std::optional<Vec3> PlayerPositionByEnemy() {
  std::optional<Vec3> position;
  EachBody([&](EnemyAct& enemy) {
    // The first enemy in the collection's order that has a position decides; later ones are
    // ignored.
    if (!position) position = enemy.individualSetting.PlayerInitialPosition;
  });
  return position;
}
std::optional<int> PlayerTargetByEnemy() {
  std::optional<int> target;
  EachBody([&](EnemyAct& enemy) {
    if (!target) target = enemy.individualSetting.PlayerInitialTarget;
  });
  return target;
}

BattleCam::CameraType GetBattleCameraType() {
  auto type = BattleCam::CameraType::A;
  // The greatest enumerator wins, so the order of CameraType is a ranking, and changing it changes
  // which enemy's camera is used.
  EachBody([&](EnemyAct& enemy) { type = std::max(type, enemy.BattleCameraType); });
  return type;
}
float GetBattleCameraFixationTime() {
  float time = 0;
  EachBody([&](EnemyAct& enemy) { time = std::max(time, enemy.BattleCameraFixationTime); });
  return time;
}
float GetJudgmentTime() {
  float time = 0;
  // A sum over parts as well as bodies, unlike the camera time above, which takes the longest of
  // the bodies.
  Each([&](EnemyActBase& enemy) { time += enemy.m_nKillSec; });
  return time;
}
uint32_t GetTotalPartyCost(bool livingOnly) {
  uint32_t cost = 0;
  EachBody([&](EnemyAct& enemy) {
    if (livingOnly ? enemy.IsAlive() : enemy.IsNotDead()) cost += enemy.SurvivalPartyCost;
  });
  return cost;
}

}  // namespace EnemyBatch
