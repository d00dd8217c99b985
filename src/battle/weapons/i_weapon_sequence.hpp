#pragma once
#include "battle/actor/trigger_id.hpp"
#include "definitions/item.hpp"
#include "definitions/sp_attack_id.hpp"

class PlayerActBattle;

// What a character does with one type of weapon besides its photon arts (photon_art.hpp). This one does nothing.
class IWeaponSequence {
 public:
  using SpAttackID = Definition::SpAttackID;

  explicit IWeaponSequence(PlayerActBattle& actor) : actor(actor) {}
  virtual ~IWeaponSequence() = default;

  // In every frame of an action.
  virtual void AttackMain() {}
  virtual void SpecialActionMain_Chip(SpAttackID) {}
  virtual void SpecialActionMain_Other(SpAttackID) {}
  virtual void TwoTouchActionMain(SpAttackID) {}
  virtual void LateUpdateSpecialAction() {}  // in every frame of the battle

  virtual bool Init_SpecialAction(SpAttackID /*chip*/) { return false; }
  // The weapon's own: says which one it has become.
  virtual bool Init_SpecialAction(SpAttackID, SpAttackID& /*activated*/) { return false; }
  virtual void FinishSpecialAction(SpAttackID, bool /*isForced*/) {}
  virtual bool IsFinishSpecialAction(SpAttackID) { return true; }
  virtual bool Init_TwoTouchAction(SpAttackID) { return false; }

  virtual bool CheckSpecialActionCombo(SpAttackID) { return false; }
  virtual bool IsEnableCancelToAvoid_SpecialAction(SpAttackID) { return false; }
  virtual bool IsEnableGuardAction() { return false; }

  // Before and after the battle.
  virtual void InitActBattleWeapon() {}
  virtual void DestroyActBattleWeapon() {}

  virtual void KillChargeEffect() {}
  virtual void GuardSuccessEffectActivate() {}
  virtual void ExecEffectEvent(TriggerEffectID) {}
  virtual void ResetEffectEvent() {}
  virtual void ExecSEEvent(TriggerSEID) {}

 protected:
  PlayerActBattle& actor;
};
