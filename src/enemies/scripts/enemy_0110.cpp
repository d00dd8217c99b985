/*
 * Runs a four-legged boss that serves several enemy ids and forms with one class. ChooseAttack is
 * given a near or far row and picks a flow by chance and by the player's angle. Melee flows carry
 * a reach test that is checked against the player's place, the sonic flow fires blades in three
 * volleys, and the lightning flow pairs omens with bolts and leaves the harm to a quick time
 * event. SetUp adds the leg parts, the raid films and the lasting mist, while Flare shows passing
 * signs as attacks begin.
 */
#include <deque>

#include "base/format.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A boss on four legs, which can be hit on their own. It claws, sweeps with a hind leg, discharges itself, sends out
// blades of sound, and calls lightning down. Strong ones smoke, and flare up before they attack.
class Enemy0110 : public EnemyScript {
  enum Attack { Near, Claw, Sweep, Discharge, Far, Sonic, Lightning };

  // Five of them fan out from its front: the left one first.
  struct Blade : Shell {
    // The number holds both volley and place: 7 is volley 7 / 5 = 1, fired at 0.472, and place 7 %
    // 5 = 2, the middle.
    Blade(Enemy0110* owner, int number) : Shell(owner, Moments[number / 5]), number(number) {
      life = 0.8f;
      shape = Cylinder{1.5f, 10};
      row = Sonic;
      missesAlone = number % 5 == 0;
      // Links to the blade before it, which must exist already, so blades have to be created in
      // rising order. The first of a volley has no link.
      if (!missesAlone) with = &owner->blades[static_cast<std::size_t>(number) - 1];
    }
    static constexpr float Moments[]{0.36666667f, 0.4722222f, 0.6722222f};
    int number;

    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      const Vec3 ahead = Ground::Flat(rotation * Forward), right = Ground::Flat(rotation * Right);
      // One direction for each volley: two diagonals, then straight ahead.
      const Vec3 ways[]{ahead - right, ahead + right, ahead};
      const auto place = static_cast<float>(number % 5);
      // Place 2 is the middle, with no shift and no turn. Place 0 is shifted by 4 and turned by
      // 52.5 degrees, place 4 by as much the other way.
      const Vec3 here = owner->object->Position() + ahead * (10 * owner->m_fBaseScale) + right * (4 - 2 * place);
      object->Position(Ground::Flat(here) + Up);
      object->Rotation(Quat::Look(Ground::Turned(ways[number / 5], 52.5f - 26.25f * place)));
      Loop(EffectInstance::Hold("EN0110_Sonic", object));
      // Only odd numbers sound, so a volley has two or three voices instead of five.
      if (number % 2 == 0) return;
      for (auto sound : {"sonic_st_{0:D2}", "sonic_lp_{0:D2}"}) Hum(Format(sound, number));
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (25 * owner->DeltaSecond));
    }
  };
  // The ground glows where lightning is about to strike. Neither does harm: whoever answers in time is spared.
  struct Omen : Shell {
    Omen(Enemy0110* owner, int number) : Shell(owner, AskedAt), number(number) {
      life = 62 / 50.0f;
      hitFrom = Never;
    }
    int number;
    void OnFired() override {
      object->Position(Ground::Flat(Place()));
      Loop(EffectInstance::Hold("EN0110_LightningOmen", object));
      Hum(Format("electric_attack_roop_{0:D2}", number));
    }
    // Number 0 lands on the player and 1 at three quarters of the way from the boss, up to 15
    // degrees aside: 15 out for a player 20 away. Numbers 2 and 3 lie diagonally ahead of the
    // player; as both axes are multiplied by 4 to 5, that is about 5.7 to 7.1 away.
    Vec3 Place() const {
      const Vec3 player = Target(), here = owner->object->Position();
      const Quat rotation = owner->GetTarget()->object->Rotation();
      const float far = Calc::GetFRandom(4, 5);
      switch (number) {
        case 0: return player;
        case 1: return here + Ground::Turned(player - here, Calc::GetFRandom(-15, 15)) * 0.75f;
        case 2: return player + rotation * (Forward + Right) * far;
        default: return player + rotation * (Forward - Right) * far;
      }
    }
  };
  struct Bolt : Shell {
    Bolt(Enemy0110* owner, const Omen& omen) : Shell(owner, StruckAt), omen(omen) {
      life = 0.6f;
      hitFrom = Never;
    }
    // Refers to its omen rather than copying it, so the bolt strikes where the ground glowed, even
    // if the player has moved on. The omens are therefore declared before the bolts.
    const Omen& omen;
    void OnFired() override {
      object->Position(omen.object->Position());
      Loop(EffectInstance::Hold("EN0110_Lightning", object));
      Hum(Format("electric_attack_ed_{0:D2}", omen.number));
    }
  };

  // Moments of the lightning clip, shared by the shells and by Call, so that glow, question and
  // strike stay together.
  static constexpr float AskedAt = 0.38709676f, StruckAt = 0.59354836f;

  // A deque leaves its elements in place as it grows at the end. The blades point to each other
  // and the volley points to them, so a growing vector would break both.
  std::deque<Blade> blades;
  Omen omens[4]{{this, 0}, {this, 1}, {this, 2}, {this, 3}};
  Bolt bolts[4]{{this, omens[0]}, {this, omens[1]}, {this, omens[2]}, {this, omens[3]}};
  Running discharge;
  Quick answer = Quick::Running;

  Move walkF{"mov_f", [this] { Walk(ToTarget()); }}, walkB{"mov_b", [this] { Advance(-Ahead()); }};
  Move hop{"hop", [this] { Turn(ToTarget()); }};
  Move turnL{"turn_l"}, turnR{"turn_r"}, hotTurnL{"hot_turn_l"}, hotTurnR{"hot_turn_r"};
  Move halfTurnL{"turn6l"}, halfTurnR{"turn6r"}, fullTurnL{"turn165_l"}, fullTurnR{"turn165_r"};

  Flow rage{{{.clip = "ikaku"}}};
  Flow claw = Melee("atk_near", Claw, 2, 0.37f, Between(-60, 60)),
       clawL = Melee("atk_near_l", Claw, 2, 0.37f, Between(-67.5f, 0)),
       clawR = Melee("atk_near_r", Claw, 2, 0.37f, Between(0, 67.5f));
  Flow sweepL = Melee("atk_side_l", Sweep, 2.8f, 0.34f, BehindLeg("L_b_leg2")),
       sweepR = Melee("atk_side_r", Sweep, 2.8f, 0.34f, BehindLeg("R_b_leg2"));
  // The glow tells the timing: a small one at the start, none from 0.444, then a larger one at
  // 0.6296, right before the blows start at 0.63.
  Flow electric{{{.clip = "atk_eleki",
                  .hits = {{Discharge}},
                  .blows = {{0.63f, 0.9f}},
                  .reach = Around({{Itself}}, 8),
                  .begin =
                      [this] {
                        Flare(4);
                        Glow(5.6f);
                      },
                  .end =
                      [this] {
                        discharge = nullptr;
                        m_SEBase.Stop("electric_attack_roop_00");
                      }}}};
  // Filled in the constructor, once the blades it fires exist.
  Flow sonic;
  // Untouchable from the first frame. Call lifts this again, at the strike or after a lost event.
  Flow lightning{
      .steps = {{.clip = "atk_lightning_chute",
                 .hits = {{Lightning}},
                 .isHarmless = true,
                 .fires = {&omens[0], &omens[1], &omens[2], &omens[3], &bolts[0], &bolts[1], &bolts[2], &bolts[3]},
                 .begin =
                     [this] {
                       answer = Quick::Running;
                       SetUntouchable(true);
                       if (Form >= 2) Flare(5);
                     },
                 .each = [this] { return Call(); }}},
      .grip = Flow::Grip::QTE};

 public:
  Enemy0110() : EnemyScript(110) {
    m_AIBase.isStandAlone = true;
    anger.flow = &rage;
    anger.frames = 3000;
    dead = {"death"};

    Step volley{.clip = "atk_sonic", .hits = {{Sonic}}, .begin = [this] { Flare(5); }};
    for (int number = 0; number < 15; ++number) volley.fires.push_back(&blades.emplace_back(this, number));
    sonic.steps = {volley};

    for (auto [clip, degrees] : {std::pair{"atk_near", 0.0f}, {"atk_near_l", -20.0f}, {"atk_near_r", 20.0f}})
      At(clip, 0.375f, [this, turn = degrees] { Cut(turn); });
    for (float moment : {0.34f, 0.4f, 0.46f}) {
      At("atk_side_l", moment, [this] { OnGround("StepSmoke", "L_b_leg2", 4.5f); });
      At("atk_side_r", moment, [this] { OnGround("StepSmoke", "R_b_leg2", 4.5f); });
    }
    At("atk_eleki", 0.44444445f, [this] { discharge = nullptr; });
    At("atk_eleki", 0.6296296f, [this] { Glow(8); });
    At("atk_lightning_chute", StruckAt, [this] {
      EffectInstance::Request("StepSmoke", object->Position() + Ahead() * (6.5f * m_fBaseScale), 7 * m_fBaseScale);
    });
  }

  void SetUp() override {
    SetUpBoss();
    individualAbility.CameraShake = true;
    individualSetting.RaidFilm = 3;
    // The rows that ChooseAttack picks from within Near and Far. Those two are left out here.
    for (int row : {Claw, Sweep, Discharge, Sonic, Lightning}) m_AIBase.SetEnemyParamAttack(row, false);
    for (auto leg : {"L_b_leg2", "L_f_leg2", "R_b_leg2", "R_f_leg2"}) AddPart(leg, 1.5f);
    // Has to come before SetUpFilms, which may replace it with the film of a first encounter.
    appearance = {"idle"};
    if (IsRaidBoss) SetUpFilms();
    SetUpMist();
  }
  // Checked in each frame, because anger can come and go while it waits.
  void EachFrame() override { wait.clip = IsAngry() ? "hot_idle" : "idle"; }
  void OnDead() override { Clean(); }

  Flow* ChooseAttack(int row) override {
    if (row == Far) return Calc::GetFRandom() < 0.25f && std::abs(TargetAngle()) <= 60 ? &lightning : &sonic;
    if (row != Near) return nullptr;
    if (Calc::GetFRandom() >= 0.75f) return &electric;
    // By angle: 10 gets the front claw, -50 the left claw and 100 the right sweep. These sectors
    // match the reach tests of the flows.
    const float angle = TargetAngle(), side = std::abs(angle);
    if (side <= 22.5f) return &claw;
    if (side <= 67.5f) return angle < 0 ? &clawL : &clawR;
    return angle < 0 ? &sweepL : &sweepR;
  }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eRandom: Go(hop); break;
      case eApproach: return Approach();
      case eAvoidL:
      case eAvoidR: Go(walkF); break;
      case eBack: Go(walkB); break;
      case eTurn: return TurnThere();
      default: Neutral();
    }
  }

  void Notify(std::string_view event, int) override {
    static constexpr std::pair<std::string_view, const char*> feet[]{{"StepLSmoke", "L_f_leg2"},
                                                                     {"StepRSmoke", "R_f_leg2"},
                                                                     {"StepBackLSmoke", "L_b_leg2"},
                                                                     {"StepBackRSmoke", "R_b_leg2"}};
    if (event == "PressSmoke") {
      OnGround("PressSmoke", {}, 5);
      // Returns at once, since this event belongs to no single foot.
      return Shake(1, 7);
    }
    for (auto& [step, foot] : feet)
      if (event == step) {
        OnGround("StepSmoke", foot, 3);
        Shake(0.75f, 4);
      }
  }

 private:
  Flow Melee(const char* clip, Attack row, float seconds, float from, std::function<bool()> reach) {
    return {
        {{.clip = clip, .hits = {{row}}, .blows = {{from, 0.6f}}, .reach = std::move(reach), .begin = [this, seconds] {
            Flare(seconds);
          }}}};
  }
  bool IsClose() const { return TargetDistance() <= 12 * m_fBaseScale; }
  std::function<bool()> Between(float from, float to) const {  // degrees to the right
    // The bounds are captured by value, as the test runs long after this function has returned.
    return [=, this] { return IsClose() && TargetAngle() >= from && TargetAngle() <= to; };
  }
  std::function<bool()> BehindLeg(const char* leg) const {
    // Compares the direction of the leg with that of the player, as seen from the body, and hits
    // within 10 degrees. The blow so follows the leg as it swings. If the node is missing, a fixed
    // sector to the side and back takes over.
    return [this, leg, otherwise = Beside(67.5f, 180)] {
      const SceneObject* node = GetNode(leg);
      if (!node) return otherwise();
      return IsClose() && std::abs(Ground::Turn(Ground::Way(object->Position(), node->Position()), ToTarget())) <= 10;
    };
  }
  void Glow(float size) { discharge = Surround("EN0110_Electric", {.size = size}); }
  void Cut(float degrees) {
    const float size = m_fBaseScale;
    const Slash slash{.radius = 8.5f * size,
                      .inner = 8 * size,
                      .count = 3,
                      .space = 0.15f * size,
                      .lean = 1.25f * size,
                      .from = 0,
                      .to = -180,
                      .seconds = 0.5f};
    const Quat rotation = object->Rotation() * Quat::AngleAxis(degrees, Up);
    // Two slashes cross: they roll 7.5 degrees in opposite ways at different heights, and the
    // second one runs backwards.
    for (auto [height, roll] : {std::pair{1.5f, 7.5f}, {2.0f, -7.5f}})
      EffectInstance::Request("DarkerSlash", Ground::Flat(object->Position()) + Up * (height * size),
                              slash.Back(roll < 0), rotation * Quat::AngleAxis(roll, Forward));
  }
  bool Call() {
    // Asks from AskedAt on, in each frame, until the answer is no longer Running.
    if (ClipTime() >= AskedAt && answer == Quick::Running) answer = QuickTimeEvent(OneFlick(20));
    // Unless the event is lost, it can be hit again as soon as the bolts strike.
    if (ClipTime() >= StruckAt && answer != Quick::Lost) SetUntouchable(false);
    if (ClipTime() >= 0.65806454f && answer == Quick::Lost) {
      // Overwrites the lost answer, so the strike that follows happens once and not on each
      // remaining frame.
      answer = Quick::NotPossible;
      SetUntouchable(false);
      GetTarget()->ActBattle.battleParameter.invincible.Reset();
      Strike(SetAtkID(), Lightning, DamageReaction::Default);
    }
    // Leaves the end of the step to the clip.
    return false;
  }

  void Approach() {
    const float angle = TargetAngle();
    // At long range, about half the time, it turns quickly towards the player or stands still
    // instead of walking.
    if (m_AIBase.GetRange() != eLong || Calc::GetFRandom() < 0.5f) return void(Go(walkF));
    std::abs(angle) > 22.5f ? void(Go(angle < 0 ? hotTurnL : hotTurnR)) : Neutral();
  }
  void TurnThere() {
    const float angle = TargetAngle(), side = std::abs(angle);
    const bool isLeft = angle < 0;
    if (side <= 60) return void(Go(IsAngry() ? isLeft ? hotTurnL : hotTurnR : isLeft ? turnL : turnR));
    if (side <= 90) return void(Go(isLeft ? halfTurnL : halfTurnR));
    // A near player beside or behind it is swept with a leg instead of turned to, unless attacks
    // are locked.
    if (m_AIBase.GetRange() == eNear && !m_AIBase.isAttackLock) return Go(isLeft ? sweepL : sweepR);
    Go(isLeft ? fullTurnL : fullTurnR);
  }

  void SetUpFilms() {
    static constexpr const char *appears = "event_spider_aa_mb", *falls = "event_spider_ed_mb";
    dead = {falls};
    // The falling film is used in each raid, the appearing one just for the first encounter.
    if (IsRaidFirstEncount) appearance = {appears};
    for (float step : {0.048977595f, 0.07346639f, 0.106158935f, 0.13064773f}) At(appears, step, "walk");
    At(appears, 0.34896535f, {.name = "EN0110_Appear_Hit", .offset = {0, 0, -0.5f}});
    At(appears, 0.3591282f, "landing");
    At(appears, 0.59140444f, "sonic_st_07");
    At(appears, 0.56936455f, {.name = "EN0110_Appear_Chirping", .node = "jaw", .offset = {-0.6f, -0.05f, 0}});
    At(falls, 0.2087912f, "dead");
    At(falls, 0.6593406f, "dawn");
    At(falls, 0.37912086f, {.name = "EN0110_Dead_Smoke01", .degrees = {270, 0, 0}});
    At(falls, 0.67032963f, {.name = "EN0110_Dead_Smoke02", .degrees = {270, 0, 0}});
  }

  // Legs, arms and tail
  struct Place {
    const char* node;
    Vec3 offset;
    float width;  // of the smoke along it
  };
  // The sign of offset.x also tells the kinds apart: below zero is an arm, zero the tail, above
  // zero a leg. SetUpMist and Flare pick effects by it, so moving an offset across zero changes
  // the effect as well.
  static constexpr Place Places[]{{"L_b_leg2", {2, 0, 3}, 0.5f},    {"L_f_leg2", {2, 0, 0}, 0.5f},
                                  {"R_b_leg2", {2, 0, 0}, 0.5f},    {"R_f_leg2", {2, 0, 0}, 0.5f},
                                  {"L_arm2", {-1.5f, 0, 0}, 0.2f},  {"R_arm2", {-1.5f, 0, 0}, 0.2f},
                                  {"Tail_root", {0, 0.5f, 0}, 0.8f}};

  void SetUpMist() {
    if (Form < 2) return;
    const bool isOlder = EnemyId == 110;
    for (const Place& place : Places) {
      // For id 110, legs and tail keep just the x of their offset: {2, 0, 3} becomes {2, 0, 0}.
      // Arms keep theirs whole, and other ids use the full offset and stretch the mist by the
      // width.
      const bool isArm = place.offset.x < 0, isTail = place.offset.x == 0;
      Wear({.name = !isOlder ? isTail ? "EN0111_02_Mist_Body" : "EN0111_02_Mist_Leg"
                    : isTail ? "EN0110_02_Mist_Spine"
                    : isArm  ? "EN0110_02_Mist_Arm"
                             : "EN0110_02_Mist_Leg",
            .node = place.node,
            .offset = isOlder && !isArm ? Vec3{place.offset.x, 0, 0} : place.offset,
            .stretch = isOlder ? Vec3{1, 1, 1} : Vec3{2, place.width, place.width}});
    }
    if (isOlder) Wear({.name = "EN0110_02_Mist_Head", .node = "head"});
  }
  // As a warning
  void Flare(float seconds) {
    static constexpr const char* signs[][2]{{"EN0110_ColorMist_Leg", "EN0110_ColorMist_Body"},
                                            {"EN0111_02_Sign_Leg", "EN0111_02_Sign_Body"},
                                            {"EN0111_03_Sign_Leg", "EN0111_03_Sign_Body"},
                                            {"EN0111_04_Sign_Leg", "EN0111_04_Sign_Body"}};
    // Also guards the table, which has one row for each form from 1 to 4.
    if (EnemyId != 111 || Form < 1 || Form > 4) return;
    std::optional<Color> color;
    // Form 1 is tinted by attack, with a colour of its own for the sweep. Other forms pass no
    // colour.
    if (Form == 1)
      color = m_AIBase.CurrentAttackIndex == Sweep ? Color{1, 0.8235f, 0.647f, 1} : Color{1, 0.9294f, 0.3725f, 1};
    for (const Place& place : Places)
      Show({.name = signs[Form - 1][place.offset.x == 0],
            .node = place.node,
            .offset = place.offset,
            .loopSeconds = seconds,
            .color = color,
            .stretch = {2, place.width, place.width}});
  }
};

using Enemy0110_01 = Enemy0110;
using Enemy0110_02 = Enemy0110;
using Enemy0111_01 = Enemy0110;
using Enemy0111_02 = Enemy0110;
using Enemy0111_03 = Enemy0110;
using Enemy0111_04 = Enemy0110;

}  // namespace

// The names are aliases of one class, so whatever differs between them is decided at run time, by
// EnemyId and Form.
ENEMY(Enemy0110)
ENEMY(Enemy0110_01)
ENEMY(Enemy0110_02)
ENEMY(Enemy0111_01)
ENEMY(Enemy0111_02)
ENEMY(Enemy0111_03)
ENEMY(Enemy0111_04)
