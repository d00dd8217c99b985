// What a character's attacks do to enemies, and what its clips tell it.
#include <cmath>
#include <map>

#include "base/number.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/technique_table.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "character/entity_shadow.hpp"
#include "definitions/global.hpp"
#include "definitions/utility.hpp"
#include "enemies/enemy_navigation.hpp"
#include "enemies/target_collection.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"
#include "status/ghost_settings.hpp"

using namespace BattleUtility;

bool PlayerActBattle::IsInAttackStartRange() const {
  const EnemyActBase* target = GetSelfTargetEnemy();
  const float range = entityAdapter.GetAttackRange();
  // Everywhere needs only a target. Otherwise the radii count too: a start range of 1, a damage
  // radius of 0.5 and a weapon range of 2 reach 3.5. Without a target the answer is false.
  return target && (range == WeaponParam::Everywhere ||
                    Ground::Distance(target->GetCollisionCenter(), entityAdapter.Transform().Position()) <=
                        entityAdapter.GetAttackStartRange() + target->GetDamageRadius() + range);
}

// Fills the attack values that all of this character's strikes share. It has to run for each enemy
// right before AttackCalc, which reads them, and whoever wants other values has to write them in
// between.
void PlayerActBattle::SetupBeforeDamage(const Hit& hit, const EnemyActBase& enemy) {
  using Definition::SpAttackID;
  auto& attacker = battleParameter.m_AtkParam;
  auto& attack = battleParameter.attackParameter;
  // Weak point and distance are usually taken from the selected target, even when another enemy is
  // struck. Only judgesEach looks at the struck one.
  const EnemyActBase* judged = hit.judgesEach ? &enemy : GetSelfTargetEnemy();
  const Actor::ID id = selector.actorID;
  const auto& [type, kind, mark, impulse, knockBack, wait] = hit.force;

  ChipFunction::SetPATEChipIndex(hit.info, hit.chip);
  // A magnification other than 0 stands as it is. With 0 it is looked up, by the strength if one
  // is given, else by the SpecificID.
  attacker.m_SpAtkPowerCoeff =
      hit.magnification != 0
          ? hit.magnification
          : GameSystem::playerData.GetPlayerSpecificMagnification(
                selector, config.EnableSkillMagnification && !hit.isPlain, attacker,
                hit.strength == Definition::PlayerAttackSpecificID::eInvalid ? hit.info.SpecificID : hit.strength,
                hit.chip);
  attacker.m_BasePowerCoeff = GameSystem::playerData.GetPlayerBasicAttackPower(
      attacker, hit.chip, hit.info.SpAttackID, hit.info.FunctionID, entityAdapter.GetEquippedWeaponType(),
      config.ReferenceChildChip, config.IsChipCompanion);
  attacker.m_MainCriticalAdditiveRatio = ChipFunction::GetCriticalAdditiveRatio(config.IsChipCompanion);
  attacker.m_JustAttackUpRatio = ChipFunction::GetJustAttackUpRatio(config.IsChipCompanion);

  // A number other than 0 marks an attack with a life of its own. It brings its number, place and
  // just attack along, so it does not matter what the character has done since.
  attacker.m_AtkID = hit.number != 0 ? hit.number : attack.GetAtkID(ePcAtkChrIdType::eAtk);
  attacker.m_AttackerPos = hit.number != 0 ? hit.place : entityAdapter.Transform().Position();
  attacker.m_bJustAttack = hit.number != 0 ? hit.isJustAttack : attack.m_bJustAttack;
  attacker.m_HitmarkType = mark;
  attacker.m_HitmarkSize = -1;
  attacker.m_AttackType = kind;
  attacker.m_DecrementRateByDistance = 1;
  // Only firearms lose power on the way, and only with a judged enemy. Everything else keeps the 1
  // set above.
  if (hit.falloff && judged && kind == eFireArm)
    attacker.m_DecrementRateByDistance = hit.falloff->At(judged->GetPlayerDistance(entityAdapter.GetRadius()));
  attacker.m_Type = type;
  attacker.m_vImpulse = impulse;
  attacker.m_HitWaitFrame = wait;
  attacker.m_SpecialAttackType = eHitmarkType::eNone;
  // Of many bullets only the first one that hits may bring the ailment.
  const bool isLaterBullet =
      hit.hasHit && *hit.hasHit && Definition::WithoutCopy(hit.info.SpAttackID) == SpAttackID::TEC_Ilgrantz;
  attacker.m_AttackStatusID = hit.info.IsTechnic() && !isLaterBullet
                                  ? GameSystem::playerData.GetPlayerBasicAttackAttributeStateID(hit.info.SpAttackID)
                                  : AttackerParam::AbnormalStatusIdInvalid;
  attacker.m_AttackStatusPercentage = 0;
  attacker.m_AttackInfo = hit.info;

  // Without a weak point the last one counts.
  auto& weakPoint = attack.m_BeforeEffectiveAttribute;
  // weakPoint refers to the stored attribute, so a find is remembered for later strikes, and
  // without a find the old one stays.
  if (auto found = CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(id, attacker, judged);
      found != Definition::MagicAttribute::None)
    weakPoint = found;
  attacker.m_AttackAttr = weakPoint;
  // A technique strikes with its own element, not with the weak point found above.
  if (hit.info.IsTechnic()) {
    const auto own = attacker.m_AttackAttr = Definition::Utility::GetTechniqueAttribute(hit.info.SpAttackID);
    // The mark is reckoned from the element, so both enums have to keep the same order from eFoie
    // on. An element numbered 2 gives the mark two after eFoie. A mark set by the hit itself is
    // kept.
    if (mark == eHitmarkType::eNone && own != Definition::MagicAttribute::None)
      attacker.m_HitmarkType = static_cast<eHitmarkType>(static_cast<int>(eHitmarkType::eFoie) + static_cast<int>(own));
  }
  // An element given with the hit overrules both the weak point and the technique.
  // SetAttributeValue comes after it, because it works on the final attributes.
  if (hit.element) attacker.m_AttackAttr = *hit.element;
  CalcEnemyWeakPoint::SetAttributeValue(attacker, id);
  if (config.GhostParameter)
    attacker.m_GhostAttackDamageUpRatio = Global::questGhost->GetGhostAttackDamageUpRatio(hit.chip);
}

