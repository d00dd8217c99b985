/*
 * Builds one beast out of reusable shells, flows of clips and a mode, and fits it to four kinds.
 * The kind picks the row table and the attack weights. Falling HP makes CheckHitAction reserve a
 * flow, whose begin calls Enter, and the new mode then steers Think and ChooseAttack. A drawn flow
 * plays its steps and fires shells, which place themselves in OnFired and OnMove. Shells and flows
 * are members used again and again, so OnFired has to reset what an earlier firing left behind.
 */
#include <deque>

#include "base/change.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A huge beast of the deep with tentacles, claws and lures, which no hit moves. It slaps, dances, shocks the ground and
// shines lasers; wounded, it sinks below the surface and spouts water and acid, and at last it rises again to drill
// into the player. Its kin know more: some never sink, and let orbs fly that shoot.
class Enemy1719 : public EnemyScript {
 protected:
  // The values index RowsOf and lots, so a new kind needs an entry in both, in this order.
  enum Kind { Plain, Foggy, Ringed, Dark };

 private:
  enum Attack { Near, SlapRow, DanceRow, SurgeRow, LaserRow };
  enum Mode { Afloat, Sunken, Risen };
  // Row numbers that differ between kinds; those in Attack are shared. In a Ringed beast, for
  // example, ring takes row 5 and drill moves from 5 to 6. Chosen fills the places of attacks a
  // kind lacks, and lots gives those a weight of 0.
  struct Rows {
    int drill, geyser, acid, middle, far, orbs, ring, sonic, spawn;
  };
  static constexpr Rows RowsOf[]{{5, 6, 7, 8, 9, Chosen, Chosen, Chosen, Chosen},
                                 {5, 6, 7, 9, 10, 8, Chosen, Chosen, Chosen},
                                 {6, 7, 8, 9, 10, Chosen, 5, Chosen, Chosen},
                                 {6, 7, 8, 11, 12, Chosen, 5, 9, 10}};
  static constexpr const char *LureL = "drs-line_tentacle_l_end", *LureR = "drs-line_tentacle_r_end";
  static constexpr const char *ClawL = "eff_l_hand__AqOf__", *ClawR = "eff_r_hand__AqOf__";
  static constexpr const char* Tentacles[]{"lf_leg06_effl", "lm_leg06_effl", "lb_leg06_effl",
                                           "rf_leg06_effr", "rm_leg06_effr", "rb_leg06_effr"};

