/*
 * Takes a hit on an enemy, or on a part of one, from contact to lost HP, effects and death. Damage
 * drives it: Take runs the hit through the repeat check, barrier, counter and damage formulas,
 * Damage_Fixed subtracts the total, and Damage then requests numbers, marks and ailments. A part
 * works on its body's HP through HP(), while each object remembers by itself which attack IDs it
 * has taken. Init has to run before the first hit, because it fills that memory and enters the
 * object in TargetCollection, where a body later finds its parts.
 */
#include "enemies/enemy_act_base.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/target_collection.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

using namespace BattleUtility;
using Definition::AttackType;

namespace {
// Caps the main damage only. What chips and tower rules add comes on top, so one hit can take more
// than this.
constexpr int64_t MaxDamage = 9999999999;

// Shared by all enemies and null until provided, so Damage tests it before counting.
Ref<DataMeasurement::ActorActionDataMeasurement> statistics;

}  // namespace

// A hit on its way through the enemy's defences.
struct EnemyActBase::Strike {
  // A reference, so what Take changes here, such as the ailment, is still there when Damage reads
  // it afterwards and when the caller gets the attacker back.
  AttackerParam& attacker;
  const Directivity& from;
  AttackType attackType;
  int64_t limit;
  bool isFriend, isGhost;
  DamageResult result{};
  int64_t added = 0, large = 0;  // by chips, and by the rules of a tower

  bool IsBomb(eHitmarkType type) const {
    return attackType == AttackType::Attack && attacker.m_SpecialAttackType == type;
  }
  // Chips that strike back do not set off others.
  bool IsAnswer() const {
    return attacker.m_SpecialAttackType == eHitmarkType::eJudgment ||
           attacker.m_SpecialAttackType == eHitmarkType::eCounter;
  }
};

void EnemyActBase::Provide_ActorActionDataMeasurement(
    const Ref<DataMeasurement::ActorActionDataMeasurement>& provided) {
  statistics = provided;
}
DataMeasurement::ActorActionDataMeasurement* EnemyActBase::Statistics() { return statistics.get(); }

// ManagedIndex must be set before this call, since the attack ID is built from it. OnInit comes
// last and finds the object registered, tagged and with its marker chosen.
void EnemyActBase::Init() {
  // The array has no initial values, and leftovers could pass for attacks already taken. The
  // filler itself therefore counts as taken: an attack with the ID ~0u would never land.
  takenAttacks_.fill(~0u);
  m_AtkParam.m_OwnerRecieverParam = &m_RcvParam;
  // The first node found wins, and a marker set earlier stays. With none of them,
  // GetTargetCursorTransform falls back to the object itself.
  for (const char* node : {"targetmaeker_01", "spine", "hip"})
    if (!marker_) marker_ = object->FindBelow(node);
  TargetCollection::Current().Add(*this);
  // The owner goes into the top byte and the low 24 bits start at zero. A sum of 5 gives
  // 0x05000000; only the low 8 bits of the sum survive the shift, so 257 would give the same ID as
  // 1.
  atkID_ = static_cast<uint32_t>(ManagedIndex + static_cast<int>(eAtkChrID::eEnemy_St)) << 24;
  object->tag = "EnemyTag";
  OnInit();
}

EntityPlayer* EnemyActBase::Player() {
  PlayerManager* players = Global::playerManager;
  return players ? players->activePlayer.Get() : nullptr;
}

float EnemyActBase::GetHPRate() const {
  return static_cast<float>(Calc::RatioLimit(static_cast<double>(HP().Current), static_cast<double>(HP().Max)));
}
// Called on a part, this sets the body's HP. Border and the damage record keep their values, and
// now is not held to max.
void EnemyActBase::InitHP(int64_t max, int64_t now) {
  HP().Max = max;
  HP().Current = HP().RaidBegin = now;
  HP().WeakenedBegin = 0;
}

