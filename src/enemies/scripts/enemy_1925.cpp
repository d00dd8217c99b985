/*
 * Runs three attacks built from timed clips, one of which releases shells that steer themselves. A
 * shadow has two phases in OnMove: a straight run to a point shared with its twin, then a homing
 * flight that begins once and ends when Step returns true. The sneak chains a start, a loop and a
 * cut, and the loop's begin and end share the spray handle and a sound.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// Fights with two blades: it cuts twice, sneaks up to the player, or sends two shadows after him.
class Enemy1925 : public EnemyScript {
  enum Attack { SlashRow, SneakRow, ShadowRow };

  // Both come together ahead of it, then look for the player.
  struct Shadow : Shell {
    Shadow(EnemyScript* owner, float side, const char* sound) : Shell(owner, 0.35333332f), side(side), sound(sound) {
      life = 50;
      flight.speed = 6;
      flight.seconds = 2;
      flight.turnPerFrame = 1;
      flight.passesGround = flight.thenStraight = true;
    }
    const float side;
    const char* const sound;
    Trajectory::Homing flight;
    Vec3 from, to;
    float meeting = 0;  // seconds
    bool isHunting = false;

    void OnFired() override {
      const Vec3 here = owner->object->Position();
      const Quat rotation = owner->object->Rotation();
      const Vec3 beside{side, 0, 2.992f};
      from = here + rotation * beside;
      to = here + rotation * Forward * 6;
      // Both sides give the same length, the root of 1.58 * 1.58 + 3.008 * 3.008 or about 3.4, so
      // at speed 6 the two arrive together after about 0.57 seconds.
      meeting = Ground::Distance(from, to) / flight.speed;
      // Cleared at each shot, so that a shadow fired again begins its homing anew.
      isHunting = false;
      object->Position(from);
      object->Rotation(Quat::Look(to - from));
      Loop("EN1925_Shadow_Bullet");
      owner->Show({.name = "EN1925_Shadow_Muzzle", .offset = beside});
      Play("shadow_muzzle");
      PlayAlong(sound);
    }
    void OnMove() override {
      if (Age() <= meeting) return object->Position(Lerp(from, to, Age() / meeting));
      // Takes over from the point and heading of the straight run, so the path has no jump. A
      // second Begin would restart the flight, hence Once.
      if (Once(isHunting)) flight.Begin(*object, object->Position(), object->Rotation() * Forward);
      // Stands before Step so that the flight is stopped in the same frame in which the shadow
      // comes near.
      if (Ground::Distance(object->Position(), Target()) < 1.5f) flight.Stop();  // it goes on through him
      if (flight.Step(*object, Ground::Flat(Target()), owner->DeltaSecond)) Lose();
    }
  };

  Shadow shadows[2]{{this, -1.58f, "shot_00"}, {this, 1.58f, "shot_01"}};
  Running spray;

  Move walk{"mov1_f", [this] { Walk(ToTarget()); }};
  Move walkL{"mov1_l", [this] { Strafe(true); }};
  Move walkR{"mov1_r", [this] { Strafe(false); }};
  Move turnL{"turn_l"}, turnR{"turn_r"};
  Flow slash{{{.clip = "atk_punch_hit", .hits = {{SlashRow}}, .blows = {{0.638f, 0.75f}}},
              {.clip = "atk_punch", .blows = {{0.638f, 0.75f}}}}};
  // The loop ends when its each returns true, or at 10 at the latest, and the cut follows either
  // way. With the player 2.5 away and 40 degrees off it ends; at 90 degrees off it goes on turning
  // towards him.
  Flow sneak{{{.clip = "atk_killer_st"},
              {.clip = "atk_killer_lp",
               .until = 10,
               .begin =
                   [this] {
                     m_SEBase.Play("killer_lp");
                     spray = Loop({.name = "EN1925_NinjaSlash_Shibuki", .node = Itself, .loopSeconds = 4});
                   },
               .each =
                   [this] {
                     Turn(ToTarget());
                     return TargetDistance() <= 3 && std::abs(TargetAngle()) <= 60;
                   },
               .end =
                   [this] {
                     // Pairs with begin: the sound and the spray started there must stop here, or
                     // they would run on into the cut.
                     m_SEBase.Stop("killer_lp");
                     spray = nullptr;
                   }},
              {.clip = "atk_killer_ed", .hits = {{SneakRow}}, .blows = {{0.3f, 0.5f}}}}};
  Flow stitch{
      {{.clip = "atk_shadow", .hits = {{ShadowRow}}, .fires = All(shadows), .begin = [this] { Play("shadow_st"); }}}};

 public:
  Enemy1925() : EnemyScript(1925) {
    // The empty fourth entry stands for the missing backward move and keeps the turns in fifth and
    // sixth place.
    ways = {{&walk}, {&walkL}, {&walkR}, {}, {&turnL}, {&turnR}};
    ChangeMarker("spine02");
    appearance = {"encounter2"};
    dead = {"dead_a"};
    knockBack = "dmg_f";
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_f_lp",  "dmg_down_f_ed"};
    hold = {"dmg_hold_st", "dmg_hold_lp"};

    // The second cut mirrors the first: x and the middle angle change sign, and 168 becomes 180 -
    // 168 = 12. Each effect shows just before its blow begins at 0.638.
    At("atk_punch_hit", 0.63765943f, {.name = "EN1925_Slash", .offset = {-1.5f, 1.5f, -1}, .degrees = {5, 30, 168}});
    At("atk_punch", 0.63765943f, {.name = "EN1925_Slash", .offset = {1.5f, 1.5f, -1}, .degrees = {5, -30, 12}});
    // Both blades cut at one moment, so the mirrored pair shares its time, just ahead of the blow
    // at 0.3.
    At("atk_killer_ed", 0.2999625f,
       {.name = "EN1925_NinjaSlash_Slash", .offset = {-2, 1.2f, -1}, .degrees = {12, 60, 168}});
    At("atk_killer_ed", 0.2999625f,
       {.name = "EN1925_NinjaSlash_Slash", .offset = {2, 1.2f, -1}, .degrees = {12, -60, 12}});
    for (auto blade : {"drs-line_hand_l02", "drs-line_hand_r02"})
      At("atk_killer_ed", 0.11248594f, {.name = "EN1925_NinjaSlash_Sign", .node = blade});
    for (auto tip : {"drs-line_hand_l_end", "drs-line_hand_r_end"})
      At("atk_shadow", 0.06666667f, {.name = "EN1925_Shadow_Charge", .node = tip, .delay = 0.2f});
  }

  Flow* ChooseAttack(int row) override {
    return row == SlashRow ? &slash : row == SneakRow ? &sneak : row == ShadowRow ? &stitch : nullptr;
  }

  // A target up to 90 degrees off is approached rather than turned to, since walk heads for it
  // anyway: 45 becomes eApproach, while 120 stays eTurn.
  void Think(Guideline guideline) override {
    if (guideline == eTurn && std::abs(TargetAngle()) <= 90) guideline = eApproach;
    EnemyScript::Think(guideline);
  }
};

}  // namespace

ENEMY(Enemy1925)
