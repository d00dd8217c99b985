/*
 * Defines three kinds of panther, two of which blind the player with roars, breath, smoke and
 * fire, and registers the enemies built from them. The kind fixes the Nature and the rows it
 * answers to, while SetUp picks the effect names in looks by Form. ChooseAttack and ChooseBack
 * answer with a Flow, and its steps fire the shells that the object owns and reuses. Shells and
 * handlers read looks only when they run, so they can be wired up in the constructor, before SetUp
 * has chosen.
 */
#include "enemies/scripts/panther.hpp"

namespace {

// Those that blind the player: with their roar, their breath, and smoke. The roaring ones also vanish as they rush.
class Blinder : public Panther {
 protected:
  enum Kind { Plain, Blinding, Roaring };

 private:
  // Indexed by Kind, as are Middle and Far, so all three must keep the order of the enum.
  static constexpr Nature Natures[]{
      {.hold = 5, .spring = 6},
      {.hold = 8, .spring = 11, .kicks = 0.55f, .rushes = 0, .lunges = true, .isStrong = true},
      {.hold = 10, .spring = 15, .kicks = 0.3f, .isStrong = true}};
  // The numbers count within one kind and may mean something else in another: 7 is StepSpring for
  // Roaring but the middle row of Blinding, and 11 is BlindStamp for Roaring but the spring of
  // Blinding. An attack given to a further kind therefore needs its number checked against that
  // kind's rows.
  enum Attack {
    BlindShout = 5,
    BlindPouncing,
    StepSpring,
    QuadrupleScratch,
    FrontShootBreath = 9,
    BlindStamp = 11,
    SmokeScreen,
    DarkerSpring
  };
  static constexpr int Middle[]{Chosen, 7, 9}, Far[]{Chosen, 10, 14};
  // The effects of their forms
  struct Looks {
    // Filled by position from the macros below, so the order of these fields must match theirs.
    std::string_view roar, wave, pounce, muzzle, bullet, locus, hit, spine, arm, sign;
  };
// Joins string literals, so form has to be a literal itself. One use fills several neighbouring
// fields: SHOUT("EN1117") gives EN1117_BlindShout_Roar and EN1117_BlindShout_ShockWave, for roar
// and wave.
#define BREATH(form) \
  form "_BlindBreath_Muzzle", form "_BlindBreath_Bullet", form "_BlindBreath_Locus", form "_BlindBreath_Hit"
#define SHOUT(form) form "_BlindShout_Roar", form "_BlindShout_ShockWave"
#define MIST(form) form "_DarknessMist_Spine", form "_DarknessMist_Arm"
  static constexpr Looks ThirdLooks{SHOUT("EN1119_03"), "EN1117_BlindTobikakari", BREATH("EN1117"), MIST("EN1119_03"),
                                    ""},
      FourthLooks{SHOUT("EN1119_03"), "EN1117_BlindTobikakari", BREATH("EN1117"), MIST("EN1119_04"), ""},
      FifthLooks{SHOUT("EN1119_05"), "EN1119_05_BlindTobikakari", BREATH("EN1119_05"), MIST("EN1119_05"),
                 "EN1119_05_Sign"};
  static constexpr Looks FirstLooks{SHOUT("EN1117"), "EN1117_BlindTobikakari", BREATH("EN1117"), MIST("EN1117"), ""};
#undef BREATH
#undef SHOUT
#undef MIST

