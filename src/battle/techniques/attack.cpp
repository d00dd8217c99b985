/*
 * Runs an attack of the player through its waves: when each is due, whom it reaches and what is
 * handed to the caster to strike with. Start comes first, because it stores the caster that the
 * other steps rely on. Update then times the waves, and Strike passes the living enemies within
 * reach to Hit. An attack number drawn from the caster marks who has been hit already, and a new
 * number lets the same enemies be hit again. Follow passes the state on to a further attack.
 */
#include "battle/techniques/attack.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "definitions/global.hpp"
#include "enemies/target_collection.hpp"

ParticleEffectManager::ResourceKey Attack::Key(std::string_view effect) const {
  using enum ParticleEffectManager::Category;
  return {info.IsTechnic() ? Technique : PhotonArts, effect};
}

void Attack::Start(PlayerActBattle& by) {
  caster = &by;
  // A follow-up of the same blow keeps the number it was given, so enemies already hit under it
  // are spared.
  if (!isSameBlow) number_ = by.battleParameter.attackParameter.NextAreaAttack();
  Begin();
  // Read after Begin, so a life that Begin sets still counts.
  left_ = waves.life;
}

// The first look at the enemies is one update after the start. From the first wave on it looks in each update, and
// finds those whom the wave has not hit yet.
void Attack::Update(float frames) {
  const bool isDue = wave_ < waves.count && sinceWave_ > Gap(wave_);
  if (isDue || (wave_ > 0 && !sparesLate)) Strike(isDue);
  if (isDue) {
    // After the first wave the number stays, so later looks skip those already hit. With
    // sparesLate there are no later looks, and the number can move on at once.
    if (wave_ > 0 || sparesLate) number_ = caster->battleParameter.attackParameter.NextAreaAttack();
    ++wave_;
    sinceWave_ = 0;
  }
  sinceWave_ += frames;
  left_ -= frames;
  Step(frames);
}

void Attack::StrikeAll() {
  Strike(false);
  // Taken after the strike, so the next one can hit the same enemies again.
  number_ = caster->battleParameter.attackParameter.NextAreaAttack();
}

void Attack::Strike(bool isWave) {
  EnemyActBase* target = Target();
  const auto visit = [&](EnemyActBase& enemy) {
    if (enemy.IsStealth() || enemy.m_bDisableDamage || &enemy == spared.Get() || !Reaches(enemy)) return;
    if (!enemy.HasTaken(number_)) Hit(enemy);
    // Called for everyone in reach of a due wave, even those whom the number kept from being hit.
    if (isWave) OnWave(enemy, wave_);
  };
  // The target comes first, and the loop below leaves it out so that it is not visited twice.
  if (target && !target->IsDeadHP()) visit(*target);
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    if (&enemy != target) visit(enemy);
  });
}

void Attack::Hit(EnemyActBase& enemy, uint32_t number) {
  PlayerActBattle::Hit hit{.info = info, .force = force, .chip = chip, .hasHit = &hasHit};
  hit.info.SpecificID = Kind(wave_);
  hit.strength = Strength(wave_);
  hit.number = number;
  hit.from = from;
  const bool isShot = from.directivity == BattleUtility::eDirectivity::eShoot;
  // A shot keeps its own origin and is judged for each enemy; anything else strikes from the
  // attack's place in the direction it is turned.
  if (isShot)
    hit.place = from.point;
  else {
    hit.place = hit.from.point = place;
    hit.from.dir = turn * Forward;
  }
  hit.isJustAttack = isJustAttack;
  hit.falloff = falloff;
  hit.judgesEach = isShot;
  hit.isPlain = isPlain;
  hit.element = element;
  bool& isWithoutCP = caster->battleParameter.m_AtkParam.m_IsDisableActivateRecoverCP;
  // The flag belongs to the caster and outlives this hit, so it is put back afterwards. One that
  // was already set stays set.
  const bool was = std::exchange(isWithoutCP, isWithoutCP || !bringsCP);
  hasMissed = caster->Strike(hit, enemy).m_DmgResultType == BattleUtility::eDamageResultType::eNoDamage;
  isWithoutCP = was;
}

void Attack::Follow(const Ref<Attack>& next, Vec3 at, EnemyActBase* struck) const {
  next->info = info;
  next->chip = chip;
  next->place = at;
  next->turn = turn;
  next->isCharged = isCharged;
  next->isJustAttack = isJustAttack;
  // The enemy just struck is left out of the follow-up.
  next->spared = struck;
  // Only matters if the next attack has isSameBlow; otherwise its Start draws a new number.
  next->number_ = number_;
  caster->attacks.Start(next, *caster);
}

void Attack::OneShot(std::string_view effect, Vec3 at, Quat turned, const EffectOption& option) const {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct(Key(effect), effects->None, at, turned, option);
}
void Attack::OneShot(std::string_view effect, SceneObject* followed, const EffectOption& option) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (effects && followed) effects->CreateOneShot_Target(Key(effect), effects->None, followed, {}, {}, option);
}
// The caller has to keep the result, as the loop ends when it is released.
Running Attack::Loop(std::string_view effect, SceneObject* followed, const EffectOption& option) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || !followed) return nullptr;
  return KillAtEnd(effects->CreateLoop_Target(Key(effect), effects->None, followed, {}, {}, option));
}
Running Attack::Loop(std::string_view effect, Vec3 at, Quat turned) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  return effects ? KillAtEnd(effects->CreateLoop_Direct(Key(effect), effects->None, at, turned)) : nullptr;
}
Running Attack::FadingLoop(std::string_view effect, SceneObject* followed) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  return effects && followed ? FadeAtEnd(effects->CreateLoop_Target(Key(effect), effects->None, followed)) : nullptr;
}
std::string Attack::LaunchSound(std::string_view technique) const {
  return (isCharged ? "Lunch_Chg_" : "Lunch_") + std::string(technique);
}
Running Attack::Play(std::string_view sound) const { return caster->Play(sound); }
void Attack::PlayOnce(std::string_view sound) const { caster->PlayOnce(sound); }

SceneObject* Attack::Caster() const {
  SceneObject* spine = caster->entityAdapter.nodes.Nodes[ActorPartial::SkeletonNode::Spine];
  return spine ? spine : &caster->entityAdapter.Transform();
}
SceneObject* Attack::Source() const {
  const WeaponInfo* weapon = caster->entityAdapter.weapon;
  // Without a weapon or its card, effects start from the caster instead.
  return weapon && weapon->card ? weapon->card.Get() : Caster();
}
EnemyActBase* Attack::Target() const { return caster->GetSelfTargetEnemy(); }

bool Attack::Reaches(const EnemyActBase& enemy) const {
  const Vec3 at = seeksMark ? enemy.GetTargetCursorTransform()->Position() : enemy.GetCollisionCenter();
  const float distance = isBall ? Distance(place, Ground::Flat(at)) : Ground::Distance(place, at);
  // A radius of 2 reaches an enemy of radius 0.5 up to a distance of 2.5, while a radius of 0
  // reaches nobody. A height of 0 means no limit in height.
  return radius > 0 && distance <= radius + enemy.GetDamageRadius() && (height == 0 || IsInPillar(height, enemy, at.y));
}
int Attack::Setting() const { return caster->SettingOf(chip); }
float Attack::PrepareTime() const {
  using enum Definition::WeaponType;
  const auto weapon = caster->entityAdapter.GetEquippedWeaponType();
  return weapon == Rod || weapon == Talis || weapon == Wand || weapon == JetBoots ? 0 : 0.2f;
}
