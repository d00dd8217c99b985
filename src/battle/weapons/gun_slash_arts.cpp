/*
 * Runs four photon arts of the gun slash and its shift between blade and gun. Run waits for cues
 * of the clip and switches the weapon's form, the section or a step; Strike and Fire answer
 * moments of the same clip and choose damage and reach by that state. The arts built on BothForms
 * remember the form from before their change and go back to it at the latest in OnEnd, while
 * ModeShift keeps the new one. Numbers come from the database where a row is found.
 */
#include <algorithm>
#include <map>

#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/battle_cam.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/techniques/sweep.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/shots.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"
#include "enemies/target_collection.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

// Points into the weapon's own parameters and doesn't copy them, so the arts must not change what
// falloff points to.
const Falloff* Weakening() { return &GetWeaponParam(Definition::WeaponType::GunSlash).Shots; }

// The weapon is a blade or a gun. What an art makes of it ends with the art.
struct BothForms : PhotonArt {
  // Also covers an art that is broken off before its Run gets to Return.
  void OnEnd() override { Return(); }

  bool IsGun() const { return actor->entityAdapter.Anime().IsGunMode(); }
  void Become(bool isGun) {
    // Tests whether a form was stored, not which. Only the first change stores it, so after
    // several changes Return still finds the form the art began with.
    if (!wasGun) wasGun = IsGun();
    actor->entityAdapter.SetGunMode(isGun);
    actor->PlayOnce("05_item_gs_change");
  }
  void Return() const {
    // Nothing happens if the form was never changed. The stored form stays, so a second call, as
    // from OnEnd after Run, just sets the same form again.
    if (wasGun) actor->entityAdapter.SetGunMode(*wasGun);
  }

  std::optional<bool> wasGun;  // before it changed
};

struct BombThrow : BothForms {
  BombThrow() { canBeAvoided = false; }
  ~BombThrow() override {
    // Run leaves the bomb in the scene when its 0.4 seconds are over; it goes with the art, also
    // if that is broken off.
    if (bomb) bomb->Destroy();
  }

  void OnEvent(std::string_view event, int) override {
    if (event == "GunMode_Start") {
      // Stored by hand and not through Become, which would play the sound of the change.
      wasGun = IsGun();
      actor->entityAdapter.SetGunMode(true);
    }
    if (event == "GunMode_End") Return();
  }
  // It is in the left hand, which a drawn clip throws ahead. Without one it flies by itself.
  Sequence Run() override {
    co_await Cue("Eff_GunSlashPA06_BombThrow");
    const auto& body = actor->entityAdapter;
    const Vec3 from = body.Node(Node::LWeapon), to = Ahead(5) + Up * 0.5f;
    bomb = Sweep::NewProjectile("GunSlashBomb");
    bomb->Position(from);
    shown = EffectInstance::Hold("GunSlash_PA06_Bomb", bomb);
    constexpr float burstsAfter = 0.4f;
    for (float time = 0; time < burstsAfter; co_await NextStep) {
      // Time is added before the bomb is placed, so the last pass reaches the goal: at 0.2 seconds
      // the bomb is halfway, and a long frame is held at 1 and can't overshoot.
      time += GameSystem::GetGameDeltaSecond();
      bomb->Position(body.Anime().HasDrawnClip() ? body.Node(Node::LWeapon)
                                                 : Lerp(from, to, std::min(time / burstsAfter, 1.0f)));
    }
  }
  // The damage lies at a fixed place 5 metres ahead when the clip says so, wherever the bomb is
  // shown.
  void Fire(int) override { Hit(ID::GunSlash_PA6DamageA, Ahead(5), 3.5f, Bullets()); }

  Handle<SceneObject> bomb;
  Running shown;
};

// Slashes and a shot at the target.
struct SlashesAndShot : BothForms {
  // The three others copy middle, so it must be declared first.
  Fan middle{10, 6, 80}, left = middle, right = middle, stab = middle;
  float slashKnockBack = 0.5f, shotKnockBack = 0.5f;

