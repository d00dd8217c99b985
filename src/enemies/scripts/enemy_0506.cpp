/*
 * On row RangeS he draws the scythe or the disc, on RangeM he takes the disc, and both attacks
 * finish with the step from Strike, which fires the pillar. A circle effect runs beside them:
 * Conjure starts its countdown, EachFrame shows it when that runs out, and Strike or OnLeave takes
 * it away. The shells are members that are fired again and again, so OnFired sets up whatever one
 * shot needs.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/target_collection.hpp"

namespace {

// A sorcerer. He appears before a distant player, swings a scythe or throws a disc, and lets a pillar of light follow
// out of the ground where the player stands.
class Enemy0506 : public EnemyScript {
  enum Attack { RangeS, Chopping, DestructoDiscS, GiMegidoS, RangeM, DestructoDiscM, GiMegidoM };

  // Straight ahead.
  struct Disc : Shell {
    using Shell::Shell;
    Vec3 from, to;
    void OnFired() override {
      // Both ends of the path are fixed at the shot, so the owner may turn afterwards without
      // bending it. At Part() 0.5 the disc is 15 units ahead.
      from = owner->object->Position() + Up;
      to = from + owner->object->Rotation() * Forward * 30;
      object->Rotation(owner->object->Rotation());
      OnMove();
      Loop("EN0506_DestructoDisc", {}, {0, 1, -15});
    }
    void OnMove() override { object->Position(Lerp(from, to, Part())); }
  };
  // Marks the ground, then strikes.
  struct Pillar : Shell {
    using Shell::Shell;
    bool isMarked = false;
    void OnFired() override {
      object->Position(Ground::Flat(Target()));
      isMarked = true;
      PlayAlong("magic1_circle");
      Loop("EN0506_GiMegido_Marking");
    }
    void OnMove() override {
      // The age is tested first, so the exchange uses up isMarked only after 0.96 seconds; later
      // frames find it false and the laser comes once a shot.
      if (Age() <= 0.96f || !std::exchange(isMarked, false)) return;
      PlayAlong("magic1_at");
      OneShot("EN0506_GiMegido_Laser");
    }
  };

  Disc disc{this, 0.2512186f};
  Pillar pillar{this, 0.30004287f};
  Running circle;
  float rising = 0;  // seconds until it is there

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, turn{"idle", [this] { Turn(ToTarget()); }};
  // Arrive is reached only when the clip is at its end, and its true ends the step, so he is moved
  // once and then plays warp_ed.
  Flow warp{{{.clip = "warp_st", .each = [this] { return ClipTime() >= ClipEnd && Arrive(); }}, {.clip = "warp_ed"}}};
  Flow chopping{{{.clip = "atk_f_scythe1",
                  .hits = {{Chopping, DamageReaction::BlowMin}},
                  .blows = {{0.32f, 0.45f}, {0.52f, 0.65f}},
                  .begin = [this] { Conjure(); },
                  .each = [this] { return Aim(0.07685206f, 0.21532425f); }},
                 Strike(GiMegidoS)}};
  Flow discS{Throw(DestructoDiscS, GiMegidoS)}, discM{Throw(DestructoDiscM, GiMegidoM)};

 public:
  Enemy0506() : EnemyScript(506) {
    appearance = {"encounter1"};
    dead = {"dead_air_ed"};
    death = {"Dead_Darker", 0, 1.75f};
    knockBack = "dmg_f";
    hold = {"holded_st", "holded_lp"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top",      "dmg_blow_h_fall",
              "dmg_blow_h_ed",   "dmg_down_sitting_lp", "dmg_down_sitting_ed"};
    ChangeMarker("spine01");
    disc.shape = Shell::Cylinder{4.5f, 0.3f};
    // These numbers belong together. hitFrom and hitTo are shares of life: 0.58787507 * 1.633
    // gives 0.96 seconds, when OnMove shows the laser, and 0.7899571 * 1.633 gives 1.29, the
    // LoopLife. Whoever changes life has to work out both shares again.
    pillar.life = 1.633f;
    pillar.looks.LoopLife = 1.29f;
    pillar.hitFrom = 0.58787507f;
    pillar.hitTo = 0.7899571f;

    for (auto wing : {"fl_wing03", "fr_wing03"}) Wear({.name = "EN0506_Idle_Feather", .node = wing});
    Wear({.name = "EN0506_Idle", .node = "spine01", .offset = {-0.5f, 0.9f, 0}});
    At("atk_r_tec_ed", 0, {.name = "EN0506_GiMegido_Start", .offset = {0, 5.7f, -2.5f}});
    At("atk_r_tec_ed", 0, "circle_en");
    At("atk_f_scythe1", 0.32332563f, {.name = "EN0506_Swing", .offset = {0, 1, 0}, .degrees = {0, 0, 350}});
    At("atk_f_scythe1", 0.52193993f, {.name = "EN0506_Swing", .offset = {0, 1.3f, 0}, .degrees = {0, 0, 195}});
    At("warp_st", 0.25f, {.name = "EN0506_Teleport_Start", .offset = {0, 3, 0}});
    At("warp_ed", 0, {.name = "EN0506_Teleport_End", .offset = {0, 3, 0}});
    At("warp_ed", 0.9f, {.name = "EN0506_Teleport_Ring", .node = "spine01"});
  }

  // Only the range rows are for choosing; ChooseAttack has no flow for the others, which serve as
  // hit rows.
  void SetUp() override { ChooseOnly({RangeS, RangeM}); }

  Flow* ChooseAttack(int row) override {
    return row == RangeS ? Draw({{&chopping, 40}, {&discS, 20}}) : row == RangeM ? &discM : nullptr;
  }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return m_AIBase.GetRange() == eNear ? void(Go(walk)) : Go(warp);
      case eTurn: Go(turn); break;
      default: Neutral();
    }
  }

  void EachFrame() override {
    if (!CountDown(rising, DeltaSecond)) return;
    Play("circle_lp");
    circle = Loop({.name = "EN0506_Idle_MagicCircle", .node = Itself, .offset = {0, 5.7f, -2.5f}});
  }
  // An attack broken off while rising still counts down would otherwise bring up a circle after it
  // is over.
  void OnLeave() override {
    circle = nullptr;
    rising = 0;
  }

 private:
  Step Strike(int row) {
    return {.clip = "atk_r_tec_ed", .hits = {{row}}, .fires = {&pillar}, .begin = [this] { circle = nullptr; }};
  }
  std::vector<Step> Throw(int row, int pillarRow) {
    return {{.clip = "atk_f_shot_st", .begin = [this] { Conjure(); }, .each = [this] { return Aim(0.285898f, 1); }},
            {.clip = "atk_f_shot_lp", .each = [this] { return Aim(0, 0.62490624f); }},
            {.clip = "atk_f_shot_ed", .hits = {{row}}, .fires = {&disc}},
            Strike(pillarRow)};
  }
  // The circle behind him lasts until the pillar comes, and no longer than his attack.
  void Conjure() {
    Play("circle_st");
    rising = 0.267f;
  }
  // Turns him only inside the given part of the clip. The result is false throughout, so a step
  // that returns it is not ended by aiming.
  bool Aim(float from, float to) {
    if (ClipTime() >= from && ClipTime() <= to) Turn(ToTarget());
    return false;
  }
  // Before the player, or beside whoever stands there: two in one place would be in each other's way for ever.
  bool Arrive() {
    // The first choice is 3 units in front of the player. If another enemy is within 2 units of
    // it, the place is turned by 45 degrees around the player, which shifts it by 2 * 3 *
    // sin(22.5) = 2.3 units, just enough to clear someone standing exactly on the first.
    const Vec3 player = GetTarget()->object->Position(), ahead = GetTarget()->object->Rotation() * Forward * 3;
    Vec3 there = player + ahead;
    TargetCollection::Current().EachLiving([&](const EnemyActBase& other) {
      if (&other != this && Ground::Distance(other.object->Position(), there) < 2)
        there = player + Ground::Turned(ahead, 45);
    });
    MoveBy(Ground::Flat(there - object->Position()));
    return true;
  }
};

}  // namespace

ENEMY(Enemy0506)
