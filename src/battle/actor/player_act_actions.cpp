// What a character does: how each action begins, what it does in every frame, and what follows it.
#include "base/change.hpp"
#include "battle/actor/animation_clips.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/special_ailment.hpp"
#include "battle/techniques/technique_table.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/photon_art_table.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

using namespace ActorPartial;
using namespace BattleUtility;
using A = ActorAnimation::AnimationID;

namespace {
// Asked for once more, these just go on.
bool GoesOn(ActID action) {
  switch (action) {
    case ActID::Idle:
    case ActID::Move:
    case ActID::BlowBack:
    case ActID::TwoTouchAction:
    case ActID::QTEEscape:
    case ActID::Reversal: return true;
    default: return false;
  }
}

// The others follow from their clips or their weapons.
A AnimationOf(ActID action) {
  // Begin requests nothing for Invalid. Photon arts and chips choose their clip in BeginPhotonArt
  // and BeginChip instead.
  switch (action) {
    case ActID::Idle: return A::Idle;
    case ActID::Move: return A::Move;
    case ActID::AvoidL: return A::Avoid_L;
    case ActID::AvoidR: return A::Avoid_R;
    case ActID::AvoidB: return A::Avoid_B;
    case ActID::AvoidF: return A::Avoid_F;
    case ActID::Damage: return A::Damage_Front;
    case ActID::BlowBack: return A::Blow_Lp;
    case ActID::Down: return A::Down_St;
    case ActID::Attack1: return A::Attack_1;
    case ActID::Attack2: return A::Attack_2;
    case ActID::Attack3: return A::Attack_3;
    case ActID::ClassSkill: return A::ClassSkill;
    case ActID::Shock: return A::Shock;
    case ActID::Hold: return A::Hold;
    case ActID::QTEEscape: return A::QTEEscape;
    case ActID::Reversal: return A::Reversal;
    default: return A::Invalid;
  }
}
}  // namespace

// Leave tidies up under the old action, then CurrentActID changes, then Begin sets up the new one.
// Begin can call this method again, for instance to fall back to Idle, so the code after it reads
// GetActID() afresh instead of trusting the argument.
void PlayerActBattle::SetNextAction(ActID action, bool isJustAttack) {
  const ActID previous = GetActID();
  // This has to come before CurrentActID changes, because Leave asks GetActID() for the action
  // that ends. It also runs when the same action is asked for again.
  Leave(action, isJustAttack);
  if (config.AvailableLinkSkill) {
    const bool isStrike = IsCombo(action) && action != ActID::MotionKeepTechnic;
    // Leave has just written m_bJustAttack, so it speaks of the strike that begins now, not of the
    // special attack before it.
    if (IsSpAttack(previous) && isStrike && battleParameter.attackParameter.m_bJustAttack)
      CallGhost(Contents::Ghost::GhostMaterializeTriggerID::AfterJustAttack);
    // m_ActiveSpAttackSlot still names the slot of the attack that ends. Begin may overwrite it,
    // so the end has to be told here.
    if (IsSpAttack(previous)) ChipFunction::EndPATELinkSkills(m_ActiveSpAttackSlot);
    if (IsAvoid(previous)) ChipFunction::LinkSkillRecover_Avoid();
    // Attack1, Attack2 and Attack3 in a row count 1, 2, 3 when the count starts at 0. An action
    // that IsCombo refuses sets it back to 0, also one that is merely asked for again, since the
    // return comes later.
    actionParameter.ComboCount = IsCombo(action) ? actionParameter.ComboCount + 1 : 0;
  }
  // The clip under way is not requested anew and a running art is not ended, because both happen
  // in Begin. What Leave has reset stays reset.
  if (action == previous && GoesOn(action)) return;
  // Set before Begin, since BeginSpecialAction asks GetActID() what it is to make.
  actionParameter.CurrentActID = action;
  Begin(action, previous);
  // An art that could not start has already turned the action into Idle, and then no link skills
  // may begin. The slot is the one Begin has just stored.
  if (config.AvailableLinkSkill && IsSpAttack(GetActID())) ChipFunction::StartPATELinkSkills(m_ActiveSpAttackSlot);
  // The window for a just attack belongs to the action that opened it. GoOn reads it before
  // calling SetNextAction, so clearing it here loses nothing.
  if (GetActID() != previous) {
    isJustAttack_ = false;
    justAttackMark_ = nullptr;
  }
}

