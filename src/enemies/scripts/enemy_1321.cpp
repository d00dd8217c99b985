/*
 * Drives a machine whose one attack is a burst of gunfire. The constructor makes the bullets,
 * which the enemy owns, and hangs them on the looping middle step of the gun flow. Think picks the
 * move from the guideline, the range and the angle to the target.
 */
#include <deque>

#include "enemies/scripts/bullet.hpp"

namespace {

// A machine on four legs with a twin gun, which fires sixteen bullets at once.
class Enemy1321 : public EnemyScript {
  // The gun flow keeps pointers to these. A deque leaves its elements in place when it grows at
  // the end, where a vector could move them and leave the pointers dangling.
  std::deque<Bullet> bullets;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move walkL{"mov_f_r", [this] { Walk(Aside(true)); }}, walkR{"mov_f_l", [this] { Walk(Aside(false)); }};
  Move stepF{"step_f"}, stepB{"step_b"}, stepTurnL{"step_turn_l"}, stepTurnR{"step_turn_r"};
  Move halfL{"turn180_l"}, halfR{"turn180_r"};
  Flow gun{{{.clip = "atk_gun_st", .hits = {{0}}},
            {.clip = "atk_gun_lp", .until = 2, .end = [this] { m_SEBase.Stop("wolf_s_gun_lp"); }},
            {.clip = "atk_gun_ed"}}};

 public:
  Enemy1321() : EnemyScript(1321) {
    appearance = {"encounter1"};
    dead = {"death"};
    death = {"Dead_Mecha"};
    knockBack = "dmg_f";
    ChangeMarker("spine01");
    for (auto way : {"mov_f", "mov_f_l", "mov_f_r"}) Sounds(way, 0.5f, "wolf_walk", true);
    for (auto step : {"step_f", "step_b", "step_turn_l", "step_turn_r"}) Sounds(step, 0.7f, "wolf_landing");
    Sounds("atk_gun_st", 0, "wolf_s_gun_st");
    Sounds("atk_gun_ed", 0, "wolf_s_gun_ed");
    for (float moment : {0.0f, 0.25f, 0.5f, 0.75f}) Sounds("atk_gun_lp", moment, "wolf_s_gun_lp", true);
    Sounds("dmg_f", 0, "wolf_damage");
    Sounds("death", 0, "wolf_dead");
    // Spaces the bullets 0.2 / 1.667, about 0.12 of the clip, apart: the first comes at 0 and the
    // last at about 1.8, before the step ends at 2.
    for (int i = 0; i < 16; ++i)
      gun.steps[1].fires.push_back(&bullets.emplace_back(this, static_cast<float>(i) * 0.2f / 1.667f,
                                                         Bullet::Kind{.muzzle = "eff01__AqOf__",
                                                                      .axis = -Up,
                                                                      .flash = "EN1321_MachineGun_Muzzle",
                                                                      .bullet = "EN1321_MachineGun_Bullet",
                                                                      .hit = "EN1321_MachineGun_Hit",
                                                                      .degrees = {270, 0, 0}}));
  }

  Flow* ChooseAttack(int) override { return &gun; }

  void Think(Guideline guideline) override {
    const float angle = TargetAngle(), side = std::abs(angle);
    switch (guideline) {
      case eTurn:
        // Only eTurn gets the half turn: 150 degrees does, while 100 falls through and is judged
        // as an approach.
        if (side > 120) return void(Go(angle < 0 ? halfL : halfR));
        [[fallthrough]];
      case eApproach:
        // The upper limit counts for eApproach, which skips the test above: at 150 degrees it
        // walks on.
        if (m_AIBase.GetRange() == eShort && side > 90 && side <= 120)
          return void(Go(angle > 0 ? stepTurnL : stepTurnR));
        // At long range 45 degrees gives the step forward, and 75 the walk.
        Go(m_AIBase.GetRange() == eLong && side <= 60 ? stepF : walk);
        break;
      case eAvoidL: Go(walkL); break;
      case eAvoidR: Go(walkR); break;
      case eBack: Go(stepB); break;
      default: Neutral();
    }
  }
};

}  // namespace

ENEMY(Enemy1321)
