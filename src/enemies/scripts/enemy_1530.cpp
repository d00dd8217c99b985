/*
 * Drives a dragon that comes in five kinds through one class: the kind picks its damage rows, its
 * weighted draw of attacks and its effects. The constructor wires clips, shells and flows, and
 * SetUp then adds effects by name. In battle ChooseAttack hands out a flow, whose steps play
 * clips, open blows and fire shells, which place and move themselves. The meal reaches beyond the
 * dragon: twigs impale the player and the battle changes its mode, so OnLeave has to undo both
 * through Release. Flows keep pointers to the members, so these must stay at their addresses.
 */
#include <deque>

#include "base/change.hpp"
#include "battle/special_ailment.hpp"
#include "enemies/scripts/dragon.hpp"

namespace {

// A dragon with long arms and glowing flesh. It beats with both hands, shouts, lashes out behind itself, charges, lets
// spikes burst out of the ground, and shoots from ten gates in the air. Some sting and spit needles; others impale the
// player, come running and devour him, and the strongest of those appear before him out of nowhere and raise corals.
class Enemy1530 : public Dragon {
 protected:
  // The order counts: each value is an index into AllRows, and SetUp asks for kind >= Hungry and
  // kind >= Warping. So a Thorny one also gets the effects of the meal and the warp.
  enum Kind { Plain, Stinging, Hungry, Warping, Thorny };

 private:
  // Rows whose numbers do not shift with the kind; the shifting ones come from Rows. The two may
  // overlap: 10 and 11 are the stings of a Stinging one, but rushRow and thousandRow of a Thorny
  // one, which draws no stings.
  enum Attack { Near, BeatL, BeatR, ShoutRow, ApocalypseRow, Own, PreyRow, CoralRow = 8, StingLow = 10, StingHigh };
  struct Rows {
    int tail, middle, far;
  };
  // The rush and the thousand follow directly on middle, and the warp comes just before far. For
  // Warping, {7, 8, 12} gives tail 7, middle 8, rush 9, thousand 10, warp 11 and far 12. In the
  // first three kinds warpRow falls on another row, but they do not draw the warp.
  static constexpr Rows AllRows[]{{5, 6, 9}, {6, 7, 12}, {7, 8, 11}, {7, 8, 12}, {7, 9, 13}};
  static constexpr const char *Mouth = "eff01__AqOf__", *Tongue = "tongue1", *Spine = "spine02", *HandL = "l_hand_efhl",
                              *HandR = "r_hand_efhr", *ArmL = "l_forearm_tw", *ArmR = "r_forearm_tw";

  // Out of the ground below the player, a second after its sign.
  struct Spike : Shell {
    Spike(EnemyScript* owner, float firedAt) : Shell(owner, firedAt) {
      life = 3;
      // These are shares of life: one third and two thirds of 3 seconds open the hit from second 1
      // to second 2, just when OnMove lets the needle out.
      hitFrom = 1 / 3.0f;
      hitTo = 2 / 3.0f;
      row = ApocalypseRow;
      reaction = DamageReaction::BlowMin;
    }
    // Views own no text, so the names set in ShowAttacks have to outlive the shell.
    std::string_view sign, needle;
    bool isOut = false;
    // The same shell is fired again with each apocalypse, so isOut must start over. The place is
    // taken now and kept, which gives the player a second to step off the sign.
    void OnFired() override {
      isOut = false;
      object->Position(Ground::Flat(Target()));
      OneShot(sign);
    }
    void OnMove() override {
      // Once lets only the first frame after the second through. Without it the sound and the loop
      // would start again in every frame.
      if (Age() < 1 || !Once(isOut)) return;
      Play("apo_shot");
      Loop(needle);
    }
  };

  // Waits at its gate and aims, then flies.
  struct Blossom : Shell {
    // A wait of 0.5 means flying off at 2.833 seconds and ending at 10.5 at the latest. Whatever
    // the wait, 7.667 seconds are left for the flight.
    Blossom(EnemyScript* owner, float wait, Vec3 gate) : Shell(owner, 0.93109864f), gate(gate), shotAt(wait + 2.333f) {
      life = wait + 10;
      hitFrom = wait / life;
      shape = Cylinder{2, 1};
      reaction = DamageReaction::BlowMin;
    }
    const Vec3 gate;
    // Around a body that nobody has drawn, lower: they would be out of sight.
    Vec3 Gate() const { return gate * (owner->m_AnimBase.IsDrawn() ? 1 : 0.35f); }
    const float shotAt;
    std::string_view waiting, flying, hit;
    bool isShot = false;
    Vec3 way;
    void OnFired() override {
      isShot = false;
      // The gate is given in the dragon's own axes. The blossom stays at this place while it
      // waits, even if the dragon turns or moves on.
      object->Position(owner->object->Position() + owner->object->Rotation() * Gate());
      Loop(waiting);
    }
    void OnMove() override {
      if (!isShot) {
        // The way is renewed in every frame until shotAt and then kept, so the flight is straight
        // and does not follow the player. A zero way gives no direction to look in, so the
        // rotation is left as it was.
        way = Normalize(Target() - object->Position());
        if (way != Vec3()) object->Rotation(Quat::Look(way));
        if (Age() <= shotAt) return;
        isShot = true;
        Play("thousand_mz");
        Loop(flying);
      }
      const Vec3 here = object->Position(), next = here + way * (60 * owner->DeltaSecond);
      if (next.y > 0) return object->Position(next);
      // At 60 units a second one frame can pass through the ground, so the last step is cut at
      // height 0. From a height of 0.5 with way.y at -0.5 it goes 0.5 / 0.5 = 1 unit. If the way
      // does not lead down, it stays put, which also avoids dividing by zero.
      object->Position(here + way * (way.y < 0 ? here.y / -way.y : 0));
      Play("thousand_ld");
      Lose();
    }
    void OnLost() override { OneShot(hit); }
  };