// What belonged to the action before ends with it.
void PlayerActBattle::Leave(ActID action, bool isJustAttack) {
  // Also told between two strikes of one combo, because Leave runs on each change from Attack1 to
  // Attack2 and so on.
  if (weapon_ && IsNormalAttack(GetActID())) weapon_->OnAttackEnd();
  ClearTargetHold();
  // A clip that is cut short may not reach its Eff_Guard_End, so the mark must not depend on that
  // event.
  guardMark_ = nullptr;
  statusAilment.m_AttributeStatus.SetPause(false);
  actionParameter.cancel = {};
  // Clip events raise these flags. One left over from a clip that was cut short would open an
  // attack window or throw a bomb in the next action.
  actionParameter.m_bInAttackFrame = actionParameter.IsBootTriggerEvent = false;
  actionParameter.HasSwung = actionParameter.HasRaisedHands = false;
  actionParameter.CancelActionOnTheGround = false;
  ResetArmor();
  // Launch and SetupBeforeDamage read this flag later, so it holds for whatever the new action
  // strikes with.
  battleParameter.attackParameter.m_bJustAttack = isJustAttack || ChipFunction::IsAlwaysJA();
  if (ChipFunction::IsAlwaysJA()) ShowJustAttack();
  fade_.Reset();
  battleParameter.m_AtkParam.m_IsDisableActivateRecoverCP = false;
  // Undoes a DisableGravity event whose EnableGravity never came. Without it the character could
  // hang in the air after a cancelled clip.
  entityAdapter.IsEnableGravity = true;
  if (WeaponInfo* weapon = entityAdapter.weapon) {
    weapon->held.reset();
    // A new action starts with the weapon sheathed, until a KatanaBattou event of its clip draws
    // it. Repeating the same action leaves it as it is.
    if (action != GetActID()) weapon->isSheathed = true;
  }
}

void PlayerActBattle::ResetArmor() {
  battleParameter.invincible.IsInvincibleState = false;
  battleParameter.m_IsEnableExtraSuperArmor = battleParameter.m_IsEnableHyperArmor = false;
  battleParameter.buffs.linkSkillInvincible = battleParameter.buffs.linkSkillHyperArmor = {};
}

void PlayerActBattle::ClearTargetHold() {
  // The flag is lowered before the enemy is told, so one hold is released once, even if the
  // release leads back here.
  if (!std::exchange(actionParameter.IsTargetEnemyHoldingNow, false)) return;
  if (EnemyActBase* target = GetSelfTargetEnemy()) target->ExceptionalHoldRelease();
}

