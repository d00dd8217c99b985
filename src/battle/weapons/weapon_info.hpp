#pragma once
#include <array>
#include <limits>
#include <memory>
#include <vector>

#include "base/unbuilt.hpp"
#include "battle/actor/animation_id.hpp"
#include "battle/actor/trigger_id.hpp"
#include "battle/weapons/flying_weapon_handler.hpp"
#include "definitions/sp_attack_id.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/scene_object.hpp"

namespace ActorPartial {
struct SkeletonNode;
}

// A weapon in the scene: where it is held, how far it reaches, what it sounds like. Each type has a class of its own.
class WeaponInfo : public Component {
 public:
  enum class Hand { Right, Left };
  enum class UsageState { Draw, Tidy, None = -1 };
  static constexpr float Everywhere = std::numeric_limits<float>::max();

  Definition::WeaponType Type = Definition::WeaponType::None;
  float m_AttackRange = 1.1f;  // of a normal attack, beyond the bodies
  std::array<Handle<SceneObject>, 2> NodeWeapon;
  Handle<SceneObject> NodeEmitter;  // the muzzle

  void OnWake() override { OnInitialize(); }
  void ChangeState(UsageState) UNBUILT
  void UpdateAttach(const ActorPartial::SkeletonNode&) UNBUILT
  FlyingWeaponHandler* QueryFlyingWeaponHandler() UNBUILT_RETURN(nullptr);
  FlyingWeaponHandler* GetActiveFlyingWeaponHandler() UNBUILT_RETURN(nullptr);
  void DeactiveAllFlyingWeaponHandler() UNBUILT
  void NoteOnSE(int) UNBUILT  // a place in GetSENameList
  void NoteOffSE(int) UNBUILT

  virtual float GetAttackStartRange() const { return 0.2f; }
  virtual float GetJustAttackDelayFrame(ActorAnimation::AnimationID) const { return 0; }
  virtual std::vector<const char*> GetSENameList() const { return {}; }
  virtual bool IsEnableDecrementDamageByDistance(Definition::SpAttackID) const { return false; }
  virtual float GetDamageDampedStartRange(bool /*isCharged*/, Definition::SpAttackID) const { return Everywhere; }
  virtual float GetDamageDampedDecrementRate(float /*distance*/, bool /*isCharged*/, Definition::SpAttackID) const {
    return 1;
  }
  // An enemy that it has caught.
  virtual bool GetHoldTransform(Vec3&, Quat&) const { return false; }
  virtual bool IsHold() const { return false; }
  virtual bool IsHoldLockRotation() const { return false; }
  virtual void ClearHold() {}

  virtual void OnChangeNextAction() {}
  virtual void EnableRender(bool) UNBUILT
  virtual void NoteOnWeaponSE(TriggerSEID) {}
  virtual void NoteOnSwingSE(ActorAnimation::AnimationID) {}
  virtual void RequestOneShot(bool /*left*/, bool /*right*/) {}  // the trace of a blade
  virtual void EnableWeaponEffect(bool) {}
  virtual bool LoadEffect() { return true; }

 protected:
  virtual void OnInitialize() {}
};
