#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A bird that flaps closer, swoops down, and spits: once, or three times in a fan.
class Enemy1107 : public EnemyScript {
  static constexpr float Margin = 2.5f;

  struct Spit : Shell {
    Spit(EnemyScript* owner, float firedAt, float turn) : Shell(owner, firedAt), turn(turn) {
      life = 20, row = 1, endsAtHit = true;
    }
    float turn;
    Trajectory::Parabola flight;
    Running effect;

    void OnFired() override {
      const Vec3 ahead = Ground::Turned(Ground::Flat(owner->object->Rotation() * Forward), turn);
      shape = Cylinder{Reach(), 1.8f};
      object->Position(owner->object->Position() + ahead + Up * 2);
      flight = {Normalize(ahead + Up * 0.5f) * 0.3f, 0.01f};
      effect = EffectInstance::Hold("EN1107_Spit", object, 0.3f * owner->m_fBaseScale);
    }
    void OnMove() override {
      object->Position(object->Position() + flight.Step(owner->DeltaFrame));
      if (object->Position().y < 0) Lose();
    }
    void OnBurst() override { effect = nullptr; }
  };

  Spit one{this, 0.75f, 0}, fan[3]{{this, 0.5f, 18}, {this, 0.675f, 0}, {this, 0.8f, -18}};
  bool isLeft = false, isSecondFlap = false;

  Move turn{"idle", [this] { Turn(ToTarget()); }};
  Flow fly{{{.clip = "step", .each = [this] { return Turn(ToTarget()), false; }},
            {.clip = "waft", .each = [this] { return Glide(0.5f + 0.5f * std::min(Beat() / 0.85f, 1.0f)); }},
            {.clip = "mov_f", .each = [this] { return Glide(std::sqrt(1 - Beat() * Beat())); }}}};
  Flow flee{{{.clip = "step", .each = [this] { return Turn(-ToTarget()), false; }}, fly.steps[1], fly.steps[2]}};
  Flow circle{{{.clip = "step"}, {.clip = "waft", .until = 0.7f, .each = [this] { return CircleOn(); }}}};
  Flow swoop{{{.clip = "atk_swoop_st", .hits = {{0}}}, {.clip = "atk_swoop_ed"}}};
  Flow spit{{{.clip = "atk_spit", .fires = {&one}, .each = fly.steps[0].each}}};
  Flow spits{{{.clip = "atk_spit_3shot", .fires = {&fan[0], &fan[1], &fan[2]}, .each = fly.steps[0].each}}};

 public:
  Enemy1107() : EnemyScript(1107) {
    thinkFrames = 30;
    m_AIBase.m_eType = EnemyAI::eType::eShooter;
    appearance = {"idle"}, dead = {"death_st"}, death = {"Dead_Native", 0, 2.5f};
    knockBack = "dmg_f", stun = "dmg_down_lp", hold = {"holded_lp"};
    down = {"dmg_down_lp", "dmg_down_lp", "dmg_down_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_end"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};

    At("atk_swoop_st", 5 / 52.0f, "glide2"), At("atk_swoop_ed", 0, "glide3");
    At("atk_spit", 1 / 12.0f, "saliva_st"), At("atk_spit_3shot", 1 / 26.0f, "saliva_st");
    At("dmg_f", 0, "damage"), At("death_st", 0, "dead"), At("death_st", 1, "down");
  }

  Flow* ChooseAttack(int row) override {
    if (row == 0) return &swoop;
    return row != 1 ? nullptr : Calc::GetFRandom() < (GetHPRate() <= 0.5f ? 0.5f : 0.2f) ? &spits : &spit;
  }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
        if (m_AIBase.GetRange() != eNear) return Go(fly);
        return GoRound(m_AIBase.IsMarginAreaLeft());
      case eAvoidL: return GoRound(true);
      case eAvoidR: return GoRound(false);
      case eBack: return Go(flee);
      case eTurn: Go(turn); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "SEStep") Play(std::exchange(isSecondFlap, !isSecondFlap) ? "flap_03" : "flap_00");
  }

 private:
  float Beat() const { return std::sin(std::min(ClipTime(), 1.0f) * 90 * DegreesToRadians); }
  bool Glide(float speed) {
    if (IsPlayerAhead(Margin) || IsEnemyAhead(Margin)) return Neutral(), true;
    Advance(Ahead(), speed);
    return false;
  }
  void GoRound(bool toLeft) {
    isLeft = toLeft;
    Go(circle);
  }
  bool CircleOn() {
    isLeft = KeepInside(isLeft);
    Turn(Aside(isLeft));
    Advance(Aside(isLeft));
    return IsEnemyAhead(Margin);
  }
};

}  // namespace

ENEMY(Enemy1107)