  // Each grows in its hand, and then lies along a line before it for a moment.
  struct Sting : Shell {
    struct Kind {
      const char *needle, *hit;
      // The degrees turn the needle in the hand. The place, turn and range describe the line
      // before the dragon, in its own axes.
      Vec3 degrees, place;
      float turn, range;
    };
    Sting(EnemyScript* owner, const Kind& kind) : Shell(owner, 0.43632397f), kind(kind) {
      life = 2;
      hitFrom = 0.55f;
      hitTo = 0.6f;
      shape = Ellipse{kind.range / 2, 1.5f, 2};
      reaction = DamageReaction::BlowNormal;
    }
    // Only a reference, so the kind has to outlive the shell, as the static ones below do. A
    // temporary would leave it dangling.
    const Kind& kind;
    std::string_view needle, hit;
    bool isOut = false;
    void OnFired() override {
      isOut = false;
      Loop(owner->Loop({needle, HandR, {-1, 0, 0}, kind.degrees}));
    }
    void OnMove() override {
      // The moment is 0.55 of a life of 2 seconds, so the needle leaves the hand just as the hit
      // opens. The hit closes again at 1.2 seconds.
      if (Age() < 1.1f || !Once(isOut)) return;
      EndLoop();
      const Quat rotation = owner->object->Rotation();
      // The turn counts from straight behind, hence -Forward: -190.84 degrees from there is 10.84
      // degrees off straight ahead. The shell is then moved half the range along the way, 7.5 of
      // 15, so that the line starts at its place instead of having its middle there.
      const Vec3 way = rotation * Quat::AngleAxis(kind.turn, Up) * -Forward;
      object->Position(owner->object->Position() + rotation * kind.place + way * (kind.range / 2));
      object->Rotation(Quat::Look(way));
      owner->Show({hit, {}, kind.place, {0, kind.turn, 0}});
    }
  };
  static constexpr Sting::Kind MainSting{"NeedleMain", "Main", {-20, -20, 60}, {1.93f, 0, 9.56f}, -190.84f, 15},
      LowSting{"NeedleL", "HitL", {-20, -25, 85}, {1.93f, 0, 9.56f}, -167.91f, 10},
      HighSting{"NeedleH", "HitH", {-20, -20, 40}, {0.69f, 0, 9.63f}, 128.22f, 15};

  // At most thirty units ahead of its mouth: less when that points up or down.
  struct Needles : Shell {
    Needles(EnemyScript* owner, float firedAt) : Shell(owner, firedAt) {
      hitTo = 0.3f;
      shape = Cylinder{4, 2};
      row = Own;
      reaction = DamageReaction::BlowMin;
    }
    std::string_view muzzle, bullet;
    Vec3 from, way;
    void OnFired() override {
      const SceneObject* mouth = owner->GetNode(Mouth);
      // Flat drops the height without stretching the rest. A mouth that points 60 degrees down
      // leaves a length of 0.5, so the needles reach 15 units instead of 30. If next to nothing is
      // left, or there is no mouth, the dragon's own heading serves.
      const Vec3 axis = mouth ? -Ground::Flat(mouth->Rotation() * Up) : Vec3();
      way = Magnitude(axis) > 0.01f ? axis : Ground::Flat(owner->object->Rotation() * Forward);
      from = mouth ? mouth->Position() : owner->object->Position() + Up * 3;
      object->Rotation(Quat::Look(way));
      // Puts the shell at its start before the effects are shown; it would otherwise still be
      // where the last shot ended.
      OnMove();
      OneShot(muzzle);
      OneShot(bullet);
    }
    // The way is covered in 0.3 seconds, so half of it after 0.15, and then the shell stands
    // still.
    void OnMove() override { object->Position(from + way * (30 * std::min(Age() / 0.3f, 1.0f))); }
  };

