/*
 * Runs a hovering enemy that supports others and throws a homing bomb. ChooseAttack answers row 0
 * with a command and other rows with the bomb, unless that is still in the air. The command goes
 * through the living enemies once, as its clip begins. The bomb is a single shell that is thrown
 * again and again: the throw clip first notes the player's place, and the shell then steers by it
 * while it falls.
 */
#include "definitions/global.hpp"
#include "enemies/enemy_manager.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// Hovers and commands: brawlers of its kind use their blast only, for a while. By itself it throws a bomb of insects,
// which follows the player as it falls.
class Enemy0107 : public EnemyScript {
  static constexpr uint32_t Follower = 103;

  struct Bomb : Shell {
    using Shell::Shell;
    Vec3 seen;  // where the player was when it was thrown
    Trajectory::Parabola fall;

    void OnFired() override {
      const float size = owner->m_fBaseScale;
      const Vec3 ahead = Normalize(Ground::Flat(owner->object->Rotation() * Forward));
      object->Position(owner->object->Position() + (Up * 5 + ahead * 2) * size);
      fall = {Up * 0.1f, 0.01f};
      shape = Area{Reach(), 1.5f};
      Loop(EffectInstance::Hold("EN0107_BugBomb", object, 0.8f));
    }
    void OnMove() override {
      Vec3 here = object->Position() + fall.Step(owner->DeltaFrame);
      // Steers for a point 30 percent of the way from the noted place to the player's present one:
      // if the player has gone from 0 to 10, it heads for 3. Below height 2 it no longer steers,
      // so the last stretch can be dodged.
      if (here.y >= 2) here = here + Ground::Way(here, Lerp(seen, Target(), 0.3f)) * (0.334f * owner->DeltaFrame);
      object->Position(here);
      if (here.y < -1) Lose();
    }
    void OnHit() override { Play("insect_bomb_explosion"); }
  };

  Bomb bomb{this, 0.6f};
  Move moveF{"mov_f", [this] { Advance(Ahead()); }}, moveB{"mov_b", [this] { Advance(-Ahead()); }};
  Move moveL{"mov_l", [this] { Drift(true); }}, moveR{"mov_r", [this] { Drift(false); }};
  Move turn{"idle", [this] { Turn(ToTarget()); }};
  Flow command{.steps = {{.clip = "atk_command", .hits = {{0}}, .isHarmless = true, .begin = [this] { Command(); }}}};
  Flow eggRapid{{{.clip = "atk_egg_rapid", .hits = {{1}}, .isHarmless = true, .fires = {&bomb}, .isPushed = true}}};

 public:
  Enemy0107() : EnemyScript(107) {
    walksOnAfterFreeze = true;
    thinkFrames = 30;
    ways = {{&moveF}, {&moveL}, {&moveR}, {&moveB}, {&turn}, {&turn}};
    appearance = {"idle"};
    dead = {"dead_a_st"};
    death = {"Dead_Darker", 1.5f, 2.5f};
    knockBack = "dmg_front";
    stun = {"holded_lp"};
    hold = {"holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};
    down = {"dmg_down_b_lp", "dmg_down_b_ed"};
    bomb.life = 10;
    bomb.row = 1;
    bomb.endsAtHit = bomb.isThrown = bomb.endsWithOwner = true;

    for (auto walk : {"mov_f", "mov_b", "mov_l", "mov_r"}) GoesOn(walk, "airwalk");
    GoesOn("atk_command", "indication");
    At("atk_egg_rapid", 37 / 70.0f, "insect_bomb_shoot");
    // Comes early in the clip, well before the bomb leaves at 0.6, because OnMove needs the place
    // from its first step.
    At("atk_egg_rapid", 1 / 14.0f, [this] { bomb.seen = GetTarget()->object->Position(); });
    At("dmg_front", 0, "damage");
    At("dmg_blow_h_ed", 0, "landing");
    At("dead_a_ed", 0, "landing");
    At("dead_a_st", 0, "dead");
    Join("dead_a_st", "dead_a_ed");
  }

  void OnLeave() override {
    for (auto sound : {"airwalk", "indication"}) m_SEBase.Stop(sound);
  }

  // One bomb at a time. The command stays allowed, or it would never come.
  Flow* ChooseAttack(int row) override {
    if (row == 0) return &command;
    if (!bomb.IsFlying()) return &eggRapid;
    // Firing now would pull the flying bomb back to the start, so it moves up instead.
    Go(moveF);
    return nullptr;
  }

 private:
  void Drift(bool isLeft) {
    Turn(ToTarget());
    Strafe(isLeft);
  }
  void Command() {
    Global::enemyManager->enemyCollection.EachLiving([](EnemyActBase& enemy) {
      // The cast gives null for enemies that are not built on EnemyScript; these are passed over.
      auto* script = dynamic_cast<EnemyScript*>(&enemy);
      if (script && !script->IsStealth() && script->GetEnemyNumber() == Follower) script->SetCommand(300);
    });
  }
};

}  // namespace

ENEMY(Enemy0107)
