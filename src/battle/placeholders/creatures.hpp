#pragma once
#include <cstdint>

#include "engine/math.hpp"

class SceneObject;

namespace BattlePlaceholders {
// Gives an enemy that nobody has drawn the body of its kind, below its mesh. Its limbs move with its clips.
SceneObject* BuildCreature(SceneObject& mesh, int enemy, bool isBoss);
}  // namespace BattlePlaceholders
