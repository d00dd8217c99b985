/*
 * One class serves two enemy ids and their forms, told apart at run time by EnemyId and Form.
 * ChooseAttack draws a flow by range row, with other weights once he is angry. Many attacks begin
 * with Warn, which changes the flames of some forms as a sign; Burn brings the usual ones back
 * when the cyclone ends, when he leaves a state or when his anger changes. Both go through the
 * Burn that takes a set of flames, the one place where the effects are replaced. The cyclone
 * attack also measures the damage he takes and branches on it.
 */
#include "base/change.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// A winged swordsman on four legs, whom no hit moves. He slashes, charges, whirls, and sends cyclones out of his two
// rings: whoever wounds him meanwhile makes him stagger. At half his HP he gets violent for good.
class Enemy0507 : public EnemyScript {
  enum Attack { Near, SlashRow, ChargeRow, WhirlRow, CycloneRow, Middle, WaveRow, Far };

  // Rides on a ring.
  struct Cyclone : Shell {
    Cyclone(EnemyScript* owner, const char* ring) : Shell(owner, 0.31787175f), ring(ring) {
      life = 5;
      // A share of life, so it can hit for the first 2.5 of its 5 seconds.
      hitTo = 0.5f;
      shape = Rectangle{35, 5};
      row = CycloneRow;
      reaction = DamageReaction::BlowNormal;
      clock = OfEnemy;
    }
    const char* ring;
    Handle<EntityEffect> wind;
    void OnFired() override {
      // Puts the shell on its ring before the effect is made. At the first shot wind is still
      // empty then, hence the test in OnMove.
      OnMove();
      wind = Make("EN0507_DoubleCyclone");
      Loop(KillAtEnd(wind));
    }
    void OnMove() override {
      if (wind) wind->ChangeSpeed(Pace());
      const SceneObject* node = owner->GetNode(ring);
      const SceneObject& place = node ? *node : *owner->object;
      object->Position(place.Position());
      object->Rotation(place.Rotation());
    }
  };

  // What burns on his limbs and, when he is violent, around him. Some forms look different while they attack.
  struct Flames {
    const char *limbs, *body;
  };
  static constexpr Flames Calm{"EN0507_LegFlame", "EN0507_ModeChange"};
  static constexpr Flames OfKin[]{{"EN0508_01_LegFlame", "EN0508_01_ModeChange"},
                                  {"EN0508_02_Fog", "EN0508_02_ModeChange"}};
  static constexpr Flames Signs[]{{"EN0508_02_LegFlame", "EN0508_02_BodyAura"},
                                  {"EN0508_03_LegFlame", "EN0508_03_BodyAura"},
                                  {"EN0508_04_LegFlame", "EN0508_04_BodyAura"}};

  Cyclone cyclones[2]{{this, "ring_top"}, {this, "ring_under"}};
  const EnemyUtility::SpecialDownChecker unhurt{0.15f, 0.1f, 3};
  // The checker gathers state while it is used, so Appear sets it back by copying the untouched
  // one. It must stay declared after unhurt, from which it is initialised.
  EnemyUtility::SpecialDownChecker wounds = unhurt;
  Running burning[5];
  const Flames* flames = nullptr;
  std::optional<Color> color, auraColor;  // one of its kin tells by them what comes, and burns white afterwards
  bool isWounded = false, hasAura = false;

  Move walk{"mov_f", [this] { ComeNear(); }};
  // stepR copies the action of stepL, so stepL has to be declared first.
  Move stepF{"step_f"}, stepB{"step_b"}, stepL{"step_l", [this] { Turn(ToTarget()); }}, stepR{"step_r", stepL.each};
  Move turnL{"turn90_l"}, turnR{"turn90_r"};
  Flow rage{{{.clip = "mode_change"}}};
  Flow slashL{{Strike("atk_n_r", SlashRow)}}, slashR{{Strike("atk_n_l", SlashRow)}};
  Flow charge{{{.clip = "atk_dash_st",
                .hits = {{ChargeRow}},
                .begin =
                    [this] {
                      Warn({0, 0.5725f, 1, 1});
                    },
                .each = Aiming()},
               {.clip = "atk_dash_lp", .blows = {{0, 1}}},
               {.clip = "atk_dash_ed"}}};
  Flow whirl{{Strike("atk_turn", WhirlRow, DamageReaction::BlowMin)}};
  // Step 1 is the attack and steps 2 to 4 are the stagger. While the cyclones blow, a true from
  // the checker ends step 1 early and stays in isWounded. Then next decides: unwounded, 1 leads to
  // End; wounded, it goes 2, 3, 4 and on to 5, which is past the last step.
  Flow cyclone{.steps = {{.clip = "step_b"},
                         {.clip = "atk_beam_double",
                          .hits = {{CycloneRow, DamageReaction::BlowNormal}},
                          .fires = {&cyclones[0], &cyclones[1]},
                          .begin = [this] { Watch(); },
                          .each = [this] { return isWounded = wounds.CheckSpecialDownDamage(GetHPRate()); },
                          .end =
                              [this] {
                                // The shells have a life of their own, so they are ended by hand
                                // when the step is over, be it by the clip or by a wound.
                                Clean(cyclones[0]);
                                Clean(cyclones[1]);
                                Burn();
                              }},
                         {.clip = "dmg_filling_st"},
                         {.clip = "dmg_filling_lp"},
                         {.clip = "dmg_filling_ed"}},
               .next = [this](int done) { return done == 1 && !isWounded ? End : done + 1; }};
  Flow wave{{{.clip = "atk_zero",
              .hits = {{WaveRow, DamageReaction::BlowMin}},
              .blows = {{0.36f, 0.6f}},
              .begin = [this] { Warn(); },
              .each =
                  [this] {
                    // Multiplied by the frame time, this is 7 units a second at any frame rate.
                    if (ClipTime() >= 0.19745223f && ClipTime() <= 0.36305732f) MoveBy(Ahead() * (7 * DeltaSecond));
                  }}}};
  Flow comeOn{{{.clip = "step_f"}}};

