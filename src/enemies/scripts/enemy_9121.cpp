/*
 * Runs a tower that discharges once in a life and then kills itself. Appear resets the state of
 * that life; Think and ChooseAttack then offer the discharge flow until its first step marks it as
 * done. The same step starts the countdown in left, and EachFrame calls Kill when that runs out.
 */
#include "base/change.hpp"
#include "enemies/follower.hpp"

namespace {

// A tower that rises out of the ground, charges itself, sends out one wave and falls.
class Enemy9121 : public Follower {
  static constexpr Vec3 Core{0, 7.4f, 0};

  struct Wave : Shell {
    explicit Wave(EnemyScript* owner) : Shell(owner, 0) {
      life = 3;
      shape = Cylinder{15, 8};
    }
    void OnFired() override {
      object->Position(owner->object->Position() + Core);
      Loop("EN9121_Shock");
    }
  };

  Wave wave{this};
  Running idle, charge;
  float buried = 0, charging = 0, left = 0;  // seconds
  bool hasDischarged = false;                // once in each life
  Flow discharge{{{.clip = "loop",
                   .hits = {{0}},
                   .until = Never,
                   .begin =
                       [this] {
                         // Set as the flow begins, so a discharge that is cut short is not offered
                         // again in this life.
                         hasDischarged = true;
                         charging = 10;
                         // Counted from the start of the charge: 10 seconds go into charging, and
                         // about 6.33 remain for the wave and what follows.
                         left = 16.33f;
                         charge = Loop({.name = "EN9121_Charge", .node = Itself, .offset = Core});
                       },
                   .each = [this] { return (charging -= DeltaSecond) <= 0; }},
                  {.clip = "coreopen", .fires = {&wave}, .end = [this] { charge = nullptr; }},
                  {.clip = "coreclose"}}};

 public:
  Enemy9121() : Follower(9121) {
    thinkFrames = 0;
    isUpright = isImmovable = seemsHeld = true;
    appearance = {"up"};
    wait = {"loop"};
    dead = {"down"};
    death = {"Dead_Darker", 0, 3};
    At("up", 0, Effect{.name = "EN9121_Appear"});
    At("coreopen", 0, {.name = "EN9121_Ring", .offset = Core});
    Sounds("coreopen", 0, "rocket_ex");
  }

  void SetUp() override { individualSetting.DisableHoldDamageAction = true; }
  void Appear() override {
    // Holds the first frame of the animation for half a second, until EachFrame lets it go.
    buried = 0.5f;
    left = 0;
    hasDischarged = false;
    m_AnimBase.SetStop(true);
    Follower::Appear();
    if (IsHere()) Show({.name = "EN9121_Line", .degrees = {90, 0, 0}});
  }
  void EachFrame() override {
    if (!idle && m_AnimBase.GetClip() != "up") idle = Loop({.name = "EN9121_Idle", .node = Itself, .keepsTurn = true});
    if (CountDown(buried, DeltaSecond)) m_AnimBase.SetStop(false);
    // It is 0 until the charge begins, so CountDown must report the moment of running out, not the
    // zero itself.
    if (CountDown(left, DeltaSecond)) Kill();
  }
  void OnLeave() override { charge = nullptr; }
  void Darken() override { idle = nullptr; }
  void OnDead() override { m_AnimBase.SetStop(false); }  // it may still be buried

  Flow* ChooseAttack(int) override { return hasDischarged ? nullptr : &discharge; }
  void Think(Guideline) override {
    if (!hasDischarged) Go(discharge);
  }
};

}  // namespace

ENEMY(Enemy9121)
