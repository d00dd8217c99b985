#pragma once
#include <memory>

#include "base/unbuilt.hpp"
#include "engine/math.hpp"

class SceneObject;

// The shadow of a character on the ground.
class EntityShadow {
 public:
  enum class ShadowType { Blob, Ripple, NoShadow };
  enum class OwnerActorType { Player, NPC };

  // Under this body, still hidden. None when there can't be one.
  static std::unique_ptr<EntityShadow> Make(ShadowType, SceneObject& /*body*/) UNBUILT_RETURN(nullptr);
  virtual ~EntityShadow() = default;

  virtual void VisibleShadow(bool) {}
  virtual void SetShadowAlpha(float) {}
  virtual void SetOwnerActorType(OwnerActorType) {}
  virtual void LateUpdateShadow(const SceneObject& /*actor*/) {}
};
