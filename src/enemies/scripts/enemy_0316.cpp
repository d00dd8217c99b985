/*
 * Drives a boss whose flows are built from shared steps and whose rockets are made once, in the
 * constructor, and fired again by whichever flow holds them. ChooseAttack draws a flow for the
 * range row, and some flows lead on to others: a volley ends in the peep, and a wound taken there
 * leads to the barrage. OnDamaged is the second way into the barrage. SetUp records the starting
 * HP and puts on what depends on id and form, while Flare gives the warning signs before attacks.
 */
#include <deque>

#include "enemies/enemy_script.hpp"

namespace {

// An armoured boss with a shell on its back, which no hit moves. It scratches and stamps, drops into its shell and
// spins away in it, and fires rockets out of it. Whoever wounds it while it peeps out, or breaks its armour when it is
// weak, gets a long barrage in return.
class Enemy0316 : public EnemyScript {
  // Near, Middle and Far are the rows that ChooseAttack answers; the others are named in the hits
  // of the flows.
  enum Attack { Near, Scratch, StampRight, StampLeft, TailRow, Middle, Drop, ShellRow, Far, Straight, Curved, Barrage };

  struct Muzzle {
    const char* node;
    Vec3 offset, degrees;
    float way;  // of its rockets, to the right of the enemy
  };
  // The ways point to the four diagonals: -45 is ahead to the left, 45 ahead to the right, 225 the
  // same as -135, behind to the left, and -225 the same as 135, behind to the right.
  static constexpr Muzzle Muzzles[]{{"eff01__AqOf__", {0, -0.28f, 0.03f}, {85.4f, -43, -89}, -45},
                                    {"eff02__AqOf__", {0, -0.28f, -0.03f}, {85.4f, 223, -89}, 45},
                                    {"eff03__AqOf__", {0, -0.26f, 0.01f}, {90, -44.6f, 0}, 225},
                                    {"eff04__AqOf__", {0, -0.26f, -0.01f}, {90, 224.6f, 0}, -225}};

  // One rocket of a volley: when it leaves, from which muzzle, and how. An aimed one goes to the
  // target and ignores distance; height shapes the arc of both kinds.
  struct Shot {
    float at;
    int muzzle;
    bool isAimed;
    float distance, height;
  };
  // In an arc to the player, or to a place around the enemy.
  struct Rocket : Shell {
    Rocket(EnemyScript* owner, const Shot& shot) : Shell(owner, shot.at), shot(shot) {
      life = 1.8f;
      shape = Cylinder{0, 0.3f};
      endsAtHit = true;
    }
    // Held by value, because LoadVolleys passes temporaries and list elements that are gone once
    // it returns.
    const Shot shot;
    Vec3 from, to;
    void OnFired() override {
      const Muzzle& muzzle = Muzzles[shot.muzzle];
      const SceneObject* node = owner->GetNode(muzzle.node);
      from = node ? node->Position() : owner->object->Position() + Up * 3;
      const Vec3 way = Ground::Turned(Normalize(Ground::Flat(owner->object->Rotation() * Forward)), muzzle.way);
      // Both ends are flattened to the ground, so a rocket comes down at ground level though it
      // starts at the height of its muzzle.
      to = Ground::Flat(shot.isAimed ? Target() : from + way * shot.distance);
      object->Position(from);
      Loop("EN0316_RoketBullet");
    }
    void OnMove() override {
      // The way is the difference from where the rocket is now, so it must be worked out before
      // the position is set. If it hasn't moved there is no direction to look in, and the rotation
      // stays.
      const Vec3 next = Arc(from, to, shot.height, Part()), way = next - object->Position();
      if (way != Vec3()) object->Rotation(Quat::Look(way));
      object->Position(next);
    }
    // Ends the loop that OnFired started, after showing the hit where the rocket is.
    void OnBurst() override {
      owner->ShowAt(object->Position(), {}, {.name = "EN0316_RoketHit"});
      EndLoop();
    }
  };
  using Volley = std::deque<Rocket>;