  // Two of them lean over the player from both sides, and hold him until they are broken.
  struct Twig : Shell {
    Twig(EnemyScript* owner, float tilt, Vec3 place, const Twig* before = nullptr)
        : Shell(owner, 0.7428571f), tilt(tilt), place(place) {
      // With 20 seconds of life, hitFrom opens the hit after half a second, when OnMove plays the
      // sound. The long life is only an upper limit, as Release breaks the twigs when the meal
      // ends.
      life = 20;
      hitFrom = 0.025f;
      shape = Ellipse{3, 0.5f, 2};
      row = Own;
      with = before;
    }
    const float tilt;
    const Vec3 place;
    Vec3 root;
    Quat twig;
    bool isOut = false;
    void OnFired() override {
      isOut = false;
      const Vec3 there = Ground::Flat(Target());
      // The course looks from the dragon to the player, and the place is measured from him along
      // it. The x values of -1.61 and 2.4 thus put the two roots on either side of him.
      const Quat course = Quat::Look(Ground::Way(owner->object->Position(), there));
      twig = course * Quat::Euler({tilt, -90, 180});
      root = there + course * place;
      const Vec3 up = twig * Up;
      object->Rotation(Quat::Look(Ground::Flat(up)));
      // The shell sits one unit up the twig, while the effects start at its root.
      object->Position(root + up);
      Loop(KillAtEnd(MakeAt("EN1531_06_Prey_Gate", root, twig)),
           KillAtEnd(MakeAt("EN1531_06_Prey_Needle", root, twig)));
    }
    void OnMove() override {
      if (Age() >= 0.5f && Once(isOut)) Play("thousand_mz");
    }
    void OnLost() override {
      for (auto end : {"EN1531_06_Prey_GateEnd", "EN1531_06_Prey_NeedleEnd"}) owner->ShowAt(root, twig, {.name = end});
    }
    bool IsDue() const { return Age() > 0.6f; }  // it has struck, or missed
    void Break() { Lose(); }
  };

  // Below the player, wherever he is then.
  struct Coral : Shell {
    // Fired as the clip starts, but it acts late: the shares of 4.667 seconds open the hit from
    // about 2.73 to 2.93. OnMove takes the player's place at 2.63, so he has a tenth of a second
    // to get away.
    explicit Coral(EnemyScript* owner) : Shell(owner, 0) {
      life = 4.667f;
      hitFrom = 0.58560103f;
      hitTo = 0.62845516f;
      shape = Cylinder{5, 1};
      row = CoralRow;
      reaction = DamageReaction::BlowRise;
    }
    bool isOut = false;
    void OnFired() override { isOut = false; }
    void OnMove() override {
      if (Age() <= 2.63f || !Once(isOut)) return;
      object->Position(Ground::Flat(Target()));
      Loop("EN1531_07_NeedleField_Needle");
    }
  };

  // Ten points on a circle of radius 10 around a centre 16 above the dragon, 30 degrees apart,
  // with the top and the bottom one left out. For example, {5, 24.66} is 5 aside and 8.66 above
  // the centre.
  static constexpr Vec3 Gates[]{{5, 24.66f, 0}, {8.66f, 21, 0},  {10, 16, 0},  {8.66f, 11, 0},  {5, 7.33f, 0},
                                {-5, 7.33f, 0}, {-8.66f, 11, 0}, {-10, 16, 0}, {-8.66f, 21, 0}, {-5, 24.66f, 0}};
  // One wait for each gate, by index. Sorted, they run from 0.5 to 3.47 in steps of 0.33, so the
  // gates shoot one by one while the order jumps around the circle.
  static constexpr float Waits[]{0.5f, 2.15f, 2.81f, 1.49f, 3.47f, 2.48f, 0.83f, 1.82f, 1.16f, 3.14f};

  const Kind kind;
  // Members are initialised in the order of their declaration: rows needs kind, the next line
  // needs rows, and the flows below need them all. Moving one of them up would make it read values
  // not yet set.
  const Rows rows = AllRows[kind];
  const int rushRow = rows.middle + 1, thousandRow = rows.middle + 2, warpRow = rows.far - 1;

  Spike spikes[3]{{this, 0.164108f}, {this, 0.31762838f}, {this, 0.53467447f}};
  // A deque leaves its elements where they are as it grows, and both the thousand flow and the
  // gate effects hold on to their addresses.
  std::deque<Blossom> blossoms;
  Sting lowStings[2]{{this, MainSting}, {this, LowSting}}, highStings[2]{{this, MainSting}, {this, HighSting}};
  Needles needles[3]{{this, 0.36666667f}, {this, 0.45000002f}, {this, 0.5833333f}};
  Twig twigs[2]{{this, 50, {-1.61f, 1.85f, 0}}, {this, 290, {2.4f, 2, 0}, &twigs[0]}};
  Coral coral{this};
  // Tail strikes left before it has to turn instead. TurnThere spends them and ChooseAttack fills
  // them up again.
  int tails = 2;
  int arrived = 0;              // so many frames ago
  float glowing = 0, away = 0;  // seconds
  // The first is up from the start of the meal until OnLeave. The second says that the battle mode
  // was started and has to be ended. The third keeps Devour from starting the predation twice.
  bool isEating = false, hasHim = false, drinks = false;

