/*
 * A heavy enemy with a punch, a grab that a quick-time event decides, and a chain of leaps. Grab
 * and leap are flows whose next functions choose the following step from shared state: hasHit and
 * answer for the one, leaps and hasPressed for the other. The steps write that state before next
 * reads it, so a landing must be judged in ComeDown before NextLeap is asked. Notify turns events
 * of the clips into dust, shaking and footsteps.
 */
#include "base/change.hpp"
#include "battle/navigation.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A heavy brute, whom nobody can hold or throw over. It punches, crushes the player in its fist, and leaps onto him.
class Enemy1111 : public EnemyScript {
  // These values are the rows that ChooseAttack is given, and also the index for GetAttack and
  // Strike, so their order matters.
  enum Attack { Punch, Grab, Press };

  Running aura;
  Trajectory::Parabola leap;
  // Counts the take-offs since the crouch. It isn't reset between the leaps of an angry chain.
  int leaps = 0;
  bool hasPressed = false;
  Quick answer = Quick::Running;
  // The punch effect is asked for twice, at 0.2 of the punch and at the start of the clip that
  // follows a hit, because a hit may cut the first clip short. Whichever comes first shows it, and
  // the next punch clears the flag.
  bool hasShownPunch = false;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  Move stepB{"step_b", [this] { Turn(ToTarget()); }}, stepL{"step_l", stepB.each}, stepR{"step_r", stepB.each};
  Flow rage{.steps = {{.clip = "anger_st",
                       .begin = [this] { aura = Surround("EN1111_Anger", {.size = 3}); },
                       .end = [this] { aura = nullptr; }}},
            .kind = ActionKind::Firm};
  // Nothing interrupts the blow itself.
  Flow punch{{{.clip = "atk_punch",
               .seconds = 2,
               .hits = {{Punch, DamageReaction::BlowLow}},
               .blows = {{0.2f, 0.3f}},
               .endsAtHit = true,
               .begin = [this] { hasShownPunch = false; },
               .firmFrom = 0.18f},
              {.clip = "atk_punch_hit", .isHarmless = true, .isFollowUp = true}}};
  Flow grab{
      .steps = {{.clip = "atk_hold", .hits = {{Grab, DamageReaction::Seize}}, .blows = {{}}, .endsAtHit = true},
                {.clip = "atk_hold_throw_st", .isHarmless = true, .isFollowUp = true},
                {.clip = "atk_hold_throw_lp",
                 .isHarmless = true,
                 .until = Never,
                 .begin = [this] { Play("hold_lp"); },
                 .each = [this] { return (answer = QuickTimeEvent(Keys())) != Quick::Running; },
                 .end = [this] { m_SEBase.Stop("hold_lp"); }},
                {.clip = "atk_hold_throw_ed",
                 .isHarmless = true,
                 .begin = [this] { Play("hold_ed"); },
                 .each = [this] { return Throw(); }},
                {.clip = "atk_hold_unlock",
                 .isHarmless = true,
                 .begin =
                     [this] {
                       Play("hold_stop");
                       LetGo();
                     }}},
      .next =
          [this](int done) {
            // A grab that misses ends at once. After a hit it runs 0, 1, 2, and then the throw, 3,
            // if the player has lost, or the release, 4, on any other answer. Both of these end
            // the flow, so the throw doesn't run on into the release.
            return done == 0 && !hasHit ? End : done == 2 && answer != Quick::Lost ? 4 : done >= 3 ? End : done + 1;
          },
      .kind = ActionKind::Firm,
      .grip = Flow::Grip::QTE};
  // It bounces at most once before it comes down on the player. An angry one leaps again until it misses.
  enum Leap { Crouch, Spin, Bounce, Slam, Hit, HitSpin, Miss, MissBehind };
  // The steps stand in the order of Leap, as NextLeap casts the index to it. Fly comes first in
  // its conditions because it also moves the body, which has to happen every frame. Slam doesn't
  // take off again but follows the curve begun in Spin, and ComeDown runs once, as its true ends
  // the step.
  Flow press{.steps = {{.clip = "bodypress_st", .hits = {{Press}}, .begin = [this] { leaps = 0; }, .each = Aiming()},
                       {.clip = "bodypress_spin",
                        .until = Never,
                        .begin = [this] { TakeOff(); },
                        .each = [this] { return Fly() && leap.velocity.y < -0.5f; },
                        .firmFrom = 0},
                       {.clip = "bodypress_bound", .begin = [this] { Land(); }, .each = Aiming()},
                       {.clip = "bodypress_atk",
                        .until = Never,
                        .each = [this] { return Fly() && object->Position().y <= 0 && ComeDown(); },
                        .end =
                            [this] {
                              Land();
                              m_SEBase.Stop("spin_lp");
                            },
                        .firmFrom = 0},
                       {.clip = "bodypress_hit"},
                       {.clip = "bodypress_hit2spin", .each = Aiming()},
                       {.clip = "bodypress_miss1", .firmFrom = 0},
                       {.clip = "bodypress_miss2", .firmFrom = 0}},
             .next = [this](int done) { return NextLeap(static_cast<Leap>(done)); }};