void PlayerActBattle::Begin(ActID action, ActID previous) {
  // The former art ends before the new one is made. The Begin methods below fill art_ again, so
  // ending it after them would kill the new art.
  EndSpAttack();
  if (const A animation = AnimationOf(action); animation != A::Invalid) Anime().RequestAnimation(animation);
  const bool isBoosted = SSPCollector && ChipFunction::IsStoreSkillScoreBoost();
  // These start from the ground. BlowBack, QTEEscape and Reversal do the opposite below and mark
  // the character as airborne.
  if (action == ActID::Move || IsAvoid(action) || IsCombo(action) || action == ActID::Chip) entityAdapter.Land();

  switch (action) {
    case ActID::AvoidL:
    case ActID::AvoidR:
    case ActID::AvoidB:
    case ActID::AvoidF:
      // AvoidMain uses up both marks in its first frame. An avoid straight out of another one does
      // not shake an ailment by its start alone.
      actionParameter.avoid = {.IsFirstFrame = true, .IsAvoidToAvoid = IsAvoid(previous)};
      if (SSPCollector) SSPCollector->Notify_Avoid(isBoosted);
      break;
    case ActID::Attack1:
    case ActID::Attack2:
    case ActID::Attack3:
      // Gives 0, 1 or 2 for the three strikes, which relies on them standing side by side in
      // ActID. FindCombo counts on from this number, and the swing sounds use it as an index.
      actionParameter.CurrentProcess = static_cast<int>(action) - static_cast<int>(ActID::Attack1);
      if (SSPCollector) SSPCollector->Notify_NormalAttack(isBoosted);
      break;
    case ActID::BlowBack:
      ChipFunction::SearchAbilityFunctionDown();
      statusAilment.m_AttributeStatus.BlowBackResetState();
      battleParameter.invincible.IsInvincibleState = true;
      // BlowBackMain does nothing until the character is grounded again, so this makes it wait for
      // the fall to end.
      entityAdapter.IsGrounded = false;
      actionParameter.lying = 0;
      break;
    case ActID::Down:
      ChipFunction::SearchAbilityFunctionDie();
      battleParameter.invincible.IsInvincibleState = true;
      actionParameter.lying = 0;
      attacks.Interrupt();
      break;
    case ActID::Shock:
      // Shock asked for again restarts its clip, since GoesOn does not name it, but the sound is
      // not repeated.
      if (previous != ActID::Shock) PlayOnce("Piyori");
      break;
    case ActID::Hold:
      // Act takes eImpaledPrey as a sign that the hold still lasts. Resetting it here would end
      // such a hold in the next frame when no enemy index is set.
      if (!statusAilment.Is(eSpecialState::eImpaledPrey)) statusAilment.ResetAbnormalStatus();
      attacks.Interrupt();
      // The ailments stand still during the hold. Leave lets them run again, whichever action
      // follows.
      statusAilment.m_AttributeStatus.SetPause(true);
      break;
    // Reversal shares the take-off with QTEEscape and is invincible besides. Leave takes the
    // invincibility away.
    case ActID::Reversal: battleParameter.invincible.IsInvincibleState = true; [[fallthrough]];
    case ActID::QTEEscape: entityAdapter.IsGrounded = false; break;
    case ActID::ChipPhotonArts: BeginPhotonArt(); break;
    case ActID::Chip: BeginChip(); break;
    case ActID::ChipTechnique:
    case ActID::MotionKeepTechnic: BeginTechnique(); break;
    case ActID::ChipSpecialAction:
    case ActID::SpecialAction:
    case ActID::TwoTouchAction: BeginSpecialAction(); break;
    default: break;
  }
}

// An art that cannot start leaves the character standing.
void PlayerActBattle::BeginPhotonArt() {
  const ChipSlot slot = config.FixedFriendSlot ? ChipSlot::SlotFriend : m_ChipSlot;
  const auto id = SpAttackOf(slot);
  const A animation = ActorAnimation::GetPhotonArtsAnimation(id);
  auto art = MakePhotonArt(id);
  // All three checks stand before the slot, the CP and the ghost are touched, so an art that fails
  // costs nothing. The nested SetNextAction makes the action Idle before Begin returns.
  if (!art || animation == A::Invalid || !Anime().PlayForceAnimation(animation)) return SetNextAction(ActID::Idle);
  m_ActiveSpAttackSlot = slot;
  // Makes a normal attack that follows the first of the combo: FindCombo reckons (2 + 1) % 3 = 0,
  // which is Attack1.
  actionParameter.CurrentProcess = 2;
  actionParameter.m_LastAttackInfo.SetPhotonArtsID(id);
  ConsumeCP(true);
  CallGhost(Contents::Ghost::GhostMaterializeTriggerID::ActivateSpAttackChip);
  // The art is in its place before Start runs, so whatever Start calls on the character already
  // finds it in art_.
  art_ = std::move(art);
  Definition::AttackInfo info;
  info.SetPhotonArtsID(id);
  art_->Start(*this, info, slot);
}