  Move dash{"run_f", [this] { ComeNear(2); }};
  // The clips and sides are crossed: mov_f_r belongs to Aside(true) and mov_f_l to Aside(false).
  Move walkL{"mov_f_r", [this] { Walk(Aside(true)); }}, walkR{"mov_f_l", [this] { Walk(Aside(false)); }};
  Move stepB{"step_b"}, leapB{"step_b_30m"}, stepL{"step_l"}, stepR{"step_r"};
  Move turnL{"turn45_l"}, turnR{"turn45_r"}, halfTurnL{"turn135_l"}, halfTurnR{"turn135_r"};

  // Two pairs in one list: steps 0 and 1 beat left, then right, and steps 2 and 3 right, then
  // left. It starts with the player's side, and an odd step ends the flow, so it beats twice
  // either way.
  Flow beat{.steps = {Beat(true, true), Beat(false, false), Beat(false, true), Beat(true, false)},
            .first = [this] { return IsPlayerLeft() ? 0 : 2; },
            .next = [](int done) { return done % 2 ? End : done + 1; }};
  Flow shout{{{.clip = "atk_roar", .hits = {{ShoutRow, DamageReaction::BlowNormal}}, .blows = {{}}}}};
  Flow tail{{{.clip = "atk_tail", .hits = {{rows.tail}}, .blows = {{0.62f, 0.75f}}}}};
  // Only the first step names the row, while the blows come in the second, open for the whole loop
  // as it glides 15 units a second. The sound loops, so the end of that step has to stop it.
  Flow rush{{{.clip = "atk_ogg_st", .hits = {{rushRow, DamageReaction::BlowNormal}}, .begin = [this] { Warn(5); }},
             {.clip = "atk_ogg_lp",
              .blows = {{0, 1}},
              .each = [this] { Glide(Ahead() * (15 * DeltaSecond)); },
              .end = [this] { m_SEBase.Stop("rush_lp"); }},
             {.clip = "atk_ogg_ed"}}};
  Flow apocalypse{
      {{.clip = "romp_arm", .hits = {{ApocalypseRow, DamageReaction::BlowMin}}, .fires = All(spikes), .begin = [this] {
          Warn(4);
        }}}};
  // Left empty here because the blossoms do not exist yet. The constructor fills it once they do.
  Flow thousand;
  Flow lowSting{{StingWith(StingLow, lowStings)}}, highSting{{StingWith(StingHigh, highStings)}};
  Flow shotgun{{{.clip = "shotgun", .hits = {{Own}}, .fires = All(needles)}}};
  // Each step goes on until its function returns true. The next one follows only while hasHim is
  // set and the player is still impaled, so a miss ends the meal after the roar.
  Flow prey{
      .steps = {Meal("roar", {Own}, [this] { return Impale(); }), Meal("run_f", {Own}, [this] { return Catch(); }),
                Meal("eat_hunger", {Own},
                     [this] {
                       Turn(ToTarget());
                       return ClipTime() >= 1;
                     }),
                Meal("eat_check_lp", {Own},
                     [this] {
                       Turn(ToTarget());
                       return ClipTime() >= 1;
                     }),
                Meal("eat_atk", {PreyRow}, [this] { return Devour(); })},
      .next = [this](int done) { return hasHim && HoldsPlayer() ? done + 1 : End; },
      .grip = Flow::Grip::Throw};
  // The same clip twice with a gap between. The first part breaks off at 0.09, the idle step hides
  // the dragon until Travel returns true, and the last part is picked up at 0.30, shortly before
  // its blow opens at 0.39.
  Flow warp{{{.clip = "atk_handstamp",
              .hits = {{warpRow, DamageReaction::BlowMin}},
              .until = 0.090090096f,
              .begin = [this] { ShowWarp(); }},
             {.clip = "idle",
              .until = Never,
              .begin =
                  [this] {
                    SetVisible(false);
                    away = 2.9f;
                    arrived = 0;
                  },
              .each = [this] { return Travel(); },
              .end = [this] { SetVisible(true); }},
             {.clip = "atk_handstamp", .blows = {{0.39f, 0.6f}}, .begin = [this] { Arrive(); }}}};
  Flow raise{{{.clip = "atk_roar", .hits = {{CoralRow, DamageReaction::BlowRise}}, .fires = {&coral}}}};

