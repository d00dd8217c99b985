/*
 * Runs a winged enemy whose two attacks are flows of animation steps. The breath plays its first
 * step and then one half of the rest. There a Gather step fires a Beam that glows without hitting,
 * Burn() turns the same beam into one that hits, and the Let step after it lasts until the beam is
 * gone. Both flows count down in the shared left, so each sets it as the step that needs it
 * begins.
 */
#include <algorithm>
#include <cmath>

#include "enemies/scripts/winged.hpp"

namespace {

// Swoops, or draws a long breath in, during which it is easily hurt, and lets it out: straight ahead, and from left to
// right once it has lost half its HP.
class Enemy1514 : public Winged {
  enum Attack { Swoop, Breath, Straight, Sweeping };
  static constexpr std::string_view LosesBreath = "atk_s_breath_interruption";

  // It glows before it burns.
  struct Beam : Shell {
    Beam(EnemyScript* owner, int row) : Shell(owner, 0) {
      this->row = row;
      shape = Rectangle{11, 1};
    }
    static constexpr float BurnTime = 180 / (1.22f * 50);
    // hitFrom is a share of life, so 1 keeps the glow from hitting, and the long life lasts until
    // Burn() sets the real end.
    void OnFired() override {
      life = Glowing;
      hitFrom = 1;
      OnMove();
      Loop("EN1514_R_Breath");
    }
    // Gather's step calls this on each frame past 0.94 of its clip and Let's step calls it once
    // more, so only the first call may count. Burnt from an age of 1, life becomes 3.95 and
    // hitFrom 0.25: it hits from this moment on.
    void Burn() {
      if (life != Glowing) return;
      life = Age() + BurnTime;
      hitFrom = Age() / life;
      Hum("breath");
    }
    void OnMove() override {
      const SceneObject* head = owner->GetNode("head");
      object->Position((head ? head : owner->object)->Position());
      // Goes from 0, when the age is BurnTime short of life, to 1 at the end of life. That turns
      // the sweep from -90 degrees to 90, and while it glows it waits at -90.
      const float burnt = life == Glowing ? 0 : (Age() - life) / BurnTime + 1;
      const float degrees = row == Sweeping ? 180 * burnt - 90 : 0;
      // Down to the player: it would pass above him.
      const Vec3 here = object->Position(), feet = Target();
      // Aims at 1 above the target's position: from 5 above it and 4 away, atan2(4, 4) is 45
      // degrees down. The lower bound of 1 keeps it from pointing straight down at a player right
      // below.
      const float down = std::atan2(here.y - feet.y - 1, std::max(Ground::Distance(here, feet), 1.0f));
      object->Rotation(Quat::AngleAxis(degrees, Up) * owner->object->Rotation() *
                       Quat::AngleAxis(down / DegreesToRadians, Right));
    }

   private:
    static constexpr float Glowing = 60;
  };

  // Gather reads beam.row while breath is being built, so the beams have to be declared before it.
  Beam straight{this, Straight}, sweeping{this, Sweeping};
  float left = 0;  // frames

  Flow swoop{{{.clip = "atk_swoop_st", .hits = {{Swoop}}},
              {.clip = "atk_swoop_ed",
               .begin =
                   [this] {
                     NewAttack();
                     left = 10;
                   },
               .each =
                   [this] {
                     left -= DeltaFrame;
                     if (left < 0) EndAttack();
                   },
               .endsFrozen = false}}};
  Flow breath{.steps = {{.clip = "atk_pre_breath_lp",
                         .hits = {{Breath}},
                         .isHarmless = true,
                         .until = Never,
                         .begin =
                             [this] {
                               superArmor.SetBreak();
                               left = 120;
                             },
                         .each = [this] { return (left -= DeltaFrame) <= 0; },
                         .end = [this] { superArmor.Reset(); }},
                        Gather("atk_s_breath_st", straight),
                        Let("atk_s_breath_vomits", straight),
                        {.clip = "atk_s_breath_ed", .endsFrozen = false},
                        Gather("atk_r_breath_st", sweeping),
                        Let("atk_r_breath_vomits", sweeping),
                        {.clip = "atk_r_breath_ed", .endsFrozen = false}},
              .next = [this](int done) {
                // Steps 1 to 3 are the straight beam, 4 to 6 the sweeping one, which exactly half
                // the HP already brings. Step 3 needs its own End, or it would run on into 4; step
                // 6 gives 7, past the last one.
                return done == 0 ? GetHPRate() <= 0.5f ? 4 : 1 : done == 3 ? End : done + 1;
              }};

 public:
  Enemy1514() : Winged(1514, 8, false, 2) {
    walksOnAfterFreeze = true;
    appearance = {"idle"};
    dead = {"death_st"};
    death = {"Dead_Native", 0, 2.5f};
    knockBack = "dmg_f";
    stun = {"holded_st"};
    hold = {"holded_st"};
    down = {"dmg_down_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_end", "dmg_down_ed"};
    blowBack = {"dmg_blow_b_lp", "dmg_blow_b_ed", "dmg_down_ed"};
    At("atk_swoop_st", 5 / 52.0f, "attack_st");
    At("dmg_f", 0, "damege");
    At("death_st", 0, "dead");
    Join("death_st", "death_ed");
    At(fly, "mov_f", 0, [this] {
      Play("glide");
      m_SEBase.Play("glide_lp");
    });
    for (Flow* flight : {&fly, &flee}) flight->steps.back().end = [this] { m_SEBase.Stop("glide_lp"); };
    At("death_ed", 0, "down");
    At("atk_s_breath_st", 0, "breath_st");
    At("atk_r_breath_st", 0, "breath_st");
  }
  // These rows only give the beams their hits. ChooseAttack has no flow for them, so they must not
  // be picked.
  void SetUp() override {
    for (int row : {Straight, Sweeping}) m_AIBase.SetEnemyParamAttack(row, false);
  }

  void Appear() override {
    Winged::Appear();
    Play("voice");
    m_AIBase.SetCurrentAttackId(Swoop);
    m_AIBase.SetAttackWait();
    PutOffThinking(120);
  }

  void OnLeave() override {
    for (Beam* beam : {&straight, &sweeping}) Clean(*beam);
    const std::string_view clip = m_AnimBase.GetClip();
    if (clip == LosesBreath && ClipTime() >= 1) WaitAfterAttack();
    if (clip.starts_with("atk_") || clip.starts_with("dmg_")) m_SEBase.Play("glide_lp");
  }
  std::string_view ChooseKnockBack() const override {
    return m_AnimBase.GetClip() == "atk_pre_breath_lp" ? LosesBreath : knockBack;
  }
  Flow* ChooseAttack(int row) override { return row == Swoop ? &swoop : row == Breath ? &breath : nullptr; }
  void Notify(std::string_view event, int) override {
    if (event == "SEStep") Play("flap_s");
  }

 private:
  Step Gather(std::string_view clip, Beam& beam) {
    return {.clip = clip, .hits = {{beam.row}}, .fires = {&beam}, .each = [this, &beam] {
              if (ClipTime() > 0.94f) beam.Burn();
            }};
  }
  // Lasts as long as the beam flies. Burn() is called here too in case the clip before it ended
  // without a frame past 0.94: the beam would glow on for its 60, and this step with it.
  Step Let(std::string_view clip, Beam& beam) {
    return {.clip = clip,
            .isHarmless = true,
            .until = Never,
            .begin = [&beam] { beam.Burn(); },
            .each = [&beam] { return !beam.IsFlying(); }};
  }
};

}  // namespace

ENEMY(Enemy1514)