  // Burns where the claw points on the ground.
  struct Laser : Shell {
    Laser(EnemyScript* owner, const char* claw) : Shell(owner, 0.33f), claw(claw) {
      life = 3.16f;
      hitTo = 2.2f / life;
      shape = Cylinder{1.5f, 2};
      clock = OfClip;
    }
    const char* const claw;
    Handle<SceneObject> hand{SceneObject::New("Hand", object)};  // of a body that nobody has drawn
    // The cast holds because the lasers are built by Enemy1719 with itself as owner. claw == ClawL
    // compares addresses, not letters, so a laser has to be given these very constants. OnMove
    // runs first so that hand and object are in place when the looks start. With a claw node the
    // beam hangs on it, without one it spans from hand to object.
    void OnFired() override {
      const auto& beast = static_cast<const Enemy1719&>(*owner);
      const Vec3 degrees{0, claw == ClawL ? 0.0f : 180.0f, 0};
      beast.Show({.name = "EN1719_Laser_Muzzle", .node = claw, .degrees = degrees, .loopSeconds = life});
      OnMove();
      Loop(owner->GetNode(claw)
               ? beast.EnemyScript::Loop({.name = "EN1719_Laser_Laser", .node = claw, .degrees = degrees})
               : Span("EN1719_Laser_Laser", hand, object),
           Hold("EN1719_Laser_Hit"));
    }
    // Past hitTo, 2.2 of 3.16 seconds or about 0.7, it returns early and the burning spot stays
    // where it was. Without a claw node the spot moves out ahead of the beast: 10 units at half of
    // life, just under 14 when the hits stop.
    void OnMove() override {
      if (Part() > hitTo) return EndOther();  // it shines on, and burns nobody
      const SceneObject* node = owner->GetNode(claw);
      const Vec3 ahead = owner->object->Rotation() * Forward;
      object->Position(node ? Trajectory::GroundPoint(node->Position(), node->Rotation() * -Forward)
                            : owner->object->Position() + ahead * (20 * Part()));
      hand->Position(owner->object->Position() +
                     owner->object->Rotation() * Vec3{claw == ClawL ? -1.2f : 1.2f, 2.5f, 1});
    }
  };
  struct Geyser : Shell {
    Geyser(EnemyScript* owner, int row) : Shell(owner, 0) {
      life = 5;
      hitFrom = 0.306f;
      hitTo = 0.706f;
      reaction = DamageReaction::BlowMin;
      this->row = row;
    }
    bool isOut = false;
    // The spot is taken once, so the player can walk off it: hits run from 0.306 to 0.706 of 5
    // seconds, that is from 1.53 to 3.53 seconds after firing.
    void OnFired() override {
      isOut = false;
      object->Position(Ground::Flat(Target()));
      OneShot("EN1719_Waterpillar_Sign");
      Play("splash_st");
    }
    // The pillar shows as the hits open. Once keeps it from starting again on each call, and
    // OnFired clears isOut so that the next geyser shows one too.
    void OnMove() override {
      if (Part() < hitFrom || !Once(isOut)) return;
      Loop("EN1719_Waterpillar_Pillar");
      Play("splash_at");
    }
  };
  // Rises beside the player and breaks into three drops.
  struct Acid : Shell {
    Acid(EnemyScript* owner, int row) : Shell(owner, 0) {
      life = 3;
      hitFrom = 1 / life;
      this->row = row;
    }
    Vec3 from;
    bool isOut = false;
    void OnFired() override {
      isOut = false;
      from = Ground::Flat(Target()) + Ground::Way(Target(), owner->object->Position()) * 2;
      object->Position(from);
      OneShot("EN1719_Acidbomb_Start");
    }
    // After a second at the ground it climbs 5 units in two seconds: 2.5 up at 2 seconds, 5 at 3.
    // It turns to the player once, as it comes out, and the drops later take their heading from
    // that. If the player stands right on from, there is no direction to look in, and the rotation
    // is left as it was.
    void OnMove() override {
      if (Age() >= 1 && Once(isOut)) {
        if (const Vec3 way = Ground::Way(from, Target()); way != Vec3()) object->Rotation(Quat::Look(way));
        Loop("EN1719_Acidbomb_BulletBig");
        Play("melt_st");
      }
      object->Position(from + Up * (5 * Calc::RatioLimit(Age() - 1, 2)));
    }
    void OnBurst() override { OneShot("EN1719_Acidbomb_Bomb"); }
    void OnLost() override {
      OnBurst();
      Play("melt_ex");
    }
  };
  // Fired together with the acid, but idle for the acid's whole life. The constructor reads
  // acid.life to derive life and hitFrom, so the acid must be built first: bomb has to stay above
  // drops in the beast.
  struct Drop : Shell {
    Drop(EnemyScript* owner, const Acid& acid, int row, float degrees) : Shell(owner, 0), acid(acid) {
      flight.degrees = degrees;
      life = acid.life + flight.endTime;
      hitFrom = acid.life / life;
      shape = Cylinder{0.5f, 0.5f};
      endsAtHit = true;
      this->row = row;
    }
    const Acid& acid;
    Trajectory::Drop flight;
    bool isFalling = false;
    void OnFired() override { isFalling = false; }
    // Age is counted from the moment the acid breaks. The first call past it takes the acid's
    // place and heading as they are then, so neither can be read in OnFired.
    void OnMove() override {
      const float age = Age() - acid.life;
      if (age < 0) return;
      if (Once(isFalling)) {
        flight.Begin(*object, acid.object->Position(), acid.object->Rotation() * Forward);
        Loop("EN1719_Acidbomb_BulletSmall");
      }
      flight.Place(*object, age);
    }
    void OnBurst() override {
      OneShot("EN1719_Acidbomb_Hit");
      for (auto sound : {"melt_hit", "torpe_hit"}) Play(sound);
    }
  };
  // Floats to a place ahead, or after the player.
  struct Ring : Shell {
    // A Ring keeps only a reference to its Kind, so the table must outlive it. An empty place
    // sends the ring at the player. A set one is an offset turned with the beast: {1, 0, 8} lies 8
    // units ahead and 1 to the side.
    struct Kind {
      float firedAt;
      const char* lure;
      std::optional<Vec3> place;
    };
    Ring(EnemyScript* owner, int row, const Kind& kind) : Shell(owner, kind.firedAt), kind(kind) {
      life = 20;
      this->row = row;
      flight.speed = 6;
      flight.seconds = kind.place ? 0 : 2;
      flight.looksPerSecond = 50;
    }
    const Kind& kind;
    Trajectory::Homing flight;
    void OnFired() override {
      const SceneObject* lure = owner->GetNode(kind.lure);
      const Vec3 from = lure ? lure->Position() : owner->object->Position() + Up * 3;
      const Vec3 to = kind.place ? owner->object->Position() + owner->object->Rotation() * *kind.place : Target();
      flight.Begin(*object, from, Normalize(to - from));
      Loop("EN1720_Bubblering_Bullet");
      Play("grand_st");
    }
    void OnMove() override {
      if (flight.Step(*object, Target(), owner->DeltaSecond)) Lose();
    }
    void OnLost() override { OneShot("EN1720_Bubblering_Hit"); }
  };
  // Turns over and over.
  struct Sonic : Shell {
    Sonic(EnemyScript* owner, int row) : Shell(owner, 0.312f) {
      life = 5;
      shape = Cylinder{4.75f, 6.5f};
      reaction = DamageReaction::BlowMin;
      this->row = row;
    }
    // Tilt and the start offset in OnFired repeat the first entry of sweeps in ShowAttacks, so the
    // wave leaves where the first slash of slapL shows. Change them together.
    static constexpr Vec3 Tilt{11.31f, 39.04f, 307.93f};
    static constexpr float Rest = 0.23f;
    Vec3 way;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      way = rotation * Forward;
      object->Position(owner->object->Position() + rotation * Vec3{1.1f, 5.1f, 1});
      object->Rotation(Quat::Look(way));
      Loop("EN1720_DarkSonic_Bullet", {}, Tilt);
    }
    // It hangs for 0.23 seconds, then flies 25 units a second. The path uses way, fixed at firing,
    // because the rotation itself spins: 1440 degrees a second is a full turn every 0.25 seconds.
    void OnMove() override {
      if (Age() < Rest) return;
      object->Position(object->Position() + way * (25 * owner->DeltaSecond));
      object->Rotation(Quat::Look(way) * Quat::AngleAxis(-1440 * (Age() - Rest), Quat::Euler(Tilt) * Right));
    }
  };
  struct Spark : Shell {
    Spark(EnemyScript* owner, int row) : Shell(owner, 0.34498274f) {
      life = 5;
      hitTo = 0.4f;
      shape = Cylinder{10, 10};
      looks = {.LoopLife = 2, .PlaceholderScale = 9};
      this->row = row;
    }
    // It stays where the beast stood at firing, and hits for 0.4 of 5 seconds: the first 2, as
    // long as LoopLife.
    void OnFired() override {
      object->Position(owner->object->Position());
      Loop("EN1720_SparkEgg_Spark");
    }
  };
  // Hops through the air, waits, and shoots down at the place where the player stood just before.
  struct Orb : Shell {
    Orb(EnemyScript* owner, int row, float firedAt, const char* lure)
        : Shell(owner, firedAt), lure(lure), orb(SceneObject::New("Orb")) {
      this->row = row;
    }
    ~Orb() override {
      if (orb) orb->Destroy();
    }
    static constexpr float HopTime = 0.3f, PauseTime = 0.1f;
    const char* const lure;
    const int group = Calc::GetIRandom(0, 1) * 5;  // with three hops or with two, in the whole fight
    // The orb that is seen hopping. The shell's own object is kept for the spot that the shot
    // hits, so the two must not be mixed up.
    Handle<SceneObject> orb;
    std::vector<Vec3> stops;
    float ready = 0;
    enum { Hopping, Aiming, Shot } state = Hopping;

    void OnFired() override {
      // Rows 0 to 4 have three hops and rows 5 to 9 two; group is 0 or 5, and the random number
      // picks within it. Hops follow the world's axes and do not turn with the beast. A missing
      // third hop reads as zero and is skipped, or it would add a stop and lengthen ready.
      static constexpr Vec3 hops[][3]{{{-6, -2, 3}, {-4, -2, 8}, {6, 3, -4}},
                                      {{-4, -3, 8}, {-9, 2, -4}, {7, -1, 2}},
                                      {{2, 0, 8}, {6, -4, -4}, {-4, 2, -4}},
                                      {{6, 1, 4}, {-6, -3, 6}, {-5, 1, -4}},
                                      {{6, -2, -3}, {-4, 0, -6}, {-6, 1, 7}},
                                      {{6, -4, -4}, {-8, 2, 2}},
                                      {{-4, -2, -4}, {9, 0, -2}},
                                      {{3, -4, 5}, {-2, 2, -8}},
                                      {{6, -2, -3}, {-6, 1, 7}},
                                      {{-8, 0, -4}, {4, -2, 5}}};
      const SceneObject* node = owner->GetNode(lure);
      const Vec3 from = node ? node->Position() : owner->object->Position() + Up * 6;
      owner->ShowAt(from, node ? node->Rotation() : Quat(), {.name = Name("Muzzle"), .offset = {0.5f, 0, 0}});
      stops = {from + Right * 0.5f};
      for (const Vec3& hop : hops[group + Calc::GetIRandom(0, 4)])
        if (hop != Vec3()) stops.push_back(stops.back() + hop);
      // A hop and its pause take 0.4 seconds, so three hops make ready 1.2 and life 2.1, and two
      // make 0.8 and 1.7. The rest is counted from ready: aim at 0.35, shot at 0.5, hits from 0.6
      // to 0.7, end at 0.9.
      ready = static_cast<float>(stops.size() - 1) * (HopTime + PauseTime);
      life = ready + 0.9f;
      hitFrom = (ready + 0.6f) / life;
      hitTo = (ready + 0.7f) / life;
      state = Hopping;
      orb->Position(stops[0]);
      object->Position(stops[0]);
      // An earlier shot has shrunk the orb, and the effect below follows its scale.
      orb->localScale = {1, 1, 1};
      Loop(KillAtEnd(Global::particleEffectManager->CreateLoop_Target(
          {ParticleEffectManager::Category::Enemy, Name("Foton")}, owner->EffectLabel, orb, {}, {},
          {.EnableAttachScale = true})));
    }
    // At an age of 0.55, hop is 1 and part is 0.15 / 0.3, half way to the next stop. The min holds
    // the orb still during the pause, and hop < last keeps stops[hop + 1] in range once the hops
    // are over.
    void OnMove() override {
      const auto last = stops.size() - 1, hop = static_cast<std::size_t>(Age() / (HopTime + PauseTime));
      const float part = (Age() - static_cast<float>(hop) * (HopTime + PauseTime)) / HopTime;
      orb->Position(hop < last ? Lerp(stops[hop], stops[hop + 1], std::min(part, 1.0f)) : stops[last]);
      if (hop < last) orb->Rotation(Quat::Look(stops[hop + 1] - stops[hop]));
      // The spot is fixed 0.25 seconds before the hits open, which is the time the player has to
      // leave it. A long frame can aim and shoot in one call, and object is placed by then for the
      // beam to end at.
      if (state == Hopping && Age() >= ready + 0.35f) {
        state = Aiming;
        object->Position(Ground::Flat(Target()));
      }
      if (state == Shot) orb->localScale = Vec3{1, 1, 1} * (1 - Calc::RatioLimit(Age() - ready - 0.5f, 0.3f));
      if (state != Aiming || Age() < ready + 0.5f) return;
      state = Shot;
      Global::particleEffectManager->CreateOneShot_Connect({ParticleEffectManager::Category::Enemy, Name("Beam")},
                                                           owner->EffectLabel, orb, object);
      Global::particleEffectManager->CreateOneShot_Target({ParticleEffectManager::Category::Enemy, Name("Muzzle")},
                                                          owner->EffectLabel, orb);
      OneShot(Name("Hit"), {}, 0);
    }

    std::string Name(const char* role) const {
      return (owner->Form == 2 ? "EN1720_02_SetBeam_" : "EN1720_03_SetBeam_") + std::string(role);
    }
  };

  // Members are built in the order they are declared, so kind and rows have to stay above the
  // shells and flows that read rows.
  const Kind kind;
  const Rows& rows = RowsOf[kind];
  Mode mode = Afloat;

  Laser lasers[2]{{this, ClawL}, {this, ClawR}};
  Geyser pillar{this, rows.geyser};
  Acid bomb{this, rows.acid};
  Drop drops[3]{{this, bomb, rows.acid, 0}, {this, bomb, rows.acid, 120}, {this, bomb, rows.acid, 240}};
  // A deque does not move its elements as it grows at the end, so pointers to these shells stay
  // valid.
  std::deque<Ring> rings;
  Sonic wave{this, rows.sonic};
  Spark spark{this, rows.spawn};
  std::deque<Orb> orbs;

  Move threat{"threat"};
  Move walkF{"mov_f", [this] { ComeNear(); }};
  Move walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move walkL{"mov_l", [this] { Strafe(true); }};
  Move walkR{"mov_r", [this] { Strafe(false); }};
  Move turnL{"turn_l", [this] { Turn(ToTarget()); }}, turnR{"turn_r", turnL.each};
  Move sideL{"turnback45_l"}, sideR{"turnback45_r"}, backL{"turn120_l"}, backR{"turn120_r"};

  // The mode changes as the flow begins, not when it is reserved, so CheckHitAction has to ask
  // about both.
  Flow sink{{{.clip = "mode_under_st", .begin = [this] { Enter(Sunken); }}}};
  Flow rise{{{.clip = "mode_under_ed", .begin = [this] { Enter(Risen); }}}};
  Flow skip{{{.clip = "idle_land", .until = 0, .begin = [this] { Enter(Risen); }}}};  // who has never sunk
  Flow slapL{{{.clip = "atk_sweep_l", .hits = {{SlapRow}}, .blows = {{0.31f, 0.5f}}, .begin = [this] { Warn(5); }}}};
  Flow slapR{{{.clip = "atk_sweep_r", .hits = {{SlapRow}}, .blows = {{0.31f, 0.5f}}, .begin = [this] { Warn(5); }}}};
  Flow dance{
      {{.clip = "atk_dance1", .hits = {{DanceRow, DamageReaction::BlowMin}}, .blows = {{0.31f, 0.5f}}, .begin = [this] {
          Warn(3);
        }}}};
  Flow surge{
      {{.clip = "atk_shock_land", .hits = {{SurgeRow}}, .blows = {{0.33f, 0.6f}}, .begin = [this] { Warn(4); }}}};
  Flow shine{{{.clip = "atk_shock_cutter_st", .seconds = 4.7f, .hits = {{LaserRow}}, .fires = All(lasers)}}};
  // Two dashes. The first goes 9 units straight ahead; then the beast aims anew and throws itself
  // toward the player. The first step names the hit row but has no blow window, while both dashing
  // steps have a window and no row. The last step names the row again, with a reaction of its own.
  Flow drill{
      {{.clip = "atk_drill_st", .hits = {{rows.drill}}, .each = Aiming(0.9034602f)},
       {.clip = "atk_drill_lp",
        .blows = {{0, 1}},
        .until = 3,
        .begin = [this] { StartDash(Ground::Flat(object->Position()) + Ahead() * 9, 1); },
        .each = [this] { Dash(); }},
       {.clip = "atk_drill_ed"},
       {.clip = "atk_drill_crash_st", .each = Aiming(ClipEnd, 0.4282655f)},
       {.clip = "atk_drill_crash_lp",
        .blows = {{0, 1}},
        .begin =
            [this] {
              // The leap is 10 to 20 units long: with the player 4 units away it goes 6 too far,
              // and at 30 it ends 10 short.
              const float distance = std::clamp(TargetDistance(), 10.0f, 20.0f);
              StartDash(Ground::Flat(object->Position()) + ToTarget() * distance, 0.33f);
            },
        .each = [this] { Dash(); },
        .end = [this] { Land(); }},
       {.clip = "atk_drill_crash_ed", .hits = {{rows.drill, DamageReaction::BlowNormal}}, .blows = {{0.1f, 0.4f}}}}};
  Flow geyser{
      {{.clip = "atk_upper", .seconds = 5, .hits = {{rows.geyser, DamageReaction::BlowMin}}, .fires = {&pillar}}}};
  Flow acid{{{.clip = "atk_upper",
              .seconds = 5,
              .hits = {{rows.acid}},
              .fires = {&bomb, &drops[0], &drops[1], &drops[2]},
              .begin = [this] { ShowLures("EN1719_Acidbomb_Hand", 5); }}}};
  // These stay empty until BuildShells has filled the deques that their steps fire from.
  Flow bubbles, hop;
  // Aiming gets 0.312, the moment at which wave is fired and takes its way from the beast's
  // rotation. Keep the two numbers equal.
  Flow boom{{{.clip = "atk_sweep_l",
              .hits = {{rows.sonic, DamageReaction::BlowMin}},
              .fires = {&wave},
              .begin =
                  [this] {
                    for (int i = 0; i < 3; ++i)
                      Show({.name = "EN1720_DarkSonic_Sign", .node = Tentacles[i], .degrees = {0, 0, 270}});
                  },
              .each = Aiming(0.312f)}}};
  Flow spawn{{{.clip = "atk_dance1",
               .hits = {{rows.spawn}},
               .fires = {&spark},
               .begin =
                   [this] {
                     Show({.name = "EN1720_SparkEgg_Charge", .node = "enemypod02", .life = 2.3f});
                     for (auto leg : Tentacles)
                       Show({.name = "EN1720_SparkEgg_Leg", .node = leg, .degrees = {0, 0, 270}, .loopSeconds = 2});
                   },
               .each =
                   [this] {
                     MoveBy({});
                     TurnBy(0);
                   }}}};  // it dances on the spot

 public:
  explicit Enemy1719(Kind kind = Plain) : EnemyScript(1719), kind(kind) {
    thinkFrames = 30;
    ways = {{&walkF}, {&walkL}, {&walkR}, {&walkB}, {&turnL}, {&turnR}};
    appearance = {"encounter1"};
    wait = {"idle_land"};
    dead = {"dead_land"};
    if (kind == Ringed || kind == Dark)
      At("encounter1", 0, {.name = "EN1720_Appear_Sphere", .offset = {-2.23f, 4.67f, 6}});
    BuildShells();
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    individualSetting.RaidFilm = 23;
    individualSetting.StoryFilm = IsGiant() ? 2 : 1;
    // One row for each range can be chosen; the other rows only describe hits.
    ChooseOnly({Near, rows.middle, rows.far});
    if (IsRaidBoss || IsBossOnTheStory) dead = {"event_ed"};
    if (IsBossOnTheStory || (IsRaidBoss && IsRaidFirstEncount)) appearance = {"event_op"};

    // Looks go by EnemyId, fighting by kind: Enemy1720 is the Plain beast under another name, yet
    // an id of 1720 gives it the rare parts.
    const bool isOfKin = EnemyId == 1720;
    ShowPart("normal_head_mdl__AqSp01Im__", !isOfKin);
    for (auto part :
         {"rare_head_mdl__AqSp17Im__", "rare_l_hand_cover_mdl__AqSp18Im__", "rare_r_hand_cover_mdl__AqSp19Im__"})
      ShowPart(part, isOfKin);
    if (kind != Foggy) return;
    Wear({.name = Form == 2 ? "EN1720_02_Fog_Spine" : "EN1720_03_Mist_Spine",
          .node = "spine01",
          .offset = {0.75f, 0, 0}});
    for (auto leg : Tentacles)
      Wear({.name = Form == 2 ? "EN1720_02_Fog_Leg" : "EN1720_03_Mist_Leg",
            .node = leg,
            .offset = {1, 0, 0},
            .degrees = {0, -90, 0}});
  }
  // A beast that comes in at 0.35 HP or less is Risen from the start and needs no flow to get
  // there. Between 0.35 and 0.6 it still starts Afloat, and CheckHitAction sends it down, unless
  // it is Foggy.
  void Appear() override {
    Enter(!IsImmortal() && GetHPRate() <= 0.35f ? Risen : Afloat);
    EnemyScript::Appear();
  }
  // At 0.5 HP a beast still afloat reserves sink. One hit from 0.7 to 0.3 reserves skip instead,
  // and a sunken beast reserves rise. Once sink is reserved or playing, staysAfloat is false even
  // if the mode has not changed yet, so that beast rises too. The test for 0.35 has to come first,
  // as such values also pass the one for 0.6.
  void CheckHitAction() override {
    EnemyScript::CheckHitAction();
    if (IsDeadHP() || IsImmortal() || mode == Risen || IsIn(rise) || IsIn(skip)) return;
    const float hp = GetHPRate();
    const bool staysAfloat = mode == Afloat && !IsReserved(sink) && !IsIn(sink);
    if (hp <= 0.35f) return Reserve(staysAfloat ? skip : rise);
    if (hp <= 0.6f && staysAfloat && kind != Foggy) Reserve(sink);
  }
  // It rises whatever its HP is, even if it has never sunk.
  bool OnTimedSpecialAction() override {
    if (mode != Risen) Reserve(rise);
    return true;
  }

  // Turns the row back into a range, as middle and far differ by kind: 8 and 9 for Plain, 11 and
  // 12 for Dark. While sunken only geyser and acid are drawn, 60 to 40 near, even in the middle
  // and 40 to 60 far away.
  Flow* ChooseAttack(int row) override {
    const int range = row == Near ? 0 : row == rows.middle ? 1 : row == rows.far ? 2 : -1;
    if (range < 0) return nullptr;
    if (mode == Sunken) return Draw({{&geyser, 60 - 10 * range}, {&acid, 40 + 10 * range}});
    // Slap, dance, surge, lasers, rings, drill, boom, spawn, orbs; before it has risen again, and then.
    static constexpr int lots[][2][3][9]{
        {{{35, 20, 20, 25}, {0, 40, 30, 30}, {0, 0, 60, 40}},
         {{30, 20, 10, 20, 0, 20}, {0, 30, 25, 25, 0, 20}, {0, 0, 35, 35, 0, 30}}},
        {{{35, 20, 20, 25}, {0, 40, 30, 30}, {0, 0, 60, 40}},
         {{30, 20, 10, 20, 0, 20}, {0, 20, 20, 20, 0, 20, 0, 0, 20}, {0, 0, 25, 25, 0, 25, 0, 0, 25}}},
        {{{30, 20, 15, 15, 20}, {0, 35, 20, 25, 20}, {0, 0, 60, 40, 20}},
         {{25, 15, 10, 15, 15, 20}, {0, 25, 20, 20, 15, 20}, {0, 0, 25, 25, 20, 30}}},
        {{{15, 20, 15, 15, 15, 0, 5, 15}, {0, 20, 20, 25, 20, 0, 10, 5}, {0, 0, 20, 30, 20, 0, 30}},
         {{15, 15, 10, 0, 15, 20, 5, 20}, {0, 15, 15, 15, 15, 20, 15, 5}, {0, 0, 20, 20, 25, 0, 35}}}};
    // Sunken has returned above, so the test gives 0 for Afloat and 1 for Risen. Weights left out
    // are 0: a Plain beast far from the player and not yet risen has 60 for surge, 40 for lasers
    // and nothing else. In every kind slaps have weight only near, and the drill only once risen.
    const int* lot = lots[kind][mode == Risen][range];
    return Draw({{TargetAngle() < 0 ? &slapL : &slapR, lot[0]},
                 {&dance, lot[1]},
                 {&surge, lot[2]},
                 {&shine, lot[3]},
                 {&bubbles, lot[4]},
                 {&drill, lot[5]},
                 {&boom, lot[6]},
                 {&spawn, lot[7]},
                 {&hop, lot[8]}});
  }

  // The base handles turns of up to 90 degrees. Beyond that, 100 plays a side clip and 150 a back
  // clip; exactly 120 still counts as side.
  void Think(Guideline guideline) override {
    if (mode == Sunken) return ThinkBelow(guideline);
    const float angle = TargetAngle(), side = std::abs(angle);
    if (guideline == eRandom) return void(Go(threat));
    if (guideline != eTurn || side <= 90) return EnemyScript::Think(guideline);
    if (side > 120) return void(Go(angle < 0 ? backL : backR));
    Go(angle < 0 ? sideL : sideR);
  }

 private:
  void BuildShells() {
    static constexpr Ring::Kind kinds[]{{0.2f, LureL, Vec3{1, 0, 8}},
                                        {0.23f, LureR, Vec3{-1, 0, 8}},
                                        {0.256f, LureL, {}},
                                        {0.282f, LureR, Vec3{3, 0, 10}},
                                        {0.307f, LureL, Vec3{-3, 0, 10}},
                                        {0.461f, LureR, {}},
                                        {0.487f, LureL, Vec3{3, 0, 12}},
                                        {0.512f, LureR, {}},
                                        {0.538f, LureL, {}},
                                        {0.564f, LureR, Vec3{-3, 0, 12}}};
    // All the shells must be in their deque before the steps below are written, as All lists what
    // it finds there. The same goes for orbs and hop.
    for (auto& ring : kinds) rings.emplace_back(this, rows.ring, ring);
    bubbles.steps = {{.clip = "atk_shock_seed",
                      .speed = 1 / 1.3f,
                      .seconds = 10,
                      .hits = {{rows.ring}},
                      .fires = All(rings),
                      .begin = [this] { ShowLures("EN1720_Bubblering_Hand", 9, {}); }}};
    for (auto [moment, lure] :
         {std::pair{0.26f, LureL}, {0.332f, LureR}, {0.399f, LureL}, {0.633f, LureR}, {0.699f, LureL}})
      orbs.emplace_back(this, rows.orbs, moment, lure);
    hop.steps = {
        {.clip = "atk_shock_seed", .seconds = 7.7f, .hits = {{rows.orbs}}, .fires = All(orbs), .begin = [this] {
           ShowLures(Form == 2 ? "EN1720_02_SetBeam_Charge" : "EN1720_03_SetBeam_Charge", 7.7f);
         }}};
  }

  // Mode, waiting clip and visible legs change together here, so change mode through this method.
  // The six parts show only while Afloat; a beast that skips the sinking loses them as well.
  void Enter(Mode next) {
    Clean();
    mode = next;
    wait.clip = mode == Sunken ? "mode_under_lp" : "idle_land";
    for (auto part : {"l_asi_1_1_mdl__AqSp08Im__", "l_asi_2_2_mdl__AqSp15Im__", "l_asi_1_3_mdl__AqSp10Im__",
                      "r_asi_1_1_mdl__AqSp05Im__", "r_asi_1_2_mdl__AqSp06Im__", "r_asi_1_3_mdl__AqSp07Im__"})
      ShowPart(part, mode == Afloat);
  }
  // It cannot move there, and attacks instead.
  void ThinkBelow(Guideline guideline) {
    if (guideline != eApproach && guideline != eTurn) return Neutral();
    // These are the rows that ChooseAttack turns back into 0, 1 and 2. Under an attack lock it
    // simply stays as it is until a later call.
    const auto range = m_AIBase.GetRange();
    if (!m_AIBase.isAttackLock)
      StartAttack(range == eNear ? static_cast<int>(Near) : range == eShort ? rows.middle : rows.far);
  }

  // What it looks like

  void ShowLures(const char* effect, float seconds, Vec3 offset = {0.5f, 0, 0}) {
    for (auto lure : {LureL, LureR}) Show({.name = effect, .node = lure, .offset = offset, .loopSeconds = seconds});
  }
  void ShowAttacks() {
    static constexpr const char* Spine = "spine01";
    static constexpr Vec3 Tip{8, 0, 0}, Along{270, 90, 0};
    // The entries fill Effect by position, so the order of its fields matters here, unlike where
    // they are named.
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{{"atk_drill_st", 0.44175315f, {"EN1719_Drill_DrillCharge", Spine, Tip, Along, 4.837f}},
              {"atk_drill_st", 0.80738175f, {"EN1719_Drill_DrillLoop", Spine, Tip, Along, 2.67f}},
              {"atk_drill_st", 0.80738175f, {"EN1719_Drill_DrillStart", Spine, Tip, Along}},
              {"atk_drill_lp", 0, {"EN1719_Drill_DrillStart", Spine, Tip, Along}},
              {"atk_drill_ed", 0, {"EN1719_Drill_DrillEnd", Spine, Tip, Along}},
              {"atk_drill_crash_st", 0.47109208f, {"EN1719_Drill_DrillCharge", Spine, Tip, Along, 1.467f}},
              {"atk_drill_crash_st", 0.68522483f, {"EN1719_Drill_DrillLoop", Spine, Tip, Along, 1.8f}},
              {"atk_drill_crash_st", 0.68522483f, {"EN1719_Drill_DrillStart", Spine, Tip, Along}},
              {"atk_drill_crash_lp", 0, {"EN1719_Drill_DrillStart", Spine, Tip, Along}},
              {"atk_drill_crash_ed", 0, {"EN1719_Drill_Spark"}},
              {"atk_shock_land", 0, {"EN1719_Spark_SignBody", "enemypod02", {}, {90, 90, 0}}},
              {"atk_shock_land", 0.33433282f, {"EN1719_Spark_Spark"}},
              {"atk_shock_cutter_st", 0.0325f, {"EN1719_Laser_Charge", ClawL}},
              {"atk_shock_cutter_st", 0.0325f, {"EN1719_Laser_Charge", ClawR}},
              {"event_op", 0, {"EN1719_Appear_Hand", LureL, {0.5f, 0, 0}, {}, 10}},
              {"event_op", 0, {"EN1719_Appear_Hand", LureR, {0.5f, 0, 0}, {}, 10}},
              {"event_op", 0, {"EN1719_Appear_Trail", ClawL}},
              {"event_op", 0, {"EN1719_Appear_Trail", Tentacles[0]}},
              {"event_op", 0, {"EN1719_Appear_Trail", Tentacles[3]}},
              {"event_op", 0, {"EN1719_Appear_Trail", Tentacles[4]}},
              {"event_op", 0.67f, {"EN1719_Appear_Spark", "neck", {0, 1, 0}}},
              {"event_op", 0.67f, {"EN1719_Appear_Smoke"}},
              {"event_ed", 0, {"EN1719_Dead_Bubble01", "headtop_efhd__ApOf__", {}, {90, 0, 0}}},
              {"event_ed", 0, {"EN1719_Dead_Bubble02", "enemypod02", {0, -1, 0}}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    for (auto leg : Tentacles) {
      for (auto clip : {"atk_drill_st", "atk_drill_crash_st"})
        At(clip, 0, {.name = "EN1719_Drill_SignLeg", .node = leg, .degrees = {0, 0, 270}, .loopSeconds = 3.83f});
      At("atk_shock_land", 0,
         {.name = "EN1719_Spark_SignLeg", .node = leg, .degrees = {0, 0, 270}, .loopSeconds = 1.71f});
    }
    // Six looks from 0.315 to 0.427, each turned 90 degrees further, so the fifth faces like the
    // first and the sixth like the second. The flow is named besides the clip because spawn plays
    // atk_dance1 too.
    for (int i = 0; i < 6; ++i)
      At(dance, "atk_dance1", 0.31484255f + 0.02248877f * static_cast<float>(i),
         {.name = "EN1719_Dance_Dance", .offset = {0, 1, 0}, .degrees = {0, -90 * static_cast<float>(i), 0}});
    static constexpr std::tuple<float, Vec3, Vec3> sweeps[]{{0.312f, {1.1f, 5.1f, 1}, {11.31f, 39.04f, 307.93f}},
                                                            {0.346f, {1.1f, 4.18f, 0.34f}, {11.47f, 33.46f, 289.75f}},
                                                            {0.372f, {1.1f, 3.75f, 1}, {2.57f, 47.31f, 296.57f}}};
    // The right slap mirrors the left: x, yaw and roll change sign, the rest stays. {1.1, 5.1, 1}
    // becomes {-1.1, 5.1, 1}, and a yaw of 39.04 becomes -39.04. boom shares atk_sweep_l, so here
    // too the flow is named.
    for (auto& [moment, at, turn] : sweeps) {
      At(slapL, "atk_sweep_l", moment, {.name = "EN1719_Sweep_Sweep", .offset = at, .degrees = turn});
      At(slapR, "atk_sweep_r", moment,
         {.name = "EN1719_Sweep_Sweep", .offset = {-at.x, at.y, at.z}, .degrees = {turn.x, -turn.y, -turn.z}});
    }
    At("event_op", 0, "op_bubble");
    At("event_op", 0.3f, "op_thnd");
    At("event_op", 0.5867f, "op_roar");
    At("atk_shock_cutter_st", 0, "laser_st");
    At("atk_shock_cutter_st", 0.3333f, "laser_at");
  }
};

using Enemy1720 = Enemy1719;
using Enemy1720_01 = Enemy1719;
// ENEMY is given just a class name, so a kind other than Plain needs a class whose default
// constructor passes it on. Those that fight alike share one class through aliases.
struct Enemy1720_02 : Enemy1719 {
  Enemy1720_02() : Enemy1719(Foggy) {}
};
using Enemy1720_03 = Enemy1720_02;
using Enemy1720_04 = Enemy1720_02;
using Enemy1720_05 = Enemy1720_02;
struct Enemy1720_06 : Enemy1719 {
  Enemy1720_06() : Enemy1719(Ringed) {}
};
struct Enemy1720_07 : Enemy1719 {
  Enemy1720_07() : Enemy1719(Dark) {}
};

}  // namespace

ENEMY(Enemy1719)
ENEMY(Enemy1720)
ENEMY(Enemy1720_01)
ENEMY(Enemy1720_02)
ENEMY(Enemy1720_03)
ENEMY(Enemy1720_04)
ENEMY(Enemy1720_05)
ENEMY(Enemy1720_06)
ENEMY(Enemy1720_07)
