// What hits do to a character. All characters of the player's side share the player's HP.
#include "base/change.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/hud/battle_ui.hpp"
#include "battle/special_ailment.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"

using namespace BattleUtility;
using A = ActorAnimation::AnimationID;

namespace {
// Both kinds are answered with the Hold action in React, never with a stagger or a fall.
bool Holds(eDamageType type) { return type == eDamageType::eHold || type == eDamageType::eHoldOnly; }

// In towers some chips soften every hit. The best one counts.
void CutDamageInTower(int64_t& damage) {
  if (!Global::quest->IsEternalTower()) return;
  int best = 0;
  for (const int percent : Global::chip->GetLimitedEffects(Definition::LimitedEffectID::EternalTowerDamageCut))
    best = std::max(best, percent);
  // With 30 as the best, 1000 becomes 700. The division cuts off fractions, so 1 would become 0;
  // Damage raises counted hits to 1 again afterwards. Values of 100 or more are ignored.
  if (best > 0 && best < 100) damage = damage * (100 - best) / 100;
}
}  // namespace

bool PlayerActBattle::IsInvincible() const {
  // The Down_Ed clip protects by itself, without any timer or buff.
  return Anime().GetCurrentAnimID() == A::Down_Ed || battleParameter.invincible.IsInvincible() ||
         battleParameter.buffs.linkSkillInvincible.IsActive() || IsStoreSkillInvincible();
}
bool PlayerActBattle::IsEnableHyperArmor() const {
  return battleParameter.m_IsEnableHyperArmor || battleParameter.buffs.linkSkillHyperArmor.IsActive();
}

