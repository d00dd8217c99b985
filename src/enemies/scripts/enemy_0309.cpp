/*
 * Runs a wrestler in several variants: the flag kicks adds a drop kick and shifts the attack rows,
 * while EnemyId and Form choose auras and coloured smoke at run time. ChooseAttack maps a row to a
 * flow or, for a dive at someone behind him, starts a turn and returns nothing. The grab takes the
 * longest path: ReachOut watches for a miss, the flow's next picks the following step, and Squeeze
 * runs the quick time event, whose answer decides the end. Effects held in hands and tackle are
 * let go by a timer in EachFrame, by a step's end or by OnLeave.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/maneuver.hpp"

namespace {

// A heavy wrestler, who punches, swats whoever stands beside him, stamps, grabs, thrusts with open hands, and dives
// head first. Some also kick with both feet.
class Enemy0309 : public EnemyScript {
  struct Rows {
    int middle, thrust, kick, far, dive;
  };
  enum Attack { Near, PunchRow, BackHandRow, StampRow, HoldRow };

  const bool kicks;
  // Without kicks, far and dive share row 6, and the kick has no row of its own. With kicks, 5 and
  // 8 are chosen, while 6, 7 and 9 only name the hits. This must stay below kicks and above the
  // flows, which read it as they are built.
  const Rows rows = kicks ? Rows{5, 6, 7, 8, 9} : Rows{Chosen, 5, Chosen, 6, 6};
  Maneuver::Dropkick leap;
  Running hands[2], tackle;
  float handsLeft[2]{};  // frames
  float thrusts = 0;     // frames
  bool hasWalked = false, isKicking = false, isReaching = false, hasMissed = false;
  // Running means that the quick time event is still open; the grab sets it so before each reach.
  Quick answer = Quick::Running;

  Move walk{"mov_f", [this] { Walk(ToTarget()); }}, roar{"provocation"};
  Move stepF{"step_f", [this] { Turn(ToTarget()); }}, stepB{"step_b", stepF.each}, stepL{"step_l", stepF.each},
      stepR{"step_r", stepF.each}, turnL{"turn_l", stepF.each}, turnR{"turn_r", stepF.each};

  Flow rage{.steps = {{.clip = "anger_st"}}, .kind = ActionKind::Firm};
  Flow punch{{Blow("atk_punch", PunchRow, DamageReaction::BlowNormal, {0.58f, 0.75f})}};
  Flow backHandL{{Blow("atk_backhand_l", BackHandRow, DamageReaction::BlowNormal, {0.48f, 0.65f}, Beside(60, 120))}},
      backHandR{{Blow("atk_backhand_r", BackHandRow, DamageReaction::BlowNormal, {0.48f, 0.65f}, Beside(60, 120))}};
  Flow stampL{{Blow("atk_siko_l", StampRow, DamageReaction::Default, {}, [this] { return IsInRange(); })}},
      stampR{{Blow("atk_siko_r", StampRow, DamageReaction::Default, {}, [this] { return IsInRange(); })}};
  // An angry one skips a part of the reach, and is furious when it holds nobody.
  enum Hold { Reach, Lock, Unlock, Fury };
  // The enum Hold numbers these steps by their order, so both must change together. A hit leads to
  // Lock, and a won event from there to Unlock; a miss leads to Fury if he is angry and otherwise
  // ends the flow.
  Flow grab{.steps = {{.clip = "atk_hold",
                       .hits = {{HoldRow, DamageReaction::Seize}},
                       .blows = {{}},
                       .endsAtHit = true,
                       .begin =
                           [this] {
                             answer = Quick::Running;
                             isReaching = hasMissed = false;
                           },
                       .each = [this] { return ReachOut(); }},
                      {.clip = "atk_hold_lock", .isHarmless = true, .each = [this] { return Squeeze(); }},
                      {.clip = "atk_hold_unlock", .isHarmless = true},
                      {.clip = "atk_hold_anger", .isHarmless = true}},
            .next =
                [this](int done) {
                  if (done == Reach) return hasHit ? Lock : IsAngry() ? Fury : End;
                  return done == Lock && answer == Quick::Won ? Unlock : End;
                },
            .grip = Flow::Grip::QTE};
  Flow thrust{.steps = {{.clip = "atk_tuppari_st",
                         .hits = {{rows.thrust}},
                         .begin = [this] { Smoke(Burning); },
                         .each = Aiming()},
                        {.clip = "atk_tuppari_lp",
                         .blows = {{}},
                         .until = Never,
                         .begin = [this] { thrusts = 119; },
                         .each = [this] { return (thrusts -= DeltaFrame) < 0; }},
                        {.clip = "atk_tuppari_ed"}},
              .kind = ActionKind::Firm};
  // The tackle effect, begun at 0.8 of the first clip, is let go when that clip ends. In the dive
  // the clip's own motion is bent by a quarter of the player's angle: 40 degrees aside gives 10.
  Flow dive{{{.clip = "atk_zutuki_st",
              .hits = {{rows.dive, DamageReaction::BlowNormal}},
              .begin = [this] { Smoke(Freezing); },
              .end = [this] { tackle = nullptr; }},
             {.clip = "atk_zutuki",
              .blows = {{0, 1}},
              .each = [this] { MoveBy(Ground::Turned(ClipWay(), TargetAngle() / 4)); }},
             {.clip = "atk_zutuki_ed"}}};
  // The flag isKicking is cleared as the clip begins, so that Kick starts the leap once in each
  // kick.
  Flow kick{{{.clip = "atk_dropkick",
              .hits = {{rows.kick, DamageReaction::BlowDiagonal}},
              .blows = {{0.37f, 0.6f}},
              .begin = [this] { isKicking = false; },
              .each = [this] { return Kick(); }}}};

 public:
  explicit Enemy0309(bool kicks = false) : EnemyScript(309), kicks(kicks) {
    m_AIBase.isStandAlone = m_AIBase.isNotCheckFirstTurn = true;
    anger.flow = &rage;
    anger.frames = 3000;
    appearance = {"encounter3"};
    dead = {"dead_a"};
    knockBack = "dmg_f";
    flinchesAnew = true;
    withstandsJolts = true;
    disappearState.settingFrame = 15;
    entersFirmly = emerges = true;
    At("encounter3", 0.225f, [this] { SetAura(true); });

    // What a drawn clip tells by itself
    const auto tell = [this](std::string_view clip, float moment, std::string_view event) {
      // For a model that isn't drawn the events are raised here by time. A drawn one tells them by
      // its clip, and both at once would double the shake and the effects. Only a view of the
      // event's name is kept, so pass a literal.
      const auto run = [this, event] {
        if (!m_AnimBase.IsDrawn()) Notify(event, 0);
      };
      At(clip, moment, run, true);
    };
    tell("atk_siko_l", 0.35f, "Shockwave");
    tell("atk_siko_r", 0.35f, "Shockwave");
    tell("atk_tuppari_lp", 0.35f, "StepLSmoke");
    tell("atk_tuppari_lp", 0.5f, "StepRSmoke");

    At("atk_punch", 0.5833333f, [this] { Sweep(3.75f, 6.5f, {25, 0, 0}, false); });
    At("atk_backhand_l", 0.47916666f, [this] { Sweep(2, 7, {5, 180, 0}, false); });
    At("atk_backhand_r", 0.47916666f, [this] { Sweep(2, 7, {5, 180, 0}, true); });
    At("atk_zutuki_st", 0.8f, [this] { tackle = Surround("EN0107_Tackle", {.size = 6, .offset = {0, 4, 5.25f}}); });
    At("atk_dropkick", 0.37495312f,
       {.name = "EN0309_01_Dropkick", .node = "hip", .offset = {0, 0, -5.5f}, .degrees = {270, 0, 0}});
  }

  void SetUp() override {
    SetUpBoss();
    individualAbility.CameraShake = true;
    individualSetting.DisableAbnormalDamageAction = true;
    individualSetting.RaidFilm = 0;
    // For a kicker these are rows 0, 4, 5 and 8, for the others 0, 4, 5 and 6.
    kicks ? ChooseOnly({Near, HoldRow, rows.middle, rows.far}) : ChooseOnly({Near, HoldRow, rows.thrust, rows.dive});
    GripWith("L_finger_b1", Quat::AngleAxis(-90, Right));
    if (IsRaidBoss) SetUpFilms();
    if (EnemyId != 309) return;
    if (Form == 3) {
      for (auto arm : {"L_forearm", "R_forearm"})
        Wear({.name = "EN0309_03_Aura_Arm", .node = arm, .offset = {-1, 0, 0}, .degrees = {90, 90, 0}});
      Wear({.name = "EN0309_03_Aura_Body", .node = "spine1", .offset = {1, 1, 0}, .degrees = {90, 270, 0}});
    } else if (Form == 4) {
      Wear({.name = "EN0309_04_Aura", .node = "spine1"});
    }
  }
  void EachFrame() override {
    // Idle clips don't change it, so it tells whether the last thing he did was walk. If so, Think
    // sends him aside when the guideline is to go back.
    if (const auto clip = m_AnimBase.GetClip(); !clip.starts_with("idle")) hasWalked = clip == "mov_f";
    wait.clip = IsAngry() ? "idle_anger" : "idle";
    for (int hand : {0, 1})
      if (hands[hand] && (handsLeft[hand] -= DeltaFrame) <= 0) hands[hand] = nullptr;
  }
  void OnLeave() override { hands[0] = hands[1] = tackle = nullptr; }

  Flow* ChooseAttack(int row) override {
    // One toss serves whichever row comes. In row Near, half the tosses give a stamp; the rest
    // give a punch at a player within 90 degrees and a back hand at one farther round.
    const bool isLucky = Calc::GetFRandom() < 0.5f;
    if (row == Near) return isLucky ? Stamp() : std::abs(TargetAngle()) <= 90 ? &punch : BackHand();
    if (row == HoldRow) return IsPossible(grab.grip) ? &grab : &thrust;
    if (kicks && row == rows.middle) return isLucky ? &thrust : &kick;
    if (row == rows.far) return kicks && !isLucky ? &kick : Dive();
    return !kicks && row == rows.thrust ? &thrust : nullptr;
  }

  void Think(Guideline guideline) override {
    const Move& aside = m_AIBase.IsMarginAreaLeft() ? stepL : stepR;
    switch (guideline) {
      case eRandom: Go(roar); break;
      case eApproach: Go(Calc::GetFRandom() < 0.25f ? stepF : walk); break;
      case eAvoidL:
      case eAvoidR: Go(aside); break;
      case eBack: Go(hasWalked ? aside : stepB); break;
      case eTurn: return TurnThere();
      default: Neutral();
    }
  }

  void Notify(std::string_view event, int) override {
    if (event == "Shockwave") EffectInstance::Request("EN0309_Stamp", object->Position(), 7.5f * m_fBaseScale);
    if (event == "PressSmoke") EffectInstance::Request("PressSmoke", object->Position());
    if (event == "Shockwave" || event == "PressSmoke") Shake(1, 7);
    if (event == "StepLSmoke") Thrust(0);
    if (event == "StepRSmoke") Thrust(1);
  }

 private:
  ::Step Blow(const char* clip, int row, DamageReaction reaction, ::Blow blow, std::function<bool()> reach = {}) {
    // The row also picks the colour: a stamp warns with the freezing one, the other blows with the
    // burning one.
    return {.clip = clip, .hits = {{row, reaction}}, .blows = {blow}, .reach = std::move(reach), .begin = [this, row] {
              Smoke(row == StampRow ? Freezing : Burning);
            }};
  }
  Flow* BackHand() { return TargetAngle() < 0 ? &backHandL : &backHandR; }
  Flow* Stamp() { return TargetAngle() < 0 ? &stampL : &stampR; }
  Flow* Dive() {
    if (std::abs(TargetAngle()) <= 90) return &dive;
    TurnThere();
    return nullptr;
  }
  void TurnThere() {
    const float angle = TargetAngle(), side = std::abs(angle);
    // A near player 60 to 120 degrees aside gets a back hand in place of the turn.
    if (m_AIBase.GetRange() == eNear && side > 60 && side <= 120) return Go(*BackHand());
    Go(angle < 0 ? turnL : turnR);
  }

  // It doesn't follow whom it has grabbed at in vain.
  bool ReachOut() {
    // The exchange yields what held in the frame before. Being in reach in frame 1 sets
    // isReaching; if he still attacks in frame 2, the grab has failed, since a hit would have
    // ended the step. The right side of |= runs each time, which keeps isReaching up to date.
    hasMissed |= std::exchange(isReaching, IsAttacking() && IsInReach()) && IsAttacking();
    if (!hasMissed) Turn(ToTarget());
    // Without the upper limit each later frame would throw the clip back to 0.4545.
    if (IsAngry() && ClipTime() >= 0.3181818f && ClipTime() < 0.45454547f) m_AnimBase.SkipTo(0.45454547f);
    return false;
  }
  bool Squeeze() {
    if (const SceneObject* finger = Node("L_finger_b1"))  // it holds him in its hand, not beyond it
      GetHoldTransform()->Position(finger->Position() - ToTarget() * 0.5f);
    // Asked again in each frame until the answer is no longer Running. Won frees the player and
    // ends the step at once; any other final answer leaves him in the hand until 0.776, where he
    // is thrown.
    if (ClipTime() >= 0.48f && answer == Quick::Running) {
      BattleManager::QTEParameter keys;
      keys.enemy = object;
      keys.isFree = true;
      keys.flickCount = 5;
      keys.direct = {};
      keys.isSlowMotion = true;
      keys.slowMotionSpeed = 20;
      answer = QuickTimeEvent(keys);
      if (answer == Quick::Won) {
        LetGo();
        return true;
      }
    }
    if (ClipTime() >= 0.776f && answer != Quick::Running) LetGo(DamageReaction::BlowMin);
    return false;
  }
  bool Kick() {
    // He aims up to 0.35, then flies until 0.72, with the leap begun in the first frame of that
    // span and its heading fixed there. After that he only plays out the clip.
    if (ClipTime() < 0.34983128f) {
      Turn(ToTarget());
    } else if (ClipTime() <= 0.7247844f) {
      if (Once(isKicking)) leap.Begin(Ahead(), 40, -30);
      MoveBy(leap.Update(DeltaSecond));
    }
    return false;
  }

  void Thrust(int hand) {
    // While the effect of this hand lasts, another event for it is dropped, so the running one
    // isn't replaced.
    if (hands[hand]) return;
    const SceneObject* finger = Node(hand == 0 ? "L_finger_b" : "R_finger_b");
    const Vec3 beside = Vec3{hand == 0 ? -0.6f : 0.6f, 1.2f, 1} * m_fBaseScale;
    hands[hand] =
        EffectInstance::Hold("EN0309_Thrust", object, {.size = 2, .offset = finger ? FromHere(*finger) : beside});
    handsLeft[hand] = 5;
  }
  void Sweep(float height, float size, Vec3 degrees, bool isRight) {
    EffectInstance::Request("DarkerSlash", Ground::Flat(object->Position()) + Up * (height * m_fBaseScale),
                            Slash{.radius = size * m_fBaseScale, .seconds = 0.3f}.Back(isRight),
                            object->Rotation() * Quat::Euler(degrees));
  }
  // One of them warns before it burns or freezes.
  static constexpr Color Burning{0.894f, 0.18f, 0, 0.5f}, Freezing{0.212f, 0.525f, 0.855f, 0.5f};
  void Smoke(Color color) {
    if (EnemyId != 210 || Form != 1) return;
    Show({.name = "EN0309_ColorMist_Body", .node = "spine1", .degrees = {0, 0, 15}, .loopSeconds = 2, .color = color});
    for (auto hand : {"L_hand", "R_hand"})
      Show({.name = "EN0309_ColorMist_Arm", .node = hand, .loopSeconds = 2, .color = color});
  }
  void SetUpFilms() {
    static constexpr const char* appears = "event_fish-bear_op";
    // The special opening is set only for the first encounter, but its moments are attached in
    // every raid and wait for a clip that may not come.
    if (IsRaidFirstEncount) appearance = {appears};
    At(appears, 0, {.name = "EN0309_Appear_Sphere", .offset = {-2.2f, 4, 6}, .degrees = {0, -20, 0}});
    At(appears, 0.3338985f, {.name = "EN0309_Appear_Punch", .offset = {-2.5f, 0, 3}});
    At(appears, 0.43041608f, {.name = "EN0309_Appear_Roar", .offset = {-1, 4.5f, 2.2f}});
    At(appears, 0.33476806f, "siko");
    At(appears, 0.46084952f, "roar");
    At(appears, 0.8043128f, "punch_st");
    At("dead_a", 0, {.name = "EN0309_Dead_Smoke", .node = Itself});
    At("dead_a", 0.54545456f, [this] { tint.isFading = true; });
  }
};

// The aliases make 02, 03 and 04 one type, so a change here reaches the three of them. SetUp tells
// them apart by Form where their auras differ.
struct Enemy0309_02 : Enemy0309 {
  Enemy0309_02() : Enemy0309(true) {}
};
using Enemy0309_03 = Enemy0309_02;
using Enemy0309_04 = Enemy0309_02;
using Enemy0210_01 = Enemy0309;

}  // namespace

ENEMY(Enemy0309)
ENEMY(Enemy0309_02)
ENEMY(Enemy0309_03)
ENEMY(Enemy0309_04)
ENEMY(Enemy0210_01)
