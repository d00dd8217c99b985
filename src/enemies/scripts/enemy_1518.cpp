/*
 * Builds four kinds of dragon from one class: kind picks an entry of AllRows, the clips and the
 * looks, and ChooseAttack draws a flow by kind, row and angle. The flows fire shells that are
 * members of the dragon and are used again and again, so OnFired has to set up afresh what the
 * last use left. All jumps go through leap, which Leap sets, Jump follows and Fall brings to an
 * end. rushing, hasRisen and answer serve several steps too, and a step that relies on them sets
 * them as it begins.
 */
#include "base/change.hpp"
#include "base/format.hpp"
#include "enemies/scripts/dragon.hpp"
#include "enemies/trajectory.hpp"

namespace {

// Of their attacks, by kinds
struct Rows {
  // These defaults are the rows of the young one.
  int stamp = 10, dash = 11, ball = 12, breath = 13, walk = Chosen, pillar = Chosen;
  int middle = Chosen, far = Chosen;
};
// Indexed by Kind, so the order has to stay Young, Grown, Old, Dark. What an entry leaves out
// keeps its default: the grown one's stamp is still 10, the dark one's ball still 12.
constexpr Rows AllRows[]{{},
                         {.dash = Chosen, .ball = 11, .breath = 12, .walk = 13, .pillar = 14},
                         {.stamp = 14, .ball = Chosen, .breath = Chosen, .walk = 16, .pillar = 18, .middle = 15},
                         {.dash = 18, .breath = 11, .pillar = 13, .middle = 16, .far = 19}};

// A dragon of fire, whose head and tail can be hit on their own. It grows up: the young one strikes with its head,
// stamps and dashes, the next one walks while it breathes fire, and lets magma burst out of the ground. The old one
// does that again and again, and throws a ball of spirits from the air at whoever does not answer in time. Some are
// young and dark: they roar, and splash rocks.
class Enemy1518 : public Dragon {
 protected:
  enum Kind { Young, Grown, Old, Dark };

 private:
  enum Row { Near, Head, TailsL, TailsR = 6 };  // of all but the old ones
  enum OldRow { OldTailsL = 1, OldTailsR = 7, WholeTail = 13, Bomb = 17, TwoPillars = 19, ManyPillars };
  enum DarkRow { HalfTailL = 14, HalfTailR, OneRock = 17, TwoRocks = 20 };
  // The rows that a tail goes through, from the first one of its side on.
  static constexpr int Swings[]{0, 0, 1, 2, 2, 1, 3, 4, 5};

  static Vec3 MouthOf(const EnemyScript& owner) {
    const SceneObject* head = owner.GetNode("head");
    return head ? head->Position() : owner.object->Position() + Up * 3;
  }
  static Vec3 AheadOf(const EnemyScript& owner) { return Normalize(Ground::Flat(owner.object->Rotation() * Forward)); }
  // Where its head looks, which follows the player. A drawn one has its face on its left.
  static Vec3 LookOf(const EnemyScript& owner) {
    const SceneObject* head = owner.GetNode("head");
    const Vec3 face = owner.m_AnimBase.IsDrawn() ? -Right : Forward;
    return head ? Normalize(Ground::Flat(head->Rotation() * face)) : AheadOf(owner);
  }

