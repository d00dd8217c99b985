#include <map>

#include "base/format.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// Great cats. They claw and stamp, rush at the player, pin him down and chew on him. Those of the snow breathe, and the
// dark ones conjure claws out of the ground, or fire.
class Panther : public EnemyScript {
 public:
  enum Kind { OfForest, OfDarkForest, OfSnow, OfDarkSnow };

 protected:
  // The rows of their attacks. Those nearby are the same for all.
  enum Row { Near, Claws, Stamps, Back, Pounce };
  struct Rows {
    int hold, spring, breath = Chosen, middle = Chosen, far = Chosen, pad = Chosen;
    int waves[2]{Chosen, Chosen}, fires[2]{Chosen, Chosen};                   // from the middle and from afar
    int claws[3]{Chosen, Chosen, Chosen}, bursts[3]{Chosen, Chosen, Chosen};  // red, yellow, blue
  };
  static constexpr Rows RowsOf(Kind kind) {
    switch (kind) {
      case OfForest: return {.hold = 5, .spring = 6};
      case OfSnow: return {.hold = 5, .spring = 7, .breath = 6};
      case OfDarkForest:
        return {
            .hold = 6, .spring = 9, .breath = 7, .middle = 5, .far = 8, .claws = {14, 12, 10}, .bursts = {15, 13, 11}};
      default:
        return {.hold = 7,
                .spring = 12,
                .breath = 8,
                .middle = 6,
                .far = 11,
                .pad = 5,
                .waves = {9, 13},
                .fires = {10, 14}};
    }
  }

