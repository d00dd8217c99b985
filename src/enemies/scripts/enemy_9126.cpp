/*
 * Stages a boss that is put back at its place every frame and fights from there with its flows
 * alone. ChooseAttack draws a flow for the range it is asked about; the flow plays one clip and
 * fires shells, which are members of the enemy and serve again in later attacks. Events on the
 * clips add charges and sounds that fit the shells in time. The derived boss changes place, pace,
 * arms and stealth from phase to phase, and moves the place before the frame work of its base
 * applies it.
 */
#include <deque>

#include "base/change.hpp"
#include "base/format.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/event_boss.hpp"
#include "enemies/follower.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A colossus that stands beyond the edge and shoots: lasers out of its palms, balls that burst into waves, two bombs,
// and a beam that sweeps over everything. Its arms fight for it, two or four at a time.
class Enemy9126 : public EnemyScript {
 protected:
  static constexpr Vec3 Place{0, 0, 40}, Facing{0, 180, 0};

 private:
  enum Attack { Near, PalmRow, BallRow, BombRow, CoreRow, Middle, Far };
  static constexpr const char *HandL = "bhl_eff__AqOf__", *HandR = "bhr_eff__AqOf__", *Face = "eff_face__AqOf__";

  // Runs over the ground, through the player and as far again.
  struct PalmLaser : Shell {
    // The number handed to Shell is the part of the clip at which it fires: 0.19148529 of 15.7
    // seconds is about 3 seconds. The laser's sound starts there too and stops at 0.38297057,
    // about 3 seconds later, which is this life.
    PalmLaser(EnemyScript* owner, const char* hand) : Shell(owner, 0.19148529f), hand(hand) {
      life = 3;
      row = PalmRow;
    }
    const char* const hand;
    Handle<SceneObject> palm{SceneObject::New("Palm", object)};
    Vec3 from, way;
    void OnFired() override {
      Follow();
      from = Ground::Flat(palm->Position());
      // The target is read once, so the path doesn't bend after a player who moves. From z = 30
      // with the player at z = 0, way is -60: half the life brings it to 0, the end to -30.
      way = (Ground::Flat(Target()) - from) * 2;
      OnMove();
      Loop(Span("EN9126_Laser", palm, object));
    }
    void OnMove() override {
      object->Position(from + way * Part());
      // Moving the object takes the palm along, so the palm is set back to the hand afterwards.
      Follow();
    }
    void Follow() {
      const SceneObject* node = owner->GetNode(hand);
      // Without a node the place is guessed from the owner. This compares pointers, not letters,
      // so the constructor has to get HandL or HandR themselves.
      const Vec3 aside{hand == HandL ? -8.0f : 8.0f, 8, 12};
      palm->Position(node ? node->Position() : owner->object->Position() + owner->object->Rotation() * aside);
    }
  };
  // Sinks to the ground ahead; from there, or from where it has hit, a wave runs on.
  struct Ball : Shell {
    struct Kind {
      const char* hand;
      float depth;    // of its place behind the hand
      float degrees;  // of its wave
      int number;
    };
    Ball(EnemyScript* owner, const Kind& kind) : Shell(owner, 0.19148529f), kind(kind) {
      // Enough for the latest burst, 1.5 seconds of flight and 4 of wave. A ball that hits at 0.8
      // is through at 4.8.
      life = FlightTime + WaveTime;
      row = BallRow;
      strikes = 2;
    }
    static constexpr float FlightTime = 1.5f, WaveTime = 4;
    // Only referred to, so it has to outlive the ball, as the static table Balls does.
    const Kind& kind;
    Vec3 from, to;
    bool isWave = false;
    float begun = 0;  // seconds
    void OnFired() override {
      // The same ball is thrown again in later attacks, and Burst has changed its state and shape,
      // so these are set back.
      isWave = false;
      begun = 0;
      shape = Cylinder{3, 3};
      const SceneObject* node = owner->GetNode(kind.hand);
      const SceneObject& hand = node ? *node : *owner->object;
      from = hand.Position() + hand.Rotation() * Vec3{0, node ? -5.0f : 5.0f, kind.depth};
      // It comes down 20 units from the colossus, in the direction in which it starts. If there is
      // no such direction, the way ahead is taken.
      const Vec3 here = owner->object->Position(), way = Ground::Way(here, from);
      to = Ground::Flat(here) + (way != Vec3() ? way : owner->object->Rotation() * Forward) * 20;
      object->Position(from);
      object->Rotation(Quat::Look(to - Ground::Flat(here)));
      Loop("EN9126_EnergyShot_Ball");
      Play("punch_lp_{0:D2}");
    }
    void OnMove() override {
      // Time counts from begun, so one interpolation serves both flight and wave. The cap at 1
      // keeps a long frame from carrying it beyond its end.
      const float part = std::min((Age() - begun) / (isWave ? WaveTime : FlightTime), 1.0f);
      object->Position(Lerp(from, to, part));
      if (part >= 1) isWave ? Lose() : Burst();
    }
    void OnHit() override {
      // A wave that hits runs on, so Burst comes once per throw.
      if (!isWave) Burst();
    }
    void Burst() {
      isWave = true;
      shape = Ellipse{9, 6.25f, 5};
      OneShot("EN9126_EnergyShot_Impact");
      Play("break_{0:D2}");
      const Vec3 way = Ground::Turned(owner->object->Rotation() * Forward, kind.degrees);
      begun = Age();
      // The wave starts where the ball is now, so from is set before to is measured from it: 30
      // units a second for 4 seconds make 120.
      from = object->Position();
      to = Ground::Flat(from + way * (30 * WaveTime));
      object->Rotation(Quat::Look(way));
      Loop("EN9126_EnergyShot_Wave", {0, 0, 9});
      HitAgain();
    }
    // Hides Shell::Play in this struct and fills in the ball's number: punch_lp_{0:D2} becomes
    // punch_lp_02 for number 2.
    void Play(const char* sound) const { Shell::Play(Format(sound, kind.number)); }
  };
  struct Bomb : Shell {
    Bomb(EnemyScript* owner, const char* hand, int number) : Shell(owner, 0.48807144f), hand(hand), number(number) {
      life = 10;
      shape = Cylinder{4.5f, 4.5f};
      row = BombRow;
      reaction = DamageReaction::BlowNormal;
    }
    const char* const hand;
    const int number;
    Trajectory::Straight flight{.speed = 25, .way = {}};
    void OnFired() override {
      const SceneObject* node = owner->GetNode(hand);
      // The goal is fixed as the bomb is fired, and the sign marks it on the ground until the bomb
      // ends.
      const Vec3 from = node ? node->Position() : owner->object->Position() + Up * 10, there = Ground::Flat(Target());
      flight.Begin(*object, from, there);
      Loop(Hold("EN9126_Umeboshi"), KillAtEnd(MakeAt("EN9126_Umeboshi_Sign", there + Up * 0.5f)));
      Play(Format("tenbatsu_lp_{0:D2}", number));
    }
    void OnMove() override {
      if (flight.Step(*object, owner->DeltaSecond)) Lose();
    }
    void OnLost() override {
      OneShot("EN9126_Umeboshi_Bom");
      Play(Format("tenbatsu_hit_{0:D2}", number));
    }
  };
  struct CoreBeam : Shell {
    explicit CoreBeam(EnemyScript* owner) : Shell(owner, 0.3362127f) {
      life = 4;
      // Three quarters of the 4 seconds are 3, as long as the sweep in OnMove takes.
      hitTo = 0.75f;
      shape = Rectangle{120, 6};
      row = CoreRow;
    }
    void OnFired() override {
      OnMove();
      Loop("EN9126_CoreBeam");
    }
    void OnMove() override {
      const SceneObject* face = owner->GetNode(Face);
      object->Position(face ? face->Position() : owner->object->Position() + Up * 1.5f);
      // Turns from 45 degrees through 0 after 1.5 seconds to -45 after 3, measured from where the
      // owner faces, and then stays there.
      object->Rotation(Quat::AngleAxis(45 - 90 * Calc::RatioLimit(Age(), 3), Up) * owner->object->Rotation());
    }
  };

