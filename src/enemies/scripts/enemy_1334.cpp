/*
 * Sets up an enemy whose three attack rows each lead to one fixed flow, with no draw between them.
 * The constructor hangs thirteen bullets on the looping step of the gun and the jet effects on the
 * clips of the charge. Think turns a guideline into a move by the angle, distance and range of the
 * target, while the bite and the charge steer through Aim.
 */
#include <deque>

#include "enemies/scripts/bullet.hpp"

namespace {

// A machine on four legs that bites, fires its gun, and charges on a jet.
class Enemy1334 : public EnemyScript {
  enum Attack { BiteRow, GunRow, ChargeRow };
  static constexpr const char* Jet = "eff01__AqOf__";

  std::deque<Bullet> bullets;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move walkL{"mov_f_r", [this] { Walk(Aside(true)); }}, walkR{"mov_f_l", [this] { Walk(Aside(false)); }};
  Move stepF{"step_f"}, stepB{"step_b"}, halfL{"turn180_l"}, halfR{"turn180_r"};
  Flow bite{{{.clip = "atk_bite", .hits = {{BiteRow}}, .blows = {{}}, .each = [this] { return Aim(0.25f); }}}};
  Flow gun{{{.clip = "atk_gun_st", .hits = {{GunRow}}},
            {.clip = "atk_gun_lp", .until = 3, .end = [this] { m_SEBase.Stop("s_gun_lp"); }},
            {.clip = "atk_gun_ed"}}};
  // Aim lets go at 0.714 of the first clip, so the charge runs straight on: 20 units in 0.333
  // seconds, about 60 a second, however near the target is. As the clip is set to 1 second, until
  // ends the step together with the dash.
  Flow charge{{{.clip = "atk_jet_st", .hits = {{ChargeRow}}, .each = [this] { return Aim(0.71428573f); }},
               {.clip = "atk_jet_lp",
                .seconds = 1,
                .blows = {{0, 1}},
                .until = 0.333f,
                .begin = [this] { StartDash(Ground::Flat(object->Position()) + Ahead() * 20, 0.333f); },
                .each = [this] { Dash(); }},
               {.clip = "atk_jet_miss"}}};

 public:
  Enemy1334() : EnemyScript(1334) {
    appearance = {"encounter1"};
    dead = {"death"};
    death = {"Dead_Mecha"};
    knockBack = "dmg_f";
    seemsHeld = true;
    ChangeMarker("spine01");
    // Shots come 0.1 seconds apart, counted in rounds of the clip. The last is at 12 * 0.1 /
    // 0.41675 = 2.88, inside the step's limit of 3; more shots would need a higher until.
    for (int i = 0; i < 13; ++i)
      gun.steps[1].fires.push_back(&bullets.emplace_back(this, static_cast<float>(i) * 0.1f / 0.41675f,
                                                         Bullet::Kind{.muzzle = "eff02__AqOf__",
                                                                      .axis = -Up,
                                                                      .flash = "EN1334_Gun_Muzzle",
                                                                      .bullet = "EN1334_Gun_Bullet",
                                                                      .degrees = {270, 0, 0}}));
    At("atk_jet_st", 0, {.name = "EN1334_Tossin_Charge", .node = Jet});
    At("atk_jet_lp", 0, {.name = "EN1334_Tossin", .node = Jet, .degrees = {90, 0, 0}});
    At("atk_jet_miss", 0, {.name = "EN1334_Tossin_End", .node = Jet});
  }

  void SetUp() override { individualSetting.DisableHoldDamageAction = true; }
  Flow* ChooseAttack(int row) override {
    return row == BiteRow ? &bite : row == GunRow ? &gun : row == ChargeRow ? &charge : nullptr;
  }
  void Think(Guideline guideline) override {
    const float angle = TargetAngle(), side = std::abs(angle);
    switch (guideline) {
      case eTurn:
        // A target at -150 degrees gets halfL. One at 90 degrees and 3 away falls through to the
        // approach, where walk turns toward it on the way.
        if (side > 120) return void(Go(angle < 0 ? halfL : halfR));
        if (TargetDistance() <= 1) return void(Go(stepB));
        [[fallthrough]];
      case eApproach: Go(m_AIBase.GetRange() == eLong && side <= 60 ? stepF : walk); break;
      case eAvoidL: Go(walkL); break;
      case eAvoidR: Go(walkR); break;
      case eBack: Go(stepB); break;
      default: Neutral();
    }
  }

 private:
  // Follows the target up to the given clip time, then leaves the heading alone. The result is
  // false every time, and the steps hand it on from their callbacks.
  bool Aim(float until) {
    if (ClipTime() <= until) Turn(ToTarget());
    return false;
  }
};

}  // namespace

ENEMY(Enemy1334)
