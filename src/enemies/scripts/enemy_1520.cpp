/*
 * Defines one boss as tables of clips, hits and effects that the Dragon base plays. SetUp binds
 * effects and sounds to moments of the clips, and ChooseAttack then answers a distance row with a
 * weighted draw among the Flow members. A Flow is a list of steps with a function that picks the
 * next index from the one just done, so the chances and repeats lie in those functions. The flows
 * share the counters and flags of the enemy, and each has to set those it uses again when it
 * starts. Shells are members too, fired by a step at their own moment of its clip.
 */
#include "base/change.hpp"
#include "enemies/scripts/dragon.hpp"

namespace {

// A dragon on jets. It punches with its tail, darts along the ground, and somersaults into the air to dive from there.
// At half its HP it gets violent. Strong ones blow up the air around the player, and let three bits circle around them,
// whose beams sweep the ground.
class Enemy1520 : public Dragon {
  // These are rows of the attack table, as are middle, far and the dart rows below. BitRow is 6
  // and BlastRow 12, the very numbers that middle and far have for a weak one, so a strong one has
  // its distances one row further on.
  enum Attack { Near, TailL, TailR, TailLarge, ComboL, ComboR, BitRow, BlastRow = 12 };
  // What a manoeuvre does, from the row of its distance on.
  enum Part { Dart, Rise, Dive, Stick };

  static constexpr const char* Muzzles[]{"eff_l_toge01__AqOf__", "eff_l_toge02__AqOf__", "eff_l_toge03__AqOf__",
                                         "eff_r_toge01__AqOf__", "eff_r_toge02__AqOf__", "eff_r_toge03__AqOf__"};
  // The jets are the first muzzle of each side, so the left three have to stay in front of the
  // right three in the list above.
  static constexpr const char *JetL = Muzzles[0], *JetR = Muzzles[3], *Nose = "eff_m01", *Spine = "spine02";

  // Around where the player was. All of them together hit once.
  struct Blast : Shell {
    // The shells are chained through before, each to the one fired ahead of it, and the first has
    // none.
    Blast(EnemyScript* owner, float firedAt, Vec3 offset, const Blast* before = nullptr)
        : Shell(owner, firedAt), offset(offset) {
      life = 0.5f;
      hitFrom = 0.2f;
      shape = Cylinder{2.5f, 2.5f};
      reaction = DamageReaction::BlowNormal;
      with = before;
    }
    Vec3 offset, middle;
    std::string_view hit, emit, glow;
    // The shell looks along the ground from the enemy to middle, so offsets turned by this
    // rotation have their z pointing away from the enemy. OnFired has to call this before it uses
    // the rotation.
    void Place(Vec3 there) {
      const Quat rotation = Quat::Look(Ground::Way(owner->object->Position(), middle));
      object->Position(there);
      object->Rotation(rotation);
    }
    void Announce() {
      Place(middle);
      OneShot(glow);
    }
    // Each effect starts where the object stands at that time, which is why it is moved twice:
    // first just above the ground for the emit, and then to its real height for the hit. An offset
    // of {-5, 1.5, -1} thus gives a hit 1.5 above middle, 5 to the side and 1 nearer to the enemy.
    void OnFired() override {
      Place(middle);
      const Vec3 here = middle + object->Rotation() * offset;
      object->Position(Ground::Flat(here) + Up * 0.05f);
      OneShot(emit);
      object->Position(here);
      Loop(hit);
    }
  };
  // It hovers beside the enemy, and then sweeps a third of the way around it.
  struct Bit : Shell {
    Bit(EnemyScript* owner, Vec3 offset) : Shell(owner, 0.3473867f), offset(offset) {
      life = 4;
      hitFrom = 0.5f;
      hitTo = 0.875f;
      shape = Cylinder{5, 6};
      row = BitRow;
    }
    // Both middle and begin are taken once when fired, so the circle stays where it is even if the
    // enemy moves or turns afterwards.
    Vec3 offset, middle, begin;
    std::string_view beam;
    void OnFired() override {
      middle = owner->object->Position();
      begin = owner->object->Rotation() * offset;
      // Puts the bit in its place before the beam starts, as it would otherwise begin wherever the
      // object was left.
      OnMove();
      Loop(beam);
    }
    void OnMove() override {
      // The angle comes from the age and not from the last position, so no error adds up. It waits
      // until 2.067, is at 60 degrees at 2.717 and at the full 120 at 3.367, and then rests there
      // until its life of 4 is over.
      object->Position(middle + Ground::Turned(begin, 120 * Calc::RatioLimit(Age() - 2.067f, 1.3f)));
    }
  };