  // Two balls for each hand, 5 units to either side of it in depth. The signs mirror left and
  // right, so the four waves fan out from -15 to 15 degrees.
  static constexpr Ball::Kind Balls[]{{HandL, 5, -5, 0}, {HandL, -5, -15, 1}, {HandR, 5, 5, 2}, {HandR, -5, 15, 3}};
  PalmLaser lasers[2]{{this, HandL}, {this, HandR}};
  Ball balls[4]{{this, Balls[0]}, {this, Balls[1]}, {this, Balls[2]}, {this, Balls[3]}};
  Bomb bombs[2]{{this, HandL, 0}, {this, HandR, 1}};
  CoreBeam core{this};

  // Left and right differ in their clip alone: either one fires both lasers or all four balls.
  Flow palmsL = Palms("atk_shot_l"), palmsR = Palms("atk_shot_r");
  Flow throwL = Throw("atk_shot_l"), throwR = Throw("atk_shot_r");
  Flow bomb{{{.clip = "atk_judgement_veltrane",
              .seconds = 14,
              .hits = {{BombRow, DamageReaction::BlowNormal}},
              .fires = All(bombs),
              .begin = [this] { Play("003"); }}}};
  // The beam and its sound start at 0.3362127 of 19.3 seconds, about 6.5 seconds in. An event
  // stops the sound; the end does so too, for a clip that is cut short.
  Flow sweep{{{.clip = "atk_cruel",
               .seconds = 19.3f,
               .hits = {{CoreRow}},
               .fires = {&core},
               .begin = [this] { Play("004"); },
               .end = [this] { StopShining("mujihi"); }}}};

