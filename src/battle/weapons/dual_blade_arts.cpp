/*
 * Runs four photon arts of the dual blades, and the avoiding move that two of them can end in.
 * Where an art has a Run coroutine, it waits for cues of the clip and moves a step or flag on;
 * Fire, Strike and OnEvent answer moments and events and read that state, so a cue must pass
 * before the hits that depend on it. Hits go out directly or through launched attacks, which set
 * up their shots in Begin. OnTune replaces built-in numbers by those of a database row; without a
 * row the built-in ones stay.
 */
#include "battle/effects/entity_effect.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/snd_player.hpp"
#include "battle/weapons/dodge.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using BattleUtility::eHitmarkType;
using BattleUtility::HitForce;
namespace Database = Contents::Regulation::Database;

constexpr HitForce Slashes(float knockBack) {
  return {.mark = eHitmarkType::eSlash, .knockBack = knockBack, .wait = 0};
}

// A small blade that flies straight at the target.
struct PhotonBlade : Salvo {
  PhotonBlade() : Salvo(ID::DBlade_Bladed, {.knockBack = 0.2f, .wait = 0}) {}

  void Begin() override {
    // Emptied before the weapon type is set; in the other order the type would be lost.
    info = {};
    info.WeaponType = Definition::WeaponType::DualBlade;
    chip = Definition::Item::ChipSlot::None;
    const Shot shot{.speed = 80, .radius = 0.15f, .life = 0.75f, .range = 30};
    SceneObject* blade = volley.Fire(shot, place, turn, Target()).object;
    // Three sounds for many blades: the first that is silent.
    for (const char* sound : {"05_item_dualblade_gear1", "05_item_dualblade_gear2", "05_item_dualblade_gear3"})
      if (caster->entityAdapter.Transform().GetOrAdd<SoundSet>()->Play(sound, place, 1)) break;
    Flash("PhotonBlade_Muzzle", place, turn);
    ParticleEffectManager* effects = Global::particleEffectManager;
    // The shot is already fired here, so without an effect manager the blade still flies and only
    // its looks are missing.
    if (!effects) return;
    shown = KillAtEnd(effects->CreateLoop_Target({ParticleEffectManager::Category::Action, "PhotonBlade_Blade"},
                                                 effects->None, blade, {}, {-90, 0, 0}));
  }
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    Salvo::Hit(enemy, number);
    shown = nullptr;  // also of one that flies on, as it did no harm
    Flash("PhotonBlade_Hit", from.point, Quat::Look(from.dir));
    PlayOnce("05_item_dualblade_photonbladehit");
  }
  static void Flash(const char* effect, Vec3 at, Quat turned) {
    if (ParticleEffectManager* effects = Global::particleEffectManager)
      effects->CreateOneShot_Direct({ParticleEffectManager::Category::Action, effect}, effects->None, at, turned);
  }

  Running shown;
};

// Six places around the character from which they start, by their numbers.
template <class Art>
struct WithBlades : Art {
  using Art::Art;

  // Gives the blade back after the launch, so that a caller can still set flags on it, as
  // ShiftMove does with isJustAttack.
  Ref<Attack> ShootBlade(std::size_t place) const {
    static constexpr Vec3 places[]{{-1, 1.5f, -0.8f}, {1, 1.5f, 0},         {-0.5f, 2, -0.8f},
                                   {0.5f, 2, -0.8f},  {-0.7f, 0.6f, -0.5f}, {0.7f, 0.6f, -0.5f}};
    // Places count from 1. For 0 the unsigned subtraction wraps to a huge number, fails the range
    // test and gives the point one metre above the body's origin, as does a number above 6.
    const Vec3 offset = place - 1 < std::size(places) ? places[place - 1] : Vec3{0, 1, 0};
    const SceneObject& body = this->Body();
    const auto blade = New<PhotonBlade>();
    this->Launch(blade, body.Position() + body.Rotation() * offset);
    return blade;
  }
};

// A step aside that sends blades out.
struct ShiftMove : WithBlades<Dodge> {
  ShiftMove(Animation animation, bool isJustAttack) : WithBlades(animation), isJustAttack(isJustAttack) {}

  void Fire(int moment) override {
    // Indexed by the moment of the clip, with values for ShootBlade: moment 3 gives place 4, which
    // is up and to the right. Moments outside 0 to 7 are clamped to the ends, and both ends give
    // place 0.
    static constexpr std::size_t places[]{0, 1, 2, 4, 5, 1, 1, 0};
    ShootBlade(places[std::clamp(moment, 0, 7)])->isJustAttack = isJustAttack;
  }