DamageResult EnemyActBase::Damage(AttackerParam& attacker, const Directivity& from, AttackType attackType,
                                  float knockBack, int64_t limit, bool isFriendAssist, bool isGhostAssist) {
  Strike strike{attacker, from, attackType, limit, isFriendAssist, isGhostAssist};
  DamageResult& result = strike.result;
  // A dead enemy or a beaten player closes the whole block, but the release of a hold at the end
  // still runs.
  const bool isOpen = !GetBody().m_bDisableDamage && HP().Current > 0 && Global::questPlayer->GetCurrentHP() > 0;
  if (isOpen) {
    SetHoldResult(result);
    ChipFunction::SetAttackEnemyRace(RaceName);
    const int64_t main = Take(strike);
    // A counter stance makes Take return 0 without touching the result type, so the untouched type
    // is what tells a provoking hit from one that a barrier stopped.
    if (main > 0 || (m_bInvincibleCounter && result.m_DmgResultType == eDamageResultType::eNoDamage)) CheckHitAction();
    if (main > 0) {
      OnDamaged(result, attacker, knockBack);
      if (auto* ui = GameSystem::battleUI.Get()) {
        // A bomb on all also hurts a body out of sight, of which the player sees only the part that he aims at.
        const EnemyActBase* shown = this;
        const EnemyActBase* aim = Player() ? Player()->ActBattle.GetSelfTargetEnemy() : nullptr;
        if (strike.IsBomb(eHitmarkType::eDamageBomAll) && aim && aim->GetParent() == this &&
            ui->IsEnemyOutOfScreen(GetTargetCursorTransform()->Position()))
          shown = aim;
        BattleDamage::DamageDisplayRequestParameter number{
            .hitPosition = shown->GetTargetCursorTransform()->Position(),
            .damageValue = main,
            .damageTargetActor = BattleDamage::DamageTargetActor::Enemy,
            .isJustAttack = attacker.m_bJustAttack,
            .attackAttribute = attacker.m_AttackAttr,
            .isEnemyWeakPointHit = CalcEnemyWeakPoint::IsEnemyWeakPoint(attacker.m_AttackAttr, m_RcvParam),
            .damageType =
                isGhostAssist ? BattleDamage::DamageType::GhostAttack : BattleDamage::DamageType::PlayerAttack};
        ui->RequestDamage(number);
        // Each extra number waits 0.4 s longer than the one before: with both present, large comes
        // 0.4 s after the main number and added 0.8 s. A zero is skipped and costs no wait.
        for (int64_t more : {strike.large, strike.added}) {
          if (more == 0) continue;
          number.damageValue = more;
          number.displayWaitSecond += 0.4f;
          ui->RequestDamage(number);
        }
      }
    }
    // Tested after Take, so the blow that kills also withdraws the hold that SetHoldResult
    // granted.
    if (IsDeadHP()) result.m_bHold = false;

    const bool isNormal = result.m_DmgResultType == eDamageResultType::eNormal;
    const bool isGuarded = result.m_DmgResultType == eDamageResultType::eGuard;
    if (isGuarded || (GetBody().IsBarrierProtected() && isNormal)) {
      if (EntityPlayer* player = Player()) player->ActBattle.PlayOnce("AtkReflect");
      isGuarded ? SetGuardEffect() : GetBody().PlayEffect_Guard(GetHitmarkPos());
    } else if (main > 0 || (GetBody().IsEnableInvincible() && isNormal)) {
      // Take has already sounded any hit that did damage, so the sound below is only for a main
      // damage of 0; otherwise it would play twice.
      RequestHitmark(attacker.m_HitmarkType, attacker.m_HitmarkSize, GetHitmarkPos());
      if (main == 0) SoundHit(attacker);  // the barrier has taken it
    }

    if (main > 0) {
      const int64_t more = strike.added + strike.large;
      if (auto* counts = statistics.get()) {
        // Ghost is tested first, so a hit flagged as both ghost and friend counts for the ghost.
        auto& count = isGhostAssist    ? counts->GhostActionData
                      : isFriendAssist ? counts->FriendActionData
                                       : counts->PlayerActionData;
        (more > 0 ? count.AddtionalDamageSummary : count.AttackDamageSummary) += static_cast<uint64_t>(main);
        count.AddMaxAttackDamage(static_cast<uint64_t>(main + more));
      }
      if (IsDeadHP()) {
        ChipFunction::SearchAbilityFunctionDefeat();
        ChipFunction::DefeatRecover();
      } else {
        // Only survivors get the ailment. The ID and percentage may be the weapon's, which Take
        // wrote over the attacker's own.
        ProcStatus(attacker.m_AttackStatusID, attacker.m_AttackStatusPercentage);
      }
    }
  }
  const bool holds = attacker.m_Type == eDamageType::eHold || attacker.m_Type == eDamageType::eHoldAdd;
  if (!holds && !isFriendAssist && !isGhostAssist) ExceptionalHoldRelease();
  return result;
}