// Changes the attacker's data: a blow that is resisted becomes a normal hit without impulse, and
// every later step, React included, sees it that way. An empty result means that the hit did
// nothing.
DamageResult PlayerActBattle::Damage(AttackerParam& attacker, const AtkEnemyInfo& enemy, int enemyIndex) {
  DamageResult result;
  EnemyActBase* target = GetSelfTargetEnemy();
  // Without a living target nothing hurts the character. An attack whose ID is recorded does not
  // hit again until ForgetHits.
  if (config.DamageInvalidation || battleParameter.m_bDisableDamageProcess || !target || target->IsDeadHP() ||
      battleParameter.HasHit(attacker.m_AtkID))
    return result;
  ChipFunction::SetDamageEnemyRace(enemy.m_RaceName);
  actionParameter.m_bEnableQTEDamage = false;  // what came after a failure has come
  // This comes before RecordHit, so an attack that meets an invincible character is not used up
  // and may still strike once the protection is over.
  if (IsInvincible()) {
    const bool isShifting = GetActID() == ActID::SpecialAction &&
                            entityAdapter.GetEquippedWeaponType() == Definition::WeaponType::TwinMachineGun;
    const bool isAvoiding = ActorPartial::IsAvoid(GetActID()) || isShifting;
    // The flag keeps one avoid from being counted again for each further hit that it evades.
    if (isAvoiding && Once(actionParameter.avoid.IsSuccess))
      if (auto* counts = Counts()) ++counts->AvoidActionCount;
    return result;
  }
  // HPConstantDamage hands this flag to the chips that cut its damage.
  battleParameter.HasAvoided = false;
  if (!IsAlive()) return result;

  const bool isArmored = IsEnableHyperArmor();
  const bool isDownInvalid = attacker.m_Type == eDamageType::eBlowBack && ChipFunction::IsDownInvalidity();
  if (isDownInvalid || (attacker.m_Type == eDamageType::eBlowBack && isArmored)) {
    attacker.m_Type = eDamageType::eNormal;
    attacker.m_vImpulse = {};
  }
  battleParameter.RecordHit(attacker.m_AtkID);

  const auto& receiver = battleParameter.m_RcvParam;
  int64_t damage = CalcDamage(attacker, &receiver, result);
  ChipFunction::CalcDamageIncreasesRatio(damage);
  // A hit of 0 still counts, unless it merely grips or cancels a grip. Only counted hits wake
  // chips, cost at least 1 HP and show a number.
  const bool counts =
      damage != 0 || (attacker.m_Type != eDamageType::eHoldOnly && attacker.m_Type != eDamageType::eHoldCancel);
  if (counts) {
    m_bDamage = actionParameter.IsStruck = true;
    ChipFunction::SearchAbilityFunctionDamageBefore();
  }
  // Each cut works on what the one before has left, so changing their order can change the result.
  ChipFunction::CalcDamageCutRate(damage, enemy);
  CalcDamagePSEDamageRatio(receiver, damage);
  CalcDamageOPRecoveryBonusDamageRatio(receiver, damage);
  CalcGuardDamageCutRatio(receiver, damage);
  CutDamageInTower(damage);
  // After all cuts, so that none of them can bring a counted hit down to 0.
  if (counts) damage = std::max<int64_t>(damage, 1);
  const int64_t shown = damage;
  // Taken from the damage after the cuts and rounded down: 250 with a ratio of 0.25 gives 62 more,
  // 312 in all. It costs HP together with the rest but gets a number of its own.
  const auto extra = To<int64_t>(std::floor(attacker.m_EnemyGearmaidParam.AddDmageRatio * static_cast<float>(shown)));
  damage += extra;

  // The chips learn the full damage before the HP changes, and those called next act while the HP
  // is still untouched.
  ChipFunction::SaveDamageInfo(damage, enemyIndex);
  ChipFunction::SearchAbilityFunctionDieHP();
  Global::quest->BattleDamage += AddHPLimit(-damage);
  if (counts) ChipFunction::SearchAbilityFunctionDamageAfter();
  // Armor answers first; only without it is the super armor asked, with the damage that includes
  // the extra part.
  const bool holds = isArmored || battleParameter.superArmor.Holds(damage);
  // Has to run after the loss and before React, which asks whether the character is alive.
  ChipFunction::NotDie();
  ChipFunction::RecoveryAfterDamage();

  const Vec3 here = entityAdapter.Transform().Position();
  // The mark sits on the side facing the attacker, at 90% of the radius and one unit up: a radius
  // of 0.5 puts it 0.45 from the middle.
  RequestHitmark(attacker.m_HitmarkType, attacker.m_HitmarkSize,
                 here + Ground::Way(here, attacker.m_AttackerPos) * (entityAdapter.GetRadius() * 0.9f) + Up);
  result.m_DmgResultType = eDamageResultType::eNormal;
  result.m_Damage = damage;
  if (auto* statistics = Counts()) statistics->AddTakenDamage(To<uint32_t>(damage));
  const bool isGuarded = counts && receiver.IsEnableDamageGuard();
  // The flag for the sound is true up to a tenth of the maximum HP: of 3000, 300 still is, 301 is
  // not.
  if (BattleCommonSE* sounds = GameSystem::battleCommonSE) {
    const Vec3 hip = entityAdapter.Node(Node::Hip);
    if (isGuarded)
      sounds->NoteOnPCGuardDamage(hip);
    else
      sounds->NoteOnPCDamage(hip, damage * 10 <= Global::questPlayer->GetMaximumHP());
  }

  // Only a counted hit uses up the mark of a lost QTE; a mere grip leaves it for the next one.
  const bool isFailure = counts && std::exchange(actionParameter.m_bQTEFailureDamage, false);
  React(result, attacker,
        {.isArmored = isArmored, .holds = holds, .isDownInvalid = isDownInvalid, .isFailure = isFailure});
  if (IsAlive())
    TakeAilments(result, attacker, enemyIndex);
  else
    PlayerDie();
  if (!isArmored) GameSystem::SlowDownForHit(attacker.m_HitWaitFrame);
  if (isGuarded) ShowGuard();
  if (counts) {
    ShowDamage(shown);
    if (extra != 0) ShowDamage(extra, BattleDamage::DamageType::PlayerDamage, 0.4f);
  }
  return result;
}

