/*
 * Gives the twin machine guns four photon arts: a close burst, a stream of shots that ends in
 * throws, a dash into rapid fire, and shots all around whose misses come back. PhotonArt::Step
 * drives them: it resumes Run, where an art has one, then calls Strike or Fire with the number of
 * the hit, which can choose attack and reach. OnTune replaces the built-in numbers beforehand if
 * the chip's row exists. Three of the arts share Rolling, which turns a sideways or backward avoid
 * into a roll that shoots.
 */
#include <array>

#include "battle/effects/effect_instance.hpp"
#include "battle/techniques/sweep.hpp"
#include "battle/weapons/dodge.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"
#include "enemies/target_collection.hpp"

namespace {
using BattleUtility::eDamageType;
namespace Database = Contents::Regulation::Database;

constexpr BattleUtility::HitForce ThrowUp(float knockBack, Vec3 impulse = {}) {
  auto force = Bullets(knockBack);
  force.type = eDamageType::eBlowUp;
  force.impulse = impulse;
  force.wait = 3;
  return force;
}

// Rolls aside or back, and shoots all the while.
struct StylishRoll : Dodge {
  // falloff is a pointer, not a copy, so the weapon's parameters must outlive the roll.
  explicit StylishRoll(Animation animation) : Dodge(animation) {
    falloff = &GetWeaponParam(Definition::WeaponType::TwinMachineGun).Shots;
  }

  void Fire(int) override { Shoot(ID::TMachineGun_Shot3Gear0, Bullets(0.5f)); }
};
struct Rolling : PhotonArt {
  // A forward avoid gives nullptr and stays an ordinary one. Left and right have their own clips,
  // and anything else ends up in the jump back.
  std::unique_ptr<PhotonArt> Escape(ActID avoid) override {
    using enum ActorAnimation::AnimationID;
    if (avoid == ActID::AvoidF) return nullptr;
    return std::make_unique<StylishRoll>(avoid == ActID::AvoidL   ? SpecialAction_JumpLeft
                                         : avoid == ActID::AvoidR ? SpecialAction_JumpRight
                                                                  : SpecialAction_JumpBackFinish);
  }
};

struct PointBlank : PhotonArt {
  PointBlank() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    // The name arrives whole: no underscore stands before its "PA06", so ShortName finds nothing
    // to cut.
    const bool isLeft = event == "Eff_TwinMachingunPA06_MuzzleFlash_L";
    if (!isLeft && event != "Eff_TwinMachingunPA06_MuzzleFlash_R") return;
    const SceneObject& muzzle = actor->entityAdapter.MuzzleNode(isLeft);
    Draw(EffectInstance::Request("TwinMachineGun_PA05_MuzzleFlash", muzzle.Position(), 0, muzzle.Rotation()));
  }
  void Fire(int) override {
    // exchange hands out true once and leaves false behind: the first call uses PA6_1, each later
    // one PA6_2, whatever moment the clip gives.
    Hit(std::exchange(isFirst, false) ? ID::TMachineGun_PA6_1Gear0 : ID::TMachineGun_PA6_2Gear0,
        Fan{4, WeaponParam::Everywhere, 45}, ThrowUp(1, Up * 0.1f));
  }

  bool isFirst = true;
};

// Shots at the target, and three last ones that throw up whoever is near it.
struct StreamOfShots : Rolling {
  float radius = 3, height = 6, offset = 0, knockBack = 1, up = 2, away = 2;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_TwinMachineGun07(id);
    if (!row) return;
    radius = row->CylinderRadius;
    height = row->CylinderHeight;
    offset = row->CylinderOffsetZ;
    knockBack = row->KnockBackRate;
    up = row->KnockBackRate_KnockUp;
    away = row->KnockBackRate_BlowOut;
  }
  void Fire(int moment) override {
    // Moments up to 6 shoot the target alone. Of the bursts, 7 and 8 throw with up and 9 with
    // away, and only 8 starts from the other muzzle.
    if (moment < 7) {
      actor->PlayOnce("05_item_tsmg_pa5_fire");
      return Shoot(ID::TMachineGun_PA7_1Gear0, Bullets(knockBack));
    }
    actor->PlayOnce("05_item_tsmg_pa6_burst");
    if (!Target()) return;
    // Whoever stands in the way takes it.
    const Vec3 from = actor->entityAdapter.Muzzle(moment == 8);
    // With radius 0 this is a bare line. If another enemy stands in it, that one's centre becomes
    // the middle of the burst, and the target is hurt only if it is within reach of it.
    const auto met = Sweep::First(from, Target()->GetCollisionCenter(), 0);
    const Vec3 aim = (met ? *met.enemy : *Target()).GetCollisionCenter();
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      if (enemy.IsStealth() || enemy.m_bDisableDamage ||
          !Fan{radius, height, 360, offset}.Reaches(aim, enemy.object->Rotation() * Forward, enemy))
        return;
      HitOne(enemy, moment == 9 ? ID::TMachineGun_PA7_3Gear0 : ID::TMachineGun_PA7_2Gear0,
             ThrowUp(moment == 9 ? away : up));
    });
  }
};

