#pragma once
#include "engine/math.hpp"

class EnemyActBase;
class SceneObject;

// Where a hit reaches: a part of a pillar in front of the character.
struct Fan {
  float radius, height, angle;  // degrees of the whole opening

  bool Reaches(const SceneObject& character, const EnemyActBase& enemy) const;
  bool Reaches(Vec3 from, Vec3 way, const EnemyActBase& enemy) const;
};
