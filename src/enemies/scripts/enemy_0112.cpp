/*
 * Runs a swordsman who picks between three close cuts and a warp that ends in a cut. ChooseAttack
 * hands back a flow, and the flow's callbacks turn him to the player in fixed spans of the clip.
 * The warp passes control to and fro: a moment set with At hides him and stops the clip, the
 * flow's own callback counts the hidden time, and Arrive then moves him and lets the clip run
 * again. ShowHimself keeps visibility, clip and countdown in step.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A fighter with a sword. From afar he vanishes, and cuts as he appears before the player.
class Enemy0112 : public EnemyScript {
  enum Attack { Near, Once, Twice, Whirl, Warp };

  float hidden = 0;  // seconds

  Move walkF{"mov_f", [this] { Walk(ToTarget()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Strafe(true); }}, walkR{"mov_r", [this] { Strafe(false); }};
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"}, turnL{"turn_l"}, turnR{"turn_r"};
  Flow once{{{.clip = "atk_horizon", .hits = {{Once}}, .blows = {{0.42f, 0.6f}}, .each = [this] {
                return Aim(0.17836101f, 0.4108195f);
              }}}};
  // He turns to the player before each cut and not during it: up to 0.21 for the blow at 0.22,
  // then from 0.445 to 0.496 for the one at 0.5.
  Flow twice{{{.clip = "atk_horizon_double",
               .hits = {{Twice, DamageReaction::BlowMin}},
               .blows = {{0.22f, 0.42f}, {0.5f, 0.65f}},
               .each = [this] {
                 Aim(0, 0.20998235f);
                 return Aim(0.44542474f, 0.4958407f);
               }}}};
  Flow whirl{{{.clip = "atk_vertical", .hits = {{Whirl, DamageReaction::BlowMin}}, .blows = {{}}, .each = [this] {
                 return Aim(0.12184413f, 0.29271862f);
               }}}};
  Flow warp{{{.clip = "atk_warp_st",
              .hits = {{Warp, DamageReaction::BlowMin}},
              .blows = {{0.5f, 0.65f}},
              .each =
                  [this] {
                    if (CountDown(hidden, DeltaSecond)) Arrive();
                    return Aim(0, 0.24652173f);
                  },
              .end = [this] { ShowHimself(true); }}}};

 public:
  Enemy0112() : EnemyScript(112) {
    ways = {{&walkF, &stepF}, {&walkL, &stepL}, {&walkR, &stepR}, {&walkB, &stepB}, {&turnL}, {&turnR}};
    appearance = {"encounter"};
    wait = {"atk_idle"};
    dead = {"dead_a"};
    death = {"Dead_Darker", 0, 1.25f};
    knockBack = "dmg_f";
    hold = {"dmg_hold_st", "dmg_hold_lp"};
    blowUp = {"dmg_blow_b_lp", "dmg_blow_b_top", "dmg_blow_b_fall", "dmg_blow_b_ed", "dmg_down_f_lp", "dmg_down_f_ed"};
    Join("encounter", "idle_2_atk_idle");
    Join("idle_2_atk_idle", "atk_idle");
    At("atk_warp_st", 0.3043478f, {.name = "EN0112_Warp_Spark", .node = "spine01_efce", .stays = true});
    At("atk_warp_st", 0.36217391f, [this] {
      ShowHimself(false);
      hidden = 0.3f;
    });
    At("atk_warp_st", 0.4782609f,
       {.name = "EN0112_Warp_Warp", .node = "spine01_efce", .degrees = {30, 190, 270}, .stays = true});
  }

  void SetUp() override { ChooseOnly({Near, Warp}); }

  Flow* ChooseAttack(int row) override {
    return row == Near ? Draw({{&once, 30}, {&twice, 20}, {&whirl, 25}}) : row == Warp ? &warp : nullptr;
  }

 private:
  // Returns false so that a callback can end with it and let the step go on.
  bool Aim(float from, float to) {
    if (ClipTime() >= from && ClipTime() <= to) Turn(ToTarget());
    return false;
  }
  // While nobody sees him, his time stands still.
  void ShowHimself(bool isVisible) {
    SetVisible(isVisible);
    m_AnimBase.SetStop(!isVisible);
    // A countdown left over would call Arrive once more when he is already visible.
    if (isVisible) hidden = 0;
  }
  void Arrive() {
    // He ends 5 from the player: from 12 he moves 7 closer, from 3 he moves back by 2.
    MoveBy(ToTarget() * (TargetDistance() - 5));
    ShowHimself(true);
    m_AnimBase.SkipTo(0.3478261f);
  }
};

}  // namespace

ENEMY(Enemy0112)