  // Sweeps from its right to its left.
  struct Breath : Shell {
    explicit Breath(Panther* owner) : Shell(owner, 0.39164492f) {
      life = 2, shape = Sector{-1.8f, 15, 7.5f}, row = owner->rows.breath;
    }
    Vec3 ahead;
    void OnFired() override {
      OnMove();
      const auto* cat = static_cast<const Panther*>(owner);
      OneShot(cat->Named(cat->IsDark() ? "DarknessBreath" : "Breath"), {0, 0, 1}, life);
    }
    void OnMove() override {
      const SceneObject* muzzle = owner->GetNode("head");
      object->Position(muzzle ? muzzle->Position() : owner->object->Position() + Up * 2);
      object->Rotation(Quat::AngleAxis(30 - 60 * Part(), Up) * owner->object->Rotation());
    }
    void OnBurst() override {}
  };
  // Out of the ground around the player. Where they have struck, the ground bursts.
  struct Claw : Shell {
    Claw(Panther* owner, int number) : Shell(owner, 0.78328985f), number(number) {
      life = 3, hitFrom = 0.1f, hitTo = 1 / 6.0f, shape = Cylinder{1, 1};
    }
    int number;
    void OnFired() override {
      static constexpr Vec2 places[3][3]{
          {{2, -5}, {2, 5}, {-2, 4}}, {{5, 2}, {-2, 0}, {-7, 2}}, {{0, 0}, {0, -5}, {-5, 2}}};
      const auto& cat = *static_cast<const Panther*>(owner);
      const Vec2 place = places[cat.color][number];
      const Quat player = owner->GetTarget()->object->Rotation();
      row = cat.rows.claws[cat.color];
      object->Position(Ground::Flat(Target() + player * Vec3{place.x, 0, place.y}));
      object->Rotation(player * Quat::AngleAxis(180, Up));
      Loop(cat.Named("Shout_Trap"));
    }
    void OnBurst() override {}
  };
  struct Burst : Shell {
    Burst(Panther* owner, const Claw& claw) : Shell(owner, 0.2332f), claw(claw) {
      life = 1.5f, hitFrom = 0.02f / 1.5f, hitTo = 0.2f / 1.5f, shape = Cylinder{3, 1},
      reaction = DamageReaction::BlowNormal;
    }
    const Claw& claw;
    void OnFired() override {
      const auto& cat = *static_cast<const Panther*>(owner);
      row = cat.rows.bursts[cat.color];
      object->Position(claw.object->Position());
      Loop(cat.Named("Shout_Hit"));
    }
    void OnBurst() override {}
  };
  // A slash that flies on.
  struct Wave : Shell {
    Wave(Panther* owner, bool isLeft) : Shell(owner, 4 / 11.0f), isLeft(isLeft) {
      hitTo = 0.5f, shape = Cylinder{4.5f, 0.3f}, reaction = DamageReaction::BlowNormal;
    }
    bool isLeft;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      object->Rotation(rotation);
      object->Position(owner->object->Position() + rotation * Vec3{isLeft ? -2.0f : 2.0f, 1.5f, 7});
      Loop(static_cast<const Panther*>(owner)->Named("Slash"), {}, isLeft ? Vec3{15, 90, 180} : Vec3{15, 270, 0});
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (30 * owner->DeltaSecond));
    }
    void OnBurst() override {}
  };
  // A pillar of fire below the player.
  struct Pillar : Shell {
    explicit Pillar(Panther* owner) : Shell(owner, 0.4f) {
      life = 2, hitFrom = 0.325f, shape = Cylinder{2, 0.3f}, reaction = DamageReaction::BlowNormal;
    }
    void OnFired() override {
      object->Position(Ground::Flat(Target()));
      object->Rotation(owner->object->Rotation());
      Loop(static_cast<const Panther*>(owner)->Named("Stamp"));
    }
    void OnBurst() override {}
  };

  const Kind kind;
  const Rows rows = RowsOf(kind);
  const bool isBeginners;  // it grips nobody
  std::map<std::string_view, std::string> effects;
  int color = 0;  // of its shout
  Quick answer = Quick::Running;
  bool isAsked = false;
  float aiming = 0;  // frames
  int rushes = 0;

  Breath breath{this};
  Claw traps[3]{{this, 0}, {this, 1}, {this, 2}};
  Burst bursts[3]{{this, traps[0]}, {this, traps[1]}, {this, traps[2]}};
  Wave waveL{this, true}, waveR{this, false};
  Pillar pillar{this};
  Running trail;

  Move walk{"mov_f", [this] { Stroll(); }}, provocation{"idle"};
  Move circleL{"mov_l", [this] { Circle(true, 90); }}, circleR{"mov_r", [this] { Circle(false, 90); }};
  Move stepF{"step_f"}, stepL{"step_l", [this] { StepAside(); }}, stepR{"step_r", stepL.each};
  // Their names tell the side from which one sees them.
  Move turnL{"turn_r", [this] { Turn(ToTarget()); }}, turnR{"turn_l", turnL.each};
  Move quickL{"quick_turn_r"}, quickR{"quick_turn_l"}, halfL{"turn_180_l"}, halfR{"turn_180_r"};

  Flow rage{.steps = {{.clip = "shout"}}, .kind = ActionKind::Firm};
  Flow claws{
      .steps = {Swipe(true, true), Swipe(false), StampWith(false), Swipe(false, true), Swipe(true), StampWith(true)},
      .first = [this] { return IsPlayerLeft() ? 0 : 3; },
      .next = [](int done) { return done % 3 ? End : done + Calc::GetIRandom(1, 2); }};
  Flow stamps{.steps = {StampWith(true), StampWith(false), StampWith(false), StampWith(true)},
              .first = [this] { return IsPlayerLeft() ? 0 : 2; },
              .next = [](int done) { return done % 2 ? End : done + 1; }};
  Flow pads{.steps = {Charge(), StampWith(true, rows.pad), Charge(), StampWith(false, rows.pad)},
            .first = stamps.first,
            .next = stamps.next};
  Flow kick{.steps = {{.clip = "atk_back_l",
                       .hits = {{Back, IsDark() ? DamageReaction::BlowNormal : DamageReaction::Default}}},
                      {.clip = "atk_back_r",
                       .hits = {{Back, IsDark() ? DamageReaction::BlowNormal : DamageReaction::Default}}}},
            .first = [this] { return IsPlayerLeft() ? 0 : 1; },
            .next = [](int) { return End; }};
  Flow pounce{{{.clip = "atk_tobikakari",
                .hits = {{Pounce, isBeginners ? DamageReaction::Default : DamageReaction::BlowNormal}},
                .begin = [this] { Sign(4, 5); },
                .each =
                    [this] {
                      Lunge(0.32f, 0.464f, 0.25f);
                      return Turn(ToTarget()), false;
                    },
                .end = [this] { trail = nullptr; }}}};
  Flow hold{.steps = {{.clip = "atk_nyangoro_st",
                       .hits = {{rows.hold}},
                       .until = Never,
                       .begin = [this] { answer = Quick::Running, isAsked = false; },
                       .each = [this] { return PinDown(); },
                       .end = [this] { Bite(); }},
                      {.clip = "atk_nyangoro"},
                      {.clip = "atk_nyangoro_ed", .end = [this] { LetGo(DamageReaction::BlowMin); }}},
            .next = [this](int done) { return done == 0 && answer != Quick::Lost ? End : done + 1; },
            .kind = ActionKind::Attack,
            .grip = Flow::Grip::QTE};
  Flow spring{.steps = {Crouch(), Run(0.2f), {.clip = "atk_tossin_atk"}}, .next = [this](int done) {
                return done < 2 ? done + 1 : rushes-- > 0 ? 1 : End;
              }};
  Flow tumble{{Crouch(), Run(0.12173913f), {.clip = "atk_tossin_atk_slip"}}};
  Flow breathe{{{.clip = "atk_breath", .hits = {{rows.breath}}, .fires = {&breath}}}};
  Flow shoutR{Shout(0)}, shoutY{Shout(1)}, shoutB{Shout(2)};
  Flow waves[2]{Waves(0), Waves(1)}, fires[2]{Fire(0), Fire(1)};

 public:
  explicit Panther(Kind kind, bool isBeginners = false) : EnemyScript(1116), kind(kind), isBeginners(isBeginners) {
    m_AIBase.isStandAlone = true;
    anger.flow = &rage, anger.frames = 3540;
    appearance = {"encounter"}, wait = {"idle2"}, stun = "idle_osuwari", head = "head";
    for (int i = 1; i < 3; ++i) traps[i].with = &traps[0], bursts[i].with = &bursts[0];

    At("atk_hikkaki_l_fst", 4 / 11.0f, [this] { Slash(0, 180); }),
        At("atk_hikkaki_r_fst", 4 / 11.0f, [this] { Slash(0, 0); });
    At("atk_stamp_l", 0.16f, [this] { Slash(-60, 180); }), At("atk_stamp_r", 0.16f, [this] { Slash(60, 0); });
    At("atk_tobikakari", 0.32f, [this] { trail = EffectInstance::Hold("EN1103_Tackle", object, 9 * m_fBaseScale); });
    At("atk_tobikakari", 0.416f, [this] { Slash(0, 0); }), At("atk_tobikakari", 0.44f, [this] { trail = nullptr; });
    for (auto start : {"snowbreath_st_00", "snowbreath_st_01", "snowbreath_lp_00", "snowbreath_lp_01"})
      At("atk_breath", 9 / 23.0f, start);
    At("atk_breath", 17 / 23.0f, [this] { m_SEBase.Stop("snowbreath_lp_00"), m_SEBase.Stop("snowbreath_lp_01"); });
  }

  void SetUp() override {
    SetUpBoss();
    individualAbility.CameraShake = true;
    for (int row : {Claws, Stamps, Back, Pounce}) m_AIBase.SetEnemyParamAttack(row, false);
    GripWith({}, Quat::AngleAxis(180, Up) * Quat::AngleAxis(90, Forward), {0, 0.15f, 4.5f});
    if (IsRaidFirstEncount) appearance = {"event_panther_op_b"};
    if (IsRaidBoss) dead = {"dead_02"};

    const std::string place = IsOfSnow() ? "Snow" : "Forest", own = IsOfSnow() ? "EN1120_" : "EN1116_";
    const auto add = [this](const char* role, std::string name) -> std::string_view {
      return effects[role] = std::move(name);
    };
    const std::string_view smoke = add("Smoke", own + "Dead_Smoke01_02_" + place);
    At("event_panther_op_b", 0.07565875f, {.name = add("Hit", own + "Appear_Hit_" + place), .offset = {0, 0, 2.5f}});
    At("event_panther_op_b", 0.086964086f, "jump_ed"), At("event_panther_op_b", 0.47830248f, "shout_l");
    At("event_panther_op_b", 0.43047222f,
       {.name = add("Roar", own + "Appear_Shout_" + place), .node = "head", .offset = {0.05f, 0.7f, 0}});
    At("dead_02", 0.14211273f, {.name = smoke, .offset = {2.7f, 0.1f, 4.7f}, .degrees = {270, 0, 0}});
    At("dead_02", 0.28422546f, {.name = smoke, .offset = {-2.3f, 0.1f, 5.7f}, .degrees = {270, 0, 0}});
    At("dead_02", 0.726354f,
       {.name = add("LastSmoke", own + "Dead_Smoke03_" + place), .offset = {0, 0.1f, 6.7f}, .degrees = {270, 0, 0}});

    for (auto role : {"DarknessMist_Arm", "DarknessMist_Spine", "DarknessBreath", "Shout_Smoke", "Shout_Shout",
                      "Shout_Trap", "Shout_Hit", "Breath", "Charge", "HandAura", "Slash", "Stamp", "Sign"})
      add(role, NameOf(role));
    if (!IsDark()) return;
    Wear({.name = Named("DarknessMist_Spine"), .node = "spine2", .offset = {0.5f, 0.3f, 0}, .degrees = {0, 0, 345}});
    Wear({.name = Named("DarknessMist_Arm"), .node = "L_hand", .offset = {0, 0, 0.15f}});
    Wear({.name = Named("DarknessMist_Arm"), .node = "R_hand", .offset = {0, 0, -0.15f}});
    if (IsOfSnow()) Wear({.name = Named("Breath"), .node = "jaw"});
  }

  Flow* ChooseAttack(int row) override {
    if (row == Near) return ChooseNear();
    const bool mayHold = !isBeginners && IsPossible(Flow::Grip::QTE);
    if (row == rows.middle || row == rows.far) return ChooseFar(row == rows.far, mayHold);
    if (IsDark()) return nullptr;
    if (row == rows.hold && mayHold && Calc::GetFRandom() < 0.5f) return &hold;
    if (row == rows.breath || (row == rows.hold && IsOfSnow()))
      return row == rows.hold || std::abs(TargetAngle()) < 30 ? &breathe : Rush();
    return row == rows.hold || row == rows.spring ? Rush() : nullptr;
  }

  void Think(Guideline guideline) override {
    switch (guideline) {
      case eApproach: return Approach();
      case eAvoidL: Go(stepL); break;
      case eAvoidR: Go(stepR); break;
      case eBack:
      case eTurn: return TurnAround();
      case eRandom: Go(provocation); break;
      default: Neutral();
    }
  }

  void Notify(std::string_view event, int) override {
    const char* smoke = IsOfSnow() ? "PressSnow" : "GroundSmoke";
    if (event == "PressSmoke") OnGround(smoke, {}, 1), Shake(1, 7);
    if (event == "StepLSmoke" || event == "StepRSmoke")
      OnGround(smoke, event == "StepLSmoke" ? "L_finger" : "R_finger", 4.5f), Shake(0.5f, 4);
    if (event == "CameraShake") Shake(1, 7);
  }

 protected:
  // A kick hits who stands behind.
  bool IsInReach() const override {
    if (!m_AnimBase.GetClip().starts_with("atk_back_")) return EnemyScript::IsInReach();
    const auto* figures = m_AIBase.GetAttack(Back);
    return figures && std::abs(TargetAngle()) >= 90 &&
           TargetDistance() <= figures->CollisionRange + GetTarget()->ActBattle.entityAdapter.GetRadius();
  }

 private:
  bool IsDark() const { return kind == OfDarkForest || kind == OfDarkSnow; }
  bool IsOfSnow() const { return kind == OfSnow || kind == OfDarkSnow; }
  bool IsPlayerLeft() const { return TargetAngle() < 0; }

  // Those of the strongest forms are their own.
  std::string NameOf(std::string_view role) const {
    if (Form < 3) return "EN1116_" + std::string(role);
    if (role == "Sign") return Format("EN{0}_{1:D2}_Sign", IsOfSnow() ? 1122 : 1118, Form);
    const bool isOfAll = role.starts_with("DarknessMist_");
    const bool isOwn = IsOfSnow() ? role == "Charge" || role == "HandAura" || role == "Slash" || role == "Stamp"
                                  : role == "DarknessBreath" || role == "Shout_Trap" || role == "Shout_Hit";
    return (isOfAll || (isOwn && !IsOfSnow()) ? "EN1118_03_" : isOwn ? "EN1122_03_" : "EN1116_") + std::string(role);
  }
  std::string_view Named(std::string_view role) const {
    auto effect = effects.find(role);
    return effect == effects.end() ? std::string_view() : effect->second;
  }
  // Some warn of one of their attacks: by the form, of the forest and of the snow.
  void Sign(int ofForest, int ofSnow) {
    if (Form == (IsOfSnow() ? ofSnow : ofForest)) Show({.name = Named("Sign")});
  }

  // Steps
  Step Swipe(bool isLeft, bool isFirst = false) {
    return {.clip = isLeft ? "atk_hikkaki_l_fst" : "atk_hikkaki_r_fst",
            .hits = {{Claws}},
            .begin =
                [this, isFirst] {
                  if (isFirst) Sign(5, 4);
                },
            .each = [this] { return Lunge(4 / 11.0f, 6 / 11.0f, 0.5f); }};
  }
  Step StampWith(bool isLeft, int row = Stamps) {
    return {.clip = isLeft ? "atk_stamp_l" : "atk_stamp_r",
            .hits = {{row, row == Stamps ? DamageReaction::Default : DamageReaction::BlowMin}},
            .each = [this] { return PutDown(); }};
  }
  bool PutDown() {
    if (ClipTime() <= 0.17333333f) Turn(ToTarget());
    return Lunge(4 / 75.0f, 16 / 75.0f, 1);
  }
  Step Charge() {
    return {.clip = "idle_osuwari", .begin = [this] {
              Show({.name = Named("Charge"), .node = Itself, .offset = {0, 0, 1}, .degrees = {270, 0, 0}});
            }};
  }
  Step Crouch() {
    return {.clip = "atk_tossin_st",
            .hits = {{rows.spring}},
            .begin =
                [this] {
                  rushes = kind == OfDarkForest ? 0 : 1;
                  Sign(3, 3);
                },
            .each = [this] { return Turn(ToTarget()), false; }};
  }
  Step Run(float until) {
    return {.clip = "atk_tossin_atk_miss", .until = until, .each = [this] {
              if (ClipTime() <= 0.052173913f) Turn(ToTarget());
              return false;
            }};
  }
  Flow Shout(int which) {
    return {{{.clip = "shout",
              .hits = {{rows.claws[which]}},
              .fires = {&traps[0], &traps[1], &traps[2]},
              .begin =
                  [this, which] {
                    color = which;
                    Show({.name = Named("Shout_Shout"), .node = "jaw", .degrees = {45, 270, 0}});
                  }},
             {.clip = "atk_stamp_r",
              .hits = {{rows.bursts[which], DamageReaction::BlowNormal}},
              .fires = {&bursts[0], &bursts[1], &bursts[2]},
              .begin = [this] {
                Show({.name = Named("Shout_Smoke"), .offset = {0.9f, 0.2f, 4}, .degrees = {270, 0, 0}});
              }}}};
  }
  Flow Waves(int range) {
    const auto swing = [this, range](const char* clip, Wave& wave, const char* hand) -> Step {
      return {.clip = clip,
              .hits = {{rows.waves[range], DamageReaction::BlowNormal}},
              .fires = {&wave},
              .begin = [this, hand] { Show({.name = Named("HandAura"), .node = hand}); },
              .each =
                  [this] {
                    if (ClipTime() <= 0.4f) Turn(ToTarget());
                    return false;
                  }};
    };
    return {{swing("atk_hikkaki_l_fst", waveL, "L_finger"), swing("atk_hikkaki_r_fst", waveR, "R_finger")}};
  }
  Flow Fire(int range) {
    const auto stamp = [this, range](const char* clip) -> Step {
      return {.clip = clip, .hits = {{rows.fires[range]}}, .fires = {&pillar}, .each = [this] { return PutDown(); }};
    };
    return {.steps = {stamp("atk_stamp_l"), stamp("atk_stamp_r")}, .first = kick.first, .next = kick.next};
  }
  bool Lunge(float from, float to, float speed) {
    if (kind == OfDarkForest && ClipTime() >= from && ClipTime() <= to) Advance(Ahead(), speed);
    return false;
  }

  // Its grip: who doesn't tear himself away is chewed.
  bool PinDown() {
    Turn(ToTarget());
    if (answer == Quick::Running && ClipTime() >= 0.36f && (isAsked || IsInReach())) {
      BattleManager::QTEParameter keys;
      keys.enemy = object, keys.isFree = true, keys.flickCount = 5, keys.direct = {};
      keys.limit = 15, keys.isSlowMotion = true, keys.slowMotionSpeed = 15;
      isAsked = true;
      answer = QuickTimeEvent(keys);
    }
    return ClipTime() >= 1 && (!isAsked || answer != Quick::Running);
  }
  void Bite() {
    if (answer != Quick::Lost) return;
    GetTarget()->ActBattle.battleParameter.invincible.Reset();
    if (!Strike(SetAtkID(), Chosen, DamageReaction::Seize).m_bHold) return void(answer = Quick::NotPossible);
    WatchGrip(object->Position() + Up + Ahead() * (9 * m_fBaseScale), object->Rotation() * Quat::AngleAxis(180, Up));
  }

  void Slash(float roll, float begin) {
    EffectInstance::Request("CommonSlash", object->Position() + Up * (2 * m_fBaseScale), 7.5f * m_fBaseScale,
                            object->Rotation() * Quat::AngleAxis(roll, Forward) * Quat::AngleAxis(begin, Up));
  }

  // Decisions
  Flow* Rush() { return IsAngry() && Calc::GetFRandom() < 0.7f ? &tumble : &spring; }
  Flow* ChooseNear() {
    const float side = std::abs(TargetAngle());
    if (side > 90) return &kick;
    switch (kind) {
      case OfDarkForest:
        return side <= 60 ? Draw({{&claws, 20}, {&pounce, 20}, {&stamps, 20}, {&shoutB, 25}, {&shoutY, 15}})
                          : Draw({{&stamps, 60}, {&claws, 15}, {&shoutR, 25}});
      case OfDarkSnow:
        return side <= 60 ? Draw({{&pounce, 30}, {&pads, 25}, {&claws, 25}, {&stamps, 20}})
                          : Draw({{&stamps, 40}, {&pads, 35}, {&claws, 25}});
      default:
        return side <= 60 ? Draw({{&pounce, 50}, {&claws, 25}, {&stamps, 25}}) : Draw({{&claws, 50}, {&stamps, 50}});
    }
  }
  Flow* ChooseFar(bool isFar, bool mayHold) {
    Flow* grip = mayHold ? &hold : &breathe;
    if (kind == OfDarkForest)
      return isFar ? Draw({{Rush(), 35}, {&shoutR, 25}, {&shoutB, 20}, {&shoutY, 20}})
                   : Draw({{grip, 25}, {&shoutR, 25}, {&breathe, 20}, {&shoutB, 30}});
    return isFar ? Draw({{Rush(), 55}, {&waves[1], 30}, {&fires[1], 15}})
                 : Draw({{&waves[0], 35}, {grip, 30}, {&fires[1], 20}, {&breathe, 15}});
  }

  void Approach() {
    const float side = std::abs(TargetAngle());
    if (m_AIBase.GetRange() == eNear) {
      if (side > 25) return GoAround(IsPlayerLeft() ? circleL : circleR);
      if (Go(walk)) aiming = 15;
    } else if (side > 90) {
      TurnAround();
    } else {
      Go(side <= 10 ? stepF : IsPlayerLeft() ? stepL : stepR);
    }
  }
  void TurnAround() {
    const float side = std::abs(TargetAngle());
    if (side <= 60) return Approach();
    if (side <= 90) return void(Go(IsPlayerLeft() ? turnL : turnR));
    const float kicks = kind == OfDarkForest ? 0.4f : kind == OfDarkSnow ? 0.3f : 0.5f;
    if (!m_AIBase.isAttackLock && m_AIBase.GetRange() == eNear && Calc::GetFRandom() < kicks)
      return Go(kind == OfDarkForest ? *Draw({{&kick, 30}, {&shoutY, 10}}) : kick);
    if (Calc::GetFRandom() < 0.5f)
      Go(IsPlayerLeft() ? quickL : quickR);
    else
      Go(IsPlayerLeft() ? halfL : halfR);
  }
  void Stroll() {
    if ((aiming -= DeltaFrame) > 0) return Walk(ToTarget());
    Advance(Ahead());
  }
  void StepAside() {
    Turn(ToTarget());
    if (!IsAngry() && ClipTime() >= 0.19f) Neutral();
  }
};

