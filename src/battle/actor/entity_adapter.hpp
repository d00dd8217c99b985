#pragma once
#include <array>

#include "base/unbuilt.hpp"
#include "battle/collision_detection.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/scene_object.hpp"

class EnemyActBase;
class EntityPlayer;
class FlyingWeaponHandler;
class WeaponInfo;

namespace ActorPartial {

// Bones of a character's model.
struct SkeletonNode {
  enum ID { Head, Hip, Spine, Neck, LWeapon, RWeapon, BackAdd, LForearm, LHand, RHand, LFoot, RFoot, Max };
  std::array<Handle<SceneObject>, Max> Nodes;
  float JetBootsOffsetY = 0, JetBootsOffsetZ = 0;
};

// Where a character goes: what its clip and its action add up to in a frame.
struct Movement {
  Vec3 currentMoveVector;  // in this frame
  Vec3 motionRotation;     // degrees in this frame
  Vec3 currentVelocity;    // per second, of a jump or a fall
  bool m_bForcePhysicsMove = false;
  bool m_bInAttackMotionAdditionalMove = false;  // forward in every frame
  float m_fInAttackMotionTotalMoveDistance = 0;
};

// A character as a thing in the scene.
class EntityAdapter {
 public:
  void Initialize(EntityPlayer&) UNBUILT

  Handle<EntityPlayer> entityPlayer;
  Handle<WeaponInfo> weapon;  // none: bare hands
  SkeletonNode nodes;
  Movement movement;
  bool IsGrounded = true, IsEnableGravity = true;
  bool IsIgnoreZOC = false;  // walks through enemies in this action

  SceneObject& Transform() const { return *transform_; }
  float GetRadius() const UNBUILT_RETURN(0.3f);
  float GetDamageHeight() const UNBUILT_RETURN(1);
  Battle::CollisionDetection::Circle GetColliderArea() const UNBUILT_RETURN({});
  void HorizontalMove(float /*x*/, float /*z*/) UNBUILT
  void ResetPlayerHeightPosition() UNBUILT
  void UpdateNormalTransform(const EnemyActBase* /*target*/) UNBUILT  // moves by what movement says
  void UpdatePlayerRotation(const EnemyActBase* /*target*/) UNBUILT
  void UpdateAttach() UNBUILT  // the weapon stays in the hand
  float GetEnemyDistance(const EnemyActBase*) const UNBUILT_RETURN(0);

  Definition::WeaponType GetEquippedWeaponType() const UNBUILT_RETURN(Definition::WeaponType::Knuckle);
  float GetAttackRange() const UNBUILT_RETURN(1.1f);
  float GetAttackStartRange() const UNBUILT_RETURN(0.2f);
  FlyingWeaponHandler* GetActiveFlyingWeaponHandler() const UNBUILT_RETURN(nullptr);
  bool EnableAvoidAnimAtkCancel() const UNBUILT_RETURN(true);

 private:
  Handle<SceneObject> transform_;
};

}  // namespace ActorPartial
