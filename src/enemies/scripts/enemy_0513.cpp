/*
 * Draws an attack by range row, or walks nearer when the draw comes up empty. The three balls
 * steer themselves once fired, whereas the jump and the spin move the boss from within their
 * steps. The jump is made of two motions, leap along the ground and rise for the height, which
 * Jump starts and several steps then advance. The lengths of those steps therefore have to add up
 * to the time given to leap.
 */
#include "enemies/enemy_script.hpp"
#include "enemies/maneuver.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A boss in heavy plates, whom no hit moves. It cuts, spits three balls of black fire, jumps on the player, and spins
// straight ahead.
class Enemy0513 : public EnemyScript {
  enum Attack { RangeS, Chopping, BlackFlameBall, JumpPress, SpinningTop, RangeM, RangeL };

  // After the player for a second.
  struct FlameBall : Shell {
    FlameBall(EnemyScript* owner, const char* beak, float speed) : Shell(owner, 1 / 12.0f), beak(beak) {
      row = BlackFlameBall;
      endsAtHit = true;
      // Far more than a flight needs: the ball is meant to end when flight.Step reports it, or at
      // a hit, and not by its age.
      life = 50;
      shape = Cylinder{0.5f, 0.5f};
      flight.speed = speed;
      flight.looksPerSecond = 12;
      flight.height = 0.5f;
      flight.turnPerFrame = 2;
    }
    const char* beak;
    Trajectory::Homing flight;

    void OnFired() override {
      const SceneObject* muzzle = owner->GetNode(beak);
      const SceneObject& start = muzzle ? *muzzle : *owner->object;
      // With the node found, the ball leaves from it along the node's downward axis, flattened so
      // that it flies level. Without it, the ball starts 2 units above the boss's position and
      // goes the way he faces.
      flight.Begin(*object, start.Position() + (muzzle ? Vec3() : Up * 2),
                   muzzle ? -Ground::Flat(start.Rotation() * Up) : start.Rotation() * Forward);
      owner->Show({.name = "EN0513_FireBall_Muzzle",
                   .node = beak,
                   .offset = {0, -0.2f, 0},
                   .degrees = {90, 90, 0},
                   .stays = true});
      Loop("EN0513_FireBall_Bullet");
      Play("ball_flash");
    }
    void OnMove() override {
      PlayAlong("ball_shot");
      const bool isOver = flight.Step(*object, Target(), owner->DeltaSecond);
      if (Covers(Target())) flight.Stop();  // who has avoided it is rid of it
      if (isOver) Lose();
    }
    void OnBurst() override {
      owner->m_SEBase.Stop("ball_shot");
      Play("ball_hit");
      OneShot("EN0513_FireBall_Hit");
    }
  };

  // All three are fired in the same step; their different speeds pull them apart on the way.
  FlameBall balls[3]{{this, "eff05__AqOf__", 20}, {this, "eff07__AqOf__", 16}, {this, "eff09__AqOf__", 12}};
  Maneuver::HorizontalMotion leap;
  Maneuver::VerticalMotion rise;

  Move walkF{"mov_f", [this] { ComeNear(); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Strafe(true); }}, walkR{"mov_r", [this] { Strafe(false); }};
  Move turnL{"turn_l", [this] { Turn(ToTarget()); }}, turnR{"turn_r", turnL.each};
  Flow chopping{{{.clip = "atk_cut_stai3", .hits = {{Chopping}}, .blows = {{0.5f, 0.65f}}}}};
  Flow flameBall{{{.clip = "atk_ball_st", .hits = {{BlackFlameBall}}},
                  {.clip = "atk_ball_lp"},
                  {.clip = "atk_ball_ed", .fires = {&balls[0], &balls[1], &balls[2]}}}};
  // The rise, top and fall take 0.267 + 0.867 + 0.267 = 1.401 seconds, which matches the 1.4 of
  // leap, so he comes down where the leap ends. At the top only leap is advanced, which keeps his
  // height. The fall starts rise again from the height he really has and ends when rise does.
  Flow jumpPress{
      {{.clip = "atk_impulse_st",
        .hits = {{JumpPress, DamageReaction::BlowMin}},
        .each = [this] { return Aim(0, 0.9389671f); }},
       {.clip = "atk_impulse_rise", .seconds = 0.267f, .begin = [this] { Jump(); }, .each = [this] { Fly(); }},
       {.clip = "atk_impulse_top",
        .seconds = 0.867f,
        .each =
            [this] {
              MoveBy(leap.Update(DeltaSecond));
              return Aim(0.40369087f, 1);
            }},
       {.clip = "atk_impulse_fall",
        .until = 2,
        .begin = [this] { rise.Begin(object->Position().y, 0, 0.267f, Maneuver::VerticalMotion::Accelerate); },
        .each =
            [this] {
              Fly();
              Turn(ToTarget());
              return rise.IsEnd();
            },
        .end = [this] { Land(); }},
       {.clip = "atk_impulse_ed", .blows = {{0, 0.25f}}}}};
  // The goal is set when the middle step begins, 15 units along the way he then faces, so all
  // aiming has to be done in the first. Its 15 rounds of 0.133 seconds come to about 2, the time
  // given to StartDash.
  Flow spinningTop{{{.clip = "atk_charge3_st",
                     .hits = {{SpinningTop, DamageReaction::BlowMin}},
                     .each = [this] { return Aim(0, 1); }},
                    {.clip = "atk_charge3_lp",
                     .seconds = 0.133f,
                     .blows = {{}},
                     .until = 15,
                     .begin = [this] { StartDash(Ground::Flat(object->Position()) + Ahead() * 15, 2); },
                     .each = [this] { Dash(); }},
                    {.clip = "atk_charge3_ed"}}};

