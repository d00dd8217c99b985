/*
 * Drives a boss through Flows, which are lists of animation steps that carry the row of their
 * hits, the windows of their blows and the shells they fire. ChooseAttack turns a row into a flow
 * by drawing from lists that depend on the kind and on anger. The kind also sets the row numbers,
 * so it has to be initialised before the flows that read them. SetUp makes the wire's pivot and
 * ties effects to moments of clips. Appear resets what a fight has changed, and CheckHitAction can
 * break into a running attack with a collapse.
 */
#include "definitions/global.hpp"
#include "enemies/scripts/dragon.hpp"
#include "enemies/trajectory.hpp"

namespace {

// A dragon that fights with swords of crystal on its wings. It chops and whirls, throws javelins, and goes down when it
// has lost much. At half its HP it gets violent: it glows, dances with its swords and strikes from above. Some thrust
// and cleave besides, others tie the player to a wire and charge at him.
class Enemy1540 : public Dragon {
 protected:
  // Only Spears draws thrust and cleave, and only Wires draws charge. An object keeps the kind it
  // was built with.
  enum Kind { Plain, Spears, Wires };

 private:
  enum Attack { Near, Slash, Whirl, StrikeRow, Dance, DanceFinish, First, Second };  // the last two are their own
  static constexpr const char *WingL = "wing_l_hand", *WingR = "wing_r_hand", *Spine = "spine02";
  static constexpr const char *TipL = "sword_l_4", *TipR = "sword_r_4";

  // Five fall in a fan before the enemy. One bends aside and then flies at the player.
  struct Javelin : Shell {
    // Without a goal it is the javelin that bends. A goal is given in the enemy's own axes, x
    // aside and z ahead.
    Javelin(EnemyScript* owner, const char* muzzle, std::optional<Vec3> goal = {})
        : Shell(owner, 0.2553421f), muzzle(muzzle), goal(goal) {
      life = 5;
      endsAtHit = true;
    }
    const char* muzzle;
    std::optional<Vec3> goal;  // from the enemy
    Vec3 way;
    float bend = 0;  // degrees

    // A javelin with a goal gets its direction here once, so the fan does not follow when the
    // enemy turns later. Without the muzzle node it starts five units above the enemy and uses the
    // enemy's rotation instead of the node's.
    void OnFired() override {
      const SceneObject *node = owner->GetNode(muzzle), &enemy = *owner->object;
      const Vec3 from = node ? node->Position() : enemy.Position() + Up * 5,
                 axis = (node ? *node : enemy).Rotation() * Up;
      object->Position(from);
      if (goal) way = Normalize(Ground::Flat(enemy.Position() + enemy.Rotation() * *goal) - from);
      // The bend gets the sign opposite to the player's angle from the reversed muzzle axis, seen
      // from above. An angle of exactly 0 gives -90.
      bend = Ground::Turn(Ground::Flat(-axis), Ground::Way(from, Target())) >= 0 ? -90.0f : 90.0f;
      Loop("EN1540_CrystalJavelin_Bullet", {}, {90, 0, 0});
    }
    void OnMove() override {
      // The sideways part is half a sine wave: 0 at the start, 1 at 0.2 seconds, when a level
      // flight points about 45 degrees aside, and 0 again at 0.4. Until 0.5 seconds it still
      // follows the player, then the last direction stays, so he can step out of its way.
      if (!goal && Age() <= 0.5f) {
        const Vec3 straight = Normalize(Target() - object->Position());
        const float part = Age() <= 0.4f ? std::sin(Age() / 0.4f * 180 * DegreesToRadians) : 0;
        way = Normalize(straight + Ground::Turned(straight, bend) * part);
      }
      const Vec3 here = object->Position() + way * (20 * owner->DeltaSecond);
      // The height stops at 0 so that the burst lies on the ground, while the test below uses the
      // height before that and ends the flight. The distance is taken from the map's origin, not
      // from the enemy.
      object->Position({here.x, std::max(here.y, 0.0f), here.z});
      if (way != Vec3()) object->Rotation(Quat::Look(way));
      if (here.y <= 0 || Magnitude(here) > Trajectory::MapLimit) Lose();
    }
    // The turn of the flight is dropped first, or the hit effect would lie along the javelin's
    // path.
    void OnBurst() override {
      Play("shot_hit");
      object->Rotation({});
      OneShot("EN1540_CrystalJavelin_Hit");
    }
  };
  // From a wing to the ground behind the player.
  struct Wire : Shell {
    explicit Wire(Enemy1540* owner) : Shell(owner, ShotAt), enemy(owner) {
      life = 0.7f;
      // A fraction of life: 0.7 * 0.71428573 is 0.5 seconds, just the time OnMove takes to bring
      // the tip to the ground. Change the three numbers together.
      hitTo = 0.71428573f;
      shape = Cylinder{0.1f, 0.1f};
      endsAtHit = true;
      row = First;
    }
    // The moment in the clip at which the wire leaves. Charge turns to the player until then, and
    // ShowArts shows the muzzle effect at it.
    static constexpr float ShotAt = 0.24454997f;
    Enemy1540* enemy;
    Vec3 aim;

