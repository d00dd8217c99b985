/*
 * Defines the attacks of four kinds of panther on top of the shared Panther class and registers
 * the enemies built from them. A kind picks its Nature and its Rows at construction; SetUp then
 * composes the effect names from Form and, for the dark kinds, limits the choice to three rows. In
 * a fight ChooseAttack and ChooseBack answer with a Flow, whose steps play clips and fire the
 * shells held as members. The shells read kind, rows and the current shout colour back from their
 * owner, so the colour has to be set before they go off.
 */
#include <map>

#include "base/format.hpp"
#include "enemies/scripts/panther.hpp"

namespace {

// Rows of their other attacks
struct Rows {
  // A row that RowsOf leaves out stays Chosen, as all of them do for OfForest, whose entry is
  // empty.
  int breath = Chosen, middle = Chosen, far = Chosen, pad = Chosen;
  int waves[2]{Chosen, Chosen}, fires[2]{Chosen, Chosen};                   // from the middle and from afar
  int claws[3]{Chosen, Chosen, Chosen}, bursts[3]{Chosen, Chosen, Chosen};  // red, yellow, blue
};

// Those of the snow breathe, and the dark ones conjure claws out of the ground, or fire.
class Conjurer : public Panther {
 protected:
  enum Kind { OfForest, OfDarkForest, OfSnow, OfDarkSnow };

 private:
  // Indexed by Kind, as is RowsOf, so the entries must keep the order of the enum.
  static constexpr Nature Natures[]{
      {.hold = 5, .spring = 6},
      {.hold = 6, .spring = 9, .kicks = 0.4f, .rushes = 0, .lunges = true, .isStrong = true},
      {.hold = 5, .spring = 7, .isOfSnow = true},
      {.hold = 7, .spring = 12, .kicks = 0.3f, .isOfSnow = true, .isStrong = true}};
  static constexpr Rows RowsOf[]{{},
                                 {.breath = 7, .middle = 5, .far = 8, .claws = {14, 12, 10}, .bursts = {15, 13, 11}},
                                 {.breath = 6},
                                 {.breath = 8, .middle = 6, .far = 11, .pad = 5, .waves = {9, 13}, .fires = {10, 14}}};