  // The flows keep pointers to these rockets. A deque leaves its elements in place when one is
  // added at the end, where a vector would move them. Erasing or reloading them later would leave
  // the flows with dangling pointers.
  Volley volley, rampage, barrage;
  EnemyUtility::SpecialDownChecker wounds{0.05f};
  // Set on each check during the peep and read when the step is over, to choose between going on
  // and the barrage.
  bool isWounded = false;
  // The first counts the volleys an angry dash still has to fire, the second the tail swings left
  // until the next attack is chosen.
  int volleys = 0, tails = 2;
  float begin = 1;  // its HP

  Move walk{"mov_f", [this] { ComeNear(); }};
  Move turnL{"turn_r"}, turnR{"turn_l"};  // as the model names them
  Flow rage{{{.clip = "find"}}};
  Flow scratch{{{.clip = "atk_slash", .hits = {{Scratch}}, .blows = {{0.41f, 0.55f}, {0.59f, 0.72f}}, .begin = [this] {
                   Flare(3.5f, Stunning);
                 }}}};
  Flow stampL{{{.clip = "atk_stamp_l",
                .hits = {{StampLeft}},
                .blows = {{0.5f, 0.65f}},
                .begin = [this] { Flare(2, Freezing); }}}},
      stampR{{{.clip = "atk_stamp_r", .hits = {{StampRight}}, .blows = {{0.44f, 0.6f}}, .begin = [this] {
                 Flare(2, Freezing);
               }}}};
  Flow tail{{{.clip = "atk_tail", .hits = {{TailRow}}, .blows = {{}}, .begin = [this] { Flare(); }}}};
  // Filled in by BuildFlows, as they share steps that are put together there.
  Flow drop, dash, angryDash, spin, spinCurved, ram, ramCurved, peep, halcyne;

 public:
  Enemy0316() : EnemyScript(316) {
    thinkFrames = 30;
    anger.flow = &rage;
    anger.frames = 3000;
    appearance = {"appear"};
    wait = {"idle_n"};
    dead = {"dmg_dead"};
    // The volleys must be loaded before the flows are built, since BuildFlows collects pointers to
    // the rockets that exist by then.
    LoadVolleys();
    BuildFlows();
    ShowAttacks();
  }

  void SetUp() override {
    using enum Definition::EnemyAnotherTypeCategory;
    const bool isLarge = GetCategory() == Large || GetCategory() == Dominater;
    SetUpBoss();
    individualAbility.CameraShake = true;
    individualSetting.EnableDeadCollision = true;
    individualSetting.DebutPosition = {0, 0, -21.76f};
    individualSetting.RaidFilm = isLarge ? 8 : 7;
    individualSetting.IsOnRaidPath = true;
    // The other rows have no flow of their own in ChooseAttack.
    ChooseOnly({Near, Middle, Far});
    // OnDamaged measures the loss from this value, not from full HP.
    begin = GetHPRate();
    if (IsRaidBoss) SetUpFilms();
    SetUpMist();
  }

  Flow* ChooseAttack(int row) override {
    // Each choice of an attack gives back both tail swings to TurnThere.
    tails = 2;
    const bool isAngry = IsAngry();
    if (row == Near)
      return isAngry ? Draw({{&scratch, 40}, {Stamp(), 25}, {&drop, 35}})
                     : Draw({{&scratch, 30}, {Stamp(), 50}, {&drop, 20}});
    if (row == Middle) return isAngry ? Draw({{&drop, 20}, {&angryDash, 50}}) : Draw({{&drop, 30}, {&dash, 45}});
    if (row != Far) return nullptr;
    // Anger doubles the share of spins that fire rockets, from 20 in 100 to 40 in 100.
    return isAngry ? Draw({{&spin, 30}, {&spinCurved, 30}, {&ram, 20}, {&ramCurved, 20}})
                   : Draw({{&spin, 40}, {&spinCurved, 40}, {&ram, 10}, {&ramCurved, 10}});
  }