    // The aim stays where the player stood at the shot. OnMove puts the tip in its place before
    // the effect is spanned between it and the pivot.
    void OnFired() override {
      aim = Ground::Flat(Target()) + Up;
      OnMove();
      Loop(Span("EN1540_Wire", enemy->pivot, object));
    }
    // The start is read from the pivot anew, so the wire stays on the moving wing. The aim lies
    // one unit above the ground, which carries the line on behind the player: from a pivot at
    // height 5 and a player 20 units away it drops 4 units in 20 and lands at 25. After 0.25
    // seconds the tip is halfway.
    void OnMove() override {
      const Vec3 from = enemy->pivot->Position(), way = Normalize(aim - from);
      object->Position(Lerp(from, Trajectory::GroundPoint(from, way), std::min(Age() / 0.5f, 1.0f)));
      if (way != Vec3()) object->Rotation(Quat::Look(way));
    }
    void OnHit() override { OneShot("EN1540_Wire_Hit"); }
  };

  static constexpr Flow* Comes = nullptr;  // no attack: it walks to the player

  const Kind kind;
  // Plain draws no flow that uses First (6) or Second (7), so it takes these numbers again: middle
  // 6, javelins 7, far 8. The other kinds have 8, 9 and 10. Members are initialised in the order
  // of their declaration, so kind must stay above these, and these above shoot, which reads
  // javelinRow.
  const int middle = kind == Plain ? 6 : 8, javelinRow = middle + 1, far = middle + 2;

  Javelin javelins[6]{
      {this, "eff09__AqOf__", Vec3{-3.51f, 0, 28.51f}},  {this, "eff10__AqOf__", Vec3{-10.11f, 0, 26.24f}},
      {this, "eff11__AqOf__", Vec3{-13.87f, 0, 20.75f}}, {this, "eff13__AqOf__"},
      {this, "eff14__AqOf__", Vec3{8.06f, 0, 28.66f}},   {this, "eff15__AqOf__", Vec3{12.36f, 0, 25.81f}}};
  // Made in SetUp. The wire and GetWireConnectPosition use it without a check, so neither may run
  // before that.
  Handle<SceneObject> pivot;  // of the wire
  Wire line{this};
  EnemyUtility::SpecialDownChecker wounds{0.25f, 0.5f, 3};
  // The first sums the seconds of charge's wind-up across two steps. The loop goes on until 8
  // seconds if the wire has hit, until 4 if not, and its clip must have run through once. The
  // second is the part of the lunge already covered, from 0 to 1. Steps of charge reset both when
  // they begin.
  float charged = 0, lunged = 0;
  float glowing = 0;  // seconds

