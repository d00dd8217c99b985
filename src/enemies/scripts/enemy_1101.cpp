/*
 * Two attacks, each a fixed flow for its own row, are backed by a table of reaction clips and of
 * cues that tie sounds and effects to moments of those clips. The constructor sets all of this up
 * once, and afterwards the base class drives it, asking ChooseAttack for a flow and Think for idle
 * behaviour. The kick's trail is the one piece of state that runs across callbacks.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A small biped that scratches, and kicks as it jumps. In between it laughs at the player.
class Enemy1101 : public EnemyScript {
  Running trail;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, turn{"idle", [this] { Turn(ToTarget()); }};
  Move stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"}, find{"find"}, laugh{"laugh"};
  Flow claw{{{.clip = "atk_claw", .hits = {{0}}, .blows = {{}}, .isPushed = true}}};
  Flow kick{{{.clip = "atk_kick",
              .hits = {{1}},
              .blows = {{0.55f, 0.65f}},
              .endsAtHit = true,
              .begin = [this] { FacePlayer(); },
              .end = [this] { trail = nullptr; },
              .isPushed = true},
             {.clip = "atk_kick_hit", .isHarmless = true, .isFollowUp = true}}};

 public:
  Enemy1101() : EnemyScript(1101) {
    walksOnAfterFreeze = true;
    ways = {{&walk}, {&stepL}, {&stepR}, {&stepB}, {&turn}, {&turn}};
    appearance = {"idle"};
    dead = {"dead_a"};
    death = {"Dead_Native", 0.3f, 1.25f};
    knockBack = "dmg_f";
    hold = {"dmg_hold_lp"};
    stun = down = {"dmg_down_sitting_st", "dmg_down_sitting_lp", "dmg_down_sitting_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed", "dmg_down_b_ed"};
    blowBack = {"dmg_blow_h_top", "dmg_blow_h_ed", "dmg_down_b_ed"};
    risesOpenly = true;
    // The list for BlowBack has no falling clip, so it is started by hand just before the top clip
    // ends. BlowUp has the clip in its own list and is left alone.
    At("dmg_blow_h_top", 0.99f, [this] {
      if (IsIn(Reaction::BlowBack)) m_AnimBase.Play("dmg_blow_h_fall");
    });

    // The trailing true repeats the cue each time the clip loops.
    At("idle", 1, "wait", true);
    At("dmg_hold_lp", 1, "wait", true);
    At("mov_f", 1, "step", true);
    At("find", 0, "menace");
    At("dmg_blow_h_rise", 0, "blow_up");
    At("dmg_blow_h_ed", 0, [this] {
      if (IsIn(Reaction::BlowUp)) Play("down");
    });
    At("dead_a", 0, "dead");
    for (auto step : {"step_b", "step_l", "step_r"}) At(step, 0, "move_step");
    At("find", 0, "jump");
    At("find", 0.5f, "jump");
    At("laugh", 1 / 28.0f, "menace");
    At("laugh", 12 / 28.0f, "menace");
    At("atk_claw", 5 / 12.0f, "scratch");
    At("atk_kick", 0.16f, "kick_set");
    At("atk_kick", 0.5066667f, "kick");
    At("dmg_f", 0, "damage");
    At("dmg_down_sitting_st", 11 / 13.0f, "down");
    At("dead_a", 4 / 9.0f, "down");
    At("atk_claw", 0.35f, [this] {
      EffectInstance::Request("EN1101_Scratch", Ground::Flat(object->Position()) + Up * (0.925f * m_fBaseScale),
                              3 * m_fBaseScale, object->Rotation());
    });
    At("atk_kick", 0.55f, [this] { trail = Surround("EN1103_Tackle", {.size = 2, .offset = {0, 2, 1.5f}}); });
    At("atk_kick", 0.6f, [this] { trail = nullptr; });
  }

  Flow* ChooseAttack(int row) override { return row == 0 ? &claw : row == 1 ? &kick : nullptr; }

  void Think(Guideline guideline) override {
    // A quarter of the random turns laugh and the rest play find. Every other guideline goes to
    // the base class.
    if (guideline == eRandom) return void(Go(Calc::GetFRandom() < 0.25f ? laugh : find));
    EnemyScript::Think(guideline);
  }
  void Notify(std::string_view event, int) override {
    if (event == "PressSmoke") EffectInstance::Request("PressSmoke", object->Position(), 0.75f * m_fBaseScale);
  }
};

}  // namespace

ENEMY(Enemy1101)