  void Think(Guideline guideline) override {
    if (guideline == eTurn) return TurnThere();
    guideline == eApproach ? void(Go(walk)) : Neutral();
  }

  void OnDamaged(const BattleUtility::DamageResult& result, const BattleUtility::AttackerParam& attacker,
                 float knockBack) override {
    // Asked before the base class handles the hit, so that the answer doesn't depend on what it
    // does to the armour.
    const bool breaks = superArmor.CheckSuperArmorBreak();
    EnemyScript::OnDamaged(result, attacker, knockBack);
    // Half of the full HP must be gone since SetUp: begun at 1, it answers from 0.5 downwards;
    // begun at 0.8, from 0.3 downwards. A dead one doesn't answer.
    if (breaks && !IsDeadHP() && begin - GetHPRate() >= 0.5f) Go(halcyne);
  }

 private:
  // Attacks

  void LoadVolleys() {
    // Pairs of rockets at four moments. One in each half is aimed, first from muzzle 3 and then
    // from muzzle 0.
    for (auto& shot : std::initializer_list<Shot>{{0.4838398f, 0, false, 17.5f, 5},
                                                  {0.4838398f, 3, true, 17.5f, 5},
                                                  {0.5419005f, 1, false, 17.5f, 5},
                                                  {0.5419005f, 2, false, 17.5f, 5},
                                                  {0.5999613f, 0, true, 10, 10},
                                                  {0.5999613f, 3, false, 10, 10},
                                                  {0.6580221f, 1, false, 10, 10},
                                                  {0.6580221f, 2, false, 10, 10}})
      volley.emplace_back(this, shot);
    static constexpr std::pair<float, float> arcs[]{{10, 5}, {17.5f, 10}, {25, 5}, {17.5f, 15}};
    // Four rounds of the four muzzles, with one arc for each round. Number 5 takes muzzle 1 and
    // the arc {17.5, 10}, and is aimed. The aimed numbers 0, 5, 10 and 15 fall to muzzles 0, 1, 2
    // and 3, so each aims once.
    for (int i = 0; i < 16; ++i) {
      const auto [distance, height] = arcs[i / 4];
      const auto number = static_cast<float>(i);
      const bool isAimed = i % 5 == 0;
      rampage.emplace_back(this, Shot{0.4090537f + 0.02727025f * number, i % 4, isAimed, distance, height});
      // The last one leaves at 0.4 + 0.6 * 15 = 9.4, before the looping step of halcyne ends at
      // 10. The first round flies 10 high here instead of 5.
      barrage.emplace_back(this, Shot{0.4f + 0.6f * number, i % 4, isAimed, distance, i < 4 ? 10 : height});
    }
  }

