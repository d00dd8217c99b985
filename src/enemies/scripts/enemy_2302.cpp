/*
 * Runs a boss in two kinds, which share punches, thrust, whirl, charge and beam, while kind
 * decides the rest. The constructor builds flows around the shells and hangs effects on the clips;
 * ChooseAttack then draws a flow by the player's distance and side and, for the masked kind, by
 * his anger. That kind rages once his mask falls, which opens the barrage of missiles. The other
 * provokes: a hit noted in CheckHitAction sends the waiting flow on to an answer, which first
 * moves him beside the player. Flows refer to shells and to other flows, so these live as members.
 */
#include <deque>

#include "base/change.hpp"
#include "base/format.hpp"
#include "enemies/scripts/strider.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A fiend in a mask, whom no hit moves, with two arms that turn into weapons. He punches, thrusts, whirls, charges and
// shines a beam. When his mask has fallen, he sends out dark missiles. His kin throws waves of sound, and provokes:
// who strikes him then finds him at his side.
class Enemy2302 : public Strider {
 protected:
  enum Kind { Masked, Provoking };

 private:
  // Apart from Middle, only rows that mean the same in both kinds are fixed here. The others
  // differ by kind and stand in Rows.
  enum Attack { Near, PunchL, PunchR, ThrustRow, BeamRow, WhirlRow, Middle = 10 };
  static constexpr const char *ArmL = "l_arm", *ArmR = "r_arm", *Spine = "spine01";
  // Chosen remains where a kind has no such attack. The same number can mean two things: row 6 is
  // the lance of the masked one and the sound waves of his kin.
  struct Rows {
    int charge, far;
    int lance = Chosen, missile = Chosen;                                            // of the masked one
    int sonic = Chosen, around = Chosen, answerSonic = Chosen, answerBeam = Chosen;  // of his kin
  };

