/*
 * Works out how far to push something out of an enemy's circle or back inside the map, flat over
 * the ground; each result is a shift to add to the position.
 */
#include "battle/directivity.hpp"

#include <algorithm>

#include "battle/ground.hpp"
#include "enemies/enemy_act_base.hpp"

namespace BattleUtility {

Vec3 GetPressTargetVector(Vec3 position, float ratio, float maxRadius, const EnemyActBase* enemy, Vec3 forward,
                          float radius) {
  if (!enemy) return {};
  const Vec3 way = Ground::Flat(position - enemy->GetCollisionCenter());
  const float missing = std::min(maxRadius, enemy->GetDamageRadius()) + radius - Magnitude(way);
  if (missing <= 0) return {};
  // Exactly at the centre there is no way out to normalize, so it backs off against its own
  // facing.
  return (way == Vec3() ? -Ground::Flat(forward) : Normalize(way)) * (missing * ratio);
}

Vec3 GetPressTargetVector_Block(Vec3 before, Vec3 position, const EnemyActBase* enemy, float radius) {
  if (!enemy) return {};
  const Vec3 center = enemy->GetCollisionCenter();
  const Vec3 from = Ground::Flat(before - center), way = Ground::Flat(position - center);
  const float room = enemy->GetDamageRadius() + radius, distance = Magnitude(way);
  // It has jumped over the centre: with a room of 2 and 0.5 beyond, a shift of 2.5 puts it back at
  // the edge it came from.
  if (Angle(from, way) > 175) return Normalize(from) * (room + distance);
  return distance < room ? Normalize(way) * (room - distance) : Vec3();
}

Vec3 GetPressMapVector(Vec3 position, Vec3 forward, float radius, float ratio, float mapRadius) {
  const Vec3 way = Ground::Flat(position);
  const float over = Magnitude(way) - (mapRadius - radius);
  if (over <= 0) return {};
  return (way == Vec3() ? -Ground::Flat(forward) : -Normalize(way)) * (over * ratio);
}

}  // namespace BattleUtility
