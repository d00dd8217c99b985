#pragma once
#include <optional>

#include "battle/actor/animation_id.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/scene_object.hpp"

namespace ActorPartial {
struct SkeletonNode;
}

// A weapon in the scene: where it is held, how far it reaches, what it sounds like. Each type has a class of its own.
class WeaponInfo : public Component {
 public:
  static constexpr float Everywhere = WeaponParam::Everywhere;

  Definition::WeaponType Type = Definition::WeaponType::None;
  float m_AttackRange = 1.1f;  // of a normal attack, beyond the bodies

  void Wear(Definition::WeaponType type);                                    // once, on the model
  void ShowForm(bool isGun);                                                 // of one that is also a blade
  void UpdateAttach(const ActorPartial::SkeletonNode& nodes, bool isDrawn);  // in the hand, or on the back

  // Where techniques begin: a card that has been thrown, or else the tip of a rod from which they fly.
  Handle<SceneObject> card, tip;
  Handle<SceneObject> muzzle;  // none on what is no gun

  virtual float GetAttackStartRange() const { return GetWeaponParam(Type).AttackStartRange; }
  virtual float GetJustAttackDelayFrame(ActorAnimation::AnimationID) const { return 0; }

  // An enemy that it has caught goes there.
  struct Held {
    Vec3 place;
    Quat turn;
    bool mayTurn = false;  // the character, toward its target
  };
  std::optional<Held> held;

  virtual void OnChangeNextAction() {}
  virtual void EnableRender(bool) {}  // of one that has several looks: after everything of it has changed
  virtual void RequestOneShot(bool /*left*/, bool /*right*/) {}  // the trace of a blade
  virtual void EnableWeaponEffect(bool) {}
};
