/*
 * Plays a boss of two kinds with one class: kind decides the row numbers, the parts and fog it
 * shows, and whether it can call lightning. The shells are members that carry their own moments,
 * offsets and goals; the flows point to them, and the constructor adds those that come from tables
 * and arrays. ChooseAttack then draws a flow by kind, anger, row and the side of the player. While
 * it fires everything, ActLate turns the head and the beam reads its aim from that head, so the
 * two work as one. The names at the end are registered for this class or for its Stormy child.
 */
#include <deque>

#include "base/change.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A metal beast with launchers on its wings, four pods and a cannon in its head, which no hit moves. When it has lost
// some HP it gets angry for good, and then also fires everything at once and sweeps its beam. Some call lightning.
class Enemy1341 : public EnemyScript {
 protected:
  enum Kind { Plain, Stormy };

 private:
  // These six rows are the same for both kinds; the numbers after them are not. Plain has 6 for
  // the middle, 7 for the beam and 8 for far. Stormy has 6 for the stamp, 7 for the lightning, 8
  // for the middle, 9 for the beam and 10 for far.
  enum Attack { Near, ClawL, ClawR, MissileRow, MortarRow, FullRow };
  static constexpr const char *WingL = "l_wing", *WingR = "r_wing", *Head = "head";
  static constexpr const char *PodLF = "lf_subwep", *PodRF = "rf_subwep", *PodLB = "lb_subwep", *PodRB = "rb_subwep";