  // Appear clears it, so the arms are put in place once after each appearance and are free to move
  // from then on.
  bool hasBegun = false;
  Handle<SceneObject> spine, aim;  // he is aimed at below his spine, where a player can see it

 protected:
  std::vector<Handle<Follower>> arms;
  // EachFrame puts the enemy back here, so to move it, change this and not its position.
  Vec3 place = Place;  // now

 public:
  Enemy9126() : EnemyScript(9126) {
    thinkFrames = 30;
    m_AIBase.m_eType = EnemyAI::eType::eFixed;
    isUpright = true;
    appearance = {"event_dpfishmass_op"};
    dead = {"idle"};
    At("event_dpfishmass_op", 0, "000");
    At("atk_judgement_veltrane", 0.48335716f, "tenbatsu");
    for (auto hand : {HandL, HandR})
      At("atk_cruel", 0, {.name = "EN9126_EnergyShot_Charge", .node = hand, .offset = {0, -1, 0}});
    At("atk_cruel", 0.23276263f,
       {.name = "EN9126_CoreBeam_Charge", .node = Face, .offset = {0, 0, 3}, .keepsTurn = true});
    At("atk_cruel", 0.28448766f,
       {.name = "EN9126_CoreBeam_Charge_End", .node = Face, .offset = {0, 0, 3}, .keepsTurn = true});
    At("atk_cruel", 0.23276263f, "ch_ed");
    At("atk_cruel", 0.3362127f, [this] { m_SEBase.Play("mujihi"); });
    At("atk_cruel", 0.5431128f, [this] { m_SEBase.Stop("mujihi"); });
    // The throws use the same clips as the palms, so these events are bound to the flow as well;
    // bound to the clip alone they would come with both.
    for (const Flow* flow : {&palmsL, &palmsR}) {
      const std::string_view clip = flow->steps[0].clip;
      for (auto hand : {HandL, HandR}) At(*flow, clip, 0.06382843f, {.name = "EN9126_Laser_Charge", .node = hand});
      At(*flow, clip, 0.19148529f, [this] { m_SEBase.Play("laser"); });
      At(*flow, clip, 0.38297057f, [this] { m_SEBase.Stop("laser"); });
    }
    // Each charge sits where its ball will start, by the same offset as in Ball::OnFired. It comes
    // about 1 second into the clip, the ball 2 seconds later.
    for (const Flow* flow : {&throwL, &throwR})
      for (auto& ball : Balls)
        At(*flow, flow->steps[0].clip, 0.06382843f,
           {.name = "EN9126_EnergyShot_Charge",
            .node = ball.hand,
            .offset = {0, -5, ball.depth},
            .degrees = {30, ball.depth > 0 ? ball.degrees / 2 : ball.degrees, 0}});
  }

  void SetUp() override {
    SetUpBoss();
    disappearState.type = EnemyUtility::DisappearState::Type::Direction;
    spine = Node("spine02");
    marker_ = aim = SceneObject::New("nodeMarker", object);
    individualSetting.PlayerInitialPosition = {0, 0, -18};
    individualSetting.PlayerInitialTarget = 0;
    ChooseOnly({Near, Middle, Far});
    Wear({.name = "EN9126_Aura", .node = "body_4aiming", .offset = {0, 0, 3}, .degrees = {90, 0, 0}});
    if (Form != 2) Wear({.name = "EN9126_Mist", .node = "spine02", .offset = {1, 8, 0}});
  }
  void Appear() override {
    SetVisible(true);
    place = Place;
    arms = Follower::Lead(314, ArmsAtFirst());
    hasBegun = false;
    m_AIBase.intenseRate = 2;
    EnemyScript::Appear();
  }
  void EachFrame() override {
    if (Once(hasBegun))  // the battle has placed everybody
      for (std::size_t i = 0; i < arms.size(); ++i)
        if (arms[i]) arms[i]->InitializePosition(ArmPlace(i), Facing);
    IsApproachMapArea = false;  // it stands outside
    InitializePosition(place, Facing);
  }

