/*
 * Gives the great cats their shared steps, flows and moves, from which each kind draws its
 * attacks. Small builders make the steps, and the flows join them, many choosing the side as they
 * start. Think turns guidelines into moves, where Approach and TurnAround hand over to each other
 * by angle and range. The rushes and the grip keep their state in members that the first step of
 * their flow resets, so those flows have to begin there. Blows belong to the steps; the clip
 * events set in the constructor only add sights and sounds.
 */
#pragma once
#include "battle/effects/effect_instance.hpp"
#include "enemies/enemy_script.hpp"

// Great cats. They claw and stamp, rush at the player, and pin him down to chew on him. Nothing but a stun interrupts
// them. What each kind can do besides, and how often, is its own.
class Panther : public EnemyScript {
 protected:
  enum Row { Near, Claws, Stamps, Back, Pounce, Rushing };  // those that all have, and of warnings
  struct Nature {
    int hold, spring;    // rows of its attacks
    float kicks = 0.5f;  // how often it kicks who stands behind it
    int rushes = 1;      // after the first
    bool isOfSnow = false, lunges = false, isStrong = false;
  };

  // Fire below the player.
  struct Pillar : Shell {
    explicit Pillar(EnemyScript* owner) : Shell(owner, 0.4f) {
      life = 2;
      hitFrom = 0.325f;
      shape = Cylinder{2, 0.3f};
      reaction = DamageReaction::BlowNormal;
    }
    std::string_view effect;
    void OnFired() override {
      // The player's place is taken once, so the fire doesn't follow him while it waits for
      // hitFrom.
      object->Position(Ground::Flat(Target()));
      object->Rotation(Quat::Look(Ground::Way(owner->object->Position(), object->Position())));
      Loop(effect);
    }
  };

  Panther(uint32_t number, const Nature& nature) : EnemyScript(number), nature(nature) {
    m_AIBase.isStandAlone = true;
    anger.flow = &rage;
    anger.frames = 3000;
    appearance = {"encounter"};
    wait = {"idle2"};
    stun = {"idle_osuwari"};
    head = "head";

    // Shown at the moment at which Swipe begins to lunge. The events ask IsConjuring when they
    // come; asked directly in this constructor, the override of a derived class would not be
    // reached.
    At("atk_hikkaki_l_fst", 4 / 11.0f, [this] { Sweep(0, false); });
    At("atk_hikkaki_r_fst", 4 / 11.0f, [this] { Sweep(0, true); });
    At("atk_stamp_l", 0.16f, [this] { Sweep(-60, false); });
    At("atk_stamp_r", 0.16f, [this] { Sweep(60, true); });
    At("atk_tobikakari", 0.32f, [this] {
      if (IsConjuring()) return;
      trail_ = Surround("EN1103_Tackle", {.size = 9,
                                          .color = Color{1, 1, 1, 0.4f},  // it is wide enough to hide a fight
                                          .offset = {0, 2, 6}});
    });
    At("atk_tobikakari", 0.416f, [this] { Sweep(0, true); });
    // PounceWith drops the trail at its end as well, for a pounce that is cut off before this.
    At("atk_tobikakari", 0.44f, [this] { trail_ = nullptr; });

    const bool isOfSnow = nature.isOfSnow;
    const std::string_view smoke = isOfSnow ? "EN1120_Dead_Smoke01_02_Snow" : "EN1116_Dead_Smoke01_02_Forest";
    At("event_panther_op_b", 0.07565875f,
       {.name = isOfSnow ? "EN1120_Appear_Hit_Snow" : "EN1116_Appear_Hit_Forest", .offset = {0, 0, 2.5f}});
    At("event_panther_op_b", 0.086964086f, "jump_ed");
    At("event_panther_op_b", 0.47830248f, "shout_l");
    At("event_panther_op_b", 0.43047222f,
       {.name = isOfSnow ? "EN1120_Appear_Shout_Snow" : "EN1116_Appear_Shout_Forest",
        .node = "head",
        .offset = {0.05f, 0.7f, 0}});
    At("dead_02", 0.14211273f, {.name = smoke, .offset = {2.7f, 0.1f, 4.7f}, .degrees = {270, 0, 0}});
    At("dead_02", 0.28422546f, {.name = smoke, .offset = {-2.3f, 0.1f, 5.7f}, .degrees = {270, 0, 0}});
    At("dead_02", 0.726354f,
       {.name = isOfSnow ? "EN1120_Dead_Smoke03_Snow" : "EN1116_Dead_Smoke03_Forest",
        .offset = {0, 0.1f, 6.7f},
        .degrees = {270, 0, 0}});

    for (auto claw : {"atk_hikkaki_l_fst", "atk_hikkaki_r_fst"}) Sounds(claw, 0.35f, "hikkaki_l");
    for (auto stamp : {"atk_stamp_l", "atk_stamp_r"}) Sounds(stamp, 0.16f, "hikkaki_s");
    for (auto blow : {"atk_back_l", "atk_back_r", "atk_tossin_atk", "atk_nyangoro"}) Sounds(blow, 0.35f, "attack");
    Sounds("atk_tossin_st", 0, "voice");
    Sounds("atk_tossin_atk_slip", 0.35f, "slip");
    Sounds("atk_tobikakari", 0.3f, "jump_st");
    Sounds("atk_nyangoro_st", 0.36f, "jump_st");
    for (auto roar : {"encounter", "shout"}) Sounds(roar, 0.33f, "shout_l");
    for (auto way : {"mov_f", "mov_l", "mov_r"}) Sounds(way, 0.5f, "move", true);
    for (auto step : {"step_f", "step_l", "step_r"}) Sounds(step, 0.1f, "step");
    for (auto end : {"dead", "dead_02"}) Sounds(end, 0, "death");
  }