  struct Armed : Shell {
    Armed(EnemyScript* owner, float firedAt, const char* node, Vec3 offset, int row)
        : Shell(owner, firedAt), node(node), offset(offset) {
      shape = Cylinder{1, 1};
      reaction = DamageReaction::BlowMin;
      this->row = row;
    }
    const char* node;
    Vec3 offset, from, to;
    const SceneObject& Muzzle() const {
      const SceneObject* muzzle = owner->GetNode(node);
      return muzzle ? *muzzle : *owner->object;
    }
    // The offset is counted in the space of the node, or in that of the enemy if the model lacks
    // the node.
    Vec3 Origin() const { return Muzzle().LocalToWorld().Point(offset); }
    // Without a flash there is no sound either, so two rockets leaving side by side flash and
    // sound only once. It sets the position but not the direction, which is left to the caller.
    void Launch(const char* bullet, const char* flash, const char* sound, float pitch = 0) {
      from = Origin();
      object->Position(from);
      if (flash) {
        owner->ShowAt(from, Muzzle().Rotation(), {.name = flash, .degrees = {pitch, 0, 0}});
        Play(sound);
      }
      Loop(bullet);
    }
    // It turns before it moves, as the way is taken from the old position. If both are the same
    // there is no way, and the rotation stays.
    void FlyTo(Vec3 next) {
      if (next != object->Position()) object->Rotation(Quat::Look(next - object->Position()));
      object->Position(next);
    }
    void Burst(const char* effect, const char* sound) {
      Play(sound);
      OneShot(effect);
      EndLoop();
    }
  };
  // Straight to the ground beside the enemy.
  struct Rocket : Armed {
    Rocket(EnemyScript* owner, float firedAt, bool isLeft, Vec3 offset, bool flashes = true)
        : Armed(owner, firedAt, isLeft ? WingL : WingR, offset, MissileRow), isLeft(isLeft), flashes(flashes) {
      life = 0.5f;
      endsAtHit = true;
    }
    bool isLeft, flashes;
    void OnFired() override {
      const Quat rotation = Muzzle().Rotation();
      // The node of the left wing faces the other way, so its rotation is turned by half a circle.
      // Without the node the rotation is that of the enemy, which already looks ahead.
      const bool looksBack = isLeft && owner->GetNode(node);
      to = Ground::Flat(Origin() + (looksBack ? Quat::AngleAxis(180, Up) * rotation : rotation) * Forward * 10);
      object->Rotation(Quat::Look(to - Origin()));
      Launch("EN1341_Missile_Bullet02", flashes ? "EN1341_Missile_Muzzle" : nullptr, "m_shoot");
    }
    void OnMove() override { FlyTo(Lerp(from, to, Part())); }
    void OnBurst() override { Burst("EN1341_Missile_Hit", "m_ex"); }
  };
  // Follows the player for a while.
  struct Missile : Armed {
    Missile(EnemyScript* owner, float firedAt, const char* pod, Vec3 offset, float height, float seconds)
        : Armed(owner, firedAt, pod, offset, MissileRow), height(height) {
      life = seconds;
      endsAtHit = true;
    }
    float height;
    void OnFired() override { Launch("EN1341_Missile_Bullet01", "EN1341_Missile_Muzzle", "m_shoot"); }
    void OnMove() override {
      // For 0.6 seconds the goal moves with the player, and the arc is worked out anew to the
      // place it has now. Then it stays: a missile with a life of 1.6 leaves a second to get away,
      // one with 1.067 less than half of that.
      if (Age() <= 0.6f) to = Ground::Flat(Target());
      FlyTo(Arc(from, to, height, Part()));
    }
    void OnBurst() override { Burst("EN1341_Missile_Hit", "m_ex"); }
  };
  // Backwards into the sky, then down onto its mark: so far to the right of the player and beyond him, as the enemy
  // sees it.
  struct Mortar : Armed {
    Mortar(EnemyScript* owner, float firedAt, bool isLeft, float aside, float beyond)
        : Armed(owner, firedAt, isLeft ? WingL : WingR, {-1.4f, -0.7f, isLeft ? -5.6f : 5.6f}, MortarRow),
          place{aside, 0, beyond} {
      shape = Cylinder{3, 1};
    }
    Vec3 place;
    Quat rising, facing;
    void OnFired() override {
      // The place is turned by the line from enemy to player. With 7.5 aside and -5 beyond, the
      // shot comes down 7.5 to his right and 5 on the near side of him.
      const Vec3 way = Ground::Way(owner->object->Position(), Target());
      facing = Quat::Look(way);
      to = Ground::Flat(Target() + facing * place);
      const bool hasWings = owner->GetNode(node);
      // OnMove flies against the forward of this rotation. So without wings it looks straight
      // down, which sends the shot straight up; with them the rotation of the wing decides.
      rising =
          hasWings ? Muzzle().Rotation() * Quat::Euler({node == WingL ? 0.0f : 180.0f, 0, 0}) : Quat::Euler({90, 0, 0});
      owner->ShowAt(to, facing, {.name = "EN1341_Cannon_Mark", .life = 1});
      object->Rotation(rising);
      Launch("EN1341_Cannon_Bullet", "EN1341_Cannon_Muzzle", "c_shoot", node == WingL ? -90 : 90);
    }
    void OnMove() override {
      // Half a second up and half a second down. At 0.25 the shot is 15 away from the wing; at 0.5
      // it changes over to 30 above the mark, out of sight of its launch; at 0.75 it is 15 above
      // the mark, and at 1 it has landed.
      const float part = Age() * 2;
      object->Rotation(part < 1 ? rising : Quat::Euler({270, 0, 0}));
      object->Position(part < 1 ? from - rising * Forward * (30 * part)
                                : Lerp(to + Up * 30, to, std::min(part - 1, 1.0f)));
    }
    void OnHit() override {
      Play("c_ex");
      owner->ShowAt(to, facing, {.name = "EN1341_Cannon_Hit"});
    }
    // It bursts on its mark even if it met nobody.
    void OnLost() override { OnHit(); }
  };
  // Out of its head: ahead as it turns, or down to where it looks.
  struct Beam : Armed {
    // The object of the shell lies between the two ends and is what hits. Its children carry the
    // looks: mouth the shaft, end the spot on the ground.
    Beam(EnemyScript* owner, float firedAt, bool sweeps, int row)
        : Armed(owner, firedAt, Head, {0.5f, 1.5f, 0}, row),
          sweeps(sweeps),
          mouth(SceneObject::New("BeamMouth", object)),
          end(SceneObject::New("BeamEnd", object)) {
      life = 1.15f;
      shape = Ellipse{sweeps ? 16.0f : 8.0f, 1, 3};
    }
    bool sweeps, isBurning = false;
    Handle<SceneObject> mouth, end;
    float height = 0;
    // A head that nobody has drawn looks ahead.
    bool IsDrawn() const { return owner->m_AnimBase.IsDrawn(); }
    Vec3 Source() const { return IsDrawn() ? Origin() : Muzzle().Position(); }
    void OnFired() override {
      // The height must be noted before OnMove, which holds a sweeping beam to it. isBurning is
      // cleared because the same beam is fired more than once: Sweep uses it on the way there and
      // on the way back.
      height = Source().y;
      isBurning = false;
      OnMove();
      owner->Show(
          {.name = "EN1341_Beam_Muzzle", .node = Head, .offset = offset, .degrees = {275, 90, -90}, .life = life});
      Hum("p_shoot");
      // The length comes from the two points that OnMove has just set and is meant for the shaft
      // alone. It is reset at once, so that the hit looped later is not stretched as well.
      looks.LengthScale = Magnitude(to - from);
      Loop(Hold("EN1341_Beam_Loop", {}, {}, mouth));
      looks.LengthScale.reset();
    }
    void OnMove() override {
      from = Source();
      Quat aim = Muzzle().Rotation() * Quat::Euler(IsDrawn() ? Vec3{275, 90, -90} : Vec3{17, 0, 0});
      const Vec3 degrees = aim.ToEuler();
      // Only the turn to the side and the roll come from the head; the height is that of the start
      // and the tilt stays at 3 degrees.
      if (sweeps) {  // level, though the head nods
        from.y = height;
        aim = Quat::Euler({3, degrees.y, degrees.z});
      }
      // A sweeping beam reaches 30 ahead and is then laid on the ground. The other one ends where
      // its aim meets the ground.
      to = sweeps ? Ground::Flat(from + aim * Forward * 30) : Trajectory::GroundPoint(from, aim * Forward);
      object->Position(Ground::Flat(Lerp(from, to, sweeps ? 0.5f : 0.7f)));
      object->Rotation(Quat::Euler({0, degrees.y, 0}));
      // Both are children of the object and move along with it, so they must be placed after it.
      mouth->Position(from);
      mouth->Rotation(aim);
      end->Position(to);
      // Age() > 0 keeps this out of the call made by OnFired, and Once lets it through a single
      // time, so the hit on the ground is looped once for each shot.
      if (Age() > 0 && Once(isBurning)) LoopToo(Hold("EN1341_Beam_Hit", {}, {}, end));
    }
    void OnBurst() override {
      owner->m_SEBase.Stop("p_shoot");
      owner->ShowAt(mouth->Position(), mouth->Rotation(), {.name = "EN1341_Beam_End"});
    }
  };
  // Where the player stood. It strikes three times.
  struct Lightning : Armed {
    // The row is 7, which belongs to the lightning only in the Stormy kind. The reaction goes back
    // to Default, since Armed has set BlowMin.
    Lightning(EnemyScript* owner, Vec3 offset, const char* sound) : Armed(owner, 0, Head, offset, 7), sound(sound) {
      life = 4;
      hitFrom = 0.2825f;
      hitTo = 0.89f;
      reaction = DamageReaction::Default;
      strikes = 3;
      looks = {.DelayTime = 0.5f, .LoopLife = 0, .PlaceholderLoopLife = 3};
    }
    const char* sound;
    int struck = 0;
    void OnFired() override {
      struck = 0;
      // Unlike the other shells it counts its offset from the player, in his own directions: {-4,
      // 0, 3} is 4 to his left and 3 ahead of him. The place stays fixed after that.
      object->Position(Ground::Flat(Target() + owner->GetTarget()->object->Rotation() * offset));
      Loop(owner->Form == 2 ? "EN1343_02_Razonde" : "EN1343_03_Razonde");
    }
    void OnMove() override {
      static constexpr float moments[]{0.85f, 1.93f, 2.73f};
      // struck is the number of moments passed. At 0.85 it only plays the sound; at 1.93 and 2.73
      // it hits again. The test for 3 must come first, as there is no moments[3].
      if (struck == 3 || Age() < moments[struck]) return;
      if (struck++ == 0) return Play(sound);
      HitAgain();
    }
  };