  void ActLate() override {
    EnemyScript::ActLate();
    const Vec3 here = GetCollisionCenter();
    // One unit below the spine, but not under 2.5: a spine at 12 gives 11, one at 3 gives 2.5. The
    // object stands in for a spine that is not there.
    if (aim) aim->Position({here.x, std::max((spine ? spine.Get() : object)->Position().y - 1, 2.5f), here.z});
  }

  // The weights of each row add up to 100; the sweep is left out at Far. While ChangePhase keeps
  // the boss in stealth, no attack starts.
  Flow* ChooseAttack(int row) override {
    const bool isLeft = TargetAngle() < 0;
    Flow *palms = isLeft ? &palmsL : &palmsR, *throwing = isLeft ? &throwL : &throwR;
    if (IsStealth() || (row != Near && row != Middle && row != Far)) return nullptr;  // nobody can reach it then
    if (row == Far) return Draw({{palms, 35}, {throwing, 30}, {&bomb, 35}});
    return row == Near ? Draw({{palms, 25}, {throwing, 20}, {&bomb, 25}, {&sweep, 30}})
                       : Draw({{palms, 30}, {throwing, 25}, {&bomb, 25}, {&sweep, 20}});
  }
  void Think(Guideline) override { Neutral(); }

 protected:
  virtual std::size_t ArmsAtFirst() const { return Follower::Everyone; }
  static Vec3 ArmPlace(std::size_t number) {
    static constexpr Vec3 places[]{{8, 0, 7}, {-8, 0, 7}, {20, 0, 0}, {-20, 0, 0}};
    // Numbers beyond the table begin again: 4 gets the first place.
    return places[number % std::size(places)];
  }

 private:
  // With it goes all that still flies.
  void StopShining(const char* sound) {
    m_SEBase.Stop(sound);
    Clean();
  }
  Flow Palms(const char* clip) {
    return {{{.clip = clip,
              .seconds = 15.7f,
              .hits = {{PalmRow}},
              .fires = All(lasers),
              .begin = [this] { Play("001"); },
              .end = [this] { StopShining("laser"); }}}};
  }
  Flow Throw(const char* clip) {
    return {
        {{.clip = clip, .seconds = 15.7f, .hits = {{BallRow}}, .fires = All(balls), .begin = [this] { Play("002"); }}}};
  }
};

using Enemy9126_01 = Enemy9126;

// In the second phase of its battle it withdraws until its arms have fallen, in the last one they have left it.
class Enemy9126_02 : public Enemy9126, public EventBoss {
  struct Phase {
    float pace;
    int arms;
    const char* voice;
  };
  // Phases count from 1. Entry 0 only fills its place and has a null voice, so ChangePhase has to
  // get 1 to 4.
  static constexpr Phase Phases[]{{}, {1.5f, 2, ""}, {1.5f, 4, "005"}, {2, 4, "006"}, {1, 0, "007"}};
  static constexpr int Away = 2;

  int phase = 1;
  float patience = 0;    // seconds until it calls arms, with fewer than two
  std::size_t said = 0;  // of what it sounds like when it falls
  bool isFalling = false;
  float fallen = 0;  // clips
  Running ruin;

