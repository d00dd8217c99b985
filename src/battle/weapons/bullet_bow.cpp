/*
 * The bow: its normal attack, which is drawn and let go, and four photon arts. AttackMain is
 * called over and over and keeps its state in the actor's action parameters, from drawing to ready
 * to the launch of an Arrow. The arts wait in Run for cues of their animation, and launch attacks
 * or strike from there or from Fire. Numbers in the code are defaults, which a database row
 * replaces where an art looks one up.
 */
#include "battle/battle_common_se.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/charge_light.hpp"
#include "battle/weapons/dodge.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using ID = Definition::PlayerAttackSpecificID;
namespace Database = Contents::Regulation::Database;

struct Arrow : Projectile {
  // attack picks the column in IDs and must be 0 to 2. Not fully drawn, the third arrow shares the
  // second's name but has a strength of its own, counted up from CompoundBow_A1c0b; so the enum
  // values that follow it must stay in order.
  Arrow(int attack, bool isDrawnFully)
      : Projectile(IDs[isDrawnFully][attack],
                   {.speed = 0.5f, .radius = 1, .range = 50, .hitsAll = false, .endsOnGround = true},
                   Bullets(1, BattleUtility::eHitmarkType::eSlash)),
        power(isDrawnFully ? kind : static_cast<ID>(static_cast<int>(ID::CompoundBow_A1c0b) + attack)) {
    // Fully drawn it brings its own falloff, from 35 metres on; otherwise the weapon's general one
    // holds.
    weakening = isDrawnFully ? Falloff{35, 7, {0.8f, 0.6f}} : GetWeaponParam(Definition::WeaponType::BulletBow).Shots;
    isCharged = isDrawnFully;
  }
  void OnLaunch(SceneObject* projectile) override {
    EffectInstance::Request("BulletBow_Shot", projectile->Position(), 0, projectile->Rotation());
    shown = EffectInstance::Hold("BulletBow_Arrow", projectile);
  }
  ID Strength(int) const override { return power; }

  // The third one counts as the second.
  static constexpr ID IDs[2][3]{{ID::CompoundBow_A1c0b, ID::CompoundBow_A2c0b, ID::CompoundBow_A2c0b},
                                {ID::CompoundBow_A1c1b, ID::CompoundBow_A2c1b, ID::CompoundBow_A3c1b}};
  ID power;
};

// Drawn as long as the finger stays. An arrow that is ready flies when it is lifted.
struct BulletBow : IWeaponSequence {
  using IWeaponSequence::IWeaponSequence;

  // Two flags lead through the shot: while IsDrawing holds, the draw goes on until its animation
  // ends and sets isReady; with isReady set and IsDrawing gone, the arrow flies. With neither, a
  // call does nothing beyond the light and the check for a target.
  void AttackMain() override {
    auto& bow = actor.actionParameter.bow;
    const float seconds = GameSystem::GetGameDeltaSecond();
    light.Step(actor, seconds);
    bool& isReady = actor.actionParameter.IsBootTriggerEvent;
    PlayerAnim& anime = actor.entityAdapter.Anime();
    if (!actor.GetSelfTargetEnemy()) return actor.SetNextAction(ActorPartial::ActID::Idle);
    if (isReady && !bow.IsDrawing) {
      // Cleared at once, so that one draw gives one arrow.
      isReady = false;
      if (!actor.IsAssisting()) ChipFunction::ActionCounterParamUp();
      anime.StepUpAnimArrayCount(2);
      // Read and reset in one go, or the next arrow would count as fully drawn too.
      const bool isDrawnFully = std::exchange(bow.IsChargeShot, false);
      light.End();
      actor.PlayOnce(isDrawnFully ? "05_item_bow_cshot" : "05_item_bow_shot");
      actor.Launch(New<Arrow>(actor.actionParameter.CurrentProcess, isDrawnFully), actor.entityAdapter.Muzzle());
    } else if (bow.IsDrawing) {
      // Counted before the animation is asked, so the time includes the draw itself and not just
      // the wait after it.
      bow.Time += seconds;
      if (anime.IsPlaying()) return;
      isReady = true;
      if (BattleCommonSE* sounds = GameSystem::battleCommonSE)
        sounds->NoteOnPlayerChargeUp1(actor.entityAdapter.Transform().Position());
      anime.StepUpAnimArrayCount(1, WrapMode::Loop);
    }
  }
  void OnEvent(std::string_view event, int) override {
    // The gathering light shows at once, the bright one after 0.4 seconds, counted down by the
    // Step in AttackMain.
    if (event == "BulletBow_AttackStart") light.Start(actor, 0.4f);
  }
  // The attack may end without a shot, and the light must not stay on.
  void OnAttackEnd() override { light.End(); }

  ChargeLight light;
};

