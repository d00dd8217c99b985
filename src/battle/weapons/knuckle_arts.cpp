/*
 * Five art slots for the knuckle, two of them filled by ThrownFist. Punches, ChargedBlow and
 * UpperAndRush strike by themselves, while ThrownFist charges, draws a size and launches a
 * FallingFist, an attack of its own that counts down, picks its place, lands and strikes there.
 * The arts measure their charge in seconds of the game clock; FallingFist works in frames, 50 to a
 * second, and its Begin converts the tuned times. The draw counts its misses in the actor's
 * parameters rather than in the art, so that the count lasts from one throw to the next.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/charge_light.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "definitions/randomize.hpp"
#include "enemies/enemy_act_base.hpp"
#include "engine/random.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

struct Charged : PhotonArt {
  void SoundReady() const {
    if (BattleCommonSE* sounds = GameSystem::battleCommonSE) sounds->NoteOnPlayerChargeUp1(Body().Position());
  }
};

// Punches, with glowing fists.
struct Punches : PhotonArt {
  Punches() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    // Index 0 is the left hand and 1 the right. The effects stay while glow holds them, and the
    // End event lets go of both.
    if (event == "Eff_TwinMachingunPA03_Knuckle_Begin")
      for (std::size_t i = 0; i < glow.size(); ++i)
        glow[i] = EffectInstance::Hold("Knuckle_PA03_Bright",
                                       actor->entityAdapter.nodes.Nodes[i == 0 ? Node::LWeapon : Node::RWeapon]);
    if (event == "Eff_TwinMachingunPA03_Knuckle_End") glow = {};
    if (event == "Eff_TwinMachingunPA03_BandTrace_L") Trace(true);
    if (event == "Eff_TwinMachingunPA03_BandTrace_R") Trace(false);
  }
  void Trace(bool isLeft) {
    Draw(EffectInstance::Request("Knuckle_PA03_Tracer", actor->entityAdapter.Node(Node::Hip) + Up * 0.5f,
                                 EffectForm{.degrees = {0, 0, isLeft ? -15.0f : 15.0f}, .isMirrored = isLeft},
                                 Body().Rotation()));
  }
  void Fire(int) override {
    Hit(ID::Knuckle_PA3DamageA, Fan{2, WeaponParam::Everywhere, 90}, {.mark = eHitmarkType::eStrike});
  }

  std::array<Running, 2> glow;
};

struct ChargedBlow : Charged {
  Box box{5, 6, 8.5f, -3};
  float knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Knuckle05(id);
    if (!row) return;
    box = {row->BoxCollisionWidth, row->BoxCollisionHeight, row->BoxCollisionLength, row->BoxCollisionOffsetZ};
    knockBack = row->KnockBackRate;
  }

  Sequence Run() override {
    co_await Cue("Start");
    OneShot("Knuckle_PA05_Charge", Node::RWeapon);
    light.Start(*actor, 0.2f);
    for (; !Take("ChargeFinish"); co_await NextStep) Gather();
    light.Calm();
    Section(1);
    // The charge clock runs on for another 0.2 seconds, so the light still goes through Step until
    // End: calmed at 0.9, it ends at about 1.1.
    for (const float end = gathered + 0.2f; gathered < end; co_await NextStep) Gather();
    light.End();
  }
  void Gather() {
    const float before = gathered, step = GameSystem::GetGameDeltaSecond();
    light.Step(*actor, step);
    gathered += step;
    // Comparing before and after makes the sound come in the step that passes half a second, for
    // instance from 0.49 to 0.51. gathered never goes back, so it can't come twice.
    if (before < 0.5f && gathered >= 0.5f) SoundReady();
  }
  void Strike(int moment) override {
    Hit(moment == 1 ? ID::Knuckle_PA5C1DamageA : ID::Knuckle_PA5C1BlowOutA, box,
        {.mark = eHitmarkType::eSlash, .knockBack = knockBack});
  }

  ChargeLight light;
  float gathered = 0;  // seconds
};

// A fist of light that comes down on the target, once, three times or six times.
struct FallingFist : Attack {
  struct Size {
    ID kind;
    int count;
    float radius, height;
    std::string_view effect, sound;
  };
  // Indices into sizes, and also the order of the columns in ThrownFist::Draw, so all three must
  // stay in step.
  enum { Small, Middle, Great };
  // Kept in each fist rather than shared, because Begin writes the tuned radii and heights into
  // it.
  Size sizes[3]{{ID::Knuckle_PA10A2DamageA, 6, 3, 6, "Knuckle_PA10_Bullet_Plural", "05_item_knuckle_pa10"},
                {ID::Knuckle_PA10B2DamageA, 3, 4, 6, "Knuckle_PA10_Bullet_Small", "05_item_knuckle_pa10"},
                {ID::Knuckle_PA10C2DamageA, 1, 5, 6, "Knuckle_PA10_Bullet_Big", "05_item_knuckle_pa10_2"}};
  // FallsFor is in frames, a quarter of a second. With the default start of 0.25 the first wave
  // comes just as the fist lands, both at frame 87.5; a tuned start moves the wave but not the
  // landing.
  static constexpr float Reach = 30, FallsFor = 12.5f;

  FallingFist(int size, EnemyActBase* target) : size(size), target(target) {
    force = {.mark = eHitmarkType::eStrike, .knockBack = 0.5f, .wait = 0};
  }

  void Begin() override {
    float delay = 1.5f, start = 0.25f, gap = 0.09f, life = 0.5f;
    if (auto row = Database::GetInformation_PAIndividualSetting_Knuckle10(Setting())) {
      delay = row->ActivateDelayTime;
      start = row->StartDelayTime;
      gap = row->AttackDelayTime;
      life = row->AvailableTime;
      force.knockBack = row->KnockBackRate;
      shake = row->CameraShakePower;
      shakeFrames = row->CameraShakeFrame;
      sizes[Small].radius = row->CylinderRadius_A2;
      sizes[Small].height = row->CylinderHeight_A2;
      sizes[Middle].radius = row->CylinderRadius_B2;
      sizes[Middle].height = row->CylinderHeight_B2;
      sizes[Great].radius = row->CylinderRadius_C2;
      sizes[Great].height = row->CylinderHeight_C2;
    }
    const int count = Mine().count;
    untilFall = delay * 50;
    // However short its life is said to be, it lasts until it has struck.
    const float needed = delay + start + gap * static_cast<float>(count + 1);
    // By default the small size needs 1.5 + 0.25 + 0.09 * 7 = 2.38 seconds, far more than the 0.5
    // in life, so it lives for 119 frames. The last number is the wait before the first wave.
    waves = {count, gap * 50, std::max(life, needed) * 50, (delay + start) * 50};
    radius = Mine().radius;
    height = Mine().height;
  }
  void Step(float frames) override {
    const float before = untilFall;
    untilFall -= frames;
    // Both tests look for the step in which untilFall passes a mark, so Appear and Land come at
    // most once each, and in this order even if one long step passes both marks.
    if (before > 0 && untilFall <= 0) Appear();
    if (before > -FallsFor && untilFall <= -FallsFor) Land();
  }
  void Appear() {
    const auto& body = caster->entityAdapter;
    // The target may have died since the throw, and then another one is sought. If there is none,
    // or it is out of reach, place stays where the launch put it.
    if (target && target->IsDeadHP()) target = Target();
    const Vec3 here = body.Transform().Position();
    // Measured between the outsides of the two: centres 31 apart with radii of 1.5 and 0.5 make
    // 29, which is within the reach of 30.
    const bool isNear =
        target &&
        Ground::Distance(target->GetCollisionCenter(), here) - target->GetDamageRadius() - body.GetRadius() < Reach;
    if (isNear) place = Ground::Flat(target->object->Position());
    // PA_Knuckle3 and PA_Knuckle4 run the same art; the second shows effects with this ending.
    const bool isEscol = Definition::WithoutCopy(info.SpAttackID) == Definition::SpAttackID::PA_Knuckle4;
    OneShot(std::string(Mine().effect) + (isEscol ? "_Escol1" : ""), place, body.Transform().Rotation());
  }
  void Land() {
    PlayOnce(Mine().sound);
    BattleCam* camera = GameSystem::battleCam;
    if (size == Great && camera) camera->Shake(caster->entityAdapter.Transform().Position(), shake, shakeFrames);
  }
  const Size& Mine() const { return sizes[size]; }
  ID Kind(int) const override { return Mine().kind; }

  int size;
  Handle<EnemyActBase> target;
  float untilFall = 0, shake = 0.4f, shakeFrames = 13;
};

struct ThrownFist : Charged {
  float chargeFor = 0.5f, reach = 30;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Knuckle10(id);
    if (row) {
      chargeFor = row->ChargeTime;
      reach = row->MaximumDistance;
    }
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "KillFist") fist = nullptr;
  }
  // Run turns the charging sound off only after its loop, so an end in the middle of the charge
  // needs this to silence it.
  void OnEnd() override {
    if (BattleCommonSE* sounds = GameSystem::battleCommonSE) sounds->NoteOffPlayerCharge();
  }

  Sequence Run() override {
    co_await Cue("Start");
    const auto& bones = actor->entityAdapter.nodes.Nodes;
    glow = {FadingLoop("Knuckle_PA10_Charge02", bones[Node::RWeapon]),
            FadingLoop("Knuckle_PA10_Charge01_Start", bones[Node::Spine]), nullptr};
    co_await Cue("ChargeBegin");
    BattleCommonSE* sounds = GameSystem::battleCommonSE;
    if (sounds) sounds->NoteOnPlayerCharge(Body().Position());
    Section(1, true);
    constexpr float readyAfter = 0.2f;
    for (float time = 0, step; time < chargeFor; time += step) {
      co_await NextStep;
      step = GameSystem::GetGameDeltaSecond();
      // Lets through only the step that crosses 0.2 seconds, such as from 0.19 to 0.21; the others
      // just go on charging.
      if (time >= readyAfter || time + step < readyAfter) continue;
      glow[2] = FadingLoop("Knuckle_PA10_Charge01_End", bones[Node::Spine]);
      OneShot("Knuckle_PA10_Charge01_Finish", Node::Spine);
      SoundReady();
    }
    glow = {};
    if (sounds) sounds->NoteOffPlayerCharge();
    Section(2);
  }

  // The great one becomes likelier until it comes: in the fourth throw at the latest.
  int Draw() const {
    if (!actor->config.Lottery_Knuckle_PA10) return FallingFist::Great;
    static constexpr uint32_t percent[][3]{{30, 30, 40}, {20, 20, 60}, {10, 10, 80}, {0, 0, 100}};
    int& missed = actor->actionParameter.MissedGreatFists;
    // Each miss moves down a row, so the chance of the great one goes 40, 60, 80, 100 percent. The
    // last row can't miss, which keeps the index within the table.
    const int drawn = Typedefine::DrawSlot(static_cast<uint32_t>(Random::Range(0, 100)), percent[missed]);
    missed = drawn == FallingFist::Great ? 0 : missed + 1;
    return drawn;
  }
  void Fire(int) override {
    fist = Loop("Knuckle_PA10_Fist", actor->entityAdapter.Node(Node::RWeapon), {});
    OneShot("Knuckle_PA10_Shock");
    OneShot("Knuckle_PA10_FistGlow", Node::RWeapon);
    // A target out of reach counts as none: the fist is then launched at the point that lies reach
    // ahead and is given no enemy.
    EnemyActBase* target = Target() && actor->GetTargetEnemyDistance() < reach ? Target() : nullptr;
    Launch(New<FallingFist>(Draw(), target), target ? Ground::Flat(target->object->Position()) : Ahead(reach));
  }

  std::array<Running, 3> glow;
  Running fist;
};

// Throws the enemies up, rises after them and strikes on.
struct UpperAndRush : PhotonArt {
  Fan upper{3, 6, 90}, rush{5, 6, 120};
  float way = 3, rise = 1, rushWay = 1, upperKnockBack = 1, rushKnockBack = 1, shake = 3.2f, shakeFrames = 6;

  UpperAndRush() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Knuckle08(id);
    if (!row) return;
    upper = FAN(row, _UpperAttack);
    rush = FAN(row, _RushAttack);
    way = row->MaximumUpperMoveDistance1;
    rise = row->MaximumUpperMoveDistance2;
    rushWay = row->MaximumRushMoveDistance;
    upperKnockBack = row->KnockBackRateUpper;
    rushKnockBack = row->KnockBackRateRush;
    shake = row->CameraShakePower;
    shakeFrames = row->CameraShakeFrame;
  }

  Sequence Run() override {
    co_await Cue("UpperStart");
    // Each Way starts from where the character stands now. The first two loops run until their
    // event comes even if the way is used up, the last one until Advance has no way left.
    for (Way left{way, Body().Position()}; !Take("UpperMoveStart"); co_await NextStep) Advance(left, 0.3f);
    for (Way left{rise, Body().Position()}; !Take("RushStart"); co_await NextStep)
      if (!Has("Wait")) Advance(left, 0.1f);
    isRushing = true;
    for (Way left{rushWay, Body().Position()}; Advance(left, 0.05f);) co_await NextStep;
  }
  void Strike(int) override {
    if (isRushing)
      return Hit(ID::Knuckle_PA8DamageA, rush, {.mark = eHitmarkType::eSlash, .knockBack = rushKnockBack, .wait = 0});
    // The camera shakes only if the blow damages somebody.
    if (Damages(ID::Knuckle_PA8BlowUpA, upper,
                {.type = eDamageType::eBlowUp,
                 .mark = eHitmarkType::eSlash,
                 .impulse = Up * 0.2f,
                 .knockBack = upperKnockBack}))
      Shake(shake, shakeFrames);
  }

  bool isRushing = false;
};

}  // namespace

PHOTON_ART(PA_Knuckle, Punches)
PHOTON_ART(PA_Knuckle2, ChargedBlow)
PHOTON_ART(PA_Knuckle3, ThrownFist)
PHOTON_ART(PA_Knuckle4, ThrownFist)
PHOTON_ART(PA_Knuckle5, UpperAndRush)