  // Straight ahead, at the height of its mouth
  struct FireBall : Shell {
    FireBall(EnemyScript* owner, bool isDark) : Shell(owner, isDark ? 0.38539556f : 0.43243244f) {
      life = 3;
      isDark ? shape = Cylinder{2.5f, 2.5f} : shape = Area{3};
    }
    std::string_view effect;  // of dark ones
    Vec3 from, way;
    void OnFired() override {
      // Start and direction are taken once, so the ball does not bend when the head turns later.
      // At 20 for each unit of age and a life of 3 it gets 60 far.
      from = MouthOf(*owner);
      way = LookOf(*owner);
      object->Rotation(Quat::Look(way));
      OnMove();
      if (!effect.empty()) return Loop(effect);
      Loop(EffectInstance::Hold("EN1518_Fireball", object, 6 * owner->m_fBaseScale));
      PlayAlong("bleath_l");
    }
    void OnMove() override { object->Position(from + way * (20 * Age())); }
  };
  // It goes where the head looks until it has grown to its length, and then stays there.
  struct Jet : Shell {
    explicit Jet(EnemyScript* owner) : Shell(owner, 0.9166667f), end(SceneObject::New("end", object)) {
      life = 1.3f;
      shape = Rectangle{0, 2};
    }
    SceneObject* end;  // on the ground
    void OnFired() override {
      object->Position(MouthOf(*owner));
      // Places the end, which the effect below is stretched to, and so has to come before it.
      OnMove();
      Loop(EffectInstance::Hold("EN1518_Breath", object, end, {.size = 1, .length = 10 * owner->m_fBaseScale}));
      for (auto sound : {"flame_lp_00", "flame_lp_01"}) Hum(sound);
    }
    void OnMove() override {
      const float grown = Age() / 0.2f;
      if (grown <= 1) object->Rotation(Quat::Look(LookOf(*owner)));
      // At a scale of 1 the length is 11 at an age of 0.1 and 21 from 0.2 on. The shape is made
      // anew with it, so that the flame hits no farther than it has grown.
      const float length = std::min(grown, 1.0f) * 20 * owner->m_fBaseScale + 1;
      shape = Rectangle{length, 2};
      // The jet points level, so going down by its own height puts the end on the ground at y = 0,
      // right below the tip.
      end->localPosition = {0, -object->Position().y, length};
    }
  };
  // Wide, and it walks along
  struct Breath : Shell {
    explicit Breath(EnemyScript* owner) : Shell(owner, 0) { life = 1.2f; }
    void OnFired() override {
      // The reach is 11 at a scale of 1 and 31 at a scale of 2.
      shape = Sector{0, 20 * owner->m_fBaseScale - 9, 53};
      OnMove();
    }
    void OnMove() override {
      // Starts at the mouth but points where the body does, so a turn of the head does not swing
      // it.
      object->Position(MouthOf(*owner));
      object->Rotation(owner->object->Rotation());
    }
  };
  // Magma bursts out where the player stood.
  struct Pillar : Shell {
    Pillar(EnemyScript* owner, int number) : Shell(owner, 0), number(number) {
      life = 2.45f;
      // A share of life: 1.25 of 2.45 is about 0.51. The same 1.25 is the lead of the effect and
      // the age at which OnMove starts the burning sound, so the three have to change together.
      hitFrom = 1.25f / life;
      shape = Area{3};
      missesAlone = true;
      reaction = DamageReaction::BlowMin;
    }
    const int number;
    bool isOut = false;
    void OnFired() override {
      // The same pillar is raised many times, and its burning sound has to start once each time.
      isOut = false;
      // pillar, twoPillars and manyPillars share these shells under different rows, so the row
      // comes from the attack that is running.
      row = owner->m_AIBase.CurrentAttackIndex;
      object->Position(Ground::Flat(Target()));
      Loop(EffectInstance::Hold("EN1518_FlamePillar", object, {.size = 2.5f, .length = 7.5f, .lead = 1.25f}));
      PlayAlong(Format("pillar_st_{0:D2}", number));
    }
    void OnMove() override {
      if (Age() >= 1.25f && Once(isOut)) Hum(Format("pillar_lp_{0:D2}", number));
    }
  };
  // Below the player, and to both sides before him
  struct DarkPillar : Shell {
    // Hits from 0.34375 * 1.6 = 0.55 to 0.9375 * 1.6 = 1.5. The offset turns with the player:
    // {3.54, 0, 3.54} is about 5 away from him, 45 degrees off his front. The place is fixed on
    // firing, so he can walk out of it.
    DarkPillar(EnemyScript* owner, Vec3 offset) : Shell(owner, 0.63789874f), offset(offset) {
      life = 1.6f;
      hitFrom = 0.34375f;
      hitTo = 0.9375f;
      shape = Cylinder{2, 2};
      row = AllRows[Dark].pillar;
    }
    const Vec3 offset;
    std::string_view effect;
    void OnFired() override {
      object->Position(Ground::Flat(Target() + owner->GetTarget()->object->Rotation() * offset));
      Loop(effect);
    }
  };
  struct Rock : Shell {
    // 0.5714286 * 3.5 = 2, so a rock, which lands at 1.7, still hits for 0.3 after that. For the
    // rest of its life it lies where it fell, as the way along its arc is held at 1.
    Rock(EnemyScript* owner, Vec3 offset) : Shell(owner, 0.3498965f), offset(offset) {
      life = 3.5f;
      hitTo = 0.5714286f;
    }
    const Vec3 offset;  // from the player
    std::string_view effect;
    Vec3 from, to;
    void OnFired() override {
      from = Ground::Flat(owner->object->Position() + AheadOf(*owner) * 5);
      to = Target() + owner->GetTarget()->object->Rotation() * offset;
      OnMove();
      Loop(effect);
    }
    void OnMove() override { object->Position(Arc(from, to, 10, std::min(Age() / 1.7f, 1.0f))); }
  };
  // It does not miss.
  struct SpiritBomb : Shell {
    // No clip fires it and its shape never hits: Conjure fires it by hand, and StrikeForSure deals
    // the blow when it arrives. enemy is kept beside owner because an EnemyScript has no
    // StrikeForSure.
    explicit SpiritBomb(Enemy1518* owner) : Shell(owner, Never), enemy(owner) {
      life = 10;
      hitFrom = Never;
    }
    Enemy1518* enemy;
    Vec3 way;
    void Place() {
      const float size = owner->m_fBaseScale;
      object->Position(owner->object->Position() + Up * (3 * size) + AheadOf(*owner) * (6 * size));
    }
    void OnFired() override {
      Place();
      // The aim is 1 behind the player's back, and it is not corrected in flight.
      const Vec3 there = Target() - owner->GetTarget()->object->Rotation() * Forward;
      way = Normalize(there - object->Position());
      Loop(EffectInstance::Hold("EN1518_SpiritBomb", object, 7.5f * owner->m_fBaseScale));
      PlayAlong("spear_throw");
    }
    void OnMove() override {
      const Vec3 here = object->Position() + way * (50 * owner->DeltaSecond);
      object->Position(here);
      // It goes off within 2 of the player or else on reaching the ground. Both lead to the blow,
      // wherever he has gone meanwhile.
      if (here.y > 0 && Distance(here, Target()) > 2) return;
      Play("spear_exp");
      enemy->StrikeForSure();
      Lose();
    }
  };

