/*
 * Drives a quick melee enemy through movement clips that follow its target and attack flows made
 * of timed clip steps. The constructor ties sounds and effects to moments of those clips, and
 * SetUp marks the attack rows that ChooseAttack answers with a flow. The near row stands for a
 * group: distance, chance and the player's side decide between the needle and the claws. The dash
 * is a chain of clips whose loop ends by distance, which Charge resets and Run adds up.
 */
#include "enemies/enemy_script.hpp"

namespace {

// Quick and clawed. It stings, scratches with one hand or both, or runs the player over.
class Enemy0105 : public EnemyScript {
  enum Attack { NearAttack, Needle, Claw, Dash };
  float run = 0;
  Running tackle;

  Move moveF{"mov_f", [this] { Advance(Ahead()); }}, moveB{"mov_b", [this] { Advance(-Ahead()); }};
  Move moveL{"mov_l", [this] { Drift(true); }}, moveR{"mov_r", [this] { Drift(false); }};
  Move turn{"idle", [this] { Turn(ToTarget()); }};
  Flow needle{
      {{.clip = "atk_needle", .hits = {{Needle}}, .blows = {{0.41f, 0.6f}}, .each = Aiming(), .isPushed = true}}};
  Flow clawL{{Scratch("atk_hikkaki_l")}}, clawR{{Scratch("atk_hikkaki_r")}};
  // The left scratch is cut at 21/29, about 0.72. Its blows have ended at 0.6 by then, so the
  // right one can follow at once.
  Flow claws{{Scratch("atk_hikkaki_l", 21 / 29.0f), Scratch("atk_hikkaki_r")}};
  Flow dash{{{.clip = "atk_dash_st", .hits = {{Dash, DamageReaction::BlowFlat}}, .isHarmless = true, .each = Aiming()},
             {.clip = "atk_dash_round", .isHarmless = true},
             {.clip = "atk_dash_lp",
              .until = Never,
              .begin = [this] { Charge(); },
              .each = [this] { return Run(); },
              .end = [this] { tackle = nullptr; }},
             {.clip = "atk_dash_miss_ed", .isPushed = true}}};

 public:
  Enemy0105() : EnemyScript(105) {
    walksOnAfterFreeze = true;
    thinkFrames = 30;
    ways = {{&moveF}, {&moveL}, {&moveR}, {&moveB}, {&turn}, {&turn}};
    appearance = {"idle"};
    dead = {"dead_a_st"};
    death = {"Dead_Darker", 0, 2};
    knockBack = "dmg_front";
    stun = {"holded_lp"};
    hold = {"holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};
    down = {"dmg_down_air_st", "dmg_down_air_ed", "dmg_down_b_lp", "dmg_down_b_ed_atk"};

    for (auto walk : {"mov_f", "mov_b", "mov_l", "mov_r"}) At(walk, 1, "move", true);
    At("atk_needle", 56 / 145.0f, "needle");
    At("atk_needle", 24 / 29.0f, "needle_ed");
    At("atk_dash_round", 0.8f, "tossin");
    At("dmg_front", 0, "damege");
    At("dmg_down_b_ed_atk", 0.4375f, "okiagari");
    for (auto fall : {"dmg_down_air_ed", "dmg_blow_h_ed", "dead_a_ed"}) At(fall, 0, "down");
    At("dead_a_st", 0, "death");
    Join("dead_a_st", "dead_a_ed");
    Hits("dmg_down_b_ed_atk", 0.4f, 0.7f);
    At("atk_needle", 12 / 29.0f, [this] {
      EffectInstance::Request("EN0105_Sting", object->Position() + (Up * 1.2f + Ahead() * 0.2f) * m_fBaseScale, 0,
                              object->Rotation() * Quat::Euler({45, 0, 0}));
    });
    for (auto claw : {"atk_hikkaki_l", "atk_hikkaki_r"}) {
      At(claw, 15 / 29.0f, "hikkaki");
      // Compared as a string_view, so by text; two char pointers would be compared by address.
      At(claw, 13 / 29.0f, [this, isRight = claw == std::string_view("atk_hikkaki_r")] {
        const float size = m_fBaseScale;
        const Slash slash{.radius = 6 * size,
                          .inner = 5 * size,
                          .count = 2,
                          .space = 0.5f,
                          .lean = 1.25f * size,
                          .from = -180,
                          .to = 0,
                          .seconds = 0.5f};
        EffectInstance::Request("DarkerSlash", object->Position() + Up * (4.25f * size), slash.Back(isRight),
                                object->Rotation() * Quat::Euler({15, 0, 0}));
      });
    }
  }

  // The others follow from the first one.
  void SetUp() override {
    // Near and Dash get true, the rows ChooseAttack has a flow for. Needle and Claw are reached
    // through the near row and lend it their range and ratio.
    for (int attack : {NearAttack, Needle, Claw, Dash})
      m_AIBase.SetEnemyParamAttack(attack, attack == NearAttack || attack == Dash);
  }

  Flow* ChooseAttack(int row) override {
    if (row != NearAttack) return row == Dash ? &dash : nullptr;
    const auto reaches = [this](int attack) {
      const auto* figures = m_AIBase.GetAttack(attack);
      // Missing figures count as out of reach, so the ratio below can be read without another null
      // check.
      return figures && TargetDistance() < figures->Range * m_fBaseScale;
    };
    // With both in reach and a ratio of 0.3, the needle comes about three times in ten. If the
    // claws fall short, it is taken without a draw.
    if (reaches(Needle) && (!reaches(Claw) || Calc::GetFRandom() < m_AIBase.GetAttack(Needle)->Ratio)) return &needle;
    if (!reaches(Claw)) {
      Go(wait);
      return nullptr;
    }
    if (Calc::GetFRandom() < 0.25f) return &claws;
    return TargetAngle() < 0 ? &clawR : &clawL;
  }

 private:
  void Drift(bool isLeft) {
    Turn(ToTarget());
    Strafe(isLeft);
  }
  // Aiming is given 13/29, about 0.448: the moment the slash effect appears, just before the blows
  // start at 0.45.
  Step Scratch(const char* clip, float until = ClipEnd) {
    return {.clip = clip,
            .hits = {{Claw}},
            .blows = {{0.45f, 0.6f}},
            .until = until,
            .each = Aiming(13 / 29.0f),
            .isPushed = true};
  }
  void Charge() {
    // Has to start from zero: the 20 left over from the last dash would end the next loop on its
    // first frame.
    run = 0;
    NewAttack();
    tackle = Surround("EN0107_Tackle", {.size = 3.5f, .length = 6, .offset = {0, 1, 3}});
  }
  bool Run() {
    const float step = 2.5f * DeltaFrame;
    MoveBy(Ahead() * step);
    // Adds before it compares: with a DeltaFrame of 1, steps of 2.5 reach 20 on the eighth call.
    return (run += step) >= 20;
  }
};

}  // namespace

ENEMY(Enemy0105)