// An art that an avoid has changed, or what the weapon does besides. Most weapons do nothing: the character stands.
void PlayerActBattle::BeginSpecialAction() {
  const bool isOfChip = GetActID() == ActID::ChipSpecialAction;
  // CancelsToAvoid leaves an escape_ just before it asks for SpecialAction, and it is taken over
  // here so that it serves once. Without one, weapon_ has to be set.
  auto action = escape_ ? std::move(escape_) : weapon_->MakeSpecialAction(GetActID());
  if (!action) return SetNextAction(ActID::Idle);
  // A SpecialAction keeps its place in the combo: after Attack1 the number is still 0, so Attack2
  // follows. After the other two kinds the combo starts again at Attack1.
  if (GetActID() != ActID::SpecialAction) actionParameter.CurrentProcess = 2;
  Definition::AttackInfo info;
  if (isOfChip) {
    m_ActiveSpAttackSlot = m_ChipSlot;
    info.SetSpecialActionID(SpAttackOf(m_ChipSlot));
    // Copied before the weapon type is filled in below. A special action of the weapon itself
    // leaves the last attack as it was.
    actionParameter.m_LastAttackInfo = info;
    ConsumeCP(false);
    CallGhost(Contents::Ghost::GhostMaterializeTriggerID::ActivateSpAttackChip);
  }
  info.WeaponType = entityAdapter.GetEquippedWeaponType();
  art_ = std::move(action);
  art_->Start(*this, info, isOfChip ? m_ChipSlot : ChipSlot::None);
}

void PlayerActBattle::EndSpAttack() {
  cast_ = {};
  // The art is moved out first, so if End leads back here, art_ is empty and nothing ends twice.
  if (auto art = std::move(art_)) art->End();
}

void PlayerActBattle::BeginChip() {
  const auto ability = Global::chip->GetPalletAbility(m_ChipSlot);
  // This bomb only decides on the clip. The one that flies is made anew by ThrowBomb when the clip
  // sends its BootTriggerEvent.
  const Ref<Attack> bomb = MakeBomb(m_ChipSlot);
  Anime().RequestAnimation(!bomb                                   ? A::Chip_Field
                           : bomb->origin == Attack::Origin::Hands ? A::Technique_Tgt
                                                                   : A::Technique_Fld);
  actionParameter.m_LastAttackInfo.SetChipFunctionID(ability.Function);
  m_ActiveSpAttackSlot = m_ChipSlot;
  actionParameter.CurrentProcess = 2;
  ConsumeCP(false);
}

void PlayerActBattle::ConsumeCP(bool isPhotonArtOrTechnique) {
  // m_bSafetyConsumedCP guards against paying twice. Without IsConsumeCP the method leaves before
  // it touches the guard, the points or the wait for recovery.
  if (!config.IsConsumeCP || !Once(actionParameter.m_bSafetyConsumedCP)) return;
  int boost = 0;
  if (isPhotonArtOrTechnique) ChipFunction::BoostCP(boost, m_ChipSlot);
  // The boost is added to the price of the slot: 20 CP with a boost of 5 spend 25, with a boost of
  // -5 only 15.
  const int price = To<int>(GetConsumeSpAtkCP(m_ChipSlot)) + boost;
  SpendCP(price);
  battleParameter.recoveryCP.m_WaitFrameToRecoverPP = RecoveryCP::WAIT_FRAME_TO_RECOVER_PP;
}
void PlayerActBattle::SpendCP(int cp) const {
  // Mind the signs: a price of 20 goes as -20 to the quest points and to the counts, but as +20 to
  // consumCP.
  Global::questPlayer->AddCPLimit(-cp);
  Global::chip->consumCP += cp;
  if (auto* counts = Counts()) counts->AddConsumCP(-cp);
}

