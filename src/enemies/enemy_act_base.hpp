#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "base/object.hpp"
#include "battle/battle_cam.hpp"
#include "battle/battle_utility.hpp"
#include "battle/directivity.hpp"
#include "definitions/battle.hpp"
#include "enemies/enemy_collider.hpp"
#include "enemies/super_armor.hpp"
#include "enemies/work_action_parameter.hpp"
#include "engine/scene_object.hpp"
#include "status/data_measurement.hpp"

class EntityPlayer;

// What can be hit: an enemy or a part of one. Its object carries the tag "EnemyTag".
class EnemyActBase : public Component {
 public:
  static void Provide_ActorActionDataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&);
  static DataMeasurement::ActorActionDataMeasurement* Statistics();  // none outside a quest

  void Init();  // once, right after it was made: from then on it can be aimed at

  int ManagedIndex = -1;  // counts up during a battle and is never used again
  EnemyUtility::EnemyCollider collider;
  BattleUtility::AttackerParam m_AtkParam;
  BattleUtility::RecieverParam m_RcvParam;
  EnemyUtility::SuperArmor superArmor;
  std::string Name, RaceName;
  int Level = 1;
  bool IsSubjugationTargetEnemy = false;  // the quest asks for it
  bool IsRaidBoss = false, IsRaidFirstEncount = false, IsBossOnTheStory = false;
  bool m_bHold = false;               // by the player
  bool m_bDisableDamage = false;      // nothing hurts it
  bool m_bInvincibleCounter = false;  // hits only provoke it
  bool IsAttack = false;              // one of its attacks has hit
  BattleCam::CameraType BattleCameraType = BattleCam::CameraType::A;
  float BattleCameraFixationTime = 0;
  float m_nKillSec = 0;       // how long it should last
  float m_fBaseScale = 1;     // of its model
  float superAttackBuff = 0;  // percent that the player's attacks gain against it

  // A part has its parent's HP.
  virtual EnemyActBase* GetParent() const { return nullptr; }
  EnemyActBase& GetBody() { return GetParent() ? *GetParent() : *this; }
  const EnemyActBase& GetBody() const { return const_cast<EnemyActBase*>(this)->GetBody(); }
  bool IsParts() const { return isPart_; }
  struct HitPoints {
    int64_t Current = 0, Max = 0;
    int64_t RaidBegin = 0;            // when this battle against a raid boss began
    int64_t SlipDamageValue = 0;      // what ailments take their share of
    bool EnableDamageRecord = false;  // damage is only counted
    int64_t DamageRecord = 0;
    int64_t WeakenedBegin = 0;  // before chips weakened it
    int64_t Border = 0;         // no damage takes it lower
  };
  HitPoints& HP() { return GetBody().hp_; }
  const HitPoints& HP() const { return GetBody().hp_; }
  float GetHPRate() const;
  bool IsDeadHP() const { return HP().Current < 1; }
  void InitHP(int64_t max, int64_t now);

  // A hit of the player's side. The attacker's values change on the way. Without a limit it is 0.
  BattleUtility::DamageResult Damage(BattleUtility::AttackerParam&, const BattleUtility::Directivity&,
                                     Definition::AttackType, float knockBack, int64_t limit = 0,
                                     bool isFriendAssist = false, bool isGhostAssist = false);
  void Damage_Fixed(int64_t);
  void Kill() { Damage_Fixed(HP().Current); }
  void Dead();    // out of the list of the living
  void Revive();  // back among the living
  void SetAbnormalStatus(int id, float percentage);
  void ExceptionalHoldRelease();
  void DamageThrough(uint32_t atkID);  // that attack does not hit it any more
  bool HasTaken(uint32_t atkID) const;
  uint32_t GetAtkID() const { return atkID_; }
  uint32_t SetAtkID() { return atkID_ = BattleUtility::IncrementAtkID(atkID_); }  // of its next attack

  void SetStealth(bool);  // nobody can aim at it
  bool IsStealth() const { return isStealthed_; }

  // Its body, measured from the ground. A part without a collider of its own has a radius.
  Vec3 GetCollisionCenter() const;
  float GetDamageRadius() const { return collider.IsExist() ? collider.GetRadius() : radius_; }
  float GetCollisionHeight() const { return collider.IsExist() ? collider.GetHeight() : radius_; }
  float GetDamageHeight() const;
  SceneObject* GetTargetCursorTransform() const { return marker_ ? marker_.Get() : object; }
  void ChangeMarker(std::string_view node);
  SceneObject* GetMeshRoot() const;  // what the model shows stands below it
  SceneObject* GetNode(std::string_view name) const;
  // Between its body and the player's; below 0 when they overlap.
  float GetPlayerDistance(float playerRadius) const;

  virtual uint32_t GetEnemyNumber() const { return 0; }
  virtual const EnemyData::ResistParameter* GetResistParameter() const { return nullptr; }
  virtual float GetVolumeRadius() const { return 0; }
  virtual SceneObject* GetHoldTransform() const { return nullptr; }  // of the hand that carries the player
  virtual void SetStop(bool) {}                                      // its time stands still
  virtual void SetActive(bool isActive) { object->SetActive(isActive); }
  virtual void ProcessTimeUp() {}
  virtual void EndFight() { m_bDisableDamage = true; }  // nothing hurts it any more

  // The barrier of its chips.
  virtual bool IsBarrierActive() const { return false; }
  virtual bool IsBarrierProtected() const { return false; }
  virtual void ChangeBarrierHP(float) {}
  virtual bool IsEnableInvincible() const { return false; }
  virtual void PlayEffect_Guard(Vec3) {}

 protected:
  // Steps of Damage.
  virtual void SetHoldResult(BattleUtility::DamageResult& result) { result.m_bHold = true; }
  virtual int64_t SpecificChangeDamage(BattleUtility::DamageResult&, const BattleUtility::AttackerParam&,
                                       const BattleUtility::Directivity&, int64_t damage) {
    return damage;
  }
  virtual void CheckHitAction() {}
  virtual void OnDamaged(const BattleUtility::DamageResult&, const BattleUtility::AttackerParam&, float /*knockBack*/) {
  }
  virtual void ProcStatus(int /*id*/, float /*percentage*/) {}
  virtual void SetHoldCancel() { m_bHold = false; }
  virtual void SetGuardEffect();
  virtual void OnRevive() {}
  virtual void OnInit() {}

  static EntityPlayer* Player();  // whom the enemies fight; none outside a battle

  bool isPart_ = false;
  float radius_ = 0;
  Handle<SceneObject> marker_;

 private:
  struct Strike;  // a hit on its way through
  int64_t Take(Strike&);
  void ShareWithFamily(uint32_t atkID);
  template <class Visit>
  void EachPart(Visit visit);
  Vec3 GetHitmarkPos() const;
  void SoundHit(const BattleUtility::AttackerParam&) const;

  HitPoints hp_;
  bool isStealthed_ = false;
  uint32_t atkID_ = 0;
  std::array<uint32_t, 32> takenAttacks_;
  int nextTaken_ = 0;
};