  // Members are initialised in the order they are declared. The rows need isStrong, farDart needs
  // far, and the flows further down need the rows and the shells, so this order has to stay.
  const bool isStrong;
  // A weak one gets 6, 12, 8 and 13, a strong one 7, 13, 8 and 14. Each dart row is the first of
  // four, to which a Part is added: a far dive hits with row 15 for a weak one and 16 for a strong
  // one.
  const int middle = isStrong ? 7 : 6, far = isStrong ? 13 : 12, nearDart = 8, farDart = far + 1;

  // They go off a little under 0.008 of the clip apart. The pointers lead to other elements of
  // this same array, so the enemy must not be copied or moved.
  Blast blasts[5]{{this, 0.54476553f, {0, 1.5f, 0}},
                  {this, 0.55266064f, {-5, 1.5f, -1}, &blasts[0]},
                  {this, 0.5605558f, {5.5f, 1.5f, -2.5f}, &blasts[1]},
                  {this, 0.5684509f, {2.6f, 0, 0}, &blasts[2]},
                  {this, 0.5763461f, {-3, 0, 0.5f}, &blasts[3]}};
  // Seen from above they stand roughly 120 degrees apart, so that with a turn of 120 degrees each
  // they go around the whole circle together.
  Bit bits[3]{{this, {-10, 6, 5}}, {this, {0, 6, -12}}, {this, {10, 6, 5}}};
  // How many more passes the running flow has to make. DrawLoops sets it at the start of a flow,
  // and the next function counts it down.
  int loops = 0;
  // The distance is the one at the start of a dive, and turned is the part of the half turn that
  // has already been made.
  float distance = 0, turned = 0;
  bool isAimed = false;