  Flow rage{{{.clip = "provocation"}}};
  Flow threaten{.steps = {{.clip = "ikaku"}}, .kind = ActionKind::Attack};
  Flow collapse{.steps = {{.clip = "dmg_head_down"}, {.clip = "dmg_down_lp"}, {.clip = "dmg_down_ed"}},
                .kind = ActionKind::Attack};
  // The first step names the row and gives the warning; the window of the blow is in the second,
  // as fractions of its clip.
  Flow chop{{{.clip = "atk_swd_horizon_n_pre", .hits = {{Slash}}, .begin = [this] { Warn(7); }},
             {.clip = "atk_swd_horizon", .blows = {{0.02f, 0.25f}}}}};
  Flow whirl{{{.clip = "atk_swd_round_n_pre", .hits = {{Whirl, DamageReaction::BlowMin}}, .begin = [this] { Warn(5); }},
              {.clip = "atk_swd_round", .blows = {{}}}}};
  // The windows open together with the sword trails in ShowDance: 0.277 for the right wing and
  // 0.905 for the left in the first clip, 0.425 and 0.944 in the second. Moving one means moving
  // the other.
  Flow dance{{{.clip = "atk_swd_dance_n_pre", .hits = {{Dance}}},
              {.clip = "atk_swd_dance_atk", .blows = {{0.277f, 0.34f}, {0.905f, 0.97f}}},
              {.clip = "atk_swd_dance_atk_lp", .blows = {{0.425f, 0.48f}, {0.944f, 0.99f}}},
              {.clip = "atk_swd_dance_atk_finish",
               .hits = {{DanceFinish, DamageReaction::BlowMin}},
               .blows = {{0.46f, 0.65f}}}}};
  Flow strike{{{.clip = "atk_f_somer_n", .hits = {{StrikeRow, DamageReaction::BlowMin}}, .begin = [this] { Warn(6); }},
               {.clip = "atk_f_somer_act", .blows = {{0.34f, 0.6f}}}}};
  Flow shoot{{{.clip = "atk_shot_st", .hits = {{javelinRow}}}, {.clip = "atk_shot_ed", .fires = All(javelins)}}};
  // First and Second are thrust and cleave for Spears but wire and lunge for Wires. They can share
  // the numbers because no kind draws from both sets.
  Flow thrust{
      {{.clip = "atk_charge_st_n_pre", .hits = {{First}}}, {.clip = "atk_charge_hit", .blows = {{0.03f, 0.25f}}}}};
  Flow cleave{{{.clip = "atk_swd_horizon_d_pre", .hits = {{Second, DamageReaction::BlowMiddle}}},
               {.clip = "atk_swd_horizon", .blows = {{0.02f, 0.25f}}}}};
  // It takes its time with who hangs on the wire.
  Flow charge{
      {{.clip = "atk_shot_ed", .hits = {{First}}, .fires = {&line}, .each = [this] { return Aim(0, Wire::ShotAt); }},
       {.clip = "atk_charge_st_b_pre",
        .hits = {{Second}},
        .begin = [this] { charged = 0; },
        .each = [this] { charged += DeltaSecond; }},
       {.clip = "atk_charge_st_b_pre_lp",
        .until = Never,
        .each = [this] { return (charged += DeltaSecond) >= (line.HasHit() ? 8 : 4) && ClipTime() >= 1; }},
       {.clip = "atk_charge_hit",
        .blows = {{0.03f, 0.25f}},
        .begin = [this] { lunged = 0; },
        .each = [this] { return Lunge(); }}}};

 public:
  explicit Enemy1540(Kind kind = Plain) : Dragon(1540), kind(kind) {
    // Once begun, the anger does not run out by time. The ratio 0.5 is repeated in Appear, and the
    // two have to agree.
    anger.flow = &rage;
    anger.checker = EnemyUtility::RatioChecker({{0.5f, 1}});
    anger.frames = Never;
    appearance = {"contact02_veltrane"};
    dead = {"death_a"};
  }
  Vec3 GetWireConnectPosition() override { return pivot->Position(); }

  // The effects are tied here and not in the constructor: ShowArts and SetUpMist read EnemyId and
  // Form, which must be known by then.
  void SetUp() override {
    SetUpBoss();
    tint.reddens = false;  // but for its ashes, see Glow
    ChooseOnly({Near, middle, far});
    individualSetting.EnableDeadCollision = true;
    using enum Definition::EnemyAnotherTypeCategory;
    individualSetting.RaidFilm = GetCategory() == Large ? 15 : GetCategory() == Small ? 16 : 14;
    // This replaces the clip set in the constructor, so effects tied to that clip do not show in
    // such a fight.
    if (IsRaidBoss && IsRaidFirstEncount) appearance = {"op"};
    ChangeMarker(Spine);
    // A model without the hand node still needs a pivot, so it then hangs on the enemy itself,
    // with an offset that suits its middle.
    SceneObject* wing = Node(WingR);
    pivot = SceneObject::New("nodeWirePivot", wing ? wing : object);
    pivot->localPosition = wing ? Vec3{1.2f, 0, 4.75f} : Vec3{1, 2, 1};
    ShowEntrance();
    ShowSwords();
    ShowDance();
    ShowArts();
    SetUpMist();
  }
  // One that has lost half its HP before is violent from the start.
  void Appear() override {
    // Whatever the last fight left in the glow and the wounds is reset here. The wounds then start
    // from the HP it has now, and they are locked while it is immortal.
    Dragon::Appear();
    glowing = 0;
    wounds = EnemyUtility::SpecialDownChecker(0.25f, 0.5f, 3);
    wounds.SetBeginHPRatio(GetHPRate());
    wounds.IsLock = IsImmortal();
    if (!IsImmortal() && GetHPRate() <= 0.5f) {
      GetAngry();
      // This is the end of the fade in Glow, so the full colour is there at once instead of after
      // five seconds.
      glowing = 5;
    }
  }
  void Shimmer() override { Glow(); }
  // The dead are sorted out before the wounds are asked, so a last blow does not lead to a
  // collapse. Idle is forced first, so that collapse does not start out of a running attack.
  void CheckHitAction() override {
    Dragon::CheckHitAction();
    if (IsDeadHP() || !wounds.CheckSpecialDownDamage(GetHPRate())) return;
    SetForceIdleAction();
    Go(collapse);
  }