  // Members are set up in the order of their declaration. rows, the ball and the flows below read
  // kind while they are built, so it has to stay before them.
  const Kind kind;
  const Rows& rows = AllRows[kind];

  FireBall ball{this, kind == Dark};
  Jet jet{this};
  Breath breath{this};
  Pillar pillars[6]{{this, 0}, {this, 1}, {this, 2}, {this, 3}, {this, 4}, {this, 5}};
  DarkPillar darkPillars[3]{{this, {}}, {this, {3.54f, 0, 3.54f}}, {this, {-3.54f, 0, 3.54f}}};
  Rock rocks[2]{{this, {}}, {this, {-3.54f, 0, 3.54f}}};
  SpiritBomb bomb{this};
  Trajectory::Parabola leap;
  Running dust, roaring, charge;
  Quick answer = Quick::Running;
  uint32_t firstSwing = 0;
  int smokes = 0;
  float rushing = 0;  // frames
  // In a pillar step, whether the step has raised its pillar; in the bomb's, whether the throw has
  // been settled, with a bomb or without.
  bool hasRisen = false;

  Flow greet{{{.clip = kind == Grown || kind == Old ? "provocation" : "find", .end = [this] { roaring = nullptr; }}}};
  Flow butt = EitherSide(Butt("atk_head_l"), Butt("atk_head_r"));
  Flow tail = kind == Old ? EitherSide(Lash("atk_tail_l2", OldTailsL), Lash("atk_tail_r2", OldTailsR))
                          : EitherSide(Lash("atk_tail_l", TailsL), Lash("atk_tail_r", TailsR));
  Flow halfTail = EitherSide(
      {.clip = "atk_tail_another_l_veltrane", .hits = {{HalfTailL, DamageReaction::BlowNormal}}, .blows = {{}}},
      {.clip = "atk_tail_another_r_veltrane", .hits = {{HalfTailR, DamageReaction::BlowNormal}}, .blows = {{}}});
  // It turns and leaps, rises until the leap falls, goes on through a short top clip and comes
  // down to the ground. The middle clips all move by the same leap, so the path has no break
  // between them. Its direction is 1 ahead and 7.5 times the scale up, so a bigger one leaps more
  // steeply.
  Flow stamp{{{.clip = "stump_st",
               .hits = {{rows.stamp, DamageReaction::BlowNormal}},
               .begin = [this] { Warn(8); },
               .each = [this] { return Aim(0, 1); },
               .end = [this] { Leap(Normalize(Ahead() + Up * (7.5f * m_fBaseScale)) * (2.5f * m_fBaseScale), 0.25f); }},
              {.clip = "stump_rise",
               .until = Never,
               .each =
                   [this] {
                     Jump();
                     return leap.IsFalling();
                   }},
              {.clip = "stump_top", .seconds = 0.15f, .each = [this] { Jump(); }},
              Fall("stump_fall", false),
              {.clip = "stump_ed", .blows = {{0.023f, 0.2f}}}}};
  Flow dash{{{.clip = "atk_dash_st",
              .hits = {{rows.dash, DamageReaction::BlowNormal}},
              .begin = [this] { Warn(7); },
              .each = [this] { return Aim(0, 1); }},
             {.clip = "atk_dash_lp",  // its whole body hits whom it runs over
              .reach = Around({{Itself}}, 10),
              .until = Never,
              .begin =
                  [this] {
                    // At a DeltaFrame of 1 Rush() ends the step on its 31st call, the first to
                    // take this below 0: 31 * 1.25 = 38.75 ahead.
                    rushing = 30;
                    NewAttack();
                    m_SEBase.Play("rush");
                  },
              .each = [this] { return Rush(1.25f); }},
             {.clip = "atk_dash_ed"}}};
  Flow spit{{{.clip = "atk_ground_breath", .hits = {{rows.ball}}, .fires = {&ball}, .each = [this] {
                // The dark one stops turning at 0.248 of the clip, though its ball comes at 0.385;
                // the others turn until theirs is out.
                return kind == Dark ? Aim(0.04140787f, 0.24844722f) : Aim(0, ball.firedAt);
              }}}};
  Flow breathe{{{.clip = "atk_aim_breath_st",
                 .hits = {{rows.breath}},
                 .fires = {&jet},
                 .begin = [this] { FacePlayer(); },
                 .each = [this] { return Aim(0, 0.5f); }},
                {.clip = "atk_aim_breath_lp",
                 .until = Never,
                 .begin = [this] { rushing = 60; },
                 .each = [this] { return (rushing -= DeltaFrame) < 0; }},
                {.clip = "atk_aim_breath_ed"}}};
  Flow walkAndBreathe{{{.clip = "atk_aim_breathwalk_st", .hits = {{rows.walk}}},
                       {.clip = "atk_aim_breathwalk_lp",
                        .fires = {&breath},
                        .until = Never,
                        .begin = [this] { rushing = 60; },
                        .each = [this] { return Rush(0.25f); }},
                       {.clip = "atk_aim_breathwalk_ed"}}};
  Flow pillar{{Raise("magma_pillar", rows.pillar, 0.30081302f)}};
  // The second pillar does not rise beside the first but where the player stands by then.
  Flow twoPillars{{Raise("magma_pillar", TwoPillars, 0.30081302f), Raise("magma_pillar_next", TwoPillars, 0.15f)}};
  Flow manyPillars{
      {{.clip = "magmafesta", .hits = {{ManyPillars, DamageReaction::BlowMin}}, .each = [this] { RaiseMany(); }}}};
  // It climbs to 10, makes the bomb there while the player has to answer, and comes down with a
  // blow under the stamp's row. Where the clip itself does not move it, the climb takes 20 frames
  // at 0.5 and the fall 14 at 0.75.
  Flow throwBomb{.steps = {{.clip = "throw_st", .hits = {{Bomb, DamageReaction::BlowMin}}},
                           {.clip = "throw_rise",
                            .until = Never,
                            .each =
                                [this] {
                                  Turn(ToTarget());
                                  MoveBy(ClipWay() + Up * (0.5f * DeltaFrame));
                                  return object->Position().y >= 10;
                                }},
                           {.clip = "throw_atk_veltrane",
                            .until = Never,
                            .begin =
                                [this] {
                                  answer = Quick::Running;
                                  hasRisen = false;
                                },
                            .each = [this] { return Conjure(); },
                            .end =
                                [this] {
                                  SetUntouchable(false);
                                  charge = nullptr;
                                }},
                           {.clip = "throw_fall",
                            .until = Never,
                            .each =
                                [this] {
                                  MoveBy(ClipWay() + Up * (-0.75f * DeltaFrame));
                                  return object->Position().y <= 0;
                                },
                            .end = [this] { Land(); }},
                           {.clip = "throw_ed", .hits = {{rows.stamp, DamageReaction::BlowNormal}}}},
                 .grip = Flow::Grip::QTE};
  // The leap goes straight back at 1 a frame with little gravity, and Fall turns it to the player
  // on the way.
  Flow backJump{.steps = {{.clip = "backjump_st2rise",
                           .hits = {{rows.stamp, DamageReaction::BlowNormal}},
                           .end = [this] { Leap(-Ahead(), 0.02f); }},
                          Fall("backjump_fall", true),
                          {.clip = "backjump_ed"}},
                .kind = ActionKind::None};
  // Takes the row straight from the dark entry, since this flow is built for the other kinds too,
  // whose own pillar row is another one.
  Flow raiseDark{{{.clip = "ikaku", .hits = {{AllRows[Dark].pillar}}, .fires = All(darkPillars)}}};
  // The first rock goes at the player himself, the second to his front and side. Both flows throw
  // from the same two shells.
  Flow oneRock{{Splash("atk_head_r", OneRock, 1)}}, twoRocks{{Splash("atk_head_l", TwoRocks, 2)}};