// Takes the current action one frame further. When a step asks for another action, that one is not
// stepped before the next call. The first switch holds what the dead still do, the second one is
// for the living.
void PlayerActBattle::Act() {
  const ActID action = GetActID();
  switch (action) {  // also of the dead
    case ActID::BlowBack: return BlowBackMain();
    case ActID::Down: return DownMain();
    case ActID::Hold:
      if (!IsAlive()) return SetNextAction(ActID::Down);
      // What held it has been cut off.
      if (actionParameter.HoldEnemyIndex == -1 && !statusAilment.Is(eSpecialState::eImpaledPrey))
        SetNextAction(ActID::Idle);
      return;
    case ActID::QTEEscape:
      // The dead finish the clip of their escape first. The living break out and wait in the
      // second switch for clip and ground.
      if (!Anime().IsPlaying() && !IsAlive()) return SetNextAction(ActID::Down);
      break;
    default: break;
  }
  if (!IsAlive()) return;

  switch (action) {
    case ActID::Idle:
      if (!GetSelfTargetEnemy() || !entityAdapter.IsGrounded) return;
      if (statusAilment.IsStunned() && !statusAilment.IsFrozen()) return SetNextAction(ActID::Shock);
      // An avoid wins over an attack asked for in the same frame.
      if (!Avoids()) StartsAttack();
      return;
    case ActID::Move: return MoveMain();
    case ActID::AvoidL:
    case ActID::AvoidR:
    case ActID::AvoidB:
    case ActID::AvoidF: return AvoidMain();
    case ActID::Attack1:
    case ActID::Attack2:
    case ActID::Attack3:
      // Normal attacks give way to an avoid in any frame. Chips and arts go through
      // CancelsToAvoid, which waits for the clip's permission.
      if (Avoids()) return;
      weapon_->AttackMain();
      GoOn();
      Anime().SetAnimSpeedRatio(MotionSpeed());
      return;
    case ActID::ChipPhotonArts:
    case ActID::ChipSpecialAction:
    case ActID::SpecialAction:
    case ActID::TwoTouchAction: return PhotonArtsMain();
    case ActID::ChipTechnique:
    case ActID::MotionKeepTechnic: return TechniqueMain();
    case ActID::Chip:
      // The clip event only raises the flag and the throw happens here. Lowering it first makes
      // one throw of each event.
      if (actionParameter.IsBootTriggerEvent) {
        actionParameter.IsBootTriggerEvent = false;
        ThrowBomb(m_ActiveSpAttackSlot);
        if (BattleChips* chips = BattleChips::Current()) chips->EndGesture();
      }
      if (!CancelsToAvoid()) GoOn();
      return;
    case ActID::Damage:
    case ActID::ClassSkill:
      if (!Anime().IsPlaying()) SetNextAction(ActID::Idle);
      return;
    case ActID::QTEEscape:
    case ActID::Reversal:
      // Begin has marked the character as airborne, so the end of the clip alone is not enough.
      if (!Anime().IsPlaying() && entityAdapter.IsGrounded) SetNextAction(ActID::Idle);
      return;
    default: return;
  }
}

