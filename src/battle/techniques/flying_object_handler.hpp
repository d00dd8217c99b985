#pragma once
#include <cstdint>
#include <functional>

#include "base/unbuilt.hpp"
#include "battle/actor/battle_parameter.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/item.hpp"
#include "engine/scene_object.hpp"

class EnemyActBase;
class FlyingWeaponHandler;
class PlayerActBattle;

// Something that a character has shot or thrown. It hits what it touches on its way.
class FlyingObjectHandler {
 public:
  enum class eMoveType { eHoming, ePhysicsFall, eHomingReturn, eGoStraight, eFreeFall, eManualControl };

  struct Flight {
    Vec3 position{};
    Quat rotation{};
    float radius = 0;      // 0: it touches nothing
    float speed = 0;       // per frame
    float turnRadian = 0;  // of a homing one
    eMoveType moveType = eMoveType::eGoStraight;
    int targetEnemyIndex = -1;
    float limitDistance = 30;
    bool bCharge = false;
    Definition::AttackInfo attackInfo{};
    Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  };

  // Before Activate. They count for one flight.
  ActorPartial::BeforeDamageParameter damage;
  std::function<void()> onFlyingStart;
  std::function<bool(EnemyActBase&, Vec3 /*point*/)> onFlyingHitCheck;  // false: it passes
  std::function<void(EnemyActBase&, Vec3 /*point*/)> onFlyingHitEnemy;
  std::function<void(Vec3, bool /*hasHit*/)> onFlyingFinish;
  std::function<float()> updateMove;  // of eManualControl: the way in this frame

  void Activate(PlayerActBattle&, const Flight&, FlyingWeaponHandler* = nullptr) UNBUILT
  void Deactivate(bool /*isForced*/) UNBUILT
  void Update() UNBUILT
  bool IsActive() const UNBUILT_RETURN(false);
};