// Arrows rain on the target, wherever it goes.
struct Rain : Burst {
  // Five waves, 7.5 frames apart from frame 75 on: the last comes at 105, within the life of 125.
  // The start is the same as wait below; change both together, or the arrows are seen at another
  // time than they hurt.
  Rain()
      : Burst({ID::CompoundBow_PA3c0a,
               {.count = 5, .gap = 7.5f, .life = 125, .start = 75},
               2,
               6,
               {.kind = BattleUtility::eFireArm, .mark = BattleUtility::eHitmarkType::eSlash, .wait = 0}}) {}
  void Step(float frames) override {
    // Without a target, place stays where it was last.
    if (const EnemyActBase* target = Target()) place = Ground::Flat(target->GetCollisionCenter());
    // True just in the step that crosses zero: from 0.5, a step of one frame leads to -0.5 and
    // shows the rain; the next one finds wait already below zero.
    const bool wasWaiting = wait > 0;
    wait -= frames;
    if (wait > 0 || !wasWaiting) return;
    EffectInstance::Request("BulletBow_PA03_TorrentialArrow", place);
    PlayOnce("05_item_bow_pa3_rain");
  }

  float wait = 75;
};

struct ArrowRain : PhotonArt {
  // Degrees; the negative pitch tilts the arrow 50 degrees up.
  static constexpr Vec3 Skyward{-50, 0, 0};

  ArrowRain() { canBeAvoided = false; }

  // An arrow waits on the bow. It shows by its tip.
  Sequence Run() override {
    co_await Cue("Start");
    for (float left = 0.3f; left > 0; left -= GameSystem::GetGameDeltaSecond()) co_await NextStep;
    // The hand is turned into the body's own frame, because the effect hangs on the body and its
    // offset must turn with it. The tip lies 1.2 metres further along the tilted arrow.
    const Vec3 hand = Body().Rotation().Inverse() * (actor->entityAdapter.Node(Node::LWeapon) - Body().Position()),
               tip = hand + Quat::Euler(Skyward) * Forward * 1.2f;
    nocked = EffectInstance::Hold("BulletBow_Arrow", &Body(), EffectForm{.offset = tip, .degrees = Skyward});
  }
  void Fire(int) override {
    // The waiting arrow goes before the shot is shown, or there would be two.
    nocked = nullptr;
    actor->entityAdapter.Anime().StepUpAnimArrayCount();
    const Quat turn = Body().Rotation() * Quat::Euler(Skyward);
    for (const char* effect : {"BulletBow_Shot", "BulletBow_PA03_ArrowShot"})
      Draw(EffectInstance::Request(effect, actor->entityAdapter.Muzzle(), 0, turn));
    actor->PlayOnce("05_item_bow_pa3_shot");
    // Without a target the rain falls at the place that Ahead(0) gives.
    Launch(New<Rain>(), Target() ? Ground::Flat(Target()->GetCollisionCenter()) : Ahead(0));
  }

  Running nocked;
};

struct PiercingShot : Projectile {
  using Projectile::Projectile;
  void OnLaunch(SceneObject* projectile) override {
    Projectile::OnLaunch(projectile);
    // Its height is fixed just above the ground, while the arrow itself flies at the height of the
    // bow.
    glow = Loop("BulletBow_PA07_Glow", projectile, {.EnableLockPositionY = true, .LockPositionY = 0.01f});
  }
  void OnEnd(Vec3 end, bool hasHit) override {
    Projectile::OnEnd(end, hasHit);
    glow = nullptr;
    // Shown wherever the flight ends, even if nothing was hit.
    OneShot("BulletBow_PA07_Hit", end);
  }

  Running glow;
};

struct PiercingArrow : PhotonArt {
  Course course{.speed = 4, .radius = 0.2f, .range = 55, .pierces = true, .endsOnGround = true};
  Falloff far{40, 5, {0.75f}};

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_BulletBow07(id);
    if (!row) return;
    // The row counts by the second, the course by the frame, at 50 frames a second: 200 becomes
    // the default of 4.
    course.speed = row->MoveSpeed / 50;
    course.radius = row->CollisionRadius;
    course.range = row->MaxFlyingDistance;
    far = {row->DamageDampedStartRange, 5, {row->DamageDampedDecrementRate}};
  }
  Sequence Run() override {
    co_await Cue("Start");
    OneShot("BulletBow_PA07_Start", Body());
    OneShot("BulletBow_PA07_Charge", actor->entityAdapter.MuzzleNode());
    actor->PlayOnce("05_item_bow_pa7_charge");
  }
  void Fire(int) override {
    leavesEffects = true;  // which go with the arrow
    actor->PlayOnce("05_item_bow_pa7_shot");
    auto arrow = New<PiercingShot>(ID::CompoundBow_PA7a, course, Bullets(), "BulletBow_PA07_Bullet");
    arrow->weakening = far;
    // Up lifts the start one metre above the muzzle.
    Launch(arrow, actor->entityAdapter.Muzzle() + Up);
  }
};

// Strikes a long way ahead, ten times at most.
struct Beam : PhotonArt {
  Box box{2, 6, 40};
  Falloff far{30.1f, 5, {0.6f}};
  float knockBack = 1;
  static constexpr int Most = 10;

