#pragma once
#include <optional>
#include <string>

#include "enemies/target_collection.hpp"
#include "engine/scene_object.hpp"

// What projectiles have in common.
namespace Sweep {
SceneObject* NewProjectile(std::string name);
bool MayBeHit(const EnemyActBase& enemy);
// Where a sphere on its way touches the body of an enemy: the distance from the start. None when it does not.
std::optional<float> Meet(const EnemyActBase& enemy, Vec3 from, Vec3 to, float radius);

struct Contact {
  EnemyActBase* enemy = nullptr;
  float distance = 0;
  explicit operator bool() const { return enemy; }
};
constexpr auto Anybody = [](const EnemyActBase&) { return true; };
// The first one that it touches, among those who count.
template <class Counts = decltype(Anybody)>
Contact First(Vec3 from, Vec3 to, float radius, Counts counts = Anybody) {
  Contact first;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    const auto distance = counts(enemy) ? Meet(enemy, from, to, radius) : std::nullopt;
    if (distance && (!first || *distance < first.distance)) first = {&enemy, *distance};
  });
  return first;
}
// The next one to fly to, by the way to their middles.
template <class Counts>
EnemyActBase* Nearest(Vec3 from, float reach, Counts counts) {
  EnemyActBase* nearest = nullptr;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    const float distance = Distance(from, enemy.GetTargetCursorTransform()->Position());
    if (MayBeHit(enemy) && distance < reach && counts(enemy)) {
      nearest = &enemy;
      reach = distance;
    }
  });
  return nearest;
}
Quat TurnedToward(Quat turn, Vec3 way, float degrees);  // by that many, at most
}  // namespace Sweep