DamageResult PlayerActBattle::Strike(const Hit& hit, EnemyActBase& enemy) {
  SetupBeforeDamage(hit, enemy);
  return AttackCalc(enemy, hit);
}
template <class Reaches>
bool PlayerActBattle::StrikeAll(const Hit& hit, Reaches reaches) {
  bool hasDamaged = false;
  const auto strike = [&](EnemyActBase& enemy) {
    // The unseen and those that take no damage are passed over before the shared attack values are
    // touched.
    if (enemy.IsStealth() || enemy.m_bDisableDamage || !reaches(enemy)) return;
    // The operator does not stop at the first success, so every enemy in reach is struck, and the
    // result tells whether one of them was hurt.
    hasDamaged |= Strike(hit, enemy).m_DmgResultType != eDamageResultType::eNoDamage;
  };
  EnemyActBase* target = hit.startsWithTarget ? GetSelfTargetEnemy() : nullptr;
  // The target comes again in the loop below. AttackCalc then finds its number recorded and does
  // nothing, so it suffers once but first.
  if (target && !target->IsDeadHP()) strike(*target);
  TargetCollection::Current().EachLiving(strike);  // who has suffered is safe
  return hasDamaged;
}
bool PlayerActBattle::Strike(const Hit& hit, const Fan& fan) {
  return StrikeAll(hit, [&](const EnemyActBase& enemy) { return fan.Reaches(entityAdapter.Transform(), enemy); });
}
void PlayerActBattle::Strike(const Hit& hit, const Box& box) {
  StrikeAll(hit, [&](const EnemyActBase& enemy) { return box.Reaches(entityAdapter.Transform(), enemy); });
}
void PlayerActBattle::Shoot(const Hit& hit) {
  // Goes straight to the selected target, without the questions that StrikeAll asks and without a
  // check of reach.
  if (EnemyActBase* target = GetSelfTargetEnemy()) Strike(hit, *target);
}
void PlayerActBattle::Strike(const Hit& hit, Vec3 place, float radius) {
  StrikeAll(hit, [&](const EnemyActBase& enemy) {
    // The character's own radius widens the circle: a radius of 2, an enemy of 1 and a character
    // of 0.5 reach 3.5.
    return Ground::Distance(place, enemy.GetCollisionCenter()) <=
           radius + enemy.GetDamageRadius() + entityAdapter.GetRadius();
  });
}