// Armor takes what would interrupt the character, apart from grips and blows that throw it.
void PlayerActBattle::React(DamageResult& result, const AttackerParam& attacker, Defence defence) {
  const bool isBlown = attacker.m_Type == eDamageType::eBlowBack;
  // A dead character absorbs nothing, so that the last hit can still throw it down.
  const bool isAbsorbed = IsAlive() && (battleParameter.m_IsEnableExtraSuperArmor || defence.holds);
  const bool bringsGrip = attacker.m_AttackStatusID == 64 || attacker.m_AttackStatusID == 65;
  if (Holds(attacker.m_Type)) {
    // A grip works only while BeginHoldActor has named an enemy; at -1 the character goes on with
    // what it does.
    result.m_bHold = actionParameter.HoldEnemyIndex != -1;
    if (result.m_bHold) SetNextAction(ActID::Hold);
  } else if (!defence.isArmored) {
    // Leaves before the impulse as well, so an absorbed hit does not push. A blow that a chip has
    // turned into a normal hit gets past this and may still stagger.
    if (isAbsorbed && !isBlown && !defence.isDownInvalid) return;
    switch (attacker.m_Type) {
      case eDamageType::eDown:
      case eDamageType::eBlowUp:
      case eDamageType::eBlowBack:
        if (auto* counts = Counts()) ++counts->DownCount;
        SetNextAction(isBlown ? ActID::BlowBack : ActID::Down);
        break;
      case eDamageType::eNormal:
        // Hits in the air do not interrupt. The grip is left to TakeAilments, and death to
        // PlayerDie.
        if (bringsGrip || !entityAdapter.IsGrounded || !IsAlive()) break;
        // With this chip the character does not stagger, but after a lost QTE it is put back to
        // Idle.
        if (!ChipFunction::IsSlopeInvalidity())
          SetNextAction(ActID::Damage);
        else if (defence.isFailure)
          SetNextAction(ActID::Idle);
        break;
      default: break;
    }
  }
  // Armored characters get here too. A blow that armor has stopped adds nothing, since Damage has
  // cleared its impulse.
  entityAdapter.movement.currentVelocity += attacker.m_vImpulse * 50;
}

void PlayerActBattle::TakeAilments(DamageResult& result, const AttackerParam& attacker, int enemyIndex) {
  auto& status = statusAilment.m_AttributeStatus;
  // Any hit that gets this far breaks ice and stun. The old state goes first, or it would wipe out
  // what this very hit brings.
  if (statusAilment.IsFrozen()) statusAilment.ResetAttributeStatus();
  if (statusAilment.IsStunned()) {
    status.ResetObstructionState();
    if (GetActID() == ActID::Shock) SetNextAction(ActID::Idle);
  }
  int id = attacker.m_AttackStatusID;
  const bool bringsGrip = id == 64 || id == 65;
  // The ailment of the enemy's gearmaid is a substitute: it applies only when the attack has none
  // itself and the character is not impaled.
  if (id == AttackerParam::AbnormalStatusIdInvalid && !statusAilment.Is(eSpecialState::eImpaledPrey))
    id = attacker.m_EnemyGearmaidParam.abnormalStatusID;
  status.CalculationStatus(id, 0);
  status.CalculationObstructionState(id, 0);
  // The special state is worked out for every hit; the result reports a grip only if it took
  // effect.
  if (status.CalculationSpecialState(id, enemyIndex, 0) && bringsGrip) result.m_bHold = true;
}

// What it has cost. The shield comes first.
int PlayerActBattle::AddHPLimit(int64_t hp, bool isPastShields) {
  GlobalQuestPlayer& points = *Global::questPlayer;
  // A loss is negative here. With 300 HP, -500 leaves 1 point, yet 500 is returned as the cost.
  // The shield is not touched.
  if (config.TutorialBattle_PlayerNotDieMode && points.GetCurrentHP() + hp < 1) {
    points.SetHPLimit(1);
    return To<int>(-hp);
  }
  int64_t battleDamage = hp;
  // When the shield takes the hit, the HP stay as they are, and what SubShield has written is the
  // cost.
  if (!isPastShields && ChipFunction::SubShield(hp, battleDamage)) return To<int>(std::abs(battleDamage));
  points.AddHPLimit(To<int>(hp));
  // Set only when a loss has got through to the HP.
  if (hp < 0) m_bDamageShieldInvalid = true;
  return To<int>(std::abs(battleDamage));
}

