/*
 * Carries out four photon arts of the partisan: a string of strikes in the air, slashes that send
 * waves ahead, a rush of thrusts with a finish, and a dash that ends in a throw. The first two
 * answer to their clips and count the calls themselves. The other two have a course in Run that
 * sets a flag, by which Strike decides what to hit with. Step resumes the course before it calls
 * Strike, so a flag counts in the frame in which it is set.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/entity_effect.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

struct LeapingStrike : PhotonArt {
  LeapingStrike() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    // Carried to where it already is, the character gets a move of zero and loses gravity, so it
    // stays up for the strikes.
    if (event == "Jump") Carry(Body().Position());
  }
  void Fire(int) override {
    // Counts the calls, not the clip's moments: the sixth uses the BlowUp attack, and those before
    // or after it the ordinary one.
    Hit(++strikes == 6 ? ID::Partisan_PA5LBlowUpA : ID::Partisan_PA5LDamageA, Fan{3.5f, WeaponParam::Everywhere, 90},
        {.mark = eHitmarkType::eSlash});
  }

  int strikes = 0;
};

// Its shadow slides along the ground, and fades where the wave has ended.
struct ShockWave : Projectile {
  using Projectile::Projectile;
  ~ShockWave() override {
    if (shadow) shadow->Dettach();
  }
  void OnLaunch(SceneObject* projectile) override {
    Projectile::OnLaunch(projectile);
    // Made under None instead of the art's label, so the shadow belongs to the wave and not to the
    // art. Its height is locked at 0.01, however high the wave flies.
    if (ParticleEffectManager* effects = Global::particleEffectManager)
      shadow = effects->CreateOneShot_Target(
          {ParticleEffectManager::Category::PhotonArts, "Partizan_PA02_GroundShadow"}, effects->None, projectile, {},
          {}, {.DisableAttachRotation = true, .EnableLockPositionY = true, .LockPositionY = 0.01f});
  }

  Handle<EntityEffect> shadow;
};

// Each slash sends a wave ahead.
struct ShockWaves : PhotonArt {
  ShockWaves() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    if (event != "Eff_PartizanPA02_Slash") return;
    static constexpr float rolls[]{10, 325, 20, 65, 90};
    // Five angles, then from the beginning: at the sixth slash waves is 5, and 5 % 5 gives 10
    // degrees again. waves goes up only after this.
    const Vec3 roll = Forward * rolls[waves % std::size(rolls)];
    if (waves++ == 0) {
      // Measured at the first slash only, so the neck's movement in later ones does not shift
      // their waves.
      height = actor->entityAdapter.Node(Node::Neck).y;
      OneShot("Partizan_PA02_Spark", Body(), {0, 1.5f, 7});
    }
    OneShot("Partizan_PA02_PhotonGlow", Body(), {0, 1.5f, 1}, roll);
    Launch(New<ShockWave>(ID::Partisan_PA2SDamageA, Course{.speed = 1.2f, .range = 12, .way = Course::Way::Straight},
                          HitForce{}, "Partizan_PA02_Slash"),
           Ahead(1) + Up * height, Body().Rotation() * Quat::Euler(roll));
  }
  void Strike(int) override { Hit(ID::Partisan_PA2SDamageA, Box{5, 6, 12}, {.mark = eHitmarkType::eSlash, .wait = 0}); }

  std::size_t waves = 0;
  float height = 0;  // of all of them
};

// Thrusts until there were enough, and once more with all its might.
struct ThrustRush : PhotonArt {
  Fan thrust{9, 6, 60}, finish{11, 6, 60};
  int repeats = 3, cut = 50;
  float knockBack = 0.2f, finishKnockBack = 0.5f, shake = 3.2f, shakeFrames = 6;

  ThrustRush() { holdsCP = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Partizan11(id);
    if (!row) return;
    thrust = FAN(row, _PA11_L);
    finish = FAN(row, _PA11_LF);
    repeats = row->DoubleThrustRepeatCount;
    cut = row->DamageCutRatio;
    knockBack = row->KnockBackRate;
    finishKnockBack = row->FinishKnockBackRate;
    shake = row->CameraShakePower;
    shakeFrames = row->CameraShakeFrame;
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "StartCameraShake") Shake(shake, shakeFrames);
    if (event == "SE_Partizan_PA11_Rash") KeepPlaying(rush, "05_item_partisan_pa11_rash");
  }

  Sequence Run() override {
    co_await Cue("Start");
    // This outlasts the course: End sets it back to 100.
    Guard(cut);
    co_await Cue("AttackStart");
    Section(1, true);
    glow = FadingLoop("Partizan_PA11_ThrustLoop", &Body(), {0, 1, 1});
    for (int thrusts = 0;; co_await NextStep) {
      if (Take("ThrustAttackStart")) ++thrusts;
      // Take stands first so that a message that comes too early is used up. With 3 repeats, those
      // after the first and second thrust are dropped. The other way round, an old one would stay
      // raised and end the rush as soon as the third thrust starts.
      if (Take("Start_ShiftAttack") && thrusts >= repeats) break;
    }
    glow = rush = nullptr;
    // Step calls Strike right after the course if the window is open. With the flag set and the
    // window left as it was, the finish would hit in this very frame.
    isFinishing = true;
    actor->actionParameter.m_bInAttackFrame = false;  // the last thrust is over, whatever its clip says
    Section(2);
  }
  void Strike(int) override {
    Hit(isFinishing ? ID::Partisan_PA11LFinishA : ID::Partisan_PA11LDamageA, isFinishing ? finish : thrust,
        {.mark = eHitmarkType::eSlash, .knockBack = isFinishing ? finishKnockBack : knockBack, .wait = 0});
  }

  bool isFinishing = false;
  Running glow, rush;
};

// Runs into the first enemy, and throws everybody there up.
struct DashAndWave : PhotonArt {
  Fan dash{3, 6, 140}, wave{6, 6, 140};
  float way = 10, dashKnockBack = 1, waveKnockBack = 1;
  int cut = 50, dashCut = 25;

  DashAndWave() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_Partizan03(id);
    if (!row) return;
    dash = FAN(row, _Dash);
    wave = FAN(row, _Wave);
    way = row->MaxDistance;
    dashKnockBack = row->KnockBackRate_Dash;
    waveKnockBack = row->KnockBackRate_Wave;
    cut = row->DamageCutRatio;
    dashCut = row->DamageCutRatio_Dash;
  }
  void OnEvent(std::string_view event, int) override {
    // Three effects, each farther ahead. From the fourth on they appear at the character itself.
    constexpr std::array distances{2.0f, 3.5f, 5.0f};
    if (event == "Upper")
      OneShot("Partizan_PA03_Upper02", Forward * (uppers < distances.size() ? distances[uppers++] : 0), {-90, 0, 180});
  }

  // An enemy that cannot be hurt still stops the dash: FirstIn is not asked to leave it out, and
  // only the hit is skipped.
  bool Bumps() {
    EnemyActBase* met = FirstIn(dash);
    if (met && !met->m_bDisableDamage)
      HitOne(*met, ID::Partisan_PA3SBlowUpA, {.mark = eHitmarkType::eSlash, .knockBack = dashKnockBack, .wait = 0});
    return met;
  }
  Sequence Run() override {
    co_await Cue("Start");
    Guard(dashCut);
    for (Way left{way, Body().Position()}; !(IsHitWindowOpen() && Bumps()); co_await NextStep) {
      // Has, not Take: the message must stay raised, since each step asks for it again. Before it
      // the character only waits, then it goes up to 1 a step. Once the way is used up, Advance is
      // false and a last Bumps reaches whoever is there, even with the window closed.
      if (!Has("DashStart") || Advance(left, 1)) continue;
      Bumps();
      break;
    }
    Guard(cut);
    hasArrived = true;
  }
  void Strike(int) override {
    // Until the dash is over, an open window serves Bumps alone.
    if (hasArrived)
      Hit(ID::Partisan_PA3SDamageA, wave,
          {.type = eDamageType::eBlowUp,
           .mark = eHitmarkType::eSlash,
           .impulse = Up * 0.15f,
           .knockBack = waveKnockBack});
  }

  bool hasArrived = false;
  std::size_t uppers = 0;
};

}  // namespace

PHOTON_ART(PA_Partizan, LeapingStrike)
PHOTON_ART(PA_Partizan2, ShockWaves)
PHOTON_ART(PA_Partizan3, ThrustRush)
PHOTON_ART(PA_Partizan4, DashAndWave)
