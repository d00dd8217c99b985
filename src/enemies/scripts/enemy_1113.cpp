/*
 * Two enemies that fight with their noses share a base with mirrored slaps and sweeps, a hip blow,
 * a charge and hopping steps. The row for nearby attacks is split up by the player's angle in
 * ChooseNear, while charge and throw have rows of their own. The charge hands hasMissed from its
 * run to its end step, which decides whether a new attack begins there. Enemy1114 swaps in doubled
 * or faster versions while it is angry, and its stamp harms through a quick-time event instead of
 * a blow.
 */
#include "enemies/scripts/ice_lump.hpp"

namespace {

// A beast with a long nose: it slaps and sweeps with it, digs up ice and throws it, charges and stamps. Its attacks
// nearby go by where the player stands.
class LongNose : public EnemyScript {
 protected:
  // Near, Charge and Throw are the rows answered with a flow. The four between them supply the
  // figures for what ChooseNear and the stamps pick, and SetUp switches them off as choices.
  enum Attack { Near, Slap, Sweep, Stamp, Hip, Charge, Throw };

  Running snow;            // on its nose
  bool hasMissed = false;  // as it ran

  Move walk{"mov_f", [this] { Walk(ToTarget()); }};
  // Ahead is worked out before Hop turns the body, so each frame moves along the heading it began
  // with.
  Move stepF{"step_f", [this] { Hop(Ahead()); }}, stepB{"step_b", [this] { Hop(-Ahead()); }};
  Move stepL{"step_l", [this] { Hop(Ground::Turned(Ahead(), -90)); }},
      stepR{"step_r", [this] { Hop(Ground::Turned(Ahead(), 90)); }};
  Move turnL{.clip = "turn_l", .isPushed = false}, turnR{.clip = "turn_r", .isPushed = false}, bathe{"yukiabi"};
  // The angles given to Beside are the bounds that ChooseNear goes by: up to 60 for slaps, 60 to
  // 120 for sweeps. Change them together.
  Flow slapL{{Swing("atk_slash_l", {Slap}, {0.44f, 0.6f}, WithNose(Beside(0, 60)))}},
      slapR{{Swing("atk_slash_r", {Slap}, {0.44f, 0.6f}, WithNose(Beside(0, 60)))}};
  Flow sweepL{{Swing("atk_tornedo_l", {Sweep}, {0.46f, 0.6f}, WithNose(Beside(60, 120)))}},
      sweepR{{Swing("atk_tornedo_r", {Sweep}, {0.46f, 0.6f}, WithNose(Beside(60, 120)))}};
  Flow hip{{Swing("atk_hip", {Hip, DamageReaction::BlowNormal}, {}, Around({{Itself}}, 4))}};
  Flow charge{ChargeWith("atk_tossin", 10, "atk_tossin_ed", 5 / 9.0f)};
  const float hop;  // each frame

  LongNose(uint32_t number, float hop) : EnemyScript(number), hop(hop) {
    walksOnAfterFreeze = true;
    m_AIBase.isNotCheckFirstTurn = true;
    appearance = {"encounter"};
    dead = {"dead_a"};
    knockBack = "down_sp1";
    stun = {"idle"};
    appearance.isPushed = false;
    disappearState.settingFrame = 15;
    entersFirmly = emerges = true;

    At("idle", 0, [this] {
      // The stun borrows the idle clip, so the reaction has to be asked: just the stun plays at
      // 3.125 times the speed, ordinary waiting doesn't.
      if (IsIn(Reaction::Stun)) m_AnimBase.Hasten(2.5f / 0.8f);
    });
    for (auto step : {"step_f", "step_b", "step_l", "step_r"}) At(step, 0.45f, Sound("jump_ed"));
    At("atk_slash_l", 0.44f, [this] { Cut(0, false, 5.5f); });
    At("atk_slash_r", 0.44f, [this] { Cut(0, true, 5.5f); });
    At("atk_tornedo_l", 7 / 15.0f, [this] { Cut(-55, false, 6); });
    At("atk_tornedo_r", 7 / 15.0f, [this] { Cut(55, true, 6); });
    for (auto clip : {"atk_slash_l", "atk_slash_r"}) {
      At(clip, 0.1f, Sound("binta_st"));
      At(clip, 0.45f, InTurn("binta"));
    }
    for (auto clip : {"atk_tornedo_l", "atk_tornedo_r"}) At(clip, 1 / 12.0f, Sound("binta_st"));
    At("atk_hip", 11 / 26.0f, Sound("jump_ed"));
    At("atk_tossin_st", 0.2f, Sound("turara"));
    At("atk_tossin", 0, Sound("tossin"));
    At("mov_f", 0, InTurn("move"), true);
    At("encounter", 0.44f, InTurn("move"));
    At("atk_tossin_ed", 0, InTurn("move"));
    At("yukiabi", 0.1375f, InTurn("yukiabi_st"));
    At("yukiabi", 0.375f, Sound("yukiabi"));
    Trail("yukiabi", 0.13125f, 0.5625f);
    Trail("atk_tossin_st", 0.125f, 0.875f);
    Trail("inanaki", 0, 1);
    At("encounter", 0, [this] { snow = Surround("DigSmoke", {.size = 3}); });
    At("encounter", 0.067f, [this] { SetAura(true); });
    At("encounter", 7 / 30.0f, [this] { snow = nullptr; });
    At("dead_a", 0, Sound("death"));
    At("dead_a", 0.6533333f, Sound("down"));
  }

