/*
 * Runs three kinds of one boss from a single class: the kind picks the row numbers, the lists of
 * attacks and the way to steel. Many flows are plain lists of steps, while dive, aside and the
 * dashes find their way through first and next functions. CheckHitAction watches the HP, reserving
 * absorb for the Steely kind and putting the Commanding one in haste. Absorb sets isSteel as it
 * begins, and lists, effects and the support ratio follow that flag. Rows must be initialised
 * before the shells and flows that read them.
 */
#include "base/change.hpp"
#include "base/format.hpp"
#include "battle/navigation.hpp"
#include "enemies/follower.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A great beast of the water, which no hit moves. It scratches, stamps and strikes with both fists, and dives to swim
// around the player and spout at him: whoever wounds it meanwhile throws it out of the water. Its kin turn to steel
// when they are nearly beaten, and then also dash. One is of steel from the start: it throws knives, and calls towers
// to its side.
class Enemy1707 : public EnemyScript {
 protected:
  // Steely hardens during the fight, Commanding as soon as it appears, and Plain not at all.
  enum Kind { Plain, Steely, Commanding };

 private:
  enum Attack { Near, ClawL, ClawR, StampRow, FistsRow };
  // The numbers of the rows that differ between the kinds. A kind that lacks an attack keeps
  // Chosen in its place.
  struct Rows {
    int middle, far, spout;
    int dash = Chosen, longDash = Chosen, wave = Chosen, strongClaw = Chosen, strongStamp = Chosen;  // of steel
    int knife = Chosen;
  };

  static constexpr const char* Jaw = "jaw1__AqTr__";

