/*
 * Three dark techniques: a missile whose hit sets off a separate burst, a column that strikes in
 * waves around the target, and a bullet that a Volley leads from enemy to enemy. The column and
 * the hunting bullet look up their tuning row in Begin with Setting() and keep the values written
 * here if there is none. Looping effects and sounds are held in members or by the bullet, so that
 * they end with what they belong to.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/ground.hpp"
#include "battle/techniques/missile.hpp"
#include "battle/techniques/volley.hpp"
#include "battle/weapons/fan.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
namespace Database = Contents::Regulation::Database;

// Spares the one that the bullet has struck.
struct MegidoBurst : Attack {
  // hasHit is set from the start: chips count the first hit only, and that belongs to the bullet
  // before it.
  MegidoBurst() : Attack({.gap = 15, .life = 15}) { hasHit = isBall = seeksMark = true; }

  void Begin() override {
    // Whether the cast is charged is filled in after construction, so the radius has to wait until
    // Begin.
    radius = isCharged ? 7.5f : 5;
    OneShot("Megid_hit", place);
    OneShot("Megid_hit_floor_light", {place.x, 0, place.z});
    sound = Play(isCharged ? "Exp_Chg_Megido" : "Exp_Megido");
  }
  ID Kind(int) const override { return isCharged ? ID::MegidoExp2AA : ID::MegidoExp1A; }

  Running sound;
};

// A dark bullet that bursts on the first enemy.
struct Megido : Missile {
  Megido()
      : Missile({.speed = 0.15f, .radius = 0.7f, .turn = 30, .hitsAll = false},
                {"Megid_start", "Megid_bullet", "Megid_Hamon", "Megido"}) {}

  void OnHit(EnemyActBase& enemy, Vec3 at) override { Follow<MegidoBurst>(at, &enemy); }
  ID Kind(int) const override { return isCharged ? ID::Megido2AA : ID::Megido1A; }
};

// A column of darkness that goes with the target. Its distance from there is measured the way each enemy looks.
struct GiMegido : Attack {
  // Without a row, a charged cast has three waves, at frames 45, 51 and 57: the start and then two
  // gaps of 6.
  GiMegido() : Attack({.gap = 6, .life = 90, .start = 45}) {
    origin = Origin::Target;
    radius = 1;
    height = 6;
  }

  void Begin() override {
    int charged = 3;
    if (auto row = Database::GetInformation_TEIndividualSetting_Dark02(Setting())) {
      waves = {row->TotalHitCount, row->AttackDelayFrame, row->AvailableFrame, row->StartDelayFrame};
      radius = row->CylinderRadius;
      height = row->CylinderHeight;
      ahead = row->CylinderOffsetZ;
      charged = row->ChargedTotalHitCount;
    }
    // This has to follow the row, which replaces all of waves, its count included.
    if (isCharged) waves.count = charged;
    // Kept from here on, so the column stays with this enemy even if the caster turns to another
    // one. Once it is gone, Reaches measures from the place of the cast.
    target = Target();
    if (target) OneShot("GiMegid_Bullet", target->GetTargetCursorTransform(), {.DisableAttachRotation = true});
    sound = Play(LaunchSound("GiMegido"));
  }
  // Others count where they are aimed at. The mark of the target itself may be outside.
  bool Reaches(const EnemyActBase& enemy) const override {
    const bool isTarget = &enemy == target.Get();
    const Vec3 at = isTarget ? enemy.GetCollisionCenter() : enemy.GetTargetCursorTransform()->Position();
    const Vec3 middle = (target ? target->GetCollisionCenter() : place) + enemy.object->Rotation() * Forward * ahead;
    // The enemy's own size widens the column: with radius 1 and a damage radius of 0.5, a distance
    // of 1.5 over the ground still counts. The height is tested apart from that.
    return Ground::Distance(middle, at) <= radius + enemy.GetDamageRadius() && IsInPillar(height, enemy, at.y);
  }
  void OnWave(EnemyActBase& enemy, int wave) override {
    // The flash marks the target once, although later waves and other enemies take hits too.
    if (wave == 0 && &enemy == target.Get()) OneShot("GiMegid_Flash", enemy.object, {.DisableAttachRotation = true});
  }
  // An attack that begins at the target counts as aimed by default; for this one the caster does
  // not point.
  bool IsAimed() const override { return false; }
  ID Kind(int) const override { return isCharged ? ID::Gimegido2AA : ID::Gimegido1A; }

  Handle<EnemyActBase> target;
  float ahead = 0;
  Running sound;
};

// A bullet that hunts one enemy after the other. Nobody has more than two of them.
struct IlMegido : Attack {
  // It has no waves and no set life: its hits come from the volley, and Step ends it.
  IlMegido() : Attack({.count = 0, .life = Endless}) { origin = Origin::Hands; }

  void Begin() override {
    Shot shot{.speed = 30,
              .radius = 0.5f,
              .life = 4,
              .turn = 270,
              .turnGrowth = 450,
              .homesTo = 6,
              .hits = 6,
              .hitsEvery = 0.4f,
              .chains = 30};
    // A row replaces the whole shot, so a value that is not named here falls back to that of Shot,
    // not to the one above.
    if (auto row = Database::GetInformation_TEIndividualSetting_Dark07(Setting()))
      shot = {.speed = row->MoveSpeed,
              .radius = row->CollisionRadius,
              .life = row->SurvivalTime,
              .turn = row->AngularVelocityDegree,
              .turnGrowth = row->AngularAccelerationDegree,
              .homesFrom = row->HomingBeginTime,
              .homesTo = row->HomingEndTime,
              .hits = caster->config.EnableFriendAttackMaxHitCount ? row->FriendAttackMaxHitCount : row->MaxHitCount,
              .hitsEvery = row->DamageIntervalSecond,
              .chains = row->MaxMoveDistance};
    // This attack is not counted itself. If two older ones are under way, the oldest goes before
    // the new bullet is fired, which leaves two.
    caster->attacks.Limit(*this, 2);
    OneShot("IlMegid_Muzzle", place, turn);
    PlayOnce("Lunch_Chg_IlMegido");
    Volley::Bullet& bullet = volley.Fire(shot, place, turn, Target());
    bullet.shown[0] = FadingLoop("IlMegid_Bullet", bullet.object);
  }
  void Step(float frames) override {
    // The volley reckons in seconds, the slots in frames of 1/50 second.
    volley.Step(frames / 50);
    if (volley.IsOver() || !Target()) End();
  }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    // The base class deals the blow first, since hasMissed tells about the last hit. One that did
    // no damage shows and sounds nothing.
    Attack::Hit(enemy, number);
    if (hasMissed) return;
    OneShot("IlMegid_Hit", enemy.GetTargetCursorTransform()->Position());
    PlayOnce("Hit_IlMegido");
  }
  ID Kind(int) const override { return isCharged ? ID::Ilmegido2AA : ID::Ilmegido1A; }

  Volley volley{*this};
};

}  // namespace

TECHNIQUE(TEC_Megido, Megido)
TECHNIQUE(TEC_Gimegido, GiMegido)
TECHNIQUE(TEC_Ilmegido, IlMegido)