 public:
  explicit Enemy1530(Kind kind = Plain) : Dragon(1530), kind(kind) {
    appearance = {"encounter2"};
    dead = {"dead"};
    threat = {"roar"};
    // The fifth and sixth lists are for turning, and stay empty because TurnThere picks the turns
    // itself.
    ways = {{&walk, &dash}, {&walkL, &stepL}, {&walkR, &stepR}, {&stepB, &leapB}, {}, {}, {&threat}};
    // One index reads both lists, so Waits must not be shorter than Gates. This loop also has to
    // come before All(blossoms), which would otherwise collect nothing.
    for (std::size_t i = 0; i < std::size(Gates); ++i) blossoms.emplace_back(this, Waits[i], Gates[i]);
    for (Blossom& blossom : blossoms) blossom.row = thousandRow;
    for (Sting& sting : lowStings) sting.row = StingLow;
    for (Sting& sting : highStings) sting.row = StingHigh;
    thousand = {{{.clip = "atk_thousands_st", .hits = {{thousandRow, DamageReaction::BlowMin}}, .fires = All(blossoms)},
                 {.clip = "atk_thousands_lp"},
                 {.clip = "atk_thousands_ed"}}};
  }

  void SetUp() override {
    SetUpBoss();
    // Only these three rows are there to be chosen, one for each distance. ChooseAttack answers
    // any other row with nullptr.
    ChooseOnly({Near, rows.middle, rows.far});
    using enum Definition::EnemyAnotherTypeCategory;
    const auto category = GetCategory();
    const bool isLarge = category == Large || category == TypeC || category == Dominater;
    individualSetting.DebutPosition = {-3, 0, 10};
    individualSetting.RaidFilm = isLarge ? 21 : category == Small ? 22 : 20;
    if (IsRaidBoss && IsRaidFirstEncount) appearance = {"event_op"};
    if (IsRaidBoss) dead = {"event_ed"};
    ShowEvents();
    ShowAttacks();
    if (kind == Stinging) SetUpStings();
    if (kind >= Hungry) ShowMeal();
    if (kind >= Warping)
      At(warp, "atk_handstamp", 0.3903904f, [this] {
        ShowAt(Lerp(PlaceOf(HandL), PlaceOf(HandR), 0.5f), object->Rotation(), {.name = "EN1531_06_WarpStamp_Stamp"});
      });
  }
  void OnLeave() override {
    // The flag is lowered before the release, so a second call does nothing.
    if (std::exchange(isEating, false)) Release();
  }
  // Its flesh pulses, also when it is dead.
  void Shimmer() override {
    // One pulse takes 3.5 seconds: it rises along a sine for 2, falls evenly for 1 and stays dark
    // for 0.5. After 1 second the light is sin 45 degrees, about 0.71, and after 2.5 seconds it is
    // 0.5.
    glowing = std::fmod(glowing + DeltaSecond, 3.5f);
    const float light =
        glowing <= 2 ? std::sin(glowing / 2 * 90 * DegreesToRadians) : std::clamp(3 - glowing, 0.0f, 1.0f);
    Tint("weak", {}, {light, light, light, light});
  }

  Flow* ChooseAttack(int row) override {
    Flow* sting = Calc::GetFRandom() < 0.5f ? &lowSting : &highSting;
    Flow* attack = row == Near          ? ChooseNear()
                   : row == rows.middle ? ChooseMiddle(sting)
                   : row == rows.far    ? ChooseFar(sting)
                                        : nullptr;
    // An attack that the grip rules out leaves the count alone, so tail strikes come back only
    // with an attack that can really happen.
    if (attack && IsPossible(attack->grip)) tails = 2;
    return attack;
  }

 private:
  // The weights of each draw add up to 100 and so read as percent. Here default stands for Hungry
  // and Warping, but in the next two methods for Thorny, so a new kind would need its own case in
  // all three.
  Flow* ChooseNear() {
    switch (kind) {
      case Plain: return Draw({{&beat, 35}, {&shout, 35}, {&apocalypse, 30}});
      case Stinging: return Draw({{&beat, 30}, {&shout, 25}, {&apocalypse, 20}, {&shotgun, 25}});
      case Thorny: return Draw({{&beat, 30}, {&shout, 20}, {&apocalypse, 20}, {&prey, 15}, {&raise, 15}});
      default: return Draw({{&beat, 30}, {&shout, 25}, {&apocalypse, 20}, {&prey, 25}});
    }
  }
  Flow* ChooseMiddle(Flow* sting) {
    switch (kind) {
      case Plain: return Draw({{&shout, 25}, {&apocalypse, 40}, {&thousand, 35}});
      case Stinging:
        // The sting is already one of the two flows, so each of them comes up in 10 of 100 draws.
        return Draw({{&shout, 15}, {&apocalypse, 15}, {&shotgun, 20}, {&rush, 15}, {&thousand, 15}, {sting, 20}});
      case Hungry: return Draw({{&shout, 20}, {&apocalypse, 20}, {&prey, 20}, {&rush, 20}, {&thousand, 20}});
      case Warping:
        return Draw({{&shout, 20}, {&apocalypse, 15}, {&prey, 20}, {&rush, 15}, {&thousand, 10}, {&warp, 20}});
      default:
        return Draw(
            {{&shout, 15}, {&apocalypse, 15}, {&prey, 15}, {&rush, 10}, {&thousand, 10}, {&warp, 15}, {&raise, 20}});
    }
  }
  Flow* ChooseFar(Flow* sting) {
    switch (kind) {
      case Plain: return Draw({{&apocalypse, 35}, {&rush, 25}, {&thousand, 40}});
      case Stinging: return Draw({{&apocalypse, 30}, {&rush, 20}, {&thousand, 35}, {sting, 15}});
      case Hungry: return Draw({{&apocalypse, 30}, {&prey, 15}, {&rush, 20}, {&thousand, 35}});
      case Warping: return Draw({{&apocalypse, 25}, {&prey, 15}, {&rush, 20}, {&thousand, 20}, {&warp, 20}});
      default: return Draw({{&apocalypse, 20}, {&prey, 10}, {&rush, 15}, {&thousand, 15}, {&warp, 15}, {&raise, 25}});
    }
  }

