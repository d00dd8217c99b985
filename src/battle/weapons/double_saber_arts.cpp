/*
 * Four photon arts of the double saber and the tornado that two of them leave behind. The arts
 * follow cues of their animation in Run and strike by the number of the moment. LeaveTornado and
 * Tornado share one timer in the caster's buffs: the first starts it again while it runs or else
 * launches an attack, the second reads it in each step and ends with it. Numbers in the code are
 * defaults for when the database has no row.
 */
#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/techniques/attack.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"

namespace {
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

// Goes around the character for a while. The time in which an enemy holds the character, or he lies dead, doesn't
// count.
struct Tornado : Attack {
  Fan around{4, 6, 360};
  float left = 4.5f, gap = 1, wait = 1;  // seconds

  // No waves and no end of its own: Step does the striking and calls End.
  Tornado() : Attack({.count = 0, .life = Endless}) {
    force = {.mark = eHitmarkType::eSlash, .wait = 0};
    outlastsGrips = isPlain = true;
  }
  ~Tornado() override {
    // Clears the shared timer, or the next LeaveTornado would prolong a tornado that no longer
    // exists.
    if (caster) Remaining() = {};  // none when there was no room for it
  }

  void Begin() override {
    if (auto row = Database::GetInformation_PAIndividualSetting_DoubleSaber06(Setting())) {
      around = {row->CylinderRadius_Tornado, row->CylinderHeight_Tornado, 360, row->CylinderOffsetZ_Tornado};
      left = row->OccurrenceTime_Sec;
      // The first strike also waits one full interval.
      wait = gap = row->HitInterval_Sec;
      force.knockBack = row->KnockBackRate_Tornado;
    }
    info.SetSpecialActionID(Definition::SpAttackID::SA_DoubleSaver_Tornado);
    isJustAttack = false;
    // Comes after the row is read, since that may change left.
    Remaining().Start(left);
  }
  void Show() {
    ParticleEffectManager* effects = Global::particleEffectManager;
    // Step asks for this again and again; the check keeps it to one effect, and brings it back
    // after a grip has removed it.
    if (effects && !shown)
      shown = FadeAtEnd(effects->CreateLoop_Target({ParticleEffectManager::Category::Action, "Tornado"}, effects->None,
                                                   &caster->entityAdapter.Transform(), {}, {},
                                                   {.DisableAttachRotation = true}));
  }
  void Step(float frames) override {
    const ActorPartial::ActID action = caster->GetActID();
    if (action == ActorPartial::ActID::Hold || action == ActorPartial::ActID::Down ||
        caster->actionParameter.IsQTEActive()) {
      shown = nullptr;
      // Sets the timer back to what was left before: caught with 3 seconds to go, he still has 3
      // when he is free. The return also holds back the wait for the next strike.
      return Remaining().Start(left);
    }
    // Taken from the timer and not counted here, so a renewal by LeaveTornado arrives too.
    left = Remaining().Remain;
    Show();
    // Frames become seconds, at 50 a second.
    wait -= frames / 50;
    if (wait <= 0) {
      StrikeAll();
      // Added and not set, so that the overshoot isn't lost: from -0.02 the next wait is 0.98, and
      // the strikes keep their rhythm.
      wait += gap;
    }
    if (!Remaining().IsActive()) End();
  }
  bool Reaches(const EnemyActBase& enemy) const override {
    // Measured from the caster's present position, as the tornado goes with him.
    return around.Reaches(caster->entityAdapter.Transform(), enemy);
  }
  ID Kind(int) const override { return ID::DSaber_Tornado3A; }
  ActorPartial::Buff::Timed& Remaining() const { return caster->battleParameter.buffs.doubleSaberTornado; }

  Running shown;
};

// Some arts leave a tornado. A second one just makes it last.
struct Stormy : PhotonArt {
  void LeaveTornado() const {
    auto& remaining = actor->battleParameter.buffs.doubleSaberTornado;
    if (!actor->config.GenerateTornado) return;
    // The running tornado keeps its size and interval; its time goes back to 4.5 seconds, which
    // isn't added to the rest.
    if (remaining.IsActive())
      remaining.Start(4.5f);
    else
      Launch(New<Tornado>(), Body().Position());
  }
};

struct RollingSpin : PhotonArt {
  RollingSpin() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    if (event == "Eff_DoubleSaberPA01_Rorlling_Begin") {
      // Height of the spine above the feet, so that the effect sits at the middle of the body
      // whatever the character's size.
      const float height = actor->entityAdapter.Node(Node::Spine).y - Body().Position().y;
      rolling = EffectInstance::Hold("DoubleSaber_PA01_Rorlling", &Body(), {.size = 1.5f, .offset = {0, height, -1}});
    }
    if (event == "Eff_DoubleSaberPA01_Rorlling_End") rolling = nullptr;
  }
  void Fire(int) override { Hit(ID::DSaber_PA1DamageB, Body().Position(), 3, {.mark = eHitmarkType::eSlash}); }

  Running rolling;
};

