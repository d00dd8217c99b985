/*
 * Three ice techniques, each registered at the end under its ID. Barta is a single projectile that
 * slides, GiBarta stays where it starts and strikes in three waves, and NaBarta is a channel that
 * sends out a new Icicle with every strike. Each Icicle is an attack of its own, started through
 * Follow, so it does not depend on the channel going on. Numbers from the regulation tables
 * replace the built-in ones where a row is found.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/channel.hpp"
#include "battle/techniques/missile.hpp"
#include "battle/techniques/sweep.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using Contents::Regulation::Database::GetInformation_TEIndividualSetting_Ice06;

// Slides along the ground, through everybody in its way.
struct Barta : Missile {
  Barta()
      : Missile({.speed = 0.3f, .radius = 1.5f, .pierces = true, .way = Course::Way::Sliding},
                {"Barta_Start", "Barta_Bullet", "Barta_Hamon", "Barta"}) {}

  void OnLaunch(SceneObject* projectile) override {
    Missile::OnLaunch(projectile);
    slide = Play("Move_Barta");
  }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    // Asked before Attack::Hit gets the same number, so that an enemy that has already taken this
    // attack shows no second effect.
    if (!enemy.HasTaken(number)) OneShot("Barta_Hit", enemy.GetTargetCursorTransform());
    Attack::Hit(enemy, number);
  }
  ID Kind(int) const override { return isCharged ? ID::Barta2AA : ID::Barta1A; }

  Running slide;
};

// Ice that grows out of the ground in front of the caster.
struct GiBarta : Attack {
  GiBarta() : Attack({.count = 3, .gap = 30, .life = 90}) {
    radius = 5;
    seeksMark = true;
  }

  void Begin() override {
    const auto& body = caster->entityAdapter;
    const bool isAtCard = body.weapon && body.weapon->card;
    // Away from a card the ice starts 0.9 metres ahead of the caster and faces as he does. At a
    // card the place stays, and the ice turns along the ground to the target, if there is one.
    if (!isAtCard) place += body.Forward() * 0.9f;
    turn = isAtCard && Target() ? Quat::Look(Ground::Way(place, Target()->GetTargetCursorTransform()->Position()))
                                : body.Transform().Rotation();
    const EffectOption late{.DelayTime = PrepareTime()};
    OneShot("GiBarta_Start", place, turn);
    OneShot("GiBarta_Bullet", place, turn, late);
    OneShot("GiBarta_Hamon", Source()->Position(), turn, late);
    sound = Play(LaunchSound("Gibarta"));
  }
  void OnWave(EnemyActBase& enemy, int wave) override {
    constexpr std::array hits{"GiBarta_Hit", "GiBarta_Hit2", "GiBarta_Hit3"};
    // The index stops at 2, so any wave after the third would reuse the last effect and stay
    // inside the array.
    OneShot(hits[static_cast<std::size_t>(std::min(wave, 2))], enemy.GetTargetCursorTransform());
  }
  bool Reaches(const EnemyActBase& enemy) const override {
    const float above = enemy.GetTargetCursorTransform()->Position().y - place.y;
    // Limits the height on top of the base check: an enemy with a damage radius of 1 has to be
    // less than 11 metres above or below the place.
    return Attack::Reaches(enemy) && std::abs(above) < 10 + enemy.GetDamageRadius();
  }
  bool IsAimed() const override { return true; }
  ID Kind(int) const override { return isCharged ? ID::Gibarta2AA : ID::Gibarta1A; }

  Running sound;
};

// A gust of ice of NaBarta. Those under way fly on when the caster stops.
struct Icicle : Attack, Flight::Rider {
  Icicle()
      : Rider({.speed = 0.4f,
               .radius = 0.75f,
               .range = 20,
               .pierces = true,
               .way = Course::Way::Straight,
               .endsOnGround = true}) {
    bringsCP = false;
  }

  void Begin() override {
    auto row = GetInformation_TEIndividualSetting_Ice06(Setting());
    // Without a row the course from the constructor stays.
    if (!row) return;
    // From metres per second to metres per frame: 20 / 50 gives the built-in 0.4.
    course.speed = row->CollisionMoveSpeed / 50;
    course.radius = row->CollisionRadius;
    course.range = row->MaximumDistance;
    force.knockBack = row->HitBackRate;
  }
  ID Kind(int) const override { return ID::Nabarta1A; }

  Running sound;  // of the stream, until the last one is gone
};

// A stream of ice that follows the target.
struct NaBarta : Channel {
  NaBarta() : Channel({.first = 0, .second = 0.5, .next = 0.5, .price = 34}) { origin = Origin::Hands; }
  ~NaBarta() override {
    // The handle is empty if Begin has not run.
    if (mouth) mouth->Destroy();
  }

  void Begin() override {
    if (auto row = GetInformation_TEIndividualSetting_Ice06(Setting())) {
      // The first strike keeps its built-in delay of 0; the row sets just the later ones.
      pace.second = pace.next = row->AttackDelayTime;
      pace.price = static_cast<float>(row->CPConsumptionRate);
      pace.partnerCP = row->FriendCPMax;
    }
    mouth = Sweep::NewProjectile("NaBartaEmitterNodeObject");
    Turn();
    stream = FadingLoop("NaBarta_Bullet", mouth);
    sound = Play("Lunch_Nabarta");
  }
  void Step(float frames) override {
    caster->Aim(*this);
    // Copies place and turn to the mouth, so it has to follow Aim, or the stream would lag behind
    // the aim.
    Turn();
    Channel::Step(frames);
  }
  void Turn() {
    mouth->Position(place);
    mouth->Rotation(turn);
  }
  void Strike(int) override {
    const auto gust = New<Icicle>();
    gust->sound = sound;
    Follow(gust, place);
  }

  Handle<SceneObject> mouth;
  Running stream, sound;
};

}  // namespace

TECHNIQUE(TEC_Barta, Barta)
TECHNIQUE(TEC_Gibarta, GiBarta)
TECHNIQUE(TEC_Nabarta, NaBarta)
