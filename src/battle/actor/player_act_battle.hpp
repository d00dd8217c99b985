#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "base/object.hpp"
#include "battle/actor/action_parameter.hpp"
#include "battle/actor/actor_config.hpp"
#include "battle/actor/actor_state.hpp"
#include "battle/actor/battle_parameter.hpp"
#include "battle/actor/entity_adapter.hpp"
#include "battle/actor/fade.hpp"
#include "battle/actor/selector.hpp"
#include "battle/actor/status_ailment.hpp"
#include "battle/directivity.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/hud/battle_damage.hpp"
#include "battle/ssp_collector.hpp"
#include "battle/techniques/attack_slots.hpp"
#include "battle/weapons/sequence.hpp"
#include "engine/clip_player.hpp"
#include "status/data_measurement.hpp"
#include "status/ghost_settings.hpp"
#include "ui/ui_flick.hpp"

class EnemyActBase;
class EntityPlayer;
class IWeaponSequence;
class PhotonArt;
struct Box;
struct Falloff;
struct Fan;

// A hit of a character: what it is, and how it strikes.
struct PlayerHit {
  Definition::AttackInfo info;
  BattleUtility::HitForce force;
  Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  bool* hasHit = nullptr;         // set by the first enemy
  bool startsWithTarget = false;  // before all others, in their order
  int64_t limit = 0;              // of the damage; 0: none
  const Falloff* falloff = nullptr;
  bool judgesEach = false;  // weak point and distance are those of whom it strikes, not the target's
  bool isPlain = false;     // chips do not strengthen it
  std::optional<Definition::MagicAttribute> element{};  // its own; otherwise a technique's, or the best one
  BattleUtility::Directivity from{};  // none: the character; an explosion drives everybody away from its point

  // Of an attack that goes on by itself.
  uint32_t number = 0;  // 0: the character strikes with its weapon
  Definition::PlayerAttackSpecificID strength = Definition::PlayerAttackSpecificID::eInvalid;  // none: as the hit's own
  float magnification = 0;  // of chips, in place of the strength
  Vec3 place;
  bool isJustAttack = false;
};

// A chip strikes by itself: the target, or everybody.
struct ChipStrike {
  Definition::PlayerAttackSpecificID id = Definition::PlayerAttackSpecificID::Chip_Judgement;
  BattleUtility::eAttackType kind = BattleUtility::eStrike;
  float strength = 1;
  int64_t limit = 0;
  BattleUtility::eHitmarkType mark = BattleUtility::eHitmarkType::eSlash;
  float markSize = -1;  // below 0: the mark's own
  Definition::FunctionID function{};
  Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  bool isOnAll = false;

  // Of bombs
  float power = 0;      // besides the player's own
  bool isPure = false;  // its power is all that counts
  Definition::MagicAttribute element = Definition::MagicAttribute::None;
  float elementValue = 0;
  int ailment = BattleUtility::AttackerParam::AbnormalStatusIdInvalid;
  EnemyActBase* target = nullptr;  // none: the player's
};

// A character in a battle: the player's, the friend's or the ghost. Weapons, techniques and flying objects work on its
// parts. What it does is its action: each begins (player_act_actions.cpp), runs in every frame and decides what
// follows.
class PlayerActBattle {
 public:
  using ActID = ActorPartial::ActID;
  using ChipSlot = Definition::Item::ChipSlot;