// What the enemy loses by the attack itself. Its defences come one after another.
int64_t EnemyActBase::Take(Strike& strike) {
  // These names are the members of strike itself, not copies: writing to result, added or large is
  // how Take hands them back to Damage.
  auto& [attacker, from, attackType, limit, isFriend, isGhost, result, added, large] = strike;
  EnemyActBase& body = GetBody();
  if (!object->IsActive() || HasTaken(attacker.m_AtkID)) return 0;
  // Noted before the barrier is touched, so repeated contact of one attack with this object wears
  // the barrier down only once.
  DamageThrough(attacker.m_AtkID);

  if (body.IsBarrierActive() && !body.IsBarrierProtected())
    body.ChangeBarrierHP(
        body.m_AtkParam.m_EnemyGearmaidParam.ChangeBarrierHP(attacker.m_EnemyGearmaidParam.BarrierAtkCoeff));
  // Asked again after the barrier lost HP: if this hit has ended it, the same hit goes on to the
  // enemy's HP.
  if (body.IsBarrierActive()) {
    // Normal type with 0 damage is the sign by which Damage picks a guard effect or a hitmark for
    // a barrier.
    result.m_DmgResultType = eDamageResultType::eNormal;
    return 0;
  }
  if (m_bInvincibleCounter) return 0;
  // Comes after the returns for barrier and counter, so an attack stopped there is noted only on
  // the piece it touched.
  ShareWithFamily(attacker.m_AtkID);

  EntityPlayer* player = Player();
  const bool isCompanion = player && player->ActBattle.config.IsChipCompanion;
  if (!strike.IsAnswer() && !isFriend && !isGhost) ChipFunction::SearchAbilityFunctionHit(attackType, attacker);
  ChipFunction::SetWeakPointAttack(m_RcvParam, attacker, isCompanion);

  int ailment = AttackerParam::AbnormalStatusIdInvalid;
  float percentage = 0;
  const bool isPlain = attackType == AttackType::Attack && !IsOfChip(attacker.m_SpecialAttackType);
  if ((isPlain || attackType == AttackType::PhotonArts) && !isCompanion)
    ChipFunction::GetWeaponAbnormalId(ailment, percentage, attackType);
  // A weapon's ailment replaces the one the attack brought; without one, the attack keeps its own.
  if (ailment != AttackerParam::AbnormalStatusIdInvalid) {
    attacker.m_AttackStatusID = ailment;
    attacker.m_AttackStatusPercentage = percentage;
  }
  if (attackType != AttackType::Attack) {
    const float ratio = ChipFunction::GetAdditionPATEPowerRatio();
    if (ratio != 0) attacker.RecalculationSpAtkPowerCoeff(ratio);
  }

  int64_t damage = CalcDamage(attacker, &m_RcvParam, result);
  if (damage <= 0) return 0;
  // Set before SpecificChangeDamage, which gets the result too, so that an override can still turn
  // the type into a guard. Set afterwards, it would wipe that out.
  result.m_DmgResultType = eDamageResultType::eNormal;
  damage = SpecificChangeDamage(result, attacker, from, damage);
  if (isFriend) {
    CalcDamagePSEFriendRatio(attacker, damage);
    CalcDamageOPRecoveryBonusFriendRatio(attacker, damage);
  } else {
    CalcDamagePSEAttackRatio(attacker, damage);
    CalcDamageOPRecoveryBonusAttackRatio(attacker, damage);
  }
  if (damage <= 0) return 0;

  const bool isTower = Global::quest->IsEternalTower();
  if (!isFriend) {
    // Has to be stored before CalcDamageRatio, which receives it only through the attacker. The
    // value is that of the piece hit, not of its body.
    attacker.m_SuperAttackBuffRatio = superAttackBuff;
    ChipFunction::CalcDamageRatio(attacker, damage, *this, m_RcvParam, isGhost);
  }
  if (isTower) TowerQuest::CalcTowerQuestBlockSummary(attacker, attackType, damage, *this, isFriend);
  if (!isFriend) {
    if (Global::quest->IsSurvivalBattle()) CalcStoreSkillAttackUp(attacker, damage);
    // A limit of 0 means none but MaxDamage: 800 damage stays 800, while with a limit of 500 it
    // becomes 500. Chip damage below is worked out from the capped value. Friends' hits skip both.
    damage = std::min(damage, limit > 0 ? std::min(limit, MaxDamage) : MaxDamage);
    if (!strike.IsAnswer()) added = ChipFunction::CalcAddDamageRate(damage, attacker, isGhost);
    if (isTower && added != 0) TowerQuest::CalcTowerQuestBlockSummaryAddDamage(added);
    const bool onTarget = strike.IsBomb(eHitmarkType::eDamageBomTarget),
               onAll = strike.IsBomb(eHitmarkType::eDamageBomAll);
    // Only a bomb that leaves HP after its main damage gets more. With 1000 HP and 400 damage, the
    // rule works on the remaining 600; added is not yet taken off.
    if (isTower && (onTarget || onAll) && HP().Current > damage)
      large = TowerQuest::CalcTowerQuestDamageBombLargeDamage(HP().Current - damage, onTarget, onAll);
  }

  SoundHit(attacker);
  GameSystem::SlowDownForHit(attacker.m_HitWaitFrame);
  // All three amounts leave the HP in one step, so death is decided once. Only the main part is
  // returned, as Damage shows the others separately.
  result.m_Damage = damage + added + large;
  Damage_Fixed(result.m_Damage);
  if (!isFriend && !strike.IsAnswer())
    ChipFunction::SaveAttackDamage(result.m_Damage, attacker.m_bJustAttack, attackType);
  return damage;
}

