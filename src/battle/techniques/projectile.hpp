#pragma once
#include <memory>
#include <string>
#include <vector>

#include "base/unbuilt.hpp"
#include "battle/techniques/flying_object_handler.hpp"
#include "engine/scene_object.hpp"

namespace ActorPartial {

// What a character has in the air: up to eight flying objects.
class Projectile {
 public:
  void InitFlyingOH(SceneObject& /*weaponRoot*/) UNBUILT
  FlyingObjectHandler* QueryFlyingObjectHandler() UNBUILT_RETURN(nullptr);  // none when all are flying
  void LateUpdateFlyingOH() UNBUILT
  bool IsAllFlyOHDeacitve() const UNBUILT_RETURN(true);
  void AllFlyOHDeacitve(bool /*isForced*/) UNBUILT

  // Enemies that the flying attack under way has hit, and the one at which it began.
  std::vector<int> hitEnemies;
  int startingEnemy = -1;
};

}  // namespace ActorPartial
