/*
 * Drives a beast through one flow of four steps: prepare, rush, turn, finish. Next picks the
 * following step from where the player stands and from two counters, which Begin resets along with
 * new random limits. Run carries the beast along its own heading, and LookAround swings it round
 * until the player is before it. The second enemy is the same class with another number, speed,
 * thud and moment of the roar.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A beast that rushes and bites, again and again: it turns on the spot until the player is before it.
class Enemy0304 : public EnemyScript {
  float speed;  // of a rush, in each frame
  int rushes = 0, mostRushes = 1, turns = 0, mostTurns = 1;
  bool isFirst = true;  // it aims only with the first rush, and the first one after a turn

  Move walk{"mov_f",
            [this] {
              Turn(ToTarget());
              Advance(ToTarget());
            }},
      step{"step", [this] { Turn(ToTarget()); }};
  Flow rush{
      .steps =
          {{.clip = "atk_rush1_st", .hits = {{}}, .begin = [this] { Begin(); }, .each = Aiming(), .isPushed = true},
           {.clip = "atk_rush1_atk",
            .hits = {{}},
            .blows = {{}},
            .each = [this] { Run(); },
            .end = [this] { m_SEBase.Stop("move"); },
            .isPushed = true},
           {.clip = "atk_rush1_turn", .isHarmless = true, .each = [this] { return LookAround(); }, .isPushed = true},
           {.clip = "atk_rush1_ed", .isPushed = true}},
      .next = [this](int done) { return Next(done); }};

 public:
  explicit Enemy0304(uint32_t number = 304, float speed = 0.125f, const char* thud = "down_a", float roar = 7 / 30.0f)
      : EnemyScript(number), speed(speed) {
    walksOnAfterFreeze = true;
    appearance = {"encount"};
    dead = {"death_st"};
    death = {"Dead_Darker", -0.75f};
    knockBack = "dmg_f";
    hold = {"holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_end"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};
    stun = down = {"dmg_down_st", "dmg_down_lp", "dmg_down_ed"};

    At("encount", roar, "roar");
    At("idle", 0, "stay");
    At("atk_rush1_st", 3 / 65.0f, "atk_st_a");
    At("atk_rush1_atk", 0, "move");
    At("atk_rush1_atk", 8 / 15.0f, "bite");
    At("dmg_down_st", 0.6f, thud);
    At("dmg_blow_h_end", 0.28f, "down");
    At("dmg_blow_b_ed", 0.2f, "down");
    At("death_ed", 2 / 15.0f, "dead_a");
    for (auto death : {"death_st", "dmg_down_dead"}) At(death, 0, "dead_a");
    Join("death_st", "death_ed");
  }

  Flow* ChooseAttack(int) override { return &rush; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: Go(walk); break;
      case eAvoidL:
      case eAvoidR:
      case eBack:
      case eTurn: Go(step); break;
      default: Neutral();
    }
  }

 private:
  static int OneOrTwo() { return Calc::GetFRandom() < 0.5f ? 2 : 1; }
  bool IsBefore(float cosine) const { return Dot(ToTarget(), Ahead()) > cosine; }
  void Begin() {
    rushes = turns = 0;
    isFirst = true;
    mostRushes = OneOrTwo();
    mostTurns = OneOrTwo();
  }
  void Run() {
    if (isFirst && ClipTime() <= 0.5f) Turn(ToTarget());
    MoveBy(Ahead() * (speed * DeltaFrame));
  }
  bool LookAround() {
    // It slows down as the clip goes on: 0.75 at a quarter, 0 at the end. The max keeps it from
    // sliding backwards.
    Advance(Ahead(), std::max(1 - ClipTime(), 0.0f));
    // A cosine of 0.9 is about 26 degrees to either side; Next is content with 0.5, which is 60.
    if (IsBefore(0.9f)) return true;
    // It swings one way only, whichever side the player is on.
    object->Rotation(Quat::AngleAxis(-1.5f, Up) * object->Rotation());
    return false;
  }
  int Next(int done) {
    // These follow the order of the steps in rush and must change with it.
    enum { Prepare, Rush, Turning, Finish };
    if (done == Prepare) return Rush;
    if (done == Finish) return End;
    if (done == Rush) {
      // The limits are compared before the counters rise: mostRushes = 1 allows two rushes in a
      // row, and mostTurns = 1 allows two turns that lead to another rush.
      if (rushes++ >= mostRushes) return Finish;
      isFirst = false;
      if (IsBefore(0.5f)) return Rush;
      rushes = 0;
      return Turning;
    }
    if (turns++ > mostTurns) return Finish;
    isFirst = true;
    mostRushes = OneOrTwo();
    return Rush;
  }
};

struct Enemy0305 : Enemy0304 {
  Enemy0305() : Enemy0304(305, 0.15f, "down_b", 0.22f) {}
};

}  // namespace

ENEMY(Enemy0304)
ENEMY(Enemy0305)