  // Around its jaw
  struct Roar : Shell {
    explicit Roar(Blinder* owner) : Shell(owner, 0.32607278f) {
      life = 3.2f;
      // Shares of the life: out of 3.2 seconds the roar can hit from 0.4 to 1 second.
      hitFrom = 0.125f;
      hitTo = 0.3125f;
      shape = Cylinder{12.5f, 8};
      row = BlindShout;
      reaction = DamageReaction::BlowNormal;
    }
    void OnFired() override {
      OnMove();
      Loop(static_cast<const Blinder*>(owner)->looks.roar, {}, {45, 270, 0});
    }
    // Follows the jaw for as long as the roar lasts, or the body if there is no such node.
    void OnMove() override {
      const SceneObject* jaw = owner->GetNode("jaw");
      object->Position((jaw ? jaw : owner->object)->Position());
      object->Rotation((jaw ? jaw : owner->object)->Rotation());
    }
  };
  struct Bullet : Shell {
    Bullet(Blinder* owner, float firedAt) : Shell(owner, firedAt) {
      life = 3;
      shape = Cylinder{2, 2};
      endsAtHit = true;
      row = FrontShootBreath;
      reaction = DamageReaction::BlowMin;
    }
    Vec3 way;
    float nextPuff = 0;
    const Looks& Effects() const { return static_cast<const Blinder*>(owner)->looks; }
    // The same two bullets serve every breath, so way and nextPuff are set anew at each shot. The
    // way is flattened and then fixed: the bullet flies level and does not follow the player.
    void OnFired() override {
      const SceneObject* jaw = owner->GetNode("jaw");
      const bool aims = jaw && owner->m_AnimBase.IsDrawn();  // a drawn one opens to its left
      way = Normalize(Ground::Flat(aims ? jaw->Rotation() * -Right : owner->object->Rotation() * Forward));
      nextPuff = 0.2f;
      object->Position(jaw ? jaw->Position() : owner->object->Position() + Up * 2);
      object->Rotation(Quat::Look(way));
      Loop(Effects().bullet);
    }
    void OnMove() override {
      // At 30 units a second and 3 seconds of life it gets about 90 units far.
      object->Position(object->Position() + way * (30 * owner->DeltaSecond));
      if (Age() >= nextPuff) {
        // Counted from the present age, not from the puff that was due, so a slow frame leaves one
        // puff and does not catch up. If the first, due at 0.2, comes at 0.25, the next is due at
        // 0.35.
        nextPuff = Age() + 0.1f;
        OneShot(Effects().locus);
      }
    }
    void OnBurst() override { OneShot(Effects().hit); }
    void OnLost() override {}
  };
  struct Smoke : Shell {
    explicit Smoke(Blinder* owner) : Shell(owner, 0.436443f) {
      life = 2.65f;
      // 2.2 of the 2.65 seconds; the smoke lingers a little after it has stopped hitting.
      hitTo = 0.8301887f;
      shape = Cylinder{2.5f, 2.5f};
      row = SmokeScreen;
    }
    void OnFired() override {
      object->Position(Target());
      Loop("EN1117_BlindWind");
    }
  };

  const Kind kind;
  // A copy and not a reference, because SetUp changes the sign for forms 6 and 7.
  Looks looks = FirstLooks;
  Roar roar{this};
  // The constructor shows the muzzle effect at these same two moments, so change them together.
  Bullet bullets[2]{{this, 0.28431374f}, {this, 0.6862745f}};
  Pillar pillar{this};
  Smoke smoke{this};
  int swipes = 0;

  Flow shout{{{.clip = "shout", .seconds = 3, .hits = {{BlindShout, DamageReaction::BlowNormal}}, .fires = {&roar}}}};
  Flow blindPounce{{PounceWith({BlindPouncing, DamageReaction::BlowNormal})}};
  Flow breathe{{{.clip = "atk_breath_02",
                 .hits = {{FrontShootBreath, DamageReaction::BlowMin}},
                 .fires = {&bullets[0], &bullets[1]},
                 .each = [this] {
                   if (ClipTime() < 0.1633987f) Turn(ToTarget());
                 }}}};
  Flow fire{Fire()};
  // Winds up while aiming, rushes unseen, then rams. The end of the second step undoes the Vanish
  // of its begin; without it the panther would go into the ram invisible.
  Flow darkSpring{{{.clip = "atk_tossin_st", .hits = {{DarkerSpring, DamageReaction::BlowNormal}}, .each = Aiming()},
                   {.clip = "atk_tossin_atk_miss",
                    .speed = 1.2f,
                    .seconds = 2.4f,
                    .surge = {8, 0, 0.2f},
                    .until = 0.2f,
                    .begin = [this] { Vanish(); },
                    .each = [this] { return Glide(); },
                    .end = [this] { SetVisible(true); }},
                   Ram("atk_tossin_atk")}};
  Flow smokeScreen{
      {{.clip = "atk_hikkaki_r_fst", .hits = {{SmokeScreen}}, .fires = {&smoke}, .begin = [this] { ShowArm(0.8f); }}}};
  // Hops to one side and then springs. After either hop, 0 or 1, the next step is 2, so the other
  // hop is skipped; then come 3 and 4, which is past the last step.
  Flow stepSpring{.steps = {Hop("step_l"), Hop("step_r"), Spring(), Ram("atk_tossin_atk")},
                  .first = From(0, 1),
                  .next = [](int done) { return done < 2 ? 2 : done + 1; }};
  // Four swipes with alternating hands, the first on the player's side. Starting at step 0, the
  // counter goes 3, 2, 1 for steps 1, 0, 1, and at 0 the flow ends. It is left at -1, so first has
  // to set it again each time.
  Flow quadruple{.steps = {{.clip = "atk_hikkaki_l_fst", .hits = {{QuadrupleScratch}}, .blows = {{}}},
                           {.clip = "atk_hikkaki_r_fst", .hits = {{QuadrupleScratch}}, .blows = {{}}}},
                 .first =
                     [this] {
                       swipes = 3;
                       return IsPlayerLeft() ? 0 : 1;
                     },
                 .next = [this](int done) { return swipes-- > 0 ? 1 - done : End; }};

