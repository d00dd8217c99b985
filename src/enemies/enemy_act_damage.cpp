// What hits and ailments do to an enemy, and what its own attacks do to the player.
#include <algorithm>

#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "enemies/enemy_act.hpp"

using namespace BattleUtility;

// Turns hits and ailments into what the enemy does next, and its own attacks into hits on the
// player. A hit enters at OnDamaged, which picks a reaction for Suffer to start, then adds a push
// and an impulse. Ailments enter at ProcStatus; UpdateStatus later compares the status manager
// with isFrozen_ and isStunned_ to start or end a freeze or a stun. For an attack, NewAttack comes
// before IsMissed, whose stored answer it clears, while Strike fills m_AtkParam from the attack
// table and hands it to the player.
void EnemyAct::OnDamaged(const DamageResult& result, const AttackerParam& attacker, float knockBack) {
  tint.LightUp();
  const eDamageType type = attacker.m_Type;
  const bool isHold = type == eDamageType::eHold || type == eDamageType::eHoldAdd || type == eDamageType::eHoldCancel;
  if (IsDeadHP() && !m_bHold) return void(CheckDeath());  // nobody holds the dead
  // Once a hold is involved, DisableHoldDamageAction alone decides and CheckSuperArmorBreak isn't
  // called. Any other hit needs IsOpen() first and then a broken super armor.
  const bool reacts =
      isHold || m_bHold ? !individualSetting.DisableHoldDamageAction : IsOpen() && superArmor.CheckSuperArmorBreak();

  if (reacts && (type == eDamageType::eNormal || !individualSetting.DisableAbnormalDamageAction)) {
    if (type == eDamageType::eHoldCancel && Has(Reaction::Hold)) {
      isThinkLocked_ = false;
      SetHoldCancel();
    } else if (type == eDamageType::eHold && result.m_bHold && Has(Reaction::Hold)) {
      // A second hold during the Hold action does nothing here, so the action doesn't start over.
      if (GetActionKind() != ActionKind::Hold) {
        SetHold(true);
        Suffer(Reaction::Hold);
      }
    } else if (type == eDamageType::eBlowUp && Has(Reaction::BlowUp)) {
      Suffer(Reaction::BlowUp);
    } else if (type == eDamageType::eBlowBack && Has(Reaction::BlowBack)) {
      Suffer(Reaction::BlowBack);
    } else {
      // Also the fallback: a blow or a down the enemy has no reaction for becomes a knockback.
      Suffer(type == eDamageType::eDown && Has(Reaction::Down) ? Reaction::Down : Reaction::KnockBack);
    }
  }
  if (IsPushed()) PushBack(knockBack);
  // Added after the reaction, because Suffer clears impulse_ for a blow and would wipe out the
  // throw of this same hit.
  impulse_ += attacker.m_vImpulse;
}

// On the ground. Who doesn't react goes on with what he does, also in the air.
void EnemyAct::Suffer(Reaction reaction) {
  if (!Has(reaction)) return;
  isThinkLocked_ = false;
  Land();
  // A blow starts from rest, so earlier impulse and fall speed don't add to it. isFlying_ is set
  // after Land(), as the enemy now leaves the ground.
  if (reaction == Reaction::BlowUp || reaction == Reaction::BlowBack) {
    impulse_ = {};
    fall_ = 0;
    isFlying_ = true;
  }
  React(reaction);
}

void EnemyAct::PushBack(float rate) {
  EntityPlayer* target = GetTarget();
  if (!target) return;
  push_ = Ground::Flat(Normalize(object->Position() - target->object->Position())) * (0.2f * rate);
  pushSeconds_ = 0.075f;
}

// The flag and the pause of the ailments change together, so nothing else should set m_bHold
// alone.
void EnemyAct::SetHold(bool isHeld) {
  m_bHold = isHeld;
  m_StatusManager.SetPause(isHeld);
}
void EnemyAct::SetHoldCancel() {
  SetHold(false);
  Land();
  // A zero way has no direction to look in, so the enemy then keeps its rotation.
  if (const Vec3 way = ToTarget(); way != Vec3()) object->Rotation(Quat::Look(way));
  EndReaction(Reaction::Hold);
}

// Ailments

// A new one ends a freeze and a stun.
void EnemyAct::ProcStatus(int id, float percentage) {
  // Only the manager is reset here. isFrozen_ and isStunned_ keep their old values until
  // UpdateStatus sees the difference and ends the freeze or the stun properly.
  if (isFrozen_) m_StatusManager.ResetState();
  if (isStunned_) m_StatusManager.ResetObstructionState();
  m_StatusManager.CalculationObstructionState(id, percentage);
  m_StatusManager.CalculationStatus(id, percentage);
}

