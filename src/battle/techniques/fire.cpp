/*
 * Three fire techniques: a straight missile, flames in waves around the caster, and a thrown ball
 * that leaves burning ground. The ball does not use a Flight. Its Begin settles goal, duration and
 * height of the arc, and its Step follows that path until the goal or something in the way, then
 * starts the flames and ends. Ball and flames read the same tuning row and keep their own values
 * without it.
 */
#include <algorithm>
#include <cmath>

#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/missile.hpp"
#include "battle/techniques/sweep.hpp"
#include "battle/weapons/fan.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using Contents::Regulation::Database::GetInformation_TEIndividualSetting_Fire06;

struct Foie : Missile {
  Foie()
      : Missile({.speed = 0.3f, .radius = 1, .way = Course::Way::Straight},
                {"Foie_start", "Foie_bullet", "Foie_Hamon", "Foie"}) {}

  // The second argument is ignored, so the burst shows whether or not somebody was struck.
  void OnEnd(Vec3 at, bool) override { OneShot("Foie_hit", at); }
  ID Kind(int) const override { return isCharged ? ID::Foie2AA : ID::Foie1A; }
};

// Flames around the caster.
struct GiFoie : Attack {
  GiFoie() : Attack({.count = 2, .gap = 24, .life = 60}) { radius = 3; }

  void Begin() override {
    OneShot("GiFoie", place, turn);
    sound = Play(LaunchSound("Gifoie"));
  }
  ID Kind(int) const override { return isCharged ? ID::Gifoie2AA : ID::Gifoie1A; }

  Running sound;
};

// Burns on where the ball has come down, and away from whoever has thrown it.
struct NaFoieFlames : Attack {
  // By default the waves come at frames 30 and 60. A charged cast has five, the last at frame 150,
  // still within the life of 180.
  NaFoieFlames() : Attack({.count = 2, .gap = 30, .life = 180, .start = 30}) {}

  void Begin() override {
    int charged = 5;
    float back = 2;
    if (auto row = GetInformation_TEIndividualSetting_Fire06(Setting())) {
      waves = {row->TotalHitCount, row->AttackDelayFrame, row->AvailableTime, row->StartDelayFrame};
      fan = {row->FanShapedPillarRadius, row->FanShapedPillarHeight, row->FanShapedPillarAngle};
      charged = row->ChargedTotalHitCount;
      back = row->FanShapedPillarMinusOffset;
    }
    if (isCharged) waves.count = charged;
    // The tip of the fan moves back, so that the landing point lies inside it. By default that is
    // 2 behind, and of the radius of 10 there remain 8 beyond the point.
    place -= turn * Forward * back;
  }
  bool Reaches(const EnemyActBase& enemy) const override { return fan.Reaches(place, turn * Forward, enemy); }
  ID Kind(int) const override { return ID::Nafoie1A; }

  Fan fan{10, 6, 90};
};

// A ball of fire, thrown in an arc. It bursts on whatever it meets, but only its flames hurt.
struct NaFoie : Attack {
  NaFoie() : Attack({.count = 0, .life = Endless}) { origin = Origin::Hands; }
  ~NaFoie() override {
    // The handle does not own the ball, so a cancelled throw has to remove it here. It is empty if
    // Begin has not run.
    if (ball) ball->Destroy();
  }

  void Begin() override {
    float gravity = 12.5f, nearest = 5, farthest = 30;
    if (auto row = GetInformation_TEIndividualSetting_Fire06(Setting())) {
      seconds = row->Nafoie2AvailableTime;
      gravity = row->Nafoie2Gravity;
      size = row->Nafoie2Radius;
      nearest = row->MinimumDistance;
      farthest = row->MaximumDistance;
    }
    const auto& body = caster->entityAdapter;
    const EnemyActBase* target = Target();
    const float away = caster->GetTargetEnemyDistance();
    if (body.weapon && body.weapon->card) {  // it drops from there
      goal = Ground::Flat(place);
      turn = body.weapon->cardTurn;
      place += Up;
      seconds = 0.1f;
    } else if (target && away < nearest) {
      // Too near for an arc: top stays 0 and the ball goes straight at the mark. A goal 3 away
      // takes 0.2 seconds.
      constexpr float speed = 15;
      goal = target->GetTargetCursorTransform()->Position();
      seconds = Distance(place, goal) / speed;
    } else {
      // An arc ends on the ground: under a target in range, at the farthest distance ahead for one
      // beyond it, and at the nearest distance ahead without a target. By default, a target 40
      // away gives a throw of 30.
      goal = Ground::Flat(target && away <= farthest
                              ? target->GetCollisionCenter()
                              : body.Transform().Position() + body.Forward() * (target ? farthest : nearest));
      // The height that a throw of this duration reaches: it falls for half the time, and
      // g(t/2)²/2 is t²g/8. With 1.5 seconds and 12.5 that is about 3.5.
      top = seconds * seconds * gravity / 8;
    }
    const Vec3 way = Ground::Way(place, goal);
    // A ball that drops straight down has no direction over the ground, so it keeps the turn that
    // it had.
    turn = Quat::Look(way != Vec3() ? way : Ground::Flat(turn * Forward));

    ball = Sweep::NewProjectile("NaFoieBall");
    ball->Position(place);
    ball->Rotation(turn);
    OneShot("NaFoie_start", place, turn);
    bullet = Loop("NaFoie_bullet", ball);
    PlayOnce(LaunchSound("Nafoie"));
  }
  void Step(float frames) override {
    // The lower bound keeps the division valid when the goal is where the ball starts and seconds
    // is 0.
    flown = std::min(flown + frames / 50 / std::max(seconds, 0.01f), 1.0f);
    const Vec3 from = ball->Position();
    // Reckoned from the start each time, so place and goal must not change during the flight. The
    // sine adds nothing at both ends and all of top halfway.
    const Vec3 to = Lerp(place, goal, flown) + Up * (top * std::sin(flown * 180 * DegreesToRadians));
    ball->Position(to);
    if (to != from) ball->Rotation(Quat::Look(to - from));
    if (flown < 1 && !Sweep::First(from, to, size)) return;
    // The ball may have met something in the air, but the flames burn on the ground below.
    const Vec3 ground = Ground::Flat(to);
    OneShot("NaFoie_hit", ground, turn);
    PlayOnce("Hit_Nafoie");
    Follow<NaFoieFlames>(ground);
    End();
  }

  float seconds = 1.5f, size = 0.75f, top = 0;  // of the way; of the ball; of the arc above the straight line
  Vec3 goal;
  float flown = 0;  // a part of the way
  Handle<SceneObject> ball;
  Running bullet;
};

}  // namespace

TECHNIQUE(TEC_Foie, Foie)
TECHNIQUE(TEC_Gifoie, GiFoie)
TECHNIQUE(TEC_Nafoie, NaFoie)