  Flow rage{{{.clip = "change"}}};
  // The last number of a hit is when it takes over from the one before. 0.345 lies in the gap
  // between the two blows, which end at 0.33 and start at 0.36, so each blow has a single row
  // throughout. Keep it in the gap when the blows are changed.
  Flow punch = EitherSide({.clip = "atk_punch_l",
                           .hits = {{TailL}, {TailR, DamageReaction::Default, 0.34492034f}},
                           .blows = {{0.2f, 0.33f}, {0.36f, 0.5f}},
                           .begin = [this] { Warn(4); }},
                          {.clip = "atk_punch_r",
                           .hits = {{TailR}, {TailL, DamageReaction::Default, 0.34492034f}},
                           .blows = {{0.2f, 0.33f}, {0.36f, 0.5f}},
                           .begin = [this] { Warn(4); }});
  Flow largePunch = EitherSide({.clip = "atk_punch_l2",
                                .hits = {{TailLarge, DamageReaction::BlowNormal}},
                                .blows = {{0.36f, 0.6f}},
                                .begin = [this] { Warn(5); }},
                               {.clip = "atk_punch_r2",
                                .hits = {{TailLarge, DamageReaction::BlowNormal}},
                                .blows = {{0.36f, 0.6f}},
                                .begin = [this] { Warn(5); }});
  // Steps 0 to 2 are the left combo and 3 to 5 the right one. The left has to end by itself after
  // step 2, or it would run on into the right; the right one simply runs out of steps.
  Flow combo{.steps = {{.clip = "atk_punch_combo_l_pre"},
                       {.clip = "atk_punch_combo_l",
                        .hits = {{ComboL},
                                 {ComboR, DamageReaction::Default, 0.2342055f},
                                 {ComboL, DamageReaction::Default, 0.7447352f}},
                        .blows = {{0.12f, 0.22f}, {0.45f, 0.55f}, {0.78f, 0.9f}}},
                       {.clip = "atk_punch_combo_l_ed"},
                       {.clip = "atk_punch_combo_r_pre"},
                       {.clip = "atk_punch_combo_r",
                        .hits = {{ComboR},
                                 {ComboL, DamageReaction::Default, 0.23939988f},
                                 {ComboR, DamageReaction::Default, 0.76125246f}},
                        .blows = {{0.12f, 0.22f}, {0.45f, 0.55f}, {0.78f, 0.9f}}},
                       {.clip = "atk_punch_combo_r_ed"}},
             .first = [this] { return IsPlayerLeft() ? 0 : 3; },
             .next = [](int done) { return done == 2 ? End : done + 1; }};
  // It has no next function, as its steps just follow each other.
  Flow shortDart{{Crouch(), Rush(nearDart, 0.05f), {.clip = "atk_darts_ed"}}};
  Flow dart = Darts(nearDart, 0.1f), longDart = Darts(farDart, 0.15f);
  Flow darts = ManyDarts(nearDart, 0.1f), longDarts = ManyDarts(farDart, 0.15f);
  Flow somersault = DiveAfter({LeapUp(), Flip(nearDart)}, nearDart);
  Flow dartAndFlip = DiveAfter({Crouch(), Rush(farDart, 0.15f), Flip(farDart)}, farDart);
  Flow dartAndTwist = DiveAfter({Crouch(), Rush(farDart, 0.15f), Twist()}, farDart);
  Flow somersaults = DivesAfter({LeapUp(), Flip(nearDart)}, nearDart);
  // The four steps in front matter: DivesAfter takes exactly four to mean that the last two, the
  // rise and the twist, are alternatives.
  Flow dartAndDives = DivesAfter(
      {Crouch(), Rush(farDart, 0.15f), {.clip = "atk_backflip_rise", .blows = {{0.1f, 0.6f}}}, Twist()}, farDart);
  // The order within the clip is aim at 0.158, glow at 0.316 and first blast at 0.545. The player
  // can thus walk out of it after the aim. Without the reset in begin, a second explosion would go
  // off where the first one did.
  Flow explosion{{{.clip = "atk_laser",
                   .hits = {{BlastRow, DamageReaction::BlowNormal}},
                   .fires = {&blasts[0], &blasts[1], &blasts[2], &blasts[3], &blasts[4]},
                   .begin = [this] { isAimed = false; },
                   .each = [this] { return AimBlasts(); }}}};
  Flow sweep{{{.clip = "ikaku", .hits = {{BitRow}}, .fires = {&bits[0], &bits[1], &bits[2]}}}};

 public:
  explicit Enemy1520(bool isStrong = false) : Dragon(1520), isStrong(isStrong) {
    anger.flow = &rage;
    // The pair stands for half the HP and a single time, and with frames at Never no countdown
    // ends the anger.
    anger.checker = EnemyUtility::RatioChecker({{0.5f, 1}});
    anger.frames = Never;
    appearance = {"add_1st2nd"};
    dead = {"death_a"};
  }

