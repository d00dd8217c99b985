/*
 * Drives a boss who picks slashes, a thrust, spirits and shock waves by the player's distance and
 * side, and keeps a stronger attack on a timer of its own. ChooseAttack draws the ordinary flows,
 * while EachFrame reserves reap once he is angry. A reaping that leaves the player poisoned arms
 * wounds; CheckHitAction then watches it, and enough damage starts collapse, which clears the
 * player's status. The constructor makes the shells before the flows that fire them, and SetUp
 * adds the nodes that Resize and Gather later find by name.
 */
#include <deque>

#include "base/change.hpp"
#include "base/format.hpp"
#include "definitions/global.hpp"
#include "enemies/scripts/strider.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A reaper, whom no hit moves. He slashes, thrusts, and lets spirits out of his mirror and his hair. In anger he also
// sends out crosses of shock waves, and reaps: he draws the player to him and cuts. Who is poisoned by that and wounds
// him badly breaks the spell.
class Enemy1931 : public Strider {
  // The gap after SlashL leaves room for the later blows of a combination: SlashL covers 1 to 3
  // and SlashR 4 to 6. Near, Middle and Far are the rows he chooses by.
  enum Attack { Near, SlashL, SlashR = 4, ThrustRow = 7, SpiritRow, CrossRow, WaveRow, ReapRow, Middle, Far };
  static constexpr const char *Scythe = "l_weapon02", *Mirror = "drs-line_string";
  static constexpr const char *HairL = "drs-line_hairtail_l_end", *HairR = "drs-line_hairtail_r_end";
  // Where he gathers power, which grows and shrinks.
  static constexpr const char* Web = "nodeReapWeb";
  // Static, as the marks set in ShowAttacks keep references to these entries.
  static constexpr struct {
    const char *name, *muzzle;
    Vec3 place;
  } Charges[]{
      {"nodeChargeMirror", Mirror, {-0.5f, -0.5f, 0}}, {"nodeChargeHairL", HairL, {}}, {"nodeChargeHairR", HairR, {}}};