  // Has to stay above the flows, whose initializers read it: members are built in the order in
  // which they are declared.
  const Nature nature;
  virtual Flow* ChooseBack() { return &kick; }        // against who stands behind it
  virtual void Warn(Row) {}                           // before it pounces, rushes or claws
  virtual bool IsConjuring() const { return false; }  // its paws strike nobody, or what they do shows otherwise

  // Steps
  Step Swipe(bool isLeft, bool isFirst = false) {
    // Only the swipes that can open claws are marked as first, so that one attack warns once.
    // Lunge returns false, which lets the clip run on.
    return {.clip = isLeft ? "atk_hikkaki_l_fst" : "atk_hikkaki_r_fst",
            .hits = {{Claws}},
            .blows = {{}},
            .begin =
                [this, isFirst] {
                  if (isFirst) Warn(Claws);
                },
            .each = [this] { return Lunge(4 / 11.0f, 6 / 11.0f, 0.5f); }};
  }
  Step StampWith(bool isLeft, Hit hit = {Stamps}) {
    return {.clip = isLeft ? "atk_stamp_l" : "atk_stamp_r",
            .seconds = 2.2f,
            .hits = {hit},
            .blows = {{0.16f, 0.35f}},
            .each = [this] {
              // It aims until shortly after the blow opens at 0.16 and then keeps its direction.
              if (ClipTime() <= 0.17333333f) Turn(ToTarget());
              return Lunge(4 / 75.0f, 16 / 75.0f, 1);
            }};
  }
  Step PounceWith(Hit hit) {
    return {.clip = "atk_tobikakari",
            .hits = {hit},
            .blows = {{0.41f, 0.6f}},
            .surge = {5, 0.3f, 0.46f},
            .begin = [this] { Warn(Pounce); },
            .each =
                [this] {
                  Lunge(0.32f, 0.464f, 0.25f);
                  Turn(ToTarget());
                },
            .end = [this] { trail_ = nullptr; }};
  }
  Step Crouch(Hit hit) {
    return {.clip = "atk_tossin_st",
            .hits = {hit},
            .begin =
                [this] {
                  // Filled here for spring, which counts it down after each ram.
                  rushes_ = nature.rushes;
                  Warn(Rushing);
                },
            .each = Aiming()};
  }
  Step Run(float until = 0.2f) {
    // Aims only in the first 0.05 of the clip, so the player can step aside. Of 2.4 seconds the
    // default 0.2 gives 0.48 seconds of running, the 0.12 of tumble about 0.29.
    return {.clip = "atk_tossin_atk_miss", .seconds = 2.4f, .surge = {8, 0, until}, .until = until, .each = [this] {
              if (ClipTime() <= 0.052173913f) Turn(ToTarget());
            }};
  }
  // Brings the blow but names no row; in both flows that use it, Crouch has named the row before.
  static Step Ram(const char* clip) { return {.clip = clip, .blows = {{}}, .surge = {3, 0.1f, 0.5f}}; }
  // By the side on which the player stands.
  std::function<int()> From(int left, int right) {
    // Returns a function and not a number, so the side is asked when the flow starts and not when
    // it is built.
    return [this, left, right] { return IsPlayerLeft() ? left : right; };
  }
  // For steps that are alternatives: without it the kick to one side would be followed by the
  // other.
  static int Once(int) { return End; }
  // The steps stand in pairs: 0 goes on to 1 and 2 to 3, while an odd step ends the flow.
  static int Twice(int done) { return done % 2 ? End : done + 1; }