void PlayerActBattle::ShowGuard() {
  ParticleEffectManager* effects = Global::particleEffectManager;
  // While the last effect is still there, further guarded hits add none.
  if (guard_ || !weapon_ || !weapon_->IsEnableGuardAction() || !effects) return;
  guard_ = effects->CreateOneShot_Target({ParticleEffectManager::Category::Action, "Guard_Success"}, effects->None,
                                         entityAdapter.nodes.Nodes[Node::Spine]);
}

// Only shows the number; the HP have to be taken separately.
void PlayerActBattle::ShowDamage(int64_t damage, BattleDamage::DamageType type, float waitSecond) const {
  if (BattleUI* ui = GameSystem::battleUI)
    ui->RequestDamage({.hitPosition = entityAdapter.Node(Node::Hip),
                       .damageValue = damage,
                       .damageType = type,
                       .displayWaitSecond = waitSecond});
}

// Skips the armor, the hit records and the reactions of Damage, but unlike LoseHP it can kill.
void PlayerActBattle::HPConstantDamage(int damage) {
  if (ChipFunction::IsStoreSkillPreventDamage() || !IsAlive()) return;
  int64_t loss = damage;
  ChipFunction::CalcLimitedSBattleDamageCutRatio(loss, battleParameter.HasAvoided);
  // Keeps the number honest: 500 against a shield of 100 and 250 HP costs and shows 350.
  loss = std::min<int64_t>(loss, ChipFunction::GetShieldHP() + Global::questPlayer->GetCurrentHP());
  AddHPLimit(-loss);
  ShowDamage(loss, BattleDamage::DamageType::PlayerDamage_DoT);
  Wear(ParticleEffectManager::Category::Action, "Damage_OB01");
  if (BattleCommonSE* sounds = GameSystem::battleCommonSE) sounds->NoteOnPCOB01(entityAdapter.Node(Node::Hip));
  if (!IsAlive()) PlayerDie();
}

// Takes everything in one go and only spreads the numbers: 50 three times costs 150 at once, shown
// after 0.2, 0.4 and 0.6 seconds.
void PlayerActBattle::DirectAbnormalDamage(int damage, int times) {
  if (config.DamageInvalidation || !IsAlive()) return;
  // Widened before the multiplication, so that the product does not overflow an int.
  AddHPLimit(int64_t{-damage} * times);
  for (int i = 1; i <= times; ++i)
    ShowDamage(damage, BattleDamage::DamageType::PlayerDamage, 0.2f * static_cast<float>(i));
  if (!IsAlive()) PlayerDie();
}

void PlayerActBattle::HPRatioDamage(float ratio) {
  LoseHP(ratio * static_cast<float>(Global::questPlayer->GetCurrentHP()));
}
void PlayerActBattle::AbnormalDamage(float ratio) {
  LoseHP(ratio * static_cast<float>(Global::questPlayer->GetMaximumHP()));
}
// Shows what was really taken, which may be less than asked; nothing appears when there was
// nothing left to take.
void PlayerActBattle::LoseHP(float hp, bool isPastShields, float waitSecond) {
  if (const int damage = TakeHP(hp, isPastShields); damage > 0)
    ShowDamage(damage, BattleDamage::DamageType::PlayerDamage, waitSecond);
}
int PlayerActBattle::TakeHP(float hp, bool isPastShields) {
  // One point is held back: 40 HP and a shield of 10 allow 49, or 39 past the shield. At 1 HP
  // without a shield the result is 0, so callers must expect that nothing was lost.
  const int left = (isPastShields ? 0 : ChipFunction::GetShieldHP()) + Global::questPlayer->GetCurrentHP() - 1;
  const int damage = std::min(To<int>(hp), left);
  if (damage > 0) AddHPLimit(-damage, isPastShields);
  return damage;
}