 public:
  explicit Enemy1518(Kind kind = Young) : Dragon(1518), kind(kind) {
    m_AIBase.isStandAlone = m_AIBase.isNotCheckFirstTurn = emerges = true;
    appearance = {"contact01"};
    dead = {"death_a"};
    head = "head";
  }

  void SetUp() override {
    SetUpBoss();
    // Leaves each kind only the rows that ChooseAttack has a flow for. The rows that are not
    // listed still serve the steps for their hits.
    if (kind == Young) ChooseOnly({Near, rows.stamp, rows.dash, rows.ball, rows.breath});
    if (kind == Grown) ChooseOnly({Near, rows.ball, rows.breath, rows.walk, rows.pillar});
    if (kind == Old) ChooseOnly({Near, rows.middle});
    if (kind == Dark) ChooseOnly({Near, rows.middle, rows.far});
    individualAbility.CameraShake = true;
    individualSetting.EnableDeadCollision = true;
    individualSetting.RaidFilm = 1;
    // Young and dark ones share the first of the three bodies. A model that lacks one of the nodes
    // is passed over.
    const int body = kind == Grown ? 1 : kind == Old ? 2 : 0;
    for (int i = 0; i < 3; ++i)
      if (SceneObject* one = GetNode(Named("en_1518_0", ToText(i + 1)))) one->SetActive(i == body);
    ChangeMarker("spine");
    AddPart("head", 2.5f);
    AddPart("tail4", 2.5f);
    if (IsRaidBoss && IsRaidFirstEncount) appearance = {"event_magmadragon_op_body"};
    ShowEntrance();
    ShowBlows();
    if (kind == Dark) ShowDarkness();
    if (Form == 4) Wear({"EN1518_04_Aura_Body", "spine", {0, 4, 0}, {100, 90, 0}});
  }
  void Appear() override {
    Dragon::Appear();
    // Only the common entrance is followed by a greeting, as the one for raids has its own roar.
    if (appearance.clip == "contact01") Reserve(greet);
  }
  void OnLeave() override { dust = nullptr; }
  // Its fire goes out. What the dark ones have thrown flies on.
  void OnDead() override {
    dust = roaring = charge = nullptr;
    Clean(jet);
    for (Pillar& one : pillars) Clean(one);
    if (kind != Dark) Clean(ball);
    Clean(bomb);
  }