  // Sweeps from its right to its left.
  struct Breath : Shell {
    // Reads kind and rows from an owner that is still under construction. That works because both
    // are declared, and so initialised, before the breath.
    explicit Breath(Conjurer* owner) : Shell(owner, 0.39164492f) {
      life = 2;
      shape = Sector{-1.8f, owner->kind == OfDarkForest ? 15 : 12.5f, 7.5f};
      row = owner->rows.breath;
      end = SceneObject::New("BreathEnd", object);
    }
    Handle<SceneObject> end;
    void OnFired() override {
      // Both ends are placed first, so that sounds and effect start at the mouth and not where the
      // objects were left before.
      OnMove();
      for (auto sound : {"snowbreath_st_00", "snowbreath_lp_00"}) PlayAlong(sound);
      for (auto sound : {"snowbreath_st_01", "snowbreath_lp_01"}) owner->m_SEBase.Play(sound, end);
      const auto& cat = *static_cast<const Conjurer*>(owner);
      const float size = owner->m_fBaseScale;
      if (cat.kind == OfDarkForest) return Loop(cat.Named("DarknessBreath"), {0, 0, 1});
      // Fired at about 0.392 of the clip and lasting 8/23 of it, the breath is over at about
      // 0.739. That is 17/23, where the constructor has the looping sounds hushed. The breath of
      // OfDarkForest has returned above and keeps its 2 seconds.
      life = owner->m_AnimBase.GetSeconds(8 / 23.0f);
      Loop(EffectInstance::Hold("EN1116_Breath", object, end, {.size = 0.75f * size, .length = 3 * size}));
    }
    // The yaw runs from +30 degrees at Part() 0 through straight ahead at 0.5 to -30 at 1. It is
    // relative to the owner's rotation, so a turning body carries the sweep along. Without a
    // muzzle node the breath starts 2 units above the owner.
    void OnMove() override {
      const auto& cat = *static_cast<const Conjurer*>(owner);
      const SceneObject* muzzle = cat.Place(cat.kind == OfDarkForest ? "head" : "jaw");
      object->Position(muzzle ? muzzle->Position() : owner->object->Position() + Up * 2);
      object->Rotation(Quat::AngleAxis(30 - 60 * Part(), Up) * owner->object->Rotation());
      end->Position(Ground::Flat(object->Position() + object->Rotation() * Forward * 12.5f) + Up * 2);
    }
  };
  // Out of the ground around the player. Where they have struck, the ground bursts.
  struct Claw : Shell {
    Claw(Conjurer* owner, int number) : Shell(owner, 0.78328985f), number(number) {
      life = 3;
      // Shares of the life: out of 3 seconds the claw can hit from 0.3 to 0.5 seconds.
      hitFrom = 0.1f;
      hitTo = 1 / 6.0f;
      shape = Cylinder{1, 1};
    }
    int number;
    void OnFired() override {
      // One row for each colour, one pair for each claw: the first number goes to the player's
      // right, the second along the player's facing. The first red claw, {2, -5}, comes up 2 to
      // the right and 5 behind. The player's rotation is read once, at firing.
      static constexpr Vec2 places[3][3]{
          {{2, -5}, {2, 5}, {-2, 4}}, {{5, 2}, {-2, 0}, {-7, 2}}, {{0, 0}, {0, -5}, {-5, 2}}};
      const auto& cat = *static_cast<const Conjurer*>(owner);
      const Vec2 place = places[cat.color][number];
      const Quat player = owner->GetTarget()->object->Rotation();
      row = cat.rows.claws[cat.color];
      object->Position(Ground::Flat(Target() + player * Vec3{place.x, 0, place.y}));
      object->Rotation(player * Quat::AngleAxis(180, Up));
      Loop(cat.Named("Shout_Trap"));
    }
  };
  struct Burst : Shell {
    Burst(Conjurer* owner, const Claw& claw) : Shell(owner, 0.2332f), claw(claw) {
      life = 1.5f;
      // Written as seconds over the life, since the window is given in shares of it: 0.02 to 0.2
      // seconds out of 1.5.
      hitFrom = 0.02f / 1.5f;
      hitTo = 0.2f / 1.5f;
      shape = Cylinder{3, 1};
      reaction = DamageReaction::BlowNormal;
    }
    // OnFired copies this claw's position, so the claw must have been fired first. Shout sees to
    // that with the traps in its first step and the bursts in its second.
    const Claw& claw;
    void OnFired() override {
      const auto& cat = *static_cast<const Conjurer*>(owner);
      row = cat.rows.bursts[cat.color];
      object->Position(claw.object->Position());
      Loop(cat.Named("Shout_Hit"));
    }
  };
  // A slash that flies on.
  struct Wave : Shell {
    Wave(Conjurer* owner, bool isLeft) : Shell(owner, 4 / 11.0f), isLeft(isLeft) {
      hitTo = 0.5f;
      shape = Cylinder{4.5f, 0.3f};
      reaction = DamageReaction::BlowNormal;
    }
    bool isLeft;
    // Takes the owner's facing once, so the slash keeps its course when the body turns afterwards.
    // It starts 7 ahead, 1.5 up and 2 to the side of its hand, and OnMove adds 30 units a second.
    void OnFired() override {
      const Quat rotation = owner->object->Rotation();
      object->Rotation(rotation);
      object->Position(owner->object->Position() + rotation * Vec3{isLeft ? -2.0f : 2.0f, 1.5f, 7});
      Loop(static_cast<const Conjurer*>(owner)->Named("Slash"), {}, isLeft ? Vec3{15, 90, 180} : Vec3{15, 270, 0});
    }
    void OnMove() override {
      object->Position(object->Position() + object->Rotation() * Forward * (30 * owner->DeltaSecond));
    }
  };

