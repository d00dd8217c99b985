/*
 * A boss in one class with two behaviours, split by the constant changes. With it, Change swaps
 * blades for guns and back, and Shoot paces guns, cannons and missiles; without it, ChooseAttack
 * draws from waves, pillars, a laser and a magnet as well as blades. The flows fire shells that
 * are members of the boss. The missile attack hinges on answer: LaunchMissiles sets it from the
 * key prompt, and missiles in flight read it to turn on the player. ShowAttacks ties boosters,
 * trails, sounds and smoke to the clips.
 */
#include <deque>

#include "base/change.hpp"
#include "base/format.hpp"
#include "enemies/enemy_script.hpp"

namespace {

// Its boosters: two at each elbow, one at each leg.
struct Jet {
  const char* limb;
  Vec3 offset, degrees;
};
// The order is fixed by Boost: bit i of its mask lights Jets[i], places 0 to 3 count as elbows,
// and 1 and 3 as the second jet of theirs.
constexpr Jet Jets[]{{"L_hunmmer4", {-0.75f, 1, -0.3f}, {-90, 0, 0}},
                     {"L_hunmmer4", {0.75f, 1, -0.3f}, {-90, 0, 0}},
                     {"R_hunmmer4", {-0.75f, 1, -0.3f}, {-90, 0, 0}},
                     {"R_hunmmer4", {0.75f, 1, -0.3f}, {-90, 0, 0}},
                     {"L_reg4", {0, 0.1f, -1.25f}, {}},
                     {"R_reg4", {0, 0.1f, -1.25f}, {}}};

// A huge machine, which no hit moves. With its blades it slashes in long combinations and rushes. When it has lost
// much of its HP it may cool down and change: then it fires its guns and cannons, and now and then all its missiles.
// Its kin cannot change, but set the ground on fire and shoot waves, a laser and a magnetic field.
class Enemy1311 : public EnemyScript {
  // Two sets of rows share numbers: 6 is Shooting for the one that changes and MagneticRow for its
  // kin, 8 is CannonRow or Middle. From 6 on, a row means nothing until changes is known.
  enum Attack {
    Near,
    SlashRow,
    SweepRow,
    StunRow,
    FinishRow,
    RushRow,
    // Of the one that changes
    Shooting = 6,
    GunRow,
    CannonRow,
    MissileRow,
    // Of its kin
    MagneticRow = 6,
    LaserRow,
    Middle,
    PillarRow,
    BoomRow,
    Far
  };
  static constexpr const char *ArmL = "L_blede3", *ArmR = "R_blede3", *LegL = "L_reg4", *LegR = "R_reg4";

  struct Looks {
    const char *fire, *laser, *laserStart, *slash, *magnet, *auraL, *auraR;
  };
  static constexpr Looks Older{"EN1311_Fire_Stamp_Dark", "EN1311_LaserEffect", "EN1311_LaserStart", "EN1311_Slash",
                               "EN1311_MagneEffect",     "EN1311_HandAuraL",   "EN1311_HandAuraR"};
  static constexpr Looks Newer{"EN1312_03_Fire_Stamp_Dark", "EN1312_03_LaserEffect", "EN1312_03_LaserStart",
                               "EN1312_03_Slash",           "EN1311_MagneEffect",    "EN1312_03_HandAuraL",
                               "EN1312_03_HandAuraR"};

