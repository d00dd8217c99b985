/*
 * Runs a boss that turns the one row Near into a flow of its own choice, by the player's range and
 * angle and by its anger. Blow, SideBlow, LongBlow and Lash build the steps: a clip, the spans of
 * it that hit, and a test of who is in reach. Sounds, trails and smoke are tied to the same clips
 * at fixed shares of their length. In the dive, Vanish, Tunnel, Emerge and Burst follow each other
 * and share answer, which decides where it comes up and whether the player is hit.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A dragon with a long neck, which no hit moves. It strikes with its head and its tail, by where the player stands, and
// burrows through the ground to come up behind him.
class Enemy1515 : public EnemyScript {
  enum Attack { Near, Head, SideHead, LongHead, Spin, ThreeHeads, ThreeLongHeads, Tail, ThreeTails, Dive };

  Running trail, dust;
  int loops = 0;
  // The attack id as a side blow begins, and the number of the last of its blows that has been
  // dealt with for smoke.
  uint32_t firstBlow = 0, slams = 0;
  bool isFromHead = false, walksBack = false, hasPressed = false, hasEntered = false;
  Handle<SceneObject> front;  // before its head, as that strikes
  Vec3 lead;                  // from the head to front
  Quick answer = Quick::Running;
  BattleManager::QTEParameter keys;

  Move walkF{"mov_f", [this] { Stroll(); }}, walkB{"mov_b", walkF.each}, concentrate{"idle_concentrate"};
  Move turnL{"turn_l", [this] { EndTurn(); }}, turnR{"turn_r", turnL.each};
  Flow rage{.steps = {{.clip = "anger_st"}}, .kind = ActionKind::Firm};
  // Where its head or its tail comes down. A model without their nodes strikes where the player stands.
  const std::function<bool()> underHead = Around({{"head_eff"}}, 2.5f, [this] { return IsInReach(); });
  const std::function<bool()> aside = Around({{"head_eff"}}, 2.5f, Beside(60, 120));
  const std::function<bool()> spinning = Around({{"head_eff"}, {"tail_eff", -1}}, 1.9f, Beside(60, 120));
  const std::function<bool()> underTail = Around({{"tail_eff", -1}}, 2.5f, [this] { return IsBehind(); });
  const std::function<bool()> underTails =
      Around({{"tail_eff", -1}, {"tail_eff", 5}}, 2.5f, [this] { return IsBehind(); });
  const std::function<bool()> underBody = Around({{Itself}}, 3.25f);

  Flow strike{{Blow("atk_head", Head, {{0.33f, 0.47f}}, 0.334f)}};
  Flow sideL{{SideBlow("atk_back_head_l")}}, sideR{{SideBlow("atk_back_head_r")}};
  // One more step follows the long blow, and then the flow ends. At an angle of -90 that is the
  // spin of step 2, at 90 the one of step 3, and at 30 the plain ending of step 1.
  Flow longStrike{.steps = {LongBlow(),
                            {.clip = "atk_lhead_ed", .endsFrozen = false},
                            Blow("atk_lhead_lspin", Spin, {{0.38f, 0.6f}}, 0, spinning),
                            Blow("atk_lhead_rspin", Spin, {{0.38f, 0.6f}}, 0, spinning)},
                  .next = [this](int done) { return done > 0    ? End
                                                    : IsAside() ? TargetAngle() < 0 ? 2 : 3
                                                                : 1; }};
  // Three blows: the first step, then one of the two loops twice, picked by chance. loops starts
  // at 2; after the first pass it is 1 and the same step comes again, after the second it is 0 and
  // the flow ends.
  Flow threeHeads{.steps = {Unfrozen(Blow("atk_3head_st", ThreeHeads, {{0.62f, 0.72f}}, 0, underHead)),
                            Blow("atk_3head_shortlp", ThreeHeads, {{0.21f, 0.39f}}, 0, underHead),
                            Blow("atk_3head_longlp", ThreeLongHeads, {{0.05f, 0.61f}})},
                  .next = [this](int done) {
                    if (done == 0) {
                      loops = 2;
                      return Calc::GetFRandom() < 0.5f ? 1 : 2;
                    }
                    return --loops > 0 ? done : End;
                  }};
  Flow tail{{Lash("atk_tail", Tail, {{0.3f, 0.45f}}, underTail, 0.25f)}};
  // The first step has no blow of its own. The three come from two passes of the loop, while loops
  // goes from 2 over 1 to 0, and from the last step.
  Flow threeTails{.steps = {Unfrozen(Lash("atk_3tail_st", ThreeTails, {}, underTails, Never)),
                            Lash("atk_3tail_lp", ThreeTails, {{0.235f, 0.37f}}, underTails, 0.098f, 0.8824f),
                            Unfrozen(Lash("atk_3tail_ed", ThreeTails, {{0.114f, 0.2f}}, underTails, 0.0667f))},
                  .next = [this](int done) {
                    if (done == 0) {
                      loops = 2;
                      return 1;
                    }
                    return done == 2 ? End : --loops > 0 ? 1 : 2;
                  }};
  // Only one of the first two steps runs: step 1 if a long blow has set isFromHead, else step 0.
  // Reading the flag clears it as well, so a later dive starts with step 0 again. Both lead to
  // step 2, in which it comes out.
  Flow dive{.steps = {{.clip = "atk_dive_st",
                       .until = Never,
                       .begin = [this] { Vanish(); },
                       .each = [this] { return Tunnel(); },
                       .end = [this] { Emerge(); }},
                      {.clip = "atk_lhead_dive",
                       .isHarmless = true,
                       .until = Never,
                       .begin = [this] { Vanish(); },
                       .each = [this] { return Tunnel(); },
                       .end = [this] { Emerge(); }},
                      {.clip = "atk_dive_out",
                       .isHarmless = true,
                       .each = [this] { return Burst(); },
                       .after = [this] { WaitAfterAttack(); },
                       .endsFrozen = false}},
            .first = [this] { return std::exchange(isFromHead, false) ? 1 : 0; },
            .next = [](int done) { return done < 2 ? 2 : End; },
            .kind = ActionKind::Firm,
            .grip = Flow::Grip::QTE};

 public:
  Enemy1515() : EnemyScript(1515) {
    walksOnAfterFreeze = true;
    m_AIBase.isStandAlone = m_AIBase.isNotCheckFirstTurn = true;
    anger.flow = &rage;
    emerges = isNeverStunned = true;
    appearance = {"encounter"};
    dead = {"dead_a"};

    At("encounter", 0, "dive_ed");
    At("encounter", 23 / 150.0f, "jump_ed");
    At("encounter", 7 / 15.0f, "anger");
    At("encounter", 0, [this] { Dig(0); });
    At("encounter", 0.1f, [this] { dust = nullptr; });
    At("anger_st", 1 / 7.0f, "anger");
    At("dead_a", 0, "dead");
    for (auto way : {"mov_f", "mov_b", "turn_l", "turn_r"}) GoesOn(way, "walk");
    Sounds("atk_head", 1 / 18.0f, "head_st", 7 / 18.0f, "head_ed");
    Sounds("atk_lhead", 5 / 126.0f, "head_st", 1 / 3.0f, "head_ed");
    Sounds("atk_3head_st", 5 / 69.0f, "head_st", 14 / 23.0f, "head_ed");
    Sounds("atk_tail", 5 / 119.0f, "tail_st", 36 / 119.0f, "tail_ed");
    At("atk_tail", 37 / 119.0f, "tail_ed");
    At("atk_3tail_st", 5 / 11.0f, "tail_st");
    At("atk_3tail_lp", 4 / 17.0f, "tail_ed");
    for (auto side : {"atk_back_head_l", "atk_back_head_r"}) {
      Sounds(side, 5 / 141.0f, "head_st", 34 / 141.0f, "head_ed");
      Sounds(side, 70 / 141.0f, "jump_ed", 109 / 141.0f, "jump_ed");
    }
    for (auto side : {"atk_lhead_lspin", "atk_lhead_rspin"})
      Sounds(side, 5 / 131.0f, "spin_st", 50 / 131.0f, "spin_ed");
    At("atk_3head_shortlp", 2 / 29.0f, "head_ed");
    At("atk_3head_longlp", 1 / 48.0f, "head_ed");

    Trail("atk_head", 0.334f, 0.475f);
    Trail("atk_lhead", 0.3f, 0.425f);
    Trail("atk_3head_st", 0.621f, 0.721f);
    Trail("atk_3head_shortlp", 0.214f, 0.395f);
    Trail("atk_3head_longlp", 0.0514f, 0.615f);
    At("atk_tail", 36 / 119.0f, [this] { Slam(); });
    At("atk_3tail_lp", 4 / 17.0f, [this] { Slam(); });
    At("atk_3tail_ed", 4 / 35.0f, [this] { Slam(); });
    At("atk_3tail_ed", 1 / 7.0f, "tail_ed");
    At("atk_dive_st", 5 / 12.0f, "dive_st");
    for (auto in : {"atk_dive_st", "atk_lhead_dive"}) At(in, 5 / 12.0f, [this] { Dig(4); });
    At("atk_dive_out", 0, [this] {
      Play("dive_ed");
      Dig(0);
    });
    At("atk_dive_out", 11 / 40.0f, "jump_ed");
    At("atk_dive_out", 13 / 80.0f, [this] { dust = nullptr; });
  }

  void SetUp() override {
    SetUpBoss();
    individualAbility.CameraShake = true;
    front = SceneObject::New("Front", object);
    // ChooseAttack answers to Near alone, so the rows from Head to Dive are kept from being
    // picked. The steps use them for their hits.
    for (int row = Head; row <= Dive; ++row) m_AIBase.SetEnemyParamAttack(row, false);
    if (Form != 1) return;
    Wear({.name = "EN1515_DarknessMist_Head", .node = "head", .offset = {0, 0, 0.4f}});
    for (auto joint : {"spine", "spine3", "tail", "tail_eff"})
      Wear({.name = "EN1515_DarknessMist_Joint", .node = joint, .offset = {0, 0, 0.25f}});
  }

  void Appear() override {
    EnemyScript::Appear();
    if (!Once(hasEntered)) return;  // in later lives its mist comes with its shadow
    SetAura(true);
    HideShadow();
  }
  void OnLeave() override {
    dust = nullptr;
    m_SEBase.Stop("walk");
    if (HasAura()) SetAura(true);
  }
  // While a trail shows, front goes along with the head but keeps the lead it had when the trail
  // began, so a later turn of the body does not swing it round.
  void ActLate() override {
    EnemyScript::ActLate();
    if (trail) front->Position(Place("head_eff")->Position() + lead);
  }

  // At long range it dives. Otherwise the angle decides: more than 120 degrees off brings the
  // tail, more than 60 a side blow, less its head. Anger changes the tail and the head to their
  // threefold flows, but not the side blows: at -100 it is sideL either way.
  Flow* ChooseAttack(int row) override {
    if (row != Near) return nullptr;
    if (m_AIBase.GetRange() == eLong) return &dive;
    if (IsAside()) return TargetAngle() < 0 ? &sideL : &sideR;
    if (std::abs(TargetAngle()) > 120) return IsAngry() ? &threeTails : &tail;
    return IsAngry() ? &threeHeads : Calc::GetFRandom() < 0.25f ? &strike : &longStrike;
  }

  void Think(Guideline guideline) override {
    const bool isNear = m_AIBase.GetRange() == eNear, faces = std::abs(TargetAngle()) <= 45;
    switch (guideline) {
      case eRandom:
        if (IsAngry()) return void(Go(concentrate));
        return SetOut(walkF);
      case eApproach:
        if (isNear || Calc::GetFRandom() < 0.25f) return Burrow();
        // A player beside it makes it turn first. For one at 150 degrees it sets out at once, and
        // SetOut makes it walk backwards.
        return IsAside() && !faces ? TurnThere() : SetOut(walkF);
      case eAvoidL:
      case eAvoidR:
        if (isNear) return Burrow();
        [[fallthrough]];
      case eTurn:
        if (!faces) TurnThere();
        break;
      case eBack: return Calc::GetFRandom() < 0.5f ? Burrow() : SetOut(std::abs(TargetAngle()) > 90 ? walkF : walkB);
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "PressSmoke") OnGround("PressSmoke", {}, 2.5f);
    if (event == "PressSmoke") Shake(1, 7);
  }

 private:
  // Tells whether the tail reaches the player when the model lacks its node: he must be 90 degrees
  // or more off and within the range of the current attack row. Without figures for that row it is
  // false.
  bool IsBehind() const {
    const auto* figures = m_AIBase.GetAttack(m_AIBase.CurrentAttackIndex);
    return figures && std::abs(TargetAngle()) >= 90 && TargetDistance() <= figures->CollisionRange + GetDamageRadius();
  }
  bool IsAside() const { return std::abs(TargetAngle()) > 60 && std::abs(TargetAngle()) <= 120; }

  // Steps
  Step Blow(std::string_view clip, Attack row, std::vector<::Blow> blows, float turnsUntil = 0,
            const std::function<bool()>& reach = {}) {
    return {.clip = clip,
            .hits = {{row, DamageReaction::BlowNormal}},
            .blows = std::move(blows),
            .reach = reach,
            .each =
                [this, turnsUntil] {
                  if (ClipTime() < turnsUntil) Turn(ToTarget());
                },
            .end = [this] { trail = nullptr; }};
  }
  // Replaces the each of Blow's step, so the turning up to 0.3 has to be repeated here. hasPressed
  // lets smoke and shake come once, however long hasHit holds.
  Step LongBlow() {
    Step step = Blow("atk_lhead", LongHead, {{0.3f, 0.42f}}, 0.3f);
    step.begin = [this] { hasPressed = false; };
    step.each = [this] {
      if (ClipTime() < 0.3f) Turn(ToTarget());
      if (!hasHit || hasPressed) return false;
      hasPressed = true;
      OnGround("PressSmoke", {}, 2.5f);
      Shake(1, 7);
      return false;
    };
    step.end = [this] {
      trail = nullptr;
      // A player who is behind it by now gets the dive at once instead of the next step.
      // isFromHead has to be set before, since the dive reads it to choose its first step.
      if (std::abs(TargetAngle()) <= 120 || !IsPossible(Flow::Grip::QTE)) return;
      isFromHead = true;
      Go(dive);
    };
    return step;
  }
  // Its head comes down on the one side, then on the other, and its body after it.
  Step SideBlow(std::string_view clip) {
    // The attack id less firstBlow counts the blows: 1 and 2 are the head's and tested by aside, 3
    // is the body's and tested by underBody. slams begins at 1, so the first blow raises no smoke
    // here; 2 raises it at the head and 3 below the body, each once, as slams catches up.
    // firstBlow has to be taken before the first blow.
    Step step = Blow(clip, SideHead, {{0.24f, 0.34f}, {0.5f, 0.6f}, {0.77f, 0.87f}});
    step.reach = [this] { return GetAtkID() - firstBlow < 3 ? aside() : underBody(); };
    step.begin = [this] {
      firstBlow = GetAtkID();
      slams = 1;
    };
    step.each = [this] {
      const uint32_t blow = GetAtkID() - firstBlow;
      if (blow <= slams) return false;
      slams = blow;
      blow == 2 ? Slam("head_eff", 2, 2.25f, 0) : Slam({}, 2.5f, 3, 0);
      return false;
    };
    return step;
  }
  // Meanwhile it turns its back to the player.
  Step Lash(std::string_view clip, Attack row, std::vector<::Blow> blows, const std::function<bool()>& reach,
            float until, float again = Never) {
    return {.clip = clip,
            .hits = {{row, DamageReaction::BlowMin}},
            .blows = std::move(blows),
            .reach = reach,
            .each = [this, until, again] {
              // Between the two moments it holds its direction, so that the blow can be avoided:
              // atk_3tail_lp turns before 0.098 and after 0.8824, and its blow lasts from 0.235 to
              // 0.37. With Never as the first moment it turns during the whole clip.
              if (ClipTime() < until || ClipTime() > again) Turn(-ToTarget());
            }};
  }
  // It goes on after a freeze.
  static Step Unfrozen(Step step) {
    step.endsFrozen = false;
    return step;
  }
  void Sounds(std::string_view clip, float from, const char* first, float to, const char* second) {
    At(clip, from, first);
    At(clip, to, second);
  }
  // front is put before the head first, so that the effect starts in the right place. The end of
  // Blow's step drops the trail as well, for a step that is over before the second moment.
  void Trail(std::string_view clip, float from, float to) {
    At(clip, from, [this] {
      const float size = 2.5f * m_fBaseScale;
      lead = Ahead() * size;
      front->Position(Place("head_eff")->Position() + lead);
      trail = EffectInstance::Hold("EN1103_Tackle", front, size);
    });
    At(clip, to, [this] { trail = nullptr; });
  }
  void Slam(std::string_view node = "tail_eff", float size = 1.25f, float smoke = 1.5f, float ahead = -1) {
    OnGround("Impact", node, size, ahead);
    OnGround("PressSmoke", node, smoke, ahead);
    Shake(1, 7);
  }
  void Dig(float ahead) {
    dust = Surround("DigSmoke", {.size = 3, .offset = {0, 0, ahead}});
    Shake(0.5f, 4);
  }

  // Walking
  void SetOut(const Move& walk) {
    walksBack = std::abs(TargetAngle()) > 120;  // also on the way: it may have passed the player
    Go(walk);
  }
  void Stroll() { Advance(walksBack ? -Ahead() : Ahead()); }
  void TurnThere() { Go(TargetAngle() < 0 ? turnL : turnR); }
  void EndTurn() {
    if (std::abs(TargetAngle()) <= 8) Neutral();
  }

  // The dive. Who fails at the keys finds it close behind him.
  void Burrow() {
    if (IsPossible(Flow::Grip::QTE) && !m_AIBase.isAttackLock) Go(dive);
  }
  // The dive's steps name no row in their hits, so it is set here. answer still holds the result
  // of the last dive and has to be set back, and the key is drawn anew, right or left.
  void Vanish() {
    using Direct = BattleManager::QTEParameter::Direct;
    SetUntouchable(true);
    m_AIBase.SetCurrentAttackId(Dive);
    answer = Quick::Running;
    keys.enemy = object;
    keys.limit = 60;
    keys.direct = {Calc::GetFRandom() < 0.5f ? Direct::Right : Direct::Left};
  }
  // At a scale of 1 it sinks by 0.25 a frame to 8 below the ground, which takes 32 frames. A
  // bigger one goes deeper at the same pace.
  void Sink() {
    Underground(true);
    if (object->Position().y > -8 * m_fBaseScale) MoveBy(Up * (-0.25f * DeltaFrame));
  }
  // Asks for the key only once the clip has played through, and then on each call until there is
  // an answer. That answer ends the step, and Emerge and Burst go by it.
  bool Tunnel() {
    if (ClipTime() >= 5 / 12.0f && !m_AnimBase.IsDrawn()) Sink();  // a drawn clip buries it
    if (ClipTime() < 1) return false;
    dust = nullptr;
    return (answer = QuickTimeEvent(keys)) != Quick::Running;
  }
  // The way to the player plus a rest takes it past him. From 6 away it moves 7.5 and comes up 1.5
  // beyond him if he has lost, else it moves 11 and comes up 5 beyond.
  void Emerge() {
    SetUntouchable(false);
    Underground(false);
    Land();
    MoveBy(ToTarget() * (TargetDistance() + (answer == Quick::Lost ? 1.5f : 5)));
  }
  // Strikes once, a moment into the clip, and only if the player has lost: NotPossible keeps the
  // later frames from striking again. His invincibility is reset first, so that it does not
  // swallow the blow. It returns false throughout, so that the clip plays on.
  bool Burst() {
    if (answer != Quick::Lost || ClipTime() < 0.03749531f) return false;
    answer = Quick::NotPossible;
    GetTarget()->ActBattle.battleParameter.invincible.Reset();
    Strike(SetAtkID(), Dive, DamageReaction::BlowNormal);
    return false;
  }
};
using Enemy1515_01 = Enemy1515;

}  // namespace

// Both names stand for one class, and the mist in SetUp goes by Form.
ENEMY(Enemy1515)
ENEMY(Enemy1515_01)
