/*
 * Describes an enemy as clips, sounds and choices that EnemyScript plays out. The constructor
 * names the clips for its states and ties sounds to moments in them. Think answers a guideline
 * with a move, ChooseAttack gives the one attack, and Fidget fills the time while it waits.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A small fighter on the ground. Near the player it growls and hops, and it attacks with a scratch.
class Enemy0101 : public EnemyScript {
  Move growl{"idle2"};
  Move hop{.clip = "step_up", .each = [this] { Turn(ToTarget()); }, .isPushed = false};
  Move run{.clip = "mov_f", .each = [this] { Walk(ToTarget()); }, .isPushed = false};
  Move dash{.clip = "mov_f", .each = [this] { Walk(ToTarget()); }, .isPushed = false, .isOnce = true};
  Move left{"mov_f", [this] { Circle(true); }}, right{"mov_f", [this] { Circle(false); }};
  // The other steps copy its each, so stepF must be declared before them: members are initialised
  // in that order.
  Move stepF{"step_f", [this] { Turn(ToTarget()); }}, stepB{"step_b", stepF.each};
  Move stepL{"step_l", stepF.each}, stepR{"step_r", stepF.each};
  // A wind-up that aims, the scratch itself, which can hit from 0.4 to 0.6 of its clip, and a
  // harmless clip that follows up a hit.
  Flow scratch{{{.clip = "atk_near_st", .each = Aiming(), .isPushed = true},
                {.clip = "atk_near", .hits = {{}}, .blows = {{0.4f, 0.6f}}, .endsAtHit = true},
                {.clip = "atk_near_suc", .isHarmless = true, .isFollowUp = true}}};

 public:
  Enemy0101() : EnemyScript(101) {
    walksOnAfterFreeze = true;
    appearance = {"idle"};
    wait = {"idle", [this] { Fidget(); }};
    dead = {"dead_a"};
    knockBack = "dmg_f";
    stun = {"shock_lp"};
    hold = {"dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_f_lp", "dmg_blow_f_ed"};
    down = {"dmg_down_f_st", "dmg_down_f_lp", "dmg_down_f_ed"};
    death = {"Dead_Darker", 1};

    At("idle2", 0, "stay");
    At("atk_near_st", 0, "hikkaki_st");
    At("atk_near", 0.4f, "hikkaki");
    At("atk_near_suc", 0.5f, "jump_ed");
    At("step_up", 0.2f, "jump");
    At("step_up", 0.675f, "jump_ed");
    for (auto step : {"step_f", "step_b", "step_l", "step_r"}) At(step, 0, "step");
    At("mov_f", 1, "walk_lp", true);
    At("dmg_f", 0, "damage");
    At("dmg_down_f_st", 0, "damage");
    At("dmg_down_f_st", 5.0f / 14, "down");
    At("dead_a", 0, "dead");
    // Comes on top of the sound at the same moment. At scale 2 the slash appears 2 ahead and 1 up,
    // with size 3.
    At("atk_near", 0.4f, [this] {
      const float size = m_fBaseScale;
      EffectInstance::Request("EN0101_Slash", object->Position() + (Ahead() + Up * 0.5f) * size, 1.5f * size,
                              object->Rotation());
    });
  }

  Flow* ChooseAttack(int) override { return &scratch; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
      case eRandom: return Approach();
      case eAvoidL: Go(stepL); break;
      case eAvoidR: Go(stepR); break;
      case eBack: Go(stepB); break;
      case eTurn: Go(hop); break;
      default: Neutral();
    }
  }

 private:
  void Fidget() {
    // Runs from the waiting move, which it leaves only when the player is near.
    if (m_AIBase.GetRange() == eNear) Go(Calc::GetFRandom() < 0.5f ? growl : hop);
  }

  void Approach() {
    const float chance = Calc::GetFRandom();
    if (m_AIBase.GetRange() == eLong) {
      Go(run);
    } else if (m_AIBase.GetRange() == eShort) {
      // A quarter of the time to each side, else a dash: 0.3 gives stepR, 0.7 the dash.
      Go(chance < 0.25f ? stepL : chance < 0.5f ? stepR : dash);
    } else if (Calc::GetFRandom() >= 0.5f) {
      // The check above drew a number of its own, so chance is still evenly spread here and the
      // four steps are equally likely. Reusing chance there would leave just the two side steps.
      Go(chance < 0.25f ? stepF : chance < 0.5f ? stepB : chance < 0.75f ? stepR : stepL);
    } else {
      GoAround(m_AIBase.IsMarginAreaLeft() ? left : right);
    }
  }
};

}  // namespace

ENEMY(Enemy0101)