// Expects SetupBeforeDamage to have filled m_AtkParam for this very enemy. An empty result means
// that nothing was struck, and then neither counts nor gauges move.
DamageResult PlayerActBattle::AttackCalc(EnemyActBase& enemy, const Hit& hit) {
  using Definition::AttackType;
  auto& attacker = battleParameter.m_AtkParam;
  if (battleParameter.m_IsTimeUp) return {};
  if (attacker.m_Type != eDamageType::eHoldCancel) {
    // One attack number strikes an enemy once. It is recorded before the miss is rolled, so a miss
    // stands for that number and cannot be tried again in the next frame. Ending a hold skips both
    // checks.
    if (!battleParameter.attackParameter.Record(attacker.m_AtkID, enemy.ManagedIndex)) return {};
    if (statusAilment.m_AttributeStatus.IsActiveState() && statusAilment.m_AttributeStatus.CheckAttackMiss() &&
        !IsStoreSkillInvincible())
      return {};
  }
  // The flag is shared by the hits of one attack: the first finds false and leaves true. Without a
  // flag each hit counts as a first one.
  const bool hasHit = hit.hasHit && std::exchange(*hit.hasHit, true);
  if (!config.IsChipCompanion) ChipFunction::TapAttackParamUp(hit.info, hasHit, attacker.m_bJustAttack);
  const AttackType type = hit.info.IsPhotonArts() ? AttackType::PhotonArts
                          : hit.info.IsTechnic()  ? AttackType::Technique
                                                  : AttackType::Attack;
  if (enemy.GetBody().IsBarrierActive())
    attacker.m_EnemyGearmaidParam.BarrierAtkCoeff =
        config.GhostParameter
            ? 1
            : Contents::EGearmaid::BarrierAtkCoeffAccessor::GetEGearmaidBarrierAtkCoefficient(hit.info);
  Directivity from = hit.from;
  // Without a direction the blow comes from where the character stands and looks. An explosion is
  // reckoned anew for each enemy, from its point to that enemy.
  if (from.directivity == eDirectivity::eNone)
    from = Directivity::Direct(entityAdapter.Transform().Position(), entityAdapter.Forward());
  if (from.directivity == eDirectivity::eExplosion) from = Directivity::Explosion(from.point, enemy.object->Position());
  const DamageResult result = enemy.Damage(attacker, from, type, hit.force.knockBack, hit.limit,
                                           selector.actorID == Actor::ID::Friend, selector.actorID == Actor::ID::Ghost);

  // A strike counts once, at its first hit, and only if it took at least 1 point.
  if (auto* counts = Counts(Actor::ID::Player); counts && result.m_Damage >= 1 && !hasHit) {  // whoever strikes
    if (hit.info.IsNormalAttack()) ++counts->NormalAttackCount;
    if (attacker.m_bJustAttack) ++counts->JACount;
  }
  // Gauge and CP are only for blows that did damage.
  if (result.m_DmgResultType == eDamageResultType::eNoDamage) return result;
  if (selector.actorID == Actor::ID::Player) Global::questPlayer->AddGhostGaugePoint_PlayerSpAttack(hit.info);
  if (config.IsRecoverCPAtHit) RecoverCPAtHit(hit);
  return result;
}

void PlayerActBattle::Launch(const Ref<Attack>& attack, Vec3 place, std::optional<Quat> turn) {
  const EnemyActBase* target = GetSelfTargetEnemy();
  const SceneObject& body = entityAdapter.Transform();
  attack->info.WeaponType = entityAdapter.GetEquippedWeaponType();
  // Fixed at the launch. The attack may land when the character is long in another action, whose
  // flag would be the wrong one.
  attack->isJustAttack = battleParameter.attackParameter.m_bJustAttack;
  attack->place = place;
  // A given turn comes first, then the way to the target's cursor, and without a target the
  // character's own direction.
  attack->turn = turn     ? *turn
                 : target ? Quat::Look(target->GetTargetCursorTransform()->Position() - place)
                          : body.Rotation();
  attacks.Start(attack, *this);
}

