/*
 * Decides whether the shape of a hit touches an enemy's body. Distance is judged flat, height
 * apart from it by IsBetween or IsInPillar. A fan counts heights from world zero, a box from the
 * point where it starts.
 */
#include "battle/weapons/fan.hpp"

#include <cmath>
#include <numbers>

#include "battle/ground.hpp"
#include "enemies/enemy_act_base.hpp"

bool Fan::Reaches(const SceneObject& character, const EnemyActBase& enemy) const {
  return Reaches(character.Position(), character.Rotation() * Forward, enemy);
}
bool Fan::Reaches(Vec3 from, Vec3 forward, const EnemyActBase& enemy) const {
  if (!(angle >= 360 ? IsInPillar(height, enemy, enemy.GetCollisionCenter().y) : IsBetween(0, height, enemy)))
    return false;
  const float body = enemy.GetDamageRadius();
  const Vec3 way = Ground::Flat(enemy.GetCollisionCenter() - from - forward * ahead);
  const float distance = Magnitude(way);
  if (distance >= radius + body) return false;
  // Degrees past the edge. With an opening of 90 and an enemy 60 to the side it is 15; at distance
  // 4 the centre is about 1.04 from the edge's line, so a body of 1.1 is reached.
  const float aside = std::abs(Ground::Turn(forward, way)) - angle / 2;
  // A body beside the fan may still lean over its edge.
  return aside <= 0 || distance * std::abs(std::sin(aside * std::numbers::pi_v<float> / 180)) < body;
}

bool Box::Reaches(const SceneObject& character, const EnemyActBase& enemy) const {
  return Reaches(character.Position(), character.Rotation(), enemy);
}
bool Box::Reaches(Vec3 from, Quat turn, const EnemyActBase& enemy) const {
  const Vec3 way = turn.Inverse() * Ground::Flat(enemy.GetCollisionCenter() - from);
  // How far the centre lies outside, in the box's own axes. With width 2 and length 10, a centre
  // at x 1.5, z 12 gives 0.5 and 2.
  const Vec2 outside{std::max(std::abs(way.x) - width / 2, 0.0f),
                     std::max(std::abs(way.z - ahead - length / 2) - length / 2, 0.0f)};
  return Magnitude(outside) <= enemy.GetDamageRadius() && IsBetween(from.y, from.y + height, enemy);
}

bool IsBetween(float bottom, float top, const EnemyActBase& enemy) {
  const float center = enemy.GetCollisionCenter().y;
  const float half = std::max(enemy.GetDamageRadius(), enemy.GetCollisionHeight()) / 2;
  return center - half <= top && center + half >= bottom;
}
bool IsInPillar(float top, const EnemyActBase& enemy, float middle) {
  const float radius = enemy.GetDamageRadius(), height = enemy.GetCollisionHeight();
  const float aboveFeet = enemy.GetCollisionCenter().y - enemy.object->Position().y;
  // With the centre 1 above the feet and height 2, radius 0.5 gives 2, radius 1.5 gives 1 and
  // radius 3 gives 4.
  float half = radius;
  if (aboveFeet < height && radius < height)
    half = radius <= aboveFeet ? height : height - aboveFeet;
  else if (radius > aboveFeet && radius >= height)
    half = radius + aboveFeet;
  return middle - half <= top && middle + half >= 0;
}