  SlashesAndShot() { falloff = Weakening(); }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_GunSlash09(id);
    if (!row) return;
    middle = FAN(row, _PA9C);
    left = FAN(row, _PA9L);
    right = FAN(row, _PA9R);
    stab = FAN(row, _PA9S);
    slashKnockBack = row->BladeAttack_KnockBackRate;
    shotKnockBack = row->GunAttack_KnockBackRate;
  }
  Sequence Run() override {
    // The weapon is a gun for the whole art, slashes included; Strike therefore goes by the moment
    // alone.
    Become(true);
    co_await Cue("End");
    Return();
  }
  void Strike(int moment) override {
    // The fan follows the numbered moment: 2 is left, 3 right, 4 and 5 the stab, and any other
    // number the middle one.
    Hit(ID::GunSlash_PA9DamageA,
        moment == 2                  ? left
        : moment == 3                ? right
        : moment == 4 || moment == 5 ? stab
                                     : middle,
        {.mark = eHitmarkType::eSlash, .knockBack = slashKnockBack, .wait = 0});
  }
  void Fire(int) override {
    OneShotAt("GunSlash_PA09_Muzzle", actor->entityAdapter.MuzzleNode());
    actor->PlayOnce("05_item_gs_pa3_shot");
    Shoot(ID::GunSlash_PA9BlowOutA, Bullets(shotKnockBack));
  }
};

// Throws the enemies up, slashes them there, and shoots.
struct RisingSlashes : BothForms {
  Fan rise{4, 6, 100}, slash{4, 6, 100};
  Box shot{2, 6, 10};
  float knockBack = 0.2f, shotKnockBack = 1;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_GunSlash07(id);
    if (!row) return;
    rise = FAN(row, _FirstAttack);
    slash = FAN(row, _BladeAttack);
    knockBack = row->KnockBackRate_Attack;
    shot = {row->BoxCollisionWidth, row->BoxCollisionHeight, row->BoxCollisionLength};
    shotKnockBack = row->KnockBackRate_Finish;
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "Muzzle") actor->PlayOnce(GetWeaponParam(Definition::WeaponType::GunSlash).Shot);
  }
  Sequence Run() override {
    // A weapon that is a blade already makes no sound of change. Its form is then stored only by
    // Become(true) below, still as a blade, so Return is right in both cases.
    if (IsGun()) Become(false);
    co_await Cue("AttackStart");
    // Set before the section starts, so that the first strike of the new clip already counts as a
    // slash.
    step = Step::Slash;
    Section(1);
    co_await Cue("FinishAttackStart");
    step = Step::Shot;
    Become(true);
    co_await Cue("End");
    Return();
  }
  void Strike(int) override {
    // The step and not the moment's number decides, so all strikes between two cues are of one
    // kind.
    switch (step) {
      case Step::Rise:
        return Hit(ID::GunSlash_PA7DamageSA, rise,
                   {.type = eDamageType::eBlowUp,
                    .mark = eHitmarkType::eStrike,
                    .impulse = Up * 0.1f,
                    .knockBack = knockBack});
      case Step::Slash:
        return Hit(ID::GunSlash_PA7DamageSA, slash, {.mark = eHitmarkType::eStrike, .knockBack = knockBack, .wait = 0});
      case Step::Shot: return Hit(ID::GunSlash_PA7DamageRA, shot, Bullets(shotKnockBack));
    }
  }

  enum class Step { Rise, Slash, Shot } step = Step::Rise;
};

// A dash with slashes and shots all around: first as what the weapon is, then as what it is not.
struct DashAndShots : BothForms {
  Fan first{17, 6, 40}, dash{1.1f, 6, 45}, blade{4, 6, 40}, around{8, 6, 360};
  float knockBack = 0.5f, shotKnockBack = 0.5f;