  void SetUp() override {
    SetUpBoss();
    // Only these three rows may be chosen by distance. The others just hold the values of hits,
    // and ChooseAttack has no flow for them.
    ChooseOnly({Near, middle, far});
    individualSetting.EnableDeadCollision = true;
    individualSetting.RaidFilm = 2;
    if (IsRaidBoss && IsRaidFirstEncount) appearance = {"event_crystaldragon_op"};
    // From the third form on, a strong one has its own effects for everything. Before that it has
    // its own for the manoeuvres, but shares the arts and the mist with the weak one.
    const bool isLate = isStrong && Form >= 3;
    const std::string_view arts = isLate ? "EN1521_03_" : "EN1520_";
    ShowManoeuvres(isLate ? "EN1521_03_" : isStrong ? "EN1521_" : "EN1520_");
    ShowArts(arts);
    if (isStrong) SetUpMist(isLate ? "EN1521_03_Darkness_" : "EN1520_Darkness_");
    // Everything below is for the first form of the weak one alone, so setup meant for all has to
    // go above this line.
    if (EnemyId != 1520 || Form != 1) return;
    Wear({"EN1520_01_Aura_Body", Spine, {0, 3.5f, 0}, {100, 90, 0}});
    Wear({"EN1520_01_Aura_Arm", "L_forearm", {0, 0.1f, 0.5f}, {2.5f, 2.5f, 100}});
    Wear({"EN1520_01_Aura_Arm", "R_forearm", {0, 0.1f, -0.5f}, {357.5f, 177.5f, 80}});
  }

  // The numbers are weights for the draw. A strong one draws from the same lists whether angry or
  // not. A weak one has the flows with several darts or dives only while angry, and has neither
  // the explosion nor the sweep.
  Flow* ChooseAttack(int row) override {
    if (isStrong) {
      if (row == Near) return Draw({{&shortDart, 10}, {&punch, 20}, {&largePunch, 25}, {&combo, 20}, {&sweep, 20}});
      if (row == middle)
        return Draw({{&dart, 25}, {&somersault, 20}, {&darts, 15}, {&somersaults, 15}, {&explosion, 25}});
      if (row != far) return nullptr;
      return Draw({{&longDart, 25}, {&dartAndFlip, 25}, {&dartAndTwist, 20}, {&longDarts, 15}, {&dartAndDives, 15}});
    }
    if (row == Near)
      return IsAngry() ? Draw({{&shortDart, 25}, {&punch, 20}, {&largePunch, 25}, {&combo, 30}})
                       : Draw({{&shortDart, 20}, {&punch, 40}, {&largePunch, 20}, {&combo, 20}});
    if (row == middle)
      return IsAngry() ? Draw({{&dart, 25}, {&somersault, 20}, {&darts, 10}, {&somersaults, 15}})
                       : Draw({{&dart, 40}, {&somersault, 35}});
    if (row != far) return nullptr;
    return IsAngry()
               ? Draw({{&longDart, 30}, {&dartAndFlip, 20}, {&dartAndTwist, 20}, {&longDarts, 15}, {&dartAndDives, 15}})
               : Draw({{&longDart, 60}, {&dartAndFlip, 25}, {&dartAndTwist, 15}});
  }

 private:
  // It lashes out to the right at who stands behind it.
  bool IsPlayerLeft() const override { return TargetAngle() < 0 && TargetAngle() >= -120; }

  // Steps
  Step Crouch() {
    return {.clip = "atk_darts_st", .begin = [this] { Warn(3); }, .each = [this] { return Aim(0, 0.5f, 2); }};
  }
  // The speed is fixed, so until alone decides how far it gets. The flows pass 0.15 at most, which
  // is less than the end of the blow at 0.2, so it can hit right up to the end of the rush.
  Step Rush(int row, float until) {
    return {.clip = "atk_darts_lp",
            .hits = {{row + Dart, DamageReaction::BlowNormal}},
            .blows = {{0.01f, 0.2f}},
            .until = until,
            .each = [this] { Glide(Ahead() * (2 * DeltaFrame)); }};
  }
  Step LeapUp() {
    return {.clip = "atk_backflip_pre", .begin = [this] { Warn(3); }, .each = [this] { return Aim(0, 0.25f, 2); }};
  }
  static Step Flip(int row) { return {.clip = "atk_backflip_rise", .hits = {{row + Rise}}, .blows = {{0.1f, 0.6f}}}; }
  Step Twist() {
    // The twist itself hits nothing. It turns towards the player in mid-air, which sets the
    // direction of the dive that follows.
    return {.clip = "atk_darts_2backflip", .each = [this] { return Aim(0.4f, 0.7f, 2); }};
  }
  // The further the player, the faster.
  Step Plunge(int row, DamageReaction reaction) {
    // With until at Never the clip loops, and the step ends when each returns true on reaching the
    // ground. The distance is read once in begin, so the speed doesn't change while it closes in.
    return {.clip = "atk_backflip_45_lp",
            .hits = {{row + Dive, reaction}},
            .blows = {{0.01f, 0.9f}},
            .until = Never,
            .begin = [this] { distance = TargetDistance(); },
            .each =
                [this] {
                  // Up to a distance of 20 the speed is 1, at 35 it is 2.55, and from 50 on it
                  // stays at 4.1. It always comes down by the same 1.5 a frame, so a higher speed
                  // carries it further in the same time.
                  const float speed = 1 + 3.1f * Calc::RatioLimit(distance - 20, 30);
                  Glide((object->Rotation() * Forward * speed + Up * -1.5f) * DeltaFrame);
                  return object->Position().y <= 0;
                },
            .end = [this] { Land(); }};
  }
  static Step StickIn(int row) {
    return {
        .clip = "atk_backflip_45_stick", .hits = {{row + Stick, DamageReaction::BlowNormal}}, .blows = {{0, 0.25f}}};
  }