void EnemyActBase::Damage_Fixed(int64_t damage) {
  // Cuts the damage to what lies above the border: at 120 HP with a border of 100, 50 becomes 20.
  // At 80 HP it becomes 0, not negative, which would heal. Kill is held by this too.
  if (HP().Border > 0) damage = std::min(damage, std::max<int64_t>(HP().Current - HP().Border, 0));
  // Super armor gets the cut damage, and gets it even when the damage is only recorded.
  superArmor.Damage(damage);
  if (HP().EnableDamageRecord) {
    HP().DamageRecord += damage;
    return;
  }
  // Death is reported only on the step from living to dead. From 30 HP a hit of 50 leaves -20 and
  // calls Dead; another hit at -20 does not.
  const bool wasAlive = !IsDeadHP();
  HP().Current -= damage;
  if (wasAlive && IsDeadHP()) GetBody().Dead();
}

template <class Visit>
void EnemyActBase::EachPart(Visit visit) {
  // A body keeps no list of its parts; they are found by their parent, so a part missing from the
  // collection is not visited.
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (enemy && enemy->GetParent() == this) visit(*enemy);
}

void EnemyActBase::Dead() {
  SetStealth(false);
  EachPart([](EnemyActBase& part) { part.Dead(); });
  TargetCollection::Current().Death(ManagedIndex);
}
// Gives back no HP of its own, so HP must be set separately for IsDeadHP to turn false. The body
// returns before its parts.
void EnemyActBase::Revive() {
  TargetCollection::Current().Revive(ManagedIndex);
  superArmor.Reset();
  OnRevive();
  EachPart([](EnemyActBase& part) { part.Revive(); });
}