  // Out of its jaw, which it follows: to the right of that node.
  struct Spout : Shell {
    // With 2 seconds of life the hits run from 0.1 to 1.5 seconds. The last angle of the shape
    // turns it 90 degrees from the object, which matters for the fallback in OnMove.
    explicit Spout(EnemyScript* owner) : Shell(owner, 0.2790568f), end(SceneObject::New("SpoutEnd", object)) {
      life = 2;
      hitFrom = 0.05f;
      hitTo = 0.75f;
      shape = Sector{0, 22, 5, 90};
      reaction = DamageReaction::BlowNormal;
    }
    // Without a jaw
    Vec3 aim;
    Handle<SceneObject> end;
    void OnFired() override {
      aim = Ground::Way(owner->object->Position(), Target());
      OnMove();
      if (owner->GetNode(Jaw)) return Loop("EN1707_Watergun_Laser", {-1, -1, 0}, {75, 270, 0});
      // 22 is also the reach of the shape above, so what is seen and what hits end at the same
      // distance.
      end->Position(Ground::Flat(object->Position()) + aim * 22);
      Loop(Span("EN1707_Watergun_Laser", object, end));
    }
    void OnMove() override {
      const SceneObject* jaw = owner->GetNode(Jaw);
      // A jaw that points straight up or down has no direction over the ground. The spout then
      // looks 90 degrees to one side of the aim, which the 90 degrees in its shape cancel, so it
      // still goes to where the player stood at the shot.
      const bool tellsWay = jaw && Magnitude(Ground::Flat(jaw->Rotation() * Forward)) > 0.1f;
      object->Position(jaw ? jaw->Position() : owner->object->Position() + Up * 3);
      object->Rotation(tellsWay ? jaw->Rotation() : Quat::Look(Ground::Turned(aim, -90)));
    }
  };
  struct Wave : Shell {
    explicit Wave(EnemyScript* owner) : Shell(owner, 0.654486f) {
      shape = Cylinder{4.5f, 1};
      reaction = DamageReaction::BlowNormal;
    }
    void OnFired() override {
      // The rotation is taken over once, so the wave flies on straight even if the enemy turns
      // afterwards.
      const Quat rotation = owner->object->Rotation();
      object->Position(owner->object->Position() + rotation * Vec3{1.7f, 2.3f, 10});
      object->Rotation(rotation);
      // The owner is held as a plain EnemyScript, so the cast is right only while this shell is
      // made by an Enemy1707.
      Loop(static_cast<Enemy1707*>(owner)->Named("AbsorbSonic"), {}, {14, 238, 345});
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (30 * owner->DeltaSecond));
    }
  };

  // Hovers beside it and takes aim, then falls on the player. Where it strikes, the ground bursts.
  struct Knife : Shell {
    Knife(Enemy1707* owner, float delay, float aside, float height)
        : Shell(owner, 0.93109864f), delay(delay), place{aside, height, 0} {
      // Hovering ends 3.666 seconds after the delay and the burst is over 2.1 seconds after
      // landing, which leaves about 4.2 seconds for the fall.
      life = delay + 10;
      shape = Cylinder{2, 1};
      // One for the fall and one for the burst of the ground; HitAgain opens the second.
      strikes = 2;
      row = owner->rows.knife;
    }
    const float delay;
    const Vec3 place;
    Trajectory::Straight flight{.speed = 60, .way = {}};
    enum { Hovering, Falling, Landed } state = Hovering;
    float landedAt = 0;
    void OnFired() override {
      // The same six knives are thrown again and again, so the state and the hit window of the
      // last throw must be reset.
      state = Hovering;
      hitFrom = delay / life;
      hitTo = 1;
      object->Position(owner->object->Position() + owner->object->Rotation() * place);
      Loop("EN1707_KnifeBulletLoop");
    }
    void OnMove() override {
      if (state == Hovering) {
        object->Rotation(Quat::Look(Target() - object->Position()));
        // A knife with a delay of 0.5 hovers until 4.166 seconds. Until then it keeps pointing at
        // the player; the place he has at that moment is where it flies to.
        if (Age() <= delay + 3.666f) return;
        state = Falling;
        flight.Begin(*object, object->Position(), Target());
        Loop("EN1707_KnifeBulletEnd");
      } else if (state == Falling && flight.Step(*object, owner->DeltaSecond)) {
        state = Landed;
        landedAt = Age();
        // The ground bursts 1.5 seconds after the landing and hurts for 0.2 seconds. The window is
        // a fraction of life, hence the division.
        hitFrom = (landedAt + 1.5f) / life;
        hitTo = (landedAt + 1.7f) / life;
        Loop("EN1707_KnifeHit");
        HitAgain();
      } else if (state == Landed && Age() > landedAt + 2.1f) {
        Lose();
      }
    }
  };

  const Kind kind;
  // Rows 0 to 4 are those of Attack, and the kinds count on from 5 in an order of their own. Row 5
  // is thus the middle distance for Plain but the dash for the others.
  const Rows rows = kind == Plain    ? Rows{5, 6, 7}
                    : kind == Steely ? Rows{9, 11, 12, 5, 10, 6, 7, 8}
                                     : Rows{10, 12, 13, 5, 11, 6, 7, 8, 9};
  Spout spout{this};
  Wave wave{this};
  Knife knives[6]{{this, 0.5f, 6, 16},   {this, 1.69f, -6, 16}, {this, 0.97f, 10, 9},
                  {this, 1.24f, -10, 9}, {this, 1.54f, 6, 2},   {this, 0.82f, -6, 2}};
  std::vector<Handle<Follower>> towers;
  EnemyUtility::SpecialDownChecker wounds{0.05f};
  // isWounded holds for one dive and isCircling for one stretch of swimming. isSteel and isInHaste
  // stay until it appears again.
  bool isWounded = false, isSteel = false, isCircling = false, isInHaste = false;
  // The first runs down, not up: Submerge sets it to 5 and SwimOn takes the time away. The second
  // counts the seconds since it was thrown out of the water.
  float swum = 0, thrown = 0;  // seconds
  int spouts = 0, dashes = 0;
  Vec3 course, bend;
  Running glow;
  Handle<SceneObject> spine, cursor;
  float under = 0;  // 1: it is aimed at just above the water

  Move walk{"mov_f", [this] { ComeNear(); }};
  Move stepB{"step_b"}, stepL{"step_l"}, stepR{"step_r"};
  Move turnL{"turn45_l"}, turnR{"turn45_r"}, halfL{"turn135_l"}, halfR{"turn135_r"};

  Flow rage{.steps = {{.clip = "drumming_st"}, {.clip = "drumming_lp"}, {.clip = "drumming_ed"}},
            .kind = ActionKind::Attack};
  // These steps are copied into the flows below and must therefore be declared before them.
  Step left = Claw("atk_hand_l", ClawL), right = Claw("atk_hand_r", ClawR);
  // Only the right arm has a strong claw, so the strong combinations still use the ordinary left
  // one.
  Step strongRight = Claw("atk_hand_r", rows.strongClaw);
  Flow clawL{{left}}, clawR{{right}}, clawsL{{left, right}}, clawsR{{right, left}};
  Flow strongClawR{{strongRight}}, strongClawsL{{left, strongRight}}, strongClawsR{{strongRight, left}};
  // Stamps leaves its clip about halfway, just after the blow's window closes at 0.5, and goes
  // over into the left claw.
  Flow stamp{{Stamp("atk_handstamp_direct", StampRow, {0.48f, 0.65f}, 1)}},
      strongStamp{{Stamp("atk_handstamp_direct", rows.strongStamp, {0.48f, 0.65f}, 1, 1 / 1.2f)}},
      stamps{{Stamp("atk_handstamp", StampRow, {0.38f, 0.5f}, 0.50015f), left}};
  // It turns to the player throughout the raising and the charging but no more in the strike, so
  // the direction is settled when the fists come down.
  Step raise{.clip = "sledgehammmer_st", .begin = [this] { Warn(6); }, .each = [this] { return Aim(1); }};
  Step charge{.clip = "sledgehammmer_crg", .each = [this] { return Aim(1); }};
  Step strike{.clip = "sledgehammmer_ed", .hits = {{FistsRow, DamageReaction::BlowMin}}, .blows = {{0.08f, 0.3f}}};
  Flow fists{{raise, charge, strike}}, fistsAndClaw{{raise, charge, strike, right}};
  // It begins with the step towards the player's side, and next jumps over the other one: 0 or 1
  // leads to 2, and from there it goes on in order.
  Flow aside{.steps = {{.clip = "step_l"}, {.clip = "step_r"}, raise, charge, strike, left, right},
             .first = [this] { return TargetAngle() < 0 ? 0 : 1; },
             .next = [](int done) { return done < 2 ? 2 : done + 1; }};

  // Under water
  enum Dive { Under, Start, Swim, SpoutL, SpoutR, Breach, Out, Thrown, Falling, Down, Rise };
  // The steps must stand in the order of Dive, as NextDive takes their index for that enum. An
  // undisturbed dive goes Under, Start, Swim, a spout, Start, Swim, Breach, Out. The four from
  // Thrown on are reached only by a wound.
  Flow dive{.steps = {{.clip = "dive_st", .begin = [this] { Submerge(); }, .each = [this] { return Suffers(); }},
                      {.clip = "atk_breaching2_st", .each = [this] { return Suffers(); }},
                      {.clip = "atk_breaching2_lp",
                       .until = Never,
                       .begin =
                           [this] {
                             // It sets off at 45 degrees to one side, and the bend pulls to the
                             // other with equal strength. After one second the two add up to
                             // straight ahead, about 14 units a second, and later it swings
                             // across.
                             isCircling = false;
                             course = Ground::Turned(Ahead(), 45) * 10;
                             bend = Ground::Turned(Ahead(), -45) * 10;
                           },
                       .each = [this] { return SwimOn(); }},
                      Spouting("atk_watergun_shot_l"),
                      Spouting("atk_watergun_shot_r"),
                      {.clip = "atk_breaching2_ed"},
                      {.clip = "dive_ed"},
                      {.clip = "dmg_diving_st", .begin = [this] { thrown = 0; }, .each = [this] { Fly(); }},
                      {.clip = "dmg_diving_fall",
                       .until = Never,
                       .each = [this] { return Fly(); },
                       .end = [this] { Land(); }},
                      {.clip = "dmg_diving_down"},
                      {.clip = "atk_breaching_ed"}},
            .next = [this](int done) { return NextDive(static_cast<Dive>(done)); }};

  // Of steel
  Flow absorb{{{.clip = "atk_throw",
                .hits = {{rows.wave, DamageReaction::BlowNormal}},
                .fires = {&wave},
                .begin = [this] { TurnToSteel(); },
                .each =
                    [this] {
                      // The turning stops at 0.6, a little before the wave is fired at 0.654, so
                      // the player can see where it will go.
                      if (ClipTime() >= 0.327243f && ClipTime() <= 0.5999455f) Turn(ToTarget());
                    }}}};
  // The knives appear about 4.5 seconds in. The first falls at about 8.6 seconds and the last at
  // 9.8, when the two clips are over and the claw comes. That claw has neither hits nor blows and
  // is only a gesture.
  Flow throwing{{{.clip = "atk_thousands_st", .seconds = 4.8f, .hits = {{rows.knife}}, .fires = All(knives)},
                 {.clip = "atk_thousands_lp", .seconds = 5},
                 {.clip = "atk_hand_l_st"},
                 {.clip = "atk_hand_l"},
                 {.clip = "idle", .until = 0.8f}}};
  // The clips of fists without the hits; ShowAttacks ties CallTower to the second one.
  Flow calling{.steps = {{.clip = "sledgehammmer_st"},
                         {.clip = "sledgehammmer_crg"},
                         {.clip = "sledgehammmer_ed", .isHarmless = true}},
               .kind = ActionKind::Attack};
  Flow dash = Dashing(rows.dash, 1), longDash = Dashing(rows.longDash, 2);

 public:
  explicit Enemy1707(Kind kind = Plain) : EnemyScript(1707), kind(kind) {
    thinkFrames = 30;
    anger.flow = &rage;
    // Plain calms down after 3000 frames, while the anger of the others does not end by time.
    anger.frames = kind == Plain ? 3000 : Never;
    if (kind == Steely) anger.checker = EnemyUtility::RatioChecker({{0.75f, 1}});
    ways = {{&walk}, {&stepL}, {&stepR}, {&stepB}, {&turnL}, {&turnR}};
    ways.farL = {&halfL};
    ways.farR = {&halfR};
    ways.far = 120;
    appearance = {"encounter2"};
    dead = {"dead"};
    if (kind == Commanding) {
      // It has no rage to play, being steel from the start.
      anger.flow = nullptr;
      At("encounter2", 0, [this] {
        ShowAt(object->Position() + ToTarget() * 5, object->Rotation(),
               {.name = "EN1708_AppearSphere", .offset = {-1.53f, 4.5f, 3.15f}, .degrees = {0, 180, 0}});
      });
    }
    ShowAttacks();
  }

  void SetUp() override {
    using enum Definition::EnemyAnotherTypeCategory;
    const auto type = GetCategory();
    SetUpBoss();
    individualSetting.EnableDeadCollision = true;
    individualSetting.RaidFilm = type == Large ? 12 : type == Small ? 13 : 11;
    ChooseOnly({Near, rows.middle, rows.far});
    if (IsRaidBoss && IsRaidFirstEncount) {
      appearance = {"wtr_gorilla_op_mb"};
      emerges = true;
    }
    // The marker does not hang on the spine itself but on a node of its own, which ActLate moves
    // between the spine and the water.
    spine = GetTargetCursorTransform();
    marker_ = cursor = SceneObject::New("nodeMarker", object);

    const bool isOfKin = EnemyId == 1708;
    for (auto part : {"normal_head_rare__AqSp05__", "normal_l_back_fin_rare__AqSp04__",
                      "normal_r_back_fin_rare__AqSp14__", "normal_tail_rare__AqSp06__"})
      ShowPart(part, isOfKin);
    if (kind == Plain) return;
    // Named returns a temporary, so the texts are kept in a member that outlives this call.
    mist_ = {Named("MistSpine"), Named("MistArm")};
    Wear({.name = mist_.first, .node = "spine02", .offset = {0, 0.5f, 0}});
    Wear({.name = mist_.second, .node = "l_forearm_tw", .offset = {0.37f, 0.33f, 0.2f}, .degrees = {340, 91, 0}});
    Wear({.name = mist_.second, .node = "r_forearm_tw", .offset = {0.37f, 0.33f, -0.2f}, .degrees = {20, 269, 0}});
  }
  void Appear() override {
    isSteel = isInHaste = false;
    glow = nullptr;
    EnemyScript::Appear();
    // With 0.3 of its HP or less it hardens at once, without waiting for the next hit.
    if (kind == Steely && !IsImmortal()) CheckHitAction();  // it may come back wounded
    if (kind != Commanding) return;
    towers = Follower::Lead(9121, 0);
    // Haste from an earlier fight would otherwise still speed up its clips.
    m_AnimBase.ChangeSpeed(EnemyAnime::SpeedPart::Tension, 1);
    Reserve(absorb);
  }
  void EachFrame() override {
    m_AtkParam.m_SupportRatio = isSteel || IsAngry() ? 1.2f : 1;
    if (isInHaste) m_AnimBase.ChangeSpeed(EnemyAnime::SpeedPart::Tension, 1.1f);
    // The glow needs both steel and a visible aura, which a dive takes away for a while. Checking
    // it here brings it back when the aura returns.
    if (!isSteel || !HasAura())
      glow = nullptr;
    else if (!glow)
      glow = Loop({.name = Named("AbsorbPhoton"),
                   .node = "r_forearm_tw",
                   .offset = {-1.42f, 0, -0.18f},
                   .degrees = {339, 91.7f, 342.7f}});
  }
  void ActLate() override {
    EnemyScript::ActLate();
    if (!spine) return;
    constexpr float PerSecond = 5;
    // 5 a second means the marker takes 0.2 seconds from one place to the other instead of
    // jumping.
    under = std::clamp(under + (IsUnderWater() ? PerSecond : -PerSecond) * DeltaSecond, 0.0f, 1.0f);
    cursor->Position(Lerp(spine->Position(), object->Position() + Up * (2 * m_fBaseScale), under));
  }
  void Darken() override { glow = nullptr; }
  void OnDead() override {
    for (auto& tower : towers)
      if (tower) tower->Dismiss();
  }
  void CheckHitAction() override {
    // Hardening comes before the test below, which then already finds absorb reserved.
    if (kind == Steely && !IsImmortal() && GetHPRate() <= 0.3f) Harden();
    // Once set it stays, even if the HP should rise again.
    isInHaste |= kind == Commanding && !IsImmortal() && GetHPRate() <= 0.5f;
    // From the moment absorb is reserved, the base no longer reacts to hits, so neither anger nor
    // a flinch can get in before the change.
    if (!isSteel && !IsReserved(absorb)) EnemyScript::CheckHitAction();
  }
  // For the two kinds of steel the time brings the same change as low HP does, whatever HP is
  // left.
  bool OnTimedSpecialAction() override {
    if (kind == Plain) return EnemyScript::OnTimedSpecialAction();
    if (kind == Steely) Harden();
    isInHaste = kind == Commanding;
    return true;
  }

  Flow* ChooseAttack(int row) override {
    // A negative angle means that the player is on the left, and the claw on his side begins.
    const bool isLeft = TargetAngle() < 0;
    if (kind == Commanding) return Command(row);
    if (isSteel) {
      // In steel the fists and the sidestep drop out. The dash comes in, and the strong stamp has
      // the greatest weight in the middle and far rows.
      if (row == Near)
        return Draw({{&dive, 10},
                     {isLeft ? &clawL : &strongClawR, 30},
                     {isLeft ? &strongClawsL : &strongClawsR, 25},
                     {&strongStamp, 30},
                     {&dash, 5}});
      if (row == rows.middle) return Draw({{&dive, 25}, {&strongStamp, 60}, {&dash, 10}, {&longDash, 5}});
      return row == rows.far ? Draw({{&strongStamp, 50}, {&dash, 30}, {&longDash, 20}}) : nullptr;
    }
    Flow *claw = isLeft ? &clawL : &clawR, *claws = isLeft ? &clawsL : &clawsR;
    if (row == Near)
      return IsAngry() ? Draw({{claw, 15}, {claws, 20}, {&stamp, 15}, {&fists, 20}, {&aside, 15}, {&dive, 15}})
                       : Draw({{claw, 35}, {claws, 15}, {&stamp, 15}, {&fists, 15}, {&aside, 10}, {&dive, 10}});
    if (row == rows.middle)
      return IsAngry() ? Draw({{&stamp, 15}, {&stamps, 25}, {&fists, 15}, {&fistsAndClaw, 25}, {&dive, 20}})
                       : Draw({{&stamp, 20}, {&stamps, 20}, {&fists, 20}, {&fistsAndClaw, 20}, {&dive, 20}});
    if (row != rows.far) return nullptr;
    return IsAngry() ? Draw({{&stamp, 20}, {&stamps, 50}, {&dive, 30}})
                     : Draw({{&stamp, 35}, {&stamps, 35}, {&dive, 30}});
  }

 private:
  std::pair<std::string, std::string> mist_;

  // Turns to the player up to a given part of the clip. It returns false so that it can serve as a
  // step's each without ending the step.
  bool Aim(float until) {
    if (ClipTime() < until) Turn(ToTarget());
    return false;
  }
  Step Claw(const char* clip, int row) {
    return {.clip = clip, .hits = {{row}}, .blows = {{0.18f, 0.4f}}, .begin = [this] { Warn(5); }};
  }
  // The last two numbers differ in meaning: until ends the step at that part of the clip, speed
  // sets how fast it plays. It aims only during the first fifth.
  Step Stamp(const char* clip, int row, Blow blow, float until, float speed = 1) {
    return {.clip = clip,
            .speed = speed,
            .hits = {{row}},
            .blows = {blow},
            .until = until,
            .begin = [this] { Warn(4); },
            .each = [this] { return Aim(0.2f); }};
  }

  bool IsUnderWater() const {
    // Told by the clip, so it also holds for the diving part of the long dash. Of the clips for
    // being thrown out only the first counts.
    const std::string_view clip = m_AnimBase.GetClip();
    return clip.starts_with("dive_") || clip.starts_with("atk_breaching2") || clip.starts_with("atk_watergun") ||
           clip == "dmg_diving_st";
  }
  // A dive starts with five seconds of swimming and one spout. Wounds count from the HP it dives
  // with, so earlier losses do not throw it out.
  void Submerge() {
    isWounded = false;
    swum = 5;
    spouts = 1;
    wounds = EnemyUtility::SpecialDownChecker(0.05f);
    wounds.IsLock = IsImmortal();
    wounds.SetBeginHPRatio(GetHPRate());
  }
  // Once true it stays true for the dive. As a step's result it ends that step, and NextDive then
  // finds the flag.
  bool Suffers() { return isWounded |= wounds.CheckSpecialDownDamage(GetHPRate()); }
  Step Spouting(const char* clip) {
    return {.clip = clip,
            .seconds = 2.8f,
            .hits = {{rows.spout, DamageReaction::BlowNormal}},
            .fires = {&spout},
            .each =
                [this] {
                  // The turning lasts 0.27 seconds of the 2.8, and the spout follows at 0.78.
                  // Aim's false is dropped here, as only a wound may end the step early. The spout
                  // is then cleared by the end function, since it could outlast a step cut short.
                  Aim(0.0952381f);
                  return Suffers();
                },
            .end = [this] { Clean(spout); }};
  }
  // In a bend to the edge, then along it.
  bool SwimOn() {
    const Vec3 here = Ground::Flat(object->Position());
    Vec3 way;
    // Once at the edge it keeps circling until the next stretch, even if it drifts inwards a
    // little.
    isCircling |= IsNearEdge(5);
    if (isCircling) {
      // The position is turned around the map's origin by 40 degrees a second, so a full round
      // would take 9 seconds, and the speed grows with the distance from the middle.
      way = Ground::Turned(here, -40 * DeltaSecond) - here;
    } else {
      course = course + bend * DeltaSecond;
      way = course * DeltaSecond;
    }
    if (way != Vec3()) object->Rotation(Quat::Look(way));
    MoveBy(way);
    swum -= DeltaSecond;
    // With a spout left it stops below 2, after about three seconds. The time does not run during
    // the spout, so the second stretch gets the remaining two.
    return Suffers() || swum < (spouts > 0 ? 2.0f : 0.0f);
  }
  int NextDive(Dive done) {
    // This must come first, as a wound overrides the ordinary way from any step up to the spouts.
    // From Breach on it can no longer be thrown.
    if (done <= SpoutR && isWounded) return Thrown;
    // The counter is 1 at the first stretch, which gives a spout, and 0 at the second, which gives
    // Breach.
    if (done == Swim) return spouts-- < 1 ? Breach : TargetAngle() < 0 ? SpoutL : SpoutR;
    if (done == SpoutL || done == SpoutR) return Start;
    return done == Out ? End : done + 1;
  }
  // True when it is down again.
  bool Fly() {
    // The height follows from the time alone and the move makes up the difference, so errors do
    // not add up. It peaks at about 10.3 units after 0.46 seconds and is back at 0 after 0.92. The
    // first step of the throw ignores the result; only the falling step ends by it.
    thrown += DeltaSecond;
    const float height = std::max(45 * thrown - 49 * thrown * thrown, 0.0f);
    MoveBy(Up * (height - object->Position().y));
    return height <= 0;
  }

  // This kind neither dives nor dashes twice. Towers are called only in haste, at any of the three
  // distances.
  Flow* Command(int row) {
    const bool isLeft = TargetAngle() < 0;
    Flow *claw = isLeft ? &clawL : &strongClawR, *claws = isLeft ? &strongClawsL : &strongClawsR;
    if (row == Near)
      return isInHaste ? Draw({{&fists, 10}, {claw, 20}, {claws, 15}, {&strongStamp, 30}, {&calling, 25}})
                       : Draw({{&fists, 15}, {claw, 25}, {claws, 25}, {&strongStamp, 30}, {&dash, 5}});
    if (row == rows.middle)
      return isInHaste ? Draw({{&strongStamp, 40}, {&dash, 5}, {&throwing, 35}, {&calling, 20}})
                       : Draw({{&strongStamp, 65}, {&dash, 10}, {&throwing, 25}});
    if (row != rows.far) return nullptr;
    return isInHaste ? Draw({{&dash, 30}, {&throwing, 60}, {&calling, 10}}) : Draw({{&dash, 40}, {&throwing, 60}});
  }
  // Beside it, where none stands yet and the map has room.
  void CallTower() {
    // Without a free tower nothing happens, though the gesture has been played.
    const auto free = std::find_if(towers.begin(), towers.end(), [](auto& one) { return one && one->IsFree(); });
    if (free == towers.end()) return;
    // Tries the two places diagonally in front first, then the two behind, each ten units away.
    for (float degrees : {-45, 45, -135, 135}) {
      const Vec3 place = Ground::Flat(object->Position()) + Ground::Turned(Ahead(), degrees) * 10;
      const auto isThere = [&](auto& one) {
        return one && !one->IsFree() && Ground::Distance(one->object->Position(), place) <= 3;
      };
      // A place is skipped if it lies less than 10 units from the rim or if a tower already called
      // stands within 3 units of it.
      if (Magnitude(place) > Battle::Navigation::MapRadius() - 10 || std::any_of(towers.begin(), towers.end(), isThere))
        continue;
      return (*free)->Call(place, {});
    }
    (*free)->Call({}, {});
  }

  void Harden() {
    // HP and time can both ask for this, and a second request during absorb or after it must not
    // start it again.
    if (!isSteel && !IsIn(absorb)) Reserve(absorb);
  }
  void TurnToSteel() {
    if (!Once(isSteel)) return;
    tint.isAngry = false;
  }

  // Step 0 is the run, 1 and 2 are the turns, and whatever follows is the way out. The number of
  // turns is one less than that of the runs: with 1 it runs, turns and runs again.
  Flow Dashing(int row, int turns) {
    const auto turning = [this](const char* clip) -> Step {
      return {.clip = clip, .each = [this] {
                if (ClipTime() >= 0.8f) Turn(ToTarget(), 4);
              }};
    };
    std::vector<Step> steps{{.clip = "run_f",
                             .speed = 1.5f,
                             .hits = {{row, DamageReaction::BlowNormal}},
                             .until = 2,
                             .each =
                                 [this] {
                                   MoveBy(Ahead() * (22.5f * DeltaSecond));
                                   if (ClipTime() >= 0.25f) Turn(ToTarget(), 0.5f);
                                   // The edge ends the run only while it heads outwards. Without
                                   // the second test a run that starts at the rim would be over at
                                   // once.
                                   return IsNearEdge(1) && Dot(Ahead(), object->Position()) > 0;
                                 }},
                            turning("turn135_l"),
                            turning("turn135_r")};
    // Only the long dash gets a dive at the end. These steps do not check for wounds, so nobody
    // can throw it out here.
    if (turns > 1)
      steps.insert(steps.end(), {{.clip = "dive_st"},
                                 {.clip = "atk_breaching2_st"},
                                 {.clip = "atk_breaching2_lp"},
                                 {.clip = "atk_breaching2_ed"},
                                 {.clip = "dive_ed"}});
    return {.steps = std::move(steps),
            .first =
                [this, turns] {
                  // Set anew at each start, because the counter has been used up by the last dash.
                  dashes = turns;
                  return 0;
                },
            .next =
                [this](int done) {
                  if (done == 1 || done == 2) return 0;
                  // After a run with turns left it goes to 1 or 2. Otherwise the result is at
                  // least 3, which skips the turns: the end of the short dash, the dive of the
                  // long one. From 3 on it counts up, and the counter is not touched.
                  return done == 0 && dashes-- > 0 ? TargetAngle() > 0 ? 1 : 2 : std::max(done + 1, 3);
                }};
  }

  // What it looks like

  // Its effects when it has turned to steel. Some forms have their own.
  std::string Named(std::string_view role) const {
    // Form 4 and above have one prefix for every role. Below that, "Slash_L" becomes
    // "EN1708_Slash_L" while "AbsorbAura" becomes "EN1707_AbsorbAura".
    if (Form >= 4) return Format("EN1708_04_{0}", role);
    const bool isOwn =
        role.starts_with("Slash") || role.starts_with("Stamp") || (Form == 3 && role.starts_with("Mist"));
    return Format(isOwn ? "EN1708_{0}" : "EN1707_{0}", role);
  }
  void ShowAttacks() {
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{{"dive_st", 0.38f, {"EN1707_DiveStart", {}, {0, 0, 2}}},
              {"dive_ed", 0.24f, {"EN1707_DiveEnd", {}, {0, 0, -1}}},
              {"atk_breaching2_st", 0, {"EN1707_BreachingSmoke01"}},
              {"atk_breaching2_lp", 0, {"EN1707_BreachingSmoke02", Itself, {}, {}, 2.6f}},
              {"atk_breaching2_ed", 0, {"EN1707_DiveStart", {}, {0, 0, 2}}},
              {"dmg_diving_st", 0, {"EN1707_DiveDownSmoke"}},
              {"drumming_ed", 0.022505626f, {"EN1707_RageLocal", "spine02", {0, 2.2f, 0}, {0, 270, 180}}},
              {"drumming_ed", 0, {"EN1707_RageWorld", {}, {0, 5, 2.5f}}},
              {"atk_thousands_st", 0, {"EN1707_KnifeStart", "spine01", {}, {}, 4.5f}},
              {"atk_thousands_st", 0.3103662f, {"EN1707_KnifeRing", {}, {0, 0.01f, 0}}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    At("wtr_gorilla_op_mb", 0,
       {.name = "EN1707_AppearSwim", .node = "neck1_4aiming", .offset = {0, -4, 0}, .loopSeconds = 5, .height = 0});
    // The gates open at the knives' places about 3.3 seconds into the clip, some 1.2 seconds
    // before the knives come out of them.
    for (auto& knife : knives)
      At("atk_thousands_st", 0.68280566f, {.name = "EN1707_KnifeGate", .offset = knife.place, .loopSeconds = 1.533f});
    // Calling ends with the same clip. Naming the flows keeps the shock wave away from its
    // harmless blow.
    for (Flow* blow : {&fists, &fistsAndClaw, &aside}) {
      At(*blow, strike.clip, 0.090009004f, {.name = "EN1707_ShockWave", .offset = {-0.9f, 0, 8.5f}});
      At(*blow, strike.clip, 0.12001201f, {.name = "EN1707_ShockWaveSmoke", .offset = {-0.9f, 0, 8.5f}});
    }
    // Where its neck comes out of the water.
    static constexpr std::tuple<float, const char*, float> splashes[]{{0.26085824f, "EN1707_AppearSprash", 2.8f},
                                                                      {0.3991131f, "EN1707_AppearSprash", -10.5f},
                                                                      {0.53032476f, "EN1707_AppearAppear", -6.95f},
                                                                      {0.7082301f, "EN1707_AppearSprash", 7.88f}};
    for (auto& [moment, effect, ahead] : splashes)
      At("wtr_gorilla_op_mb", moment, [this, effect = effect, ahead = ahead] {
        // The effect is put on the water below the neck, at the place the neck has at that moment,
        // and does not follow it. Without the node the enemy's own place serves.
        const SceneObject* neck = GetNode("neck1_4aiming");
        ShowAt(Ground::Flat((neck ? neck : object)->Position()), {}, {.name = effect, .offset = {0, 0, ahead}});
      });
    At(calling, "sledgehammmer_crg", 0.8f, [this] { CallTower(); });
    for (auto gun : {"atk_watergun_shot_l", "atk_watergun_shot_r"}) {
      At(gun, 0.0348821f, Effect{.name = "EN1707_DiveEnd"});
      At(gun, 0.9292591f, Effect{.name = "EN1707_DiveStart"});
      At(gun, 0.2790568f,
         {.name = "EN1707_Watergun_Muzzle", .node = "jaw1__AqTr__", .offset = {-1, -1, 0}, .degrees = {75, 270, 180}});
    }
    At("wtr_gorilla_op_mb", 0.65214556f, [this] { SetAura(true); });
    // A drawn clip shows how it leaps over the water.
    At("atk_breaching2_ed", 0.4f, [this] { m_AnimBase.IsDrawn() ? SetAura(false) : SetVisible(false); });
    // Brings back both the aura and the body, whichever of them the leap has hidden. A wound
    // cannot skip this, as it can only throw the enemy out before the leap.
    At("dive_ed", 0.2f, [this] {
      SetAura(true);
      SetVisible(true);
    });
    At("atk_hand_l", 0.18454936f, [this] {
      // The claw that closes the throwing of knives hits nothing, so it shows no slash either.
      if (!IsIn(throwing)) ShowStrong("Slash_L", {0, 2.4f, isSteel ? 4.5f : 5.5f});
    });
    At("atk_hand_r", 0.18454936f, [this] { ShowStrong("Slash_R", {0, 2.4f, isSteel ? 4.5f : 5.5f}); });
    for (auto [clip, moment] : {std::pair{"atk_handstamp_direct", 0.4875f}, {"atk_handstamp", 0.3843844f}})
      At(clip, moment, [this] {
        ShowStrong("Stamp_Stamp", {0, 0, 10});
        ShowStrong("Stamp_Smoke", {0, 0, 10});
      });

    // The name is made when the effect shows, since this function runs in the constructor, and
    // Form may not be settled by then.
    At("atk_throw", 0.13635124f, [this] { Show({.name = Named("AbsorbAbsorb"), .offset = {0.28f, 0.1f, 5.9f}}); });
    At("atk_throw", 0.17262067f, [this] { Show({.name = Named("AbsorbCharge"), .node = "attach"}); });
    At("atk_throw", 0.3089719f, [this] {
      Show({.name = Named("AbsorbAura"),
            .node = "r_forearm_tw",
            .offset = {-1.5f, -0.15f, 0},
            .degrees = {346, 100, 349}});
    });
    Hits("run_f", 0.33f, 1.67f);
  }
  // Before it is steel, the kin look like the plain enemy too; Named is asked only afterwards.
  void ShowStrong(const char* role, Vec3 offset) {
    Show({.name = isSteel ? Named(role) : Format("EN1707_{0}", role), .offset = offset});
  }
};

using Enemy1708 = Enemy1707;
// The aliases _04, _05 and _06 below are this type as well.
struct Enemy1708_02 : Enemy1707 {
  Enemy1708_02() : Enemy1707(Steely) {}
};
struct Enemy1708_03 : Enemy1707 {
  Enemy1708_03() : Enemy1707(Commanding) {}
};
using Enemy1708_04 = Enemy1708_02;
using Enemy1708_05 = Enemy1708_02;
using Enemy1708_06 = Enemy1708_02;

}  // namespace

ENEMY(Enemy1707)
ENEMY(Enemy1708)
ENEMY(Enemy1708_02)
ENEMY(Enemy1708_03)
ENEMY(Enemy1708_04)
ENEMY(Enemy1708_05)
ENEMY(Enemy1708_06)