  // A null flow has two sources, a draw of Comes and a row that is not handled. Only in the middle
  // and far rows does it start the walk. The near lists have no Comes, so there it needs no
  // answer.
  Flow* ChooseAttack(int row) override {
    Flow* attack = row == Near ? ChooseNear() : row == middle ? ChooseMiddle() : row == far ? ChooseFar() : nullptr;
    if (!attack && (row == middle || row == far)) Go(walk);
    return attack;
  }

 private:
  // The dance is drawn only in anger, whatever the kind, and Plain strikes from above only then
  // too. The weights do not always add up to 100: both lists of Wires come to 80, so adding an
  // entry shifts the odds of the others.
  Flow* ChooseNear() {
    switch (kind) {
      case Spears:
        return IsAngry() ? Draw({{&chop, 15}, {&whirl, 15}, {&strike, 15}, {&dance, 14}, {&thrust, 20}, {&cleave, 20}})
                         : Draw({{&chop, 30}, {&whirl, 43}, {&strike, 25}, {&threaten, 2}});
      case Wires:
        return IsAngry() ? Draw({{&chop, 10}, {&whirl, 10}, {&strike, 10}, {&dance, 20}, {&charge, 30}})
                         : Draw({{&chop, 35}, {&whirl, 30}, {&strike, 10}, {&threaten, 5}});
      default:
        return IsAngry() ? Draw({{&chop, 15}, {&whirl, 25}, {&strike, 25}, {&dance, 30}, {&threaten, 5}})
                         : Draw({{&chop, 45}, {&whirl, 45}, {&threaten, 10}});
    }
  }
  // Comes takes a share in each of these lists, which lets the enemy close in instead of
  // attacking. Plain has the strike here only in anger, Wires not at all.
  Flow* ChooseMiddle() {
    switch (kind) {
      case Spears:
        return IsAngry() ? Draw({{&strike, 15}, {&shoot, 25}, {&thrust, 20}, {&cleave, 20}, {Comes, 20}})
                         : Draw({{&strike, 10}, {&shoot, 44}, {&thrust, 5}, {&cleave, 5}, {Comes, 35}, {&threaten, 1}});
      case Wires:
        return IsAngry() ? Draw({{&shoot, 35}, {&charge, 25}, {Comes, 40}})
                         : Draw({{&shoot, 30}, {&charge, 35}, {Comes, 30}});
      default:
        return IsAngry() ? Draw({{&strike, 20}, {&shoot, 40}, {Comes, 35}, {&threaten, 5}})
                         : Draw({{&shoot, 50}, {Comes, 35}, {&threaten, 5}});
    }
  }
  // Walking has the greatest weight for Plain and Wires, and Wires draws the same way whether
  // angry or not. The javelins fly from here for the other two kinds.
  Flow* ChooseFar() {
    switch (kind) {
      case Spears:
        return IsAngry() ? Draw({{&shoot, 35}, {&thrust, 30}, {Comes, 35}})
                         : Draw({{&shoot, 30}, {&thrust, 10}, {Comes, 59}, {&threaten, 1}});
      case Wires: return Draw({{&charge, 20}, {Comes, 80}});
      default: return IsAngry() ? Draw({{&shoot, 35}, {Comes, 65}}) : Draw({{&shoot, 30}, {Comes, 65}, {&threaten, 5}});
    }
  }