 public:
  void Appear() override {
    ruin = nullptr;
    isFalling = false;
    said = 0;
    // The base sets an intenseRate of its own, so the pace of the first phase is written after
    // this call.
    Enemy9126::Appear();
    phase = 1;
    m_AIBase.intenseRate = Phases[phase].pace;
    SetStealth(false);
    collider.ChangeState(true);
  }
  int GetArmCount() const override {
    return static_cast<int>(std::count_if(arms.begin(), arms.end(), [](auto& arm) { return arm && arm->IsHere(); }));
  }
  void PreparePhase(int next) override {
    // For the withdrawal it is freed of its states, brought to idle and stopped; ReadyPhase has to
    // follow with the same phase, or it stays stopped.
    if (next == EventBoss::End) Clean();
    if (next != Away) return;
    m_StatusManager.ResetAllState();
    SetForceIdleAction();
    SetStop(true);
  }
  void ReadyPhase(int next) override {
    if (next == Away) SetStop(false);
  }
  void ChangePhase(int next) override {
    // Has to be worked out before phase is overwritten.
    const bool returns = phase == Away && next != Away;
    phase = next;
    const Phase& now = Phases[phase];
    m_AIBase.intenseRate = now.pace;
    Muster(now.arms);
    if (*now.voice) Play(now.voice);
    constexpr uint32_t Extreme = 929126;
    superAttackBuff = phase < LastPhase ? 0 : ServerEnemyId == Extreme ? 350 : 250;
    // Only going away and coming back need the rest. From 1 to 2 stealth goes on and the collider
    // off; from 2 to 3 both are reversed and the focus returns to the boss; from 3 to 4 it ends
    // here.
    if (phase != Away && !returns) return;
    SetForceIdleAction();
    SetStealth(phase == Away);
    collider.ChangeState(phase != Away);
    EntityPlayer* player = GetTarget();
    if (!player) return;
    player->ActBattle.SearchEnemy();
    if (const auto boss = EnemyBatch::PlayerTargetByEnemy(); boss && returns)
      player->ActBattle.selector.focus.TargetEnemyIndex = *boss;
  }
  void EachFrame() override {
    const float wanted = phase == Away ? 60 : Place.z;
    // At most 10 units a second: from 40 to 60 takes 2 seconds, and the clamp makes it stop
    // exactly there. The base applies place, so this comes before its EachFrame.
    place.z += std::clamp(wanted - place.z, -10 * DeltaSecond, 10 * DeltaSecond);
    Reinforce();
    Enemy9126::EachFrame();
  }
  void OnDead() override {
    isFalling = true;
    fallen = 0;
    ruin = Loop({.name = "EN9126_Dead", .node = "hip", .placeholderSize = 9});
    Play("008");
  }
  // It falls apart for as long as two of its clips, or before its film is over.
  void ActLate() override {
    // The times are in clips and have to rise, because the loop below stops at the first that is
    // not due yet. Equal ones sound together.
    static constexpr std::pair<float, const char*> sounds[]{{0.25825f, "eyebeam_op"},
                                                            {0.4f, "eyebeam_op"},
                                                            {0.50825f, "eyebeam_op"},
                                                            {0.54175f, "headappear_core_veltrane1"},
                                                            {0.65f, "eyebeam_op"},
                                                            {0.775f, "eyebeam_op"},
                                                            {0.79175f, "headappear_core_veltrane2"},
                                                            {1.00825f, "eyebeam_op"},
                                                            {1.08325f, "pillar_hit_veltrane1"},
                                                            {1.25f, "eyebeam_op"},
                                                            {1.33325f, "pillar_hit_veltrane2"},
                                                            {1.60825f, "eyebeam_veltrane1"},
                                                            {2, "explesion"},
                                                            {2, "bomb_explesion"}};
    Enemy9126::ActLate();
    if (!isFalling) return;
    fallen += DeltaSecond / (m_AnimBase.IsDrawn() ? m_AnimBase.GetSeconds(1) : 2.9f);
    // The count is kept between frames, so no sound of a fall comes twice, and a long frame
    // catches up on what it skipped.
    for (; said < std::size(sounds) && fallen >= sounds[said].first; ++said) Play(sounds[said].second);
    if (fallen >= 2.04165f) SetVisible(false);
  }

 protected:
  std::size_t ArmsAtFirst() const override { return 2; }

 private:
  // Brings the arms to the wanted number in one pass, by calling or by dismissing but not both, as
  // the count stops at wanted. With none here and 4 wanted, four free arms take places 0 to 3;
  // with fewer free, the number stays short.
  void Muster(int wanted) {
    int here = GetArmCount();
    std::size_t called = 0;
    for (auto& arm : arms) {
      if (!arm) continue;
      if (here < wanted && arm->IsFree()) {
        arm->Call(ArmPlace(called++), Facing);
        ++here;
      }
      if (here > wanted && arm->IsHere()) {
        arm->Dismiss();
        --here;
      }
    }
  }
  void Reinforce() {
    if (phase != 3) return;
    // With two arms here the 20 seconds start anew; with fewer they run down, and then Muster
    // fills up to two, not to the 4 with which the phase began.
    patience = GetArmCount() < 2 ? patience - DeltaSecond : 20;
    if (patience <= 0) Muster(2);
  }
};

}  // namespace

ENEMY(Enemy9126_01)
ENEMY(Enemy9126_02)
