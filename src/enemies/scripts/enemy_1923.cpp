/*
 * Describes a close-range fighter as clips with timed events, with code added where a clip needs
 * steering. ChooseAttack turns a row into the flow to play, and the events set in the constructor
 * begin the motions that Fling applies frame by frame. Fling relies on that order: leap and rise
 * must have begun at TakeOff before it moves by them.
 */
#include "enemies/enemy_script.hpp"
#include "enemies/maneuver.hpp"

namespace {

// A brawler: it butts with its head, or leaps at the player and whirls its arms.
class Enemy1923 : public EnemyScript {
  enum Attack { ButtRow, LariatRow };

  Maneuver::HorizontalMotion leap;
  Maneuver::VerticalMotion rise;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, stepF{"step_f"}, stepB{"step_b"};
  // Must stand before stepR, which reads stepL.each while members are initialised in order of
  // declaration.
  Move stepL{"step_l",
             [this] {
               if (ClipTime() >= 0.33f) Turn(ToTarget(), 0.5f);
             }},
      stepR{"step_r", stepL.each};
  Move turnL{"turn_l", [this] { Turn(ToTarget(), 0.25f); }}, turnR{"turn_r", turnL.each};
  Flow butt{{{.clip = "atk_head_arm", .hits = {{ButtRow}}, .blows = {{0.5f, 0.65f}}, .each = Aiming(0.31233597f)}}};
  Flow lariat{{{.clip = "atk_wlariat",
                .seconds = 3,
                .hits = {{LariatRow}},
                .blows = {{0.4f, 0.67f}},
                .each = [this] { Fling(); },
                .end = [this] { Land(); }}}};

 public:
  Enemy1923() : EnemyScript(1923) {
    ways = {{&walk, &stepF}, {&stepL}, {&stepR}, {&stepB}, {&turnL}, {&turnR}};
    ChangeMarker("spine01_jaw");
    appearance = {"encounter1"};
    dead = {"death"};
    knockBack = "dmg_f";
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_b_lp",  "dmg_down_b_ed"};
    hold = {"dmg_hold_st", "dmg_hold_lp"};

    // The clip lasts 3 seconds, so the leap of 10 runs from second 1 to second 2, along the
    // heading held at take-off.
    At("atk_wlariat", TakeOff, [this] {
      leap.Begin(object->Position(), object->Position() + Ahead() * 10, 1);
      rise.Begin(0, 0.5f, 1);
    });
    // Falls from the height reached to 0 in 0.33 seconds, the span between Fall and Landing:
    // (0.7767 - 0.6667) * 3.
    At("atk_wlariat", Fall,
       [this] { rise.Begin(object->Position().y, 0, 0.33f, Maneuver::VerticalMotion::Accelerate); });
    At("atk_wlariat", 0.4f,
       {.name = "EN1923_DoubleLariat", .node = "spine02", .offset = {0, 0.75f, 0}, .keepsTurn = true});
    At("atk_head_arm", 0.49868768f,
       {.name = "EN1923_HeadButt", .node = "spine02", .offset = {-1.5f, 1.5f, 0}, .degrees = {0, 0, 30}});
  }

  Flow* ChooseAttack(int row) override { return row == ButtRow ? &butt : row == LariatRow ? &lariat : nullptr; }

  // Asked to turn by more than 90 degrees, it sidesteps instead: -120 gives stepL, 120 gives
  // stepR, and 90 is left to the base class.
  void Think(Guideline guideline) override {
    const float angle = TargetAngle();
    if (guideline == eTurn && std::abs(angle) > 90) return void(Go(angle < 0 ? stepL : stepR));
    EnemyScript::Think(guideline);
  }

 private:
  static constexpr float TakeOff = 1 / 3.0f, Fall = 2 / 3.0f, Landing = 0.77666664f;

  // After Fall the forward part is dropped and the height alone changes; from Landing on nothing
  // moves.
  void Fling() {
    const float time = ClipTime();
    if (time < TakeOff) return Turn(ToTarget());
    if (time < Landing) MoveBy((time < Fall ? leap.Update(DeltaSecond) : Vec3()) + rise.Update(DeltaSecond));
  }
};

}  // namespace

ENEMY(Enemy1923)