  // Eight units ahead
  bool Lunge() {
    // The clip's time from about 0.051 to 0.119 becomes a part from 0 to 1. Only what is new since
    // the last frame is moved: from 0.3 to 0.5 gives 8 * 0.2 = 1.6 units, and the sum is 8 at any
    // frame rate. The false at the end leaves it to the clip to end the step.
    const float part = Calc::RatioLimit(ClipTime() - 0.050847456f, 0.06779661f);
    if (part > lunged) Glide(Ahead() * (8 * (part - std::exchange(lunged, part))));
    return false;
  }

  // What it looks like

  // Its crystals take another colour, two seconds after it got angry.
  void Glow() {
    static constexpr struct {
      uint8_t r, g, b;
      uint8_t lightR, lightG, lightB;
    } colors[]{{215, 154, 146, 255, 255, 255}, {255, 122, 122, 139, 0, 129}, {240, 0, 48, 0, 44, 255},
               {0, 229, 216, 3, 39, 33},       {0, 229, 216, 3, 39, 33},     {108, 108, 108, 147, 147, 147},
               {171, 25, 25, 222, 222, 222},   {70, 59, 139, 131, 131, 131}};
    if (IsAngry()) glowing = std::min(glowing + DeltaSecond, 5.0f);
    // Colours of their own exist for 1541 with Form 1 to 7; anything else takes the first entry.
    // The upper bound keeps the index inside the eight entries.
    const auto& one = colors[EnemyId == 1541 && Form > 0 && Form < 8 ? Form : 0];
    // 2 seconds give 0, 3.5 give 0.5 and 5 give 1. The count rises only in anger and stops at 5.
    const float part = std::clamp((glowing - 2) / 3, 0.0f, 1.0f);
    Tint("kasan", Lerp(Color{}, Color32{one.r, one.g, one.b}.ToColor(), part),
         Lerp(Color{0, 0, 0, 0}, Color32{one.lightR, one.lightG, one.lightB}.ToColor(), part));
  }
  // The same effect for either hand, with the turns mirrored: 355 degrees on the left is 5 degrees
  // back, against 5 forward on the right.
  static Effect AtWing(std::string_view name, bool isLeft) {
    return isLeft ? Effect{name, WingL, {-0.1f, 0, 0}, {270, 355, 0}} : Effect{name, WingR, {-0.1f, 0, 0}, {90, 5, 0}};
  }
  // They stay where its swords have been.
  void AfterImages(const Flow& flow, std::string_view name, const char* clip, std::initializer_list<float> moments,
                   bool isLeft) {
    // The wing is looked up when the moment comes, and the image is put at its place in the world,
    // not hung on the node, so it stays behind as the wing moves on. Without the node no image
    // appears.
    for (float moment : moments)
      At(flow, clip, moment, [this, effect = AtWing(name, isLeft)] {
        if (const SceneObject* wing = Node(*effect.node)) ShowAt(wing->Position(), wing->Rotation(), effect);
      });
  }