bool PlayerActBattle::Avoids() {
  if (latch_.avoid == ActID::Invalid) return false;
  SetNextAction(latch_.avoid);
  return true;
}
// Some photon arts turn into something else then.
bool PlayerActBattle::CancelsToAvoid() {
  // An avoid asked for in this frame comes first. Otherwise the one that the art has kept is
  // taken, so an earlier request can still work once the clip allows it.
  const ActID avoid = latch_.avoid == ActID::Invalid && art_ ? art_->keptAvoid : latch_.avoid;
  if (avoid == ActID::Invalid || !actionParameter.cancel.ByAvoid || !IsEnableCancelToAvoid()) return false;
  // Asked before SetNextAction, because that ends the art. BeginSpecialAction then picks up
  // escape_.
  escape_ = art_ ? art_->Escape(avoid) : nullptr;
  SetNextAction(escape_ ? ActID::SpecialAction : avoid);
  return true;
}
// Who throws a bomb has to go through with it.
bool PlayerActBattle::IsEnableCancelToAvoid() const {
  switch (GetActID()) {
    case ActID::Chip: {
      const auto chip = Global::chip->GetChipBaseData(m_ActiveSpAttackSlot);
      return !chip || !ChipUtility::Checker::IsBombChip(*chip);
    }
    case ActID::MotionKeepTechnic: return true;
    case ActID::ChipPhotonArts:
    case ActID::SpecialAction: return art_ && art_->canBeAvoided;
    default: return false;
  }
}

// The player has to be near enough, or likes to run there.
bool PlayerActBattle::MayRun() const {
  return !IsPanicking() && !IsInAttackStartRange() && !statusAilment.Is(eSpecialState::eBlind) &&
         (IsEnableNormalAttackMoveAssist || IsActiveAutoAttack);
}

// A bow counts when it shoots.
void PlayerActBattle::CountTap() const {
  if (!isAssisting_ && entityAdapter.GetEquippedWeaponType() != Definition::WeaponType::BulletBow)
    ChipFunction::ActionCounterParamUp();
}

bool PlayerActBattle::StartsAttack() {
  if (latch_.isAttack) {
    m_bFirstHitNormalAttack = false;
    // Here the attack goes before the two-touch action. FindCombo has it the other way round when
    // both are asked for.
    SetNextAction(MayRun() ? ActID::Move : ActID::Attack1);
    CountTap();
  } else if (latch_.isTwoTouch) {
    SetNextAction(ActID::TwoTouchAction);
  }
  return latch_.isAttack || latch_.isTwoTouch;
}

// The ratio set by the clip times that of the chips: 1.2 and 1.5 make 1.8.
float PlayerActBattle::MotionSpeed() const {
  return Anime().GetAnimSpeedRatioEdit() * ChipFunction::GetMotionSpeedRatio(config.IsChipCompanion);
}

void PlayerActBattle::MoveMain() {
  entityAdapter.Land();
  if (Avoids()) return;
  if (!GetSelfTargetEnemy()) return SetNextAction(ActID::Idle);
  if (IsInAttackStartRange()) return SetNextAction(ActID::Attack1);
  float speed = MotionSpeed();
  Anime().SetAnimSpeedRatio(speed);
  // Added after the clip has got its speed, so the character covers more ground with the same
  // steps: 1.0 becomes 1.3.
  if (entityAdapter.movement.IsSpeedUp) speed += 0.3f;
  // Whoever ran past his target at full speed would circle it for ever.
  const Vec3 way = Ground::Way(entityAdapter.Transform().Position(), GetSelfTargetEnemy()->GetCollisionCenter());
  // With the target at the side or behind, a speed of 1.3 falls to 0.39, which keeps the curve
  // narrow.
  if (Dot(entityAdapter.Forward(), way) < 0.3f) speed *= 0.3f;
  entityAdapter.movement.currentMoveVector = entityAdapter.Forward() * (speed * PlayerAnim::GetMoveSpeed());
}