  bool isJustAttack;  // the art that it ends was one
};

// Whatever is not left, right or back becomes the move forward. The just-attack flag is read from
// the actor now, while the art that is being left still determines it, and the move keeps its own
// copy.
std::unique_ptr<PhotonArt> MakeShiftMove(const PlayerActBattle& actor, PhotonArt::ActID avoid) {
  using enum ActorAnimation::AnimationID;
  using ActID = PhotonArt::ActID;
  const auto animation = avoid == ActID::AvoidL   ? DualBlade_SpecialAction_MoveLeft
                         : avoid == ActID::AvoidR ? DualBlade_SpecialAction_MoveRight
                         : avoid == ActID::AvoidB ? DualBlade_SpecialAction_MoveBack
                                                  : DualBlade_SpecialAction_MoveForward;
  return std::make_unique<ShiftMove>(animation, actor.battleParameter.attackParameter.m_bJustAttack);
}

// It is heard as long as it flies.
struct LightBall : Projectile {
  using Projectile::Projectile;
  void OnLaunch(SceneObject* projectile) override {
    Projectile::OnLaunch(projectile);
    hum = Play("05_item_dualblade_pa4_eff");
  }
  void OnEnd(Vec3 end, bool hasHit) override {
    // The hum ends and the flash shows whether or not something was hit; hasHit matters only to
    // Projectile.
    hum = nullptr;
    OneShot("DualBlade_PA04_Hit", end, turn);
    Projectile::OnEnd(end, hasHit);
  }

  Running hum;
};

// Strikes around, and a ball of light that bursts where it ends. Its clip may begin it anew.
struct Symbol : PhotonArt {
  Symbol() {
    canBeAvoided = false;
    leavesEffects = true;
  }

  // Steps follow a clock instead of cues: effects at 0.15 seconds, the slash at 1.21, the ball at
  // 1.3. The loop has no exit of its own, so that a repeated start cue can still be taken after
  // the ball has flown.
  Sequence Run() override {
    co_await Cue("SymbolAttack_Start");
    for (float time = 0;; time += GameSystem::GetGameDeltaSecond()) {
      // Clock and step go back together. With only the clock reset, the step would stay at Ball
      // and the second round would show and launch nothing.
      if (Take("SymbolAttack_Start")) {
        time = 0;
        step = Step::Begin;
      }
      // These tests are separate and not joined by else, so one long frame catches up: if time
      // jumps from 0.1 to 1.4, all three steps run in this pass, in order.
      if (step == Step::Begin && time >= 0.15f) {
        step = Step::Strikes;
        OneShot("DualBlade_PA04_Start", Body(), Up * (actor->entityAdapter.Node(Node::Neck) - Body().Position()).y);
        actor->PlayOnce("05_item_dualblade_pa4");
      }
      if (step == Step::Strikes && time >= 1.21f) {
        step = Step::Slash;
        OneShot("DualBlade_PA04_Slash", Node::LWeapon);
      }
      if (step == Step::Slash && time >= 1.3f) {
        step = Step::Ball;
        LaunchBall();
      }
      co_await NextStep;
    }
  }
  void LaunchBall() const {
    auto ball = New<LightBall>(ID::DBlade_PA4EGear0, Course{.speed = 0.25f, .radius = 1},
                               HitForce{.mark = eHitmarkType::eBullet, .wait = 3}, "DualBlade_PA04_Bullet");
    ball->burst = New<Burst>(Burst::Form{ID::DBlade_PA4EGear0,
                                         {.life = 10},
                                         5,
                                         0,
                                         {.mark = eHitmarkType::eBullet, .wait = 0},
                                         {},
                                         "05_item_dualblade_pa4_hit"});
    ball->burst->isBall = ball->burst->seeksMark = true;
    // The ball takes over whether the art has hit so far, so the strikes before it count for it
    // too.
    ball->hasHit = HasHit();
    Launch(ball, Ahead(1.8f) + Up * actor->entityAdapter.Node(Node::Neck).y);
  }
  void Fire(int) override {
    // Moments of the clip that come before 0.15 seconds or after the slash has begun do no damage.
    if (step == Step::Strikes)
      Hit(ID::DBlade_PA4SGear0, Fan{3.5f, WeaponParam::Everywhere, 100},
          {.mark = eHitmarkType::eSlash, .knockBack = 0});
  }

  enum class Step { Begin, Strikes, Slash, Ball } step = Step::Begin;
};