  void ShowEntrance() {
    At("op", 0.0634591f, Effect{"EN1540_Appear_Spark", {}, {0, 10, 5}});
    At("op", 0.19153109f, AtWing("EN1540_Appear_Sword", false));
    At("op", 0.19153109f, AtWing("EN1540_Appear_Aura", false));
    At("op", 0.20306912f, Effect{"EN1540_Appear_Hibana", WingR, {-0.1f, 0, 4.5f}, {90, 5, 0}});
    At("op", 0.26537442f, Effect{"EN1540_Appear_Slash", {}, {-4.3f, 0.69f, 2.4f}, {347.57f, 13.14f, 355.62f}});
    At("op", 0.26537442f, Effect{"EN1540_Appear_AfterImage"});
    At("op", 0.52267224f, Effect{"EN1540_Appear_Roar", "jaw"});
    At("op", 0.053846154f, "gladiator_crap");
    At("op", 0.1923077f, "gladiator_cristal");
    At("op", 0.2769231f, "gladiator_swing");
    At("op", 0.41538462f, "gladiator_stance");
    At("op", 0.53846157f, "gladiator_roar");
    // It hangs on the usual entrance clip and therefore does not show when SetUp has chosen "op".
    if (kind == Wires)
      At("contact02_veltrane", 0.0497946f, Effect{"EN1541_03_AppearSphere", {}, {-2.64f, 4.14f, 9.82f}, {0, 180, 0}});
  }
  void ShowSwords() {
    At("atk_swd_horizon_n_pre", 0.3911343f, AtWing("EN1540_Chopping_Sword", false));
    // Cleave plays this clip too. Tying the effect to the flow and not just to the clip keeps the
    // look of the chop out of the cleave.
    At(chop, "atk_swd_horizon", 0, AtWing("EN1540_Chopping_Aura", false));
    At(chop, "atk_swd_horizon", 0.019256607f, Effect{"EN1540_Chopping_Slash"});
    AfterImages(chop, "EN1540_Chopping_AfterImage", "atk_swd_horizon",
                {0.03582624f, 0.044782802f, 0.05373936f, 0.06269592f, 0.07165248f}, false);

    for (bool isLeft : {false, true}) {
      At("atk_f_somer_n", 0.5840708f, AtWing("EN1540_SwordStrike_Sword", isLeft));
      At("atk_f_somer_act", 0.15859409f, AtWing("EN1540_SwordStrike_Aura", isLeft));
      // The images run from 0.257 to 0.334 and so lead up to the blow, whose window opens at 0.34.
      // The hit effect below follows at 0.343.
      AfterImages(strike, "EN1540_SwordStrike_AfterImage", "atk_f_somer_act",
                  {0.25717962f, 0.29147023f, 0.30004287f, 0.30861554f, 0.3214745f, 0.33433348f}, isLeft);
    }
    At("atk_f_somer_act", 0.18002571f, Effect{"EN1540_SwordStrike_Trail", {}, {0, 11, 4}});
    At("atk_f_somer_act", 0.34290615f, Effect{"EN1540_SwordStrike_Hit", {}, {0, 0, 21}});
  }
  void ShowDance() {
    static constexpr const char *first = "atk_swd_dance_atk", *again = "atk_swd_dance_atk_lp",
                                *last = "atk_swd_dance_atk_finish", *image = "EN1540_SwordDance_AfterImage";
    // One swing of one wing: the aura comes first, the trail starts with the blow and the splash
    // follows near its end. For the first swing that is 0.207, 0.277 and 0.396.
    const auto swing = [&](const char* clip, bool isLeft, float aura, float locus, float splash) {
      const char* tip = isLeft ? TipL : TipR;
      At(clip, aura, AtWing("EN1540_SwordDance_Aura", isLeft));
      At(clip, locus,
         Effect{isLeft ? "EN1540_SwordDance_Swordlocus_L" : "EN1540_SwordDance_Swordlocus_R", tip, {}, {270, 180, 0}});
      At(clip, splash, Effect{"EN1540_SwordDance_Splash", tip, {-4.5f, 1, 0}, {0, 270, 180}});
    };
    for (bool isLeft : {false, true}) At("atk_swd_dance_n_pre", 0.53590566f, AtWing("EN1540_SwordDance_Sword", isLeft));
    swing(first, false, 0.2072575f, 0.2770412f, 0.3956734f);
    swing(first, true, 0.8353106f, 0.90509427f, 0.97f);
    AfterImages(dance, image, first, {0.2770412f, 0.30495465f, 0.33286813f}, false);
    AfterImages(dance, image, first, {0.90509427f, 0.9330077f, 0.96092117f}, true);
    swing(again, false, 0.37f, 0.42555556f, 0.5f);
    swing(again, true, 0.88888896f, 0.9444445f, 0.97f);
    AfterImages(dance, image, again, {0.42555556f, 0.44777778f, 0.47000003f}, false);
    AfterImages(dance, image, again, {0.9444445f, 0.9666667f, 0.98f}, true);

    for (bool isLeft : {false, true}) {
      At(last, 0.39428902f, AtWing("EN1540_SwordDance_Aura", isLeft));
      AfterImages(dance, image, last, {0.41736373f, 0.4404384f, 0.4635131f, 0.47505045f, 0.48658785f}, isLeft);
    }
    // In the finish both wings strike at once, and the trails are placed from the enemy, about 16
    // units to either side, instead of on the sword tips.
    At(last, 0.4614941f, Effect{"EN1540_SwordDance_Swordlocus_R", {}, {16.04f, 1, -0.3f}, {15, 175, 165}});
    At(last, 0.4614941f, Effect{"EN1540_SwordDance_Swordlocus_L", {}, {-15.96f, 1, 0}, {15, 185, 15}});
  }
  void ShowArts() {
    // The same moment as the firing in Javelin's constructor, written out again, so the sound has
    // to be changed along with it.
    At(shoot, "atk_shot_ed", 0.2553421f, [this] { m_SEBase.Play("shot_half"); });
    for (const Javelin& javelin : javelins)
      At(shoot, "atk_shot_ed", javelin.firedAt,
         Effect{"EN1540_CrystalJavelin_Muzzle", javelin.muzzle, {}, {180, 0, 0}});
    // The offset repeats the pivot's place on the wing from SetUp, so that the flash sits where
    // the wire begins. The flow is named because shoot uses the same clip.
    At(charge, "atk_shot_ed", Wire::ShotAt, Effect{"EN1540_Wire_Muzzle", WingR, {1.2f, 0, 4.75f}});

    const std::string_view form = EnemyId == 1541 && Form >= 5 ? "EN1541_05_" : "EN1540_";
    At("atk_charge_st_n_pre", 0, Effect{Named(form, "Thrust_St"), WingR, {0, 0, 3}, {0, 96, 0}});
    At("atk_charge_st_n_pre", 0.23921569f, Effect{Named(form, "Thrust_Aura"), "sword_r_1"});
    At("atk_charge_st_n_pre", 0.4124183f, Effect{Named(form, "Thrust_Charge"), WingR, {-0.5f, 0, 0}, {0, 277, 0}});
    // Charge also ends with this clip, and tying the effect to thrust keeps it out of there.
    At(thrust, "atk_charge_hit", 0.035587188f,
       Effect{.name = Named(form, "Thrust_Bullet"), .node = TipR, .keepsTurn = true});
    At("atk_swd_horizon_d_pre", 0, Effect{Named(form, "Cleave_Sign")});
    // During the wind-up the lights run along the right sword, from its first node to its tip.
    static constexpr struct {
      float moment;
      const char* node;
      float offset;
    } starts[]{{0.3361041f, "sword_r_1", -3},
               {0.54210335f, "sword_r_2", -2.5f},
               {0.7444886f, "sword_r_3", -2.1f},
               {0.96133f, "sword_r_4", 0}};
    for (auto& start : starts)
      At("atk_swd_horizon_d_pre", start.moment, Effect{Named(form, "Cleave_Start"), start.node, {start.offset, 0, 0}});
    At(cleave, "atk_swd_horizon", 0, Effect{Named(form, "Cleave_Aura"), "sword_r_1"});
  }