void EnemyAct::UpdateStatus(float frames) {
  if (IsStealth()) m_StatusManager.ResetAllState();  // a stun would keep it from coming back, and the fight from ending
  const bool isActive = m_StatusManager.IsActiveColor();
  tint.ailment = isActive ? std::optional(m_StatusManager.CalcStatusColor()) : std::nullopt;

  const auto stun = m_StatusManager.UpdateObstructionState(frames);
  const bool isNew = stun == eAttrStatusManagerResult::eStateStart || stun == eAttrStatusManagerResult::eStateChange;
  // The dead and the never stunned count as not stunned, so a stun still running when the HP run
  // out ends through EndReaction below.
  const bool isStunned = m_StatusManager.IsActiveObstructionState() && !IsDeadHP() && !isNeverStunned;
  const bool wasStunned = std::exchange(isStunned_, isStunned);
  // Starts on the change into a stun, or again when the manager reports a new one during the old.
  // A stun that merely goes on doesn't restart the reaction each frame.
  if (isStunned && (!wasStunned || isNew)) {
    Land();
    React(Reaction::Stun);
  } else if (wasStunned && !isStunned) {
    EndReaction(Reaction::Stun);
  }
  const auto result = m_StatusManager.Update(frames);
  const eAttributeState state = m_StatusManager.GetState();
  // Freeze runs only when the state changes. Death counts as a thaw, which lets the animation move
  // again.
  if (const bool isFrozen = state == eAttributeState::eFreeze && !IsDeadHP(); isFrozen != isFrozen_) Freeze(isFrozen);
  // In a panic EnemyAI::ChooseAttack refuses at once; the lock goes with the first update in
  // another state.
  m_AIBase.isAttackLock = state == eAttributeState::ePanic;
  if (result != eAttrStatusManagerResult::eSubAction || IsDeadHP()) return;
  // Each sub-action of a shock is a jolt that may knock the enemy back; in the other states it
  // costs HP.
  if (state != eAttributeState::eShock) return SlipDamage();
  if (IsOpen() && !withstandsJolts) Suffer(Reaction::KnockBack);
}

void EnemyAct::Freeze(bool isFrozen) {
  if (isFrozen) {
    SetStop(true);
    Land();
    EndShots();
    // A cut-off action is replaced by idling, with the wait of the current attack before the next
    // thought. Otherwise the action stays and can go on after the thaw.
    if (IsCutOffByFreeze()) {
      SetForceIdleAction();
      thinkWait_ = m_AIBase.GetCurrentAttackWaitIdleFrame();
    }
  }
  isFrozen_ = isFrozen;
  m_AnimBase.SetStop(isFrozen);
  if (!isFrozen) SetStop(false);
}

// Never the last HP.
void EnemyAct::SlipDamage() {
  const double share =
      static_cast<double>(HP().SlipDamageValue) * static_cast<double>(m_StatusManager.GetDamageRatio());
  const int64_t damage = std::min<int64_t>(To<int64_t>(share), 99'999'999);
  // At least 1 HP is left: 500 damage at 300 HP takes 299, and at 1 HP nothing is taken or shown.
  // The display and the statistics below get the full 500.
  const int64_t taken = std::min(damage, HP().Current - 1);
  if (taken < 1) return;
  Damage_Fixed(taken);
  if (BattleUI* ui = GameSystem::battleUI)
    ui->RequestDamage({.hitPosition = GetTargetCursorTransform()->Position(),
                       .damageValue = damage,
                       .damageTargetActor = BattleDamage::DamageTargetActor::Enemy});
  if (auto* counts = Statistics()) {
    counts->PlayerActionData.DamageOverTimeSummary += static_cast<uint64_t>(damage);
    // Slot 0 counts burns, slot 1 the damage of every other state.
    counts->PlayerActionData.abnormalDamage[m_StatusManager.GetState() == eAttributeState::eBurn ? 0 : 1] +=
        static_cast<uint64_t>(damage);
  }
}

void EnemyAct::HealHP(float rate) {
  const int64_t missing = HP().Max - HP().Current;
  if (missing <= 0) return;
  const double resist = std::clamp(m_StatusManager.GetCureResistRatio(), 0.0f, 1.0f);
  // With 1000 max HP, rate 0.5 and resistance 0.5 the cure is 250. At 900 HP the display shows
  // 250, but only the missing 100 are added.
  const int64_t cure = To<int64_t>(static_cast<double>(rate) * static_cast<double>(HP().Max) * (1 - resist));
  if (BattleUI* ui = GameSystem::battleUI)
    ui->RequestCureHP(GetTargetCursorTransform()->Position(), cure, BattleDamage::DamageTargetActor::Enemy);
  HP().Current += std::min(missing, cure);
}

// Attacks

void EnemyAct::NewAttack() {
  SetAtkID();
  isAttackMissed.reset();
  isAttacking_ = true;
}