  void TurnThere() override {
    // With the player 140 degrees off and near, it lashes out twice at most and then makes a half
    // turn. At 125 degrees it makes the half turn at once, and up to 120 the small one.
    const float side = std::abs(TargetAngle());
    if (side > 130 && tails > 0 && m_AIBase.GetRange() == eNear && !m_AIBase.isAttackLock) {
      --tails;
      return Go(tail);
    }
    Go(side > 120 ? IsPlayerLeft() ? halfTurnL : halfTurnR : IsPlayerLeft() ? turnL : turnR);
  }

  // Steps
  Step Beat(bool isLeft, bool isFirst) {
    return {.clip = isLeft ? "atk_hand_l" : "atk_hand_r",
            .hits = {{isLeft ? BeatL : BeatR}},
            .blows = {{0.18f, 0.4f}},
            .begin = [this, isFirst] {
              if (isFirst) Warn(3);
            }};
  }
  Step StingWith(int row, Sting (&stings)[2]) {
    return {.clip = "atk_throw", .hits = {{row}}, .fires = All(stings), .each = [this] {
              return Aim(0.3182438f, 0.59094626f);
            }};
  }

  // The twigs hold the player while it comes running and eats. Whatever cuts it off frees him.
  Step Meal(const char* clip, Hit hit, std::function<bool()> each) {
    // Compares the text, since equal names need not have equal addresses. Only the roar fires the
    // twigs, and the later steps rely on their hold.
    const bool isFirst = std::string_view(clip) == "roar";
    return {.clip = clip,
            .hits = {hit},
            .fires = isFirst ? std::vector<Shell*>{&twigs[0], &twigs[1]} : std::vector<Shell*>{},
            .until = Never,
            .begin =
                [this] {
                  isEating = true;
                  drinks = false;
                },
            .each = std::move(each)};
  }
  // Needs a target, which is why HoldsPlayer tests for one first.
  BattleUtility::AttributeStatusManager& Ailments() const {
    return GetTarget()->ActBattle.statusAilment.m_AttributeStatus;
  }
  bool HoldsPlayer() const {
    return GetTarget() && Ailments().GetSpecialState() == BattleUtility::eSpecialState::eImpaledPrey;
  }
  // Waits for both the end of the roar and the twigs' strike. The battle may refuse the mode, so
  // hasHim is set from what is running afterwards and not from the request.
  bool Impale() {
    if (ClipTime() < 1 || !twigs[0].IsDue()) return false;
    constexpr auto Mode = BattleManager::Mode::LopsidedFromEnemy;
    if (HoldsPlayer() && m_BattleManager) m_BattleManager->Run(Mode, this);
    hasHim = HoldsPlayer() && m_BattleManager && m_BattleManager->IsRunning(Mode);
    return true;
  }
  bool Catch() {
    Turn(ToTarget());
    Glide(ToTarget() * (15 * DeltaSecond));
    // Close enough is 8 units. Five rounds of the clip are the limit, so a player it cannot reach
    // does not keep it running forever.
    return TargetDistance() <= 8 || ClipTime() >= 5;
  }
  bool Devour() {
    if (ClipTime() >= 0.09967109f && Once(drinks))
      if (auto* ailment = Ailments().GetSpecialAilment()) ailment->StartPredation();
    return ClipTime() >= 1;
  }
  // He may have died meanwhile, or been healed: the battle goes on all the same.
  void Release() {
    // His invincibility is reset before the strike, and the impaled state only after it. Ending
    // the mode does not depend on that state, and the twigs break in any case.
    if (HoldsPlayer()) {
      ShowAtPlayer("EN1531_06_Prey_End", 0.1f);
      GetTarget()->ActBattle.battleParameter.invincible.Reset();
      Strike(SetAtkID(), Chosen, DamageReaction::BlowMin);
      Ailments().ResetSpecialState();
    }
    if (std::exchange(hasHim, false) && m_BattleManager) m_BattleManager->End(BattleManager::Mode::LopsidedFromEnemy);
    for (Twig& twig : twigs) twig.Break();
  }

