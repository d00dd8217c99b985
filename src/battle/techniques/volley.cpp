#include "battle/techniques/volley.hpp"

#include <algorithm>

#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/sweep.hpp"
#include "definitions/calc.hpp"
#include "enemies/target_collection.hpp"

Volley::~Volley() {
  for (Bullet& bullet : bullets_)
    if (bullet.object) bullet.object->Destroy();
}

SceneObject* Volley::Fire(const Shot& shot, Vec3 from, Quat turn, EnemyActBase* target) {
  SceneObject* object = Sweep::NewProjectile("ShotBulletEntity");
  object->Position(from);
  if (shot.spread > 0) {
    const float aside = Calc::GetFRandom(-shot.spread, shot.spread), up = Calc::GetFRandom(-shot.spread, shot.spread);
    turn = turn * Quat::Look({aside, up, 1});
  }
  object->Rotation(turn);
  bullets_.push_back({.shot = shot,
                      .object = object,
                      .target = target,
                      .number = attack_.caster->battleParameter.attackParameter.NextAreaAttack(),
                      .turn = shot.turn});
  return object;
}

void Volley::Turn(Bullet& bullet, float seconds) const {
  if (bullet.target && bullet.target->IsDeadHP()) bullet.target = attack_.caster->GetSelfTargetEnemy();
  const Shot& shot = bullet.shot;
  if (!bullet.target || bullet.isThere || bullet.age < shot.homesFrom || bullet.age >= shot.homesTo) return;
  bullet.turn += shot.turnGrowth * seconds;
  const Vec3 way = bullet.target->GetTargetCursorTransform()->Position() - bullet.object->Position();
  bullet.isThere = Magnitude(way) < 1;
  if (!bullet.isThere && bullet.turn > 0)
    bullet.object->Rotation(Sweep::TurnedToward(bullet.object->Rotation(), way, bullet.turn * seconds));
}

void Volley::Step(float seconds) {
  for (std::size_t i = 0; i < bullets_.size(); ++i) {  // a hit may fire more of them
    Bullet bullet = std::move(bullets_[i]);
    if (bullet.object) {
      bullet.age += seconds;
      Turn(bullet, seconds);
      const Vec3 from = bullet.object->Position();
      const Vec3 to = from + bullet.object->Rotation() * Forward * (bullet.shot.speed * seconds);
      bullet.object->Position(to);
      bullet.flown += bullet.shot.speed * seconds;
      bullet.sinceHit += seconds;
      if (bullet.shot.hitsEvery > 0 && bullet.sinceHit >= bullet.shot.hitsEvery) {
        bullet.sinceHit = 0;
        bullet.number = attack_.caster->battleParameter.attackParameter.NextAreaAttack();
      }
      if (to.y >= 0) HitBetween(bullet, from, to);
    }
    bullets_[i] = std::move(bullet);
  }
  std::erase_if(bullets_, [](Bullet& bullet) {
    const Shot& shot = bullet.shot;
    const bool isOver =
        !bullet.object || shot.hits <= 0 || bullet.age >= shot.life || (shot.range > 0 && bullet.flown >= shot.range);
    if (isOver && bullet.object) bullet.object->Destroy();
    return isOver;
  });
}

void Volley::HitBetween(Bullet& bullet, Vec3 from, Vec3 to) {
  EnemyActBase* met = nullptr;
  float least = 0;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    const auto distance = Sweep::Meet(enemy, from, to, bullet.shot.radius);
    if (!distance || enemy.HasTaken(bullet.number) || (met && *distance >= least)) return;
    met = &enemy, least = *distance;
  });
  if (!met) return;
  attack_.Hit(*met, bullet.number);
  --bullet.shot.hits;
  if (bullet.shot.chains <= 0 || bullet.shot.hits <= 0) return;
  bullet.chained.push_back(met->ManagedIndex);
  GoOn(bullet);
}

void Volley::GoOn(Bullet& bullet) const {
  const Vec3 here = bullet.object->Position();
  EnemyActBase* next = nullptr;
  float least = bullet.shot.chains;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    const bool isDone = std::count(bullet.chained.begin(), bullet.chained.end(), enemy.ManagedIndex) > 0;
    const float distance = Distance(here, enemy.GetTargetCursorTransform()->Position());
    if (!isDone && !enemy.IsParts() && Sweep::MayBeHit(enemy) && distance < least) next = &enemy, least = distance;
  });
  bullet.target = next;
  bullet.isThere = false;
  bullet.turn = bullet.shot.turn;
}
