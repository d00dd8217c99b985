#pragma once
#include <cstdint>

#include "battle/actor/act_id.hpp"
#include "definitions/attack_info.hpp"

namespace ActorPartial {

// What a character is doing. The events of its clips change it while an action runs.
struct ActionParameter {
  ActID CurrentActID = ActID::Invalid;
  uint32_t ComboCount = 0;                  // attacks one after another
  int CurrentProcess = 0;                   // of the normal attacks: 0 to 2; after others it is the last one
  Definition::AttackInfo m_LastAttackInfo;  // of the last chip that was started
  bool m_bSafetyConsumedCP = false;         // the last chip has been paid for
  bool m_bDeadTargetChange = false;         // the target has just died

  // The running clip opens these.
  struct Cancel {
    bool ByAttack = false, ByAvoid = false, ByChip = false;
  };
  Cancel cancel;
  bool m_bInAttackFrame = false;    // hits reach now
  int m_AttackFrameID = 0;          // which hit of the clip
  bool IsBootTriggerEvent = false;  // weapons and chips attack now
  bool HasSwung = false;            // in this action
  bool HasRaisedHands = false;      // to hold a technique
  bool CancelActionOnTheGround = false;

  struct Avoid {
    bool IsFirstFrame = false, IsAvoidToAvoid = false, IsSuccess = false;
  };
  Avoid avoid;

  // Lying on the ground, in frames as they are drawn, with the game's speed.
  float lying = 0;
  bool IsWakeUpFrame() const { return lying >= 60; }

  int HoldEnemyIndex = -1;               // the enemy that holds the character
  bool IsCarried = false;                // by the enemy that holds it
  bool IsTargetEnemyHoldingNow = false;  // the character holds its target

  bool IsStruck = false;  // by an enemy, since a photon art has looked

  int MissedGreatFists = 0;  // one after another, of a photon art of the knuckles

  bool m_bEnableQTE = false, m_bEnableQTEDamage = false, m_bQTEFailureDamage = false;
  bool IsQTEActive() const { return m_bEnableQTE || m_bEnableQTEDamage; }

  struct Bow {
    bool IsDrawing = false;
    float Time = 0;  // seconds
    bool IsChargeComplete = false, IsChargeShot = false;
  };
  Bow bow;
};

}  // namespace ActorPartial
