/*
 * Flies the bullets of one attack and lets them hit. Fire adds a bullet; Step then ages, turns and
 * moves it by the seconds passed, and HitBetween looks for an enemy on the stretch just covered.
 * The bullets share attack_, which gets its direction anew just before a hit. One that chains gets
 * its next target from GoOn, after it has met an enemy or when its hit interval is over. Spent
 * bullets go at the end of Step.
 */
#include "battle/techniques/volley.hpp"

#include <algorithm>

#include "battle/actor/player_act_battle.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/sweep.hpp"
#include "definitions/calc.hpp"
#include "enemies/target_collection.hpp"

namespace {
// Whose part it is, or itself if it has any.
EnemyActBase* WholeOf(EnemyActBase* enemy) {
  // Stays null without a target, or when no living part shares the target's body; GoOn then looks
  // for other enemies instead.
  EnemyActBase* whole = nullptr;
  TargetCollection::Current().EachLiving([&](EnemyActBase& one) {
    if (enemy && one.IsParts() && &one.GetBody() == &enemy->GetBody()) whole = &one.GetBody();
  });
  return whole;
}
// Against the target, as long as it has a weak point.
Definition::MagicAttribute BestElement(const PlayerActBattle& by) {
  const auto found = CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(by.selector.actorID, by.battleParameter.m_AtkParam,
                                                                 by.GetSelfTargetEnemy());
  return found == Definition::MagicAttribute::None ? by.battleParameter.attackParameter.m_BeforeEffectiveAttribute
                                                   : found;
}
}  // namespace

Volley::~Volley() {
  for (Bullet& bullet : bullets_)
    if (bullet.object) bullet.object->Destroy();
}

Volley::Bullet& Volley::Fire(const Shot& shot, Vec3 from, Quat turn, EnemyActBase* target) {
  SceneObject* object = Sweep::NewProjectile("ShotBulletEntity");
  object->Position(from);
  if (!attack_.info.IsTechnic()) attack_.element = BestElement(*attack_.caster);
  if (shot.spread > 0) {
    // Sideways and up for one metre ahead: a spread of 0.1 turns the shot by at most about 6
    // degrees on either axis, in its own frame.
    const float aside = Calc::GetFRandom(-shot.spread, shot.spread), up = Calc::GetFRandom(-shot.spread, shot.spread);
    turn = turn * Quat::Look({aside, up, 1});
  }
  object->Rotation(turn);
  // With a number of its own, a bullet can hurt an enemy that another bullet of the same attack
  // has already hit.
  bullets_.push_back({.shot = shot,
                      .object = object,
                      .target = target,
                      .number = attack_.caster->battleParameter.attackParameter.NextAreaAttack(),
                      .turn = shot.turn});
  // Points into bullets_, so it must not be kept past the next Fire or Step.
  Bullet& bullet = bullets_.back();
  if (shot.chains > 0) {
    bullet.chained.reserve(static_cast<std::size_t>(std::max(shot.hits, 0)));
    bullet.whole = WholeOf(target);
  }
  return bullet;
}

void Volley::Turn(Bullet& bullet, float seconds) const {
  if (bullet.target && bullet.target->IsDeadHP()) bullet.target = attack_.caster->GetSelfTargetEnemy();
  const Shot& shot = bullet.shot;
  if (!bullet.target || bullet.age < shot.homesFrom || bullet.age >= shot.homesTo) return;
  const Vec3 way = bullet.target->GetTargetCursorTransform()->Position() - bullet.object->Position();
  // With chains at 10, a target that gets more than 5 metres away after being reached is homed on
  // again, at the first turning rate.
  if (bullet.isThere && shot.chains > 0 && Magnitude(way) > shot.chains / 2) {  // it has missed
    bullet.isThere = false;
    bullet.turn = shot.turn;
  }
  if (bullet.isThere) return;
  // A turn of 50 with a growth of 100 makes 100 degrees a second after half a second of homing.
  bullet.turn += shot.turnGrowth * seconds;
  bullet.isThere = Magnitude(way) < 1;
  if (!bullet.isThere && bullet.turn > 0)
    bullet.object->Rotation(Sweep::TurnedToward(bullet.object->Rotation(), way, bullet.turn * seconds));
}