  Flow rage{.steps = {{.clip = "shout"}}, .kind = ActionKind::Firm};
  // Two halves, opened from the left at 0 or from the right at 3. Only the opening goes on, 0 to 1
  // or 2 and 3 to 4 or 5, so there are two blows in all.
  Flow claws{
      .steps = {Swipe(true, true), Swipe(false), StampWith(false), Swipe(false, true), Swipe(true), StampWith(true)},
      .first = From(0, 3),
      .next = [](int done) { return done % 3 ? End : done + Calc::GetIRandom(1, 2); }};
  Flow stamps{.steps = {StampWith(true), StampWith(false), StampWith(false), StampWith(true)},
              .first = From(0, 2),
              .next = Twice};
  Flow kick{.steps = {Kick("atk_back_l"), Kick("atk_back_r")}, .first = From(0, 1), .next = Once};
  Flow pounce{{PounceWith({Pounce, DamageReaction::BlowNormal})}};
  // After a ram it goes back to the run and not to Crouch, which would fill rushes_ again without
  // end. With rushes at 1 the order is crouch, run, ram, run, ram.
  Flow spring{.steps = {Crouch({nature.spring}), Run(), Ram("atk_tossin_atk")}, .next = [this](int done) {
                return done < 2 ? done + 1 : rushes_-- > 0 ? 1 : End;
              }};
  Flow tumble{{Crouch({nature.spring}), Run(0.12173913f), Ram("atk_tossin_atk_slip")}};
  // Pins down, chews, lets go. As until is Never, PinDown decides when the first step ends. Its
  // end runs Bite, which may still change answer_, and next relies on that result: only Lost leads
  // on to the chewing, so a player who was missed, got away or could not be held ends the flow.
  Flow hold{.steps = {{.clip = "atk_nyangoro_st",
                       .hits = {{nature.hold}},
                       .until = Never,
                       .begin =
                           [this] {
                             // Set back for each try, or the last answer would decide this one.
                             answer_ = Quick::Running;
                             isAsked_ = false;
                             SetUntouchable(true);
                           },
                       .each = [this] { return PinDown(); },
                       .end = [this] { Bite(); }},
                      {.clip = "atk_nyangoro", .blows = {{}}, .isHarmless = true},  // a blow could free him
                      {.clip = "atk_nyangoro_ed", .end = [this] { LetGo(DamageReaction::BlowMin); }}},
            .next = [this](int done) { return done == 0 && answer_ != Quick::Lost ? End : done + 1; },
            .kind = ActionKind::Attack,
            .grip = Flow::Grip::QTE};

