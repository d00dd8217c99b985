/*
 * Answers each guideline with a walk, a turn or circling flight, and has one attack for whatever
 * row is asked. The side to circle on is chosen when circleFlap begins and then passes through
 * Flap in each frame, so both work on isCircleLeft. The charge has a looping effect that a clip
 * time registered in the constructor starts, and the end of its first step drops it.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A bird. It flaps around a player who is near, and glides into him with its beak.
class Enemy0501 : public EnemyScript {
  bool isCircleLeft = false;
  Running glide;

  Move walk{"run_f", [this] { Walk(ToTarget()); }}, turn{"idle", [this] { Turn(ToTarget()); }};
  Flow circleFlap{{{.clip = "run_f",
                    .until = 4,
                    .begin = [this] { isCircleLeft = m_AIBase.IsMarginAreaLeft(); },
                    .each = [this] { Flap(); }}}};
  Flow glidingCharge{{{.clip = "atk_beak",
                       .hits = {{0}},
                       .blows = {{0.53f, 0.65f}},
                       .endsAtHit = true,
                       .end = [this] { glide = nullptr; }},
                      {.clip = "atk_beak_hit", .blows = {{}}, .isFollowUp = true}}};

 public:
  Enemy0501() : EnemyScript(501) {
    appearance = {"encounter1"};
    dead = {"dead_air_ed"};
    death = {"Dead_Darker"};
    knockBack = "dmg_f";
    hold = {"holded_st", "holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_fall_lp", "dmg_down_st", "dmg_down_lp", "dmg_down_ed"};
    Wear({.name = "EN0501_Idle", .node = "spine"});
    At("atk_beak", 0.33f, [this] {
      glide = Loop({.name = "EN0501_Attack_Attack", .node = "mouth", .offset = {0, 0, 0.5f}, .keepsTurn = true});
    });
    for (float flash : {0.33f, 0.396f, 0.46f, 0.52f})
      At("atk_beak", flash, {.name = "EN0501_Attack_Claw", .node = "mouth", .stays = true});
  }

  Flow* ChooseAttack(int) override { return &glidingCharge; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      // The cast gives both arms of the conditional the type void, which a return from this
      // function needs.
      case eApproach: return m_AIBase.GetRange() == eNear ? Go(circleFlap) : void(Go(walk));
      case eAvoidL:
      case eAvoidR: return Go(circleFlap);
      case eTurn: Go(turn); break;
      default: Neutral();
    }
  }

 private:
  void Flap() {
    // The answer of KeepInside is stored, so a change of side lasts into the next frames and is
    // not worked out again from the old side.
    isCircleLeft = KeepInside(isCircleLeft);
    Walk(Aside(isCircleLeft));
  }
};

}  // namespace

ENEMY(Enemy0501)
