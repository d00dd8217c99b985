#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"
#include "battle/actor/act_id.hpp"
#include "definitions/attack_info.hpp"

namespace ActorPartial {

// What a character is doing. Animation events and weapons change it while an action runs.
struct ActionParameter {
  struct ActionStatus {
    ActID CurrentActID = ActID::Invalid;
    ActID ReservedDamageActID = ActID::Invalid;  // replaces the next action
    ActID m_WillAvoidID = ActID::Invalid;        // asked for in this frame
    bool IsEnableNormalAttackMoveAssist = true;  // normal attacks run to their target
    bool m_bDeadTargetChange = false;            // the target has just died
    bool IsDisableJustAttack_ModeShift = false;
  };
  struct NormalAttackProcess {
    int CurrentProcess = 0;  // 0 to 2: Attack1 to Attack3
  };
  struct PhotonArtsProcess {
    int CurrentProcess = 0;  // counted by the weapon
    bool m_bSymbolAttackStart = false;
  };
  // Frames as they are drawn, with the game's speed.
  struct DownTimer {
    float m_FrameToWakeUp = 0;
    void Update(float gameSpeed) { m_FrameToWakeUp += gameSpeed; }
    bool IsWakeUpFrame() const { return m_FrameToWakeUp >= 60; }
  };
  struct DownProcess {
    DownTimer blowDownTimer, deadDownTimer;
    bool m_bDownEndCancelToIdleFrame = false;
  };
  // Set by one and cleared by the other that has seen it.
  struct Trigger {
    bool ShowWeapon = false;
    bool CancelActionOnTheGround = false;
    bool Jump = false;
    bool m_bRequestJustAttackSuccessEffect = false;
  };
  struct AttackTiming {
    bool IsBootTriggerEvent = false;  // chips and weapons attack now
    bool m_bInAttackFrame = false;
    int m_AttackFrameID = 0;  // which hit of the action
  };
  struct CancelActionStatus {
    bool CanCancelByAttack = false, CanCancelByAvoid = false, CanCancelByChip = false;
  };
  struct ChipStartStatus {
    bool m_bEnableChipJustAttack = false;
    bool m_bSafetyConsumedCP = false;  // already paid
  };
  struct Notice {
    bool IsEnd_FieldTechnicStartMotion = false, IsEnd_TargetTechnicStartMotion = false;
    bool GearChange_Start = false, GearChange_End = false;
  };
  struct AvoidProcess {
    bool IsAvoidFirstFrame = false, IsAvoidToAvoid = false, IsAvoidSuccess = false;
  };
  struct Charge {
    bool IsMotionDrawingBow = false;
    float m_fCargeFinishEffectTimer = 0, m_fCargeFinishEffectKillTimer = 0, m_fCargeFinishSETimer = 0;  // seconds
    bool m_bSetPlayChargeFinishSE = false;
  };
  struct OwnHold {
    int HoldEnemyIndex = -1;  // the enemy that holds the character
    bool IsHolded = false;
  };
  struct QTEProcess {
    bool m_bEnableQTE = false, m_bEnableQTEDamage = false, m_bQTEFailureDamage = false;
  };
  struct InputBulletBow {
    bool IsDrawingBow = false;
    float DrawingTime = 0;  // seconds
    bool IsChargeComplete = false, IsChargeShot = false;
  };

  uint32_t ComboCount = 0;
  ActionStatus actionStatus;
  NormalAttackProcess normalAttackProcess;
  PhotonArtsProcess photonArtsProcess;
  DownProcess downProcess;
  Definition::AttackInfo m_LastAttackInfo;  // of the last chip that was started
  Trigger trigger;
  AttackTiming attackTiming;
  CancelActionStatus cancelActionStatus;
  ChipStartStatus chipStartStatus;
  Notice notice;
  AvoidProcess avoidProcess;
  Charge charge;
  OwnHold ownHold;
  bool IsTargetEnemyHoldingNow = false;  // the character holds its target
  QTEProcess qteProcess;
  InputBulletBow inputBulletBow;
};

}  // namespace ActorPartial
