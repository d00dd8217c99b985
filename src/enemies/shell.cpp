/*
 * Runs a shell through its flights and tests whether it reaches the player. Load readies it, Take
 * may have it carried first, Fire starts the flight, and Step ages and moves it until Lose or a
 * hit ends it. The flags for carried, flying and hit decide which of these calls take effect.
 * Subclasses fill in the On... hooks, while effects and sounds held for the flight are dropped in
 * End.
 */
#include "enemies/shell.hpp"

#include <cmath>

#include "battle/actor/entity_player.hpp"
#include "battle/ground.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_script.hpp"

namespace {
using Category = ParticleEffectManager::Category;

// The player's body, for shells.
constexpr float BodyRadius = 0.5f, BodyHeight = 0.75f;  // half of it

// A copy, so that a beam's effect is as long as its hit shape while looks stays as it was set.
EffectOption OptionOf(const Shell& shell) {
  EffectOption option = shell.looks;
  if (auto* beam = std::get_if<Shell::Rectangle>(&shell.shape)) option.LengthScale = beam->length;
  return option;
}
}  // namespace

// The owner keeps a plain pointer, so the shell must stay at its address for as long as that list
// is used.
Shell::Shell(EnemyScript* owner, float firedAt) : firedAt(firedAt), object(SceneObject::New("Shell")), owner(owner) {
  owner->shells_.push_back(this);
}
Shell::~Shell() {
  if (object) object->Destroy();
}

float Shell::Pace() const { return clock == OfGame ? 1 : owner->m_AnimBase.GetPace(clock == OfClip); }
float Shell::Part() const { return Calc::RatioLimit(age_, life); }
// Without a target this is the origin, not a failure the caller could notice.
Vec3 Shell::Target() const {
  EntityPlayer* target = owner->GetTarget();
  return target ? target->object->Position() : Vec3();
}

float Shell::Reach() const {
  const auto* attack = owner->m_AIBase.GetAttack(row == Chosen ? owner->m_AIBase.CurrentAttackIndex : row);
  return attack ? attack->CollisionRange : 1;
}

// A carried shell stays in hand; a flying one is ended without a burst.
void Shell::Load() {
  if (!isCarried_) End();
  isFired_ = hasHit_ = false;
}

// End comes first because it also clears isCarried_ and would stop loops that the hooks start.
void Shell::Take() {
  End();
  isCarried_ = true;
  OnCarried();
  OnTaken();
}

// Age and strikes are set before OnFired, which may already place the shell by its age. HitAgain
// uses up the first strike: with 3 strikes, 2 are left for the flight.
void Shell::Fire() {
  isFired_ = isFlying_ = true;
  hasHit_ = false;
  age_ = 0;
  strikesLeft_ = strikes;
  HitAgain();
  // Sharing the attack ID makes both count as one hit, so the other shell must have been fired
  // already.
  if (with) {
    attackID_ = with->attackID_;
    misses_ = with->misses_;
  }
  if (missesAlone) {
    // Cleared before and after, so that neither the step's answer decides for this shell nor this
    // one's for the step.
    owner->isAttackMissed.reset();
    misses_ = owner->IsMissed();
    owner->isAttackMissed.reset();
  }
  OnFired();
  isCarried_ = false;
}

void Shell::Step(float seconds) {
  if (isCarried_) OnCarried();
  if (!isFlying_) return;
  age_ += seconds * Pace();
  // Moves before the check of its life: with a life of 2, an age of 1.99 and 0.02 more, it still
  // moves at 2.01 and is then lost.
  OnMove();
  if (isFlying_ && age_ >= life) Lose();
}

void Shell::Lose() {
  if (!isFlying_) return;
  // Still flying here, with its loops running; OnLost must not call Lose, which would call it
  // again without end.
  OnLost();
  End();
}

void Shell::Hit() {
  if (!isFlying_ || hasHit_) return;
  // Set before OnHit, so that a HitAgain in there can clear it for the next strike.
  hasHit_ = true;
  OnHit();
  if (endsAtHit) End();
}

void Shell::HitAgain() {
  if (strikesLeft_ <= 0) return;
  --strikesLeft_;
  hasHit_ = false;
  attackID_ = owner->SetAtkID();
}

// Ends quietly, without OnBurst. isFired_ and hasHit_ keep their values until the next Load or
// Fire.
void Shell::End() {
  isFlying_ = isCarried_ = false;
  EndLoop();
}