  Flow* ChooseAttack(int row) override {
    const bool isAhead = std::abs(TargetAngle()) <= 60;
    if (kind == Dark) {
      if (row == Near)
        return isAhead ? Draw({{&butt, 45}, {&spit, 30}, {&breathe, 20}, {&backJump, 5}})
                       : Draw({{&tail, 25}, {&halfTail, 40}, {&raiseDark, 25}, {&backJump, 10}});
      if (row == rows.middle) return Draw({{&raiseDark, 30}, {&stamp, 20}, {&dash, 10}, {&oneRock, 20}, {&spit, 20}});
      return row != rows.far
                 ? nullptr
                 : Draw({{&raiseDark, 20}, {&stamp, 20}, {&dash, 5}, {&oneRock, 15}, {&twoRocks, 15}, {&spit, 25}});
    }
    if (row == Near) {
      if (kind == Young) return isAhead ? Draw({{&butt, 70}, {&breathe, 30}}) : Draw({{&tail, 75}, {&breathe, 25}});
      // The old one does not strike with its head: it uses the tail even on a player right before
      // it.
      return kind == Grown && isAhead ? &butt : &tail;
    }
    // The weights add up to 1000, so pillar has 33% and throwBomb 15%. Those of the dark one add
    // up to 100 in each list.
    if (kind == Old)
      return row != rows.middle ? nullptr
                                : Draw({{&walkAndBreathe, 300},
                                        {&throwBomb, 150},
                                        {&pillar, 330},
                                        {&twoPillars, 165},
                                        {&manyPillars, 55}});
    // The grown one's stamp keeps the default 10 as well, so the row alone would not tell that
    // this flow is the young one's.
    if (kind == Young && row == rows.stamp) return &stamp;
    return row == rows.dash     ? &dash
           : row == rows.ball   ? &spit
           : row == rows.breath ? &breathe
           : row == rows.walk   ? &walkAndBreathe
           : row == rows.pillar ? &pillar
                                : nullptr;
  }

  void Think(Guideline guideline) override {
    const float side = std::abs(TargetAngle());
    const bool isAway = guideline == eAvoidL || guideline == eAvoidR || guideline == eBack;
    // At 100 degrees to the side eApproach dodges, while eTurn is left to Dragon and only dodges
    // from beyond 120.
    if (isAway || (guideline == eApproach && side > 90) || (guideline == eTurn && side > 120)) return Dodge();
    Dragon::Think(guideline);
  }

  void Notify(std::string_view event, int) override {
    if (event == "PressSmoke") {
      OnGround("PressSmoke", {}, 7);
      Shake(0.75f, 4);
    }
    if (event == "StepLSmoke" || event == "StepRSmoke") {
      const Vec3 foot = PlaceOf(event == "StepLSmoke" ? "L_toe_a" : "R_toe_a") + Ahead() * (1.5f * m_fBaseScale);
      EffectInstance::Request("StepSmoke", Ground::Flat(foot), 3 * m_fBaseScale);
      Shake(0.25f, 3);
      Play("dash_lp");
    }
  }

 private:
  // It jumps away from who is too close, or turns to him.
  void Dodge() {
    if (Calc::GetFRandom() < 0.2f) return Go(backJump);
    // Without the jump, four times in five, it turns to a player who is more than 90 degrees off
    // and otherwise goes back to Neutral().
    std::abs(TargetAngle()) > 90 ? void(Go(IsPlayerLeft() ? turnFarL : turnFarR)) : Neutral();
  }

