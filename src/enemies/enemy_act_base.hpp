#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "battle/battle_cam.hpp"
#include "battle/battle_utility.hpp"
#include "battle/directivity.hpp"
#include "definitions/battle.hpp"
#include "enemies/enemy_collider.hpp"
#include "enemies/super_armor.hpp"
#include "enemies/work_action_parameter.hpp"
#include "engine/scene_object.hpp"
#include "status/data_measurement.hpp"

// What can be hit: an enemy or a part of one. Its object carries the tag "EnemyTag".
class EnemyActBase : public Component {
 public:
  static void Provide_ActorActionDataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&) UNBUILT

  int ManagedIndex = -1;  // counts up during a battle and is never used again
  EnemyUtility::EnemyCollider collider;
  BattleUtility::AttackerParam m_AtkParam;
  BattleUtility::RecieverParam m_RcvParam;
  EnemyUtility::SuperArmor superArmor;
  std::string Name, RaceName;
  int Level = 1;
  bool IsSubjugationTargetEnemy = false;  // the quest asks for it
  bool IsRaidBoss = false, IsRaidFirstEncount = false, IsBossOnTheStory = false;
  bool m_bHold = false;           // by the player
  bool m_bDisableDamage = false;  // nothing hurts it
  bool m_bInvincibleCounter = false;
  bool IsAttack = false;  // one of its attacks has hit
  BattleCam::CameraType BattleCameraType = BattleCam::CameraType::A;
  float BattleCameraFixationTime = 0;
  float m_nKillSec = 0;  // how long it should last

  // A part has its parent's.
  virtual EnemyActBase* GetParent() const { return nullptr; }
  EnemyActBase& GetBody() { return GetParent() ? *GetParent() : *this; }
  bool IsParts() const { return GetParent(); }
  virtual int64_t CurrentHP() const { return hp_; }
  virtual void CurrentHP(int64_t hp) { hp_ = hp; }
  virtual int64_t MaxHP() const { return maxHP_; }
  float GetHPRate() const { return MaxHP() > 0 ? static_cast<float>(static_cast<double>(CurrentHP()) / MaxHP()) : 0; }
  bool IsDeadHP() const { return CurrentHP() < 1; }
  void InitHP(int64_t max, int64_t now) {
    maxHP_ = max;
    CurrentHP(now);
  }

  // A hit of the player's side. The attacker's values change on the way.
  BattleUtility::DamageResult Damage(BattleUtility::AttackerParam&, const BattleUtility::Directivity&,
                                     Definition::AttackType, float /*knockBack*/, int64_t /*limit*/,
                                     bool /*isFriendAssist*/, bool /*isGhostAssist*/) UNBUILT_RETURN({});
  void Damage_Fixed(int64_t) UNBUILT
  void Kill() UNBUILT
  void Dead() UNBUILT    // out of the list of the living
  void Revive() UNBUILT  // and back
  void SetAbnormalStatus(int /*id*/, float /*percentage*/) UNBUILT
  void ExceptionalHoldRelease() UNBUILT
  uint32_t SetAtkID() UNBUILT_RETURN(0);  // of its next attack

  void SetStealth(bool) UNBUILT  // nobody can aim at it
  bool IsStealth() const UNBUILT_RETURN(false);

  Vec3 GetCollisionCenter() const UNBUILT_RETURN(object->Position());
  float GetDamageRadius() const UNBUILT_RETURN(collider.GetRadius());
  float GetDamageHeight() const UNBUILT_RETURN(collider.GetHeight());
  SceneObject* GetTargetCursorTransform() const UNBUILT_RETURN(object);
  SceneObject* GetNode(std::string_view name) const { return object->FindBelow(name); }
  // Between its body and the player's; below 0 when they overlap.
  virtual float GetPlayerDistance(float /*playerRadius*/) const UNBUILT_RETURN(0);

  virtual uint32_t GetEnemyNumber() const { return 0; }
  virtual const EnemyData::ResistParameter* GetResistParameter() const { return nullptr; }
  virtual float GetVolumeRadius() const { return 0; }
  virtual void SetStop(bool) {}  // its time stands still
  virtual void SetActive(bool isActive) { object->SetActive(isActive); }
  virtual void ProcessTimeUp() {}

  // The barrier of its chips.
  virtual bool IsBarrierActive() const { return false; }
  virtual bool IsBarrierProtected() const { return false; }
  virtual void ChangeBarrierHP(float) {}
  virtual bool IsEnableInvincible() const { return false; }
  virtual void PlayEffect_Guard(Vec3) {}

 protected:
  // Steps of Damage.
  virtual void CheckHitAction() {}
  virtual void PlayerDamage(BattleUtility::DamageResult&, BattleUtility::AttackerParam&, float /*knockBack*/) {}
  virtual void StartDeath_Standard() {}
  virtual void ProcStatus(int /*id*/, float /*percentage*/) {}
  virtual void SetHoldCancel() { m_bHold = false; }
  virtual void OnRevive() {}
  virtual int64_t SpecificChangeDamage(BattleUtility::DamageResult&, BattleUtility::AttackerParam&,
                                       const BattleUtility::Directivity&, int64_t damage) {
    return damage;
  }

  std::array<uint32_t, 32> m_OldDmgID{};  // attacks that have hit it already
  int m_OldDmgIdx = 0;

 private:
  int64_t hp_ = 0, maxHP_ = 0;
};