struct TwoStrikes : PhotonArt {
  Fan fan{8, 6, 45};
  float knockBack = 0.5f;

  TwoStrikes() { canBeAvoided = false; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_DualBlade07(id);
    if (row) {
      fan = FAN(row, );
      knockBack = row->KnockBackRate;
    }
  }
  void OnEvent(std::string_view event, int) override {
    // The effect is held by the member: it runs until the End event, or until the art itself goes
    // if that event never comes.
    if (event == "PhotonBlade") blade = Loop("DualBlade_PA07_PhotonBlade", Body().Position(), Body().Rotation());
    if (event == "End") blade = nullptr;
  }
  void Fire(int moment) override {
    // The strikes differ only in their damage ID; reach and knock-back are shared. Any moment
    // other than 1 counts as the other strike.
    Hit(moment == 1 ? ID::DBlade_PA7UGear0 : ID::DBlade_PA7DGear0, fan, Slashes(knockBack));
  }

  Running blade;
};

// Eight blades that fly apart.
struct BladeRing : Salvo {
  BladeRing() : Salvo(ID::DBlade_PA5BGear0, {.mark = eHitmarkType::eStrike, .knockBack = 0.5f, .wait = 0}) {}

  void Begin() override {
    Shot shot{.speed = 80, .radius = 0.15f, .life = 0.75f, .range = 30};
    if (auto row = Database::GetInformation_PAIndividualSetting_DualBlade05(Setting())) {
      shot.speed = row->PBMoveSpeed;
      // The row's value is halved to get a radius: 0.3 there gives the 0.15 that is built in.
      shot.radius = row->PBCollisionRadius / 2;
      shot.life = row->PBSurvivalTime;
      shot.range = row->PBMaximumDistance;
      force.knockBack = row->KnockBackRate;
    }
    const Quat body = caster->entityAdapter.Transform().Rotation();
    ParticleEffectManager* effects = Global::particleEffectManager;
    EntityEffect* blades = effects ? effects->CreateLoop_Direct(
                                         {ParticleEffectManager::Category::PhotonArts, "DualBlade_PA05_PhotonBlade8"},
                                         effects->None, place, body * Quat::Euler({0, 180, 180}))
                                   : nullptr;
    // Holds the effect as a whole, next to the parts that the single shots hold below.
    ring = KillAtEnd(blades);
    for (int i = 0; i < 8; ++i) {
      // Each blade is turned 45 degrees further, so number 2 flies at 90 degrees to the body, and
      // starts 1.5 metres out from the middle. When a shot lets go, it takes away child i + 1, so
      // child 0 is left alone. The callback keeps a handle because the effect may be gone before
      // the shot is.
      const Quat way = body * Quat::AngleAxis(45 * static_cast<float>(i), Up);
      // All blades are one effect: a part of it goes with each.
      volley.Fire(shot, place + way * Forward * 1.5f, way, nullptr).shown[0] =
          Running(blades, [shown = HandleTo(blades), i](void*) {
            if (shown) shown->Invalidate_Child(i + 1);
          });
    }
    for (const char* sound :
         {"05_item_dualblade_gear_attack1", "05_item_dualblade_gear_attack2", "05_item_dualblade_gear_attack3"})
      PlayOnce(sound);
  }

  Running ring;
};