  void SetUp() override {
    for (int row : {Slap, Sweep, Stamp, Hip}) m_AIBase.SetEnemyParamAttack(row, false);
  }

  Flow* ChooseNear() {
    const float angle = TargetAngle(), side = std::abs(angle);
    // At -45 degrees it slaps left, at 90 it sweeps right, at 130 it uses its hip. The bounds
    // belong to the smaller angle: 60 is still a slap and 120 still a sweep. Straight ahead, at 0,
    // it takes the right.
    if (side > 120) return &hip;
    return side <= 60 ? angle < 0 ? &slapL : &slapR : angle < 0 ? &sweepL : &sweepR;
  }
  const Move& StepAside() const { return m_AIBase.IsMarginAreaLeft() ? stepL : stepR; }
  void Think(Guideline guideline) override {
    // eApproach is missing here because both enemies below answer it themselves; passed on, it
    // would end in Neutral.
    switch (guideline) {
      case eAvoidL:
      case eAvoidR: Go(StepAside()); break;
      case eBack: Go(stepB); break;
      case eTurn: Go(TargetAngle() > 0 ? turnR : turnL); break;
      case eRandom: Go(bathe); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "Shockwave") OnGround("EN1114_Press", {}, m_AnimBase.GetClip() == "atk_press" ? 5 : 3.75f);
    if (event == "PressSmoke") OnGround("PressSnow", {}, 1.75f);
    if (event == "StepLSmoke") OnGround("StepSmoke", "L_hand", 2, 1.5f);
    if (event == "StepRSmoke") OnGround("StepSmoke", "R_hand", 2, 1.5f);
  }
  // Leaving may cut a clip off before the moment that would clear the snow.
  void OnLeave() override { snow = nullptr; }
  void Darken() override {
    if (IsFrozen()) snow = nullptr;
  }

  // The young one's sounds have names of their own.
  std::function<void()> Sound(std::string_view name) {
    // The name is put together once, at setup, and kept as a string, because the view handed in
    // need not outlive this call. The base class has set number by then, so this works from the
    // constructor.
    return [this, name = (number == 1113 ? "child_" : "") + std::string(name)] { Play(name); };
  }
  // Some have two forms.
  std::function<void()> InTurn(std::string_view name) {
    return [this, name = (number == 1113 ? "child_" : "") + std::string(name)] {
      m_SEBase.PlayInTurn(name + "_00", name + "_01");
    };
  }
  // Run and end are one attack.
  Flow ChargeWith(std::string_view run, float way, std::string_view end, float hitsUntil) {
    // Run and end share this test of reach. It asks anew each time, so it follows the body as it
    // charges.
    const auto reach = WithNose([this] { return IsInReach(); });
    return {{{.clip = "atk_tossin_st", .hits = {{Charge, DamageReaction::BlowNormal}}, .each = Aiming()},
             {.clip = run,
              .surge = {way},
              .reach = reach,
              .begin = [this] { NewAttack(); },
              .end = [this] { hasMissed = !hasHit; }},
             {.clip = end,
              .surge = {1, 0, hitsUntil},
              .reach = reach,
              .begin =
                  [this] {
                    // After a hit the end step goes on with the attack of the run; after a miss it
                    // gets a new one, and so a second chance to hit.
                    if (hasMissed) NewAttack();
                  },
              .each =
                  [this, hitsUntil] {
                    // The end clip does harm only up to this moment, which is also where its surge
                    // stops: 5 / 9 for the calm charge, 7 / 9 for the angry one.
                    if (ClipTime() >= hitsUntil) EndAttack();
                  },
              .isPushed = true}}};
  }
  static Step Swing(const char* clip, Hit hit, Blow blow, std::function<bool()> reach) {
    return {.clip = clip, .hits = {hit}, .blows = {blow}, .reach = std::move(reach), .isPushed = true};
  }
  // Ice sits on its nose until it is thrown.
  void Carries(IceLump& ice, std::string_view clip, float from) {
    // The lump is held by reference, so it must live as long as this script, as a member does.
    // Keep the moment before the lump's firedAt, or it would be thrown before it is picked up.
    At(clip, from, [&ice] { Take(ice); });
  }
  std::function<bool()> WithNose(std::function<bool()> otherwise) const {
    return Around({{"nose2"}, {"nose1"}}, 1.5f, std::move(otherwise));
  }
  void Cut(float turn, bool isRight, float inner) {
    const float size = m_fBaseScale;
    // At a scale of 1, an inner radius of 5.5 gives an arc from 5.5 to 6. All lengths grow with
    // the body.
    const Slash slash{.radius = (inner + 0.5f) * size,
                      .inner = inner * size,
                      .count = 2,
                      .space = 0.25f * size,
                      .lean = 0.25f * size,
                      .from = 0,
                      .to = -180,
                      .seconds = 0.5f,
                      .color = Color{0.5f, 0.8f, 1}};
    EffectInstance::Request("CommonSlash", Ground::Flat(object->Position()) + Up * size, slash.Back(isRight),
                            object->Rotation() * Quat::AngleAxis(turn, Up));
  }