  void BuildFlows() {
    // Copied into each flow that goes into the shell, so a change here reaches the drop, the spins
    // and the peep.
    const Step fall{
        .clip = "shell_st", .hits = {{Drop, DamageReaction::BlowNormal}}, .blows = {{0.85f, 1}}, .begin = [this] {
          Flare();
        }};
    // The volley is the same for each caller; what comes after it is passed in.
    const auto rockets = [&](std::function<void()> after) -> Step {
      return {.clip = "atk_roket",
              .hits = {{Drop, DamageReaction::BlowNormal}},
              .fires = All(volley),
              .begin = [this] { Flare(); },
              .after = std::move(after)};
    };
    const Step rise{.clip = "shell_ed"};
    // It starts either at the fall, one time in four when calm and one in five when angry, or
    // straight at the rockets. The fall is followed by the rise and then the end; the rockets end
    // the flow too, and their own callback leads to the peep.
    drop = {.steps = {fall, rise, rockets([this] { Go(peep); })},
            .first = [this] { return Calc::GetFRandom() < (IsAngry() ? 0.2f : 0.25f) ? 0 : 2; },
            .next = [](int done) { return done == 0 ? 1 : End; }};
    // After the start it dashes forward four times in five and otherwise back, then ends.
    dash = {.steps = {{.clip = "atk_dash_st"}, {.clip = "atk_dash_f"}, {.clip = "atk_dash_b"}},
            .next = [](int done) { return done > 0                    ? End
                                          : Calc::GetFRandom() < 0.8f ? 1
                                                                      : 2; },
            .kind = ActionKind::Attack};
    // Or it fires two or three volleys, each after another dash.
    angryDash = {.steps = {{.clip = "atk_dash_st", .begin = [this] { volleys = Calc::GetFRandom() < 0.5f ? 2 : 3; }},
                           {.clip = "atk_dash_f"},
                           {.clip = "atk_dash_b"},
                           {.clip = "atk_dash_st"},
                           {.clip = "atk_dash_f"},
                           rockets([this] {
                             // Only this leaves the round of dash and volley, as next leads from
                             // the rockets back to another dash. The count is set in step 0, which
                             // the round doesn't pass again, so it isn't refilled.
                             if (--volleys <= 0) Go(peep);
                           })},
                 .next = [](int done) {
                   const float luck = Calc::GetFRandom();
                   // Half the time it dashes forward and ends, one time in ten it dashes back and
                   // ends, and otherwise it enters the round of volleys at step 4.
                   if (done == 0) return luck < 0.5f ? 1 : luck < 0.6f ? 2 : 4;
                   // With two volleys the steps run 0, 4, 5, 3, 4, 5, and then the peep takes
                   // over.
                   return done == 5 ? 3 : done < 3 ? End : done + 1;
                 }};
    const auto spinning = [&](const char* clip, Attack row, std::vector<Shell*> shells) -> Flow {
      // Must be read before the shells are moved into the step below, which may leave the list
      // empty.
      const bool isCalm = shells.empty();
      return {{fall,
               {.clip = clip,
                .hits = {{row}},
                .blows = {{0.27f, 0.8f}},
                .fires = std::move(shells),
                .begin = [this, isCalm] { Flare(isCalm ? 3.0f : 0, Freezing); }},
               rise}};
    };
    // Both spins with rockets use the same rampage, so its timing can't be changed for one alone.
    spin = spinning("atk_spin_line", Straight, {});
    ram = spinning("atk_spin_line", Straight, All(rampage));
    spinCurved = spinning("atk_spin_curve", Curved, {});
    ramCurved = spinning("atk_spin_curve", Curved, All(rampage));

    peep.steps = {fall};
    // A wound makes the check return true, which ends the step early, and the callback after it
    // then starts the barrage. Unwounded, the peep runs through its four steps.
    for (auto clip : {"shell_peep_warning", "shell_peep_st", "shell_peep_lp", "shell_peep_ed"})
      peep.steps.push_back({.clip = clip,
                            .each = [this] { return isWounded = wounds.CheckSpecialDownDamage(GetHPRate()); },
                            .after =
                                [this] {
                                  if (isWounded) Go(halcyne);
                                }});
    // Step 0 is the fall, so this is the warning, the first step of the peep proper. A new checker
    // starts here so that HP lost before it isn't counted.
    peep.steps[1].begin = [this] {
      wounds = EnemyUtility::SpecialDownChecker(0.05f);
      Watch();
    };
    peep.steps.push_back(rise);
    // The barrage rockets belong to the looping step, whose length of 10 must stay above the
    // moment of the last one.
    halcyne.steps = {
        {.clip = "dmg_turn"},
        {.clip = "atk_halcyne_st", .hits = {{Barrage, DamageReaction::BlowNormal}}, .blows = {{0.5f, 0.8f}}},
        {.clip = "atk_halcyne_lp", .fires = All(barrage), .until = 10, .begin = [this] { Flare(4.5f, Stunning); }},
        {.clip = "atk_halcyne_ed"}};
  }
  // Must follow the making of a new checker, which would otherwise replace the lock and the
  // starting HP set here.
  void Watch() {
    wounds.IsLock = IsImmortal();
    wounds.SetBeginHPRatio(GetHPRate());
  }
  // The left foot serves only targets from just left of straight ahead to just short of 120
  // degrees left: -30 gives the left, while 0, 10 and -150 give the right.
  Flow* Stamp() { return TargetAngle() < 0 && TargetAngle() > -120 ? &stampL : &stampR; }