  // kind stands before beamRow, and beamRow before the beams, because members are initialized in
  // this order and each needs the one before it.
  const Kind kind;
  const int beamRow = kind == Stormy ? 9 : 7;
  Rocket rockets[4]{{this, 0, true, {-3.5f, 0.75f, 0.5f}},
                    {this, 0, true, {-3.6f, 1, 0.5f}, false},
                    {this, 0, false, {-3.5f, 0.75f, -0.5f}},
                    {this, 0, false, {-3.6f, 1, -0.5f}, false}};
  Missile missiles[4]{{this, 0, PodLB, {-0.7f, 0, 0.5f}, 4.5f, 1.6f},
                      {this, 0, PodLF, {0.4f, 0, -0.3f}, 3, 1.067f},
                      {this, 0, PodRB, {-0.7f, 0, -0.5f}, 4.5f, 1.6f},
                      {this, 0, PodRF, {0.4f, 0, 0.3f}, 3, 1.067f}};
  Missile moreMissiles[4]{{this, 0.31115276f, PodLF, {0.4f, 0, -0.3f}, 3, 1.6f},
                          {this, 0.4048735f, PodRF, {-0.7f, 0, -0.5f}, 3, 1.6f},
                          {this, 0.54545456f, PodLF, {0.8f, 0, -0.3f}, 3, 1.6f},
                          {this, 0.63917524f, PodRF, {-1.4f, 0, -0.5f}, 3, 1.6f}};
  // Steps point to these rockets, and a deque does not move its elements when more are added at
  // the end.
  std::deque<Rocket> clawRockets;  // of the left claw, then of the right one
  // The three patterns share these moments and differ in their places: inLine lands at 0, 7.5
  // short and 7.5 beyond, abreast at 0, 7.5 to the right and 7.5 to the left, and crossed adds a
  // fourth shot 10 short.
  static constexpr float First = 0, Second = 0.122280575f, Third = 0.24681172f;
  Mortar inLine[3]{{this, First, false, 0, 0}, {this, Second, true, 0, -7.5f}, {this, Third, false, 0, 7.5f}};
  Mortar abreast[3]{{this, First, false, 0, 0}, {this, Second, true, 7.5f, 0}, {this, Third, false, -7.5f, 0}};
  Mortar crossed[4]{{this, First, false, 0, 0},
                    {this, Second, true, 7.5f, -5},
                    {this, Third, false, -7.5f, -5},
                    {this, 0.37134287f, true, 0, -10}};
  Mortar around[6]{{this, 0, false, 2.5f, 0},         {this, 0.15557638f, true, -2.5f, 0},
                   {this, 0.31115276f, false, 5, -5}, {this, 0.46672913f, true, -5, 5},
                   {this, 0.6223055f, false, 10, 2},  {this, 0.77788186f, true, -10, -8}};
  // fixed goes off at 1.7006752 of a step that lasts 3 rounds of its clip, so in the second round.
  // By then the head has had time to turn to the player.
  Beam sweeping{this, 0.13875f, true, beamRow}, fixed{this, 1.7006752f, false, beamRow};
  Lightning lightning[3]{{this, {}, "razonde_00"}, {this, {-4, 0, 3}, "razonde_01"}, {this, {4, 0, 3}, "razonde_02"}};
  float headAngle = 0;