 private:
  void Trail(std::string_view clip, float from, float to) {
    At(clip, from, [this] {
      // Looked up when the moment comes. Without such a node it is null, and the trail gets no
      // offset.
      SceneObject* nose = Node("nose2");
      snow = Surround("SnowTracer", {.size = 0.7f, .offset = nose ? -Right : Vec3()}, nose);
    });
    At(clip, to, [this] { snow = nullptr; });
  }
  void Hop(Vec3 way) {
    Turn(ToTarget());
    // It turns during the whole step, but travels just in the middle of the clip. As hop is a way
    // per frame, a DeltaFrame of 2 covers twice as much.
    if (ClipTime() >= 0.325f && ClipTime() <= 0.625f) MoveBy(way * (hop * DeltaFrame));
  }
};

class Enemy1113 : public LongNose {
  IceLump ice{this, 32 / 45.0f, {Throw, 0.375f, 0.25f, 0.025f, "turara_lp", "turara_hit", 0.75f, 1.375f, 1.25f, 0.75f}};
  // The stamp is an ordinary blow here, which reaches all around it.
  Flow stamp{{{.clip = "atk_press", .hits = {{Stamp}}, .blows = {{0.54f, 0.65f}}, .reach = Around({{Itself}}, 5)}}};
  Flow toss{{{.clip = "atk_throw",
              .hits = {{Throw}},
              .isHarmless = true,
              .fires = {&ice},
              .begin = [this] { FacePlayer(); },
              .isPushed = true}}};

 public:
  Enemy1113() : LongNose(1113, 0.2f) {
    death = {"Dead_Native", 1, 2.5f};
    Carries(ice, "atk_throw", 1 / 6.0f);
    At("atk_press", 1 / 18.0f, "press");
    At("atk_press", 97 / 180.0f, "child_jump_ed");
    At("atk_throw", 5 / 36.0f, "child_turara");
    At("atk_tossin", 0, "child_run");
  }

  Flow* ChooseAttack(int row) override {
    if (row == Throw) return &toss;
    if (row == Charge) return &charge;
    // One time in five it stamps, whatever the player's angle; otherwise the angle decides.
    return row != Near ? nullptr : Calc::GetFRandom() < 0.2f ? &stamp : ChooseNear();
  }
  void Think(Guideline guideline) override {
    if (guideline != eApproach) return LongNose::Think(guideline);
    // It walks at short range, hops closer at long range, and steps aside at what remains, such as
    // near.
    Go(m_AIBase.GetRange() == eShort ? walk : m_AIBase.GetRange() == eLong ? stepF : StepAside());
  }
};

// The grown one gets angry, which doubles its attacks. Who sees its stamp coming can get out of the way.
class Enemy1114 : public LongNose {
  static constexpr IceLump::Kind Ice(int i) {
    return {Throw, 0.75f, 0.5f,  0.05f, i ? "turara_lp_01" : "turara_lp_00", i ? "turara_hit_01" : "turara_hit_00",
            1.5f,  1.75f, 1.25f, 0.75f};
  }
  // The first lump is picked up at 5 / 36 and leaves at 17 / 45, about 0.378. The second is picked
  // up at 7 / 18, about 0.389, so the nose is empty again by then. Keep that order when changing
  // the moments.
  IceLump ice{this, 32 / 45.0f, Ice(0)}, first{this, 17 / 45.0f, Ice(0)}, second{this, 143 / 180.0f, Ice(1)};
  Running roar;
  Quick answer = Quick::Running;

