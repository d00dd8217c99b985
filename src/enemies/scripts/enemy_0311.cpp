/*
 * Scripts a swordsman who decides in Think and is steered frame by frame by the callbacks of his
 * moves and flows. ChooseAttack serves the rows that are asked for, while Think may also start a
 * flow directly, as Swing and Improvise do. Both charged flows count in the shared field frames,
 * which the begin of their looping step sets back. Circling locks thinking until Pace has counted
 * long enough and lifts the lock.
 */
#include "enemies/enemy_script.hpp"

namespace {

// A swordsman whom nothing throws over. He swings at whoever stands in his way, and charges up a leap or a rush.
class Enemy0311 : public EnemyScript {
  enum Attack { NearRandom, Near, Leap, Rush };
  // Both count calls, not seconds. The count in circled is shared by left and right and isn't
  // reset when a circle starts, so one that was cut short shortens the next.
  float frames = 0, circled = 0;

  Move walk{"mov_f", [this] { Step(); }}, stepB{"step_b"};
  Move left{"mov_l", [this] { Pace(); }}, right{"mov_r", [this] { Pace(); }};
  // The right turn takes its callback from turnL, which must therefore stay declared before it:
  // members are initialised in order of declaration.
  Move turnL{"turn90_l", [this] { Turn(ToTarget()); }}, turnR{"turn90_r", turnL.each};
  // Without a row of its own: whoever stands in his way is hit as by the attack before.
  Flow near{.steps = {{.clip = "atk_near", .hits = {{}}, .blows = {{0.49f, 0.65f}}}}, .kind = ActionKind::Firm};
  // The looping step has no end in time; it ends when IsCharged returns true. In the last step the
  // row changes to Rush at 11/17, about 0.647, so the blow at 0.18 to 0.35 comes before the change
  // and the one at 0.73 to 0.85 after it.
  Flow leap{.steps = {{.clip = "atk_slash_st", .hits = {{}}, .each = [this] { Face(); }},
                      {.clip = "atk_slash_lp",
                       .isHarmless = true,
                       .until = Never,
                       .begin = [this] { frames = 0; },
                       .each = [this] { return IsCharged(120); }},
                      {.clip = "atk_slash_act",
                       .hits = {{}, {Rush, DamageReaction::Default, 11 / 17.0f}},
                       .blows = {{0.18f, 0.35f}, {0.73f, 0.85f}},
                       .each = [this] { return Spring(11 / 17.0f, 13 / 17.0f); }}},
            .kind = ActionKind::Firm};
  // It can be interrupted until it springs.
  Flow rush{{{.clip = "atk_slash_st", .hits = {{}}, .each = [this] { Face(); }},
             {.clip = "atk_slash_lp",
              .isHarmless = true,
              .until = Never,
              .begin = [this] { frames = 0; },
              .each = [this] { return IsCharged(45); }},
             {.clip = "atk_slash_rush",
              .blows = {{0.55f, 0.75f}},
              .each = [this] { return Spring(47 / 130.0f, 34 / 65.0f); },
              .firmFrom = 0}}};

 public:
  Enemy0311() : EnemyScript(311) {
    walksOnAfterFreeze = true;
    thinkFrames = 45;
    isNeverStunned = true;
    strikesOnce = true;
    appearance = {"encounter"};
    dead = {"death_a"};
    knockBack = "dmg_f";
    flinchesAnew = true;
    seemsHeld = true;
    death = {"Dead_Darker", -1, 1.75f};
    head = "head";
    disappearState.settingFrame = 15;
    appearance.isPushed = false;
    Join("death_a", "death_a_vanish");

    At("encounter", 0, "shout");
    GoesOn("idle", "wait");
    At("atk_slash_st", 0, "save_lp");
    for (auto move : {"mov_f", "mov_l", "mov_r"}) GoesOn(move, "walk");
    // The sounds fall just after a blow window opens: 73/145 is 0.503 against 0.49, 33/170 is
    // 0.194 against 0.18, 64/85 is 0.753 against 0.73, and 5/9 is 0.556 against 0.55.
    At("atk_near", 73 / 145.0f, "slash_s");
    At("atk_slash_act", 33 / 170.0f, "slash_s");
    At("atk_slash_act", 64 / 85.0f, "slash_l");
    At("atk_slash_rush", 5 / 9.0f, "slash_l");

    const auto smoke = [this](std::string_view clip, float moment, Vec3 offset) {
      At(clip, moment, {.name = "EN0311_Smoke", .offset = offset, .degrees = {-90, 0, 0}});
    };
    const auto swing = [this](std::string_view clip, float moment) {
      At(clip, moment, {.name = "EN0311_Slash01", .offset = {0, -1.2f, 0}, .degrees = {0, 60, 355}});
      At(clip, moment, {.name = "EN0311_Sibuki", .offset = {0, 1.2f, 0}, .degrees = {0, 30, 355}});
    };
    smoke("atk_near", 0.2276019f, {1.3f, 0, -0.5f});
    smoke("atk_near", 0.47589487f, {1.1f, 0, 1.6f});
    smoke("atk_slash_st", 0.675f, {0.68f, 0, -0.94f});
    smoke("atk_slash_act", 0.14116818f, {0.94f, 0, 1.03f});
    swing("atk_near", 0.4862404f);
    swing("atk_slash_act", 0.17822482f);
    At("atk_slash_act", 0.7323099f, {.name = "EN0311_Slash02", .offset = {1.9f, 2.3f, 0.4f}, .degrees = {-78, 90, 0}});
    At("atk_slash_act", 0.7676019f, {.name = "EN0311_Press", .offset = {0, 0, 5.2f}});
    At("atk_slash_rush", 5 / 9.0f, {.name = "EN0311_Press", .offset = {0, 0, 5.2f}});
  }