void Volley::Step(float seconds) {
  for (std::size_t i = 0; i < bullets_.size(); ++i) {  // a hit may fire more of them
    // Moved out and back by index, because a Fire during the hit may reallocate bullets_ and leave
    // a reference dangling. New bullets are stepped in this same pass, as the size is read again.
    Bullet bullet = std::move(bullets_[i]);
    if (bullet.object) {
      bullet.age += seconds;
      Turn(bullet, seconds);
      const Vec3 from = bullet.object->Position();
      const Vec3 to = from + bullet.object->Rotation() * Forward * (bullet.shot.speed * seconds);
      bullet.object->Position(to);
      bullet.flown += bullet.shot.speed * seconds;
      bullet.sinceHit += seconds;
      const bool isChaining = bullet.shot.chains > 0;
      // A new number makes enemies already hit count as fresh. A chaining bullet waits for this
      // until it has no target left.
      if (bullet.shot.hitsEvery > 0 && bullet.sinceHit >= bullet.shot.hitsEvery && !(isChaining && bullet.target)) {
        bullet.sinceHit = 0;
        bullet.number = attack_.caster->battleParameter.attackParameter.NextAreaAttack();
        bullet.missed = nullptr;
        bullet.chained.clear();
        if (isChaining) GoOn(bullet);
      }
      // Below the ground it flies and ages on, but meets nobody.
      if (to.y >= 0) HitBetween(bullet, from, to);
    }
    bullets_[i] = std::move(bullet);
  }
  // Erased after the loop, so that no index shifts during it. A range of 0 isn't tested, and a
  // bullet whose object is gone is dropped too.
  std::erase_if(bullets_, [](Bullet& bullet) {
    const Shot& shot = bullet.shot;
    const bool isOver =
        !bullet.object || shot.hits <= 0 || bullet.age >= shot.life || (shot.range > 0 && bullet.flown >= shot.range);
    if (isOver && bullet.object) bullet.object->Destroy();
    return isOver;
  });
}

void Volley::HitBetween(Bullet& bullet, Vec3 from, Vec3 to) {
  // One that goes on from enemy to enemy would spend itself on the parts of a large one. None spends itself on an enemy
  // whom nothing hurts.
  const bool isChaining = bullet.shot.chains > 0;
  EnemyActBase* met = Sweep::First(from, to, bullet.shot.radius, [&](const EnemyActBase& enemy) {
                        return !enemy.HasTaken(bullet.number) && !enemy.GetBody().m_bDisableDamage &&
                               &enemy != bullet.missed.Get() &&
                               !(isChaining && enemy.IsParts() && &enemy != bullet.target.Get());
                      }).enemy;
  if (!met) return;
  attack_.from = BattleUtility::Directivity::Shoot(from, bullet.object->Rotation() * Forward);
  attack_.Hit(*met, bullet.number);
  // A miss costs none of the hits, but the enemy is remembered, or the bullet would meet him again
  // in the next step.
  if (attack_.hasMissed)
    bullet.missed = met;
  else
    --bullet.shot.hits;
  if (!isChaining || bullet.shot.hits <= 0) return;
  bullet.sinceHit = 0;
  bullet.chained.push_back(met->ManagedIndex);
  GoOn(bullet);
}

void Volley::GoOn(Bullet& bullet) const {
  bullet.isThere = false;
  bullet.turn = bullet.shot.turn;
  // After a hit chained isn't empty, so it flies straight on without a target. Once the interval
  // in Step has cleared chained, it turns back to the large enemy.
  if (bullet.whole && !bullet.whole->IsDeadHP()) {
    bullet.target = bullet.chained.empty() ? bullet.whole.Get() : nullptr;
    return;
  }
  // Null when nobody is near enough; it then keeps its direction until the interval ends or it is
  // spent.
  bullet.target = Sweep::Nearest(bullet.object->Position(), bullet.shot.chains, [&](const EnemyActBase& enemy) {
    return !enemy.IsParts() && !enemy.HasTaken(bullet.number) &&
           std::count(bullet.chained.begin(), bullet.chained.end(), enemy.ManagedIndex) == 0;
  });
}
