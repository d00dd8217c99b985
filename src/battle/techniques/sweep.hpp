#pragma once
#include <optional>
#include <string>

#include "engine/scene_object.hpp"

class EnemyActBase;

// What projectiles have in common.
namespace Sweep {
SceneObject* NewProjectile(std::string name);
bool MayBeHit(const EnemyActBase& enemy);
// Where a sphere on its way touches the body of an enemy: the distance from the start. None when it does not.
std::optional<float> Meet(const EnemyActBase& enemy, Vec3 from, Vec3 to, float radius);
Quat TurnedToward(Quat turn, Vec3 way, float degrees);  // by that many, at most
}  // namespace Sweep