  Move run{"mov_f_ang", walk.each};
  Flow rage{.steps = {{.clip = "inanaki", .end = [this] { roar = nullptr; }}}, .kind = ActionKind::Firm};
  // Each of the doubled attacks has two windows for its blows; the cuts set up in the constructor
  // are timed to the start of each.
  Flow slapsL{{{.clip = "atk_slash_ang_l",
                .hits = {{Slap}},
                .blows = {{0.34f, 0.45f}, {0.55f, 0.65f}},
                .reach = WithNose(Beside(0, 60))}}},
      slapsR{{{.clip = "atk_slash_ang_r",
               .hits = {{Slap}},
               .blows = {{0.34f, 0.45f}, {0.55f, 0.65f}},
               .reach = WithNose(Beside(0, 60))}}};
  Flow sweepsL{{{.clip = "atk_tornedo_ang_l",
                 .hits = {{Sweep}},
                 .blows = {{0.28f, 0.4f}, {0.67f, 0.8f}},
                 .reach = WithNose(Beside(60, 120))}}},
      sweepsR{{{.clip = "atk_tornedo_ang_r",
                .hits = {{Sweep}},
                .blows = {{0.28f, 0.4f}, {0.67f, 0.8f}},
                .reach = WithNose(Beside(60, 120))}}};
  Flow rush{ChargeWith("atk_tossin_ang", 15, "atk_tossin_ang_ed", 7 / 9.0f)};
  Flow toss{{{.clip = "atk_throw", .hits = {{Throw}}, .isHarmless = true, .fires = {&ice}, .begin = [this] {
                FacePlayer();
              }}}};
  Flow tosses{
      {{.clip = "atk_throw_ang", .hits = {{Throw}}, .isHarmless = true, .fires = {&first, &second}, .begin = [this] {
          FacePlayer();
        }}}};
  // The clip itself is harmless: the damage comes from the Strike in StampDown, if the player
  // loses.
  Flow stamp{.steps = {{.clip = "atk_press",
                        .isHarmless = true,
                        .begin = [this] { RaiseFeet(); },
                        .each = [this] { return StampDown(); },
                        .end = [this] { WaitAfterAttack(); }}},
             .kind = ActionKind::Firm,
             .grip = Flow::Grip::QTE};

 public:
  Enemy1114() : LongNose(1114, 0.334f) {
    anger.flow = &rage;
    Carries(ice, "atk_throw", 1 / 6.0f);
    Carries(first, "atk_throw_ang", 5 / 36.0f);
    Carries(second, "atk_throw_ang", 7 / 18.0f);
    At("inanaki", 1 / 16.0f, "inanaki");
    At("mov_f_ang", 0, InTurn("run"), true);
    for (auto turn : {"turn_l", "turn_r"}) At(turn, 17 / 30.0f, InTurn("move"));
    At("inanaki", 7 / 32.0f, [this] {
      roar = Surround("EN1518_Roar", {.offset = Node("nose") ? Vec3{-1, 1, 0} : Vec3()}, Place("nose"));
    });
    At("inanaki", 0.5625f, [this] { roar = nullptr; });
    for (bool isLeft : {true, false}) {
      const std::string_view slaps = isLeft ? "atk_slash_ang_l" : "atk_slash_ang_r",
                             sweeps = isLeft ? "atk_tornedo_ang_l" : "atk_tornedo_ang_r";
      // The two cuts of a double slap swing in opposite directions, whereas both cuts of a double
      // sweep go the same way.
      At(slaps, 22 / 65.0f, [this, isLeft] { Cut(0, !isLeft, 5.5f); });
      At(slaps, 36 / 65.0f, [this, isLeft] { Cut(0, isLeft, 5.5f); });
      At(slaps, 1 / 13.0f, "binta_st");
      for (float moment : {4.5f / 13, 7.5f / 13}) At(slaps, moment, InTurn("binta"));
      for (float moment : {56 / 195.0f, 132 / 195.0f})
        At(sweeps, moment, [this, isLeft] { Cut(isLeft ? -55 : 55, !isLeft, 6); });
      At(sweeps, 2 / 39.0f, "binta_st");
      for (float moment : {3.6f / 39, 19 / 39.0f}) At(sweeps, moment, InTurn("hananagi"));
      // This sound is added to the calm sweeps, which keep those the base has set.
      At(isLeft ? "atk_tornedo_l" : "atk_tornedo_r", 0.15f, InTurn("hananagi"));
    }
    At("atk_press", 1 / 18.0f, "inanaki");
    At("atk_press", 97 / 180.0f, "press");
    At("atk_press", 5 / 9.0f, "press_wave");
    At("atk_throw", 5 / 36.0f, "turara");
    At("atk_tossin", 0, InTurn("move"));
    At("atk_tossin_ang", 0, InTurn("run"));
    At("atk_tossin_ang", 0, "tossin_ang");
    At("atk_tossin_ang_ed", 0, "jump_ed");
    for (float moment : {0.1f, 0.5f}) At("atk_throw_ang", moment, InTurn("yukiabi_st"));
  }

