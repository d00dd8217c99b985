/*
 * Leaves most movement to the base class through the ways table and decides only the approach
 * itself. Each of its two attacks is a flow of clips whose effects hang on clip times registered
 * in the constructor, so clip names must agree in both places.
 */
#include "enemies/enemy_script.hpp"

namespace {

// Winged, with a weapon in its right hand: it charges an assault or strikes from above.
class Enemy0510 : public EnemyScript {
  Move walk{"mov_f_a_veltrane", [this] { Walk(ToTarget()); }};
  Move stepF{"step_f_a_veltrane"}, stepB{"step_b_a_veltrane"}, stepL{"step_l_a_veltrane"}, stepR{"step_r_a_veltrane"};
  Move turnL{"turn_l_a_veltrane"}, turnR{"turn_r_a_veltrane"};
  Flow assaultBuster{{{.clip = "atk_a___assault_st", .hits = {{0}}},
                      {.clip = "atk_a___assault_lp"},
                      {.clip = "atk_a___assault_atk", .blows = {{0.11f, 0.35f}}}}};
  Flow swingDownward{{{.clip = "atk_a_headcrash", .hits = {{1}}, .blows = {{}}}}};

 public:
  Enemy0510() : EnemyScript(510) {
    // The first place is empty because Think answers eApproach before the base class is asked.
    ways = {{}, {&stepL}, {&stepR}, {&stepB}, {&turnL}, {&turnR}};
    appearance = {"encounter1_a_veltrane"};
    wait = {"idle_a_veltrane"};
    dead = {"dead_air_ed"};
    death = {"Dead_Darker"};
    knockBack = "dmg_f_base";
    hold = {"holded_st_a_veltrane", "holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_lp",    "dmg_down_rise_a_veltrane"};
    ChangeMarker("spine01");
    At("atk_a___assault_st", 0,
       {.name = "EN0510_AssaultBuster_Charge", .node = "r_weapon", .offset = {0, 0, 2}, .life = 2});
    // Comes with the start of the blow at 0.11 in assaultBuster; the two times should move
    // together.
    At("atk_a___assault_atk", 0.10911075f, {.name = "EN0510_AssaultBuster_Finish", .offset = {0, 1.25f, 4.5f}});
    At("atk_a_headcrash", 0.469467f, {.name = "EN0510_HeadCrash", .offset = {0, 2, 1.5f}});
  }

  // The rows are the same numbers that the flows give in hits, and any other row has no attack.
  Flow* ChooseAttack(int row) override { return row == 0 ? &assaultBuster : row == 1 ? &swingDownward : nullptr; }

  void Think(Guideline guideline) override {
    if (guideline == eApproach)
      return void(Go(m_AIBase.GetRange() == eNear || Calc::GetFRandom() < 0.5f ? walk : stepF));
    EnemyScript::Think(guideline);
  }
};

}  // namespace

ENEMY(Enemy0510)
