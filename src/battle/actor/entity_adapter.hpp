#pragma once
#include <array>

#include "battle/collision_detection.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/scene_object.hpp"

class EnemyActBase;
class EntityPlayer;
class PlayerAnim;
class PlayerFigure;
class WeaponInfo;

namespace ActorPartial {

// Bones of a character's model.
struct SkeletonNode {
  enum ID { Head, Hip, Spine, Neck, LWeapon, RWeapon, BackAdd, LForearm, LHand, RHand, LFoot, RFoot, Max };
  std::array<Handle<SceneObject>, Max> Nodes;
};

// Where a character goes: what its clip and its action add up to in a frame.
struct Movement {
  Vec3 currentMoveVector;                        // in this frame
  Vec3 motionRotation;                           // degrees in this frame
  Vec3 currentVelocity;                          // per second, of a jump or a blow
  bool m_bForcePhysicsMove = false;              // keeps out of its target
  float m_fInAttackMotionTotalMoveDistance = 0;  // forward in every frame, while an attack takes it along
  bool IsPseudoTargetCollision = false;          // cannot run through its target
  bool IsUnCollision = false;                    // has no body: friend and ghost
  bool passesEnemies = false;                    // which keep all others off
  bool IsDisableSnapIntoEnemy = false;           // is never inside its target, not even for a moment
  bool IsSpeedUp = false;                        // and turns faster on the way
};

// A character as a thing in the scene.
class EntityAdapter {
 public:
  void Initialize(EntityPlayer& owner) { entityPlayer = &owner; }
  void TakeFigure(PlayerFigure& figure);  // it is complete

  EntityPlayer* entityPlayer = nullptr;
  Handle<WeaponInfo> weapon;  // none: bare hands
  SkeletonNode nodes;
  Movement movement;
  bool IsGrounded = true, IsEnableGravity = true;

  SceneObject& Transform() const;
  PlayerAnim& Anime() const;
  Vec3 Forward() const { return Transform().Rotation() * ::Forward; }
  Vec3 Node(SkeletonNode::ID id) const;                // where it is; the character's place without a model
  SceneObject& MuzzleNode(bool isLeft = false) const;  // of a gun, or the hand
  Vec3 Muzzle(bool isLeft = false) const { return MuzzleNode(isLeft).Position(); }
  static constexpr float GetRadius() { return 0.3f; }
  static constexpr float GetDamageHeight() { return 1; }
  void Jump(float speed);
  void Land();                                                           // at once
  void UpdateNormalTransform(const EnemyActBase* target, bool mayTurn);  // moves by what movement says
  void StandUpright() const { Transform().Rotation(Quat::Euler({0, Transform().Rotation().ToEuler().y, 0})); }
  void UpdateAttach() const;  // the weapon stays in the hand

  void SetGunMode(bool isGun) const;  // of the gun slash
  Definition::WeaponType GetEquippedWeaponType() const;
  float GetAttackRange() const;
  float GetAttackStartRange() const;
  bool EnableAvoidAnimAtkCancel() const;

 private:
  void Turn(const EnemyActBase* target);
};

}  // namespace ActorPartial