  void SetUp() override {
    // The base comes first here too, as it switches off the rows that ChooseNear stands in for.
    LongNose::SetUp();
    SetUpBoss();
    individualSetting.DisableHoldDamageAction = false;  // grips only make it flinch
    individualAbility.CameraShake = true;
  }
  void EachFrame() override {
    // Set every frame, so that clip and speeds follow the anger both ways. Angry side steps are
    // about 1.16 times as fast, turns 1.25 times.
    wait.clip = IsAngry() ? "idle_ang" : "idle";
    stepL.speed = stepR.speed = IsAngry() ? 1.1f / 0.95f : 1;
    turnL.speed = turnR.speed = IsAngry() ? 1 / 0.8f : 1;
  }

  Flow* ChooseAttack(int row) override {
    if (row == Throw) return IsAngry() ? &tosses : &toss;
    if (row == Charge) return IsAngry() ? &rush : &charge;
    if (row != Near) return nullptr;
    // The stamp needs the player within 7.5 and less than 30 degrees off, and a quick-time event
    // that may start. Even then it comes one time in four.
    if (TargetDistance() <= 7.5f && std::abs(TargetAngle()) < 30 && MayAsk() && Calc::GetFRandom() < 0.25f)
      return &stamp;
    Flow* calm = ChooseNear();
    // The calm choice settles side and kind, and anger swaps it for its double. The hip has no
    // angry version and is kept.
    if (!IsAngry() || calm == &hip) return calm;
    return calm == &slapL ? &slapsL : calm == &slapR ? &slapsR : calm == &sweepL ? &sweepsL : &sweepsR;
  }
  void Think(Guideline guideline) override {
    if (guideline != eApproach) return LongNose::Think(guideline);
    Go(m_AIBase.GetRange() == eNear ? StepAside() : IsAngry() ? run : walk);
  }
  void Notify(std::string_view event, int number) override {
    if (event == "PressSmoke" && m_AnimBase.GetClip() == "idle_ang") {  // it only paws the ground
      OnGround("PressSnow", "nose2", 1);
      // Returning here keeps the bigger snow and the stronger shake below from being added.
      return Shake(0.5f, 4);
    }
    LongNose::Notify(event, number);
    if (event == "Shockwave" || event == "PressSmoke") Shake(1, 7);
  }

 private:
  bool MayAsk() const { return m_BattleManager && m_BattleManager->IsPossible(BattleManager::Mode::QTE); }
  void RaiseFeet() {
    // The step has no hits to name its attack, so the row is set by hand.
    m_AIBase.SetCurrentAttackId(Stamp);
    SetUntouchable(true);  // until the player has answered
    // The last stamp may have left NotPossible or another result here, and then StampDown wouldn't
    // ask the player again.
    answer = Quick::Running;
  }
  bool StampDown() {
    // From a third of the clip on it asks every frame until there is a result. The enemy stays
    // untouchable as long as the answer is running, and not a frame longer.
    if (ClipTime() >= 1 / 3.0f && answer == Quick::Running) {
      answer = QuickTimeEvent(OneFlick(20));
      SetUntouchable(answer == Quick::Running);
    }
    // Even when the player has already lost, the harm waits until the feet come down at about
    // 0.572. With any other answer nothing strikes.
    if (ClipTime() < 0.5721667f || answer != Quick::Lost) return false;
    // Overwriting Lost makes the strike happen once; otherwise it would be repeated in each later
    // frame of the clip.
    answer = Quick::NotPossible;
    // Invincibility left on the player is cleared before the strike, since the lost event has
    // already decided the outcome.
    GetTarget()->ActBattle.battleParameter.invincible.Reset();
    Strike(SetAtkID(), Stamp, DamageReaction::Default);
    return false;
  }
};

}  // namespace

ENEMY(Enemy1113)
ENEMY(Enemy1114)