 public:
  Enemy1111() : EnemyScript(1111) {
    walksOnAfterFreeze = true;
    m_AIBase.isStandAlone = entersFirmly = emerges = true;
    anger.flow = &rage;
    appearance = {"encounter3"};
    dead = {"dead_a"};
    knockBack = "dmg_f";
    stun = {"shock_st", "shock_lp", "shock_ed"};

    At("encounter3", 0.2f, [this] { SetAura(true); });
    At("encounter3", 0.19285715f, "jump_ed");
    At("encounter3", 0.19285715f, "roar");
    At("anger_st", 20 / 37.0f, "angry");
    At("step_b", 4 / 7.0f, "jump_ed");
    At("step_l", 0.525f, "jump_ed");
    At("step_r", 0.525f, "jump_ed");
    At("idle", 1, "wait", true);
    At("atk_punch", 0, "punch_01");
    At("atk_punch", 0.1725f, "punch_02");
    At("atk_hold", 31 / 110.0f, "hold_st");
    At("atk_hold_throw_ed", 40 / 93.0f, "hold_throw");
    At("bodypress_st", 0.8f, "jump_st");
    At("bodypress_hit2spin", 0.6f, "jump_st");
    At("bodypress_hit", 29 / 72.0f, "jump_ed");
    At("bodypress_hit", 0.75f, "jump_ed");
    At("bodypress_miss2", 0.6f, "jump_ed");
    At("dead_a", 0, "dead");
    At("dead_a", 13 / 28.0f, "stumble");
    At("atk_punch", 0.18f, [this] { m_AnimBase.Hasten(1 / 1.2f); });  // it only raises its fist faster
    At("atk_punch", 0.2f, [this] { ShowPunch(); });
    At("atk_punch_hit", 0, [this] { ShowPunch(); });
  }

  void SetUp() override {
    SetUpBoss();
    individualSetting.DisableHoldDamageAction = false;  // grips only make it flinch
    individualAbility.CameraShake = true;
    GripWith("hold__AqOf__", Quat::AngleAxis(-90, Right) * Quat::AngleAxis(180, Up));
    // Just form 1 of this enemy wears the mist. Both registered names share one class, so the form
    // has to be asked here.
    if (EnemyId != 1111 || Form != 1) return;
    Wear({.name = "EN1111_DarknessMist_Spine", .node = "spine"});
    for (auto hand : {"L_hand", "R_hand"}) Wear({.name = "EN1111_DarknessMist_Hand", .node = hand});
  }

  Flow* ChooseAttack(int row) override {
    // Without a possible quick-time event the grab couldn't be settled, so it steps back and gives
    // no attack.
    if (row == Grab && !IsPossible(grab.grip)) {
      Go(stepB);
      return nullptr;
    }
    return row == Punch ? &punch : row == Grab ? &grab : row == Press ? &press : nullptr;
  }
  void Think(Guideline guideline) override {
    const Move& aside = m_AIBase.IsMarginAreaLeft() ? stepL : stepR;
    switch (guideline) {
      case eApproach: Go(m_AIBase.GetRange() == eNear ? aside : walk); break;
      case eAvoidL:
      case eAvoidR: Go(aside); break;
      case eBack: Go(stepB); break;
      case eTurn: return TurnThere();
      case eRandom: IsAngry() ? void(Go(walk)) : Neutral(); break;
      default: Neutral();
    }
  }

  // Worked out anew each frame: false during the grab, true again after it.
  void EachFrame() override { restsAfterAttack = !IsIn(grab); }
  // The spinning sound normally stops when the slam ends; leaving in mid-air would let it go on.
  void OnLeave() override { m_SEBase.Stop("spin_lp"); }
  void Darken() override { aura = nullptr; }

