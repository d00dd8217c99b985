/*
 * Plays out four twin dagger arts, steered by named events. Where an art has a Run, it is a
 * coroutine that waits for an event with Cue, polls with Take and moves the body step by step
 * between sections. Strike and Fire turn moments of the clip into hits, and OnTune replaces the
 * built-in shapes and distances with those of a content row, keeping the defaults when there is
 * none. Ambush also shares its step between Run and Strike, so Run must move it on before the hits
 * of the next part arrive.
 */
#include <cmath>
#include <numbers>

#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "character/player_figure.hpp"
#include "content/regulation_database.hpp"
#include "enemies/enemy_act_base.hpp"

namespace {
using BattleUtility::eDamageType;
using BattleUtility::eHitmarkType;
namespace Database = Contents::Regulation::Database;

constexpr float Everywhere = WeaponParam::Everywhere;

// Flies to the target and whirls there.
struct FlyingWhirl : PhotonArt {
  FlyingWhirl() { canBeAvoided = false; }

  void OnEvent(std::string_view event, int) override {
    if (event == "Jump") Jump(0);  // off the ground: the clip does the rest
    if (event == "Eff_TwinDaggarPA01_Shockwave_Begin")
      wave = EffectInstance::Hold("TwinDaggar_PA01_Shockwave", actor->entityAdapter.nodes.Nodes[Node::Hip],
                                  EffectForm{.offset = {0, 0, 1.5f}});
    if (event == "Eff_TwinDaggarPA01_Shockwave_End") wave = nullptr;
    if (event == "Eff_TwinDaggarPA01_Slash")
      Draw(EffectInstance::Request("TwinDaggar_PA01_Slash", Body().Position() + Up * 2.5f, 0, Body().Rotation()));
    if (event == "SE_TwinDagger_PA01_AtkLoopSt") whirl = actor->Play("05_item_tdagger_pa1_2");
    if (event == "SE_TwinDagger_PA01_AtkLoopEd") whirl = nullptr;
  }

  Sequence Run() override {
    co_await Cue("FlyingMove_Start");
    Jump(0);
    Section(1, true);
    // The range check comes first, so the body does not move once somebody is within 1 plus its
    // own radius. Otherwise Approach gets what is left of the 20 and ends the loop itself by
    // returning false. Both ways out lead to section 2.
    for (float left = 20; !IsAnyoneIn({1 + actor->entityAdapter.GetRadius(), Everywhere, 360}) && Approach(left, 0.7f);)
      co_await NextStep;
    Section(2);
  }
  void Fire(int) override {
    Hit(ID::TDagger_PA1Gear0, Body().Position(), 3, {.mark = eHitmarkType::eStrike, .knockBack = 0.5f});
  }

  Running wave, whirl;
};

// Slashes in front; the last one throws the enemies up.
struct Flurry : PhotonArt {
  Fan slash{3.5f, 3, 140}, shock = slash, finish = slash;
  float knockBack = 0.5f;

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_TwinDagger08(id);
    if (row) {
      slash = FAN(row, _PA8_1);
      shock = FAN(row, _PA8_2);
      finish = FAN(row, _PA8_3);
    }
    if (row) knockBack = row->KnockBackRate;
  }
  void Strike(int moment) override {
    // Moment 7 has its own ID, shape and damage type, and throws upwards. Moment 6 keeps the ID of
    // the earlier slashes and differs from them only in its shape.
    const bool isLast = moment == 7;
    Hit(isLast ? ID::TDagger_PA8_2Gear0 : ID::TDagger_PA8_1Gear0,
        isLast        ? finish
        : moment == 6 ? shock
                      : slash,
        {.type = isLast ? eDamageType::eBlowUp : eDamageType::eNormal,
         .mark = eHitmarkType::eStrike,
         .knockBack = knockBack,
         .wait = 0});
  }
};

// The same on the way ahead.
struct AdvancingFlurry : PhotonArt {
  Fan slash{6, 6, 140}, far{8, 6, 140};
  float way = 5, knockBack = 0.5f;

  AdvancingFlurry() { startsWithTarget = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_TwinDagger09(id);
    if (!row) return;
    slash = FAN(row, _Attack);
    far = FAN(row, _LastAttack);
    way = row->MoveDistance;
    knockBack = row->KnockBackRate;
  }
  Sequence Run() override {
    co_await Cue("StartForward");
    // The event is asked for before the step, so EndForward stops the advance even with way left.
    // Without it, Advance ends the loop by returning false.
    for (Way left{way, Body().Position()}; !Take("EndForward") && Advance(left, 0.3f);) co_await NextStep;
  }
  void Strike(int moment) override {
    Hit(moment <= 3 ? ID::TDagger_PA9_1Gear0 : ID::TDagger_PA9_2GGear0, moment == 5 ? slash : far,
        {.type = moment == 7 ? eDamageType::eBlowUp : eDamageType::eNormal,
         .mark = eHitmarkType::eStrike,
         .knockBack = knockBack,
         .wait = 0});
  }
};

