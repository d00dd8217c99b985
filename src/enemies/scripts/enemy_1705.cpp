/*
 * Pairs two attacks with each of two distances, and a single beam shell serves both the near and
 * the far list. While it shines, the shell reads the muzzle anew as it moves and derives its
 * place, its end on the ground and the length of its shape from it. Approaching is decided in
 * Think and not in the table of ways.
 */
#include "definitions/global.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// Lives in water: it swings its tail, presses the player down from afar, and shines a beam out of its mouth.
class Enemy1705 : public EnemyScript {
  enum Attack { Near, Tail, BeamNear, Middle, Press, BeamFar };
  static constexpr const char* Muzzle = "eff01__AqOf__";

  // It follows the muzzle and reaches to where it meets the ground.
  struct Beam : Shell {
    explicit Beam(EnemyScript* owner) : Shell(owner, 0.2699865f), end(SceneObject::New("BeamEnd", object)) {
      // The beam starts at 0.27 of a clip that lasts 4.4 seconds, which is 1.19 seconds in, and so
      // ends at 4.39, just before the clip.
      life = 3.2f;
    }
    Handle<SceneObject> end;
    Vec3 aim;  // of a mouth that tells no way
    void OnFired() override {
      aim = Ground::Flat(Target());
      // Without a drawn animation or a muzzle the effect cannot take its direction from the node,
      // so it is spanned between the two objects that OnMove has just placed.
      OnMove();
      const char* beam = "EN1705_Beam_Muzzle";
      const bool tellsWay = owner->m_AnimBase.IsDrawn() && owner->GetNode(Muzzle);
      Loop(tellsWay ? Hold(beam) : Span(beam, object, end), Hold("EN1705_Beam_Hit", {}, {}, end));
    }
    void OnMove() override {
      const SceneObject* muzzle = owner->GetNode(Muzzle);
      const Vec3 from = muzzle ? muzzle->Position() : owner->object->Position() + Up * 2;
      Vec3 way = muzzle ? muzzle->Rotation() * -Up : owner->object->Rotation() * Forward - Up * 0.4f;
      // A mouth that points almost straight up or down gives no direction over the ground. The
      // beam then goes to a spot just beyond where the player stood at the shot.
      if (Magnitude(Ground::Flat(way)) < 0.1f) way = aim + Ground::Way(from, aim) - from;
      // A level or rising way would not meet the ground. At this slope a beam from height 2, with
      // a way of length 1 over the ground, lands 20 units off.
      if (way.y > -0.1f) way.y = -0.1f;  // it always comes down somewhere
      const Vec3 to = Trajectory::GroundPoint(from, way);
      object->Position(from);
      object->Rotation(Quat::Look(way));
      end->Position(to);
      end->Rotation({});
      shape = Sector{0, Ground::Distance(from, to), 5};
    }
  };

  Beam beam{this};
  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"}, turnL{"turn_l"}, turnR{"turn_r"};
  Flow tail{{{.clip = "atk_swing", .hits = {{Tail}}, .blows = {{0.33f, 0.5f}}}}};
  Flow press{{{.clip = "atk_impact_st", .hits = {{Press, DamageReaction::BlowMin}}},
              {.clip = "atk_impact_lp", .blows = {{}}},
              {.clip = "atk_impact_ed"}}};
  Flow beamNear{{{.clip = "atk_beam", .seconds = 4.4f, .hits = {{BeamNear}}, .fires = {&beam}}}};
  // The same clip and shell as beamNear; only the row of the hits differs.
  Flow beamFar{{{.clip = "atk_beam", .seconds = 4.4f, .hits = {{BeamFar}}, .fires = {&beam}}}};

 public:
  Enemy1705() : EnemyScript(1705) {
    // The first place, for coming nearer, stays empty because Think answers that guideline itself.
    ways = {{}, {&stepL}, {&stepR}, {&stepB}, {&turnL}, {&turnR}};
    appearance = {"encounter1"};
    dead = {"dead"};
    knockBack = "dmg_f";
    hold = {"holded_st", "holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top",      "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_sitting_lp", "dmg_down_sitting_st"};
    ChangeMarker("spine01");
    At("atk_beam", 0.04499775f, {.name = "EN1705_Beam_Charge", .node = Muzzle});
    // The height is taken when the swing comes, as the node moves with the animation; without the
    // node it is 1.
    At("atk_swing", 0.3753754f, [this] {
      const SceneObject* muzzle = Node(Muzzle);
      Show({.name = "EN1705_TailSwing_Swing", .offset = {0, muzzle ? muzzle->Position().y : 1, 0}});
    });
    At("atk_swing", 0.33033034f,
       {.name = "EN1705_TailSwing_Smoke", .node = Muzzle, .offset = {0, -1.5f, 0}, .degrees = {90, 0, 0}});
  }

  void SetUp() override { ChooseOnly({Near, Middle}); }
  Flow* ChooseAttack(int row) override {
    return row == Near     ? Draw({{&tail, 50}, {&beamNear, 50}})
           : row == Middle ? Draw({{&press, 50}, {&beamFar, 50}})
                           : nullptr;
  }

  void Think(Guideline guideline) override {
    if (guideline == eApproach) return void(Go(m_AIBase.GetRange() == eNear ? walk : stepF));
    EnemyScript::Think(guideline);
  }
};

}  // namespace

ENEMY(Enemy1705)
