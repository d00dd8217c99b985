/*
 * Each attack is a Flow of animation steps, and the shells, sounds and effects hang on moments of
 * the clips those steps play, given as fractions from 0 to 1. The constructor creates the shells
 * first, then the flows that point at them, then the effect cues; SetUp later adds what depends on
 * the form and the encounter. In a fight ChooseAttack draws a flow by distance row and mood, and
 * its steps turn and move her while the shells steer themselves. The arrow states and the ring
 * angle are shared between shells and flows, so the flows reset them before each use.
 */
#include <deque>

#include "base/change.hpp"
#include "battle/navigation.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A winged sorceress, whom no hit moves. She throws blades that come back, burns with both hands, rushes through like a
// gust, and lets arrows, bolts and a beam loose out of the lights around her. One form is furious from the start.
class Enemy0520 : public EnemyScript {
  // The order matters: SetUp loops from Throw up to Far, so Near has to stay first and Far last.
  // Near, Middle and Far are the rows ChooseAttack answers; the others identify the hits of single
  // attacks.
  enum Attack { Near, Throw, BurnR, BurnL, BurnBoth, GustRow, Blades, Around, Middle, ArrowRow, Beam, Far };
  static constexpr const char *WeaponL = "eff01_l_weapon__AqOf__", *WeaponR = "eff02_r_weapon__AqOf__";
  static constexpr const char* Lights[]{"eff_thalys01", "eff_thalys02", "eff_thalys03",
                                        "eff_thalys04", "eff_thalys05", "eff_thalys06"};
  static constexpr const char* Ring[]{"ring_01", "ring_02", "ring_03", "ring_04", "ring_05", "ring_06"};

  // When the model lacks the node, the place falls back to two units above the owner's origin, so
  // callers need no null check of their own.
  static Vec3 PlaceOf(const EnemyScript& owner, const char* name) {
    const SceneObject* node = owner.GetNode(name);
    return node ? node->Position() : owner.object->Position() + Up * 2;
  }

  // Down to the ground near the player.
  struct Dart : Shell {
    Dart(EnemyScript* owner, float firedAt, const char* hand, const char* sound)
        : Shell(owner, firedAt), hand(hand), sound(sound) {
      shape = Cylinder{1, 1};
    }
    const char *hand, *sound;
    Vec3 way;
    void OnFired() override {
      const Vec3 from = PlaceOf(*owner, hand);
      // The aim is one unit above the ground below the target, so the dart flies on past the
      // player before it lands. From a height of 3 with the player 10 units away it sinks 2 per 10
      // units, passes the player at height 1 and reaches the ground at 15.
      way = Normalize(Ground::Flat(Target()) + Up - from);
      object->Position(from);
      if (way != Vec3()) object->Rotation(Quat::Look(way));
      Loop("EN0520_Thalys");
      PlayAlong(sound);
    }
    void OnMove() override {
      object->Position(object->Position() + way * (20 * owner->DeltaSecond));
      if (object->Position().y <= 0) Lose();
    }
    void OnLost() override { OneShot("EN0520_ThalysEnd"); }
  };

  // Waits at a light until the one before it has struck the ground, then flies to where the player is.
  struct Arrow : Shell {
    Arrow(EnemyScript* owner, float firedAt, const char* light, float delay, Arrow* before)
        : Shell(owner, firedAt), light(light), delay(delay), before(before) {
      life = delay + 10;
      // A fraction of the life, not seconds: with a delay of 1.5 the life is 11.5 and hits count
      // from 0.13 of it, which is when the first arrow may leave. Arrows with a predecessor get a
      // delay of 0.
      hitFrom = delay / life;
      shape = Cylinder{2, 1};
      reaction = DamageReaction::BlowMin;
      row = ArrowRow;
    }
    const char* light;
    float delay;
    // Points into the same deque as this arrow, and is null for the first of a volley.
    Arrow* before;
    enum { Waiting, Flying, Over } state = Waiting;
    Vec3 from, way;
    float begun = 0;  // seconds
    void OnFired() override {
      state = Waiting;
      from = PlaceOf(*owner, light);
      Aim();
      Loop("EN0520_Sabarta_Start");
      Play("sabata_st");
    }
    void OnMove() override {
      if (state == Waiting) {
        Aim();
        // Only the first arrow goes by the clock. The others watch their predecessor's state, so a
        // volley takes as long as its flights do. Until then Aim runs every frame, and the
        // direction freezes on leaving.
        if (before ? before->state != Over : Age() <= delay) return;
        state = Flying;
        begun = Age();
        Loop("EN0520_Sabarta_Bullet");
        Play("sabata_at");
      }
      const Vec3 here = from + way * (60 * (Age() - begun));
      object->Position(here);
      if (here.y > 0) return;
      // At 60 units a second an arrow can be well below the ground by the time it is noticed, so
      // it is put back where its path crosses height 0. From height 3 with way.y at -0.6 that is 3
      // / 0.6 = 5 units along the way.
      object->Position(from + way * (from.y / -way.y));
      Play("sabata_ed");
      Lose();
    }
    void Aim() {
      way = Normalize(Target() - from);
      object->Position(from);
      if (way != Vec3()) object->Rotation(Quat::Look(way));
    }
    void OnLost() override {
      // This releases the next arrow and counts towards the end of the shooting step, so it has to
      // happen however the arrow is lost.
      state = Over;
      OneShot("EN0520_Sabarta_Hit");
    }
  };