// Leaps onto the target, vanishes, and strikes from where it appears.
struct Ambush : PhotonArt {
  float leapFor = 0.45f, nearest = 0.85f, farthest = 5, speed = 35, way = 3, knockBack = 0.5f;
  // The members are radius, height and angle, as OnTune fills them. Everywhere as the height of
  // stop and halt lets them find somebody above or below too, while leap and around have a real
  // height of 6.
  Fan stop{1.6f, Everywhere, 45}, leap{3, 6, 120}, around{2.5f, 6, 360}, halt{1.6f, Everywhere, 45};
  Box finish{4, 6, 4};

  Ambush() { leavesEffects = true; }

  void OnTune(int id) override {
    auto row = Database::GetInformation_PAIndividualSetting_TwinDagger10(id);
    if (!row) return;
    leapFor = row->StartJumpTime;
    nearest = row->StartJumpMinDistance;
    farthest = row->StartJumpMaxDistance;
    speed = row->HomingMoveSpeed;
    way = row->HomingMoveMaxDistance;
    knockBack = row->KnockBackRate;
    stop = {row->StartJumpCollisionRadius + 0.5f, Everywhere, row->StartJumpCollisionAngle};
    leap = {row->JumpAttackCollisionRadius, row->JumpAttackCollisionHeight, row->JumpAttackCollisionAngle};
    around = {row->MovoAttackCollisionRadius, row->MovoAttackCollisionHeight, 360, row->MovoAttackCollisionOffsetZ};
    halt = {row->HomingMoveCollisionRadius + 0.5f, Everywhere, row->HomingMoveCollisionAngle};
    finish = {row->FinishAttackCollisionWidth, row->FinishAttackCollisionHeight, row->FinishAttackCollisionLength};
  }
  void OnEvent(std::string_view event, int) override {
    if (event == "StartInvisible") Show(false);
    if (event == "EndInvisible") Show(true);
  }
  void Show(bool isVisible) const {
    constexpr auto reason = PlayerFigure::ChangeReason::PhotonArts;
    auto& figure = actor->entityAdapter.entityPlayer->Figure;
    // Hiding goes through each time, but showing is skipped when the figure is already visible for
    // this reason. That lets OnEnd call Show(true) after EndInvisible has done so, and still bring
    // the figure back when the art is cut short while hidden.
    if (figure && !(isVisible && figure->IsVisiblePlayer(reason))) figure->VisiblePlayer(reason, isVisible);
  }
  void OnEnd() override { Show(true); }

  // Chooses the end of the leap, brought down to the ground. With the defaults a target 3 away is
  // leapt onto, one 8 away gives a point 5 ahead, and one 0.4 away, or no target, gives 0.85
  // ahead. The distance counts only together with Target().
  Vec3 Landing() const {
    const float distance = actor->GetTargetEnemyDistance();
    const bool isInReach = Target() && distance >= nearest && distance <= farthest;
    return Ground::Flat(isInReach ? Target()->GetCollisionCenter()
                                  : Ahead(Target() && distance > farthest ? farthest : nearest));
  }

  Sequence Run() override {
    co_await Cue("Start");
    const Vec3 from = Body().Position(), to = Landing();
    // How high a throw rises that comes down again after leapFor: half of that time is spent
    // falling, and g * (t / 2)² / 2 is g * t² / 8.
    const float top = Gravity * leapFor * leapFor / 8;
    for (float time = 0; !Take("StartAttack"); co_await NextStep) {
      time += GameSystem::GetGameDeltaSecond();
      const float part = std::min(time / 0.45f, 1.0f);
      // Somebody in front holds the body where it is, yet the clock runs on, so once the way is
      // free it continues from the point that belongs to the present time. The sine adds nothing
      // at the start and the end and the full top halfway.
      Carry(IsAnyoneIn(stop, true)
                ? Body().Position()
                : from + (to - from) * part + Up * (top * std::sin(part * std::numbers::pi_v<float>)));
    }
    // Set before the section changes, so that a strike of the new clip already uses the circle
    // around the body.
    step = Step::Around;
    Section(1);
    co_await Cue("StartHormingAttack");
    Section(2, true);
    // The speed is divided into steps of a fiftieth: 35 becomes 0.7 a step. As in FlyingWhirl, an
    // enemy within halt ends it before the way is used up.
    for (float left = way; !IsAnyoneIn(halt) && Approach(left, speed / 50);) co_await NextStep;
    Section(3);
    co_await Cue("StartFinishAttack");
    Fall();
    OneShot("TwinDagger_PA10_Charge", Node::LWeapon);
    OneShot("TwinDagger_PA10_Charge", Node::RWeapon);
    step = Step::Finish;
  }
  void Strike(int) override {
    const HitForce force{.mark = eHitmarkType::eStrike, .knockBack = knockBack, .wait = 0};
    switch (step) {
      case Step::Leap: return Hit(ID::TDagger_PA10_1Gear0, leap, force);
      case Step::Around: return Hit(ID::TDagger_PA10_2Gear0, around, force);
      case Step::Finish: return Hit(ID::TDagger_PA10_3Gear0, finish, force);
    }
  }

  enum class Step { Leap, Around, Finish } step = Step::Leap;
};

}  // namespace

PHOTON_ART(PA_TwinDagger, FlyingWhirl)
PHOTON_ART(PA_TwinDagger2, Flurry)
PHOTON_ART(PA_TwinDagger3, Ambush)
PHOTON_ART(PA_TwinDagger4, AdvancingFlurry)