  static void Provide_DataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&,
                                      const Ref<DataMeasurement::BuffDataMeasurement>&);

  ActorPartial::Config config;
  ActorPartial::Selector selector;
  ActorPartial::EntityAdapter entityAdapter;
  ActorPartial::ActionParameter actionParameter;
  ActorPartial::BattleParameter battleParameter;
  ActorPartial::StatusAilment statusAilment;
  AttackSlots attacks;
  ActorState::Notifier stateNotifier;
  Battle::Survival::SSPCollector* SSPCollector = nullptr;
  // Normal attacks run to their target: in an automatic fight, and when the player wants it.
  bool IsActiveAutoAttack = false, IsEnableNormalAttackMoveAssist = true;
  std::function<bool()> isNotPlayable;  // the battle does not let it act

  // Chips
  ChipSlot m_ChipSlot = ChipSlot::None;            // asked for
  ChipSlot m_ActiveSpAttackSlot = ChipSlot::None;  // of the photon art, technique or special action that runs
  uint32_t m_AvoidID = 0;
  bool m_bDamage = false, m_bDamageShieldInvalid = false;  // of the hit that chips look at
  bool m_bFirstHitNormalAttack = false;

  // Its sounds and those of its weapon: until nobody holds them any more, or to their end.
  Running Play(std::string_view sound) const;
  void PlayOnce(std::string_view sound) const;

  // Life
  PlayerActBattle();
  ~PlayerActBattle();
  void Initialize(EntityPlayer& owner) { entityAdapter.Initialize(owner); }
  void InitActor(Actor::ID id);
  void ReInitBattle();
  void BeginAnew();  // with a figure that comes when the battle has begun
  void ExitBattle();
  void Enable(bool isOn);
  void Update();
  void LateUpdate();
  void Revive(bool isBoosted = true);
  void ResetPlayerState();
  void OnClipEvent(const ClipEvent& event, const ClipState& state);

  // Requests of a frame: the first one counts, the others are refused. The input class checks them first.
  void RequestTrg();
  void RequestTap();
  void RequestHold(float distance);
  void RequestDelayTrg() { actionParameter.bow.IsChargeComplete = true; }
  void RequestRelease();
  void RequestTwoTouch();
  void RequestFlick(UIFlick::FlickDirectID direction, bool isPlayer);
  void RequestTapChipIcon(ChipSlot slot);
  void RequestTapTgtChangeIcon(UIFlick::FlickDirectID direction);  // Left, Right, Back
  bool RequestTapFriendIcon();

  // Actions
  ActID GetActID() const { return actionParameter.CurrentActID; }
  void SetNextAction(ActID action, bool isJustAttack = false);
  ActID AskedAvoid() const { return latch_.avoid; }  // in this frame; Invalid: none
  void CountAvoid();                                 // chips react to it
  bool IsEnableCancelToAvoid() const;
  bool IsJustAttackTiming() const { return config.AlwaysJustAttack || (isJustAttack_ && justAttackIn_ <= 0); }
  void TriggerJustAttack();  // its mark shows that the moment comes
  void ClearTargetHold();
  void LoseTarget();  // the fight is over
  bool IsPreparedForResult() const;
  bool IsDeadMotion() const;

  float MotionSpeed() const;  // of its clips, which chips quicken

  // The target
  EnemyActBase* GetSelfTargetEnemy() const;
  void SearchEnemy(bool isBattleStart = false);
  float GetTargetEnemyDistance() const;  // between the bodies; 0 when they touch, or without a target
  bool IsInAttackStartRange() const;

  // Its attacks. One hit may reach many.
  bool Aim(Attack& attack) const;  // places it; false without the target that it needs
  void Launch(const Ref<Attack>& attack, Vec3 place, std::optional<Quat> turn = {});  // toward the target, or so
  using Hit = PlayerHit;
  bool Strike(const Hit& hit, const Fan& fan);  // whether anybody has taken damage
  void Strike(const Hit& hit, const Box& box);
  void Strike(const Hit& hit, Vec3 place, float radius);                    // around a place
  void Shoot(const Hit& hit);                                               // at the target alone
  BattleUtility::DamageResult Strike(const Hit& hit, EnemyActBase& enemy);  // this one
  void StrikeByChip(const ChipStrike& strike);
  bool ThrowBomb(ChipSlot slot);  // false: the chip has none

  // Attacks against it
  BattleUtility::DamageResult Damage(BattleUtility::AttackerParam& attacker, const BattleUtility::AtkEnemyInfo& enemy,
                                     int enemyIndex);
  void HPConstantDamage(int damage);                 // of a shock wave
  void DirectAbnormalDamage(int damage, int times);  // of things that stick to it, all at once
  void HPRatioDamage(float ratio);                   // of what is left; neither this nor the next ones kill
  void AbnormalDamage(float ratio);                  // of all HP
  void LoseHP(float hp, bool isPastShields = false, float waitSecond = 0);  // until the number shows
  int TakeHP(float hp, bool isPastShields = false);  // shows no number; never takes the last point
  void PlayerDie();
  bool IsInvincible() const;
  bool IsEnableHyperArmor() const;
  bool IsAlive() const;
  void OnBeginQTE();
  void OnEndQTE(bool isWon);
  void BeginHoldActor(int enemyIndex) { actionParameter.HoldEnemyIndex = enemyIndex; }
  void EndHoldActor() { actionParameter.HoldEnemyIndex = -1; }

  // Recovery
  void ActivateRecoverHP(float ratio, float waitSecond = 0);
  void ActivateRecoverHP(int hp, float waitSecond = 0);
  void ActivateRecoverCP(int cp, float waitSecond = 0);
  void ActivateAbsorption(int hp);  // from what it has hit
  void ActivateRecoverAbnormal();

  // The friend is called, strikes three times, uses the chip and is done. The ghost uses the child of a chip.
  void CallFriend();  // of the player's character: the gauge is empty again
  void StartAssist(int enemyIndex);
  bool IsAssisting() const { return isAssisting_; }
  bool HasAssisted() const { return isAssisting_ && assist_.IsDone(); }
  void StopAssist();
  void StartGhostAttack(ChipSlot slot);
  void Appear(ParticleEffectManager::Category category, std::string_view effect, Quat turn) const;
  void Wear(ParticleEffectManager::Category category, std::string_view effect, Vec3 offset = {}) const;  // goes with it
  bool IsThrownDown() const;  // by a blow, and not getting up yet
  void GetUp();               // at once, if it is thrown down

  // Chips that can be started
  float GetConsumeSpAtkCP(ChipSlot slot) const;
  void SpendCP(int cp) const;  // of the player's
  bool IsBootChipAbility(ChipSlot slot) const;
  bool IsEnablePossibleEffect(ChipSlot slot) const;  // whether a tap could start it now, or after an avoid
  int SettingOf(ChipSlot slot) const;                // the row that tunes its photon art or technique
  ActID GetBootChipActID(ChipSlot slot) const;       // Invalid when it cannot be started

 private:
  using Node = ActorPartial::SkeletonNode;

  void TakeWeapon();
  PlayerAnim& Anime() const { return entityAdapter.Anime(); }
  DataMeasurement::ActorAction* Counts() const { return Counts(selector.actorID); }  // none outside a quest
  static DataMeasurement::ActorAction* Counts(Actor::ID id);
  bool IsPanicking() const;
  bool IsStoreSkillInvincible() const { return battleParameter.buffs.storeSkillInvincible.IsActive(); }

  // Input
  struct Latch {
    bool isTaken = false, isAttack = false, isChip = false, isTwoTouch = false, isFriend = false, isFlick = false;
    ActID avoid = ActID::Invalid;
    UIFlick::FlickDirectID target = UIFlick::FlickDirectID::Max;
  };
  bool IsDisabled() const;
  bool Takes() const { return !latch_.isTaken && !IsDisabled(); }
  bool IsPermissionAttackState() const;
  void JudgeInputTouch();
  void ClearTap();

  // Frame
  void UpdateStatus();
  void UpdateSupport();
  void Act();
  void Place();
  void FollowHolder();
  void UpdateJustAttack();
  void UpdateFriendGauge() const;
  void UpdateCP();

  // Actions
  void Leave(ActID action, bool isJustAttack);
  void Begin(ActID action, ActID previous);
  void BeginPhotonArt();
  void BeginChip();
  void BeginTechnique();
  Sequence Cast(Ref<Attack> technique);
  // What a chip makes the character do. The ghost uses the chip's child.
  Definition::SpAttackID SpAttackOf(ChipSlot slot) const;
  ActID ActionOf(ChipSlot slot) const;
  void CallGhost(Contents::Ghost::GhostMaterializeTriggerID moment) const;
  Sequence Assist();
  void UseClassSkill() const;
  void BeginSpecialAction();
  bool Avoids();          // by a flick, at any time
  bool CancelsToAvoid();  // when the clip allows it
  bool StartsAttack();
  void CountTap() const;
  bool MayRun() const;
  std::optional<ActID> FindCombo();
  void GoOn();  // with what follows the action
  void MoveMain();
  void AvoidMain();
  void BlowBackMain();
  void DownMain();
  void PhotonArtsMain();
  void TechniqueMain();
  void EndSpAttack();
  void ShowJustAttack();
  void ConsumeCP(bool isPhotonArtOrTechnique);
  void ResetArmor();

  // Hits
  struct Defence {
    bool isArmored, holds, isDownInvalid, isFailure;
  };
  void React(BattleUtility::DamageResult& result, const BattleUtility::AttackerParam& attacker, Defence defence);
  void TakeAilments(BattleUtility::DamageResult& result, const BattleUtility::AttackerParam& attacker, int enemyIndex);
  void SetupBeforeDamage(const Hit& hit, const EnemyActBase& enemy);  // anew for each enemy: chips change it
  BattleUtility::DamageResult AttackCalc(EnemyActBase& enemy, const Hit& hit);
  template <class Reaches>
  bool StrikeAll(const Hit& hit, Reaches reaches);
  int AddHPLimit(int64_t hp, bool isPastShields = false);
  void ShowDamage(int64_t damage, BattleDamage::DamageType type = BattleDamage::DamageType::PlayerDamage,
                  float waitSecond = 0) const;
  void RecoverCPAtHit(const Hit& hit);
  void ShowGuard();

  Latch latch_;
  int panicTurn_ = 0;  // how far the ways to avoid are mixed up; 0: not at all
  std::unique_ptr<IWeaponSequence> weapon_;
  std::unique_ptr<PhotonArt> art_, escape_;  // what runs, and what an avoid has turned it into
  Sequence cast_, assist_;
  bool isAssisting_ = false;
  Running shiftaRing_;  // at the feet, as long as boots have made the character stronger
  ActorPartial::Fade fade_;
  Handle<EntityEffect> guard_;
  bool isJustAttack_ = false, isJustAttackWanted_ = false;
  Running justAttackMark_, guardMark_;
  float justAttackIn_ = 0;  // frames; it stays
};
