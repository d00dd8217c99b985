/*
 * One machine fights with two flows: slashes when the player is near, lunge when he isn't. The
 * timed steps share the counter left, which their begin sets and their each runs down, returning
 * true to finish. The blade effects live in two Running handles, which callbacks at moments of the
 * clips fill and empty. Think answers the approach itself and passes other guidelines on to
 * EnemyScript, for which the constructor fills the table ways.
 */
#include "enemies/scripts/bouncing_bomb.hpp"

namespace {

// A machine with blades. It slashes twice and throws bombs as it steps back, or lunges from afar.
class Enemy1306 : public EnemyScript {
  enum Attack { Slashes, Bombs, Dash };

  BouncingBomb bombs[3]{{this, 0.34f, 31.5f, Bombs, "bomb_bom"},
                        {this, 0.34f, 0, Bombs, "bomb_bom"},
                        {this, 0.34f, -31.5f, Bombs, "bomb_bom"}};
  // By hand, as in Draws: 0 is the left, 1 the right.
  Running blades[2];
  Vec3 start;  // of the lunge

  Move walk{"mov_f"}, stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"}, turn{"", [this] { TurnOn(); }};
  // Nothing interrupts its attacks, but the steps between them. After the slashes it throws, or goes aside for a
  // moment.
  Flow slashes{.steps = {{.clip = "atk_slash1", .hits = {{Slashes}}, .isPushed = true, .firmFrom = 0},
                         {.clip = "step_b",
                          .until = Never,
                          .begin = [this] { left = 0.5f; },
                          .each = [this] { return (left -= DeltaSecond) <= 0; },
                          .isPushed = true},
                         {.clip = "throw_bomb", .hits = {{Bombs}}, .fires = All(bombs), .firmFrom = 0},
                         Sidestep("step_l"),
                         Sidestep("step_r")},
               .next = [](int done) {
                 // After the slashes (0) it steps back (1) with odds of 0.85 and then throws (2).
                 // Otherwise GetIRandom picks the index of a sidestep, and the flow ends after it.
                 // The numbers are places in steps, so a step put in between shifts them.
                 return done == 1 ? 2 : done > 1 ? End : Calc::GetFRandom() < 0.85f ? 1 : Calc::GetIRandom(3, 4);
               }};
  Flow lunge{.steps = {{.clip = "atk_dash_st",
                        .hits = {{Dash}},
                        .begin =
                            [this] {
                              FacePlayer();
                              Play("dash");
                            }},
                       {.clip = "atk_dash_lp",
                        .isHarmless = true,
                        .until = Never,
                        .begin =
                            [this] {
                              // Rush measures against both: it stops when it is more than 5 from
                              // start or when the 0.3 s are over.
                              start = object->Position();
                              left = 0.3f;
                            },
                        .each = [this] { return Rush(); },
                        .end = [this] { m_SEBase.Stop("dash"); }},
                       {.clip = "atk_dash_ed", .seconds = 1, .surge = {6, 0, 0.2f}, .isPushed = true}},
             .kind = ActionKind::Firm};
  float left = 0;  // seconds

 public:
  Enemy1306() : EnemyScript(1306) {
    walksOnAfterFreeze = true;
    // The first place is empty because Think answers eApproach without the base class.
    ways = {{}, {&stepL}, {&stepR}, {&stepB}, {&turn}, {&turn}};
    appearance = {"encounter_ed"};
    dead = {"dead_a"};
    death = {"Dead_Mecha", -0.75f, 1.5f};
    knockBack = "dmg_f";
    withstandsJolts = true;
    disappearState.settingFrame = 46;
    restsAfterAttack = false;
    isNeverStunned = entersFirmly = true;
    bombs[1].with = bombs[2].with = &bombs[0];
    for (auto& bomb : bombs) bomb.isThrown = true;

    At("mov_f", 0.01f, "walk", true);
    At("dead_a", 0, "dead");
    At("dmg_f", 0, [this] { PutOffThinking(60); });
    At("throw_bomb", 0.34f, "bomb_throw");
    // In atk_slash1 a blade goes as its hit closes: the left is out from 0.14 to 0.4 and hits from
    // 0.35, the right is out from 0.45 to 0.7 and hits from 0.61. In the lunge the right one,
    // drawn in atk_dash_st, stays out until the middle of atk_dash_ed.
    Draws("atk_slash1", 0.14f, 0);
    Draws("atk_slash1", 0.45f, 1);
    Draws("atk_dash_st", 0.15f, 1);
    At("atk_slash1", 0.4f, [this] { blades[0] = nullptr; });
    At("atk_slash1", 0.7f, [this] { blades[1] = nullptr; });
    At("atk_dash_ed", 0.5f, [this] { blades[1] = nullptr; });
    Hits("atk_slash1", 0.35f, 0.4f);
    Hits("atk_slash1", 0.61f, 0.7f);
    Hits("atk_dash_ed", 0.1f, 0.2f);
    Cuts("atk_slash1", 0.17f);
    Cuts("atk_slash1", 0.55f, true);
    Cuts("atk_dash_ed", 0.1f, true);
  }