 public:
  Enemy0513() : EnemyScript(513) {
    thinkFrames = 30;
    ways = {{&walkF}, {&walkL}, {&walkR}, {&walkB}, {&turnL}, {&turnR}};
    appearance = {"encounter1"};
    dead = {"dead_stai3"};

    At("atk_cut_stai3", 0.5f,
       {.name = "EN0513_Slash", .offset = {0.62f, 5, -0.31f}, .degrees = {23.33f, 6.86f, 18.56f}});
    // Each ball's own node is used, so the charging shows where that ball will leave.
    for (auto& ball : balls)
      At("atk_ball_lp", 0,
         {.name = "EN0513_FireBall_Charge", .node = ball.beak, .offset = {0, -0.2f, 0}, .life = 0.667f});
    At("atk_charge3_st", 2 / 3.0f, {.name = "EN0513_Spin", .node = Itself, .loopSeconds = 2.495f});
    At("atk_impulse_ed", 0, Effect{.name = "EN0513_Press"});
    At("op", 5 / 6.0f, {.name = "EN0513_Appear_Shock", .node = "spine", .offset = {0, 2.5f, 0}});
    // Nineteen puffs, from 0 to 0.4 of the clip. The spine is looked up at each one, so the smoke
    // follows him over the ground.
    for (int i = 0; i <= 18; ++i)
      At("op", static_cast<float>(i) / 45, [this] {
        const SceneObject* spine = Place("spine");
        ShowAt(Ground::Flat((spine ? spine : object)->Position()), {}, {.name = "EN0513_Appear_Smoke"});
      });
    for (auto node : {"head_4aiming", "l_hand", "r_hand", "core_a"})
      At("dead_stai3", 0, {.name = "EN0513_Dead_Smoke", .node = node, .loopSeconds = 7});
  }

  void SetUp() override {
    SetUpBoss();
    ChooseOnly({RangeS, RangeM, RangeL});
    for (auto part :
         {"parts_rare__AqSp04__", "l_weapon_rare__AqSp09__", "r_weapon_rare__AqSp11__", "lb_weapon__AqSp06__",
          "lb_weapon_rare__AqSp10__", "rb_weapon__AqSp08__", "rb_weapon_rare__AqSp12__", "head_core_b__AqSp14__"})
      ShowPart(part, false);
    if (IsRaidFirstEncount) {
      appearance = {"op"};
      emerges = true;
    }
  }

  // From afar it may come nearer instead.
  Flow* ChooseAttack(int row) override {
    Flow* attack = row == RangeS   ? Draw({{&chopping, 40}, {&flameBall, 20}, {&jumpPress, 10}, {&spinningTop, 30}})
                   : row == RangeM ? Draw({{&flameBall, 35}, {&jumpPress, 25}, {&spinningTop, 30}, {nullptr, 10}})
                   : row == RangeL ? Draw({{&flameBall, 40}, {&jumpPress, 15}, {&spinningTop, 35}, {nullptr, 10}})
                                   : nullptr;
    // Reached by the empty entry of the farther rows, with a weight of 10, and by a row that has
    // no draw. The walk has to be started here, since the caller gets no flow.
    if (!attack) Go(walkF);
    return attack;
  }

 private:
  bool Aim(float from, float to) {
    if (ClipTime() >= from && ClipTime() <= to) Turn(ToTarget());
    return false;
  }
  void Jump() {
    const Vec3 here = object->Position();
    // The goal is taken once, at the take-off, and lies short of the player on the boss's side.
    // Whoever moves on during the 1.4 seconds is not followed.
    leap.Begin(here, GetTarget()->object->Position() - ToTarget(), 1.4f);
    rise.Begin(here.y, 8, 0.267f, Maneuver::VerticalMotion::Deaccelerate);
  }
  void Fly() { MoveBy(leap.Update(DeltaSecond) + rise.Update(DeltaSecond)); }
};

}  // namespace

ENEMY(Enemy0513)