void PlayerActBattle::StrikeByChip(const ChipStrike& strike) {
  using enum Definition::PlayerAttackSpecificID;
  auto& attacker = battleParameter.m_AtkParam;
  const eHitmarkType mark = strike.mark;
  const bool isJudgement = strike.id == Chip_Judgement, isLight = isJudgement && mark != eHitmarkType::eDamageBomAll;
  // The mascot's cannon and answers to an avoid show slashes, and strike with the player's element.
  const bool isSlash = isLight && (mark == eHitmarkType::eDamageBomTarget || mark == eHitmarkType::eCounter);
  // The strike gets a number of its own, so Record does not take it for the swing that set it off.
  // Light strikes do not push the enemy back.
  Hit hit{
      .force = {.kind = strike.kind, .mark = isSlash ? eHitmarkType::eSlash : mark, .knockBack = isLight ? 0.0f : 1.0f},
      .chip = strike.chip,
      .limit = strike.limit,
      .judgesEach = isLight && strike.isOnAll,
      .number = battleParameter.attackParameter.NextAreaAttack(),
      .magnification = strike.strength,
      .place = entityAdapter.Transform().Position()};
  // Chip_Judgement leaves the element open, and SetupBeforeDamage then keeps the attribute it has
  // found.
  if (!isJudgement) hit.element = strike.element;
  hit.info.SetChipFunctionID(strike.function);
  hit.info.SpecificID = strike.id;
  // Cuts off the fraction: 12.9 adds 12.
  const float power = std::trunc(strike.power);
  // What a chip shoots weakens on a long way like the weapon's own shots.
  const bool weakens = strike.kind == eFireArm && strike.id != Chip_DamageBomb &&
                       strike.function != Definition::FunctionID::ConstantTimeDamage;
  // Measured once, to the selected target. Every enemy struck by this call gets the same rate.
  const float rate =
      weakens ? GetWeaponParam(entityAdapter.GetEquippedWeaponType()).Shots.At(GetTargetEnemyDistance()) : 1;
  const auto hits = [&](EnemyActBase& enemy) {
    if (enemy.IsStealth()) return;
    const Vec3 at = enemy.GetTargetCursorTransform()->Position();
    // Has to come before the lines below, because it writes the rate, the mark size, the special
    // type and the ailment itself and would wipe them out.
    SetupBeforeDamage(hit, enemy);
    attacker.m_DecrementRateByDistance = rate;
    attacker.m_HitmarkSize = strike.markSize;
    attacker.SetSpecialAttackType(mark);
    attacker.m_AttackStatusID = strike.ailment;
    attacker.m_DamageBomAttribute = strike.elementValue;
    attacker.m_bPureDamageBom = strike.isPure;
    // Added for this one blow and taken off again, not saved and restored, so that a change made
    // by a chip in between survives.
    attacker.AdditiveAttack[strike.kind] += power;
    AttackCalc(enemy, hit);
    attacker.AdditiveAttack[strike.kind] -= power;  // chips may have changed it meanwhile
    // These values are shared with the character's other strikes, which would otherwise pass as a
    // chip's damage too.
    attacker.m_bPureDamageBom = false;
    attacker.m_SpecialAttackType = eHitmarkType::eNone;

    ParticleEffectManager* effects = Global::particleEffectManager;
    const auto show = [&](const char* effect, Vec3 place) {
      if (effects)
        effects->CreateOneShot_Direct({ParticleEffectManager::Category::Chip, effect}, effects->None, place, {});
    };
    // The effect does not depend on what AttackCalc returned, so a missed or harmless blow shows
    // it as well.
    if (mark == eHitmarkType::eJudgment) show("Judgment", at);
    if (mark == eHitmarkType::eGranz) {
      show("Grantz_Start", at + Up * 0.2f);
      show("Grantz_Bullet", at + Up * 0.2f);
    }
  };
  // A target named by the strike goes before the selected one. For isOnAll neither is needed.
  EnemyActBase* target = strike.target ? strike.target : GetSelfTargetEnemy();
  if (strike.isOnAll)
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      // Only light strikes also hit the parts of an enemy.
      if (isLight || !enemy.IsParts()) hits(enemy);
    });
  else if (target)
    hits(*target);
}

bool PlayerActBattle::ThrowBomb(ChipSlot slot) {
  const Ref<Attack> bomb = MakeBomb(slot);
  // Aim may refuse, and then nothing flies. The result still says true, since it only tells
  // whether the slot holds a bomb.
  if (bomb && Aim(*bomb)) attacks.Start(bomb, *this);
  return bomb != nullptr;
}

