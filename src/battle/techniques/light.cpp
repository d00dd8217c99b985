/*
 * Three light techniques with two kinds of timing. Grantz and GiGrantz set up waves counted in
 * frames and leave the striking to Attack. IlGrantz has no waves and an endless life: its own Step
 * counts in seconds, fires bullets into a Volley and calls End when the last one is gone. GiGrantz
 * and IlGrantz read their numbers from the regulation tables and keep the built-in ones when there
 * is no row.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/techniques/volley.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
namespace Database = Contents::Regulation::Database;

// Rays pierce the target, and who stands beside it.
struct Grantz : Attack {
  Grantz() : Attack({.gap = 6, .life = 60, .start = 7.5f}) {
    origin = Origin::Target;
    radius = 3;
    seeksMark = true;
  }

  void Begin() override {
    if (isCharged) waves.count = 5;
    OneShot("Grantz_Start", Source()->Position() + Up * 0.2f, turn);
    OneShot("Grantz_Bullet", place, turn);
    sound = Play(LaunchSound("Grantz"));
  }
  void OnWave(EnemyActBase& enemy, int) override { OneShot("Grantz_Hit", enemy.GetTargetCursorTransform()); }
  ID Kind(int wave) const override {
    // The first wave has an ID of its own, the later ones share the second.
    if (wave == 0) return isCharged ? ID::Grantz2AA : ID::Grantz1A;
    return isCharged ? ID::GrantzExp2AA : ID::GrantzExp1A;
  }

  Running sound;
};

// Light bursts out of the caster.
struct GiGrantz : Attack {
  GiGrantz() : Attack({.count = 2, .gap = 6, .life = 90, .start = 6.9f}) {
    origin = Origin::Feet;
    radius = 9.5f;
    height = 6;
    seeksMark = true;
  }

  void Begin() override {
    int charged = 6;
    float ahead = 0;
    if (auto row = Database::GetInformation_TEIndividualSetting_Light02(Setting())) {
      waves = {row->TotalHitCount, row->AttackDelayFrame, row->AvailableFrame, row->StartDelayFrame};
      secondGap = row->SecondHitDelayFrame;
      charged = row->ChargedTotalHitCount;
      radius = row->CylinderRadius;
      height = row->CylinderHeight;
      ahead = row->CylinderOffsetZ;
    }
    // Has to come after the row, which overwrites the whole of waves. Without a row a charged cast
    // has 6 waves.
    if (isCharged) waves.count = charged;
    const auto& body = caster->entityAdapter;
    const bool hovers = body.GetEquippedWeaponType() == Definition::WeaponType::JetBoots;
    if (!body.weapon || !body.weapon->card) place += Up * (hovers ? 0.8f : 0.5f);
    // Shown before the place moves ahead, so the effect stays centred on the caster even when the
    // striking cylinder is offset.
    OneShot("GiGrantz", place, turn);
    PlayOnce(LaunchSound("GiGrantz"));
    place += body.Forward() * ahead;  // it strikes from there
  }
  // Just the gap before the second wave differs; it is 15 frames unless the row says otherwise.
  float Gap(int wave) const override { return wave == 1 ? secondGap : Attack::Gap(wave); }
  ID Kind(int wave) const override {
    // With 6 waves, wave 0 gets the first ID, waves 1 to 3 the second, and waves 4 and 5 the
    // third.
    return wave == 0 ? ID::Gigrantz2AA : wave <= 3 ? ID::GigrantzExp21AA : ID::GigrantzExp22AA;
  }

  float secondGap = 15;
};

// A stream of bullets that seek the target.
struct IlGrantz : Attack {
  IlGrantz() : Attack({.count = 0, .life = Endless}) { origin = Origin::Hands; }

  void Begin() override {
    if (auto row = Database::GetInformation_TEIndividualSetting_Light07(Setting())) {
      shot = {.speed = row->MoveSpeed,
              .radius = row->CollisionRadius,
              .life = row->SurvivalTime,
              .range = row->MaxMoveDistance,
              .turn = row->AngularVelocityDegree,
              .turnGrowth = row->AngularAccelerationDegree,
              .homesFrom = row->HomingBeginTime,
              .homesTo = row->HomingEndTime,
              .spread = row->ReticleRate * Steadiness};
      gap = row->ShotIntervalSecond;
      left = row->MaxShotCount;
    }
    // The first bullet leaves one gap after the start, not at once.
    wait = gap;
    OneShot("IlGrantz_Muzzle", place, turn);
    PlayOnce("Lunch_IlGrantz");
  }
  void Step(float frames) override {
    // The volley and the wait count in seconds, the step in frames of 1/50 second: 5 frames are
    // 0.1 seconds, the built-in gap.
    volley.Step(frames / 50);
    wait -= frames / 50;
    // At most one bullet leaves in a step, however long the step is.
    if (left > 0 && wait <= 0) {
      --left;
      wait = gap;
      Volley::Bullet& bullet = volley.Fire(shot, place, turn, Target());
      bullet.shown = {FadingLoop("IlGrantz_Bullet", bullet.object), Loop("IlGrantz_Trail", bullet.object)};
    }
    // Bullets still in the air keep the technique alive after the last shot, since the volley
    // belongs to it.
    if (left <= 0 && volley.IsOver()) End();
  }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    Attack::Hit(enemy, number);
    // Read after Attack::Hit has dealt with this enemy; a miss gets neither effect nor sound.
    if (hasMissed) return;
    OneShot("IlGrantz_Hit", from.point);
    PlayOnce("Hit_IlGrantz");
  }
  ID Kind(int) const override { return isCharged ? ID::Ilgrantz2AA : ID::Ilgrantz1A; }

  // Narrows the spread, both the built-in one and the one from the row: 0.5 becomes 0.425.
  static constexpr float Steadiness = 0.85f;
  Shot shot{.speed = 30,
            .radius = 0.2f,
            .life = 2,
            .range = 60,
            .turn = 360,
            .turnGrowth = 180,
            .homesFrom = 0.1f,
            .homesTo = 1,
            .spread = 0.5f * Steadiness};
  float gap = 0.1f, wait = 0;  // seconds
  int left = 10;               // bullets
  Volley volley{*this};
};

}  // namespace

TECHNIQUE(TEC_Grantz, Grantz)
TECHNIQUE(TEC_Gigrantz, GiGrantz)
TECHNIQUE(TEC_Ilgrantz, IlGrantz)