 protected:
  explicit Blinder(Kind kind) : Panther(1117, Natures[kind]), kind(kind) {
    pillar.effect = "EN1119_03_BlindStamp";
    At(shout, "shout", 0.339f, [this] { Show({.name = looks.wave}); });
    At("atk_breath_02", 0.28431374f, [this] { Show({.name = looks.muzzle, .node = "jaw"}); });
    At("atk_breath_02", 0.6862745f, [this] { Show({.name = looks.muzzle, .node = "jaw"}); });
    // Set afterwards because PounceWith builds the whole step; a begin it had set would be
    // replaced.
    blindPounce.steps[0].begin = [this] { ShowArm(4.167f); };
  }

  // Plain leaves early and keeps FirstLooks, without mist. For the others looks must be settled
  // before WearMist reads it. Forms 6 and 7 take FifthLooks and then their own sign, and form 2
  // stays with FirstLooks.
  void SetUp() override {
    Panther::SetUp();
    if (kind == Plain) return;
    ChooseOnly({Near, Middle[kind], Far[kind]});
    if (Form >= 3) looks = Form == 3 ? ThirdLooks : Form == 4 ? FourthLooks : FifthLooks;
    if (Form == 6) looks.sign = "EN1119_06_Sign";
    if (Form == 7) looks.sign = "EN1119_07_Sign";
    WearMist(looks.spine, looks.arm);
    Reserve(shout);
    if (kind != Roaring) return;
    At(darkSpring, "atk_tossin_st", 0.4925797f, {.name = "EN1119_03_BlindTossin_Sign", .node = "spine2"});
    rage.steps[0].speed = 1.5f;
    At(rage, "shout", 0.3248532f, {.name = "EN1119_03_Shout_Roar", .node = "jaw", .degrees = {45, 270, 0}});
    At(rage, "shout", 0.33855185f, Effect{.name = "EN1119_03_Shout_ShockWave"});
    At("encounter", 0, {.name = "EN1119_03_AppearSphere", .offset = {-2, 2.8f, 5}, .degrees = {0, 180, 0}});
  }
  void OnDead() override { glow = nullptr; }
  void Darken() override { glow = nullptr; }
  // Swallows the one event PressSmoke, and only while a Roaring one plays its encounter;
  // everything else goes on to Panther.
  void Notify(std::string_view event, int number) override {
    const bool comesQuietly = kind == Roaring && m_AnimBase.GetClip() == "encounter" && event == "PressSmoke";
    if (!comesQuietly) Panther::Notify(event, number);
  }
  // While it is angry its breath glows.
  void EachFrame() override {
    // The handle doubles as the record of whether the glow is on, so something happens only when
    // it disagrees with the anger, and the effect is not started again every frame. Where OnDead
    // or Darken has cleared it, a call made while the anger lasts starts it anew.
    if (kind != Roaring || IsAngry() == (glow != nullptr)) return;
    glow = IsAngry() ? Loop({.name = "EN1119_03_Breath", .node = "jaw", .delay = 5.11f}) : nullptr;
  }

