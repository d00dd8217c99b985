/*
 * A flying enemy with a swoop in two steps, a single spit and a fan of three. ChooseAttack clears
 * away earlier shells, then picks by row, and the fan grows likelier when HP is low. The shells
 * are members that hold a pointer to their owner: on firing they place themselves in front of it
 * and above it, then follow a curve until they drop below height 0.
 */
#include "enemies/scripts/winged.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A bird that flaps closer, swoops down, and spits: once, or three times in a fan.
class Enemy1107 : public Winged {
  struct Spit : Shell {
    Spit(EnemyScript* owner, float firedAt, float turn) : Shell(owner, firedAt), turn(turn) {
      life = 20;
      row = 1;
      endsAtHit = isThrown = endsWithOwner = missesAlone = true;
    }
    float turn;
    Trajectory::Parabola flight;

    void OnFired() override {
      const Vec3 ahead = Ground::Turned(Ground::Flat(owner->object->Rotation() * Forward), turn);
      shape = Area{Reach(), 1};
      object->Position(owner->object->Position() + ahead + Up * 2);
      // The launch speed is 0.3 whatever the turn, since the direction is normalized first.
      flight = {Normalize(ahead + Up * 0.5f) * 0.3f, 0.01f};
      Loop(EffectInstance::Hold("EN1107_Spit", object, 0.3f * owner->m_fBaseScale));
    }
    void OnMove() override {
      object->Position(object->Position() + flight.Step(owner->DeltaFrame));
      if (object->Position().y < 0) Lose();
    }
  };

  // The fan leaves one shell after another within the same clip, from 18 degrees on one side to 18
  // on the other.
  Spit one{this, 0.75f, 0}, fan[3]{{this, 0.5f, 18}, {this, 0.675f, 0}, {this, 0.8f, -18}};

  Flow swoop{{{.clip = "atk_swoop_st", .hits = {{0}}}, {.clip = "atk_swoop_ed", .blows = {{0.1f, 0.8f}}}}};
  Flow spit{{{.clip = "atk_spit", .isHarmless = true, .fires = {&one}, .each = Aiming(), .isPushed = true}}};
  Flow spits{{{.clip = "atk_spit_3shot", .isHarmless = true, .fires = All(fan), .each = Aiming(), .isPushed = true}}};

 public:
  Enemy1107() : Winged(1107, 2.5f, true) {
    walksOnAfterFreeze = true;
    appearance = {"idle"};
    dead = {"death_st"};
    death = {"Dead_Native", 0, 2.5f};
    knockBack = "dmg_f";
    stun = {"dmg_down_lp"};
    hold = {"holded_lp"};
    down = {"dmg_down_lp", "dmg_down_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_end"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed"};

    At("atk_swoop_st", 5 / 52.0f, "glide2");
    At("atk_swoop_ed", 0, "glide3");
    At("atk_spit", 1 / 12.0f, "saliva_st");
    At("atk_spit_3shot", 1 / 26.0f, "saliva_st");
    At("dmg_f", 0, "damage");
    At("death_st", 0, "dead");
    At("death_ed", 0, "down");
    Join("death_st", "death_ed");
    Sounds("waft", 0.5f, "flap_00", true);
  }

  Flow* ChooseAttack(int row) override {
    // This runs whatever the row, even if no attack comes of it.
    Clean();  // what it has spat before
    if (row == 0) return &swoop;
    // At an HP rate of 0.5 or less half of the spits are fans, above that a fifth.
    return row != 1 ? nullptr : Calc::GetFRandom() < (GetHPRate() <= 0.5f ? 0.5f : 0.2f) ? &spits : &spit;
  }

  void Notify(std::string_view event, int) override {
    if (event == "SEStep") m_SEBase.PlayInTurn("flap_00", "flap_03");
  }
};

}  // namespace

ENEMY(Enemy1107)