  // What falls as it flies, until it is on the ground.
  struct Bullet : Shell {
    Bullet(Enemy1311* owner, float firedAt, float speed, float fall) : Shell(owner, firedAt), speed(speed), fall(fall) {
      life = 10;
      missesAlone = true;
    }
    float speed, fall;  // a second
    void Start(const char* node, Vec3 offset, Quat turn, std::string_view effect) {
      const SceneObject* from = owner->GetNode(node);
      const float size = owner->m_fBaseScale;
      // Without the node the shell starts 3 sizes above the boss's position and takes his rotation
      // instead of the node's.
      object->Position(from ? from->Position() + from->Rotation() * offset * size
                            : owner->object->Position() + Up * (3 * size));
      object->Rotation(from ? from->Rotation() * turn : owner->object->Rotation());
      shape = Area{Reach()};
      Loop(EffectInstance::Hold(effect, object, 0.3f * size));
      if (effect != "EN1311_CannonBullet") return;
      const Quat across = object->Rotation() * Quat::Euler({90, 0, 0});  // the barrel
      EffectInstance::Request("EN1311_Burst", object->Position(), 0.6f * size, across);
    }
    void Fall() {
      // fall is a steady speed, not an acceleration, so the path is a straight slant: a Gun goes
      // 37.5 along its aim and sinks 1.25 in a second.
      object->Position(object->Position() + (object->Rotation() * Forward * speed - Up * fall) * owner->DeltaSecond);
    }
    void OnMove() override {
      Fall();
      if (object->Position().y < 0) Lose();
    }
  };
  struct Gun : Bullet {
    // Number 0 fires at 1/45 of the clip, number 31 at 32/45; even numbers leave the right arm and
    // odd ones the left.
    Gun(Enemy1311* owner, int number)
        : Bullet(owner, static_cast<float>(number + 1) / 45, 37.5f, 1.25f), isRight(number % 2 == 0) {}
    bool isRight;
    void OnFired() override {
      // Start multiplies the offset by the scale, so dividing here leaves 2.5 at any size.
      Start(isRight ? ArmR : ArmL, {-2.5f / owner->m_fBaseScale, 0, 0}, Quat::Look(-Right, -Up), "EN1311_Barrage");
      owner->m_SEBase.Stop("gun");
      Play("gun");
    }
  };
  struct Cannon : Bullet {
    Cannon(Enemy1311* owner, int number, bool isRight)
        : Bullet(owner, static_cast<float>(number + 1) / 6, 20, 2.25f), number(number), isRight(isRight) {}
    int number;
    bool isRight, hasLanded = false;
    void OnFired() override {
      static constexpr const char* sounds[]{"slug_st_00", "slug_st_01", "slug_st_02", "slug_st_03"};
      Start(isRight ? LegR : LegL, {0, 4, -0.3f}, Quat::Look(Up, -Forward), "EN1311_CannonBullet");
      // Without a leg Start fell back on the boss's rotation, so the shell is pointed straight at
      // the target instead.
      if (!owner->GetNode(isRight ? LegR : LegL)) object->Rotation(Quat::Look(Target() - object->Position()));
      // Start has just set an area without a height; this puts one with a height in its place.
      shape = Area{Reach(), ActorPartial::EntityAdapter::GetDamageHeight()};
      hasLanded = false;
      Play(sounds[number]);
    }
    // Its burst reaches farther, for one frame.
    void OnMove() override {
      // A landing takes two calls. The first, at the ground, widens the area and keeps the shell,
      // so that the burst can hit; the next one comes here and removes it.
      if (hasLanded) return Lose();
      Fall();
      if (object->Position().y > 0) return;
      Burst();
      static_cast<Enemy1311*>(owner)->Explode(object->Position(), 1.5f);
      hasLanded = true;
      shape = Area{1.5f * owner->m_fBaseScale};
    }
    void OnHit() override {
      if (!hasLanded) Burst();
    }
    void Burst() const {
      static constexpr const char* sounds[]{"slug_exp_00", "slug_exp_01", "slug_exp_02", "slug_exp_03"};
      Play(sounds[number]);
    }
  };
  // Up, and down again. If the player has failed at the keys they turn to him.
  struct Missile : Shell {
    Missile(Enemy1311* owner, int number) : Shell(owner, 0), number(number) {
      life = 10;
      // It doesn't hit by itself: the damage comes from Strike in OnLost.
      hitFrom = Never;
    }
    int number;
    Vec3 from, way;
    void OnTaken() override { Loop("epf_eff_en_rbt_bu_missile01"); }
    void OnCarried() override {  // on its pod
      static constexpr float columns[]{-0.775f, -0.35f, 0.35f, 0.775f}, rows[]{0.175f, -0.25f, -0.65f};
      // Numbers fill the columns three by three, 0 to 5 on the left pod and 6 to 11 on the right.
      // Missile 7 gets column 7 / 3 = 2 and row 7 % 3 = 1, so 0.35 and -0.25.
      const Vec3 place = Vec3{columns[number / 3], rows[number % 3], -0.5f} * owner->m_fBaseScale;
      const SceneObject* pod = owner->GetNode(number < 6 ? "L_pod" : "R_pod");
      from = pod ? pod->Position() + pod->Rotation() * place : owner->object->Position() + Up * 4 + place;
      object->Position(from);
      object->Rotation(pod ? pod->Rotation() : Quat::Look(Up));
    }
    void OnFired() override {
      way = object->Rotation() * Forward +
            Ground::Turned(Forward, Calc::GetFRandom(0, 360)) * Calc::GetFRandom(0.1f, 0.2f);
      // Shrinking the level parts to 0.6 before normalising makes the climb steeper.
      way = Normalize({0.6f * way.x, way.y, 0.6f * way.z});
      object->Rotation(Quat::Look(way));
      LoopToo(EffectInstance::Hold("EN1311_Booster", object));
      Hum(Format("missile_{0:D2}", number));
      Hum(Format("missile_lp_{0:D2}", number));
    }
    void OnMove() override {
      const auto& boss = *static_cast<const Enemy1311*>(owner);
      const Vec3 before = object->Position();
      // push grows to (24 - 12) * 1.5 = 18 at age 1.5 and then stays there, so the path has no
      // jump. Flying straight up, at age 0.5, the missile is 12 + 10 - 12.25 = 9.75 above from.
      const float age = Age(), push = age <= 1.5f ? (24 - 8 * age) * age : 18;
      // The free flight is worked out from the start and the age, but the turn on the player goes
      // on from the last place, so the missile bends from wherever it is when the keys are failed.
      const Vec3 here = boss.answer == Quick::Lost
                            ? before + Normalize(boss.locked - before) * (75 * owner->DeltaSecond)
                            : from + way * (24 * age + push) - Up * (49 * age * age);
      if (here != before) object->Rotation(Quat::Look(here - before));
      object->Position(here);
      if (here.y <= 0.1f) Lose();
    }
    void OnLost() override {
      auto& boss = *static_cast<Enemy1311*>(owner);
      if (boss.answer != Quick::Lost || boss.IsDeadHP()) return;
      // The player's invincibility is reset before the blow, so that what is left of it from
      // earlier doesn't stand against this missile.
      boss.GetTarget()->ActBattle.battleParameter.invincible.Reset();
      boss.Strike(boss.SetAtkID(), Chosen, DamageReaction::Default);
      boss.Explode(object->Position(), 5);
    }
  };