  DashAndShots() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_GunSlash11(id);
    if (!row) return;
    first = FAN(row, _First);
    dash = FAN(row, _Dash);
    blade = FAN(row, _Blade);
    around = {row->GunAttack_CylinderRadius, row->GunAttack_CylinderHeight, 360};
    knockBack = row->BladeAttack_KnockBackRate;
    shotKnockBack = row->GunAttack_KnockBackRate;
  }
  void OnEvent(std::string_view event, int) override {
    struct Locus {
      float height;
      Vec3 degrees;
    };
    static constexpr Locus places[]{
        {1.5f, {0, 0, -50}}, {1.5f, {32.8f, 32.7f, -40.1f}}, {1.5f, {32.8f, 147.3f, 40.1f}}, {1, {185, 8.7f, 119.6f}},
        {1, {-180, 90, -5}}, {2, {3.5f, 224.9f, 176.5f}}};
    // Each event takes the next place, and those after the sixth show nothing.
    if (event != "Locus" || loci >= std::size(places)) return;
    const Locus& shown = places[loci++];
    // The count has already moved on, so this is true just for the last place.
    OneShot(loci == std::size(places) ? "GunSlash_PA11_Locus02" : "GunSlash_PA11_Locus01", Up * shown.height,
            shown.degrees);
  }

  Sequence Run() override {
    const bool isGunFirst = IsGun();
    // The form at the start comes first in the clips. Beginning as a blade, slashes are sections 0
    // to 2 and shots 3; beginning as a gun, shots are 0 and slashes 1 to 3.
    const std::size_t slashes = isGunFirst ? 1 : 0, shots = isGunFirst ? 0 : 3;  // where their clips are
    for (const bool isSecond : {false, true}) {
      // Beginning as a gun gives true, then false; as a blade false, then true.
      const bool isShooting = isGunFirst != isSecond;
      if (isSecond) {
        // Shots that come second can't be left by an avoid until the flags are set again after the
        // loop.
        if (isShooting) actor->actionParameter.cancel.ByAvoid = false;
        Become(isShooting);
        Section(isShooting ? shots : slashes);
      }
      if (!isShooting) {
        co_await Cue("DashStart");
        actor->battleParameter.m_IsEnableHyperArmor = true;
        Section(slashes + 1, true);
        // The dash stops when the target is lost, when an enemy is within the small fan, or when
        // Advance says no, with 20 to go at the most. The order matters: without a target, or with
        // someone near, no further step is made.
        for (float left = 20; Target() && !IsAnyoneIn(dash) && Advance(left, 1);) co_await NextStep;
        Section(slashes + 2);
      }
      co_await Cue("ModeChange");
      if (!isSecond) actor->battleParameter.m_IsEnableHyperArmor = false;
    }
    Return();
    // Both ways out open only after the two halves are over.
    actor->actionParameter.cancel.ByAvoid = actor->actionParameter.cancel.ByAttack = true;
    actor->TriggerJustAttack();
  }
  void Strike(int moment) override {
    if (!IsGun())
      return Hit(ID::GunSlash_PA11DamageSDA, moment == 1 ? blade : first,
                 {.mark = eHitmarkType::eStrike, .knockBack = knockBack, .wait = 0});
    const auto shoot = [&](EnemyActBase& enemy) {
      // Who can't be seen, can't be hurt or is out of reach is passed over before any damage is
      // worked out.
      if (enemy.IsStealth() || enemy.m_bDisableDamage || !around.Reaches(Body(), enemy)) return;
      if (HitOne(enemy, ID::GunSlash_PA11DamageR3A, Bullets(shotKnockBack)).m_DmgResultType ==
          BattleUtility::eDamageResultType::eNoDamage)
        return;
      // In front of the body, as the camera sees it.
      const BattleCam* camera = GameSystem::battleCam;
      const Vec3 place = enemy.GetTargetCursorTransform()->Position(),
                 way = camera ? Normalize(camera->object->Position() - place) : Up;
      // Keyed by the enemy's index, so another hit on the same enemy replaces its effect and
      // doesn't add a second. The place is moved from the cursor towards the camera by the damage
      // radius: 1.5 metres for a radius of 1.5.
      struck[enemy.ManagedIndex] = Loop("GunSlash_PA11_Down01", place + way * enemy.GetDamageRadius(), Quat::Look(way));
    };
    // The target comes before the others and is tested for life here, as it doesn't come from the
    // list of the living.
    if (Target() && !Target()->IsDeadHP()) shoot(*Target());
    TargetCollection::Current().EachLiving(shoot);  // who has suffered is safe
  }

  std::size_t loci = 0;
  std::map<int, Running> struck;  // what shows on the enemies, until the art ends
};