  // Plain goes by the hold and spring rows of its Nature, the others by Middle and Far. If holding
  // is not possible, its share of 10 goes to the breath for Blinding, making 50, or to the smoke
  // for Roaring, making 40. Other rows give no attack.
  Flow* ChooseAttack(int row) override {
    if (row == Near) return ChooseNear();
    if (kind == Plain) {
      if (row == nature.hold && MayHold() && Calc::GetFRandom() < 0.5f) return &hold;
      return row == nature.hold || row == nature.spring ? Rush() : nullptr;
    }
    if (row == Middle[kind])
      return kind == Blinding ? Draw({{MayHold() ? &hold : &breathe, 10}, {&shout, 50}, {&breathe, 40}})
                              : Draw({{MayHold() ? &hold : &smokeScreen, 10},
                                      {&shout, 20},
                                      {&fire, 20},
                                      {&smokeScreen, 30},
                                      {&darkSpring, 20}});
    if (row != Far[kind]) return nullptr;
    return kind == Blinding ? Draw({{Rush(), 30}, {&shout, 20}, {&breathe, 50}})
                            : Draw({{Rush(), 25}, {&shout, 25}, {&fire, 25}, {&smokeScreen, 25}});
  }
  Flow* ChooseBack() override { return kind == Blinding ? Draw({{&kick, 30}, {&shout, 25}}) : &kick; }
  bool IsConjuring() const override { return IsIn(fire) || IsIn(smokeScreen) || IsIn(blindPounce); }
  void Warn(Row attack) override {
    // Each of these forms announces one attack: 5 the pounce, 6 the claws, 7 the rush.
    if (attack == (Form == 5 ? Pounce : Form == 6 ? Claws : Form == 7 ? Rushing : Near)) Show({.name = looks.sign});
  }

 private:
  Running glow;

  // The angle counts without its sign: up to 60 degrees is ahead, up to 90 beside, and beyond that
  // only the kick is left.
  Flow* ChooseNear() {
    const float side = std::abs(TargetAngle());
    if (side > 90) return &kick;
    const bool isAhead = side <= 60;
    switch (kind) {
      case Blinding:
        return isAhead ? Draw({{&claws, 25}, {&stamps, 20}, {&shout, 25}, {&blindPounce, 25}})
                       : Draw({{&stamps, 60}, {&claws, 15}, {&shout, 25}});
      case Roaring:
        return isAhead ? Draw({{&claws, 10},
                               {&stamps, 15},
                               {&shout, 10},
                               {&darkSpring, 25},
                               {&stepSpring, 20},
                               {&quadruple, 20}})
                       : Draw({{&stamps, 20}, {&claws, 20}, {&shout, 30}, {&stepSpring, 30}});
      default:
        return isAhead ? Draw({{&pounce, 50}, {&claws, 25}, {&stamps, 25}}) : Draw({{&claws, 50}, {&stamps, 50}});
    }
  }

  // Left and right share one pillar, and emptying the blows takes away those the stamp came with.
  Flow Fire() {
    Step left = StampWith(true, {BlindStamp}), right = StampWith(false, {BlindStamp});
    left.fires = right.fires = {&pillar};
    left.blows = right.blows = {};
    return {.steps = {left, right}, .first = From(0, 1), .next = Once};
  }
  Step Hop(const char* clip) { return {.clip = clip, .until = 0.19f, .each = Aiming()}; }
  // Keeps all of Run() but its hits, so a change to the common run shows up here too.
  Step Spring() {
    Step step = Run();
    step.hits = {{StepSpring, DamageReaction::BlowMin}};
    return step;
  }
  void ShowArm(float seconds) {
    Show({.name = looks.pounce,
          .node = "R_hand",
          .offset = {-1.5f, 0, 0},
          .degrees = {0, 90, 0},
          .loopSeconds = seconds});
  }
  void Vanish() {
    Show({.name = "EN1119_03_BlindTossin", .node = "spine2", .loopSeconds = 0.767f});
    SetVisible(false);
  }
  bool Glide() {
    // Adds 6.5 units a second to the way of the clip itself. Turning stops at about 0.05 of the
    // clip, so the rest of the unseen rush keeps its line and can be sidestepped.
    MoveBy(ClipWay() + Ahead() * (6.5f * DeltaSecond));
    if (ClipTime() <= 0.052173913f) Turn(ToTarget());
    return false;
  }
};

struct Enemy1117 : Blinder {
  Enemy1117() : Blinder(Plain) {}
};
// Also the class of forms 05 to 07 through the aliases below, whereas 04 belongs to the Roaring
// one. The kind does not follow the order of the numbers.
struct Enemy1119_02 : Blinder {
  Enemy1119_02() : Blinder(Blinding) {}
};
struct Enemy1119_03 : Blinder {
  Enemy1119_03() : Blinder(Roaring) {}
};
using Enemy1119_04 = Enemy1119_03;
using Enemy1119_05 = Enemy1119_02;
using Enemy1119_06 = Enemy1119_02;
using Enemy1119_07 = Enemy1119_02;

}  // namespace

ENEMY(Enemy1117)
ENEMY(Enemy1119_02)
ENEMY(Enemy1119_03)
ENEMY(Enemy1119_04)
ENEMY(Enemy1119_05)
ENEMY(Enemy1119_06)
ENEMY(Enemy1119_07)