  Move walkF{"mov_f", [this] { ComeNear(); }};
  Move walkL{"mov_r", [this] { Walk(Aside(true)); }}, walkR{"mov_l", [this] { Walk(Aside(false)); }};
  Move stepF{"step_f"}, turnL{"turn_l"}, turnR{"turn_r"}, quickL{"quick_turn_r"}, quickR{"quick_turn_l"};

  Flow rage{{{.clip = "shout"}}};
  Flow clawL{{Claw("atk_hikkaki_l", ClawL)}}, clawR{{Claw("atk_hikkaki_r", ClawR)}};
  Flow missileAttack{
      {{.clip = "atk_missile_st", .hits = {{MissileRow, DamageReaction::BlowMin}}, .begin = [this] { Warn(5); }},
       {.clip = "atk_missile_lp"},
       {.clip = "atk_missile_ed"}}};
  Flow mortarV = Mortars(All(inLine)), mortarH = Mortars(All(abreast)), mortarX = Mortars(All(crossed));
  Flow everything{{{.clip = "atk_full_st", .hits = {{FullRow, DamageReaction::BlowMin}}},
                   {.clip = "atk_full_lp_veltrane"},
                   {.clip = "atk_full_lp", .fires = {&fixed}, .until = 3},
                   {.clip = "atk_full_ed"}}};
  Flow beamL = Sweep("atk_elec_turn_l", "atk_elec_turn_r"), beamR = Sweep("atk_elec_turn_r", "atk_elec_turn_l");
  Flow stormL{{Storm("atk_stamp_l")}}, stormR{{Storm("atk_stamp_r")}};