  // Flows
  static Flow Ends(std::vector<Step> steps, std::function<int(int)> next) {
    return {.steps = std::move(steps), .next = std::move(next)};
  }
  Flow Darts(int row, float until) {
    return Ends({Crouch(), Rush(row, until), {.clip = "atk_darts_ed"}, {.clip = "atk_darts_stop"}}, [](int done) {
      // After the rush it glides out in four of five cases and stops short otherwise. Steps 2 and
      // 3 are alternatives, so step 2 has to end the flow.
      if (done == 1) return Calc::GetFRandom() < 0.8f ? 2 : 3;
      return done == 2 ? End : done + 1;
    });
  }
  // Back and forth, two or three times
  Flow ManyDarts(int row, float until) {
    // The begin is needed as the turn can come twice in one flow, and TurnBack would otherwise
    // count from the end of the last one.
    Step turn{.clip = "atk_drats_turn", .begin = [this] { turned = 0; }, .each = [this] { return TurnBack(); }};
    Flow flow = Ends({Crouch(), Rush(row, until), turn, {.clip = "atk_darts_ed"}}, [this](int done) {
      // With 1 drawn, the steps are 0, 1, 2, 1, 3, which makes two rushes; with 2 drawn there are
      // three. It leaves loops at -1, so the count has to be drawn anew for each run.
      if (done == 1) return loops-- > 0 ? 2 : 3;
      return done == 2 ? 1 : done + 1;
    });
    flow.first = [this] { return DrawLoops(); };
    return flow;
  }
  // Most times it dives; else it comes down where it is.
  Flow DiveAfter(std::vector<Step> steps, int row) {
    // Both indices have to be taken before the insert, while the size is still that of the steps
    // given. With two of them, the dive is step 2, the fall step 5 and the landing step 6.
    const int dive = static_cast<int>(steps.size()), fall = dive + 3;
    steps.insert(steps.end(), {Plunge(row, DamageReaction::BlowNormal),
                               StickIn(row),
                               {.clip = "atk_backflip_stick_ed"},
                               {.clip = "atk_backflip_fall", .until = Never, .each = [this] { return Sink(); }},
                               {.clip = "atk_backflip_ed"}});
    return Ends(std::move(steps), [dive, fall](int done) {
      // This is asked after the last of the given steps, so at least one has to be given. The end
      // of the dive, just before the fall, leaves the flow so that it doesn't fall as well.
      if (done == dive - 1) return Calc::GetFRandom() < 0.8f ? dive : fall;
      return done == fall - 1 ? End : done + 1;
    });
  }
  // It breaks off the first dives, and only sticks in the ground after the last one.
  Flow DivesAfter(std::vector<Step> steps, int row) {
    // With two steps given, the first dive is step 2, its break-off 3, the last dive 4, and
    // sticking in the ground 5 and 6. With loops at 1 it runs 0, 1, 2, 3, 4, 5, 6, and with loops
    // at 2 it goes through 2 and 3 twice, so there are two or three dives.
    const int first = static_cast<int>(steps.size()), stop = first + 1, last = first + 2;
    steps.insert(steps.end(), {Plunge(row, DamageReaction::Default),
                               {.clip = "atk_backflip_stick_stop", .each = [this] { return Aim(0, 1); }},
                               Plunge(row, DamageReaction::BlowNormal),
                               StickIn(row),
                               {.clip = "atk_backflip_stick_ed"}});
    // The number of steps stands for the kind of flow here. Giving four steps to another flow
    // would make it skip one of them.
    const bool mayTwist = first == 4;
    Flow flow = Ends(std::move(steps), [this, first, stop, last, mayTwist](int done) {
      // Half the time it rises and dives straight from there, otherwise it twists first. Either
      // way it goes on to a dive below, never from the rise to the twist.
      if (mayTwist && done == 1) return Calc::GetFRandom() < 0.5f ? 2 : 3;
      if (done == first) {
        if (loops <= 0) return last + 1;
        --loops;
        return stop;
      }
      if (done == stop || done == first - 1 || (mayTwist && done == 2)) return loops > 0 ? first : last;
      return done + 1;
    });
    flow.first = [this] { return DrawLoops(); };
    return flow;
  }
  // Gives back 0 so that it can serve as the first function of a flow, which starts at that step.
  int DrawLoops() {
    loops = Calc::GetIRandom(1, 2);
    return 0;
  }
  // Only what was added since the last frame is turned, so it comes to 180 degrees at any frame
  // rate: clip times of 0.25, 0.6 and 1.04 turn it by 45, 63 and 72. The limit of 1 keeps a late
  // last frame from turning it too far. It returns false, as the end of the clip ends the step.
  bool TurnBack() {
    const float time = std::min(ClipTime(), 1.0f);
    object->Rotation(Quat::AngleAxis((time - turned) * 180, Up) * object->Rotation());
    turned = time;
    return false;
  }
  // The clip has to be over before it sinks by 0.2 a frame, which from a height of 6 takes 30
  // frames. The step has no other end than the true given back at the ground.
  bool Sink() {
    if (ClipTime() < 1) return false;
    MoveBy(Up * (-0.2f * DeltaFrame));
    return object->Position().y <= 0;
  }
  bool AimBlasts() {
    // The time has to be asked first, as Once uses up the flag and would otherwise take the
    // position at the very start of the clip.
    if (ClipTime() < 0.15790305f || !Once(isAimed)) return false;
    for (Blast& blast : blasts) blast.middle = GetTarget()->object->Position();
    return false;
  }