  // Steps
  Step Butt(const char* clip) {
    return {.clip = clip, .hits = {{Head, DamageReaction::BlowNormal}}, .blows = {{}}, .begin = [this] { Warn(6); }};
  }
  // Each swing of the tail reaches another place.
  Step Lash(const char* clip, int row) {
    // Nine blows for the old one and six for the others, each 0.04 of the clip long. The limits 9
    // and 7 below go with these numbers.
    std::vector<Blow> blows;
    if (kind == Old)
      for (float from : {0.22f, 0.27f, 0.32f, 0.38f, 0.43f, 0.48f, 0.53f, 0.58f, 0.63f})
        blows.push_back({from, from + 0.04f});
    else
      for (float from : {0.31f, 0.36f, 0.41f, 0.53f, 0.58f, 0.63f}) blows.push_back({from, from + 0.04f});
    return {.clip = clip,
            .hits = {{row, DamageReaction::BlowNormal}},
            .blows = std::move(blows),
            .begin =
                [this] {
                  firstSwing = GetAtkID();
                  smokes = 0;
                },
            .each =
                [this, row] {
                  const uint32_t swing = GetAtkID() - firstSwing;
                  // swing is 0 before the first blow and then counts them. On its left the old one
                  // starts at row 1, so its eighth blow takes 1 + 5 = 6, and on the right 7 + 5 =
                  // 12. The others get to 2 + 3 = 5 and 6 + 3 = 9 with their sixth. The limit
                  // keeps the index within the nine entries of Swings, and the old one's ninth
                  // blow takes WholeTail instead.
                  if (swing < (kind == Old ? 9 : 7)) m_AIBase.SetCurrentAttackId(row + Swings[swing]);
                  if (kind != Old) return false;
                  if (swing == 9) m_AIBase.SetCurrentAttackId(WholeTail);
                  // Smoke comes with the third and the fourth blow, once each, because smokes
                  // moves on to the next.
                  if (swing == static_cast<uint32_t>(3 + smokes) && smokes < 2) {
                    ++smokes;
                    OnGround("PressSmoke", "tail4", 2.5f);
                  }
                  return false;
                }};
  }
  Step Raise(const char* clip, int row, float moment) {
    return {.clip = clip,
            .hits = {{row, DamageReaction::BlowMin}},
            .begin = [this] { hasRisen = false; },
            .each =
                [this, moment] {
                  // If all six pillars are still burning, RaiseOne() gives false, and the next
                  // frame tries again.
                  if (!hasRisen && ClipTime() >= moment) hasRisen = RaiseOne();
                }};
  }
  Step Splash(const char* clip, int row, std::size_t count) {
    return {.clip = clip, .hits = {{row}}, .fires = All(rocks, 0, count), .each = [this] {
              return Aim(0.030425966f, 0.30425966f);
            }};
  }
  // Asks for the fall as well as the height: backJump starts its leap near the ground, where the
  // height alone could end the step at once.
  Step Fall(const char* clip, bool turns) {
    return {.clip = clip,
            .until = Never,
            .each =
                [this, turns] {
                  if (turns) Turn(ToTarget());
                  Jump();
                  return leap.IsFalling() && object->Position().y <= 0;
                },
            .end =
                [this] {
                  Land();
                  SetUntouchable(false);
                }};
  }

  // Makes it untouchable, which only the end of a Fall step takes back in the jumps, so a flow
  // that leaps has to come to one. Speed and gravity count in frames, as Jump steps by DeltaFrame.
  void Leap(Vec3 velocity, float gravity) {
    leap = {velocity, gravity * m_fBaseScale};
    SetUntouchable(true);
  }
  void Jump() { Glide(leap.Step(DeltaFrame)); }
  bool Rush(float speed) {
    Glide(Ahead() * (speed * DeltaFrame));
    return (rushing -= DeltaFrame) < 0;
  }

  bool RaiseOne() {
    for (Pillar& one : pillars)
      if (!one.IsFlying()) {
        Fire(one);
        return true;
      }
    return false;
  }
  // One after the other, and then whenever one has burnt down.
  void RaiseMany() {
    // Raises at most one pillar a call. At 0.28 of the clip three moments have passed, so with two
    // burning a third is raised. From 0.35 on the limit is no longer 4 but all six, and each that
    // burns down is replaced until the clip ends.
    int wanted = 0, burning = 0;
    for (float moment : {0.13333334f, 0.2f, 0.26666668f, 0.35f}) wanted += ClipTime() >= moment;
    for (const Pillar& one : pillars) burning += one.IsFlying();
    if (burning < (wanted == 4 ? 6 : wanted)) RaiseOne();
  }