  // It is gone for a while, then stands there and stamps.
  bool Travel() {
    // Of the 2.9 seconds it stays away for 2.2. Then one frame moves it to 20 units short of the
    // player, on its own side of him, and the next shows the effect there. Counting frames keeps a
    // long one from skipping either.
    away -= DeltaSecond;
    if (away > 0.7f) return false;
    if (++arrived == 1) {
      MoveBy(OnMap(GetTarget()->object->Position() - ToTarget() * 20) - object->Position());
      return false;
    }
    if (arrived == 2) ShowWarp();
    Turn(ToTarget());
    return away <= 0;
  }
  void Arrive() {
    // Skips the windup already seen before the warp, but stays ahead of the stamp effect and the
    // blow at 0.39.
    m_AnimBase.SkipTo(0.3003003f);
    for (auto hand : {HandL, HandR})
      Show({.name = "EN1531_06_WarpStamp_Arm", .node = hand, .offset = {-0.5f, 0, 0}, .loopSeconds = 1.5f});
  }
  void ShowWarp() {
    const SceneObject* body = Node("body01");
    ShowAt(PlaceOf("body01"), (body ? body : object)->Rotation(), {.name = "EN1531_06_WarpStamp_Warp"});
  }

  // What it looks like

  bool IsLate() const { return kind == Stinging && Form >= 3; }
  void ShowAtPlayer(std::string_view effect, float delay = 0) {
    if (GetTarget()) ShowAt(GetTarget()->object->Position() + Up, object->Rotation(), {.name = effect, .delay = delay});
  }

