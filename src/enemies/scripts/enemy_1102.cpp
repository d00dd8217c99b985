/*
 * Both attacks start with the same clip, in which the rock is taken up; after that the club swings
 * it and gets rid of it, while the toss hands it over to its own flight. A single Rock member is
 * reused for every attack, so each flow has to be done with it before the next one takes it. The
 * shell follows the hands while carried, then moves itself until it reaches the ground.
 */
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A biped that tears a rock out of the ground, to club the player with it or to throw it.
class Enemy1102 : public EnemyScript {
  // In a flat arc ahead.
  struct Rock : Shell {
    using Shell::Shell;
    Trajectory::Parabola flight;

    void OnTaken() override { Loop("epf_effect_rock"); }
    void OnCarried() override {  // between its hands
      const SceneObject *left = owner->GetNode("L_hand"), *right = owner->GetNode("R_hand");
      if (!left || !right) return object->Position(owner->object->Position() + Up * 2);
      // The mean of both hands' right axes, reversed, serves as the direction out of the palms.
      // While the model isn't drawn, plain Up is used in its place.
      const Vec3 palms = (left->Rotation() * Right + right->Rotation() * Right) * -0.5f;
      const Vec3 up = owner->m_AnimBase.IsDrawn() ? palms : Up;
      object->Position((left->Position() + right->Position()) * 0.5f + up * 0.4f);
      object->Rotation(Quat::Look(Cross(right->Position() - left->Position(), up), up));
    }

    void OnFired() override {
      const Vec3 ahead = Ground::Flat(owner->object->Rotation() * Forward);
      // Adding a quarter of Up to a level direction gives a climb of about 14 degrees. Speed and
      // spin count per frame, not per second, which is why OnMove passes DeltaFrame.
      flight = {Normalize(ahead + Up * 0.25f) * 0.25f, 0.005f};
      shape = Area{Reach()};
    }
    void OnMove() override {
      object->Position(object->Position() + flight.Step(owner->DeltaFrame));
      object->localRotation = object->localRotation * Quat::AngleAxis(5 * owner->DeltaFrame, Right);
      if (object->Position().y <= 0) Lose();
    }
    void OnBurst() override { Play("rock_break"); }
    void OnLost() override {
      OnBurst();
      EffectInstance::Request("PressSmoke", Ground::Flat(object->Position()), owner->m_fBaseScale);
    }
  };

  Rock rock{this, 0.32857144f};

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, turn{"idle", [this] { Turn(ToTarget()); }};
  Move stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  // Differs from toss in the row of its hit, 0 against 1, although the first clip is the same. The
  // rock is never fired here, so the cue at 0.6875 of atk_bop has to remove it.
  Flow club{{{.clip = "atk_throw_st", .hits = {{0}}}, {.clip = "atk_bop", .blows = {{}}, .isPushed = true}}};
  Flow toss{{{.clip = "atk_throw_st", .hits = {{1}}},
             {.clip = "atk_throw_stone", .fires = {&rock}, .begin = [this] { FacePlayer(); }}}};

 public:
  Enemy1102() : EnemyScript(1102) {
    ways = {{&walk}, {&stepL}, {&stepR}, {&stepB}, {&turn}, {&turn}};
    appearance = {"idle"};
    dead = {"dead_a"};
    death = {"Dead_Native", 0.3f, 1.25f};
    knockBack = "dmg_f";
    hold = {"dmg_hold_lp"};
    blowStart = "dmg_blow_h_st";
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed", "dmg_down_b_ed"};
    blowBack = {"dmg_blow_h_top", "dmg_blow_h_ed", "dmg_down_b_ed"};
    risesOpenly = true;
    // BlowBack lists no falling clip, so it is played from here as the top clip runs out.
    At("dmg_blow_h_top", 0.99f, [this] {
      if (IsIn(Reaction::BlowBack)) m_AnimBase.Play("dmg_blow_h_fall");
    });
    stun = down = {"dmg_down_sitting_st", "dmg_down_sitting_lp", "dmg_down_sitting_ed"};
    m_AIBase.m_eType = EnemyAI::eType::eShooter;
    rock.life = 5;
    rock.row = 1;
    // Thrown or still in the hands, the rock goes when its owner does.
    rock.endsAtHit = rock.isThrown = rock.endsWithOwner = true;
    rock.looks = {.EffectScale = {0.95f, 0.75f, 0.75f}, .StartColor = Color{0.40784314f, 0.41960785f, 0.27058825f}};
    // Serves both attacks, since it hangs on the clip they share. The dust comes after Take
    // because it is placed below the rock.
    At("atk_throw_st", 0.31428573f, [this] {
      Take(rock);
      EffectInstance::Request("PressSmoke", Ground::Flat(rock.object->Position()), 1.25f * m_fBaseScale);
    });
    At("atk_bop", 0.6875f, [this] { Clean(rock); });

    Sounds("mov_f", 0.5f, "step", true);
    Sounds("atk_throw_st", 0.31428573f, "throw_set");
    // Uses the rock's own firing moment, so sound and release stay together if that changes.
    Sounds("atk_throw_stone", rock.firedAt, "throw");
    Sounds("atk_bop", 0.35f, "throw");
    for (auto step : {"step_b", "step_l", "step_r"}) Sounds(step, 0, "move_step");
    Sounds("dmg_f", 0, "damage");
    Sounds("dmg_down_sitting_st", 0.8f, "down");
    Sounds("dead_a", 0, "dead");
  }

  Flow* ChooseAttack(int row) override { return row == 0 ? &club : row == 1 ? &toss : nullptr; }
};

// The one of the first lesson is quieter: it sounds once after it has come to stand still.
class Enemy1102_T : public Enemy1102 {
 public:
  // Without the trailing true the cue doesn't repeat as the clip loops.
  Enemy1102_T() { At("idle", 1, "wait"); }
  void Appear() override {
    // Muted before the base class lets it appear, so that sound can't start first.
    m_SEBase.Mute("wait_idle");
    EnemyScript::Appear();
  }
};

}  // namespace

ENEMY(Enemy1102)
ENEMY(Enemy1102_T)
