#pragma once
#include <cstdint>
#include <memory>

#include "base/unbuilt.hpp"
#include "battle/battle_utility.hpp"
#include "battle/directivity.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/item.hpp"

class EnemyActBase;
class PlayerActBattle;

// An attack that goes on by itself once a character has started it: a technique or the area that a photon art leaves.
// Times are frames of the game.
class PlayerTechniqueHandler {
 public:
  struct Start {
    Definition::AttackInfo AttackInfo{};
    Definition::Item::ChipSlot ActivateChipIndex = Definition::Item::ChipSlot::None;
    bool IsChargeAttack = false, IsJustAttack = false;
    Vec3 StartPosition{};
    Quat StartRotation{};
    Vec3 StartForward = Forward;
  };

  PlayerTechniqueHandler(PlayerActBattle& actor, Start start) : actor(actor), start(std::move(start)) {}
  virtual ~PlayerTechniqueHandler() = default;

  PlayerActBattle& actor;
  Start start;
  uint32_t AttackID = 0;
  int TotalAttackCount = 0, CurrentAttackCount = 0;  // hits in all, and still to come
  float AttackDelayTime = -1;                        // between two hits
  float AvailableTime = -1;                          // it lives while this is above 0
  Vec3 AttackImpulseVector;
  float HitBackRate = 1;

  virtual bool IsActive() const { return AvailableTime > 0; }
  virtual void Deactivate(bool isForced) {
    OnDeactivate(isForced);
    AvailableTime = -1;
  }
  virtual void LateUpdate() UNBUILT

 protected:
  virtual void OnActivate() {}
  virtual void OnDeactivate(bool /*isForced*/) {}
  virtual void OnLateUpdate() {}
  virtual float GetNextAttackWaitTime(int attack) { return attack == 0 ? 0 : AttackDelayTime; }
  // Whether the enemy stands where it hits.
  virtual bool OnCollisionCheck(const EnemyActBase&) { return false; }
  virtual bool IsEnemyToExcludeDamage(const EnemyActBase&) { return false; }
  virtual void OnHitEnemy(EnemyActBase&, int /*attack*/) {}
  virtual float GetSpecificAttackMagnification(int /*attack*/) { return 1; }
  virtual Definition::PlayerAttackSpecificID GetAttackSpecificID(int /*attack*/) {
    return Definition::PlayerAttackSpecificID::eInvalid;
  }
  virtual BattleUtility::eDamageType GetDamageType() { return BattleUtility::eDamageType::eNormal; }
  virtual BattleUtility::ePcAtkChrIdType GetPcAtkChrIDType() { return BattleUtility::ePcAtkChrIdType::eAtk; }
  virtual BattleUtility::eAttackType GetAttackType() { return BattleUtility::eTech; }
  virtual BattleUtility::eHitmarkType GetHitmarkType() UNBUILT_RETURN(BattleUtility::eHitmarkType::eNone);
  virtual BattleUtility::Directivity GetDirectivity(const EnemyActBase&) UNBUILT_RETURN({});
};