  // Those out of the mirror turn to the player, at first. Those out of his hair stop after a while.
  struct Spirit : Shell {
    Spirit(EnemyScript* owner, float firedAt, const char* muzzle, std::size_t number)
        : Shell(owner, firedAt), muzzle(muzzle), number(number) {
      life = 2.15f;
      looks.LoopLife = 2;
      shape = Cylinder{0.5f, 0.5f};
      endsAtHit = true;
      row = SpiritRow;
      flight.speed = 10;
      // It steers for 0.167 of its 2.15 seconds and then flies straight on.
      flight.seconds = 0.167f;
      flight.thenStraight = true;
      flight.looksPerSecond = 50;
      flight.turnPerFrame = 4;
      flight.height = 1.5f;
    }
    const char* const muzzle;
    const std::size_t number;
    Trajectory::Homing flight;
    Vec3 from, way;
    void OnFired() override {
      const SceneObject* node = owner->GetNode(muzzle);
      from = node ? node->Position() : owner->object->Position() + Up * 3;
      way = owner->object->Rotation() * Forward;
      // Compares the pointers, not the letters. A spirit has to be given the constant Mirror
      // itself, or it would fly like one from the hair.
      if (muzzle != Mirror) {
        const Vec3 aside = node ? Ground::Flat(node->Rotation() * -Right) : Vec3();
        // The path of two seconds: 20 units to the side, ending at a height of 1. From a height of
        // 3 the last term is -2, so after one second the spirit is at 2. If the node points
        // straight up or down, aside has almost no length to normalize, and his own facing serves.
        way = Normalize(Magnitude(aside) > 0.01f ? aside : way) * 20 + Up * (1 - from.y);
      }
      flight.Begin(*object, from, Normalize(way));
      Loop("EN1931_Shot_Bullet");
      owner->ShowAt(from, (node ? node : object)->Rotation(), {.name = "EN1931_Shot_Muzzle"});
      Play("shot_mz");
      PlayAlong(Format("shot_{0:D2}", number));
    }
    void OnMove() override {
      // The ratio reaches 1 after two seconds, so a spirit from the hair hangs still for the last
      // 0.15 of its life.
      if (muzzle != Mirror) return object->Position(from + way * std::min(Age() / 2, 1.0f));
      if (flight.Step(*object, Ground::Flat(Target()), owner->DeltaSecond)) Lose();
    }
    void OnBurst() override { OneShot("EN1931_Shot_Hit"); }
  };
  // Four run from a point ahead of him, each to another side.
  struct Wave : Shell {
    Wave(EnemyScript* owner, float firedAt, float degrees, std::size_t number)
        : Shell(owner, firedAt), degrees(degrees), number(number) {
      life = 2.5f;
      looks.LoopLife = 2;
      shape = Cylinder{1.5f, 1};
      row = WaveRow;
      reaction = DamageReaction::BlowMin;
    }
    const float degrees;
    const std::size_t number;
    void OnFired() override {
      const Vec3 ahead = owner->object->Rotation() * Forward;
      // The four share this starting point, and degrees alone parts them. At 8.75 a second each
      // runs about 21.9 units in 2.5 seconds.
      object->Position(owner->object->Position() + ahead * 18);
      object->Rotation(Quat::Look(Ground::Turned(ahead, degrees)));
      Loop("EN1931_DeathCross_Bullet");
      PlayAlong(Format("cross_shot_{0:D2}", number));
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (8.75f * owner->DeltaSecond));
    }
  };

  std::deque<Spirit> spirits;
  std::deque<Wave> waves;
  // Locked until a reaping has poisoned the player, so that damage dealt before then doesn't bring
  // on the collapse.
  EnemyUtility::SpecialDownChecker wounds{0.3f};
  Running fury;
  float rest = 0, hum = 0;  // seconds, until he reaps and sounds again
  uint32_t swing = 0;
  int swings = 0;
  bool isLunging = false, isFirst = true;  // of his reapings
  bool hasRaged = false;                   // who is angry from the start has no aura

  Flow rage{{{.clip = "angry", .begin = [this] { hasRaged = true; }}}};
  Flow slashL{{Slash("atk_slash_l", SlashL, 0.27f)}}, slashR{{Slash("atk_slash_r", SlashR, 0.245f)}};
  Flow thrust{{{.clip = "atk_stick",
                .hits = {{ThrustRow, DamageReaction::BlowMin}},
                .blows = {{0.4f, 0.6f}},
                .begin = [this] { Warn(4); },
                .each = Aiming(0.3f)}}};
  Flow spiritsL, spiritsR, cross;
  // A windup, five passes that pull, then the blow. The web is full until 0.073 of the last clip
  // and gone at 0.147, before the blow opens at 0.2. EndReaping hangs on the last step alone.
  Flow reap{{{.clip = "atk_death_st", .hits = {{ReapRow, DamageReaction::BlowNormal}}},
             {.clip = "atk_death_lp",
              .until = 5,
              .begin =
                  [this] {
                    // The web belongs to the mesh root, so it is put behind him anew each time the
                    // pull begins.
                    if (SceneObject* web = Node(Web)) web->Position(object->Position() - Ahead() * 5);
                  },
              .each =
                  [this] {
                    // Full size after 0.469 of the first pass. The ratio is capped, so the web
                    // keeps that size through the other passes.
                    Resize(Web, Calc::RatioLimit(ClipTime(), 0.46904317f));
                    Pull();
                  }},
             {.clip = "atk_death_ed",
              .blows = {{0.2f, 0.5f}},
              .each = [this] { Resize(Web, 1 - Calc::RatioLimit(ClipTime() - 0.07322452f, 0.0735186f)); },
              .end = [this] { EndReaping(); }}}};
  // Started by CheckHitAction. Its first act clears the player's status, after which IsPoisoned no
  // longer holds back the next reaping.
  Flow collapse{.steps = {{.clip = "dmg_break_prison_st",
                           .begin = [this] { GetTarget()->ActBattle.statusAilment.ResetAttributeStatus(); }},
                          {.clip = "dmg_break_prison_ed"}}};

 public:
  Enemy1931() : Strider(1931, {.bigTurnL = "turn150_l", .bigTurnR = "turn150_r"}) {
    thinkFrames = 30;
    anger.flow = &rage;
    anger.checker = EnemyUtility::RatioChecker({{0.65f, 1}});
    anger.frames = Never;
    anger.isLasting = true;
    appearance = {"encounter1"};
    dead = {"dead"};
    wounds.IsLock = true;
    BuildShells();
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    tint.reddens = false;
    ChangeMarker("hip_efce");
    if (SceneObject* mesh = GetMeshRoot()) {
      // Resize and Gather look for these nodes by name. The web is moved by reap, while the
      // charges hang on the mirror and the hair and follow them.
      SceneObject::New(Web, mesh);
      for (auto& charge : Charges) SceneObject::New(charge.name, Place(charge.muzzle))->localPosition = charge.place;
    }
    individualSetting.RaidFilm = IsGiant() ? 27 : 26;
    individualSetting.StoryFilm = 0;
    ChooseOnly({Near, Middle, Far});
    // These replace the plain clips from the constructor. In a raid dead_camera holds for any
    // encounter, but op for the first one only.
    if (IsRaidBoss || IsBossOnTheStory) dead = {"dead_camera"};
    if (IsBossOnTheStory || (IsRaidBoss && IsRaidFirstEncount)) appearance = {"op"};

    // One class serves both numbers, so the look is settled here from EnemyId and Form. Each sort
    // hides the weapon of the other.
    const bool isOfKin = EnemyId == 1932;
    ShowPart("ar_weapon_mdl__AqSp06Im__", isOfKin);
    ShowPart("ar_horn_mdl__AqSp04Im__", isOfKin);
    ShowPart("weapon_mdl__AqSp05Im__", !isOfKin);
    if (!isOfKin && Form == 1) SetUpMist("EN1931_01_Aura_Body", "EN1931_01_Aura_Leg");
    if (isOfKin && Form == 2) SetUpMist("EN1932_02_Mist_Spine", "EN1932_02_Mist_Leg");
    if (isOfKin && Form > 2) SetUpMist("EN1932_03_Mist_Spine", "EN1932_03_Mist_Leg");
  }
  void Appear() override {
    // With rest at 0 the first reaping is reserved in his first angry frame.
    rest = 0;
    hum = 1.5f;
    wounds.IsLock = isFirst = true;
    hasRaged = false;
    Strider::Appear();
  }
  void EachFrame() override {
    // While he is calm the count for the next reaping stands still too.
    if (!IsAngry()) return;
    // Darken drops fury, and as long as he is angry and has raged, the next frame starts it again.
    if (hasRaged && !fury)
      fury = Loop({.name = "EN1931_Rage_Loop",
                   .node = "neck",
                   .offset = {0, 0.66f, 0},
                   .degrees = {0, -90, 0},
                   .delay = 1.83f});
    if (hasRaged && (hum -= DeltaSecond) <= 0) {
      Play("angeraura");
      hum = 1.5f;
    }
    rest -= DeltaSecond;
    // The first reaping doesn't ask about poison; later ones wait until the player is free of it.
    // Never keeps the same reaping from being reserved again in the next frame, until EndReaping
    // sets a new wait.
    if (rest <= 0 && (isFirst || !IsPoisoned())) {
      Reserve(reap);
      rest = Never;
      isFirst = false;
    }
  }
  void Darken() override { fury = nullptr; }
  void CheckHitAction() override {
    Strider::CheckHitAction();
    // The dead must not collapse, so that is asked first. The lock below lets one count lead to
    // one collapse.
    if (IsDeadHP() || !wounds.CheckSpecialDownDamage(GetHPRate())) return;
    wounds.IsLock = true;
    SetForceIdleAction();
    Go(collapse);
  }

  Flow* ChooseAttack(int row) override {
    // Below zero the player is on his left, which selects both the slash and the call of spirits.
    // reap is missing from the draws, since EachFrame reserves it. When he is calm and near, the
    // weights are 45, 40 and 15 of 100.
    const bool isLeft = TargetAngle() < 0;
    Flow *slash = isLeft ? &slashL : &slashR, *call = isLeft ? &spiritsL : &spiritsR;
    if (row == Near)
      return IsAngry() ? Draw({{slash, 30}, {&thrust, 30}, {call, 20}, {&cross, 20}})
                       : Draw({{slash, 45}, {&thrust, 40}, {call, 15}});
    if (row == Middle)
      return IsAngry() ? Draw({{slash, 40}, {call, 30}, {&cross, 30}}) : Draw({{slash, 50}, {call, 50}});
    if (row != Far) return nullptr;
    return IsAngry() ? Draw({{call, 50}, {&cross, 50}}) : call;
  }

 private:
  void BuildShells() {
    // The size is read before the spirit is added, so the mirror gets the numbers 0 to 4, the left
    // hair 5 to 7 and the right one 8 to 10. The number picks the sound: 7 plays shot_07.
    for (float moment : {0.41382164f, 0.4821022f, 0.5503828f, 0.6186633f, 0.6869439f})
      spirits.emplace_back(this, moment, Mirror, spirits.size());
    // The hair lets go together with the first, third and fifth spirit of the mirror.
    for (auto hair : {HairL, HairR})
      for (float moment : {0.41382164f, 0.5503828f, 0.6869439f})
        spirits.emplace_back(this, moment, hair, spirits.size());
    // Both sides fire the same eleven spirits. The charges keep their size up to 0.797 of the clip
    // and are gone at 0.832, well after the last spirit has left at 0.687.
    const auto calling = [this](const char* clip) -> Flow {
      return {{{.clip = clip,
                .hits = {{SpiritRow}},
                .fires = All(spirits),
                .begin = [this] { Warn(3); },
                .each =
                    [this] {
                      const float size = 1 - Calc::RatioLimit(ClipTime() - 0.7966066f, 0.035174847f);
                      for (auto& charge : Charges) Resize(charge.name, size);
                    }}}};
    };
    spiritsL = calling("atk_shot_l");
    spiritsR = calling("atk_shot_r");

    // Twelve waves in three groups, which start at 0, 4 and 8, one group for each cross in the
    // flow. The waves of one cross can still be running when the next leaves, so each has its own.
    // The moments go with the blows: 0.45 with 0.45 to 0.6, and 0.099 with 0.1 to 0.3.
    for (float moment : {0.45020467f, 0.45020467f, 0.09909911f})
      for (float degrees : {-45, 45, -135, 135}) waves.emplace_back(this, moment, degrees, waves.size() % 4);
    const auto crossing = [this](const char* clip, Blow blow, std::size_t first) -> Step {
      return {.clip = clip,
              .hits = {{CrossRow, DamageReaction::BlowNormal}},
              .blows = {blow},
              .fires = All(waves, first, 4)};
    };
    const Step again{.clip = "atk_cross_again_st", .each = Aiming(Never, 0, 0.5f)};
    // A step back and a lunge come before the three crosses. isLunging is cleared as the lunge
    // begins, or a second use of the flow would set no new goal.
    cross.steps = {{.clip = "step_b", .speed = 1.8f / 1.1f},
                   {.clip = "atk_cross_st",
                    .seconds = 2.77f,
                    .begin = [this] { isLunging = false; },
                    .each = [this] { return Lunge(); }},
                   crossing("atk_cross_again_ed", {0.45f, 0.6f}, 0),
                   again,
                   crossing("atk_cross_again_ed", {0.45f, 0.6f}, 4),
                   again,
                   crossing("atk_cross_ed", {0.1f, 0.3f}, 8)};
  }

  // Each blow of the combination has its own row.
  Step Slash(const char* clip, int row, float aims) {
    return {.clip = clip,
            .hits = {{row}},
            .blows = {{0.4f, 0.47f}, {0.55f, 0.62f}, {0.7f, 0.77f}},
            .begin =
                [this] {
                  // Takes the id that holds now, so that only a later one counts as a new blow.
                  swing = GetAtkID();
                  swings = 0;
                  Warn(5);
                },
            .each =
                [this, row, aims] {
                  if (ClipTime() < aims) Turn(ToTarget());
                  // A changed id marks the next blow. From SlashR the three get the rows 4, 5 and
                  // 6; the cap at 2 keeps a further change from reaching the row of the thrust.
                  if (ChangeTo(swing, GetAtkID())) m_AIBase.SetCurrentAttackId(row + std::min(swings++, 2));
                }};
  }
  // The player shall stand where the waves begin.
  bool Lunge() {
    Turn(ToTarget(), 0.5f);
    const float time = ClipTime();
    if (time < 0.85f) return false;
    // The goal is set once and Dash then follows it. The time is what remains of the clip, at 0.85
    // about 0.15 * 2.77 = 0.42 seconds; the floor of 0.01 keeps it above zero.
    if (Once(isLunging)) {
      // From 25 away this gives 7.5 - 2.5 = 5 forward, which leaves 20. At 17.5 or nearer it is
      // -2.5, a step back, and from 32.5 on it stays at 12.5.
      const float way = std::clamp(TargetDistance() - 17.5f, 0.0f, 15.0f) - 2.5f;
      StartDash(Ground::Flat(object->Position()) + Ahead() * way, std::max(1 - time, 0.01f) * 2.77f);
    }
    Dash();
    return false;
  }
  void Pull() {
    SceneObject& player = *GetTarget()->object;
    // The free space between the two bodies, with both radii taken off.
    const float gap = TargetDistance() - GetDamageRadius() - GetTarget()->ActBattle.entityAdapter.GetRadius();
    // The pull is 2 units a second but no more than the gap, so the player stops at his edge.
    // Beyond 25 there is none.
    if (gap > 0 && TargetDistance() <= 25)
      player.Position(player.Position() - ToTarget() * std::min(2 * DeltaSecond, gap));
  }
  // One that is cut off before its blow was his last.
  void EndReaping() {
    rest = 120;
    // Without poison there is no spell to break, and wounds stays as it is. Otherwise a new
    // checker replaces the old one and counts from his health at this moment, not from what he
    // lost before.
    if (!IsPoisoned()) return;
    wounds = EnemyUtility::SpecialDownChecker(0.3f);
    wounds.SetBeginHPRatio(GetHPRate());
  }
  bool IsPoisoned() const {
    return GetTarget()->ActBattle.statusAilment.m_AttributeStatus.GetState() == BattleUtility::eAttributeState::ePoison;
  }

  // What he looks like

  void Resize(const char* name, float size) const {
    if (SceneObject* place = Node(name)) place->localScale = Vec3{1, 1, 1} * size;
  }
  void ShowAttacks() {
    // Marks that need just a clip, a moment and an effect stand in this list. Those that depend on
    // a node's place or scale are set below as functions.
    static constexpr struct {
      const char* clip;
      float moment;
      Effect effect;
    } shows[]{
        {"atk_slash_l", 0.19563092f, {"EN1931_Sickle_Aura", Scythe}},
        {"atk_slash_r", 0.20588234f, {"EN1931_Sickle_Aura", Scythe}},
        {"atk_slash_l", 0.41278124f, {"EN1931_Sickle_Locus", {}, {-0.08f, 1.33f, 0}, {-3.188f, -145.029f, 179.606f}}},
        {"atk_slash_r", 0.4f, {"EN1931_Sickle_Locus", {}, {-0.08f, 1.33f, 0}, {1.455f, 29.38f, 3.166f}}},
        {"atk_stick", 0, {"EN1931_StunThrust_Charge", Scythe}},
        {"atk_death_st", 0, {"EN1931_Harvest_Aura", Scythe, {}, {}, 5.665f}},
        {"atk_death_ed", 0.17644465f, {"EN1931_Harvest_Slash"}},
        {"atk_cross_ed", 0, {"EN1931_DeathCross_Aura", Scythe}},
        {"atk_cross_again_ed", 0, {"EN1931_DeathCross_Aura", Scythe}},
        {"angry", 0, {"EN1931_Rage_Burst", {}, {0, 3, 0}}},
        {"dead", 0, {"EN1931_Dead_Foot"}},
        {"dead", 0.48002997f, {"EN1931_Dead_Weapon", Scythe, {-0.5f, 3, 0}, {75, 90, 0}}},
        {"dead", 0.65254074f, {"EN1931_Dead_Down", {}, {0.3f, 0, 4.83f}}}};
    for (auto& one : shows) At(one.clip, one.moment, one.effect);
    // A function, so that the scythe's place is read when the moment comes. 0.4 is where the blow
    // of the thrust opens.
    At("atk_stick", 0.4f, [this] { ShowAtScythe({.name = "EN1931_StunThrust_ShockWave"}); });
    At("atk_stick", 0.6356f, [this] { ShowAtScythe({.name = "EN1931_StunThrust_Smoke", .loopSeconds = 1.822f}); });
    At("atk_death_lp", 0, [this] { Gather("EN1931_Harvest_Web", Web, 2.997f); });
    // The captured reference to charge outlives the loop, because Charges is static.
    for (auto shot : {"atk_shot_l", "atk_shot_r"})
      for (auto& charge : Charges)
        At(shot, 0.20691082f, [this, &charge] { Gather("EN1931_Shot_Charge", charge.name, 3.02f); });
  }
  // The effect takes on the scale of its node, which is how Resize makes it swell and fade.
  // Without the node or the manager nothing is shown.
  void Gather(std::string_view effect, const char* place, float loopSeconds) const {
    SceneObject* node = Node(place);
    if (ParticleEffectManager* effects = Global::particleEffectManager; effects && node)
      effects->CreateOneShot_Target({ParticleEffectManager::Category::Enemy, effect}, EffectLabel, node, {}, {},
                                    {.EnableAttachScale = true, .LoopLife = loopSeconds});
  }
  void ShowAtScythe(const Effect& effect) const {
    // Only the place is taken from the scythe, not its rotation.
    if (const SceneObject* scythe = Place(Scythe)) ShowAt(scythe->Position(), {}, effect);
  }
  void SetUpMist(const char* body, const char* leg) {
    Wear({.name = body, .node = "spine01", .offset = {1, -1, 0}, .degrees = {0, 0, 90}});
    // The two sides mirror each other, with a turn of 7 on the left legs and -7 on the right.
    for (auto [node, height, turn] : {std::tuple{"lb_leg02", -0.2f, 7.0f},
                                      {"lf_leg02", -0.3f, 7.0f},
                                      {"rb_leg02", -0.2f, -7.0f},
                                      {"rf_leg02", -0.3f, -7.0f}})
      Wear({.name = leg, .node = node, .offset = {0, height, 0}, .degrees = {0, turn, 13}});
  }
};

using Enemy1931_01 = Enemy1931;
using Enemy1932 = Enemy1931;
using Enemy1932_01 = Enemy1931;
using Enemy1932_02 = Enemy1931;
using Enemy1932_03 = Enemy1931;
using Enemy1932_04 = Enemy1931;
using Enemy1932_05 = Enemy1931;

}  // namespace

// One class stands behind these names. Its constructor gives Strider 1931 for each of them, so the
// differences have to come from EnemyId and Form in SetUp.
ENEMY(Enemy1931)
ENEMY(Enemy1931_01)
ENEMY(Enemy1932)
ENEMY(Enemy1932_01)
ENEMY(Enemy1932_02)
ENEMY(Enemy1932_03)
ENEMY(Enemy1932_04)
ENEMY(Enemy1932_05)