  // Of its kin
  struct Pillar : Shell {
    Pillar(Enemy1311* owner, float firedAt) : Shell(owner, firedAt) {
      life = 1.6f;
      // Both are parts of life: out of 1.6 s the pillar hits from 0.55 s to 1.5 s.
      hitFrom = 0.34375f;
      hitTo = 0.9375f;
      shape = Cylinder{2, 2};
    }
    void OnFired() override {
      // It stays where the target was at firing; the second pillar, fired later in the clip, takes
      // his place anew.
      object->Position(Ground::Flat(Target()));
      Loop(static_cast<Enemy1311*>(owner)->looks.fire);
    }
  };
  struct Wave : Shell {
    Wave(Enemy1311* owner, float firedAt, Vec3 offset, float speed, Cylinder size, const char* Looks::*effect,
         Vec3 degrees = {})
        : Shell(owner, firedAt), offset(offset), speed(speed), degrees(degrees), effect(effect) {
      shape = size;
    }
    Vec3 offset;
    float speed;  // a second
    Vec3 degrees;
    // A pointer to the member instead of the name itself: waves are built while looks is still
    // Older, and SetUpMist may put Newer there before they are fired.
    const char* Looks::*effect;
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      object->Position(owner->object->Position() + rotation * offset);
      object->Rotation(rotation);
      Loop(static_cast<Enemy1311*>(owner)->looks.*effect, {}, degrees);
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (speed * owner->DeltaSecond));
    }
  };

  const bool changes;
  Looks looks = Older;
  EnemyUtility::RatioChecker wear;
  bool isShooter = false;
  int shots = 0, shotsToMissiles = 0;
  float cooling = 0;  // frames
  bool hasLaunched = false;
  Quick answer = Quick::Running;
  Vec3 locked;  // where the missiles strike
  // This is a mere view, so Hum needs strings that outlive the call, such as literals.
  std::string_view hum;
  Running boosts[6], coolingEffect;

  // The gun flows below are built from All(guns), so guns has to be filled first. A deque leaves
  // its elements in place as it grows at the end, so pointers to them stay good.
  std::deque<Gun> guns = LoadGuns();
  std::deque<Missile> missiles;
  // Legs alternate within a volley, and the two volleys begin with opposite legs.
  Cannon cannonsL[4]{{this, 0, true}, {this, 1, false}, {this, 2, true}, {this, 3, false}};
  Cannon cannonsR[4]{{this, 0, false}, {this, 1, true}, {this, 2, false}, {this, 3, true}};
  Pillar pillars[2]{{this, 0.39603963f}, {this, 0.72307235f}};
  Wave boomL{this, 0.57939917f, {-3.5f, 1, 3}, 30, {4.5f, 0.3f}, &Looks::slash, {350, 85, 180}};
  Wave boomR{this, 0.48f, {3.5f, 1, 3}, 30, {4.5f, 0.3f}, &Looks::slash, {350, 265, 0}};
  Wave laser{this, 0.51827604f, {0, 2, 4.5f}, 30, {2.5f, 2.5f}, &Looks::laser};
  Wave magnet{this, 0.4588775f, {1, 2.5f, 11.5f}, 1.2f, {1.5f, 1.5f}, &Looks::magnet};

  Move walkF{"mov_f_a",
             [this] {
               Turn(ToTarget());
               Advance(Ahead());
             }},
      walkB{"mov_b_a", [this] { Advance(-Ahead()); }};
  Move stepF{"step_f_a"}, stepB{"step_b_a"}, stepL{"step_l_a"}, stepR{"step_r_a"};
  Move rollF{"mov_f_b", walkF.each}, rollB{"mov_b_b", walkB.each};
  Move rollL{"mov_l_b", [this] { Strafe(true); }}, rollR{"mov_r_b", [this] { Strafe(false); }};

  // After others it turns to the player once more.
  Step finish{.clip = "atk_finish_a", .hits = {{FinishRow}}, .blows = {{0.49f, 0.65f}}, .begin = [this] { Warn(4); }};
  Step finale{.clip = "atk_finish_a",
              .hits = {{FinishRow}},
              .blows = {{0.49f, 0.65f}},
              .begin = [this] { Warn(4); },
              .each = Aiming(0.49473685f)};
  Step stun{.clip = "atk_stun_a", .hits = {{StunRow}}, .blows = {{0.45f, 0.6f}}},
      rushing{.clip = "atk_rush_a", .hits = {{RushRow}}, .blows = {{}}, .surge = {8, 0.23f, 0.6f}};
  // Goes between the blows of a combination. The clip's end doesn't finish it, but facing the
  // player within 12.8 degrees does: at 40 it turns on, at 12 it is over at the first call.
  Step aim{.clip = "idle_a", .until = Never, .each = [this] {
             Turn(ToTarget(), 3);
             return std::abs(TargetAngle()) <= 12.8f;
           }};
  Step cutL = Slash("atk_kesa_l_a", {0.33f, 0.55f}), cutR = Slash("atk_kesa_r_a", {0.42f, 0.6f});
  Step mowL = Sweep("atk_harai_l_a", {0.56f, 0.7f}), mowR = Sweep("atk_harai_r_a", {0.48f, 0.65f});
  Flow slashL{{cutL}}, slashR{{cutR}}, sweepL{{mowL}}, sweepR{{mowR}};
  Flow slashesL{{Slash("atk_kesa_com_l_a", {0.41f, 0.6f}), aim, mowR, aim, finale}},
      slashesR{{Slash("atk_kesa_com_r_a", {0.33f, 0.55f}), aim, mowL, aim, finale}};
  Flow sweepsL{{Sweep("atk_harai_com_l_a", {0.54f, 0.7f}), aim, cutR, aim, stun, aim, finale}},
      sweepsR{{Sweep("atk_harai_com_r_a", {0.44f, 0.6f}), aim, cutL, aim, stun, aim, finale}};
  Flow rush{{rushing, finish}}, glide{.steps = {{.clip = "step_f_a"}}, .kind = ActionKind::Attack};

  Flow gunA = Shots("gun_com_a", GunRow, All(guns)), gunB = Shots("gun_com_b", GunRow, All(guns)),
       gunC = Shots("gun_com_c", GunRow, All(guns)), gunD = Shots("gun_com_d", GunRow, All(guns));
  Flow cannonL = Shots("atk_cannon_l_b", CannonRow, All(cannonsL)),
       cannonR = Shots("atk_cannon_r_b", CannonRow, All(cannonsR));
  Flow salvo;
  // To the form that it doesn't have when it begins.
  Flow transform{.steps = {{.clip = "cooling_st_a"},
                           Cool("cooling_lp_a"),
                           {.clip = "cooling_ed_a"},
                           {.clip = "chenge_a2b", .begin = [this] { Change(true); }},
                           Cool("cooling_lp_b"),
                           {.clip = "cooling_ed_b"},
                           {.clip = "chenge_b2a", .begin = [this] { Change(false); }}},
                 .first = [this] { return isShooter ? 4 : 0; },
                 .next = [](int done) { return done == 3 ? End : done + 1; }};

  Step magnetic{.clip = "atk_kesa_r_a", .hits = {{MagneticRow}}, .blows = {{0.42f, 0.6f}}, .fires = {&magnet}};
  Step beam{.clip = "atk_stun_a",
            .hits = {{LaserRow}},
            .blows = {{0.45f, 0.6f}},
            .fires = {&laser},
            .begin =
                [this] {
                  Show({.name = looks.laserStart, .node = "jaw", .offset = {0, 0, 1}});
                },
            .each = Aiming(0.436443f, 0, 3)};
  Flow magnetism{{magnetic}}, magnetismA{{magnetic, finish}}, magnetismB{{magnetic, rushing, beam}};
  Flow stunning{{stun, finish}}, beaming{{beam}};
  Flow burning{{{.clip = "atk_rush_a",
                 .hits = {{PillarRow, DamageReaction::BlowNormal}},
                 .blows = {{}},
                 .surge = rushing.surge,
                 .fires = {&pillars[0], &pillars[1]}}}};
  Flow wavesL = Boom("atk_harai_com_l_a", {0.54f, 0.7f}, boomL),
       wavesR = Boom("atk_harai_com_r_a", {0.44f, 0.6f}, boomR);

 public:
  explicit Enemy1311(bool changes = true) : EnemyScript(1311), changes(changes) {
    thinkFrames = 30;
    appearance = {"encounter"};
    dead = {"dead_a"};
    disappearState.settingFrame = 15;
    // Of its 2.5 s the magnet hits during the first 0.24, which is 0.6 s, while it drifts 1.2 a
    // second, 3 in all.
    magnet.life = 2.5f;
    magnet.hitTo = 0.24f;

    Step launch{.clip = "atk_missile_b",
                .seconds = 3.5f,
                .hits = {{MissileRow}},
                .isHarmless = true,
                .until = Never,
                .begin =
                    [this] {
                      answer = Quick::Running;
                      hasLaunched = false;
                      for (auto& missile : missiles) Take(missile);
                    },
                .each = [this] { return LaunchMissiles(); },
                .end = [this] { DropMissiles(); }};
    for (int i = 0; i < 12; ++i) missiles.emplace_back(this, i);
    salvo = {.steps = {launch}, .grip = Flow::Grip::QTE};
    ShowAttacks();
  }

  void SetUp() override {
    SetUpBoss();
    individualAbility.CameraShake = individualSetting.EnableDeadCollision = true;
    // Kin keep Near, Middle and Far to choose from. The other rows still serve as numbers in hits,
    // but are switched off for the AI.
    for (int row = SlashRow; row <= BoomRow; ++row)
      if (!changes && row != Middle) m_AIBase.SetEnemyParamAttack(row, false);
    // Leaves Near, RushRow and Shooting, which Change switches by form.
    if (changes)
      for (int row : {SlashRow, SweepRow, StunRow, FinishRow, GunRow, CannonRow, MissileRow})
        m_AIBase.SetEnemyParamAttack(row, false);
    if (IsRaidBoss) SetUpFilms();
    if (!changes) SetUpMist();
  }
  void Appear() override {
    wear = {};
    // Locked for its kin and for an immortal boss, which are not to reach transform through
    // CheckHitAction.
    wear.IsLock = IsImmortal() || !changes;
    Change(false);
    EnemyScript::Appear();
  }
  void OnLeave() override { Boost(None); }
  void Darken() override { Hum({}); }
  void OnDead() override { Hum({}); }
  void EachFrame() override {
    // With guns it waits in silence; clips that don't begin with mov_, such as attacks and steps,
    // are silent too.
    if (IsWaiting()) return Hum(isShooter ? "" : "wait");
    Hum(!m_AnimBase.GetClip().starts_with("mov_") ? "" : isShooter ? "move_b" : "walk_a");
  }
  void CheckHitAction() override {
    EnemyScript::CheckHitAction();
    // wear is asked only while no change is reserved; otherwise its answer could be used up with
    // nothing left to reserve.
    if (!IsReserved(transform) && wear.OnCheck(GetHPRate())) Reserve(transform);
  }

  Flow* ChooseAttack(int row) override {
    const bool isLeft = TargetAngle() < 0;
    Flow *slashes = isLeft ? &slashesL : &slashesR, *sweeps = isLeft ? &sweepsL : &sweepsR;
    // The rows accepted depend on the form: Shooting with guns, RushRow and Near with blades, and
    // nullptr for others. The weights for Near add up to 100, of which the two combinations hold
    // 70.
    if (changes) {
      if (isShooter) return row == Shooting ? Shoot() : nullptr;
      if (row == RushRow) return &rush;
      return row == Near ? Draw({{isLeft ? &slashL : &slashR, 15},
                                 {isLeft ? &sweepL : &sweepR, 15},
                                 {slashes, 35},
                                 {sweeps, 35}})
                         : nullptr;
    }
    switch (row) {
      case Near:
        return Draw(
            {{sweeps, 20}, {slashes, 20}, {&magnetismA, 20}, {&magnetismB, 20}, {&magnetism, 10}, {&stunning, 10}});
      case Middle: return Draw({{&glide, 10}, {&rush, 20}, {&burning, 25}, {isLeft ? &wavesL : &wavesR, 35}});
      case Far: return Draw({{&glide, 20}, {&rush, 10}, {&burning, 30}, {&beaming, 40}});
      default: return nullptr;
    }
  }

  void Think(Guideline guideline) override {
    const bool isClose = TargetDistance() <= 2;
    switch (guideline) {
      case eApproach: Go(isShooter ? rollF : m_AIBase.GetRange() == eNear ? walkF : stepF); break;
      case eAvoidL: Go(isShooter ? rollL : stepL); break;
      case eAvoidR: Go(isShooter ? rollR : stepR); break;
      case eBack: Go(isShooter ? rollB : stepB); break;
      // There is no Move that merely turns. walkF and rollF turn while they advance, and within 2
      // of the player it backs off instead.
      case eTurn: Go(isShooter ? isClose ? rollB : rollF : isClose ? stepB : walkF); break;
      default: Neutral();
    }
  }
  void Notify(std::string_view event, int) override {
    if (event == "StepLSmoke" || event == "StepRSmoke") {
      const SceneObject* arm = Place(event == "StepLSmoke" ? "L_hunmmer4" : "R_hunmmer4");
      if (arm) Burst(arm->Position() + arm->Rotation() * Up * (2 * m_fBaseScale), 1.5f);
      Play("rush_hit");
    }
  }

 private:
  // As long as it waits or moves.
  void Hum(std::string_view sound) {
    // EachFrame asks for the same sound again and again; without this line its loop would restart.
    if (sound == hum) return;
    if (!hum.empty()) m_SEBase.Stop(hum);
    // Stores the new sound before testing it, so hum is also empty after a mere stop, and the same
    // sound can start again later.
    if (!(hum = sound).empty()) m_SEBase.Play(hum);
  }
  Step Slash(const char* clip, Blow blow) {
    return {.clip = clip, .hits = {{SlashRow}}, .blows = {blow}, .begin = [this] { Warn(5); }};
  }
  Step Sweep(const char* clip, Blow blow) {
    return {.clip = clip, .hits = {{SweepRow}}, .blows = {blow}, .begin = [this] { Warn(3); }};
  }
  std::deque<Gun> LoadGuns() {
    std::deque<Gun> all;
    for (int i = 0; i < 32; ++i) all.emplace_back(this, i);
    return all;
  }
  // They don't outlast its clip.
  Flow Shots(const char* clip, int row, std::vector<Shell*> shells) {
    // shells is captured by value, because the parameter is gone by the time the step ends.
    // Cleaning them there takes shells still in flight away with the clip.
    return {{{.clip = clip, .hits = {{row}}, .isHarmless = true, .fires = shells, .end = [this, shells] {
                for (Shell* shell : shells) Clean(*shell);
                m_SEBase.Stop("gun");
              }}}};
  }
  Flow Boom(const char* clip, Blow blow, Wave& wave) {
    return {{{.clip = clip,
              .hits = {{BoomRow, DamageReaction::BlowNormal}},
              .blows = {blow},
              .fires = {&wave},
              .begin =
                  [this, &wave] {
                    // The address tells the side, so Boom has to be given the members boomL and
                    // boomR themselves, not copies. looks is read when the step begins, as
                    // SetUpMist may change it after the flow is built.
                    const bool isLeft = &wave == &boomL;
                    Show(
                        {.name = isLeft ? looks.auraL : looks.auraR, .node = isLeft ? "L_blede_main" : "R_blede_main"});
                  },
              .each = Aiming(&wave == &boomL ? 0.5708155f : wave.firedAt)}}};
  }

  // Its other form

  Step Cool(const char* clip) {
    return {.clip = clip,
            .until = Never,
            .begin =
                [this] {
                  // Counts frames, not calls: at DeltaFrame 1 it reaches 0 at the 90th call and
                  // ends at the 91st, at DeltaFrame 2 it ends at the 46th.
                  cooling = 90;
                  const float roll = isShooter ? 90 : -90;
                  coolingEffect =
                      EffectInstance::Hold("EN1311_Cooling", Place("core_spine"),
                                           {.offset = -Right * (1.5f * m_fBaseScale), .degrees = {0, 90, roll}});
                  m_SEBase.Play("cooling");
                },
            .each = [this] { return (cooling -= DeltaFrame) < 0; },
            .end =
                [this] {
                  coolingEffect = nullptr;
                  m_SEBase.Stop("cooling");
                }};
  }
  void Change(bool toShooter) {
    // transform comes here at its last step: with blades it runs steps 0 to 3 and calls with true
    // as 3 begins, with guns it runs 4 to 6 and calls with false as 6 begins. isShooter is set
    // first, since the clips and rows below follow from it.
    isShooter = toShooter;
    shots = 0;
    shotsToMissiles = Calc::GetFRandom() < 0.5f ? 3 : 2;
    wait.clip = isShooter ? "idle_b" : "idle_a";
    dead.clip = !isShooter ? "dead_a" : IsRaidBoss ? "dead_b_rid" : "dead_b";
    individualSetting.RaidFilm = isShooter ? 6 : 5;
    // Kin keep the rows that SetUp gave them.
    if (!changes) return;
    for (int row : {Near, RushRow}) m_AIBase.SetEnemyParamAttack(row, !isShooter);
    m_AIBase.SetEnemyParamAttack(Shooting, isShooter);
  }
  Flow* Shoot() {
    // With shotsToMissiles at 2, two calls give guns or cannons, and the third gives the missiles
    // and starts the count again.
    if (shots >= shotsToMissiles) {
      shots = 0;
      return &salvo;
    }
    ++shots;
    const float angle = TargetAngle(), side = std::abs(angle);
    const bool isLeft = angle < 0;
    // For a player behind it (over 90 degrees) gunA or gunB answers, over 60 and up to 90 a cannon
    // flow. In front, 0.625 of the draws give gunD or gunC and the rest cannons.
    if (side > 90) return isLeft ? &gunA : &gunB;
    if (side > 60 || Calc::GetFRandom() >= 0.625f) return isLeft ? &cannonL : &cannonR;
    return isLeft ? &gunD : &gunC;
  }
  // They rise just before the player is asked for the keys, and not at all if he can't be. True when the clip is over
  // and he has answered.
  bool LaunchMissiles() {
    const float time = ClipTime();
    // Both limits have to be met: if the clip lasts 3.5 s, 1.4 s is 0.4 of it, later than 0.35.
    // Once stands behind isDue below, so the flag is spent on the launch itself.
    const bool isDue = time >= 0.35f && time < ClipEnd && m_AnimBase.GetSeconds(time) >= 1.4f;
    if (isDue && Once(hasLaunched)) {
      if (PrepareKeys()) {
        for (auto& missile : missiles) Fire(missile);
      } else {
        // An answer other than Running lets the step end with the clip; the missiles, not fired,
        // are cleaned at once.
        answer = Quick::NotPossible;
        DropMissiles();
      }
    }
    if (hasLaunched && answer == Quick::Running && time >= 0.4f) {
      answer = QuickTimeEvent(OneFlick(20));
      // Fixed once, at the moment of failure: the missiles steer for this place and don't follow
      // him further.
      if (answer == Quick::Lost) locked = Ground::Flat(GetTarget()->object->Position());
    }
    // A clip that runs out during the prompt doesn't end the step, since the missiles still need
    // the answer.
    return time >= ClipEnd && (!hasLaunched || answer != Quick::Running);
  }
  void DropMissiles() {
    for (auto& missile : missiles) Clean(missile);
  }
  void Burst(Vec3 place, float size) const {
    EffectInstance::Request("EN1311_Burst", Ground::Flat(place) + Up * 0.5f, size * m_fBaseScale);
  }
  void Explode(Vec3 place, float size) const {
    Burst(place, size);
    size > 2 ? Shake(1, 7) : Shake(0.75f, 4);
  }

  // What it looks like

  enum Boosters { None, ElbowL = 3, ElbowR = 12, Legs = 48, Everywhere = 63 };  // bits of them
  void Boost(int which, float legs = 1.25f) {
    // The old jets go first, so Boost(None) puts out the lot. ElbowL | Legs is 3 + 48 = 51, which
    // lights places 0, 1, 4 and 5.
    for (std::size_t i = 0; i < std::size(Jets); ++i) {
      boosts[i] = nullptr;
      if (!(which >> i & 1)) continue;
      const auto& [limb, offset, degrees] = Jets[i];
      // The fallback would put both jets of an elbow in the same place, so it makes one for the
      // two.
      if (SceneObject* node = Node(limb))
        boosts[i] = EffectInstance::Hold("EN1311_Booster", node,
                                         {.size = i < 4 ? 1.25f : legs,
                                          .length = 4 * (i < 4 ? 1.25f : legs),
                                          .offset = offset * m_fBaseScale,
                                          .degrees = degrees});
      else if (i != 1 && i != 3)  // a body that nobody has drawn has them behind it, or nobody would see it
        boosts[i] = EffectInstance::Hold("EN1311_Booster", Place(limb),
                                         {.size = 0.4f, .length = 1.2f, .offset = Vec3{0, 0, -1.2f} * m_fBaseScale});
    }
  }
  // Others borrow the clips of its plain attacks, but not what these look like.
  bool IsBorrowing() const {
    // changes has to be asked too, as 6 is Shooting for the other. Kin play atk_kesa_r_a for the
    // magnet and the atk_harai_com clips for the waves.
    const int row = m_AIBase.CurrentAttackIndex;
    return !changes && (row == MagneticRow || row == BoomRow);
  }
  void ShowAttacks() {
    // The callbacks outlive this call, hence the copies by [=]. IsBorrowing is asked when the clip
    // plays, since the attack isn't known while the callbacks are being set up.
    const auto boost = [this](const char* clip, float from, float to, int which, float legs = 1.25f) {
      At(clip, from, [=, this] {
        if (!IsBorrowing()) Boost(which, legs);
      });
      At(clip, to, [this] { Boost(None); });
    };
    for (auto clip : {"mov_f_a", "mov_b_a", "mov_l_a", "mov_r_a", "step_b_a", "step_l_a", "step_r_a"})
      boost(clip, 0, 1, Legs);
    boost("step_f_a", 0, 1, Everywhere, 1);
    boost("atk_kesa_l_a", 0.2f, 1, Everywhere, 1);
    boost("atk_kesa_r_a", 0.1764706f, 1, Everywhere, 1);
    boost("atk_harai_l_a", 0.4625f, 1, ElbowL | Legs);
    boost("atk_harai_r_a", 0.2f, 1, ElbowR | Legs);
    boost("atk_harai_com_l_a", 0.5714286f, 1, ElbowL | Legs);
    boost("atk_harai_com_r_a", 0.4f, 1, ElbowR | Legs);
    boost("atk_finish_a", 0.29473683f, 0.50526315f, Everywhere);
    boost("atk_rush_a", 0.23076923f, 1, Everywhere, 1);

    // Static, because the callbacks below keep references to these entries after the function has
    // returned.
    static constexpr struct {
      const char* clip;
      float moment;
      Vec3 offset, degrees;
    } trails[]{{"atk_kesa_l_a", 0.33333334f, {0, 2, 2}, {0, 0, 15}},
               {"atk_kesa_r_a", 0.42352942f, {6, 4, 4}, {0, 0, -75}},
               {"atk_kesa_com_l_a", 0.41666666f, {0, 4, 0}, {0, 0, 75}},
               {"atk_kesa_com_r_a", 0.33333334f, {2.5f, 4, 0}, {0, 0, -75}},
               {"atk_harai_l_a", 0.5625f, {0, 2, 0}, {}},
               {"atk_harai_r_a", 0.48f, {-2, 2, 0}, {0, -45, 0}},
               {"atk_harai_com_l_a", 0.54285717f, {0, 2, 0}, {}},
               {"atk_harai_com_r_a", 0.44f, {-3, 2, 0}, {}}};
    for (auto& trail : trails)
      At(trail.clip, trail.moment, [this, &trail] {
        if (IsBorrowing()) return;
        const float size = m_fBaseScale;
        const bool isRight = std::string_view(trail.clip).ends_with("r_a");
        // struct is needed because the method Slash hides the type's name. Both sides sweep 180
        // degrees, in opposite directions: -30 to -210 and -150 to 30.
        const struct Slash slash {
          .radius = 7.5f * size, .inner = 7 * size, .count = 2, .space = 0.5f * size, .lean = 1.5f * size,
          .from = isRight ? -30.0f : -150, .to = isRight ? -210.0f : 30, .seconds = 0.5f, .color = Color {
            0.88f, 0.4f, 0.35f
          }
        };
        EffectInstance::Request("CommonSlash", Beside(trail.offset), slash,
                                object->Rotation() * Quat::Euler(trail.degrees));
      });
    for (auto& trail : trails)
      Sounds(trail.clip, trail.moment, std::string_view(trail.clip).starts_with("atk_kesa") ? "kesagiri" : "nagi");
    Sounds("atk_stun_a", 0.45f, "stun");
    Sounds("atk_rush_a", 0.23f, "rush_st");
    Sounds("chenge_a2b", 0, "transform_ab");
    Sounds("chenge_b2a", 0, "transform_ba");
    Sounds("dead_a", 0, "death");
    Sounds("dead_b", 0, "death");
    // The smoke is set opposite to the step, on the side it came from: after step_b_a it lies 4.5
    // ahead. For step_f_a the offset is zero.
    for (auto [clip, ahead] : {std::pair{"step_f_a", Vec3{}},
                               {"step_b_a", Vec3{0, 0, 4.5f}},
                               {"step_l_a", Vec3{4, 0, 2}},
                               {"step_r_a", Vec3{-4, 0, 2}}})
      At(clip, 1, [this, offset = ahead] {
        EffectInstance::Request("StepSmoke", Ground::Flat(Beside(offset)), 7.5f * m_fBaseScale);
      });
    At("encounter", 0.08f, [this] {
      OnGround("PressSmoke", {}, 3.75f / m_fBaseScale);
      Shake(1, 7);
    });
    At("atk_stun_a", 0.45454547f, [this] {
      // beam plays this clip as well, under LaserRow, and must not show the effect of the stun.
      if (m_AIBase.CurrentAttackIndex == StunRow) EffectInstance::Request("EN1311_AttackStun", Beside({0, 2.5f, 5}), 5);
    });
    At("atk_finish_a", 0.49473685f, [this] {
      EffectInstance::Request("EN1311_Burst", Beside({0, 0.5f, 4.25f}), 4.5f * m_fBaseScale);
      Play("finish");
    });
  }
  Vec3 Beside(Vec3 offset) const { return object->Position() + object->Rotation() * offset * m_fBaseScale; }

  void SetUpFilms() {
    static constexpr const char* appears = "henkei_op";
    if (IsRaidFirstEncount) appearance = {appears};
    At(appears, 0, Effect{.name = "EN1311_Appear_Hit"});
    At(appears, 0.55f, Effect{.name = "EN1311_Appear_Claw"});
    for (float moment : {0.308f, 0.358f})
      At(appears, moment, {.name = "EN1311_Appear_Sparks", .offset = {0, 6.4f, 2.6f}});
    for (auto blade : {"L_blede_main", "R_blede_main"})
      At(appears, 0.45f, {.name = "EN1311_Appear_Blade", .node = blade});
    At(appears, 0.06666667f, "jump_ed_a");
    At(appears, 0.29333335f, "rush_hit");
    At(appears, 0.3333333f, "rush_hit");
    At(appears, 0.48f, "blade_drow");
    At(appears, 0.6733333f, "active");
    At(appears, 0.85333335f, "blade_drow");
    At("dead_a", 0, {.name = "EN1311_Dead_LightningA", .node = "core_spine", .offset = {-0.45f, 0, 0}, .life = 6});
    At("dead_a", 0.48f, {.name = "EN1311_Dead_Smoke", .offset = {0, 0, 3.5f}, .degrees = {270, 0, 0}});
    At("dead_b_rid", 0, {.name = "EN1311_Dead_LightningB", .node = "core_spine", .offset = {-0.45f, 0, 0}, .life = 5});
    At("dead_b_rid", 0.48f,
       {.name = "EN1311_Dead_Smoke", .offset = {0, 0, 1}, .degrees = {270, 0, 0}, .stretch = {0.75f, 1, 1}});
  }
  void SetUpMist() {
    // From form 3 on looks changes as a whole; pillars, waves and auras read it when they start,
    // so they follow.
    const bool isNewer = Form >= 3;
    if (isNewer) looks = Newer;
    Wear({.name = isNewer ? "EN1312_03_Mist_Blede" : "EN1311_Mist_Blede",
          .node = "hip",
          .offset = {0, 0, 0.5f},
          .degrees = {340, 0, 180}});
    for (auto blade : {"L_blede4", "R_blede4"})
      Wear(
          {.name = isNewer ? "EN1312_03_Mist_Hunmmer" : "EN1311_Mist_Hunmmer", .node = blade, .offset = {0, -0.8f, 0}});
    for (auto elbow : {"L_hunmmer4", "R_hunmmer4"})
      Wear({.name = isNewer ? "EN1312_03_Mist_Leg" : "EN1311_Mist_Reg", .node = elbow, .offset = {0, 1.8f, 0}});
    for (auto leg : {LegL, LegR})
      Wear({.name = isNewer ? "EN1312_03_Mist_Spine" : "EN1311_Mist_Spine", .node = leg, .offset = {0, 0.5f, -0.3f}});
  }
};

// false makes it the kin that can't change, and this holds for the other names too, which are
// aliases of this struct.
struct Enemy1312_02 : Enemy1311 {
  Enemy1312_02() : Enemy1311(false) {}
};
using Enemy1312_03 = Enemy1312_02;
using Enemy1312_04 = Enemy1312_02;
using Enemy1312_05 = Enemy1312_02;

}  // namespace

ENEMY(Enemy1311)
ENEMY(Enemy1312_02)
ENEMY(Enemy1312_03)
ENEMY(Enemy1312_04)
ENEMY(Enemy1312_05)
