#pragma once
#include "engine/math.hpp"

class EnemyActBase;
class SceneObject;

// Where a hit reaches: a part of a pillar in front of the character.
struct Fan {
  float radius, height, angle;  // degrees of the whole opening: 360 is all around
  float ahead = 0;              // metres to where it begins

  bool Reaches(const SceneObject& character, const EnemyActBase& enemy) const;
  bool Reaches(Vec3 from, Vec3 way, const EnemyActBase& enemy) const;
};

// Or a box in front of the character, who may be in the air.
struct Box {
  float width, height, length;
  float ahead = 0;

  bool Reaches(const SceneObject& character, const EnemyActBase& enemy) const;
  bool Reaches(Vec3 from, Quat turn, const EnemyActBase& enemy) const;
};

bool IsBetween(float bottom, float top, const EnemyActBase& enemy);  // heights
// What reaches all around counts more of its body, which may stand for another height than its middle.
bool IsInPillar(float top, const EnemyActBase& enemy, float middle);