// The blade becomes a gun, or the gun a blade. A chip lets it attack at once.
struct ModeShift : PhotonArt {
  explicit ModeShift(bool attacks) : attacks(attacks) {
    canBeAvoided = false;
    falloff = Weakening();
  }

  void OnEvent(std::string_view event, int) override {
    if (event == "GearChange_End") hasRightMoment = true;
    if (event != "GearChange") return;
    // Without attacks the right moment is there at once; with them it waits for GearChange_End.
    hasRightMoment = !attacks;
    auto& body = actor->entityAdapter;
    body.SetGunMode(!body.Anime().IsGunMode());
    actor->PlayOnce("05_item_gs_change");
    actor->stateNotifier(actor->selector.actorID, ActorState::Event::ModeChange);
  }
  Sequence Run() override {
    using enum ActorAnimation::AnimationID;
    PlayerAnim& anime = actor->entityAdapter.Anime();
    // Made a blade first, the weapon always comes out of the next GearChange event as a gun,
    // whatever it was before.
    if (attacks && actor->config.ModeShiftBladeStart) actor->entityAdapter.SetGunMode(false);
    anime.PlayForceAnimation(attacks ? SpecialActionChip_ModeShift : GearChange);
    if (!attacks) co_return;
    if (actor->actionParameter.m_LastAttackInfo.SpAttackID == Definition::SpAttackID::SA_GunSlash_ModeShift1)
      falloff = nullptr;  // they say that it shoots best
    co_await Cue("GearChange_End");
    actor->actionParameter.CurrentProcess = 0;
    // Read only after the cue, when the change has been made; earlier it would give the old form
    // and the wrong section.
    const bool isGun = anime.IsGunMode();
    Section(isGun ? 2 : 1);
    // The clips of the gun follow that of the blade.
    for (; isGun || anime.GetCurAnimStatNormalizedTime() < 0.95f; co_await NextStep)
      anime.SetAnimSpeedRatio(anime.GetAnimSpeedRatioEdit());  // chips don't quicken it
    actor->SetNextAction(ActID::Idle);
  }
  void Strike(int) override {
    const auto& body = actor->entityAdapter;
    Hit(ID::GunSlash_Specia1GA1DamageA, Fan{body.GetAttackRange(), WeaponParam::Everywhere, 90},
        {.mark = eHitmarkType::eSlash, .knockBack = 0.6f});
  }
  void Fire(int) override { Shoot(ID::GunSlash_Specia1GR1DamageA, Bullets()); }

  bool attacks;
};

}  // namespace

// ModeShift is hidden in the unnamed namespace, so this is how other files get one; the caller
// owns it.
std::unique_ptr<PhotonArt> MakeModeShift(bool attacks) { return std::make_unique<ModeShift>(attacks); }

PHOTON_ART(PA_GunSlash, BombThrow)
PHOTON_ART(PA_GunSlash2, SlashesAndShot)
PHOTON_ART(PA_GunSlash3, RisingSlashes)
PHOTON_ART(PA_GunSlash4, DashAndShots)