 public:
  explicit Enemy1341(Kind kind = Plain) : EnemyScript(1341), kind(kind) {
    thinkFrames = 30;
    anger.flow = &rage;
    anger.checker = EnemyUtility::RatioChecker({{0.7f, 1}});
    anger.frames = Never;
    anger.isLasting = true;
    ways = {{&walkF, &stepF}, {&walkL}, {&walkR}, {}, {&turnL}, {&turnR}};
    ways.farL = {&quickL};
    ways.farR = {&quickR};
    ways.far = 60;
    appearance = {"encounter"};
    wait = {"idle_b"};
    dead = {"dead"};
    ChangeMarker("spine01");

    static constexpr std::pair<float, Vec3> salvo[]{{0.642949f, {-3.5f, 0.75f, 0.5f}},
                                                    {0.714102f, {-3.6f, 1, 0.5f}},
                                                    {0.7852551f, {-3.3f, 1.25f, 0.5f}},
                                                    {0.8564081f, {-3, 1.05f, 0.5f}}};
    for (bool isLeft : {true, false})
      for (auto [moment, offset] : salvo) {
        // offset is a copy made for this round, so the table keeps its values. The right wing gets
        // the same places with z turned over, as in rockets above.
        if (!isLeft) offset.z = -offset.z;
        auto& step = (isLeft ? clawL : clawR).steps[0];
        step.fires.push_back(&clawRockets.emplace_back(this, moment, isLeft, offset));
      }
    auto& volley = missileAttack.steps[1].fires;
    // This replaces the whole list, so the missiles have to be added after it. The same goes for
    // the volley of everything below.
    volley = All(rockets);
    for (Missile& one : missiles) volley.push_back(&one);
    everything.steps[1].fires = All(around);
    for (Missile& one : moreMissiles) everything.steps[1].fires.push_back(&one);

    At("atk_hikkaki_l", 0.5579399f, {.name = "EN1341_Slash_L", .offset = {0, 1.5f, 0}, .degrees = {2, 8, -2}});
    At("atk_hikkaki_r", 0.5579399f, {.name = "EN1341_Slash_R", .offset = {0, 1.5f, 0}, .degrees = {2, 8, -2}});
  }