// Blades, then a blast that sends more of them in every direction. An avoid before the blast comes instead of it.
struct BladesAndBlast : WithBlades<PhotonArt> {
  Fan blast{4.5f, 6, 360};
  float jump = 3, top = 3, knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_DualBlade05(id);
    if (!row) return;
    blast = {row->ExplosionRadius, row->ExplosionHeight, 360};
    jump = row->JumpSpeed;
    top = row->JumpMaximumHeight;
    knockBack = row->KnockBackRate;
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "SE_DualBlade_PA05_Start") sound = actor->Play("05_item_dualblade_pa5");
  }
  // An avoid has two windows. Up to StartPBEscape it is only remembered; from there to JumpStart a
  // remembered one may cancel the art. After JumpStart the character leaps, rises to the top
  // height and falls.
  Sequence Run() override {
    co_await Cue("Start");
    symbol = Loop("DualBlade_PA05_Start", Body().Position() + Up, Body().Rotation());
    // A later request replaces an earlier one. Requests after this cue are not remembered, so they
    // can't open the cancel by themselves.
    for (; !Take("StartPBEscape"); co_await NextStep)
      if (actor->AskedAvoid() != ActID::Invalid) keptAvoid = actor->AskedAvoid();
    if (keptAvoid != ActID::Invalid) actor->actionParameter.cancel.ByAvoid = true;
    co_await Cue("JumpStart");
    // Closes the window on both sides: Escape gives nothing any more, and the cancel flag is taken
    // back.
    keptAvoid = ActID::Invalid;
    actor->actionParameter.cancel.ByAvoid = false;
    Leap(jump);
    while (Rises(top)) co_await NextStep;
    // Already back on the ground, there is no fall left to begin.
    if (actor->entityAdapter.IsGrounded) co_return;
    Jump(0);
    Fall();
  }
  std::unique_ptr<PhotonArt> Escape(ActID avoid) override {
    // The remembered request only decides whether there is a move; its direction is that of the
    // argument.
    return keptAvoid == ActID::Invalid ? nullptr : MakeShiftMove(*actor, avoid);
  }
  void Fire(int moment) override {
    // Moments from 1 up are the place numbers of single blades. Moment 0 is the blast, which also
    // sends out the ring and ends the effect shown since the start.
    if (moment > 0) return void(ShootBlade(static_cast<std::size_t>(moment)));
    Hit(ID::DBlade_PA5EGear0, blast, Slashes(knockBack));
    Launch(New<BladeRing>(), Body().Position() + Up);
    symbol = nullptr;
    OneShot("DualBlade_PA05_End");
  }

  Running symbol, sound;
};

struct FinishingBlades : Burst {
  FinishingBlades()
      : Burst({ID::DBlade_PA6CGear0,
               {.count = 6, .gap = 13, .life = 100},
               4,
               6,
               {.mark = eHitmarkType::eStrike, .knockBack = 0.5f, .wait = 0},
               "DualBlade_PA06_Attack_Hit4"}) {
    sparesLate = true;
  }
  void Begin() override {
    // The base goes first, so the values of the row win over whatever it sets.
    Burst::Begin();
    auto row = Database::GetInformation_PAIndividualSetting_DualBlade06(Setting());
    if (row) {
      radius = row->FinishRadius;
      height = row->FinishHeight;
      force.knockBack = row->KnockBackRate_Finish;
    }
  }
};

struct RushAndFinish : PhotonArt {
  Fan fan{5, 6, 100};
  float way = 7.5f, knockBack = 0.5f;

  RushAndFinish() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_DualBlade06(id);
    if (row) {
      fan = FAN(row, );
      way = row->MaximumMoveDistance;
      knockBack = row->KnockBackRate_Rush;
    }
  }
  void OnEvent(std::string_view event, int number) override {
    static constexpr float turns[]{150, 30, 200, 150, 80, 190, 30};
    // Seven effects at most, one for each turn in the table; the count lasts as long as the art.
    // The second one sits higher, at 1.3 instead of 1.
    if (event != "Locus" || number != 0 || loci >= std::size(turns)) return;
    OneShot("DualBlade_PA06_Locus04", Body(), {0, loci == 1 ? 1.3f : 1, 0.5f}, {turns[loci], -90, 0});
    ++loci;
  }
  Sequence Run() override {
    co_await Cue("MoveStart");
    // Way is made once, outside the repeated part, so all steps draw on the same distance. The
    // advance goes on after the finish has been launched, as the loop doesn't end there.
    for (Way left{way, Body().Position()};; co_await NextStep) {
      Halt();
      Advance(left, 0.05f);
      if (!Take("FinishAttackStart")) continue;
      // From here on Strike does nothing, so later moments of the clip add no rush hits to those
      // of the launched blades.
      isRushing = false;
      // The blades are set on the ground under the target, or 10 metres ahead if there is none.
      Launch(New<FinishingBlades>(), Ground::Flat(Target() ? Target()->object->Position() : Ahead(10)));
    }
  }
  // Unlike BladesAndBlast it sets no condition of its own: whenever it is asked, it gives the
  // move.
  std::unique_ptr<PhotonArt> Escape(ActID avoid) override { return MakeShiftMove(*actor, avoid); }
  void Strike(int) override {
    if (isRushing) Hit(ID::DBlade_PA6Gear0, fan, Slashes(knockBack));
  }

  bool isRushing = true;
  std::size_t loci = 0;
};

}  // namespace

// The classes above are in an unnamed namespace, so other files can't name them; they are bound to
// their outer names here.
PHOTON_ART(PA_DualBlade1, Symbol)
PHOTON_ART(PA_DualBlade2, TwoStrikes)
PHOTON_ART(PA_DualBlade3, BladesAndBlast)
PHOTON_ART(PA_DualBlade4, RushAndFinish)