void PlayerActBattle::RecoverCPAtHit(const Hit& hit) {
  using ID = Definition::PlayerAttackSpecificID;
  int cp = 0;
  // Strikes by chips have set m_SpecialAttackType before AttackCalc leads here, which is how they
  // are told from blows of the weapon.
  const bool isPlain =
      !hit.info.IsPhotonArts() && !hit.info.IsTechnic() && !IsOfChip(battleParameter.m_AtkParam.m_SpecialAttackType);
  if (ActorControlPanel::AttackRecoverCP && (isPlain || hit.info.SpecificID == ID::DSaber_Tornado3A)) {
    const WeaponInfo* weapon = entityAdapter.weapon;
    cp = GetWeaponParam(weapon ? weapon->Type : Definition::WeaponType::None).AttackRecoverCP;
    if (weapon) ChipFunction::GetCPRecoveryUpRatio(cp);
    // Comes after the chips' ratio and replaces it. The value added below still counts.
    if (Anime().IsGunMode()) cp = 3;  // a gun slash, whatever the chips do
  }
  // Stands outside the condition, so chips can bring CP for photon arts and techniques too,
  // starting from 0.
  ChipFunction::GetCPRecoveryUpValue(cp);
  if (cp != 0) Global::questPlayer->AddCPLimit(cp);
}

