/*
 * Describes a boss mostly through member initializers: the flows are written out where they are
 * declared, with Aimed and Gliding making the steps that turn or rush. ChooseAttack picks among
 * them by row, anger and the side the player is on. Two groups of looping effects run beside them:
 * the auras, which EachFrame keeps in step with the anger, and the blades, which belong to the
 * airborne attack alone. ShowAttacks ties the other effects to moments of the clips and settles
 * their calm or angry look only when they are shown.
 */
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A great cat of metal, which no hit moves. It claws, stamps, pounces, drills ahead and slides at the player. When it
// has lost some HP it gets angry for good, and then also rises, lets the air boom, and dives.
class Enemy1340 : public EnemyScript {
  enum Attack { Near, ClawL, ClawR, SlideRow, PounceRow, StampL, StampR, DrillRow, Middle, BoomRow, Far };

  struct Boom : Shell {
    Boom(EnemyScript* owner, float firedAt, Vec3 degrees, bool isAimed = false)
        : Shell(owner, firedAt), degrees(degrees), isAimed(isAimed) {
      life = 0.5f;
      shape = Cylinder{1.25f, 1.5f};
    }
    Vec3 degrees;
    bool isAimed;
    Vec3 from, to;
    // Start and end are fixed here: from 10 above the enemy, along its own up, to the ground below
    // a point 13 along its degrees. The aimed one ignores its degrees and goes for the target
    // instead.
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      from = owner->object->Position() + rotation * Up * 10;
      to = Ground::Flat(isAimed ? Target() : from + rotation * Quat::Euler(degrees) * Forward * 13);
      object->Position(from);
      object->Rotation(Quat::Look(to - from));
      Loop("EN1340_Airsonic_Bullet");
      Play("panther_sonic_shoot");
    }
    void OnMove() override { object->Position(Lerp(from, to, Part())); }
  };

  // In the third, fourth and fifth round of its clip.
  Boom booms[7]{{this, 2.18726593f, {160, 210, 0}}, {this, 2.6217228f, {140, 110, 0}},
                {this, 3.18726593f, {130, 130, 0}}, {this, 3.37453187f, {130, 235, 0}},
                {this, 3.78651685f, {}, true},      {this, 4.18726593f, {140, 160, 0}},
                {this, 4.6217228f, {140, 240, 0}}};
  // Five auras sit on the places in Glow and the sixth is the light of the eyes. Twelve blades sit
  // on joints and the last, blades[12], is the locus around the body. An empty auras[0] tells
  // EachFrame that nothing glows.
  Running auras[6], blades[13];
  bool hasAngryAura = false;

  Move walkF{"mov_f", [this] { ComeNear(); }};
  // Go by the member and not by the clip: walkL plays mov_r and quickL plays quick_turn_r, while
  // turnL plays turn_l.
  Move walkL{"mov_r", [this] { Walk(Aside(true)); }}, walkR{"mov_l", [this] { Walk(Aside(false)); }};
  Move stepF{"step_f"}, turnL{"turn_l"}, turnR{"turn_r"}, quickL{"quick_turn_r"}, quickR{"quick_turn_l"};

  Flow rage{{{.clip = "shout"}}};
  // It stops turning at 0.42857143 and strikes from 0.51 on, which leaves the player a moment to
  // step aside.
  Flow clawL{{Aimed("atk_hikkaki_l", ClawL, 0.42857143f, DamageReaction::Default, {{0.51f, 0.65f}})}},
      clawR{{Aimed("atk_hikkaki_r", ClawR, 0.42857143f, DamageReaction::Default, {{0.51f, 0.65f}})}};
  // Here the turning lasts right up to the blow at 0.16, so the stamp comes down where the player
  // was last seen.
  Flow stampL{{Aimed("atk_stamp_l", StampL, 0.16f, DamageReaction::Default, {{0.16f, 0.35f}})}},
      stampR{{Aimed("atk_stamp_r", StampR, 0.16f, DamageReaction::Default, {{0.16f, 0.35f}})}};
  Flow drill{{Aimed("atk_screw_st", DrillRow, 0.8974359f),
              {.clip = "atk_screw_top", .blows = {{0, 1}}},
              {.clip = "atk_screw_ed"}}};
  // The row stands in the first step, though the blow falls only in the third.
  Flow pounce{{Aimed("atk_tobikakari_st", PounceRow, 1, DamageReaction::BlowMin),
               {.clip = "atk_tobikakari_top"},
               {.clip = "atk_tobikakari_ed", .blows = {{0, 0.3f}}}}};
  // These are the places of the first four steps in slide, so they must keep the order of its
  // list. The ending is the fifth and has no name.
  enum Slide { Start, Leap, Glide, Strike };
  // Before the strike, a player within 10 and 60 degrees is struck at once; otherwise the next
  // step follows. After Start a player at 8 ahead leads to step 3, one at 15 to step 1. A glide
  // that stops because the player is within 6 therefore goes on to the strike. After Strike come
  // the ending and then the number past the last step.
  Flow slide{.steps = {Aimed("atk_slides_st", SlideRow, 1, DamageReaction::BlowMin),
                       Gliding("atk_slides_step"),
                       Gliding("atk_slides_lp"),
                       {.clip = "atk_slides_fin", .blows = {{0.2f, 0.45f}}},
                       {.clip = "atk_slides_ed"}},
             .next = [this](int done) { return done < Strike && IsAhead(10) ? Strike : done + 1; }};
  // Time in the looping step is counted in rounds of 0.6 seconds, so its end at 8 is 4.8 seconds
  // away and the first boom, at 2.18726593, comes after about 1.3. It keeps aiming throughout; the
  // next step is the dive.
  Flow airborne{{{.clip = "atk_airs_st", .hits = {{BoomRow, DamageReaction::BlowMin}}},
                 {.clip = "atk_airs_up"},
                 {.clip = "atk_airs_2roll"},
                 {.clip = "atk_airs_down_lp",
                  .seconds = 0.6f,
                  .isHarmless = true,
                  .fires = All(booms),
                  .until = 8,
                  .begin = [this] { DrawBlades(); },
                  .each = Aiming(),
                  .end =
                      [this] {
                        // After the full 8 rounds the blades stay lit for the dive, whose own end
                        // puts them away. If this step is cut short no dive follows, so it must be
                        // done here.
                        if (ClipTime() < 8) Sheathe();
                      }},
                 {.clip = "atk_airs_down_lp",
                  .blows = {{0, 1}},
                  .until = Never,
                  .begin =
                      [this] {
                        blades[12] = nullptr;
                        // The dive covers 10 to 20. With the player at 4 it goes 10 and so past
                        // him; with the player at 30 it stops 10 short. The goal is set once, and
                        // as the step has no time limit, Dash() decides when it is over.
                        const float distance = std::clamp(TargetDistance(), 10.0f, 20.0f);
                        StartDash(Ground::Flat(object->Position()) + ToTarget() * distance, 0.33f);
                      },
                  .each = [this] { return Dash(); },
                  .end = [this] { Sheathe(); }},
                 {.clip = "atk_airs_ed"}}};

 public:
  Enemy1340() : EnemyScript(1340) {
    thinkFrames = 30;
    anger.flow = &rage;
    anger.checker = EnemyUtility::RatioChecker({{0.7f, 1}});
    anger.frames = Never;
    anger.isLasting = true;
    // The empty braces hold the place for walking back, which it does not do, so that the turns
    // stay fifth and sixth.
    ways = {{&walkF, &stepF}, {&walkL}, {&walkR}, {}, {&turnL}, {&turnR}};
    ways.farL = {&quickL};
    ways.farR = {&quickR};
    ways.far = 60;
    appearance = {"encounter"};
    wait = {"idle2"};
    dead = {"dead"};
    ChangeMarker("spine01");
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    ChooseOnly({Near, Middle, Far});
    ShowPart("head_rare__AqSp02__", false);
  }
  // Up to the shout it keeps its calm look, even if IsAngry() already holds: neither the tint nor
  // the auras change before that.
  void EachFrame() override {
    const bool isCalm = IsIn(rage) && ClipTime() < 0.3521586f;  // until it shouts
    tint.reddens = !isCalm;
    // Glow runs if nothing glows yet or if the auras no longer fit the anger. It sets hasAngryAura
    // itself, so it does not start them again in each frame.
    if (!auras[0] || (hasAngryAura != IsAngry() && !isCalm)) Glow();
  }
  // It can die in the air, so the blades do not wait for the airborne steps to end.
  void OnDead() override { Sheathe(); }
  void OnDisappear() override {
    Darken();
    EnemyScript::OnDisappear();
  }
  void Darken() override {
    for (auto& aura : auras) aura = nullptr;
  }

  // The shares of each list add up to 100. Claw and stamp are drawn only for Near, the airborne
  // attack only in anger and not for Near. An angle of exactly 0 counts as right.
  Flow* ChooseAttack(int row) override {
    const bool isAngry = IsAngry(), isLeft = TargetAngle() < 0;
    Flow *claw = isLeft ? &clawL : &clawR, *stamp = isLeft ? &stampL : &stampR;
    if (row == Near)
      return isAngry ? Draw({{claw, 25}, {&slide, 15}, {&pounce, 20}, {stamp, 30}, {&drill, 10}})
                     : Draw({{claw, 30}, {&slide, 15}, {&pounce, 20}, {stamp, 25}, {&drill, 10}});
    if (row == Middle)
      return isAngry ? Draw({{&slide, 30}, {&pounce, 10}, {&drill, 45}, {&airborne, 15}})
                     : Draw({{&slide, 40}, {&pounce, 10}, {&drill, 50}});
    if (row != Far) return nullptr;
    return isAngry ? Draw({{&slide, 10}, {&drill, 70}, {&airborne, 20}}) : Draw({{&slide, 20}, {&drill, 80}});
  }

 private:
  // The step outlives this call, so the lambda holds its own copy of until. It returns nothing and
  // so cannot cut the step short, as Gliding does.
  Step Aimed(const char* clip, int row, float until, DamageReaction reaction = DamageReaction::Default,
             std::vector<Blow> blows = {}) {
    return {.clip = clip, .hits = {{row, reaction}}, .blows = std::move(blows), .each = [this, until] {
              if (ClipTime() < until) Turn(ToTarget());
            }};
  }
  // It rushes on until the player is within 6 and 60 degrees ahead; the true it then returns ends
  // the step early.
  Step Gliding(const char* clip) {
    return {.clip = clip, .blows = {{}}, .each = [this] {
              Advance(EnemyScript::Ahead(), 7.5f);
              return IsAhead(6);
            }};
  }
  // Both must hold: a player 5 away but 70 degrees off is not ahead. The angle has a sign, hence
  // the absolute value.
  bool IsAhead(float distance) const { return TargetDistance() <= distance && std::abs(TargetAngle()) <= 60; }

  // What it looks like

  void Glow() {
    static constexpr struct {
      const char* node;
      Vec3 offset, degrees;
    } places[]{{"headtop_efhd", {0.6f, 0, 0}, {-160, 270, 0}},
               {"lf_subwep", {0.5f, 0, 0}, {180, 0, 0}},
               {"rf_subwep", {0.5f, 0, 0.2f}, {}},
               {"lb_subwep", {-0.7f, 0, 0.2f}, {0, -6, -180}},
               {"rb_subwep", {-0.7f, 0, 0.2f}, {0, 186, 0}}};
    // This is noted first, as the names below go by it and EachFrame compares it with the anger
    // later.
    hasAngryAura = IsAngry();
    for (std::size_t i = 0; i < std::size(places); ++i) {
      const char* head = hasAngryAura ? "EN1340_Aura_Head_Angry" : "EN1340_Aura_Head";
      const char* hand = hasAngryAura ? "EN1340_Aura_Blade_Angry" : "EN1340_Aura_Blade";
      auras[i] = Loop({.name = i == 0 ? head : hand,
                       .node = places[i].node,
                       .offset = places[i].offset,
                       .degrees = places[i].degrees});
    }
    // A calm glow has no light in the eyes, and the nullptr also ends one that was still lit.
    auras[5] =
        hasAngryAura ? Loop({.name = "EN1340_Aura_Eyelight", .node = "head", .offset = {-0.415f, 0.5f, 0}}) : nullptr;
  }
  // Along its back and tail.
  void DrawBlades() {
    static constexpr std::pair<const char*, float> joints[]{
        {"spine01", 180},       {"spine02_efce", 0},    {"spine03", 180},       {"drs-line_tail01", 0},
        {"drs-line_tail02", 0}, {"drs-line_tail03", 0}, {"drs-line_tail04", 0}, {"drs-line_tail05", 0},
        {"drs-line_tail06", 0}, {"drs-line_tail07", 0}, {"drs-line_tail08", 0}, {"hips", 180}};
    std::size_t i = 0;
    // i runs on behind the loop, so after 12 joints the locus lands in blades[12]. Another joint
    // would need a larger array and a new index where the dive puts the locus out.
    for (auto& [joint, roll] : joints)
      blades[i++] = Loop({.name = "EN1340_Airsonic_Blade", .node = joint, .degrees = {0, 0, roll}});
    blades[i] = Loop({.name = "EN1340_Airsonic_Locus", .node = Itself, .offset = {0, 3, 0}});
    Show({.name = "EN1340_Airsonic_Boost03", .node = Itself, .offset = {0, 3.85f, -0.01f}, .degrees = {25, 0, 0}});
  }
  void Sheathe() {
    for (auto& blade : blades) blade = nullptr;
  }

  void ShowAttacks() {
    static constexpr Vec3 wingL{-1.36f, 0.1f, 2}, wingR{-1.36f, 0.1f, -2}, back{0, 180, 0};
    At("shout", 0.3521586f, {.name = "EN1340_Aura_Shout", .node = "jaw"});
    At("shout", 0.3521586f, Effect{.name = "EN1340_Aura_Shock"});
    // As it is, and when it is angry.
    static constexpr struct {
      const char* clip;
      float moment;
      Effect calm;
      const char* angry;
    } shows[]{
        {"atk_tobikakari_top", 0, {"EN1340_Tobikakari_Boost", "l_wing", wingL, back}, "EN1340_Tobikakari_Boost_Angry"},
        {"atk_tobikakari_top", 0, {"EN1340_Tobikakari_Boost", "r_wing", wingR}, "EN1340_Tobikakari_Boost_Angry"},
        {"atk_tobikakari_ed",
         0,
         {"EN1340_Tobikakari_Slash", {}, {0, 1.5f, 0}, {2, -8, 182}},
         "EN1340_Tobikakari_Slash_Angry"},
        {"atk_slides_step", 0, {"EN1340_Slidesomer_Boost", "l_wing", wingL, back}, "EN1340_Slidesomer_Boost_Angry"},
        {"atk_slides_step", 0, {"EN1340_Slidesomer_Boost", "r_wing", wingR}, "EN1340_Slidesomer_Boost_Angry"},
        {"atk_slides_step",
         0,
         {"EN1340_Slidesomer_Wind", "head", {0, 3, 0}, {270, 270, 270}},
         "EN1340_Slidesomer_Wind_Angry"},
        {"atk_slides_fin", 0.2f, {"EN1340_Slidesomer_Somer"}, "EN1340_Slidesomer_Somer_Angry"},
        {"atk_hikkaki_l", 0.51435924f, {"EN1340_Hikkaki_L", {}, {0, 1.5f, 1}, {0, 15, 0}}, "EN1340_Hikkaki_L_Angry"},
        {"atk_hikkaki_r", 0.51435924f, {"EN1340_Hikkaki_R", {}, {0, 1.5f, 1}, {0, -15, 0}}, "EN1340_Hikkaki_R_Angry"},
        {"atk_stamp_l", 0.16f, {"EN1340_Stamp_L", {}, {-2.5f, 2, 0}}, "EN1340_Stamp_L_Angry"},
        {"atk_stamp_r", 0.16f, {"EN1340_Stamp_R", {}, {2.5f, 2, 0}}, "EN1340_Stamp_R_Angry"}};
    // The callbacks keep a reference to one, which holds because shows is static. The anger is
    // asked when the moment comes, not here, so the same entry changes its look during the fight.
    // The name is changed in a copy, since the table is constant.
    for (auto& one : shows)
      At(one.clip, one.moment, [this, &one] {
        Effect effect = one.calm;
        if (IsAngry()) effect.name = one.angry;
        Show(effect);
      });
    At("atk_screw_top", 0, {.name = "EN1340_Screw", .node = Itself, .offset = {0, 3.5f, 8}});
    for (auto [wing, side] : {std::pair{"l_wing", 1.9f}, {"r_wing", -1.9f}})
      At("atk_airs_st", 0.5251313f,
         {.name = "EN1340_Airsonic_Boost01", .node = wing, .offset = {-3.2f, 0.9f, side}, .degrees = {90, 180, 0}});
    At("atk_airs_st", 0.82520634f,
       {.name = "EN1340_Airsonic_Boost02", .node = "l_wing", .offset = wingL, .degrees = back});
    At("atk_airs_st", 0.82520634f, {.name = "EN1340_Airsonic_Boost02", .node = "r_wing", .offset = wingR});
  }
};

}  // namespace

ENEMY(Enemy1340)
