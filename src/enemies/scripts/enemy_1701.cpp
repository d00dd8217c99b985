/*
 * Gives an enemy one row of choice, from which a spinning charge and a volley of six water balls
 * are drawn with equal weight. The constructor fills the tables of moves, damage clips, effects
 * and sounds by clip name, and SetUp narrows the choice to that row. The sounds of the balls take
 * their moments from the balls themselves, so the two stay together.
 */
#include "enemies/scripts/water_ball.hpp"

namespace {

// Lives in water: it charges in a spin, or lobs balls of water all around.
class Enemy1701 : public EnemyScript {
  // Counted in runs of the looped clip. One run takes 0.27 seconds, so a ball leaves about every
  // 0.54 seconds. The sixth goes at 11.91, just before splashWater ends the loop at 12; a longer
  // beat would lose it.
  static constexpr float Beat = 1.9850187f;
  static constexpr WaterBall::Looks Looks{"EN1701_Water_Bullet", "EN1701_Water_Hit"};
  WaterBall balls[6]{{this, Beat, 135, Looks},    {this, 2 * Beat, -135, Looks}, {this, 3 * Beat, 0, Looks},
                     {this, 4 * Beat, {}, Looks}, {this, 5 * Beat, 180, Looks},  {this, 6 * Beat, 0, Looks}};

  Move walkF{"mov_f", [this] { Walk(ToTarget()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Sidestep(true); }}, walkR{"mov_r", [this] { Sidestep(false); }};
  Move turn{"mov_f", [this] { Turn(ToTarget()); }};
  // The spin has no fixed blow window of its own and is set to end at a hit.
  Flow spinCharge{{{.clip = "atk_spin_st", .hits = {{1}}},
                   {.clip = "atk_spin", .blows = {{}}, .endsAtHit = true},
                   {.clip = "atk_spin_hit", .isFollowUp = true}}};
  Flow splashWater{{{.clip = "atk_water_st2", .hits = {{2}}},
                    {.clip = "atk_water_st"},
                    {.clip = "atk_water_lp",
                     .seconds = 0.27f,
                     .fires = {&balls[0], &balls[1], &balls[2], &balls[3], &balls[4], &balls[5]},
                     .until = 12},
                    {.clip = "atk_water_ed"}}};

 public:
  Enemy1701() : EnemyScript(1701) {
    ways = {{&walkF}, {&walkL}, {&walkR}, {&walkB}, {&turn}, {&turn}};
    dead = {"dead_a"};
    knockBack = "dmg_front";
    hold = {"dmg_hold_st", "dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_b_lp",  "dmg_down_b_ed"};
    At("atk_spin", 0.06006006f, {.name = "EN1701_Spin_Spin", .node = "spine"});
    At("atk_spin", 0.41441444f, {.name = "EN1701_Spin_Smoke", .offset = {0, 0.1f, 0}, .degrees = {0, 270, 0}});
    At("atk_water_st", 0, {.name = "EN1701_Water_Charge", .node = Itself, .offset = {0, 1, 0}, .loopSeconds = 1.4f});
    Sounds("encounter", 0, "shout");
    Sounds("mov_f", 0.5f, "move", true);
    Sounds("atk_spin_st", 0, "rolling_st");
    Sounds("atk_spin", 0, "rolling_lp");
    Sounds("atk_spin_hit", 0, "rolling_ed");
    Sounds("atk_water_st2", 0, "water_st2");
    Sounds("atk_water_st", 0, "charge_st");
    Sounds("atk_water_ed", 0, "water_ed");
    for (const WaterBall& ball : balls) Sounds("atk_water_lp", ball.firedAt, "water");
    Sounds("dmg_front", 0, "damege");
    Sounds("dmg_blow_h_rise", 0, "blow");
    Sounds("dead_a", 0, "death");
  }

  void SetUp() override { ChooseOnly({0}); }
  // Rows 1 and 2 only serve the hits of the two flows and are not chosen from.
  Flow* ChooseAttack(int row) override { return row == 0 ? Draw({{&spinCharge, 50}, {&splashWater, 50}}) : nullptr; }

 private:
  // Around the player when it is near.
  void Sidestep(bool isLeft) {
    // Near the player it turns to him first and then moves aside, and doing both again and again
    // makes a circle. Farther off the ordinary strafing is enough.
    if (m_AIBase.GetRange() != eNear) return Strafe(isLeft);
    Turn(ToTarget());
    Advance(Aside(isLeft));
  }
};

}  // namespace

ENEMY(Enemy1701)