// Called after the HP are gone. It ends ailments, announcements and boosts, also the friend's
// attack boost, since both live on the same HP, and tells the listeners last, when all that is
// done.
void PlayerActBattle::PlayerDie() {
  SetNextAction(config.PlayerNotDown ? ActID::Idle : ActID::Down);
  statusAilment.ResetAbnormalStatus();
  if (BattleUI* ui = GameSystem::battleUI) {
    ui->DisableInformationText();
    ui->StopGearmaidCutIn();
    ui->StopEnemyGearmaidDirection();
  }
  Global::questPlayer->DeactivatePSEBoost(battleParameter.m_AtkParam, battleParameter.m_RcvParam);
  if (PlayerActBattle* partner = Actor::ActBattle(Actor::ID::Friend))
    Global::questFriend->DeactivatePSEBoost(partner->battleParameter.m_AtkParam);
  stateNotifier(selector.actorID, ActorState::Event::Died);
}

void PlayerActBattle::OnBeginQTE() {
  actionParameter.m_bEnableQTE = true;
  // A character in a grip keeps its Hold action. Any other is stopped where it is and counts as
  // grounded, even in mid-air.
  if (GetActID() != ActID::Hold) {
    SetNextAction(ActID::Idle);
    Anime().StartIdle();
    entityAdapter.IsGrounded = true;
    attacks.Interrupt();
    EffectInstance::KillOfPlayer();  // they would hang there in slow motion
    if (ParticleEffectManager* effects = Global::particleEffectManager)
      effects->KillOfPlayer(ParticleEffectManager::Control::OneShot);
  }
  stateNotifier(selector.actorID, ActorState::Event::BeginQTE);
}

// After a failure the enemy's last blow hits whatever has hit before.
void PlayerActBattle::OnEndQTE(bool isWon) {
  actionParameter.m_bEnableQTE = false;
  if (isWon) {
    ChipFunction::SearchAbilityFunctionQTESuccess();
    PlayOnce("BattleQTESuccess");
    SetNextAction(ActID::QTEEscape);
  } else {
    ChipFunction::SearchAbilityFunctionQTEFailure();
    PlayOnce("BattleQTEFail");
    // Damage clears the first flag at the next attack it does not turn away at once, and the
    // second at the next hit that counts.
    actionParameter.m_bEnableQTEDamage = actionParameter.m_bQTEFailureDamage = true;
    // Without this, HasHit would turn away a final blow whose ID is already recorded.
    battleParameter.ForgetHits();
  }
}

void PlayerActBattle::ActivateRecoverHP(float ratio, float waitSecond) {
  const float hp = ratio * static_cast<float>(Global::questPlayer->GetMaximumHP());
  // Resistance takes its share of the cure: 0.25 of 1000 HP is 250, and a resistance of 0.5 leaves
  // 125. The difference is an int, so this calls the overload below, not itself.
  ActivateRecoverHP(To<int>(hp) - To<int>(hp * statusAilment.m_AttributeStatus.GetCureResistRatio()), waitSecond);
}
// Takes the amount as it is: whoever calls this directly bypasses the resistance to cures.
void PlayerActBattle::ActivateRecoverHP(int hp, float waitSecond) {
  if (hp <= 0) return;
  Global::questPlayer->AddHPLimit(hp);
  if (BattleUI* ui = GameSystem::battleUI)
    ui->RequestCureHP(entityAdapter.Node(Node::Hip), hp, BattleDamage::DamageTargetActor::Player, waitSecond);
}
// Checks for itself first, or effect and sound would come even when nothing was absorbed.
void PlayerActBattle::ActivateAbsorption(int hp) {
  if (hp <= 0) return;
  ActivateRecoverHP(hp, 0.2f);
  EffectInstance::Request("StatusHealing", entityAdapter.nodes.Nodes[Node::Hip]);
  PlayOnce("HaltItem");
}
void PlayerActBattle::ActivateRecoverAbnormal() {
  statusAilment.ResetAbnormalStatus();
  PlayOnce("HaltItem");
}
void PlayerActBattle::ActivateRecoverCP(int cp, float waitSecond) {
  if (cp <= 0) return;
  Global::questPlayer->AddCPLimit(cp);
  if (BattleUI* ui = GameSystem::battleUI)
    ui->RequestCureCP(entityAdapter.Node(Node::Hip), cp, BattleDamage::DamageTargetActor::Player, waitSecond);
}