  void SetUp() override {
    SetUpBoss();
    individualSetting.RaidFilm = IsGiant() ? 25 : 24;
    // What stays open are the rows that ChooseAttack answers: 0, 6 and 8 for Plain, 0, 8 and 10
    // for Stormy. If the numbers there change, these must follow.
    for (int row : {ClawL, ClawR, MissileRow, MortarRow, FullRow}) m_AIBase.SetEnemyParamAttack(row, false);
    m_AIBase.SetEnemyParamAttack(beamRow, false);
    if (kind == Stormy)
      for (int row : {6, 7}) m_AIBase.SetEnemyParamAttack(row, false);

    // This part goes by the id and not by the kind, while the wings below go by the kind.
    ShowPart("head_rare__AqSp02__", EnemyId != 1341);
    for (auto wing : {"l_wing_b__AqSp09__", "r_wing_b__AqSp10__"}) ShowPart(wing, kind == Stormy);
    if (kind != Stormy) return;
    const char* fog = Form == 2 ? "EN1343_02_FogLeg" : "EN1343_03_FogLeg";
    for (auto foot : {"l_toe_effl", "r_toe_effr"})
      Wear({.name = fog, .node = foot, .offset = {0.6f, 0.6f, 0}, .degrees = {0, 0, 50}});
    for (auto hand : {"l_hand", "r_hand"})
      Wear({.name = fog, .node = hand, .offset = {0.5f, -0.3f, 0}, .degrees = {0, 0, -15}});
    Wear({.name = Form == 2 ? "EN1343_02_FogSpine" : "EN1343_03_FogSpine",
          .node = "spine02_efce",
          .degrees = {0, 0, -15}});
  }

  // While it fires everything its head follows the player, and the beam with it.
  void ActLate() override {
    EnemyScript::ActLate();
    const bool isFollowing = IsIn(everything) && m_AnimBase.GetClip() == "atk_full_lp";
    // Once headAngle is back at 0 there is nothing left to do. The first frame after the attack
    // still passes, so that the angle is cleared below.
    if (!isFollowing && headAngle == 0) return;
    // The head turns by at most 120 degrees a second and 60 to either side. In a frame of 0.05
    // seconds it gets from 0 to 6 when the player is at 40.
    const float wanted = std::clamp(TargetAngle(), -60.0f, 60.0f), most = 120 * DeltaSecond;
    headAngle = isFollowing ? headAngle + std::clamp(wanted - headAngle, -most, most) : 0;
    SceneObject* node = Node(Head);
    if (!node) return;
    // The turn fades in over the first 0.12528132 of the step and out again before its end at 3,
    // so the head does not jump. At 0.0626 it has half of headAngle, at 1.5 the whole.
    const float time = ClipTime(), share = std::clamp(std::min(time, 3 - time) / 0.12528132f, 0.0f, 1.0f);
    TurnHead(*node, headAngle * share);
  }
  void OnDead() override {
    for (Beam* beam : {&sweeping, &fixed}) Clean(*beam);
  }
  // The shares of each list add up to 100. The claw is drawn only for Near; mortarX and everything
  // only in anger; the beam only in anger and not for Near; the storm only by Stormy. A calm enemy
  // treats middle and far alike.
  Flow* ChooseAttack(int row) override {
    const bool isAngry = IsAngry(), isLeft = TargetAngle() < 0;
    Flow *claw = isLeft ? &clawL : &clawR, *beam = isLeft ? &beamL : &beamR, *storm = isLeft ? &stormL : &stormR;
    Flow *all = &everything, *missile = &missileAttack;
    const int middle = kind == Stormy ? 8 : 6, far = kind == Stormy ? 10 : 8;
    if (row != Near && row != middle && row != far) return nullptr;
    if (kind == Plain) {
      if (!isAngry)
        return row == Near ? Draw({{claw, 30}, {missile, 20}, {&mortarV, 25}, {&mortarH, 25}})
                           : Draw({{missile, 30}, {&mortarV, 35}, {&mortarH, 35}});
      if (row == Near)
        return Draw({{claw, 25}, {missile, 10}, {&mortarV, 10}, {&mortarH, 10}, {&mortarX, 20}, {all, 25}});
      return row == middle
                 ? Draw({{missile, 20}, {&mortarV, 10}, {&mortarH, 10}, {&mortarX, 20}, {all, 20}, {beam, 20}})
                 : Draw({{missile, 15}, {&mortarV, 10}, {&mortarH, 15}, {&mortarX, 20}, {all, 30}, {beam, 10}});
    }
    if (!isAngry)
      return row == Near ? Draw({{claw, 25}, {missile, 20}, {&mortarV, 25}, {&mortarH, 20}, {storm, 10}})
                         : Draw({{missile, 30}, {&mortarV, 30}, {&mortarH, 30}, {storm, 10}});
    if (row == Near)
      return Draw({{claw, 25}, {missile, 10}, {&mortarV, 5}, {&mortarH, 10}, {&mortarX, 15}, {all, 20}, {storm, 15}});
    return row == middle ? Draw({{missile, 20},
                                 {&mortarV, 10},
                                 {&mortarH, 10},
                                 {&mortarX, 10},
                                 {all, 20},
                                 {beam, 10},
                                 {storm, 20}})
                         : Draw({{missile, 15},
                                 {&mortarV, 10},
                                 {&mortarH, 10},
                                 {&mortarX, 15},
                                 {all, 20},
                                 {beam, 10},
                                 {storm, 20}});
  }