  void SetUp() override {
    SetUpBoss();
    individualAbility.CameraShake = individualSetting.EnableDeadCollision = true;
    individualSetting.RaidFilm = 4;
    for (int row : {Claws, Stamps, Back, Pounce}) m_AIBase.SetEnemyParamAttack(row, false);
    GripWith({}, Quat::AngleAxis(180, Up) * Quat::AngleAxis(90, Forward), {0, 0.15f, 4.5f * m_fBaseScale});
    if (IsRaidFirstEncount) appearance = {"event_panther_op_b"};
    if (IsRaidBoss) dead = {"dead_02"};
  }
  void WearMist(std::string_view spine, std::string_view arm) {
    Wear({.name = spine, .node = "spine2", .offset = {0.5f, 0.3f, 0}, .degrees = {0, 0, 345}});
    Wear({.name = arm, .node = "L_hand", .offset = {0, 0, 0.15f}});
    Wear({.name = arm, .node = "R_hand", .offset = {0, 0, -0.15f}});
  }

  // Decisions
  bool IsPlayerLeft() const { return TargetAngle() < 0; }
  bool MayHold() const { return IsPossible(Flow::Grip::QTE); }
  Flow* Rush() { return IsAngry() && Calc::GetFRandom() < 0.7f ? &tumble : &spring; }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return Approach();
      case eAvoidL: Go(stepL_); break;
      case eAvoidR: Go(stepR_); break;
      case eBack:
      case eTurn: return TurnAround();
      case eRandom: Go(provocation_); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "PressSmoke") {
      OnGround(nature.isOfSnow ? "PressSnow" : "PressSmoke", {}, 3.75f / m_fBaseScale, 1);
      Shake(1, 7);
    }
    if (event == "StepLSmoke" || event == "StepRSmoke") {
      OnGround(nature.isOfSnow ? "StepSnow" : "StepSmoke", event == "StepLSmoke" ? "L_finger" : "R_finger", 4.5f, 1);
      Shake(0.5f, 4);
    }
  }

 private:
  Running trail_;
  Quick answer_ = Quick::Running;
  bool isAsked_ = false;
  float aiming_ = 0;  // frames
  int rushes_ = 0;

  Move walk_{"mov_f", [this] { Stroll(); }}, provocation_{"idle"};
  Move circleL_{"mov_l", [this] { Prowl(false); }}, circleR_{"mov_r", [this] { Prowl(true); }};
  // stepR_ copies the function of stepL_, so it has to be declared after it.
  Move stepF_{"step_f"}, stepL_{"step_l", [this] { StepAside(); }}, stepR_{"step_r", stepL_.each};
  // These tell the side that one sees from the front.
  Move turnL_{"turn_r"}, turnR_{"turn_l"};
  Move quickL_{"quick_turn_r"}, quickR_{"quick_turn_l"}, halfL_{"turn_180_l"}, halfR_{"turn_180_r"};

  // Against who stands behind it.
  Step Kick(const char* clip) {
    return {.clip = clip,
            .hits = {{Back, nature.isStrong ? DamageReaction::BlowNormal : DamageReaction::Default}},
            .blows = {{}},
            .reach = [this] { return IsInRange() && std::abs(TargetAngle()) >= 90; }};
  }
  // Its false lets a step return it from each and go on. It moves only kinds that lunge, and only
  // between from and to.
  bool Lunge(float from, float to, float speed) {
    if (nature.lunges && ClipTime() >= from && ClipTime() <= to) Advance(Ahead(), speed);
    return false;
  }
  void Sweep(float roll, bool isRight) {
    // Only the look of a blow is left out here; the strike itself comes from the blows of the
    // step.
    if (IsConjuring()) return;
    const float size = m_fBaseScale;
    const Slash slash{.radius = 7.5f * size,
                      .inner = 7 * size,
                      .count = 4,
                      .space = 0.25f * size,
                      .lean = 1.25f * size,
                      .from = -180,
                      .to = 0,
                      .seconds = 0.25f,
                      .color = Color{1, 1, 0.4f}};
    EffectInstance::Request("CommonSlash", object->Position() + Up * (2 * size), slash.Back(isRight),
                            object->Rotation() * Quat::AngleAxis(roll, Forward));
  }

  // Its grip: who doesn't tear himself away is chewed.
  bool PinDown() {
    Turn(ToTarget());
    // Asks from 0.36 on, if the player is in reach. Once asked it goes on every frame until there
    // is an answer, even if he gets out of reach.
    if (answer_ == Quick::Running && ClipTime() >= 0.36f && (isAsked_ || IsInReach())) {
      BattleManager::QTEParameter keys;
      keys.enemy = object;
      keys.isFree = true;
      keys.flickCount = 5;
      keys.direct = {};
      keys.limit = 15;
      keys.isSlowMotion = true;
      keys.slowMotionSpeed = 15;
      isAsked_ = true;
      answer_ = QuickTimeEvent(keys);
    }
    // Waits for the end of the clip and, if it has asked, for the answer too. If he never was in
    // reach, answer_ is still Running, and the flow ends without a bite.
    return ClipTime() >= 1 && (!isAsked_ || answer_ != Quick::Running);
  }
  void Bite() {
    if (answer_ != Quick::Lost) return;
    // His invincibility is ended first, so that it can't stand in the way of the strike that
    // seizes him.
    GetTarget()->ActBattle.battleParameter.invincible.Reset();
    // A strike that doesn't hold him changes the answer, so that the flow ends instead of chewing
    // on nobody.
    if (!Strike(SetAtkID(), Chosen, DamageReaction::Seize).m_bHold) return void(answer_ = Quick::NotPossible);
    WatchGrip(object->Position() + Up + Ahead() * (9 * m_fBaseScale), object->Rotation() * Quat::AngleAxis(180, Up));
  }

  void Approach() {
    // Near, it circles a player more than 25 degrees aside and otherwise walks at him. Farther off
    // it steps ahead within 10 degrees, aside up to 90, and turns beyond that.
    const float side = std::abs(TargetAngle());
    if (m_AIBase.GetRange() == eNear) {
      if (side > 25) return GoAround(IsPlayerLeft() ? circleL_ : circleR_);
      if (Go(walk_)) aiming_ = 15;
    } else if (side > 90) {
      TurnAround();
    } else {
      Go(side <= 10 ? stepF_ : IsPlayerLeft() ? stepL_ : stepR_);
    }
  }
  void TurnAround() {
    const float side = std::abs(TargetAngle());
    // Approach hands over only beyond 90 degrees and gets back only 60 or less, so the two can't
    // call each other endlessly.
    if (side <= 60) return Approach();
    if (side <= 90) return void(Go(IsPlayerLeft() ? turnL_ : turnR_));
    // Beyond 90 degrees it may kick, if it is near and attacks are not locked; else a quick turn
    // and a half turn are equally likely.
    if (!m_AIBase.isAttackLock && m_AIBase.GetRange() == eNear && Calc::GetFRandom() < nature.kicks)
      return Go(*ChooseBack());
    if (Calc::GetFRandom() < 0.5f)
      Go(IsPlayerLeft() ? quickL_ : quickR_);
    else
      Go(IsPlayerLeft() ? halfL_ : halfR_);
  }
  void Prowl(bool isLeft) {
    Circle(isLeft, 90);
    Turn(Aside(isLeft));
  }
  void Stroll() {
    // Approach grants 15 frames in which the walk follows the player; after them it goes straight
    // ahead.
    aiming_ -= DeltaFrame;
    if (aiming_ > 0) return Walk(ToTarget());
    Advance(Ahead());
  }
  void StepAside() {
    Turn(ToTarget());
    // Calm, it breaks the step off at 0.19; in anger the step runs on.
    if (!IsAngry() && ClipTime() >= 0.19f) Neutral();
  }
};
