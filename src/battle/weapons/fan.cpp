#include "battle/weapons/fan.hpp"

#include <cmath>
#include <numbers>

#include "battle/ground.hpp"
#include "enemies/enemy_act_base.hpp"

bool Fan::Reaches(const SceneObject& character, const EnemyActBase& enemy) const {
  return Reaches(character.Position(), character.Rotation() * Forward, enemy);
}
bool Fan::Reaches(Vec3 from, Vec3 ahead, const EnemyActBase& enemy) const {
  const Vec3 center = enemy.GetCollisionCenter();
  const float body = enemy.GetDamageRadius(), half = std::max(body, enemy.GetCollisionHeight()) / 2;
  if (center.y - half > height || center.y + half < 0) return false;

  const Vec3 way = Ground::Flat(center - from);
  const float distance = Magnitude(way);
  if (distance >= radius + body) return false;
  const float aside = std::abs(Ground::Turn(ahead, way)) - angle / 2;
  // A body beside the fan may still lean over its edge.
  return aside <= 0 || distance * std::abs(std::sin(aside * std::numbers::pi_v<float> / 180)) < body;
}