  // The charge grows from 0.196 of the clip, the player is asked from 0.223, and the throw is
  // settled at 0.587 or, if the answer comes later, with the answer. The step cannot end before
  // that, even when the clip is over, because it waits for hasRisen.
  bool Conjure() {
    if (ClipTime() >= 0.22346368f && answer == Quick::Running) answer = QuickTimeEvent(OneFlick(15));
    SetUntouchable(true);
    const bool isThrown = hasRisen;
    if (!charge && !isThrown && ClipTime() >= 0.19553073f) {
      // The bomb is not flying yet, but the charge is held on its object, which therefore has to
      // be in place first. OnFired places it again, as the dragon has turned meanwhile.
      bomb.Place();
      charge = EffectInstance::Hold("EN1518_Charge", bomb.object, 15 * m_fBaseScale);
      Play("spear_make_lp");
    }
    if (charge) Turn(ToTarget());
    if (!isThrown && ClipTime() >= 0.5865922f && answer != Quick::Running) {
      hasRisen = true;
      charge = nullptr;
      // Who has answered in time is spared the bomb, but the throw counts as settled all the same,
      // so the step can end.
      if (answer == Quick::Lost) Fire(bomb);
    }
    return ClipTime() >= 1 && hasRisen;
  }
  // The bomb may arrive when the dragon has no HP left or no target any more, and then nothing is
  // struck. Otherwise the player's invincibility is reset before the blow, so that it does not
  // stop it.
  void StrikeForSure() {
    if (IsDeadHP() || !GetTarget()) return;
    GetTarget()->ActBattle.battleParameter.invincible.Reset();
    Strike(SetAtkID(), Bomb, DamageReaction::BlowMin);
  }

  // What it looks like

