/*
 * Chooses which living enemy to target. Each search gives every candidate a rank and First returns
 * the index of the lowest, so the searches differ mainly in their ranking function. An infinite
 * rank rules an enemy out, and -1 means nobody was found. Directions are taken from the player's
 * position and rotation, so without a player there is no search.
 */
#include "enemies/enemy_navigation.hpp"

#include <limits>

#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/ground.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/target_collection.hpp"
#include "ui/math_func.hpp"

namespace {
SceneObject* PlayerObject() {
  PlayerManager* players = Global::playerManager;
  EntityPlayer* player = players ? players->playerCharacter.Get() : nullptr;
  return player ? player->object : nullptr;
}

// Clockwise around the player, from straight ahead; the nearer one first.
float Place(const EnemyActBase& enemy, const SceneObject& player) {
  const Vec3 way = Ground::Flat(enemy.object->Position() - player.Position()), ahead = player.Rotation() * Forward;
  float angle = Angle(ahead, way);
  // The sign tells the side: an enemy 90 degrees to the left gets 270. The angle then outweighs
  // distances below 1000, so 30 degrees at 5 units gives 30005.
  if (ahead.z * way.x - ahead.x * way.z < 0) angle = 360 - angle;
  return angle * 1000 + Magnitude(way);
}

// The living enemy with the lowest rank; none with an infinite one.
template <class Rank>
int First(Rank rank) {
  int first = -1;
  float best = std::numeric_limits<float>::infinity();
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    // Infinity is not less than infinity, so those ruled out can't win, and of equal ranks the
    // first one visited stays.
    if (float value = rank(enemy); value < best) {
      best = value;
      first = enemy.ManagedIndex;
    }
  });
  return first;
}
constexpr float No = std::numeric_limits<float>::infinity();
}  // namespace

// Of those at the same distance, the first one clockwise.
int EnemyNavigation::SearchNearAliveEnemy(Vec3 from) {
  const SceneObject* player = PlayerObject();
  if (!player) return -1;
  const auto distance = [&](const EnemyActBase& enemy) {
    return enemy.IsParts() || enemy.IsStealth() ? No : MathFunc::SqDistance(enemy.object->Position(), from);
  };
  // The first pass finds the smallest distance, the second ranks only those at exactly that
  // distance by their place around the player.
  const EnemyActBase* nearest = TargetCollection::Current().GetEnemy(First(distance));
  if (!nearest) return -1;
  return First([&](EnemyActBase& enemy) { return distance(enemy) == distance(*nearest) ? Place(enemy, *player) : No; });
}

int EnemyNavigation::SearchNeighbor(int current, bool isLeft) {
  SceneObject* player = PlayerObject();
  if (!player) return current;
  // When the current target is gone, the search starts from the first living enemy clockwise.
  if (IsTargetLost(current)) current = First([&](EnemyActBase& enemy) { return Place(enemy, *player); });
  EnemyActBase* start = TargetCollection::Current().GetEnemy(current);
  if (!start) return -1;
  const float from = Place(*start, *player);
  const int next = First([&](EnemyActBase& enemy) {
    if (&enemy == start || enemy.IsStealth()) return No;
    const float way = Place(enemy, *player) - from;
    // A whole turn is 360 * 1000 in the units of Place, hence 360000; going left turns the sign of
    // the difference round.
    return Calc::Surplus(isLeft ? -way : way, 360000.0f);
  });
  return next == -1 ? current : next;
}

int EnemyNavigation::SearchQuickTurnNeighbor() {
  SceneObject* player = PlayerObject();
  if (!player) return -1;
  return First([&](EnemyActBase& enemy) {
    const Vec3 way = Ground::Flat(enemy.object->Position() - player->Position());
    // Only those within 22.5 degrees of straight behind the player count, and the nearest of them
    // wins.
    return enemy.IsStealth() || Angle(player->Rotation() * -Forward, way) >= 22.5f ? No : Magnitude(way);
  });
}

bool EnemyNavigation::IsTargetLost(int index) {
  EnemyActBase* enemy = TargetCollection::Current().GetEnemy(index);
  return !enemy || enemy->IsDeadHP();
}