  void SetUpMist() {
    if (EnemyId == 1540 && Form == 1) {
      Wear({"EN1540_01_Aura_Body", Spine});
      Wear({"EN1540_01_Aura_Arm", WingL, {-0.5f, 0, 0}, {0, -5, 0}});
      Wear({"EN1540_01_Aura_Arm", WingR, {-0.5f, 0, 0}, {0, 5, 0}});
    }
    if (kind == Plain) return;
    // Plain has left by now, so the last prefix stands for any Form other than 2, 3 and 4.
    const std::string_view form = Form == 2   ? "EN1540_DarknessMist_"
                                  : Form == 3 ? "EN1541_03_Mist_"
                                  : Form == 4 ? "EN1541_04_Mist_"
                                              : "EN1541_05_Mist_";
    Wear({Named(form, "Spine"), Spine});
    for (auto wing : {WingL, WingR})
      Wear(kind == Wires ? Effect{Named(form, "Arm"), wing, {-0.5f, 0, 0}, {0, 0, 355}}
                         : Effect{Named(form, "Arm"), wing});
  }
};

using Enemy1540_01 = Enemy1540;
using Enemy1541 = Enemy1540;
using Enemy1541_01 = Enemy1540;
// The aliases _05, _06 and _07 below are this same type, so a change here reaches them too.
struct Enemy1541_02 : Enemy1540 {
  Enemy1541_02() : Enemy1540(Spears) {}
};
// Also the type behind _04.
struct Enemy1541_03 : Enemy1540 {
  Enemy1541_03() : Enemy1540(Wires) {}
};
using Enemy1541_04 = Enemy1541_03;
using Enemy1541_05 = Enemy1541_02;
using Enemy1541_06 = Enemy1541_02;
using Enemy1541_07 = Enemy1541_02;

}  // namespace

ENEMY(Enemy1540)
ENEMY(Enemy1540_01)
ENEMY(Enemy1541)
ENEMY(Enemy1541_01)
ENEMY(Enemy1541_02)
ENEMY(Enemy1541_03)
ENEMY(Enemy1541_04)
ENEMY(Enemy1541_05)
ENEMY(Enemy1541_06)
ENEMY(Enemy1541_07)