void EnemyActBase::SetAbnormalStatus(int id, float percentage) {
  if (!IsDeadHP()) ProcStatus(id, percentage);
}
void EnemyActBase::ExceptionalHoldRelease() {
  if (m_bHold) SetHoldCancel();
}

bool EnemyActBase::HasTaken(uint32_t atkID) const {
  return std::find(takenAttacks_.begin(), takenAttacks_.end(), atkID) != takenAttacks_.end();
}
void EnemyActBase::DamageThrough(uint32_t atkID) {
  // A ring of 32: after slot 31 the index returns to 0 and the oldest ID is overwritten. An attack
  // forgotten that way could land again.
  takenAttacks_[nextTaken_] = atkID;
  nextTaken_ = (nextTaken_ + 1) % static_cast<int>(takenAttacks_.size());
}
// One sweep hits the body once, however many of its parts it crosses.
void EnemyActBase::ShareWithFamily(uint32_t atkID) {
  const auto share = [&](EnemyActBase& one) {
    // Take has already noted the ID on this object; a second entry would only push out an older
    // one.
    if (&one != this) one.DamageThrough(atkID);
  };
  share(GetBody());
  GetBody().EachPart(share);
}

void EnemyActBase::SetStealth(bool isStealthed) { isStealthed_ = isStealthed; }

Vec3 EnemyActBase::GetCollisionCenter() const {
  // The collider's center is relative to the object, so it has to turn with it. The object's scale
  // is not applied.
  return object->Position() + (collider.IsExist() ? object->Rotation() * collider.GetCenter() : Vec3());
}
float EnemyActBase::GetDamageHeight() const {
  // Half the height plus the center's offset gives the collider's top: height 4 with its center at
  // 2.5 gives 4.5.
  return collider.IsExist() ? collider.GetHeight() * 0.5f + collider.GetCenter().y : radius_;
}
void EnemyActBase::ChangeMarker(std::string_view node) {
  // An unknown node leaves the old marker in place.
  if (SceneObject* found = GetNode(node)) marker_ = found;
}
SceneObject* EnemyActBase::GetMeshRoot() const {
  // Looks at direct children only and takes the first whose name contains the text.
  for (auto& child : object->Children())
    if (child->name.find("MeshRoot") != std::string::npos) return child.get();
  return nullptr;
}
SceneObject* EnemyActBase::GetNode(std::string_view name) const { return object->FindBelow(name); }

float EnemyActBase::GetPlayerDistance(float playerRadius) const {
  EntityPlayer* player = Player();
  // Without a player the answer is 0, which reads the same as bodies just touching.
  if (!player) return 0;
  const Vec3 way = GetCollisionCenter() - player->object->Position();
  // Height is ignored. Centers 5 apart with radii 1.5 and 0.5 give 3.
  return Magnitude(Vec2{way.x, way.z}) - GetDamageRadius() - playerRadius;
}

// On the side that the player sees, between its middle and the player's.
Vec3 EnemyActBase::GetHitmarkPos() const {
  const Vec3 center = GetCollisionCenter();
  EntityPlayer* player = Player();
  if (!player) return center;
  const Vec3 to = player->object->Position() - center;
  const Vec2 way = Normalize(Vec2{to.x, to.z}) * GetDamageRadius();
  // The height is the mean of the cursor's and half the player's damage height: 2 and 1.8 give (2
  // + 0.9) / 2 = 1.45.
  const float height = GetTargetCursorTransform()->Position().y;
  const float playerHeight = player->ActBattle.entityAdapter.GetDamageHeight() * 0.5f;
  return {center.x + way.x, (height + playerHeight) / 2, center.z + way.y};
}
void EnemyActBase::SoundHit(const AttackerParam& attacker) const {
  if (BattleCommonSE* sounds = GameSystem::battleCommonSE)
    sounds->NoteOnEnemyDamage(GetCollisionCenter(), attacker.m_HitmarkType);
}
void EnemyActBase::SetGuardEffect() {
  EffectInstance::Request("NormalGuardmark", object->Position(), 0, object->Rotation());
}