  struct Beam : Shell {
    // Asks for an Enemy2302 rather than any EnemyScript, since OnFired casts the owner back to
    // read its kind.
    Beam(Enemy2302* owner, int row, bool isAnswer) : Shell(owner, 0.9489873f), isAnswer(isAnswer) {
      life = 2;
      // A part of life: 0.367 * 2 = 0.734 seconds, the time given to the effects as well.
      hitTo = 0.367f;
      shape = Rectangle{52.5f, 2.5f};
      reaction = DamageReaction::BlowMin;
      this->row = row;
      looks.EffectLife = 0.734f;
    }
    const bool isAnswer;
    void OnFired() override {
      const Vec3 ahead{0, 0, static_cast<Enemy2302*>(owner)->kind == Masked ? 6 : 3.5f};
      const SceneObject* arm = owner->GetNode(ArmL);
      // Puts the shell at the arm before the effects are shown on it.
      OnMove();
      // Set at firing only. Afterwards OnMove lets the beam follow the arm's place, but its
      // direction stays.
      object->Rotation(arm ? arm->Rotation() * Quat::Euler({0, 270, 180}) : owner->object->Rotation());
      owner->ShowOn(*object, {.name = isAnswer ? "EN9123_ChaseBeam_Muzzle" : "EN2302_Beam_Muzzle",
                              .offset = ahead,
                              .degrees = {0, 0, -180},
                              .loopSeconds = 0.734f});
      Loop(isAnswer ? "EN9123_ChaseBeam_Laser" : "EN2302_Beam_Laser", ahead, {0, 0, -180});
    }
    void OnMove() override {
      const SceneObject* arm = owner->GetNode(ArmL);
      object->Position(arm ? arm->Position() : owner->object->Position() + Up);
    }
    void OnHit() override { OnPlayer(isAnswer ? "EN9123_ChaseBeam_Hit" : "EN2302_Beam_Hit", 1.5f, 0.25f); }
  };
  // The ground shows where a lance of light will fall.
  struct Lance : Shell {
    Lance(EnemyScript* owner, float firedAt) : Shell(owner, firedAt) {
      // With a life of 2 the limits below mean 1 to 1.5 seconds after firing. The sound in OnMove
      // comes at 1 second too, when the hit begins.
      life = 2;
      hitFrom = 0.5f;
      hitTo = 0.75f;
      looks.DelayTime = 0.55f;
    }
    bool hasFallen = false;
    void OnFired() override {
      hasFallen = false;
      // Each lance reads the player's place at its own moment and then stays there, so three in a
      // row fall along the path of a player who runs.
      object->Position(Ground::Flat(Target()));
      owner->ShowAt(object->Position(), {}, {.name = "EN2302_LightSpear_Sign", .life = 1.1f});
      Loop("EN2302_LightSpear_Hit");
    }
    void OnMove() override {
      if (Age() >= 1 && Once(hasFallen)) Play("atk_lance_hit");
    }
  };
  struct Sonic : Shell {
    // Within Sonic this name hides the Kind of the enemy.
    struct Kind {
      float firedAt, height;
      Vec3 degrees;
      const char* sound;
    };
    Sonic(EnemyScript* owner, const Kind& kind, bool isAnswer)
        : Shell(owner, kind.firedAt), kind(kind), isAnswer(isAnswer) {
      life = 2;
    }
    // A reference, so the entry has to outlive the shell; the list in BuildSonics is static for
    // that reason.
    const Kind& kind;
    const bool isAnswer;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      object->Position(owner->object->Position() + rotation * Vec3{0, kind.height, 2});
      object->Rotation(rotation);
      Loop(isAnswer ? "EN9123_ChaseSonicboom_Bullet" : "EN2302_Sonicboom_Bullet", {}, kind.degrees);
      Hum(kind.sound);
    }
    void OnMove() override {
      // Straight on along the facing he had at firing: 30 * 2 = 60 units in its life.
      object->Position(object->Position() + object->Rotation() * Forward * (30 * owner->DeltaSecond));
    }
    void OnHit() override {
      OnPlayer(isAnswer ? "EN9123_ChaseSonicboom_Hit" : "EN2302_Sonicboom_Hit");
      // Ends the hum that OnFired began under the same name.
      owner->m_SEBase.Stop(kind.sound);
    }
  };
  // Out of an arm, to any side; then it looks for the player.
  struct Missile : Shell {
    struct Way {
      const char* arm;
      Vec3 degrees;
    };
    Missile(EnemyScript* owner, float firedAt, const Way& way, std::size_t number)
        : Shell(owner, firedAt), way(way), number(number) {
      life = 5;
      shape = Cylinder{0.5f, 0.5f};
      flight.speed = 10;
      flight.seconds = 1.1f;  // with the way out of the arm
      flight.looksPerSecond = 10;
      flight.turnPerFrame = 7;
      flight.thenStraight = true;
    }
    // Refers to an entry of the static list in BuildBarrage.
    const Way& way;
    const std::size_t number;
    // Formatted once, as OnBurst has to stop the very name that OnFired started. It reads number
    // and so has to be declared after it. Missile 17 hums as atksp_missile_lp_02.
    const std::string hum = Format("atksp_missile_lp_{0:D2}", number % 15);
    Trajectory::Homing flight;
    void OnFired() override {
      const SceneObject* arm = owner->GetNode(way.arm);
      const Quat rotation = (arm ? arm : owner->object)->Rotation();
      const Vec3 from = arm ? arm->Position() + rotation * Vec3{-1.5f, 0.75f, 0} : owner->object->Position() + Up * 3;
      // The degrees are counted from the arm's own rotation, so the directions turn with the pose
      // of the clip. Without the arm his body takes its place.
      flight.Begin(*object, from, rotation * Quat::Euler(way.degrees) * Forward);
      Loop("EN2302_DarkMissile_Bullet");
      owner->Show({.name = "EN2302_DarkMissile_Bullet_Muzzle", .node = way.arm, .offset = {-1.5f, 0.75f, 0}});
      Play(Format("atksp_missile_mz_{0:D2}", number % 6));
      Hum(hum);
    }
    void OnMove() override {
      const bool isLaunched = Age() > 0.1f;
      // For the first 0.1 seconds the goal is a point straight ahead, so the missile leaves the
      // arm without turning. Only then does it look for the player.
      const Vec3 there = isLaunched ? Ground::Flat(Target()) : object->Position() + object->Rotation() * Forward;
      if (flight.Step(*object, there, owner->DeltaSecond)) Lose();
    }
    void OnBurst() override {
      OneShot("EN2302_DarkMissile_Bullet_Hit");
      Play(Format("hit_gun_{0:D2}", number % 10));
      owner->m_SEBase.Stop(hum);
    }
  };
  // Rises over his head, follows the player, and breaks where it lands: only that hurts, in a wide circle.
  struct DarkBall : Shell {
    explicit DarkBall(EnemyScript* owner) : Shell(owner, 0) {
      // Enough for the longest course: the flight is given up after 5 seconds, and about 2 more
      // pass before the ball is lost.
      life = 8;
      shape = Cylinder{10.5f, 10.5f};
      flight.speed = 10;
      flight.seconds = 2;
      flight.looksPerSecond = 10;
      flight.turnPerFrame = 7;
      flight.thenStraight = true;
    }
    // Runs one way: Rising for half a second, Flying until it lands or is 5 seconds old, Breaking
    // for another half second, then Burst. OnMove tests the states in this order, and OnFired sets
    // the first one again for the next throw.
    enum { Rising, Flying, Breaking, Burst } state = Rising;
    Trajectory::Homing flight;
    float landedAt = 0;
    void OnFired() override {
      state = Rising;
      // Nothing is to be hit before the ball lands, and the real limits are known only then.
      hitFrom = Never;
      object->Position(owner->object->Position() + Up * 6);
      object->Rotation(owner->object->Rotation());
      OneShot("EN2302_DarkMissile_Muzzle");
    }
    void OnMove() override {
      if (state == Rising && Age() > 0.5f) {
        state = Flying;
        flight.Begin(*object, object->Position(), object->Rotation() * Forward);
        Loop("EN2302_DarkMissile_Darkball");
        Hum("atksp_d_ball_lp");
      }
      if (state == Flying && (flight.Step(*object, Ground::Flat(Target()), owner->DeltaSecond) || Age() > 5)) {
        state = Breaking;
        landedAt = Age();
        // The limits are parts of life, so seconds are divided by it. A ball that lands at 3
        // seconds hits from 3.5 / 8 = 0.4375 to 4.5 / 8 = 0.5625: half a second passes first, then
        // it hurts for one second.
        hitFrom = (landedAt + 0.5f) / life;
        hitTo = (landedAt + 1.5f) / life;
        Play("atksp_d_ball_ex");
        // The flying ball has to vanish before the effect of its end takes over.
        EndLoop();
        OneShot("EN2302_DarkMissile_Darkball_End");
      }
      if (state == Breaking && Age() > landedAt + 0.5f) {
        state = Burst;
        OneShot("EN2302_DarkMissile_Darkball_Hit");
      }
      if (state == Burst && Age() > landedAt + 2) Lose();
    }
  };
  // Out of an arm on his back, which swings it around.
  struct Sweep : Shell {
    explicit Sweep(EnemyScript* owner) : Shell(owner, 0) {
      life = 10;
      // 3.1 to 4.3 seconds of its life of 10, the same span in which the circle in OnMove is
      // drawn.
      hitFrom = 0.31f;
      hitTo = 0.43f;
      shape = Rectangle{52.5f, 3};
      looks = {.LoopLife = 0, .PlaceholderLoopLife = 2.3f};
    }
    static constexpr const char* BackArm = "l_backarm_02";
    bool isShining = false;
    void OnFired() override {
      isShining = false;
      OnMove();
      owner->Show(
          {.name = "EN9123_AroundBeam_Charge", .node = BackArm, .offset = {-0.35f, 0, 0}, .degrees = {0, 0, 5}});
    }
    void OnMove() override {
      SceneObject* arm = owner->GetNode(BackArm);
      const Vec3 out{-0.15f, -2.5f, 0};
      // Used when the arm isn't found. It makes one full turn between 3.1 and 4.3 seconds; at 3.7,
      // for example, it has come to 180 degrees.
      const Vec3 around =
          Ground::Turned(owner->object->Rotation() * Forward, 360 * Calc::RatioLimit(Age() - 3.1f, 1.2f));
      object->Position(arm ? arm->LocalToWorld().Point(out) : owner->object->Position() + Up);
      object->Rotation(Quat::Look(arm ? arm->Rotation() * -Up : around));
      // With the arm, the laser is held at the same point of it where the shell lies. Once keeps
      // it from being started anew at each step.
      if (Age() >= 2 && Once(isShining)) Loop(Hold("EN9123_AroundBeam_Laser", arm ? out : Vec3(), {}, arm));
    }
  };

  // Members are built in the order in which they are declared, and that matters here: rows reads
  // kind, and the answering beam and several flows read rows.
  const Kind kind;
  const Rows rows = kind == Masked ? Rows{8, 11, 6, 9} : Rows{7, 12, Chosen, Chosen, 6, 11, 8, 9};
  Beam beam{this, BeamRow, false}, answeringBeam{this, rows.answerBeam, true};
  // These are moments of atk_light_lance. ShowAttacks repeats the first and the last of them for
  // the muzzles, so they have to be changed together.
  Lance lances[3]{{this, 0.43632397f}, {this, 0.5181347f}, {this, 0.6135806f}};
  // Flows refer to these shells, and a deque leaves its elements in place while more are added at
  // the end.
  std::deque<Sonic> sonics, answeringSonics;
  std::deque<Missile> missiles;
  DarkBall ball{this};
  Sweep around{this};
  Running wings[2], fire, signs[2];
  bool isProvoked = false;
  bool hasRaged = false;  // who is angry from the start doesn't burn

  // The mask is put on at first and falls at a quarter of the clip. From then on Unmask(true) is
  // repeated in each frame, which changes nothing further. This flow alone sets hasRaged, which
  // EachFrame waits for.
  Flow rage{{{.clip = "angry",
              .begin =
                  [this] {
                    Clean();
                    Unmask(false);
                    hasRaged = true;
                  },
              .each =
                  [this] {
                    if (ClipTime() >= 0.25f) Unmask(true);
                  }}}};
  Flow punchL{{{.clip = "atk_punch_l", .hits = {{PunchL}}, .blows = {{}}}}},
      punchR{{{.clip = "atk_punch_r", .hits = {{PunchR}}, .blows = {{}}}}};
  Flow thrust{
      {{.clip = "atk_tuki_r", .seconds = 2.67f, .hits = {{ThrustRow}}, .blows = {{0.41f, 0.61f}}, .each = [this] {
          // The dash is set anew in each frame while he still turns, so the last one counts, with
          // the direction he has by then. It gets 0.5 seconds, and the stretch left for it is
          // (0.6125 - 0.425) * 2.67, about 0.5 as well.
          if (ClipTime() < 0.425f) {
            Turn(ToTarget());
            StartDash(Ground::Flat(object->Position()) + Ahead() * 8, 0.5f);
          } else if (ClipTime() < 0.6125f) {
            Dash();
          }
        }}}};
  Flow whirl{{{.clip = "atk_spin", .hits = {{WhirlRow}}, .blows = {{0.27f, 0.45f}}}}};
  Flow shine{Shining(BeamRow, beam)};
  Flow lance{{{.clip = "atk_light_lance", .hits = {{rows.lance}}, .fires = All(lances)}}};
  // The middle clip carries him 20 units in one second, with the blow open from its start to its
  // end. He aims only in the clip before, so the charge runs straight.
  Flow charge{{{.clip = "atk_march_st", .hits = {{rows.charge, DamageReaction::BlowNormal}}, .each = Aiming()},
               {.clip = "atk_march_lp",
                .blows = {{0, 1}},
                .begin = [this] { StartDash(Ground::Flat(object->Position()) + Ahead() * 20, 1); },
                .each = [this] { Dash(); }},
               {.clip = "atk_march_ed"}}};
  // The first three are filled by BuildBarrage and BuildSonics, once their shells exist.
  Flow barrage, boom, answerWithSonic, answerWithBeam{Shining(rows.answerBeam, answeringBeam)};
  Flow circle{{{.clip = "atk_spin_2", .hits = {{rows.around}}, .fires = {&around}, .each = Aiming(0.2f)}}};
  // These hold references to the answers and not copies, so answerWithSonic may still be empty
  // here and be filled later.
  Flow provokeSonic{Provoke(answerWithSonic)}, provokeBeam{Provoke(answerWithBeam)};

 public:
  explicit Enemy2302(Kind kind = Masked)
      : Strider(2302, {.bigTurnL = "turn_big_l", .bigTurnR = "turn_big_r"}), kind(kind) {
    thinkFrames = 30;
    ChangeMarker("spine02");
    appearance = {"encounter1"};
    dead = {"death"};
    // The other kind gets no rage flow, so hasRaged stays false for it and EachFrame lights
    // nothing.
    if (kind == Masked) {
      anger.flow = &rage;
      anger.checker = EnemyUtility::RatioChecker({{0.6f, 1}});
      anger.frames = Never;
      anger.isLasting = true;
    }
    // Both Build calls have to come before ShowAttacks, which reads the first step of
    // answerWithSonic. They run for both kinds, and ChooseAttack decides what is used.
    BuildBarrage();
    BuildSonics();
    // Shining gives its steps no begin, so the leap is added here. The minus brings him to the
    // player's left, 15 units away.
    answerWithBeam.steps[0].begin = [this] { ComeBeside(-15); };
    answerWithBeam.steps[0].speed = 1 / 1.1f;
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    tint.reddens = false;
    using Type = EnemyUtility::DisappearState::Type;
    disappearState.type = IsBossOnTheStory ? Type::Direction : Type::Boss;
    // The far row is 11 for the masked one and 12 for his kin.
    ChooseOnly({Near, Middle, rows.far});
    if (kind == Masked) {
      Arm(false);
      Unmask(false);
      ShowPart("weapon_rb__AqSp06Im__", false);
      ShowPart("mask_morvek__AqSp09Im__", false);
      ShowPart("man__AqSp02Im__", false);
      Wear({.name = "EN2302_Baria", .node = Spine});
      Wear({.name = "EN2302_Aura", .node = ArmL, .offset = {-1.1f, -0.6f, 0.15f}});
      Wear({.name = "EN2302_Aura", .node = ArmR, .offset = {-1.1f, -0.6f, -0.15f}});
    } else if (Form == 1) {
      Wear({.name = "EN9123_01_Aura", .node = "spine02", .offset = {1.6f, -1.35f, 0}});
    }
  }
  void Appear() override {
    // Otherwise the fire of an earlier rage would be lit again at once.
    hasRaged = false;
    Strider::Appear();
    // Taken back by a mark at 0.963 of encounter1, close to the end of his entrance.
    SetUntouchable(true);
  }
  void EachFrame() override {
    constexpr float UnmaskedAt = 2.8f;  // seconds, after he has begun to rage
    // fire stands for the wings too, as the three are lit together. Darken therefore drops them
    // together, and while hasRaged holds, the next frame lights them again.
    if (!hasRaged || fire) return;
    fire = Loop({.name = "EN2302_Anger_Fire", .node = "head", .degrees = {180, 0, 30}, .delay = UnmaskedAt});
    wings[0] =
        Loop({.name = "EN2302_Anger_Wing", .node = "l_backparts_01", .degrees = {270, 180, 0}, .delay = UnmaskedAt});
    wings[1] =
        Loop({.name = "EN2302_Anger_Wing", .node = "r_backparts_01", .degrees = {90, 180, 0}, .delay = UnmaskedAt});
  }
  // A beam that is cut off doesn't reach the mark in atk_beam_ed that changes the arm back, so it
  // is done here as well.
  void OnLeave() override { Arm(false); }
  void Darken() override { fire = wings[0] = wings[1] = nullptr; }
  void CheckHitAction() override {
    // The hit is only noted here; the waiting step in Provoke acts on it. That step raises the
    // flag in its begin and lowers it in its end.
    if (m_bInvincibleCounter) isProvoked = true;
    Strider::CheckHitAction();
  }

  Flow* ChooseAttack(int row) override {
    Flow* punch = TargetAngle() < 0 ? &punchL : &punchR;
    // This kind returns before the draws of the masked one, whose lance and missiles have no rows
    // in it.
    if (kind == Provoking) {
      if (row == Near)
        return Draw({{punch, 20},
                     {&thrust, 20},
                     {&shine, 5},
                     {&whirl, 15},
                     {&boom, 20},
                     {&charge, 5},
                     {&provokeSonic, 10},
                     {&provokeBeam, 5}});
      if (row == Middle) return Draw({{&shine, 20}, {&boom, 20}, {&charge, 20}, {&provokeBeam, 20}, {&circle, 20}});
      return row == rows.far ? Draw({{&shine, 35}, {&charge, 15}, {&provokeBeam, 20}, {&circle, 30}}) : nullptr;
    }
    // The barrage is drawn only in anger, here and from farther off. Up close, anger also takes
    // the beam out of the draw.
    if (row == Near)
      return IsAngry() ? Draw({{punch, 25}, {&thrust, 20}, {&whirl, 15}, {&lance, 15}, {&charge, 20}, {&barrage, 5}})
                       : Draw({{punch, 30}, {&thrust, 20}, {&shine, 10}, {&whirl, 15}, {&lance, 10}, {&charge, 15}});
    if (row == Middle)
      return IsAngry() ? Draw({{&shine, 25}, {&lance, 40}, {&charge, 35}, {&barrage, 5}})
                       : Draw({{&shine, 30}, {&lance, 35}, {&charge, 35}});
    if (row != rows.far) return nullptr;
    return IsAngry() ? Draw({{&shine, 40}, {&lance, 55}, {&barrage, 5}})
                     : Draw({{&shine, 50}, {&lance, 40}, {&charge, 10}});
  }

 private:
  // Attacks

  // With the left arm, while the right one can throw waves of sound.
  Flow Shining(int row, Beam& beam) {
    // The plain beam and the answer differ in row and shell. The shell is kept by its address, so
    // the caller has to pass a member. Aiming stops at 0.925, shortly before the beam leaves at
    // 0.949, so he no longer turns after a late move of the player.
    return {{{.clip = "atk_beam_st",
              .hits = {{row, DamageReaction::BlowMin}},
              .fires = {&beam},
              .each = Aiming(0.9249813f)},
             {.clip = "atk_beam_lp"},
             {.clip = "atk_beam_ed"}}};
  }
  void BuildSonics() {
    // Static, because each Sonic keeps a reference to its entry. The first number is the moment in
    // atk_sonic_boom_ed at which the wave leaves.
    static constexpr Sonic::Kind kinds[]{{0.19111112f, 2, {12.15f, -2.313f, -123.296f}, "atk_sonic_lp_00"},
                                         {0.33333334f, 0.89f, {4.921f, -3.807f, -89.39f}, "atk_sonic_lp_01"},
                                         {0.48000002f, 2.5f, {6.358f, 0, -14.827f}, "atk_sonic_lp_02"},
                                         {0.7111111f, 2.5f, {0.25f, 0, 187.959f}, "atk_sonic_lp_03"}};
    // One entry serves two waves, a plain one and an answering one, which differ in their effects.
    for (auto& kind : kinds) {
      sonics.emplace_back(this, kind, false);
      answeringSonics.emplace_back(this, kind, true);
    }
    // He aims up to 0.791 of the second clip, past the last wave at 0.711, so each wave takes the
    // direction he has turned to by then. In the first clip the plain attack aims from 0.4665 on,
    // the answer from the start.
    const auto booming = [this](int row, std::deque<Sonic>& sonics, float aimsFrom) -> Flow {
      return {{{.clip = "atk_sonic_boom_st", .hits = {{row}}, .each = Aiming(Never, aimsFrom)},
               {.clip = "atk_sonic_boom_ed", .fires = All(sonics), .each = Aiming(0.7911111f)}}};
    };
    boom = booming(rows.sonic, sonics, 0.4665f);
    answerWithSonic = booming(rows.answerSonic, answeringSonics, 0);
    // Has to follow the assignment above, which would overwrite it. This answer comes from the
    // player's right, the beam from the left.
    answerWithSonic.steps[0].begin = [this] { ComeBeside(15); };
  }
  void BuildBarrage() {
    // The first three ways belong to the left arm, the others to the right. Static, because the
    // missiles keep references to them.
    static constexpr Missile::Way ways[]{{ArmL, {170, 90, 155}}, {ArmL, {200, 60, 120}},  {ArmL, {200, 0, 60}},
                                         {ArmR, {170, 90, 155}}, {ArmR, {200, 120, 120}}, {ArmR, {200, -180, 60}}};
    // Three leave in each repetition of the clip: at a quarter, three eighths or a half of it.
    static constexpr int volleys[][3]{{0, 4, 3}, {2, 0, 5}, {1, 5, 4}, {1, 0, 3}, {2, 5, 3},
                                      {2, 1, 4}, {0, 4, 3}, {2, 0, 5}, {0, 5, 4}, {1, 0, 3}};
    // Chosen by way % 3, so both arms share them: ways 0 and 3 leave at 0.5, 1 and 4 at 0.375, 2
    // and 5 at 0.25.
    static constexpr float moments[]{0.5f, 0.375f, 0.25f};
    // The whole part of a moment is the repetition of the clip: way 5 in volley 1 leaves at 1 +
    // 0.25 = 1.25. Ten volleys match the ten repetitions that the flow allows, which makes thirty
    // missiles, numbered from 0 to 29.
    for (std::size_t volley = 0; volley < std::size(volleys); ++volley)
      for (int way : volleys[volley])
        missiles.emplace_back(this, static_cast<float>(volley) + moments[way % 3], ways[way], missiles.size());
    barrage.steps = {{.clip = "atk_dark_missil_st",
                      .hits = {{rows.missile}},
                      .each =
                          [this] {
                            // He leaves at the end of the clip. The warp is shown once before the
                            // move, where he was, and once more as the next step begins, where he
                            // has come to.
                            if (ClipTime() < ClipEnd) return;
                            ShowWarp();
                            Warp(Forward * 8);
                          }},
                     {.clip = "atk_dark_missil_atk_st", .begin = [this] { ShowWarp(); }, .each = Aiming()},
                     {.clip = "atk_dark_missil_lp", .fires = All(missiles), .until = 10, .each = Aiming()},
                     {.clip = "atk_dark_missil_ed", .fires = {&ball}}};
  }

  // Seen from the player.
  void Warp(Vec3 offset) {
    // The offset turns with the player. For one at (10, 0, 5) who faces along z, Forward * 8 leads
    // to (10, 0, 13), right before the player's eyes. MoveBy takes a difference, so his own place
    // is subtracted.
    const SceneObject& player = *GetTarget()->object;
    MoveBy(Ground::Flat(player.Position() + player.Rotation() * offset) - object->Position());
  }
  void ShowWarp() {
    Show({.name = "EN2302_DarkMissile_Warp", .node = Spine, .stays = true});
    Play("warp_short");
  }

  // He only watches. Whoever hits him gets an answer that nothing can stop.
  Flow Provoke(Flow& answer) {
    // If nobody strikes within 2.5 seconds, the flow ends without an answer. A hit makes Go leave
    // the step early, and its end then still lowers the flag and drops the signs. The answer is
    // kept by reference, so it has to be a member.
    return {.steps = {{.clip = "find",
                       .seconds = 2.5f,
                       .begin =
                           [this] {
                             m_bInvincibleCounter = true;
                             // A hit from an earlier provocation must not set off this one.
                             isProvoked = false;
                             signs[0] = Loop({.name = "EN9123_Provoke_Sign01",
                                              .node = Spine,
                                              .degrees = {-90, 0, 90},
                                              .loopSeconds = 1.7f,
                                              .delay = 0.3f});
                             signs[1] = Loop({.name = "EN9123_Provoke_Sign02",
                                              .node = Spine,
                                              .degrees = {-90, 0, 90},
                                              .loopSeconds = 1.6f});
                           },
                       .each =
                           [this, &answer] {
                             Turn(ToTarget());
                             if (isProvoked) Go(answer);
                           },
                       .end =
                           [this] {
                             m_bInvincibleCounter = false;
                             signs[0] = signs[1] = nullptr;
                           }}},
            .kind = ActionKind::Attack};
  }
  // Nothing hurts him as long as he answers.
  void ComeBeside(float distance) {
    SetUntouchable(true);
    Warp(Right * distance);
  }

  // What he looks like

  void Arm(bool isArmed) {
    // The marks on the beam clips are set for both kinds, but only the masked one has these two
    // parts to change.
    if (kind != Masked) return;
    ShowPart("weapon_la__AqSp03Im__", !isArmed);
    ShowPart("weapon_lb__AqSp04Im__", isArmed);
  }
  void Unmask(bool isUnmasked) {
    ShowPart("mask_lyssra__AqSp08Im__", isUnmasked);
    ShowPart("mask_a__AqSp07Im__", !isUnmasked);
    ShowPart("tactor__AqSp14Im__", !isUnmasked);
  }
  void ShowAttacks() {
    static constexpr const char* AfterImage = "EN9123_Provoke_AfterImage";
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{
        {"atk_punch_l", 0.37495312f, {"EN2302_Hookpunch", {}, {-1, 3, 0}, {17.636f, -13.09f, 98.166f}}},
        {"atk_punch_r", 0.37495312f, {"EN2302_Hookpunch", {}, {1, 3, 0}, {17.636f, 13.09f, -98.166f}}},
        {"atk_tuki_r", 0.41244844f, {"EN2302_Thrust_R", ArmR, {-2.5f, 0, 0}, {0, 270, 0}}},
        {"atk_march_st", 0, {"EN2302_Charge_Charge", ArmL, {-1, 0.7f, 0}}},
        {"atk_march_st", 0, {"EN2302_Charge_Charge", ArmR, {-1, 0.7f, 0}}},
        {"atk_march_st", 0, {"EN2302_Charge_Thunder", {}, {0, 2.5f, 0}}},
        {"atk_march_lp", 0, {"EN2302_Charge_Wing", Itself, {0, 2.5f, -1}, {}, 1}},
        {"atk_dark_missil_st", 0, {"EN2302_DarkMissile_Charge01", ArmL, {-2, 0.5f, 0}, {340, 210, 0}}},
        {"atk_dark_missil_st", 0, {"EN2302_DarkMissile_Charge01", ArmR, {-2, 0.5f, 0}, {200, 150, 0}}},
        {"atk_dark_missil_st", 0.13333334f, {"EN2302_DarkMissile_Field"}},
        {"atk_dark_missil_st", 0.44333336f, {"EN2302_DarkMissile_Charge01_End", ArmL, {-2, 0.5f, 0}, {340, 210, 0}}},
        {"atk_dark_missil_st", 0.44333336f, {"EN2302_DarkMissile_Charge01_End", ArmR, {-2, 0.5f, 0}, {200, 150, 0}}},
        {"atk_dark_missil_atk_st", 0.10225564f, {"EN2302_DarkMissile_Charge02", {}, {0, 6, 0}}},
        {"angry", 0, {"EN2302_Anger_Mask", "mask"}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    At("angry", 0.7f, {.name = "EN2302_Anger", .node = Spine, .stays = true});
    // The first and the last of the three lances get a muzzle at the moment they are fired, the
    // first on the right arm and the last on the left.
    for (auto [moment, arm] : {std::pair{0.43632397f, ArmR}, {0.6135806f, ArmL}}) {
      At("atk_light_lance", moment,
         {.name = "EN2302_LightSpear_Muzzle", .node = arm, .offset = {-2, 0, 0}, .degrees = {10, 0, 0}, .stays = true});
      At("atk_light_lance", moment, "atk_lance_mz");
    }
    // Spears appear in both hands at 0.273 and last until they are thrown. The right one goes at
    // 0.436 and the left at 0.614, about twice as far on, hence 0.52 and 1.11 seconds.
    for (auto [arm, seconds] : {std::pair{ArmL, 1.11f}, {ArmR, 0.52f}})
      for (float tilt : {10.0f, -10.0f})
        At("atk_light_lance", 0.2727025f,
           {.name = "EN2302_LightSpear_Spear_Start",
            .node = arm,
            .offset = {-2, 0, 0},
            .degrees = {tilt, 0, 0},
            .life = seconds});
    // The spears in flight, each made of two effects at one place. They start just before the
    // muzzles, 0.428 before 0.436 and 0.605 before 0.614.
    static constexpr struct {
      float moment;
      Vec3 offset, degrees;
    } thrown[]{{0.4281429f, {2.43f, 4.5f, 2.01f}, {-0.77f, 128.68f, -26.75f}},
               {0.4281429f, {2.43f, 4.5f, 2.01f}, {-18.54f, -62.095f, -28.341f}},
               {0.6053995f, {-2.96f, 4.17f, 1.29f}, {170.967f, 20.021f, 157.216f}},
               {0.6053995f, {-2.96f, 4.17f, 1.29f}, {350.565f, -152.257f, -22.813f}}};
    for (auto& spear : thrown)
      At("atk_light_lance", spear.moment,
         {.name = "EN2302_LightSpear_Spear_Loop", .offset = spear.offset, .degrees = spear.degrees, .life = 1 / 6.0f});
    // The arm changes at the moment when aiming ends, so the weapon is there when the beam leaves.
    At("atk_beam_st", 0.9249813f, [this] { Arm(true); });
    At("atk_beam_ed", 0.5753939f, [this] { Arm(false); });
    if (kind == Masked) {
      At("atk_beam_st", 0.79219806f, {.name = "EN2302_Beam_WeaponChange_Start", .node = ArmL, .degrees = {0, 270, 0}});
      At("atk_beam_ed", 0.37134287f, {.name = "EN2302_Beam_WeaponChange_End", .node = ArmL, .degrees = {0, 270, 0}});
    }
    // Bound to the flow and not just to the clip, because boom and shine play the same clips and
    // must not show the signs. Those of the provocation itself are dropped when its step ends.
    for (auto [answer, seconds] : {std::pair{&answerWithSonic, 6.0f}, {&answerWithBeam, 3.33f}})
      for (auto sign : {"EN9123_Provoke_Sign01", "EN9123_Provoke_Sign02"})
        At(*answer, answer->steps[0].clip, 0,
           {.name = sign, .node = Spine, .degrees = {-90, 0, 90}, .loopSeconds = seconds});
    At("encounter1", 0.96333337f, [this] { SetUntouchable(false); });
    At("death", 0.8f, [this] { HideShadow(); });
    for (float moment : {0.27027026f, 0.3153153f}) {
      At("atk_spin", moment, {.name = "EN2302_Hookpunch", .offset = {0, 1, 0}, .degrees = {0, 0, 90}});
      At("atk_spin", moment, {.name = "EN2302_Hookpunch", .offset = {0, 1.5f, 0}, .degrees = {0, 180, 90}});
    }
    // Eight images, spread from 0 to 0.91 of the clip.
    for (int i = 0; i < 8; ++i)
      At("atk_march_lp", 0.13f * static_cast<float>(i), {.name = "EN2302_Charge_Afterimage", .offset = {0, 2.5f, 0}});
    // Eleven images, from the start of the clip to its end. The spine is read at each moment; if
    // it is missing or the model isn't drawn, a point 2.5 above his root serves instead.
    for (int i = 0; i <= 10; ++i)
      At("find", 0.1f * static_cast<float>(i), [this] {
        const SceneObject* spine = Node(Spine);
        if (!spine || !m_AnimBase.IsDrawn()) return Show({.name = AfterImage, .offset = {0, 2.5f, 0}});
        ShowAt(spine->Position(), spine->Rotation(),
               {.name = AfterImage, .offset = {2.5f, 0.13f, 0}, .degrees = {-90, 180, -90}});
      });
    At("atk_light_lance", 0.2727025f, "atk_lance_set");
    At("atk_sonic_boom_st", 0.4665f, "atk_slash");

    // Each stroke comes about 0.022 before its wave in BuildSonics, such as 0.169 before 0.191, so
    // the two lists have to be changed together.
    static constexpr std::pair<float, Effect> strokes[]{
        {0.16888888f, {"EN2302_Sonicboom_Locus", {}, {0.62f, 3.2f, 0.76f}, {12.15f, -2.313f, -123.296f}}},
        {0.3111111f, {"EN2302_Sonicboom_Locus", {}, {0.03f, 0.89f, 0.15f}, {4.921f, -3.807f, -89.39f}}},
        {0.45777777f, {"EN2302_Sonicboom_Locus", {}, {0.36f, 5.29f, -0.01f}, {6.358f, 9, -25.64f}}},
        {0.68888885f, {"EN2302_Sonicboom_Locus", {}, {-0.18f, 3.2f, 0.3f}, {0.25f, -1.834f, 187.959f}}}};
    for (auto& [moment, effect] : strokes) {
      At(boom, "atk_sonic_boom_ed", moment, effect);
      // A copy, since the list is constant. Only the name changes, while place and angles stay
      // those of the plain attack.
      Effect answer = effect;
      answer.name = "EN9123_ChaseSonicboom_Locus";
      At(answerWithSonic, "atk_sonic_boom_ed", moment, answer);
    }
  }
};

// Differs by its kind alone; Strider still gets the number 2302.
struct Enemy9123 : Enemy2302 {
  Enemy9123() : Enemy2302(Provoking) {}
};
using Enemy9123_01 = Enemy9123;

}  // namespace

ENEMY(Enemy2302)
ENEMY(Enemy9123)
ENEMY(Enemy9123_01)
