/*
 * Lets a flying dragon approach, drift back, circle or turn as the guideline asks, with a single
 * attack that fires one shell. Think picks the movement and ChooseAttack the bullet. Circling is a
 * flow of its own that remembers its side in isCircleLeft.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A flying dragon that circles the player and spits one bullet.
class Enemy1534 : public EnemyScript {
  // Flies in an arc to a point on the ground ahead, wherever the player is.
  struct Breath : Shell {
    using Shell::Shell;
    // Both ends are fixed on firing, so the arc does not bend after the player. It comes down 12.5
    // units ahead of the mouth.
    Vec3 from, to;

    void OnFired() override {
      if (SceneObject* mouth = owner->GetNode("head")) from = mouth->Position();
      to = Ground::Flat(from) + Ground::Flat(owner->object->Rotation() * Forward) * 12.5f;
      OnMove();
      Loop("EN1534_Breath_Bullet");
    }
    void OnMove() override { object->Position(Arc(from, to, 1, Part())); }
    void OnHit() override { Burst(0); }
    // A lost bullet has reached the ground, so its burst is lifted half a unit.
    void OnLost() override { Burst(0.5f); }
    void Burst(float height) {
      OneShot("EN1534_Breath_Bullet", Up * height, 0);
      OneShot("EN1534_Breath_Hit", Up * height);
    }
  };

  Breath breath{this, 0.33053645f};
  bool isCircleLeft = false;

  Move walk{"waft", [this] { Walk(ToTarget()); }}, back{"waft", [this] { Walk(-ToTarget()); }};
  Move step{"step_all", [this] { Advance(Ahead()); }}, turn{"idle", [this] { Turn(ToTarget()); }};
  // The side is taken once at the start and kept, unless KeepInside changes it on the way.
  Flow circle{{{.clip = "waft",
                .until = 2,
                .begin = [this] { isCircleLeft = m_AIBase.IsMarginAreaLeft(); },
                .each = [this] { Circle(); }}}};
  Flow lightBullet{{{.clip = "atk_shell", .hits = {{0}}, .fires = {&breath}}}};

 public:
  Enemy1534() : EnemyScript(1534) {
    appearance = {"encounter1"};
    dead = {"dead_air_ed"};
    knockBack = "dmg_f";
    hold = {"holded_st", "holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_down_st", "dmg_down_lp", "dmg_down_ed"};
    death = {"Dead_Dragon"};
    breath.shape = Shell::Cylinder{0.5f, 0.5f};
    breath.endsAtHit = true;
    At("atk_shell", 0.08899059f,
       {.name = "EN1534_Breath_Sign", .node = "head", .offset = {-1.3f, 1.6f, 0}, .degrees = {0, 0, 50}});
    At("idle", 0, "flap", true);
    Sounds("encounter1", 0, "appear");
    Sounds("waft", 0.5f, "flap", true);
    Sounds("step_all", 0, "glide");
    Sounds("atk_shell", 0.08899059f, "shot_st");
    // Read from the shell, so the sound moves along with the shot.
    Sounds("atk_shell", breath.firedAt, "shot_ed");
    Sounds("dmg_f", 0, "damage");
    Sounds("dmg_blow_h_rise", 0, "blow");
    Sounds("dead_air_ed", 0, "dead_ed");
  }

  // The row does not matter, as there is just this one attack.
  Flow* ChooseAttack(int) override { return &lightBullet; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return Approach();
      case eAvoidL:
      // Both sides lead to the same flow, which finds its own side.
      case eAvoidR: return Go(circle);
      case eTurn: Go(turn); break;
      default: Neutral();
    }
  }

 private:
  void Approach() {
    // From afar it always walks up. Otherwise it steps in 20 of 100 cases, walks up in 20, backs
    // off in 40 and circles in 20.
    const float chance = Calc::GetFRandom();
    if (m_AIBase.GetRange() == eLong)
      Go(walk);
    else if (chance < 0.2f)
      Go(step);
    else if (chance < 0.4f)
      Go(walk);
    else if (chance < 0.8f)
      Go(back);
    else
      Go(circle);
  }

  void Circle() {
    isCircleLeft = KeepInside(isCircleLeft);
    Walk(Aside(isCircleLeft));
  }
};

}  // namespace

ENEMY(Enemy1534)