void PlayerActBattle::AvoidMain() {
  auto& avoid = actionParameter.avoid;
  const float speed = MotionSpeed();
  // The exchange stands first so that the mark is used up in every case. A fresh avoid shakes in
  // its first frame. One out of another avoid does not, but a flick in a later frame does.
  const bool isShaken = !std::exchange(avoid.IsAvoidToAvoid, false) && (latch_.isFlick || avoid.IsFirstFrame);
  if (auto* ailment = statusAilment.m_AttributeStatus.GetSpecialAilment(); ailment && isShaken) ailment->Avoid();
  if (std::exchange(avoid.IsFirstFrame, false)) {
    // The wirelocked get neither the invincible time nor HasAvoided. The avoid is counted all the
    // same.
    if (statusAilment.Is(eSpecialState::eWirelock)) {
      battleParameter.invincible.Reset();
    } else {
      battleParameter.invincible.SetAvoidTimer(entityAdapter.GetEquippedWeaponType(), speed,
                                               ChipFunction::IsStepDefenseInvincibleTimeExtension() ? 50.0f : 0.0f);
      battleParameter.HasAvoided = true;
    }
    CountAvoid();
  }
  if (!Anime().IsPlaying()) return SetNextAction(ActID::Idle);
  // A hidden character cannot start another avoid but can still attack. Either one has already
  // changed the action, so nothing more may be done for this avoid.
  if (entityAdapter.EnableAvoidAnimAtkCancel() && ((!fade_.IsHidden() && Avoids()) || StartsAttack())) return;
  if (const EnemyActBase* target = GetSelfTargetEnemy(); target && GetActID() == ActID::AvoidF)
    entityAdapter.movement.m_bForcePhysicsMove =
        Ground::Distance(target->object->Position(), entityAdapter.Transform().Position()) <=
        target->GetDamageRadius() + entityAdapter.GetRadius();
  Anime().SetAnimSpeedRatio(speed);
}

void PlayerActBattle::CountAvoid() {
  ++m_AvoidID;
  ChipFunction::SearchAbilityFunctionAvoid();
}

// Thrown through the air, lying, getting up.
void PlayerActBattle::BlowBackMain() {
  entityAdapter.IsEnableGravity = true;
  if (!entityAdapter.IsGrounded) return;
  // The clip serves as the state: Blow_Lp in the air, Blow_Ed lying, Down_Ed getting up, then
  // Idle.
  switch (Anime().GetCurrentAnimID()) {
    case A::Blow_Lp: return Anime().RequestAnimation(A::Blow_Ed);
    case A::Blow_Ed:
      // Time on the ground counts only once the body has stopped sliding. It grows by the game
      // speed, so slow motion lengthens it.
      if (entityAdapter.movement.currentVelocity != Vec3()) return;
      actionParameter.lying += GameSystem::GetGameSpeed();
      // The dead never pass this line and stay in Blow_Ed.
      if (IsAlive() && actionParameter.IsWakeUpFrame()) Anime().RequestAnimation(A::Down_Ed);
      return;
    case A::Down_Ed: {
      // Jet boots lift their wearer.
      const bool isLifted = entityAdapter.GetEquippedWeaponType() == Definition::WeaponType::JetBoots &&
                            Anime().GetCurAnimStatNormalizedTime() > 5.0f / 6;
      if (Anime().IsPlaying() && !isLifted) return;
      // Leave clears IsInvincibleState in the next call, so the protection after getting up has to
      // come from here.
      battleParameter.invincible.AtLeast(100);
      return SetNextAction(ActID::Idle);
    }
    default: return;
  }
}

// The dead lie until they are revived, some as they were thrown down before.
void PlayerActBattle::DownMain() {
  entityAdapter.IsEnableGravity = true;
  // Still lying but alive means revived. The time that Begin set to 0 starts to run only now.
  if (IsDeadMotion() && IsAlive()) {
    actionParameter.lying += GameSystem::GetGameSpeed();
    if (actionParameter.IsWakeUpFrame()) Anime().RequestAnimation(A::Down_Ed);
  } else if (Anime().GetCurrentAnimID() == A::Down_Ed && !Anime().IsPlaying()) {
    SetNextAction(ActID::Idle);
  }
}

