/*
 * Two hoofed dragons share their walking and turning through a common base and differ in their
 * attacks. One fights with its body, and its flows open blows while a clip plays. The other fights
 * with shells: its constructor creates bombs and bullets, hands them to the steps of two flows and
 * adds a muzzle effect at the same moment. The number that ChooseAttack receives picks the flow
 * directly in both.
 */
#include <deque>

#include "enemies/scripts/bullet.hpp"

namespace {

// Dragons with hooves, which nobody can hold.
class Hoofed : public EnemyScript {
  Move walkF{"mov_f", [this] { Walk(ToTarget()); }};
  Move walkL{"mov_f_r", [this] { Walk(Aside(true)); }}, walkR{"mov_f_l", [this] { Walk(Aside(false)); }};
  Move turnL{"turn_l"}, turnR{"turn_r"}, halfL{"turn180_l"}, halfR{"turn180_r"};

 protected:
  explicit Hoofed(uint32_t number) : EnemyScript(number) {
    appearance = {"encounter1"};
    dead = {"death"};
    death = {"Dead_Dragon"};
    knockBack = "dmg_f";
    ChangeMarker("spine01");
    // The fourth list, for stepping back, is empty, so these two have no such move.
    ways = {{&walkF}, {&walkL}, {&walkR}, {}, {&turnL}, {&turnR}};
    ways.farL = {&halfL};
    ways.farR = {&halfR};
    ways.far = 120;
  }
};

// Charges, swings its head to the side where the player stands, and strikes upward.
class Enemy1536 : public Hoofed {
  enum Attack { Charge, Swing, Strike };

  Flow charge{{{.clip = "atk_dash_st",
                .hits = {{Charge}},
                .each =
                    [this] {
                      // It follows the player only in this part of the windup. After that the
                      // heading stays, and the dash runs straight on at 12 units a second, so he
                      // can step aside.
                      if (ClipTime() >= 0.21250798f && ClipTime() <= 0.6381621f) Turn(ToTarget());
                    }},
               {.clip = "atk_dash_lp", .blows = {{0, 1}}, .each = [this] { MoveBy(Ahead() * (12 * DeltaSecond)); }},
               {.clip = "atk_dash_ed"}}};
  // The two steps are alternatives and not a sequence: the angle picks one, and next ends the flow
  // after it. An angle of exactly 0 swings right.
  Flow swing{.steps = {{.clip = "atk_side_l", .hits = {{Swing, DamageReaction::BlowMin}}, .blows = {{0.3f, 0.5f}}},
                       {.clip = "atk_side_r", .hits = {{Swing, DamageReaction::BlowMin}}, .blows = {{0.3f, 0.5f}}}},
             .first = [this] { return TargetAngle() < 0 ? 0 : 1; },
             .next = [](int) { return End; }};
  Flow upper{{{.clip = "atk_upper", .hits = {{Strike, DamageReaction::BlowMin}}, .blows = {{0.37f, 0.6f}}}}};

 public:
  Enemy1536() : Hoofed(1536) {
    At("atk_side_l", 0.30568302f, {.name = "EN1536_Swing_L", .offset = {0, 1.5f, 2}});
    At("atk_side_r", 0.30568302f, {.name = "EN1536_Swing_R", .offset = {0, 1.5f, 2}, .degrees = {0, 90, 0}});
    At("atk_dash_lp", 0, {.name = "EN1536_Tossin", .node = Itself, .offset = {0, 2, 5.5f}, .loopSeconds = 0.5f});
    for (float side : {-0.5f, 0.5f})
      At("atk_upper", 0.37495312f, {.name = "EN1536_Upper", .offset = {side, 2.5f, 3}, .degrees = {0, 0, 270}});
  }
  Flow* ChooseAttack(int row) override {
    return row == Charge ? &charge : row == Swing ? &swing : row == Strike ? &upper : nullptr;
  }
};

// Shoots out of six muzzles: at the player, or all around ahead.
class Enemy1537 : public Hoofed {
  static constexpr const char *FrontL = "eff01__AqOf__", *BackL = "eff02__AqOf__", *FrontR = "eff05__AqOf__",
                              *BackR = "eff06__AqOf__", *LightL = "eff09__AqOf__", *LightR = "eff10__AqOf__";