 private:
  // The result is always false, so a step that uses it for each turns to the player but is never
  // cut short by it.
  bool Aim(float until) {
    if (ClipTime() <= until) Turn(ToTarget());
    return false;
  }
  Step Claw(const char* clip, Attack row) {
    return {.clip = clip,
            .hits = {{row}},
            .blows = {{0.558f, 0.7f}},
            .begin = [this] { Warn(3); },
            .each = [this] { return Aim(0.42863268f); }};
  }
  Flow Mortars(std::vector<Shell*> shells) {
    return {{{.clip = "atk_cannon_st", .hits = {{MortarRow, DamageReaction::BlowMin}}, .begin = [this] { Warn(4); }},
             {.clip = "atk_cannon_lp", .fires = std::move(shells)},
             {.clip = "atk_cannon_ed"}}};
  }
  // There and back again.
  Flow Sweep(const char* there, const char* back) {
    // It reads beamRow while the members are still being initialized, so beamRow must stay
    // declared above the flows. Both middle steps fire the same shell, so the first shot has to be
    // over when the second begins.
    return {{{.clip = "atk_elec_st", .hits = {{beamRow, DamageReaction::BlowMin}}, .begin = [this] { Charge(1.533f); }},
             {.clip = there, .fires = {&sweeping}},
             {.clip = back, .fires = {&sweeping}, .begin = [this] { Charge(0.567f); }},
             {.clip = "atk_elec_ed"}}};
  }
  // The stamp itself counts as row 6 and the lightning as 7. Both storms share the same three
  // bolts, which go off at the very start of the clip.
  Step Storm(const char* clip) {
    return {
        .clip = clip, .speed = 2, .hits = {{6}}, .blows = {{0.17f, 0.35f}}, .fires = All(lightning), .each = [this] {
          return Aim(0.17333333f);
        }};
  }
  void Charge(float seconds) {
    Play("p_charge");
    Show({.name = "EN1341_Beam_Charge",
          .node = Head,
          .offset = {0, 1.5f, 0},
          .degrees = {180, 0, 0},
          .loopSeconds = seconds});
  }
};

using Enemy1343 = Enemy1341;
using Enemy1343_01 = Enemy1341;
// The three names below are this same type. What sets them apart is read while they run, such as
// Form, which picks the fog and the look of the lightning.
struct Enemy1343_02 : Enemy1341 {
  Enemy1343_02() : Enemy1341(Stormy) {}
};
using Enemy1343_03 = Enemy1343_02;
using Enemy1343_04 = Enemy1343_02;
using Enemy1343_05 = Enemy1343_02;

}  // namespace

ENEMY(Enemy1341)
ENEMY(Enemy1343)
ENEMY(Enemy1343_01)
ENEMY(Enemy1343_02)
ENEMY(Enemy1343_03)
ENEMY(Enemy1343_04)
ENEMY(Enemy1343_05)