bool Shell::Touches(Vec3 player) const {
  // An empty misses_ does not rule out a hit here.
  return isFlying_ && !hasHit_ && !misses_.value_or(false) && Part() >= hitFrom && Part() <= hitTo && Covers(player);
}
bool Shell::Covers(Vec3 player) const {
  const Vec3 here = object->Position(), way = Ground::Flat(player - here);
  const Vec3 forward = Normalize(Ground::Flat(object->Rotation() * Forward));
  const float ahead = Dot(way, forward), aside = Dot(way, Ground::Turned(forward, 90));
  // Compares the middles of both: a shell at 2 with height 1 reaches a player on the ground, as
  // 1.25 is within 1.75; at 3 it does not.
  const auto isLevel = [&](float height) { return std::abs(player.y + BodyHeight - here.y) <= height + BodyHeight; };

  // Only the cylinder adds the player's radius; the other shapes test his middle alone.
  if (auto* cylinder = std::get_if<Cylinder>(&shape))
    return isLevel(cylinder->height) && Magnitude(way) <= cylinder->radius + BodyRadius;
  // Scaled to a unit circle: with 4 ahead and 2 aside, a player 2 ahead and 1 aside is at 0.71,
  // inside.
  if (auto* ellipse = std::get_if<Ellipse>(&shape))
    return isLevel(ellipse->height) && Magnitude(Vec2{ahead / ellipse->ahead, aside / ellipse->aside}) <= 1;
  if (auto* rectangle = std::get_if<Rectangle>(&shape))
    return ahead > 0 && ahead < rectangle->length && std::abs(aside) < rectangle->width / 2;
  if (auto* area = std::get_if<Area>(&shape)) return here.y <= area->height && Magnitude(way) <= area->radius;
  const auto& sector = std::get<Sector>(shape);
  // The tip lies near ahead of the shell, and the radius is measured from there: near 1 and far 5
  // give a tip at 1 and a radius of 4, so straight ahead it still ends at 5.
  const Vec3 middle = Ground::Turned(forward, sector.turn), fromTip = way - middle * sector.near;
  return Magnitude(fromTip) <= sector.far - sector.near && std::abs(Ground::Turn(middle, fromTip)) <= sector.angle;
}

EntityEffect* Shell::Make(std::string_view effect, Vec3 offset, Vec3 degrees, SceneObject* part) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects) return nullptr;
  return effects->CreateLoop_Target({Category::Enemy, effect}, owner->EffectLabel, part ? part : object.Get(), offset,
                                    degrees, OptionOf(*this));
}
EntityEffect* Shell::MakeAt(std::string_view effect, Vec3 place, Quat rotation) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects) return nullptr;
  return effects->CreateLoop_Direct({Category::Enemy, effect}, owner->EffectLabel, place, rotation, looks);
}
Running Shell::Span(std::string_view effect, SceneObject* from, SceneObject* to) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects) return nullptr;
  return KillAtEnd(effects->CreateLoop_Connect({Category::Enemy, effect}, owner->EffectLabel, from, to));
}

void Shell::OneShot(std::string_view effect, Vec3 offset, float loopSeconds) const {
  // An empty name shows nothing, so a kind without such an effect can pass its name on unchecked.
  if (ParticleEffectManager* effects = Global::particleEffectManager; effects && !effect.empty())
    effects->CreateOneShot_Direct({Category::Enemy, effect}, owner->EffectLabel, object->Position() + offset,
                                  object->Rotation(), {.LoopLife = loopSeconds});
}
void Shell::Play(std::string_view sound) const { owner->m_SEBase.PlayOneShot(sound, object); }
// Kept so that EndLoop can stop it; PlayAlong keeps nothing, and its sound is not stopped with the
// flight.
void Shell::Hum(std::string_view sound) { hums_.emplace_back(owner->m_SEBase.Play(sound, object)); }
void Shell::EndLoop() {
  effect_ = other_ = nullptr;
  for (auto& hum : hums_)
    if (hum) hum->ReqStop();
  hums_.clear();
}
void Shell::PlayAlong(std::string_view sound) const { owner->m_SEBase.Play(sound, object); }
void Shell::OnPlayer(std::string_view effect, float height, float loopSeconds) const {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct({Category::Enemy, effect}, owner->EffectLabel, Ground::Flat(Target()) + Up * height,
                                  {}, {.LoopLife = loopSeconds});
}