  // In an arc onto the player, or ten steps ahead.
  struct Bomb : Shell {
    // Without a turn the bomb goes for the player. A turn of 0 is still a turn and means straight
    // ahead, so the two must not be mixed up.
    Bomb(EnemyScript* owner, float firedAt, const char* muzzle, std::optional<float> turn = {})
        : Shell(owner, firedAt), muzzle(muzzle), turn(turn) {
      life = 0.667f;
      shape = Cylinder{0.5f, 0.5f};
      endsAtHit = true;
      reaction = DamageReaction::BlowMin;
    }
    const char* muzzle;
    std::optional<float> turn;
    Vec3 from, to;
    void OnFired() override {
      const SceneObject* start = owner->GetNode(muzzle);
      from = start ? start->Position() : owner->object->Position() + Up * 2;
      const Vec3 ahead = Normalize(Ground::Flat(owner->object->Rotation() * Forward));
      const Vec3 way = Ground::Turned(ahead, turn.value_or(0));
      // The target is where the player stands on firing, and the bomb does not follow him. With a
      // turn of 20 it lands 10 units from the muzzle, 20 degrees off the heading.
      to = Ground::Flat(turn ? from + way * 10 : Target());
      if (turn) object->Rotation(Quat::Look(way));
      OnMove();
      Loop(turn ? "EN1537_Full_Bom_Bullet" : "EN1537_Shot_Bom_Bullet");
    }
    void OnMove() override { object->Position(Arc(from, to, 3, Part())); }
    void OnBurst() override {
      Play("bom_hit");
      OneShot(turn ? "EN1537_Full_Bom_Hit" : "EN1537_Shot_Bom_Hit");
    }
  };

  // The steps keep pointers to these shells while more are still being added. A deque leaves them
  // in place, where a vector would move them as it grows.
  std::deque<Bomb> bombs;
  std::deque<Bullet> lights;
  Flow doubleShot{{{.clip = "atk_shot_h", .hits = {{0}}, .each = [this] {
                      // The turning stops at 0.50 of the clip and the shots come at 0.64, so the
                      // heading is settled before they leave.
                      if (ClipTime() < 0.49981248f) Turn(ToTarget());
                    }}}};
  Flow barrage{{{.clip = "atk_shot_all_st", .hits = {{1}}},
                {.clip = "atk_shot_all_lp", .until = 2},
                {.clip = "atk_shot_all_ed"}}};

 public:
  Enemy1537() : Hoofed(1537) {
    constexpr float shot = 0.63742036f;
    for (auto muzzle : {FrontL, FrontR}) Throw(doubleShot.steps[0], shot, muzzle, {});
    for (auto muzzle : {LightL, LightR}) Shoot(doubleShot.steps[0], shot, muzzle, "Shot", 0);

    // Has to be a reference, since shells added to a copy of the step would not be fired.
    Step& all = barrage.steps[1];
    // Moments above 1 fall into the second round of the clip, so the last bomb, at 1.877, needs
    // the step's until of 2. The front muzzles throw at 20 degrees in both rounds, the back ones
    // at -20 and then straight ahead.
    for (float loop : {0.0f, 1.0f}) {
      const float back = loop == 0 ? -20 : 0;
      Throw(all, loop + 0.09433963f, FrontL, 20);
      Throw(all, loop + 0.23584907f, FrontR, 20);
      Throw(all, loop + 0.7358491f, BackL, back);
      Throw(all, loop + 0.87735856f, BackR, back);
    }
    constexpr float turns[]{0, -20, 20, 0};
    // Four volleys from both lights, half a round apart at 0, 0.5, 1 and 1.5, make eight bullets.
    for (int i = 0; i < 4; ++i)
      for (auto muzzle : {LightL, LightR}) Shoot(all, 0.5f * static_cast<float>(i), muzzle, "Full", turns[i]);
  }
  Flow* ChooseAttack(int row) override { return row == 0 ? &doubleShot : row == 1 ? &barrage : nullptr; }

 private:
  void Throw(Step& step, float moment, const char* muzzle, std::optional<float> turn) {
    // The shell and its muzzle effect share one moment and clip, so both have to be added here
    // together.
    step.fires.push_back(&bombs.emplace_back(this, moment, muzzle, turn));
    At(step.clip, moment,
       {.name = turn ? "EN1537_Full_Bom_Muzzle" : "EN1537_Shot_Bom_Muzzle", .node = muzzle, .degrees = {0, 180, 180}});
  }
  void Shoot(Step& step, float moment, const char* muzzle, std::string_view kind, float turn) {
    const bool isFull = kind == "Full";
    Bullet& light =
        lights.emplace_back(this, moment,
                            Bullet::Kind{.muzzle = muzzle,
                                         .axis = -Up,
                                         .length = 36,
                                         .bullet = isFull ? "EN1537_Full_Light_Bullet" : "EN1537_Shot_Light_Bullet",
                                         .hit = isFull ? "EN1537_Full_Light_Hit" : "EN1537_Shot_Light_Hit",
                                         .turn = turn,
                                         .sound = "bullet_hit"});
    light.life = 3;
    light.shape = Shell::Cylinder{2, 2};
    light.endsAtHit = true;
    step.fires.push_back(&light);
    At(step.clip, moment,
       {.name = isFull ? "EN1537_Full_Light_Muzzle" : "EN1537_Shot_Light_Muzzle",
        .node = muzzle,
        .degrees = isFull ? Vec3{90, 0, 0} : Vec3{0, 90, 0}});
  }
};

}  // namespace

ENEMY(Enemy1536)
ENEMY(Enemy1537)