  void Notify(std::string_view event, int) override {
    const bool isLeft = event == "StepLSmoke";
    if (event == "Shockwave") return Quake();
    if (event == "SEStep") {
      m_SEBase.Stop("spin_lp");
      return Tread();
    }
    if (event == "PressSmoke") {
      OnGround("PressSmoke", {}, 3.75f / m_fBaseScale);
      Shake(1, 7);
      return Play("stumble");
    }
    // Whatever is neither a left nor a right step ends here, so isLeft alone is enough to tell the
    // feet apart below.
    if (!isLeft && event != "StepRSmoke") return;
    OnGround("StepSmoke", isLeft ? "L_finger_c1" : "R_finger_c1", 4.25f, 1);
    Shake(0.5f, 4);
    Tread();
  }

 private:
  // Who is pressed by another enemy first gets out of its way.
  void TurnThere() {
    switch (Battle::Navigation::GetAvoidDirection_CollideEnemy(*this, 1)) {
      case Battle::Navigation::eAvoidDirection::Left: Go(stepL); break;
      case Battle::Navigation::eAvoidDirection::Right: Go(stepR); break;
      case Battle::Navigation::eAvoidDirection::Back: Go(stepB); break;
      default: Go(walk);
    }
  }
  BattleManager::QTEParameter Keys() const {
    BattleManager::QTEParameter keys;
    keys.enemy = object;
    keys.isFree = true;
    keys.flickCount = 8;
    keys.direct = {};
    keys.limit = 120;
    return keys;
  }
  bool Throw() {
    // The player is let go shortly after the throwing sound at 40 / 93. Returning false lets the
    // clip play to its end.
    if (ClipTime() >= 43 / 93.0f) LetGo(DamageReaction::BlowMin);
    return false;
  }

  void TakeOff() {
    // Steeply up: with a level Ahead of length 1, the upward part is 4 / √17, about 0.97.
    leap = {Normalize(Ahead() + Up * 4), 0.065f};
    ++leaps;
    Play("spin_lp");
  }
  bool Fly() {
    // Each call moves the body by one frame's way, so call it once a frame.
    MoveBy(leap.Step(DeltaFrame));
    return leap.IsFalling();
  }
  bool IsOnPlayer() const {
    const auto* figures = m_AIBase.GetAttack(Press);
    // Measured to the edge of the player: a range of 3 and a radius of 0.5 reach as far as 3.5.
    return figures && TargetDistance() <= figures->CollisionRange + GetTarget()->ActBattle.entityAdapter.GetRadius();
  }
  bool ComeDown() {
    Quake();
    Play("press");
    // The earlier verdict is cleared before IsMissed is asked, so that each slam is judged by
    // itself. Out of reach, it isn't asked at all.
    isAttackMissed.reset();
    hasPressed = IsOnPlayer() && !IsMissed();
    if (hasPressed) Strike(SetAtkID(), Press, DamageReaction::BlowMin);
    return true;
  }
  int NextLeap(Leap done) const {
    switch (done) {
      case Crouch:
      case Bounce:
      case HitSpin: return Spin;
      // The first spin bounces unless it is above 18 or already over the player. The second has
      // leaps at 2 and goes to the slam. In an angry chain the count is past 1 already, so the
      // later spins don't bounce.
      case Spin: return leaps > 1 || object->Position().y > 18 || IsOnPlayer() ? Slam : Bounce;
      case Slam:
        if (!IsAngry()) return hasPressed ? Hit : Miss;
        // An angry one leaps again after a miss too, as long as the player is within 90 degrees of
        // its front. With him behind, the chain ends in MissBehind.
        return hasPressed || std::abs(TargetAngle()) <= 90 ? HitSpin : MissBehind;
      default: return End;
    }
  }
  void ShowPunch() {
    if (Once(hasShownPunch)) Show({.name = "EN1111_Punch", .offset = {0, 1.5f, -2}, .degrees = {8, 0, -7}});
  }
  void Quake() {
    EffectInstance::Request("Impact", object->Position());
    Shake(1, 7);
  }
  void Tread() { m_SEBase.PlayInTurn("walk_00", "walk_01"); }
};

using Enemy1111_01 = Enemy1111;

}  // namespace

ENEMY(Enemy1111)
ENEMY(Enemy1111_01)