  Beam() {
    // A pointer to the member, so what OnTune later writes into far counts as well. For the same
    // reason a Beam must not be copied.
    falloff = &far;
    judgesEach = holdsCP = true;
  }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_BulletBow10(id);
    if (!row) return;
    box = {row->BoxCollisionRadius, row->BoxCollisionHeight, row->BoxCollisionLength};
    far = {row->DamageDampedStartRange, 5, {row->DamageDampedDecrementRate}};
    knockBack = row->KnockBackRate;
  }
  Sequence Run() override {
    co_await Cue("ShootStart");
    hum = actor->Play("05_item_bow_pa10");
    beam.Show(*actor, "BulletBow_PA10_Bullet");
    // Aims until the first strike, the cue ShootEnd or the loss of the target, whichever comes
    // first. The middle section then repeats until ten strikes are done or the target is gone.
    for (; Target() && strikes == 0 && !Take("ShootEnd"); co_await NextStep)
      beam.Aim(*actor, actor->entityAdapter.Forward() * 40);
    Section(1, true);
    for (; Target() && strikes < Most; co_await NextStep) beam.Aim(*actor, actor->entityAdapter.Forward() * 40);
    hum = nullptr;
    beam.Hide();
    // Set before the last section starts, so that a Fire during it no longer strikes.
    isOver = true;
    Section(2);
  }
  void Fire(int) override {
    // The tenth call finds 9 and strikes; the eleventh finds 10 and returns, even if Run hasn't
    // yet noticed that the beam is done.
    if (isOver || strikes++ >= Most) return;
    actor->PlayOnce("05_item_bow_pa1");
    Hit(ID::CompoundBow_PA10a, box, Bullets(knockBack, BattleUtility::eHitmarkType::eStrike));
  }

  int strikes = 0;
  bool isOver = false;
  Running hum;
  Ray beam;
};

struct SeekingArrows : Salvo {
  SeekingArrows() : Salvo(ID::CompoundBow_PA1c1a, Bullets(0.5f)) {
    // Static, because falloff keeps its address beyond the constructor.
    static constexpr Falloff far{40.1f, 5, {0.75f}};
    falloff = &far;
  }

  void Begin() override {
    // At these defaults the range ends the flight, after 30 / 40 = 0.75 seconds, long before the
    // life of 4. The first 0.08 seconds, about 3 metres, go straight, so the fan opens before the
    // arrows turn in.
    Shot shot{.speed = 40, .radius = 0.1f, .life = 4, .range = 30, .turn = 50, .homesFrom = 0.08f, .homesTo = 3};
    int count = 5;
    if (auto row = Database::GetInformation_PAIndividualSetting_BulletBow01(Setting())) {
      shot.speed = row->BulletSpeed;
      shot.radius = row->CollisionRadius;
      shot.life = row->SurvivalTime;
      shot.range = row->RangeDistance;
      shot.turn = row->AngularVelocityDegree;
      shot.homesFrom = row->HomingBeginTime;
      shot.homesTo = row->HomingEndTime;
      count = row->MaxBullet;
      force.knockBack = row->KnockBackRate;
    }
    // Five arrows leave at 14, 7, 0, -7 and -14 degrees around the vertical.
    for (int i = 0; i < count; ++i)
      Fire(shot, place, turn * Quat::AngleAxis(14 - 7 * static_cast<float>(i), Up), Target(), "BulletBow_PA01_Arrow");
  }
};

// Four metres to a side, unhurt.
struct SideStep : Dodge {
  SideStep(Vec3 way) : Dodge(Animation::BulletBow_SpecialAction_Avoid, true), way(way) {}

  Sequence Run() override {
    Begin();
    // Steps of 0.2 metres, about twenty in all. The way is turned by the body's rotation at each
    // step, so it stays sideways to the character even if he turns.
    for (float left = 4; left > 0; left -= 0.2f) {
      Move(Body().Rotation() * way * 0.2f);
      co_await NextStep;
    }
  }

  Vec3 way;
};

struct HomingVolley : PhotonArt {
  HomingVolley() { holdsCP = true; }

  Sequence Run() override {
    co_await Cue("Shoot");
    actor->PlayOnce("05_item_bow_pa1");
    OneShot("BulletBow_PA01_Muzzle", actor->entityAdapter.MuzzleNode());
    Launch(New<SeekingArrows>(), actor->entityAdapter.Muzzle());
  }
  std::unique_ptr<PhotonArt> Escape(ActID avoid) override {
    // Directions in the character's own frame; an avoid that is neither left, right nor back goes
    // forward.
    return std::make_unique<SideStep>(avoid == ActID::AvoidL   ? Vec3{-1, 0, 0}
                                      : avoid == ActID::AvoidR ? Vec3{1, 0, 0}
                                      : avoid == ActID::AvoidB ? Vec3{0, 0, -1}
                                                               : Vec3{0, 0, 1});
  }
};

}  // namespace

std::unique_ptr<IWeaponSequence> MakeBulletBow(PlayerActBattle& actor) { return std::make_unique<BulletBow>(actor); }

PHOTON_ART(PA_BulletBow, ArrowRain)
PHOTON_ART(PA_BulletBow2, PiercingArrow)
PHOTON_ART(PA_BulletBow3, Beam)
PHOTON_ART(PA_BulletBow4, HomingVolley)