  const Kind kind;
  // Has to stay below kind and above the shells and flows, whose initialisers read both.
  const Rows& rows = RowsOf[kind];
  const bool isBeginners;  // it grips nobody
  // The keys are views of string literals, which live as long as the program. Named hands out
  // views into the values, so a value must not be replaced while such a view is in use.
  std::map<std::string_view, std::string> effects;
  int color = 0;  // of its shout

  Breath breath{this};
  Claw traps[3]{{this, 0}, {this, 1}, {this, 2}};
  Burst bursts[3]{{this, traps[0]}, {this, traps[1]}, {this, traps[2]}};
  Wave waveL{this, true}, waveR{this, false};
  Pillar pillar{this};

  // Both starting steps, 0 and 2, are charges, and the stamp of that side stands right behind
  // each.
  Flow pads{.steps = {Charge(), StampWith(true, {rows.pad, DamageReaction::BlowMin}), Charge(),
                      StampWith(false, {rows.pad, DamageReaction::BlowMin})},
            .first = From(0, 2),
            .next = Twice};
  Flow breathe{{{.clip = "atk_breath", .seconds = 4, .hits = {{rows.breath}}, .fires = {&breath}}}};
  Flow shoutR{Shout(0)}, shoutY{Shout(1)}, shoutB{Shout(2)};
  Flow waves[2]{Waves(0), Waves(1)}, fires[2]{Fire(0), Fire(1)};

 protected:
  explicit Conjurer(Kind kind, bool isBeginners = false)
      : Panther(1116, Natures[kind]), kind(kind), isBeginners(isBeginners) {
    if (isBeginners) pounce.steps[0].hits = {{Pounce}};  // it throws nobody either
    for (int i = 1; i < 3; ++i) {
      traps[i].with = &traps[0];
      bursts[i].with = &bursts[0];
    }
    // These effects are bound to the three shouts, while the breath handler below goes by the clip
    // alone. The lambda reads color when it runs, so one body serves all three flows.
    for (const Flow* shout : {&shoutR, &shoutY, &shoutB}) {
      At(*shout, "shout", 0.3391599f, [this] {
        static constexpr Color colors[]{{1, 0, 0, -1}, {1, 0.8353f, 0, -1}, {0, 0.4902f, 1, -1}};
        Show({.name = Named("Shout_Shout"), .node = "jaw", .degrees = {45, 270, 0}, .color = colors[color]});
      });
      At(*shout, "atk_stamp_r", 0.1732f, [this] {
        Show({.name = Named("Shout_Smoke"), .offset = {0.9f, 0.2f, 4}, .degrees = {270, 0, 0}});
      });
    }
    At("atk_breath", 17 / 23.0f, [this] { Hush(); });
  }
  // An attack left before 17/23 of the clip has not reached the handler that hushes it, so the
  // loops are stopped here as well. The breath of OfDarkForest is not cleaned away.
  void OnLeave() override {
    Hush();
    if (kind != OfDarkForest) Clean(breath);
  }

  // The names must be in the map before the pillar and the mist ask for theirs. A role missing
  // from this list gives an empty name, so a new one has to be added here as well as where it is
  // shown.
  void SetUp() override {
    Panther::SetUp();
    for (auto role : {"DarknessMist_Arm", "DarknessMist_Spine", "DarknessBreath", "Shout_Smoke", "Shout_Shout",
                      "Shout_Trap", "Shout_Hit", "Breath", "Charge", "HandAura", "Slash", "Stamp", "Sign"})
      effects[role] = NameOf(role);
    pillar.effect = Named("Stamp");
    if (!IsDark()) return;
    ChooseOnly({Near, rows.middle, rows.far});
    WearMist(Named("DarknessMist_Spine"), Named("DarknessMist_Arm"));
    if (nature.isOfSnow) Wear({.name = Named("Breath"), .node = "jaw"});
  }