struct DashAndRapidFire : Rolling {
  Fan stop{2, 6, 75}, first{10, 6, 75}, rest{10, 6, 75};
  float speed = 45, way = 18, knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_TwinMachineGun11(id);
    if (!row) return;
    stop = {row->StepLoop_CollisionRadius, row->StepLoop_CollisionHeight, row->StepLoop_CollisionAngle};
    first = {row->DoubleRapidFire_CollisionRadius, row->DoubleRapidFire_CollisionHeight,
             row->DoubleRapidFire_CollisionAngle};
    rest = {row->QuadRapidFire_CollisionRadius, row->QuadRapidFire_CollisionHeight, row->QuadRapidFire_CollisionAngle};
    speed = row->MoveSpeed;
    way = row->MaximumMoveDistance;
    knockBack = row->KnockBackRate;
  }
  Sequence Run() override {
    co_await Cue("StartStep");
    const Vec3 middle = Up * (actor->entityAdapter.Node(Node::Spine) - Body().Position()).y;
    Running dash = FadingLoop("TwinMachineGun_PA11_Dash", &Body(), middle);
    SceneObject* spine = actor->entityAdapter.nodes.Nodes[Node::Spine];
    // Locals of the course, so they last until Run returns. The Cue at its end, with nothing
    // behind it, thereby keeps the trails until the rapid fire starts.
    const Running trails[]{Loop("TwinMachineGun_PA11_Trail", spine, Forward * 0.5f),
                           Loop("TwinMachineGun_PA11_Trail", spine, Forward * -0.5f)};
    Section(1, true);
    // The built-in speed gives 45 / 50 = 0.9 a step, so a way of 18 takes about 20 steps. The fan
    // is asked first, so an enemy already there prevents the dash. Without a target Approach is
    // false at once.
    for (float left = way; !IsAnyoneIn(stop) && Approach(left, speed / 50);) co_await NextStep;
    dash = nullptr;
    Section(2);
    co_await Cue("DoubleRapidFireStart");
  }
  void Fire(int moment) override {
    const bool isFirst = moment <= 2;
    OneShotAt("TwinMachineGun_PA11_Muzzle", actor->entityAdapter.MuzzleNode(moment == 3 || moment == 5));
    actor->PlayOnce(isFirst ? "05_item_tsmg_pa11_contact" : "05_item_tsmg_pa11_rapid");
    Hit(isFirst ? ID::TMachineGun_PA11_1Gear0 : ID::TMachineGun_PA11_2Gear0, isFirst ? first : rest,
        Bullets(knockBack));
  }
};

// Launched shots can outlast the art that sent them, so what their falloff points to has to be
// static, like this.
constexpr Falloff Far{40.1f, 5, {0.75f}};

// Shots that have missed come back.
struct ReturningShots : Salvo {
  explicit ReturningShots(std::size_t count) : Salvo(ID::TMachineGun_PA10_1_1Gear0, Bullets(0.2f)), count(count) {
    falloff = &Far;
  }