  std::string_view DarkForm() const { return Form >= 6 ? "EN1519_06_" : "EN1518_"; }
  void Swing(const char* clip, float moment, float height, float degrees, float lean, bool isRight) {
    // Captures copies of the arguments, since it runs long after Swing has returned.
    At(clip, moment, [=, this] {
      EffectInstance::Request("EN1111_Swing", Ground::Flat(object->Position()) + Up * (height * m_fBaseScale),
                              Slash{.radius = 10 * m_fBaseScale, .seconds = 1}.Back(isRight),
                              object->Rotation() * Quat::Euler({lean, degrees, 0}));
    });
  }
  void ShowEntrance() {
    At("contact01", 0, [this] {
      dust = Surround("DigSmoke", {.size = 4});
      Play("dive_st");
    });
    At("contact01", 0.165f, [this] { SetAura(true); });
    At("contact01", 0.5217391f, [this] { dust = nullptr; });
    // The end of the greeting's step drops the roar too, for one that is over before the second
    // moment.
    for (auto [clip, from, to] :
         {std::tuple{"find", 0.2580645f, 0.7677419f}, std::tuple{"provocation", 0.4833333f, 0.7777778f}}) {
      At(clip, from, [this] {
        roaring = Surround("EN1518_Roar", {.offset = {0, 1, 3}}, Place("jaw"));
        Play("roar");
      });
      At(clip, to, [this] { roaring = nullptr; });
    }
    static constexpr const char* appears = "event_magmadragon_op_body";
    At(appears, 0, Effect{"EN1518_Appear_Flame", "head", {-0.4f, 0, 0}, {0, -90, 0}});
    At(appears, 0, Effect{"EN1518_Appear_St"});
    At(appears, 0.605f, Effect{"EN1518_Appear_Roar", "tongue"});
    At(appears, 0.616f, Effect{"EN1518_Appear_Grow", {}, {-4.5f, 2.6f, 15}});
    At(appears, 0.15f, "dive_st");
    At(appears, 0.5933334f, "roar");
    if (!IsRaidBoss) return;
    At("death_a", 0, Effect{"EN1518_Dead_Flame", "jaw", {0, 0.4f, 0.09f}});
    At("death_a", 0.4982321f, Effect{"EN1518_Dead_Smoke01", {}, {-0.5f, 0, 5}});
    At("death_a", 0.8411015f, Effect{"EN1518_Dead_Smoke02", {}, {-0.8f, 0, 4.4f}});
    At("death_a", 1.017893f, Effect{"EN1518_Dead_Burn", {}, {-0.2f, 0, -1.3f}});
  }
  void ShowBlows() {
    // It lands on its feet.
    Hits("throw_ed", 0, 0.2f);
    Hits("backjump_ed", 0, 0.2f);
    At("stump_ed", 0.02325581f, [this] {
      Play("stump_shockwave");
      OnGround("PressSmoke", {}, 10);
      Shake(1, 7);
    });
    At("atk_aim_breathwalk_lp", 0, Effect{"EN1518_BreathWalk", "tongue", {0, 0.75f, 1}, {-30, 0, 0}});
    // The dark ones play the same two tail clips but get other swings in ShowDarkness.
    if (kind == Dark) return;
    // Has to name the clips that tail is built with for this kind, or the swings would not show.
    const char *left = kind == Old ? "atk_tail_l2" : "atk_tail_l", *right = kind == Old ? "atk_tail_r2" : "atk_tail_r";
    const float out = kind == Old ? 0.2242206f : 0.3115814f, back = kind == Old ? 0.3800959f : 0.5291005f;
    Swing(left, out, 1.7f, 320, 5, true);
    Swing(left, back, 1.6f, 250, 6, false);
    Swing(right, out, 1.7f, 50, 5, false);
    Swing(right, back, 1.6f, 110, 6, true);
  }
  void ShowDarkness() {
    const auto named = [this](const char* effect) { return Named(DarkForm(), effect); };
    // effect is only a view of the text, here and in the shells below, so what Named gives has to
    // live as long as they do.
    ball.effect = named("Fire_Ball");
    for (DarkPillar& one : darkPillars) one.effect = named("Shout_FireStampDark");
    for (Rock& rock : rocks) rock.effect = named("Rock_Rock01");

    At("atk_tail_l", 0.3705664f, Effect{named("TailSwing_Act"), {}, {0, 5, 0}, {0, 0, 175}});
    At("atk_tail_l", 0.5823187f, Effect{named("TailSwing_Reverse"), {}, {0, -3, 0}, {0, 270, 0}});
    At("atk_tail_r", 0.3705664f, Effect{named("TailSwing_Act"), {}, {0, -2, 0}, {0, 0, 5}});
    At("atk_tail_r", 0.5823187f, Effect{named("TailSwing_Reverse"), {}, {0, 5, 0}, {0, 90, 180}});
    At("atk_tail_another_l_veltrane", 0.3158061f,
       Effect{named("Rock_SwingHead02"), {}, {-0.77f, 6.5f, 0.25f}, {5, 313.13f, 180}});
    At("atk_tail_another_r_veltrane", 0.3158061f,
       Effect{named("Rock_SwingHead02"), {}, {0.77f, -1, -0.25f}, {5, 58.47f, 0}});
    At("atk_ground_breath", 0.3853956f, Effect{named("Fire_Flash"), "jaw"});
    At(raiseDark, "ikaku", 0.3939962f, Effect{named("Shout_Shout"), "tongue"});
    // butt plays the same two clips, so these effects are tied to the flow as well; with the clip
    // alone, a plain head strike would splash rocks too.
    for (Flow* splash : {&oneRock, &twoRocks}) {
      const std::string_view clip = splash->steps[0].clip;
      At(*splash, clip, 0, Effect{named("Rock_HeadAura"), "tongue", {0, 1.5f, 0.65f}});
      At(*splash, clip, 0.3333333f, Effect{named("Rock_Smoke"), Itself, {0, 0, 5}});
    }
    At(twoRocks, "atk_head_l", 0.310559f, Effect{named("Rock_SwingHead01"), Itself, {-2, 9, 1}, {5, 75, 210}});
    At(oneRock, "atk_head_r", 0.310559f, Effect{named("Rock_SwingHead01"), Itself, {0, 1, -3}, {355, 285, 330}});

    Wear({named("Darkness_MistSpine"), "spine", {0, 0.25f, 0}, {90, 90, 0}});
    Wear({named("Darkness_MistA"), "wing_L_finger_a", {6, 1.8f, 1.6f}, {75, 90, 10}});
    Wear({named("Darkness_MistA"), "wing_R_finger_a", {6, 1.8f, -1.6f}, {75, 90, 350}});
    for (auto finger : {"wing_L_finger_b", "wing_R_finger_b"})
      Wear({named("Darkness_MistB"), finger, {-4.3f, 2.6f, 0}, {0, 0, 60}});
    for (auto finger : {"wing_L_finger_c", "wing_R_finger_c"})
      Wear({named("Darkness_MistC"), finger, {-3, 1.25f, 0}, {0, 0, 70}});
  }
};

using Enemy1518_01 = Enemy1518;
// A kind other than Young needs a class whose constructor passes it on. The names declared with
// using share a class and can differ only by what is read at run time, such as Form.
struct Enemy1518_02 : Enemy1518 {
  Enemy1518_02() : Enemy1518(Grown) {}
};
struct Enemy1518_03 : Enemy1518 {
  Enemy1518_03() : Enemy1518(Old) {}
};
using Enemy1518_04 = Enemy1518;
struct Enemy1519_05 : Enemy1518 {
  Enemy1519_05() : Enemy1518(Dark) {}
};
using Enemy1519_06 = Enemy1519_05;
using Enemy1519_07 = Enemy1519_05;
using Enemy1519_08 = Enemy1519_05;

}  // namespace

ENEMY(Enemy1518_01)
ENEMY(Enemy1518_02)
ENEMY(Enemy1518_03)
ENEMY(Enemy1518_04)
ENEMY(Enemy1519_05)
ENEMY(Enemy1519_06)
ENEMY(Enemy1519_07)
ENEMY(Enemy1519_08)