struct SlashCombo : PhotonArt {
  Fan slash{2.75f, WeaponParam::Everywhere, 150};
  float knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_DoubleSaber04(id);
    if (row) {
      slash.radius = row->FanShapedPillarRadius;
      slash.angle = row->FanShapedPillarAngle;
    }
    if (row) knockBack = row->KnockBackRate;
  }
  void Strike(int moment) override {
    // Moments 1, 4, 6 and 7 are slashes and 10 is the final blow; the others do plain damage.
    const bool isHard = moment == 1 || moment == 4 || moment == 6 || moment == 7;
    Hit(moment == 10 ? ID::DSaber_PA4BlowOutB
        : isHard     ? ID::DSaber_PA4SlashB
                     : ID::DSaber_PA4DamageB,
        slash, {.mark = eHitmarkType::eSlash, .knockBack = knockBack});
  }
};

// A leap that ends in a slam and a tornado.
struct SpinningLeap : Stormy {
  float way = 12.1f, speed = 15, knockBack = 0.5f;
  Fan stop{1.1f, 6, 90}, spin{2.4f, 6, 360}, slam{4, 6, 360};

  SpinningLeap() { leavesEffects = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_DoubleSaber06(id);
    if (!row) return;
    way = row->RimitDistance;
    speed = row->MoveSpeed;
    knockBack = row->KnockBackRateDunk;
    spin = {row->CylinderRadius1, row->CylinderHeight1, 360, row->CylinderOffsetZ1};
    slam = {row->CylinderRadius2, row->CylinderHeight2, 360, row->CylinderOffsetZ2};
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "StartTornado") LeaveTornado();
    if (event == "Eff_DoubleSaberPA06_Hit") actor->PlayOnce("05_item_dsaber_sonic");
  }

  // A cue starts the jump. It rises to the top or until StartFall, then falls, and goes forward
  // meanwhile until the distance is used up or it lands. The slam comes in the last section.
  Sequence Run() override {
    constexpr float top = 2.621f;
    co_await Cue("StartJump");
    Leap(10);
    bool isRising = true, isFalling = false, isBlocked = false;
    // Even with no distance left it goes on while rising, so that the fall has begun before the
    // landing. The ground counts just after StartFall.
    for (float left = way; (left > 0 || isRising) && !(isFalling && actor->entityAdapter.IsGrounded);) {
      // Once falling, the cue isn't taken again, so the falling section starts a single time.
      const bool mustFall = !isFalling && Take("StartFall");
      if (isRising && (!Rises(top) || mustFall)) {
        isRising = false;
        Jump(0);
        Fall();
      }
      if (mustFall) {
        isFalling = true;
        Section(1, true);
      }
      const float step = speed * GameSystem::GetGameDeltaSecond();
      // Stays true from the first enemy in the way, even if he moves off.
      isBlocked |= IsAnyoneIn(stop);
      // Blocked, he stays on the spot while the distance runs out as if he moved. The default 12.1
      // metres at 15 a second thus take about 0.8 seconds either way.
      if (isBlocked)
        left -= step;
      else
        Advance(left, step);
      co_await NextStep;
    }
    // The distance may run out in the air, so he is put on the ground before the slam.
    actor->entityAdapter.Land();
    Section(2);
    Shake(0.5f, 3);
  }
  void Strike(int moment) override {
    // Moments 1 and 2 belong to the spin in the air, the rest to the slam with its wider circle.
    const bool isSpin = moment == 1 || moment == 2;
    Hit(isSpin ? ID::DSaber_PA6DamageB : ID::DSaber_PA6BlowUpB, isSpin ? spin : slam,
        {.mark = eHitmarkType::eSlash, .knockBack = knockBack});
  }
};

// Nothing interrupts it. It strikes until the tornado goes.
struct SpinBarrier : Stormy {
  Fan around{7, 6, 360};
  int cut = 50;
  float knockBack = 0.5f;
  bool isSpinning = false;

  SpinBarrier() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_DoubleSaber09C(id);
    if (!row) return;
    around.radius = row->Attack_CylinderRadius;
    around.height = row->Attack_CylinderHeight;
    cut = row->DamageCutRatio;
    knockBack = row->Attack_KnockBackRate;
  }
  Sequence Run() override {
    // Set before the first cue, so that it covers the windup too; the damage cut begins at the cue
    // Start.
    actor->battleParameter.m_IsEnableHyperArmor = true;
    co_await Cue("Start");
    Guard(cut);
    isSpinning = true;
    co_await Cue("Tornado");
    // Ends the art's own strikes before the tornado takes over. If the actor's config allows no
    // tornado, nothing follows them.
    isSpinning = false;
    LeaveTornado();
  }
  void Strike(int) override {
    if (isSpinning)
      Hit(ID::DSaber_PA9DamageB, around, {.mark = eHitmarkType::eSlash, .knockBack = knockBack, .wait = 0});
  }
};

}  // namespace

PHOTON_ART(PA_DoubleSaver, RollingSpin)
PHOTON_ART(PA_DoubleSaver2, SlashCombo)
PHOTON_ART(PA_DoubleSaver3, SpinningLeap)
PHOTON_ART(PA_DoubleSaver4, SpinBarrier)
