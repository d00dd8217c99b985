#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "battle/actor/action_parameter.hpp"
#include "battle/actor/actor_config.hpp"
#include "battle/actor/actor_state.hpp"
#include "battle/actor/battle_parameter.hpp"
#include "battle/actor/entity_adapter.hpp"
#include "battle/actor/selector.hpp"
#include "battle/actor/trigger_id.hpp"
#include "battle/directivity.hpp"
#include "battle/ssp_collector.hpp"
#include "battle/techniques/attack_slots.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "definitions/battle.hpp"
#include "definitions/chip_ability.hpp"
#include "status/data_measurement.hpp"

class BattleManager;
class EnemyActBase;
class EntityPlayer;
namespace ActorAI {
struct Situation;
}

// A character in a battle: the player's, the friend's or the ghost. Weapons, techniques and flying objects work on its
// parts.
class PlayerActBattle {
 public:
  using ActID = ActorPartial::ActID;
  using ChipSlot = Definition::Item::ChipSlot;

  enum class State { Normally, FieldMain, BattleMain };

  static void Provide_DataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&,
                                      const Ref<DataMeasurement::BuffDataMeasurement>&) UNBUILT

  ActorPartial::Config config;
  ActorPartial::Selector selector;
  ActorPartial::EntityAdapter entityAdapter;
  ActorPartial::ActionParameter actionParameter;
  ActorPartial::BattleParameter battleParameter;
  AttackSlots attacks;
  ActorState::Notifier stateNotifier;
  Battle::Survival::SSPCollector* SSPCollector = nullptr;
  bool IsActiveAutoAttack = false;      // normal attacks run to their target
  std::function<bool()> isNotPlayable;  // the battle does not let it act

  // Chips
  ChipSlot m_ChipSlot = ChipSlot::None;            // asked for
  ChipSlot m_ActiveSpAttackSlot = ChipSlot::None;  // of the photon art, technique or special action that runs
  uint32_t m_AvoidID = 0;
  bool m_bDamage = false, m_bDamageShieldInvalid = false;  // of the hit that chips look at
  bool m_bFirstHitNormalAttack = false;

  // Life
  void Initialize(EntityPlayer&) UNBUILT
  void InitActor(Actor::ID) UNBUILT
  void ChangeState(State) UNBUILT
  void PrepareSequence() UNBUILT
  void ReInitBattle() UNBUILT
  void ExitBattle() UNBUILT
  void Enable(bool) UNBUILT
  void Update() UNBUILT
  void LateUpdate() UNBUILT
  void Revive(bool /*isOwnItem*/) UNBUILT
  void ResetPlayerState() UNBUILT

  // Requests. The input class checks them first.
  void RequestTrg() UNBUILT
  void RequestTap() UNBUILT
  void RequestHold(float /*distance*/) UNBUILT
  void RequestDelayTrg() UNBUILT
  void RequestRelease() UNBUILT
  void RequestTwoTouch() UNBUILT
  void RequestFlick(UIFlick::FlickDirectID, bool /*isPlayer*/) UNBUILT
  void RequestTapChipIcon(ChipSlot) UNBUILT
  void RequestTapTgtChangeIcon(UIFlick::FlickDirectID) UNBUILT
  bool RequestTapFriendIcon() UNBUILT_RETURN(false);

  // Actions
  ActID GetActID() const { return actionParameter.actionStatus.CurrentActID; }
  void SetNextAction(ActID) UNBUILT
  void SetNextAction(ActID, const Definition::AttackInfo&, bool /*isJustAttack*/) UNBUILT
  bool IsEnableCancelToAvoid() const UNBUILT_RETURN(true);
  void TriggerJustAttack(float /*frames*/) UNBUILT  // the right moment begins in that many frames
  bool IsJustAttackTiming() const UNBUILT_RETURN(false);
  void ClearTargetHold() UNBUILT
  void PushTrigger(TriggerEffectID) UNBUILT  // done late in the frame
  void PushTrigger(TriggerSEID) UNBUILT
  bool IsPreparedForResult() const UNBUILT_RETURN(true);
  bool IsDeadMotion() const UNBUILT_RETURN(false);

  // The target
  EnemyActBase* GetSelfTargetEnemy() const UNBUILT_RETURN(nullptr);
  void SearchEnemy(bool /*isBattleStart*/ = false) UNBUILT
  float GetTargetEnemyDistance() const UNBUILT_RETURN(0);
  bool IsInAttackStartRange() const UNBUILT_RETURN(true);
  // Range 0: the weapon's.
  bool IsInAttackRange(const EnemyActBase*, float /*range*/ = 0) const UNBUILT_RETURN(false);
  bool AttackDetection(const EnemyActBase*, float /*range*/ = 0, float /*radian*/ = 1.5707964f) const
      UNBUILT_RETURN(false);
  Quat GetFlyingObjectStartRotation(Vec3 /*start*/) const UNBUILT_RETURN({});

  // Its attacks. First the values of the attack, then each enemy that it hits.
  struct Hit {
    BattleUtility::Directivity directivity{};
    Definition::AttackInfo attackInfo{};
    bool bJustAttack = false;
    bool* firstHit = nullptr;  // set by the first enemy
    float knockBack = 1;
    int64_t limit = INT64_MAX;
  };
  void SetupBeforeDamage(const ActorPartial::BeforeDamageParameter&, const Definition::AttackInfo&, ChipSlot,
                         bool /*isCharged*/ = false) UNBUILT
  void SetupBeforeDamageFlyingObject(const ActorPartial::BeforeDamageParameter_FlyingObject&, EnemyActBase&,
                                     BattleUtility::AttackerParam&, const Definition::AttackInfo&, ChipSlot) UNBUILT
  BattleUtility::DamageResult AttackCalc(BattleUtility::AttackerParam&, EnemyActBase&, const Hit&) UNBUILT_RETURN({});
  // Chips that attack.
  void onDamageBomToEnemy(EnemyActBase*, BattleUtility::eAttackType, Definition::MagicAttribute, Definition::TergetID,
                          float /*element*/, int64_t /*limit*/, bool /*isPseudo*/) UNBUILT
  void onCounterToBarrier(ChipSlot) UNBUILT
  void onConstantTimeDamageToEnemy(BattleUtility::eAttackType, float /*magnification*/, int64_t /*limit*/,
                                   BattleUtility::eHitmarkType, Definition::FunctionID, ChipSlot,
                                   bool /*toAll*/) UNBUILT
  void onShieldAttackToEnemy(BattleUtility::eAttackType, float /*magnification*/, int64_t /*limit*/,
                             BattleUtility::eHitmarkType, Definition::FunctionID, ChipSlot) UNBUILT

  // Attacks against it
  BattleUtility::DamageResult Damage(BattleUtility::AttackerParam&, const BattleUtility::AtkEnemyInfo&,
                                     int /*enemyIndex*/) UNBUILT_RETURN({});
  void HPConstantDamage(int) UNBUILT
  void HPRatioDamage(float) UNBUILT
  void AbnormalDamage(float /*ratio*/) UNBUILT
  int AddHPLimit(int, bool /*countsAsDamage*/, bool /*penetratesShield*/) UNBUILT_RETURN(0);
  void PlayerDie() UNBUILT
  bool IsInvincible() const UNBUILT_RETURN(false);
  bool IsEnableHyperArmor() const UNBUILT_RETURN(false);
  bool IsAlive() const UNBUILT_RETURN(true);
  void OnBeginQTE() UNBUILT
  void OnEndQTE(bool /*success*/) UNBUILT
  void OnSetQTEFailureDamage() UNBUILT
  void BeginHoldActor(int /*enemyIndex*/) UNBUILT
  void EndHoldActor() UNBUILT

  // Recovery
  void ConsumeCP(bool /*isPhotonArtOrTechnique*/) UNBUILT
  void ActivateRecoverHP(float /*ratio*/, float /*waitSecond*/ = 0) UNBUILT
  void ActivateRecoverHP(int, float /*waitSecond*/ = 0) UNBUILT
  void ActivateRecoverCP(int, float /*waitSecond*/ = 0) UNBUILT
  void ActivateDownCP(int) UNBUILT
  void ActivateRecoverAbnormal() UNBUILT
  void ActivateAbsorption(int /*hp*/) UNBUILT

  // Chips that can be started
  float GetConsumeSpAtkCP(ChipSlot) const UNBUILT_RETURN(0);
  bool IsBootChipAbility(ChipSlot) const UNBUILT_RETURN(false);
  ActID GetBootChipActID(ChipSlot) const UNBUILT_RETURN(ActID::Invalid);
  void StartCausingDamageBom(Definition::SpAttackID) UNBUILT

  // For the auto battle
  void Observe(ActorAI::Situation&) const UNBUILT
};
