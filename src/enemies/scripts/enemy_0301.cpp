#include "enemies/enemy_script.hpp"

namespace {

// A spinning top: armoured in front, weak behind. It spins to where the player stood, and beyond.
class Enemy0301 : public EnemyScript {
  Vec3 course;
  float spun = 0;
  Running spin;

  Move walkF{"mov_f", [this] { Advance(Ahead()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  // Round one who stands at its side it would run for ever.
  Move turn{"mov_f", [this] {
              Turn(ToTarget());
              if (TargetDistance() > GetDamageRadius() + 1.5f) Advance(Ahead());
            }};
  Flow koma{{{.clip = "atk_koma_st", .hits = {{}}, .isPushed = true},
             {.clip = "atk_koma_lp",
              .endsAtHit = true,
              .until = Never,
              .begin = [this] { Start(); },
              .each = [this] { return Spin(); },
              .end = [this] { Stop(); },
              .isPushed = true},
             {.clip = "atk_koma_ed", .isPushed = true}}};

 public:
  Enemy0301() : EnemyScript(301) {
    walksOnAfterFreeze = true;
    appearance = {"idle"};
    dead = {"dead_a"};
    death = {"Dead_Darker", 0, 2};
    knockBack = "dmg_front";
    stun = {"shock_lp"};
    hold = {"dmg_hold_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_h_rise", "dmg_blow_h_ed"};
    down = {"dmg_down_f2b_st", "dmg_down_b_lp", "dmg_down_b_ed"};

    At("idle", 0, "voice", true);
    At("mov_f", 0, "move", true);
    At("mov_b", 0, "move", true);
    At("atk_koma_st", 0, "rolling_st");
    At("atk_koma_ed", 0, "rolling_ed");
    At("atk_koma_ed", 90 / 127.0f, "move");
    At("dmg_front", 0, "damege");
    At("dmg_blow_h_rise", 0, "blow");
    At("dmg_blow_h_ed", 0, "down");
    At("dead_a", 0, "death");
  }

  Flow* ChooseAttack(int) override { return &koma; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
      case eAvoidL:
      case eAvoidR: Go(walkF); break;
      case eBack: Go(walkB); break;
      case eTurn: Go(turn); break;
      default: Neutral();
    }
  }

  void Notify(std::string_view event, int) override {  // it steps once more as it comes to rest
    if (event == "SEStep" && m_AnimBase.GetClip() == "atk_koma_ed" && ClipTime() > 90 / 127.0f) Play("move");
  }

  int64_t SpecificChangeDamage(BattleUtility::DamageResult&, const BattleUtility::AttackerParam&,
                               const BattleUtility::Directivity&, int64_t damage) override {
    const float angle = std::abs(TargetAngle());
    if (angle <= 60) return std::max<int64_t>(damage / 2, 1);
    return angle > 90 ? damage * 3 / 2 : damage;
  }

 private:
  void Start() {
    // At least a step, or it would spin on the spot for ever.
    course = ToTarget() == Vec3() ? Ahead() : ToTarget() * std::max(TargetDistance(), 1.0f);
    spun = 0;
    NewAttack();  // one for the whole spin: who has avoided it is safe
    spin = Surround("EN0301_Spin", {.size = 4});
    m_SEBase.Play("rolling_lp");
  }
  bool Spin() {
    const Vec3 step = ClipWay() + course * (0.02f * DeltaFrame);
    MoveBy(step);
    return (spun += Magnitude(step)) >= 7.5f;
  }
  void Stop() {
    spin = nullptr;
    m_SEBase.Stop("rolling_lp");
  }
};

}  // namespace

ENEMY(Enemy0301)