void PlayerActBattle::OnClipEvent(const ClipEvent& event, const ClipState& state) {
  // Events of a clip that has no say at the moment are dropped as a whole, with their sounds and
  // effects.
  if (!Anime().IsAnimationEventPermission(state)) return;
  using Self = PlayerActBattle;
  static constexpr auto openWindow = [](Self& self, const ClipEvent& event) {
    // A fresh number for each window lets the same enemy be struck again. That is how
    // AttackEndAndStart makes a new blow without closing the window.
    self.battleParameter.attackParameter.IncrementAtkID();
    self.actionParameter.m_bInAttackFrame = true;
    self.actionParameter.m_AttackFrameID = event.number;
  };
  static constexpr auto raiseHands = [](Self& self, const ClipEvent&) { self.actionParameter.HasRaisedHands = true; };
  // Some events count for one kind of action only.
  static constexpr auto isMeant = [](const Self& self, const ClipEvent& event) {
    const ActID action = self.GetActID();
    // A clip shared by several actions numbers its events: 1 for a photon art, 2 for a
    // SpecialAction, 0 for anything else.
    return event.number == (action == ActID::ChipPhotonArts ? 1 : action == ActID::SpecialAction ? 2 : 0);
  };
  // These have an event for the sound of a swing. The others sound when their trace begins.
  static constexpr auto swingsByEvent = [](Definition::WeaponType type) {
    using enum Definition::WeaponType;
    return type == DoubleSaber || type == JetBoots || type == DualBlade;
  };
  // Built at the first call and shared by all characters. So the functions capture nothing and get
  // the character as an argument. An operation without an entry here simply goes on to the code
  // below the table.
  static const std::map<std::string_view, void (*)(Self&, const ClipEvent&)> events{
      {"AttackStart", openWindow},
      {"AttackEndAndStart", openWindow},
      {"AttackEnd",
       [](Self& self, const ClipEvent&) {
         self.actionParameter.m_bInAttackFrame = false;
         self.actionParameter.m_AttackFrameID = 0;
       }},
      {"BootTriggerEvent",
       [](Self& self, const ClipEvent& event) {
         // A shot needs a number of its own as well, or Record would refuse it for an enemy that
         // the last one struck.
         self.battleParameter.attackParameter.IncrementAtkID();
         self.actionParameter.IsBootTriggerEvent = true;
         self.actionParameter.m_AttackFrameID = event.number;
       }},
      {"AttackMoveStart",
       [](Self& self, const ClipEvent& event) {
         self.entityAdapter.movement.m_fInAttackMotionTotalMoveDistance = event.real;
       }},
      {"AttackMoveEnd",
       [](Self& self, const ClipEvent&) { self.entityAdapter.movement.m_fInAttackMotionTotalMoveDistance = 0; }},
      {"CancelToAttack", [](Self& self, const ClipEvent&) { self.actionParameter.cancel.ByAttack = true; }},
      {"CancelToAttackC",
       [](Self& self, const ClipEvent& event) { self.actionParameter.cancel.ByAttack |= isMeant(self, event); }},
      {"CancelToAvoid", [](Self& self, const ClipEvent&) { self.actionParameter.cancel.ByAvoid = true; }},
      {"CancelToAvoidC",
       [](Self& self, const ClipEvent& event) { self.actionParameter.cancel.ByAvoid |= isMeant(self, event); }},
      {"CancelToChip", [](Self& self, const ClipEvent&) { self.actionParameter.cancel.ByChip = true; }},
      {"CancelGround", [](Self& self, const ClipEvent&) { self.actionParameter.CancelActionOnTheGround = true; }},
      {"OnFieldTechnicStartMotionEnd", raiseHands},
      {"OnTargetTechnicStartMotionEnd", raiseHands},
      {"StartInvincible",
       [](Self& self, const ClipEvent&) {
         self.battleParameter.invincible.IsInvincibleState = true;
         const bool isTwinMachineGun =
             self.entityAdapter.GetEquippedWeaponType() == Definition::WeaponType::TwinMachineGun;
         // Added to the flag, not assigned, so an earlier avoid is not forgotten when another
         // weapon becomes invincible.
         self.battleParameter.HasAvoided |= isTwinMachineGun && self.GetActID() == ActID::SpecialAction;  // it rolls
       }},
      {"EndInvincible",
       [](Self& self, const ClipEvent&) { self.battleParameter.invincible.IsInvincibleState = false; }},
      {"EnableGravity", [](Self& self, const ClipEvent&) { self.entityAdapter.IsEnableGravity = true; }},
      {"DisableGravity", [](Self& self, const ClipEvent&) { self.entityAdapter.IsEnableGravity = false; }},
      {"SuperArmorStart", [](Self& self, const ClipEvent&) { self.battleParameter.m_IsEnableExtraSuperArmor = true; }},
      {"SuperArmorEnd", [](Self& self, const ClipEvent&) { self.battleParameter.m_IsEnableExtraSuperArmor = false; }},
      {"HyperArmorStart", [](Self& self, const ClipEvent&) { self.battleParameter.m_IsEnableHyperArmor = true; }},
      {"HyperArmorEnd", [](Self& self, const ClipEvent&) { self.battleParameter.m_IsEnableHyperArmor = false; }},
      {"SetAnimSpeed",
       [](Self& self, const ClipEvent& event) {
         // Kept for MotionSpeed, which the actions ask again in later frames.
         self.Anime().SetAnimSpeedRatioEdit(event.real);
         const auto weapon = self.entityAdapter.GetEquippedWeaponType();
         // Relies on the order of WeaponType: only the types from Rod to Wand get the new speed at
         // once, and their fading keeps pace with it.
         if (weapon < Definition::WeaponType::Rod || weapon > Definition::WeaponType::Wand) return;
         const float speed = event.real * ChipFunction::GetMotionSpeedRatio(self.config.IsChipCompanion);
         self.Anime().SetAnimSpeedRatio(speed);
         self.fade_.Speed(speed);
       }},
      {"StartInvisible", [](Self& self, const ClipEvent&) { self.fade_.Hide(); }},
      {"EndInvisible", [](Self& self, const ClipEvent&) { self.fade_.Show(); }},
      {"Eff_MirageStep",
       [](Self& self, const ClipEvent& event) {
         const auto weapon = self.entityAdapter.GetEquippedWeaponType();
         if (weapon != Definition::WeaponType::JetBoots && weapon != Definition::WeaponType::DualBlade) return;
         constexpr std::array sides{180.0f, 0.0f, 90.0f, -90.0f};
         // 0 turns the effect by 180 degrees, 1 by 0, 2 by 90 and 3 by -90. Any other number
         // leaves it unturned.
         const float side = event.number >= 0 && event.number < std::ssize(sides) ? sides[event.number] : 0;
         ParticleEffectManager* effects = Global::particleEffectManager;
         const Vec3 degrees = self.entityAdapter.Transform().Rotation().ToEuler() + Up * side;
         if (effects)
           effects->CreateOneShot_Target({ParticleEffectManager::Category::Action, "MirageStep"}, effects->None,
                                         self.entityAdapter.nodes.Nodes[Node::Spine], {}, degrees,
                                         {.DisableAttachRotation = true});
       }},
      {"Eff_JustAttack", [](Self& self, const ClipEvent&) { self.TriggerJustAttack(); }},
      {"Eff_JustAttack_End", [](Self& self, const ClipEvent&) { self.justAttackMark_ = nullptr; }},
      {"Eff_Guard_Begin",
       [](Self& self, const ClipEvent&) {
         const bool hasMark = self.entityAdapter.GetEquippedWeaponType() == Definition::WeaponType::Partizan;
         // A second Begin without an End keeps the mark that is already there.
         if (hasMark && !self.guardMark_)
           self.guardMark_ = EffectInstance::Hold("PartisanGuardmark", &self.entityAdapter.Transform(),
                                                  EffectForm{.offset = {0, 1.2f, 1}});
       }},
      {"Eff_Guard_End", [](Self& self, const ClipEvent&) { self.guardMark_ = nullptr; }},
      {"Eff_JustAttackC",
       [](Self& self, const ClipEvent& event) {
         if (isMeant(self, event)) self.TriggerJustAttack();
       }},
      {"Eff_JustAttackC_End",
       [](Self& self, const ClipEvent& event) {
         if (isMeant(self, event)) self.justAttackMark_ = nullptr;
       }},
      {"Se_AvoidStep",
       [](Self& self, const ClipEvent&) { self.PlayOnce(FindAvoidSound(self.entityAdapter.GetEquippedWeaponType())); }},
      {"KatanaBattou",
       [](Self& self, const ClipEvent&) {
         if (WeaponInfo* weapon = self.entityAdapter.weapon) weapon->isSheathed = false;
       }},
      {"KatanaNoutou",
       [](Self& self, const ClipEvent&) {
         if (WeaponInfo* weapon = self.entityAdapter.weapon) weapon->isSheathed = true;
       }},
      {"Eff_BandTrace",
       [](Self& self, const ClipEvent& event) {
         const WeaponInfo* weapon = self.entityAdapter.weapon;
         if (!weapon) return;
         // 0 draws both traces, 1 leaves out the first and 2 the second.
         weapon->Trace(event.number != 1, event.number != 2);
         if (swingsByEvent(weapon->Type) || !ActorPartial::IsNormalAttack(self.GetActID())) return;
         const WeaponParam& param = GetWeaponParam(weapon->Type);
         const auto attack = static_cast<std::size_t>(self.actionParameter.CurrentProcess);
         // The first trace of an action sounds like a swing, later ones like a further swing if
         // the weapon has one for this strike. Leave resets the flag.
         const bool isFurther = std::exchange(self.actionParameter.HasSwung, true);
         self.PlayOnce(isFurther && !param.FurtherSwings[attack].empty() ? param.FurtherSwings[attack]
                                                                         : param.Swings[attack]);
       }},
      {"SE_Attack",
       [](Self& self, const ClipEvent& event) {
         const auto type = self.entityAdapter.GetEquippedWeaponType();
         // The number picks one of the three swings. Others are ignored, as they would reach
         // beyond the table.
         if (swingsByEvent(type) && event.number >= 0 && event.number < 3)
           self.PlayOnce(GetWeaponParam(type).Swings[static_cast<std::size_t>(event.number)]);
       }},
  };
  if (auto found = events.find(event.operation); found != events.end()) found->second(*this, event);
  // The ground smokes under a step, a fall and a landing: "Eff_LandingSmoke" sounds like "Landing".
  constexpr std::string_view before = "Eff_", after = "Smoke";
  // "Eff_LandingSmoke" has 16 letters, and without 4 in front and 5 behind the 7 of "Landing"
  // remain. The sound comes even where no smoke is shown.
  if (std::string_view name = event.operation; name.starts_with(before) && name.ends_with(after)) {
    if (EntityShadow::On(Global::quest->GetMapStageType()) != EntityShadow::ShadowType::NoShadow)  // it leaves prints
      EffectInstance::Request("StepSmoke", entityAdapter.Transform().Position());
    PlayOnce(name.substr(before.size(), name.size() - before.size() - after.size()));
  }
  if (const auto sound = FindWeaponSound(event.operation); !sound.empty()) PlayOnce(sound);
  ShowWeaponEffects(entityAdapter, event.operation, event.number,
                    art_ ? art_->effectLabel : ParticleEffectManager::None);
  // Weapon and art come last, so they see the flags that the table has just changed for this
  // event.
  if (weapon_) weapon_->OnEvent(event.operation, event.number);
  if (art_) art_->Raise(event.operation, event.number);
}