 public:
  Enemy0507() : EnemyScript(507) {
    thinkFrames = 30;
    anger.flow = &rage;
    anger.checker = EnemyUtility::RatioChecker({{0.5f, 1}});
    anger.frames = Never;
    // The two empty places are those for turning: Think sends eTurn to TurnThere, which picks by
    // angle.
    ways = {{&dash}, {&stepL}, {&stepR}, {&stepB}, {}, {}, {&walk}};
    appearance = {"encounter1"};
    dead = {"death"};
    At("atk_zero", 0.3632887f, Effect{.name = "EN0507_ShockWave"});
  }

  void SetUp() override {
    SetUpBoss();
    // Leaves Near, Middle and Far to be chosen; the rows switched off here only number the hits of
    // the attacks.
    for (int row : {SlashRow, ChargeRow, WhirlRow, CycloneRow, WaveRow}) m_AIBase.SetEnemyParamAttack(row, false);
    const bool isOfKin = EnemyId == 508;
    ShowPart("head_normal__AqSp16__", !isOfKin);
    ShowPart("head_rare__AqSp17__", isOfKin);
    ShowPart("l_buki_rare__AqSp18__", isOfKin);
    ShowPart("r_buki_rare__AqSp19__", isOfKin);
    Draw(false);
    individualSetting.RaidFilm = GetCategory() == Definition::EnemyAnotherTypeCategory::Large ? 10 : 9;
    if (IsRaidBoss) SetUpFilms();
    if (isOfKin || Form != 2) return;
    Wear({.name = "EN0507_02_MistSpine", .node = "spine01"});
    for (auto arm : {"l_hm_forearm", "r_hm_forearm"})
      Wear({.name = "EN0507_02_MistArm", .node = arm, .offset = {-0.5f, 0, 0}});
    for (auto weapon : {"eff05__AqOf__", "eff07__AqOf__"})
      Wear({.name = "EN0507_02_MistWeapon", .node = weapon, .offset = {-1, 0, 0}});
  }
  void EachFrame() override {
    // Empty flames mean that nothing has been lit yet or that Darken has put it out. The second
    // test catches a change of anger in the middle of anything else.
    if (!flames || hasAura != IsAngry()) Burn();
  }
  void Appear() override {
    wounds = unhurt;
    EnemyScript::Appear();
  }
  // An attack may be broken off with the sword in his hand or a sign still burning, so both are
  // put back. The test keeps this from lighting him again after Darken.
  void OnLeave() override {
    Draw(false);
    if (flames) Burn();
  }
  void Darken() override { Burn(nullptr); }

  Flow* ChooseAttack(int row) override {
    Flow* slash = TargetAngle() < 0 ? &slashL : &slashR;
    // The Draw of this class, which moves the sword, hides the inherited one, so the draw by
    // weight has to be called by its full name.
    if (row == Near)
      return IsAngry() ? EnemyScript::Draw({{slash, 20}, {&charge, 25}, {&whirl, 25}, {&cyclone, 30}})
                       : EnemyScript::Draw({{slash, 40}, {&charge, 20}, {&whirl, 25}, {&cyclone, 15}});
    if (row == Middle)
      return IsAngry() ? EnemyScript::Draw({{&charge, 35}, {&cyclone, 35}, {&wave, 30}})
                       : EnemyScript::Draw({{&charge, 65}, {&cyclone, 35}});
    if (row != Far) return nullptr;
    return IsAngry() ? EnemyScript::Draw({{&charge, 50}, {&cyclone, 40}, {&comeOn, 10}})
                     : EnemyScript::Draw({{&charge, 65}, {&cyclone, 20}, {&comeOn, 15}});
  }

  void Think(Guideline guideline) override { guideline == eTurn ? TurnThere() : EnemyScript::Think(guideline); }
  void Notify(std::string_view event, int number) override {
    if (event == "ChangeModel") Draw(number == 1);
  }

 private:
  Move dash{.clip = "atk_dash_lp",
            .each =
                [this] {
                  Turn(ToTarget());
                  ComeNear(2);
                },
            .speed = 0.6f};

