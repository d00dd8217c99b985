/*
 * Drives a machine that kicks, either on the spot or after a jump, by the row the AI hands in. The
 * constructor ties its moves, sounds and effects to moments of their clips. The jump kick runs
 * through six clips, and two of them depend on each other: the end of the flight fixes the dash
 * that the kick then follows.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A machine that walks and fights with its legs. From afar it kicks out of a flight with its jets.
class Enemy1318 : public EnemyScript {
  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"}, turnL{"turn90_l"}, turnR{"turn90_r"};
  // One window from 0.31 to 0.5 covers both swings, whose sounds come at 0.31 and 0.43.
  Flow kick{{{.clip = "atk_abise", .hits = {{0, DamageReaction::BlowMin}}, .blows = {{0.31f, 0.5f}}}}};
  // The order matters: Aim starts the dash as the flight ends, Dash carries it on in each frame of
  // the kick, and Land closes it.
  Flow jumpKick{
      {{.clip = "atk_jetkick_st", .hits = {{1, DamageReaction::BlowMin}}},
       {.clip = "atk_jetkick_flight", .each = Aiming(), .end = [this] { Aim(); }},
       {.clip = "atk_jetkick_kick_st"},
       {.clip = "atk_jetkick_kick", .blows = {{0, 0.17f}}, .each = [this] { Dash(); }, .end = [this] { Land(); }},
       {.clip = "atk_jetkick_ed"},
       {.clip = "dmg_down_b_ed"}}};

 public:
  Enemy1318() : EnemyScript(1318) {
    ways = {{&walk}, {&stepL}, {&stepR}, {&stepB}, {&turnL}, {&turnR}};
    dead = {"death_a"};
    knockBack = "dmg_f";
    death = {"Dead_Mecha", 3};
    ChangeMarker("spine01");

    Sounds("encounter", 0, "kick_appear");
    Sounds("mov_f", 0.5f, "kick_move", true);
    Sounds("death_a", 0, "kick_death");
    for (auto step : {"step_b", "step_l", "step_r"}) Sounds(step, 0.6f, "kick_move");
    Sounds("atk_abise", 0, "kick_kick_st");
    Sounds("atk_abise", 0.31f, "kick_kick");
    Sounds("atk_abise", 0.43f, "kick_kick");
    Sounds("atk_jetkick_st", 0, "kick_jump_st");
    Sounds("atk_jetkick_st", 0.475f, "kick_jet_st");
    Sounds("atk_jetkick_kick", 0, "kick_jet_atk");
    Sounds("atk_jetkick_ed", 0, "kick_jump_end");

    constexpr auto jet = "eff01__AqOf__";
    At("atk_jetkick_st", 0.475f,
       {.name = "EN1318_JumpKick_Jet", .node = jet, .offset = {0, 0.5f, 0}, .loopSeconds = 3.71f});
    At("atk_jetkick_st", 0.475f, {.name = "EN1318_JumpKick_JetStart", .node = jet});
    At("atk_jetkick_kick", 0,
       {.name = "EN1318_JumpKick_JetKick", .node = jet, .offset = {0, 0.5f, 0}, .loopSeconds = 0.2f});
    At("atk_jetkick_kick", 0,
       {.name = "EN1318_JumpKick_Kick",
        .node = "L_foot_effl",
        .offset = {0, 1, 0},
        .degrees = {0, 40, 0},
        .loopSeconds = 0.2f});
    At("atk_abise", 0.31121108f, {.name = "EN1318_Kick", .offset = {0.39f, 1.66f, 0.2f}, .degrees = {280, 270, 0}});
    At("atk_abise", 0.4349456f,
       {.name = "EN1318_Kick", .offset = {-0.88f, 2.87f, 1.61f}, .degrees = {281.14f, 90, 180}});
  }

  Flow* ChooseAttack(int row) override { return row == 0 ? &kick : row == 1 ? &jumpKick : nullptr; }

  // Does nothing at these two guidelines and leaves the rest to the base.
  void Think(Guideline guideline) override {
    if (guideline != eLocation && guideline != eHeal) EnemyScript::Think(guideline);
  }

 private:
  void Aim() {
    // Keeps the dash 5 to 15 long: a target 2 away is overshot by 3, one 9 away is met, and one 30
    // away is missed by 15.
    const float distance = std::clamp(TargetDistance(), 5.0f, 15.0f);
    StartDash(Ground::Flat(object->Position()) + ToTarget() * distance, 0.2f);
  }
};

}  // namespace

ENEMY(Enemy1318)
