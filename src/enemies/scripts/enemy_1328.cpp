/*
 * Runs a flying boss whose attacks are flows of clips that fire shells. The shells are members of
 * the enemy and are fired again with each attack, so those with flags reset them in OnFired.
 * ChooseAttack turns the AI's row into a range and draws a flow by weights, which depend on the
 * kind of enemy and on whether it has become violent. While they fly, shells read the target and
 * the enemy's muzzles and rotation through their owner. CheckHitAction makes the enemy violent and
 * breaks off what it does with a fall.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A flying machine full of weapons, which no hit moves: missiles that fall on marks, two small cannons and a big one
// that sweeps all around. When it has lost much of its HP it goes down, first on its left side, then on its right.
// Some also shoot dark balls and missiles from their pods, or a bomb that catches the player.
class Enemy1328 : public EnemyScript {
  static constexpr const char *MainJet = "eff10__AqOf__", *Jets[]{"eff09__AqOf__", "eff05__AqOf__", "eff03__AqOf__"};
  static constexpr const char *BigCannon = "eff63__AqOf__", *CannonL = "eff01__AqOf__", *CannonR = "eff02__AqOf__";
  static constexpr const char *PodL = "eff04__AqOf__", *PodR = "eff06__AqOf__", *Top = "headtop_efhd__AqOf__";

 protected:
  // The values index the first dimension of lots and rows in ChooseAttack, so the order here and
  // there must stay the same.
  enum Kind { Plain, Bomber, Catcher };  // by their further weapons

 private:
  // Rows 1 to 6 go with the hits of single attacks, and SetUp keeps the AI from choosing them. The
  // plain kind is the exception: it has no further weapon, and its row 6 stands for the middle
  // range.
  enum Attack { Near, MissileRow, ThunderRow, RiseRow, LaserRow, CannonRow, FurtherRow };

  struct Place {
    Vec3 position;
    Quat rotation;
  };
  // If the model lacks the node, shells start 3 above the enemy's own position, with its rotation.
  static Place Muzzle(const EnemyScript& owner, const char* name) {
    const SceneObject* node = owner.GetNode(name);
    return node ? Place{node->Position(), node->Rotation()}
                : Place{owner.object->Position() + Up * 3, owner.object->Rotation()};
  }
  // Up until `top`, then down until `end`, in seconds.
  static Vec3 Lob(Vec3 from, Vec3 to, float height, float age, float top, float end) {
    // Maps the age to a part of the arc, half for the way up and half for the way down. With top
    // 0.66 and end 1.75, an age of 0.33 gives 0.25 and 1.205 gives 0.75. After the end it stays at
    // 1.
    const float part = age <= top ? 0.5f * age / top : 0.5f + 0.5f * std::min((age - top) / (end - top), 1.0f);
    return Arc(from, to, height, part);
  }
  // Those that look where they fly.
  struct Flyer : Shell {
    using Shell::Shell;
    void FlyTo(Vec3 place) {
      // The way is taken before the position changes. A shell that stays in place keeps its
      // rotation, as a zero vector gives no direction to look in.
      if (const Vec3 way = place - object->Position(); way != Vec3()) object->Rotation(Quat::Look(way));
      object->Position(place);
    }
  };

  // Bursts in the air above its mark, where the ground bursts a little later.
  struct Missile : Flyer {
    Missile(EnemyScript* owner, const char* node, float aside) : Flyer(owner, 0.5f), node(node), aside(aside) {
      life = 1.75f;
      // The missile itself does no harm; the Blast that is paired with it does.
      hitFrom = Never;
    }
    const char* node;
    float aside;
    Vec3 from, to;
    void OnFired() override {
      const Place muzzle = Muzzle(*owner, node);
      from = muzzle.position + muzzle.rotation * Vec3{0, -1, 0.8f};
      // The offset turns with the target, so the two missiles are marked 2 to either side of him.
      // The mark is fixed here and does not follow him.
      to = Ground::Flat(Target() + owner->GetTarget()->object->Rotation() * Vec3{aside, 0, 0});
      object->Position(from);
      Loop("EN1328_Missile_Bullet", {}, {285, 0, 180});
      LoopToo(KillAtEnd(MakeAt("EN1328_Missile_Mark", to)));
      owner->Show({.name = "EN1328_Missile_Muzzle", .node = node, .offset = {0, -1, 0.8f}});
      Play("bomb");
    }
    // Ends 8.29 above the mark at 1.75, just when the missile's life is over.
    void OnMove() override { FlyTo(Lob(from, to + Up * 8.29f, 3.17f, Age(), 0.66f, 1.75f)); }
    void OnLost() override { owner->ShowAt(object->Position(), {}, {.name = "EN1328_Missile_Bomb"}); }
  };
  struct Blast : Flyer {
    Blast(EnemyScript* owner, const Missile& missile) : Flyer(owner, 0.75f), missile(missile) {
      life = 3;
      // Limits of the hit are parts of the life: this is 2.35 to 2.85 seconds out of 3.
      hitFrom = 2.35f / 3;
      hitTo = 2.85f / 3;
      shape = Cylinder{2.5f, 2.5f};
      reaction = DamageReaction::BlowNormal;
      // The blast brings its own row because the big cannon's flow fires it from a step that has
      // no hits.
      row = MissileRow;
    }
    const Missile& missile;
    bool hasBurst = false;
    void OnFired() override {
      // Reads the mark that the missile set in its OnFired, so the missile must be fired first: it
      // goes at 0.5, the blast at 0.75.
      object->Position(missile.to);
      hasBurst = false;
    }
    void OnMove() override {
      // Shows the burst once, 0.1 seconds before the hits begin. The age is tested first so that
      // the flag isn't used up early.
      if (Age() < 2.25f || !Once(hasBurst)) return;
      owner->ShowAt(object->Position(), owner->object->Rotation(), {.name = "EN1328_Missile_Hit"});
      Play("bomb_explpsion");
    }
  };
  // Turns with the enemy.
  struct Laser : Flyer {
    explicit Laser(EnemyScript* owner) : Flyer(owner, 0) {
      life = 9;
      // 0.926 of 9 seconds is 8.334, the length of the step that fires the laser.
      hitTo = 0.926f;
      shape = Rectangle{52.5f, 5};
      reaction = DamageReaction::BlowNormal;
    }
    bool isLit = false;
    void OnFired() override {
      isLit = false;
      // Places the laser at the muzzle at once, before its first frame of movement.
      OnMove();
    }
    void OnMove() override {
      object->Position(Muzzle(*owner, BigCannon).position);
      // Follows the enemy's rotation, which SweepAround changes in each frame, and stays level
      // whatever the cannon's tilt.
      object->Rotation(Quat::Look(Ground::Flat(owner->object->Rotation() * Forward)));
      // The loop takes over at 2 seconds, when the start effect set up in the constructor has run
      // its 2 seconds.
      if (Age() >= 2 && Once(isLit)) Loop("EN1328_MainCannon_Laser_Loop");
    }
  };
  struct Ball : Flyer {
    Ball(EnemyScript* owner, float firedAt, const char* node) : Flyer(owner, firedAt), node(node) {
      life = 3;
      shape = Cylinder{1.75f, 1.75f};
    }
    const char* node;
    Vec3 way;
    void OnFired() override {
      const Place muzzle = Muzzle(*owner, node);
      way = Normalize(Ground::Flat(muzzle.rotation * -Up));
      // A cannon that points straight up or down leaves nothing once flattened; the ball then
      // flies where the enemy faces.
      if (way == Vec3()) way = Normalize(Ground::Flat(owner->object->Rotation() * Forward));
      object->Position(muzzle.position);
      object->Rotation(Quat::Look(way));
      Loop("EN1328_SubCannon_Bullet", {}, {-90, 0, 0});
      owner->ShowAt(object->Position(), object->Rotation(),
                    {.name = "EN1328_SubCannon_Muzzle", .degrees = {-90, 0, 0}});
    }
    // Speed times frame time, so the ball covers 20 a second at any frame rate, about 60 in its
    // life of 3 seconds.
    void OnMove() override { FlyTo(object->Position() + way * (20 * owner->DeltaSecond)); }
  };
  // Of some
  struct DarkBall : Flyer {
    DarkBall(EnemyScript* owner, float firedAt) : Flyer(owner, firedAt) { shape = Cylinder{2.5f, 2.5f}; }
    Vec3 way;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      // The course is fixed at firing and level. The ball starts 13 ahead of the enemy, whatever
      // node its muzzle effect uses.
      way = Normalize(Ground::Flat(rotation * Forward));
      object->Position(owner->object->Position() + rotation * Vec3{0, 1.61f, 13});
      object->Rotation(rotation);
      Loop(owner->Form >= 4 ? "EN1329_04_MegidoCannon_Bullet" : "EN1329_MegidoCannon_Bullet", {0, 1.4025f, 3.25f});
    }
    void OnMove() override { FlyTo(object->Position() + way * (30 * owner->DeltaSecond)); }
  };
  // Leaves its pod sideways and follows the player for a while.
  struct Seeker : Flyer {
    Seeker(EnemyScript* owner, float firedAt, const char* pod) : Flyer(owner, firedAt), pod(pod) {}
    const char* pod;
    Vec3 from, way, to;
    void OnFired() override {
      const Place muzzle = Muzzle(*owner, pod);
      from = muzzle.position + muzzle.rotation * Vec3{1.85f, 0, 0};
      way = muzzle.rotation * -Right;
      object->Position(from);
      object->Rotation(muzzle.rotation);
      OneShot("EN1329_AirRaid_Muzzle");
      Loop("EN1329_AirRaid_Bullet", {}, {0, 90, 0});
    }
    void OnMove() override {
      // The aim follows the player for 0.7 seconds and is then frozen, which leaves him time to
      // get out of the way.
      if (Age() < 0.7f) to = Target();
      // Blends a straight flight out of the pod into the aim. At first the sideways flight rules;
      // at Part() 0.5 the seeker is halfway between both, and at 1 it is at the aim, however far
      // the sideways flight has gone.
      FlyTo(Lerp(from + way * (30 * Age()), to, Part()));
    }
    void OnBurst() override {
      OneShot("EN1329_AirRaid_Bomb");
      static constexpr std::pair<Vec3, float> hits[]{
          {{0.1f, -1.8f, -0.3f}, 0.15f}, {{1.2f, 1.3f, -0.5f}, 0.28f}, {{-1, -1, 1}, 0.41f}};
      for (auto& [place, delay] : hits)
        owner->ShowAt(object->Position(), object->Rotation(),
                      {.name = owner->Form >= 4 ? "EN1329_04_AirRaid_Hit" : "EN1329_AirRaid_Hit",
                       .offset = place,
                       .delay = delay});
    }
  };
  // Waits until a big bomb is above the player; out of that it falls and catches him.
  struct Catch : Shell {
    explicit Catch(EnemyScript* owner) : Shell(owner, 0), bigBomb(SceneObject::New("bigBomb", object)) {
      // The big bomb's 0.66 seconds of flight and the 0.75 of the fall make 1.41.
      life = 1.41f;
      shape = Cylinder{0.5f, 0.5f};
      endsAtHit = true;
    }
    Handle<SceneObject> bigBomb;
    Vec3 from, to;
    bool isFalling = false;
    void OnFired() override {
      const Place muzzle = Muzzle(*owner, Top);
      from = muzzle.position + muzzle.rotation * Vec3{0, 2, 0};
      to = Ground::Flat(Target());
      isFalling = false;
      // Puts the shell and the big bomb in place before the effects below are started on them.
      OnMove();
      Loop(Hold("EN1329_Capture_Bomb", {}, {}, bigBomb), KillAtEnd(MakeAt("EN1329_Capture_Mark", to)));
    }
    void OnMove() override {
      constexpr float FallsAt = 0.66f;
      const Vec3 above = to + Up * 12.18f;
      const bool falls = Age() >= FallsAt;
      // From now on both arcs start above the mark: the shell falls from there, and the big bomb,
      // whose arc then begins and ends at that point, hangs still.
      if (falls) from = above;
      // The age of the fall is held at 0 until 0.66, so the shell waits at the muzzle. At 0.91 it
      // is at the top of its small arc, and at 1.41 on the mark.
      object->Position(Lob(from, to, 0.5f, std::max(Age() - FallsAt, 0.0f), 0.25f, 0.75f));
      bigBomb->Position(Lob(from, above, 5.05f, Age(), 0.33f, FallsAt));
      // Lets the burst and the falling effect start once, in the first frame of the fall.
      if (!falls || !Once(isFalling)) return;
      owner->ShowAt(above, {}, {.name = "EN1329_Capture_BigBomb"});
      Loop("EN1329_Capture_FallSmall");
    }
    void OnHit() override {
      const SceneObject& player = *owner->GetTarget()->object;
      // The places are in the player's frame, so the effects sit in front of his body whichever
      // way he faces. The first element names its type, from which that of the whole list is
      // deduced.
      for (Vec3 place : {Vec3{0.3f, 1, 0.5f}, {-0.3f, 0.7f, 0.5f}, {0, 1.4f, 0.5f}})
        owner->ShowAt(player.Position() + player.Rotation() * place, {}, {.name = "EN1329_Capture_Hit"});
    }
  };

  const Kind kind;
  Missile missiles[2]{{this, "eff41__AqOf__", 2}, {this, "eff42__AqOf__", -2}};
  // Each blast keeps a reference to the missile with the same index and lands on that one's mark.
  Blast blasts[2]{{this, missiles[0]}, {this, missiles[1]}};
  Laser laser{this};
  // Three pairs, left and right together, at 10, 15 and 20 thirty-thirds of the clip.
  Ball balls[6]{{this, 10 / 33.0f, CannonL}, {this, 10 / 33.0f, CannonR}, {this, 15 / 33.0f, CannonL},
                {this, 15 / 33.0f, CannonR}, {this, 20 / 33.0f, CannonL}, {this, 20 / 33.0f, CannonR}};
  // Times above 1 lie in later rounds of the clip; both come before the darkness flow ends at 6.
  DarkBall darkBalls[2]{{this, 1.8181819f}, {this, 4.8484845f}};
  Seeker seekers[4]{{this, 0, PodL}, {this, 0, PodR}, {this, 1.5151515f, PodL}, {this, 1.5151515f, PodR}};
  Catch trap{this};
  // Appear makes this anew with the same three numbers, so change them in both places.
  EnemyUtility::SpecialDownChecker wounds{0.5f, 0.2f, 2};
  Running idle;
  bool isViolent = false, fallsRight = false, slidesRight = false, isIgniting = false;
  // How far SweepAround has already turned the enemy. The step sets it to 0 at its begin; left at
  // 0.4 by a sweep that was broken off, it would swing the enemy back by 144 degrees.
  float turned = 0;  // part of the clip

  Move walkF{"mov_f_lp_veltrane", [this] { ComeNear(); }};
  Move walkB{"mov_b_lp_veltrane", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l_lp_veltrane", [this] { Strafe(true); }}, walkR{"mov_r_lp_veltrane", [this] { Strafe(false); }};
  Move turn{"idle_flight", [this] { Turn(ToTarget()); }};

  // A pattern without a clip. The constructor copies it into the missile attack and into the big
  // cannon's flow, so both fire the same four shells.
  Step volley{.fires = {&missiles[0], &missiles[1], &blasts[0], &blasts[1]}, .begin = [this] { WarnOfMissiles(); }};
  Flow missileAttack, bigCannon;
  Flow thunder{{{.clip = "atk_jet_st",
                 .begin =
                     [this] {
                       ShowJets(0.67f);
                       // Puts out the idle jet in EachFrame for the length of this step, while the
                       // stronger jets burn.
                       isIgniting = true;
                     },
                 .end = [this] { isIgniting = false; }},
                {.clip = "atk_jet_st",
                 .hits = {{ThunderRow}},
                 .begin =
                     [this] {
                       NewAttack();
                       Play("beam_charge_lp");
                       // Divided by the pace so that the spark lasts as long as the clip: at pace
                       // 2 it takes 0.335 seconds.
                       Show({.name = "EN1328_Spark",
                             .node = MainJet,
                             .offset = {0, -0.8f, 0},
                             .loopSeconds = 0.67f / m_AnimBase.GetPace(true)});
                     },
                 .end = [this] { EndAttack(); }},
                {.clip = "atk_jet_up_veltrane", .blows = {{}}, .begin = [this] { Play("beam_st"); }}}};
  Flow rise{{{.clip = "atk_jet_st",
              .begin =
                  [this] {
                    ShowJets(3.34f);
                    Play("jetattack_charge_lp");
                  }},
             {.clip = "atk_jet_up", .hits = {{RiseRow}}, .blows = {{}}, .begin = [this] { Play("jetattack_st"); }},
             {.clip = "atk_jet_down", .blows = {{}}}}};
  Flow cannons{{{.clip = "atk_twincannon",
                 .hits = {{CannonRow}},
                 .fires = All(balls),
                 .begin =
                     [this] {
                       // Drawn once for each attack, as a draw in each frame would make it tremble
                       // from side to side.
                       slidesRight = Calc::GetFRandom() >= 0.5f;
                       Warn(6);
                     },
                 .each = [this] { return Slide(slidesRight); }}}};
  // The clip of the small cannons, ten times as fast.
  Flow darkness{{{.clip = "atk_twincannon",
                  .speed = 10,
                  .hits = {{FurtherRow}},
                  .fires = All(darkBalls),
                  .until = 6,
                  .each = [this] { return Slide(true); }}}};
  Flow raid{
      {{.clip = "mov_f_lp_veltrane", .isOnce = true, .hits = {{8}}, .fires = All(seekers), .until = 2, .each = [this] {
          MoveBy(Ahead() * (4 * DeltaSecond));
        }}}};
  // Holds for 1.5 seconds, a little longer than the trap's life of 1.41.
  Flow capture{{{.clip = "idle_flight", .seconds = 1.5f, .hits = {{FurtherRow}}, .fires = {&trap}}}};
  Flow downL{.steps = {{.clip = "dmg_flight_break_l_st"},
                       {.clip = "dmg_flight_break_l_lp", .until = 11},
                       {.clip = "dmg_flight_break_l_ed"}},
             .kind = ActionKind::Attack};
  Flow downR{.steps = {{.clip = "dmg_flight_break_r_st"},
                       {.clip = "dmg_flight_break_r_lp", .until = 11},
                       {.clip = "dmg_flight_break_r_ed"}},
             .kind = ActionKind::Attack};

 public:
  explicit Enemy1328(Kind kind = Plain) : EnemyScript(1328), kind(kind) {
    thinkFrames = 30;
    blasts[1].with = &blasts[0];
    // Turn serves both sides, as it turns to the target whichever side he is on.
    ways = {{&walkF}, {&walkL}, {&walkR}, {&walkB}, {&turn}, {&turn}};
    appearance = {"mov_d_lp_veltrane"};
    wait = {"idle_flight"};
    dead = {"dead_a"};

    // Copies, so that the clip, hits and begin of one don't change the other.
    Step first = volley, second = volley;
    first.clip = "atk_bomb";
    first.hits = {{MissileRow, DamageReaction::BlowNormal}};
    second.clip = "atk_subcannon_lp_veltrane";
    // Replaces the begin copied from volley, so the warning of the missiles has to be given here
    // again.
    second.begin = [this] {
      Show({.name = "EN1328_MainCannon_Charge", .node = BigCannon, .offset = {0, -3.5f, 0}, .loopSeconds = 4});
      Play("maincannon_charge");
      WarnOfMissiles();
    };
    missileAttack = {{first}};
    bigCannon = {{{.clip = "atk_subcannon_st"},
                  second,
                  {.clip = "atk_subcannon_lp", .until = 6},
                  {.clip = "atk_subcannon_shot",
                   .seconds = 8.334f,
                   .hits = {{LaserRow, DamageReaction::BlowMin}},
                   .fires = {&laser},
                   .begin = [this] { turned = 0; },
                   .each = [this] { return SweepAround(); }},
                  {.clip = "atk_subcannon_ed_b"}}};

    At("atk_jet_up", 0, {.name = "EN1328_Jet_MainJet", .node = MainJet});
    At("atk_jet_up", 0, {.name = "EN1328_Jet_Fire", .node = MainJet, .stays = true});
    At("atk_subcannon_shot", 0,
       {.name = "EN1328_MainCannon_Laser_Start", .node = BigCannon, .degrees = {90, 0, 0}, .loopSeconds = 2});
    At("atk_subcannon_shot", 0, "maincannon_shot");
    At("atk_subcannon_ed_b", 0, {.name = "EN1328_MainCannon_Laser_End", .node = BigCannon, .degrees = {90, 0, 0}});
    // The sounds come 10/33 of the clip ahead of each pair of balls: 0 for the pair at 0.303,
    // 0.1515 for 0.4545 and 0.303 for 0.606. The flow is named too, because darkness plays the
    // same clip.
    for (float moment : {0.0f, 0.15151514f, 0.30303028f})
      At(cannons, "atk_twincannon", moment, [this] {
        Play("2shot_charge");
        Play("2shot");
      });
    for (float moment : {0.0f, 3.003003f})
      At(darkness, "atk_twincannon", moment, [this] {
        Show({.name = Form >= 4 ? "EN1329_04_MegidoCannon_Muzzle" : "EN1329_MegidoCannon_Muzzle",
              .node = Itself,
              .offset = {0, 3.0125f, 16.25f},
              .degrees = {0, 90, 0}});
      });
  }

  void SetUp() override {
    using enum Definition::EnemyAnotherTypeCategory;
    SetUpBoss();
    // Takes the rows that merely carry hits out of the AI's choice. What remains must match the
    // table rows in ChooseAttack, which gives nullptr for others.
    for (int row = MissileRow; row <= FurtherRow; ++row)
      if (kind != Plain || row != FurtherRow) m_AIBase.SetEnemyParamAttack(row, false);
    // Row 8 holds the hits of the raid here, whereas for the catcher it is the row of the last
    // range and has to stay open.
    if (kind == Bomber) m_AIBase.SetEnemyParamAttack(8, false);
    ShowPart("rare_mdl__AqSp19__", EnemyId != 1328);
    if (kind == Bomber)
      Wear({.name = Form >= 4 ? "EN1329_04_Mist" : "EN1329_Mist",
            .node = MainJet,
            .offset = {0, 6, 3},
            .degrees = {0, 90, 0}});
    individualSetting.RaidFilm = GetCategory() == Large ? 18 : GetCategory() == Small ? 19 : 17;
    if (IsRaidBoss) SetUpFilms();
  }
  void Appear() override {
    // Undoes what an earlier fight left behind. The other flags are set by the flows that use
    // them.
    isViolent = fallsRight = false;
    wounds = EnemyUtility::SpecialDownChecker(0.5f, 0.2f, 2);
    wounds.IsLock = IsImmortal();
    // Counts from the HP it appears with, which need not be full.
    wounds.SetBeginHPRatio(GetHPRate());
    EnemyScript::Appear();
  }
  void EachFrame() override {
    // The idle jet gives way while others burn: in the first step of thunder, through all of rise
    // and in the opening film. Afterwards it is lit again, and the test of idle keeps a new loop
    // from starting in each frame.
    if (isIgniting || IsIn(rise) || m_AnimBase.GetClip() == "op")
      idle = nullptr;
    else if (!idle)
      idle = Loop({.name = "EN1328_Idle", .node = MainJet});
  }
  void Darken() override { idle = nullptr; }
  void OnDead() override {
    idle = nullptr;
    if (IsRaidBoss) Clean();  // its film goes without them
  }
  void OnDisappear() override {
    for (Effect burst : {Effect{"Enemy_Machine_Death_1328_Death01", BigCannon, {0, -3.5f, 0}},
                         {"Enemy_Machine_Death_1328_Death01", MainJet, {}, {}, 0.15f},
                         {"Enemy_Machine_Death_1328_Death01", "l_duct02", {}, {}, 0.1f},
                         {"Enemy_Machine_Death_1328_Death02", CannonL, {0, 1, 0}, {}, 0.2f}}) {
      burst.stays = true;
      Show(burst);
    }
  }
  void CheckHitAction() override {
    EnemyScript::CheckHitAction();
    if (IsDeadHP()) return;
    // Once set, this stays until the next Appear, even if the HP rises above half again.
    isViolent |= !IsImmortal() && GetHPRate() <= 0.5f;
    if (!wounds.CheckSpecialDownDamage(GetHPRate())) return;
    SetForceIdleAction();
    // The exchange hands back the old value, so the first fall is to the left, the next to the
    // right, and so on in turn.
    Go(std::exchange(fallsRight, !fallsRight) ? downR : downL);
  }
  // Assigns and returns true: the timed action makes it violent at whatever HP.
  bool OnTimedSpecialAction() override { return isViolent = true; }

  // Its lots: missiles, thunder, rise, the big cannon, the small ones, and the further weapons.
  Flow* ChooseAttack(int row) override {
    // Two lines for each range, calm and violent, and each line adds up to 100. Numbers left out
    // at the end are 0, so the plain kind draws neither of the last two flows and the catcher no
    // raid. The big cannon has weight only in the violent lines, thunder and rise only in the
    // first range.
    static constexpr int lots[3][6][7]{{{30, 20, 20, 0, 30},
                                        {30, 20, 10, 20, 20},
                                        {50, 0, 0, 0, 50},
                                        {35, 0, 0, 30, 35},
                                        {40, 0, 0, 0, 60},
                                        {40, 0, 0, 15, 45}},
                                       {{30, 20, 20, 0, 25, 5},
                                        {15, 20, 10, 20, 20, 15},
                                        {40, 0, 0, 0, 40, 10, 10},
                                        {15, 0, 0, 20, 25, 20, 20},
                                        {35, 0, 0, 0, 45, 10, 10},
                                        {25, 0, 0, 15, 20, 20, 20}},
                                       {{30, 20, 20, 0, 25, 5},
                                        {15, 20, 10, 20, 20, 15},
                                        {40, 0, 0, 0, 50, 10},
                                        {15, 0, 0, 30, 35, 20},
                                        {35, 0, 0, 0, 55, 10},
                                        {25, 0, 0, 15, 35, 25}}};
    static constexpr int rows[3][3]{{Near, 6, 7}, {Near, 7, 9}, {Near, 7, 8}};
    for (int range = 0; range < 3; ++range)
      if (row == rows[kind][range]) {
        auto& lot = lots[kind][2 * range + isViolent];
        return Draw({{&missileAttack, lot[0]},
                     {&thunder, lot[1]},
                     {&rise, lot[2]},
                     {&bigCannon, lot[3]},
                     {&cannons, lot[4]},
                     {kind == Catcher ? &capture : &darkness, lot[5]},
                     {&raid, lot[6]}});
      }
    return nullptr;
  }

 private:
  bool Slide(bool isRight) {
    if (!m_AnimBase.IsDrawn()) Turn(ToTarget());  // its guns can't follow him
    MoveBy(Ground::Turned(Ahead(), isRight ? -90 : 90) * (4 * DeltaSecond));
    return false;
  }
  bool SweepAround() {
    // Held at 1 so that the sweep ends after one full circle, even if the step lasts longer than
    // the clip.
    const float now = std::min(ClipTime(), 1.0f);
    // Turns by what the clip has gained since the last frame: from 0.25 to 0.26 makes 3.6 degrees.
    // As the steps add up to 360, the frame rate doesn't matter.
    object->Rotation(Quat::AngleAxis((now - std::exchange(turned, now)) * 360, Up) * object->Rotation());
    return false;
  }
  void WarnOfMissiles() const {
    Warn(4);
    Warn(5);
  }
  void ShowJets(float seconds) {
    for (auto jet : Jets) Show({.name = "EN1328_Jet_SubVernier", .node = jet, .loopSeconds = seconds});
    Show({.name = "EN1328_Jet_MainVernier", .node = MainJet, .loopSeconds = seconds});
    // Keeps its own 0.67 seconds whatever the length of the other jets.
    Show({.name = "EN1328_Jet_Charge", .node = MainJet, .loopSeconds = 0.67f, .stays = true});
  }
  void SetUpFilms() {
    if (IsRaidFirstEncount) appearance = {"op"};
    // These jets stand in for the idle one, which EachFrame keeps out during this clip.
    At("op", 0, {.name = "EN1328_Appear_MainVernier", .node = MainJet, .loopSeconds = 8.733f});
    for (auto jet : Jets) At("op", 0, {.name = "EN1328_Appear_SubVernier", .node = jet, .loopSeconds = 8.733f});
    for (float moment : {0.12222222f, 0.23333332f}) At("op", moment, {.name = "EN1328_Appear_Spark", .node = MainJet});
    At("op", 0.5888889f, {.name = "EN1328_Appear_Eye", .node = "head", .offset = {0, 0.63f, -0.93f}});
    At("op", 0.0036666666f, "mecha_little_burner01");
    At("op", 0.12222222f, "mecha_little_tnd01");
    At("op", 0.5922222f, "mecha_little_eye01");
    At("op", 0.65555555f, "mecha_little_smk01");

    static constexpr const char *small = "EN1328_Dead_BombSmall", *big = "EN1328_Dead_BombBig",
                                *all = "EN1328_Dead_BombRobo";
    // Moments are in lengths of the clip, so those above 1 come after it has played through once.
    static constexpr std::pair<float, Effect> bursts[]{
        {0, {small, Jets[2], {0, -1, 0}}},
        {0, {small, Jets[0], {0, -1, 0}}},
        {0, {"EN1328_Dead_Spark", "l_m_cannon", {-1, 0, 0}, {45, 60, 0}, 5.41f}},
        {0, {"EN1328_Dead_Spark", "eff42__AqOf__", {0, 0, -1.5f}, {60, 60, 0}, 3.33f}},
        {0, {"EN1328_Dead_MainVernier01", MainJet, {}, {}, 5.11f}},
        {0, {"EN1328_Dead_SubVernier", Jets[1], {}, {}, 6.41f}},
        {0.087635055f, {small, "r_duct02"}},
        {0.09987996f, {small, "r_duct02"}},
        {0.25810325f, {small, BigCannon, {0, -3.5f, 0}}},
        {0.26770708f, {small, BigCannon, {0, -3.5f, 0}}},
        {0.2773109f, {small, BigCannon, {0, -3.5f, 0}}},
        {0.2773109f, {small, CannonR, {-1, 1, 0}}},
        {0.6134454f, {"EN1328_Dead_MainVernier02", MainJet}},
        {0.84153664f, {big, BigCannon, {-1, -5, -3.5f}}},
        {0.85354143f, {small, "l_wing"}},
        {0.8655462f, {small, BigCannon, {0, -3.5f, 0}}},
        {0.8895558f, {small, MainJet}},
        {0.90156066f, {small, BigCannon, {0, -3.5f, 0}}},
        {1.3205283f, {all, MainJet, {0, -3.5f, 0}}},
        {1.3445379f, {all, "l_wing", {0, 0, -2}}},
        {1.3445379f, {big, BigCannon, {0, -3.5f, 0}}},
        {1.3445379f, {big, MainJet}},
        {1.3565427f, {big, Top}},
        {1.4285713f, {all, "l_wing", {0, 0, -2}}},
        {1.4477792f, {all, "l_duct02"}},
        {1.454982f, {all, CannonL, {0, 1, 0}}}};
    // Takes each entry by value, because the table is constant and stays has to be set.
    for (auto [moment, burst] : bursts) {
      // Goes by the name: an effect added to the table needs "_Bomb" in its name to stay.
      burst.stays = burst.name.find("_Bomb") != burst.name.npos;  // the others burn on while it falls
      At("dead_a", moment, burst);
    }
    for (float moment : {0.015966387f, 0.108043216f, 0.25606242f, 0.36818728f, 0.77635056f, 0.8483794f, 0.89231694f})
      At("dead_a", moment, "dead");
  }
};

using Enemy1329 = Enemy1328;
// The variants differ in kind alone; looks that depend on the form are chosen through Form, which
// is why several names can share this type.
struct Enemy1329_02 : Enemy1328 {
  Enemy1329_02() : Enemy1328(Bomber) {}
};
struct Enemy1329_03 : Enemy1328 {
  Enemy1329_03() : Enemy1328(Catcher) {}
};
using Enemy1329_04 = Enemy1329_02;
using Enemy1329_05 = Enemy1329_02;
using Enemy1329_06 = Enemy1329_02;

}  // namespace

ENEMY(Enemy1328)
ENEMY(Enemy1329)
ENEMY(Enemy1329_02)
ENEMY(Enemy1329_03)
ENEMY(Enemy1329_04)
ENEMY(Enemy1329_05)
ENEMY(Enemy1329_06)
