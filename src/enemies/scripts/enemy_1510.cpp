/*
 * Drives two runners that share their moves and both attacks, a zigzag run and a leap. Each attack
 * is a Flow whose next function gets the index of the finished step and returns the following one,
 * so the path depends on hasHit and, in the zigzag, on the legs already run. One runner puts its
 * own Think before the shared one to raise a shield now and then, while the other adds nothing but
 * its number.
 */
#include "enemies/enemy_script.hpp"

namespace {

// Runs at the player in a zigzag until it hits, or leaps onto him. The bigger one also raises a shield.
class Runner : public EnemyScript {
  // The side of the coming leg. The first step of zigzag sets it from the player's side, and
  // NextLeg flips it.
  bool isLeft = false;
  int legs = 0;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, stepB{"step_b", [this] { Turn(ToTarget()); }}, cry{"battle_st"};
  Move circleL{"mov_f_r", [this] { Prowl(true); }}, circleR{"mov_f_l", [this] { Prowl(false); }};
  Flow zigzag{.steps = {{.clip = "atk_zigu_st",
                         .hits = {{1}},
                         .begin =
                             [this] {
                               isLeft = TargetAngle() < 0;
                               legs = 0;
                             },
                         .isPushed = true},
                        Leg("atk_zigu_l"),
                        Leg("atk_zigu_r"),
                        {.clip = "atk_zigu_ed", .after = [this] { WaitAfterAttack(); }, .isPushed = true}},
              .next = [this](int done) { return NextLeg(done); }};
  Flow leap{.steps = {{.clip = "atk_tobi_st", .hits = {{0}}, .each = Aiming()},
                      {.clip = "atk_tobi_top", .blows = {{}}, .endsAtHit = true},
                      {.clip = "atk_tobi_hit",
                       .isHarmless = true,
                       .begin = [this] { Land(); },
                       .after = [this] { WaitAfterAttack(); }},
                      {.clip = "atk_tobi_landing", .isHarmless = true, .isPushed = true}},
            .next = [this](int done) {
              // The top leads to step 2 after a hit and to the landing, step 3, after a miss. Both
              // end the leap, but only step 2 calls WaitAfterAttack.
              return done == 0 ? 1 : done > 1 ? End : hasHit ? 2 : 3;
            }};

 protected:
  explicit Runner(uint32_t number) : EnemyScript(number) {
    walksOnAfterFreeze = true;
    thinkFrames = 30;
    landsTurned = true;
    restsAfterAttack = false;  // who has missed in a leap need not rest
    appearance = {"idle"};
    dead = {"death"};
    death = {"Dead_Dragon", 0, 2};
    head = "neck2";
    knockBack = "dmg_f";
    stun = {"shock_lp"};
    hold = {"holded_lp"};
    down = {"dmg_down_l_st", "dmg_down_l_lp", "dmg_down_l_ed"};
    blowUp = {"dmg_blow_h_rise", "dmg_blow_h_top", "dmg_blow_h_fall", "dmg_blow_h_ed"};
    blowBack = {"dmg_blow_l_lp", "dmg_blow_l_ed"};

    At("idle", 0, "stand");
    At("battle_st", 10 / 19.0f, "encount");
    At("atk_tobi_st", 5 / 12.0f, "tobi2");
    At("atk_tobi_st", 5 / 6.0f, "lp_op");
    At("dmg_down_l_st", 0.475f, "down");
    At("dmg_blow_h_ed", 0, "down");
    At("dmg_blow_l_ed", 0, "down");
    At("death", 0, "dead");
    At("death", 0.375f, "down");
    Sounds("mov_f", 0.5f, "walk_00", true);
  }

  Flow* ChooseAttack(int row) override { return row == 0 ? &leap : row == 1 ? &zigzag : nullptr; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
        // Too close for a straight approach, so it circles towards the side that m_AIBase reports
        // as having margin.
        if (m_AIBase.GetRange() == eShort) return GoAround(m_AIBase.IsMarginAreaLeft() ? circleL : circleR);
        Go(m_AIBase.GetRange() == eNear ? stepB : walk);
        break;
      case eAvoidL: return GoAround(circleL);
      case eAvoidR: return GoAround(circleR);
      case eBack: Go(stepB); break;
      case eTurn: Go(walk); break;
      // It cries only with the player within 55 degrees to either side; otherwise it walks, which
      // brings it round to him.
      case eRandom: Go(std::abs(TargetAngle()) <= 55 ? cry : walk); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "SEStep") m_SEBase.PlayInTurn("walk_00", "walk_02");
  }

 private:
  // Turns to the player only as the leg begins. With no each to correct it, the player can
  // sidestep a leg under way.
  Step Leg(std::string_view clip) {
    return {.clip = clip,
            .blows = {{}},
            .begin =
                [this] {
                  Turn(ToTarget(), 2);
                  m_SEBase.PlayInTurn("zigu2_00", "zigu2_05");
                },
            .isPushed = true};
  }
  // The first call comes after step 0 and counts no leg. Starting left, the steps run 1, 2, 1, 2,
  // 1; after the fifth leg legs is 5, which is over 4, and step 3 follows. A hit leads there
  // sooner.
  int NextLeg(int done) {
    if (done == 3) return End;
    if (done > 0 && (hasHit || ++legs > 4)) return 3;
    return std::exchange(isLeft, !isLeft) ? 1 : 2;
  }
  void Prowl(bool toLeft) {
    Circle(toLeft, 60);
    Turn(Aside(toLeft));
  }
};

// It is harder to hurt from its first shield on.
class Enemy1510 : public Runner {
  int shown = -1;  // a short one; the long one stays

  // Raise calls At while the members are being built, which works because the Runner base is
  // complete by then.
  Flow shield{Raise("shield", 5 / 13.0f)}, longShield{Raise("shield_long", 0.64f)};

 public:
  Enemy1510() : Runner(1510) {}

  // Of the random guidelines 4 in 100 raise the long shield, 16 the short one, and 80 go on to
  // Runner.
  void Think(Guideline guideline) override {
    if (guideline != eRandom || Calc::GetFRandom() >= 0.2f) return Runner::Think(guideline);
    Go(Calc::GetFRandom() < 0.2f ? longShield : shield);
  }
  void Shimmer() override {
    // The exchange resets shown to -1, so the same effect is not killed again on the next call.
    if (!IsOpen() && shown >= 0) EffectInstance::Kill(std::exchange(shown, -1));  // it flinches or dies
  }

 private:
  // One moment serves both the event and each, so shield2 is not asked for before the clip has
  // passed the point where the shield goes up.
  Flow Raise(std::string_view clip, float moment) {
    At(clip, moment, [this, isShort = clip == "shield"] {
      const int raised =
          EffectInstance::Request("EN1510_Shield", object->Position() + (Up + Ahead()) * (1.5f * m_fBaseScale),
                                  {.size = 2 * m_fBaseScale, .seconds = isShort ? 1.6f : 2}, object->Rotation());
      if (isShort) shown = raised;
      m_RcvParam.m_SupportRatio = 1.1f;
      Play("shield1");
    });
    return {{{.clip = clip, .each = [this, moment] {
                if (ClipTime() > moment) m_SEBase.Play("shield2");
              }}}};
  }
};

struct Enemy1511 : Runner {
  Enemy1511() : Runner(1511) {}
};

}  // namespace

ENEMY(Enemy1510)
ENEMY(Enemy1511)