struct Enemy1116 : Panther {
  Enemy1116() : Panther(OfForest) {}
};
struct Enemy1116_T : Panther {
  Enemy1116_T() : Panther(OfForest, true) {}
};
struct Enemy1118_02 : Panther {
  Enemy1118_02() : Panther(OfDarkForest) {}
};
struct Enemy1120 : Panther {
  Enemy1120() : Panther(OfSnow) {}
};
struct Enemy1122_02 : Panther {
  Enemy1122_02() : Panther(OfDarkSnow) {}
};
using Enemy1118_03 = Enemy1118_02;
using Enemy1118_04 = Enemy1118_02;
using Enemy1118_05 = Enemy1118_02;
using Enemy1122_03 = Enemy1122_02;
using Enemy1122_04 = Enemy1122_02;
using Enemy1122_05 = Enemy1122_02;

}  // namespace

ENEMY(Enemy1116)
ENEMY(Enemy1116_T)
ENEMY(Enemy1118_02)
ENEMY(Enemy1118_03)
ENEMY(Enemy1118_04)
ENEMY(Enemy1118_05)
ENEMY(Enemy1120)
ENEMY(Enemy1122_02)
ENEMY(Enemy1122_03)
ENEMY(Enemy1122_04)
ENEMY(Enemy1122_05)
