/*
 * Only the Near row is offered for choice, and an even draw then gives either charge or squirt.
 * Charge and Squirt are rows the flows name for their own hits. The constructor hands the base
 * script its moves and clips, and the flows run from there.
 */
#include "enemies/maneuver.hpp"
#include "enemies/scripts/water_ball.hpp"

namespace {

// Jumps at the player in a spin, or squirts water as it runs in a circle.
class Enemy1713 : public EnemyScript {
  enum Attack { Near, Charge, Squirt };
  static constexpr WaterBall::Looks Looks{"EN1713_Water_Bullet", "EN1713_Water_Hit"};

  WaterBall balls[3]{{this, 1.0861423f, 0, Looks}, {this, 5.05618f, {}, Looks}, {this, 9.026217f, 0, Looks}};
  Maneuver::Circular circle;

  Move walkF{"mov_f", [this] { Walk(ToTarget()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Sidle(true); }}, walkR{"mov_r", [this] { Sidle(false); }};
  Move turn{"mov_f", [this] { Turn(ToTarget()); }};
  // After step 1 the path splits: with hasHit set it goes to step 4 and ends, otherwise it runs 2,
  // then 3, and ends. The test done >= 3 also keeps a miss from running on from 3 into 4.
  Flow charge{.steps = {{.clip = "atk_spin_st"},
                        {.clip = "atk_jump_miss_st", .hits = {{Charge}}, .blows = {{}}, .endsAtHit = true},
                        {.clip = "atk_jump_miss_lp"},
                        {.clip = "atk_jump_miss_ed"},
                        {.clip = "atk_jump_hit"}},
              .next = [this](int done) { return done >= 3             ? End
                                                : done == 1 && hasHit ? 4
                                                                      : done + 1; }};
  Flow squirt{{{.clip = "atk_water_st", .hits = {{Squirt}}},
               {.clip = "atk_water_lp",
                .seconds = 0.27f,
                .fires = {&balls[0], &balls[1], &balls[2]},
                .until = 15,
                .begin =
                    [this] {
                      // The circle outlives the attack, so it is begun anew here, with the way the
                      // enemy faces now, before each moves along it.
                      circle.Begin(Ahead(), 4.05f, 4, 270, true);
                      NewAttack();
                    },
                .each = [this] { MoveBy(circle.Update(DeltaSecond)); }},
               {.clip = "atk_water_ed"}}};

 public:
  Enemy1713() : EnemyScript(1713) {
    // The same turn fills both turning places, as it has no left and right clips.
    ways = {{&walkF}, {&walkL}, {&walkR}, {&walkB}, {&turn}, {&turn}};
    appearance = {"encounter"};
    dead = {"dead_a"};
    knockBack = "dmg_f";
    hold = {"dmg_hold_st", "dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_b_lp",  "dmg_down_b_ed"};
    landed = 0.120048024f;
    At("atk_water_st", 0,
       {.name = "EN1713_Water_StartLoop", .node = Itself, .offset = {0, 0.5f, 0}, .loopSeconds = 4.07f});
  }

  void SetUp() override { ChooseOnly({Near}); }
  Flow* ChooseAttack(int row) override { return row == Near ? Draw({{&charge, 50}, {&squirt, 50}}) : nullptr; }
};

}  // namespace

ENEMY(Enemy1713)