  // Outward from the ring that turns around her.
  struct Bolt : Shell {
    Bolt(EnemyScript* owner, float firedAt, int place) : Shell(owner, firedAt), place(place) {
      life = 5;
      hitFrom = 0.03f;
      shape = Cylinder{2, 3};
      row = Around;
    }
    int place;
    void OnFired() override {
      const Vec3 from = PlaceOf(*owner, Ring[place]);
      object->Position(from);
      // The direction is taken from her to the ring point at the moment of firing. OnMove then
      // follows the bolt's own rotation, so later turns of the ring or of her body don't bend its
      // path.
      object->Rotation(Quat::Look(Ground::Way(owner->object->Position(), from)));
      Loop("EN0520_Megid_Bullet");
      Play("megido_at");
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (10 * owner->DeltaSecond));
    }
  };

  // Place and direction are taken from her once, when it fires, and nothing here updates them, so
  // the beam doesn't swing along if she turns afterwards.
  struct Laser : Shell {
    explicit Laser(EnemyScript* owner) : Shell(owner, 0.3640257f) {
      life = 5;
      hitTo = 0.46f;
      shape = Rectangle{50, 0.5f};
      row = Beam;
      reaction = DamageReaction::BlowNormal;
    }
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      object->Position(owner->object->Position() + rotation * Vec3{0, 2.5f, 4});
      object->Rotation(rotation);
      Loop("EN0520_Laser_Laser", {0, 1.5f, 0});
    }
  };

  // Out, and back to her. It can hit on both ways.
  struct Blade : Shell {
    Blade(EnemyScript* owner, Vec3 offset, float degrees) : Shell(owner, 0.6f), offset(offset), degrees(degrees) {
      // Half a second out, half a second resting at the far point, half a second back: OnMove
      // divides these 1.5 seconds at ages 0.5 and 1, so a change here needs a change there.
      life = 1.5f;
      shape = Ellipse{4, 2, 2};
      row = Blades;
      strikes = 2;
    }
    Vec3 offset, from, to;
    float degrees;
    bool isBack = false;
    void OnFired() override {
      const Vec3 way = Ground::Turned(Normalize(Ground::Flat(owner->object->Rotation() * Forward)), degrees);
      isBack = false;
      from = Begin();
      to = Ground::Flat(from + way * 10) + Up;
      object->Rotation(Quat::Look(way));
      object->Position(from);
      Loop("EN0520_DeadlyArcher");
    }
    void OnMove() override {
      if (Age() < 1) return object->Position(Lerp(from, to, std::min(Age() / 0.5f, 1.0f)));
      // Runs once per throw, at the turning point, and lets the blade strike a player it already
      // struck on the way out. OnFired clears the flag for the next throw.
      if (Once(isBack)) HitAgain();
      // The way back ends at Begin() as it is now, not at the stored start, so the blade finds her
      // even if she has moved or turned since the throw.
      object->Position(Lerp(to, Begin(), std::min((Age() - 1) / 0.5f, 1.0f)));
    }
    Vec3 Begin() const { return owner->object->Position() + owner->object->Rotation() * offset; }
  };

 protected:
  // Pretty and Broken also serve as row numbers in the table of Say, so they have to remain 0 and
  // 1.
  enum Kind { Pretty, Broken, Strong };  // by her wings, and her arts

 private:
  // The column order of the table in Say; a new word needs an entry in the same place of both
  // rows.
  enum Word { Hello, Defeat, OfThrow, OfArrows, OfFire, OfGust, OfBolts, OfBeam, OfBlades };

  const Kind kind;
  std::deque<Dart> darts;  // begun with her right hand, then with the left one
  std::deque<Arrow> fewArrows, manyArrows;
  std::deque<Bolt> bolts;
  Laser laser{this};
  Blade blades[3]{{this, {0, 1.5f, 2.5f}, 0}, {this, {2, 1.5f, 1.5f}, 30}, {this, {3.5f, 1.5f, 0}, 60}};
  Handle<SceneObject> ring;
  float ringAngle = 0;
  // Each holds a looping effect for as long as it is set; assigning nullptr lets the effect go.
  Running lights[6], fury;
  bool isRaving = false;
  int dashes = 0;

  Move walkF{"mov_f", [this] { ComeNear(); }};
  Move walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Strafe(true); }}, walkR{"mov_r", [this] { Strafe(false); }};
  // Has to be declared before the step moves and comeOn, which are initialised from it. It returns
  // false because in a flow a true result from .each ends the step early.
  std::function<bool()> step = [this] {
    if (kind == Strong) MoveBy(ClipWay() * (1 / m_fBaseScale));  // they step no farther when they are larger
    return false;
  };
  Move stepF{"step_f", step}, stepB{"step_b", step}, stepL{"step_l", step}, stepR{"step_r", step}, laugh{"laugh"};
  Move turnL{"turn_l"}, turnR{"turn_r"}, turn{"idle", [this] { Turn(ToTarget()); }};

  // Whatever cuts it off, she stays angry.
  Flow rage{{{.clip = "anger",
              .begin = [this] { SetUntouchable(true); },
              .end =
                  [this] {
                    if (!isRaving) Rave();
                  }}}};
  Flow comeOn{{{.clip = "step_f", .each = step}}};
  Flow toss, burn,
      burnAll{{{.clip = "atk_safoie_combo",
                .hits = {{BurnR},
                         {BurnL, DamageReaction::Default, 0.39128736f},
                         {BurnBoth, DamageReaction::BlowMin, 0.65214556f}},
                .blows = {{0.31f, 0.39f}, {0.53f, 0.65f}, {0.8f, 0.95f}},
                .begin = [this] { Say(OfFire); }}}};
  Step gustStart{
      .clip = "atk_nazan_st", .hits = {{GustRow, DamageReaction::BlowMiddle}}, .begin = [this] { Say(OfGust); }};
  Flow gust{{gustStart, Rush(0.7507507f), {.clip = "atk_nazan_ed"}}};
  Flow gusts{.steps = {gustStart,
                       Rush(0.7507507f),
                       {.clip = "atk_nazan_turn",
                        .each =
                            [this] {
                              if (ClipTime() >= 0.5f && ClipTime() <= 0.9165f) Turn(ToTarget());
                            }},
                       Rush(0.0990991f),
                       {.clip = "atk_nazan_ed"}},
             .next = [this](int done) {
               if (done == 0) dashes = 2;
               return done == 3 && --dashes > 0 ? 2 : done + 1;
             }};
  // Filled in by BuildFlows, since they take pointers to shells that don't exist while the members
  // are being initialised.
  Flow arrows, moreArrows, around;
  // She vanishes during the first clip, is moved by Arrive when it ends, and turns to the player
  // while reappearing. The .end of the second step shows her again even if it is cut off before
  // 0.2, so she can't stay invisible.
  Flow beam{{{.clip = "warp_st", .hits = {{Beam, DamageReaction::BlowNormal}}, .end = [this] { Arrive(); }},
             {.clip = "warp_ed",
              .begin = [this] { Say(OfBeam); },
              .each =
                  [this] {
                    if (ClipTime() >= 0.2f) SetVisible(true);
                    Turn(ToTarget());
                  },
              .end = [this] { SetVisible(true); }},
             {.clip = "atk_gravity_ed", .fires = {&laser}}}};
  Flow archer{{{.clip = "atk_safoie_r_veltrane",
                .hits = {{Blades}},
                .fires = {&blades[0], &blades[1], &blades[2]},
                .begin = [this] { Say(OfBlades); },
                .each =
                    [this] {
                      // She stops turning long before the blades leave at 0.6. They take their
                      // directions from her rotation at that moment, so the player has time to
                      // step aside.
                      if (ClipTime() <= 0.25f) Turn(ToTarget());
                    }}}};

 public:
  explicit Enemy0520(Kind kind = Pretty) : EnemyScript(520), kind(kind) {
    thinkFrames = 30;
    anger.frames = Never;
    ways = {{&walkF, &stepF}, {&walkL, &stepL}, {&walkR, &stepR}, {&walkB, &stepB}, {&turn}, {&turn}, {&laugh}};
    ways.farL = {&turnL};
    ways.farR = {&turnR};
    ways.far = 60;
    appearance = {"encounter"};
    dead = {"dead_a"};
    ChangeMarker("spine01");
    // The order is binding: BuildFlows collects pointers to the darts, arrows and bolts that
    // LoadShells creates. The deques must not be refilled afterwards.
    LoadShells();
    BuildFlows();
    ShowAttacks();
    for (auto [clip, moment] : {std::pair{"dead_a", 0.65214556f}, {"dead_b", 0.71093416f}})
      At(clip, moment, [this] {
        Show({.name = "EN0520_Warp_End", .offset = {0, HeightOf("spine01"), 0}});
        SetVisible(false);
      });
    At(
        "idle", 0.5f,
        [this] {
          if (IsAngry()) Play("stay_ang");
        },
        true);
    At("anger", 0, Effect{.name = "EN0520_Anger"});
    // The aura starts partway through the clip. For the broken form the end of rage sets the same
    // flag, in case the clip is interrupted before this moment.
    At("anger", 0.425f, [this] { Rave(); });
  }

  void SetUp() override {
    SetUpBoss();
    individualSetting.RaidFilm = 28;
    individualSetting.StoryFilm = 0;
    // Switches off the rows that only describe hits, 1 to 10 without 8, and leaves Near, Middle
    // and Far to be chosen.
    for (int row = Throw; row < Far; ++row)
      if (row != Middle) m_AIBase.SetEnemyParamAttack(row, false);
    for (auto wing : {"l_wing_normal__AqSp02Im__", "r_wing_normal__AqSp01Im__"}) ShowPart(wing, kind != Broken);
    for (auto wing : {"l_wing_break__AqSp04Im__", "r_wing_break__AqSp03Im__"}) ShowPart(wing, kind == Broken);
    if (kind == Broken) anger.flow = &rage;
    tint.reddens = Form != 2;
    if (IsBossOnTheStory) dead = {"dead_b"};
    if (IsFilmed()) {
      SetUpFilms();
    } else {
      At("encounter", 0, "appear");
    }
    At("encounter", 0, [this] { Say(Hello); });
    SetUpRing();
  }
  void Appear() override {
    // Cleared before the base class runs, so an earlier life's fury doesn't carry over. SetVisible
    // likewise undoes the hiding at the end of the death clip, and the strong form then raves
    // again at once.
    isRaving = false;
    EnemyScript::Appear();
    SetVisible(true);
    SetUntouchable(kind != Strong && !IsFilmed());
    if (kind == Strong) Rave();
    if (kind == Broken) Reserve(rage);
  }
  void EachFrame() override {
    // Checked every frame instead of started once, so after Darken has dropped the aura it comes
    // back as soon as HasAura() allows it.
    if (isRaving && !fury && HasAura()) fury = Loop({.name = "EN0520_AngerIdle", .node = "spine01", .keepsTurn = true});
  }
  void Darken() override { fury = nullptr; }
  // The lights are lit in the first step of the shooting and dimmed in its last. If she leaves in
  // between, this lets them go, without the closing effects DimLights shows.
  void OnLeave() override {
    for (auto& light : lights) light = nullptr;
  }
  void OnDead() override {
    // Arrows may still be hanging at their lights, where they would wait and then fly although she
    // is dead.
    for (auto* arrows : {&fewArrows, &manyArrows})
      for (auto& arrow : *arrows) Clean(arrow);
    Say(Defeat);
  }

  Flow* ChooseAttack(int row) override {
    // Anger is tested first in every row, so an angry strong form draws from the angry table.
    // Calm, the pretty and broken forms share one table, which has the shorter burn, gust and
    // arrows and neither beam nor bolts.
    const bool isFurious = IsAngry(), isStrong = kind == Strong;
    if (row == Near) {
      if (isFurious) return Draw({{&toss, 15}, {&burnAll, 25}, {&gusts, 25}, {&archer, 30}, {&around, 10}});
      return isStrong ? Draw({{&toss, 25}, {&burnAll, 25}, {&gusts, 20}, {&archer, 30}})
                      : Draw({{&toss, 30}, {&burn, 25}, {&gust, 30}, {&archer, 15}});
    }
    if (row == Middle) {
      if (isFurious) return Draw({{&toss, 10}, {&archer, 25}, {&moreArrows, 25}, {&around, 30}, {&beam, 10}});
      return isStrong ? Draw({{&toss, 20}, {&archer, 25}, {&moreArrows, 25}, {&around, 20}, {&beam, 10}})
                      : Draw({{&toss, 25}, {&archer, 20}, {&arrows, 55}});
    }
    if (row != Far) return nullptr;
    if (isFurious) return Draw({{&moreArrows, 40}, {&around, 25}, {&beam, 25}, {&comeOn, 10}});
    return isStrong ? Draw({{&moreArrows, 45}, {&around, 20}, {&beam, 25}, {&comeOn, 10}})
                    : Draw({{&arrows, 75}, {&comeOn, 25}});
  }

 private:
  bool IsFilmed() const { return IsBossOnTheStory || (IsRaidBoss && IsRaidFirstEncount); }  // as she comes

  void LoadShells() {
    const std::pair<float, const char*> throws[]{
        {0.47782305f, "thalys_move_00"}, {0.58495826f, "thalys_move_01"}, {0.69209343f, "thalys_move_02"}};
    // The hand changes with every dart: slots 0 to 2 go right, left, right and slots 3 to 5 left,
    // right, left. The toss steps pick their three by the first index, 0 or 3.
    for (bool isRight : {true, false})
      for (auto [moment, sound] : throws) {
        darts.emplace_back(this, moment, isRight ? WeaponR : WeaponL, sound);
        isRight = !isRight;
      }
    const auto chain = [this](std::deque<Arrow>& arrows, std::initializer_list<int> places, float delay) {
      for (int place : places) {
        // The address stays valid while more arrows are added, because a deque doesn't move its
        // elements when it grows at the end; a vector would. Places count from 1, and the arrows
        // appear 0.15 apart: 0.15, 0.3, 0.45 and so on.
        Arrow* before = arrows.empty() ? nullptr : &arrows.back();
        const float moment = 0.15f * static_cast<float>(arrows.size() + 1);
        arrows.emplace_back(this, moment, Lights[place - 1], before ? 0 : delay, before);
      }
    };
    chain(fewArrows, {1, 3, 5}, 1.5f);
    chain(manyArrows, {1, 2, 3, 5, 6}, 2.1f);
    float moment = 0.5f;
    // Ten bolts leave between 0.5 and 0.95 of the clip. Places repeat, but the ring has turned in
    // the meantime, so the same place sends its bolt in another direction.
    for (int place : {3, 2, 1, 5, 4, 3, 2, 1, 6, 3}) {
      bolts.emplace_back(this, moment, place - 1);
      moment += 0.05f;
    }
  }

  void BuildFlows() {
    const auto throwing = [this](const char* clip, std::size_t from, float aside) -> Step {
      return {.clip = clip,
              .hits = {{Throw}},
              .fires = All(darts, from, 3),
              .begin = [this] { Say(OfThrow); },
              .each =
                  [this, aside] {
                    // Just after the last dart at 0.692 she stops following the player. Until then
                    // the side throws also carry her at right angles to the player at 12.5 units a
                    // second, 90 one way and -90 the other.
                    if (ClipTime() > 0.70002145f) return false;
                    Turn(ToTarget());
                    if (aside != 0) MoveBy(Ground::Turned(ToTarget(), aside) * (12.5f * DeltaSecond));
                    return false;
                  }};
    };
    toss = {.steps = {throwing("atk_thalys", 0, 0), throwing("atk_thalys_l", 0, 90), throwing("atk_thalys_r", 3, -90)},
            .first =
                [] {
                  // One number decides for all three: below 0.35 the throw on the spot, from there
                  // to 0.68 the first side throw, otherwise the second. A draw of 0.5 gives step
                  // 1. As .next returns End, just that one step plays.
                  const float luck = Calc::GetFRandom();
                  return luck < 0.35f ? 0 : luck < 0.68f ? 1 : 2;
                },
            .next = [](int) { return End; }};
    burn = {
        .steps =
            {{.clip = "atk_safoie_l", .hits = {{BurnL}}, .blows = {{0.6f, 0.75f}}, .begin = [this] { Say(OfFire); }},
             {.clip = "atk_safoie_r", .hits = {{BurnR}}, .blows = {{0.6f, 0.75f}}, .begin = [this] { Say(OfFire); }}},
        .first = [this] { return TargetAngle() < 0 ? 0 : 1; },
        .next = [](int) { return End; }};
    // The steps keep a reference to the deque, so it has to be a member that lives as long as the
    // flow.
    const auto shooting = [this](std::deque<Arrow>& arrows, float limit) -> Flow {
      return {
          {{.clip = "atk_sabata_st", .hits = {{ArrowRow, DamageReaction::BlowMin}}, .begin = [this] { Say(OfArrows); }},
           {.clip = "atk_sabata_lp",
            .fires = All(arrows),
            .until = limit,
            .begin =
                [&arrows] {
                  // Without this the arrows would still be Over from the last volley: the step
                  // would end at once, and followers would not wait for their predecessors.
                  for (Arrow& one : arrows) one.state = Arrow::Waiting;
                },
            .each =
                [&arrows] {
                  return std::all_of(arrows.begin(), arrows.end(),
                                     [](const Arrow& one) { return one.state == Arrow::Over; });
                }},
           {.clip = "atk_sabata_ed", .begin = [this] { DimLights(); }}}};
    };
    arrows = shooting(fewArrows, 3);
    moreArrows = shooting(manyArrows, 5);
    around = {{{.clip = "atk_around_st",
                .hits = {{Around}},
                .begin =
                    [this] {
                      Say(OfBolts);
                      // The ring starts at her own heading and then stands still until 0.814, when
                      // its lights appear. From there it turns through the looping clip as well.
                      ringAngle = object->Rotation().ToEuler().y;
                      TurnRing(0);
                    },
                .each = [this] { return TurnRing(ClipTime() >= 0.81440204f ? DeltaSecond : 0); }},
               {.clip = "atk_around_lp", .fires = All(bolts), .each = [this] { return TurnRing(DeltaSecond); }},
               {.clip = "atk_around_ed"}}};
  }
  Step Rush(float until) {
    return {.clip = "atk_nazan_lp", .blows = {{0, 1}}, .until = until, .each = [this] {
              MoveBy(Ahead() * (60 * DeltaSecond));
              // Stops at the rim only when heading outward; the map's centre is the origin, so a
              // positive dot product means away from it. Without that test a rush starting at the
              // rim towards the middle would end immediately.
              return IsNearEdge(2) && Dot(Ahead(), object->Position()) > 0;
            }};
  }
  // Far before the player, who sees her there.
  void Arrive() {
    // A clip below 1 was cut off, so she reappears where she is instead of jumping. The same goes
    // for a missing target.
    if (ClipTime() < 1 || !GetTarget()) return SetVisible(true);
    const SceneObject& player = *GetTarget()->object;
    const Vec3 there = Ground::Flat(player.Position() + player.Rotation() * Forward * 30);
    const float edge = Battle::Navigation::MapRadius() - 1, far = Magnitude(there);
    // Keeps her one unit inside the map. With a radius of 50 the edge is 49, and a place 70 from
    // the centre is scaled by 0.7 to land on it. If the radius gives no positive edge, the place
    // is used as it is.
    MoveBy((edge > 0 && far > edge ? there * (edge / far) : there) - Ground::Flat(object->Position()));
  }

  // Has to run before the ring attack, as TurnRing uses the ring without a check. The six points
  // sit 60 degrees apart and are found again by the names in Ring.
  void SetUpRing() {
    SceneObject* body = GetMeshRoot();
    ring = SceneObject::New("ring", body ? body : object);
    ring->localPosition = {0, 2.25f, 0};
    float degrees = 0;
    for (auto place : Ring) {
      SceneObject::New(place, ring)->localPosition = Ground::Turned(Forward, degrees) * 3.1875f;
      degrees -= 60;
    }
  }
  bool TurnRing(float seconds) {
    ringAngle += 40 * seconds;
    // Sets the world rotation, so the ring turns at its own 40 degrees a second whatever her body
    // does.
    ring->Rotation(Quat::AngleAxis(ringAngle, Up));
    return false;
  }

  // What it looks and sounds like

  void Say(Word word) {
    static constexpr const char* words[][9]{{"000", "008", "003", "002", "005", "006", nullptr, nullptr, "001"},
                                            {"013", "009", "003", "002", "005", "006", "012", "004", "001"}};
    // The strong form has no row in the table, so it has to leave before the lookup. A nullptr
    // entry is an attack without a voice, such as the pretty form's bolts and beam.
    if (kind == Strong) return;
    if (const char* voice = words[kind][word]) Play(voice);
  }
  void Rave() { isRaving = true; }
  void ShineLights() {
    for (std::size_t i = 0; i < std::size(lights); ++i)
      lights[i] = Loop({.name = "EN0520_Sabarta_Thalys", .node = Lights[i], .degrees = {0, 0, 90}});
  }
  void DimLights() {
    for (auto& light : lights) light = nullptr;
    for (auto light : Lights)
      Show({.name = "EN0520_Sabarta_Thalys_End", .node = light, .degrees = {0, 0, 90}, .life = 1});
  }
  float HeightOf(const char* node) const { return PlaceOf(*this, node).y - object->Position().y; }

  void ShowAttacks() {
    // Three glows, each lit before one of the three darts: 0.086, 0.499 and 0.606 against 0.478,
    // 0.585 and 0.692.
    const auto photon = [this](const char* clip, const char* first, const char* second) {
      At(clip, 0.08570817f, {.name = "EN0520_ThalysPhoton", .node = first, .loopSeconds = 1.83f});
      At(clip, 0.49925005f, {.name = "EN0520_ThalysPhoton", .node = second, .loopSeconds = 0.4f});
      At(clip, 0.6063853f, {.name = "EN0520_ThalysPhoton", .node = first, .loopSeconds = 0.4f});
    };
    photon("atk_thalys", WeaponR, WeaponL);
    photon("atk_thalys_r", WeaponR, WeaponL);
    photon("atk_thalys_l", WeaponL, WeaponR);

    const auto charge = [this](const char* clip, const char* hand, float begin, float seconds, float end) {
      At(clip, begin, {.name = "EN0520_Safoie_Charge_Loop", .node = hand, .loopSeconds = seconds});
      At(clip, end, {.name = "EN0520_Safoie_Charge_End", .node = hand});
    };
    const auto flash = [this](const char* clip, float moment, bool isRight, float ahead) {
      At(clip, moment, [=, this] {
        // Worked out when the cue comes. With ahead at 1.3 it is -1.7 at scale 1 and -0.4 at scale
        // 2; the combo passes 0 and so stays at -3 at any scale.
        const float forward = ahead * m_fBaseScale - 3;
        Show(isRight ? Effect{"EN0520_Safoie_01_R", {}, {5, 1.57f, forward}, {5, 155, 185}}
                     : Effect{"EN0520_Safoie_01_L", {}, {-5, 1.57f, forward}, {-185, -335, 175}});
      });
    };
    charge("atk_safoie_r", WeaponR, 0.25f, 1.667f, 0.4575f);
    flash("atk_safoie_r", 0.6f, true, 1.3f);
    charge("atk_safoie_l", WeaponL, 0.25f, 1.667f, 0.4575f);
    flash("atk_safoie_l", 0.6f, false, 1.3f);
    static constexpr const char* combo = "atk_safoie_combo";
    charge(combo, WeaponR, 0.1303781f, 1.667f, 0.23859192f);
    flash(combo, 0.31290743f, true, 0);
    charge(combo, WeaponL, 0.3911343f, 1.333f, 0.44719687f);
    flash(combo, 0.5306389f, false, 0);
    for (auto hand : {WeaponR, WeaponL}) charge(combo, hand, 0.67796606f, 1.367f, 0.7170795f);
    At(combo, 0.79921776f, Effect{"EN0520_Safoie_02_R", {}, {6, 2.45f, -2}, {4, 165, 163}});
    At(combo, 0.79921776f, Effect{"EN0520_Safoie_02_L", {}, {-6, 2.45f, -2}, {5, 200, 100}});

    for (auto hand : {WeaponL, WeaponR}) At("atk_nazan_st", 0.22716117f, {.name = "EN0520_Nazan_Charge", .node = hand});
    At("atk_nazan_st", 0.7608399f, [this] {
      Show({.name = "EN0520_Nazan_Start", .offset = {0, HeightOf("eff_thalys_base"), 3.4f}});
    });
    // Wrapped in a function so that the height is read from the pose at that moment, not when the
    // cue is registered.
    for (auto [clip, moment] : {std::pair{"atk_nazan_ed", 0.13635124f}, {"atk_nazan_turn", 0.25f}})
      At(clip, moment, [this] { Show({.name = "EN0520_Nazan_Nazan", .offset = {0, HeightOf("spine01"), 3}}); });
    At("atk_sabata_st", 0.78666663f, [this] { ShineLights(); });

    At("atk_around_st", 0.21431634f, {.name = "EN0520_Megid_Aura", .node = "spine02", .loopSeconds = 3.833f});
    for (auto place : Ring) {
      At("atk_around_st", 0.81440204f, {.name = "EN0520_Megid_Thalys", .node = place, .loopSeconds = 2.433f});
      At("atk_around_ed", 0, {.name = "EN0520_Megid_Thalys_End", .node = place});
    }

    At("warp_st", 0.5f, {.name = "EN0520_Warp_End", .offset = {0, 4, 0}});
    At("warp_st", 0.65f, [this] { SetVisible(false); });
    At("warp_ed", 0, {.name = "EN0520_Warp_Start", .offset = {0, 4, 0}});
    for (auto light : Lights)
      At("atk_gravity_ed", 0, {.name = "EN0520_Laser_Thalys", .node = light, .degrees = {0, 90, 0}});
    // Eleven marks run ahead of her from 4 to 54 units, between 0.214 and 0.321 of the clip, and
    // so announce the line of the beam before it fires at 0.364.
    for (int i = 0; i < 11; ++i) {
      const auto number = static_cast<float>(i);
      At("atk_gravity_ed", 0.21427041f + 0.01071352f * number,
         {.name = "EN0520_Laser_Sign", .offset = {0, 4, 4 + 5 * number}});
    }
  }
  void SetUpFilms() {
    static constexpr std::pair<float, Effect> shows[]{{0, {"EN0520_Appear_Warp", {}, {0, 12, 0}}},
                                                      {0, {"EN0520_Appear_Feather", "spine01", {}, {}, 8.333f}},
                                                      {0.45601824f, {"EN0520_Appear_Aura", {}, {0, 4, 0}}},
                                                      {0.50402015f, {"EN0520_Appear_Wind", {}, {0, 3, 0}}},
                                                      {0.5280211f, {"EN0520_Appear_Light", {}, {0, 12, 0}}},
                                                      {0.5280211f, {"EN0520_Appear_Hamon"}}};
    for (auto& [moment, effect] : shows) At("encounter", moment, effect);
    for (Vec3 eye :
         {Vec3{-0.03f, 0.35f, 0.05f}, {-0.03f, 0.35f, -0.05f}, {-0.09f, 0.3f, 0.09f}, {-0.09f, 0.3f, -0.09f}})
      At("encounter", 0.900036f,
         {.name = "EN0520_Appear_Eyelight", .node = "head", .offset = eye * m_fBaseScale, .loopSeconds = 0.173f});
    At("encounter", 0, "bird_dp_human_op_appear");
    At("encounter", 0.50402015f, "bird_dp_human_op_open");
    At("encounter", 0.900036f, "bird_dp_human_op_eye");
  }
};

using Enemy0520_01 = Enemy0520;
// The forms differ only in the kind they hand to the constructor; the first is the base class
// itself with its default.
struct Enemy0520_02 : Enemy0520 {
  Enemy0520_02() : Enemy0520(Broken) {}
};
struct Enemy0520_03 : Enemy0520 {
  Enemy0520_03() : Enemy0520(Strong) {}
};

}  // namespace

ENEMY(Enemy0520_01)
ENEMY(Enemy0520_02)
ENEMY(Enemy0520_03)