  void SetUp() override {
    individualSetting.DisableHoldDamageAction = individualSetting.DisableAbnormalDamageAction = true;
    if (Form == 1) Wear({.name = "EN1306_DarknessMist_Spine", .node = "spine", .offset = {-0.3f, 0, 0}});
  }

  // An attack broken off before the moment that empties a handle would otherwise leave its blade
  // in the hand.
  void OnLeave() override { blades[0] = blades[1] = nullptr; }
  Flow* ChooseAttack(int) override { return m_AIBase.GetRange() == eNear ? &slashes : &lunge; }

  void Think(Guideline guideline) override {
    const float side = std::abs(TargetAngle());
    // A player off to the side makes it turn before it walks: at 90 degrees it turns, at 30 it
    // walks, and at 150 it walks too.
    if (guideline == eApproach) return void(Go(side > 60 && side <= 120 ? turn : walk));
    EnemyScript::Think(guideline);
  }

 private:
  Step Sidestep(const char* clip) {
    // Called while slashes is being initialised, before left is. That works because left is used
    // inside the lambdas alone, which run later.
    return {.clip = clip,
            .until = Never,
            .begin = [this] { left = 0.4f; },
            .each = [this] { return (left -= DeltaSecond) <= 0; },
            .isPushed = true};
  }
  void TurnOn() {
    Turn(ToTarget());
    if (std::abs(TargetAngle()) <= 8) Neutral();
  }
  // Until it is in front of the player, or for five steps. The last ones come with the blow.
  bool Rush() {
    const SceneObject& player = *GetTarget()->object;
    const Vec3 goal = player.Position() + player.Rotation() * Forward * 6;
    left -= DeltaSecond;
    if (left < 0 || IsPlayerAhead(0.5f) || Ground::Distance(object->Position(), goal) < 1 ||
        Ground::Distance(object->Position(), start) > 5)
      return true;
    // With DeltaFrame at 1 it covers 0.5 a call: ten calls make 5, which is not yet over the
    // limit, and the eleventh makes 5.5, so the next call stops it unless another test did so
    // sooner.
    MoveBy(Ahead() * (0.5f * DeltaFrame));
    return false;
  }
  void Draws(std::string_view clip, float moment, int hand) {
    At(clip, moment, [this, hand] {
      blades[hand] = EffectInstance::Hold("EN1306_Blade", Place(hand == 0 ? "L_hand1" : "R_hand1"));
      Ring("arm_occur");
    });
  }
  void Cuts(std::string_view clip, float moment, bool isMirrored = false) {
    At(clip, moment, [this, isMirrored] {
      EffectInstance::Request("EN1306_Slash", object->Position(), EffectForm{.isMirrored = isMirrored},
                              object->Rotation());
      Ring("attack");
    });
  }
  // One cuts the other off.
  void Ring(const char* sound) {
    // The sound asked for is stopped as well, so it starts afresh if it is still playing.
    for (auto other : {"attack", "arm_occur"}) m_SEBase.Stop(other);
    Play(sound);
  }
};
using Enemy1306_01 = Enemy1306;

}  // namespace

ENEMY(Enemy1306)
ENEMY(Enemy1306_01)