  void ShowEvents() {
    At("event_op", 0.0133f, "op_glitter");
    At("event_op", 0.14f, "op_walk");
    At("event_op", 0.1467f, "op_break2");
    At("event_op", 0.693f, "op_cry");
    At("event_op", 0, {.name = "EN1530_Appear_Panel", .loopSeconds = 5.08f});
    At("event_op", 0, Effect{"EN1530_Appear_Appear", {}, {0, 6, 0}});
    At("event_op", 0.716f, Effect{"EN1530_Appear_Roar", Mouth, {0, -1.5f, 0}});
    for (auto node : {ArmL, ArmR, "drs-line_tail_01"}) At("event_ed", 0, Effect{"EN1530_Dead_Smoke", node});
    At("event_ed", 0, Effect{"EN1530_Dead_Saliva01", Mouth, {}, {0, 0, 90}});
    At("event_ed", 0, Effect{"EN1530_Dead_Saliva02", Tongue});
  }
  void ShowAttacks() {
    const auto named = [this](const char* effect) { return Named(IsLate() ? "EN1531_03_" : "EN1530_", effect); };
    At("atk_hand_l", 0.18559794f, Effect{named("Slash_L"), {}, {0, 2, 2}});
    At("atk_hand_r", 0.18559794f, Effect{named("Slash_R"), {}, {0, 2, 2}});
    // Tied to the flow as well as the clip, because raise plays atk_roar too and has effects of
    // its own.
    At(shout, "atk_roar", 0.49925005f, Effect{named("Roar_Roar"), Mouth});
    At(shout, "atk_roar", 0.49925005f, Effect{named("Roar_Ground")});
    At("atk_tail", 0.62f, Effect{"EN1530_Tail", {}, {0, 0.35f, 0}});

    static constexpr struct {
      float moment;
      const char* hand;
      float seconds;
    } arms[]{{0, HandL, 0.93f}, {0.21175227f, HandR, 0.6f}, {0.41115227f, HandL, 0.7f}, {0.41115227f, HandR, 0.7f}};
    for (auto& arm : arms)
      At("romp_arm", arm.moment, Effect{named("Spike_Arm"), arm.hand, {0, -0.5f, 0}, {}, arm.seconds});
    // The shock uses the spike's own firedAt, so the two stay together if that moment changes. Its
    // place runs from the left hand at 0 to the right hand at 1, and 0.5 is the middle between
    // them.
    for (int i = 0; i < 3; ++i)  // the left hand, the right one, both
      At("romp_arm", spikes[i].firedAt, [this, i, shock = named("Spike_Shock")] {
        const Vec3 hand = Lerp(PlaceOf(HandL), PlaceOf(HandR), i == 0 ? 0.0f : i == 1 ? 1.0f : 0.5f);
        ShowAt(Ground::Flat(hand), object->Rotation(), {.name = shock});
      });
    for (Spike& spike : spikes) {
      spike.sign = named("Spike_Sign");
      spike.needle = named("Spike_Needle");
    }

    At("atk_thousands_st", 0, {.name = named("Sakura_Start"), .node = "spine01", .loopSeconds = 4.833f});
    At("atk_thousands_st", 0.3103662f, Effect{named("Sakura_Ring"), {}, {0, 0.01f, 0}});
    for (Blossom& blossom : blossoms) {
      // The gate is worked out when the effect starts, since Gate depends on whether the body is
      // drawn then. The shells follow at 0.93 of the clip.
      At("atk_thousands_st", 0.68280566f, [this, &blossom, name = named("Sakura_Gate")] {
        Show({.name = name, .offset = blossom.Gate(), .loopSeconds = 1.533f});
      });
      blossom.waiting = named("Sakura_BulletLoop");
      blossom.flying = named("Sakura_BulletEnd");
      blossom.hit = named("Sakura_Hit");
    }
  }
  // Builds names from parts: the form EN1531_02_, then Sting_, then NeedleMain give
  // EN1531_02_Sting_NeedleMain. Only a Stinging one gets them, as no other kind draws the stings
  // or the shotgun.
  void SetUpStings() {
    const std::string_view form = IsLate() ? "EN1531_03_" : "EN1531_02_";
    const std::string_view stings = Named(form, "Sting_");
    for (auto* pair : {&lowStings, &highStings})
      for (Sting& sting : *pair) {
        sting.needle = Named(stings, sting.kind.needle);
        sting.hit = Named(stings, sting.kind.hit);
      }
    for (Needles& shot : needles) {
      shot.muzzle = Named(form, "Shotgun_Muzzle");
      shot.bullet = Named(form, "Shotgun_Bullet");
    }

    constexpr float Warning = 0.17998365f;
    At("atk_throw", Warning, Effect{Named(stings, "Warp"), HandR, {-0.1f, 0, 0}});
    // Both stings play atk_throw and share the warning at the hand. The sparks on spine, arms and
    // legs belong to the high one alone and tell the two apart.
    for (auto spine : {"spine", Spine}) At(highSting, "atk_throw", Warning, Effect{Named(stings, "SparkSpine"), spine});
    for (auto arm : {ArmL, ArmR}) At(highSting, "atk_throw", Warning, Effect{Named(stings, "SparkArmLeg"), arm});
    for (auto leg : {"l_calf", "r_calf"})
      At(highSting, "atk_throw", Warning, Effect{Named(stings, "SparkArmLeg"), leg, {1.5f, 0, 0}});
    At("shotgun", 0, Effect{Named(form, "Shotgun_Sign"), Mouth});
    At("shotgun", 0, Effect{Named(form, "Shotgun_Sign_Spine"), Spine, {-1, 1.5f, 0}});

    Wear({Named(form, "Mist_Spine"), Spine, {0, 0.5f, 0}, {0, 0, 20}});
    for (auto arm : {ArmL, ArmR}) Wear({Named(form, "Mist_Arm"), arm});
  }
  void ShowMeal() {
    At("encounter2", 0, [this] {
      ShowAt({-0.4f, 2.7f, 0.5f}, Quat::AngleAxis(180, Up), {.name = "EN1531_06_AppearSphere"});
    });
    At("roar", 0.22857143f, Effect{"EN1531_06_Prey_Roar", Mouth});
    // The threat plays the roar clip as well, so the sound is bound to the meal, while the effect
    // at the mouth comes with both.
    At(prey, "roar", 0.22857143f, [this] { Play("summon"); });
    At("eat_atk", 0.09967109f, Effect{"EN1531_06_Prey_Suction", Mouth, {-0.5f, -1, 0}, {75, 270, 270}});
    At("eat_atk", 0.09967109f, [this] {
      ShowAtPlayer("EN1531_06_Prey_Player");
      Play("prey_shot");
    });
    At("eat_atk", 0.3488488f, Effect{"EN1531_06_Prey_Blood", HandL, {-1, 0, 0}});
    At("eat_atk", 0.36878303f, Effect{"EN1531_06_Prey_Blood", Tongue});
    At("eat_atk", 0.36878303f, Effect{"EN1531_06_Prey_Blood", HandR, {-1, 0, 0}});
    if (kind != Thorny) return;
    At(raise, "atk_roar", 0, Effect{"EN1531_07_NeedleField_Sign", Mouth});
    At(raise, "atk_roar", 0, Effect{"EN1531_07_NeedleField_SignSpine", Spine, {0, 1.5f, 0}});
    At(raise, "atk_roar", 0.49925005f, Effect{"EN1531_07_NeedleField_Roar", Mouth});
  }
};

struct Enemy1531_02 : Enemy1530 {
  Enemy1531_02() : Enemy1530(Stinging) {}
};
using Enemy1531_03 = Enemy1531_02;
using Enemy1531_04 = Enemy1531_02;
using Enemy1531_05 = Enemy1531_02;
struct Enemy1531_06 : Enemy1530 {
  Enemy1531_06() : Enemy1530(Hungry) {}
};
struct Enemy1531_07 : Enemy1530 {
  Enemy1531_07() : Enemy1530(Warping) {}
};
struct Enemy1531_08 : Enemy1530 {
  Enemy1531_08() : Enemy1530(Thorny) {}
};

}  // namespace

ENEMY(Enemy1530)
ENEMY(Enemy1531_02)
ENEMY(Enemy1531_03)
ENEMY(Enemy1531_04)
ENEMY(Enemy1531_05)
ENEMY(Enemy1531_06)
ENEMY(Enemy1531_07)
ENEMY(Enemy1531_08)
