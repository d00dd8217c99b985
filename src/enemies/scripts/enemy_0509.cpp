/*
 * Has a single attack, a thrown shell whose path OnMove works out from its age alone, and picks
 * its steps by chance. The way out runs between two points fixed at the shot, while the way back
 * aims at wherever the thrower is by then. The times in Collar and the life set in the constructor
 * have to fit each other.
 */
#include "enemies/enemy_script.hpp"

namespace {

// Throws its collar, which flies out, hovers and comes back: it can hit on both ways.
class Enemy0509 : public EnemyScript {
  struct Collar : Shell {
    using Shell::Shell;
    static constexpr float Out = 1.0833f;  // seconds
    Vec3 from, to;

    Vec3 Start() const { return owner->object->Position() + owner->object->Rotation() * Vec3{0, 1, 1}; }
    void OnFired() override {
      from = Start();
      // The turning point lies 5 units beyond the start along the ground, at the height of Up,
      // however the thrower is tilted.
      to = Ground::Flat(from + Normalize(Ground::Flat(owner->object->Rotation() * Forward)) * 5) + Up;
      object->Position(from);
      object->Rotation(owner->object->Rotation());
      PlayAlong("shot_lp");
      OneShot("EN0509_Collar_Muzzle");
      Loop("EN0509_Collar_Bullet");
    }
    void OnMove() override {
      if (Age() < Out) return object->Position(Lerp(from, to, Age() / Out));
      HitAgain();
      // life - Age() is the time left. With a life of 2.6666 the share stays at 1 until 1.5833
      // seconds, which makes half a second of hovering after Out; at 2.125 it is 0.5, halfway
      // home. It reaches 0 as life ends, so a life shorter than twice Out would make the collar
      // jump.
      object->Position(Lerp(Start(), to, std::min((life - Age()) / Out, 1.0f)));
    }
    void OnLost() override {
      object->Position(Start());
      OneShot("EN0509_Collar_End");
    }
  };

  Collar collar{this, 0.9908735f};
  Move walkF{"mov_f", [this] { Walk(ToTarget()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Sidle(true); }}, walkR{"mov_r", [this] { Sidle(false); }};
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  Move turnL{"turn90_r"}, turnR{"turn90_l"};
  Flow collarThrow{{{.clip = "atk_collar_st", .hits = {{0}}, .fires = {&collar}},
                    {.clip = "atk_collar_lp", .until = 2},
                    {.clip = "atk_collar_ed"}}};

 public:
  Enemy0509() : EnemyScript(509) {
    appearance = {"encounter"};
    dead = {"dead_a"};
    death = {"Dead_Darker"};
    knockBack = "dmg_f";
    hold = {"dmg_hold_st", "dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_f_lp",  "dmg_down_f_ed"};
    ChangeMarker("spine01");
    collar.life = 2.6666f;
    collar.strikes = 2;
  }

  Flow* ChooseAttack(int) override { return &collarThrow; }

  void Think(Guideline guideline) override {
    // One toss decides between walking and stepping, whichever direction is asked for; near the
    // player it approaches only at a walk.
    const bool isHeads = Calc::GetFRandom() < 0.5f;
    switch (guideline) {
      case eApproach: Go(isHeads || m_AIBase.GetRange() == eNear ? walkF : stepF); break;
      case eAvoidL: Go(isHeads ? walkL : stepL); break;
      case eAvoidR: Go(isHeads ? walkR : stepR); break;
      case eBack: Go(isHeads ? walkB : stepB); break;
      case eTurn: Go(TargetAngle() < 0 ? turnL : turnR); break;
      default: Neutral();
    }
  }
};

}  // namespace

ENEMY(Enemy0509)