// Tests a sector whose center is shifted by the attack's offset, turned with the enemy. The
// player's radius extends the range, and CollisionAngle counts to each side, so 30 covers 60 in
// all.
bool EnemyAct::IsInReach() const {
  EntityPlayer* target = GetTarget();
  const auto* attack = m_AIBase.GetAttack(m_AIBase.CurrentAttackIndex);
  if (!target || !attack) return false;
  const Vec3 adjust{attack->JudgementAdjustPositionX, 0, attack->JudgementAdjustPositionY};
  const Vec3 way = Ground::Flat(target->object->Position() - object->Position() - object->Rotation() * adjust);
  const Vec3 ahead = Ground::Turned(Ahead(), -static_cast<float>(attack->JudgementAdjustAngle));
  return Magnitude(way) <= attack->CollisionRange + target->ActBattle.entityAdapter.GetRadius() &&
         std::abs(Ground::Turn(ahead, way)) <= attack->CollisionAngle;
}

// The looser test: distance alone, without the direction or the offset of the attack.
bool EnemyAct::IsInRange() const {
  EntityPlayer* target = GetTarget();
  const auto* attack = m_AIBase.GetAttack(m_AIBase.CurrentAttackIndex);
  return target && attack && TargetDistance() <= attack->CollisionRange + target->ActBattle.entityAdapter.GetRadius();
}

// Decides once per attack and keeps the answer until NewAttack, so several hits of one attack
// agree. It also keeps the avoidance effect and its count to one per attack.
bool EnemyAct::IsMissed() {
  if (isAttackMissed) return *isAttackMissed;
  isAttackMissed = m_StatusManager.CheckAttackMiss();
  const float avoidance = ChipFunction::GetAvoidanceRatio();
  // The avoidance roll comes only when the ailment didn't already spoil the attack. A ratio of 0.2
  // avoids on rolls below 0.2.
  if (*isAttackMissed || avoidance == 0 || avoidance <= Calc::GetFRandom()) return *isAttackMissed;
  ChipFunction::CreateAvoidanceEffect();
  ChipFunction::SaveAvoidInfo(ManagedIndex);
  if (auto* counts = Statistics()) ++counts->PlayerActionData.skillAvoidCount;
  return *(isAttackMissed = true);
}

namespace {
// What throws the player, who stands there from the enemy.
Vec3 ImpulseOf(DamageReaction reaction, Vec3 way) {
  switch (reaction) {
    case DamageReaction::BlowLight: return Normalize(way + Up * 0.5f) * 0.25f;
    case DamageReaction::BlowLow: return Normalize(way) * 0.5f + Up * 0.05f;
    case DamageReaction::BlowNormal: return Normalize(way + Up * 0.5f) * 0.5f;
    case DamageReaction::BlowMiddle: return Normalize(way + Up * 0.75f) * 0.75f;
    case DamageReaction::BlowFlat: return Normalize(way + Up * 0.25f);
    case DamageReaction::BlowRise: return Up * 0.25f;
    case DamageReaction::BlowDiagonal: return Normalize(way) * 0.225f + Up * 0.19125f;
    default: return {};
  }
}
}  // namespace

DamageResult EnemyAct::Strike(uint32_t attackID, int row, DamageReaction reaction) {
  EntityPlayer* target = GetTarget();
  if (!target) return {};
  const auto hit = m_AIBase.GenerateHitParameter(row == Chosen ? m_AIBase.CurrentAttackIndex : row);
  m_AtkParam.m_AtkID = attackID;
  m_AtkParam.m_AttackerPos = object->Position();
  m_AtkParam.m_HitmarkType = hit.Hitmark;
  m_AtkParam.m_HitmarkSize = -1;
  m_AtkParam.m_AttackType = hit.AttackType;
  m_AtkParam.m_AttackAttr = hit.Attribute;
  m_AtkParam.m_BasePowerCoeff = hit.Power;
  // All throws share eBlowBack; what tells them apart is the impulse set below.
  m_AtkParam.m_Type = reaction == DamageReaction::Default ? eDamageType::eNormal
                      : reaction == DamageReaction::Seize ? eDamageType::eHoldOnly
                      : reaction == DamageReaction::Free  ? eDamageType::eHoldCancel
                                                          : eDamageType::eBlowBack;
  m_AtkParam.m_vImpulse = ImpulseOf(reaction, Ground::Flat(target->object->Position() - object->Position()));
  m_AtkParam.m_HitWaitFrame = hit.Stop;
  m_AtkParam.m_AttackStatusID = hit.Status;
  const AtkEnemyInfo info{.m_RaceName = RaceName, .m_AttributeState = m_StatusManager.GetState()};
  // The hold is announced before the damage, whose result shows whether it took. If it didn't, it
  // is taken back right after.
  if (reaction == DamageReaction::Seize) target->ActBattle.BeginHoldActor(ManagedIndex);
  const DamageResult result = target->ActBattle.Damage(m_AtkParam, info, ManagedIndex);
  if (reaction == DamageReaction::Seize && !result.m_bHold) target->ActBattle.EndHoldActor();
  // Gathers over several strikes: a later one without damage doesn't clear it.
  IsAttack |= result.m_DmgResultType != eDamageResultType::eNoDamage;
  return result;
}
