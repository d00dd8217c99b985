/*
 * Gives a flying weapon default answers and a copied model to move; derived classes override what
 * differs. A flight begins with OnFlyingStart, which sets m_Active and places the model, goes on
 * with Update, and ends with OnFlyingEnd or Deactivate, which clear the flag but leave the model
 * in place.
 */
#pragma once
#include "definitions/weapon_type.hpp"
#include "engine/scene_object.hpp"

// A weapon, or a part of one, that flies: an arrow, a card, a shell.
class FlyingWeaponHandler {
 public:
  explicit FlyingWeaponHandler(SceneObject* copy) : m_GameWeapon(copy) {}
  virtual ~FlyingWeaponHandler() = default;

  Handle<SceneObject> m_GameWeapon;  // a copy of the weapon's model
  bool m_Active = false;
  float m_MaxFlyingDistance = 0;

  virtual Definition::WeaponType getWeaponType() const { return Definition::WeaponType::None; }
  virtual bool EnableUpdateMove() const { return true; }
  virtual bool EnableUpdateRotation() const { return false; }
  virtual bool EnableUpdateCollision() const { return true; }
  virtual void OnHitEnemy() {}
  virtual void OnHitFloor() {}
  virtual float GetHitFloorHeight() const { return 0; }
  // Distance and speed are ignored here; an override that still wants the model to follow must
  // call Place.
  virtual void Update(float /*distance*/, float /*speed*/, Vec3 position, Quat rotation) { Place(position, rotation); }
  virtual void OnFlyingStart(Vec3 position, Quat rotation) {
    m_Active = true;
    Place(position, rotation);
  }
  virtual void OnFlyingEnd() { m_Active = false; }
  virtual void Deactivate() { m_Active = false; }
  virtual float GetCollisionRadius() const { return 1; }
  virtual float GetMoveSpeed() const { return 1; }
  virtual bool IsHoming() const { return false; }
  virtual float GetHomingMaxRotRadian() const { return 0; }
  // Constant and not tied to m_Active, so it is true even during a flight.
  virtual bool IsFlyingFinish() const { return true; }
  virtual bool IsHitAllEnemy() const { return false; }
  virtual bool IsHitDeactivate() const { return true; }
  virtual void OnStartTeqnic() {}
  virtual void OnEndTeqnic() {}

 protected:
  void Place(Vec3 position, Quat rotation) {
    // With an empty handle nothing moves, but the flight's state still changes.
    if (!m_GameWeapon) return;
    m_GameWeapon->Position(position);
    m_GameWeapon->Rotation(rotation);
  }
};