  // The dark kinds answer only to Near and their middle and far rows. For the others a row can
  // fall through to a rush: OfSnow on row 6 breathes at a target 20 degrees off, but rushes at one
  // 40 degrees off. On row 5 it may hold, and otherwise breathes, whatever the angle.
  Flow* ChooseAttack(int row) override {
    const bool mayHold = !isBeginners && MayHold();
    if (row == Near) return ChooseNear();
    if (IsDark()) return row == rows.middle ? ChooseMiddle(mayHold) : row == rows.far ? ChooseFar() : nullptr;
    if (row == nature.hold && mayHold && Calc::GetFRandom() < 0.5f) return &hold;
    if (nature.isOfSnow && row == nature.hold) return &breathe;
    if (row == rows.breath && std::abs(TargetAngle()) < 30) return &breathe;
    return row == nature.hold || row == rows.breath || row == nature.spring ? Rush() : nullptr;
  }
  Flow* ChooseBack() override { return kind == OfDarkForest ? Draw({{&kick, 30}, {&shoutY, 10}}) : &kick; }
  bool IsConjuring() const override {
    const Flow* all[]{&shoutR, &shoutY, &shoutB, &waves[0], &waves[1], &fires[0], &fires[1]};
    return std::any_of(std::begin(all), std::end(all), [this](const Flow* flow) { return IsIn(*flow); });
  }
  // By their forms
  void Warn(Row attack) override {
    // The check of Form comes first and keeps the index within 0 to 2. Form 4 gives index 1, so
    // the forest kinds warn of Pounce and the snow kinds of Claws.
    static constexpr Row ofForest[]{Rushing, Pounce, Claws}, ofSnow[]{Rushing, Claws, Pounce};
    if (Form >= 3 && Form <= 5 && attack == (nature.isOfSnow ? ofSnow : ofForest)[Form - 3])
      Show({.name = Named("Sign")});
  }

 private:
  void Hush() {
    m_SEBase.Stop("snowbreath_lp_00");
    m_SEBase.Stop("snowbreath_lp_01");
  }
  bool IsDark() const { return kind == OfDarkForest || kind == OfDarkSnow; }

  // The strongest forms have some of their own.
  std::string NameOf(std::string_view role) const {
    // Below form 3 all roles share one prefix. From there on a role takes the prefix of the kind
    // that has its own effect, and forms 4 and 5 borrow those of 03: "Slash" becomes
    // EN1122_03_Slash for snow but EN1116_Slash for forest. The mist is EN1118_03_ for both. Only
    // the sign carries the form's own number, as in EN1122_04_Sign.
    if (Form < 3) return "EN1116_" + std::string(role);
    if (role == "Sign") return Format("EN{0}_{1:D2}_Sign", nature.isOfSnow ? 1122 : 1118, Form);
    const bool isOwn = nature.isOfSnow ? role == "Charge" || role == "HandAura" || role == "Slash" || role == "Stamp"
                                       : role == "DarknessBreath" || role == "Shout_Trap" || role == "Shout_Hit";
    const bool isOfForest = role.starts_with("DarknessMist_") || (isOwn && !nature.isOfSnow);
    return (isOfForest ? "EN1118_03_" : isOwn ? "EN1122_03_" : "EN1116_") + std::string(role);
  }
  std::string_view Named(std::string_view role) const {
    auto effect = effects.find(role);
    return effect == effects.end() ? std::string_view() : effect->second;
  }

