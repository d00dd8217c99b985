/*
 * Carries a projectile for an attack that is also a Rider. Launch places it, and Step then turns
 * it, moves it, looks for enemies along the stretch just flown and reports moves, hits and the end
 * to the rider. Step does nothing while attack_ is empty. A hit can cancel the flight or launch it
 * anew, so Step and HitsBetween keep their own reference and compare it with attack_ before they
 * go on.
 */
#include "battle/techniques/flight.hpp"

#include <algorithm>

#include "battle/actor/player_act_battle.hpp"
#include "battle/techniques/sweep.hpp"
#include "enemies/target_collection.hpp"

namespace {
constexpr float TurnsBackAfter = 10, TurnBack = 120;  // metres, degrees in a second
constexpr float Home = 0.8f;                          // above the feet of whom it returns to
constexpr float Gravity = 0.2f / 30;                  // each frame, of its speed
}  // namespace

Flight::~Flight() {
  if (projectile_) projectile_->Destroy();
}

void Flight::Launch(const Ref<Attack>& attack, EnemyActBase* target) {
  attack_ = attack;
  rider_ = dynamic_cast<Rider*>(attack.get());
  target_ = target;
  flown_ = fall_ = 0;
  if (!projectile_) projectile_ = Sweep::NewProjectile("FlyingObjectLoc");
  projectile_->Position(attack->place);
  projectile_->Rotation(attack->turn);
  // Comes last, so that effects attached here find the projectile in its place.
  rider_->OnLaunch(projectile_);
}

void Flight::Turn(float frames) {
  const Course& course = rider_->course;
  const Vec3 here = projectile_->Position();
  const Quat turn = projectile_->Rotation();
  const bool isReturning = course.way == Course::Way::Returning && flown_ >= TurnsBackAfter;
  if (isReturning) {
    const Vec3 home = attack_->caster->entityAdapter.Transform().Position() + Up * Home;
    // At most 2.4 degrees in a frame, so it comes back in a curve.
    projectile_->Rotation(Sweep::TurnedToward(turn, home - here, TurnBack * frames / 50));
  } else if (course.way == Course::Way::Sliding) {
    fall_ += Gravity * frames;
    // Starts from the turn of the attack, not of the projectile, because fall_ already holds the
    // whole fall so far: 0.02 after three frames. On the ground the way is level. Only its
    // direction is used; Step keeps the speed.
    Vec3 way = attack_->turn * Forward * course.speed;
    way.y = here.y > 0 ? way.y - fall_ : 0;
    projectile_->Rotation(Quat::Look(way));
  } else if (course.way != Course::Way::Straight && target_) {
    const Vec3 way = target_->GetTargetCursorTransform()->Position() - here;
    // bend closes a share of the angle in each step, while turn limits the degrees in a second.
    projectile_->Rotation(course.bend > 0 ? Slerp(turn, Quat::Look(way), course.bend)
                                          : Sweep::TurnedToward(turn, way, course.turn * frames / 50));
  }
}

void Flight::Step(float frames) {
  const Ref<Attack> attack = attack_;  // a hit may cancel this flight, or launch the next one
  if (!attack || !projectile_) return;
  Rider& rider = *rider_;
  const Course course = rider.course;
  Turn(frames);
  const Vec3 from = projectile_->Position();
  const float step = course.speed * frames;
  Vec3 to = from + projectile_->Rotation() * Forward * step;
  // Has to be asked before the height is cut off at 0, which would hide that the ground was
  // passed.
  const bool isGrounded = course.endsOnGround && to.y < 0;
  to.y = std::max(to.y, 0.0f);
  projectile_->Position(to);
  // Capped, so that OnMove is not told more than the range; reaching it ends the flight below.
  flown_ = std::min(flown_ + step, course.range);
  rider.OnMove(*projectile_, flown_);

  const bool hasHit = course.radius > 0 && HitsBetween(from, to);
  if (attack_ != attack) return;
  const Vec3 home = attack->caster->entityAdapter.Transform().Position() + Up * Home;
  // Being within one step is enough, as the projectile could otherwise jump past its caster.
  const bool isHome = course.way == Course::Way::Returning && flown_ > TurnsBackAfter && Distance(to, home) <= step;
  if (flown_ < course.range && !isHome && !isGrounded && (!hasHit || course.pierces)) return;
  // Cleared before OnEnd, so that whatever the rider starts there finds this flight without an
  // attack.
  attack_ = nullptr;
  rider.OnEnd(to, hasHit);
}

bool Flight::HitsBetween(Vec3 from, Vec3 to) {
  const Ref<Attack> attack = attack_;
  Rider& rider = *rider_;
  const Course course = rider.course;
  bool hasHit = false;
  const auto hit = [&](EnemyActBase& enemy) {
    // A technique comes from its caster, whatever way it has taken.
    if (!attack->info.IsTechnic()) attack->from = BattleUtility::Directivity::Shoot(to, Normalize(to - from));
    // Reset before each blow, as it may still stand from an earlier one. A blow that did no damage
    // does not count as a hit, so it does not stop the flight.
    attack->hasMissed = false;
    attack->Hit(enemy);
    if (attack->hasMissed) return;
    hasHit = true;
    rider.OnHit(enemy, to);
  };
  const auto mayHit = [&](const EnemyActBase& enemy) { return rider.MayHit(enemy); };
  const auto hitAll = [&](Vec3 end) {
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      // Asked again for each enemy, since the blow before may have ended or replaced this flight.
      if (attack_ == attack && mayHit(enemy) && Sweep::Meet(enemy, from, end, course.radius)) hit(enemy);
    });
  };
  if (!course.hitsAll) {
    if (const auto met = Sweep::First(from, to, course.radius, mayHit)) hit(*met.enemy);
    return hasHit;
  }
  // A bomb first strikes everybody around the point where the step began. Only if that hits nobody
  // does the stretch up to the new point count.
  if (course.isBomb) hitAll(from);
  if (!hasHit) hitAll(to);
  return hasHit;
}