  // What it looks like

  void ShowManoeuvres(std::string_view form) {
    const auto named = [&](const char* effect) { return Named(form, effect); };
    // Moments are fractions of the clip, as in the steps. The right side mirrors the left one.
    const auto top = [&](const char* clip, float moment) {
      At(clip, moment, Effect{named("Vernier_TL"), JetL, {-0.7f, 0, 0}, {0, 0, 165.6f}});
      At(clip, moment, Effect{named("Vernier_TR"), JetR, {0.7f, 0, 0}, {0, 0, 165.6f}});
    };
    const auto bottom = [&](const char* clip, float moment) {
      // On the arms the mirror image has z negated, the middle angle taken from 180 and the last
      // from 360: 18.7 becomes 161.3, and 348 becomes 12.
      At(clip, moment, Effect{named("Vernier_BL"), "L_armblock", {-1.35f, 0.2f, 0.73f}, {15.8f, 18.7f, 348}});
      At(clip, moment, Effect{named("Vernier_BR"), "R_armblock", {-1.35f, 0.2f, -0.73f}, {15.8f, 161.3f, 12}});
    };
    const auto dust = [&](const char* clip, float moment) {
      At(clip, moment, Effect{named("DartsCG_TL"), "wing_L_forearm"});
      At(clip, moment, Effect{named("DartsCG_TR"), "wing_R_forearm"});
      At(clip, moment, Effect{named("DartsCG_BL"), "L_armblock"});
      At(clip, moment, Effect{named("DartsCG_BR"), "R_armblock"});
    };
    const auto nose = [&](const char* clip, float moment) {
      At(clip, moment, Effect{named("DartsNose"), Nose, {0, -4, -0.23f}, {90, 180, 0}});
    };
    const auto hit = [&](const char* clip, float moment) {
      At(clip, moment, Effect{named("DartsHit"), {}, {0, 0, 7}});
    };
    top("atk_darts_st", 0.5769231f);
    dust("atk_darts_st", 0.5769231f);
    top("atk_darts_st", 0.8461539f);
    bottom("atk_darts_st", 0.8461539f);
    top("atk_darts_lp", 0);
    bottom("atk_darts_lp", 0);
    hit("atk_darts_lp", 0);
    nose("atk_darts_ed", 0);
    nose("atk_backflip_stick_ed", 0.6666667f);
    top("atk_backflip_pre", 0.6666667f);
    bottom("atk_backflip_pre", 0.6666667f);
    dust("atk_backflip_pre", 0.6666667f);
    bottom("atk_backflip_pre", 0.93333334f);
    bottom("atk_backflip_rise", 0.19569473f);
    top("atk_backflip_rise", 0.9784736f);
    bottom("atk_backflip_rise", 0.9784736f);
    At("atk_backflip_rise", 0.32615787f, Effect{named("Somer"), Itself, {0, 1, 8}});
    top("atk_backflip_45_lp", 0.9784736f);
    hit("atk_backflip_45_stick", 0);
    bottom("atk_backflip_45_stick", 0.1f);

    // Just after the blow of the large punch opens at 0.36, so the two should be changed together.
    static constexpr float Struck = 0.36209393f;
    At("atk_punch_l2", Struck, Effect{named("TailL"), {}, {0, 0, -3.5f}});
    At("atk_punch_l2", Struck, Effect{named("TailL_Vernier"), JetL, {-0.7f, 0, 0}, {0, 0, 165.6f}});
    At("atk_punch_l2", Struck, Effect{named("Tail_Rock"), Nose, {7.3f, 2.8f, -6.7f}, {0, 20, 0}});
    At("atk_punch_r2", Struck, Effect{named("TailR"), {}, {0, 0, -3.5f}});
    At("atk_punch_r2", Struck, Effect{named("TailR_Vernier"), JetR, {0.7f, 0, 0}, {0, 0, 165.6f}});
    At("atk_punch_r2", Struck, Effect{named("Tail_Rock"), Nose, {-7.3f, 2.8f, -6.7f}, {0, 20, 0}});

    // The entrance that SetUp picks for the first raid encounter. Apart from the roar, its effects
    // are the same for all forms.
    static constexpr const char* appears = "event_crystaldragon_op";
    At(appears, 0, Effect{"EN1520_Appear_Hit01", {}, {0, 0, 6.5f}});
    At(appears, 0.4f, Effect{"EN1520_Appear_Hit02", {}, {0, 0, 6.5f}});
    At(appears, 0.408f, Effect{"EN1520_Appear_Nose", Nose});
    At(appears, 0.6f, Effect{named("Appear_Roar"), Nose});
    At(appears, 0, [this] { m_SEBase.Play("darts_lp"); });
    // The loop started at 0 is stopped right before the sound of sticking in the ground at 0.16.
    At(appears, 0.15666667f, [this] { m_SEBase.Stop("darts_lp"); });
    At(appears, 0.16f, "darts_stick");
    At(appears, 0.39f, "punch_large_st");
    At(appears, 0.62333333f, "roar");
  }
  // The shells only show these names once they are fired, so they have to be filled in during
  // SetUp, before the first attack.
  void ShowArts(std::string_view form) {
    for (Blast& blast : blasts) {
      blast.hit = Named(form, "Explosion_Hit");
      blast.emit = Named(form, "Explosion_Emit");
      blast.glow = Named(form, "Explosion_Glow");
    }
    for (Bit& bit : bits) bit.beam = Named(form, "Laser_Main");

    // One glow is enough, as all the blasts have the same middle. It has to come after AimBlasts
    // has set it.
    At("atk_laser", 0.3158061f, [this] { blasts[0].Announce(); });
    // These are tied to the sweep and not just to its clip. The sign shows at the very moment the
    // bits are fired.
    At(sweep, "ikaku", 0.3473867f, {.name = Named(form, "Laser_Sign")});
    for (auto muzzle : Muzzles) {
      At("atk_laser", 0.3158061f, {.name = Named(form, "Explosion_Muzzle"), .node = muzzle});
      At(sweep, "ikaku", 0.3158061f, {.name = Named(form, "Laser_Mazzle"), .node = muzzle, .degrees = {0, 180, 180}});
    }
    static constexpr struct {
      float moment;
      const char* effect;
      Vec3 left, right;
    } shots[]{{0.47370914f, "Laser_Muzzle01", {-6, 6.5f, 4.5f}, {5.7f, 7, 3.9f}},
              {0.48160428f, "Laser_Muzzle02", {-7.6f, 6.6f, 2}, {7.1f, 7.3f, 1.6f}},
              {0.48949942f, "Laser_Muzzle03", {-8.6f, 6.6f, -0.1f}, {8.3f, 7.4f, -0.3f}}};
    // Each shot has one flash on the left and one on the right, so three pairs follow each other
    // closely.
    for (auto& shot : shots)
      for (Vec3 place : {shot.left, shot.right})
        At(sweep, "ikaku", shot.moment, {.name = Named(form, shot.effect), .offset = place, .degrees = {270, 0, 0}});
  }
  // The names in the table lack the form, which is put in front of each on a copy, as the table
  // itself is constant. The second half mirrors the first for the right side.
  void SetUpMist(std::string_view form) {
    static constexpr Effect places[]{{"MistSpine", Spine, {-0.5f, -0.5f, 0}, {0, 0, 80}},
                                     {"MistHead", Nose, {0, 0, -0.5f}},
                                     {"MistA", "wing_L_hand", {-1, -0.5f, 5}, {0, 90, 90}},
                                     {"MistB", "wing_L_finger01", {-5, 0, 0.5f}, {0, 0, 265}},
                                     {"MistC", "wing_L_finger03", {-4, 0, 0.5f}, {0, 0, 265}},
                                     {"MistArm", "L_forearm", {0, 0.1f, 0.5f}, {2.5f, 2.5f, 100}},
                                     {"MistA", "wing_R_hand", {-1, -0.5f, -5}, {0, 90, 90}},
                                     {"MistB", "wing_R_finger01", {-5, 0, 0.5f}, {0, 0, 95}},
                                     {"MistC", "wing_R_finger03", {-4, 0, 0.5f}, {0, 0, 95}},
                                     {"MistArm", "R_forearm", {0, 0.1f, -0.5f}, {357.5f, 357.5f, 100}}};
    for (Effect mist : places) {
      mist.name = Named(form, mist.name);
      Wear(mist);
    }
  }
};

using Enemy1520_01 = Enemy1520;
// The strong ones share this one type. What sets the later forms apart is read from Form in SetUp,
// so plain aliases do for them.
struct Enemy1521_02 : Enemy1520 {
  Enemy1521_02() : Enemy1520(true) {}
};
using Enemy1521_03 = Enemy1521_02;
using Enemy1521_04 = Enemy1521_02;
using Enemy1521_05 = Enemy1521_02;

}  // namespace

ENEMY(Enemy1520)
ENEMY(Enemy1520_01)
ENEMY(Enemy1521_02)
ENEMY(Enemy1521_03)
ENEMY(Enemy1521_04)
ENEMY(Enemy1521_05)