  Step Charge() {
    return {.clip = "idle_osuwari", .begin = [this] {
              Show({.name = Named("Charge"), .node = Itself, .offset = {0, 0, 1}, .degrees = {270, 0, 0}});
            }};
  }
  // The begin of the first step sets color before the claws and the shout's effect read it, and
  // the bursts of the second step still find it there. For OfDarkForest, which 1 means yellow: row
  // 12 for the claws, then 13 for the bursts.
  Flow Shout(int which) {
    return {{{.clip = "shout",
              .seconds = 3,
              .hits = {{rows.claws[which]}},
              .fires = {&traps[0], &traps[1], &traps[2]},
              .begin = [this, which] { color = which; }},
             {.clip = "atk_stamp_r",
              .seconds = 2.2f,
              .hits = {{rows.bursts[which], DamageReaction::BlowNormal}},
              .fires = {&bursts[0], &bursts[1], &bursts[2]}}}};
  }
  // Each swing turns to the target until 0.4 of the clip. The wave leaves at 4/11, about 0.36, so
  // it takes a facing that is still being aimed.
  Flow Waves(int range) {
    const auto swing = [this, range](const char* clip, Wave& wave, const char* hand) -> Step {
      return {.clip = clip,
              .hits = {{rows.waves[range], DamageReaction::BlowNormal}},
              .fires = {&wave},
              .begin = [this, hand] { Show({.name = Named("HandAura"), .node = hand}); },
              .each =
                  [this] {
                    if (ClipTime() <= 0.4f) Turn(ToTarget());
                  }};
    };
    return {{swing("atk_hikkaki_l_fst", waveL, "L_finger"), swing("atk_hikkaki_r_fst", waveR, "R_finger")}};
  }
  // Both sides fire the same pillar, and the blows of the stamp are emptied. The range picks the
  // row only: 10 or 14 for OfDarkSnow.
  Flow Fire(int range) {
    Step left = StampWith(true, {rows.fires[range]}), right = StampWith(false, {rows.fires[range]});
    left.fires = right.fires = {&pillar};
    left.blows = right.blows = {};
    return {.steps = {left, right}, .first = From(0, 1), .next = Once};
  }

  // Works on the size of the angle, so left and right count alike: up to 60 degrees is ahead,
  // beyond 90 is behind and gets a kick. A target at -75 draws from the second list.
  Flow* ChooseNear() {
    const float side = std::abs(TargetAngle());
    if (side > 90) return &kick;
    const bool isAhead = side <= 60;
    switch (kind) {
      case OfDarkForest:
        return isAhead ? Draw({{&claws, 20}, {&pounce, 20}, {&stamps, 20}, {&shoutB, 25}, {&shoutY, 15}})
                       : Draw({{&stamps, 60}, {&claws, 15}, {&shoutR, 25}});
      case OfDarkSnow:
        return isAhead ? Draw({{&pounce, 30}, {&pads, 25}, {&claws, 25}, {&stamps, 20}})
                       : Draw({{&stamps, 40}, {&pads, 35}, {&claws, 25}});
      default:
        return isAhead ? Draw({{&pounce, 50}, {&claws, 25}, {&stamps, 25}}) : Draw({{&claws, 50}, {&stamps, 50}});
    }
  }
  // When it may not hold, the share of the grip goes to the breath, which then stands in the list
  // twice: 30 + 15 for snow, 25 + 20 for forest.
  Flow* ChooseMiddle(bool mayHold) {
    Flow* grip = mayHold ? &hold : &breathe;
    return nature.isOfSnow ? Draw({{&waves[0], 35}, {grip, 30}, {&fires[1], 20}, {&breathe, 15}})
                           : Draw({{grip, 25}, {&shoutR, 25}, {&breathe, 20}, {&shoutB, 30}});
  }
  // Rush() is called while the list is being built, so it runs even when another flow is drawn.
  Flow* ChooseFar() {
    return nature.isOfSnow ? Draw({{Rush(), 55}, {&waves[1], 30}, {&fires[1], 15}})
                           : Draw({{Rush(), 35}, {&shoutR, 25}, {&shoutB, 20}, {&shoutY, 20}});
  }
};

struct Enemy1116 : Conjurer {
  Enemy1116() : Conjurer(OfForest) {}
};
struct Enemy1116_T : Conjurer {
  Enemy1116_T() : Conjurer(OfForest, true) {}
};
// Forms 03 to 05 are aliases of this class; what differs between them here is read from Form.
struct Enemy1118_02 : Conjurer {
  Enemy1118_02() : Conjurer(OfDarkForest) {}
};
struct Enemy1120 : Conjurer {
  Enemy1120() : Conjurer(OfSnow) {}
};
struct Enemy1122_02 : Conjurer {
  Enemy1122_02() : Conjurer(OfDarkSnow) {}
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