  void Appear() override {
    EnemyScript::Appear();
    circled = 0;
    m_AIBase.SetAttackWait();
    PutOffThinking(60);  // he looks at the player first
  }
  bool MayLook() const override { return m_AIBase.GetRange() == eNear && std::abs(TargetAngle()) <= 60; }
  void SetUp() override {
    // Near and Leap get false: they are reached through the draw for NearRandom, which sets their
    // id itself.
    for (int attack : {NearRandom, Near, Leap, Rush})
      m_AIBase.SetEnemyParamAttack(attack, attack == NearRandom || attack == Rush);
  }

  Flow* ChooseAttack(int row) override {
    if (row != NearRandom) return row == Rush ? &rush : &near;
    Flow* drawn = Draw({{&leap, 30}, {&near, 70}});
    // Neither flow names a row for its first hits, so the id must be that of the drawn attack and
    // not stay at NearRandom.
    m_AIBase.SetCurrentAttackId(drawn == &leap ? Leap : Near);
    return drawn;
  }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach:
        if (m_AIBase.GetRange() == eNear && !m_AIBase.isAttackLock) return Swing();
        Go(walk);
        break;
      case eAvoidL: return Circulate(left);
      case eAvoidR: return Circulate(right);
      case eBack: Go(stepB); break;
      case eTurn: Go(m_AIBase.IsMarginAreaLeft() ? turnL : turnR); break;
      case eRandom: return Improvise();
      default: Neutral();
    }
  }

 private:
  void Improvise() {
    // While attacks are locked the number is 0, which leads to the step back, so no attack and no
    // circling is begun.
    switch (m_AIBase.isAttackLock ? 0 : Calc::GetIRandom(0, 6)) {
      case 1: return Go(rush);
      case 2: return Go(leap);
      case 3: return Go(near);
      case 4: return Circulate(left);
      case 5: return Circulate(right);
      default:
        if (Go(stepB)) Play("step");
    }
  }
  void Swing() {
    Play("slash_s");
    Go(near);
  }
  void Step() {
    // Checked on each call while he walks, so that an approach turns into a swing as soon as
    // someone is within reach.
    if (!m_AIBase.isAttackLock && (IsPlayerAhead(2.5f) || IsEnemyAhead(2.5f))) return Swing();
    Advance(Ahead());
  }
  void Circulate(const Move& move) {
    // Lock only if the move has begun: it is Pace, run by that move, that lifts the lock again.
    if (Go(move)) SetThinkLock(true);
  }
  void Pace() {
    Turn(ToTarget());
    // The old value is compared. From 0, calls 1 to 181 return and the 182nd ends the circle;
    // later circles start from 1 and end one call sooner.
    if (circled++ <= 180) return;
    circled = 1;
    SetThinkLock(false);
    Neutral();
  }
  void Face() {
    // With no direction to the target there is no angle to turn by, so the rotation stays as it
    // is.
    if (ToTarget() != Vec3()) object->Rotation(Quat::AngleAxis(Ground::Turn(Forward, ToTarget()), Up));
  }
  bool IsCharged(float needed) {
    Face();
    return ++frames >= needed;
  }
  // Moves him ahead only between the two moments, both excluded. The rush springs from 0.362 to
  // 0.523, before its blow opens at 0.55. Returning false keeps this callback from ending the
  // step.
  bool Spring(float from, float to) {
    if (ClipTime() > from && ClipTime() < to) Advance(Ahead(), 2);
    return false;
  }
};

}  // namespace

ENEMY(Enemy0311)