  Step Strike(const char* clip, int row, DamageReaction reaction = DamageReaction::Default) {
    return {.clip = clip, .hits = {{row, reaction}}, .blows = {{}}, .begin = [this] { Warn(); }};
  }
  // Up to 60 degrees off he dashes and turns on the way, up to 90 he sidesteps while turning, and
  // beyond that he turns on the spot. So -75 gives stepR and -120 gives turnL.
  void TurnThere() {
    const float angle = TargetAngle(), side = std::abs(angle);
    if (side <= 60) return void(Go(dash));
    if (side <= 90) return void(Go(angle < 0 ? stepR : stepL));
    Go(angle < 0 ? turnL : turnR);
  }
  // Each cyclone starts its own count from the HP he has now; a wound from an earlier one must not
  // send him into the stagger.
  void Watch() {
    isWounded = false;
    wounds.IsLock = IsImmortal();
    wounds.SetBeginHPRatio(GetHPRate());
    if (Form >= 2) Warn();
  }

  // The sword is in his hand, or on his wings.
  void Draw(bool isDrawn) {
    ShowPart("sword_mdl__AqSp01__", isDrawn);
    ShowPart("l_wing_sword__AqSp02__", !isDrawn);
    ShowPart("r_wing_sword__AqSp15__", !isDrawn);
  }
  // Of 508, form 1 takes OfKin[0] and higher forms OfKin[1]; all others take Calm. A colour once
  // set turns to white here and not back to none; only Darken clears it.
  void Burn() {
    Burn(EnemyId == 508 && Form >= 1 ? &OfKin[Form > 1] : &Calm, color ? std::optional(Color{1, 1, 1, 1}) : color);
  }
  // Form 1 keeps its effects and takes on the colour. Forms 2 to 4 change to the effects in
  // Signs[0] to Signs[2] and leave the colour unused. For everyone else nothing changes.
  void Warn(Color sign = {1, 0.8745f, 0.2392f, 1}) {
    if (EnemyId != 508 || Form < 1 || Form > 4) return;
    Form == 1 ? Burn(&OfKin[0], sign) : Burn(&Signs[Form - 2]);
  }
  void Burn(const Flames* wanted, std::optional<Color> wantedColor = {}) {
    // Sets are compared by address, which works because they are static tables. Without this
    // return a repeated call would start every effect anew.
    if (flames == wanted && hasAura == IsAngry() && color == wantedColor) return;
    flames = wanted;
    hasAura = IsAngry();
    // The aura takes its colour only at a change of colour while he is angry. One that appears
    // later without such a change keeps the auraColor already stored.
    if (ChangeTo(color, wantedColor)) auraColor = hasAura ? color : std::nullopt;
    for (Running& one : burning) one = nullptr;  // or those of the same name would go on in their colour
    static constexpr const char* limbs[]{"l_h_finger", "l_toe", "r_h_finger", "r_toe"};
    for (std::size_t i = 0; i < std::size(limbs); ++i)
      burning[i] =
          flames ? Loop({.name = flames->limbs, .node = limbs[i], .degrees = {295, 180, 0}, .color = color}) : nullptr;
    burning[4] = flames && hasAura
                     ? Loop({.name = flames->body, .node = "spine01", .degrees = {0, 0, 90}, .color = auraColor})
                     : nullptr;
  }
  void SetUpFilms() {
    static constexpr const char* appears = "event_dbb01_centaur_op";
    if (IsRaidFirstEncount) appearance = {appears};
    At(appears, 0, "centaur_op_flying");
    At(appears, 0.15686275f, "centaur_op_landing");
    At(appears, 0.3764706f, "centaur_op_katana_drw");
    At(appears, 0.43137255f, "centaur_op_whinny");
    At(appears, 0.5333333f, "centaur_op_goko");
    At(appears, 0.627451f, "centaur_op_katana_ret");
    At(appears, 0.6666666f, "centaur_op_step");
    // The sword comes to his hand just after the cue at 0.376 and is back on his wings before the
    // film ends, as SetUp had left it.
    At(appears, 0.38431373f, [this] { Draw(true); });
    At(appears, 0.8039216f, [this] { Draw(false); });
  }
};

using Enemy0507_01 = Enemy0507;
using Enemy0507_02 = Enemy0507;
using Enemy0508 = Enemy0507;
using Enemy0508_01 = Enemy0507;
using Enemy0508_02 = Enemy0507;
using Enemy0508_03 = Enemy0507;
using Enemy0508_04 = Enemy0507;

}  // namespace

// The names are aliases of the same class, so a change for one of them needs a test of EnemyId or
// Form, or it reaches them all.
ENEMY(Enemy0507)
ENEMY(Enemy0507_01)
ENEMY(Enemy0507_02)
ENEMY(Enemy0508)
ENEMY(Enemy0508_01)
ENEMY(Enemy0508_02)
ENEMY(Enemy0508_03)
ENEMY(Enemy0508_04)