  void Begin() override {
    struct Start {
      Vec3 offset;
      float degrees;
    };
    // Mirrored pairs, used from the front: two missed shots leave from the sides, turned by 55
    // degrees, and only a fifth or sixth uses the low pair turned by 110.
    static constexpr Start starts[]{{{-1, 1.5f, 0.1f}, -55},       {{1, 1.5f, 0.1f}, 55},
                                    {{-0.5f, 2, 0.3f}, 0},         {{0.5f, 2, 0.3f}, 0},
                                    {{-0.75f, 0.5f, -0.3f}, -110}, {{0.75f, 0.5f, -0.3f}, 110}};
    Shot shot{.speed = 35, .radius = 0.8f, .life = 8, .range = 80, .turn = 1000, .homesTo = 8};
    // A setting below 1 falls back on row 1. Without a row the shot keeps the values above.
    if (auto row = Database::GetInformation_PAIndividualSetting_TwinMachineGun10(std::max(Setting(), 1))) {
      shot.speed = row->BulletSpeed;
      shot.radius = row->HomingCollisionRadius;
      shot.life = row->SurvivalTime;
      shot.range = row->RangeDistance;
      shot.turn = row->AngularVelocityDegree;
      shot.homesFrom = row->HomingBeginTime;
      shot.homesTo = row->HomingEndTime;
      force.knockBack = row->Homing_KnockBackRate;
    }
    const Quat body = caster->entityAdapter.Transform().Rotation();
    for (std::size_t i = 0; i < std::min(count, std::size(starts)); ++i)
      Fire(shot, place + body * starts[i].offset, body * Quat::AngleAxis(starts[i].degrees, Up), Target(),
           "TwinMachineGun_PA10_BulletHoming");
  }

  std::size_t count;
};

struct ShotsAround : Rolling {
  Fan around{7, 6, 360}, finish{10, 6, 360};
  float knockBack = 0.4f;
  std::size_t bullets = 6;

  ShotsAround() {
    falloff = &Far;
    startsWithTarget = true;
  }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_TwinMachineGun10(id);
    if (!row) return;
    around = {row->RoundAttack_CollisionRadius, row->RoundAttack_CollisionHeight, 360};
    finish = {row->Finish_CollisionRadius, row->Finish_CollisionHeight, 360};
    knockBack = row->RoundAttack_KnockBackRate;
    // hasHit has six places and Run counts over the first "bullets" of them, so a larger number
    // would run past the end, and a negative one would become huge as a size_t.
    bullets = static_cast<std::size_t>(std::clamp(row->MaxBullet, 0, 6));
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "SE_TwinMachinegun_PA10_Set") sounds[0] = actor->Play("05_item_tsmg_pa10");
    if (event == "SE_TwinMachinegun_PA10_Shot") sounds[1] = actor->Play("05_item_tsmg_pa10_2");
  }
  Sequence Run() override {
    co_await Cue("Shoot");
    // Only hits from before this step count, since Step resumes the course before it calls Strike.
    // With 6 bullets and hits at moments 0, 2, 3 and 5, two have missed and two shots come back.
    const auto missed = bullets - static_cast<std::size_t>(std::count(hasHit.begin(), hasHit.begin() + bullets, true));
    if (missed > 0) Launch(New<ReturningShots>(missed), Body().Position());
  }
  void Strike(int moment) override {
    const bool isAround = moment < 6;
    const bool hasDamaged = Damages(isAround ? ID::TMachineGun_PA10_1_1Gear0 : ID::TMachineGun_PA10_2_1Gear0,
                                    isAround ? around : finish, Bullets(knockBack));
    // Strike comes in every frame of an open window, but an enemy is hurt once per attack ID, so
    // |= keeps a success that a later frame would overwrite. A negative moment must not become an
    // index.
    if (isAround && moment >= 0) hasHit[static_cast<std::size_t>(moment)] |= hasDamaged;
  }

  std::array<bool, 6> hasHit{};
  std::array<Running, 2> sounds;  // they end with the art
};

}  // namespace

// These stand outside the unnamed namespace because the table in photon_art_table.cpp has to link
// to them, while the classes stay local.
PHOTON_ART(PA_TwinSubMachingun, PointBlank)
PHOTON_ART(PA_TwinSubMachingun2, StreamOfShots)
PHOTON_ART(PA_TwinSubMachingun3, DashAndRapidFire)
PHOTON_ART(PA_TwinSubMachingun4, ShotsAround)