  void TurnThere() {
    const float angle = TargetAngle(), side = std::abs(angle);
    const bool isNear = m_AIBase.GetRange() == eNear;
    // The tail is for a target close behind. When both swings are used up or attacks are locked,
    // it turns like any other time.
    if (isNear && side > 130 && tails > 0 && !m_AIBase.isAttackLock) {
      --tails;
      return Go(tail);
    }
    if (side <= 120) return void(Go(angle < 0 ? turnL : turnR));
    // Beyond 120 degrees the side hardly matters: far off it walks, and near it turns to a random
    // side. At 125 degrees it is too far round for a plain turn and not far enough for the tail.
    Go(!isNear ? walk : Calc::GetFRandom() < 0.5f ? turnL : turnR);
  }

  // What it looks like

  void ShowAtMuzzle(int number, const char* effect) {
    // The offset and degrees place the effects only; the rockets take their direction from way.
    const Muzzle& muzzle = Muzzles[number];
    Show({.name = effect, .node = muzzle.node, .offset = muzzle.offset, .degrees = muzzle.degrees});
  }
  void ShowAttacks() {
    static constexpr Effect dust{
        .name = "EN0316_EmitStepSmokeDash", .node = Itself, .offset = {0, 0, 1.5f}, .degrees = {-90, 0, 0}, .life = 2};
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{{"atk_dash_b", 0, dust},
              {"atk_dash_f", 0, dust},
              {"atk_dash_st", 0.97368425f, {"EN0316_EmitStepSmokeStart", Itself, {0, 0, 1.5f}, {-90, 0, 0}}},
              {"atk_roket", 0.34836462f, {"EN0316_RoketSmoke", {}, {0, 0, 2.5f}, {270, 0, 0}}},
              {"atk_slash", 0.1125f, {"EN0316_SlashHit", Itself}},
              {"atk_slash", 0.2125f, {"EN0316_SlashScratch", "R_hand_efhr", {}, {0, 270, 0}}},
              {"atk_slash", 0.4125f, {"EN0316_SlashHitR", Itself}},
              {"atk_slash", 0.425f, {"EN0316_SlashR", Itself, {2.2f, 6, 6}, {-30, -140, -20}}},
              {"atk_slash", 0.4375f, {"EN0316_SlashScratch", "L_hand_efhl", {}, {0, 270, 0}}},
              {"atk_slash", 0.5875f, {"EN0316_SlashHitL", Itself}},
              {"atk_slash", 0.6f, {"EN0316_SlashL", Itself, {0, 6, 5}, {-15, 113, -145}}},
              {"atk_spin_curve", 0.2727025f, {"EN0316_SpinStone", Itself, {}, {270, 0, 0}}},
              {"atk_spin_line", 0.2727025f, {"EN0316_SpinStone", Itself, {}, {270, 0, 0}}},
              {"atk_stamp_l", 0.49868768f, {"EN0316_Stamp", {}, {-2.6f, 0, 2}}},
              {"atk_stamp_r", 0.44333336f, {"EN0316_Stamp", {}, {2.8f, 0, 3.2f}}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    At("atk_dash_st", 0.97368425f, [this] { Shake(1, 5); });
    At("shell_st", 0.84586984f, [this] { Shake(1, 5); });

    Jets("atk_dash_b", 0.12903227f, {2, 3});
    Jets("atk_dash_f", 0.12903227f, {4, 5});
    Jets("atk_spin_curve", 0.13635124f, {3, 4, 5});
    Jets("atk_spin_line", 0.13635124f, {4, 5});
    for (int muzzle = 0; muzzle < 4; ++muzzle) {
      At("atk_roket", 0.34836462f, [this, muzzle] { ShowAtMuzzle(muzzle, "EN0316_RoketStart"); });
      // Muzzles 1 and 2 fire later than 0 and 3 by this much, as in LoadVolleys, where 0.4838
      // becomes 0.5419. Keep the two in step.
      const float later = muzzle == 0 || muzzle == 3 ? 0 : 0.05806075f;
      for (float moment : {0.4644862f, 0.5031933f, 0.5806077f, 0.6193149f})
        At("atk_roket", moment + later, [this, muzzle] { ShowAtMuzzle(muzzle, "EN0316_RoketMuzzle01"); });
      for (float moment : {0.4644862f, 0.5806077f})
        At("atk_roket", moment + later, [this, muzzle] { ShowAtMuzzle(muzzle, "EN0316_RoketMuzzle02"); });
    }
  }
  // Out of its covers 2 to 5
  void Jets(const char* clip, float moment, std::initializer_list<int> covers,
            const char* name = "EN0316_SpinVernier") {
    static constexpr struct {
      const char* node;
      Vec3 offset, degrees;
    } places[]{{"cover02", {-0.1f, -0.3f, 0.1f}, {36, 91.5f, -8.3f}},
               {"cover03", {-0.1f, -0.3f, -0.1f}, {36, 88.5f, 8.3f}},
               {"cover04", {-0.7f, -0.3f, -0.1f}, {38.5f, 88, -2.2f}},
               {"cover05", {-0.7f, -0.3f, 0.1f}, {38.5f, 92, 2.2f}}};
    for (int cover : covers) {
      // The table begins at cover02, so cover 4 is places[2]. A number outside 2 to 5 would read
      // beyond the table.
      auto& place = places[cover - 2];
      At(clip, moment, {.name = name, .node = place.node, .offset = place.offset, .degrees = place.degrees});
    }
  }

  void SetUpFilms() {
    static constexpr const char* appears = "event_dfb10_wanigame_op";
    // Only the first encounter plays the film as its appearance. The effects and sounds below are
    // tied to the clip and registered either way.
    if (IsRaidFirstEncount) appearance = {appears};
    Jets(appears, 0, {4, 5}, "EN0316_EventAppiarVernier01");
    Jets(appears, 0.22f, {3}, "EN0316_EventAppiarVernier02");
    static constexpr std::pair<float, Effect> shows[]{
        {0.23f, {"EN0316_EventAppiarSmoke02", {}, {7.3f, 7, 5.5f}, {270, 310, 0}}},
        {0.255f, {"EN0316_EventAppiarHahen01", {}, {13, 0, -15}, {290, 30, 325}}},
        {0.255f, {"EN0316_EventAppiarSmoke01", {}, {18, 3.5f, -16}, {355, 45, 355}}},
        {0.27f, {"EN0316_EventAppiarLeaf", {}, {12, 5.5f, 4.5f}, {340, 265, 0}}},
        {0.27f, {"EN0316_EventAppiarHahen02", {}, {12, 4.5f, 4.5f}, {340, 265, 0}}},
        {0.418f, {"EN0316_EventAppiarEye", "cover02", {2.7f, 1.92f, 0.15f}}},
        {0.418f, {"EN0316_EventAppiarEye", "cover03", {2.7f, 1.92f, -0.15f}}},
        {0.645f, {"EN0316_EventAppiarBreath", "head", {1, 1.5f, 0}}}};
    for (auto& [moment, effect] : shows) At(appears, moment, effect);
    for (auto shell : {"shell01", "shell02", "shell03", "shell04"})
      At(appears, 0.425f, {.name = "EN0316_EventAppiarMuzzle", .node = shell, .offset = {-0.8f, 0, 0}});
    At(appears, 0, "op_flying");
    At(appears, 0.23333332f, "op_landing");
    At(appears, 0.40666667f, "op_glitter1");
    At(appears, 0.43333334f, "op_turn");
    At(appears, 0.6433333f, "op_flame");
    At("dmg_dead", 0, "dead");
    At("dmg_dead", 0.5333333f, "down_sp");
  }

  struct Looks {
    const char *body, *leg, *arm;
  };
  // Calls visit five times, for the hip, both calves and both forearms, so that the worn mist and
  // the warning signs share their places.
  template <class Visit>
  static void EachPlace(const Looks& looks, Visit visit) {
    visit(Effect{.name = looks.body, .node = "hip", .offset = {0, 0, 0.3f}});
    for (auto leg : {"L_calf", "R_calf"}) visit(Effect{.name = looks.leg, .node = leg});
    for (auto arm : {"L_forearm_tw", "R_forearm_tw"}) visit(Effect{.name = looks.arm, .node = arm});
  }
  // Of 317, forms from 2 upwards wear the mist; of 316, only form 1 wears an aura. It reads
  // EnemyId and Form, so it belongs in SetUp and not in the constructor.
  void SetUpMist() {
    static constexpr Looks mist{"EN0317_02_Mist_Spine", "EN0317_02_Mist_Leg", "EN0317_02_Mist_Arm"};
    if (EnemyId == 317 && Form >= 2) EachPlace(mist, [this](const Effect& effect) { Wear(effect); });
    if (EnemyId != 316 || Form != 1) return;
    Wear({.name = "EN0316_01_Aura_Body", .node = "hip"});
    for (auto leg : {"L_calf", "R_calf"}) Wear({.name = "EN0316_01_Aura_Leg", .node = leg});
    for (auto arm : {"L_forearm_tw", "R_forearm_tw"})
      Wear({.name = "EN0316_01_Aura_Arm", .node = arm, .offset = {-1, 0, 0}, .degrees = {0, 0, 90}});
  }
  // As a warning. Some warn only before attacks that leave an ailment, for so long.
  static constexpr Color Stunning{1, 0.929f, 0.373f, 0.5f}, Freezing{0.212f, 0.525f, 0.855f, 0.5f};
  void Flare(float seconds = 0, std::optional<Color> color = {}) {
    static constexpr Looks signs[]{{"EN0316_ColorMist_Body", "EN0316_ColorMist_Leg", "EN0316_ColorMist_Arm"},
                                   {"EN0317_02_Sign_Body", "EN0317_02_Sign_Leg", "EN0317_02_Sign_Arm"},
                                   {"EN0317_03_Sign_Body", "EN0317_03_Sign_Leg", "EN0317_03_Sign_Arm"},
                                   {"EN0317_04_Sign_Body", "EN0317_04_Sign_Leg", "EN0317_04_Sign_Arm"}};
    // Form picks the row of signs, so it must be 1 to 4 before the lookup. Form 1 shows nothing
    // when no time is given, as with the tail or the fall into the shell.
    if (EnemyId != 317 || Form < 1 || Form > 4 || (Form == 1 && seconds == 0)) return;
    EachPlace(signs[Form - 1], [&](Effect sign) {
      // Flare(3.5f, Stunning) gives form 1 a yellowish sign for 3.5 seconds, but forms 2 to 4
      // their own uncoloured one for 0.5, whatever was passed.
      sign.loopSeconds = Form == 1 ? seconds : 0.5f;
      if (Form == 1) sign.color = color;
      Show(sign);
    });
  }
};

using Enemy0316_01 = Enemy0316;
using Enemy0317_01 = Enemy0316;
using Enemy0317_02 = Enemy0316;
using Enemy0317_03 = Enemy0316;
using Enemy0317_04 = Enemy0316;

}  // namespace

// All six names share one class, and its constructor passes 316 for each. What sets them apart is
// read from EnemyId and Form later on.
ENEMY(Enemy0316)
ENEMY(Enemy0316_01)
ENEMY(Enemy0317_01)
ENEMY(Enemy0317_02)
ENEMY(Enemy0317_03)
ENEMY(Enemy0317_04)