// The art lives until its step is over, whatever the step does to the character.
void PlayerActBattle::PhotonArtsMain() {
  const ActID action = GetActID();
  // Step may call SetNextAction, and EndSpAttack would then destroy the art in the midst of its
  // own code. Held here, it survives the step.
  auto art = std::move(art_);
  if (art) art->Step();
  // A filled art_ shows that the same kind of action has begun anew, which the action alone would
  // not tell. The old art is ended here, since EndSpAttack could not see it.
  if (GetActID() != action || art_) {
    if (art) art->End();
    return;
  }
  // Put back before CancelsToAvoid, which asks the art for its kept avoid and its escape.
  art_ = std::move(art);
  if (CancelsToAvoid()) return;
  // What has been done in the air ends on the ground.
  const bool endsOnGround = std::exchange(actionParameter.CancelActionOnTheGround, false);
  if (endsOnGround && action == ActID::SpecialAction && entityAdapter.IsGrounded) return SetNextAction(ActID::Idle);
  GoOn();
}

// What follows the action under way. None as long as it goes on.
std::optional<ActID> PlayerActBattle::FindCombo() {
  // Reading the request also uses it up, so this may be called once a frame. A clip just requested
  // must not be taken for finished on the word of the one before.
  const bool isAsked = Anime().IsRequestedAnimation();
  Anime().ResetRequest();
  if (!isAsked && Anime().IsFinishedAnimArray()) return ActID::Idle;
  if (!actionParameter.cancel.ByAttack || !GetSelfTargetEnemy()) return {};
  if (latch_.isTwoTouch) return ActID::TwoTouchAction;
  if (!latch_.isAttack) return {};
  CountTap();
  m_bFirstHitNormalAttack = false;
  // After its target has died, the character runs to the next one.
  const bool isChipMotion =
      GetActID() == ActID::Chip || GetActID() == ActID::ChipTechnique || GetActID() == ActID::MotionKeepTechnic;
  if ((actionParameter.m_bDeadTargetChange || isChipMotion) && MayRun()) return ActID::Move;
  // Steps through the combo: 0 leads to Attack2, 1 to Attack3, and 2 back to Attack1.
  return static_cast<ActID>(static_cast<int>(ActID::Attack1) + (actionParameter.CurrentProcess + 1) % 3);
}

void PlayerActBattle::GoOn() {
  const ActID action = GetActID();
  const auto next = FindCombo();
  if (!next) return;
  // Has to be asked before SetNextAction, which closes the window. Running, two-touch actions and
  // a strike after a chip do not count as just attacks.
  const bool isJustAttack = IsNormalAttack(*next) && action != ActID::Chip && IsJustAttackTiming();
  if (isJustAttack) ShowJustAttack();
  SetNextAction(*next, isJustAttack);
  // Idle and the two-touch action leave the mark standing, so a later strike out of a combo can
  // still run to the new target.
  if (*next != ActID::Idle && *next != ActID::TwoTouchAction) actionParameter.m_bDeadTargetChange = false;
}

void PlayerActBattle::ShowJustAttack() {
  isJustAttackWanted_ = true;
  if (SSPCollector) SSPCollector->Notify_JustAttack(ChipFunction::IsStoreSkillScoreBoost());
}

// The right moment begins a little after its mark.
void PlayerActBattle::TriggerJustAttack() {
  if (!config.IsEnableJustAttack() || GetActID() == ActID::Chip || (art_ && !art_->hasRightMoment)) return;
  justAttackMark_ = EffectInstance::Hold("JustAttackMark", entityAdapter.nodes.Nodes[Node::Hip]);
  isJustAttack_ = true;
  // Counted in game frames by UpdateJustAttack: with 2 frames a call it goes 6, 4, 2, 0 and is
  // over after three calls.
  justAttackIn_ = 6;
}

void PlayerActBattle::UpdateJustAttack() {
  if (isJustAttack_ && justAttackIn_ > 0) justAttackIn_ -= GameSystem::GetGameDeltaFrame();
}
